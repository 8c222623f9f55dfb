import { same } from '@/utils/codes'

/** The goods and route of an order or a supply, in a list. */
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

/** Whether a row of a list has the same load as a form that was sent. */
export const isSameLoad = (
  row: Freight,
  sent: { goodsNum: string; senderAddressName: string; consigneeAddressName: string },
) =>
  Number(row.goodsNum) === Number(sent.goodsNum) &&
  same(row.senderAddressName ?? '', sent.senderAddressName) &&
  same(row.consigneeAddressName ?? '', sent.consigneeAddressName)
