/*
 * Fits the shared review steps to fuel orders by supplying the calls that read an order's status,
 * review it, remove it and search for it by code. Withdrawal runs through the same steps with its
 * own call.
 */
import { reviewSteps } from '@/components/details/reviewSteps'
import { open } from '@/phone/stack'
import { handedPurchase } from '@/records/money/incomeOrder'
import type { PurchaseOrder, PurchaseQuery } from '@/records/money/purchase'
import { api } from '@/utils/api'
import type { AppEvent } from '@/utils/events'
import { needed } from '@/utils/request'

/** The events of all screens that show a fuel order. */
export const purchaseLists: AppEvent[] = ['purchaseOrderRefreshData', 'purchaseOrderDetailRefreshData']

export const anyPurchase: PurchaseQuery = {
  status: '',
  incomeStatus: '',
  key: '',
  purchaseStartDate: '',
  purchaseEndDate: '',
  purchaseDateType: '',
}

/**
 * The order of the spreads matters: given filters replace the defaults, and the paging comes last,
 * so no filter can change it.
 */
const find = async (filters: Partial<PurchaseQuery>) =>
  (await api.purchaseOrderPage({ ...anyPurchase, ...filters, pageNum: 1, pageSize: 999 })).list

export const purchaseSteps = reviewSteps<PurchaseOrder>({
  kind: 'purchase',
  stateOf: async id => (await needed(api.purchaseOrderDetail({ id }))).status,
  review: api.auditPurchaseOrder,
  remove: api.deleteBatchPurchaseOrder,
  // The search takes text, so a code of 1024 is sent as '1024'.
  around: ({ code = '' }) => find({ key: String(code) }),
})
export const withdrawPurchase = (order: PurchaseOrder) => purchaseSteps.withdraw(order, api.cancelPurchaseOrder)

/** Opens the form for a receipt of this order. */
export const receive = (order: PurchaseOrder) =>
  open('platform/pages/purchaseReceipt/add', { purchase: handedPurchase(order) })
