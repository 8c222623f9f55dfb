import type { Position } from '../../src/phone/position'

/** How many points a trip leaves behind, one every few minutes. */
export const trackLength = 60

/** The point after some part of a way, which bends like a road. */
export function alongWay(from: Position, to: Position, part: number): Position {
  const [east, north] = [to.longitude - from.longitude, to.latitude - from.latitude]
  const aside = 0.09 * Math.sin(part * Math.PI) * Math.sin(part * 9) + 0.012 * Math.sin(part * Math.PI * 14)
  return {
    longitude: Number((from.longitude + east * part - north * aside).toFixed(6)),
    latitude: Number((from.latitude + north * part + east * aside).toFixed(6)),
  }
}

export const seedTracks = () => ({
  /** How often each vehicle has been asked where it is: it has moved on every time. */
  positionsAsked: {} as Record<string, number>,
})
