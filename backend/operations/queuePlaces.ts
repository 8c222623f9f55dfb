import type { QueuedVehicle, QueueDetail, QueueRecord, ScannedPlace } from '../../src/records/sites/queue'
import { isInFence } from '../../src/records/sites/site'
import { type Call, found, nameIn, Refused } from '../call'
import { signingOf } from '../world/bills'
import { fileUrl } from '../world/files'
import type { QueuePlace } from '../world/queues'
import type { World } from '../world/world'
import { securityCheck } from './securityChecks'

const states = ['已预约', '排队中', '装运中', '已装运', '未到场', '已呼号']

/** Whether a place has a number, and its vehicle isn't loaded or gone yet. */
export const waits = ({ status }: QueuePlace) => [1, 2, 5].includes(status)

/**
 * Whether a driver still has a place. It ends when the vehicle has been weighed, or with a waybill when the driver has
 * reported the loading. A cancelled waybill ends it, too.
 */
export function isCurrent(place: QueuePlace, { waybills }: World) {
  const waybill = waybills.find(({ id }) => id === place.waybillId)
  if (waybill) return waybill.status < 4 && place.status !== 4
  return place.status === 0 || waits(place)
}

/** The present place of a waybill. */
export const placeOf = (waybillId: string, world: World) =>
  world.queuePlaces.find(place => place.waybillId === waybillId && isCurrent(place, world))

export const queueOf = ({ planId }: QueuePlace, { queues }: World) => found(queues.find(({ id }) => id === planId))

/** The places of the vehicles that are at a site now. */
export const waitingAt = (siteId: string, world: World) =>
  world.queuePlaces.filter(
    place => waits(place) && isCurrent(place, world) && queueOf(place, world).addressId === siteId,
  )

/** The driver's own places, or for staff those at the sites of their company. */
export function placesFor({ world, user }: Call) {
  const own = world.sites.filter(({ companyId }) => companyId === user.companyId).map(({ id }) => id)
  return world.queuePlaces.filter(place =>
    user.type === '3' ? place.driverUserId === user.userId : own.includes(queueOf(place, world).addressId),
  )
}

/** The same without those whose vehicle has left, or whose waybill was cancelled, before it was weighed. */
export const placesInLists = (call: Call) =>
  placesFor(call).filter(place => !waits(place) || isCurrent(place, call.world))

export const placeFor = (id: string, call: Call) => found(placesFor(call).find(place => place.id === id))

/** The position of a number in the queue. A V before it changes nothing. */
export const turnOf = ({ number }: QueuePlace) => Number(/\d+$/.exec(number ?? '')?.[0] ?? 0)

/** A place for its driver. */
export function queueRecord(place: QueuePlace, { world }: Call): QueueRecord {
  const queue = queueOf(place, world)
  const site = found(world.sites.find(({ id }) => id === queue.addressId))
  const entrance = site.entrances.find(({ id }) => id === queue.addressEntranceId)
  const goods = world.goods.find(({ id }) => id === queue.goodsId)
  const waybill = world.waybills.find(({ id }) => id === place.waybillId)
  const inQueue = world.queuePlaces.filter(({ planId }) => planId === place.planId)
  const ahead = inQueue.filter(
    other => other.status === 1 && isCurrent(other, world) && (!place.number || turnOf(other) < turnOf(place)),
  ).length
  const calledPlaces = inQueue.filter(({ approachTime }) => approachTime)
  return {
    id: place.id,
    status: place.status,
    statuName: states[place.status],
    isTake: place.status === 0 ? 1 : 2,
    queueNum: place.number,
    myQueueNum: place.number,
    currentQueueNum: calledPlaces.toSorted((a, b) => b.approachTime!.localeCompare(a.approachTime!)).at(0)?.number,
    frontQueueCarNum: ahead,
    waitTime: Math.round((ahead * 60) / Number(queue.carNumHour)) || undefined,
    day: place.day,
    startHour: place.startHour,
    endHour: place.endHour,
    planId: queue.id,
    planName: goods?.name,
    goodsId: goods?.id,
    goodsName: goods?.name,
    businessType: queue.businessType,
    addressId: site.id,
    addressName: site.name,
    addressEntranceId: entrance?.id,
    addressEntranceName: entrance?.name,
    entranceName: entrance?.name,
    addressCompanyId: site.companyId,
    addressCompanyName: nameIn(world.companies, site.companyId),
    consignor: place.consignor,
    consignorName: place.consignor,
    dispatchBatchId: place.waybillId,
    dispatchBatchStatus: waybill?.status,
    pickId: place.pickId,
    vehicleId: place.vehicleId,
    vehicleCode: place.vehicleCode,
    vehicleName: place.vehicleCode,
    haveSelfCar: place.waybillId || place.pickId ? 0 : 1,
    createTime: place.createTime,
    takeTime: place.takeTime,
  }
}

const driverOf = ({ driverUserId }: QueuePlace, { people }: World) =>
  people.find(({ userId }) => userId === driverUserId)

/** A place in a list for the staff of the site. */
export function queuedVehicle(place: QueuePlace, call: Call): QueuedVehicle {
  const driver = driverOf(place, call.world)
  const { securityCheckId } = place
  return { ...queueRecord(place, call), driverName: driver?.name, driverPhone: driver?.mobile, securityCheckId }
}

/** What the site has weighed and noted. */
const weighed = (place: QueuePlace, world: World) => {
  const { tare, rough, poundNum, sealNum, remark, startPickTime, endPickTime } = place
  const documentPictureUrlList = place.documentPictureIds?.map(id => fileUrl(world, id) ?? '')
  return { tare, rough, poundNum, sealNum, remark, startPickTime, endPickTime, documentPictureUrlList }
}

/** The place of a scanned ticket. */
export function scannedPlace(place: QueuePlace, call: Call): ScannedPlace {
  const { world } = call
  const record = queueRecord(place, call)
  const waybill = world.waybills.find(({ id }) => id === place.waybillId)
  const order = world.orders.find(({ id }) => id === waybill?.orderId)
  return {
    ...record,
    ...weighed(place, world),
    driverName: driverOf(place, world)?.name,
    documentPictureIdList: place.documentPictureIds,
    linkman: order?.senderContact,
    phone: order?.senderContactPhone,
    pickupGoodsNumber: order?.goodsNum,
    pickupGoodsVehicleNumber: order?.vehicleNum,
    pickupGoodsTime: order?.deliveryDate,
    pickupAddressId: record.addressId,
    pickupAddressName: record.addressName,
  }
}

/** A place with its people, its safety check and its bill. */
export function queueDetail(place: QueuePlace, call: Call): QueueDetail {
  const { world } = call
  const record = queueRecord(place, call)
  const driver = driverOf(place, world)
  const contact = world.people.find(({ companyId, type }) => companyId === record.addressCompanyId && type === '1')
  const waybill = world.waybills.find(({ id }) => id === place.waybillId)
  const check = world.securityChecks.find(({ id }) => id === place.securityCheckId)
  return {
    ...record,
    ...weighed(place, world),
    suttle: place.suttle,
    approachTime: place.approachTime,
    ...signingOf('queue', place.id, place.toSign, 'site'),
    stowageNum: waybill?.stowageNum,
    driverName: driver?.name,
    driverPhone: driver?.mobile,
    addressContact: contact?.name,
    addressContactPhone: contact?.mobile,
    securityCheckDetail: check && securityCheck(check, world),
  }
}

/** Refuses the call if the site has a fence and the phone is outside. */
export function needToBeAt(siteId: string, here: { longitude: string; latitude: string }, { sites }: World) {
  const { place, electronicFence } = found(sites.find(({ id }) => id === siteId))
  const at = { longitude: Number(here.longitude), latitude: Number(here.latitude) }
  if (electronicFence && !isInFence(at, { ...place, electronicFence })) throw new Refused('您不在电子围栏范围内')
}
