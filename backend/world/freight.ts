/*
 * Builds the starting freight data for a given moment: goods, loading sites, vehicles, orders,
 * waybills and trip notes, tied together by string ids. seedFreight passes `now` to the order and
 * waybill builders, which turn day counts into times relative to it, so the data has the same age
 * whenever it is seeded. A waybill leads through orderId to its order and through vehicleId to its
 * vehicle, and a note leads through waybillId to its waybill. Nothing here checks these ids, so a
 * changed number has to be changed wherever it is referred to.
 */
import { ago } from '../clock'
import { companies } from './people'
import { type Place, places } from './places'
import { loadingPhoto, signingPhoto } from './weighbills'

/** A loading site of a shipper, with its entrances. */
export interface Site {
  id: string
  companyId: string
  name: string
  /** 1 码头, 2 仓库, 3 炼厂. */
  type: 1 | 2 | 3
  place: Place
  /** The radius of its fence, in metres. */
  electronicFence: number
  entrances: { id: string; name: string }[]
}

export interface Vehicle {
  id: string
  code: string
  companyId: string
  /** 1 own, 2 outsourced. */
  relationType: 1 | 2
  driverUserId: string
  /** Today's check of the vehicle has been done. */
  checked: boolean
}

/** The business review by each side: 1 待审核, 2 审核通过, 3 审核不通过. */
export interface Reviews {
  /**
   * The two sides are stored separately. The builders start both at 1, and the trips seeded as
   * reviewed set both to 2.
   */
  carrayBusiAuditStatus: 1 | 2 | 3
  carrayBusiAuditDesc?: string
  principalBusiAuditStatus: 1 | 2 | 3
  principalBusiAuditDesc?: string
}

export interface Order extends Reviews {
  id: string
  code: string
  /** 1 待执行, 2 已受理, 3 执行中, 4 已完成, 5 已取消. */
  status: 1 | 2 | 3 | 4 | 5
  createTime: string
  principalId: string
  carrierId: string
  goodsId: string
  goodsNum: number
  vehicleNum: number
  projectName: string
  /**
   * Set on the orders whose waybills have pick 1, here 802 and 808. Both start at the harbour,
   * which is also the place of site 501.
   */
  siteId?: string
  from: Place
  to: Place
}

export interface WaybillFile {
  /** 1 taken at loading, 2 at unloading. */
  type: '1' | '2'
  fileId: string
}

/** A note about a problem on a trip. */
export interface LogEntry {
  id: string
  /**
   * Both seeded notes belong to waybill 906 and are 20 and 19 hours old, so they fall after its
   * loading about a day ago.
   */
  waybillId: string
  createBy: string
  createTime: string
  content: string
  fileIds: string[]
}

/** The trip of one vehicle under an order. */
export interface Waybill extends Reviews {
  id: string
  code: string
  orderId: string
  vehicleId: string
  /** 1 待接单, 2 已接单, 3 已排队, 4 已装运, 5 已签收, 6 已取消. */
  status: 1 | 2 | 3 | 4 | 5 | 6
  dispatcheTime: string
  /**
   * Present from dispatch on, while pickNum and signNum appear only once the trip is loaded or
   * signed.
   */
  stowageNum: number
  /** 1: loading goes through a site with a queue. */
  pick: 0 | 1
  /** 1 not queued yet, 2 a slot is booked. */
  queue?: 1 | 2
  /**
   * Independent of queue: waybill 905 has a queueId at status 3 but no queue value.
   */
  queueId?: string
  abnormalNum: number
  /**
   * The net load, rough minus tare: 45.62 - 15.36 = 30.26 in the seeded trips. The two scale
   * weights are strings, but this is a number.
   */
  pickNum?: number
  signNum?: number
  tare?: string
  rough?: string
  poundNum?: string
  sealNum?: string
  pickRemark?: string
  signRemark?: string
  realDeliveryDate?: string
  realArrivalDate?: string
  files: WaybillFile[]
  receipt?: { id: string; status: 1 | 2 | 3 | 4 | 5 }
  finishCheckId?: string
}

export const goods = [
  { id: '301', name: '70号A级道路石油沥青', unit: '吨' },
  { id: '302', name: 'SBS改性沥青', unit: '吨' },
  { id: '303', name: '乳化沥青', unit: '吨' },
  { id: '304', name: '90号道路石油沥青', unit: '吨' },
]

const sites: Site[] = [
  {
    id: '501',
    companyId: companies.refinery.id,
    name: '江北沥青码头',
    type: 1,
    place: places.harbour,
    electronicFence: 2000,
    entrances: [
      { id: '5011', name: '1号鹤管' },
      { id: '5012', name: '2号鹤管' },
    ],
  },
  {
    id: '502',
    companyId: companies.refinery.id,
    name: '涪陵沥青储备库',
    type: 2,
    place: places.store,
    electronicFence: 1500,
    entrances: [],
  },
]

/**
 * The waybills pair a vehicle with an order of the same carrier, so 604 and 605 run only under
 * order 808. Two vehicles can share a driver, as 601 and 603 do.
 */
const vehicles: Vehicle[] = [
  { id: '601', code: '渝A5J861', companyId: companies.carrier.id, relationType: 1, driverUserId: '4', checked: true },
  { id: '602', code: '渝D2K309', companyId: companies.carrier.id, relationType: 1, driverUserId: '6', checked: false },
  { id: '603', code: '川A8M527', companyId: companies.carrier.id, relationType: 2, driverUserId: '4', checked: false },
  {
    id: '604',
    code: '渝B7T116',
    companyId: companies.otherCarrier.id,
    relationType: 1,
    driverUserId: '8',
    checked: true,
  },
  {
    id: '605',
    code: '渝B3N582',
    companyId: companies.otherCarrier.id,
    relationType: 1,
    driverUserId: '9',
    checked: true,
  },
]

/**
 * n gives both the id and the running number in the code, so it has to be unique: n = 7 becomes id
 * 807 and a code ending in 0007. The remainder cycles through the four goods, so order 7 gets
 * index 3 and order 8 starts again at 0. Fields in `more` are spread last and win over the
 * defaults.
 */
const order = (now: Date, n: number, status: Order['status'], days: number, more: Partial<Order> = {}): Order => ({
  id: String(800 + n),
  code: `DD${ago(now, { days }).slice(0, 10).replaceAll('-', '')}${String(n).padStart(4, '0')}`,
  status,
  createTime: ago(now, { days, hours: 2 }),
  principalId: companies.trader.id,
  carrierId: companies.carrier.id,
  goodsId: goods[n % goods.length].id,
  goodsNum: 120,
  vehicleNum: 4,
  projectName: '成都绕城养护工程',
  from: places.refinery,
  to: places.chengduMix,
  carrayBusiAuditStatus: 1,
  principalBusiAuditStatus: 1,
  ...more,
})

/** An hour ago, but not a day before: what was loaded today counts among today's figures, also after midnight. */
function loadedAt(now: Date, days: number) {
  // Times are compared as strings. That works because they have a fixed width and start with the
  // year.
  const midnight = `${ago(now, { days }).slice(0, 10)} 00:00:00`
  const time = ago(now, { days, hours: 1 })
  // At 00:30 with days 0, an hour ago is 23:30 of the day before, which sorts before today's
  // midnight, so midnight is returned. At 09:00 the result is 08:00.
  return time < midnight ? midnight : time
}

/**
 * The status decides which optional fields a trip has. The 17 * n minutes keep trips of one day
 * from sharing a dispatch time: number 2 goes back 3 hours 34 minutes, number 3 goes back 3 hours
 * 51.
 */
const waybill = (
  now: Date,
  n: number,
  status: Waybill['status'],
  days: number,
  more: Partial<Waybill> = {},
): Waybill => {
  // Status 5 counts as loaded too, so a signed trip carries the weighing data and both photos. A
  // cancelled trip, status 6, gets neither.
  const loaded = status === 4 || status === 5
  const signed = status === 5
  // Spreading false adds no keys, so a trip that isn't loaded lacks the weighing fields
  // altogether. `more` comes last and replaces nested values whole: an override of receipt must
  // bring its id as well as its status.
  return {
    id: String(900 + n),
    code: `YD${ago(now, { days }).slice(0, 10).replaceAll('-', '')}${String(n).padStart(4, '0')}`,
    orderId: '801',
    vehicleId: '601',
    status,
    dispatcheTime: ago(now, { days, hours: 3, minutes: 17 * n }),
    stowageNum: 30,
    pick: 0,
    abnormalNum: 0,
    files: [
      ...(loaded ? [{ type: '1' as const, fileId: loadingPhoto }] : []),
      ...(signed ? [{ type: '2' as const, fileId: signingPhoto }] : []),
    ],
    carrayBusiAuditStatus: 1,
    principalBusiAuditStatus: 1,
    ...(loaded && {
      tare: '15.36',
      rough: '45.62',
      pickNum: 30.26,
      poundNum: `BD${1000 + n}`,
      sealNum: `QF${2000 + n}`,
      realDeliveryDate: loadedAt(now, days),
    }),
    ...(signed && {
      signNum: 30.2,
      realArrivalDate: ago(now, { days: days - 1 }),
      receipt: { id: String(1900 + n), status: 1 },
    }),
    ...more,
  }
}

/**
 * Sites and vehicles are deep copies, so changes to the result don't reach the constants above.
 * The goods array is new but its entries are shared with the exported one, and the orders point at
 * the very objects in places.
 */
export function seedFreight(now: Date) {
  // The twenty trips of order 807 take numbers 14 to 33 and lie 7 to 26 days back, after the order
  // itself at 28. `i % 3` is 0 for i = 0, 3 and so on up to 18, which gives 7 trips to vehicle 602
  // and 13 to 601. Their receipts keep the usual id, 1900 + n, but have status 5.
  return {
    goods: [...goods],
    sites: structuredClone(sites),
    vehicles: structuredClone(vehicles),
    orders: [
      order(now, 1, 3, 2),
      order(now, 2, 3, 1, {
        principalId: companies.refinery.id,
        siteId: '501',
        from: places.harbour,
        to: places.ringRoad,
        projectName: '渝北环线一标',
      }),
      order(now, 3, 1, 0, { to: places.qingbaiMix }),
      order(now, 4, 4, 20),
      order(now, 5, 5, 15, { carrierId: companies.otherCarrier.id }),
      order(now, 6, 2, 3, { carrierId: companies.otherCarrier.id, to: places.zunyiRoad }),
      order(now, 7, 3, 28, { goodsNum: 900, vehicleNum: 30, to: places.zunyiRoad, projectName: '遵义绕城路面大修' }),
      order(now, 8, 3, 1, {
        principalId: companies.refinery.id,
        carrierId: companies.otherCarrier.id,
        siteId: '501',
        from: places.harbour,
        to: places.ringRoad,
        projectName: '渝北环线二标',
      }),
      order(now, 9, 1, 0, { principalId: companies.refinery.id, from: places.store, to: places.zunyiRoad }),
    ],
    waybills: [
      waybill(now, 1, 1, 0),
      waybill(now, 2, 2, 0, { orderId: '802', pick: 1, queue: 1 }),
      waybill(now, 3, 2, 0, { orderId: '802', pick: 1, queue: 2, queueId: '1101' }),
      waybill(now, 4, 2, 1),
      waybill(now, 5, 3, 1, { orderId: '802', pick: 1, queueId: '1102', vehicleId: '602' }),
      waybill(now, 6, 4, 1, { abnormalNum: 1 }),
      waybill(now, 7, 4, 2, { vehicleId: '602' }),
      waybill(now, 8, 5, 3),
      waybill(now, 9, 5, 6, { carrayBusiAuditStatus: 2, principalBusiAuditStatus: 2, finishCheckId: '1301' }),
      waybill(now, 10, 6, 8),
      waybill(now, 11, 5, 12, { vehicleId: '603' }),
      waybill(now, 12, 1, 1, { vehicleId: '602' }),
      waybill(now, 13, 5, 45),
      // a long job of both drivers, one trip a day
      ...Array.from({ length: 20 }, (_, i) =>
        waybill(now, 14 + i, 5, 7 + i, {
          orderId: '807',
          vehicleId: i % 3 ? '601' : '602',
          carrayBusiAuditStatus: 2,
          principalBusiAuditStatus: 2,
          receipt: { id: String(1914 + i), status: 5 },
        }),
      ),
      // another carrier's vehicles at the harbour: one signed and back in the queue, one on its way
      waybill(now, 34, 5, 0, { orderId: '808', pick: 1, vehicleId: '604' }),
      waybill(now, 35, 4, 0, { orderId: '808', pick: 1, vehicleId: '605' }),
      waybill(now, 36, 3, 0, { orderId: '808', pick: 1, queueId: '1103', vehicleId: '604' }),
    ],
    waybillLogs: [
      {
        id: '1401',
        waybillId: '906',
        createBy: '4',
        createTime: ago(now, { hours: 20 }),
        content: '渝昆高速隧道检修，绕行省道，预计晚到两小时。',
        fileIds: [loadingPhoto],
      },
      {
        id: '1402',
        waybillId: '906',
        createBy: '3',
        createTime: ago(now, { hours: 19 }),
        content: '已通知收货方，夜间安排人员值守卸货。',
        fileIds: [],
      },
    ] as LogEntry[],
  }
}
