/*
 * Checks the geometry and the texts behind a vehicle's track with small literal inputs. Raw
 * coordinates pass through pointAt, both for reported positions and for the pairs in a planned
 * route, so the same rule drops unusable points in both. A route is read from its text first, and
 * its points are taken from the result.
 */
import { expect, test } from 'vitest'
import { getAngle, getPointsCenter, locatedPoints, pointAt, readRoutePlan, routePoints, stepLines } from './track'

const at = (longitude: number, latitude: number) => ({ longitude, latitude })

test('the direction from one point to the next is given clockwise from north', () => {
  const here = at(106, 29)
  // Due west atan2 gives -90, and adding 360 modulo 360 makes it 270; due east 90 becomes 450 and
  // then 90 again.
  const ways = [
    [at(106, 30), 0],
    [at(107, 30), 45],
    [at(107, 29), 90],
    [at(106, 28), 180],
    [at(105, 29), 270],
    [at(105, 30), 315],
    [here, 0],
    [undefined, 0],
  ] as const
  for (const [to, angle] of ways) expect(getAngle(here, to)).toBeCloseTo(angle)
  expect(getAngle(undefined, here)).toBe(0)
})

test('the centre of points is calculated on the globe, also across the date line', () => {
  const middle = getPointsCenter([at(104, 30), at(106, 30)])
  expect(middle.longitude).toBeCloseTo(105)
  expect(middle.latitude).toBeCloseTo(30, 1)
  // A plain mean of 179 and -179 would be 0, on the wrong side of the globe. The sign of the
  // result is left open because 180 and -180 are the same meridian.
  expect(Math.abs(getPointsCenter([at(179, 0), at(-179, 0)]).longitude)).toBeCloseTo(180)
})

test('points without coordinates are left out of a track', () => {
  // Missing coordinates become NaN and zeros stay 0; pointAt rejects both.
  expect(
    locatedPoints([{ longitude: '106.5', latitude: '29.5' }, { posinfo: '隧道' }, { longitude: 0, latitude: 0 }]),
  ).toEqual([{ at: at(106.5, 29.5), report: { longitude: '106.5', latitude: '29.5' } }])
  expect(pointAt('', undefined)).toBeUndefined()
})

test('a planned route has the points of all its steps; other texts are no route', () => {
  // The nulls must be gone after reading, because the defaults in routePoints replace only
  // undefined. The last pair is a lone comma, whose empty halves become 0.
  const plan = readRoutePlan('{"steps":[{"polyline":"1,2;3,4"},{"polyline":null},null,{"polyline":"5,6;,"}]}')
  expect(routePoints(plan!)).toEqual([at(1, 2), at(3, 4), at(5, 6)])
  expect(routePoints(readRoutePlan('{"steps":null}')!)).toEqual([])
  // Some of these fail in JSON.parse, while 'null' and '7' parse but give no object.
  for (const text of [undefined, '', 'null', '7', '<html>']) expect(readRoutePlan(text)).toBeUndefined()
})

test('a step shows the person, the place and the weight', () => {
  const weights = { pickNum: 30.26, signNum: undefined }
  const steps = [
    [{ content: '调度配载', isDeal: true, dealer: '王海波' }, ['王海波已调度']],
    [{ content: '司机接单', isDeal: '1', dealer: '张建国' }, ['张建国已接单']],
    [{ content: '司机排队', isDeal: true }, []],
    [{ content: '装货发车', isDeal: 1, address: '港城路16号' }, ['港城路16号', '实际装运量：30.26吨']],
    [{ content: '收货签收', isDeal: true }, ['实际签收量：--吨']],
    [{ content: '收货签收', isDeal: '0', address: '铁佛路20号' }, ['铁佛路20号']],
    [{ content: '过磅', isDeal: true, dealer: '周敏' }, []],
  ] as const
  for (const [step, lines] of steps) expect(stepLines(step, weights)).toEqual(lines)
})
