/* The code of the map. It is loaded with the first screen that shows one. */
import 'leaflet/dist/leaflet.css'
import { type LatLngTuple, type Map, map, polyline, tileLayer } from 'leaflet'
import { markRaw } from 'vue'
import type { Position } from '@/phone/position'
import { config } from '@/utils/config'

export { divIcon, latLngBounds, marker } from 'leaflet'

export const toLatLng = ({ latitude, longitude }: Position): LatLngTuple => [latitude, longitude]

/** Draws the map into an element. The caller removes it again. Without a place, it shows nothing yet. */
export function drawMap(element: HTMLElement, from?: Position, zoom = 15) {
  const drawn = map(element, { attributionControl: false, zoomControl: false })
  if (from) drawn.setView(toLatLng(from), zoom)
  tileLayer(config.mapTileUrl, { minZoom: 4, maxZoom: 18 }).addTo(drawn)
  // otherwise the map would go on zooming after it was removed, and fail
  drawn.on('unload', () => ((drawn as Map & { _animatingZoom?: boolean })._animatingZoom = false))
  return markRaw(drawn)
}

export interface Line {
  points: Position[]
  color: string
  width: number
  /** Arrows along the line show its direction. */
  arrows?: boolean
}

/** The distance between the arrows of a line, and below it their size, in pixels. */
const apart = 64
const size = 3

/** The arrows along the visible part of a line. */
function arrowsAlong(map: Map, points: Position[]) {
  const sight = map.getSize()
  const corner = map.containerPointToLayerPoint([0, 0])
  const places = points.map(point => map.latLngToLayerPoint(toLatLng(point)))
  const arrows: [number, number][][] = []
  let next = apart / 2
  for (const [i, to] of places.slice(1).entries()) {
    const from = places[i]
    const length = from.distanceTo(to)
    for (; next < length; next += apart) {
      const [east, south] = [(to.x - from.x) / length, (to.y - from.y) / length]
      const [x, y] = [from.x + east * next, from.y + south * next]
      const inSight = x > corner.x && x < corner.x + sight.x && y > corner.y && y < corner.y + sight.y
      if (!inSight) continue
      const side = (way: number): [number, number] => [x - size * (east + way * south), y - size * (south - way * east)]
      arrows.push([side(1), [x + size * east, y + size * south], side(-1)])
    }
    next -= length
  }
  return arrows.map(arrow => arrow.map(point => map.layerPointToLatLng(point)))
}

/** Draws a line into a map. Returns a function that removes it. */
export function drawLine(map: Map, { points, color, width, arrows }: Line) {
  const line = polyline(points.map(toLatLng), { color, weight: width, interactive: false }).addTo(map)
  const signs = polyline([], { color: '#123a16', weight: 2, interactive: false }).addTo(map)
  const point = () => void signs.setLatLngs(arrowsAlong(map, points))
  if (arrows) map.whenReady(point).on('moveend', point)
  return () => {
    map.off('moveend', point)
    line.remove()
    signs.remove()
  }
}
