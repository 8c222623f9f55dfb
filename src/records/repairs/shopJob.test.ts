// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { jobActions, repairRules, standOf } from './shopJob'

/**
 * Each id stands for one role, so a row can tell the approvers whose turn it is from those who
 * approved last.
 */
const people = {
  creater: 'maker',
  approveCurrentUserId1: 'next',
  approveCurrentUserId2: 'deputy',
  approveBeforeUserId1: 'last',
  approveBeforeUserId2: 'deputy2',
}
/**
 * Users without an entry here, such as `maker` or `next`, are passed as undefined, so what they
 * are offered rests on their id alone.
 */
const users: Record<string, object> = {
  driver: { type: '3' },
  staff: { type: 2, permCodes: ['F080704', 'F080705'] },
}

// Each key is the status and the audit status of the job: 2/5 is status 2 with audit status 5. An
// empty list means that the user is offered nothing.
test.each([
  ['1/1', { maker: ['修改', '删除'], driver: ['修改', '删除'], staff: ['删除'], next: [] }],
  ['1/6', { maker: ['删除'] }],
  ['2/2', { maker: ['撤回'], driver: ['撤回'], next: ['审批'], deputy: ['审批'], last: [], staff: [] }],
  ['2/5', { maker: [], next: ['审批'], last: [] }],
  ['3/3', { maker: [], driver: ['结算登记'], staff: ['结算登记'], last: ['撤销审批'], deputy2: ['撤销审批'] }],
  ['4/1', { maker: [], driver: ['结算登记'], last: [] }],
  ['4/2', { maker: ['撤销登记'], driver: [], next: ['审批'] }],
  ['4/5', { maker: [], next: ['审批'], last: [] }],
  ['5/3', { maker: [], driver: [], last: [], staff: [] }],
  ['6/4', { maker: ['删除'], driver: ['删除'], staff: ['删除'], last: [] }],
])('a repair in the state %s offers %o', (state, steps) => {
  const [status, auditStatus] = state.split('/')
  for (const [user, expected] of Object.entries(steps)) {
    // The id isn't an argument of `jobActions`, so it must be stored before the call.
    storage.set('userId', user)
    const offered = jobActions(
      { id: '1', status: Number(status), auditStatus, ...people },
      users[user] as never,
      repairRules,
    )
    // The user is part of both lists so that a failure shows whose steps differ.
    expect([user, ...offered]).toEqual([user, ...expected])
  }
})

test('each step changes the stand of a job, even if the same approver takes several in a row', () => {
  const own = { id: '1', status: 2, approveCurrentUserId1: '5', approveBeforeUserId1: '5' }
  const stand = standOf({ ...own, auditStatus: 5, applyRecord: [{ status: 3 }] })
  // Numbers and texts of the same value must give the same stand.
  expect(standOf({ ...own, status: '2', auditStatus: '5', applyRecord: [{ status: '3' }] })).toBe(stand)
  expect(standOf({ ...own, auditStatus: 5, applyRecord: [{ status: 3 }, { status: 3 }] })).not.toBe(stand)
})
