/** A place of the sample world, with its position in GCJ-02. */
export interface Place {
  name: string
  street: string
  /** The codes of province, city and district, and their names. */
  codes: [string, string, string]
  names: [string, string, string]
  longitude: number
  latitude: number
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
