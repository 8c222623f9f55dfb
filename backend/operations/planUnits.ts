import { same } from '../../src/utils/codes'
import { type Call, found, nameIn, newId, Refused } from '../call'
import type { Order } from '../world/orders'
import type { PickPlan, PlanUnit } from '../world/plans'
import type { World } from '../world/world'
import { toDo } from './informing'

/** The company that has to agree next. */
export const nextUnit = ({ units }: PickPlan) => units.find(({ time }) => !time)

export const changedMessage = '计划状态已变更，请刷新后重试'

/** The position of the user's company among the companies that have to agree, if it is its turn. */
export function ownTurn(plan: PickPlan, { user }: Call) {
  const unit = nextUnit(plan)
  if (unit?.companyId !== user.companyId) throw new Refused(changedMessage)
  return unit
}

/** Whether a plan waits for a company: to agree, or to look at its changes. */
export const waitsForCompany = (id: string, companyId: string, { plans }: World) =>
  plans.some(plan => plan.id === id && !plan.cancelled && nextUnit(plan)?.companyId === companyId)

/** Tells the staff of the company that has to agree next. */
export function askNext(plan: PickPlan, call: Call) {
  const { world } = call
  const companyId = nextUnit(plan)?.companyId
  for (const { userId, type, ...person } of world.people)
    if (person.companyId === companyId && type !== '3')
      world.backlogs.push({ ...toDo(9, plan.id, '有新的提货计划待受理。', call.now()), id: newId(), userId })
}

/** Asks the next company after an answer. Once all have agreed, the plan has no more changes to confirm. */
export function goOn(plan: PickPlan, call: Call) {
  if (nextUnit(plan)) askNext(plan, call)
  else plan.change = 0
}

/** The companies that have to agree: first the other side, if it is on the platform, and last the owner of the site. */
export function unitsFor(
  plan: Pick<PickPlan, 'companyId' | 'consignorCompanyId' | 'pickupCompanyId' | 'addressId'>,
  world: World,
) {
  const host = found(world.sites.find(({ id }) => id === plan.addressId)).companyId
  const others = [plan.consignorCompanyId, plan.pickupCompanyId].filter(id => id && id !== host)
  return [...others, host].filter(id => id !== plan.companyId).map((companyId): PlanUnit => ({ companyId }))
}

/** Files a plan of the user's company for goods out of a site, and tells the next company. */
export function filePlan(
  siteId: string,
  terms: Pick<PickPlan, 'goodsId' | 'goodsNumber' | 'vehicleNumber' | 'planTime' | 'consignorCompanyId'> &
    Partial<PickPlan>,
  call: Call,
) {
  const { world, user } = call
  const site = found(world.sites.find(({ id }) => id === siteId))
  const plan: PickPlan = {
    id: newId(),
    companyId: user.companyId,
    createName: user.name,
    createTime: call.now(),
    category: 1,
    type: 1,
    addressId: site.id,
    addressName: site.name,
    addressEntranceId: '',
    addressEntranceName: nameIn(site.entrances, terms.addressEntranceId) ?? '',
    pickupCompanyId: site.companyId,
    pickupCompanyName: nameIn(world.companies, site.companyId) ?? '',
    consignorCompanyName: nameIn(world.companies, terms.consignorCompanyId) ?? '',
    contactWay: '',
    address: '',
    remark: '',
    units: [],
    toSign: [],
    change: 0,
    vehicles: [],
    documents: [],
    ...terms,
  }
  plan.units = unitsFor(plan, world)
  world.plans.unshift(plan)
  askNext(plan, call)
  return plan
}

/** Files the plan for an order whose shipper notifies the loading site. */
export function planForOrder(order: Order, call: Call) {
  const siteId = order.senderCompanyAddressId
  if (!same(order.notice, 1) || !call.world.sites.some(({ id }) => id === siteId)) return
  const plan = {
    orderId: order.id,
    addressEntranceId: order.senderAddressEntranceId,
    goodsId: order.goodsId,
    goodsNumber: order.goodsNum,
    vehicleNumber: order.vehicleNum,
    consignorCompanyId: order.principalCompanyId,
    contactWay: `${order.senderContact} ${order.senderContactPhone}`,
    address: order.consigneeStreetName,
    planTime: order.deliveryDate,
    remark: order.comment,
  }
  filePlan(siteId, plan, call)
}
