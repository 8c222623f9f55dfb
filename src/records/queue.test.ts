/*
 * Checks how the hours, weekdays or dates of a queue plan become its opening times, comparing just
 * the fields that each row lists.
 */
import { expect, test } from 'vitest'
import { openingOf, type QueuePlan } from './queue'

const queue = (more: Partial<QueuePlan>): QueuePlan => ({ id: '1', goodsId: '2', ...more })

// An end hour counts in full, so 9 gives 09:59:59, while 24 stops at 23:59:59. With dates, the
// shown slot covers whole days and the other keeps the exact hours.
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
