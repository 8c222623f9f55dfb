/*
 * Keeps vehicles on file for each company: fileVehicles takes them over from a plan, and
 * backupVehiclePage lists and filters them. Both work only with records of the user's current
 * company.
 */
import { type Call, type Handlers, idsOf, newId, page } from '../call'
import type { PlanVehicle } from '../world/plans'
import { has, is, isWithin } from './filters'

/** Puts the vehicles of a plan on file, so that the next plan offers them. */
export function fileVehicles(vehicles: PlanVehicle[], { world, user, now }: Call) {
  // The check looks at the list while it grows, so a vehicle that a plan names twice is filed
  // once. A vehicle already on file keeps its old record, even if the plan gives it another
  // driver.
  for (const { vehicleCode, trailerCode, driverName, driverMobile, driverIdcard, driverId, checkIndate } of vehicles)
    if (!world.backupVehicles.some(other => other.companyId === user.companyId && other.vehicleCode === vehicleCode))
      world.backupVehicles.push({
        id: newId(),
        companyId: user.companyId,
        vehicleCode,
        trailerCode,
        driverName,
        driverMobile,
        driverIdcard,
        checkIndate,
        defaultDriverId: driverId,
        backupWay: 2,
        createTime: now(),
      })
}

/** The vehicles on file for a company's plans. */
export const backupVehicles: Handlers = {
  backupVehiclePage({ vehcileCode, key, vehicleCodes, backupWay, createStartTime, createEndTime, ...query }, call) {
    // These vehicles are left out of the result: `A1,B2` hides both, and an empty list hides none.
    const without = idsOf(vehicleCodes)
    const rows = call.world.backupVehicles.filter(
      ({ companyId, vehicleCode, driverName, driverMobile, createTime = '', ...vehicle }) =>
        companyId === call.user.companyId &&
        has(vehicleCode, vehcileCode) &&
        has(`${vehicleCode} ${driverName} ${driverMobile}`, key) &&
        !without.includes(vehicleCode) &&
        is(vehicle.backupWay, backupWay) &&
        isWithin(createTime, createStartTime, createEndTime),
    )
    return page(rows, query)
  },
}
