/*
 * Checks how a stored waybill becomes a trip, takes new terms and is sent again. The path is
 * toTrip, then an optional change such as withTerms, then tripForm, which works out the amounts at
 * the end. What matters most is that agreed amounts survive unless their price, terms or load
 * really change.
 */
import { expect, test } from 'vitest'
import { type ScheduledVehicle, toTrip, tripFee, tripForm, withTerms } from './trip'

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

// Per tonne it is 12 × 32 = 384.00, and per tonne-kilometre 0.5 × 32 × 10 = 160.00. A price per
// vehicle is returned as typed, hence no decimals.
test.each([
  [{ priceType: '1' }, '500', '500'],
  [{ priceType: '2' }, '12', '384.00'],
  [{ priceType: '3', distance: '10' }, '0.5', '160.00'],
])('a trip of 32 tonnes with %o at %s costs %s', (way, price, fee) => {
  expect(tripFee(price, { Stowage: '32', distance: '', ...way })).toBe(fee)
})

/** A waybill with a discounted freight behind a fee that was typed, and a payment whose share and means are missing. */
const stored = {
  id: '1',
  stowageNum: 36.5,
  priceType: 2,
  distance: null as never,
  items: [
    { accountSubjectId: '14', unitPrice: 0, subtotalPrice: 260 },
    { accountSubjectId: '13', unitPrice: 100, subtotalPrice: 3600 },
    { accountSubjectId: '15', unitPrice: 2, subtotalPrice: 70 },
  ],
  paymentModes: [{ paymentMode: 1021030, voucherType: null as never, rate: null as never }],
}
/**
 * Equal in value to the stored unit price of 100 but written differently, so it must not count as
 * a new price.
 */
const storedTerms = { ...terms, price: '100.00' }
// The stored freight of 3600 is below 36.5 × 100 = 3650 and stays until something changes. A price
// of 12 gives 36.5 × 12 = 438.00, and a load of 35 gives 3500.00 for the freight and 35 × 2 =
// 70.00 for the last fee. The fee of 260 has a unit price of 0 and keeps its typed amount.
test.each<[string, change: (trip: ScheduledVehicle) => ScheduledVehicle, amounts: string[]]>([
  ['nothing changed', trip => trip, ['260', '3600', '70']],
  ['another way of payment', trip => withTerms(trip, storedTerms, defaults), ['260', '3600', '70']],
  ['another price', trip => withTerms(trip, terms, defaults), ['260', '438.00', '70']],
  ['a price of 0', trip => withTerms(trip, { ...terms, price: '0' }, defaults), ['260', '0.00', '70']],
  ['one price for all', trip => withTerms(trip, { ...terms, priceType: '1' }, defaults), ['260', '12', '70']],
  ['another load', trip => ({ ...trip, Stowage: '35' }), ['260', '3500.00', '70.00']],
])('a waybill with %s sends its fees as %o', (_, change, amounts) => {
  const { chargeItems, paymentWays } = tripForm(change(toTrip(stored)))
  expect(chargeItems?.map(fee => [fee?.accountSubjectId, fee?.subtotalPrice])).toEqual([
    ['14', amounts[0]],
    ['13', amounts[1]],
    ['15', amounts[2]],
  ])
  // The missing share becomes 100, but the means stay empty even after withTerms, which fills in
  // the default only where the payment has no way either.
  expect(paymentWays).toEqual([{ paymentMode: '1021030', rate: '100', voucherType: '' }])
})

test('a trip that names neither invoice nor quantity has no invoice, and is settled by what is signed for', () => {
  const unset = { id: '1', priceType: 0, ticket: '', settlementMeasuringType: 0 }
  expect(toTrip(unset)).toMatchObject({ priceType: '', ticket: '0', settlementMeasuringType: '1' })
})

test('a fee without price and amount and an empty payment are left out, and their numbers stay free', () => {
  const loading = { accountSubjectId: '14', unitPrice: '', subtotalPrice: '800' }
  const trip = toTrip({
    id: '1',
    items: [{ accountSubjectId: '13' }, { accountSubjectId: '15', unitPrice: 5, subtotalPrice: 5 }, loading],
    paymentModes: [{}],
  })
  const { chargeItems, paymentWays } = tripForm(trip)
  // The gap keeps the later fees at their index. The last fee has no unit price, but its amount is
  // enough to keep it.
  expect(chargeItems).toEqual([undefined, { accountSubjectId: '15', unitPrice: '5', subtotalPrice: '5' }, loading])
  expect(paymentWays).toEqual([undefined])
})
