import type { SupplyRow } from '@/records/freight/supply'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show a supply. Each change raises all of them. */
export const supplyLists: AppEvent[] = ['homeRefreshSupplygoodsData', 'supplyRefreshData', 'ListRefreshSupplygoodsData']

/** Deletes a supply. After a lost reply, a supply that is no longer there counts as deleted. */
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
