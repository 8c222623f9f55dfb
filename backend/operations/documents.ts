/*
 * Searches orders and waybills by number and returns both in one page, orders first, told apart by
 * type 1 or 2. Both kinds are filtered before their rows are built by the order and waybill
 * operations, and the address names are then moved to the keys of this list.
 */
import { type Handlers, page } from '../call'
import { orderRow, ordersOf } from './orders'
import { waybillRow, waybillsOf } from './waybills'

export const documents: Handlers = {
  /** The orders and waybills whose numbers contain the text. */
  pageByDocument(query, call) {
    const named = ({ code }: { code: string }) => code.includes(query.code)
    const orders = ordersOf(call)
      .filter(named)
      .map(order => {
        // Taking these fields out of row keeps them from being sent twice, under the old and the
        // new key.
        const { carryCompanyId, carryCompanyName, senderAddressName, consigneeAddressName, ...row } = orderRow(
          order,
          call,
        )
        return {
          ...row,
          type: 1 as const,
          carrayCompanyId: carryCompanyId,
          carrayCompanyName: carryCompanyName,
          senderStreetName: senderAddressName,
          consigneeStreetName: consigneeAddressName,
        }
      })
    const waybills = waybillsOf(call)
      .filter(named)
      .map(waybill => {
        const { senderAddressName, consigneeAddressName, ...row } = waybillRow(waybill, call)
        return {
          ...row,
          type: 2 as const,
          senderStreetName: senderAddressName,
          consigneeStreetName: consigneeAddressName,
        }
      })
    return page([...orders, ...waybills], query)
  },
}
