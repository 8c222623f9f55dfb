/*
 * Checks the fence by distances just inside and outside its radius, and by missing values.
 */
import { expect, test } from 'vitest'
import { hasFence, isInFence } from './site'

// At latitude 30, 0.01° of longitude is about 963 m, but 0.01° of latitude about 1112 m; 0.009° is
// about 1000.8 m.
test.each([
  [120.01, 30, 1000, true],
  [120, 30.01, 1000, false],
  [120, 30.01, '2000', true],
  [120, 30.009, '1000', false],
  [120, 30.009, '1000.9', true],
])('a phone at %d, %d is within the fence of %s metres: %s', (longitude, latitude, electronicFence, inside) => {
  const site = { longitude: '120', latitude: '30', electronicFence }
  expect(isInFence({ longitude, latitude }, site)).toBe(inside)
})

test('a fence needs coordinates, and a radius of 0 is no fence', () => {
  // Missing coordinates become NaN, and no comparison with NaN holds.
  expect(isInFence({ longitude: 120, latitude: 30 }, { electronicFence: 1000 })).toBe(false)
  expect([undefined, '', 0, '0', '500'].map(electronicFence => hasFence({ electronicFence }))).toEqual([
    ...[false, false, false, false],
    true,
  ])
})
