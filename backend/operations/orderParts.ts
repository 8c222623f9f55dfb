import { priceTotal } from '../../src/records/freight/price'
import { toMoney } from '../../src/utils/amounts'
import { omit } from '../../src/utils/fields'
import { type Call, type Handlers, Refused } from '../call'
import type { Order } from '../world/orders'
import { changedMessage, identity, orderFor, tripsOf } from './orders'

/** An order that the user's company carries, and hasn't split or passed on yet. */
function wholeOrder(id: string, call: Call, code: string) {
  const order = orderFor(id, call, code, 'carryCompanyId', [1, 2])
  if (tripsOf(order, call.world).length || order.isSplit || order.isSubcontract) throw new Refused(changedMessage)
  return order
}

/** The fees of each part: the price of its own load, and its share of the other fees by weight. */
function feesByPart({ chargeItems, ...order }: Order, parts: { num: string; vehicleNum: string }[]) {
  let tonnes = Number(order.goodsNum)
  const left = chargeItems.map(({ subtotalPrice }) => Number(subtotalPrice))
  return parts.map(({ num, vehicleNum }) => {
    const share = Number(num) / tonnes
    tonnes -= Number(num)
    return chargeItems.map(({ unitPrice, ...item }, i) => {
      const load = { ...order, goodsNum: num, vehicleNum }
      const subtotalPrice = unitPrice ? priceTotal(unitPrice, load) : toMoney(left[i] * share)
      left[i] -= Number(subtotalPrice)
      return { ...item, unitPrice, subtotalPrice }
    })
  })
}

/** A carrier splits an order or passes it on to another carrier. Each part becomes an order of its own. */
export const orderParts: Handlers = {
  /** The parts and the rest become new orders, and the state of the old order follows theirs. */
  splitOrder({ id, list = [] }, call) {
    const order = wholeOrder(id, call, 'F030211')
    const left = (all: string, of: 'num' | 'vehicleNum') =>
      String(Number((Number(all) - list.reduce((sum, part) => sum + Number(part[of]), 0)).toFixed(3)))
    const rest = { num: left(order.goodsNum, 'num'), vehicleNum: left(order.vehicleNum, 'vehicleNum') }
    if (!list.length || list.some(({ num }) => !(Number(num) > 0)) || !(Number(rest.num) > 0))
      throw new Refused('拆分数量有误')
    order.isSplit = 1
    const parts = [...list, rest]
    const fees = feesByPart(order, parts)
    for (const [i, { num, vehicleNum }] of parts.entries())
      call.world.orders.push({
        ...structuredClone(order),
        ...identity(call),
        parentId: order.id,
        orderOrigin: 3,
        isSplit: 0,
        goodsNum: num,
        vehicleNum,
        chargeItems: fees[i],
      })
  },

  subContractOrder({ id, paymentWays = [], chargeItems = [], ...terms }, call) {
    const order = wholeOrder(id, call, 'F030212')
    order.isSubcontract = 1
    call.world.orders.push({
      ...structuredClone(order),
      ...identity(call),
      ...omit(terms, 'price'),
      companyId: call.user.companyId,
      principalCompanyId: call.user.companyId,
      parentId: order.id,
      orderOrigin: 4,
      isSubcontract: 0,
      paymentWays,
      chargeItems,
    })
  },
}
