/*
 * Checks which step a partner is offered and how its address is put together, with codes given
 * both as numbers and as text.
 */
import { expect, test } from 'vitest'
import { loadRegions } from '@/utils/regions'
import { addressOf, type Customer, partnerAction } from './partner'

const all = { answer: true, invite: true }

test.each([
  // state, registered, what is offered to whoever may do all
  [1, 0, '邀请注册'],
  ['1', '1', '伙伴添加'],
  [2, 1, '处理申请'],
  [3, 1, undefined],
  [4, 1, undefined],
  [5, 1, '再次邀请注册'],
  ['5', '0', '再次邀请注册'],
  [undefined, undefined, undefined],
])('a unit in state %s, registered: %s, offers %s', (status, registry, offered) => {
  expect(partnerAction({ orgType: 1, status, registry }, all)).toBe(offered)
  expect(partnerAction({ orgType: '2', status, registry }, all)).toBeUndefined()
  // The one right the offered step depends on: without it nothing may be offered, though the other
  // right is still held. Rows that offer nothing pass either way.
  const own = offered === '处理申请' ? 'answer' : 'invite'
  expect(partnerAction({ orgType: '1', status, registry }, { ...all, [own]: false })).toBeUndefined()
})

test.each([
  [{ province: '510000', city: 510100, district: '510107', cityName: '510100' }, '四川省成都市武侯区铁佛路20号'],
  [{ province: '500000', city: '500100', district: '500112' }, '重庆市渝北区铁佛路20号'],
  [{ province: '99', city: '510100' }, '铁佛路20号'],
  [{ province: '510000', city: '510100', streetName: '四川省成都市铁佛路20号' }, '四川省成都市铁佛路20号'],
])('an address names its region by the codes, and once: %o', async (place, address) => {
  // The row comes last, so its own `streetName` replaces the default; that street already begins
  // with its region, which must not be repeated.
  const partner = { id: '1', name: '', type: 3, streetName: '铁佛路20号', ...place }
  expect(addressOf(partner as Customer, await loadRegions())).toBe(address)
})
