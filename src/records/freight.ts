/** Goods and their way, as the lists of orders and supplies tell them. */
export interface Freight {
  createTime?: string
  goodsName?: string
  goodsNum?: number | string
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
