// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { Approval } from './approval'

const actions = [1, 2, 3, 4, 5]

// `maker`, `next` and `last` are the keys of the expected lists and also the user ids stored
// below, so a renamed key needs the same id in the document.
test.each([
  { auditStatus: 1, maker: [1, 5], next: [], last: [] },
  { auditStatus: '2', maker: [2], next: [3], last: [] },
  { auditStatus: 3, maker: [], next: [], last: [4] },
  { auditStatus: 4, maker: [5], next: [], last: [] },
  { auditStatus: 5, maker: [2], next: [3], last: [4] },
  { auditStatus: 6, maker: [1], next: [], last: [] },
  { auditStatus: undefined, maker: [], next: [], last: [] },
])('in state $auditStatus, the maker and the approvers see different buttons', ({ auditStatus, ...allowed }) => {
  const document = { auditStatus, createBy: 'maker', approveCurrentUserId: 'next', approveBeforeUserId: 'last' }
  for (const [user, expected] of Object.entries(allowed)) {
    // `Approval` reads the user from storage on each call, so the id must be stored before the
    // filter runs.
    storage.set('userId', user)
    expect(actions.filter(action => Approval(document, action))).toEqual(expected)
  }
})
