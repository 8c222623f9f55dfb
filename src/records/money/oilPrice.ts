import type { Value } from '@/records/record'

/** What one fuel costs at a skid-mounted station, in yuan a litre. */
export interface StationPrice {
  id: string
  stationId: string
  stationName?: string
  address?: string
  goodsId: string
  price?: Value
  /** The national standard. */
  internationalOilPrice?: Value
  /** Since when. */
  executeTime?: string
}

/** What one fuel costs a company at these stations. */
export interface CompanyPrice {
  id: string
  companyId: string
  companyName?: string
  goodsId: string
  goodsName?: string
  price?: Value
  executeTime?: string
}
