import { expect, test } from 'vitest'
import { difference, isFilled, limitDecimals, netWeight, plainTotal, product, reckoned, sum, toMoney } from './amounts'

test.each([
  ['12.3456', '12.345'],
  ['7a', '7'],
  ['.5', '0.5'],
  ['.', '.'],
  ['', ''],
  ['1.2.3', '1.2'],
  ['12.', '12', 0],
  ['007.5', '7.5'],
  ['0.5', '0.5'],
  [' 12,500.00 ', '12500.00'],
])('typing %s leaves %s', (typed, kept, places = 3) => expect(limitDecimals(typed, places)).toBe(kept))

test.each([
  ['30.12', '14.005', '16.115'],
  ['20', '', '20.000'],
  ['.', '10', '-10.000'],
  ['10', '15.5', '-5.500'],
  ['0.3', '0.1', '0.200'],
])('gross %s and tare %s leave %s', (rough, tare, net) => expect(netWeight(rough, tare)).toBe(net))

test('sums and products of amounts are exact', () => {
  expect([sum('0.1', 0.2, null, '.'), difference(1, 0.9), product('1.1', '1.1')]).toEqual(['0.3', '0.1', '1.21'])
  expect(toMoney('1.005')).toBe('1.01')
  expect([toMoney(product('10.5', 7.21)), plainTotal('10.5', 7.21), plainTotal('', 5)]).toEqual([
    '75.71',
    '75.70',
    '0.00',
  ])
  expect(['.', '', null, 0, '0'].map(isFilled)).toEqual([false, false, false, true, true])
})

test.each([
  { title: 'none of its factors has changed', present: ['350.0', 34], left: '12000' },
  { title: 'a factor has changed', present: ['360', 34], left: '12240.00' },
  { title: 'nothing was agreed', agreed: '', present: ['350', 34], left: '11900.00' },
])('where $title, the freight is $left', ({ agreed = 12000, present, left }) =>
  expect(reckoned(agreed, ['350', '34.000'], present, plainTotal)).toBe(left),
)
