import type { Position } from '../../src/phone/position'

/** The number of points in the track of a trip, with a few minutes between them. */
export const trackLength = 60

/** The point at a share of the way between two places. The way has bends like a road. */
export function alongWay(from: Position, to: Position, part: number): Position {
  const [east, north] = [to.longitude - from.longitude, to.latitude - from.latitude]
  const aside = 0.09 * Math.sin(part * Math.PI) * Math.sin(part * 9) + 0.012 * Math.sin(part * Math.PI * 14)
  return {
    longitude: Number((from.longitude + east * part - north * aside).toFixed(6)),
    latitude: Number((from.latitude + north * part + east * aside).toFixed(6)),
  }
}

export const seedTracks = () => ({
  /** The number of calls for each vehicle's position. The vehicle moves on with each call. */
  positionsAsked: {} as Record<string, number>,
})
