import type { Value } from '@/records/record'

/** An entry on a card or account, as lists show it. */
export interface Movement {
  /** None for a kind that isn't known here. */
  word?: string
  /** With its sign, where money went out. */
  price?: Value
  /** What is left after it, with its label. */
  balance: string
  time?: string
  /** YYYY-MM: the heading under which it stands. */
  month: string
}

/** What came in has a plus in front; what went out comes with its minus. */
export const isIncome = ({ price }: Pick<Movement, 'price'>) => price !== undefined && !String(price).includes('-')

/** Brings the movements of each month together, in the order in which the months come. */
export function byMonth(movements: Movement[]) {
  const months = [...new Set(movements.map(({ month }) => month))]
  return months.flatMap(month => movements.filter(movement => movement.month === month))
}
