import { difference, sum, toMoney } from '../../src/utils/amounts'
import { type Call, Refused } from '../call'
import type { Holder } from '../world/money'

/** Books an amount on a card or account, and takes it off where it is negative. */
function book(holder: Holder, type: number, amount: string, { world, now }: Call) {
  holder.price = toMoney(sum(holder.price, amount))
  world.movements.unshift({ holderId: holder.id, type, price: toMoney(amount), balance: holder.price, time: now() })
}

/** The amount as a form has sent it: money that is none moves nothing. */
function amountOf(price: string) {
  if (!(Number(price) > 0)) throw new Refused('金额必须大于0')
  return price
}

/** Money comes in from outside, or goes out. */
export const credit = (holder: Holder, type: number, price: string, call: Call) =>
  book(holder, type, amountOf(price), call)
export function debit(holder: Holder, type: number, price: string, call: Call) {
  if (Number(difference(holder.price, amountOf(price))) < 0) throw new Refused('余额不足')
  book(holder, type, `-${price}`, call)
}

/** Moves money from one card or account to another: both tell of it. */
export function transfer(from: Holder, to: Holder, type: number, price: string, call: Call) {
  debit(from, type, price, call)
  credit(to, type, price, call)
}

/** What has moved on a card or account in a month, the latest first. */
export const movementsOf = (holderId: string, month: string, { world }: Call) =>
  world.movements.filter(({ holderId: id, time }) => id === holderId && time.startsWith(month))
