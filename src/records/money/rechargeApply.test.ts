// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { rechargeActions } from './rechargeApply'

/**
 * Three different ids, so that each step can be traced to one role. The id "finance" matches none
 * of them and gets its step by permission alone.
 */
const people = { createBy: 'maker', approveCurrentUserId: 'next', approveBeforeUserId: 'last' }

test.each([
  [
    { auditStatus: 1, status: 1 },
    { maker: ['修改', '删除'], finance: [] },
  ],
  [
    { auditStatus: '2', status: '1' },
    { maker: ['撤回'], next: ['审批'] },
  ],
  [
    { auditStatus: 5, status: 1 },
    { maker: ['撤回'], next: ['审批'], last: ['撤销审批'], finance: [] },
  ],
  [
    { auditStatus: '3', status: '1' },
    { maker: [], last: ['撤销审批'], finance: ['充值'] },
  ],
  [
    { auditStatus: 3, status: '2' },
    { maker: [], last: [], finance: [] },
  ],
  [{ auditStatus: 3 }, { finance: ['充值'] }],
  [
    { auditStatus: 4, status: 1 },
    { maker: ['删除'], last: [] },
  ],
  [
    { auditStatus: 6, status: 1 },
    { maker: ['修改'], next: [] },
  ],
])('an application in the state %o offers each person their own steps', (state, steps) => {
  for (const [user, expected] of Object.entries(steps)) {
    // The user handed over below carries only permissions, so the identity has to be in the
    // storage before the actions are asked for.
    storage.set('userId', user)
    const permCodes = user === 'finance' ? ['F07010304'] : []
    // The name leads both lists, so a failed comparison shows whose steps differ.
    expect([user, ...rechargeActions({ id: '1', ...people, ...state }, { permCodes })]).toEqual([user, ...expected])
  }
})
