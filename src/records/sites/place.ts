import { type Area, areaOf, isHeading } from '@/utils/regions'

/** The home of a person or company. */
export interface Home {
  province?: string
  city?: string
  district?: string
  streetName?: string
}

/** A point that was chosen on the map, in records of sites and of the address book. */
export interface MapPoint extends Area {
  /** The whole address as one text. */
  address: string
  /** Town, street and number. */
  streetName: string
  longitude: string
  latitude: string
}

export const noPoint: MapPoint = {
  address: '',
  streetName: '',
  longitude: '',
  latitude: '',
  province: '',
  city: '',
  district: '',
  provinceName: '',
  cityName: '',
  districtName: '',
}

/** A region in lists: province and city, or province and district where the city is missing or only a heading. */
export function shortPlace(province?: string, city?: string, district = '') {
  if (!province) return ''
  return `${province} ${!city || isHeading(city) ? district : city}`.trim()
}

/** The whole region as one text. A city is left out if it is only a heading or its own district. */
export const longPlace = (province = '', city = '', district = '') =>
  province + (isHeading(city) || city === district ? '' : city) + district

/** Region and street as one text. A street that was chosen on the map begins with its region. */
export const wholePlace = (province = '', city = '', district = '', street = '') =>
  (province && street.startsWith(province) ? '' : shortPlace(province, city, district)) + street

/** The whole region and the street as one text. */
export const longAddress = (province = '', city = '', district = '', street = '') =>
  (province && street.startsWith(province) ? '' : longPlace(province, city, district)) + street

/** The address of a record as one text. The codes tell its region, as many records hold codes in place of the names. */
export async function addressLine({ province, city, district, streetName }: Home) {
  const { provinceName, cityName, districtName } = await areaOf(district || city || province)
  return longAddress(provinceName, cityName, districtName, streetName)
}
