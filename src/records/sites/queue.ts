import type { Value } from '@/records/record'
import { same } from '@/utils/codes'
import { textOrDash } from '@/utils/format'
import type { SecurityCheck } from './securityCheck'

/** What a loading site has weighed for a waybill. */
export interface SiteWeighing {
  tare?: number | string
  rough?: number | string
  suttle?: number | string
  poundNum?: string
}

/** A loading site's vehicles of today. */
export interface SiteToday {
  picked?: number | string
  queuing?: number | string
  vehicles?: number | string
}

/** A slot of a queue, and what the vehicle comes for: a waybill, or the vehicle of a pick-up plan. */
export interface QueueSlot {
  planId: string
  day: string
  startHour: string
  endHour: string
  dispatchBatchId: string
  pickId: string
  vehicleCode: string
  consignor: string
}

/** What a site has weighed. */
export interface Weighing {
  id: string
  tare: string
  rough: string
  startPickTime: string
  endPickTime: string
  poundNum: string
  sealNum: string
  remark: string
  documentPictureIds: string[]
}

/** A queue as its form sends it. */
export interface QueuePlanForm {
  id: string
  carNumHour: string
  goodsId: string
  businessType: 1 | 2
  addressId: string
  type: 1 | 2
  week: string
  startDate: string
  endDate: string
  startHour: string
  endHour: string
  addressEntranceId: string
}

/** Where the phone was when the driver asked for a number. */
export interface NumberPosition {
  longitude: number
  latitude: number
}

/** The vehicles of a queue in one state. */
export interface QueueFilter {
  key: string
  planId: string
  status: string
  addressId: string
}

/** How many vehicles are in each state. */
export interface QueueCounts {
  queuingNum?: number | string
  calledNum?: number | string
  pickingNum?: number | string
  pickedNum?: number | string
}

/** A vehicle's place in the queue of a loading site. */
export interface QueueRecord {
  id: string
  /** 0 已预约, 1 排队中, 2 装运中, 3 已装运, 4 未到场, 5 已呼号, and its word. */
  status: Value
  statuName?: string
  /** 1: booked, and the number still to be taken. */
  isTake?: Value
  /** The number given, as lists tell it; the own and the called one, as the ticket does. */
  queueNum?: Value
  myQueueNum?: Value
  currentQueueNum?: Value
  frontQueueCarNum?: Value
  /** Minutes. */
  waitTime?: Value
  /** The slot: a day and whole hours. */
  day?: string
  startHour?: Value
  endHour?: Value
  planId?: string
  planName?: string
  goodsId?: string
  goodsName?: string
  /** 1 出库, 2 入库. */
  businessType?: Value
  addressId: string
  addressName?: string
  addressEntranceId?: string
  addressEntranceName?: string
  entranceName?: string
  /** The company that runs the site. */
  addressCompanyId?: string
  addressCompanyName?: string
  /** The owner of the goods, and of the waybill or plan that the place is for. */
  consignor?: string
  consignorName?: string
  dispatchBatchId?: string
  dispatchBatchStatus?: Value
  pickId?: string
  vehicleId?: string
  vehicleCode?: string
  vehicleName?: string
  /** Set while the place is for no waybill or plan yet. */
  haveSelfCar?: Value
  createTime?: string
  takeTime?: string
}

export const queueStates: Record<string, string> = {
  0: '已预约',
  1: '排队中',
  2: '装运中',
  3: '已装运',
  4: '未到场',
  5: '已呼号',
}

/** A queue of a loading site: one goods, in or out, on its days and hours. */
export interface QueuePlan {
  id: string
  /** 1 open, 2 suspended, 3 not started, 4 ended. */
  status?: Value
  /** 1 出库, 2 入库. */
  businessType?: Value
  goodsId: string
  goodsName?: string
  addressId?: string
  addressName?: string
  addressEntranceId?: string
  addressEntranceName?: string
  /** 1 once, from `startDate` to `endDate` (a day and an hour); 2 every week, on the days of `week`. */
  type?: Value
  startDate?: string
  endDate?: string
  /** The days from Monday, 1 to 7, each followed by a comma. */
  week?: string
  startHour?: Value
  endHour?: Value
  carNumHour?: Value
}

export const queuePlanStates: Record<string, string> = { 1: '开启中', 2: '暂停中', 3: '未开始', 4: '已结束' }
export const isOpenQueue = ({ status }: QueuePlan) => same(status, 1)

export const weekdays = ['1', '2', '3', '4', '5', '6', '7']
/** The days of a weekly queue by name, each with its comma: 周一,周三,周五, */
export const weekNames = (week = '') => week.replace(/[1-7]/g, day => `周${'一二三四五六日'[Number(day) - 1]}`)
/** The days as the back-end takes them: from Monday, each with its comma. One of them can be turned on or off. */
export const weekWith = (week = '', turned?: string) =>
  weekdays
    .filter(day => week.includes(day) !== (day === turned))
    .map(day => `${day},`)
    .join('')

/** The hours of a daily period as it is shown: "8:00-17:00", or 全天. */
export function hoursOf(period: string) {
  if (period === '全天') return { startHour: '0', endHour: '24' }
  const [startHour = '', endHour = ''] = period.split('-').map(time => time.split(':')[0])
  return { startHour, endHour }
}

/** A queue by what it is for: 出库-基质沥青. */
export const queueTitle = ({ businessType, goodsName }: Pick<QueuePlan, 'businessType' | 'goodsName'>) =>
  `${same(businessType, 1) ? '出库' : '入库'}-${textOrDash(goodsName)}`
/** And with its site, where those of several sites can be meant. */
export const queueLabel = (queue: QueuePlan) => `${queueTitle(queue)}-${textOrDash(queue.addressName)}`

/** What the code of a driver's ticket says. */
export const ticketCode = (id: string) => `pages/loadingCar/index?id=${id}`
/** The queue record that a driver's ticket stands for; nothing for any other code. */
export function ticketId(code: string) {
  const [path, query = '', ...more] = code.split('?')
  return path.endsWith('loadingCar/index') && !more.length ? query.split('=')[1] || undefined : undefined
}

/** The booked hours, as "8:00-9:00"; empty for a place taken on site, which has none. */
export function slotHours({ day, startHour, endHour }: QueueRecord, to = '-') {
  return day && startHour !== undefined && endHour !== undefined ? `${startHour}:00${to}${endHour}:00` : ''
}

const twoDigits = (hour: Value) => String(hour).padStart(2, '0')

/** The days and hours of a queue, as the picker of slots takes them. Without hours it is open all day. */
export function openingOf({ type, week = '', startHour, endHour, startDate, endDate }: QueuePlan) {
  const last = Number(endHour) || 24
  const times = {
    beginTime: `${twoDigits(Number(startHour) || 0)}:00:00`,
    endTime: last === 24 ? '23:59:59' : `${twoDigits(last)}:59:59`,
  }
  if (!same(type, 1) || !startDate || !endDate) return { ...times, week }
  const [firstDay, lastDay] = [startDate, endDate].map(moment => moment.split(' ')[0])
  return {
    ...times,
    showTimeSlot: { begin_time: firstDay, end_time: `${lastDay} 23:59:59` },
    disableTimeSlot: { begin_time: `${startDate}:00:00`, end_time: `${endDate}:00:00` },
  }
}

/** What a driver can queue for: a waybill, or a vehicle of a pick-up plan. Both tell where and what is loaded. */
interface QueueLink {
  id: string
  /** The queue's direction: 1 出库, 2 入库. */
  category?: Value
  goodsId?: string
  goodsName?: string
  senderCompanyId?: string
  senderCompanyName?: string
  addressId?: string
  addressName?: string
  addressType?: Value
  entranceId?: string
  vehicleCode?: string
}
export interface WaybillToQueue extends QueueLink {
  principalCompanyName?: string
  senderProvinceName?: string
  senderCityName?: string
  senderDistrictName?: string
  senderStreetName?: string
  deliveryDate?: string
}
export interface PlanToQueue extends QueueLink {
  consignor?: string
  pickupAddress?: string
  pickupGoodsTime?: string
}
/** The one that was chosen, with the owner of its goods. */
export interface ChosenLink extends QueueLink {
  kind: 'waybill' | 'plan'
  owner?: string
}

/** A place in a queue as the site's staff read it in full. */
export interface QueueDetail extends QueueRecord {
  approachTime?: string
  stowageNum?: Value
  driverName?: string
  driverPhone?: string
  consignorContact?: string
  consignorContactPhone?: string
  addressContact?: string
  addressContactPhone?: string
  rough?: Value
  tare?: Value
  suttle?: Value
  startPickTime?: string
  endPickTime?: string
  poundNum?: string
  sealNum?: string
  remark?: string
  documentPictureUrlList?: string[]
  documentPictureIdList?: string[]
  /** The signing of the pick-up bill, its page, and the link while the user's own signature is missing. */
  signFlowId?: string
  previewUrl?: string
  eqbSignLinkUrl?: string
  securityCheckId?: string
  securityCheckDetail?: SecurityCheck
  /** What is picked up, and whom to call about it. */
  linkman?: string
  phone?: string
  pickupGoodsNumber?: Value
  pickupGoodsVehicleNumber?: Value
  pickupGoodsTime?: string
  pickupAddressId?: string
  pickupAddressName?: string
}

/** A weight of the site as its form shows it: 0 is none. */
export const weightOf = (weight?: Value) => (Number(weight) ? String(weight) : '')

/** Weighed empty, and yet to be weighed full. */
export const isLoading = ({ tare, status }: QueueDetail) => !!weightOf(tare) && !same(status, 3)
