/*
 * Turns pickup notices into plans, and sends a changed plan to a company for a new answer. Both
 * handlers complete the sent vehicles with fleet and driver data first. A new plan gets its list
 * of companies in `filePlan`, while a change sets that list itself and then has to call `askNext`.
 */
import { assign } from '../../src/utils/fields'
import { found, type Handlers, newId } from '../call'
import type { PlanVehicle } from '../world/plans'
import type { World } from '../world/world'
import { ownPlan } from './plans'
import { askNext, filePlan } from './planUnits'

type Named = { vehicleId?: string; driverId?: string; vehicleCode?: string }

/** The vehicles of a notice, which come with the ids of their fleets. */
const fromFleets = (vehicles: Named[] = [], { people, ...world }: World) =>
  vehicles.map(({ vehicleId = '', driverId = '', vehicleCode }): PlanVehicle => {
    // An unknown driver isn't refused: the driver's fields just stay empty.
    const driver = people.find(person => person.driverId === driverId)
    return {
      id: newId(),
      vehicleId,
      vehicleCode: vehicleCode || (world.vehicles.find(({ id }) => id === vehicleId)?.code ?? ''),
      trailerCode: '',
      checkIndate: '',
      driverId,
      driverName: driver?.name ?? '',
      driverMobile: driver?.mobile ?? '',
      driverIdcard: driver?.idcardNo ?? '',
      stowage: '',
      status: 0,
    }
  })

/** Files plans and sends changed ones round, with the companies that take part. */
export const planNotices: Handlers = {
  addAppointment({ vehicles, ...form }, call) {
    call.need('F030505')
    const { world, user } = call
    // `consignorId` is the id of an address book entry, not of a company. Without a linked
    // company, the user's own is used, which `unitsFor` then leaves out of those to ask.
    const superior = world.partners.find(({ id }) => id === form.consignorId)
    const plan = {
      addressEntranceId: form.addressEntranceId,
      goodsId: found(world.goods.find(({ id }) => id === form.goodsId)).id,
      goodsNumber: form.pickupGoodsNumber,
      vehicleNumber: form.pickupGoodsVehicleNumber,
      planTime: form.pickupGoodsTime,
      consignorCompanyId: superior?.customerCompanyId ?? user.companyId,
      vehicles: fromFleets(vehicles, world),
    }
    return { id: filePlan(form.pickupAddressId, plan, call).id }
  },

  changePick({ appointmentId, customerId, vehicles, ...form }, call) {
    const plan = ownPlan(appointmentId, call, 'F030506')
    // Vehicles already in the plan keep their entry with its id and status, new ones start at 0,
    // and those not sent drop out.
    const came = fromFleets(vehicles, call.world).map(
      vehicle => plan.vehicles.find(({ vehicleCode }) => vehicleCode === vehicle.vehicleCode) ?? vehicle,
    )
    // The new unit has no `time` yet, so it is next in turn, and earlier answers are gone.
    assign(plan, {
      goodsNumber: form.pickupGoodsNumber,
      vehicleNumber: form.pickupGoodsVehicleNumber,
      planTime: form.pickupGoodsTime,
      vehicles: came,
      units: [{ companyId: customerId }],
    })
    askNext(plan, call)
  },
}
