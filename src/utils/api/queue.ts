import type { QueueDetail, QueuePlan, QueueRecord } from '@/records/sites/queue'
import type { SecurityCheck, SecurityCheckForm } from '@/records/sites/securityCheck'
import { form, json, type Nothing } from './operation'
import type { SigningPage } from './order'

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
interface Slot {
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
interface Weighing {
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
interface QueuePlanForm {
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
interface Position {
  longitude: number
  latitude: number
}

/** A plan's vehicle as the notice of a plan sends it. */
interface NoticeVehicle {
  driverId?: string
  vehicleId?: string
  number?: number | string
  id?: string
  teamId?: string
  vehicleCode?: string
}
interface NoticePlan {
  goodsId: string
  pickupAddressId: string
  addressEntranceId: string
  pickupGoodsNumber: string
  pickupGoodsTime: string
  pickupGoodsVehicleNumber: string
  /** None, where there are none: an empty list would be a field of its own. */
  vehicles?: NoticeVehicle[]
}

/** The vehicles of a queue in one state. */
interface QueueFilter {
  key: string
  planId: string
  status: string
  addressId: string
}

/** How many vehicles are in each state. */
interface QueueCounts {
  queuingNum?: number | string
  calledNum?: number | string
  pickingNum?: number | string
  pickedNum?: number | string
}

export const queue = {
  addappointment: form<Slot & Position & { type: 2; vehicleId: string }>('/queue/add'),
  bindingAppointment: form<{ consignor: string; dispatchBatchId: string; id: string }>('/queue/binding/dispatch/batch'),
  bindingPick: form<{ consignor: string; pickId: string; id: string }>('/queue/binding/pick'),
  callAgain: form<{ ids: string[] }>('/queue/callAgain'),
  callVehicle: form<{ planId: string; source: 2 }>('/queue/callVehicle'),
  cancelQueue: form<{ id: string }>('/queue/cancel'),
  queueDetail: form<{ id: string }, QueueDetail>('/queue/detail'),
  dynamicToday: form<{ addressId: string; entranceId: string }, SiteToday>('/queue/dynamicToday'),
  findPickInfo: form<{ dispatchBatchId: string }, SiteWeighing>('/queue/findPickInfo'),
  getSignDownloadUrl: form('/queue/getSignDownloadUrl'),
  pickGetSignUrl: form<{ id: string }, SigningPage>('/queue/getSignUrl'),
  /** Makes them V numbers. */
  installV: form<{ ids: string[] }>('/queue/installV'),
  pickLaunchSign: form<{ id: string }, SigningPage>('/queue/launchSign'),
  leave: form('/queue/leave'),
  myQueuePage: form.page<{ status: number }, QueueRecord>('/queue/myQueuePage'),
  myqueueDetail: form<Nothing, QueueRecord>('/queue/myqueue'),
  notTakeDetail: form<{ id: string }, QueueRecord>('/queue/notTake/detail'),
  appointmentQueuePage: form.page<QueueFilter & { addressCompanyId: string }, QueueDetail, QueueCounts>('/queue/page'),
  /** Bookings: 0 without a number yet, 1 with one, 5 too late, 4 did not come. */
  pageByAppointment: form.page<QueueFilter, QueueDetail>('/queue/pageByAppointment'),
  picked: form<Weighing>('/queue/picked'),
  picking: form<Weighing>('/queue/picking'),
  addQueue: form<QueuePlanForm>('/queue/plan/add'),
  deleteQueue: form<{ id: string }>('/queue/plan/delete'),
  planDetail: form<{ id: string }, QueuePlan>('/queue/plan/detail'),
  openQueue: form<{ id: string }>('/queue/plan/open'),
  planPage: form.page<
    { addressId: string; businessType: string; addressEntranceId: string; status: 1; isExpire: true },
    QueuePlan
  >('/queue/plan/page'),
  /** The queues of the own company's sites, or of one of them. */
  pageSelf: form.page<{ key: string; addressId: string; addressName?: string }, QueuePlan>('/queue/plan/pageSelf'),
  suspendQueue: form<{ id: string }>('/queue/plan/suspend'),
  updateQueue: form<QueuePlanForm>('/queue/plan/update'),
  qrMessage: form<{ id: string }, QueueDetail>('/queue/qr'),
  queue: form<Slot, QueueRecord>('/queue/queue'),
  addSecurityCheck: form<SecurityCheckForm>('/queue/securityCheck/add'),
  /** 3 passes a check, 4 rejects it. */
  auditSecurityCheck: form<{ id: string; status: 3 | 4; content: string }>('/queue/securityCheck/audit'),
  securityCheckDetail: form<{ id: string }, SecurityCheck>('/queue/securityCheck/detail'),
  updateSecurityCheck: form<SecurityCheckForm>('/queue/securityCheck/update'),
  sendYt: json<{ id: string; addressEntranceName: string }>('/queue/sendYt'),
  takeNumber: form<Position & { id: string; vehicleCode?: string }>('/queue/takeNumber'),
  verifyPickup: form('/queue/verifyPickup'),
  addAppointment: form<
    NoticePlan & {
      consignorId: string
      carrierId: string
      pickupId: string
      addressCompanyId: string
      type: 1
      fileIdList?: { fileId: string; companyId: string; createBy: string }[]
    },
    { id: string }
  >('/appointment/add'),
  cancelAppointment: form('/appointment/cancel'),
  changePick: form<NoticePlan & { appointmentId: string; customerId: string; customerType: 2 | 3 }>(
    '/appointment/change',
  ),
  /** Agrees to a plan's changes; with a company, hands the plan on to it. */
  appointmentDeal: form<{ id: string; customerCompanyId?: string; customerType?: 2 | 3 }>('/appointment/deal'),
  rejectAppointment: form('/appointment/reject'),
}
