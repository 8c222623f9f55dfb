import { isHeading } from '@/utils/regions'

/** A region as lists show it: province and city, or the district where the city is only a heading. */
export function shortPlace(province?: string, city?: string, district?: string) {
  if (!province || !city) return ''
  return `${province} ${isHeading(city) ? (district ?? '') : city}`.trim()
}
