import { difference, sum, toMoney } from '../../src/utils/amounts'
import { type Call, Refused } from '../call'
import type { Holder } from '../world/money'

/** Adds an amount to a card or account, with an entry. A negative amount is taken off. */
function book(holder: Holder, type: number, amount: string, { world, now }: Call) {
  holder.price = toMoney(sum(holder.price, amount))
  world.movements.unshift({ holderId: holder.id, type, price: toMoney(amount), balance: holder.price, time: now() })
}

/** The amount from a form. It must be more than 0. */
function amountOf(price: string) {
  if (!(Number(price) > 0)) throw new Refused('金额必须大于0')
  return price
}

/** Credits money from outside, and below it takes money out. */
export const credit = (holder: Holder, type: number, price: string, call: Call) =>
  book(holder, type, amountOf(price), call)
export function debit(holder: Holder, type: number, price: string, call: Call) {
  if (Number(difference(holder.price, amountOf(price))) < 0) throw new Refused('余额不足')
  book(holder, type, `-${price}`, call)
}

/** Moves money from one card or account to another. Both get an entry. */
export function transfer(from: Holder, to: Holder, type: number, price: string, call: Call) {
  debit(from, type, price, call)
  credit(to, type, price, call)
}

/** The movements on a card or account in a month, the newest first. */
export const movementsOf = (holderId: string, month: string, { world }: Call) =>
  world.movements.filter(({ holderId: id, time }) => id === holderId && time.startsWith(month))
