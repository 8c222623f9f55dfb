import type { Value } from '@/records/record'

/** The price of a fuel at a skid-mounted station, in yuan a litre. */
export interface StationPrice {
  id: string
  stationId: string
  stationName?: string
  address?: string
  goodsId: string
  price?: Value
  /** The national standard price. */
  internationalOilPrice?: Value
  /** The moment from which the price is valid. */
  executeTime?: string
}

/** The price of a fuel for a company, at the skid-mounted stations. */
export interface CompanyPrice {
  id: string
  companyId: string
  companyName?: string
  goodsId: string
  goodsName?: string
  price?: Value
  executeTime?: string
}
