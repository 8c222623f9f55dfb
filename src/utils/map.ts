import type { ChosenPlace } from '@/phone/location'
import type { Position } from '@/phone/position'
import { same } from './codes'
import { config } from './config'
import { CallFailed } from './request'

/** What the map service knows of a point. A part that it doesn't know comes as an empty list. */
export interface Regeocode {
  formatted_address: string | []
  addressComponent: {
    province: string | []
    city: string | []
    district: string | []
    /** The district's code. */
    adcode: string | []
    township?: string | []
    streetNumber?: { number?: string | [] }
  }
}

async function ask<Answer>(path: string, query: Record<string, string>): Promise<Partial<Answer>> {
  const search = new URLSearchParams({ key: config.regeo_mapWX, ...query })
  try {
    const response = await fetch(`${config.mapUrl}${path}?${search}`, { signal: AbortSignal.timeout(60_000) })
    const answer = await response.json()
    if (!same(answer.status, 0)) return answer
  } catch {
    // as good as a refusal
  }
  throw new CallFailed('地图服务没有响应')
}

const textOf = (part: unknown) => (typeof part === 'string' ? part : '')

const askAbout = ({ longitude, latitude }: Position, more?: { extensions: 'all' }) =>
  ask<{ regeocode: Regeocode }>('/v3/geocode/regeo', { ...more, location: `${longitude},${latitude}` })

/** What the map service tells of a point; nothing when it doesn't answer. */
export const regeocode = (...about: Parameters<typeof askAbout>) =>
  askAbout(...about).then(
    answer => answer.regeocode,
    () => undefined,
  )

/** The place at a point. Rejects when the map service doesn't answer, and leaves it to the screen to say so. */
export async function placeAt(point: Position): Promise<ChosenPlace> {
  const { formatted_address, addressComponent } = (await askAbout(point)).regeocode ?? {}
  const { adcode, township, streetNumber } = addressComponent ?? {}
  return {
    ...point,
    address: textOf(formatted_address),
    streetName: textOf(township) + textOf(streetNumber?.number),
    adcode: textOf(adcode),
  }
}

/** A place that the map service has found by its name. */
export interface FoundPlace extends Position {
  name: string
  cityname: string
  address: string
}

/** Places with these words in their name or address. Rejects as `placeAt` does. */
export async function findPlaces(keywords: string): Promise<FoundPlace[]> {
  type Found = Record<'name' | 'cityname' | 'address' | 'location', unknown>
  const { pois } = await ask<{ pois: Found[] }>('/v5/place/text', { keywords })
  return (pois ?? []).flatMap(({ name, cityname, address, location }) => {
    const [longitude, latitude] = textOf(location).split(',').map(Number)
    if (!longitude || !latitude) return []
    return { name: textOf(name), cityname: textOf(cityname), address: textOf(address), longitude, latitude }
  })
}
