/*
 * Keeps the pick-up plans in world.plans and answers the requests about them. Reading goes through
 * plansOf, which admits the companies that take part in a plan, and changes by the plan's owner go
 * through ownPlan, which also asks for a right. The state is not stored as a number: planState
 * derives it from the cancelled flag, the confirmation times of the units and the status of the
 * vehicles. Adding or updating a plan stores it, files its vehicles and then asks the next unit,
 * and customerDeal records that unit's answer before the plan moves on.
 */
import type { Plan, PlanForm, PlanRow, PlanVehicle as Shown } from '../../src/records/sites/plan'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, nameIn, newId, page, Refused } from '../call'
import { billUrl, signingUrl } from '../world/bills'
import type { PickPlan, PlanVehicle } from '../world/plans'
import type { World } from '../world/world'
import { fileVehicles } from './backupVehicles'
import { changesOf, noteChanges, noteVehicles } from './changes'
import { has, is, isWithin } from './filters'
import { tripsOf } from './orders'
import { askNext, changedMessage, goOn, nextUnit, ownTurn, unitsFor } from './planUnits'

/** 0 待受理, 1 受理中, 2 已受理, 3 已取消, 4 已完成. */
export function planState(plan: PickPlan, world: World): 0 | 1 | 2 | 3 | 4 {
  // The order of the tests matters: a cancelled plan stays 3 whatever its units and vehicles say,
  // and an outstanding confirmation counts before the vehicles are looked at.
  if (plan.cancelled) return 3
  // With two units of which one has a time the state is 1. With no time on either it is 0.
  if (nextUnit(plan)) return plan.units.some(({ time }) => time) ? 1 : 0
  const vehicles = vehiclesOf(plan, world)
  // The length is tested because every() is true for an empty list, which would turn a confirmed
  // plan without vehicles into 4. Two vehicles with status 3 and 0 give 2.
  return vehicles.length && vehicles.every(({ status }) => status === 3) ? 4 : 2
}

/**
 * A company takes part as the plan's owner, as one of its two sides, as the owner of the site or
 * as a unit that confirms. The handlers find a plan through this list, so dropping an entry takes
 * the plan from that company everywhere.
 */
const plansOf = ({ world, user }: Call) =>
  world.plans.filter(plan =>
    [
      plan.companyId,
      plan.pickupCompanyId,
      plan.consignorCompanyId,
      world.sites.find(({ id }) => id === plan.addressId)?.companyId,
      ...plan.units.map(({ companyId }) => companyId),
    ].includes(user.companyId),
  )

/**
 * A plan of other companies reaches found as undefined, exactly like an unknown id.
 */
const planOf = (id: string, call: Call) => found(plansOf(call).find(plan => plan.id === id))

/** A plan of the user's company, for a step that needs a right. A plan that belongs to an order can't be changed. */
export function ownPlan(id: string, call: Call, code: string) {
  call.need(code)
  const plan = planOf(id, call)
  // planOf also lets the other participants through, so ownership has to be compared here.
  if (plan.companyId !== call.user.companyId || plan.orderId) throw new Refused('暂无权限')
  return plan
}

/** The planned vehicles, or those that run for the plan's order. */
function vehiclesOf({ orderId, vehicles }: PickPlan, world: World): PlanVehicle[] {
  // The trips replace the planned list as soon as the order exists, so the ids returned then are
  // those of trips and not of planned vehicles.
  const order = world.orders.find(({ id }) => id === orderId)
  if (!order) return vehicles
  return tripsOf(order, world).map(trip => {
    const vehicle = world.vehicles.find(({ id }) => id === trip.vehicleId)
    const driver = world.people.find(({ userId }) => userId === trip.driverUserId)
    // until the driver reports the loading, the weights of the site count
    const weighed =
      trip.status > 3
        ? { ...trip, suttle: trip.pickNum }
        : world.queuePlaces.find(({ waybillId, status }) => waybillId === trip.id && status === 3)
    // A trip with status 4 and a pickNum of 31.5 gets status 3 and a suttle of 31.5. A trip with
    // status 2 gets status 3 only if its queue place has reached 3, and otherwise it stays at 0
    // without weights.
    return {
      id: trip.id,
      vehicleCode: vehicle?.code ?? '',
      trailerCode: '',
      vehicleId: trip.vehicleId,
      checkIndate: '',
      driverId: driver?.driverId ?? '',
      driverIdcard: driver?.idcardNo ?? '',
      driverName: driver?.name ?? '',
      driverMobile: driver?.mobile ?? '',
      stowage: String(trip.stowageNum),
      status: weighed ? 3 : 0,
      tare: weighed?.tare,
      rough: weighed?.rough,
      suttle: weighed?.suttle,
    }
  })
}

/**
 * Turns a stored vehicle into the shape that is shown, where the mobile number and the stowage
 * have other names. A vehicle without an id is looked up by its code, and the bill's address is
 * added only at status 3.
 */
const vehicle = ({ driverMobile, stowage, ...planned }: PlanVehicle, planId: string, world: World): Shown => ({
  ...planned,
  vehicleId: planned.vehicleId || world.vehicles.find(({ code }) => code === planned.vehicleCode)?.id,
  driverPhone: driverMobile,
  phone: driverMobile,
  stowageNum: stowage,
  number: 1,
  ...(planned.status === 3 && { fileUrl: billUrl('plan', planId) }),
  // the check that was made at the vehicle's place in a queue
  securityCheckId: world.queuePlaces.find(({ pickId }) => pickId === planned.id)?.securityCheckId,
})

function row(plan: PickPlan, { world }: Call): PlanRow {
  // Both finished figures count only vehicles with status 3. A missing suttle adds 0, and rounding
  // to three decimals removes the noise of binary fractions: 0.1 + 0.2 gives 0.3.
  const loadedVehicles = vehiclesOf(plan, world).filter(({ status }) => status === 3)
  return {
    id: plan.id,
    category: plan.category,
    status: planState(plan, world),
    consignorCompanyName: plan.consignorCompanyName,
    pickupCompanyName: plan.pickupCompanyName,
    goodsName: nameIn(world.goods, plan.goodsId),
    addressName: plan.addressName,
    goodsNumber: plan.goodsNumber,
    finishGoodsNumber: Number(
      loadedVehicles.reduce((tonnes, { suttle }) => tonnes + Number(suttle ?? 0), 0).toFixed(3),
    ),
    vehicleNumber: plan.vehicleNumber,
    finishVehicleNumber: loadedVehicles.length,
    planTime: plan.planTime,
  }
}

function detail(plan: PickPlan, call: Call): Plan {
  const { world, user } = call
  // These fields are taken out of the record because the answer carries them in another form, such
  // as units as flows and toSign as a link for the user's company alone.
  const { units, toSign, launched, documents, createName, createTime, ...record } = omit(plan, 'vehicles')
  const site = world.sites.find(({ id }) => id === plan.addressId)
  const host = world.people.find(({ companyId, type }) => companyId === site?.companyId && type === '1')
  // The site is tested first in planUserType, so a company that owns both the site and the plan
  // gets 3. The flows start with the filing, which is always dealt with, and follow the order of
  // the units.
  return {
    ...record,
    ...row(plan, call),
    consignorName: nameIn(world.companies, plan.companyId),
    addressLinkman: host?.name,
    addressLinkMobile: host?.mobile,
    specifications: '散装',
    unitStatus: nextUnit(plan)?.companyId === user.companyId ? 1 : 2,
    planUserType: site?.companyId === user.companyId ? 3 : plan.companyId === user.companyId ? 1 : 2,
    isEqblaunch: launched ?? false,
    eqbSignLinkUrl: toSign.includes(user.companyId) ? signingUrl('plan', plan.id, user.companyId) : undefined,
    flows: [
      {
        id: 'filed',
        content: '提交计划',
        isDeal: true,
        createTime,
        companyName: nameIn(world.companies, plan.companyId),
        createName,
      },
      ...units.map(({ companyId, name, time }) => ({
        id: companyId,
        content: '计划确认',
        isDeal: !!time,
        createTime: time,
        companyName: nameIn(world.companies, companyId),
        createName: name,
      })),
    ],
    pdfurls: documents.length ? documents : undefined,
    carrierInfo: { vehicles: vehiclesOf(plan, world).map(planned => vehicle(planned, plan.id, world)) },
  }
}

const plannedVehicle = (sent: PlanForm['vehicles'][number], former: PlanVehicle[]): PlanVehicle => {
  // Vehicles are matched by code, so one that stays in the plan keeps its id and its status, and
  // the sent values replace its other fields. A vehicle with a new code gets a new id.
  const same = former.find(({ vehicleCode }) => vehicleCode === sent.vehicleCode)
  return { status: 0, ...same, ...sent, id: same?.id ?? newId() }
}

/** A company that isn't on the platform has no id. */
const sidesOf = ({ pickupCompanyId, consignorCompanyId }: Omit<PlanForm, 'vehicles'>) => ({
  pickupCompanyId: pickupCompanyId ?? '',
  consignorCompanyId: consignorCompanyId ?? '',
})

/**
 * The fields that updateByPick hands to noteChanges, each with its label and, for amounts, its
 * unit. The type admits only names that the form and the stored plan share.
 */
const texts: [keyof PlanForm & keyof PickPlan, string, string?][] = [
  ['goodsNumber', '数量', '吨'],
  ['vehicleNumber', '车数', '车'],
  ['planTime', '计划时间'],
  ['address', '地点'],
  ['contactWay', '联系方式'],
  ['remark', '备注'],
]

/** Pick-up plans: which vehicles come for which goods. */
export const plans: Handlers = {
  appointmentPage(query, call) {
    const { world } = call
    const all = plansOf(call)
    const rows = all.filter(
      plan =>
        is(planState(plan, world), query.status) &&
        is(plan.category, query.category) &&
        is(plan.addressId, query.addressId) &&
        is(plan.goodsId, query.goodsId) &&
        has(plan.pickupCompanyName, query.pickupCompanyName) &&
        has(plan.consignorCompanyName, query.consignorCompanyName) &&
        isWithin(plan.planTime, query.planStartTime, query.planEndTime),
    )
    // Counted over all visible plans and not over the filtered rows, so the two numbers stay the
    // same while the user narrows the list.
    const count = (state: number) => all.filter(plan => planState(plan, world) === state).length
    return {
      ...page(
        rows.map(plan => row(plan, call)),
        query,
      ),
      waitNums: count(0),
      pendingNums: count(1),
    }
  },

  appointmentDetail: ({ id }, call) => detail(planOf(id, call), call),

  addByPick({ vehicles: sent, ...form }, call) {
    call.need('F030505')
    const { world, user } = call
    const sides = sidesOf(form)
    // The user's company must be one of the two sides. It becomes the owner of the plan below.
    if (!Object.values(sides).includes(user.companyId)) throw new Refused('暂无权限')
    const vehicles = sent.map(vehicle => plannedVehicle(vehicle, []))
    // The form is spread first, so sent values can't replace the id, the owner or the creation
    // data.
    const plan: PickPlan = {
      ...form,
      ...sides,
      id: newId(),
      companyId: user.companyId,
      createName: user.name,
      createTime: call.now(),
      units: unitsFor({ ...form, ...sides, companyId: user.companyId }, world),
      toSign: [],
      change: 0,
      vehicles,
      documents: [],
    }
    world.plans.unshift(plan)
    fileVehicles(vehicles, call)
    askNext(plan, call)
  },

  updateByPick({ id = '', vehicles: sent, ...form }, call) {
    const plan = ownPlan(id, call, 'F030506')
    // States 0, 1 and 2 can still be changed. Cancelled and completed plans can't.
    if (planState(plan, call.world) > 2) throw new Refused(changedMessage)
    const vehicles = sent.map(vehicle => plannedVehicle(vehicle, plan.vehicles))
    const sides = sidesOf(form)
    // Both notes compare the old values with the new ones, so they have to be made before assign
    // overwrites the plan.
    noteChanges(id, [plan, { ...plan, ...form, ...sides }], texts, call)
    noteVehicles(id, [plan.vehicles, vehicles], call)
    assign(plan, { ...form, ...sides, vehicles, change: 1 })
    fileVehicles(vehicles, call)
    // the companies that had agreed have to confirm the change
    for (const unit of plan.units) unit.time = undefined
    // This has to follow the loop, because planState and the asking depend on which units have a
    // time.
    askNext(plan, call)
  },

  deleteByPick({ id }, call) {
    const plan = ownPlan(id, call, 'F030507')
    // Only a completed plan is kept from deletion.
    if (planState(plan, call.world) === 4) throw new Refused(changedMessage)
    call.world.plans = call.world.plans.filter(other => other !== plan)
  },

  customerDeal({ id, customerCompanyId }, call) {
    call.need('F030502')
    const plan = planOf(id, call)
    // The unit whose turn it is must be known first, since its position decides where a further
    // company goes.
    const unit = ownTurn(plan, call)
    // A customer company that isn't a unit yet is put right behind the current one. With units A
    // and B, A's turn and customer C, the order becomes A, C, B.
    if (customerCompanyId && !plan.units.some(({ companyId }) => companyId === customerCompanyId))
      plan.units.splice(plan.units.indexOf(unit) + 1, 0, { companyId: customerCompanyId })
    // The time is what marks a unit as confirmed, so it is set before the plan goes on.
    assign(unit, { name: call.user.name, time: call.now() })
    goOn(plan, call)
  },

  addPdf({ id }, call) {
    // The list is replaced, so a repeated call leaves one document.
    ownPlan(id, call, 'F030504').documents = [{ fileUrl: billUrl('plan', id) }]
  },

  /** A company that launches the signing has to sign itself. */
  launchSign({ id }, call) {
    const plan = planOf(id, call)
    const { companyId } = call.user
    plan.launched = true
    // A second launch by the same company doesn't list it twice.
    if (!plan.toSign.includes(companyId)) plan.toSign.push(companyId)
    return { signUrl: signingUrl('plan', id, companyId) }
  },

  // The id goes through planOf so that a link is made only for a plan the user can see.
  getSignUrl: ({ id }, call) => ({ signUrl: signingUrl('plan', planOf(id, call).id, call.user.companyId) }),

  changeList: ({ id }, call) => changesOf(planOf(id, call).id, call),
}
