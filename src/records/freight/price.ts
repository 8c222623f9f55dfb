import { holds } from '@/records/actions'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { type Amount, isFilled, plainTotal, product, reckoned } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { textOf } from '@/utils/format'
import { at, faultInParts, required } from '@/utils/validate'

/* The prices of supplies, orders and trips: per vehicle, per tonne, or per tonne and kilometre. */

export const priceTypes: Record<string, string> = { 1: '按整车', 2: '按单价', 3: '吨公里' }

/** The ways of calculating, in the order of the forms. */
export const priceWays = ['2', '1', '3'].map(id => ({ id, name: priceTypes[id] }))
export const invoices = [
  { id: '1', name: '开票' },
  { id: '0', name: '不开票' },
]
/** Whether a price has an invoice, in a form. Without a word about it, it has none. */
export const invoiceOf = (ticket?: Value) => (same(ticket, 1) ? '1' : '0')
/** The label of the row for the price. */
export const priceLabel = ({ priceType }: { priceType?: Value }) => (same(priceType, 1) ? '运费' : '运价')

/** The quantities by which the freight can be settled. */
export const settledQuantities = [
  { id: '1', name: '按签收量计算' },
  { id: '2', name: '按装运量计算' },
]
/** By which of them a stored price is settled, in a form. */
export const quantityOf = (settlementMeasuringType?: Value) => choiceOf(settlementMeasuringType) || '1'

interface Load {
  vehicleNum?: Value
  goodsNum?: Value
}
interface Priced extends Load {
  priceType?: Value
  distance?: Value
}

/** Whether a price per kilometre lacks its distance. 0 counts as missing. */
export const lacksDistance = ({ priceType, distance }: Priced) => same(priceType, 3) && !Number(distance)

/** The freight at this unit price. */
export function priceTotal(price: Value | undefined, { priceType, vehicleNum, goodsNum, distance }: Priced) {
  if (same(priceType, 1)) return plainTotal(price, vehicleNum)
  if (same(priceType, 2)) return plainTotal(price, goodsNum)
  return plainTotal(price, goodsNum, distance)
}

/** The freight; undefined while a value that it depends on is missing. */
export function freightTotal(price: Value | undefined, priced: Priced) {
  const { priceType, vehicleNum, goodsNum } = priced
  const quantity = same(priceType, 1) ? vehicleNum : goodsNum
  const isKnown = priceType && isFilled(price) && isFilled(quantity) && !lacksDistance(priced)
  return isKnown ? priceTotal(price, priced) : undefined
}

/**
 * Why a load can't get these terms: it lacks the quantity from which the new freight is calculated, and would keep the
 * old total. Terms that nobody has changed can stay.
 */
export function newFreightFault(terms: FreightTerms, former: Partial<FreightTerms> = {}, load: Load) {
  const isNew = (['priceType', 'price', 'distance'] as const).some(
    field => Number(terms[field] || 0) !== Number(former[field] || 0),
  )
  if (!isNew) return false
  if (same(terms.priceType, 1)) return !Number(load.vehicleNum) && '订单没有载具数量，不能按整车核算'
  return !Number(load.goodsNum) && '订单没有货物重量，只能按整车核算'
}

/** Whether the price is hidden: that of an order under a contract needs a right. */
export const hidesPrice = (lineId: string | undefined, user?: User) => !!lineId && !holds(user, 'C000011')

/** The terms that the forms of orders, trips and price changes share. */
export interface PriceTerms {
  priceType: string
  price: string
  distance: string
  /** The way of payment: an entry of `payment_mode`. */
  paymentType: string
  /** The price for a tonne of lost goods. */
  goodsValue: string
  /** The allowed loss in per mille. */
  allowLossRate: string
  ticket: string
  settlementMeasuringType: string
}

type FreightTerms = Pick<PriceTerms, 'priceType' | 'price' | 'distance'>

/** The id of the subject for freight. */
export const freightSubject = '13'

/** The freight among the fees of a document, which come in any order. Other fees have no unit price. */
export const freightOf = <Fee extends { accountSubjectId?: string; unitPrice?: Value }>(fees: Fee[]) =>
  fees.findLast(({ accountSubjectId }) => same(accountSubjectId, freightSubject)) ??
  fees.find(({ accountSubjectId, unitPrice }) => !accountSubjectId || Number(unitPrice))

/** What the amount of a fee is reckoned from. */
interface Basis extends Priced {
  price?: Value
}

/** A fee in a form. */
export interface FeeLine {
  accountSubjectId: string
  unitPrice: string
  feesAmount: string
  /** What the amount was agreed for. A new fee has none. */
  agreed?: Basis
}

/** The factors of an amount. Without a unit price or a way of calculating, it was typed. */
function factorsOf({ price, priceType, vehicleNum, goodsNum, distance }: Basis) {
  if (!Number(price) || !priceType) return [0, 0, 0]
  if (same(priceType, 1)) return [price, priceType, vehicleNum]
  return [price, priceType, same(priceType, 3) ? product(goodsNum, distance) : goodsNum]
}

/** The amount of a fee. It stays as agreed until the price, the way of calculating or the quantity has changed. */
export const feeAmount = ({ unitPrice, feesAmount, agreed = {} }: FeeLine, priced: Priced, reckon: () => string) =>
  reckoned<Amount[]>(feesAmount, factorsOf(agreed), factorsOf({ ...priced, price: unitPrice }), reckon)

/** The amount of an order's freight. While a value that it depends on is missing, the last one stays. */
export const freightAmount = (freight: FeeLine, order: Priced) =>
  feeAmount(freight, order, () => freightTotal(freight.unitPrice, order) ?? freight.feesAmount)

/** A part of the payment in a form. */
export interface PaymentLine {
  /** The way of payment: an entry of `payment_mode`. */
  paymentType: string
  paymentTypeName: string
  /** The means of payment: an entry of `voucher_type`. */
  payWays: string
  payWaysName: string
  /** The share in per cent. */
  rate: string
  price: string
  settleDate: string
}

/** The usual payment of an order: monthly, by bank transfer. */
export const monthly = { paymentType: '1021030', paymentTypeName: '月结', payWays: '2413010', payWaysName: '银行现汇' }

/** The price section of an order's form. */
export interface OrderPrice extends Omit<PriceTerms, 'paymentType'> {
  /** The quotation that fixes the price; empty without one. */
  goodsSupplyQuoteId: string
  billingAccount: FeeLine[]
  paymentTotalAmount: PaymentLine[]
}

/** A fee, and below it a part of the payment, as they are sent. */
export interface ChargeItem {
  accountSubjectId: string
  subtotalPrice: string
  unitPrice: string
}
export interface PaymentWay {
  paymentMode: string
  rate: string
  settleDate?: string
  voucherType: string
}

/** A fee, and below it a part of the payment, as the back-end sends them: with the names of their codes. */
export interface StoredCharge {
  id?: string
  accountSubjectId?: string
  name?: string
  unitPrice?: Value
  subtotalPrice?: Value
}
export interface StoredPayment {
  paymentMode?: Value
  paymentModeName?: string
  voucherType?: Value
  voucherTypeName?: string
  rate?: Value
  price?: Value
  settleDate?: string
}

export const feeLine = (more: Partial<FeeLine> = {}): FeeLine => ({
  accountSubjectId: '',
  unitPrice: '',
  feesAmount: '',
  ...more,
})
export const paymentLine = (more: Partial<PaymentLine> = {}): PaymentLine => ({
  paymentType: '',
  paymentTypeName: '',
  payWays: '',
  payWaysName: '',
  rate: '100',
  price: '',
  settleDate: '',
  ...more,
})

/** A stored fee in a form. `priced` holds the terms of its document. */
export const toFeeLine = (stored: StoredCharge, { priceType, vehicleNum, goodsNum, distance }: Priced): FeeLine => ({
  accountSubjectId: textOf(stored.accountSubjectId),
  unitPrice: textOf(stored.unitPrice),
  feesAmount: textOf(stored.subtotalPrice),
  agreed: { price: stored.unitPrice, priceType, vehicleNum, goodsNum, distance },
})
const toPaymentLine = (stored: StoredPayment): PaymentLine => ({
  paymentType: choiceOf(stored.paymentMode),
  paymentTypeName: textOf(stored.paymentModeName),
  payWays: choiceOf(stored.voucherType),
  payWaysName: textOf(stored.voucherTypeName),
  rate: textOf(stored.rate),
  price: textOf(stored.price),
  settleDate: textOf(stored.settleDate),
})
/** The stored parts of a payment in a form. The only one is the whole payment, also without a share. */
export const toPaymentLines = (stored: StoredPayment[] = []) =>
  stored.map(part => toPaymentLine(stored.length > 1 ? part : { ...part, rate: part.rate || 100 }))

/** The fees with a changed freight. A document without one gets it. */
export function withFreight(fees: FeeLine[], change: (freight: FeeLine) => FeeLine) {
  const freight = freightOf(fees)
  return freight ? fees.map(fee => (fee === freight ? change(fee) : fee)) : [change(feeLine()), ...fees]
}

export const toChargeItem = ({ accountSubjectId, unitPrice, feesAmount }: FeeLine): ChargeItem => ({
  accountSubjectId,
  subtotalPrice: feesAmount,
  unitPrice,
})
export const toPaymentWay = ({ paymentType, rate, settleDate, payWays }: PaymentLine): PaymentWay => ({
  paymentMode: paymentType,
  rate,
  settleDate,
  voucherType: payWays,
})

/** Fees or payments, as a form sends them. An empty list is left out. */
export const linesOf = <T>(lines: T[]) => (lines.length ? lines : undefined)

/** The fault in the parts of a payment. They must add up to 100 %. */
export const paymentFault = (lines: PaymentLine[]) =>
  faultInParts(lines, number => [
    at('结算方式', required('paymentType', `请选择第${number}项的结算方式`)),
    at('付款方式', required('payWays', `请选择第${number}项的付款方式`)),
    at('占比', required('rate', `请选择第${number}项的占比`)),
  ]) ??
  (lines.reduce((sum, { rate }) => sum + Number(rate), 0) !== 100 && { text: '结算方式总占比不等于100%', row: '占比' })

/** The fault in the first fee without a subject. The freight, which is the first fee, has no row for it. */
export function feeFault(lines: FeeLine[]) {
  const at = lines.findIndex(({ accountSubjectId }) => !accountSubjectId)
  return at >= 0 && { text: `请选择费用${at + 1}的费用科目`, row: `费用科目#${at}` }
}
