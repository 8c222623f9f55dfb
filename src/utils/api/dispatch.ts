import type {
  FinishCheck,
  FinishCheckForm,
  FinishCheckQuery,
  PaymentForm,
  WaybillToClaim,
} from '@/records/money/finishCheck'
import type { ExecutionTotals } from '@/records/freight/order'
import type { ChargeItem, PaymentWay, StoredCharge, StoredPayment } from '@/records/freight/price'
import type { WaybillToQueue } from '@/records/sites/queue'
import type { Receipt } from '@/records/freight/receipt'
import type { StatisticsLine, StatisticsTotals } from '@/records/freight/statistics'
import type { LastPosition, ProgressStep, TrackPoint } from '@/records/freight/track'
import type { LogEntry, WaybillDetail, WaybillRow } from '@/records/freight/waybill'
import { form, json, type Nothing, type PageQuery } from './operation'
import type { Review } from './order'

/** Which waybills to list. What is empty or missing doesn't matter. */
export interface WaybillQuery extends PageQuery {
  code?: string
  status?: string
  orderCode?: string
  /** 1 委托订单, 2 承运订单. */
  orderType?: string
  orderName?: string
  carryCompanyName?: string
  principalCompanyName?: string
  consigneeCompanyName?: string
  senderCompanyName?: string
  goodsId?: string
  carrayBusiAuditStatus?: string
  principalBusiAuditStatus?: string
  /** 1 within an hour, 2 a day, 3 three days, 4 a week, 5 a month, 6 longer ago. */
  createTimeType?: string
  vehicleCode?: string
  driver?: string
  senderAddress?: string
  consigneeAddress?: string
}

/** The evidence of a waybill's loading, as its form sends it. */
export interface LoadingReport {
  id: string
  longitude?: number
  latitude?: number
  pictures: string[]
  remark: string
  pickNum: ''
  rough: string
  sealNum: string
  netWeight: string
  tare: string
  poundNum: string
  address?: string
  pickStartDate: string
  pickEndDate: string
}

/** The evidence of its delivery. */
export interface SigningReport {
  id: string
  longitude: number | ''
  latitude: number | ''
  pictures: string[]
  signNum: ''
  remark: string
  tare: string
  rough: string
  address?: string
  signStartDate: string
  signEndDate: string
}

/** The weights and documents of a signed waybill, put right. What it never had is left out. */
export interface CorrectedReport {
  id: string
  pickPictures: string[]
  signPictures: string[]
  pickTare: string
  pickRough: string
  signRough: string
  signTare: string
  pickRemark?: string
  sealNum?: string
  poundNum?: string
  signRemark?: string
  dispatchBatchRemark?: string
}

/** Which paper receipts to list. What is empty or missing doesn't matter. */
export type ReceiptQuery = Omit<
  WaybillQuery,
  'code' | 'orderCode' | 'carrayBusiAuditStatus' | 'principalBusiAuditStatus'
>

/** How many of the user's receipts wait to be taken back, and to be mailed. */
export interface ReceiptCounts {
  waitNumber?: number | string
  shippedNumber?: number | string
}

/** Receipts as the driver has given them back. */
export interface RecoveryForm {
  ids: string[]
  recycleTime: string
  documentNum: string
  poundNum: string
  recyclePictureIdList: string[]
}

/** Receipts in a parcel to the principal. */
export interface MailingForm {
  ids: string[]
  expressTime: string
  /** The code of the express company. */
  expressCompany: string
  expressCode: string
  expressSender: string
  expressSenderPhone: string
  expressSenderAddress: string
  expressRecevie: string
  expressReceviePhone: string
  expressRecevieAddress: string
}

/** A trip as scheduling sends it: one vehicle with its load and terms. */
export interface TripForm {
  /** Its waybill, once there is one. */
  id: string
  vehicleId: string
  vehicleCode: string
  driverId: string
  driverUserId: string
  teamId: string
  /** 1 an own vehicle, 2 an outsourced one. */
  relationType: string
  stowageNum: string
  priceType: string
  distance: string
  ticket: string
  settlementMeasuringType: string
  goodsValue: string
  allowLossRate: string
  /** A line that lacks what it needs is left out, and keeps its number free. */
  paymentWays?: (Omit<PaymentWay, 'settleDate'> | undefined)[]
  chargeItems?: (ChargeItem | undefined)[]
}
export interface Scheduling {
  orderId: string
  vehicles: TripForm[]
}

/** A waybill as scheduling reads it again. */
export interface ScheduledWaybill {
  id: string
  vehicleId?: string
  vehicleCode?: string
  driverId?: string
  driverUserId?: string
  driverName?: string
  driverPhone?: string
  teamId?: string
  teamName?: string
  status?: number | string
  relationType?: number | string
  stowageNum?: number | string
  priceType?: number | string
  unitPrice?: number | string
  distance?: number | string
  ticket?: number | string
  settlementMeasuringType?: number | string
  goodsValue?: number | string
  allowLossRate?: number | string
  items?: StoredCharge[]
  paymentModes?: StoredPayment[]
}

/** Which waybills to sum up, by the days of their dispatch. Each side has its own filters; an empty text is any. */
export interface StatisticsQuery extends PageQuery {
  startTime: string
  endTime: string
  goodsId: string
  senderCompanyName?: string
  consigneeCompanyName?: string
  carryCompanyName?: string
  principalCompanyName?: string
  vehicleCode?: string
}

/** The trips of a vehicle with a driver, from a Monday to a Sunday. */
interface TripsQuery {
  startTime: string
  endTime: string
  vehicleId: string
  driverId: string
}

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
  /** The plan itself is JSON text. */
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
  /** The waybills of an order, without cancelled ones. */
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
