/*
 * Places, shows, changes, cancels and deletes freight orders kept in `call.world`. Apart from the
 * `cancelled` flag, no state is stored: `orderState` works it out from the waybills of an order
 * and its parts whenever it is needed, so a step that changes waybills moves the order along, too.
 * Queries find their orders through `ordersOf` or by the carrier. Most changes start with
 * `orderFor`, which checks right, side and state before the order is touched. Waybills, plans and
 * messages that follow from a change are left to imported helpers.
 */
import type { Order as Shown, OrderForm, OrderRow } from '../../src/records/freight/order'
import type { ChargeItem, PaymentWay } from '../../src/records/freight/price'
import { assign, omit } from '../../src/utils/fields'
import { type Call, codeFor, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { billUrl } from '../world/bills'
import { dictionaries } from '../world/dictionaries'
import { accountSubjects, type Order } from '../world/orders'
import type { World } from '../world/world'
import { changesOf, noteChanges } from './changes'
import { has, is, isRecent, isWithin } from './filters'
import { inform, staffWith } from './informing'
import { planForOrder } from './planUnits'
import { cancelTrip } from './waybills'

/**
 * Finds direct parts only. Parts of parts are reached by the recursion in `tripsOf`.
 */
const partsOf = ({ id }: Order, { orders }: World) => orders.filter(({ parentId }) => parentId === id)

/** The waybills of an order and of the orders that were made from it, except cancelled ones. */
export function tripsOf(order: Order, world: World): World['waybills'] {
  // Status 6 is dropped here, so the state, the sums and the counts built on this list needn't
  // look for it again.
  const own = world.waybills.filter(({ orderId, status }) => orderId === order.id && status !== 6)
  return [...own, ...partsOf(order, world).flatMap(part => tripsOf(part, world))]
}

/** 1 待执行, 2 已受理, 3 执行中, 4 已完成, 5 已取消. */
export function orderState(order: Order, world: World): 1 | 2 | 3 | 4 | 5 {
  // The flag wins over the waybills, so a cancelled order stays at 5 even if some of its trips go
  // on.
  if (order.cancelled) return 5
  const trips = tripsOf(order, world)
  // This has to come before `every`, which is true for an empty list and would give 4 to an order
  // without trips.
  if (!trips.length) return 1
  // Trips at 5 and 5 give 4, trips at 5 and 2 give 3, as one is past 3, and trips at 1 and 3 give
  // 2.
  if (trips.every(({ status }) => status === 5)) return 4
  return trips.some(({ status }) => status > 3) ? 3 : 2
}

/** The orders that a user can see: those of their company. A part that was split off shows only to its carrier. */
export const ordersOf = ({ world, user }: Call) =>
  world.orders.filter(
    ({ principalCompanyId, carryCompanyId, orderOrigin, deleted }) =>
      !deleted &&
      (user.type === '0' ||
        carryCompanyId === user.companyId ||
        (principalCompanyId === user.companyId && orderOrigin !== 3)),
  )

/**
 * Searches only what the user may see, so the id of a hidden or deleted order is treated like an
 * unknown one.
 */
const orderOf = (id: string, call: Call) => found(ordersOf(call).find(order => order.id === id))

/**
 * Trips without a weight count as 0. Rounding to three digits removes the noise of binary
 * fractions: 0.1 + 0.2 gives 0.3 and not 0.30000000000000004.
 */
const total = (trips: World['waybills'], of: 'pickNum' | 'signNum') =>
  Number(trips.reduce((tonnes, trip) => tonnes + (trip[of] ?? 0), 0).toFixed(3))

/**
 * Names and state are looked up at each call, so a row follows later changes of companies, goods
 * and waybills.
 */
export function orderRow(order: Order, { world }: Call): OrderRow {
  return {
    id: order.id,
    code: order.code,
    status: orderState(order, world),
    createTime: order.createTime,
    vehicleNum: order.vehicleNum,
    isSplit: order.isSplit,
    isSubcontract: order.isSubcontract,
    principalCompanyId: order.principalCompanyId,
    principalCompanyName: nameIn(world.companies, order.principalCompanyId),
    carryCompanyId: order.carryCompanyId,
    carryCompanyName: nameIn(world.companies, order.carryCompanyId),
    goodsName: nameIn(world.goods, order.goodsId),
    goodsNum: order.goodsNum,
    goodsUnitName: '吨',
    senderProvinceName: order.senderProvinceName,
    senderCityName: order.senderCityName,
    senderDistrictName: order.senderDistrictName,
    senderAddressName: order.senderAddressName,
    consigneeProvinceName: order.consigneeProvinceName,
    consigneeCityName: order.consigneeCityName,
    consigneeDistrictName: order.consigneeDistrictName,
    consigneeAddressName: order.consigneeAddressName,
  }
}

function orderDetail(order: Order, call: Call): Shown {
  const { world } = call
  // These three fields steer the backend and are kept out of what is sent.
  const record = omit(order, 'cancelled', 'parentId', 'deleted')
  const trips = tripsOf(order, world)
  const state = orderState(order, world)
  // The first matching person stands in as the carrier's contact where the order names none
  // itself.
  const staff = world.people.find(({ companyId, type }) => companyId === order.carryCompanyId && type === '2')
  const owner = world.people.find(({ companyId, type }) => companyId === order.principalCompanyId && type === '1')
  const contract = world.contracts.find(({ id }) => id === order.projectId)
  // The row is spread after the record and wins where both have a field. Sums of 0 become
  // `undefined`, so an order without weights shows none. In `flows`, state 4 marks all three steps
  // as done, while a cancelled order keeps just the first.
  return {
    ...record,
    ...orderRow(order, call),
    projectName: contract?.name ?? order.projectName,
    contractName: contract?.contractName,
    vehicleNeedsName: nameIn(dictionaries.car_type, order.vehicleNeeds),
    carrayContact: order.carrayContact ?? staff?.name,
    carrayContactPhone: order.carrayContactPhone ?? staff?.mobile,
    principalContact: owner?.name,
    principalContactPhone: owner?.mobile,
    carrayPickNum: total(trips, 'pickNum') || undefined,
    carraySignNum: total(trips, 'signNum') || undefined,
    flows: [
      { content: '已下单', isDeal: true },
      { content: '运输中', isDeal: state > 2 && state < 5 },
      { content: '已完成', isDeal: state === 4 },
    ],
    chargeItems: order.chargeItems.map((item, i) => ({
      ...item,
      id: `${order.id}${i}`,
      name: nameIn(accountSubjects, item.accountSubjectId),
    })),
    paymentWays: order.paymentWays.map(way => ({
      ...way,
      paymentModeName: nameIn(dictionaries.payment_mode, way.paymentMode),
      voucherTypeName: nameIn(dictionaries.voucher_type, way.voucherType),
    })),
  }
}

export const changedMessage = '订单状态已变更，请刷新后重试'

/** The order for a step of its creator or its carrier, which its state and the user's rights must allow. */
export function orderFor(id: string, call: Call, code: string, side: 'companyId' | 'carryCompanyId', states: number[]) {
  // The right is checked before the order is looked up, so a user without it learns nothing about
  // the id.
  call.need(code)
  const order = orderOf(id, call)
  // Seeing an order isn't enough: a carrier finds the orders of its creator, but can't take the
  // creator's steps.
  if (order[side] !== call.user.companyId) throw new Refused('暂无权限')
  if (!states.includes(orderState(order, call.world))) throw new Refused(changedMessage)
  return order
}

/**
 * One audited side is enough to lock the order, whichever it is.
 */
const notAudited = ({ carrayBusiAuditStatus, principalBusiAuditStatus }: Order) => {
  if (carrayBusiAuditStatus === 2 || principalBusiAuditStatus === 2) throw new Refused('订单已审核，不能操作')
}

/**
 * Form values arrive as strings. Only the two lists keep their structure, and they may be missing.
 */
type Sent = Omit<{ [K in keyof OrderForm]: string }, 'paymentWays' | 'chargeItems'> & {
  paymentWays?: PaymentWay[]
  chargeItems?: ChargeItem[]
}

/** The first fields of every new order, also of a part. */
export function identity(call: Call) {
  // The id is drawn first because the code is made from it. Callers spread the result after copied
  // fields, so that a part doesn't keep the id, code, time or audit states of its source.
  const id = newId()
  return {
    id,
    code: codeFor('DD', id, call),
    createTime: call.now(),
    carrayBusiAuditStatus: 1 as const,
    principalBusiAuditStatus: 1 as const,
  }
}

/**
 * The fixed fields follow the form, so sent values can't replace them. Origin 2 marks an order
 * made from a quotation and 1 any other; `orderParts` sets 3 for split parts and 4 for orders
 * passed on.
 */
const newOrder = ({ paymentWays = [], chargeItems = [], ...form }: Sent, call: Call): Order => ({
  ...form,
  ...identity(call),
  companyId: call.user.companyId,
  cancelled: false,
  orderOrigin: form.goodsSupplyQuoteId ? 2 : 1,
  isSplit: 0,
  isSubcontract: 0,
  change: 0,
  receivePayAuditStatus: 1,
  paymentWays,
  chargeItems,
})

/** The quotation has won, and its supply is done. */
function entrust(quoteId: string, orderId: string, { world, user }: Call) {
  // Only the quotation's id is known, so the supply is found through its quotes. All checks come
  // before the first change, and a refusal leaves the supply as it was.
  const supply = found(world.supplies.find(({ quotes }) => quotes.some(({ id }) => id === quoteId)))
  if (supply.companyId !== user.companyId) throw new Refused('暂无权限')
  // Looks at all quotes of the supply, not just the chosen one, so a second quotation can't win
  // after the first.
  if (supply.quotes.some(quote => quote.orderId)) throw new Refused('该报价已下单')
  if (![1, 4].includes(supply.status)) throw new Refused('货源状态已变更，请刷新后重试')
  supply.status = 2
  for (const quote of supply.quotes) {
    quote.success = quote.id === quoteId ? 2 : 3
    if (quote.id === quoteId) quote.orderId = orderId
  }
}

/** Tells the carrier's schedulers what the user's company has done with an order, unless it is the carrier itself. */
function informCarrier({ id: busId, carryCompanyId }: Order, title: string, what: string, call: Call) {
  const { companyId, companyName } = call.user
  const staff = carryCompanyId === companyId ? [] : staffWith('F030213', carryCompanyId, call.world)
  // The company name is put straight before `what`, which therefore has to read on from it.
  inform(staff, { busType: 10, busId, title, content: `${companyName}${what}` }, call)
}

/**
 * Sorts a copy, so the stored list keeps its order. The times are compared as text and must be in
 * a format that sorts by time.
 */
const newest = (orders: Order[]) => orders.toSorted((a, b) => b.createTime.localeCompare(a.createTime))

/** The fields whose changes are recorded, with their labels. */
const recordedFields: [keyof Order, string, string?][] = [
  ['goodsNum', '货物数量', '吨'],
  ['vehicleNum', '车数', '车'],
  ['deliveryDate', '发货时间'],
  ['arrivalDate', '到货时间'],
  ['senderStreetName', '发货地点'],
  ['consigneeStreetName', '收货地点'],
  ['comment', '备注'],
]

/** Orders, from the form to the last delivery. */
export const orders: Handlers = {
  orderListQry(query, call) {
    // Rows are built before filtering, as the filters need the derived state and the company
    // names. For `orderType`, an order counts as '2' if the user's company carries it, even if it
    // is also the principal, and as '1' otherwise.
    const rows = newest(ordersOf(call))
      .map(order => ({ order, row: orderRow(order, call) }))
      .filter(
        ({ order, row }) =>
          is(row.status, query.status) &&
          is(order.goodsId, query.goodsId) &&
          is(order.carryCompanyId === call.user.companyId ? '2' : '1', query.orderType) &&
          is(order.carrayBusiAuditStatus, query.carrayBusiAuditStatus) &&
          is(order.principalBusiAuditStatus, query.principalBusiAuditStatus) &&
          has(row.carryCompanyName, query.carryCompanyName) &&
          has(row.principalCompanyName, query.principalCompanyName) &&
          has(order.consigneeCompanyName, query.consigneeCompanyName) &&
          has(`${order.senderProvinceName}${order.senderCityName}${order.senderAddressName}`, query.senderAddress) &&
          has(
            `${order.consigneeProvinceName}${order.consigneeCityName}${order.consigneeAddressName}`,
            query.consigneeAddress,
          ) &&
          isRecent(order.createTime, query.createTimeType),
      )
    return page(
      rows.map(({ row }) => row),
      query,
    )
  },

  orderDispatchPage(query, call) {
    // Maps each tab to order states. An unknown tab matches nothing. State 5 is in no tab, which
    // also keeps out deleted orders, since `deleteOrder` takes only cancelled ones.
    const states: Record<string, number[]> = { 1: [1], 2: [2, 3], 3: [4] }
    // Orders that were split or passed on are left out, because the orders made from them are
    // dispatched instead. The principal's name is only known after `orderDetail`, so that filter
    // comes last.
    const rows = newest(call.world.orders)
      .filter(
        order =>
          order.carryCompanyId === call.user.companyId &&
          !order.isSplit &&
          !order.isSubcontract &&
          states[query.status]?.includes(orderState(order, call.world)) &&
          has(order.urgentLevel, query.urgentLevel) &&
          has(`${order.senderProvinceName}${order.senderCityName}${order.senderAddressName}`, query.senderAddress) &&
          has(
            `${order.consigneeProvinceName}${order.consigneeCityName}${order.consigneeAddressName}`,
            query.consigneeAddress,
          ) &&
          isWithin(order.deliveryDate, query.senderStartTime, query.senderEndTime) &&
          isRecent(order.createTime, query.createTimeType),
      )
      .map(order => orderDetail(order, call))
      .filter(({ principalCompanyName }) => has(principalCompanyName, query.principalCompanyName))
    return page(rows, query)
  },

  orderDtlQry2: ({ id }, call) => orderDetail(orderOf(id, call), call),

  executeByOrderId({ orderId }, call) {
    // Includes the trips of parts, so an order that was split still reports its whole progress.
    const trips = tripsOf(orderOf(orderId, call), call.world)
    return {
      num: trips.length,
      pickGoodsNum: total(trips, 'pickNum'),
      signGoodsNum: total(trips, 'signNum'),
      totalPickNum: trips.filter(({ status }) => status > 3).length,
    }
  },

  addOrder(form, call) {
    call.need('F030202')
    // The user's company must be one of the two sides, so nobody places orders between others.
    if (![form.principalCompanyId, form.carryCompanyId].includes(call.user.companyId)) throw new Refused('暂无权限')
    const order = newOrder(form, call)
    // Needs the new id, but runs before the order is stored: if the quotation is refused, no order
    // is left behind.
    if (form.goodsSupplyQuoteId) entrust(form.goodsSupplyQuoteId, order.id, call)
    call.world.orders.push(order)
    planForOrder(order, call)
    informCarrier(order, '新的订单', '已下单，请及时调度。', call)
  },

  updateOrder({ id, paymentWays = [], chargeItems = [], ...sent }, call) {
    // The link to the quotation is fixed when the order is placed, so a sent one is dropped.
    const form = omit(sent, 'goodsSupplyQuoteId')
    const order = orderFor(id, call, 'F030203', 'companyId', [1, 2, 3, 4])
    notAudited(order)
    // Must run before `assign`, while `order` still holds the old values to compare with.
    noteChanges(id, [order, { ...order, ...form }], recordedFields, call)
    assign(order, form, { paymentWays, chargeItems, change: 1 })
  },

  cancelOrder({ id }, call) {
    const order = orderFor(id, call, 'F030204', 'companyId', [1, 2, 3])
    notAudited(order)
    order.cancelled = true
    // Trips at 4 or beyond are left alone. With trips at 2 and 4, the order is in state 3 and may
    // be cancelled, but only the first trip is.
    for (const trip of tripsOf(order, call.world)) if (trip.status < 4) cancelTrip(trip, call)
    informCarrier(order, '订单已取消', `已取消订单${order.code}。`, call)
  },

  deleteOrder({ ids }, call) {
    for (const id of idsOf(ids)) {
      // the order is only marked, as its waybills still need it
      orderFor(id, call, 'F030209', 'companyId', [5]).deleted = true
    }
  },

  createPickPdf({ id }, call) {
    call.need('F030215')
    // Either side may do this in any state, so it uses `orderOf` instead of `orderFor`.
    orderOf(id, call).pickFileUrl = billUrl('order', id)
  },

  reviseOrderPrice({ id, paymentWays = [], chargeItems = [], ...terms }, call) {
    // Prices can be revised even after cancellation, unlike the other fields in `updateOrder`.
    const order = orderFor(id, call, 'F030208', 'companyId', [1, 2, 3, 4, 5])
    if (order.receivePayAuditStatus === 2 || order.principalBusiAuditStatus === 2)
      throw new Refused('订单已审核，不能改价')
    assign(order, omit(terms, 'paymentType'), { paymentWays })
    // Items are matched by position, and empty ones keep what is stored: `[null, x]` replaces only
    // the second item.
    chargeItems.forEach((item, i) => item && (order.chargeItems[i] = item))
  },

  // The lookup also serves as the access check, so changes are listed only for orders the user can
  // see.
  orderChangeList: ({ id }, call) => changesOf(orderOf(id, call).id, call),
}
