import { confirm, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import { handedPurchase } from '@/records/incomeOrder'
import { isPurchaseOf, type PurchaseForm, type PurchaseOrder } from '@/records/purchase'
import { api } from '@/utils/api'
import type { PurchaseQuery } from '@/utils/api/maintenance'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'

/** What shows an order of fuel. */
export const purchaseLists: AppEvent[] = ['purchaseOrderRefreshData', 'purchaseOrderDetailRefreshData']

export const anyPurchase: PurchaseQuery = {
  status: '',
  incomeStatus: '',
  key: '',
  purchaseStartDate: '',
  purchaseEndDate: '',
  purchaseDateType: '',
}

const find = async (filters: Partial<PurchaseQuery>) =>
  (await api.purchaseOrderPage({ ...anyPurchase, ...filters, pageNum: 1, pageSize: 999 })).list

/** The orders that look like the one that is sent. */
export async function purchasesLike(sent: Omit<PurchaseForm, 'id'>) {
  const day = { purchaseStartDate: sent.purchaseDate, purchaseEndDate: sent.purchaseDate }
  return (await find({ ...day, key: sent.supplier })).filter(order => isPurchaseOf(order, sent))
}

const isNew = async (id: string) => same((await needed(api.purchaseOrderDetail({ id }))).status, 1)

export function reviewPurchase(id: string, status: 2 | 3, content: string) {
  const isReviewed = async () => !(await isNew(id))
  const review = () => api.auditPurchaseOrder({ ids: [id], status, content })
  return sendOnce(`purchase ${id} reviewed`, isReviewed, review, { status, content })
}

export const withdrawPurchase = ({ id }: PurchaseOrder) =>
  waiting(
    sendOnce(
      `purchase ${id} as new`,
      () => isNew(id),
      () => api.cancelPurchaseOrder({ ids: [id] }),
    ),
  )

/** Deletes an order, if the user is sure. Tells whether it is gone. */
export async function deletePurchase({ id, code = '' }: PurchaseOrder) {
  if (!(await confirm({ title: '提示', text: '您确定删除吗？', yes: '是', no: '否' }))) return false
  const isGone = async () => !(await find({ key: String(code) })).some(order => same(order.id, id))
  await waiting(sendOnce(`purchase ${id} deleted`, isGone, () => api.deleteBatchPurchaseOrder({ ids: [id] })))
  return true
}

/** Opens the form of a receipt for this order. */
export const receive = (order: PurchaseOrder) =>
  open('platform/pages/purchaseReceipt/add', { purchase: handedPurchase(order) })
