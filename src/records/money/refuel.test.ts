/*
 * The tests cover the sums of a refuelling, its actions for staff and drivers, and the text of a
 * distance. The sums are checked in a chain, where the price of the litres feeds the paid amount
 * and both lead back to the discount. Separate cases show when stored sums win over calculated
 * ones.
 */
import { expect, test } from 'vitest'
import type { User } from '@/records/user'
import { discount, amountPaid, priceOfLitres, type Refuel, refuelActions, distanceText } from './refuel'

test.each([
  ['12.5', '7.68', '', '96.00', '96.00'],
  // half a cent is rounded up
  ['10.5', '7.21', '', '75.71', '75.71'],
  ['100.1', '1', '0.1', '100.10', '100.00'],
  ['', '', '', '0.00', '0.00'],
  ['.', '7.21', '.', '0.00', '0.00'],
  // the discount may be larger than the price: the reviewer decides about that
  ['1', '7.2', '10', '7.20', '-2.80'],
])('%s litres at %s yuan with %s off cost %s, and %s is paid', (fuelQuantity, unitPrice, salePrice, due, left) => {
  const expectedPrice = priceOfLitres({ fuelQuantity, unitPrice })
  const price = amountPaid({ expectedPrice, salePrice })
  expect([expectedPrice, price]).toEqual([due, left])
  // Compared as numbers, since the discount comes back with two decimals: 100.10 less 100.00 gives
  // 0.10 for a typed 0.1. A lone "." counts as 0.
  expect(Number(discount({ expectedPrice, price }))).toBe(Number(salePrice === '.' ? 0 : salePrice))
})

test('the agreed sums of a stored refuelling stay until an amount behind them changes', () => {
  // These sums deliberately don't add up: 100 × 7.35 is 735.00, and 734.98 less 20 is 714.98. A
  // recalculation would therefore show.
  const agreed = { fuelQuantity: 100, unitPrice: '7.35', expectedPrice: '734.98', salePrice: 20, price: '700' }
  // "100.0" equals the stored 100 by value, so a different spelling alone doesn't discard the
  // agreed price.
  expect(priceOfLitres({ fuelQuantity: '100.0', unitPrice: '7.35' }, agreed)).toBe('734.98')
  expect(priceOfLitres({ fuelQuantity: '100.0', unitPrice: '7.3' }, agreed)).toBe('730.00')
  expect(amountPaid({ expectedPrice: '734.98', salePrice: '20.00' }, agreed)).toBe('700')
  expect(amountPaid({ expectedPrice: '734.98', salePrice: '' }, agreed)).toBe('734.98')
  expect(discount({ expectedPrice: '734.98', price: '700.00' }, agreed)).toBe('20')
})

const user = (type: number, ...permCodes: string[]) => ({ type, permCodes }) as User
const staff = user(2, 'F070203', 'F070204', 'F070205', 'F070206')
const driver = user(3)
const cash = { way: '1', payWay: 1 }
/**
 * Way 3 rules out 修改, and payment 3 rules out both review steps, whatever the permissions. With
 * payment 4, the review steps return.
 */
const code = { way: 3, payWay: '3' }
const fresh = { auditStatus: '1' }
const passed = { auditStatus: 2 }
const failed = { auditStatus: 3 }

test.each<[string, Partial<Refuel>, User | undefined, string]>([
  ['a new one', { ...cash, ...fresh }, staff, '修改 审核 删除'],
  ['a new one', { ...cash, auditStatus: 0 }, staff, '修改 审核 删除'],
  ['a new one', { ...cash, ...fresh }, driver, '修改 删除'],
  ['a new one', { ...cash, ...fresh }, user(2), ''],
  ['a new one', { ...cash, ...fresh }, undefined, ''],
  ['a passed one', { ...cash, ...passed }, staff, '修改 撤销审核'],
  ['a passed one', { ...cash, ...passed }, driver, '修改'],
  ['one with a claim', { ...cash, ...passed, finishCheckId: '1310' }, staff, '修改'],
  ['a refused one', { ...cash, ...failed }, staff, '修改 撤销审核 删除'],
  ['one paid with a code', { ...code, ...fresh }, staff, '删除'],
  ['one paid with a code', { ...code, ...failed }, staff, '删除'],
  ['one entered afterwards', { way: 3, payWay: 4, ...fresh }, staff, '审核 删除'],
])('%s %o offers %o: %s', (_, refuel, who, actions) => {
  expect(refuelActions({ id: '1', ...refuel }, who).join(' ')).toBe(actions)
})

// From 1 km on, decimals after the second are cut before rounding: 12.3456 becomes 12.34, then
// 12.3. Above 100, no decimals are left.
test.each([
  [0, '0m'],
  [0.999, '999m'],
  [1.5, '1.5km'],
  [12.3456, '12.3km'],
  [12.36, '12.4km'],
  [123.456, '123km'],
])('the distance of a station at %f kilometres is written %s', (kilometres, text) =>
  expect(distanceText(kilometres)).toBe(text),
)
