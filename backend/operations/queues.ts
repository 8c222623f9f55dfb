/*
 * Takes a vehicle through the queue of a loading site and keeps its waybill and its planned
 * vehicle in step. A place starts as a booking with status 0, gets a number with 1, is called with
 * 5, and is weighed with 2 and then 3, after which its bill can be signed. Drivers who book ahead
 * take the number later; those already at the site get place and number in one call. A waybill
 * moves from 2 to 3 with the number, and back to 2 when the place is cancelled. A vehicle can be
 * weighed without having been called.
 */
import type { QueuePlan } from '../../src/records/sites/queue'
import { same } from '../../src/utils/codes'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { signingUrl } from '../world/bills'
import type { Queue, QueuePlace } from '../world/queues'
import type { World } from '../world/world'
import { is } from './filters'
import { inform } from './informing'
import { planState } from './plans'
import {
  isCurrent,
  needToBeAt,
  placeFor,
  placeOf,
  placesFor,
  placesInLists,
  queueDetail,
  queueOf,
  queueRecord,
  scannedPlace,
  turnOf,
  waitingAt,
  waits,
} from './queuePlaces'
import { waybillOf } from './waybills'

const changedMessage = '排队状态已变更，请刷新后重试'

/** The state of a queue: 3 before its first day, 4 after its last. A state set by the site's staff comes first. */
export function stateOf({ type, startDate, endDate, status, isTurned }: Queue, call: Call) {
  // The comparison is of text cut after the hour; with a start or end equal to the present hour,
  // the stored status still holds.
  const hour = call.now().slice(0, 13)
  if (type === 2 || isTurned) return status
  return endDate < hour ? 4 : startDate > hour ? 3 : status
}

export function queuePlan(queue: Queue, call: Call): QueuePlan {
  const { world } = call
  const site = world.sites.find(({ id }) => id === queue.addressId)
  // The status worked out from the dates replaces the stored one, so it must follow the spread.
  return {
    ...queue,
    status: stateOf(queue, call),
    goodsName: nameIn(world.goods, queue.goodsId),
    addressName: site?.name,
    addressEntranceName: nameIn(site?.entrances, queue.addressEntranceId),
  }
}

/** The next number of a queue. It follows those given today, and those that still wait from the day before. */
function nextNumber({ id }: Queue, call: Call) {
  const today = call.now().slice(0, 10)
  // A number from the day before counts while its vehicle waits. With A007 left over and none
  // given today, the next is A008, so two waiting vehicles don't share a number.
  const given = call.world.queuePlaces.filter(
    place => place.planId === id && place.number && (place.takeTime?.startsWith(today) || waits(place)),
  )
  // The 0 gives an empty queue A001. After A999 comes A1000, which turnOf still reads as a number.
  const last = Math.max(0, ...given.map(turnOf))
  return `A${String(last + 1).padStart(3, '0')}`
}

/**
 * What a driver sends for a place. An empty dispatchBatchId or pickId means that there is none.
 */
interface Sent {
  planId: string
  day: string
  startHour: string
  endHour: string
  dispatchBatchId: string
  pickId: string
  vehicleCode: string
  consignor: string
}

/** Refuses a vehicle that has another number, or a booking for the same load. */
function needsFree({ id, vehicleCode, waybillId, pickId }: QueuePlace, { world }: Call) {
  // The ?? passes over undefined but not an empty string, so newPlace stores blank ids as
  // undefined.
  const load = waybillId ?? pickId
  // A mere booking for another load doesn't block. Without a load of its own, the vehicle is
  // blocked by any current booking, too.
  const isBookedForOther = (other: QueuePlace) =>
    other.status === 0 && !!load && load !== (other.waybillId ?? other.pickId)
  const taken = world.queuePlaces.some(
    other =>
      other.id !== id && other.vehicleCode === vehicleCode && isCurrent(other, world) && !isBookedForOther(other),
  )
  if (taken) throw new Refused('该车辆已在排队中')
}

/** A new place in a queue, for a load that waits for its vehicle. */
function newPlace(form: Sent, call: Call): QueuePlace {
  const { world, user } = call
  const queue = found(
    world.queues.find(({ id }) => id === form.planId),
    '队列不存在',
  )
  if (stateOf(queue, call) !== 1) throw new Refused('该队列未开启')
  const { vehicleCode, consignor, day, startHour, endHour } = form
  const waybillId = form.dispatchBatchId || undefined
  // giveNumber moves a waybill on to 3, so one that already queues is refused here.
  if (waybillId && waybillOf(waybillId, call).status !== 2) throw new Refused('运单状态已变更，请刷新后重试')
  const place: QueuePlace = {
    id: newId(),
    planId: queue.id,
    driverUserId: user.userId,
    vehicleCode,
    consignor,
    waybillId,
    pickId: form.pickId || undefined,
    status: 0,
    day,
    startHour,
    endHour,
    createTime: call.now(),
  }
  needsFree(place, call)
  return place
}

/** Gives a vehicle its number when the driver has come. Its waybill then waits for the loading. */
function giveNumber(place: QueuePlace, call: Call) {
  assign(place, { number: nextNumber(queueOf(place, call.world), call), status: 1, takeTime: call.now() })
  const waybill = call.world.waybills.find(({ id }) => id === place.waybillId)
  if (waybill) waybill.status = 3
}

/** The vehicle in a plan to which a place belongs. One that queues with its waybill is known by its plate. */
function plannedVehicle(place: QueuePlace, world: World) {
  // Without a waybill, pickId is the id of the planned vehicle itself.
  if (!place.waybillId) return world.plans.flatMap(({ vehicles }) => vehicles).find(({ id }) => id === place.pickId)
  const { addressId, goodsId } = queueOf(place, world)
  // With a waybill, the first match on site, goods and plate counts. A status below 3 leaves out
  // vehicles already loaded, so a second trip with the same plate goes to the next entry.
  return world.plans
    .filter(plan => plan.addressId === addressId && plan.goodsId === goodsId && planState(plan, world) === 2)
    .flatMap(({ vehicles }) => vehicles)
    .find(({ vehicleCode, status }) => vehicleCode === place.vehicleCode && status < 3)
}

type Weighing = Parameters<NonNullable<Handlers['picking']>>[0]

/**
 * Stores one weighing, 2 while the vehicle loads and 3 when it is loaded, in the place and in the
 * planned vehicle if there is one.
 */
function weigh({ id, documentPictureIds, ...weighed }: Weighing, call: Call, status: 2 | 3) {
  const place = placeFor(id, call)
  // Status 2 is allowed, so weights can be entered again until the vehicle is loaded.
  if (![1, 2, 5].includes(place.status)) throw new Refused(changedMessage)
  const { tare, rough } = weighed
  if (rough && Number(rough) < Number(tare)) throw new Refused('皮重不能大于毛重')
  // Without a gross weight there is no net weight yet. With 45.62 and 15.36 it is the text 30.260.
  const suttle = rough && (Number(rough) - Number(tare)).toFixed(3)
  assign(place, weighed, { status, suttle, documentPictureIds: idsOf(documentPictureIds) })
  const vehicle = plannedVehicle(place, call.world)
  if (vehicle) assign(vehicle, { status: status === 3 ? 3 : 1, tare, rough, suttle })
  call.tell(place.driverUserId, { type: status === 3 ? 'pick2' : 'pick1' })
}

const signerOf = ({ user }: Call) => (user.type === '3' ? 'driver' : 'site')

/** The queues of loading sites, from the booking to the weighed vehicle. */
export const queues: Handlers = {
  planPage({ addressId, businessType, addressEntranceId, ...query }, call) {
    const open = call.world.queues.filter(
      queue =>
        queue.addressId === addressId &&
        is(queue.businessType, businessType) &&
        is(queue.addressEntranceId, addressEntranceId) &&
        stateOf(queue, call) === 1,
    )
    return page(
      open.map(queue => queuePlan(queue, call)),
      query,
    )
  },

  planDetail: ({ id }, call) => queuePlan(found(call.world.queues.find(queue => queue.id === id)), call),

  addappointment({ longitude, latitude, vehicleId, ...form }, call) {
    const place = { ...newPlace(form, call), vehicleId }
    // The fence is checked before giveNumber changes the waybill, and the place is stored last, so
    // a refused driver leaves nothing behind.
    needToBeAt(queueOf(place, call.world).addressId, { longitude, latitude }, call.world)
    giveNumber(place, call)
    call.world.queuePlaces.push(place)
  },

  queue(form, call) {
    // A booking needs a slot but no presence at the site, and leaves the waybill at 2 until
    // takeNumber.
    if (!form.day) throw new Refused('请选择时段')
    const place = newPlace(form, call)
    call.world.queuePlaces.push(place)
    return queueRecord(place, call)
  },

  takeNumber({ id, ...here }, call) {
    const place = placeFor(id, call)
    if (place.status !== 0 || !isCurrent(place, call.world)) throw new Refused('该预约已取号或已取消')
    // Checked again, since the vehicle may have got a number for another load after the booking.
    needsFree(place, call)
    needToBeAt(queueOf(place, call.world).addressId, here, call.world)
    giveNumber(place, call)
  },

  cancelQueue({ id }, call) {
    const { world } = call
    const place = placesFor(call).find(place => place.id === id)
    if (!place || place.status > 1 || call.user.type !== '3') throw new Refused('该预约已取号或已取消')
    world.queuePlaces = world.queuePlaces.filter(other => other !== place)
    const waybill = world.waybills.find(({ id }) => id === place.waybillId)
    if (waybill) waybill.status = 2
  },

  /** The driver's place with a number, or else the next booking. */
  myqueueDetail(_, call) {
    if (call.user.type !== '3') return null
    // Sorts as text: a place with a number gets 0 and comes before the bookings with 1. The
    // padding puts 9 before 10 o'clock.
    const slot = ({ status, day, startHour }: QueuePlace) => `${status ? 0 : 1} ${day} ${startHour.padStart(2, '0')}`
    const own = placesFor(call).filter(place => isCurrent(place, call.world))
    const next = own.toSorted((a, b) => slot(a).localeCompare(slot(b))).at(0)
    return next ? queueRecord(next, call) : null
  },

  myQueuePage({ status, ...query }, call) {
    const rows = placesInLists(call).filter(place => same(place.status, status))
    return page(
      rows.toSorted((a, b) => b.createTime.localeCompare(a.createTime)).map(place => queueRecord(place, call)),
      query,
    )
  },

  /** A booking without a number yet. */
  notTakeDetail({ id }, call) {
    const place = placesFor(call).find(place => place.id === id)
    return place?.status === 0 && isCurrent(place, call.world) ? queueRecord(place, call) : null
  },

  queueDetail: ({ id }, call) => queueDetail(placeFor(id, call), call),

  bindingAppointment({ id, dispatchBatchId, consignor }, call) {
    const place = placeFor(id, call)
    const waybill = waybillOf(dispatchBatchId, call)
    if (waybill.status !== 2 || placeOf(waybill.id, call.world)) throw new Refused('运单状态已变更，请刷新后重试')
    assign(place, { waybillId: waybill.id, consignor })
    // A place that has its number is past giveNumber, so the waybill is moved on here. For a mere
    // booking, takeNumber does it later.
    if (place.status) waybill.status = 3
  },

  bindingPick({ id, pickId, consignor }, call) {
    assign(placeFor(id, call), { pickId, consignor })
  },

  /** The site's weights for a waybill. */
  findPickInfo({ dispatchBatchId }, call) {
    const place = placeOf(waybillOf(dispatchBatchId, call).id, call.world)
    if (place?.status !== 3) return null
    const { tare, rough, suttle, poundNum } = place
    return { tare, rough, suttle, poundNum }
  },

  callVehicle({ planId }, call) {
    const { world } = call
    const waiting = placesInLists(call).filter(place => place.planId === planId && place.status === 1)
    // Sorted by turnOf, since as text A1000 would come before A999.
    const next = waiting.toSorted((a, b) => turnOf(a) - turnOf(b)).at(0)
    if (!next) throw new Refused('当前队列没有排队车辆')
    // Status 5 takes the vehicle out of the next call, which goes to the following number.
    assign(next, { status: 5, approachTime: call.now() })
    const driver = world.people.filter(({ userId }) => userId === next.driverUserId)
    const content = `您的号码${next.number}已呼号，请入场装卸货。`
    inform(driver, { busType: 8, busId: next.id, title: '已呼号', content }, call)
    const message = JSON.stringify({ queueNum: next.number })
    const siteId = queueOf(next, world).addressId
    // Drivers already called or loading hear of it, too, because waits includes 2 and 5.
    for (const { driverUserId } of waitingAt(siteId, world).filter(place => place.planId === planId))
      call.tell(driverUserId, { type: 'one_call', message })
  },

  qrMessage({ id }, call) {
    const place = placeFor(id, call)
    call.tell(place.driverUserId, { type: 'qr_success' })
    return scannedPlace(place, call)
  },

  sendYt({ id, addressEntranceName }, call) {
    call.tell(placeFor(id, call).driverUserId, { type: 'driver_my_queue', entrance: addressEntranceName })
  },

  /** Launches the signing of a loaded vehicle's bill, by the site and the driver. */
  pickLaunchSign({ id }, call) {
    const place = placeFor(id, call)
    if (place.status !== 3) throw new Refused(changedMessage)
    // A second launch keeps the present list of signers. Without a waybill, the site signs alone.
    place.toSign ??= place.waybillId ? ['site', 'driver'] : ['site']
    return { signUrl: signingUrl('queue', id, signerOf(call)) }
  },

  pickGetSignUrl({ id }, call) {
    if (!placeFor(id, call).toSign) throw new Refused('提货单尚未发起签署')
    return { signUrl: signingUrl('queue', id, signerOf(call)) }
  },

  picking: (weighing, call) => weigh(weighing, call, 2),
  picked: (weighing, call) => weigh(weighing, call, 3),
}
