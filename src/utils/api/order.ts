import type { FoundDocument, OrderRow } from '@/records/order'
import { form, json, type Nothing } from './operation'

/** The business review of orders or waybills, on the caller's side. */
export interface Review {
  ids: string[]
  /** 2 passed, 3 rejected. */
  status: number
  /** Why. */
  content: string
}

export const order = {
  addOrder: form('/order/add'),
  addByPick: json('/order/appointment/add'),
  addPdf: json('/order/appointment/addPdf'),
  changeList: form('/order/appointment/change/list'),
  customerDeal: json('/order/appointment/deal'),
  dealBySender: form('/order/appointment/dealBySender'),
  deleteByPick: json('/order/appointment/delete'),
  appointmentDetail: form('/order/appointment/detail'),
  appointmentDiscern: form('/order/appointment/discern'),
  getSignUrl: form('/order/appointment/getSignUrl'),
  launchSign: json('/order/appointment/launchSign'),
  myWaitVehicle: form('/order/appointment/myWaitVehicle'),
  appointmentPage: form('/order/appointment/page'),
  saveAppointmentFile: form('/order/appointment/saveAppointmentFile'),
  updateByPick: json('/order/appointment/update'),
  orderBusinessReview: form<Review>('/order/busi'),
  cancelOrder: form('/order/cancel'),
  orderBusinessCancel: form<Pick<Review, 'ids'>>('/order/cancel/busi'),
  orderChangeList: form('/order/change/list'),
  contractDeal: form('/order/contract/audit'),
  contractCancel: form('/order/contract/audit/cancel'),
  contractDetail: json('/order/contract/detail'),
  projectList: json('/order/contract/project/efficient/list'),
  contractLineList: json('/order/contract/project/line/byProjectId'),
  createPickPdf: form('/order/createPickPdf'),
  deleteOrder: form('/order/delete'),
  orderDtlQry2: form('/order/detail'),
  orderDispatchPage: form('/order/dispatch/page'),
  orderListQry: form.page<Nothing, OrderRow>('/order/page'),
  pageByDocument: form.page<{ code: string }, FoundDocument>('/order/pageByDocument'),
  reviseOrderPrice: form('/order/revise/price'),
  splitOrder: form('/order/split'),
  subContractOrder: form('/order/sub'),
  updateOrder: form('/order/update'),
}
