/*
 * Builds the freight statistics for shippers, carriers and drivers. All three requests run the
 * same sumUp(), and what each caller gets starts from the waybills that waybillsOf() returns for
 * them. The trips are filtered and sorted first, then totalled as a whole, and only then cut into
 * a page of rows.
 */
import type { StatisticsQuery } from '../../src/records/freight/statistics'
import { type Call, type Handlers, page } from '../call'
import type { Waybill } from '../world/waybills'
import { has, isWithin } from './filters'
import { around, suits, waybillRow, waybillsOf } from './waybills'

/** The totals of some trips. Gains and losses count once a load is signed. */
export function totalsOf(trips: Waybill[]) {
  // Adding decimals leaves small errors, so the sum is rounded to three places: 0.1 + 0.2 comes
  // out as 0.3.
  const total = (of: (trip: Waybill) => number) =>
    Number(trips.reduce((tonnes, trip) => tonnes + of(trip), 0).toFixed(3))
  // The difference is signed minus loaded: 30 tonnes loaded and 29.8 signed add -0.2, so a loss is
  // negative. A trip without a signed weight adds 0, not its whole load.
  return {
    pickNum: total(({ pickNum = 0 }) => pickNum),
    signNum: total(({ signNum = 0 }) => signNum),
    lossNum: total(({ pickNum = 0, signNum }) => (signNum ? signNum - pickNum : 0)),
  }
}

function line(trip: Waybill, call: Call) {
  const { id, principalCompanyName, senderCompanyName, pickNum, signNum, lossNum, vehicleCode } = waybillRow(trip, call)
  const { consigneeCompanyName } = around(call.world, trip).order
  const createTime = trip.dispatcheTime.slice(0, 10).replaceAll('-', '/')
  const companies = { principalCompanyName, senderCompanyName, consigneeCompanyName }
  return { id, createTime, ...companies, pickNum, signNum, lossNum, vehicleCode }
}

/** The trips of a period with their totals, without cancelled ones. */
function sumUp(query: { [K in keyof StatisticsQuery]: string }, call: Call) {
  // Users of type '3' see these figures without holding the right.
  if (call.user.type !== '3') call.need('F035001')
  const trips = waybillsOf(call)
    .filter(trip => {
      // The names come from the finished row, so the search matches the same text that the list
      // shows.
      const { senderCompanyName, consigneeCompanyName } = line(trip, call)
      return (
        trip.status < 6 &&
        isWithin(trip.dispatcheTime, query.startTime, query.endTime) &&
        has(senderCompanyName, query.senderCompanyName) &&
        has(consigneeCompanyName, query.consigneeCompanyName) &&
        suits(trip, query, trip.dispatcheTime, call)
      )
    })
    .sort((a, b) => b.dispatcheTime.localeCompare(a.dispatcheTime))
  // The totals cover all matching trips and must be taken before paging, so they are the same on
  // each page.
  const { pickNum: totalPickNum, signNum: totalSignNum, lossNum: totalLossNum } = totalsOf(trips)
  const { list, total } = page(trips, query)
  return { list: list.map(trip => line(trip, call)), total, totalPickNum, totalSignNum, totalLossNum }
}

export const statistics: Handlers = {
  consignorDispatchStatic: sumUp,
  carrierDispatchStatic: sumUp,
  driverDispatchStatic: sumUp,
}
