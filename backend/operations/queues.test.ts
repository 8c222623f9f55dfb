/*
 * Follows a driver and a site through one queue: a refused second place, a number, the call, the
 * weighing, and the tonnes that the plan counts then. The steps share one seeded world, so their
 * order matters.
 */
import { expect, test } from 'vitest'
import { seed } from '../world/world'
import { callAs } from './callAs'
import { plans } from './plans'
import { queues } from './queues'

const [site, driver] = ['2', '4']
const here = { longitude: '107.3141', latitude: '29.6983' }

test('a vehicle with a booking for one waybill queues for another, and counts in the plan that names it', () => {
  const world = seed()
  const booking = world.queuePlaces.find(({ id }) => id === '1101')!
  const other = world.waybills.find(({ driverUserId, status }) => driverUserId === driver && status === 2)!
  const form = { ...here, planId: '1004', vehicleCode: booking.vehicleCode, vehicleId: '601', consignor: '' }
  const slot = { day: '', startHour: '', endHour: '', type: '2', pickId: '' }
  const queue = (dispatchBatchId: string) =>
    queues.addappointment!({ ...form, ...slot, dispatchBatchId } as never, callAs(driver, world))

  // The booking is for this very waybill, so it blocks the vehicle; the other waybill passes in
  // the next call.
  expect(() => queue(booking.waybillId!)).toThrow('该车辆已在排队中')
  queue(other.id)
  expect(() => queues.takeNumber!({ id: booking.id, ...here }, callAs(driver, world))).toThrow('该车辆已在排队中')

  const place = world.queuePlaces.find(({ waybillId }) => waybillId === other.id)!
  const weights = { tare: '15.36', rough: '45.62', documentPictureIds: '' }
  // Vehicles with lower numbers are called first, so this repeats until the turn comes.
  while (place.status === 1) queues.callVehicle!({ planId: '1004' } as never, callAs(site, world))
  expect(world.messages[0]).toMatchObject({ userId: driver, title: '已呼号' })
  const tonnes = () => plans.appointmentDetail!({ id: '1204' }, callAs(site, world))!.finishGoodsNumber
  expect(tonnes()).toBe(0)
  queues.picked!({ id: place.id, ...weights } as never, callAs(site, world))
  // The net weight counts: 45.62 less 15.36 is 30.26.
  expect(tonnes()).toBe(30.26)
})
