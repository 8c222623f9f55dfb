/*
 * Carries fuel orders from entry through review to receipt. The review status is stored on the
 * order: 1 waits, 2 has passed and 3 was refused. How much has arrived is not stored but worked
 * out by purchaseRecord from the receipts in world.incomes, so a change to a receipt shows at the
 * next read. Logistics orders are linked by their codes, and their trips supply the pick-ups that
 * a receipt can refer to.
 */
import type { PickRecord, PurchaseOrder } from '../../src/records/money/purchase'
import { difference, sum } from '../../src/utils/amounts'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, codeFor, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { fuels } from '../world/catalogues'
import { type StoredIncome, type StoredPurchase, suppliers } from '../world/purchases'
import { has, is, isWithin } from './filters'
import { toDo } from './informing'
import { tripsOf } from './orders'
import { around } from './waybills'

export const changedMessage = '单据状态已变更，请刷新后重试'

/** The orders of fuel. Only the platform's staff can see them. */
const purchasesOf = ({ world, user }: Call) => (user.type === '0' ? world.purchases : [])
/**
 * For a user who isn't platform staff the list is empty, so every id ends like an unknown one.
 */
export const purchaseOf = (id: string, call: Call) => found(purchasesOf(call).find(order => order.id === id))
/**
 * All ids are resolved before a caller touches the first order, so an unknown id is met before
 * anything changes.
 */
const chosenPurchases = (ids: string, call: Call) => idsOf(ids).map(id => purchaseOf(id, call))

const incomesOf = ({ id }: StoredPurchase, { world }: Call) =>
  world.incomes.filter(({ purchaseOrderId }) => purchaseOrderId === id)
/** The received tonnes. Only receipts that have passed their review count. */
const receivedTonnes = (incomes: StoredIncome[]) =>
  sum(
    ...incomes
      .filter(({ status }) => status === 2)
      .flatMap(({ goods }) => goods.map(({ incomeQuantity }) => incomeQuantity)),
  )

/**
 * The separator is the full-width comma. "A1， B2，" gives A1 and B2, while codes joined by an ASCII
 * comma would remain one code.
 */
const codesIn = (text: string) =>
  text
    .split('，')
    .map(code => code.trim())
    .filter(Boolean)

/** The vehicles that have loaded fuel for the logistics orders of a purchase. */
function pickUps(purchase: StoredPurchase, call: Call): PickRecord[] {
  const { world } = call
  const codes = codesIn(purchase.logisticsOrderCodes)
  // The link runs from code to order to trips. Trips without a pickNum haven't loaded yet and are
  // left out below.
  const trips = world.orders.filter(({ code }) => codes.includes(code)).flatMap(order => tripsOf(order, world))
  return trips
    .filter(({ pickNum }) => pickNum)
    .map(trip => {
      const { order, vehicle, driver } = around(world, trip)
      const { senderProvince, senderCity, senderDistrict, senderLongitude, senderLatitude } = order
      const { senderProvinceName, senderCityName, senderDistrictName, senderStreetName } = order
      const { consigneeProvinceName, consigneeCityName, consigneeDistrictName, consigneeStreetName } = order
      // The receipts for this one trip. The signed tonnes count only those that have passed, so a
      // pick-up with a waiting receipt still shows none.
      const incomes = world.incomes.filter(({ pickOrderId }) => pickOrderId === trip.id)
      return {
        dispatchBatchId: trip.id,
        pickOrderCode: trip.code,
        pickDate: trip.realDeliveryDate?.slice(0, 10),
        pickNumber: trip.pickNum,
        signNum: receivedTonnes(incomes),
        vehicleCode: vehicle.code,
        driverName: driver.name,
        driverMobile: driver.mobile,
        senderProvince,
        senderCity,
        senderDistrict,
        senderLongitude,
        senderLatitude,
        senderProvinceName,
        senderCityName,
        senderDistrictName,
        senderStreetName,
        consigneeProvinceName,
        consigneeCityName,
        consigneeDistrictName,
        consigneeStreetName,
      }
    })
}

/** An order with the state that follows from its receipts. */
export function purchaseRecord(purchase: StoredPurchase, call: Call): PurchaseOrder {
  const { pictureUrlList, goods, ...fields } = omit(purchase, 'createTime')
  const purchaseNumber = sum(...goods.map(({ quantity }) => quantity))
  const signNumber = receivedTonnes(incomesOf(purchase, call))
  // With 100 tonnes ordered, 60 received gives incomeStatus 2, and 100 or more gives 3. Nothing
  // received gives 1, and that is tested first, so an order of 0 tonnes doesn't start out as
  // complete.
  const isWhole = Number(difference(purchaseNumber, signNumber)) <= 0
  return {
    ...fields,
    purchaseNumber,
    signNumber,
    incomeStatus: Number(signNumber) ? (isWhole ? 3 : 2) : 1,
    pictureUrlList: idsOf(pictureUrlList),
    goods: goods.map(line => ({ ...line, goodsName: nameIn(fuels, line.goodsId) })),
    pickRecords: pickUps(purchase, call),
  }
}

type Sent = Parameters<NonNullable<Handlers['addPurchaseOrder']>>[0]
/**
 * Lines that were stored before keep their id and new ones get one. Missing goods become an empty
 * list.
 */
const withLines = ({ goods = [], ...form }: Sent) => ({
  ...form,
  goods: goods.map(line => ({ ...line, id: line.id || newId() })),
})

/** The orders that wait for the user's review, as to-do items. */
export const purchasesToReview = (call: Call) =>
  call.user.permCodes?.includes('F12020205')
    ? purchasesOf(call)
        .filter(({ status }) => status === 1)
        .map(({ id, code, createTime }) => toDo(38, id, `采购订单${code}待您审核。`, createTime))
    : []

/** Orders of fuel for the platform's stations. They are reviewed, and then received in parts. */
export const purchaseOrders: Handlers = {
  platformMaintenanceUnit: () => suppliers,

  purchaseOrderPage(query, call) {
    const rows = purchasesOf(call).map(order => purchaseRecord(order, call))
    // The presence of the key decides, not its value. This list offers the orders that can still
    // take a receipt, which have passed review and aren't fully received, and it heeds no filter
    // but the supplier.
    if ('selectIncome' in query) {
      const isOpen = ({ status, incomeStatus, supplier }: PurchaseOrder) =>
        same(status, 2) && !same(incomeStatus, 3) && is(supplier, query.supplier)
      return page(rows.filter(isOpen), query)
    }
    const { status, incomeStatus, key, purchaseDateType, purchaseStartDate, purchaseEndDate } = query
    return page(
      rows.filter(
        row =>
          is(row.status, status) &&
          is(row.incomeStatus, incomeStatus) &&
          isWithin(row.purchaseDate!, purchaseStartDate, purchaseEndDate, purchaseDateType) &&
          has(`${row.code} ${row.supplier}`, key),
      ),
      query,
    )
  },

  purchaseOrderDetail: ({ id }, call) => purchaseRecord(purchaseOf(id, call), call),

  addPurchaseOrder(form, call) {
    call.need('F12020201')
    // The id is made first because the order's code is built from it.
    const id = newId()
    call.world.purchases.unshift({
      ...withLines(form),
      id,
      code: codeFor('CG', id, call),
      status: 1,
      createTime: call.now(),
      logisticsOrderCodes: '',
    })
  },

  updatePurchaseOrder({ id, ...form }, call) {
    call.need('F12020203')
    const order = purchaseOf(id, call)
    // Only a waiting order can be edited. One that was reviewed has to be set back to 1 by
    // cancelPurchaseOrder first.
    if (order.status !== 1) throw new Refused(changedMessage)
    assign(order, withLines(form))
  },

  auditPurchaseOrder({ ids, status, content }, call) {
    call.need('F12020205')
    // A refusal needs a reason, and a pass doesn't.
    if (same(status, 3) && !content) throw new Refused('请输入备注')
    for (const order of chosenPurchases(ids, call)) {
      if (order.status !== 1) throw new Refused(changedMessage)
      order.status = same(status, 2) ? 2 : 3
    }
  },

  cancelPurchaseOrder({ ids }, call) {
    call.need('F12020206')
    for (const order of chosenPurchases(ids, call)) {
      // Only full receipt blocks this. A partly received order can go back to waiting, and
      // receiptFields then takes no receipts for it until it passes again.
      if (same(purchaseRecord(order, call).incomeStatus, 3)) throw new Refused('采购订单已全部入库，不能撤销审核')
      order.status = 1
    }
  },

  deleteBatchPurchaseOrder({ ids }, call) {
    call.need('F12020204')
    const gone = chosenPurchases(ids, call)
    // A receipt of any status blocks the deletion, since it refers to the order by id. The whole
    // selection is checked before anything is removed, so one blocked order keeps them all.
    if (gone.some(order => incomesOf(order, call).length)) throw new Refused('采购订单已有入库单，不能删除')
    call.world.purchases = call.world.purchases.filter(order => !gone.includes(order))
  },

  bingingOrder({ id, orderCode }, call) {
    const order = purchaseOf(id, call)
    if (order.status !== 2) throw new Refused(changedMessage)
    // Each code must belong to an existing order before the text is saved, because pickUps
    // silently passes over codes it can't match.
    const unknown = codesIn(orderCode).find(code => !call.world.orders.some(other => other.code === code))
    if (unknown) throw new Refused(`物流订单号${unknown}不存在`)
    // The text replaces the earlier links and is split again at each read.
    order.logisticsOrderCodes = orderCode
  },

  // A pick-up disappears from this choice once a receipt of any status names it, in line with the
  // rule in receiptFields that a pick-up has one receipt at most.
  getPickRecord: ({ purchaseOrderId }, call) =>
    pickUps(purchaseOf(purchaseOrderId, call), call).filter(
      ({ dispatchBatchId }) => !call.world.incomes.some(({ pickOrderId }) => pickOrderId === dispatchBatchId),
    ),
}
