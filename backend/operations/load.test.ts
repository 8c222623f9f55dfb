/*
 * Plays several companies against one shared world and checks that a step by one of them has the
 * right effect for the others. A test gets a world with its first callAs and hands that world to
 * callAs for the next user, so later calls see the earlier changes. Some facts are set directly in
 * the world first, to bring a record into the state that the step needs.
 */
import { expect, test } from 'vitest'
import { assign } from '../../src/utils/fields'
import { codeFor } from '../call'
import { callAs } from './callAs'
import { finishChecks } from './finishChecks'
import { orderParts } from './orderParts'
import { purchaseReceipts } from './purchaseReceipts'
import { queues } from './queues'
import { receipts } from './receipts'
import { waybillForms } from './waybillForms'
import { waybills } from './waybills'

/* What the companies of a load see of each other's steps. */

const [trader, manager, platform, driver, secondApprover, newcomer] = ['1', '3', '5', '6', '14', '10']
/**
 * Reads the form type of an operation from its first parameter, so that a test can cast a form
 * with only some of the fields. NonNullable is needed because an operation may be undefined in the
 * map.
 */
type Sent<
  T extends Record<string, ((fields: never, call: never) => unknown) | undefined>,
  K extends keyof T,
> = Parameters<NonNullable<T[K]>>[0]

test('a new order has a number of its own', () => {
  const call = callAs(trader)
  const codes = call.world.orders.map(({ code }) => code)
  // Tries 19 numbers, 100001 to 100019, and none of the resulting codes may belong to an order
  // that is already there.
  for (let n = 1; n < 20; n++) expect(codes).not.toContain(codeFor('DD', String(100_000 + n), call))
})

test('the parts of an order share its fees, and its shipper sees their waybills', () => {
  const call = callAs(manager)
  const { world } = call
  const order = world.orders.find(({ id }) => id === '803')!
  // A second fee, to show that the split works line by line. The parts stand at 1 to 2, so 800.00
  // becomes 266.67 and 533.33, which still add up to 800.00 after rounding.
  order.chargeItems.push({ accountSubjectId: '14', unitPrice: '', subtotalPrice: '800.00' })
  orderParts.splitOrder!({ id: '803', list: [{ num: '40', vehicleNum: '1' }] }, call)
  const parts = world.orders.filter(({ parentId }) => parentId === '803')
  expect(parts.map(({ chargeItems }) => chargeItems.map(({ subtotalPrice }) => subtotalPrice))).toEqual([
    ['4800.00', '266.67'],
    ['9600.00', '533.33'],
  ])
  // The waybill hangs on a part, while the query below sends the code of order 803 itself. The
  // trader must still get this waybill, and no other.
  world.waybills[0].orderId = parts[0].id
  const asked = { pageNum: '1', pageSize: '9', orderCode: order.code } as Sent<typeof waybills, 'batchPage'>
  expect(waybills.batchPage!(asked, callAs(trader, world))!.list.map(({ id }) => id)).toEqual([world.waybills[0].id])
})

test('a vehicle leaves once it was called, its consignee is told, and it is not called again', () => {
  const call = callAs(driver)
  const { world } = call
  const { orderId } = world.waybills.find(({ id }) => id === '905')!
  // The message checked below goes to the newcomer, so the consignee must be set before the
  // vehicle leaves.
  assign(
    world.orders.find(({ id }) => id === orderId)!,
    { consigneeCompanyId: '1003' },
  )
  const report = { id: '905', tare: '15', rough: '45', pictures: '1' } as Sent<typeof waybillForms, 'pickDispatch'>
  expect(() => waybillForms.pickDispatch!(report, call)).toThrow('请等待叫号')

  const site = callAs('2', world)
  const place = world.queuePlaces.find(({ waybillId }) => waybillId === '905')!
  // callVehicle names a plan and no vehicle. With the other places of the plan at status 3, the
  // place of waybill 905 is the one left to call.
  const others = world.queuePlaces.filter(other => other !== place && other.planId === place.planId)
  for (const other of others) other.status = 3
  queues.callVehicle!({ planId: place.planId, source: '2' }, site)
  waybillForms.pickDispatch!(report, call)
  const told = world.messages.find(({ userId }) => userId === newcomer)!
  expect(told).toMatchObject({ busId: '905', title: '车辆已发车' })
  // The id in the message must lead the consignee to a waybill that they can open, now at status
  // 4.
  expect(waybills.dispatchDetail!({ id: told.busId }, callAs(newcomer, world))).toMatchObject({ status: 4 })
  // Even with its place back at status 1, the departed vehicle must not be called: the status of
  // the place alone does not decide.
  place.status = 1
  expect(() => queues.callVehicle!({ planId: place.planId, source: '2' }, site)).toThrow('没有排队车辆')
})

test('a receipt shows the time that was entered when it arrived', () => {
  const call = callAs(trader)
  const { receipt } = call.world.waybills.find(({ receipt }) => receipt?.status === 3)!
  // A fixed time is sent, so storing the moment of the call instead would make the test fail.
  receipts.receiveReceipt!({ ids: receipt!.id, receiveTime: '2026-01-05 09:30:00' }, call)
  expect(receipts.receiptDetail!({ id: receipt!.id }, call)).toMatchObject({ receiveOptTime: '2026-01-05 09:30:00' })
})

test('fuel goes only into a tank of its own station', () => {
  const call = callAs(platform)
  const [{ id, goods, ...income }] = call.world.incomes.filter(({ status }) => status !== 2)
  // Everything but the tank and the station is kept from a stored receipt, so that the refusal
  // comes from this pair.
  const form = { ...income, id, goods: [{ ...goods[0], potId: '6011' }], stationId: '1601' }
  expect(() => purchaseReceipts.updateIncomeOrder!(form as never, call)).toThrow('罐号不属于该加油站')
})

test('once a claim has passed, its driver and those who pay are told', () => {
  const { world } = callAs(manager)
  for (const userId of [manager, secondApprover])
    finishChecks.auditFinishCheck!({ id: '1303', status: '3', remark: '' }, callAs(userId, world))
  // Read only after both approvals. Comparing whole lists of titles also shows that neither user
  // gets a second message about this claim.
  const told = world.messages.filter(({ busId }) => busId === '1303')
  expect(told.filter(({ userId }) => userId === driver).map(({ title }) => title)).toEqual(['报账单已通过'])
  expect(told.filter(({ userId }) => userId === manager).map(({ title }) => title)).toEqual(['报账单待付款'])
})
