// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { findPlaces, groundsAt, kilometres, placeAt, regeocode } from './map'

/**
 * `placeAt` and `groundsAt` spread this point into their results, so the expected objects repeat
 * it unchanged.
 */
const point = { longitude: 106.6, latitude: 29.6 }
/**
 * Each fetch builds a new `Response`, because a body can be read only once. An answer without a
 * `status` passes, as `ask` refuses only a status of 0.
 */
const answer = (json: unknown) => vi.stubGlobal('fetch', async () => Response.json(json))
afterEach(() => vi.unstubAllGlobals())

test('the empty lists that the map service sends for unknown parts become empty text', async () => {
  const addressComponent = { adcode: '500105', township: '寸滩街道', streetNumber: { street: '港城路', number: [] } }
  answer({ regeocode: { formatted_address: '重庆市江北区寸滩街道', addressComponent } })
  expect(await placeAt(point)).toEqual({
    ...point,
    address: '重庆市江北区寸滩街道',
    streetName: '寸滩街道港城路',
    districtName: '',
    adcode: '500105',
  })
  // Here `streetNumber` is itself an empty list, so its street and number are undefined, which
  // `textOf` also turns into empty text.
  answer({ regeocode: { formatted_address: [], addressComponent: { adcode: [], township: [], streetNumber: [] } } })
  expect(await placeAt(point)).toEqual({ ...point, address: '', streetName: '', districtName: '', adcode: '' })

  const parts = { province: '重庆市', city: [], district: '江北区', township: '寸滩街道', adcode: '500105' }
  // Without a named area, the name falls back to the formatted address. The empty `city` leaves no
  // gap between district and township.
  answer({ regeocode: { formatted_address: '重庆市江北区', addressComponent: parts, aois: [] } })
  expect(await groundsAt(point)).toEqual({
    ...point,
    name: '重庆市江北区',
    cityname: '重庆市',
    address: '重庆市江北区寸滩街道',
    adcode: '500105',
  })

  // The second place has no location, so `pointOf` gives undefined and `flatMap` drops it.
  answer({ pois: [{ name: '港城加油站', cityname: [], address: [], location: '106.5,29.6' }, { name: '无坐标' }] })
  expect(await findPlaces('加油')).toEqual([
    { name: '港城加油站', cityname: '', address: '', adcode: '', longitude: 106.5, latitude: 29.6 },
  ])
})

test.each([
  ['is out of reach', () => vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')))],
  ['refuses', () => answer({ status: '0', info: 'INVALID_USER_KEY' })],
])('when the map service %s, choosing a place fails, and only that', async (_, set) => {
  set()
  await expect(placeAt(point)).rejects.toThrow()
  await expect(findPlaces('加油')).rejects.toThrow()
  // The same refusal rejects inside `askAbout`, but `regeocode` turns it into undefined.
  expect(await regeocode(point)).toBeUndefined()
})

// Half a degree of longitude is about 55.66 km on the equator; times cos 30°, about 0.866, that is
// 48.2027. `kilometres` rounds to four decimals, so `toBe` can compare exactly.
test.each([
  [30, 120.5, 48.2027],
  [30.1, 120.1, 14.723],
  [30, 120.01, 0.9641],
])('the distance from 30, 120 to %d, %d is measured over the ground', (latitude, longitude, way) => {
  expect(kilometres({ latitude: 30, longitude: 120 }, { latitude, longitude })).toBe(way)
})
