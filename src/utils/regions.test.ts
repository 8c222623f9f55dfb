/*
 * Checks how place texts are shortened and how codes lead to regions. `oncityNam` and `oncityStr`
 * work on the text alone, while the other functions wait for the region table, so their tests are
 * asynchronous and depend on its entries. Codes are given both as numbers and as texts, since
 * callers may hold either.
 */
import { expect, test } from 'vitest'
import { areaOf, districtFilter, getAreaCode, oncityNam, oncityStr, presentRegions } from './regions'

// The columns are `oncityNam` with and without the province, then `oncityStr`. 简阳市 ends in 市
// itself, so `oncityNam` leaves out 成都市, but `oncityStr` keeps it. More than three parts give
// empty text.
test.each([
  ['重庆市,市辖区,渝北区', '重庆市渝北区', '重庆市渝北区', '重庆市渝北区'],
  ['重庆市,县,城口县', '重庆市城口县', '重庆市城口县', '重庆市城口县'],
  ['河南省,省直辖县级行政区划,济源市', '河南省济源市', '济源市', '河南省济源市'],
  ['四川省,成都市,武侯区', '四川省成都市武侯区', '成都市武侯区', '四川省成都市武侯区'],
  ['四川省,成都市,简阳市', '四川省简阳市', '简阳市', '四川省成都市简阳市'],
  ['广东省,东莞市,东莞市', '广东省东莞市', '东莞市', '广东省东莞市'],
  ['四川省,成都市,', '四川省成都市', '成都市', '四川省成都市'],
  ['四川省,成都市,市辖区', '四川省成都市', '成都市', '四川省成都市市辖区'],
  ['北京市,市辖区', '北京市', '北京市', '北京市'],
  ['四川省,成都市', '四川省成都市', '四川省成都市', '四川省成都市'],
  ['四川省', '四川省', '四川省', '四川省'],
  ['a,b,c,d', '', '', ''],
  ['', '', '', ''],
])('%s is shown as %s', (text, withProvince, without, withCity) => {
  expect([oncityNam(text), oncityNam(text, false), oncityStr(text)]).toEqual([withProvince, without, withCity])
})

// The city 500100 is only a heading, so the district takes its place; 510100 is a real city, so
// its district is left out.
test.each([
  ['500112', '500000', '500100', '重庆市 渝北区'],
  [510107, 510000, 510100, '四川省 成都市'],
  ['1', '999999', '1', ' '],
])('the district %s stands in the line "%s"', async (district, province, city, line) =>
  expect(await districtFilter(district, province, city)).toBe(line),
)

// 510100 has districts and ends at two names. 441900 has none, so `districtsOf` returns the city
// itself and its name appears twice.
test.each([
  ['510107', ['四川省', '成都市', '武侯区']],
  ['510100', ['四川省', '成都市']],
  // cities without districts are their own district
  ['441900', ['广东省', '东莞市', '东莞市']],
  ['620200', ['甘肃省', '嘉峪关市', '嘉峪关市']],
  ['330113', ['浙江省', '杭州市', '临平区']],
  // districts that are gone
  ['330104', ['浙江省', '杭州市', '江干区']],
  ['320684', ['江苏省', '南通市', '海门市']],
  ['123', []],
])('the code %s leads to %s', async (code, names) => expect((await getAreaCode(code)).names).toEqual(names))

test('only present districts are offered', async () => {
  const cities = (await presentRegions()).flatMap(province => province.children ?? [])
  const offered = (city: string) => cities.find(({ name }) => name === city)?.children?.map(({ name }) => name)
  // The pattern also looks for 港闸 and 海门市, which must not come back, as `presentRegions` drops
  // former districts.
  expect(offered('南通市')?.filter(name => /崇川|港闸|海门/.test(name))).toEqual(['崇川区', '海门区'])
  expect(cities.filter(({ children }) => !children?.length)).toEqual([])
})

// For 510199 the first four digits, filled up to 510100, still find the city. 519999 would need
// 519900, which is not found, so only the province is known.
test.each([
  [500105, ['500000', '500100', '500105'], ['重庆市', '市辖区', '江北区']],
  ['441900', ['440000', '441900', '441900'], ['广东省', '东莞市', '东莞市']],
  // a district that is newer than the table
  ['510199', ['510000', '510100', '510199'], ['四川省', '成都市', '']],
  ['519999', ['510000', '', '519999'], ['四川省', '', '']],
  [undefined, ['', '', ''], ['', '', '']],
])(
  'the area of %s has a code and a name for each of its parts, as far as they are known',
  async (code, codes, names) => {
    const area = await areaOf(code)
    expect([area.province, area.city, area.district]).toEqual(codes)
    expect([area.provinceName, area.cityName, area.districtName]).toEqual(names)
  },
)
