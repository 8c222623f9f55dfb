/*
 * Feeds `customChecks` stored texts from complete to broken, and expects a list each time.
 */
import { expect, test } from 'vitest'
import { customChecks, type SecurityCheck } from './securityCheck'

test("the staff's extra points are read, even if parts of them are missing", () => {
  const point = { title: '罐盖已锁', PitureUrlLists: ['a.jpg'], VedioUrlLists: ['b.mp4'] }
  const none = { title: '', PitureUrlLists: [], VedioUrlLists: [] }
  // A null entry still yields a blank point, so positions are kept; '{}' parses but isn't a list,
  // and the cut-off text fails to parse.
  for (const [custom, points] of [
    [JSON.stringify([point, { title: null, PitureUrlLists: null }, null]), [point, none, none]],
    ['[]', []],
    ['', []],
    [undefined, []],
    ['{}', []],
    ['[{"title":"罐', []],
  ] as const)
    expect(customChecks({ id: '1', custom } as SecurityCheck)).toEqual(points)
})
