import type { Position } from '@/phone/position'
import type { Named, Value } from '@/records/record'
import type { MapPoint } from './place'

import { same } from '@/utils/codes'

/** A loading site in a chooser. */
export interface PickAddress extends Named {
  /** 1 码头, 2 仓库, 3 炼厂. */
  type: Value
  entrances?: Named[]
  province?: string
  city?: string
  district?: string
  streetName?: string
  /** The whole address as one text. */
  address?: string
  longitude?: Value
  latitude?: Value
  companyId?: string
  companyName?: string
  linkman?: string
  phone?: string
  /** The radius of its fence in metres. A site without a fence can be entered from anywhere. */
  electronicFence?: Value
}

/** Whether vehicles load from ships there. */
export const isDock = (site?: { type?: Value }) => same(site?.type, 1)

/** A loading site with its rules for drivers. */
export interface SiteRules extends PickAddress {
  /** The rules that all visitors have to know. */
  rule?: string
  typeName?: string
  provinceName?: string
  cityName?: string
  districtName?: string
  /** 2 if vehicles without a plan can queue. */
  allowedWait?: Value
  /** After this number of cancelled or missed bookings in a month, a driver can't book for the number of days below. */
  takeNumberCount?: Value
  forbidAppointment?: Value
  /** The number of hours after the booked time in which the number can still be taken. */
  takeNumberExpires?: Value
}

/** A loading site, as its form sends it. */
export interface SiteForm extends MapPoint {
  /** Empty for a new site. */
  id: string
  name: string
  /** 1 码头, 2 仓库, 3 炼厂. */
  type: string
  electronicFence: string
  /** Whether vehicles without a plan can queue: 2 yes, 1 no. */
  allowedWait: string
  takeNumberExpires: string
  takeNumberCount: string
  forbidAppointment: string
  linkman: string
  phone: string
  rule: string
  /** The platforms of the site. New platforms have no id yet. */
  entrances?: Named[]
}

/** The kinds of loading sites. Docks load by ships, the others at platforms. */
export const siteKinds = [
  { id: '1', name: '码头', color: '#2f6bff' },
  { id: '2', name: '仓库', color: '#00b386' },
  { id: '3', name: '炼厂', color: '#f5694a' },
]

/** The kind of a site in rows. */
export function siteKind({ type, typeName }: Pick<SiteRules, 'type' | 'typeName'>) {
  const kind = siteKinds.find(({ id }) => same(id, type))
  return kind && { word: typeName || kind.name, color: kind.color }
}

/** The distance from which a driver can queue. Empty for a site without a fence. */
export const fenceText = (metres: unknown) => (Number(metres) ? `范围${Number(metres) / 1000}KM内可排队` : '')

const earthRadius = 6371229
const degree = Math.PI / 180

/** The distance of two points in metres. It is exact enough for small areas. */
function distance(a: Position, b: Position) {
  const east = (a.longitude - b.longitude) * degree * Math.cos(((a.latitude + b.latitude) / 2) * degree)
  return Math.hypot(east, (a.latitude - b.latitude) * degree) * earthRadius
}

type Fence = Pick<PickAddress, 'longitude' | 'latitude' | 'electronicFence'>

/** Whether a site has a fence. Without one, it can be entered from anywhere. */
export const hasFence = ({ electronicFence }: Fence) => !!Number(electronicFence)

export const isInFence = (here: Position, { longitude, latitude, electronicFence }: Fence) =>
  distance(here, { longitude: Number(longitude), latitude: Number(latitude) }) <= Number(electronicFence)
