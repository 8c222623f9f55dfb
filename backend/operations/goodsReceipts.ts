/*
 * Keeps the records of goods handed to people, with handlers to page, show, add, change and delete
 * them. Whoever names an id reaches only the receipts in their own view, because each lookup
 * starts from the same filtered list. The names of the goods and of the receiver are joined on
 * while a record is read.
 */
import type { GoodsReceive } from '../../src/records/safety/goodsReceipt'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, nameIn, newId, page } from '../call'
import { dictionaries } from '../world/dictionaries'
import type { StoredGoodsReceipt } from '../world/goodsReceipts'
import { isWithin } from './filters'

/** A driver's own receipts, or all receipts of the company. */
const receiptsOf = ({ world, user }: Call) =>
  world.goodsReceipts.filter(({ companyId, receiver }) =>
    user.type === '3' ? receiver === user.userId : companyId === user.companyId,
  )
const receiptOf = (id: string, call: Call) => found(receiptsOf(call).find(receipt => receipt.id === id))

const record = (receipt: StoredGoodsReceipt, { nameOf }: Call): GoodsReceive => ({
  ...omit(receipt, 'companyId'),
  goodsName: nameIn(dictionaries.labour_protection_goods, receipt.goodsId),
  receiveName: nameOf(receipt.receiver),
})

/** The protective goods that people of the company have received. */
export const goodsReceipts: Handlers = {
  receivePage({ receiveStartDate, receiveEndDate, ...query }, call) {
    const rows = receiptsOf(call).filter(({ receiveDate }) => isWithin(receiveDate, receiveStartDate, receiveEndDate))
    return page(
      rows.map(receipt => record(receipt, call)),
      query,
    )
  },

  receiveDetail: ({ id }, call) => record(receiptOf(id, call), call),

  addReceive(form, call) {
    // The id, company and creation time follow the form in the new object, so values of the same
    // name in the form can't replace them.
    const { companyId } = call.user
    call.world.goodsReceipts.unshift({ ...form, id: newId(), companyId, createTime: call.now() })
  },

  updateReceive(form, call) {
    assign(receiptOf(form.id, call), form)
  },

  deleteReceive({ ids }, call) {
    call.need('F11060304')
    // The ids are all looked up before the list is replaced, so one that isn't found stops the
    // call with nothing deleted.
    const gone = ids.map(id => receiptOf(id, call))
    call.world.goodsReceipts = call.world.goodsReceipts.filter(receipt => !gone.includes(receipt))
  },
}
