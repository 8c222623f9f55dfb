import Big from 'big.js'

/* Sums, products and roundings of money and tonnes. Sums are exact, and each kind of amount has one way of rounding. */

export type Amount = string | number | null | undefined

/** An amount as a number. Empty text and a point alone count as 0. */
const read = (amount: Amount) => {
  const text = String(amount ?? '').trim()
  return new Big(/^-?(\d+\.?\d*|\.\d+)$/.test(text) ? text : 0)
}

/** Whether an amount has been typed. A point alone doesn't count. */
export const isFilled = (amount: Amount) =>
  amount !== null && amount !== undefined && !['', '.'].includes(String(amount))

/** Whether an amount is more than 0: fuel isn't ordered without a price, nor sold for nothing. */
export const isPositive = (amount: Amount) => read(amount).gt(0)

/**
 * Cuts a typed number to its digits and this many decimals. It begins with a 0 only before the point. A pasted number can
 * have blanks, and commas between its thousands.
 */
export function limitDecimals(text: string, places: number) {
  const decimals = places ? `(\\.\\d{0,${places}})?` : ''
  const kept = new RegExp(`^\\d*${decimals}`).exec(text.replace(/[\s,，]/g, ''))![0].replace(/^0+(?=\d)/, '')
  return kept.length > 1 && kept.startsWith('.') ? `0${kept}` : kept
}

/** Tonnes, with three decimals. */
const toWeight = (amount: Amount) => read(amount).toFixed(3)
/** Yuan, with two decimals. */
export const toMoney = (amount: Amount) => read(amount).toFixed(2)

/** A unit price in yuan: two decimals, or three where it has them. */
export const toPrice = (amount: Amount) => read(amount).toFixed(3).replace(/0$/, '')

export const sum = (...amounts: Amount[]) =>
  amounts.reduce<Big>((total, next) => total.plus(read(next)), Big(0)).toString()
export const difference = (from: Amount, take: Amount) => read(from).minus(read(take)).toString()
/** Whether two sums of money are the same to the cent. A service may write 300.3 as 300.29999999999995. */
export const sameMoney = (a: Amount, b: Amount) => toMoney(a) === toMoney(b)
export const product = (...factors: Amount[]) =>
  factors.reduce<Big>((result, next) => result.times(read(next)), Big(1)).toString()

/**
 * Totals of freight and fuel in yuan, multiplied as floating-point numbers: half a cent may be rounded down, where
 * `toMoney` rounds it up. 10.5 at 7.21 is 75.70.
 */
export const plainTotal = (...factors: Amount[]) =>
  factors.reduce<number>((result, next) => result * read(next).toNumber(), 1).toFixed(2)

/**
 * An amount that is reckoned from others, such as the freight from price and tonnes. What was agreed stays until one of
 * them has changed:
 *
 *   reckoned(order.freight, [order.price, order.tonnes], [form.price, form.tonnes], plainTotal)
 */
export function reckoned<Factors extends Amount[]>(
  agreed: Amount,
  former: NoInfer<Factors>,
  present: Factors,
  reckon: (...factors: Factors) => string,
) {
  const isAgreed = isFilled(agreed) && present.every((factor, i) => read(factor).eq(read(former[i])))
  return isAgreed ? String(agreed) : reckon(...present)
}

/** The litres of some tonnes at a density in g/cm3, with up to three decimals; empty without a density. */
export const toLitres = (tonnes: Amount, density: Amount) =>
  read(density).eq(0) ? '' : read(tonnes).times(1000).div(read(density)).round(3).toString()

/** The weight of the load: the gross weight without the empty vehicle's. */
export const netWeight = (rough: Amount, tare: Amount) => toWeight(difference(rough, tare))
