/*
 * Keeps the daily checks of a company's vehicles and builds a calendar of one month for a vehicle.
 * Adding, changing and reading go through checksOf, which limits them to the user's company. The
 * calendar joins checks with waybills, so that days with a trip but no check stand out.
 */
import type { DayMark } from '../../src/records/safety/dayCheck'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, newId, Refused } from '../call'
import { day } from '../clock'
import { checkProjects } from '../world/dailyChecks'

const checksOf = ({ world, user }: Call) => world.dailyChecks.filter(({ companyId }) => companyId === user.companyId)
const checkOf = (id: string, call: Call) => found(checksOf(call).find(check => check.id === id))

/** The daily checks of own vehicles. Each vehicle has one a day. */
export const dailyChecks: Handlers = {
  checkProjectFind: ({ category }) => checkProjects[category] ?? [],

  isCheckToday: ({ vehicleCode, companyId }, { world }) => ({
    result: world.dailyChecks.some(
      check => check.vehicleCode === vehicleCode && check.companyId === companyId && check.checkDay === day(new Date()),
    ),
  }),

  checkDayAdd(form, call) {
    const { vehicleId, checkDay } = form
    const { world, user } = call
    const vehicle = found(world.vehicles.find(({ id, companyId }) => id === vehicleId && companyId === user.companyId))
    // Compares with the day in the form, which need not be today.
    if (checksOf(call).some(check => check.vehicleId === vehicleId && check.checkDay === checkDay))
      throw new Refused('该车辆当天已检查')
    const driverUserId = call.driverUser(form.driverUserId)
    const { companyId } = user
    // The fields after the spread replace those of the form, so the id, company, plate and driver
    // are the ones found here.
    world.dailyChecks.push({ ...form, id: newId(), companyId, vehicleCode: vehicle.code, driverUserId })
  },

  checkDayUpdate({ id, ...form }, call) {
    assign(checkOf(id, call), form)
  },

  checkDayDetail({ id }, call) {
    const check = omit(checkOf(id, call), 'companyId')
    return { ...check, driverName: check.driverName || call.nameOf(check.driverUserId) }
  },

  myCheckList({ month, vehicleCode }, call) {
    const today = day(new Date())
    const ofMonth = (date = '') => date.startsWith(month)
    const checks = checksOf(call).filter(check => check.vehicleCode === vehicleCode && ofMonth(check.checkDay))
    const marks = new Map<string, DayMark>()
    // Marks are set from weakest to strongest, as a later set replaces an earlier one for the same
    // day: 3 for today, 2 for a past day with a trip, 1 for a check. A trip on the 8th first gives
    // 2, and a check on the 8th then turns it into 1. The order of these steps must stay. The
    // reply follows the order of first insertion, not the date.
    if (ofMonth(today)) marks.set(today, { checkDay: today, status: 3 })
    const vehicle = call.world.vehicles.find(({ code }) => code === vehicleCode)
    for (const { vehicleId, dispatcheTime } of call.world.waybills) {
      const checkDay = dispatcheTime.slice(0, 10)
      if (vehicleId === vehicle?.id && ofMonth(checkDay) && checkDay < today)
        marks.set(checkDay, { checkDay, status: 2 })
    }
    for (const { checkDay, id: checkId } of checks) marks.set(checkDay, { checkDay, status: 1, checkId })
    return [...marks.values()]
  },
}
