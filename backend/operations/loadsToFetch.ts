/*
 * Lists what a driver can still join a queue with: waybills from one method, vehicles in plans
 * from the other. Both only read the world, leave out what already has its place in the queue, and
 * look up the loading site to name its company and address. Without a site those fields stay
 * undefined.
 */
import { found, type Handlers, nameIn } from '../call'
import { is } from './filters'
import { planState } from './plans'
import { isCurrent, placeOf } from './queuePlaces'
import { waybillsOf } from './waybills'

/** The loads that a driver can queue for: waybills and accepted plans. */
export const loadsToFetch: Handlers = {
  // A waybill counts if pick is set, its status is 2 and it has no place yet. Its category is a
  // fixed 1, whereas a vehicle in a plan takes the category of that plan.
  bydriverAppointment: (_, call) =>
    waybillsOf(call)
      .filter(({ id, pick, status }) => pick && status === 2 && !placeOf(id, call.world))
      .map(waybill => {
        const { world } = call
        const order = found(world.orders.find(({ id }) => id === waybill.orderId))
        // The loading site is known through the order, not through the waybill, so the order has
        // to be found first.
        const site = world.sites.find(({ id }) => id === order.senderCompanyAddressId)
        return {
          id: waybill.id,
          category: 1,
          principalCompanyName: nameIn(world.companies, order.principalCompanyId),
          goodsId: order.goodsId,
          goodsName: nameIn(world.goods, order.goodsId),
          senderProvinceName: order.senderProvinceName,
          senderCityName: order.senderCityName,
          senderDistrictName: order.senderDistrictName,
          senderStreetName: order.senderStreetName,
          deliveryDate: order.deliveryDate,
          senderCompanyId: site?.companyId,
          senderCompanyName: nameIn(world.companies, site?.companyId),
          addressId: site?.id,
          addressName: site?.name,
          entranceId: order.senderAddressEntranceId,
          vehicleCode: world.vehicles.find(({ id }) => id === waybill.vehicleId)?.code,
        }
      }),

  /** The driver's vehicles in accepted plans, without those that are already in the queue. */
  myWaitVehicle({ addressId, goodsId, category, addressEntranceId }, call) {
    const { world, user } = call
    // Plans are filtered first, then the vehicles in each. A plan with two free vehicles of this
    // driver gives two rows with the same goods and site, and one without any gives none. A place
    // that is no longer current does not keep a vehicle out.
    return world.plans
      .filter(
        plan =>
          planState(plan, world) === 2 &&
          is(plan.addressId, addressId) &&
          is(plan.goodsId, goodsId) &&
          is(plan.category, category) &&
          is(plan.addressEntranceId, addressEntranceId),
      )
      .flatMap(plan =>
        plan.vehicles
          .filter(
            ({ id, status, driverMobile }) =>
              driverMobile === user.mobile &&
              !status &&
              !world.queuePlaces.some(place => place.pickId === id && isCurrent(place, world)),
          )
          .map(({ id, vehicleCode }) => {
            // The id in the row is that of the vehicle's entry in the plan, the same id that a
            // queue place holds as pickId.
            const site = world.sites.find(site => site.id === plan.addressId)
            return {
              id,
              vehicleCode,
              consignor: plan.consignorCompanyName,
              category: plan.category,
              goodsId: plan.goodsId,
              goodsName: nameIn(world.goods, plan.goodsId),
              pickupAddress: site && [...site.place.names, site.place.street].join(''),
              pickupGoodsTime: plan.planTime,
              senderCompanyId: site?.companyId,
              senderCompanyName: nameIn(world.companies, site?.companyId),
              addressId: site?.id,
              addressName: site?.name,
              entranceId: plan.addressEntranceId,
            }
          }),
      )
  },
}
