import type { Position } from '../../src/phone/position'
import type { Service } from '../service'
import { type Place, places, surroundings } from '../world/places'
import { loadingPhoto } from '../world/weighbills'
import { mapTile } from './mapTile'

const all = [...Object.values(places), ...surroundings]

/** Metres between two places, near enough for a sample world. */
export const metres = (a: Position, b: Position) =>
  Math.round(Math.hypot((a.longitude - b.longitude) * 96_000, (a.latitude - b.latitude) * 111_000))

function byDistance(list: Place[], location = '') {
  const [longitude, latitude] = location.split(',').map(Number)
  return list
    .map(place => ({ place, distance: metres(place, { longitude, latitude }) }))
    .toSorted((a, b) => a.distance - b.distance)
}

/** A municipality has no city of its own between it and its districts. */
const city = ({ names: [province, city] }: Place) => (city === '市辖区' ? province : city)
const address = (place: Place) => [...new Set([place.names[0], city(place), place.names[2], place.street])].join('')
const point = ({ longitude, latitude }: Place) => `${longitude},${latitude}`

/** Where a vehicle is, in words. */
export const near = ({ longitude, latitude }: Position) =>
  `${address(byDistance(all, `${longitude},${latitude}`)[0].place)}附近`

const found = (place: Place) => ({
  name: place.name,
  cityname: city(place),
  adcode: place.codes[2],
  address: place.street,
  location: point(place),
})

type Query = Partial<Record<string, string>>

const answers: Record<string, (query: Query) => object> = {
  '/v3/geocode/regeo'({ location }) {
    const [{ place, distance }] = byDistance(all, location)
    const [, township, street, number] = /^(.+?(?:街道|镇))(.+?)(\d+号)?$/.exec(place.street)!
    const [province, , district] = place.names
    // what is empty comes as an empty list
    const addressComponent = {
      province,
      city: city(place) === province ? [] : city(place),
      district,
      township,
      adcode: place.codes[2],
      streetNumber: { street, number: number ?? [] },
    }
    const aois = distance < 500 ? [{ name: place.name }] : []
    return { regeocode: { formatted_address: address(place), addressComponent, aois } }
  },

  '/v3/config/district'({ keywords = '' }) {
    const place = all.find(({ codes }) => codes.includes(keywords))
    if (!place) return { districts: [] }
    const name =
      place.codes[2] === keywords ? place.names[2] : place.codes[1] === keywords ? city(place) : place.names[0]
    return { districts: [{ name, center: point(place) }] }
  },

  '/v5/place/text': ({ keywords = '' }) => ({
    pois: all.filter(place => `${place.name}${address(place)}`.includes(keywords.trim())).map(found),
  }),

  '/v5/place/around'({ location, keywords = '', types = '', radius, offset, page }) {
    const near = byDistance(
      all.filter(({ kind, name }) => kind && types.includes(kind) && name.includes(keywords.trim())),
      location,
    ).filter(({ distance }) => distance <= Number(radius))
    const last = Number(page) * Number(offset)
    return {
      pois: near.slice(last - Number(offset), last).map(({ place, distance }) => ({
        ...found(place),
        // of stations for gas alone, the map knows little
        address: place.kind === '010300' ? [] : place.street,
        distance: String(distance),
        typecode: place.kind,
        photos: place.name === '人和加油站' ? [{ url: `/file/stored/${loadingPhoto}.svg` }] : [],
      })),
    }
  },
}

/** The map web service and its tiles, for the places of the sample world. */
export const map: Service = ({ path, query }) => {
  const answer = answers[path]
  if (answer) return { type: 'application/json', body: JSON.stringify(answer(Object.fromEntries(query))) }
  const tile = /^\/map\/tile\/(\d+)\/(\d+)\/(\d+)\.png$/.exec(path)
  return tile ? { type: 'image/svg+xml', body: mapTile(Number(tile[1]), Number(tile[2]), Number(tile[3])) } : undefined
}
