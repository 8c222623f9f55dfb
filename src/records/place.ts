/** A region as lists show it: province and city, or the district where the city is only a heading. */
export function shortPlace(province?: string, city?: string, district?: string) {
  if (!province || !city) return ''
  return `${province} ${city === '市辖区' ? (district ?? '') : city}`.trim()
}
