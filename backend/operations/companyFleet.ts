/*
 * Builds the list of a company's own vehicles and trailers and offers it in two forms, filtered by
 * driver and, in one of them, by plate. The list is put together from the world on each call, so a
 * change of driver or trailer shows at once. plateOf reads the same list, which ties a vehicle id
 * from a form to the company.
 */
import type { OwnVehicle } from '../../src/records/fleet/vehicle'
import { omit } from '../../src/utils/fields'
import { showChooseName } from '../../src/utils/format'
import { carAxis } from '../../src/utils/tables'
import { type Call, found, type Handlers } from '../call'
import type { Vehicle } from '../world/fleet'
import { is } from './filters'

/** The company's own vehicles and trailers. A trailer has the driver of the vehicle that pulls it. */
export function ownFleet({ world, user }: Call): OwnVehicle[] {
  // With a tractor, its plate becomes carNo and its driver comes first. The record's own
  // driverUserId counts only if there is no tractor or the tractor has no driver.
  const ownVehicle = ({ id, code, papers, driverUserId }: Vehicle, tractor?: Vehicle): OwnVehicle => {
    const driver = world.people.find(({ userId }) => userId === (tractor?.driverUserId ?? driverUserId))
    return {
      id,
      vehicleCode: code,
      carNo: tractor?.code,
      vehicleType: papers.vehicleType,
      axisNum: showChooseName(carAxis, papers.axisNumber),
      defaultDriverId: driver?.driverId,
      defaultDriverName: driver?.name,
      defaultDriverUserId: driver?.userId,
    }
  }
  const isOwn = ({ companyId, relationType }: Vehicle) => companyId === user.companyId && relationType === 1
  // Vehicles are mapped through a lambda because map also passes the index, which would land in
  // the tractor parameter.
  return [
    ...world.vehicles.filter(isOwn).map(vehicle => ownVehicle(vehicle)),
    ...world.trailers.filter(isOwn).map(trailer =>
      ownVehicle(
        trailer,
        world.vehicles.find(({ trailerId }) => trailerId === trailer.id),
      ),
    ),
  ]
}

/** The plate of a record's vehicle, which must be the company's own. Without a vehicle, it is what the record says. */
export const plateOf = ({ vehicleId, vehicleCode }: { vehicleId: string; vehicleCode: string }, call: Call) =>
  vehicleId ? (found(ownFleet(call).find(({ id }) => id === vehicleId)).vehicleCode ?? '') : vehicleCode

/**
 * Without a driverId the filter lets the whole fleet through, including vehicles that have no
 * driver.
 */
const drivenBy = (driverId: string | undefined, call: Call) =>
  ownFleet(call).filter(({ defaultDriverId }) => is(defaultDriverId, driverId))

export const companyFleet: Handlers = {
  companyAllVehicle: ({ driverId }, call) => drivenBy(driverId, call).map(vehicle => omit(vehicle, 'defaultDriverId')),

  companyAllVehicles: ({ vehicleCode: plate = '', driverId }, call) =>
    drivenBy(driverId, call)
      .filter(({ vehicleCode }) => vehicleCode!.includes(plate))
      .map(vehicle => omit(vehicle, 'defaultDriverUserId')),
}
