/*
 * Checks how an order's tonnes and vehicles shrink as parts are split off, and which faults a
 * typed part gets. The amounts left before a part are the limits for both the field checks and the
 * checks on sending.
 */
import { expect, test } from 'vitest'
import { firstFault } from '@/utils/validate'
import { amountsLeft, type OrderPart, partChecks, tonnesFault, vehiclesFault } from './orderSplit'

const order = { goodsNum: 100, vehicleNum: '3' }
const part = (splitNum: string, splitVehicleNum = ''): OrderPart => ({ splitNum, splitVehicleNum })

test('each part starts with what the parts before it leave', () => {
  // An empty vehicle field takes nothing away, so the second part leaves the 2 vehicles as they
  // were.
  expect(amountsLeft(order, [part('33.3', '1'), part('6.7')])).toEqual([
    { tonnes: '100', vehicles: '3' },
    { tonnes: '66.7', vehicles: '2' },
    { tonnes: '60', vehicles: '2' },
  ])
  expect(amountsLeft({}, [])).toEqual([{ tonnes: '0', vehicles: '0' }])
})

const tooHeavy = '拆分数量不能超过或等于原订单量'
const tooMany = '拆分车数不能超过或等于原车数'
test.each<[OrderPart, left?: string | false, sent?: string | false, byVehicle?: string | false]>([
  [part('40', '1'), false, false, false],
  [part('40'), false, false, '请输入第2个订单的拆分车数'],
  [part(''), false, '请输入第2个订单的拆分数量', '请输入第2个订单的拆分数量'],
  [part('0', '1'), false, '请输入数字值！', '请输入数字值！'],
  [part('40', '0'), false, false, '请输入数字值！'],
  // a part leaves something of the order
  [part('66.7', '1'), tooHeavy, tooHeavy, tooHeavy],
  [part('40', '2'), tooMany, tooMany, tooMany],
])('what is said of %o: %s when its field is left, %s when it is sent', (typed, left, sent, byVehicle) => {
  // The second entry is what the part numbered 2 may draw on: 66.7 tonnes and 2 vehicles. Typing
  // exactly 66.7 is already a fault, as nothing would remain.
  const [, before] = amountsLeft(order, [part('33.3', '1')])
  expect(tonnesFault(typed, before) || vehiclesFault(typed, before)).toBe(left)
  // No fault becomes false, to match the table.
  const faultOf = (isByVehicle: boolean) => firstFault(typed, partChecks(2, before, isByVehicle))?.text ?? false
  expect([faultOf(false), faultOf(true)]).toEqual([sent, byVehicle])
})
