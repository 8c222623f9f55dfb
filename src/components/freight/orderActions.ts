import type { ExecutionTotals, Order } from '@/records/freight/order'
import { api, quietApi } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { ifAllowed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show an order. Each change raises all of them. */
export const orderLists: AppEvent[] = [
  'homeRefreshOrderData',
  'ListRefreshOrderData',
  'RefreshOrderDetailData',
  'SelectRefreshData',
]

const isGone = async (id: string) =>
  !(await api.orderListQry({ pageNum: 1, pageSize: 9999 })).list.some(row => same(row.id, id))

/**
 * How far an order has got. Somebody who may not read that can still change it, but not split it: there can be waybills.
 */
export const progressOf = (orderId: string) =>
  ifAllowed<ExecutionTotals | undefined>(quietApi.executeByOrderId({ orderId }), { num: 1 })

/**
 * The latest orders that can have come of one that was split or passed on. The order itself tells only that it was done.
 */
export async function ordersFrom({ id, goodsName, createTime = '' }: Order) {
  const { list } = await api.orderListQry({ pageNum: 1, pageSize: 100 })
  return list.filter(row => !same(row.id, id) && row.goodsName === goodsName && (row.createTime ?? '') >= createTime)
}

/* These steps are taken once, even if a reply is lost. */
export const cancelOrder = (id: string) =>
  sendOnce(
    `order ${id} cancelled`,
    async () => same((await api.orderDtlQry2({ id }))?.status, 5),
    () => api.cancelOrder({ id }),
  )
export const deleteOrder = (id: string) =>
  sendOnce(
    `order ${id} deleted`,
    () => isGone(id),
    () => api.deleteOrder({ ids: [id] }),
  )
