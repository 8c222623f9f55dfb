import type { ChosenPlace } from '@/phone/location'
import type { Position } from '@/phone/position'
import { config } from './config'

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

/** Asks the map service; nothing when it doesn't answer. */
async function ask<Answer>(path: string, query: Record<string, string>): Promise<Partial<Answer> | undefined> {
  const search = new URLSearchParams({ key: config.regeo_mapWX, ...query })
  try {
    const response = await fetch(`${config.mapUrl}${path}?${search}`, { signal: AbortSignal.timeout(60_000) })
    return (await response.json()) ?? undefined
  } catch {
    return undefined
  }
}

const textOf = (part: unknown) => (typeof part === 'string' ? part : '')

export const regeocode = async ({ longitude, latitude }: Position, more?: { extensions: 'all' }) =>
  (await ask<{ regeocode: Regeocode }>('/v3/geocode/regeo', { ...more, location: `${longitude},${latitude}` }))
    ?.regeocode

/** The place at a point. */
export async function placeAt(point: Position): Promise<ChosenPlace | undefined> {
  const found = await regeocode(point)
  if (!found) return undefined
  const { adcode, township, streetNumber } = found.addressComponent ?? {}
  return {
    ...point,
    address: textOf(found.formatted_address),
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

/** Places with these words in their name or address. */
export async function findPlaces(keywords: string): Promise<FoundPlace[] | undefined> {
  const answer = await ask<{ pois: Record<'name' | 'cityname' | 'address' | 'location', unknown>[] }>(
    '/v5/place/text',
    { keywords },
  )
  return (
    answer &&
    (answer.pois ?? []).flatMap(({ location, ...found }) => {
      const [longitude, latitude] = textOf(location).split(',').map(Number)
      const [name, cityname, address] = [found.name, found.cityname, found.address].map(textOf)
      return longitude && latitude ? { name, cityname, address, longitude, latitude } : []
    })
  )
}
