import { toNamed, type Value } from '@/records/record'
import type { User } from '@/records/user'
import { choiceOf, same } from '@/utils/codes'
import { isBefore, textOf } from '@/utils/format'
import { at, type Check } from '@/utils/validate'
import type { ExecutionTotals, Order } from './order'
import {
  endsOf,
  type Entrusted,
  filledSections,
  orderForm,
  type OrderSections,
  sectionsOfOrder,
  sectionsOfQuote,
} from './orderForm'
import type { GoodsSupply } from './supply'

/** The urgency of a new order, until the list of urgencies has loaded. */
export const usualLevel = '1126000'

/** The form of an order that hasn't loaded yet. */
export const emptyOrder = () => ({
  loaded: false,
  /** 1 托运订单, 2 承运订单, 3 an order of the platform. */
  orderType: '1',
  principal: toNamed(),
  carrier: toNamed(),
  notice: false,
  salesUserId: '',
  urgentLevel: '',
  comment: '',
  processId: '',
  projectId: '',
  projectName: '',
  contractId: '',
  lineId: '',
  /** The origin and state of an existing order. */
  orderOrigin: '1' as Value,
  status: 1 as Value,
  planned: false,
  totals: {} as ExecutionTotals,
  sections: {} as OrderSections,
  /**
   * The sections as the quotation or the existing order has brought them, and the times of a route that was taken back.
   * What an empty section has here is still sent.
   */
  former: {} as OrderSections,
  /** The sender and the consignee that the route has brought. They go with it. */
  ends: endsOf({}),
})
export type OrderDraft = ReturnType<typeof emptyOrder>

/** The companies of a new order. A carrier enters loads that it carries, and other users loads that they send. */
export function partiesOf(orderType: string, user?: User) {
  const own = { id: user?.companyId ?? '', name: user?.companyName ?? '' }
  return orderType === '2' ? { principal: toNamed(), carrier: own } : { principal: own, carrier: toNamed() }
}

export const newOrder = (orderType: string, user?: User): OrderDraft => ({
  ...emptyOrder(),
  ...partiesOf(orderType, user),
  loaded: true,
  orderType,
  salesUserId: user?.userId ?? '',
  urgentLevel: usualLevel,
})

/** Fills in the user of a new order, whose record can load later than the form. The other company stays. */
export function takeUser(form: OrderDraft, user?: User) {
  const side = isCarried(form) ? 'carrier' : 'principal'
  if (!form[side].id) form[side] = partiesOf(form.orderType, user)[side]
  form.salesUserId ||= user?.userId ?? ''
}

/** The fields that a quotation fills in. */
export const entrustedOrder = (supply: GoodsSupply, quote: Entrusted): Partial<OrderDraft> => ({
  orderOrigin: 2,
  principal: { id: supply.companyId ?? '', name: supply.companyName ?? '' },
  carrier: { id: quote.carryCompanyId ?? '', name: quote.carrierCompanyName || supply.carryCompanyName || '' },
  sections: sectionsOfQuote(supply, quote),
  former: sectionsOfQuote(supply, quote),
})

/** The fields of an existing order. Without totals, nothing has been loaded yet. */
export const changedOrder = (order: Order, totals: ExecutionTotals = {}): Partial<OrderDraft> => ({
  orderType: textOf(order.orderType),
  principal: { id: order.principalCompanyId, name: order.principalCompanyName ?? '' },
  carrier: { id: order.carryCompanyId, name: order.carryCompanyName ?? '' },
  notice: same(order.notice, 1),
  planned: same(order.notice, 1),
  salesUserId: order.salesUserId ?? '',
  urgentLevel: choiceOf(order.urgentLevel),
  comment: order.comment ?? '',
  processId: order.processId ?? '',
  projectId: order.projectId ?? '',
  projectName: order.projectId ? (order.projectName ?? '') : '',
  contractId: order.contractId ?? '',
  lineId: order.lineId ?? '',
  orderOrigin: order.orderOrigin ?? '1',
  status: order.status,
  totals,
  sections: filledSections(order),
  former: sectionsOfOrder(order),
})

/** Whether the user's company carries a load for another one. */
export const isCarried = ({ orderType }: OrderDraft) => same(orderType, 2)
/** Whether the order comes from the platform. Such an order can lack its consignee and its price. */
export const isOfPlatform = ({ orderType }: OrderDraft) => same(orderType, 3)

/** Whether the order can have a pick-up plan. It needs one of the sender's own sites. */
export const canPlan = ({ orderType, sections: { shippingInfo } }: OrderDraft) =>
  same(orderType, 1) && !!shippingInfo?.senderCompanyId && !!shippingInfo.senderCompanyAddressId

/** Whether the order is sent with a plan. One that is changed keeps it, but not for a new sender that was only typed. */
export function hasPlan(form: OrderDraft) {
  const { sections, former, notice, planned } = form
  const isKept = !!sections.shippingInfo?.senderCompanyId || endsOf(sections).sender === endsOf(former).sender
  return notice && (planned ? isKept : canPlan(form))
}

/** The checks of a new order, or of one that is changed: that can lack what it never had. */
export const orderChecks = (isNew: boolean): Check<OrderDraft>[] => [
  at('托运方', ({ principal }) => !principal.id && '请选择托运方'),
  at('承运方', ({ carrier }) => !carrier.id && '请选择承运方'),
  at('发货信息', ({ sections }) => !sections.shippingInfo && '请输入或选择发货信息'),
  at('发货信息', ({ sections }) => isNew && !sections.shippingInfo?.senderContact && '请输入发货联系人'),
  at('收货信息', form => !isOfPlatform(form) && !form.sections.receivingInfo && '请输入或选择收货信息'),
  at(
    '收货信息',
    form => !isOfPlatform(form) && isNew && !form.sections.receivingInfo?.consigneeContact && '请输入收货联系人',
  ),
  at('收货信息', form => {
    const { shippingInfo, receivingInfo } = form.sections
    const [leaves, arrives] = [shippingInfo?.deliveryDate, receivingInfo?.arrivalDate]
    return !isOfPlatform(form) && !!leaves && !!arrives && isBefore(arrives, leaves) && '发货时间不能大于收货时间'
  }),
  at('货物信息', ({ sections }) => !sections.goodsInfo && '请输入货物信息'),
  at('价格信息', form => !isOfPlatform(form) && !form.sections.priceInfo?.priceType && '请输入价格信息'),
]

/** The order, as the form sends it. A new one has no id, and only an order from a quotation has a `quoteId`. */
export const sentOrder = (form: OrderDraft, id = '', quoteId = '') =>
  orderForm(
    {
      id,
      goodsSupplyQuoteId: quoteId,
      principalCompanyId: form.principal.id,
      carryCompanyId: form.carrier.id,
      orderType: form.orderType,
      notice: hasPlan(form),
      urgentLevel: form.urgentLevel,
      comment: form.comment,
      salesUserId: form.salesUserId,
      processId: form.processId,
      projectId: form.projectId,
      contractId: form.contractId,
      lineId: form.lineId,
    },
    { ...form.former, ...form.sections },
  )
