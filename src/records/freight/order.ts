import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { shows, showsLines } from '@/utils/alike'
import { choiceOf, same } from '@/utils/codes'
import type { Freight } from './freight'
import type { GoodsInfo, ReceivingInfo, ShippingInfo } from './freightSections'
import type { ChargeItem, PaymentWay, StoredCharge, StoredPayment } from './price'
import type { WaybillRow } from './waybill'

/** The filters of the orders; empty text for all. */
export interface OrderFilter {
  status?: string
  /** 1 委托订单, 2 承运订单. */
  orderType?: string
  orderName?: string
  carryCompanyName?: string
  principalCompanyName?: string
  consigneeCompanyName?: string
  senderCompanyName?: string
  senderAddress?: string
  consigneeAddress?: string
  goodsId?: string
  carrayBusiAuditStatus?: string
  principalBusiAuditStatus?: string
  /** Entered within an hour, a day, three days, a week, a month, or before that: 1 to 6. */
  createTimeType?: string
}

/** Orders for scheduling: 1 待执行, 2 执行中, 3 已完成. */
export interface ScheduleFilter {
  status: string
  code: ''
  orderCode: ''
  principalCompanyName: string
  urgentLevel: string
  urgencyName: string
  senderAddress: string
  consigneeAddress: string
  senderStartTime: string
  senderEndTime: string
  createTimeType: string
}

/** New price terms for an order. */
export interface PriceRevision {
  id: string
  priceType: string
  distance: string
  paymentType: string
  goodsValue: string
  allowLossRate: string
  ticket: string
  settlementMeasuringType: string
  /** A fee without a subject is left out, and its number stays free. */
  chargeItems?: (ChargeItem | undefined)[]
  paymentWays?: PaymentWay[]
}

/** An order that its carrier passes on to another. */
export interface Subcontract {
  id: string
  carryCompanyId: string
  carrayContact: string
  carrayContactPhone: string
  priceType: string
  price: string
  distance: string
  ticket: string
  transportMode: string
  valuationMode: string
  settlementMeasuringType: 1
  comment: string
  paymentWays: PaymentWay[]
  chargeItems: ChargeItem[]
}

/** A transport order in a list. */
export interface OrderRow extends Freight {
  id: string
  code?: string
  status: Value
  principalCompanyId: string
  principalCompanyName?: string
  carryCompanyId: string
  carryCompanyName?: string
  vehicleNum?: Value
  /** 1 if the order was split; below it, 1 if it was passed on to another carrier. */
  isSplit?: Value
  isSubcontract?: Value
}

/** An order in the search, where carrier and streets have other names. */
export interface FoundOrder extends Omit<OrderRow, 'carryCompanyId' | 'carryCompanyName'> {
  carrayCompanyId: string
  carrayCompanyName?: string
  senderStreetName?: string
  consigneeStreetName?: string
}

/** A row of the search: type 1 is an order, 2 a waybill. */
export type FoundDocument = (FoundOrder & { type: 1 }) | (WaybillRow & { type: 2 })
export const isOrder = (row: FoundDocument): row is FoundOrder & { type: 1 } => same(row.type, 1)

export const toOrder = (found: FoundOrder): OrderRow => ({
  ...found,
  carryCompanyId: found.carrayCompanyId,
  carryCompanyName: found.carrayCompanyName,
  senderAddressName: found.senderStreetName,
  consigneeAddressName: found.consigneeStreetName,
})

/** The word and the colour of each state. */
export const orderStates: Record<string, { word: string; color: string }> = {
  1: { word: '待执行', color: '#f5a46e' },
  2: { word: '已受理', color: '#00b386' },
  3: { word: '执行中', color: '#f5a46e' },
  4: { word: '已完成', color: '#00b386' },
  5: { word: '已取消', color: '#666' },
}

/** The coordinates of an order. */
type Point = `${'sender' | 'consignee'}${'Longitude' | 'Latitude'}`

/** An order, as its form sends it. Missing values are empty text, but missing coordinates are left out. */
export interface OrderForm
  extends
    Omit<ShippingInfo, Point | 'fullAddress' | 'departureId' | 'goodsSupplyQuoteId'>,
    Omit<ReceivingInfo, Point | 'fullAddress' | 'arriveId'>,
    Partial<Record<Point, string>>,
    Omit<GoodsInfo, 'goodsName' | 'vehicleNeedsName'> {
  id: string
  /** The quotation from which it was made. */
  goodsSupplyQuoteId: string
  principalCompanyId: string
  carryCompanyId: string
  /** 1 托运订单, 2 承运订单. */
  orderType: string
  /** 1 if a pick-up plan is made from it. */
  notice: 0 | 1
  urgentLevel: string
  comment: string
  salesUserId: string
  processId: string
  projectId: string
  contractId: string
  lineId: string
  priceType: string
  distance: string
  goodsValue: string
  allowLossRate: string
  ticket: string
  settlementMeasuringType: string
  /** The unit is tonnes; below it: calculated by weight, and by road. */
  goodsUnitId: 1002000
  valuationMode: 1131000
  transportMode: 1041000
  arrPodType: ['2001000', '2001010']
  paymentWays?: PaymentWay[]
  chargeItems?: ChargeItem[]
}

/** These fields can also come as numbers. All others are texts. */
type Code =
  | 'orderType'
  | 'notice'
  | 'urgentLevel'
  | 'priceType'
  | 'distance'
  | 'goodsValue'
  | 'allowLossRate'
  | 'ticket'
  | 'settlementMeasuringType'
  | 'vehicleNeeds'
  | 'goodsUnitId'
  | 'valuationMode'
  | 'transportMode'

/** An order, as its detail and its forms read it. */
export interface Order
  extends
    OrderRow,
    Partial<Omit<OrderForm, Code | keyof OrderRow | 'arrPodType' | 'paymentWays' | 'chargeItems'>>,
    Partial<Record<Code, Value>> {
  /** The company that has entered it. */
  companyId?: string
  orderOrigin?: Value
  change?: Value
  flows?: { content?: string; isDeal?: boolean | Value }[]
  /** The address of the pick-up bill. */
  pickFileUrl?: string
  principalContact?: string
  principalContactPhone?: string
  carrayContact?: string
  carrayContactPhone?: string
  carrayPickNum?: Value
  carraySignNum?: Value
  carrayBusiAuditStatus?: Value
  carrayBusiAuditDesc?: string
  principalBusiAuditStatus?: Value
  principalBusiAuditDesc?: string
  receivePayAuditStatus?: Value
  salesUserName?: string
  processName?: string
  projectName?: string
  contractName?: string
  vehicleNeedsName?: string
  paymentWay?: Value
  paymentWayName?: string
  chargeItems?: StoredCharge[]
  paymentWays?: StoredPayment[]
}

/** Whether an order is the one that this form has sent. */
export const isOrderOf = (order: Order, sent: OrderForm) =>
  shows(order, sent, 'senderCompanyId', 'senderCompanyName', 'senderContact', 'senderContactPhone', 'deliveryDate') &&
  shows(order, sent, 'senderDistrict', 'senderStreetName', 'senderCompanyAddressId', 'senderAddressEntranceId') &&
  shows(order, sent, 'consigneeCompanyId', 'consigneeCompanyName', 'consigneeContact', 'consigneeContactPhone') &&
  shows(order, sent, 'arrivalDate', 'consigneeDistrict', 'consigneeStreetName', 'goodsId', 'vehicleNum') &&
  shows(order, sent, 'vehicleNeeds', 'contractId', 'lineId', 'priceType', 'distance', 'goodsValue', 'allowLossRate') &&
  shows(order, sent, 'ticket', 'settlementMeasuringType', 'urgentLevel', 'comment') &&
  showsLines(order.chargeItems, sent.chargeItems ?? [], 'accountSubjectId', 'unitPrice', 'subtotalPrice')

/** The progress of an order. */
export interface ExecutionTotals {
  /** The number of its waybills. An order with waybills can't be split or passed on. */
  num?: Value
  pickGoodsNum?: Value
  signGoodsNum?: Value
  totalPickNum?: Value
}

/** The word and the colour of each urgency. */
export const urgencies: Record<string, { word: string; color: string }> = {
  1126000: { word: '普通', color: '#1890ff' },
  1126010: { word: '加急', color: '#ffba00' },
  1126020: { word: '特急', color: '#ff4949' },
}

export type OrderAction =
  | '订单调度'
  | '调度变更'
  | '订单转包'
  | '订单拆分'
  | '变更订单'
  | '生成提货单'
  | '取消订单'
  | '删除订单'
  | '业务审核'
  | '撤销业务审核'

/** The actions of an order for this user, in the order of the sheet. `num` is the number of its waybills, if any. */
export function orderActions(order: Order, num: Value | undefined, user?: User): OrderAction[] {
  const isMine = (companyId?: string) => same(companyId, user?.companyId)
  const [carrier, creator, principal] = [order.carryCompanyId, order.companyId, order.principalCompanyId].map(isMine)
  const { status, isSplit, isSubcontract, orderOrigin, orderType } = order
  const is = (...states: number[]) => states.some(state => same(state, status))
  // an audit that isn't set is still to be made
  const carrierAudit = choiceOf(order.carrayBusiAuditStatus) || 1
  const principalAudit = choiceOf(order.principalBusiAuditStatus) || 1

  const isWhole = !same(isSplit, 1) && !same(isSubcontract, 1)
  const unaudited = !same(principalAudit, 2) && !same(carrierAudit, 2)
  const canPassOn = carrier && is(1, 2) && !Number(num ?? 0) && isWhole && !same(carrierAudit, 2) && !same(orderType, 3)
  const origin = (...origins: number[]) => origins.some(each => same(each, orderOrigin))
  const canPlan = carrier && !is(5) && isWhole && holds(user, 'F030213')

  return offered({
    调度变更: canPlan && is(3, 4),
    订单调度: canPlan && !is(3, 4),
    订单转包: canPassOn && holds(user, 'F030212'),
    订单拆分: canPassOn && !origin(3) && holds(user, 'F030211'),
    变更订单: creator && !is(5) && !origin(3, 4) && unaudited && holds(user, 'F030203'),
    生成提货单: !is(1, 5) && holds(user, 'F030215'),
    取消订单: creator && !is(4, 5) && !origin(3) && unaudited && holds(user, 'F030204'),
    删除订单: creator && is(5) && unaudited && holds(user, 'F030209'),
    业务审核:
      is(4) &&
      ((carrier && !same(carrierAudit, 2)) || (principal && !same(principalAudit, 2))) &&
      holds(user, 'F030206'),
    撤销业务审核:
      is(4) &&
      ((carrier && !same(carrierAudit, 1)) || (principal && !same(principalAudit, 1))) &&
      holds(user, 'F030207'),
  })
}

/** The creator can change the price until it has been audited. */
export const canRevisePrice = (order: Order, user?: User) =>
  same(order.companyId, user?.companyId) &&
  !same(order.receivePayAuditStatus, 2) &&
  !same(order.principalBusiAuditStatus, 2) &&
  holds(user, 'F030208')
