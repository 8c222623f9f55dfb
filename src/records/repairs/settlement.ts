import type { Value } from '@/records/record'
import { type Amount, difference, isFilled, toMoney } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { getNowFullTime, textOf } from '@/utils/format'
import type { ShopJob } from './shopJob'

/** The finished work, which the form for the lines hands to the settlement: the shop, the lines and their total. */
export interface DoneWork<Line = object> {
  lines: Line[]
  unitId: string
  unitName: string
  /** The kind of shop; see `shopWays`. */
  repairMethod: string
  total: string
  /** For each new tyre, what its part from stock has filled in. */
  ofParts?: Record<string, string>[]
}

/** The amount after the discount. It is negative if the discount is larger. */
export const paidAmount = (payable: Amount, discount: Amount) =>
  isFilled(discount) && Number(discount) ? toMoney(difference(payable, discount)) : textOf(payable)

/** The form of a bill. One that was registered before and taken back begins with what was registered. */
export function billDraft(job: ShopJob, cameIn = '') {
  // until a driver has paid, nobody has declined the claim
  const isDeclined = same(job.status, 4) && same(job.settlementPayType, 1) && same(job.isFinishCheck, 0)
  return {
    discount: textOf(job.discount) || '0',
    settlementPayType: choiceOf(job.settlementPayType) || '1',
    settlementInvoicingType: choiceOf(job.settlementInvoicingType) || '1',
    isFinishCheck: (isDeclined ? 0 : 1) as 0 | 1,
    processTime: job.processTime || cameIn,
    checkCarTime: job.checkCarTime || getNowFullTime(),
    settlementRemark: job.settlementRemark ?? '',
  }
}

/** The work of a job whose bill was registered before. Until then, its lines have no costs. */
export const registeredWork = <Line>(
  job: ShopJob,
  lines: Line[] | undefined,
  way: Value | undefined,
): DoneWork<Line> | undefined =>
  same(job.status, 4) && lines?.length
    ? {
        lines,
        unitId: job.unitId ?? '',
        unitName: job.unitName ?? '',
        repairMethod: textOf(way),
        total: textOf(job.payable),
      }
    : undefined
