/*
 * Checks which actions a card offers, which card a form settles on and how the question before a
 * deletion is worded. Actions are compared as one joined text, so their order counts as well.
 */
import { expect, test } from 'vitest'
import type { User } from '@/records/user'
import { toNamed } from '@/records/record'
import { cardActions, offeredCard, withBalance } from './fuelCard'

const rights = 'F07010203 F07010402 F07010404 F100362 F100366 F100367 F100368 F100369 F100374'
const staff = (permCodes: string) => ({ permCodes: permCodes.split(' ') }) as User

// A card without a type counts as a sub card, and one without a status as being in state 1. The
// right F07010402 stands behind both 充值 and 分配; the kind of card decides which one appears.
test.each([
  ['a main card', { type: 1, status: 1 }, rights, '编辑 充值 添加副卡 申请充值 挂失 注销 删除油卡'],
  ['a lost main card', { type: '1', status: '3' }, rights, '注销 取消挂失 删除油卡'],
  ['a sub card', { type: 2, status: 1 }, rights, '编辑 分配 余额圈回 挂失 注销'],
  ['a lost sub card', { status: 3 }, rights, '注销 取消挂失'],
  ['a closed card', { type: 1, status: 2 }, rights, ''],
  ['one without a state', { type: 2 }, 'F07010402', '分配'],
  ['a sub card', { type: 2, status: '1' }, 'F07010402', '分配'],
  ['a main card', { type: 1, status: 1 }, 'F07010404 F100374', '申请充值'],
])('%s %o offers with %s: %s', (_, card, permCodes, actions) => {
  expect(cardActions({ id: '1', cardNum: '1', ...card }, staff(permCodes)).join(' ')).toBe(actions)
})

test.each([
  ['the first card is taken', '', 'A B', 'A'],
  ['a chosen one stays', 'B', 'A B', 'B'],
  ['unless it is no longer offered', 'C', 'A B', ''],
  ['the one for which the form was opened stays in any case', 'own', '', 'own'],
  ['without cards, there is none', '', '', ''],
])('%s: with %j of %j, it is %j', (_, chosen, offered, left) => {
  // Splitting an empty text gives one empty piece, which would become a card with an empty id, so
  // it is filtered out.
  const cards = offered.split(' ').filter(Boolean)
  expect(
    offeredCard(
      toNamed(chosen),
      cards.map(id => toNamed(id)),
      'own',
    ).id,
  ).toBe(left)
})

test.each([
  ['3260.5', '油卡内还有余额3,260.50元。\n您确定删除吗？'],
  [0.1, '油卡内还有余额0.10元。\n您确定删除吗？'],
  ['0.00', '您确定删除吗？'],
  [null, '您确定删除吗？'],
])('before a card with %s yuan is deleted, the question reads %j', (price, text) =>
  expect(withBalance('您确定删除吗？', { id: '1', cardNum: '1', price: price ?? undefined })).toBe(text),
)
