/*
 * Checks the texts made of a region: addressLine finds its names by code, shortPlace is given
 * them.
 */
import { expect, test } from 'vitest'
import { addressLine, type Home, shortPlace } from './place'

// The narrowest code present decides: district, then city, then province. The code in the first
// row's cityName is ignored. In the last row the street begins with its province, so no region is
// added.
test.each([
  [{ province: '510000', city: 510100, district: '510107', cityName: '510100' }, '四川省成都市武侯区铁佛路20号'],
  [{ province: '500000', city: '500100', district: '500112' }, '重庆市渝北区铁佛路20号'],
  [{ province: '510000', city: '510100' }, '四川省成都市铁佛路20号'],
  [{ province: '99', city: '990100' }, '铁佛路20号'],
  [{}, '铁佛路20号'],
  [{ province: '510000', city: '510100', streetName: '四川省成都市铁佛路20号' }, '四川省成都市铁佛路20号'],
])('an address has the names of its region once, found by the codes %o', async (place, address) => {
  expect(await addressLine({ streetName: '铁佛路20号', ...place } as Home)).toBe(address)
})

test.each([
  [['四川省', '泸州市', '龙马潭区'], '四川省 泸州市'],
  [['重庆市', '市辖区', '江北区'], '重庆市 江北区'],
  [['重庆市', undefined, '江北区'], '重庆市 江北区'],
  [['重庆市'], '重庆市'],
  [[undefined, '市辖区', '江北区'], ''],
])('in lists, %j reads %s', ([province, city, district], text) =>
  expect(shortPlace(province, city, district)).toBe(text),
)
