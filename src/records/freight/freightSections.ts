import type { Value } from '@/records/record'
import { wholePlace } from '@/records/sites/place'
import { textOf } from '@/utils/format'

/*
 * The forms of supplies and orders have sections, each with a form of its own. These are the records of the sections.
 * Missing values are empty text.
 */

/** The sending side. */
export interface ShippingInfo {
  senderCompanyName: string
  /** The company's id on the platform; empty for a typed name. */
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
  /** The loading site of the company. A dock also has the ship or platform. */
  senderCompanyAddressId: string
  senderCompanyAddressName: string
  senderAddressEntranceId: string
  senderLongitude: string
  senderLatitude: string
  /** The district of the company or its site. */
  departureId: string
  /** Region and street as one text. */
  fullAddress: string
  /** The quotation from which the order is made. */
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
  /** The district of the company. */
  arriveId: string
  fullAddress: string
}

export interface GoodsInfo {
  goodsId: string
  goodsName: string
  /** Tonnes. */
  goodsNum: string
  vehicleNum: string
  /** The wanted kind of vehicle. */
  vehicleNeeds: string
  vehicleNeedsName: string
}

type Stored<T> = { [K in keyof T]?: Value }

/** Every field of a section as text. */
const texts = <K extends string>(record: Stored<Record<K, unknown>>, fields: readonly K[]) =>
  Object.fromEntries(fields.map(field => [field, textOf(record[field])])) as Record<K, string>

/** The sending side of a supply, an order or a contract's route. */
export function shippingOf(record: Stored<ShippingInfo>): ShippingInfo {
  const sender = texts(record, [
    'senderCompanyName',
    'senderCompanyId',
    'senderContact',
    'senderContactPhone',
    'deliveryDate',
    'senderProvince',
    'senderCity',
    'senderDistrict',
    'senderProvinceName',
    'senderCityName',
    'senderDistrictName',
    'senderStreetName',
    'senderAddressName',
    'senderCompanyAddressId',
    'senderCompanyAddressName',
    'senderAddressEntranceId',
    'senderLongitude',
    'senderLatitude',
    'goodsSupplyQuoteId',
  ])
  return {
    ...sender,
    departureId: textOf(record.departureId ?? record.senderDistrict),
    fullAddress: wholePlace(
      sender.senderProvinceName,
      sender.senderCityName,
      sender.senderDistrictName,
      sender.senderStreetName,
    ),
  }
}

/** The receiving side of a supply, an order or a contract's route. */
export function receivingOf(record: Stored<ReceivingInfo>): ReceivingInfo {
  const consignee = texts(record, [
    'consigneeCompanyName',
    'consigneeCompanyId',
    'consigneeContact',
    'consigneeContactPhone',
    'arrivalDate',
    'consigneeProvince',
    'consigneeCity',
    'consigneeDistrict',
    'consigneeProvinceName',
    'consigneeCityName',
    'consigneeDistrictName',
    'consigneeStreetName',
    'consigneeAddressName',
    'consigneeLongitude',
    'consigneeLatitude',
  ])
  return {
    ...consignee,
    arriveId: textOf(record.arriveId ?? record.consigneeDistrict),
    fullAddress: wholePlace(
      consignee.consigneeProvinceName,
      consignee.consigneeCityName,
      consignee.consigneeDistrictName,
      consignee.consigneeStreetName,
    ),
  }
}

export const goodsOf = (record: Stored<GoodsInfo>): GoodsInfo =>
  texts(record, ['goodsId', 'goodsName', 'goodsNum', 'vehicleNum', 'vehicleNeeds', 'vehicleNeedsName'])
