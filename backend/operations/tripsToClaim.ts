/*
 * Lists the trips that a user can pick when making a claim. Both requests share tripsOf(), which
 * starts from the waybills of the user and narrows them by time, vehicle and driver. They differ
 * in what comes after: one keeps only finished trips without a claim, the other pages through
 * trips of any status.
 */
import type { WaybillToClaim } from '../../src/records/money/finishCheck'
import { type Call, type Handlers, page } from '../call'
import type { Waybill } from '../world/waybills'
import { is, isWithin } from './filters'
import { around, waybillsOf } from './waybills'

/** A waybill in the lists of trips to claim for. */
export function tripOf(waybill: Waybill, { world }: Call): WaybillToClaim {
  const { order, vehicle, driver } = around(world, waybill)
  const { senderProvinceName, senderCityName, senderDistrictName, senderStreetName, senderAddressName } = order
  const { consigneeProvinceName, consigneeCityName, consigneeDistrictName } = order
  const { consigneeStreetName, consigneeAddressName } = order
  return {
    id: waybill.id,
    name: waybill.code,
    createTime: waybill.dispatcheTime,
    vehicleId: vehicle.id,
    vehicleCode: vehicle.code,
    driverId: driver.driverId,
    driverName: driver.name,
    senderProvinceName,
    senderCityName,
    senderDistrictName,
    senderStreetName,
    senderAddressName,
    consigneeProvinceName,
    consigneeCityName,
    consigneeDistrictName,
    consigneeStreetName,
    consigneeAddressName,
  }
}

/**
 * The query type is taken from the handler itself, so it follows that declaration.
 */
type Asked = Parameters<NonNullable<Handlers['waybillNotfinishList']>>[0]

/** The trips of a vehicle and its driver in a week, the newest first. */
function tripsOf({ startTime, endTime, vehicleId, driverId }: Asked, call: Call) {
  // The row is built before the last filter because the ids of vehicle and driver come from it.
  // The waybill travels beside it, as the row has no status or finishCheckId for callers to test.
  return waybillsOf(call)
    .filter(({ dispatcheTime }) => isWithin(dispatcheTime, startTime, endTime))
    .sort((a, b) => b.dispatcheTime.localeCompare(a.dispatcheTime))
    .map(waybill => ({ waybill, row: tripOf(waybill, call) }))
    .filter(({ row }) => is(row.vehicleId, vehicleId) && is(row.driverId, driverId))
}

/** The trips that a claim can be for. */
export const tripsToClaim: Handlers = {
  // Once a waybill has a finishCheckId it leaves this list, so it can't be picked for a second
  // check.
  waybillNotfinishList: (query, call) =>
    tripsOf(query, call)
      .filter(({ waybill }) => waybill.status === 5 && !waybill.finishCheckId)
      .map(({ row }) => row),

  batchRefuelPage: (query, call) =>
    page(
      tripsOf(query, call).map(({ row }) => row),
      query,
    ),
}
