// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { addsUp, claimActions, claimState, costFault, paymentFault } from './finishCheck'

/**
 * One code for each payment state that `claimActions` checks: C000075 to pay at 0, F101105 at 1,
 * F101106 at 2.
 */
const finance = { permCodes: ['C000075', 'F101105', 'F101106'] }
const people = { createBy: 'maker', approveCurrentUserId: 'next', approveBeforeUserId: 'last' }

// A person left out of a row isn't checked there, while an empty list asserts that nothing is
// offered. The order within a list counts too.
test.each([
  [{ auditStatus: 1 }, '待提交', { maker: ['修改', '删除'] }],
  [{ auditStatus: '2' }, '待审批', { maker: ['撤回'], next: ['审批'] }],
  [{ auditStatus: 2, finishType: 2 }, '待审批', { maker: [], next: ['审批'] }],
  [{ auditStatus: 3, verificationStatus: '0' }, '待付款', { last: [], finance: ['付款'] }],
  // before anybody has paid it
  [{ auditStatus: 3, verificationStatus: '' }, '待付款', { finance: ['付款'] }],
  [{ auditStatus: 3 }, '待付款', { finance: ['付款'] }],
  [{ auditStatus: '3', verificationStatus: 1 }, '待核销', { last: ['撤销审核'], finance: ['核销'] }],
  [{ auditStatus: 3, verificationStatus: 2 }, '已核销', { last: [], finance: ['反核销'] }],
  [{ auditStatus: 4 }, '已拒绝', { maker: ['删除'], finance: [] }],
  [{ auditStatus: 4, verificationStatus: 1 }, '已拒绝', { maker: [] }],
  [{ auditStatus: 5 }, '审批中', { maker: ['撤回'], next: ['审批'], last: [] }],
  [{ auditStatus: 6 }, '已驳回', { maker: ['修改'], next: [] }],
  [{}, undefined, { maker: [], finance: [] }],
])('a claim in the state %o shows %s, and offers each person their own steps', (state, word, steps) => {
  // `state` is spread last so that a row can replace the `finishType` of 4. With 2, the maker
  // loses 撤回, but the approver keeps 审批.
  const claim = { id: '1', finishType: 4, ...people, ...state }
  expect(claimState(claim)?.word).toBe(word)
  for (const [user, expected] of Object.entries(steps)) {
    // `claimActions` gets only the permission codes, so who is asking has to be in the storage
    // before the call.
    storage.set('userId', user)
    // The name leads both arrays so that a failure shows whose steps differ.
    expect([user, ...claimActions(claim, user === 'finance' ? finance : {})]).toEqual([user, ...expected])
  }
})

const cost = { costName: '过路费', amount: '0.5', beginTime: '2026-03-01' }
test.each([
  [[cost], undefined],
  // without the company's list, the stored name counts
  [[{ ...cost, costName: '旧费用' }], undefined, 'no list'],
  [[{ ...cost, costName: '' }], '请选择费用明细1的费用名称', 'no list'],
  [[{ ...cost, costName: '旧费用' }], '请选择费用明细1的费用名称'],
  [[{ ...cost, amount: '.' }], '请输入费用明细1的费用金额'],
  [[cost, { ...cost, beginTime: '' }], '请选择费用明细2的发生时间'],
])('costs %o lack: %s', (costs, fault, noList?: string) =>
  expect(costFault(costs, noList ? undefined : [{ id: '过路费', name: '过路费' }])?.text).toBe(fault),
)

const payment = { way: '1', accountId: '7', expend: '1' }
// The second row lacks both the way and the account, and expects only the first fault in the order
// of the checks.
test.each([
  [[payment], undefined],
  [[{ ...payment, way: '', accountId: '' }], '请选择第1个付款的付款方式'],
  [[payment, { ...payment, accountId: '' }], '请输入第2个付款的付款账户名'],
  [[{ ...payment, expend: '.' }], '请输入第1个付款的付款金额'],
])('payments %o lack: %s', (items, fault) => expect(paymentFault(items)?.text).toBe(fault))

// In floating point 0.1 + 0.2 is 0.30000000000000004, so a strict comparison with 0.3 would fail.
// A whole cent more, 0.31, must still be refused.
test.each([
  [['0.1', '0.2'], '0.30', true],
  [['0.1', '0.2'], 0.31, false],
  [['0.1', '0.2'], 0.3, true],
  [['850', '.3'], 850.3000000000001, true],
  [['1'], undefined, false],
])('%o make %s: %s', (amounts, total, adds) => expect(addsUp(amounts, total)).toBe(adds))
