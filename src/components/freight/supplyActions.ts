import type { SupplyRow } from '@/records/freight/supply'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** What shows a supply's state: every change raises them all. */
export const supplyLists: AppEvent[] = ['homeRefreshSupplygoodsData', 'supplyRefreshData', 'ListRefreshSupplygoodsData']

/** Deletes a supply. One that is gone since a try whose reply was lost is deleted. */
export function deleteSupply({ id }: SupplyRow) {
  const isGone = async () =>
    !(await api.goodssupplyPage({ pageNum: 1, pageSize: 9999 })).list.some(row => same(row.id, id))
  return sendOnce(`supply ${id} deleted`, isGone, () => api.deleteGoodssupply({ id }))
}

/** Takes a supply off the market. */
export function cancelSupply({ id }: SupplyRow) {
  const isCancelled = async () => same((await api.goodssupplydDetail({ id }))?.status, 3)
  return sendOnce(`supply ${id} cancelled`, isCancelled, () => api.cancelGoodssupply({ id }))
}
