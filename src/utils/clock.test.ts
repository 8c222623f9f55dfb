/*
 * Checks that the app reckons time by the back-end's clock and as Beijing time, whatever the clock
 * and the zone of the phone say. Fake timers stand in for the phone's clock, and replies are
 * imitated by passing date headers to setClock. The clock module keeps the measured difference in
 * a variable of its own, so the tests import it afresh inside their bodies, after the setup has
 * reset the modules.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

/**
 * Months count from 0, so this is 5 March 2026, 09:11 in the zone of the test run. It falls on a
 * whole second, which matters because toUTCString writes no milliseconds: a fraction would turn up
 * in the measured differences.
 */
const phone = new Date(2026, 2, 5, 9, 11).getTime()
beforeEach(() => {
  // Makes the next import run clock.ts again, with `ahead` unknown. Otherwise the difference
  // measured in one test would shift the time in the following ones.
  vi.resetModules()
  vi.useFakeTimers({ now: phone })
})
// Both undo global changes: a TZ left over from the zone tests would otherwise stay set after
// them.
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

test("the time is the back-end's, however slow its replies are, and follows when the phone's clock is changed", async () => {
  const { knowsBackendTime, now, setClock, timeOf } = await import('./clock')
  // Imitates the date of a reply that is this many seconds behind the phone. For 661, setClock
  // measures -661,000 ms.
  const reply = (secondsBehind: number) => setClock(new Date(Date.now() - secondsBehind * 1000).toUTCString())
  // How many seconds the app's time lies behind the phone's. This equals the difference of the
  // clocks only if the tests run in a zone eight hours ahead of UTC, because now() has Beijing's
  // eight hours added; in another zone the offset would be counted too.
  const behind = () => (phoneTime() - now().valueOf()) / 1000
  // The Swedish format gives the phone's wall time as "2026-03-05 09:11:00", which timeOf reads as
  // if it were UTC, the same way in which now() reckons.
  const phoneTime = () => timeOf(new Date().toLocaleString('sv')).valueOf()
  // A reply without a readable date parses to NaN and must leave the difference unknown, so that
  // now() goes on using the phone's clock.
  setClock(null)
  expect([knowsBackendTime(), behind()]).toEqual([false, 0])
  // 689 and 663 are only 28 and 3 seconds earlier than the best time so far, which passes for a
  // slow reply, so they are ignored. 660 is later than 661 and replaces it.
  const told = [661, 689, 660, 663].map(seconds => (reply(seconds), behind()))
  expect(told).toEqual([661, 661, 660, 660])
  // The phone's clock is put back by 11 minutes and now agrees with the back-end. The measured 0
  // is later than -660,000 ms, so it is taken at once.
  vi.setSystemTime(phone - 660_000)
  expect((reply(0), behind())).toBe(0)
  // The clock goes forward again. The new measurement is 660 seconds earlier than the stored one,
  // beyond the 60 seconds allowed for slow replies, so it counts as a changed clock and is taken.
  vi.setSystemTime(phone)
  expect((reply(660), behind())).toBe(660)
})

test('a missing time is neither before nor after now, nor today', async () => {
  const { now, timeOf } = await import('./clock')
  // timeOf turns all three into null, which dayjs reads as an invalid date; undefined passed on as
  // it is would mean the present. Comparisons with an invalid date are false both ways, so code
  // can't conclude from "not before" that a time is after.
  for (const missing of [undefined, null, ''])
    expect([now() >= timeOf(missing), now() <= timeOf(missing), timeOf(missing).isSame(now(), 'day')]).toEqual([
      false,
      false,
      false,
    ])
})

test.each(['America/New_York', 'Asia/Tokyo', 'Europe/Berlin'])(
  'on a phone that is set to %s, the times of the service are Beijing time',
  async zone => {
    // Node applies a changed TZ to local dates while it runs, so the phone's zone can differ from
    // case to case.
    vi.stubEnv('TZ', zone)
    const { now, ofPhoneDay, timeOf, toPhoneDay } = await import('./clock')
    // the day on which the clocks of Berlin change
    vi.setSystemTime(new Date('2026-03-28T17:30:00Z'))
    // 17:30 UTC plus eight hours is 01:30 on the next day. No reply has set the clock here, so
    // only the zone is tested. In New York and Berlin the phone still shows the 28th.
    expect(now().format('YYYY-MM-DD HH:mm')).toBe('2026-03-29 01:30')
    // From 01:30 to 03:00 are 90 minutes in Beijing. Reckoned in Berlin's own time it would be 30,
    // since the clocks there skip from 02:00 to 03:00 that night.
    expect(timeOf('2026-03-29 03:00:00').diff(now(), 'minute')).toBe(90)
    // The calendar day is made and read back in the phone's zone. If only one of the two steps
    // used UTC, midnight in Tokyo would come out as the 28th.
    expect(ofPhoneDay(toPhoneDay(now()))).toBe('2026-03-29')
  },
)
