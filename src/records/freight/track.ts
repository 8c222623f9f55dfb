import type { Position } from '@/phone/position'
import type { Value } from '@/records/record'
import { readContent } from '@/utils/content'
import { textOrDash } from '@/utils/format'
import type { Waybill } from './waybill'

/** A position of a vehicle on its trip. */
export interface TrackPoint {
  longitude?: Value
  latitude?: Value
  /** km/h. */
  speed?: Value
  locationTime?: string
  directionName?: string
  mileage?: Value
  /** The place in words. */
  posinfo?: string
  state?: string
}

/** The last report of a vehicle's device. */
export interface LastPosition {
  lon?: Value
  lat?: Value
  /** Degrees, clockwise from north. */
  direction?: Value
  /** km/h. */
  spd?: Value
  /** The time of the position. */
  utc?: string
  /** The place in words. */
  adr?: string
  vehicleCode?: string
}

export interface VehicleLocation extends LastPosition {
  oil?: Value
  totalDis?: Value
  /** The distance of today. */
  distance?: Value
}

/** A step in the progress of a waybill. */
export interface ProgressStep {
  content?: string
  isDeal?: unknown
  createTime?: string
  dealer?: string
  address?: string
  files?: string[]
}

/** The planned route of a waybill. */
export interface RoutePlan {
  /** Metres. */
  distance?: Value
  cost?: { tolls?: Value }
  steps?: {
    instruction?: string
    /** longitude,latitude;longitude,latitude;… */
    polyline?: string
  }[]
}

/** The point in a reply. Undefined without coordinates, as it would lie in the sea. */
export function pointAt(longitude: unknown, latitude: unknown): Position | undefined {
  const point = { longitude: Number(longitude), latitude: Number(latitude) }
  return point.longitude && point.latitude ? point : undefined
}

/** The points of a track that have coordinates, in the order of travel. */
export const locatedPoints = (track: TrackPoint[]) =>
  track.flatMap(report => {
    const at = pointAt(report.longitude, report.latitude)
    return at ? { at, report } : []
  })

type Track = ReturnType<typeof locatedPoints>

/** The first and last point of a track; undefined without points. */
export const endsOf = (track: Track) => (track.length ? { first: track[0], last: track.at(-1)! } : undefined)

/** The line of a track on the map. */
export const trackLine = (track: Track) =>
  track.length ? { points: track.map(({ at }) => at), color: '#1afa29', width: 10, arrows: true } : undefined

const radians = Math.PI / 180

/** The centre of some points on the globe. */
export function getPointsCenter(points: Position[]): Position {
  const mean = (part: (longitude: number, latitude: number) => number) =>
    points.reduce((sum, { longitude, latitude }) => sum + part(longitude * radians, latitude * radians), 0) /
    points.length
  const x = mean((λ, φ) => Math.cos(φ) * Math.cos(λ))
  const y = mean((λ, φ) => Math.cos(φ) * Math.sin(λ))
  const z = mean((_, φ) => Math.sin(φ))
  return { longitude: Math.atan2(y, x) / radians, latitude: Math.atan2(z, Math.hypot(x, y)) / radians }
}

/** The direction from one point to the next, in degrees clockwise from north. */
export function getAngle(from?: Position, to?: Position) {
  if (!from || !to) return 0
  const angle = Math.atan2(to.longitude - from.longitude, to.latitude - from.latitude) / radians
  return (angle + 360) % 360
}

/** The lines in the bubble of a vehicle. */
export const positionLines = ({ vehicleCode, spd, direction, utc, adr }: LastPosition, more: string[] = []) => [
  `车牌号：${textOrDash(vehicleCode)}`,
  `行车速度：${textOrDash(spd)}Km/h`,
  `行驶方向：${textOrDash(direction)}`,
  ...more,
  `卫星时间：${textOrDash(utc)}`,
  `当前位置：${textOrDash(adr)}`,
]

export const isDone = ({ isDeal }: ProgressStep) => ['true', '1'].includes(String(isDeal))

/** The lines of a step, below its name. */
export function stepLines(step: ProgressStep, { pickNum, signNum }: Pick<Waybill, 'pickNum' | 'signNum'>) {
  const { content, dealer, address } = step
  const done = isDone(step)
  const lines: Record<string, unknown[]> = {
    调度配载: [done && `${textOrDash(dealer)}已调度`],
    司机接单: [done && `${textOrDash(dealer)}已接单`],
    司机排队: [done && dealer && `${dealer}已排队`],
    装货发车: [address, done && `实际装运量：${textOrDash(pickNum)}吨`],
    收货签收: [address, done && `实际签收量：${textOrDash(signNum)}吨`],
  }
  return (lines[content ?? ''] ?? []).filter(Boolean) as string[]
}

/** The points of a planned route, from its first step to its last. */
export const routePoints = ({ steps = [] }: RoutePlan) =>
  steps.flatMap(({ polyline = '' }) =>
    polyline.split(';').flatMap(pair => {
      const [longitude, latitude] = pair.split(',')
      return pointAt(longitude, latitude) ?? []
    }),
  )

/** Reads a planned route from its text; undefined for any other text. */
export function readRoutePlan(data: unknown): RoutePlan | undefined {
  try {
    const plan = readContent(JSON.parse(String(data)))
    return plan && typeof plan === 'object' ? plan : undefined
  } catch {
    return undefined
  }
}
