import { same } from './codes'

/* Provinces, cities and districts. The table of their codes is loaded when the first screen needs it. */

export interface Region {
  code: string
  name: string
  children?: Region[]
  /** The district has become part of another one, or got another code. Stored records still have this one. */
  former?: boolean
}

const loadRegions = async (): Promise<Region[]> => (await import('./data/region-tree.json')).default

/** Entries on the level of cities that are only headings over the districts of their province. */
const headings = ['市辖区', '县', '省直辖县级行政区划', '自治区直辖县级行政区划']
export const isHeading = (city?: string) => !!city && headings.includes(city)

/** The districts of a city. A city without districts is its own district. */
function districtsOf(city: Region): Region[] {
  const districts = city.children?.filter(({ code }) => code.length === 6) ?? []
  return districts.length ? districts : [{ code: city.code, name: city.name }]
}

/** All provinces with their cities, and the present districts of these. */
export async function presentRegions(): Promise<Region[]> {
  const present = (city: Region) => districtsOf(city).filter(({ former }) => !former)
  const withDistricts = (city: Region) => ({ ...city, children: present(city) })
  return (await loadRegions()).map(province => ({ ...province, children: province.children?.map(withDistricts) }))
}

/** A place such as "四川省,成都市,武侯区" in one short line, with or without the province. */
export function oncityNam(text = '', withProvince?: boolean | null) {
  const [province, city, district, ...more] = text.split(',')
  if (!text || more.length) return ''
  if (city === undefined) return province
  if (district === undefined) return province + (isHeading(city) ? '' : city)
  const ownCity = /^[^市]+市$/.test(district)
  const place = isHeading(city) || ownCity || district === city ? district : city + district
  return (withProvince === false && province.includes('省') ? place : province + place).replace('市辖区', '')
}

/** The same, always with the city. */
export function oncityStr(text = '') {
  const [province, city, district = '', ...more] = text.split(',')
  if (!text || more.length) return ''
  if (city === undefined) return province
  return province + (isHeading(city) ? '' : city) + (district === city ? '' : district)
}

/** Province and city for a full address line, or province and district where the city is only a heading. */
export async function districtFilter(districtCode: unknown, provinceCode: unknown, cityCode: unknown) {
  const find = (regions: Region[] | undefined, code: unknown) => regions?.find(region => same(region.code, code))
  const province = find(await loadRegions(), provinceCode)
  const city = find(province?.children, cityCode)
  const place = isHeading(city?.name) ? find(city?.children, districtCode) : city
  return `${province?.name ?? ''} ${place?.name ?? ''}`
}

/** Province, city and district of a place, with their codes. */
export interface Area {
  province: string
  city: string
  district: string
  provinceName: string
  cityName: string
  districtName: string
}

/**
 * The area of a district. An unknown district keeps its code, without a name; its first digits tell province and city.
 */
export async function areaOf(code: unknown): Promise<Area> {
  const district = String(code ?? '')
  const { codes, names } = await getAreaCode(district)
  if (codes.length === 3) {
    const [provinceName, cityName, districtName] = names
    return { province: codes[0], city: codes[1], district: codes[2], provinceName, cityName, districtName }
  }
  const starts = (length: number) => (region: Region) =>
    district.length >= length && region.code === district.slice(0, length).padEnd(6, '0')
  const province = (await loadRegions()).find(starts(2))
  const city = province?.children?.find(starts(4))
  return {
    province: province?.code ?? '',
    city: city?.code ?? '',
    district,
    provinceName: province?.name ?? '',
    cityName: city?.name ?? '',
    districtName: '',
  }
}

/**
 * The codes and names from the province down to this district or city. There are three for a district and for a city
 * that is its own district, and none for an unknown code.
 */
export async function getAreaCode(code: unknown): Promise<{ codes: string[]; names: string[] }> {
  const path = (...regions: Region[]) => ({ codes: regions.map(r => r.code), names: regions.map(r => r.name) })
  for (const province of await loadRegions()) {
    for (const city of province.children ?? []) {
      const district = districtsOf(city).find(region => same(region.code, code))
      if (district) return path(province, city, district)
      if (same(city.code, code)) return path(province, city)
    }
  }
  return path()
}
