import Big from 'big.js'

/*
 * Money and tonnes. Sums are exact, and each kind of amount is rounded in one way.
 */

export type Amount = string | number | null | undefined

/** An amount as typed; nothing, and a point alone, count as 0. */
const read = (amount: Amount) => {
  const text = String(amount ?? '').trim()
  return new Big(/^-?(\d+\.?\d*|\.\d+)$/.test(text) ? text : 0)
}

/** Whether something has been typed: a point alone is nothing. */
export const isFilled = (amount: Amount) =>
  amount !== null && amount !== undefined && !['', '.'].includes(String(amount))

/** What a form sends of its fields: a point alone is nothing. */
export const typed = <T extends object>(fields: T) =>
  Object.fromEntries(Object.entries(fields).map(([field, value]) => [field, value === '.' ? '' : value])) as T

/** What may be typed: digits with at most so many decimals. What begins with a point gets its 0. */
export function limitDecimals(text: string, places: number) {
  const decimals = places ? `(\\.\\d{0,${places}})?` : ''
  const kept = new RegExp(`^\\d*${decimals}`).exec(text)![0]
  return kept.length > 1 && kept.startsWith('.') ? `0${kept}` : kept
}

/** Tonnes, with three decimals. */
export const toWeight = (amount: Amount) => read(amount).toFixed(3)
/** Yuan, with two decimals. */
export const toMoney = (amount: Amount) => read(amount).toFixed(2)

/** A unit price in yuan: two decimals, or three where it has them. */
export const toPrice = (amount: Amount) => read(amount).toFixed(3).replace(/0$/, '')

export const sum = (...amounts: Amount[]) =>
  amounts.reduce<Big>((total, next) => total.plus(read(next)), Big(0)).toString()
export const difference = (from: Amount, take: Amount) => read(from).minus(read(take)).toString()
export const product = (...factors: Amount[]) =>
  factors.reduce<Big>((result, next) => result.times(read(next)), Big(1)).toString()

/**
 * Totals of freight and fuel, in yuan: the product of plain numbers, whose halves follow the stored number and not
 * the rule of `toMoney`. 10.5 at 7.21 is 75.70.
 */
export const plainTotal = (...factors: Amount[]) =>
  factors.reduce<number>((result, next) => result * read(next).toNumber(), 1).toFixed(2)

/** The litres of some tonnes at a density in g/cm3, with up to three decimals: none without a density. */
export const toLitres = (tonnes: Amount, density: Amount) =>
  read(density).eq(0) ? '' : read(tonnes).times(1000).div(read(density)).round(3).toString()

/** What the vehicle carries: the gross weight without its own. */
export const netWeight = (rough: Amount, tare: Amount) => toWeight(difference(rough, tare))
