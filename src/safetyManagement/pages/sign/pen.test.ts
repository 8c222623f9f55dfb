/*
 * Checks beginStroke against a fake drawing area: which points make the line show, and how its
 * width follows the speed of the finger.
 */
import { expect, test } from 'vitest'
import { beginStroke } from './pen'

/** A drawing area that records the width of each bend. */
function paper() {
  const widths: number[] = []
  // Has just the members of a canvas context that a stroke uses. The paths are ignored, as the
  // tests look only at widths.
  const ink = {
    lineWidth: 0,
    beginPath() {},
    moveTo() {},
    lineTo() {},
    quadraticCurveTo() {},
    fill() {},
    // Reads the width at the moment of the call, since the pen sets it anew before each bend. The
    // straight parts are filled, not stroked, so they add nothing here.
    stroke: () => widths.push(ink.lineWidth),
  }
  return { widths, ink: ink as never }
}

test('a line shows from its third point on; a repeated point counts once', () => {
  const { ink, widths } = paper()
  const move = beginStroke(ink, '#000')
  const moves = [
    [0, 0, 0],
    [5, 0, 10],
    [5, 0, 20],
    [9, 0, 10],
    [10, 0, 20],
    [15, 5, 30],
  ] as const
  // The third move repeats the place of the second, and the fourth comes at the same time 10 as
  // the last point kept, so both are dropped. That makes [10, 0, 20] the third point that counts,
  // and the first to draw.
  expect(moves.map(([x, y, t]) => move(x, y, t))).toEqual([false, false, false, false, true, true])
  expect(widths).toHaveLength(2)
})

test('the line widens step by step when the finger slows down', () => {
  const { ink, widths } = paper()
  const move = beginStroke(ink, '#000')
  // two fast steps, and then very short ones
  for (const [x, t] of [
    [0, 0],
    [30, 10],
    [60, 20],
    [60.1, 30],
    [60.2, 40],
    [60.3, 50],
  ])
    move(x, 0, t)
  // 30 px in 10 ms is a speed of 3, twice the speed at which the line is thinnest, so both fast
  // points get the lower limit, 3.
  expect(widths[0]).toBe(3)
  // The slow step alone would give almost 10, but a point may be at most a fifth broader than the
  // last: 3 * 1.2 = 3.6. A bend is drawn with the mean of the widths at both ends of its new
  // straight part, here 3.3.
  const now = (3 + 3.6) / 2
  expect(widths[1]).toBeCloseTo(now)
  // Two more slow points widen the line by a fifth each: 3.6, 4.32, 5.184. The mean of the last
  // two is 4.752, which is 3.3 * 1.2 * 1.2.
  expect(widths[3]).toBeCloseTo(now * 1.44)
})
