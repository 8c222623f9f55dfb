// @vitest-environment happy-dom
import { beforeEach, expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { linesOf } from '@/records/examine'
import { examineActions, documentKinds, standOf } from './kinds'

// `examineActions` reads the user from storage and compares it with the approvers, so '5' must be
// there before a test runs: an approver '5' is this user, '18' is somebody else.
beforeEach(() => storage.set('userId', '5'))

/* The states in which the current approver can decide, and in which the last approver can take the decision back. */
test.each([
  { kind: 3, field: 'auditStatus', decide: [2, 5], takeBack: [3, 5] },
  { kind: 4, field: 'auditStatus', decide: [2, 5], takeBack: [] },
  { kind: 5, field: 'auditStatus', decide: [2, 5], takeBack: [3, 5] },
  { kind: 6, field: 'auditStatus', decide: [2, 5], takeBack: [3, 5] },
  { kind: 11, field: 'status', decide: [2, 3], takeBack: [3, 4] },
  { kind: 12, field: 'status', decide: [2, 3], takeBack: [4] },
  { kind: 13, field: 'settlementStatus', decide: [2, 3], takeBack: [3] },
])('the steps of a document of kind $kind depend on its $field', ({ kind, field, decide, takeBack }) => {
  // Tries the states 0 to 10 and keeps those that offer at least one step. `status: 1` comes
  // first, so it opens the kinds with `untilDone`, yet gives way to the tried state where `status`
  // is itself the state field, as for kinds 11 and 12.
  const offers = (approver: object) =>
    Array.from({ length: 11 }, (_, state) => state).filter(
      state => examineActions(documentKinds[kind], { status: 1, [field]: state, ...approver }).length,
    )
  // Naming a single approver tells the two steps apart, though only the length of the offer is
  // looked at: with just the current approver set, 撤销审批 can't be offered.
  expect(offers({ approveCurrentUserId: '5' })).toEqual(decide)
  expect(offers({ approveBeforeUserId: '5' })).toEqual(takeBack)
  expect(offers({ approveCurrentUserId: '18', approveBeforeUserId: '18' })).toEqual([])
})

test('an approver with two steps in a row sees both buttons; a finished application has none', () => {
  const own = { approveBeforeUserId: '5', approveCurrentUserId: '5', auditStatus: '5', status: '1' }
  // State 5 is in both `deciding` and `decided` of these kinds, and it matches here though it
  // comes as text.
  expect(examineActions(documentKinds[6], own)).toEqual(['撤销审批', '审批'])
  expect(examineActions(documentKinds[3], own)).toEqual(['撤销审批', '审批'])
  // Kind 3 has `untilDone`, so a `status` other than 1 closes both steps, whatever the state and
  // the approvers say. For kind 5, a missing `status` does the same.
  expect(examineActions(documentKinds[3], { ...own, status: 2 })).toEqual([])
  expect(examineActions(documentKinds[5], { ...own, status: undefined })).toEqual([])
})

test('the stand of a document changes with each step, and not if a number comes as text', () => {
  const own = { approveBeforeUserId: '5', approveCurrentUserId: '5', auditStatus: 5 }
  const stand = standOf(documentKinds[6], { ...own, approves: [{ status: 3 }] })
  expect(standOf(documentKinds[6], { ...own, auditStatus: '5', approves: [{ status: '3' }] })).toBe(stand)
  // State and approvers are equal here; only the longer `approves` list shows that a step was
  // taken.
  expect(standOf(documentKinds[6], { ...own, approves: [{ status: 3 }, { status: 3 }] })).not.toBe(stand)
})

test.each([
  [undefined, []],
  ['金额：￥20；备注：null', ['金额：￥20', '备注：']],
  ['加急；时间：8：30', ['加急：', '时间：8']],
])('the summary %s is split into lines', (content, lines) => {
  expect(linesOf({ documentId: '1', content }).map(({ label, value }) => `${label}：${value}`)).toEqual(lines)
})
