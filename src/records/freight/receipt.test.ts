/*
 * Checks which steps a receipt offers to its carrier and its principal in each state, and the text
 * that urges a carrier to return it. The steps depend on the state, the user's company and the
 * user's rights.
 */
import { expect, test } from 'vitest'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { type Receipt, receiptRowStep, receiptSteps, urgeForm, urgeText } from './receipt'

const codes = ['F030702', 'F030703', 'F030704', 'F030705', 'F030706']
const user = (companyId: string, permCodes?: string[]) => ({ companyId, permCodes }) as User
/**
 * Company 2001 carries and 1001 is the principal unless a test overrides them.
 */
const receipt = (more: Partial<Receipt>) =>
  ({ id: '7', carryCompanyId: '2001', principalCompanyId: '1001', ...more }) as Receipt

// The states mix numbers and strings because codes are compared regardless of type.
test.each<[status: Value, carrier: string, principal: string]>([
  [1, '回收登记', '催促回单'],
  [2, '撤销登记 邮寄登记', '撤销登记'],
  ['3', '撤销登记', '接收登记'],
  [4, '撤销登记', '撤销登记 发放登记'],
  ['5', '撤销登记', '撤销登记'],
])('in state %s a receipt offers the carrier "%s", and the principal "%s"', (status, carrier, principal) => {
  const steps = (companyId: string, rights?: string[]) =>
    receiptSteps(receipt({ status }), user(companyId, rights)).join(' ')
  expect([steps('2001', codes), steps('1001', codes)]).toEqual([carrier, principal])
  // without rights, only the step that needs none is offered
  const free = (offered: string) => (offered.includes('撤销登记') ? '撤销登记' : '')
  // An empty list of rights and a missing one must both grant nothing.
  expect([steps('2001', []), steps('1001')]).toEqual([free(carrier), free(principal)])
  expect(receiptSteps(receipt({ status }), undefined)).toEqual([])
})

test('a company that is carrier and principal sees the steps of both, and a row shows one of them', () => {
  // The carrier stays 2001, so one company now has both roles.
  const own = receipt({ status: 1, principalCompanyId: '2001' })
  const both = user('2001', codes)
  expect(receiptSteps(own, both)).toEqual(['回收登记', '催促回单'])
  expect(receiptRowStep(own, both)).toBe('催促回单')
  // In state 5 only the withdrawal is offered, and a row leaves that out, so no step remains.
  expect(receiptRowStep({ ...own, status: 5 }, both)).toBeUndefined()
})

test('the message to a carrier names what the receipt tells', () => {
  const known = receipt({
    consigneeProvinceName: '重庆市',
    consigneeCityName: '市辖区',
    consigneeDistrictName: '渝北区',
    carryCompanyName: '蓉通',
    orderCode: 'DD1',
    carrayContact: '王海波',
    carrayContactPhone: '13800000003',
  })
  const rest = '尚未接收到纸质回单原件，请尽快提交。若已寄出，请忽略本条短信。'
  // The city 市辖区 is dropped from the place.
  expect(urgeText(urgeForm(known))).toBe(`重庆市 渝北区的订单（DD1），${rest}蓉通（王海波 13800000003）`)
  // Missing values become empty text, so the brackets stay but no "undefined" gets into the
  // message.
  expect(urgeText(urgeForm(receipt({})))).toBe(`的订单（），${rest}（）`)
})
