import { now, timeOf } from './clock'
import { same } from './codes'

/*
 * How dates, numbers and codes are written. Moments travel as Beijing time, YYYY-MM-DD HH:mm:ss. Missing values are
 * written as empty text or two dashes, never as "undefined".
 */

/** Hours and minutes of a moment. */
export const formatDateHm = (moment = '') => (moment.split(' ')[1] ?? '').split(':').slice(0, 2).join(':')

/** The day of a moment in lists: 今天, the month and day, or the whole date in another year. */
export function formatDateYd(moment?: string) {
  if (!moment) return ''
  const midnight = now().startOf('day')
  if (timeOf(moment) > midnight && timeOf(moment) <= midnight.add(1, 'day')) return '今天'
  const [year, ...rest] = moment.split(' ')[0].split('-')
  return Number(year) === now().year() ? rest.join('-') : [year, ...rest].join('-')
}

/** The day and time of a message or notice. */
export const formatNewsTime = (moment?: string) => `${formatDateYd(moment)} ${formatDateHm(moment)}`

/** A day that a service has read on a document as YYYYMMDD, written with dashes; empty for any other text. */
export const readDay = (day?: string | number) =>
  /^\d{8}$/.test(String(day)) ? String(day).replace(/(....)(..)(..)/, '$1-$2-$3') : ''

export const getNowFullTime = () => now().format('YYYY-MM-DD HH:mm:ss')
export const getNowTime = () => now().format('YYYY-MM-DD HH:mm')

/** A moment from the back-end, to the minute or, if the form says so, to the second; empty if it is missing. */
export const getDateStr = (moment?: string | null, form = 'yymmddhhmm') =>
  moment ? timeOf(moment).format(form === 'yymmddhhmmss' ? 'YYYY-MM-DD HH:mm:ss' : 'YYYY-MM-DD HH:mm') : ''

export const getMonthOneDay = (day: string) => timeOf(day).startOf('month').format('YYYY-MM-DD')
export const getMonthLastDay = (day: string) => timeOf(day).endOf('month').format('YYYY-MM-DD')

/** The days from Monday to Sunday around a date, or of a number of weeks before it. */
export function weekOf(day: string, before = 0) {
  const monday = timeOf(day).subtract(((timeOf(day).day() + 6) % 7) + 7 * before, 'day')
  return { startTime: monday.format('YYYY-MM-DD'), endTime: monday.add(6, 'day').format('YYYY-MM-DD') }
}

/** Whether a moment lies before another one. Either may be written with or without its time. */
export const isBefore = (moment: string, other: string) => timeOf(moment).isBefore(timeOf(other))

/** Whether a moment has been reached, compared by the minute. */
export const comparDate = (moment: string) => now().startOf('minute') >= timeOf(moment)
export const comparFullDate = (moment: string) => now() >= timeOf(moment)

const byThousands = (whole: string) => whole.replace(/\B(?=(\d{3})+$)/g, ',')

/** An amount with two decimals and commas between its thousands; two dashes if it is missing. */
export function formatMoney(amount?: number | string | null) {
  if (textOf(amount) === '') return '--'
  const number = parseFloat(String(amount)) || 0
  const [whole, decimals] = number.toFixed(2).split('.')
  return `${byThousands(whole)}.${decimals}`
}

/** The balance of an account, with commas between its thousands. It keeps the decimals that it comes with. */
export function formatBalance(balance?: number | string | null) {
  const [whole, decimals] = String(balance || 0).split('.')
  return `${byThousands(whole)}.${decimals || '00'}`
}

/** An amount in rows and details: two dashes if it is missing or 0. */
export const amountOrDash = (amount?: number | string | null) => (amount && Number(amount) ? amount : '--')

/** A text or number for a form: empty text if it is missing. */
export const textOf = (value: unknown) => String(value ?? '')

/** A text or number in details: two dashes if it is missing. */
export const textOrDash = <Text extends string | number>(value?: Text | null) =>
  value === undefined || value === null || value === '' ? '--' : value

/** A label and its value: "承运方：蓉通物流", or "承运方：--". */
export const labelled = (label: string, value?: string | number | null) => `${label}：${textOrDash(value)}`

/** The names of several records in one line. A missing one leaves no gap, and two dashes if there is no other. */
export function namesOf(records: { name?: string }[] = []) {
  const names = records.map(({ name }) => name).filter(Boolean)
  return names.join('、') || (records.length ? '--' : '')
}

/** Puts one 0 before a text that is too short. */
export const zeroFill = (text: string | number, length: number) =>
  String(text).length < length ? `0${text}` : String(text)

interface Row {
  id: unknown
  name: string
}

/** The word for a code, and below it the code for a word: empty if the list has none. */
export const showChooseName = (rows: Row[], id: unknown) => rows.find(row => same(row.id, id))?.name ?? ''
export const showChooseId = <T extends Row>(rows: T[], name: string): T['id'] | '' =>
  rows.find(row => row.name === name)?.id ?? ''
