import type { Position } from '@/phone/position'
import type { PickAddress, SiteRules } from '@/utils/api/system'
import { same } from '@/utils/codes'

/** What kinds of loading sites there are. A dock loads by its ships, the others at platforms. */
export const siteKinds = [
  { id: '1', name: '码头', color: '#2f6bff' },
  { id: '2', name: '仓库', color: '#00b386' },
  { id: '3', name: '炼厂', color: '#f5694a' },
]

/** The kind as rows show it. */
export function siteKind({ type, typeName }: Pick<SiteRules, 'type' | 'typeName'>) {
  const kind = siteKinds.find(({ id }) => same(id, type))
  return kind && { word: typeName || kind.name, color: kind.color }
}

/** How near a driver must be to queue; empty for a site without a fence. */
export const fenceText = (metres: unknown) => (Number(metres) ? `范围${Number(metres) / 1000}KM内可排队` : '')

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
