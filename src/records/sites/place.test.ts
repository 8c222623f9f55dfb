import { expect, test } from 'vitest'
import { addressLine, type Home } from './place'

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
