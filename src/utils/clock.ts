import dayjs, { type Dayjs } from 'dayjs'
import utc from 'dayjs/plugin/utc.js'

dayjs.extend(utc)

/*
 * All times of the app: the back-end writes and compares them as Beijing time by its own clock. A phone may be set to
 * another zone, and its clock may be minutes or years away. They are reckoned as if Beijing time were UTC: no zone and no
 * summer time of the phone has a part in it.
 */
const beijing = 8 * 60 * 60 * 1000

/** How far the back-end's clock is ahead of the phone's, in milliseconds. Unknown where the page may not read it. */
let ahead: number | undefined

/** Takes the time of a reply. A slow reply tells too early a time, so that the latest one is the nearest. */
export function setClock(date: string | null) {
  const measured = Date.parse(date ?? '') - Date.now()
  const isOlder = ahead !== undefined && measured < ahead
  // unless the phone's clock has been changed
  if (!isNaN(measured) && !(isOlder && ahead! - measured < 60_000)) ahead = measured
}
export const knowsBackendTime = () => ahead !== undefined

/** The present time by the back-end's clock, or by the phone's as long as that one is unknown. */
export const now = () => dayjs.utc(Date.now() + (ahead ?? 0) + beijing)
export const today = () => now().format('YYYY-MM-DD')

/** The time that a text tells. A missing one is no time: it lies neither before nor after any other. */
export const timeOf = (moment?: string | null) => dayjs.utc(moment || null)

/** A day for a calendar, which works in the phone's own days, and the day that was chosen there. */
export const toPhoneDay = (moment: Dayjs) => new Date(moment.year(), moment.month(), moment.date())
export const ofPhoneDay = (day: Date) => dayjs(day).format('YYYY-MM-DD')
