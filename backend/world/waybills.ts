import type { StoredCharge, StoredPayment } from '../../src/records/freight/price'
import type { TripForm } from '../../src/records/freight/trip'
import { ago } from '../clock'
import { vehicles } from './fleet'
import { type Receipt, receiptIn } from './receipts'
import { loadingPhoto, signingPhoto } from './weighbills'

/** The business review by each side: 1 待审核, 2 审核通过, 3 审核不通过. */
export interface Reviews {
  carrayBusiAuditStatus: 1 | 2 | 3
  carrayBusiAuditDesc?: string
  principalBusiAuditStatus: 1 | 2 | 3
  principalBusiAuditDesc?: string
}

export interface WaybillFile {
  /** 1 a photo from the loading, 2 from the unloading. */
  type: '1' | '2'
  fileId: string
}

/** A note about a problem on a trip. */
export interface LogEntry {
  id: string
  waybillId: string
  createBy: string
  createTime: string
  content: string
  fileIds: string[]
}

type Terms = Pick<
  TripForm,
  'priceType' | 'distance' | 'ticket' | 'settlementMeasuringType' | 'goodsValue' | 'allowLossRate'
> & { items: StoredCharge[]; paymentModes: StoredPayment[] }

/** The trip of a vehicle for an order. */
export interface Waybill extends Reviews {
  id: string
  code: string
  orderId: string
  vehicleId: string
  /** The driver of this trip. The vehicle may have another one by now. */
  driverUserId: string
  teamId?: string
  /** The price terms, once scheduling has set them. */
  terms?: Terms
  /** 1 待接单, 2 已接单, 3 已排队, 4 已装运, 5 已签收, 6 已取消. */
  status: 1 | 2 | 3 | 4 | 5 | 6
  dispatcheTime: string
  acceptTime?: string
  stowageNum: number
  /** 1 if the goods are loaded at a site with a queue. */
  pick: 0 | 1
  abnormalNum: number
  pickNum?: number
  signNum?: number
  tare?: string
  rough?: string
  signTare?: string
  signRough?: string
  poundNum?: string
  sealNum?: string
  pickRemark?: string
  signRemark?: string
  dispatchBatchRemark?: string
  realDeliveryDate?: string
  realArrivalDate?: string
  files: WaybillFile[]
  receipt?: Receipt
  finishCheckId?: string
  /** The delivery note from a template, with the template's number. */
  note?: { type: number; remark: string }
}

/** The time of a loading: an hour ago, but not before midnight, so that today's trips always count as today's. */
function loadedAt(now: Date, days: number) {
  const midnight = `${ago(now, { days }).slice(0, 10)} 00:00:00`
  const time = ago(now, { days, hours: 1 })
  return time < midnight ? midnight : time
}

const waybill = (
  now: Date,
  n: number,
  status: Waybill['status'],
  days: number,
  more: Partial<Waybill> = {},
): Waybill => {
  const loaded = status === 4 || status === 5
  const signed = status === 5
  // signed the day after, or today if that would be in the future
  const signedDays = Math.max(days - 1, 0)
  return {
    id: String(900 + n),
    code: `YD${ago(now, { days }).slice(0, 10).replaceAll('-', '')}${String(n).padStart(4, '0')}`,
    orderId: '801',
    vehicleId: '601',
    driverUserId: vehicles.find(({ id }) => id === (more.vehicleId ?? '601'))!.driverUserId,
    status,
    dispatcheTime: ago(now, { days, hours: 3, minutes: 17 * n }),
    ...(status > 1 && status < 6 && { acceptTime: ago(now, { days, hours: 3, minutes: 17 * n - 12 }) }),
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
      signTare: '15.36',
      signRough: '45.56',
      signNum: 30.2,
      realArrivalDate: ago(now, { days: signedDays }),
      receipt: receiptIn(1, String(1900 + n), now, signedDays),
    }),
    ...more,
  }
}

/** The states of the receipts of the long job, the newest trip first. All older ones are done. */
const receiptStates = [1, 1, 1, 2, 2, 2, 3, 3, 4, 4] as const

export function seedWaybills(now: Date) {
  return {
    waybills: [
      waybill(now, 1, 1, 0),
      waybill(now, 2, 2, 0, { orderId: '802', pick: 1 }),
      waybill(now, 3, 2, 0, { orderId: '802', pick: 1 }),
      waybill(now, 4, 2, 1),
      waybill(now, 5, 3, 1, { orderId: '802', pick: 1, vehicleId: '602' }),
      waybill(now, 6, 4, 1, { abnormalNum: 1 }),
      waybill(now, 7, 4, 2, { vehicleId: '602' }),
      waybill(now, 8, 5, 3),
      waybill(now, 9, 5, 6, { carrayBusiAuditStatus: 2, principalBusiAuditStatus: 2, finishCheckId: '1301' }),
      waybill(now, 10, 6, 8),
      waybill(now, 11, 5, 12, { vehicleId: '603', driverUserId: '4' }),
      waybill(now, 12, 1, 1, { vehicleId: '602' }),
      waybill(now, 13, 5, 45),
      // a long job for both drivers, with a trip each day
      ...Array.from({ length: 20 }, (_, i) =>
        waybill(now, 14 + i, 5, 7 + i, {
          orderId: '807',
          vehicleId: i % 3 ? '601' : '602',
          carrayBusiAuditStatus: 2,
          principalBusiAuditStatus: 2,
          receipt: receiptIn(receiptStates[i] ?? 5, String(1914 + i), now, 6 + i),
        }),
      ),
      waybill(now, 37, 5, 18, { orderId: '804' }),
      waybill(now, 38, 5, 19, { orderId: '804', vehicleId: '602' }),
      waybill(now, 39, 2, 2, { orderId: '806', vehicleId: '605' }),
      waybill(now, 40, 2, 1, { orderId: '812', pick: 1, vehicleId: '603' }),
      // trips with the bill of the site: one that the driver still has to sign, and a signed one with a note from a
      // template
      waybill(now, 41, 4, 3, { orderId: '813', pick: 1 }),
      waybill(now, 42, 5, 5, { orderId: '813', pick: 1, note: { type: 1, remark: '卸货前请先核对铅封号' } }),
      // another carrier's vehicles at the harbour: one is signed and queues again, the other is on its way
      waybill(now, 34, 5, 0, { orderId: '808', pick: 1, vehicleId: '604' }),
      waybill(now, 35, 4, 0, { orderId: '808', pick: 1, vehicleId: '605' }),
      waybill(now, 36, 3, 0, { orderId: '808', pick: 1, vehicleId: '604' }),
      // fuel for the platform's stations
      waybill(now, 43, 5, 6, { orderId: '814', vehicleId: '605' }),
      waybill(now, 44, 5, 5, { orderId: '814', vehicleId: '604' }),
      waybill(now, 45, 5, 3, { orderId: '815', vehicleId: '605' }),
      waybill(now, 46, 2, 0, { orderId: '815', vehicleId: '604' }),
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
