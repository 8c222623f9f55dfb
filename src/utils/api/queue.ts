/*
 * Describes the back-end's operations for queues at sites: the queue plans, the places in them,
 * bookings, weighing, security checks, and the appointments under `/appointment`. All but `sendYt`
 * use form bodies, so numbers and booleans in the fields arrive as text. Entries that answer with
 * a record, such as `queue` or `myqueueDetail`, can also give `undefined`, and a screen has to
 * handle that before it reads a field.
 */
import type { SigningPage } from '@/records/file'
import type { NoticePlan } from '@/records/sites/plan'
import type {
  NumberPosition,
  QueueCounts,
  QueueDetail,
  QueuedVehicle,
  QueueFilter,
  QueuePlan,
  QueuePlanForm,
  QueueRecord,
  QueueSlot,
  ScannedPlace,
  SiteToday,
  SiteWeighing,
  Weighing,
} from '@/records/sites/queue'
import type { SecurityCheck, SecurityCheckForm } from '@/records/sites/securityCheck'
import { form, json, type Nothing } from './operation'

/**
 * Two keys differ only in a capital letter: `addappointment` posts to `/queue/add` with `type` 2
 * and a vehicle, `addAppointment` posts to `/appointment/add` with `type` 1 and the parties of a
 * plan. `callAgain` takes the `ids` of several entries, while `callVehicle` takes one `planId`.
 * `myqueueDetail` needs no fields and can be called with no argument. `planPage` fixes `status` to
 * 1 and `isExpire` to true, so the compiler refuses a call for other plans.
 */
export const queue = {
  addappointment: form<QueueSlot & NumberPosition & { type: 2; vehicleId: string }>('/queue/add'),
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
  /** Puts a V before the numbers of these places. */
  installV: form<{ ids: string[] }>('/queue/installV'),
  pickLaunchSign: form<{ id: string }, SigningPage>('/queue/launchSign'),
  leave: form('/queue/leave'),
  myQueuePage: form.page<{ status: number }, QueueRecord>('/queue/myQueuePage'),
  myqueueDetail: form<Nothing, QueueRecord>('/queue/myqueue'),
  notTakeDetail: form<{ id: string }, QueueRecord>('/queue/notTake/detail'),
  appointmentQueuePage: form.page<QueueFilter & { addressCompanyId: string }, QueuedVehicle, QueueCounts>(
    '/queue/page',
  ),
  /** Bookings by status: 0 without a number yet, 1 with a number, 5 too late, 4 did not come. */
  pageByAppointment: form.page<QueueFilter, QueuedVehicle>('/queue/pageByAppointment'),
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
  /** The queues of all sites of the user's company, or of one of them. */
  pageSelf: form.page<{ key: string; addressId: string; addressName?: string }, QueuePlan>('/queue/plan/pageSelf'),
  suspendQueue: form<{ id: string }>('/queue/plan/suspend'),
  updateQueue: form<QueuePlanForm>('/queue/plan/update'),
  qrMessage: form<{ id: string }, ScannedPlace>('/queue/qr'),
  queue: form<QueueSlot, QueueRecord>('/queue/queue'),
  addSecurityCheck: form<SecurityCheckForm>('/queue/securityCheck/add'),
  /** Status 3 passes a check, 4 rejects it. */
  auditSecurityCheck: form<{ id: string; status: 3 | 4; content: string }>('/queue/securityCheck/audit'),
  securityCheckDetail: form<{ id: string }, SecurityCheck>('/queue/securityCheck/detail'),
  updateSecurityCheck: form<SecurityCheckForm>('/queue/securityCheck/update'),
  sendYt: json<{ id: string; addressEntranceName: string }>('/queue/sendYt'),
  takeNumber: form<NumberPosition & { id: string; vehicleCode?: string }>('/queue/takeNumber'),
  verifyPickup: form('/queue/verifyPickup'),
  addAppointment: form<
    NoticePlan & {
      /**
       * These fields come on top of those in `NoticePlan`, and only `fileIdList` can be left out.
       * In this form body `type` 1 arrives as text, and the files stay a list of records. The
       * answer carries the new `id`, but can be `undefined`.
       */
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
  /** Agrees to a plan's changes, or hands the plan on to the company that is named. */
  rejectAppointment: form('/appointment/reject'),
}
