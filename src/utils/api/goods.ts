/*
 * Describes the back-end's operations on goods and goods supplies as plain records of a body kind
 * and a path, so loading this table sends nothing.
 */
import type { GoodsSupply, QuoteForm, SupplyFilter, SupplyForm, SupplyRow } from '@/records/freight/supply'
import type { Named } from '@/records/record'
import { form } from './operation'

/**
 * An entry without type arguments, such as `goodsPage`, takes untyped fields and answers
 * `unknown`, whereas `goodssupplyPage` promises a `list` with an optional `quoteNumber` beside it.
 */
export const goods = {
  /** The catalogue of goods; with `type` 2, only the oils. */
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
