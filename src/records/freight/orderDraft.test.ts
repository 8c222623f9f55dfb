/*
 * Tests how an order draft is checked and turned into the record that is sent. The cases start
 * from one filled draft and swap whole sections, then look at the first fault or at the plan flag.
 * Later cases cover the contacts of a new order and when a plan is kept.
 */
import { expect, test } from 'vitest'
import type { User } from '@/records/user'
import { firstFault } from '@/utils/validate'
import { goodsOf, receivingOf, shippingOf } from './freightSections'
import { changedOrder, emptyOrder, newOrder, orderChecks, type OrderDraft, sentOrder } from './orderDraft'
import { sectionsOfLine } from './orderForm'

const user = { userId: '1', companyId: '1001', companyName: '渝州沥青' } as User
const site = { senderCompanyId: '1001', senderCompanyAddressId: '11' }
const sections = {
  shippingInfo: shippingOf({ senderContact: '周敏', deliveryDate: '2026-12-24 08:00' }),
  receivingInfo: receivingOf({ consigneeContact: '冯工', arrivalDate: '2026-12-25 08:00' }),
  goodsInfo: goodsOf({}),
  priceInfo: sectionsOfLine({ id: '851', priceType: 2 }).priceInfo,
}
/**
 * `fields` replaces top-level values whole, so a case that changes one section has to spread the
 * others again. The true notice is only a wish: sentOrder decides through hasPlan.
 */
const filledOrder = (fields: Partial<OrderDraft> = {}): OrderDraft => ({
  ...newOrder('1', user),
  carrier: { id: '2001', name: '蓉通' },
  notice: true,
  sections,
  ...fields,
})

const without = (section: keyof typeof sections) => ({ sections: { ...sections, [section]: undefined } })
// A row without a fault text expects none. Orders of type 3 skip the checks of consignee, times
// and price, so the last column is filled only for carrier, sender and goods.
test.each<[string, Partial<OrderDraft>, fault?: string, ofPlatform?: string]>([
  ['all required fields', {}],
  ['no carrier', { carrier: { id: '', name: '' } }, '请选择承运方', '请选择承运方'],
  ['no sender', without('shippingInfo'), '请输入或选择发货信息', '请输入或选择发货信息'],
  ['no consignee', without('receivingInfo'), '请输入或选择收货信息'],
  ['no goods', without('goodsInfo'), '请输入货物信息', '请输入货物信息'],
  ['no price', without('priceInfo'), '请输入价格信息'],
  [
    'a price for an unknown quantity',
    { sections: { ...sections, priceInfo: sectionsOfLine({ id: '851' }).priceInfo } },
    '请输入价格信息',
  ],
  [
    'an arrival before the departure',
    { sections: { ...sections, receivingInfo: receivingOf({ arrivalDate: '2026-12-23 08:00' }) } },
    '发货时间不能大于收货时间',
  ],
])('an order with %s', (_, fields, fault, ofPlatform) => {
  // False turns off the contact checks. With true, the last row would fail on its missing
  // consignee contact before its dates are compared.
  expect(firstFault(filledOrder(fields), orderChecks(false))?.text).toBe(fault)
  expect(firstFault(filledOrder({ ...fields, orderType: '3' }), orderChecks(false))?.text).toBe(ofPlatform)
})

test('a new order needs a contact on both sides, also where a route has brought none', () => {
  const form = filledOrder({ sections: { ...sections, receivingInfo: receivingOf({}) } })
  expect(firstFault(form, orderChecks(true))?.text).toBe('请输入收货联系人')
  // The consignee's contact is still missing, but the sender's check stands earlier in the list
  // and so gives the first fault.
  form.sections.shippingInfo = shippingOf({})
  expect(firstFault(form, orderChecks(true))?.text).toBe('请输入发货联系人')
})

test('only an order from a site of its sender gets a plan; a changed order keeps its plan', () => {
  const atSite = { sections: { ...sections, shippingInfo: shippingOf(site) } }
  const elsewhere = { sections: { ...sections, shippingInfo: shippingOf({ senderCompanyId: '1001' }) } }
  expect(sentOrder(filledOrder(atSite)).notice).toBe(1)
  expect(sentOrder(filledOrder(elsewhere)).notice).toBe(0)
  expect(sentOrder(filledOrder({ ...atSite, orderType: '2' })).notice).toBe(0)
  // This order has neither a sender id nor a site, so canPlan would refuse it. Its plan stays
  // because notice '1' marks it as planned and its sender is the same as in `former`.
  const order = { id: '5', principalCompanyId: '1001', carryCompanyId: '2001', status: 2, notice: '1' }
  const changed = { ...emptyOrder(), ...changedOrder(order as Parameters<typeof changedOrder>[0]) }
  expect(sentOrder(changed, '5')).toMatchObject({ id: '5', notice: 1, principalCompanyId: '1001' })
})
