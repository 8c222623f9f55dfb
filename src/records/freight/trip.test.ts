import { expect, test } from 'vitest'
import { toTrip, tripFee, tripForm, withLoad, withTerms } from './trip'

const terms = {
  priceType: '2',
  price: '12',
  distance: '',
  paymentType: '1021030',
  goodsValue: '',
  allowLossRate: '',
  ticket: '1',
  settlementMeasuringType: '1',
}
const defaults = { subject: '13', payWays: '2413010' }

test.each([
  [{ priceType: '1' }, '500', '500'],
  [{ priceType: '2' }, '12', '384.00'],
  [{ priceType: '3', distance: '10' }, '0.5', '160.00'],
])('a trip of 32 tonnes with %o at %s costs %s', (way, price, fee) => {
  expect(tripFee(price, { Stowage: '32', distance: '', ...way })).toBe(fee)
})

test('with another load, both fees of a waybill change; new terms change only the first fee and payment', () => {
  const trip = toTrip({
    id: '1',
    vehicleId: '2',
    stowageNum: 30,
    priceType: 2,
    items: [
      { accountSubjectId: '13', unitPrice: 10, subtotalPrice: 300 },
      { accountSubjectId: '14', unitPrice: 2, subtotalPrice: 60 },
    ],
    paymentModes: [{ paymentMode: 1021000, voucherType: 2413020, rate: 100 }],
  })
  const fees = (changed: typeof trip) => changed.billingAccount.map(({ feesAmount }) => feesAmount)
  expect(fees(withLoad(trip, '32'))).toEqual(['320.00', '64.00'])
  const priced = withTerms(trip, terms, defaults)
  expect(fees(priced)).toEqual(['360.00', '60'])
  expect(tripForm(priced).paymentWays).toEqual([{ paymentMode: '1021030', rate: '100', voucherType: '2413020' }])
})

test('a fee without price and amount and an incomplete payment are left out, and their numbers stay free', () => {
  const loading = { accountSubjectId: '14', unitPrice: '', subtotalPrice: '800' }
  const trip = toTrip({
    id: '1',
    items: [{ accountSubjectId: '13' }, { accountSubjectId: '15', unitPrice: 5, subtotalPrice: 5 }, loading],
    paymentModes: [{ paymentMode: 1 }],
  })
  const { chargeItems, paymentWays } = tripForm(trip)
  expect(chargeItems).toEqual([undefined, { accountSubjectId: '15', unitPrice: '5', subtotalPrice: '5' }, loading])
  expect(paymentWays).toEqual([undefined])
})
