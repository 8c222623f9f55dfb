import type { Value } from '@/records/record'

/** The goods and route of an order or a supply, in a list. */
export interface Freight {
  createTime?: string
  goodsName?: string
  goodsNum?: Value
  goodsUnitName?: string
  senderProvinceName?: string
  senderCityName?: string
  senderDistrictName?: string
  senderAddressName?: string
  consigneeProvinceName?: string
  consigneeCityName?: string
  consigneeDistrictName?: string
  consigneeAddressName?: string
}
