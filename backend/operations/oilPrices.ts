import { sum } from '../../src/utils/amounts'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page, Refused } from '../call'
import { fuels, stations } from '../world/catalogues'
import { nationalPrices, soldFuels, type StoredAdjustment } from '../world/priceAdjustments'
import { brandStations } from '../world/refuels'
import { approverNow, flowFields, handIn } from './approvalFlow'
import { has, is, isWithin } from './filters'
import { toDo } from './informing'

/** Whether a price has ended. The price of a company can end on a day, or after a number of litres. */
function hasEnded({ type, executeWay, endTime, litre, ...price }: StoredAdjustment, { world, now }: Call) {
  if (!same(type, 2)) return false
  if (same(executeWay, 1)) return !!endTime && endTime <= now()
  const taken = world.refuels.filter(
    ({ served, companyId, oilType, refuelDate }) =>
      served && companyId === price.useObjectId && oilType === price.goodsId && refuelDate >= price.executeTime!,
  )
  return Number(sum(...taken.map(({ fuelQuantity }) => fuelQuantity))) >= Number(litre)
}

/** The application that has set the present price of a station or company: the last one that has come into force. */
export const priceOf = (objectId: string, goodsId: string, call: Call) =>
  call.world.priceAdjustments
    .filter(
      price =>
        price.useObjectId === objectId &&
        price.goodsId === goodsId &&
        price.auditStatus === 3 &&
        price.executeTime! <= call.now() &&
        !hasEnded(price, call),
    )
    .toSorted((a, b) => b.executeTime!.localeCompare(a.executeTime!))
    .at(0)

/** Sets the start of a price that is valid at once, after the last approver has passed it. */
export function beginPrice(adjustment: StoredAdjustment, { now }: Call) {
  if (same(adjustment.isImmediately, 1)) adjustment.executeTime = now()
}

const nationalPrice = (stationId: string, goodsId: string) =>
  stations.some(({ id }) => id === stationId) ? nationalPrices[goodsId] : undefined

/** The applications of the user's company, which is the platform. */
const adjustmentsOf = ({ world, user }: Call) =>
  world.priceAdjustments.filter(({ companyId }) => companyId === user.companyId)

/** An application in one of these states. For any other, the call is refused. */
function inState(id: string, states: number[], call: Call) {
  const adjustment = found(adjustmentsOf(call).find(adjustment => adjustment.id === id))
  if (!states.includes(adjustment.auditStatus)) throw new Refused('调价申请状态已变更，请刷新后重试')
  return adjustment
}

/** The applications that wait for the user's decision, as to-do items. */
export const adjustmentsToDecide = (call: Call) =>
  adjustmentsOf(call)
    .filter(adjustment => approverNow(adjustment) === call.user.userId)
    .map(({ id, code, createTime }) => toDo(23, id, `撬装油价调价申请${code}待您审批。`, createTime))

/** An application in a list. */
const row = (adjustment: StoredAdjustment) => ({
  ...omit(adjustment, 'agreed', 'approvers', 'approvals'),
  ...flowFields(adjustment),
})

type Sent = Parameters<NonNullable<Handlers['addAdjustmentApply']>>[0]
/** The values from the form, with the names for lists. */
const adjustmentFields = ({ companyName: useObject, ...form }: Sent) => ({
  ...form,
  useObject,
  goodsName: found(fuels.find(({ id }) => id === form.goodsId)).name,
})

/** The fuel prices at the skid-mounted stations, and the applications to change them. */
export const oilPrices: Handlers = {
  pageStationPrice({ stationId, ...query }, call) {
    call.need('F120302')
    const rows = soldFuels.filter(([{ id }]) => is(id, stationId))
    return page(
      rows.map(([{ id, name }, { id: goodsId }]) => {
        const { price, executeTime } = priceOf(id, goodsId, call) ?? {}
        return {
          id: id + goodsId,
          stationId: id,
          stationName: name,
          goodsId,
          price,
          executeTime,
          address: brandStations.find(station => station.stationId === id)?.address,
          internationalOilPrice: nationalPrice(id, goodsId),
        }
      }),
      query,
    )
  },

  pageCompanyPrice({ companyName, ...query }, call) {
    call.need('F120303')
    const rows = call.world.companies
      .filter(({ name }) => name.includes(companyName))
      .flatMap(({ id, name }) =>
        fuels.map(fuel => ({
          id: id + fuel.id,
          companyId: id,
          companyName: name,
          fuel,
          now: priceOf(id, fuel.id, call),
        })),
      )
      .filter(({ now }) => now)
    return page(
      rows.map(({ fuel, now, ...row }) => ({
        ...row,
        goodsId: fuel.id,
        goodsName: fuel.name,
        price: now!.price,
        executeTime: now!.executeTime,
      })),
      query,
    )
  },

  findEffectiveData({ goodsId, qzStationId }) {
    const maxRetailPrice = nationalPrice(qzStationId, goodsId)
    return maxRetailPrice ? { maxRetailPrice } : null
  },

  /** The price of the driver's company, or else that of the station. */
  getMyQzPrice({ goodsId, qzStationId }, call) {
    // a station with a shop has one price for all
    if (!stations.some(({ id }) => id === qzStationId)) return null
    return (priceOf(call.user.companyId!, goodsId, call) ?? priceOf(qzStationId, goodsId, call))?.price ?? null
  },

  adjustmentApplyPage(query, call) {
    call.need('F12030401', 'F12030402')
    const { auditStatus, type, useObject, createDateType, createStartTime, createEndTime } = query
    const rows = adjustmentsOf(call).filter(
      adjustment =>
        is(adjustment.auditStatus, auditStatus) &&
        is(adjustment.type, type) &&
        has(adjustment.useObject, useObject) &&
        isWithin(adjustment.createTime, createStartTime, createEndTime, createDateType),
    )
    return page(rows.map(row), query)
  },

  addAdjustmentApply(form, call) {
    call.need('F12030402')
    const { userId: createBy, name: createName, companyId } = call.user
    const id = newId()
    call.world.priceAdjustments.unshift({
      id,
      code: `TJ${id}`,
      companyId: companyId!,
      createBy,
      createName,
      createTime: call.now(),
      auditStatus: 1,
      agreed: 0,
      approvals: [],
      ...adjustmentFields(form),
    })
  },

  updateAdjustmentApply({ id, ...form }, call) {
    call.need('F12030403')
    assign(inState(id, [1, 6], call), adjustmentFields(form), { auditStatus: 1, agreed: 0 })
  },

  launchAdjustmentApply: ({ id }, call) => handIn(inState(id, [1], call), call),

  backAdjustmentApply({ id }, call) {
    assign(inState(id, [2, 5], call), { auditStatus: 1, agreed: 0 })
  },

  deleteBatchAdjustmentApply({ ids }, call) {
    call.need('F12030404')
    const gone = idsOf(ids)
    call.world.priceAdjustments = call.world.priceAdjustments.filter(({ id }) => !gone.includes(id))
  },
}
