/*
 * Checks that changing or deleting fleet records touches nothing it shouldn't. The tests call the
 * handlers directly with a caller from callAs, then compare the in-memory world that the handlers
 * changed or the error that they threw.
 */
import { expect, test } from 'vitest'
import { callAs } from './callAs'
import { fleetDrivers } from './fleetDrivers'
import { fleetTeams } from './fleetTeams'
import { fleetVehicles } from './fleetVehicles'

type Form = Parameters<NonNullable<typeof fleetVehicles.addCompanyVehicle>>[0]

test('a change to one vehicle leaves others with the same first papers alone', () => {
  const call = callAs('3')
  // Only the vin differs from what 601 and 602 have in common, so writing into a shared papers
  // object would show up in 601.
  const sent = { id: '602', vehicleCode: '渝D2K309', relationType: '1', transportTeamIds: '651', vin: 'other' }
  fleetVehicles.updateCompanyVehicle!({ ...sent, defaultDriverId: '4002', trailerId: '' } as Form, call)
  const vin = (id: string) => call.world.vehicles.find(vehicle => vehicle.id === id)!.papers.vin
  expect([vin('602'), vin('601')]).toEqual(['other', 'LZGJLDR46JX012345'])
})

test('a deleted team or driver is removed from the vehicles, and stays in the waybills', () => {
  const call = callAs('3')
  // Counted before the deletions, as the handlers change this same world.
  const trips = call.world.waybills.filter(({ driverUserId }) => driverUserId === '4').length
  fleetDrivers.deleteCompanyDriver!({ id: '4101' }, call)
  fleetTeams.deleteTransportTeam!({ id: '651' }, call)
  expect(call.world.vehicles.find(({ id }) => id === '601')).toMatchObject({ driverUserId: '', teamIds: [] })
  expect(call.world.waybills.filter(({ driverUserId }) => driverUserId === '4')).toHaveLength(trips)
})

test('a vehicle of another company cannot be deleted', () => {
  // User 7 gets past the check of rights but doesn't find the vehicle in their company; user 4
  // already fails on the right, which is checked first.
  expect(() => fleetVehicles.deleteCompanyVehicle!({ id: '601' }, callAs('7'))).toThrow('数据不存在')
  expect(() => fleetVehicles.deleteCompanyVehicle!({ id: '601' }, callAs('4'))).toThrow('暂无权限')
})
