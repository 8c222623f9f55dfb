import dayjs from 'dayjs'

/*
 * All times of the app: the back-end writes and compares them by its own clock, and a phone's clock may be minutes or
 * years away from it.
 */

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
export const now = () => dayjs(Date.now() + (ahead ?? 0))
export const today = () => now().format('YYYY-MM-DD')

/** The time that a text tells. A missing one is no time: it lies neither before nor after any other. */
export const timeOf = (moment?: string | Date | null) => dayjs(moment || null)
