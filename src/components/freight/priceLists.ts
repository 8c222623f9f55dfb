import type { DictItem, Named } from '@/records/record'
import { freightSubject, monthly } from '@/records/freight/price'
import { api } from '@/utils/api'
import { ifAllowed } from '@/utils/request'

/*
 * The lists from which a new price takes entries by itself. Some have no row in its form: where one is empty, or the user
 * may not read it, the usual entry stands in.
 */

async function orUsual<Entry>(list: Promise<Entry[]>, usual: Entry) {
  const entries = await ifAllowed(list, [])
  return entries.length ? entries : [usual]
}

const usual = {
  payment_mode: { id: monthly.paymentType, name: monthly.paymentTypeName },
  voucher_type: { id: monthly.payWays, name: monthly.payWaysName },
  /** By road; below it, by weight. */
  transport_mode: { id: '1041000', name: '' },
  valuation_mode: { id: '1131000', name: '' },
}
export const priceEntries = (type: keyof typeof usual) => orUsual<DictItem>(api.getByType({ type }), usual[type])

/** The subjects of fees. The first one is the freight. */
export const feeSubjects = () =>
  orUsual<Named>(api.accountSubject({ accountDirection: 2 }), { id: freightSubject, name: '' })
