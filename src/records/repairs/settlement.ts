import type { Value } from '@/records/record'
import { difference, isFilled, toMoney } from '@/utils/amounts'

/** The finished work, which the form for the lines hands to the settlement: the shop, the lines and their total. */
export interface DoneWork<Line = object> {
  lines: Line[]
  unitId: string
  unitName: string
  /** The kind of shop; see `shopWays`. */
  repairMethod: string
  total: string
}

/** The amount after the discount. It is negative if the discount is larger. */
export const paidAmount = (payable: Value, discount: Value) =>
  isFilled(discount) && Number(discount) ? toMoney(difference(payable, discount)) : String(payable)
