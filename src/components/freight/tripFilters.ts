import type { FilterLabel } from '@/components/lists/FilterBar.vue'
import type { ReadMore } from '@/components/lists/moreFilters'
import type { RecentType } from '@/components/lists/recentChoices'
import { assign } from '@/utils/fields'

/** The filters by company that the lists of orders, waybills and receipts share. */
interface ByCompany {
  orderType: string
  orderName: string
  carryCompanyName: string
  principalCompanyName: string
  consigneeCompanyName: string
}

/** The labels for these filters. Each list shows those that its users need. */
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
      type: 'orderKinds',
      shows: filters.orderName,
      choose: ({ id, name }) => assign(filters, { orderType: String(id), orderName: name }),
    } satisfies FilterLabel,
    carrier: party('承运方', 'carriers', 'carryCompanyName'),
    principal: party('托运方', 'principals', 'principalCompanyName'),
    consignee: party('收货方', 'consignees', 'consigneeCompanyName'),
  }
}

/** The choices in the panel behind "更多" that concern a trip: goods, vehicle, driver and the two places. */
export const chosenTrip = (more: ReadMore<'transportMore'> | ReadMore<'receiptMore'>) => ({
  goodsId: more('货物名称'),
  vehicleCode: more('车牌号'),
  driver: more('司机姓名/联系电话'),
  senderAddress: more('发货地'),
  consigneeAddress: more('收货地'),
})
