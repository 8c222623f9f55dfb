/*
 * Checks the rules of a pick-up plan in three tables: the actions offered to the filing company
 * and to another one, the place of the extra step, and the fault in the vehicles of a notice. In
 * the first two tables each row overrides a few fields of one base plan.
 */
import { expect, test } from 'vitest'
import type { User } from '@/records/user'
import { rights } from '../../../backend/world/rights'
import { noticeFault, type Plan, planActions, planSteps } from './plan'

const filer = { companyId: '1', permCodes: rights.shipper } as User
const other = { companyId: '2', permCodes: rights.shipper } as User

/**
 * The companyId is a number here but text in the users, so ownership must be found across both
 * types.
 */
const plan = (more: Partial<Plan>) =>
  ({ id: '5', companyId: 1, status: '0', unitStatus: 2, planUserType: 1, isEqblaunch: true, ...more }) as Plan

test.each<[Partial<Plan>, filer: string, other: string]>([
  [{}, '修改 删除', ''],
  [{ unitStatus: '1' }, '计划确认 修改 删除', '计划确认'],
  // a plan that wasn't launched for signing can't be confirmed
  [{ isEqblaunch: false, unitStatus: 1 }, '发起签署 修改 删除', '发起签署'],
  [{ isEqblaunch: undefined, planUserType: '3' }, '修改 删除', ''],
  [{ status: 3 }, '删除', ''],
  [{ status: 4 }, '', ''],
  [{ orderId: '8' }, '', ''],
])('%o offers each side its own steps', (more, forFiler, forOther) => {
  expect(planActions(plan(more), filer).join(' ')).toBe(forFiler)
  expect(planActions(plan(more), other).join(' ')).toBe(forOther)
  // The row is launched first because 发起签署 needs no permission: an unlaunched plan would offer it
  // even to a user without codes.
  expect(planActions(plan({ ...more, isEqblaunch: true }), { ...filer, permCodes: undefined })).toEqual([])
})

const flows = ['提交计划', '计划确认'].map((content, i) => ({ id: `f${i}`, content, isDeal: !i }))

test.each<[Partial<Plan>, string]>([
  [{ unitStatus: 1 }, '提交计划 新增计划确认单位 计划确认'],
  [{ unitStatus: 2 }, '提交计划 计划确认'],
  [{ unitStatus: 1, status: '3' }, '提交计划 计划确认'],
  [{ unitStatus: 1, status: 4 }, '提交计划 计划确认'],
  [{ unitStatus: 1, planUserType: '3' }, '提交计划 计划确认'],
  [{ unitStatus: 1, flows: undefined }, ''],
])('with %o the steps are %s', (more, steps) => {
  expect(
    planSteps(plan({ flows, ...more }))
      .map(({ content }) => content)
      .join(' '),
  ).toBe(steps)
})

const full = { id: '1', vehicleID: '2', driverID: '3', num: '1' }
// In the last row the first vehicle is incomplete, so only its 1 trip is counted against 2
// planned, and the wrong number hides the missing vehicle. A changed plan skips the count and
// names the vehicle.
test.each([
  [[], 0, '请选择通知对象', '请选择通知对象'],
  [[full, full], '2', false, false],
  [[full, full], 3, '提交的车辆数与需求数不一致', false],
  [[full, { ...full, driverID: '' }, full], 2, '请选择司机', '请选择司机'],
  // counting ends at the first incomplete vehicle
  [[{ ...full, vehicleID: undefined }, full], 2, '提交的车辆数与需求数不一致', '请选择车辆'],
])(
  'the vehicles %o for %s planned ones have the fault: %s, and in a changed plan: %s',
  (vehicles, planned, fault, faultOfChange) => {
    expect(noticeFault(vehicles, planned, false)).toBe(fault)
    expect(noticeFault(vehicles, planned, true)).toBe(faultOfChange)
  },
)
