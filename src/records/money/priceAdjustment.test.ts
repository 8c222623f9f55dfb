// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { firstFault } from '@/utils/validate'
import {
  adjustmentActions,
  adjustmentChecks,
  adjustmentFields,
  isAdjustmentReady,
  newAdjustment,
} from './priceAdjustment'

/**
 * Names no type, so the '1' of `newAdjustment` applies, and with it neither an end nor a number of
 * litres is needed.
 */
const station = { useObjectId: '1601', companyName: '寸滩撬装加油站', goodsId: '3901', price: '6.92' }
const company = { ...station, type: '2' }
const later = { isImmediately: '0' }
const moment = '2026-03-01 00:00:00'

// For type 2, `executeWay` picks the limit that must be filled in: '2' asks for `litre`, anything
// else for `endTime`. An empty `executeWay` still fails there, because the field itself is needed
// too.
test.each([
  [{}, false],
  [station, true],
  [{ ...station, price: '.' }, false],
  [{ ...station, ...later }, false],
  [{ ...station, ...later, executeTime: moment }, true],
  // the field for the time is hidden
  [{ ...station, executeWay: '' }, true],
  [company, false],
  [{ ...company, endTime: moment }, true],
  [{ ...company, endTime: moment, executeWay: '' }, false],
  [{ ...company, endTime: moment, executeWay: '2' }, false],
  [{ ...company, litre: '20000', executeWay: '2' }, true],
  [{ ...company, litre: '20000', executeWay: '2', ...later }, false],
])('an application with %o is ready: %s', (filled, ready) => {
  expect(isAdjustmentReady({ ...newAdjustment, ...filled })).toBe(ready)
})

test('a stored application is complete, whether its codes are texts or numbers', () => {
  for (const [zero, two] of [
    [0, 2],
    ['0', '2'],
  ]) {
    // A stored application carries the name as `useObject`, so `companyName` is taken out to show
    // that `adjustmentFields` fills it from there.
    const { companyName: useObject, ...stored } = company
    // The form compares codes strictly with texts, so numbers must be turned into text, and a 0
    // must become '0' rather than an empty text.
    const codes = { type: two, executeWay: two, isImmediately: zero, litre: 20000 }
    const fields = adjustmentFields({ id: '1', ...stored, ...codes, useObject, executeTime: moment })
    expect(isAdjustmentReady(fields)).toBe(true)
    // the name of a company that is gone can't be filled in
    expect(isAdjustmentReady({ ...fields, companyName: '' }, true)).toBe(true)
  }
})

test.each([
  [station, undefined],
  [{ ...station, price: '0.00' }, '请输入Dravik油价'],
  [{ ...company, litre: '0', executeWay: '2' }, '请输入数量'],
  // the field for the litres is hidden
  [{ ...company, litre: '0' }, undefined],
  [{ ...station, litre: '0', executeWay: '2' }, undefined],
])('an application with %o has the fault %s: no fuel is free', (filled, fault) => {
  expect(firstFault({ ...newAdjustment, ...filled }, adjustmentChecks)?.text).toBe(fault)
})

const people = { createBy: 'maker', approveCurrentUserId: 'next', approveBeforeUserId: 'last' }
const all = ['F12030403', 'F12030404']
// The last column is what the maker gets without any rights: in state 1, 发起审批 needs none, while 修改
// and 删除 drop out.
test.each([
  [1, { maker: '修改 发起审批 删除', other: '修改 发起审批' }, '发起审批'],
  ['2', { maker: '撤回', next: '撤回 审批' }, '撤回'],
  [5, { next: '撤回 审批', last: '撤回 撤销审核' }, '撤回'],
  ['3', { maker: '', next: '', last: '撤销审核' }, ''],
  [4, { maker: '删除', last: '' }, ''],
  [6, { maker: '修改', other: '修改' }, ''],
])('an application in the state %s offers %o, and "%s" without rights', (auditStatus, offers, bare) => {
  const adjustment = { id: '1', ...people, auditStatus }
  for (const [user, actions] of Object.entries(offers)) {
    // The acting user is read from storage, not from the argument, which brings only the rights.
    // It must be set before the actions are asked for.
    storage.set('userId', user)
    // The user is part of the comparison so that a failure shows whose actions differ.
    expect([user, adjustmentActions(adjustment, { permCodes: all }).join(' ')]).toEqual([user, actions])
  }
  // The loop leaves its last user in storage, so the maker has to be set again.
  storage.set('userId', 'maker')
  expect(adjustmentActions(adjustment, undefined).join(' ')).toBe(bare)
})
