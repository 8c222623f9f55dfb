/*
 * Checks what a waybill offers to a driver, its carrier, its principal and a stranger, and how its
 * weights and its differing replies are read. The cases vary a partial waybill whose carrier is
 * company 2001 and whose principal is company 1001. Rights and company are tested apart: the users
 * derived from the carrier share its codes but belong to other companies.
 */
import { expect, test } from 'vitest'
import type { Value } from '@/records/record'
import {
  canCancelBooking,
  canCorrectWeights,
  canRecoverReceipt,
  lossOf,
  toWaybill,
  type Waybill,
  waybillAction,
  waybillReview,
  weightsOf,
} from './waybill'

const waybill = (more: Partial<Waybill>) => ({ carrierId: '2001', principalCompanyId: '1001', ...more }) as Waybill
const user = (type: number, companyId: string, ...permCodes: string[]) => ({ type, companyId, permCodes })

/**
 * Has no permission codes, yet is expected to get the actions of a trip, so these must not depend
 * on codes for a driver.
 */
const driver = user(3, '2001')
const carrier = user(2, '2001', 'F030302', 'F030303', 'F030304', 'F030305', 'F030309', 'F030310', 'F030702')
const other = { ...carrier, companyId: '2002' }
const principal = { ...carrier, companyId: '1001' }

// An expectation left out of a row is undefined, meaning that no action is offered. With pick 1 in
// state 2, the driver has to queue or book before loading, and the carrier gets nothing; in state
// 3 both may load.
test.each<[Partial<Waybill>, driver?: string, carrier?: string]>([
  [{ status: 1 }, '确认接单', '确认接单'],
  [{ status: 2, pick: 0 }, '装货发车', '装货发车'],
  [{ status: 2 }, '装货发车', '装货发车'],
  [{ status: '2', pick: '1', queue: '1' }, '我要排队'],
  [{ status: 2, pick: 1, queue: 2 }, '预约取号'],
  [{ status: 2, pick: 1 }],
  [{ status: 3, pick: 1, queue: 2 }, '装货发车', '装货发车'],
  [{ status: 4 }, '卸货签收', '卸货签收'],
  [{ status: 5 }],
  [{ status: 5, claim: '费用报销' }, '费用报销', '费用报销'],
  [{ status: 6 }],
])('%o offers a driver %s and the carrier %s', (state, forDriver, forCarrier) => {
  expect(waybillAction(waybill(state), driver)).toBe(forDriver)
  expect(waybillAction(waybill(state), carrier)).toBe(forCarrier)
  // Rows with a claim are skipped here, so nothing is fixed about what another company sees for
  // them.
  if (!state.claim) expect(waybillAction(waybill(state), other)).toBeUndefined()
  expect(waybillAction(waybill(state), undefined)).toBeUndefined()
})

test('carrier and principal each review a waybill, and can withdraw only their own review', () => {
  const reviewed = (carrayBusiAuditStatus?: number) =>
    waybill({ status: 5, carrayBusiAuditStatus, principalBusiAuditStatus: 1 })
  // A missing status and 0 count as not yet reviewed, like 1; from 2 on the review can be
  // withdrawn.
  expect([undefined, 0, 1, 2, 3].map(audit => waybillReview(reviewed(audit), carrier))).toEqual([
    '业务审核',
    '业务审核',
    '业务审核',
    '撤销业务审核',
    '撤销业务审核',
  ])
  // Withdrawing needs a further right: with F030309 alone, the same state 3 still offers the
  // review.
  expect(waybillReview(reviewed(3), { ...carrier, permCodes: ['F030309'] })).toBe('业务审核')
  // The carrier's status is 2 here, but the principal's own is 1, and that one decides.
  expect(waybillReview(reviewed(2), principal)).toBe('业务审核')
  expect(waybillReview(reviewed(1), other)).toBeUndefined()
  expect(waybillReview(waybill({ status: 4, carrayBusiAuditStatus: 1 }), carrier)).toBeUndefined()
  expect(waybillReview(reviewed(1), { ...carrier, permCodes: undefined })).toBeUndefined()
})

test('the other actions of a waybill depend on its state, its reviews and the user', () => {
  // A principal's status of 3 leaves the weights open to correction, whereas 2 closes them, as the
  // next cases show.
  const open = { status: 5, carrayBusiAuditStatus: 1, principalBusiAuditStatus: 3 }
  expect([driver, carrier, other].map(who => canCorrectWeights(waybill(open), who))).toEqual([true, true, false])
  expect(canCorrectWeights(waybill({ ...open, principalBusiAuditStatus: 2 }), driver)).toBe(false)
  expect(canCorrectWeights(waybill({ ...open, status: 4 }), driver)).toBe(false)

  const passed = waybill({ ...open, carrayBusiAuditStatus: 2, receiptId: '7', receiptStatus: 1 })
  // The principal holds the same codes as the carrier, so it is refused for its company, not for
  // lack of a right.
  expect([driver, carrier, principal].map(who => canRecoverReceipt(passed, who))).toEqual([false, true, false])
  expect(canRecoverReceipt({ ...passed, receiptStatus: 2 }, carrier)).toBe(false)

  const booked = waybill({ status: 3, pick: 1, queue: 2 })
  // The carrier could load this waybill in the same state, but giving up the booking is left to
  // the driver.
  expect([driver, carrier].map(who => canCancelBooking(booked, who))).toEqual([true, false])
})

// A stored 0 means different things by state: in state 3 it shows as a dash, in state 4 a picked 0
// is a real weight. The signed weight and the loss stay dashes until state 5, even if a loss of 0
// is stored.
test.each<[string, Partial<Waybill>, picked: string, signed: string, loss: Value]>([
  ['before it is loaded', { status: 3, pickNum: 0, signNum: 0, lossNum: 0 }, '--', '--', '--'],
  ['on its way', { status: '4', pickNum: '30.26', lossNum: 0 }, '30.26吨', '--', '--'],
  ['loaded with nothing', { status: 4, pickNum: 0 }, '0吨', '--', '--'],
  ['delivered without weights', { status: 5 }, '--', '--', '--'],
  ['delivered in full', { status: 5, pickNum: 30.26, signNum: 30.26, lossNum: 0 }, '30.26吨', '30.26吨', 0],
  ['delivered in part', { status: 5, pickNum: 30, signNum: 29.5, lossNum: 0.5 }, '30吨', '29.5吨', 0.5],
])('the weights of a load %s', (_, state, picked, signed, loss) => {
  expect(weightsOf(waybill(state))).toEqual({ picked, signed })
  // The loss comes back as the bare value without a unit, and toBe tells the number 0 from a text.
  expect(lossOf(waybill(state))).toBe(loss)
})

test('the list, the search and the detail give the same waybill', () => {
  // The replies name the carrier, the street and the loading site by different keys; toWaybill
  // must bring them to one set, on which the other functions can rely.
  const row = { id: '1', carrayCompanyId: '2001', carrayCompanyName: '蓉通', addressId: '501', entranceId: '5011' }
  const found = { id: '1', carryCompanyId: '2001', carryCompanyName: '蓉通', senderStreetName: '港城路16号' }
  const site = { senderCompanyAddressId: '501', senderAddressEntranceId: '5011' }
  const expected = {
    carrierId: '2001',
    carrierName: '蓉通',
    senderStreet: '港城路16号',
    site: { addressId: '501', entranceId: '5011' },
  }
  for (const reply of [
    { ...row, senderAddressName: '港城路16号' },
    { ...row, senderStreetName: '港城路16号' },
    { ...found, ...site },
  ])
    expect(toWaybill(reply as Parameters<typeof toWaybill>[0])).toMatchObject(expected)
})
