/*
 * Checks which days and hours a queue plan offers, with the clock held still so that the dates can
 * be written out. Days are compared as label and date, hours by their count and their first and
 * last start.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { endOfSlot, initData, initTime } from './slots'

// a Saturday
beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 7, 15, 30) }))
afterEach(() => void vi.useRealTimers())

const days = (...given: Parameters<typeof initData>) => initData(...given).map(({ week, date }) => `${week} ${date}`)

test('a plan offers the days on which it is open, out of the next three', () => {
  expect(days(null, '')).toEqual(['今天 2026-03-07', '明天 2026-03-08', '后天 2026-03-09'])
  // Saturday is 6 and Sunday 7, so of the three days only Monday, 1, is left.
  expect(days(null, '1,2,3,4,5')).toEqual(['后天 2026-03-09'])
  expect(days(null, '5,6,7')).toEqual(['今天 2026-03-07', '明天 2026-03-08'])
  const window = (begin_time: string, end_time: string) => ({ begin_time, end_time })
  expect(days(window('2026-03-01', '2026-03-08 23:59:59'), '')).toHaveLength(2)
  expect(days(window('2026-03-01', '2026-03-06 23:59:59'), '')).toEqual([])
})

// The closing hour itself starts a slot: 10:00 to 21:00 gives 12. From 08:30 the steps are 08:30
// and 09:30, shown as full hours; 10:30 is past 10:15.
test.each([
  ['10:00', '21:00', 12, '10:00', '21:00'],
  ['08:00:00', '17:59:59', 10, '08:00', '17:00'],
  ['08:30', '10:15', 2, '08:00', '09:00'],
  ['00:00:00', '23:59:59', 24, '00:00', '23:00'],
  ['00:00:00', '24:00', 24, '00:00', '23:00'],
])('from %s to %s there are %i slots, all on the same day', (begin, end, count, first, last) => {
  const slots = initTime(begin, end)
  expect([slots.length, slots[0].time, slots.at(-1)!.time]).toEqual([count, first, last])
})

test('the last slot of a day ends at 24:00', () => expect(endOfSlot('23:00')).toBe('24:00'))
