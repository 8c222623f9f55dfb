/* The map's code, loaded with the first screen that draws one. */
import 'leaflet/dist/leaflet.css'
import { map, tileLayer } from 'leaflet'
import { markRaw } from 'vue'
import type { Position } from '@/phone/position'
import { config } from '@/utils/config'

export { divIcon, latLng, latLngBounds, marker, polyline } from 'leaflet'

/** Draws the map into an element; whoever calls it also removes it. */
export function drawMap(element: HTMLElement, { longitude, latitude }: Position, zoom = 15) {
  const drawn = map(element, { attributionControl: false, zoomControl: false }).setView([latitude, longitude], zoom)
  tileLayer(config.mapTileUrl, { minZoom: 4, maxZoom: 18 }).addTo(drawn)
  return markRaw(drawn)
}
