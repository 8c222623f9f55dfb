import { type Area, areaOf, isHeading } from '@/utils/regions'

/** Where somebody lives. */
export interface Home {
  province?: string
  city?: string
  district?: string
  streetName?: string
}

/** A point that was chosen on the map, as sites and the address book keep it. */
export interface MapPoint extends Area {
  /** The whole address as one text. */
  address: string
  /** Town and street number. */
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

/** A region as lists show it: province and city, or the district where the city is only a heading. */
export function shortPlace(province?: string, city?: string, district?: string) {
  if (!province || !city) return ''
  return `${province} ${isHeading(city) ? (district ?? '') : city}`.trim()
}

/** The whole region as one text; a city that is only a heading, or stands for its district, isn't named for it. */
export const longPlace = (province = '', city = '', district = '') =>
  province + (isHeading(city) || city === district ? '' : city) + district

/** Region and street as one text. A street that was chosen on the map begins with its region. */
export const wholePlace = (province = '', city = '', district = '', street = '') =>
  (province && street.startsWith(province) ? '' : shortPlace(province, city, district)) + street

/** The same with the whole region. */
export const longAddress = (province = '', city = '', district = '', street = '') =>
  (province && street.startsWith(province) ? '' : longPlace(province, city, district)) + street

/** Where a record is, as one text. The codes tell its region: many records were stored with codes for its names. */
export async function addressLine({ province, city, district, streetName }: Home) {
  const { provinceName, cityName, districtName } = await areaOf(district || city || province)
  return longAddress(provinceName, cityName, districtName, streetName)
}
