import type { FilterLabel } from '@/components/lists/FilterBar.vue'
import { chosenIn, type MoreChoice } from '@/components/lists/moreFilters'
import type { RecentType } from '@/components/lists/recentChoices'
import { assign } from '@/utils/fields'

/** The filters by company that orders, waybills and receipts have alike. */
interface ByCompany {
  orderType: string
  orderName: string
  carryCompanyName: string
  principalCompanyName: string
  consigneeCompanyName: string
}

/** Their labels: each list shows those that its users need. */
export function companyLabels(filters: ByCompany) {
  const party = (text: string, type: RecentType, key: `${'carry' | 'principal' | 'consignee'}CompanyName`) =>
    ({
      text,
      drawer: 'pullModel',
      type,
      shows: filters[key],
      choose: company => (filters[key] = company?.name ?? ''),
    }) satisfies FilterLabel
  return {
    kind: {
      text: '订单类型',
      drawer: 'pullModelDatas',
      type: 2,
      shows: filters.orderName,
      choose: ({ id, name }) => assign(filters, { orderType: String(id), orderName: name }),
    } satisfies FilterLabel,
    carrier: party('承运方', 4, 'carryCompanyName'),
    principal: party('托运方', 3, 'principalCompanyName'),
    consignee: party('收货方', 5, 'consigneeCompanyName'),
  }
}

/** What the panel behind "更多" tells of a trip: its goods, its vehicle, and where from and to. */
export const chosenTrip = (more: MoreChoice) => ({
  goodsId: chosenIn(more, '货物名称'),
  vehicleCode: more.inputInfo.serchName ?? '',
  driver: more.inputInfo.serchName3 ?? '',
  senderAddress: more.inputInfo.serchNumber ?? '',
  consigneeAddress: more.inputInfo.serchName2 ?? '',
})
