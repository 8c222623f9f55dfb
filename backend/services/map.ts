import type { Service } from '../backend'
import { type Place, places } from '../world/places'
import { mapTile } from './mapTile'

const all = Object.values(places)

/** Kilometres between two points, near enough for a sample world. */
const distance = (a: Place, longitude: number, latitude: number) =>
  Math.hypot((a.longitude - longitude) * 96, (a.latitude - latitude) * 111)

const point = ({ longitude, latitude }: Place) => `${longitude},${latitude}`
const region = ({ names: [province, city, district] }: Place) => ({
  pname: province,
  cityname: city === '市辖区' ? province : city,
  adname: district,
})
const address = (place: Place) => {
  const { pname, cityname, adname } = region(place)
  return `${pname}${cityname === pname ? '' : cityname}${adname}${place.street}`
}

const found = (list: Place[]) => ({
  status: '1',
  count: String(list.length),
  pois: list.map((place, i) => ({
    id: `B${i}${place.codes[2]}`,
    name: place.name,
    location: point(place),
    address: place.street,
    adcode: place.codes[2],
    pcode: place.codes[0],
    ...region(place),
  })),
})

const answers: Record<string, (query: URLSearchParams) => object> = {
  '/v3/geocode/regeo'(query) {
    const [longitude, latitude] = (query.get('location') ?? '').split(',').map(Number)
    const near = all.toSorted((a, b) => distance(a, longitude, latitude) - distance(b, longitude, latitude))[0]
    const { pname, cityname, adname } = region(near)
    const addressComponent = { province: pname, city: cityname, district: adname, adcode: near.codes[2] }
    return { status: '1', regeocode: { formatted_address: address(near), addressComponent } }
  },

  '/v3/config/district'(query) {
    const keywords = query.get('keywords') ?? ''
    const place = all.find(({ names, codes }) => [...names, ...codes].some(part => part.startsWith(keywords))) ?? all[0]
    const districts = all
      .filter(({ codes }) => codes[1] === place.codes[1])
      .map(other => ({
        adcode: other.codes[2],
        name: other.names[2],
        center: point(other),
        level: 'district',
        districts: [],
      }))
    const city = {
      adcode: place.codes[1],
      name: region(place).cityname,
      center: point(place),
      level: 'city',
      districts,
    }
    return { status: '1', districts: [city] }
  },

  '/v5/place/text'(query) {
    const keywords = query.get('keywords') ?? ''
    return found(all.filter(place => `${place.name}${address(place)}`.includes(keywords)))
  },

  '/v5/place/around'(query) {
    const [longitude, latitude] = (query.get('location') ?? '').split(',').map(Number)
    return found(all.toSorted((a, b) => distance(a, longitude, latitude) - distance(b, longitude, latitude)))
  },
}

/** The map web service and its tiles, for the places of the sample world. */
export const map: Service = ({ path, query }) => {
  const answer = answers[path]
  if (answer) return { type: 'application/json', body: JSON.stringify(answer(query)) }
  const tile = /^\/map\/tile\/(\d+)\/(\d+)\/(\d+)\.png$/.exec(path)
  return tile ? { type: 'image/svg+xml', body: mapTile(Number(tile[1]), Number(tile[2]), Number(tile[3])) } : undefined
}
