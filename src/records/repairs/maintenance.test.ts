/*
 * Checks the arithmetic of repair costs, the message for the first incomplete line, and what
 * becomes of a line's project when another unit is chosen.
 */
import { expect, test } from 'vitest'
import { costLine, lineFault, linesTotal, offeredBy } from './maintenance'

const line = { projectId: '1', partsName: '刹车片', unitPrice: '12.5', num: '3' }

test.each([
  [[{ ...line, laborCost: 10 }], '47.5'],
  [[{ unitPrice: '0.10', num: 3 }], '0.3'],
  [
    [
      { unitPrice: 0.1, num: 1 },
      { unitPrice: '0.2', num: '1', laborCost: '' },
    ],
    '0.3',
  ],
  // each line is rounded to the cent
  [
    [
      { unitPrice: '0.33', num: '0.5' },
      { unitPrice: '0.33', num: '0.5' },
    ],
    '0.34',
  ],
  [[{ unitPrice: 0, num: 4, laborCost: '80' }], '80'],
  [[{}], '0'],
  [[], '0'],
])('the lines %o cost %s', (lines, total) => expect(linesTotal(lines)).toBe(total))

// A price of 0 passes but a number of 0 doesn't. Where a line lacks both part name and price, the
// name is reported, as it is checked first.
test.each([
  [[line], undefined],
  [[{ ...line, unitPrice: 0 }], undefined],
  [[line, { ...line, projectId: '' }], '请选择第2个维修项目的项目名称'],
  [[{ ...line, partsName: ' ', unitPrice: '' }], '请输入第1个维修项目的配件名称'],
  [[{ ...line, unitPrice: '.' }], '请输入第1个维修项目的单价'],
  [[{ ...line, num: '' }], '请输入第1个维修项目的数量'],
  [[{ ...line, num: '0' }], '请输入第1个维修项目的数量'],
])('the lines %o have the fault: %s', (lines, fault) => expect(lineFault(lines)?.text).toBe(fault))

const offered = [
  { id: '7', projectName: '电路检修' },
  { id: '8', projectName: '补漆' },
]
test('a line keeps its project if the new unit offers it, or lists none at all', () => {
  const part = { partsName: '灯泡', partsStockId: '3', serialNumber: 'DP-1', unitPrice: 0 }
  const fromStock = costLine({ projectId: '8', ...part, num: 2 })
  expect(fromStock).not.toHaveProperty('serialNumber')
  expect(offeredBy(offered, fromStock)).toMatchObject({ projectId: '8', projectIndex: 1 })
  // Project 1 isn't in the list, so its id is emptied and must be chosen again, while the part
  // stays.
  expect(offeredBy(offered, costLine(line))).toMatchObject({ projectId: '', projectIndex: -1, partsName: '刹车片' })
  // its own unit no longer offers it, or the new one lists nothing
  const stored = costLine({ ...line, projectName: '补胎' })
  for (const kept of [offeredBy(offered, stored, true), offeredBy([], stored)])
    expect(kept).toMatchObject({ projectId: '1', projectName: '补胎' })
})
