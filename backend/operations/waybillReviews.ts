/*
 * Records the business review that the carrier and the principal each give to finished waybills
 * and orders. Both kinds are brought into one shape, so that a single function checks them and
 * writes the result. Cancelling a review is the same write with status 1 and no text.
 */
import { type Call, found, type Handlers, idsOf, Refused } from '../call'
import type { Order } from '../world/orders'
import type { Reviews } from '../world/waybills'
import { orderState } from './orders'
import { waybillOf } from './waybills'

/** A record to review, with the order that names the two companies. */
interface Reviewed {
  /**
   * The object that is written to. For the review of an order it is the same object as the order
   * below.
   */
  record: Reviews
  order: Order
  /**
   * True for a waybill with status 5 or an order whose state is 4. Others can't be reviewed.
   */
  ended: boolean
}

/**
 * Sets the review of the user's company on all of the records. If one can't be reviewed, the call is refused for all.
 */
function review(records: Reviewed[], call: Call, status: Reviews['carrayBusiAuditStatus'], content?: string) {
  const { companyId } = call.user
  // Both checks run over all of the records before the first write, so no call is carried out
  // halfway.
  if (records.some(({ ended }) => !ended)) throw new Refused('状态已变更，请刷新后重试')
  if (records.some(({ order }) => ![order.carryCompanyId, order.principalCompanyId].includes(companyId)))
    throw new Refused('只有承运方和托运方可以审核')
  for (const { record, order } of records) {
    // A company that is both carrier and principal of an order sets the carrier's review.
    if (order.carryCompanyId === companyId) {
      record.carrayBusiAuditStatus = status
      // Without content, as when a review is cancelled, this clears the earlier text.
      record.carrayBusiAuditDesc = content
    } else {
      record.principalBusiAuditStatus = status
      record.principalBusiAuditDesc = content
    }
  }
}

const orderOf = (id: string, call: Call) => found(call.world.orders.find(order => order.id === id))

const waybillsBy = (ids: string, call: Call) =>
  idsOf(ids).map(id => {
    const record = waybillOf(id, call)
    return { record, order: orderOf(record.orderId, call), ended: record.status === 5 }
  })

const ordersBy = (ids: string, call: Call) =>
  idsOf(ids).map(id => {
    const order = orderOf(id, call)
    return { record: order, order, ended: orderState(order, call.world) === 4 }
  })

/**
 * Anything but '2' counts as a rejection, so a form can't set a review back to 1. Only the
 * cancelling calls do that.
 */
const result = (status: string) => (status === '2' ? 2 : 3)

export const waybillReviews: Handlers = {
  dispatchBusinessReview({ ids, status, content }, call) {
    call.need('F030309')
    review(waybillsBy(ids, call), call, result(status), content)
  },
  dispatchBusinessCancel({ ids }, call) {
    call.need('F030310')
    review(waybillsBy(ids, call), call, 1)
  },
  orderBusinessReview({ ids, status, content }, call) {
    call.need('F030206')
    review(ordersBy(ids, call), call, result(status), content)
  },
  orderBusinessCancel({ ids }, call) {
    call.need('F030207')
    review(ordersBy(ids, call), call, 1)
  },
}
