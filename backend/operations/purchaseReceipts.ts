/*
 * Records the fuel that arrives for purchase orders and takes it through review. A receipt starts
 * at status 1 and becomes 2 when passed or 3 when refused. Adding and updating share the checks in
 * receiptFields, while the limit on tonnes is tested at the review. Only passed receipts count in
 * purchaseRecord, so auditing or deleting one changes the order's state without writing to the
 * order.
 */
import type { IncomeOrder } from '../../src/records/money/incomeOrder'
import { isTooMuch, largestReceipt } from '../../src/records/money/purchase'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, codeFor, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { fuels, stations } from '../world/catalogues'
import type { StoredIncome } from '../world/purchases'
import { isTankOf, stationTanks } from '../world/stationTanks'
import { has, is, isWithin } from './filters'
import { toDo } from './informing'
import { changedMessage, purchaseOf, purchaseRecord } from './purchaseOrders'

const incomesOf = ({ world, user }: Call) => (user.type === '0' ? world.incomes : [])
const incomeOf = (id: string, call: Call) => found(incomesOf(call).find(income => income.id === id))
const chosenIncomes = (ids: string, call: Call) => idsOf(ids).map(id => incomeOf(id, call))

/**
 * Adds what a reader needs beside the stored ids: the loaded tonnes of the pick-up, the names of
 * the goods and the numbers of the tanks. A receipt without a matching waybill has no pickNumber.
 */
function record({ pictureUrlList, goods, ...fields }: StoredIncome, { world }: Call): IncomeOrder {
  return {
    ...omit(fields, 'createTime'),
    pickNumber: world.waybills.find(({ id }) => id === fields.pickOrderId)?.pickNum,
    pictureUrlList: idsOf(pictureUrlList),
    goods: goods.map(line => ({
      ...line,
      goodsName: nameIn(fuels, line.goodsId),
      potName: stationTanks.find(({ id }) => id === line.potId)?.number,
    })),
  }
}

type Sent = Parameters<NonNullable<Handlers['addIncomeOrder']>>[0]

/** The values of a receipt. Its order must be open, and its pick-up must have no other receipt. */
function receiptFields({ goods = [], ...form }: Sent, call: Call, id = '') {
  if (purchaseOf(form.purchaseOrderId, call).status !== 2) throw new Refused('采购订单未通过审核，不能入库')
  // The first test keeps receipts without a pick-up apart, because two missing ids would otherwise
  // count as equal.
  const isTaken = (other: StoredIncome) => !!other.pickOrderId && other.pickOrderId === form.pickOrderId
  const station = nameIn(stations, form.stationId)
  // A line without a tank passes. A named tank must stand at the chosen station.
  if (goods.some(({ potId }) => potId && !isTankOf(station, potId))) throw new Refused('罐号不属于该加油站')
  // On an update the receipt's own id is left out, or it would collide with itself.
  if (call.world.incomes.some(other => other.id !== id && isTaken(other))) throw new Refused('该提货单已入库')
  return { ...form, goods: goods.map(line => ({ ...line, id: line.id || newId() })) }
}

/** The receipts that wait for the user's review, as to-do items. */
export const incomesToReview = (call: Call) =>
  call.user.permCodes?.includes('F12020305')
    ? incomesOf(call)
        .filter(({ status }) => status === 1)
        .map(({ id, code, createTime }) => toDo(39, id, `采购入库单${code}待您审核。`, createTime))
    : []

/** Receipts of fuel. Once reviewed, they count towards their order. */
export const purchaseReceipts: Handlers = {
  incomeOrderPage({ status, stationId, key, incomeDateType, incomeStartDate, incomeEndDate, ...query }, call) {
    const rows = incomesOf(call).filter(
      income =>
        is(income.status, status) &&
        is(income.stationId, stationId) &&
        isWithin(income.incomeDate, incomeStartDate, incomeEndDate, incomeDateType) &&
        has(`${income.code} ${income.supplier} ${income.purchaseOrderCode}`, key),
    )
    return page(
      rows.map(income => record(income, call)),
      query,
    )
  },

  incomeOrderDetail: ({ id }, call) => record(incomeOf(id, call), call),

  addIncomeOrder(form, call) {
    call.need('F12020302')
    const id = newId()
    // The checks run while the new record is being built, so a refused form stores nothing.
    call.world.incomes.unshift({
      ...receiptFields(form, call),
      id,
      code: codeFor('RK', id, call),
      status: 1,
      createTime: call.now(),
    })
  },

  /** A changed receipt has to be reviewed again. */
  updateIncomeOrder({ id, ...form }, call) {
    call.need('F12020303')
    const income = incomeOf(id, call)
    // A passed receipt already counts towards its order and can't be edited. A refused one can,
    // and goes back to 1 below.
    if (income.status === 2) throw new Refused(changedMessage)
    assign(income, receiptFields(form, call, id), { status: 1 })
  },

  auditIncomeOrder({ ids, status, content }, call) {
    call.need('F12020305')
    if (same(status, 3) && !content) throw new Refused('请输入备注')
    // The order's record is worked out anew for each receipt, so those passed earlier in the same
    // selection count. If two receipts of 30 tonnes are passed together, the second is measured
    // against an order that already has 30.
    for (const income of chosenIncomes(ids, call)) {
      if (income.status !== 1) throw new Refused(changedMessage)
      // other receipts may have passed since this one was entered
      const most = largestReceipt(purchaseRecord(purchaseOf(income.purchaseOrderId, call), call))
      const tonnes = income.goods.map(({ incomeQuantity }) => incomeQuantity)
      // The limit applies only to passing, so a receipt that is too large can still be refused.
      if (same(status, 2) && isTooMuch(tonnes, most)) throw new Refused(`入库总吨数不能超过${most}`)
      income.status = same(status, 2) ? 2 : 3
    }
  },

  deleteBatchIncomeOrder({ ids }, call) {
    call.need('F12020304')
    const gone = chosenIncomes(ids, call)
    // Once removed, a receipt no longer counts towards its order, and its pick-up can be received
    // again.
    call.world.incomes = call.world.incomes.filter(income => !gone.includes(income))
  },
}
