import type { Value } from '@/records/record'
import { choiceOf, same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { textOf } from '@/utils/format'
import type { ContractLine } from './contract'
import {
  type GoodsInfo,
  goodsOf,
  type ReceivingInfo,
  receivingOf,
  type ShippingInfo,
  shippingOf,
} from './freightSections'
import type { Order, OrderForm } from './order'
import {
  feeLine,
  freightAmount,
  freightOf,
  freightSubject,
  linesOf,
  monthly,
  type OrderPrice,
  paymentLine,
  quantityOf,
  toChargeItem,
  toFeeLine,
  toPaymentLines,
  toPaymentWay,
} from './price'
import type { GoodsSupply } from './supply'

/** The sections of the quick order that are filled in. */
export interface OrderSections {
  shippingInfo?: ShippingInfo
  receivingInfo?: ReceivingInfo
  goodsInfo?: GoodsInfo
  priceInfo?: OrderPrice
}

/** The company of each side. Its place, site, contact and time can be filled in later. */
export const endsOf = ({ shippingInfo: from, receivingInfo: to }: OrderSections) => ({
  sender: from?.senderCompanyId || from?.senderCompanyName,
  consignee: to?.consigneeCompanyId || to?.consigneeCompanyName,
})

/** A quotation that the owner of a supply turns into an order. */
export interface Entrusted {
  id: string
  quoteId: string
  price?: Value
  carryCompanyId?: string
  carrierCompanyName?: string
}

/**
 * What a contract's route brings. The order keeps its times and, where the first route has no contact, that of the same
 * company.
 */
export function sectionsOfLine(
  line: ContractLine,
  present: OrderSections = {},
  isFirst = true,
): Required<Omit<OrderSections, 'goodsInfo'>> {
  const { shippingInfo: from, receivingInfo: to } = present
  const [now, next] = [endsOf(present), endsOf({ shippingInfo: shippingOf(line), receivingInfo: receivingOf(line) })]
  const keepsSender = isFirst && now.sender === next.sender && !line.senderContact && !line.senderContactPhone
  const keepsConsignee =
    isFirst && now.consignee === next.consignee && !line.consigneeContact && !line.consigneeContactPhone
  const { senderContact, senderContactPhone } = (keepsSender && from) || line
  const { consigneeContact, consigneeContactPhone } = (keepsConsignee && to) || line
  const fromSite = { senderCompanyAddressId: '', senderCompanyAddressName: '', senderAddressEntranceId: '' }
  const sending = { senderContact, senderContactPhone, deliveryDate: from?.deliveryDate }
  const receiving = { consigneeContact, consigneeContactPhone, arrivalDate: to?.arrivalDate }
  const unitPrice = textOf(line.unitPrice)
  return {
    shippingInfo: shippingOf({ ...line, ...fromSite, ...sending, goodsSupplyQuoteId: '' }),
    receivingInfo: receivingOf({ ...line, ...receiving }),
    priceInfo: {
      goodsSupplyQuoteId: '',
      priceType: choiceOf(line.priceType),
      price: unitPrice,
      distance: textOf(line.distance),
      ticket: textOf(line.ticket),
      settlementMeasuringType: textOf(line.settlementMeasuringType),
      goodsValue: textOf(line.goodsValue),
      allowLossRate: textOf(line.allowLossRate),
      billingAccount: [feeLine({ accountSubjectId: freightSubject, unitPrice })],
      paymentTotalAmount: [
        paymentLine({
          ...monthly,
          paymentType: choiceOf(line.paymentMode),
          paymentTypeName: textOf(line.paymentModeName),
        }),
      ],
    },
  }
}

export function sectionsOfQuote(supply: GoodsSupply, { quoteId, price }: Entrusted): Required<OrderSections> {
  return {
    shippingInfo: shippingOf({ ...supply, goodsSupplyQuoteId: quoteId }),
    receivingInfo: receivingOf(supply),
    goodsInfo: goodsOf(supply),
    priceInfo: {
      goodsSupplyQuoteId: quoteId,
      priceType: choiceOf(supply.priceType),
      price: textOf(price),
      distance: textOf(supply.distance ?? 0),
      ticket: textOf(supply.ticket),
      settlementMeasuringType: quantityOf(supply.settlementMeasuringType),
      goodsValue: '',
      allowLossRate: '',
      billingAccount: [feeLine({ accountSubjectId: freightSubject, unitPrice: textOf(price) })],
      paymentTotalAmount: [paymentLine(monthly)],
    },
  }
}

const hasPrice = ({ priceType, chargeItems }: Order) => !!choiceOf(priceType) || !!chargeItems?.length

/** All that the sections of a stored order hold. */
export function sectionsOfOrder(order: Order): Required<OrderSections> {
  const stored = (order.chargeItems ?? []).map(fee => toFeeLine(fee, order))
  const freight = freightOf(stored)
  return {
    shippingInfo: shippingOf({ ...order, goodsSupplyQuoteId: '' }),
    receivingInfo: receivingOf(order),
    goodsInfo: goodsOf(order),
    priceInfo: {
      goodsSupplyQuoteId: '',
      priceType: choiceOf(order.priceType),
      price: textOf(freight?.unitPrice),
      distance: textOf(order.distance ?? (hasPrice(order) ? 0 : '')),
      ticket: textOf(order.ticket),
      settlementMeasuringType: textOf(order.settlementMeasuringType),
      goodsValue: textOf(order.goodsValue),
      allowLossRate: textOf(order.allowLossRate),
      billingAccount: stored,
      paymentTotalAmount: toPaymentLines(order.paymentWays),
    },
  }
}

/**
 * The sections that show as filled in. Without a consignee's place, or without a price and fees, a section counts as
 * empty. An order of the platform needs no place, and shows a consignee without one.
 */
export function filledSections(order: Order): OrderSections {
  const { receivingInfo, priceInfo, ...others } = sectionsOfOrder(order)
  const hasConsignee = order.consigneeProvince || (same(order.orderType, 3) && order.consigneeCompanyName)
  return { ...others, ...(hasConsignee && { receivingInfo }), ...(hasPrice(order) && { priceInfo }) }
}

/** What the form of an empty price section starts with: all that the order has of it, and the usual terms for the rest. */
export const firstPrice = (stored: OrderPrice): OrderPrice => ({
  ...stored,
  priceType: '2',
  ticket: stored.ticket || '1',
  settlementMeasuringType: quantityOf(stored.settlementMeasuringType),
})

type Own = Pick<
  OrderForm,
  | 'id'
  | 'goodsSupplyQuoteId'
  | 'principalCompanyId'
  | 'carryCompanyId'
  | 'orderType'
  | 'urgentLevel'
  | 'comment'
  | 'salesUserId'
  | 'processId'
  | 'projectId'
  | 'contractId'
  | 'lineId'
> & { notice: boolean }

/** The order, as the form sends it. The freight is reckoned now, as goods or price may have changed. */
export function orderForm(own: Own, sections: OrderSections): OrderForm {
  const sending = omit(sections.shippingInfo ?? shippingOf({}), 'fullAddress', 'departureId', 'goodsSupplyQuoteId')
  const receiving = omit(sections.receivingInfo ?? receivingOf({}), 'fullAddress', 'arriveId')
  const goods = omit(sections.goodsInfo ?? goodsOf({}), 'goodsName', 'vehicleNeedsName')
  const price = sections.priceInfo
  const fees = price?.billingAccount ?? []
  const freight = freightOf(fees)
  return {
    ...own,
    ...sending,
    ...receiving,
    ...goods,
    senderLongitude: sending.senderLongitude || undefined,
    senderLatitude: sending.senderLatitude || undefined,
    consigneeLongitude: receiving.consigneeLongitude || undefined,
    consigneeLatitude: receiving.consigneeLatitude || undefined,
    notice: own.notice ? 1 : 0,
    priceType: price?.priceType ?? '',
    distance: price?.distance ?? '',
    goodsValue: price?.goodsValue ?? '',
    allowLossRate: price?.allowLossRate ?? '',
    ticket: price?.ticket ?? '',
    settlementMeasuringType: price?.settlementMeasuringType ?? '',
    goodsUnitId: 1002000,
    valuationMode: 1131000,
    transportMode: 1041000,
    arrPodType: ['2001000', '2001010'],
    paymentWays: linesOf((price?.paymentTotalAmount ?? []).map(toPaymentWay)),
    chargeItems: linesOf(
      fees.map(fee =>
        toChargeItem(fee === freight ? { ...fee, feesAmount: freightAmount(fee, { ...price, ...goods }) } : fee),
      ),
    ),
  }
}
