import dayjs from 'dayjs'
import { same } from './codes'

/*
 * How dates, numbers and codes are written. Moments travel as local time, YYYY-MM-DD HH:mm:ss. What is missing is
 * written as nothing or as two dashes, never as "undefined".
 */

/** Hours and minutes of a moment. */
export const formatDateHm = (moment = '') => (moment.split(' ')[1] ?? '').split(':').slice(0, 2).join(':')

/** The day as lists show it: 今天, the month and day, or with the year where it is another one. */
export function formatDateYd(moment?: string) {
  if (!moment) return ''
  const midnight = dayjs().startOf('day')
  // the next midnight by the calendar: a day of a clock change hasn't 24 hours
  if (dayjs(moment) > midnight && dayjs(moment) <= midnight.add(1, 'day')) return '今天'
  const [year, ...rest] = moment.split(' ')[0].split('-')
  return Number(year) === dayjs().year() ? rest.join('-') : [year, ...rest].join('-')
}

/** The day and the time of what a user is told. */
export const formatNewsTime = (moment?: string) => `${formatDateYd(moment)} ${formatDateHm(moment)}`

/** A day written as YYYYMMDD, as services read it on documents; empty for any other text. */
export const readDay = (day?: string | number) =>
  /^\d{8}$/.test(String(day)) ? String(day).replace(/(....)(..)(..)/, '$1-$2-$3') : ''

export const formatTime = (date: Date) => dayjs(date).format('YYYY-MM-DD HH:mm:ss')
export const getNowFullTime = () => formatTime(new Date())
export const getNowTime = () => dayjs().format('YYYY-MM-DD HH:mm')

/** A moment from the back-end to the minute, or to the second where the form says so; empty without one. */
export const getDateStr = (moment?: string | null, form = 'yymmddhhmm') =>
  moment ? dayjs(moment).format(form === 'yymmddhhmmss' ? 'YYYY-MM-DD HH:mm:ss' : 'YYYY-MM-DD HH:mm') : ''

export const getMonthOneDay = (date: Date) => dayjs(date).startOf('month').format('YYYY-MM-DD')
export const getMonthLastDay = (date: Date) => dayjs(date).endOf('month').format('YYYY-MM-DD')

/** The days from Monday to Sunday around a date, or some weeks before. */
export function weekOf(date: Date, before = 0) {
  const monday = dayjs(date).subtract(((dayjs(date).day() + 6) % 7) + 7 * before, 'day')
  return { startTime: monday.format('YYYY-MM-DD'), endTime: monday.add(6, 'day').format('YYYY-MM-DD') }
}

/** Whether a moment lies before another one, however exactly each is written. */
export const isBefore = (moment: string, other: string) => dayjs(moment).isBefore(other)

/** Whether a moment to the minute, or to the second, has been reached. */
export const comparDate = (moment: string) => dayjs().startOf('minute') >= dayjs(moment)
export const comparFullDate = (moment: string) => dayjs() >= dayjs(moment)

const byThousands = (whole: string) => whole.replace(/\B(?=(\d{3})+$)/g, ',')

/** An amount with two decimals and its thousands parted by commas. */
export function formatMoney(amount?: number | string | null) {
  const number = parseFloat(String(amount ?? '')) || 0
  const [whole, decimals] = number.toFixed(2).split('.')
  return `${byThousands(whole)}.${decimals}`
}

/** The balance of an account: the same, but its decimals stand as they come. */
export function formatBalance(balance?: number | string | null) {
  const [whole, decimals] = String(balance || 0).split('.')
  return `${byThousands(whole)}.${decimals || '00'}`
}

/** An amount as rows and details show it: two dashes where there is none, or 0. */
export const amountOrDash = (amount?: number | string | null) => (amount && Number(amount) ? amount : '--')

/** A text or number as details show it: two dashes where it is missing. */
export const textOrDash = (value?: string | number | null) =>
  value === undefined || value === null || value === '' ? '--' : value

/** A label with what it stands for: "承运方：蓉通物流", or "承运方：--". */
export const labelled = (label: string, value?: string | number | null) => `${label}：${textOrDash(value)}`

/** One 0 in front of a text that is too short. */
export const zeroFill = (text: string | number, length: number) =>
  String(text).length < length ? `0${text}` : String(text)

interface Row {
  id: unknown
  name: string
}

/** The word for a code, and the code for a word: empty where the list has none. */
export const showChooseName = (rows: Row[], id: unknown) => rows.find(row => same(row.id, id))?.name ?? ''
export const showChooseId = <T extends Row>(rows: T[], name: string): T['id'] | '' =>
  rows.find(row => row.name === name)?.id ?? ''
