/*
 * Takes stored repairs through chains of steps by the driver and two approvers, and compares the
 * state they end in. Each case seeds a new world, so cases with the same id don't disturb each
 * other, while the steps within a case build on one another.
 */
import { expect, test } from 'vitest'
import { seed } from '../world/world'
import { callAs } from './callAs'
import { maintenance } from './maintenance'

const driver = '4'
const [first, second] = ['3', '14']

type Step = [name: keyof typeof maintenance, userId: string, sent?: object]
/**
 * The status is the decision. For 6501, a 3 from the first approver gives 2/5, a 4 gives 1/1 and a
 * 5 gives 6/4.
 */
const decide = (userId: string, status: number): Step => [
  'dealMaintenance',
  userId,
  { status, content: '见备注', repairMethod: 0, unitId: '' },
]
const bill = { actualAmount: '90', isFinishCheck: 1, checkCarTime: '2026-01-01', repairMethod: 1, unitId: '6303' }
const settle: Step = ['settleMaintenance', driver, { ...bill, projects: [] }]

test.each<[id: string, steps: Step[], state: string]>([
  ['6501', [decide(first, 3)], '2/5'],
  ['6501', [decide(first, 3), decide(second, 3)], '3/3'],
  ['6501', [decide(first, 3), decide(second, 3), ['cancelDealMaintenance', second]], '2/5'],
  ['6501', [decide(first, 4)], '1/1'],
  ['6501', [decide(first, 5)], '6/4'],
  ['6501', [['cancelMaintenance', driver]], '1/1'],
  ['6503', [settle], '4/2'],
  ['6506', [settle, ['cancelSettleMaintenance', driver]], '4/1'],
  ['6503', [settle, decide(first, 3)], '4/5'],
  ['6503', [settle, decide(first, 5)], '4/1'],
  ['6503', [settle, decide(first, 3), decide(second, 4)], '4/1'],
  ['6503', [settle, decide(first, 3), decide(second, 3)], '5/3'],
])('the repair %s goes on with %o to %s', (id, steps, state) => {
  const world = seed()
  for (const [name, userId, sent] of steps) maintenance[name]!({ id, ...sent } as never, callAs(userId, world))
  const { status, auditStatus } = maintenance.maintenanceDetail!({ id }, callAs(driver, world))!
  expect(`${status}/${auditStatus}`).toBe(state)
  // the costs are claimed once all approvers have agreed
  const claims = world.finishChecks.filter(({ finishType }) => finishType === 3)
  // The amount is the actualAmount of the bill. The case that ends in 3/3 shows that agreeing to
  // the application alone makes no claim.
  expect(claims.map(({ detailList }) => detailList[0].amount)).toEqual(state === '5/3' ? ['90'] : [])
})
