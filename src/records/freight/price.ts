import type { User } from '@/records/user'
import { isFilled, plainTotal } from '@/utils/amounts'
import { same } from '@/utils/codes'

/*
 * What supplies, orders and trips cost: per vehicle, per tonne, or per tonne and kilometre.
 */

export const priceTypes: Record<string, string> = { 1: '按整车', 2: '按单价', 3: '吨公里' }

/** The order in which the forms of orders offer them. */
export const priceWays = ['2', '1', '3'].map(id => ({ id, name: priceTypes[id] }))
export const invoices = [
  { id: '1', name: '开票' },
  { id: '0', name: '不开票' },
]
/** The quantity on which the freight is settled. */
export const settledQuantities = [
  { id: '1', name: '按签收量计算' },
  { id: '2', name: '按装运量计算' },
]

type Amount = number | string

interface Priced {
  priceType?: Amount
  vehicleNum?: Amount
  goodsNum?: Amount
  distance?: Amount
}

/** A price per kilometre is one only with a distance; 0 is none. */
export const lacksDistance = ({ priceType, distance }: Priced) => same(priceType, 3) && !Number(distance)

/** The freight at this unit price. */
export function priceTotal(price: Amount | undefined, { priceType, vehicleNum, goodsNum, distance }: Priced) {
  if (same(priceType, 1)) return plainTotal(price, vehicleNum)
  if (same(priceType, 2)) return plainTotal(price, goodsNum)
  return plainTotal(price, goodsNum, distance)
}

/** The same, as soon as all that it depends on is known. */
export function freightTotal(price: Amount | undefined, priced: Priced) {
  const { priceType, vehicleNum, goodsNum } = priced
  const quantity = same(priceType, 1) ? vehicleNum : goodsNum
  const isKnown = priceType && isFilled(price) && isFilled(quantity) && !lacksDistance(priced)
  return isKnown ? priceTotal(price, priced) : undefined
}

/** The price of an order that follows a contract line is for those who may see it. */
export const hidesPrice = (lineId: string | undefined, user?: User) => !!lineId && !user?.permCodes?.includes('C000011')

/** The terms that the forms of orders, trips and price changes share. */
export interface PriceTerms {
  priceType: string
  price: string
  distance: string
  /** How it is settled: an entry of `payment_mode`. */
  paymentType: string
  /** What a tonne of lost goods costs. */
  goodsValue: string
  /** The loss that is allowed, in per mille. */
  allowLossRate: string
  ticket: string
  settlementMeasuringType: string
}

/** The subject of the freight: the first of its list. */
export const freightSubject = '13'

/** A fee as its form holds it; the first of a document is the freight. */
export interface FeeLine {
  accountSubjectId: string
  unitPrice: string
  feesAmount: string
}

/** A part of the payment as its form holds it. */
export interface PaymentLine {
  /** How it is settled, `payment_mode`. */
  paymentType: string
  paymentTypeName: string
  /** By what it is paid, `voucher_type`. */
  payWays: string
  payWaysName: string
  /** Its share in per cent. */
  rate: string
  price: string
  settleDate: string
}

/** The price section of an order's form. */
export interface OrderPrice extends Omit<PriceTerms, 'paymentType'> {
  /** Set while an entrusted quotation has settled the price. */
  goodsSupplyQuoteId: string
  billingAccount: FeeLine[]
  paymentTotalAmount: PaymentLine[]
}

/** A fee and a part of the payment as they travel. */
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

/** And as they come back, with the names of their codes. */
export interface StoredCharge {
  id?: string
  accountSubjectId?: string
  name?: string
  unitPrice?: Amount
  subtotalPrice?: Amount
}
export interface StoredPayment {
  paymentMode?: Amount
  paymentModeName?: string
  voucherType?: Amount
  voucherTypeName?: string
  rate?: Amount
  price?: Amount
  settleDate?: string
}

const text = (value: unknown) => String(value ?? '')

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

export const toFeeLine = (stored: StoredCharge): FeeLine => ({
  accountSubjectId: text(stored.accountSubjectId),
  unitPrice: text(stored.unitPrice),
  feesAmount: text(stored.subtotalPrice),
})
export const toPaymentLine = (stored: StoredPayment): PaymentLine => ({
  paymentType: text(stored.paymentMode),
  paymentTypeName: text(stored.paymentModeName),
  payWays: text(stored.voucherType),
  payWaysName: text(stored.voucherTypeName),
  rate: text(stored.rate),
  price: text(stored.price),
  settleDate: text(stored.settleDate),
})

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

/** Fees or payments as a form sends them: without any, there is no such field. */
export const linesOf = <T>(lines: T[]) => (lines.length ? lines : undefined)

/** What is wrong with the parts of a payment, which must make a whole. */
export function paymentFault(lines: PaymentLine[]) {
  for (const [i, { paymentType, payWays, rate }] of lines.entries()) {
    if (!paymentType) return `请选择第${i + 1}项的结算方式`
    if (!payWays) return `请选择第${i + 1}项的付款方式`
    if (!rate) return `请选择第${i + 1}项的占比`
  }
  return lines.reduce((sum, { rate }) => sum + Number(rate), 0) !== 100 && '结算方式总占比不等于100%'
}

/** The first fee that lacks its subject. */
export function feeFault(lines: FeeLine[]) {
  const at = lines.findIndex(({ accountSubjectId }) => !accountSubjectId)
  return at >= 0 && `请选择费用${at + 1}的费用科目`
}
