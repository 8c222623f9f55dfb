import type { Plan, PlanForm, PlanRow, PlanVehicle as Shown } from '../../src/records/sites/plan'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { billUrl, signingUrl } from '../world/bills'
import type { PickPlan, PlanVehicle } from '../world/plans'
import type { World } from '../world/world'
import { has, is, isWithin } from './filters'
import { tripsOf } from './orders'
import { askNext, nextUnit, noteChanges, unitsFor } from './planUnits'
import { isCurrent } from './queuePlaces'

/** 0 待受理, 1 受理中, 2 已受理, 3 已取消, 4 已完成. */
function stateOf(plan: PickPlan, world: World): 0 | 1 | 2 | 3 | 4 {
  if (plan.cancelled) return 3
  if (nextUnit(plan)) return plan.units.some(({ time }) => time) ? 1 : 0
  const vehicles = vehiclesOf(plan, world)
  return vehicles.length && vehicles.every(({ status }) => status === 3) ? 4 : 2
}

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

const planOf = (id: string, call: Call) => found(plansOf(call).find(plan => plan.id === id))

/** The own plan for a step that the user's rights must allow. Those that orders have made follow the order. */
export function ownPlan(id: string, call: Call, code: string) {
  call.need(code)
  const plan = planOf(id, call)
  if (plan.companyId !== call.user.companyId || plan.orderId) throw new Refused('暂无权限')
  return plan
}

/** The vehicles that were planned, or those that run for the plan's order. */
function vehiclesOf({ orderId, vehicles }: PickPlan, world: World): PlanVehicle[] {
  const order = world.orders.find(({ id }) => id === orderId)
  if (!order) return vehicles
  return tripsOf(order, world).map(trip => {
    const vehicle = world.vehicles.find(({ id }) => id === trip.vehicleId)
    const driver = world.people.find(({ userId }) => userId === trip.driverUserId)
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
      status: trip.status > 3 ? 3 : 0,
      tare: trip.tare,
      rough: trip.rough,
      suttle: trip.pickNum,
    }
  })
}

const vehicle = ({ driverMobile, stowage, ...planned }: PlanVehicle, planId: string, world: World): Shown => ({
  ...planned,
  vehicleId: planned.vehicleId || world.vehicles.find(({ code }) => code === planned.vehicleCode)?.id,
  driverPhone: driverMobile,
  phone: driverMobile,
  stowageNum: stowage,
  number: 1,
  ...(planned.status === 3 && { fileUrl: billUrl('plan', planId) }),
  // the one that was made at its place in a queue
  securityCheckId: world.queuePlaces.find(({ pickId }) => pickId === planned.id)?.securityCheckId,
})

function row(plan: PickPlan, { world }: Call): PlanRow {
  const loaded = vehiclesOf(plan, world).filter(({ status }) => status === 3)
  return {
    id: plan.id,
    category: plan.category,
    status: stateOf(plan, world),
    consignorCompanyName: plan.consignorCompanyName,
    pickupCompanyName: plan.pickupCompanyName,
    goodsName: nameIn(world.goods, plan.goodsId),
    addressName: plan.addressName,
    goodsNumber: plan.goodsNumber,
    finishGoodsNumber: Number(loaded.reduce((tonnes, { suttle }) => tonnes + Number(suttle ?? 0), 0).toFixed(3)),
    vehicleNumber: plan.vehicleNumber,
    finishVehicleNumber: loaded.length,
    planTime: plan.planTime,
  }
}

function detail(plan: PickPlan, call: Call): Plan {
  const { world, user } = call
  const { units, toSign, launched, documents, createName, createTime, ...record } = omit(plan, 'vehicles')
  const site = world.sites.find(({ id }) => id === plan.addressId)
  const host = world.people.find(({ companyId, type }) => companyId === site?.companyId && type === '1')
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

const kept = (sent: PlanForm['vehicles'][number], former: PlanVehicle[]): PlanVehicle => {
  const same = former.find(({ vehicleCode }) => vehicleCode === sent.vehicleCode)
  return { status: 0, ...same, ...sent, id: same?.id ?? newId() }
}

/** Vehicles that come for the first time are there to choose in the next plan. */
function file(vehicles: PlanVehicle[], { world, user, now }: Call) {
  for (const { vehicleCode, trailerCode, driverName, driverMobile, driverIdcard, driverId, checkIndate } of vehicles)
    if (!world.backupVehicles.some(other => other.companyId === user.companyId && other.vehicleCode === vehicleCode))
      world.backupVehicles.push({
        id: newId(),
        companyId: user.companyId,
        vehicleCode,
        trailerCode,
        driverName,
        driverMobile,
        driverIdcard,
        checkIndate,
        defaultDriverId: driverId,
        backupWay: 2,
        createTime: now(),
      })
}

/** A company that isn't on the platform has no id. */
const sidesOf = ({ pickupCompanyId, consignorCompanyId }: Omit<PlanForm, 'vehicles'>) => ({
  pickupCompanyId: pickupCompanyId ?? '',
  consignorCompanyId: consignorCompanyId ?? '',
})

const texts: [keyof PlanForm & keyof PickPlan, string, string?][] = [
  ['goodsNumber', '数量', '吨'],
  ['vehicleNumber', '车数', '车'],
  ['planTime', '计划时间'],
  ['address', '地点'],
  ['contactWay', '联系方式'],
  ['remark', '备注'],
]

function noteVehicles(busId: string, [before, after]: PlanVehicle[][], { world, user, now }: Call) {
  const text = (vehicles: PlanVehicle[]) =>
    vehicles.map(({ vehicleCode, driverName }) => `${vehicleCode} ${driverName}`).join('、') || '--'
  if (text(before) === text(after)) return
  const content = [{ createName: user.name, before: text(before), after: text(after) }]
  world.changes.unshift({ busId, kind: 'vehciles', createTime: now(), content })
}

const changesOf = (id: string, { world }: Call) => {
  const of = (kind: string) => world.changes.filter(change => change.busId === id && change.kind === kind)
  return { bases: of('bases'), vehciles: of('vehciles') }
}

/** Pick-up plans: which vehicles come for which goods. */
export const plans: Handlers = {
  appointmentPage(asked, call) {
    const { world } = call
    const all = plansOf(call)
    const rows = all.filter(
      plan =>
        is(stateOf(plan, world), asked.status) &&
        is(plan.category, asked.category) &&
        is(plan.addressId, asked.addressId) &&
        is(plan.goodsId, asked.goodsId) &&
        has(plan.pickupCompanyName, asked.pickupCompanyName) &&
        has(plan.consignorCompanyName, asked.consignorCompanyName) &&
        isWithin(plan.planTime, asked.planStartTime, asked.planEndTime),
    )
    const count = (state: number) => all.filter(plan => stateOf(plan, world) === state).length
    return {
      ...page(
        rows.map(plan => row(plan, call)),
        asked,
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
    if (!Object.values(sides).includes(user.companyId)) throw new Refused('暂无权限')
    const vehicles = sent.map(vehicle => kept(vehicle, []))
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
    file(vehicles, call)
    askNext(plan, call)
  },

  updateByPick({ id = '', vehicles: sent, ...form }, call) {
    const plan = ownPlan(id, call, 'F030506')
    if (stateOf(plan, call.world) > 2) throw new Refused('计划状态已变更，请刷新后重试')
    const vehicles = sent.map(vehicle => kept(vehicle, plan.vehicles))
    const sides = sidesOf(form)
    noteChanges(id, [plan, { ...plan, ...form, ...sides }], texts, call)
    noteVehicles(id, [plan.vehicles, vehicles], call)
    assign(plan, { ...form, ...sides, vehicles, change: 1 })
    file(vehicles, call)
    // who had agreed has to look again
    for (const unit of plan.units) unit.time = undefined
    askNext(plan, call)
  },

  deleteByPick({ id }, call) {
    const plan = ownPlan(id, call, 'F030507')
    if (stateOf(plan, call.world) === 4) throw new Refused('计划状态已变更，请刷新后重试')
    call.world.plans = call.world.plans.filter(other => other !== plan)
  },

  customerDeal({ id, customerCompanyId }, call) {
    call.need('F030502')
    const plan = planOf(id, call)
    const unit = nextUnit(plan)
    if (unit?.companyId !== call.user.companyId) throw new Refused('计划状态已变更，请刷新后重试')
    if (!plan.launched) throw new Refused('计划尚未发起签署')
    if (customerCompanyId && !plan.units.some(({ companyId }) => companyId === customerCompanyId))
      plan.units.splice(plan.units.indexOf(unit) + 1, 0, { companyId: customerCompanyId })
    assign(unit, { name: call.user.name, time: call.now() })
    if (nextUnit(plan)) askNext(plan, call)
    else plan.change = 0
  },

  /** Agrees to the changes, or hands the plan on to another company. */
  appointmentDeal({ id, customerCompanyId }, call) {
    const plan = planOf(id, call)
    const unit = nextUnit(plan)
    if (unit?.companyId !== call.user.companyId) throw new Refused('计划状态已变更，请刷新后重试')
    if (customerCompanyId) unit.companyId = customerCompanyId
    else assign(unit, { name: call.user.name, time: call.now() })
    if (nextUnit(plan)) askNext(plan, call)
    else plan.change = 0
  },

  addPdf({ id }, call) {
    ownPlan(id, call, 'F030504').documents = [{ fileUrl: billUrl('plan', id) }]
  },

  /** Each company that launches the signing has to sign. */
  launchSign({ id }, call) {
    const plan = planOf(id, call)
    const { companyId } = call.user
    plan.launched = true
    if (!plan.toSign.includes(companyId)) plan.toSign.push(companyId)
    return { signUrl: signingUrl('plan', id, companyId) }
  },

  getSignUrl: ({ id }, call) => ({ signUrl: signingUrl('plan', planOf(id, call).id, call.user.companyId) }),

  changeList: ({ id }, call) => changesOf(planOf(id, call).id, call),

  orderChangeList: ({ id }, call) => changesOf(id, call),

  /** The vehicles of accepted plans that the driver who asks has not queued with. */
  myWaitVehicle({ addressId, goodsId, category, addressEntranceId }, call) {
    const { world, user } = call
    return world.plans
      .filter(
        plan =>
          stateOf(plan, world) === 2 &&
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
              addressType: site?.type,
              entranceId: plan.addressEntranceId,
            }
          }),
      )
  },

  backupVehiclePage({ vehcileCode, key, vehicleCodes, backupWay, createStartTime, createEndTime, ...asked }, call) {
    const without = idsOf(vehicleCodes)
    const rows = call.world.backupVehicles.filter(
      ({ companyId, vehicleCode, driverName, driverMobile, createTime = '', ...vehicle }) =>
        companyId === call.user.companyId &&
        has(vehicleCode, vehcileCode) &&
        has(`${vehicleCode} ${driverName} ${driverMobile}`, key) &&
        !without.includes(vehicleCode) &&
        is(vehicle.backupWay, backupWay) &&
        isWithin(createTime, createStartTime, createEndTime),
    )
    return page(rows, asked)
  },
}
