/*
 * Gathers the figures for the home screens from the records of other modules and stores nothing
 * itself. Most of them count what the caller's own lists hold, so they follow the same limits as
 * those lists. The figures of a site are worked out from its trips and its queue together.
 */
import type { MonthWork } from '../../src/records/freight/statistics'
import type { Call, Handlers } from '../call'
import type { World } from '../world/world'
import { countToApprove } from './examine'
import { backlogsOf } from './messages'
import { noticesFor } from './notices'
import { orderState, ordersOf } from './orders'
import { waitingAt } from './queuePlaces'
import { totalsOf } from './statistics'
import { suppliesOf } from './supplies'
import { waybillsOf } from './waybills'

function monthTrips(call: Call) {
  // The first seven characters of the time are the year and month, which the dispatch times of the
  // trips are matched against as text.
  const month = call.now().slice(0, 7)
  const trips = waybillsOf(call).filter(({ dispatcheTime, status }) => dispatcheTime.startsWith(month) && status < 6)
  return { dispatchBatchNum: trips.length, ...totalsOf(trips) }
}

/**
 * The three counts take goods with status 1, orders whose derived state is 1 and trips with status
 * 4. The order state is computed from the world on each call instead of being read from the order.
 */
const monthWork = (call: Call): MonthWork => ({
  quoteGoods: suppliesOf(call).filter(({ status }) => status === 1).length,
  toPerformOrder: ordersOf(call).filter(order => orderState(order, call.world) === 1).length,
  transitdispatchBatchOrder: waybillsOf(call).filter(({ status }) => status === 4).length,
})

/** The trips that load at a site. */
const tripsAt = (siteId: string, { waybills, orders }: World) =>
  waybills.filter(
    ({ orderId, pick, status }) =>
      pick && status < 6 && orders.find(({ id }) => id === orderId)?.senderCompanyAddressId === siteId,
  )

/** The figures of the home tab and the workbench. */
export const home: Handlers = {
  queryAllBanner: () =>
    ['banner1', 'banner2', 'banner3'].map((name, i) => ({ id: String(i + 1), bannerImg: `/upload/app/${name}.png` })),

  homeNoticeList: (_, call) => noticesFor(call).map(({ id, type, title }) => ({ id, type, title })),

  notDealNum(_, call) {
    const { world, user } = call
    const backlogs = backlogsOf(call)
    // These entries are also part of the backlog figure below, so the two must not be added up.
    // The type goes through Number because it may be held as text.
    const claims = backlogs.filter(({ busType }) => Number(busType) === 17).length
    return {
      message: world.messages.filter(({ userId, read }) => userId === user.userId && Number(read) === 1).length,
      backlog: backlogs.length,
      appointment: backlogs.filter(({ busType }) => Number(busType) === 9).length,
      queue: world.sites
        .filter(({ companyId }) => companyId === user.companyId)
        .flatMap(({ id }) => waitingAt(id, world)).length,
      finishCheck: claims,
      approve: countToApprove(call),
    }
  },

  driverHomeMonthData: (_, call) => monthTrips(call),
  // A carrier gets the month's trips and the open work in one object, where drivers and consignors
  // each get one of the two.
  carrierHomeMonthData: (_, call) => ({ ...monthTrips(call), ...monthWork(call) }),
  consignorHomeMonthData: (_, call) => monthWork(call),

  /** The numbers of vehicles that are at a site, are still to come, and were loaded there today. */
  dynamicToday({ addressId, entranceId }, call) {
    const { world } = call
    const today = call.now().slice(0, 10)
    // Trips with a status below 4 count whatever their day. From 4 on they count only if their
    // real delivery date is today.
    const trips = tripsAt(addressId, world).filter(
      ({ status, realDeliveryDate }) => status < 4 || realDeliveryDate?.startsWith(today),
    )
    const first = world.sites.find(({ id }) => id === addressId)?.entrances.at(0)
    // The figures are for the site as a whole and are given for its first entrance, or when no
    // entrance is named. Other entrances get zeros, so a sum over the entrances counts each
    // vehicle once.
    if (entranceId && entranceId !== first?.id) return { picked: 0, queuing: 0, vehicles: 0 }
    // A vehicle can be in the queue and have a trip here. With three trips, one of them queuing,
    // and one more queue entry without such a trip, queuing is 2 and vehicles is 4, not 5.
    const others = waitingAt(addressId, world).filter(({ waybillId }) => !trips.some(({ id }) => id === waybillId))
    return {
      picked: trips.filter(({ status }) => status > 3).length,
      queuing: waitingAt(addressId, world).length,
      vehicles: trips.length + others.length,
    }
  },
}
