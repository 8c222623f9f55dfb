import type { Value } from '@/records/record'
import { shows } from '@/utils/alike'
import { same } from '@/utils/codes'
import { textOrDash } from '@/utils/format'
import type { SecurityCheck } from './securityCheck'

/** The weights of a waybill from a loading site. */
export interface SiteWeighing {
  tare?: Value
  rough?: Value
  suttle?: Value
  poundNum?: string
}

/** The numbers of today's vehicles at a loading site. */
export interface SiteToday {
  picked?: Value
  queuing?: Value
  vehicles?: Value
}

/** An hour of a queue, with the waybill or the plan's vehicle for which a driver queues. */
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

/** The weights of a vehicle, as the site's form sends them. */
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

/** A queue, as its form sends it. */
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

/** The position of the phone when the driver asks for a number. */
export interface NumberPosition {
  longitude: number
  latitude: number
}

/** Asks for the vehicles of a queue in one state. */
export interface QueueFilter {
  key: string
  planId: string
  status: string
  addressId: string
}

/** The number of vehicles in each state. */
export interface QueueCounts {
  queuingNum?: Value
  calledNum?: Value
  pickingNum?: Value
  pickedNum?: Value
}

/** The place of a vehicle in the queue of a loading site. */
export interface QueueRecord {
  id: string
  /** 0 已预约, 1 排队中, 2 装运中, 3 已装运, 4 未到场, 5 已呼号; below it, the word for it. */
  status: Value
  statuName?: string
  /** 1 if it is booked, and has no number yet. */
  isTake?: Value
  /** The number in lists; below it, the driver's own number and the last called one, for the ticket. */
  queueNum?: Value
  myQueueNum?: Value
  currentQueueNum?: Value
  frontQueueCarNum?: Value
  /** The waiting time in minutes. */
  waitTime?: Value
  /** The booked time: a day and whole hours. */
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
  /** The owner of the goods, and the waybill or plan of the place. */
  consignor?: string
  consignorName?: string
  dispatchBatchId?: string
  dispatchBatchStatus?: Value
  pickId?: string
  vehicleId?: string
  vehicleCode?: string
  vehicleName?: string
  /** Set until the place belongs to a waybill or plan. */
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

/** A queue of a loading site, for one kind of goods in one direction, with its days and hours. */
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
  /** 1 once, from `startDate` to `endDate` (each a day with an hour); 2 every week, on the days of `week`. */
  type?: Value
  startDate?: string
  endDate?: string
  /** The weekdays from 1, Monday, to 7, Sunday. A comma follows each. */
  week?: string
  startHour?: Value
  endHour?: Value
  carNumHour?: Value
}

export const queuePlanStates: Record<string, string> = { 1: '开启中', 2: '暂停中', 3: '未开始', 4: '已结束' }
export const isOpenQueue = ({ status }: QueuePlan) => same(status, 1)

export const weekdays = ['1', '2', '3', '4', '5', '6', '7']
/** The names of the weekdays, each with a comma: 周一,周三,周五, */
export const weekNames = (week = '') => week.replace(/[1-7]/g, day => `周${'一二三四五六日'[Number(day) - 1]}`)
/** The weekdays in order, each with a comma. `turned` is a day to switch on or off. */
export const weekWith = (week = '', turned?: string) =>
  weekdays
    .filter(day => week.includes(day) !== (day === turned))
    .map(day => `${day},`)
    .join('')

/** The hours of a queue for display: "8:00-17:00", or 全天. */
export function hoursOf(period: string) {
  if (period === '全天') return { startHour: '0', endHour: '24' }
  const [startHour = '', endHour = ''] = period.split('-').map(time => time.split(':')[0])
  return { startHour, endHour }
}

type Hours = Pick<QueuePlan, 'startHour' | 'endHour'>
/** Whether a queue or a place in a list has the hours that were sent: "08" and 8 are the same. */
export const hasHours = (shown: Hours, sent: Hours) =>
  (['startHour', 'endHour'] as const).every(
    hour => shown[hour] === undefined || Number(shown[hour]) === Number(sent[hour]),
  )

/** Whether a place in a list is the one that was asked for. One that is taken at once can get any hours. */
export const isPlaceOf = (place: QueueRecord, { vehicleCode, ...sent }: QueueSlot) =>
  shows(place, sent, 'planId', 'dispatchBatchId', 'pickId', 'consignor') &&
  shows(place, { vehicleCode, vehicleName: vehicleCode }, 'vehicleCode', 'vehicleName') &&
  (sent.day ? shows(place, sent, 'day') && hasHours(place, sent) : !same(place.status, 0))

/** The name of a queue: 出库-基质沥青. */
export const queueTitle = ({ businessType, goodsName }: Pick<QueuePlan, 'businessType' | 'goodsName'>) =>
  `${same(businessType, 1) ? '出库' : '入库'}-${textOrDash(goodsName)}`
/** The days of a queue for display: its weekdays, or the first and last hour of one that opens only once. */
export const queueDays = ({ type, startDate, endDate, week }: QueuePlan) =>
  same(type, 1) ? `${textOrDash(startDate)} 至 ${textOrDash(endDate)}` : weekNames(week)
/** Names the queues of a site for a choice. Several for the same goods are told apart by their days. */
export function namedQueues(queues: QueuePlan[]) {
  const titles = queues.map(queueTitle)
  return queues.map((queue, n) => {
    const isOnly = titles.filter(title => title === titles[n]).length === 1
    return { ...queue, name: isOnly ? titles[n] : `${titles[n]} ${queueDays(queue).replace(/,$/, '')}`.trim() }
  })
}
/** The name of a queue with its site, for lists with several sites. */
export const queueLabel = (queue: QueuePlan) => `${queueTitle(queue)}-${textOrDash(queue.addressName)}`

/** The text of the QR code on a driver's ticket. */
export const ticketCode = (id: string) => `pages/loadingCar/index?id=${id}`
/** The id of the queue record on a driver's ticket; undefined for other QR codes. */
export function ticketId(code: string) {
  const [path, query = '', ...more] = code.split('?')
  return path.endsWith('loadingCar/index') && !more.length ? query.split('=')[1] || undefined : undefined
}

/** The booked hours, as "8:00-9:00". Empty for a place that was taken on site. */
export function slotHours({ day, startHour, endHour }: QueueRecord, to = '-') {
  return day && startHour !== undefined && endHour !== undefined ? `${startHour}:00${to}${endHour}:00` : ''
}

const twoDigits = (hour: Value) => String(hour).padStart(2, '0')

/**
 * The days and hours of a queue, as the widget for choosing a time needs them. Without hours, the queue is open all
 * day.
 */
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

/** A waybill or a plan's vehicle for which a driver can queue, with the place and the goods. */
interface QueueLink {
  id: string
  /** 1 出库, 2 入库. */
  category?: Value
  goodsId?: string
  goodsName?: string
  senderCompanyId?: string
  senderCompanyName?: string
  addressId?: string
  addressName?: string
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
/** The driver's choice, with the owner of the goods. */
export interface ChosenLink extends QueueLink {
  kind: 'waybill' | 'plan'
  owner?: string
}

/** A place in the lists of the site's staff. */
export interface QueuedVehicle extends QueueRecord {
  driverName?: string
  driverPhone?: string
  /** The vehicle's safety check, once there is one. Only some services tell its state here. */
  securityCheckId?: string
  securityCheckDetail?: Pick<SecurityCheck, 'status'>
}

/** What the site has weighed and noted. */
interface Weighed {
  rough?: Value
  tare?: Value
  startPickTime?: string
  endPickTime?: string
  poundNum?: string
  sealNum?: string
  remark?: string
  documentPictureUrlList?: string[]
}

/** The place of a scanned ticket, with what the vehicle fetches. */
export interface ScannedPlace extends QueueRecord, Weighed {
  driverName?: string
  documentPictureIdList?: string[]
  /** The goods' contact for the pick-up. */
  linkman?: string
  phone?: string
  pickupGoodsNumber?: Value
  pickupGoodsVehicleNumber?: Value
  pickupGoodsTime?: string
  pickupAddressId?: string
  pickupAddressName?: string
}

/** A place with its people, its safety check and its bill, for the site's staff. */
export interface QueueDetail extends QueueRecord, Weighed {
  approachTime?: string
  stowageNum?: Value
  driverName?: string
  driverPhone?: string
  consignorContact?: string
  consignorContactPhone?: string
  addressContact?: string
  addressContactPhone?: string
  suttle?: Value
  /** The signing of the pick-up bill: its id, its page, and the link while the user's signature is missing. */
  signFlowId?: string
  previewUrl?: string
  eqbSignLinkUrl?: string
  securityCheckDetail?: SecurityCheck
}

/** A weight in the form of a site. 0 stands for none. */
export const weightOf = (weight?: Value) => (Number(weight) ? String(weight) : '')

/** Whether a vehicle was weighed empty, and still has to be weighed when full. */
export const isLoading = ({ tare, status }: Pick<ScannedPlace, 'tare' | 'status'>) =>
  !!weightOf(tare) && !same(status, 3)
