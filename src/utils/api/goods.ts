import type { GoodsSupply, QuoteForm, SupplyForm, SupplyRow } from '@/records/freight/supply'
import { form } from './operation'
import type { Named } from './system'

/** What the list of supplies can be narrowed to; empty text for all. */
interface SupplyFilter {
  status: string
  /** 1 released, 2 quoted on by the user. */
  type: string
  senderAddress: string
  consigneeAddress: string
  goodsId: string
  bidWay: string
  /** Released within an hour, a day, three days, a week, a month, or before that: 1 to 6. */
  issueTimeType: string
  /** The days between which the deadline lies. */
  competeStartTime: string
  competeEndTime: string
}

export const goods = {
  /** The catalogue; `type` 2 the oils alone. */
  allGoods: form.list<{ type?: 2 }, Named>('/goods/list'),
  goodsPage: form('/goods/page'),
  addGoodssupply: form<SupplyForm>('/goods/supply/add'),
  cancelGoodssupply: form<{ id: string }>('/goods/supply/cancel'),
  deleteGoodssupply: form<{ id: string }>('/goods/supply/delete'),
  goodssupplydDetail: form<{ id: string }, GoodsSupply>('/goods/supply/detail'),
  goodssupplyPage: form.page<Partial<SupplyFilter>, SupplyRow, { quoteNumber?: number | string }>('/goods/supply/page'),
  addQuoteGoodssupply: form<QuoteForm>('/goods/supply/quote/add'),
  updateQuoteGoodssupply: form<QuoteForm>('/goods/supply/quote/update'),
  updateGoodssupply: form<SupplyForm>('/goods/supply/update'),
}
