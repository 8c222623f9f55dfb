import type { Value } from '@/records/record'
import { difference, isFilled, toMoney } from '@/utils/amounts'

/** What was done, as the form of a settlement's lines hands it over: the shop, the lines and their total. */
export interface DoneWork<Line = object> {
  lines: Line[]
  unitId: string
  unitName: string
  /** See `shopWays`. */
  repairMethod: string
  total: string
}

/** What is paid after the discount: less than nothing, where that is larger. */
export const paidAmount = (payable: Value, discount: Value) =>
  isFilled(discount) && Number(discount) ? toMoney(difference(payable, discount)) : String(payable)
