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
