/*
 * Tests how goods and price terms become the freight of the order that is sent, from a stored
 * order, a quotation or a contract route. It also follows sections that are too empty to show,
 * whose values must still go back unchanged. Expected amounts are texts, as the form sends them.
 */
import { expect, test } from 'vitest'
import type { Order } from './order'
import { changedOrder, emptyOrder, sentOrder } from './orderDraft'
import { filledSections, orderForm, type OrderSections, sectionsOfLine, sectionsOfQuote } from './orderForm'
import type { GoodsSupply } from './supply'

const own = {
  id: '5',
  goodsSupplyQuoteId: '',
  principalCompanyId: '1',
  carryCompanyId: '2',
  orderType: '1',
  notice: true,
  urgentLevel: '',
  comment: '',
  salesUserId: '',
  processId: '',
  projectId: '',
  contractId: '',
  lineId: '',
}
const goodsInfo = {
  goodsId: '1',
  goodsName: '',
  goodsNum: '30.5',
  vehicleNum: '3',
  vehicleNeeds: '',
  vehicleNeedsName: '',
}

// The stored 600 differs from 30.5 × 20 = 610, so the first two rows prove that an agreed freight
// isn't recalculated. Only a change that affects the price does that: 31 × 20 = 620.00 by goods,
// or 3 × 20 = 60.00 by vehicles.
test.each<[string, change: (sections: OrderSections) => void, freight: string]>([
  ['nothing else', () => {}, '600'],
  ['more vehicles, by which it is not priced', ({ goodsInfo }) => (goodsInfo!.vehicleNum = '4'), '600'],
  ['more goods', ({ goodsInfo }) => (goodsInfo!.goodsNum = '31'), '620.00'],
  ['another way of calculating', ({ priceInfo }) => (priceInfo!.priceType = '1'), '60.00'],
])('an agreed freight after a changed remark and %s', (_, change, subtotalPrice) => {
  const order = {
    id: '5',
    priceType: 2,
    goodsNum: 30.5,
    vehicleNum: 3,
    chargeItems: [
      { accountSubjectId: '14', subtotalPrice: 800 },
      { accountSubjectId: '13', unitPrice: 20, subtotalPrice: 600 },
    ],
  } as Order
  const sections = filledSections(order)
  expect(sections.receivingInfo).toBeUndefined()
  // The price comes from the item with subject 13, though another fee stands before it.
  expect(sections.priceInfo?.price).toBe('20')
  change(sections)
  expect(orderForm({ ...own, comment: '走环线' }, sections)).toMatchObject({
    notice: 1,
    consigneeCompanyName: '',
    chargeItems: [
      { accountSubjectId: '14', unitPrice: '', subtotalPrice: '800' },
      { accountSubjectId: '13', unitPrice: '20', subtotalPrice },
    ],
  })
})

const rest = { consigneeContact: '冯工', consigneeContactPhone: '13800000009', arrivalDate: '2026-12-25 08:00' }
const loss = { goodsValue: '3500', allowLossRate: '3' }
const chargeItems = [{ accountSubjectId: '14', unitPrice: '', subtotalPrice: '800' }]
// A contact, phone and date alone don't show the consignee, nor do goods value and loss rate alone
// show the price.
test.each<[string, Partial<Order>, shown: string[]]>([
  ['neither a place nor a name, and no price', { ...rest, ...loss }, []],
  ['a name', { ...rest, consigneeCompanyName: '拌合站' }, ['receivingInfo']],
  ['fees', { ...loss, chargeItems }, ['priceInfo']],
])('an order of the platform with %s shows that, and all goes back as it came', (_, stored, shown) => {
  const order = { id: '5', orderType: 3, ...stored } as Order
  // Hidden sections must have no key at all. sentOrder spreads the sections over `former`, so a
  // key holding undefined would wipe out the stored values.
  expect(Object.keys(filledSections(order))).toEqual(['shippingInfo', 'goodsInfo', ...shown])
  expect(sentOrder({ ...emptyOrder(), ...changedOrder(order) })).toMatchObject({
    ...stored,
    distance: shown[0] === 'priceInfo' ? '0' : '',
  })
})

// Type 2 gives 30.5 × 20 = 610.00, type 3 also multiplies by the distance, 610 × 1.5 = 915.00, and
// type 1 counts vehicles, 3 × 20 = 60.00.
test.each([
  [{ priceType: 2 }, '610.00'],
  [{ priceType: '3', distance: 1.5 }, '915.00'],
  [{ priceType: 1 }, '60.00'],
])('a quotation of 20 for a supply with %o gives a freight of %s', (terms, subtotalPrice) => {
  const supply = { id: '7', goodsNum: 30.5, vehicleNum: 3, ...terms } as GoodsSupply
  const sections = sectionsOfQuote(supply, { id: '7', quoteId: '9', price: 20 })
  expect(orderForm(own, sections).chargeItems).toEqual([{ accountSubjectId: '13', unitPrice: '20', subtotalPrice }])
})

// The route brings a unit price but no quantity, so the freight can only be worked out once goods
// are added: 30.5 × 118.5 = 3614.25.
test('the freight of a contract route follows goods that are chosen after it; missing coordinates are not sent', () => {
  const line = { id: '8', priceType: 2, unitPrice: 118.5, paymentMode: 1021030, senderLongitude: '106.6' }
  const form = orderForm(own, { ...sectionsOfLine(line), goodsInfo })
  expect([form.senderLongitude, form.senderLatitude, form.consigneeLongitude]).toEqual(['106.6', undefined, undefined])
  const { chargeItems, paymentWays } = form
  expect(chargeItems?.[0].subtotalPrice).toBe('3614.25')
  expect(paymentWays).toEqual([{ paymentMode: '1021030', rate: '100', settleDate: '', voucherType: '2413010' }])
})
