import type { ChosenPlace } from '@/phone/location'
import type { CommonAddressForm } from '@/records/company/partner'
import { wholePlace } from '@/records/sites/place'
import { choiceOf } from '@/utils/codes'
import { type Area, areaOf } from '@/utils/regions'

/** A place where goods are loaded or unloaded. */
interface Place extends Area {
  streetName: string
  longitude: string
  latitude: string
  /** Region and street as one text. */
  fullAddress: string
}

/** One side of a freight job: the company that sends or receives, the place and the time. */
export interface Party {
  companyName: string
  /** The id of a company on the platform; empty for a typed name. */
  companyId: string
  contact: string
  contactPhone: string
  /** The loading site of the company, with its ship or platform. */
  siteId: string
  siteName: string
  entranceId: string
  addressName: string
  place: Place
  /** The district of the company or its site. It stays when another point is chosen on the map. */
  placeId: string
  /** The moment at which the goods leave or arrive, to the minute. */
  time: string
}

/** The place of a party as an entry of the address book. */
export function addressEntry({ addressName, place, contact, contactPhone }: Party): CommonAddressForm {
  const { fullAddress, ...others } = place
  return { ...others, name: addressName, address: fullAddress, tag: '', contact, contactPhone }
}

/** A place as the records of companies and sites have it. */
export interface Known {
  province?: string
  city?: string
  district?: string
  streetName?: string
  longitude?: number | string
  latitude?: number | string
}

/** The place of a company or of one of its sites, until the names of its region are looked up. */
export const knownPlace = ({ province, city, district, streetName, longitude, latitude }: Known): Place => ({
  province: choiceOf(province),
  city: choiceOf(city),
  district: choiceOf(district),
  provinceName: '',
  cityName: '',
  districtName: '',
  streetName: streetName ?? '',
  longitude: choiceOf(longitude),
  latitude: choiceOf(latitude),
  fullAddress: '',
})

/** The same with these names and the whole address. */
export async function placeOf(known: Known): Promise<Place> {
  const place = knownPlace(known)
  const { province, city, district, streetName } = place
  const area = await areaOf(district || city || province)
  const fullAddress = wholePlace(area.provinceName, area.cityName, area.districtName, streetName)
  return { ...place, ...area, district, fullAddress }
}

/** The place of a point on the map. */
export const pointPlace = async ({ adcode, address, longitude, latitude }: ChosenPlace): Promise<Place> => ({
  ...(await areaOf(adcode)),
  streetName: address,
  fullAddress: address,
  longitude: String(longitude),
  latitude: String(latitude),
})
