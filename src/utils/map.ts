import type { ChosenPlace } from '@/phone/location'
import type { Position } from '@/phone/position'
import { timeLimit } from '@/phone/timeLimit'
import type { MapStation } from '@/records/money/refuel'
import type { PageQuery } from '@/records/record'
import { same } from './codes'
import { config } from './config'
import { CallFailed } from './request'

/** What the map service knows about a point. Unknown parts are empty lists. */
export interface Regeocode {
  formatted_address: string | []
  addressComponent: {
    province: string | []
    city: string | []
    district: string | []
    /** The district's code. */
    adcode: string | []
    township?: string | []
    streetNumber?: { street?: string | []; number?: string | [] }
  }
  /** The named areas in which the point lies: a plant, a park, an estate. */
  aois?: { name?: string | [] }[]
}

async function ask<Answer>(path: string, query: Record<string, string>, time = 60_000): Promise<Partial<Answer>> {
  const search = new URLSearchParams({ key: config.regeo_mapWX, ...query })
  try {
    const response = await fetch(`${config.mapUrl}${path}?${search}`, { signal: timeLimit(time) })
    const answer = await response.json()
    if (!same(answer.status, 0)) return answer
  } catch {
    // no answer counts as a refusal
  }
  throw new CallFailed('地图服务没有响应')
}

const textOf = (part: unknown) => (typeof part === 'string' ? part : '')

/** Forms wait for the address of a point. */
const askAbout = ({ longitude, latitude }: Position, more?: { extensions: 'all' }) =>
  ask<{ regeocode: Regeocode }>('/v3/geocode/regeo', { ...more, location: `${longitude},${latitude}` }, 10_000)

/** What the map service knows about a point; undefined if it doesn't answer. */
export const regeocode = (...about: Parameters<typeof askAbout>) =>
  askAbout(...about).then(
    answer => answer.regeocode,
    () => undefined,
  )

/** The place at a point. Rejects if the map service doesn't answer; the screen tells the user. */
export async function placeAt(point: Position): Promise<ChosenPlace> {
  const { formatted_address, addressComponent } = (await askAbout(point)).regeocode ?? {}
  const { adcode, district, township, streetNumber } = addressComponent ?? {}
  return {
    ...point,
    address: textOf(formatted_address),
    streetName: [township, streetNumber?.street, streetNumber?.number].map(textOf).join(''),
    adcode: textOf(adcode),
    districtName: textOf(district),
  }
}

/** A place that the map service has found. */
export interface FoundPlace extends Position {
  name: string
  cityname: string
  address: string
  /** The code of the district. */
  adcode: string
}

const pointOf = (location: unknown): Position | undefined => {
  const [longitude, latitude] = textOf(location).split(',').map(Number)
  return longitude && latitude ? { longitude, latitude } : undefined
}

/** Places with these words in their name or address. Rejects as `placeAt` does. */
export async function findPlaces(keywords: string): Promise<FoundPlace[]> {
  type Found = Record<'name' | 'cityname' | 'address' | 'adcode' | 'location', unknown>
  const { pois } = await ask<{ pois: Found[] }>('/v5/place/text', { keywords })
  return (pois ?? []).flatMap(({ name, cityname, address, adcode, location }) => {
    const point = pointOf(location)
    if (!point) return []
    return {
      ...point,
      name: textOf(name),
      cityname: textOf(cityname),
      address: textOf(address),
      adcode: textOf(adcode),
    }
  })
}

/** All kinds of stations for fuel and gas. */
const stationTypes = '010100|010101|010102|010103|010104|010105|010107|010108|010109|010110|010111|010112|010200|010300'

/** A page of the stations around a point with these words in their name. Rejects as `placeAt` does. */
export async function stationsAround(
  { longitude, latitude }: Position,
  keywords: string,
  { pageNum, pageSize }: PageQuery,
): Promise<MapStation[]> {
  type Found = Record<'name' | 'address' | 'location' | 'distance' | 'typecode' | 'photos', unknown>
  const { pois } = await ask<{ pois: Found[] }>('/v5/place/around', {
    keywords,
    location: `${longitude},${latitude}`,
    types: stationTypes,
    offset: String(pageSize),
    page: String(pageNum),
    radius: '50000',
  })
  return (pois ?? []).flatMap(({ name, address, location, distance, typecode, photos }) => {
    const point = pointOf(location)
    if (!point) return []
    const pictures = Array.isArray(photos) ? photos.map(photo => textOf(photo?.url)).filter(Boolean) : []
    return {
      ...point,
      name: textOf(name),
      address: textOf(address),
      distance: String(distance ?? ''),
      typecode: textOf(typecode),
      photos: pictures,
    }
  })
}

/** The named area in which a point lies, or else its address. `cityname` is the province. */
export async function groundsAt(point: Position): Promise<FoundPlace | undefined> {
  const { addressComponent, aois, formatted_address } = (await askAbout(point, { extensions: 'all' })).regeocode ?? {}
  if (!addressComponent) return
  const { province, city, district, township, streetNumber, adcode } = addressComponent
  return {
    ...point,
    name: textOf(aois?.[0]?.name) || textOf(formatted_address),
    cityname: textOf(province),
    address: [province, district, city, township, streetNumber?.street, streetNumber?.number].map(textOf).join(''),
    adcode: textOf(adcode),
  }
}

/** The centre of a city or district. */
export async function middleOf(code: unknown): Promise<Position | undefined> {
  const { districts } = await ask<{ districts: { center?: unknown }[] }>('/v3/config/district', {
    keywords: String(code),
  })
  return pointOf(districts?.[0]?.center)
}

/** The distance of two points over the ground. */
export function kilometres(a: Position, b: Position) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const half = (from: number, to: number) => Math.sin(radians(from - to) / 2) ** 2
  const way =
    half(a.latitude, b.latitude) +
    Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * half(a.longitude, b.longitude)
  return Number((2 * Math.asin(Math.sqrt(way)) * 6378.137).toFixed(4))
}
