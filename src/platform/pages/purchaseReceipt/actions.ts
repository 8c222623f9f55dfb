import { confirm, waiting } from '@/phone/feedback'
import { type IncomeForm, type IncomeOrder, isIncomeOf } from '@/records/incomeOrder'
import { api } from '@/utils/api'
import type { IncomeQuery } from '@/utils/api/maintenance'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'
import { purchaseLists } from '../purchaseOrder/actions'

/** What shows a receipt of fuel, or what is left of its order. */
export const incomeLists: AppEvent[] = ['incomeOrderRefreshData', 'incomeOrderDetailRefreshData', ...purchaseLists]

export const anyIncome: IncomeQuery = {
  status: '',
  stationId: '',
  key: '',
  incomeStartDate: '',
  incomeEndDate: '',
  incomeDateType: '',
}

const find = async (filters: Partial<IncomeQuery>) =>
  (await api.incomeOrderPage({ ...anyIncome, ...filters, pageNum: 1, pageSize: 999 })).list

/** The receipts that look like the one that is sent. */
export async function incomesLike(sent: Omit<IncomeForm, 'id'>) {
  const { incomeDate, purchaseOrderCode: key } = sent
  const rows = await find({ key, incomeStartDate: incomeDate, incomeEndDate: incomeDate })
  return rows.filter(receipt => isIncomeOf(receipt, sent))
}

export function reviewIncome(id: string, status: 2 | 3, content: string) {
  const isReviewed = async () => !same((await needed(api.incomeOrderDetail({ id }))).status, 1)
  const review = () => api.auditIncomeOrder({ ids: [id], status, content })
  return sendOnce(`income ${id} reviewed`, isReviewed, review, { status, content })
}

/** Deletes a receipt, if the user is sure. Tells whether it is gone. */
export async function deleteIncome({ id, code = '' }: IncomeOrder) {
  if (!(await confirm({ title: '提示', text: '您确定删除吗？', yes: '是', no: '否' }))) return false
  const isGone = async () => !(await find({ key: String(code) })).some(other => same(other.id, id))
  await waiting(sendOnce(`income ${id} deleted`, isGone, () => api.deleteBatchIncomeOrder({ ids: [id] })))
  return true
}
