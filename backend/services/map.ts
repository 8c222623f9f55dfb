/*
 * Answers searches for places and addresses from the fixed list of sample places, in the form of
 * the map's web service, and draws the tiles. The path selects a function in `answers`, which gets
 * the query as plain strings and returns an object to be sent as JSON. Paths that match neither an
 * answer nor a tile give undefined, so that another service can take them.
 */
import type { Service } from '../service'
import { pictureUrl } from '../world/files'
import { addressOf, allPlaces, byDistance, cityOf, type Place } from '../world/places'
import { loadingPhoto } from '../world/weighbills'
import { mapTile } from './mapTile'

/**
 * Longitude comes first, the reverse of the usual spoken order.
 */
const point = ({ longitude, latitude }: Place) => `${longitude},${latitude}`

const placeFields = (place: Place) => ({
  name: place.name,
  cityname: cityOf(place),
  adcode: place.codes[2],
  address: place.street,
  location: point(place),
})

type Query = Partial<Record<string, string>>

const answers: Record<string, (query: Query) => object> = {
  '/v3/geocode/regeo'({ location }) {
    const [{ place, distance }] = byDistance(allPlaces, location)
    // Splits a street at the first 街道 or 镇: "龙溪街道金龙路88号" gives 龙溪街道, 金龙路 and 88号. The number may
    // be absent, but a sample place without a township makes this line throw.
    const [, township, street, number] = /^(.+?(?:街道|镇))(.+?)(\d+号)?$/.exec(place.street)!
    const [province, , district] = place.names
    // the map service sends empty lists for missing values
    const addressComponent = {
      province,
      city: cityOf(place) === province ? [] : cityOf(place),
      district,
      township,
      adcode: place.codes[2],
      streetNumber: { street, number: number ?? [] },
    }
    // Only a point less than 500 away from the place counts as being at it.
    const aois = distance < 500 ? [{ name: place.name }] : []
    return { regeocode: { formatted_address: addressOf(place), addressComponent, aois } }
  },

  '/v3/config/district'({ keywords = '' }) {
    const place = allPlaces.find(({ codes }) => codes.includes(keywords))
    if (!place) return { districts: [] }
    // Tries the district first, then the city, then the province. The centre is simply the first
    // place found with that code.
    const name =
      place.codes[2] === keywords ? place.names[2] : place.codes[1] === keywords ? cityOf(place) : place.names[0]
    return { districts: [{ name, center: point(place) }] }
  },

  '/v5/place/text': ({ keywords = '' }) => ({
    pois: allPlaces.filter(place => `${place.name}${addressOf(place)}`.includes(keywords.trim())).map(placeFields),
  }),

  '/v5/place/around'({ location, keywords = '', types = '', radius, offset, page }) {
    // Places without a kind must be dropped first, as an empty text is included in every text.
    // Without a radius nothing is found, because no distance is at most NaN.
    const near = byDistance(
      allPlaces.filter(({ kind, name }) => kind && types.includes(kind) && name.includes(keywords.trim())),
      location,
    ).filter(({ distance }) => distance <= Number(radius))
    // Pages count from 1: page 2 with an offset of 20 has `last` 40 and shows the entries 20 to
    // 39.
    const last = Number(page) * Number(offset)
    return {
      pois: near.slice(last - Number(offset), last).map(({ place, distance }) => ({
        ...placeFields(place),
        // the map service has no addresses for stations that only sell gas
        address: place.kind === '010300' ? [] : place.street,
        distance: String(distance),
        typecode: place.kind,
        photos: place.name === '人和加油站' ? [{ url: pictureUrl(loadingPhoto) }] : [],
      })),
    }
  },
}

/** The map's web service and its tiles, for the places of the sample world. */
export const map: Service = ({ path, query }) => {
  const answer = answers[path]
  if (answer) return { type: 'application/json', body: JSON.stringify(answer(Object.fromEntries(query))) }
  const tile = /^\/map\/tile\/(\d+)\/(\d+)\/(\d+)\.png$/.exec(path)
  return tile ? { type: 'image/svg+xml', body: mapTile(Number(tile[1]), Number(tile[2]), Number(tile[3])) } : undefined
}
