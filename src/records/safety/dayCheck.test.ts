/*
 * Checks the calendar grid of a month and whether today's vehicle check is still open, the latter
 * under a faked clock.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { type DayMark, daysOf, isDueToday } from './dayCheck'

test.each([
  ['2026-02', 6, 28, 35],
  ['2024-02', 3, 29, 35],
  ['2027-02', 0, 28, 28],
  ['2026-08', 5, 31, 42],
])('in the calendar, %s begins after %d days of the month before', (month, before, days, all) => {
  // Leading days are 0, so the index of 1 counts them: August 2026 has 5 + 31 = 36 cells, filled
  // up to 42.
  const shown = daysOf(month)
  expect([shown.indexOf(1), Math.max(...shown), shown.length]).toEqual([before, days, all])
})

afterEach(() => void vi.useRealTimers())
test.each<[isDue: boolean, month: string, ...marks: DayMark[]]>([
  [true, '2026-03'],
  [true, '2026-03', { checkDay: '2026-03-02', status: '2' }, { checkDay: '2026-03-09 00:00:00', status: '3' }],
  [false, '2026-03', { checkDay: '2026-03-09', status: 1 }],
  [false, '2026-03', { checkDay: '2026-03-02', status: 1 }],
  [false, '2026-02'],
])('on 9 March, a check is due: %s in the calendar of %s with %j', (isDue, month, ...marks) => {
  // isDueToday reads the current time itself, so the clock is set before the call.
  vi.useFakeTimers({ now: new Date('2026-03-09T08:00:00') })
  expect(isDueToday(marks, month)).toBe(isDue)
})
