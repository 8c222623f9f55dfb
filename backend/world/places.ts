import type { Position } from '../../src/phone/position'

/** A place of the sample world, with its position in GCJ-02. */
export interface Place {
  name: string
  street: string
  /** The whole address, for points that were chosen on the map. */
  address?: string
  /** The codes of province, city and district, and below them their names. */
  codes: [string, string, string]
  names: [string, string, string]
  longitude: number
  latitude: number
  /** The map service's code for the kind of place: 010100 a fuel station, 010300 a gas station. */
  kind?: string
}

const place = (name: string, area: keyof typeof areas, street: string, longitude: number, latitude: number): Place => ({
  name,
  street,
  ...areas[area],
  longitude,
  latitude,
})

const areas = {
  江北区: { codes: ['500000', '500100', '500105'], names: ['重庆市', '市辖区', '江北区'] },
  渝北区: { codes: ['500000', '500100', '500112'], names: ['重庆市', '市辖区', '渝北区'] },
  涪陵区: { codes: ['500000', '500100', '500102'], names: ['重庆市', '市辖区', '涪陵区'] },
  武侯区: { codes: ['510000', '510100', '510107'], names: ['四川省', '成都市', '武侯区'] },
  青白江区: { codes: ['510000', '510100', '510113'], names: ['四川省', '成都市', '青白江区'] },
  龙马潭区: { codes: ['510000', '510500', '510504'], names: ['四川省', '泸州市', '龙马潭区'] },
  红花岗区: { codes: ['520000', '520300', '520302'], names: ['贵州省', '遵义市', '红花岗区'] },
} satisfies Record<string, Pick<Place, 'codes' | 'names'>>

export const places = {
  harbour: place('江北沥青码头', '江北区', '寸滩街道港城路16号', 106.6012, 29.6128),
  store: place('涪陵沥青储备库', '涪陵区', '龙桥街道工业大道9号', 107.3141, 29.6983),
  refinery: place('泸州炼厂装车区', '龙马潭区', '罗汉街道临港大道55号', 105.4823, 28.9174),
  ringRoad: place('渝北环线施工一标', '渝北区', '玉峰山镇环线路1号', 106.6741, 29.7156),
  chengduMix: place('成都西沥青拌合站', '武侯区', '簇桥街道铁佛路20号', 104.0146, 30.6089),
  qingbaiMix: place('青白江拌合站', '青白江区', '城厢镇香岛大道88号', 104.3352, 30.8726),
  zunyiRoad: place('遵义绕城项目部', '红花岗区', '深溪镇高坊村', 106.9903, 27.6221),
}

const station = (...[name, ...where]: Parameters<typeof place>): Place => ({
  ...place(name, ...where),
  kind: name.endsWith('加气站') ? '010300' : '010100',
})

/** Further places on the map: streets, and the stations where trucks refuel. */
export const surroundings = [
  place('观音桥步行街', '江北区', '观音桥街道建新北路8号', 106.5383, 29.5762),
  place('渝北交通局', '渝北区', '龙溪街道金龙路88号', 106.5174, 29.6035),
  place('涪陵西收费站', '涪陵区', '李渡街道聚贤大道1号', 107.2606, 29.7204),
  place('武侯物流园', '武侯区', '簇桥街道武侯大道318号', 104.0258, 30.6214),
  station('港城加油站', '江北区', '寸滩街道港城路102号', 106.5964, 29.6187),
  station('海尔路加油站', '江北区', '铁山坪街道海尔路310号', 106.6228, 29.6064),
  station('观音桥加油站', '江北区', '观音桥街道红石路15号', 106.5291, 29.5817),
  station('五里店加油站', '江北区', '五里店街道渝鲁大道66号', 106.5642, 29.5896),
  station('鱼嘴加气站', '江北区', '鱼嘴镇东风路21号', 106.7643, 29.6178),
  station('金龙路加油站', '渝北区', '龙溪街道金龙路139号', 106.5123, 29.6068),
  station('人和加油站', '渝北区', '人和街道人和大道7号', 106.5202, 29.6231),
  station('回兴加气站', '渝北区', '回兴街道宝圣大道90号', 106.6079, 29.6946),
  station('玉峰山加油站', '渝北区', '玉峰山镇环线路36号', 106.6693, 29.7068),
  station('空港加油站', '渝北区', '双凤桥街道空港大道211号', 106.6357, 29.7241),
  station('石船加油站', '渝北区', '石船镇渝长路58号', 106.7519, 29.7433),
  station('龙桥加油站', '涪陵区', '龙桥街道工业大道41号', 107.3077, 29.6942),
  station('簇桥加油站', '武侯区', '簇桥街道铁佛路77号', 104.0187, 30.6131),
  station('城厢加油站', '青白江区', '城厢镇香岛大道120号', 104.3391, 30.8694),
  station('罗汉加油站', '龙马潭区', '罗汉街道临港大道12号', 105.4765, 28.9131),
  station('深溪加油站', '红花岗区', '深溪镇深溪路5号', 106.9857, 27.6283),
]

export const allPlaces = [...Object.values(places), ...surroundings]

/** The distance of two places in metres, exact enough for the sample world. */
export const metres = (a: Position, b: Position) =>
  Math.round(Math.hypot((a.longitude - b.longitude) * 96_000, (a.latitude - b.latitude) * 111_000))

/** The places with their distance from a point, "longitude,latitude", the nearest first. */
export function byDistance(list: Place[], location = '') {
  const [longitude, latitude] = location.split(',').map(Number)
  return list
    .map(place => ({ place, distance: metres(place, { longitude, latitude }) }))
    .toSorted((a, b) => a.distance - b.distance)
}

/** The city of a place. A municipality is its own city. */
export const cityOf = ({ names: [province, city] }: Place) => (city === '市辖区' ? province : city)
export const addressOf = (place: Place) =>
  [...new Set([place.names[0], cityOf(place), place.names[2], place.street])].join('')

/** The address of the nearest place. */
export const near = ({ longitude, latitude }: Position) =>
  `${addressOf(byDistance(allPlaces, `${longitude},${latitude}`)[0].place)}附近`

/** A place as the sending side of a supply or an order. */
export const sendingFrom = ({ codes, names, street, name, longitude, latitude }: Place) => ({
  senderProvince: codes[0],
  senderCity: codes[1],
  senderDistrict: codes[2],
  senderProvinceName: names[0],
  senderCityName: names[1],
  senderDistrictName: names[2],
  senderStreetName: street,
  senderAddressName: name,
  senderLongitude: String(longitude),
  senderLatitude: String(latitude),
  departureId: codes[2],
})

/** A place as the receiving side of a supply or an order. */
export const receivingAt = ({ codes, names, street, name, longitude, latitude }: Place) => ({
  consigneeProvince: codes[0],
  consigneeCity: codes[1],
  consigneeDistrict: codes[2],
  consigneeProvinceName: names[0],
  consigneeCityName: names[1],
  consigneeDistrictName: names[2],
  consigneeStreetName: street,
  consigneeAddressName: name,
  consigneeLongitude: String(longitude),
  consigneeLatitude: String(latitude),
  arriveId: codes[2],
})
