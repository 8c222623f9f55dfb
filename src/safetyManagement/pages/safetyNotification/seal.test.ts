/*
 * Checks the size, number and end positions of the letters that lettersOnRing lays out, for names
 * from empty to just past the length where they shrink.
 */
import { expect, test } from 'vitest'
import { lettersOnRing } from './seal'

test('the letters of a name are spread evenly on the ring of a seal, from 8 to 4 o’clock', () => {
  const places = (name: string) => {
    const { size, letters } = lettersOnRing(name)
    return [size, letters.length, letters.at(0)?.at, letters.at(-1)?.at]
  }
  expect(places('')).toEqual([14, 0, undefined, undefined])
  // A single letter has no gaps to divide 240 degrees by, so the divisor is held at 1 and the
  // letter stays at the start, 150.
  expect(places('渝')).toEqual([14, 1, 150, 150])
  // The last letter is at 390, not at 30: the angle runs on past 360 and isn't wrapped.
  expect(places('物流')).toEqual([14, 2, 150, 390])
  expect(places('重庆蓉通危化品物流有限公司部')).toEqual([14, 14, 150, 390])
  // The fifteenth letter is the first that brings the size down from 14 to 12; the ends stay at
  // 150 and 390, and only the step shrinks.
  expect(places('重庆蓉通危化品物流有限公司总部')).toEqual([12, 15, 150, 390])
})
