/*
 * Follows an exam from the time left at its start, through the running clock, to the answers that
 * are sent. Times are passed in as arguments, so no timer is faked.
 */
import { expect, test } from 'vitest'
import type { Value } from '@/records/record'
import { timeOf } from '@/utils/clock'
import { answersOf, chooseSolution, clockText, secondsLeft, timeLeft } from './exam'

const now = timeOf('2026-05-06 09:00').valueOf()
const day = '2026-05-06'

// The earlier of two limits wins: a start at 08:59 with 60 minutes leaves 3540 seconds, but a
// window until 09:20 leaves 1200. Used-up time stays negative here; secondsLeft raises it to 0.
test.each<[what: string, minutes: Value | undefined, end: string, start: string, left?: number]>([
  ['a first start has the whole time', 60, `${day} 12:00:00`, '', 3600],
  ['or what its window leaves', '60', `${day} 09:20:00`, '', 1200],
  ['a former start counts on', 60, `${day} 12:00:00`, `${day} 08:30:00`, 1800],
  ['and its window, too', 60, `${day} 09:20:00`, `${day} 08:59:00`, 1200],
  ['the time is used up', 60, `${day} 12:00:00`, `${day} 07:59:00`, -60],
  ['the window has ended', 60, `${day} 08:59:00`, '', -60],
  ['without a length, only the window counts', undefined, `${day} 10:00:00`, `${day} 07:00:00`, 3600],
  ['without a window, only the length', 10, '', `${day} 08:55:00`, 300],
  ['nothing limits it', undefined, '', '', undefined],
])('%s', (_, duration, endTime, startTime, left) => {
  expect(timeLeft({ id: '1', duration, endTime }, startTime, now)).toBe(left)
})

// Elapsed time is rounded down before it is subtracted: 89.9 seconds count as 89, which leaves 1
// of 90. A missing limit becomes Infinity and shows as dashes.
test.each([
  [90, 0, '00:01:30'],
  [90, 89.9, '00:00:01'],
  [90, 90, '00:00:00'],
  [89.7, 0, '00:01:29'],
  [89.7, 89, '00:00:00'],
  [3599.7, 0, '00:59:59'],
  [90_000, 0, '25:00:00'],
  [-3, 0, '00:00:00'],
  [undefined, 50, '--:--:--'],
])('a clock set to %s seconds, %s seconds ago, shows %s', (left, ago, text) => {
  expect(clockText(secondsLeft({ left, since: now - ago * 1000 }, now))).toBe(text)
})

test('a clock that was set to a fraction of a second still ends at 0', () => {
  // After 89.9 seconds 89.7 - 89 = 0.7 is left, and after 90 the -0.3 is raised to 0.
  const at = (seconds: number) => secondsLeft({ left: 89.7, since: now }, now + seconds * 1000)
  expect([at(89.9) > 0, at(90)]).toEqual([true, 0])
})

// Answers come out in the order of the solutions, not of the taps, so 'cab' gives 'abc'.
test.each([
  [1, 'a', 'a'],
  [1, 'ab', 'b'],
  [3, 'aa', ''],
  [2, 'cab', 'abc'],
  ['2', 'abca', 'bc'],
])('in a question of type %s, the taps %s leave the answers "%s"', (type, taps, left) => {
  const question = { id: '7', type, solutions: [...'abc'].map(id => ({ id })) }
  // The tap has to pass the question's own solution object, because chooseSolution changes it and
  // tells it from the others by identity.
  for (const tap of taps)
    chooseSolution(
      question,
      question.solutions.find(({ id }) => id === tap)!,
    )
  const [answered, open] = answersOf({ paperId: '1', questions: [question, { id: '8' }] }).questions
  expect(answered).toEqual({ questionId: '7', solutionIds: [...left] })
  // A question without solutions is still sent, with an empty list.
  expect(open).toEqual({ questionId: '8', solutionIds: [] })
})
