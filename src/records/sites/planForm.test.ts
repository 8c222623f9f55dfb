/*
 * Checks the form of a pick-up plan: the first fault that its checks find, the category and the
 * two companies sent for each type, the way of a stored plan through planDraft and back through
 * planForm, and the match between a list row and a sent plan. The tests build on filledPlan, a
 * draft without faults.
 */
import { expect, test } from 'vitest'
import { toNamed } from '@/records/record'
import { omit } from '@/utils/fields'
import { firstFault } from '@/utils/validate'
import type { Plan } from './plan'
import { isPlanOf, newPlan, ownSide, planChecks, planDraft, type PlanDraft, planForm } from './planForm'

const own = { id: '1', name: '川渝沥青贸易有限公司' }
const other = { id: '2', name: '江北沥青仓储有限公司' }
const ships = [{ id: '11', name: '川江沥运2号' }]
const vehicle = {
  vehicleCode: '渝A5J861',
  trailerCode: '',
  vehicleId: '',
  checkIndate: '',
  stowage: '',
  driverIdcard: '510112198506070018',
  driverId: '',
  driverName: '张建国',
  driverMobile: '13800000004',
}
/**
 * The values depend on each other: entranceId 11 is one of the ships, and vehicleNumber 1 equals
 * the length of vehicles. Changing one alone gives a fault.
 */
const filledPlan: PlanDraft = {
  ...newPlan(own),
  host: other,
  site: { id: '501', name: '江北沥青码头', type: '1', entrances: ships },
  entranceId: '11',
  planTime: '2099-01-01 08:00',
  goodsId: '301',
  goodsNumber: '30.5',
  vehicleNumber: '1',
  vehicles: [vehicle],
}

// Rows with two faults fix the order of the checks: a missing ship comes before a missing time,
// and a malformed identity number before a malformed plate.
test.each<[Partial<PlanDraft> | Partial<typeof vehicle>, string | undefined]>([
  [{}, undefined],
  [{ host: toNamed(), site: toNamed() }, '请选择发货单位'],
  [{ type: 3, site: toNamed() }, '请选择收货仓库'],
  [{ entranceId: '12', planTime: '' }, '请选择船舶'],
  [{ entranceId: '', site: { ...filledPlan.site, type: 2 } }, undefined],
  [{ partner: toNamed() }, '请选择收货单位'],
  // a chosen company that isn't on the platform
  [{ partner: { id: null, name: '成都西沥青拌合站' } }, undefined],
  [{ planTime: '' }, '请选择计划出库时间'],
  [{ goodsId: '' }, '请选择货物'],
  [{ goodsNumber: '.' }, '请输入出库数量'],
  [{ vehicleNumber: '' }, '请输入出库车数'],
  [{ vehicleNumber: '2' }, '车辆总数与出库车数不一致'],
  [{ vehicleNumber: '0', vehicles: [] }, undefined],
  [{ vehicleCode: '', driverName: '' }, '请输入车辆1的车牌号'],
  [{ driverName: '' }, '请输入车辆1的司机姓名'],
  [{ driverMobile: '', driverIdcard: '' }, '请输入车辆1的司机电话'],
  [{ driverIdcard: '' }, '请输入车辆1的司机身份证号'],
  [{ driverIdcard: '51011219850607001', vehicleCode: '渝A' }, '车辆1的司机身份证号输入有误'],
  [{ vehicleCode: '渝A' }, '车辆1的车牌号输入有误'],
  [{ trailerCode: '渝A', driverMobile: '138' }, '挂车牌照号输入有误！'],
  [{ driverMobile: '138' }, '车辆1的司机电话输入有误'],
])('a plan with %o: %s', (more, fault) => {
  // One key that belongs to a vehicle sends the whole row into the single vehicle, so a row can't
  // mix fields of the plan and of the vehicle.
  const plan = Object.keys(more).some(field => field in vehicle)
    ? { ...filledPlan, vehicles: [{ ...vehicle, ...more }] }
    : { ...filledPlan, ...more }
  expect(firstFault(plan, planChecks)?.text).toBe(fault)
})

test.each([
  [1, 1, '2', '1'],
  [2, 1, '1', '2'],
  [3, 2, '2', '1'],
  [4, 2, '1', '2'],
] as const)('a plan of type %i has the category %i, the sender %s and the consignee %s', (type, category, from, to) => {
  // The computed key must come last, so that the user's own company replaces the other one on its
  // side.
  const plan = { ...filledPlan, type, host: other, partner: other, [ownSide(type)]: own }
  expect(planForm(plan)).toMatchObject({ category, type, pickupCompanyId: from, consignorCompanyId: to })
})

test('a plan that the user leaves alone is sent back unchanged', () => {
  const { vehicles, ...sent } = planForm({ ...filledPlan, partner: { id: null, name: '成都西沥青拌合站' } })
  // A stored vehicle differs from a sent one: it has no stowage, and the driver's number is in
  // driverPhone. The draft must turn both back.
  const { driverMobile: driverPhone, ...planned } = omit(vehicles[0], 'stowage')
  const plan = { ...sent, id: '7', status: 0, carrierInfo: { vehicles: [{ ...planned, id: '8', driverPhone }] } }
  expect(planForm(planDraft(plan as unknown as Plan, ships))).toEqual({ ...sent, vehicles })
  // the site is hidden from this user
  expect(planForm(planDraft(plan as unknown as Plan))).toEqual({ ...sent, vehicles })
  // the ship has left
  const left = planDraft(plan as unknown as Plan, [{ id: '12', name: '川江沥运5号' }])
  // The only ship on offer is 12. It must not silently take the place of the stored 11.
  expect(firstFault(left, planChecks)?.text).toBe('请选择船舶')
  // the type alone tells the two sides
  expect(planForm(planDraft({ ...plan, category: undefined } as unknown as Plan, ships))).toEqual({ ...sent, vehicles })
})

test.each([
  [{}, true],
  [{ goodsNumber: '30.500', planTime: '2099-01-01 08:00:00' }, true],
  [{ vehicleNumber: 2 }, false],
  [{ addressName: '涪陵沥青储备库' }, false],
])('a row with %o is the plan that was sent: %s', (more, is) => {
  const sent = planForm(filledPlan)
  const { pickupCompanyName, consignorCompanyName, addressName, planTime } = sent
  // The row holds no ids of companies or site, so the match rests on names, amounts and time.
  // Amounts compare by value: 30.5 and 30.500 are equal, and seconds in the time don't matter.
  const row = { id: '7', status: 0, category: '1', goodsNumber: 30.5, vehicleNumber: 1 }
  expect(isPlanOf({ ...row, pickupCompanyName, consignorCompanyName, addressName, planTime, ...more }, sent)).toBe(is)
})
