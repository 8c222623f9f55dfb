/*
 * A supply and an order are filled in by sections, each in a form of its own. These are their records; empty text
 * stands for what is missing.
 */

/** The sending side. */
export interface ShippingInfo {
  senderCompanyName: string
  /** The unit's company on the platform; a typed name has none. */
  senderCompanyId: string
  senderContact: string
  senderContactPhone: string
  /** To the minute. */
  deliveryDate: string
  senderProvince: string
  senderCity: string
  senderDistrict: string
  senderProvinceName: string
  senderCityName: string
  senderDistrictName: string
  senderStreetName: string
  senderAddressName: string
  /** The loading site of the unit, and of a dock the ship or platform. */
  senderCompanyAddressId: string
  senderCompanyAddressName: string
  senderAddressEntranceId: string
  senderLongitude: string
  senderLatitude: string
  /** The district of the unit or site. */
  departureId: string
  /** Region and street as one text. */
  fullAddress: string
  /** The quotation from which an order was made. */
  goodsSupplyQuoteId: string
}

/** The receiving side. */
export interface ReceivingInfo {
  consigneeCompanyName: string
  consigneeCompanyId: string
  consigneeContact: string
  consigneeContactPhone: string
  /** To the minute. */
  arrivalDate: string
  consigneeProvince: string
  consigneeCity: string
  consigneeDistrict: string
  consigneeProvinceName: string
  consigneeCityName: string
  consigneeDistrictName: string
  consigneeStreetName: string
  consigneeAddressName: string
  consigneeLongitude: string
  consigneeLatitude: string
  /** The district of the unit. */
  arriveId: string
  fullAddress: string
}

export interface GoodsInfo {
  goodsId: string
  goodsName: string
  /** Tonnes. */
  goodsNum: string
  vehicleNum: string
  /** The kind of vehicle that is wanted. */
  vehicleNeeds: string | number
  vehicleNeedsName: string
}
