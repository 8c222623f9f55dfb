import type { SupplyRow } from '@/records/supply'
import { form, type Nothing } from './operation'
import type { Named } from './system'

export const goods = {
  /** The catalogue; `type` 2 the oils alone. */
  allGoods: form.list<{ type?: 2 }, Named>('/goods/list'),
  goodsPage: form('/goods/page'),
  addGoodssupply: form('/goods/supply/add'),
  cancelGoodssupply: form('/goods/supply/cancel'),
  deleteGoodssupply: form('/goods/supply/delete'),
  goodssupplydDetail: form('/goods/supply/detail'),
  goodssupplyPage: form.page<Nothing, SupplyRow>('/goods/supply/page'),
  addQuoteGoodssupply: form('/goods/supply/quote/add'),
  updateQuoteGoodssupply: form('/goods/supply/quote/update'),
  updateGoodssupply: form('/goods/supply/update'),
}
