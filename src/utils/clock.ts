import dayjs from 'dayjs'

/*
 * All times of the app: the back-end writes and compares them by its own clock, and a phone's clock may be minutes or
 * years away from it.
 */

/** How far the back-end's clock is ahead of the phone's, in milliseconds. Unknown where the page may not read it. */
let ahead: number | undefined

/** Takes the time of a reply. A slow reply tells too early a time, so that the latest one is the nearest. */
export function setClock(date: string | null) {
  const told = Date.parse(date ?? '') - Date.now()
  const isOlder = ahead !== undefined && told < ahead
  // unless the phone's clock has been changed
  if (!isNaN(told) && !(isOlder && ahead! - told < 60_000)) ahead = told
}
export const knowsBackendTime = () => ahead !== undefined

/** The present time by the back-end's clock, or by the phone's as long as that one is unknown. */
export const now = () => dayjs(Date.now() + (ahead ?? 0))
export const today = () => now().format('YYYY-MM-DD')

/** The time that a text tells. A missing one is no time: it lies neither before nor after any other. */
export const timeOf = (moment?: string | Date | null) => dayjs(moment || null)
