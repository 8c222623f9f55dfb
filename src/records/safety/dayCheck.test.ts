import { expect, test } from 'vitest'
import { daysOf } from './dayCheck'

test.each([
  ['2026-02', 6, 28, 35],
  ['2024-02', 3, 29, 35],
  ['2027-02', 0, 28, 28],
  ['2026-08', 5, 31, 42],
])('in the calendar, %s begins after %d days of the month before', (month, before, days, all) => {
  const shown = daysOf(month)
  expect([shown.indexOf(1), Math.max(...shown), shown.length]).toEqual([before, days, all])
})
