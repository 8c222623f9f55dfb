import type { Freight } from './freight'

/** Goods that a shipper offers for transport, as lists tell them. */
export interface SupplyRow extends Freight {
  id: string
  code?: string
  status: number | string
  /** 1: the carriers name their price; else the shipper does. */
  bidWay: number | string
  bidType?: number | string
  goodsGroupStatus?: number | string
  goodsSupplyType?: number | string
}

/** The word and the colour of each state. */
export const supplyStates: Record<string, { word: string; color: string }> = {
  1: { word: '报价中', color: '#f5a46e' },
  2: { word: '已完成', color: '#00b386' },
  3: { word: '已取消', color: '#666' },
  4: { word: '待委托', color: '#f5b00c' },
  5: { word: '已流标', color: '#666' },
}
