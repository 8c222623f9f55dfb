/*
 * Checks how fuel card balances and movements follow a refuelling, and when moving money is
 * refused. The table passes the refuelling before and after a change to chargeCard and compares
 * both balances and the new movements.
 */
import { expect, test } from 'vitest'
import { callAs } from './callAs'
import { chargeCard, fuelCards } from './fuelCards'

const byCard = (fuelCardId: string, price: string) => ({ way: '2', fuelCardId, price })
/**
 * Names a card on purpose: it must not be charged, because the refuelling was paid another way.
 */
const cash = { way: '1', fuelCardId: '3602', price: '100' }

/** The two cards start with 3260 and 815.40. */
test.each([
  ['registered', undefined, byCard('3602', '100.1'), '3159.90', '815.4', ['4 -100.10']],
  ['deleted', byCard('3602', '100.1'), undefined, '3360.10', '815.4', ['5 100.10']],
  ['dearer than thought', byCard('3602', '100'), byCard('3602', '100.1'), '3259.90', '815.4', ['4 -0.10']],
  [
    'paid by another card',
    byCard('3602', '100'),
    byCard('3603', '100'),
    '3360.00',
    '715.40',
    ['5 100.00', '4 -100.00'],
  ],
  ['paid in cash after all', byCard('3602', '100'), cash, '3360.00', '815.4', ['5 100.00']],
  ['paid in cash', undefined, cash, '3260', '815.4', []],
])('a refuelling that is %s changes the balance of its card', (_, before, after, first, second, rows) => {
  const call = callAs('3')
  const { fuelCards: cards, movements } = call.world
  // New movements are put in front, so the slice below picks just those, latest first. That is why
  // the credit of 100.00 is listed before the debit that came earlier.
  const former = movements.length
  chargeCard(before, after, call)
  const balances = ['3602', '3603'].map(id => cards.find(card => card.id === id)!.price)
  expect(balances).toEqual([first, second])
  expect(movements.slice(0, movements.length - former).map(({ type, price }) => `${type} ${price}`)).toEqual(rows)
})

test('a correction that its card cannot pay is refused, and no money moves', () => {
  const call = callAs('3')
  const former = call.world.movements.length
  // Card 3603 holds 815.40 and can't pay 900. Had 3602 been credited first, its 900 would have
  // stayed there after the refusal.
  expect(() => chargeCard(byCard('3602', '900'), byCard('3603', '900'), call)).toThrow('余额不足')
  expect(call.world.movements).toHaveLength(former)
})

test('no money moves to or from a lost card or a card of another company', () => {
  const price = { price: '10', remark: '' }
  // The caller has the right and owns the card, so it is the card's state that stops the call. The
  // other two fail on the company and on the right.
  expect(() => fuelCards.allocationFuelCard!({ id: '3605', ...price }, callAs('3'))).toThrow('油卡状态已变更')
  expect(() => fuelCards.rechargeFuelCard!({ id: '3601', ...price }, callAs('7'))).toThrow('数据不存在')
  expect(() => fuelCards.turnFuelCard!({ id: '3602', ...price }, callAs('4'))).toThrow('暂无权限')
})
