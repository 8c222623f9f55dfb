import type { QueueRecord } from '@/records/queue'
import { form, json, type Nothing } from './operation'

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

export const queue = {
  addappointment: form('/queue/add'),
  bindingAppointment: form('/queue/binding/dispatch/batch'),
  bindingPick: form('/queue/binding/pick'),
  callAgain: form('/queue/callAgain'),
  callVehicle: form('/queue/callVehicle'),
  cancelQueue: form<{ id: string }>('/queue/cancel'),
  queueDetail: form('/queue/detail'),
  dynamicToday: form<{ addressId: string; entranceId: string }, SiteToday>('/queue/dynamicToday'),
  findPickInfo: form<{ dispatchBatchId: string }, SiteWeighing>('/queue/findPickInfo'),
  getSignDownloadUrl: form('/queue/getSignDownloadUrl'),
  pickGetSignUrl: form('/queue/getSignUrl'),
  installV: form('/queue/installV'),
  pickLaunchSign: form('/queue/launchSign'),
  leave: form('/queue/leave'),
  myQueuePage: form('/queue/myQueuePage'),
  myqueueDetail: form<Nothing, QueueRecord>('/queue/myqueue'),
  notTakeDetail: form('/queue/notTake/detail'),
  appointmentQueuePage: form('/queue/page'),
  pageByAppointment: form('/queue/pageByAppointment'),
  picked: form('/queue/picked'),
  picking: form('/queue/picking'),
  addQueue: form('/queue/plan/add'),
  deleteQueue: form('/queue/plan/delete'),
  planDetail: form('/queue/plan/detail'),
  openQueue: form('/queue/plan/open'),
  planPage: form('/queue/plan/page'),
  pageSelf: form('/queue/plan/pageSelf'),
  suspendQueue: form('/queue/plan/suspend'),
  updateQueue: form('/queue/plan/update'),
  qrMessage: form('/queue/qr'),
  queue: form('/queue/queue'),
  addSecurityCheck: form('/queue/securityCheck/add'),
  auditSecurityCheck: form('/queue/securityCheck/audit'),
  securityCheckDetail: form('/queue/securityCheck/detail'),
  updateSecurityCheck: form('/queue/securityCheck/update'),
  sendYt: json('/queue/sendYt'),
  takeNumber: form<{ id: string; longitude: number; latitude: number }>('/queue/takeNumber'),
  verifyPickup: form('/queue/verifyPickup'),
  addAppointment: form('/appointment/add'),
  cancelAppointment: form('/appointment/cancel'),
  changePick: form('/appointment/change'),
  appointmentDeal: form('/appointment/deal'),
  rejectAppointment: form('/appointment/reject'),
}
