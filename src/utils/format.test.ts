/*
 * Pins how `./format` writes dates, amounts and codes. Each test starts with the clock standing at
 * 09:05:30 on 5 March 2026, because some helpers compare with the present; tables of inputs and
 * expected texts then try the edges.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  comparDate,
  formatBalance,
  formatDateHm,
  formatDateYd,
  formatMoney,
  getDateStr,
  getMonthLastDay,
  getMonthOneDay,
  getNowTime,
  namesOf,
  showChooseId,
  showChooseName,
  weekOf,
  zeroFill,
} from './format'

// Months count from 0 here: 2 is March.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 5, 9, 5, 30) }))
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

// 今天 starts just after midnight and includes the next one: 03-05 00:00:00 isn't later than
// midnight, while 03-06 00:00:00 still counts. Other days keep their digits as they came, so 3-4
// gets no zeros.
test.each([
  ['2026-03-05 00:00:01', '今天'],
  ['2026-03-05 00:00:00', '03-05'],
  ['2026-03-06 00:00:00', '今天'],
  ['2026-03-06 00:00:01', '03-06'],
  ['2026-3-4 12:00:00', '3-4'],
  ['2025-12-31 23:59:59', '2025-12-31'],
])('lists show the day of %s as %s', (moment, day) => expect(formatDateYd(moment)).toBe(day))

test('months, days, hours and minutes are written with two digits', () => {
  expect(formatDateHm('2026-03-05 09:07:02')).toBe('09:07')
  expect(getNowTime()).toBe('2026-03-05 09:05')
  expect(getDateStr('2026-3-5 9:7:2')).toBe('2026-03-05 09:07')
  expect(getDateStr('2026-3-5 9:7:2', 'yymmddhhmmss')).toBe('2026-03-05 09:07:02')
  expect(getDateStr(undefined)).toBe('')
})

test.each([
  [[{ name: '蓉通一队' }, {}, { name: '渝远车队' }], '蓉通一队、渝远车队'],
  [[{ name: '' }], '--'],
  [undefined, ''],
])('%o reads %s in one line', (teams, text) => expect(namesOf(teams)).toBe(text))

// The clock's 09:05:30 is cut to 09:05:00 before it is compared.
test('a moment is reached when its minute begins', () => {
  expect(comparDate('2026-03-05 09:05')).toBe(true)
  expect(comparDate('2026-03-05 09:06')).toBe(false)
  expect(comparDate('')).toBe(false)
})

test.each([
  ['2024-02-10', '2024-02-01', '2024-02-29'],
  ['2026-01-31', '2026-01-01', '2026-01-31'],
  ['2026-12-01', '2026-12-01', '2026-12-31'],
])('the month of %s goes from %s to %s', (day, first, last) =>
  expect([getMonthOneDay(day), getMonthLastDay(day)]).toEqual([first, last]),
)

// Only null, undefined and empty text count as missing. 'abc' parses to NaN, which becomes 0.
test.each([
  ['', '--'],
  [undefined, '--'],
  [null, '--'],
  ['abc', '0.00'],
  [0, '0.00'],
  ['12.5', '12.50'],
  [999, '999.00'],
  [1234567.5, '1,234,567.50'],
])('money: %s is written %s', (amount, text) => expect(formatMoney(amount)).toBe(text))

// Decimals are neither rounded nor filled up: '1000.5' keeps its one digit, and 00 is added only
// where there are none.
test.each([
  [undefined, '0.00'],
  ['', '0.00'],
  [12, '12.00'],
  ['1000.5', '1,000.5'],
  ['100000.80', '100,000.80'],
  ['-1234567', '-1,234,567.00'],
])('a balance of %s is written %s', (balance, text) => expect(formatBalance(balance)).toBe(text))

test('a code is found by its word, and a word by its code, as text or number', () => {
  const rows = [
    { id: '5', name: '五' },
    { id: '0', name: '零' },
  ]
  expect([showChooseName(rows, 5), showChooseName(rows, 0), showChooseName(rows, '')]).toEqual(['五', '零', ''])
  expect([showChooseId(rows, '五'), showChooseId(rows, '六')]).toEqual(['5', ''])
  // One 0 at most is added, so 7 with a length of 3 stays at 07.
  expect([zeroFill(7, 2), zeroFill(12, 2), zeroFill(7, 3)]).toEqual(['07', '12', '07'])
})

// 1 March 2026 is a Sunday, day 0: (0 + 6) % 7 goes back 6 days to 23 February. The Monday after
// it goes back (1 + 6) % 7 = 0 days.
test.each([
  ['2026-03-01', '2026-02-23', '2026-03-01', '2026-02-16'],
  ['2026-03-02', '2026-03-02', '2026-03-08', '2026-02-23'],
])('the week of %s runs from Monday %s to Sunday %s', (day, startTime, endTime, before) => {
  expect(weekOf(day)).toEqual({ startTime, endTime })
  expect(weekOf(day, 1).startTime).toBe(before)
})
