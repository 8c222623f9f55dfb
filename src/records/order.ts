import { same } from '@/utils/codes'
import type { Freight } from './freight'
import type { WaybillRow } from './waybill'

/** A transport order, as lists tell it. */
export interface OrderRow extends Freight {
  id: string
  code?: string
  status: number | string
  principalCompanyId: string
  principalCompanyName?: string
  carryCompanyId: string
  carryCompanyName?: string
  vehicleNum?: number | string
}

/** The search spells the carrier and the streets in its own way. */
export interface FoundOrder extends Omit<OrderRow, 'carryCompanyId' | 'carryCompanyName'> {
  carrayCompanyId: string
  carrayCompanyName?: string
  senderStreetName?: string
  consigneeStreetName?: string
}

/** A row of the search: 1 an order, 2 a waybill. */
export type FoundDocument = (FoundOrder & { type: 1 }) | (WaybillRow & { type: 2 })
export const isOrder = (row: FoundDocument): row is FoundOrder & { type: 1 } => same(row.type, 1)

export const toOrder = (found: FoundOrder): OrderRow => ({
  ...found,
  carryCompanyId: found.carrayCompanyId,
  carryCompanyName: found.carrayCompanyName,
  senderAddressName: found.senderStreetName,
  consigneeAddressName: found.consigneeStreetName,
})

/** The word and the colour of each state. */
export const orderStates: Record<string, { word: string; color: string }> = {
  1: { word: '待执行', color: '#f5a46e' },
  2: { word: '已受理', color: '#00b386' },
  3: { word: '执行中', color: '#f5a46e' },
  4: { word: '已完成', color: '#00b386' },
  5: { word: '已取消', color: '#666' },
}
