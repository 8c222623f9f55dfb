import type { ExecutionTotals } from '@/records/freight/order'
import type { MailingForm, Receipt, ReceiptCounts, ReceiptQuery, RecoveryForm } from '@/records/freight/receipt'
import type { StatisticsLine, StatisticsQuery, StatisticsTotals, TripsQuery } from '@/records/freight/statistics'
import type { LastPosition, ProgressStep, TrackPoint } from '@/records/freight/track'
import type { ScheduledWaybill, Scheduling } from '@/records/freight/trip'
import type {
  CorrectedReport,
  LoadingReport,
  LogEntry,
  SigningReport,
  WaybillDetail,
  WaybillQuery,
  WaybillRow,
} from '@/records/freight/waybill'
import type {
  FinishCheck,
  FinishCheckForm,
  FinishCheckQuery,
  PaymentForm,
  WaybillToClaim,
} from '@/records/money/finishCheck'
import type { Review } from '@/records/review'
import type { WaybillToQueue } from '@/records/sites/queue'
import { form, json, type Nothing } from './operation'

export const dispatch = {
  addDispatch: form<Scheduling>('/dispatch/add'),
  addRoutePlan: form('/dispatch/add/route/plan'),
  dispatchAgain: form<Scheduling>('/dispatch/again'),
  dispatchBusinessReview: form<Review>('/dispatch/batch/busi'),
  dispatchBusinessCancel: form<Pick<Review, 'ids'>>('/dispatch/batch/cancel/busi'),
  comfirmDispath: form<{ id: string; longitude: number; latitude: number }>('/dispatch/batch/comfirm'),
  dispatchDetail: form<{ id: string }, WaybillDetail>('/dispatch/batch/detail'),
  executeByOrderId: form<{ orderId: string }, ExecutionTotals>('/dispatch/batch/execute/order'),
  lastLocaltion: form<{ id: string }, LastPosition>('/dispatch/batch/lastLocaltion'),
  addDispatchLog: form<{ content: string; dispatchBatchId: string; fileIdList: string[] }>('/dispatch/batch/log/add'),
  deleteDispatchLog: form<{ ids: string }>('/dispatch/batch/log/delete'),
  dispatchLog: form.list<{ dispatchBatchId: string }, LogEntry>('/dispatch/batch/log/find'),
  bydriverAppointment: form.list<Nothing, WaybillToQueue>('/dispatch/batch/not/pick'),
  waybillNotfinishList: form.list<TripsQuery, WaybillToClaim>('/dispatch/batch/notfinish/list'),
  batchPage: form.page<WaybillQuery, WaybillRow>('/dispatch/batch/page'),
  dispatchPath: form.list<{ id: string; refreshTrack: true }, TrackPoint>('/dispatch/batch/path'),
  pickDispatch: form<LoadingReport>('/dispatch/batch/pick'),
  batchRefuelPage: form.page<TripsQuery, WaybillToClaim>('/dispatch/batch/refuel/page'),
  signDispatch: form<SigningReport>('/dispatch/batch/sign'),
  carrierDispatchStatic: form.page<StatisticsQuery, StatisticsLine, StatisticsTotals>(
    '/dispatch/batch/static/4carrier',
  ),
  consignorDispatchStatic: form.page<StatisticsQuery, StatisticsLine, StatisticsTotals>(
    '/dispatch/batch/static/4consignor',
  ),
  driverDispatchStatic: form.page<StatisticsQuery, StatisticsLine, StatisticsTotals>('/dispatch/batch/static/4driver'),
  dispatchTrack: form<{ id: string }, { flows?: ProgressStep[] }>('/dispatch/batch/track'),
  updatePicksign: form<CorrectedReport>('/dispatch/batch/update/picksign'),
  getDingDingInfo: form('/dispatch/dingding/getDingDingInfo'),
  synchronizationDingDing: form('/dispatch/dingding/synchronizationDingDing'),
  /** `data` is the plan as JSON text. */
  getRoutePlan: form<{ dispatchId: string }, { data?: string }>('/dispatch/find/route/plan'),
  finishCheckSave: json<FinishCheckForm>('/dispatch/finishCheck/add'),
  auditFinishCheck: form<{ id: string; status: 3 | 4 | 5; remark: string }>('/dispatch/finishCheck/audit'),
  auditCancelFinishCheck: form<{ id: string; status: 1 }>('/dispatch/finishCheck/audit/cancel'),
  cancelFinishFinishCheck: form<{ id: string }>('/dispatch/finishCheck/audit/cancelFinish'),
  batchAdVerification: json<{ ids: string[] }>('/dispatch/finishCheck/batchAdVerification'),
  verificationFinishCheck: json<{ ids: string[] }>('/dispatch/finishCheck/batchVerification'),
  finishCheckDelete: form<{ id?: string; ids?: string[] }>('/dispatch/finishCheck/delete'),
  finishCheckDetail: form<{ id: string }, FinishCheck>('/dispatch/finishCheck/detail'),
  lastFinishCheck: form<FinishCheckQuery & { id: string }, FinishCheck>('/dispatch/finishCheck/last'),
  nextFinishCheck: form<FinishCheckQuery & { id: string }, FinishCheck>('/dispatch/finishCheck/next'),
  finishCheckList: form.page<FinishCheckQuery, FinishCheck>('/dispatch/finishCheck/page'),
  payFinishCheck: json<PaymentForm>('/dispatch/finishCheck/pay'),
  updateFinishCheck: json<FinishCheckForm>('/dispatch/finishCheck/update'),
  /** The waybills of an order, except cancelled ones. */
  dispatchList: form.list<{ orderId: string }, ScheduledWaybill>('/dispatch/list'),
  receiptDetail: form<{ id: string }, Receipt>('/dispatch/receipt/detail'),
  grantReceipt: form<{ ids: string[]; grantTime: string }>('/dispatch/receipt/grant'),
  receiptPage: form.page<ReceiptQuery, Receipt, ReceiptCounts>('/dispatch/receipt/page'),
  getDelivery: form('/dispatch/receipt/queryMapView'),
  receiveReceipt: form<{ ids: string[]; receiveTime: string }>('/dispatch/receipt/receive'),
  recycleReceipt: form<RecoveryForm>('/dispatch/receipt/recycle'),
  revocationReceipt: form<{ ids: string[] }>('/dispatch/receipt/revocation'),
  sendReceipt: form<MailingForm>('/dispatch/receipt/send'),
  urgeReceipt: form<{ ids: string[]; mobile: string }>('/dispatch/receipt/urge'),
}
