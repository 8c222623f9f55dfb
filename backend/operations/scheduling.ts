/*
 * Plans an order's trips: it offers vehicles with their drivers, turns chosen trips into waybills
 * and later fits a changed plan to the existing ones. Both writing handlers start with `orderFor`,
 * which checks the right, the carrier and the order's state. `tripFields` then shapes a trip for
 * storage, for new and changed waybills alike. `addDispatch` is for orders without trips,
 * `dispatchAgain` for changes after that, and both add waybills through `addWaybill`, which
 * informs the driver.
 */
import type { ScheduledWaybill, TripForm } from '../../src/records/freight/trip'
import { assign } from '../../src/utils/fields'
import { type Call, codeFor, found, type Handlers, nameIn, newId, Refused } from '../call'
import type { Order } from '../world/orders'
import type { Waybill } from '../world/waybills'
import { inform, staffWith } from './informing'
import { orderState, tripsOf } from './orders'
import { cancelTrip } from './waybills'

/**
 * The form's values arrive as text here, so numbers such as `stowageNum` have to be converted
 * before they are stored.
 */
type Trip = Omit<{ [K in keyof TripForm]: string }, 'paymentWays' | 'chargeItems'> & {
  paymentWays?: { paymentMode: string; rate: string; voucherType: string }[]
  chargeItems?: { accountSubjectId: string; subtotalPrice: string; unitPrice: string }[]
}

/** An order that the user's company carries, if the user may schedule. */
function orderFor(id: string, call: Call) {
  call.need('F030213')
  const order = found(call.world.orders.find(order => order.id === id))
  if (order.carryCompanyId !== call.user.companyId) throw new Refused('暂无权限')
  // An order that was split or subcontracted, or that has reached state 5, can't be scheduled here
  // any more.
  if (order.isSplit || order.isSubcontract || orderState(order, call.world) === 5)
    throw new Refused('订单状态已变更，请刷新后重试')
  return order
}

function tripFields({ paymentWays = [], chargeItems = [], ...trip }: Trip, { world, user }: Call) {
  // Vehicles of other companies don't match, even if the id exists.
  const vehicle = found(
    world.vehicles.find(({ id, companyId }) => id === trip.vehicleId && companyId === user.companyId),
    '载具不存在或已被删除',
  )
  const driver = found(world.people.find(({ userId }) => userId === trip.driverUserId))
  const { priceType, distance, ticket, settlementMeasuringType, goodsValue, allowLossRate } = trip
  // Price details are kept together under `terms`, and `dispatchList` spreads them out again for
  // the reply.
  return {
    vehicleId: vehicle.id,
    driverUserId: driver.userId,
    teamId: trip.teamId,
    stowageNum: Number(trip.stowageNum),
    terms: {
      priceType,
      distance,
      ticket,
      settlementMeasuringType,
      goodsValue,
      allowLossRate,
      // lines that were left out came as gaps
      items: chargeItems.filter(Boolean),
      paymentModes: paymentWays.filter(Boolean),
    },
  }
}

/** Adds a waybill, and tells its driver. */
function addWaybill(trip: Trip, order: Order, call: Call) {
  const { world, now } = call
  const id = newId()
  // `pick` is 1 if the order has a sender address id. Spreading 0 adds nothing, so `queue` is set
  // just for those waybills.
  const pick = order.senderCompanyAddressId ? 1 : 0
  // `tripFields` runs while the waybill is being built, so if it throws, nothing has been added or
  // sent yet.
  const waybill: Waybill = {
    id,
    code: codeFor('YD', id, call),
    orderId: order.id,
    status: 1,
    dispatcheTime: call.now(),
    pick,
    ...(pick && { queue: 1 as const }),
    abnormalNum: 0,
    carrayBusiAuditStatus: 1,
    principalBusiAuditStatus: 1,
    files: [],
    ...tripFields(trip, call),
  }
  world.waybills.push(waybill)
  const { driverUserId: userId } = waybill
  const about = { busType: 13, busId: id }
  // A list, as `inform` takes several people. The driver gets this message and also a backlog
  // entry about the same waybill.
  const driver = world.people.filter(person => person.userId === userId)
  inform(driver, { ...about, title: '新的运单', content: `您有新的运单，装货地点：${order.senderAddressName}。` }, call)
  const content = '您有新的运单待接单，请及时处理。'
  world.backlogs.unshift({ ...about, id: newId(), userId, content, read: 1, createTime: now() })
}

/** Plans the trips of an order. Each becomes a waybill. */
export const scheduling: Handlers = {
  // A vehicle in two teams appears under both, and an empty search text matches all codes. Teams
  // without a matching vehicle are dropped at the end.
  companyVehicleTree: ({ vehicleCode }, { world, user }) =>
    world.teams
      .filter(({ companyId }) => companyId === user.companyId)
      .map(({ id, name, relationType }) => ({
        id,
        name,
        relationType,
        vehicles: world.vehicles
          .filter(({ teamIds, code }) => teamIds.includes(id) && code.includes(vehicleCode))
          .flatMap(vehicle => {
            // A vehicle without a known driver is left out: `flatMap` makes the empty array
            // vanish.
            const driver = world.people.find(({ userId }) => userId === vehicle.driverUserId)
            return driver
              ? {
                  vehicleId: vehicle.id,
                  vehicleCode: vehicle.code,
                  relationType: vehicle.relationType,
                  certificationState: vehicle.certificationState,
                  driverCertificationState: driver.certificationState,
                  defaultDriverId: driver.driverId,
                  defaultDriverName: driver.name,
                  defaultDriverMobile: driver.mobile,
                  driverUserId: driver.userId,
                }
              : []
          }),
      }))
      .filter(({ vehicles }) => vehicles.length),

  dispatchList({ orderId }, call) {
    const { world } = call
    const order = found(world.orders.find(({ id }) => id === orderId))
    // Waybills with status 6 are listed too, ahead of the trips from `tripsOf`.
    const cancelled = world.waybills.filter(waybill => waybill.orderId === orderId && waybill.status === 6)
    return [...cancelled, ...tripsOf(order, world)].map((waybill): ScheduledWaybill => {
      const vehicle = world.vehicles.find(({ id }) => id === waybill.vehicleId)
      const driver = world.people.find(({ userId }) => userId === waybill.driverUserId)
      // Without a team on the waybill, the vehicle's first team stands in.
      const teamId = waybill.teamId ?? vehicle?.teamIds.at(0)
      return {
        id: waybill.id,
        vehicleId: waybill.vehicleId,
        vehicleCode: vehicle?.code,
        driverId: driver?.driverId,
        driverUserId: waybill.driverUserId,
        driverName: driver?.name,
        driverPhone: driver?.mobile,
        teamId,
        teamName: nameIn(world.teams, teamId),
        status: waybill.status,
        relationType: vehicle?.relationType,
        stowageNum: waybill.stowageNum,
        unitPrice: waybill.terms?.items.at(0)?.unitPrice,
        ...waybill.terms,
      }
    })
  },

  addDispatch({ orderId, vehicles = [] }, call) {
    const order = orderFor(orderId, call)
    // This handler makes the first plan only. Later changes go through `dispatchAgain`, which
    // compares with what is there.
    if (tripsOf(order, call.world).length) throw new Refused('订单已调度，请刷新后重试')
    if (!vehicles.length) throw new Refused('请选择车辆')
    for (const trip of vehicles) addWaybill(trip, order, call)
    const news = {
      busType: 10,
      busId: orderId,
      title: '订单已受理',
      content: `${call.user.companyName}已受理您的订单。`,
    }
    // Tells the principal's staff once, after all waybills have been made, however many vehicles
    // there are.
    inform(staffWith('F030202', order.principalCompanyId, call.world), news, call)
  },

  /** Changes the trips of an order. Trips that are missing are cancelled, unless their vehicle is already loaded. */
  dispatchAgain({ orderId, vehicles = [] }, call) {
    const order = orderFor(orderId, call)
    const former = tripsOf(order, call.world)
    // Say the order has trips A and B, and A comes back with one trip without an id. Then B is
    // cancelled, A is changed and the third becomes a new waybill.
    const gone = former.filter(({ id }) => !vehicles.some(trip => trip.id === id))
    // Checked for the whole plan before anything is cancelled, so a refusal leaves all trips as
    // they were.
    if (gone.some(({ status }) => status > 3)) throw new Refused('已装运的运单不能取消')
    for (const waybill of gone) cancelTrip(waybill, call)
    for (const trip of vehicles) {
      // Searches this order's trips only, so any other id leads to a new waybill. A match keeps
      // its id, code and status.
      const waybill = former.find(({ id }) => id === trip.id)
      if (waybill) assign(waybill, tripFields(trip, call))
      else addWaybill(trip, order, call)
    }
  },
}
