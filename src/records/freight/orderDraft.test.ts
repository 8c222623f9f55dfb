import { expect, test } from 'vitest'
import type { User } from '@/records/user'
import { firstFault } from '@/utils/validate'
import { goodsOf, receivingOf, shippingOf } from './freightSections'
import {
  changedOrder,
  emptyOrder,
  newOrder,
  orderChecks,
  type OrderDraft,
  sentOrder,
  takeLine,
  takeParty,
  takeProject,
  takeType,
} from './orderDraft'

const user = { userId: '1', companyId: '1001', companyName: '渝州沥青' } as User
const site = { senderCompanyId: '1001', senderCompanyAddressId: '11' }
const line = { id: '851', unitPrice: 116, priceType: 2, senderCompanyName: '泸州炼厂', consigneeCompanyName: '拌合站' }
/** A complete order by a contract's route, with contacts and times that the user has added. */
function filledOrder(fields: Partial<OrderDraft> = {}): OrderDraft {
  const form = {
    ...newOrder('1', user),
    carrier: { id: '2001', name: '蓉通' },
    projectId: '801',
    projectName: '年度运输',
    contractId: '81',
    lineId: '851',
  }
  takeLine(form, line)
  const { shippingInfo, receivingInfo, priceInfo } = form.sections
  const sections = {
    shippingInfo: { ...shippingInfo!, senderContact: '周敏', deliveryDate: '2026-12-24 08:00' },
    receivingInfo: { ...receivingInfo!, consigneeContact: '冯工', arrivalDate: '2026-12-25 08:00' },
    goodsInfo: goodsOf({}),
    priceInfo,
  }
  return { ...form, notice: true, sections, ...fields }
}

const noSections = { shippingInfo: undefined, receivingInfo: undefined, priceInfo: undefined }
const noLine = { lineId: '', sections: noSections }
const noProject = { ...noLine, projectId: '', projectName: '', contractId: '' }
test.each<[choice: string, take: (form: OrderDraft) => void, left: object]>([
  [
    'order of a carrier',
    form => takeType(form, '2', user),
    { ...noProject, notice: false, principal: { id: '' }, carrier: { id: '1001' } },
  ],
  [
    'carrier',
    form => takeParty(form, { id: '5', type: 1, customerCompanyId: '2002', name: '两江源' }),
    { ...noProject, principal: { id: '1001' }, carrier: { id: '2002' } },
  ],
  [
    'project',
    form => takeProject(form, { id: '802', name: '零单', contractId: '82' }),
    { ...noLine, contractId: '82' },
  ],
  [
    'route',
    form => takeLine(form, { id: '852', unitPrice: 120 }),
    { notice: false, sections: { priceInfo: { price: '120' } } },
  ],
])('another %s clears the fields of the former one, also the price', (_, take, left) => {
  const form = filledOrder()
  take(form)
  expect(form).toMatchObject(left)
})

test('a sender that the user has chosen in place of that of a route stays when the route goes', () => {
  const form = filledOrder()
  form.sections.shippingInfo = shippingOf({ ...site, senderCompanyName: '江北沥青' })
  takeProject(form, { id: '802', name: '零单', contractId: '82' })
  expect(form.sections).toMatchObject({ shippingInfo: { senderCompanyName: '江北沥青' }, receivingInfo: undefined })
})

const { sections } = filledOrder()
const without = (section: keyof typeof sections) => ({ sections: { ...sections, [section]: undefined } })
test.each<[string, Partial<OrderDraft>, fault?: string, ofPlatform?: string]>([
  ['all required fields', {}],
  ['no carrier', { carrier: { id: '', name: '' } }, '请选择承运方', '请选择承运方'],
  ['no sender', without('shippingInfo'), '请输入或选择发货信息', '请输入或选择发货信息'],
  ['no consignee', without('receivingInfo'), '请输入或选择收货信息'],
  ['no goods', without('goodsInfo'), '请输入货物信息', '请输入货物信息'],
  ['no price', without('priceInfo'), '请输入价格信息'],
  [
    'an arrival before the departure',
    { sections: { ...sections, receivingInfo: receivingOf({ arrivalDate: '2026-12-23 08:00' }) } },
    '发货时间不能大于收货时间',
  ],
])('an order with %s', (_, fields, fault, ofPlatform) => {
  expect(firstFault(filledOrder(fields), orderChecks(false))?.text).toBe(fault)
  expect(firstFault(filledOrder({ ...fields, orderType: '3' }), orderChecks(false))?.text).toBe(ofPlatform)
})

test('an order from a quotation needs a contact on both sides', () => {
  const form = filledOrder()
  form.sections.receivingInfo!.consigneeContact = ''
  expect(firstFault(form, orderChecks(true))?.text).toBe('请输入收货联系人')
  form.sections.shippingInfo!.senderContact = ''
  expect(firstFault(form, orderChecks(true))?.text).toBe('请输入发货联系人')
})

test('only an order from a site of its sender gets a plan; a changed order keeps its plan', () => {
  const atSite = { sections: { ...sections, shippingInfo: shippingOf(site) } }
  const elsewhere = { sections: { ...sections, shippingInfo: shippingOf({ senderCompanyId: '1001' }) } }
  expect(sentOrder(filledOrder(atSite)).notice).toBe(1)
  expect(sentOrder(filledOrder(elsewhere)).notice).toBe(0)
  expect(sentOrder(filledOrder({ ...atSite, orderType: '2' })).notice).toBe(0)
  const order = { id: '5', principalCompanyId: '1001', carryCompanyId: '2001', status: 2, notice: '1' }
  const changed = { ...emptyOrder(), ...changedOrder(order as Parameters<typeof changedOrder>[0]) }
  expect(sentOrder(changed, '5')).toMatchObject({ id: '5', notice: 1, principalCompanyId: '1001' })
})
