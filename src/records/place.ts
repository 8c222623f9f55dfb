import { isHeading } from '@/utils/regions'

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
