/*
 * Lets the staff of a loading site manage its queues and the vehicles in them. Changes to an
 * existing queue go through ownQueue, which asks for the right and limits the search to sites of
 * the user's company. The vehicle lists start from placesInLists, are put in turn and are then
 * split by status, where 1 is queuing, 5 called, 2 picking and 3 picked. Calls and V numbers reach
 * only places that still wait.
 */
import { same } from '../../src/utils/codes'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page, Refused } from '../call'
import type { Queue, QueuePlace } from '../world/queues'
import { is } from './filters'
import { placesInLists, queuedVehicle, queueOf, turnOf, waits } from './queuePlaces'
import { queuePlan } from './queues'

/** The queues at the sites of the user's company. */
function ownQueues({ world, user }: Call) {
  const own = world.sites.filter(({ companyId }) => companyId === user.companyId).map(({ id }) => id)
  return world.queues.filter(({ addressId }) => own.includes(addressId))
}

function ownQueue(id: string, call: Call, code: string) {
  // The right is asked for before the search, so a user without it learns nothing about the id.
  call.need(code)
  return found(ownQueues(call).find(queue => queue.id === id))
}

interface Asked {
  pageNum: string
  pageSize: string
  key?: string
  planId?: string
  addressId?: string
}

/** The vehicles at these sites in the order of the queue, narrowed by site, queue and text. */
function vehicles({ key = '', planId, addressId }: Asked, call: Call) {
  // Sorting comes before the mapping because turnOf works on the stored place and not on the shown
  // row. The text is sought afterwards, since names and goods exist only in the row.
  return placesInLists(call)
    .filter(place => is(place.planId, planId) && is(queueOf(place, call.world).addressId, addressId))
    .toSorted((a, b) => turnOf(a) - turnOf(b))
    .map(place => queuedVehicle(place, call))
    .filter(({ vehicleCode, driverName, driverPhone, goodsName, addressName }) =>
      [vehicleCode, driverName, driverPhone, goodsName, addressName].join(' ').includes(key),
    )
}

function tickedPlaces(ids: string, call: Call): QueuePlace[] {
  const named = idsOf(ids)
  if (!named.length) throw new Refused('请至少选择一个排队号')
  // Ticked places that no longer wait are passed over without an error, so a list that is slightly
  // out of date still works for the rest.
  return placesInLists(call).filter(place => waits(place) && named.includes(place.id))
}

type Facts = Omit<Queue, 'id' | 'status' | 'isTurned'>
/**
 * The form sends text. A businessType other than 2 becomes 1, and a type other than 1 becomes 2,
 * so unreadable input falls to these defaults.
 */
const queueFields = ({ businessType, type, ...form }: { [K in keyof Facts]: string }): Facts => ({
  ...form,
  businessType: Number(businessType) === 2 ? 2 : 1,
  type: Number(type) === 1 ? 1 : 2,
})

/** The queues for the staff of loading sites. */
export const queueDesk: Handlers = {
  // The goods' name comes from queuePlan, so the text filter has to follow the mapping. A queue
  // without a name is left out.
  pageSelf: ({ key = '', addressId, ...query }, call) =>
    page(
      ownQueues(call)
        .filter(queue => is(queue.addressId, addressId))
        .map(queue => queuePlan(queue, call))
        .filter(({ goodsName }) => goodsName?.includes(key)),
      query,
    ),

  addQueue(form, call) {
    call.need('F03060102')
    call.world.queues.unshift({ ...queueFields(form), id: newId(), status: 1 })
  },

  updateQueue({ id, ...form }, call) {
    // Clears the mark that openQueue and suspendQueue set, while the status stays as it is.
    assign(ownQueue(id, call, 'F03060103'), queueFields(form), { isTurned: undefined })
  },

  deleteQueue({ id }, call) {
    const gone = ownQueue(id, call, 'F03060104')
    // Places with status 3 or 4 don't hold the queue back.
    if (call.world.queuePlaces.some(({ planId, status }) => planId === id && [0, 1, 2, 5].includes(status)))
      throw new Refused('该队列还有车辆，不能删除')
    call.world.queues = call.world.queues.filter(queue => queue !== gone)
  },

  openQueue({ id }, call) {
    assign(ownQueue(id, call, 'F03060105'), { status: 1, isTurned: true })
  },

  suspendQueue({ id }, call) {
    assign(ownQueue(id, call, 'F03060106'), { status: 2, isTurned: true })
  },

  appointmentQueuePage({ status, addressCompanyId, ...query }, call) {
    const rows = vehicles(query, call).filter(row => is(row.addressCompanyId, addressCompanyId))
    // Counted before the rows are narrowed to one status, so all four numbers stay complete
    // whichever status is shown.
    const count = (state: number) => rows.filter(row => same(row.status, state)).length
    return {
      ...page(
        rows.filter(row => same(row.status, status)),
        query,
      ),
      queuingNum: count(1),
      calledNum: count(5),
      pickingNum: count(2),
      pickedNum: count(3),
    }
  },

  /** The bookings by status. 5 are those whose hour has ended before the driver came. */
  pageByAppointment({ status, ...query }, call) {
    const now = call.now()
    // The comparison is between texts, so the hour needs two digits: 9 becomes 09, which sorts
    // before 10, while a bare 9 would sort after it.
    const isLate = ({ day = '', endHour }: { day?: string; endHour?: unknown }) =>
      `${day} ${String(endHour).padStart(2, '0')}:00:00` < now
    const rows = vehicles(query, call).filter(row => {
      // Status 1 gathers every booking whose row is neither 0 nor 4. Rows with 0 are then divided
      // by the clock into 0 and 5, so a late booking appears only under 5.
      if (same(status, 1)) return !same(row.status, 0) && !same(row.status, 4)
      if (same(row.status, 0)) return same(status, isLate(row) ? 5 : 0)
      return same(row.status, 4) && same(status, 4)
    })
    return page(rows, query)
  },

  callAgain({ ids }, call) {
    call.need('F03060303')
    for (const { driverUserId, number } of tickedPlaces(ids, call))
      call.tell(driverUserId, { type: 'one_call', message: JSON.stringify({ queueNum: number }) })
  },

  installV({ ids }, call) {
    call.need('F03060309')
    // An existing V is removed first, so 12 and V12 both become V12 and a repeated call changes
    // nothing.
    for (const place of tickedPlaces(ids, call)) place.number = `V${place.number?.replace(/^V/, '')}`
  },
}
