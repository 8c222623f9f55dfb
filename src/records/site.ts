import type { Position } from '@/phone/position'
import type { PickAddress } from '@/utils/api/system'

const earthRadius = 6371229
const degree = Math.PI / 180

/** Metres between two points, as the crow flies over a small area. */
function distance(a: Position, b: Position) {
  const east = (a.longitude - b.longitude) * degree * Math.cos(((a.latitude + b.latitude) / 2) * degree)
  return Math.hypot(east, (a.latitude - b.latitude) * degree) * earthRadius
}

type Fence = Pick<PickAddress, 'longitude' | 'latitude' | 'electronicFence'>

/** A site without a fence can be entered from anywhere. */
export const hasFence = ({ electronicFence }: Fence) => !!Number(electronicFence)

export const isInFence = (here: Position, { longitude, latitude, electronicFence }: Fence) =>
  distance(here, { longitude: Number(longitude), latitude: Number(latitude) }) <= Number(electronicFence)
