import { same } from '../../src/utils/codes'
import { ago, day } from '../clock'

/* Filters of lists. An empty one lets every record through. */

export const is = (code: unknown, wanted?: string) => !wanted || same(code, wanted)

export const has = (text: string | undefined, part?: string) => !part || !!text?.includes(part)

/** The first and the last day of a time filter: 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
function daysOf(timeType: string): [from: string, to: string] {
  const now = new Date()
  const today = day(now)
  const monday = ago(now, { days: (new Date(today).getUTCDay() + 6) % 7 }).slice(0, 10)
  const month = today.slice(0, 7)
  const spans: Record<string, [string, string]> = {
    1: [today, today],
    2: [ago(now, { days: 2 }).slice(0, 10), today],
    3: [monday, today],
    4: [`${month}-01`, today],
    5: ['', `${month}-00`],
  }
  return spans[timeType] ?? ['', '9']
}

/** Whether a moment lies between two days, both included, and within a time filter. */
export function isWithin(moment: string, from = '', to = '', timeType = '') {
  const day = moment.slice(0, 10)
  return [[from, to || '9'], daysOf(timeType)].every(([first, last]) => day >= first && day <= last)
}

const daysBack: Record<string, number> = { 1: 1 / 24, 2: 1, 3: 3, 4: 7, 5: 30, 6: 30 }

/**
 * The time filter of supplies, orders and waybills: 1 the last hour, 2 to 5 the last 1, 3, 7 or 30 days, 6 before that.
 */
export function isRecent(moment: string, timeType = '') {
  const from = ago(new Date(), { days: daysBack[timeType] })
  return !timeType || (timeType === '6' ? moment < from : moment >= from)
}
