/*
 * Checks the freight for each way of pricing, the refusal of new terms that a load can't support,
 * and the shares of a payment.
 */
import { expect, test } from 'vitest'
import { freightTotal, newFreightFault, paymentFault, paymentLine } from './price'

const goods = { goodsNum: '30.125', vehicleNum: '2' }

// The total is rounded to two decimals: 30.125 tonnes at 25 make 753.125, hence 753.13. With a
// distance of 1.2 they make 903.75.
test.each([
  [{ priceType: '2' }, '25', '753.13'],
  [{ priceType: 1 }, '25.5', '51.00'],
  [{ priceType: '3', distance: '1.2' }, '25', '903.75'],
  // a distance of 0 counts as missing, and so does a price that is only a point
  [{ priceType: '3', distance: '0' }, '25', undefined],
  [{ priceType: '2' }, '.', undefined],
  [{ priceType: '' }, '25', undefined],
])('%o at %s costs %s', (terms, price, total) => {
  expect(freightTotal(price, { ...goods, ...terms })).toBe(total)
})

test.each([
  [{ priceType: '1' }, { goodsNum: 30 }, '订单没有载具数量，不能按整车核算'],
  [{ priceType: '1' }, { goodsNum: 30, vehicleNum: '0' }, '订单没有载具数量，不能按整车核算'],
  [{ price: '26' }, { vehicleNum: 2 }, '订单没有货物重量，只能按整车核算'],
  [{ price: '26' }, { goodsNum: 30 }, false],
  [{ priceType: '1' }, { vehicleNum: 2 }, false],
  // unchanged
  [{ price: '25.00' }, {}, false],
])('new terms of %o for a load of %o: %s', (more, load, fault) => {
  // Terms are compared as numbers, so the empty distance equals '0' and '25.00' equals '25'. Only
  // what a row changes can count as new.
  const former = { priceType: '2', price: '25', distance: '0' }
  expect(newFreightFault({ ...former, distance: '', ...more }, former, load)).toBe(fault)
})

test('the parts of a payment must add up to 100 %', () => {
  const part = (rate: string) => paymentLine({ paymentType: '1', payWays: '2', rate })
  expect(paymentFault([part('90'), part('10')])).toBe(false)
  expect(paymentFault([part('50'), part('40')])).toEqual({ text: '结算方式总占比不等于100%', row: '占比' })
  // A new line has a rate of 100, so these two add up to 200. The missing way of payment is still
  // reported, because the lines are checked before their sum.
  expect(paymentFault([part('100'), paymentLine()])).toEqual({ text: '请选择第2项的结算方式', row: '结算方式#2' })
})
