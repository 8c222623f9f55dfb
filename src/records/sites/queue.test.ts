/*
 * Runs tables of cases through the pure queue helpers: opening hours for the time widget, ids read
 * from ticket codes, and the check for a pending full weighing.
 */
import { expect, test } from 'vitest'
import { isLoading, openingOf, type QueuePlan, ticketId } from './queue'

const queue = (more: Partial<QueuePlan>): QueuePlan => ({ id: '1', goodsId: '2', ...more })

// `toMatchObject` compares just the listed keys, so a row can leave out the rest. An end hour
// counts in full: 9 gives 09:59:59, while 24 gives 23:59:59.
test.each<[string, Partial<QueuePlan>, object]>([
  ['without hours, all day', {}, { beginTime: '00:00:00', endTime: '23:59:59', week: '' }],
  ['up to midnight', { startHour: 8, endHour: '24' }, { beginTime: '08:00:00', endTime: '23:59:59' }],
  ['every week', { type: 2, week: '1,3,', endHour: 9 }, { endTime: '09:59:59', week: '1,3,' }],
  [
    'once, from an hour to an hour',
    { type: '1', startDate: '2026-12-23 08', endDate: '2026-12-26 18' },
    {
      showTimeSlot: { begin_time: '2026-12-23', end_time: '2026-12-26 23:59:59' },
      disableTimeSlot: { begin_time: '2026-12-23 08:00:00', end_time: '2026-12-26 18:00:00' },
    },
  ],
])('a queue is open %s', (_, given, opening) => expect(openingOf(queue(given))).toMatchObject(opening))

// The id is what stands between the first and second "=", so `57=8` gives 57. A second "?" rejects
// the code.
test.each([
  ['pages/loadingCar/index?id=57', '57'],
  ['pages/loadingCar/index?id=57=8', '57'],
  ['pages/loadingCar/index?id=', undefined],
  ['pages/loadingCar/index?id=57?id=58', undefined],
  ['pages/refuelingCode?id=57', undefined],
  ['57', undefined],
])('the QR code %s belongs to the place %s', (code, id) => expect(ticketId(code)).toBe(id))

// '0.000' is a number equal to 0, thus no weight.
test.each([
  ['15.3', 2, true],
  ['15.3', '3', false],
  [0, 2, false],
  ['0.000', 2, false],
  [undefined, 5, false],
])('a vehicle with the empty weight %s in state %s still has to be weighed when full: %s', (tare, status, isIt) => {
  expect(isLoading({ tare, status })).toBe(isIt)
})
