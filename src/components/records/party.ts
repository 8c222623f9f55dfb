import type { CommonAddressForm } from '@/records/partner'
import { shortPlace } from '@/records/place'
import { type Area, areaOf } from '@/utils/regions'

/** One side of a freight job: who sends or receives, where, and when. */
export interface Party extends Area {
  companyName: string
  /** The company on the platform; a typed name has none. */
  companyId: string
  contact: string
  contactPhone: string
  /** When the goods leave or arrive, to the minute. */
  time: string
  streetName: string
  addressName: string
  longitude: string
  latitude: string
  /** Region and street as one text. */
  fullAddress: string
  /** The district of the company or its site. */
  placeId: string
}

/** The place as an entry of the address book. */
export const addressEntry = (party: Party): CommonAddressForm => ({
  name: party.addressName,
  address: party.fullAddress,
  longitude: party.longitude,
  latitude: party.latitude,
  tag: '',
  contactPhone: party.contactPhone,
  contact: party.contact,
  streetName: party.streetName,
  province: party.province,
  city: party.city,
  district: party.district,
  provinceName: party.provinceName,
  cityName: party.cityName,
  districtName: party.districtName,
})

/** A place as companies and sites have it. */
interface Known {
  province?: string
  city?: string
  district?: string
  streetName?: string
  longitude?: number | string
  latitude?: number | string
}

/** What a party takes over from a company or one of its sites. Nothing of its former place stays. */
export async function placeOf({ province, city, district, streetName = '', longitude, latitude }: Known) {
  const area = await areaOf(district || city || province)
  const region = shortPlace(area.provinceName, area.cityName, area.districtName)
  return {
    ...area,
    district: district ?? '',
    placeId: district ?? '',
    streetName,
    longitude: String(longitude ?? ''),
    latitude: String(latitude ?? ''),
    fullAddress: latitude ? region + streetName : '',
  }
}
