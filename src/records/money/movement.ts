import type { Value } from '@/records/record'

/** A movement on a card or account, in a list. */
export interface Movement {
  /** The kind in words. Missing for a kind that the app doesn't know. */
  word?: string
  /** The amount. Money that went out has a minus. */
  price?: Value
  /** The balance afterwards, with its label. */
  balance: string
  time?: string
  /** The month as YYYY-MM, which is the heading above the movement. */
  month: string
}

/** Whether money came in. Amounts that went out have a minus. */
export const isIncome = ({ price }: Pick<Movement, 'price'>) => price !== undefined && !String(price).includes('-')

/** Groups movements by month, in the order in which the months appear. */
export function byMonth(movements: Movement[]) {
  const months = [...new Set(movements.map(({ month }) => month))]
  return months.flatMap(month => movements.filter(movement => movement.month === month))
}
