/*
 * Runs `partnerAction` over partnership states and registration, given as numbers or strings,
 * first with both rights and then with the deciding one withdrawn.
 */
import { expect, test } from 'vitest'
import { partnerAction } from './partner'

const all = { answer: true, invite: true }

test.each([
  // state, registered, the step that a user with all rights is offered
  [1, 0, '邀请注册'],
  ['1', '1', '伙伴添加'],
  [1, undefined, '邀请注册'],
  [2, 1, '处理申请'],
  [3, 1, undefined],
  [4, 1, undefined],
  [5, 1, '再次邀请注册'],
  ['5', '0', '再次邀请注册'],
  [undefined, undefined, undefined],
])('a unit in state %s, registered: %s, offers %s', (status, registry, offered) => {
  expect(partnerAction({ orgType: 1, status, registry }, all)).toBe(offered)
  expect(partnerAction({ orgType: '2', status, registry }, all)).toBeUndefined()
  // State 2 depends on `answer` alone, so withdrawing `invite` there would still offer the step.
  const own = offered === '处理申请' ? 'answer' : 'invite'
  expect(partnerAction({ orgType: '1', status, registry }, { ...all, [own]: false })).toBeUndefined()
})
