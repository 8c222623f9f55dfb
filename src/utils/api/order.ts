/*
 * Describes the back-end's operations on orders, on the plans under `/order/appointment`, and on
 * contracts with their projects and lines. Orders go out as form bodies throughout; plans mix both
 * kinds, with `addByPick` and `updateByPick` as JSON but `appointmentDetail` and `appointmentPage`
 * as forms. Contracts are read as JSON and decided on by form. A single record can come back as
 * `undefined`, while the list and page entries promise their rows even when there are none.
 */
import type { Decision } from '@/records/approval'
import type { Contract } from '@/records/approvalDocuments'
import type { SigningPage } from '@/records/file'
import type { ContractLine, ContractProject } from '@/records/freight/contract'
import type {
  FoundDocument,
  Order,
  OrderFilter,
  OrderForm,
  OrderRow,
  PriceRevision,
  ScheduleFilter,
  Subcontract,
} from '@/records/freight/order'
import type { Review } from '@/records/review'
import type { Changes, Plan, PlanCounts, PlanFilter, PlanForm, PlanRow } from '@/records/sites/plan'
import type { PlanToQueue } from '@/records/sites/queue'
import { form, json } from './operation'

/**
 * Literal types limit what a caller can send: `contractLineList` takes `status` 4 or no status at
 * all, and `customerDeal` takes `customerType` 2 or 3, which stay numbers because the body is
 * JSON. `splitOrder` shows how a form treats a list of records: it stays a list, with each `num`
 * and `vehicleNum` as text. `appointmentPage` names a third type, so `PlanCounts` comes beside the
 * `list`; `orderListQry` names none and promises just the page. `getSignUrl` and `launchSign` both
 * answer with a `SigningPage` but differ in body kind, so they can't share one helper.
 */
export const order = {
  addOrder: form<OrderForm>('/order/add'),
  addByPick: json<PlanForm>('/order/appointment/add'),
  addPdf: json<{ id: string }>('/order/appointment/addPdf'),
  changeList: form<{ id: string }, Changes>('/order/appointment/change/list'),
  /** Agrees to a plan for the user's company. Another company that is named has to agree next. */
  customerDeal: json<{ id: string; customerCompanyId?: string; customerType?: 2 | 3 }>('/order/appointment/deal'),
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
