import { omit } from '../../src/utils/fields'
import { type Call, type Handlers, Refused } from '../call'
import { changedMessage, identity, orderFor, tripsOf } from './orders'

/** The order that the user's company carries, before anything has been made of it. */
function wholeOrder(id: string, call: Call, code: string) {
  const order = orderFor(id, call, code, 'carryCompanyId', [1, 2])
  if (tripsOf(order, call.world).length || order.isSplit || order.isSubcontract) throw new Refused(changedMessage)
  return order
}

/** A carrier splits an order, or gives it to another carrier: what comes of that are orders of their own. */
export const orderParts: Handlers = {
  /** The parts and what is left become orders of their own; the split one follows them. */
  splitOrder({ id, list = [] }, call) {
    const order = wholeOrder(id, call, 'F030211')
    const left = (all: string, of: 'num' | 'vehicleNum') =>
      String(Number((Number(all) - list.reduce((sum, part) => sum + Number(part[of]), 0)).toFixed(3)))
    const rest = { num: left(order.goodsNum, 'num'), vehicleNum: left(order.vehicleNum, 'vehicleNum') }
    if (!list.length || list.some(({ num }) => !(Number(num) > 0)) || !(Number(rest.num) > 0))
      throw new Refused('拆分数量有误')
    order.isSplit = 1
    for (const { num, vehicleNum } of [...list, rest])
      call.world.orders.push({
        ...structuredClone(order),
        ...identity(call),
        parentId: order.id,
        orderOrigin: 3,
        isSplit: 0,
        goodsNum: num,
        vehicleNum,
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
