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
  }
}

/** Asks the map service about a point; nothing when it doesn't answer. */
export async function regeocode(
  { longitude, latitude }: Position,
  more?: { extensions: 'all' },
): Promise<Regeocode | undefined> {
  const query = new URLSearchParams({ key: config.regeo_mapWX, ...more, location: `${longitude},${latitude}` })
  try {
    const response = await fetch(`${config.mapUrl}/v3/geocode/regeo?${query}`, { signal: AbortSignal.timeout(60_000) })
    return (await response.json()).regeocode
  } catch {
    return undefined
  }
}

/** A place that the map service has found by its name. */
export interface FoundPlace extends Position {
  name: string
  address: string
}

/** Places with these words in their name or address; none when the service doesn't answer. */
export async function findPlaces(keywords: string): Promise<FoundPlace[]> {
  const query = new URLSearchParams({ key: config.regeo_mapWX, keywords })
  try {
    const response = await fetch(`${config.mapUrl}/v5/place/text?${query}`, { signal: AbortSignal.timeout(60_000) })
    const { pois = [] } = (await response.json()) as {
      pois?: { name?: string; address?: unknown; location?: string }[]
    }
    return pois
      .filter(({ name, location }) => name && location)
      .map(({ name = '', address, location = '' }) => {
        const [longitude, latitude] = location.split(',').map(Number)
        // an address that it doesn't know comes as an empty list
        return { name, address: typeof address === 'string' ? address : '', longitude, latitude }
      })
  } catch {
    return []
  }
}
