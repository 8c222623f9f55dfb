/*
 * Fits the shared review steps to fuel receipts. Its event list takes in that of the orders, so a
 * change to a receipt can also reach the screens that show its order.
 */
import { reviewSteps } from '@/components/details/reviewSteps'
import type { IncomeOrder, IncomeQuery } from '@/records/money/incomeOrder'
import { api } from '@/utils/api'
import type { AppEvent } from '@/utils/events'
import { needed } from '@/utils/request'
import { purchaseLists } from '../purchaseOrder/actions'

/** The events of all screens that show a fuel receipt, or the amount that is left of its order. */
export const incomeLists: AppEvent[] = ['incomeOrderRefreshData', 'incomeOrderDetailRefreshData', ...purchaseLists]

export const anyIncome: IncomeQuery = {
  status: '',
  stationId: '',
  key: '',
  incomeStartDate: '',
  incomeEndDate: '',
  incomeDateType: '',
}

/**
 * Callers name only the filters that differ from `anyIncome`; the result is the bare list, from
 * one page of at most 999.
 */
const find = async (filters: Partial<IncomeQuery>) =>
  (await api.incomeOrderPage({ ...anyIncome, ...filters, pageNum: 1, pageSize: 999 })).list

export const incomeSteps = reviewSteps<IncomeOrder>({
  kind: 'income',
  // Reads the status by id from the server instead of relying on a receipt already loaded.
  stateOf: async id => (await needed(api.incomeOrderDetail({ id }))).status,
  review: api.auditIncomeOrder,
  remove: api.deleteBatchIncomeOrder,
  around: ({ code = '' }) => find({ key: String(code) }),
})
