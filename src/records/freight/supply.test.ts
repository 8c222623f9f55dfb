/*
 * Checks who may quote on a supply and what its owner may do with it, by changing one base supply
 * of company 1 in state 1, while the users hold all four rights unless a case takes them away, so
 * that a refusal comes from the rule under test.
 */
import { expect, test } from 'vitest'
import type { User } from '@/records/user'
import { canQuote, type GoodsSupply, supplyActions } from './supply'

const codes = ['F030103', 'F030104', 'F030105', 'F030106']
const user = (type: number, companyId: string) => ({ type, companyId, permCodes: codes }) as User
const supply = (more: Partial<GoodsSupply>) =>
  ({ id: '7', companyId: '1', status: '1', bidWay: 1, ...more }) as GoodsSupply

// The bid type comes once as text and once as a number, since canQuote must treat both alike.
test.each<[string, Partial<GoodsSupply>, User, boolean]>([
  ['a carrier', {}, user(2, '2'), true],
  ['a shipper', {}, user(1, '3'), false],
  ['the owner', {}, user(2, '1'), false],
  ['who has quoted', { quotes: [{ id: '1', companyId: '2' }] }, user(2, '2'), false],
  ['on whose behalf it is', { trustorInfo: { companyInfo: { companyID: '2' } } }, user(2, '2'), false],
  ['after the deadline', { expirationTime: '2020-01-01 00:00:00' }, user(2, '2'), false],
  ['a carrier, where drivers are wanted', { bidType: '2527030' }, user(2, '2'), false],
  ['a driver, where drivers are wanted', { bidType: 2527030 }, user(3, '2'), true],
  ['without the right', {}, { ...user(2, '2'), permCodes: [] }, false],
])('%s may quote, or not', (_, more, who, may) => {
  expect(canQuote(supply(more), who)).toBe(may)
})

test.each([
  [1, ['取消货源', '修改货源']],
  ['2', []],
  [3, ['删除货源']],
  [4, ['取消货源']],
  [5, ['取消货源', '修改货源']],
])('in state %s the owner may %s', (status, actions) => {
  expect(supplyActions(supply({ status }), user(1, '1'))).toEqual(actions)
  // This user has the same rights but another company, so ownership alone empties the list.
  expect(supplyActions(supply({ status }), user(2, '2'))).toEqual([])
})
