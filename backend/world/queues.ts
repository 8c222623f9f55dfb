import type { SiteWeighing } from '../../src/records/sites/queue'
import { ago, day } from '../clock'
import { loadingPhoto, signingPhoto } from './weighbills'

/** A queue of a loading site, as its form sends it. */
export interface Queue {
  id: string
  /** 1 open, 2 suspended. */
  status: 1 | 2
  /** The queue was opened or suspended by hand. Before that, its state also depends on its dates. */
  isTurned?: boolean
  /** 1 出库, 2 入库. */
  businessType: 1 | 2
  goodsId: string
  addressId: string
  addressEntranceId: string
  /** 1 once, from `startDate` to `endDate`; 2 every week. */
  type: 1 | 2
  startDate: string
  endDate: string
  week: string
  startHour: string
  endHour: string
  carNumHour: string
}

/** A vehicle's place in a queue. */
export interface QueuePlace extends SiteWeighing {
  id: string
  planId: string
  driverUserId: string
  vehicleCode: string
  vehicleId?: string
  /** The owner of the goods. */
  consignor: string
  /** The waybill or the plan's vehicle for which it queues, once it is known. */
  waybillId?: string
  pickId?: string
  /** 0 已预约, 1 排队中, 2 装运中, 3 已装运, 4 未到场, 5 已呼号. */
  status: 0 | 1 | 2 | 3 | 4 | 5
  /** Missing for a booking. */
  number?: string
  day: string
  startHour: string
  endHour: string
  createTime: string
  takeTime?: string
  approachTime?: string
  startPickTime?: string
  endPickTime?: string
  sealNum?: string
  remark?: string
  documentPictureIds?: string[]
  securityCheckId?: string
  /** The user ids of the missing signers of the pick-up bill, once its signing has started. */
  toSign?: string[]
}

const queue = (id: string, addressId: string, goodsId: string, more: Partial<Queue> = {}): Queue => ({
  id,
  status: 1,
  businessType: 1,
  goodsId,
  addressId,
  addressEntranceId: '',
  type: 2,
  startDate: '',
  endDate: '',
  week: '1,2,3,4,5,6,7,',
  startHour: '0',
  endHour: '24',
  carNumHour: '6',
  ...more,
})

export function seedQueues(now: Date) {
  const place = (
    id: string,
    planId: string,
    status: QueuePlace['status'],
    driverUserId: string,
    vehicleCode: string,
    hours: number,
    more: Partial<QueuePlace> = {},
  ): QueuePlace => {
    const taken = status !== 0 && status !== 4
    return {
      id,
      planId,
      status,
      driverUserId,
      vehicleCode,
      consignor: '江北沥青仓储有限公司',
      day: day(now),
      startHour: '8',
      endHour: '20',
      createTime: ago(now, { hours: hours + 1 }),
      ...(taken && { takeTime: ago(now, { hours }), number: `A${id.slice(-3)}` }),
      ...(status === 3 && { tare: '15.42', rough: '46.1', suttle: '30.68', poundNum: `BD33${id.slice(-2)}` }),
      ...more,
    }
  }
  const daysAgo = (n: number) => ago(now, { days: n }).slice(0, 10)
  const days = (n: number) => ({ day: daysAgo(n) })
  /** A queue of the store that is open only once. Its first and last day are given as days before today. */
  const once = (id: string, first: number, last: number) =>
    queue(id, '502', '301', {
      type: 1,
      week: '',
      startHour: '',
      endHour: '',
      startDate: `${daysAgo(first)} 00`,
      endDate: `${daysAgo(last)} 18`,
    })
  return {
    queues: [
      // two ships with the same goods
      queue('1001', '501', '303', { addressEntranceId: '5011' }),
      queue('1002', '501', '303', { addressEntranceId: '5012' }),
      queue('1003', '501', '301', { addressEntranceId: '5011', startHour: '8', endHour: '20' }),
      // the same goods, out and in
      queue('1004', '502', '302'),
      queue('1005', '502', '302', { businessType: 2, week: '1,3,5,' }),
      once('1006', 0, -3),
      queue('1007', '502', '304', { status: 2 }),
      once('1008', -5, -8),
      once('1009', 9, 6),
    ],
    queuePlaces: [
      place('1101', '1001', 0, '4', '渝A5J861', 2, { waybillId: '903' }),
      place('1102', '1001', 1, '6', '渝D2K309', 2, { waybillId: '905' }),
      place('1103', '1001', 1, '8', '渝B7T116', 1, { waybillId: '936' }),
      // places of earlier days
      place('1081', '1001', 3, '11', '川A8M527', 50, { ...days(2) }),
      place('1082', '1004', 3, '11', '川A8M527', 98, { ...days(4) }),
      place('1083', '1004', 4, '11', '川A8M527', 122, { ...days(5) }),
      place('1084', '1001', 3, '4', '渝A5J861', 74, { ...days(3), waybillId: '941', toSign: ['driver'] }),
      place('1085', '1001', 3, '4', '渝A5J861', 122, { ...days(5), waybillId: '942', toSign: [] }),
      // other drivers at the store
      place('1091', '1004', 5, '12', '渝D6H220', 1, { securityCheckId: '2801' }),
      place('1092', '1004', 2, '13', '川E3L905', 2, { tare: '15.3', securityCheckId: '2802' }),
      place('1093', '1004', 3, '9', '渝B3N582', 3, {
        securityCheckId: '2803',
        documentPictureIds: [loadingPhoto, signingPhoto],
        toSign: [],
      }),
      place('1094', '1004', 1, '15', '渝A7G205', 1),
      // places at the harbour: called, being loaded, loaded
      place('1104', '1003', 5, '9', '渝B3N582', 1),
      place('1105', '1003', 2, '16', '渝F4C771', 2, { tare: '15.1' }),
      place('1106', '1003', 3, '6', '渝D2K309', 6),
      // a booking for tomorrow, and a driver who did not come yesterday
      place('1107', '1004', 0, '13', '川E3L905', 1, days(-1)),
      place('1108', '1004', 0, '15', '渝A7G205', 30, days(1)),
    ],
  }
}
