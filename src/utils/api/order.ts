import type { Decision } from '@/records/approval'
import type { Contract } from '@/records/approvalDocuments'
import type { FoundDocument, Order, OrderForm, OrderRow } from '@/records/freight/order'
import type { Changes, Plan, PlanForm, PlanRow } from '@/records/sites/plan'
import type { ChargeItem, PaymentWay } from '@/records/freight/price'
import type { PlanToQueue } from '@/records/sites/queue'
import type { ReceivingInfo, ShippingInfo } from '@/records/freight/freightSections'
import { form, json } from './operation'
import type { Named } from './system'

/** The business review of orders or waybills, on the caller's side. */
export interface Review {
  ids: string[]
  /** 2 passed, 3 rejected. */
  status: number
  /** Why. */
  content: string
}

/** What orders can be narrowed to; empty text for all. */
interface OrderFilter {
  status?: string
  /** 1 委托订单, 2 承运订单. */
  orderType?: string
  orderName?: string
  carryCompanyName?: string
  principalCompanyName?: string
  consigneeCompanyName?: string
  senderCompanyName?: string
  senderAddress?: string
  consigneeAddress?: string
  goodsId?: string
  carrayBusiAuditStatus?: string
  principalBusiAuditStatus?: string
  /** Entered within an hour, a day, three days, a week, a month, or before that: 1 to 6. */
  createTimeType?: string
}

/** Orders for scheduling: 1 待执行, 2 执行中, 3 已完成. */
interface ScheduleFilter {
  status: string
  code: ''
  orderCode: ''
  principalCompanyName: string
  urgentLevel: string
  urgencyName: string
  senderAddress: string
  consigneeAddress: string
  senderStartTime: string
  senderEndTime: string
  createTimeType: string
}

/** New price terms for an order. */
export interface PriceRevision {
  id: string
  priceType: string
  distance: string
  paymentType: string
  goodsValue: string
  allowLossRate: string
  ticket: string
  settlementMeasuringType: string
  /** A fee without a subject is left out, and keeps its number free. */
  chargeItems?: (ChargeItem | undefined)[]
  paymentWays?: PaymentWay[]
}

/** An order that its carrier passes on. */
export interface Subcontract {
  id: string
  carryCompanyId: string
  carrayContact: string
  carrayContactPhone: string
  priceType: string
  price: string
  distance: string
  ticket: string
  transportMode: string
  valuationMode: string
  settlementMeasuringType: 1
  comment: string
  paymentWays: PaymentWay[]
  chargeItems: ChargeItem[]
}

/** A contract of two companies, and one of its ways. */
export interface ContractProject extends Named {
  contractId: string
}
export interface ContractLine
  extends Partial<Omit<ShippingInfo, 'fullAddress'>>, Partial<Omit<ReceivingInfo, 'fullAddress'>> {
  id: string
  ticket?: number | string
  settlementMeasuringType?: number | string
  priceType?: number | string
  unitPrice?: number | string
  distance?: number | string
  paymentMode?: number | string
  paymentModeName?: string
  goodsValue?: number | string
  allowLossRate?: number | string
}

/** What pick-up plans can be narrowed to; empty text for all. */
interface PlanFilter {
  status: string
  /** 1 出库, 2 入库. */
  category: string
  categoryName: string
  addressId: string
  addressName: string
  addressCompanyName: string
  pickupCompanyName: string
  consignorCompanyName: string
  goodsId: string
  createTimeType: string
  planStartTime: string
  planEndTime: string
}

/** Plans that wait for the user's company, and those on their way to others. */
interface PlanCounts {
  waitNums?: number | string
  pendingNums?: number | string
}

/** The address of a signing page. */
export interface SigningPage {
  signUrl?: string
}

export const order = {
  addOrder: form<OrderForm>('/order/add'),
  addByPick: json<PlanForm>('/order/appointment/add'),
  addPdf: json<{ id: string }>('/order/appointment/addPdf'),
  changeList: form<{ id: string }, Changes>('/order/appointment/change/list'),
  /** The own company agrees to a plan; another one that is named has its turn next. */
  customerDeal: json<{ id: string; customerCompanyId: string; customerType: 2 }>('/order/appointment/deal'),
  dealBySender: form('/order/appointment/dealBySender'),
  deleteByPick: json<{ id: string }>('/order/appointment/delete'),
  appointmentDetail: form<{ id: string }, Plan>('/order/appointment/detail'),
  appointmentDiscern: form('/order/appointment/discern'),
  getSignUrl: form<{ id: string }, SigningPage>('/order/appointment/getSignUrl'),
  launchSign: json<{ id: string }, SigningPage>('/order/appointment/launchSign'),
  myWaitVehicle: form.list<
    { addressId: string; goodsId: string; category: string; addressEntranceId: string },
    PlanToQueue
  >('/order/appointment/myWaitVehicle'),
  appointmentPage: form.page<PlanFilter, PlanRow, PlanCounts>('/order/appointment/page'),
  saveAppointmentFile: form('/order/appointment/saveAppointmentFile'),
  updateByPick: json<PlanForm>('/order/appointment/update'),
  orderBusinessReview: form<Review>('/order/busi'),
  cancelOrder: form<{ id: string }>('/order/cancel'),
  orderBusinessCancel: form<Pick<Review, 'ids'>>('/order/cancel/busi'),
  orderChangeList: form<{ id: string }, Changes>('/order/change/list'),
  contractDeal: form<{ id: string; status: Decision; remark: string }>('/order/contract/audit'),
  contractCancel: form<{ id: string }>('/order/contract/audit/cancel'),
  contractDetail: json<{ id: string }, Contract>('/order/contract/detail'),
  projectList: json.list<{ aCompanyId: string; bCompanyId: string }, ContractProject>(
    '/order/contract/project/efficient/list',
  ),
  contractLineList: json.list<{ projectId: string; status?: 4 }, ContractLine>(
    '/order/contract/project/line/byProjectId',
  ),
  createPickPdf: form<{ id: string }>('/order/createPickPdf'),
  deleteOrder: form<{ ids: string[] }>('/order/delete'),
  orderDtlQry2: form<{ id: string }, Order>('/order/detail'),
  orderDispatchPage: form.page<ScheduleFilter, Order>('/order/dispatch/page'),
  orderListQry: form.page<OrderFilter, OrderRow>('/order/page'),
  pageByDocument: form.page<{ code: string }, FoundDocument>('/order/pageByDocument'),
  reviseOrderPrice: form<PriceRevision>('/order/revise/price'),
  splitOrder: form<{ id: string; list: { num: string; vehicleNum: string }[] }>('/order/split'),
  subContractOrder: form<Subcontract>('/order/sub'),
  updateOrder: form<OrderForm>('/order/update'),
}
