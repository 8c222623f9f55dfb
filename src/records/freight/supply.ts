import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { shows } from '@/utils/alike'
import { choiceOf, same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { comparFullDate, textOf } from '@/utils/format'
import type { Freight } from './freight'
import {
  type GoodsInfo,
  goodsOf,
  type ReceivingInfo,
  receivingOf,
  type ShippingInfo,
  shippingOf,
} from './freightSections'

/** The filters of the supplies; empty text for all. */
export interface SupplyFilter {
  status: string
  /** 1 released by the user's company, 2 with its quotation. */
  type: string
  senderAddress: string
  consigneeAddress: string
  goodsId: string
  bidWay: string
  /** Released within an hour, a day, three days, a week, a month, or before that: 1 to 6. */
  issueTimeType: string
  /** The first and last day of the deadline. */
  competeStartTime: string
  competeEndTime: string
}

/** Goods that a shipper offers for transport, in a list. */
export interface SupplyRow extends Freight {
  id: string
  code?: string
  status: Value
  /** The company that has released it. */
  companyId?: string
  /** 1 if the carriers name their price. Otherwise the shipper does. */
  bidWay: Value
  bidType?: Value
  goodsGroupStatus?: Value
  goodsSupplyType?: Value
}

/** The word and the colour of each state. */
export const supplyStates: Record<string, { word: string; color: string }> = {
  1: { word: '报价中', color: '#f5a46e' },
  2: { word: '已完成', color: '#00b386' },
  3: { word: '已取消', color: '#666' },
  4: { word: '待委托', color: '#f5b00c' },
  5: { word: '已流标', color: '#666' },
}

/** The price section in the form of a supply. */
export interface PriceInfo {
  /** 1 开票, 0 不开票. */
  ticket: string
  /** 1 物流商报价, with `price` as the upper limit, 2 货主定价. */
  bidWay: string
  /** 1 按整车, 2 按单价, 3 吨公里. */
  priceType: string
  price: string
  /** Kilometres, for 吨公里. */
  distance: string
  paymentWay: string
  paymentWayName: string
  /** False if only the chosen partners can see it. */
  open: boolean
  /** The ids of their companies on the platform. */
  assignCompanyIds: string[]
  remark: string
}

/** A supply as its form sends it. */
export interface SupplyForm
  extends
    Omit<ShippingInfo, 'fullAddress' | 'goodsSupplyQuoteId'>,
    Omit<ReceivingInfo, 'fullAddress'>,
    Omit<GoodsInfo, 'goodsName' | 'vehicleNeedsName'>,
    Pick<PriceInfo, 'ticket' | 'bidWay' | 'priceType' | 'price' | 'distance' | 'paymentWay' | 'assignCompanyIds'> {
  id: string
  /** 1 for every carrier, 0 for the chosen ones. */
  open: 0 | 1
  expirationTime: string
  deliveryEndDate: ''
  arrivalEndDate: ''
  /** By road. */
  transportMode: '1041000'
  /** By weight. */
  valuationMode: 1131000
  /** Tonnes. */
  goodsUnitId: 1002000
  remark: string
}

/** A supply, as its detail and its forms read it. */
export interface GoodsSupply extends SupplyRow, Partial<Omit<ShippingInfo, 'fullAddress' | 'goodsSupplyQuoteId'>> {
  companyName?: string
  /** The company for which it is offered. */
  trustorInfo?: { companyInfo?: { companyID?: string } }
  quoteNum?: Value
  quotes?: GoodsSupplyQuote[]
  priceType?: Value
  price?: Value
  distance?: Value
  /** The deadline for quotations. */
  expirationTime?: string
  paymentWay?: Value
  ticket?: Value
  settlementMeasuringType?: Value
  carryCompanyName?: string
  /** 1 for every carrier. Otherwise only for the companies in `assignCompanyIds`. */
  open?: Value
  assignCompanyIds?: string[]
  remark?: string
  goodsId?: string
  goodsUnitId?: string
  vehicleNum?: Value
  vehicleNeeds?: Value
  vehicleNeedsName?: string
  valuationMode?: Value
  consigneeCompanyName?: string
  consigneeCompanyId?: string
  consigneeContact?: string
  consigneeContactPhone?: string
  arrivalDate?: string
  consigneeProvince?: string
  consigneeCity?: string
  consigneeDistrict?: string
  consigneeStreetName?: string
  consigneeLongitude?: string
  consigneeLatitude?: string
  arriveId?: string
}

/** Whether a supply is the one that this form has sent. */
export const isSupplyOf = (supply: GoodsSupply, sent: SupplyForm) =>
  shows(supply, sent, 'senderCompanyId', 'senderCompanyName', 'senderContact', 'senderContactPhone', 'deliveryDate') &&
  shows(supply, sent, 'senderDistrict', 'senderStreetName', 'senderCompanyAddressId', 'senderAddressEntranceId') &&
  shows(supply, sent, 'consigneeCompanyId', 'consigneeCompanyName', 'consigneeContact', 'consigneeContactPhone') &&
  shows(supply, sent, 'arrivalDate', 'consigneeDistrict', 'consigneeStreetName', 'goodsId', 'vehicleNum') &&
  shows(supply, sent, 'vehicleNeeds', 'priceType', 'price', 'distance', 'paymentWay', 'ticket', 'open') &&
  shows(supply, sent, 'assignCompanyIds', 'expirationTime', 'remark')

/** A quotation as its form sends it. */
export interface QuoteForm {
  id: string
  goodsSupplyId: string
  /** The unit price. */
  price: string
  remark: string
}

/** A company's quotation on a supply. */
export interface GoodsSupplyQuote {
  id: string
  companyId?: string
  companyName?: string
  companyLogoUrl?: string
  createTime?: string
  /** The price, by the supply's `priceType`. */
  price?: Value
  success?: Value
  /** The order that was made from it. */
  orderId?: string
  remark?: string
  vehicleCode?: string
  quoterName?: string
  quoterMobile?: string
  /** All prices that the company has named. */
  records?: { price?: Value; createTime?: string }[]
}

/** The word for the result of a quotation. */
export const quoteResults: Record<string, string> = { 1: '未开标', 2: '已中标', 3: '未中标', 4: '已作废' }

/** The short word below a price that tells its unit. */
export const priceUnits: Record<string, string> = { 1: '整车', 2: '单价', 3: '吨公里' }

export const bidWayWord = (bidWay: unknown) => (same(bidWay, 1) ? '物流商报价' : '货主定价')

export const isOwnSupply = ({ companyId }: SupplyRow, user?: User) => same(companyId, user?.companyId)

export const ownQuotes = ({ quotes = [] }: GoodsSupply, user?: User) =>
  quotes.filter(({ companyId }) => same(companyId, user?.companyId))

/** Whether the user can quote on a supply now. Each company can quote once, until the deadline. */
export function canQuote(supply: GoodsSupply, user?: User) {
  const { status, trustorInfo, expirationTime, bidType } = supply
  return (
    !!user &&
    holds(user, 'F030106') &&
    same(status, 1) &&
    !same(user.type, 1) &&
    !isOwnSupply(supply, user) &&
    !same(trustorInfo?.companyInfo?.companyID, user.companyId) &&
    !ownQuotes(supply, user).length &&
    !(expirationTime && comparFullDate(expirationTime)) &&
    (!same(bidType, 2527030) || same(user.type, 3))
  )
}

export type SupplyAction = '取消货源' | '修改货源' | '删除货源'

/** The actions of a supply for its owner. */
export function supplyActions(supply: SupplyRow, user?: User): SupplyAction[] {
  if (!isOwnSupply(supply, user)) return []
  const is = (...states: number[]) => states.some(state => same(state, supply.status))
  return offered({
    取消货源: !is(2, 3) && holds(user, 'F030104'),
    修改货源: is(1, 5) && holds(user, 'F030103'),
    删除货源: is(3) && holds(user, 'F030105'),
  })
}

/** Whether the owner can make an order from a quotation. */
export const canEntrust = ({ status }: SupplyRow, { orderId, price }: GoodsSupplyQuote) =>
  !orderId && !!price && (same(status, 1) || same(status, 4))

interface SupplySections {
  shippingInfo: ShippingInfo
  receivingInfo: ReceivingInfo
  goodsInfo: GoodsInfo
  priceInfo: PriceInfo
  expirationTime: string
  remark: string
}

const paymentWays: Record<string, string> = { 1021000: '现付', 1021020: '回单付', 1021030: '月结' }

/** The sections of the form, from a stored supply. */
export function supplySections(supply: GoodsSupply): SupplySections {
  return {
    shippingInfo: shippingOf(supply),
    receivingInfo: receivingOf(supply),
    goodsInfo: goodsOf(supply),
    priceInfo: {
      ticket: textOf(supply.ticket),
      bidWay: textOf(supply.bidWay),
      priceType: choiceOf(supply.priceType),
      price: textOf(supply.price),
      distance: textOf(supply.distance),
      paymentWay: choiceOf(supply.paymentWay),
      paymentWayName: paymentWays[textOf(supply.paymentWay)] ?? '',
      open: !same(supply.open, 1),
      assignCompanyIds: supply.assignCompanyIds ?? [],
      remark: textOf(supply.remark),
    },
    expirationTime: textOf(supply.expirationTime),
    remark: textOf(supply.remark),
  }
}

/** The supply, as the form sends it. */
export function supplyForm({
  id,
  shippingInfo,
  receivingInfo,
  goodsInfo,
  priceInfo: { open, ticket, bidWay, priceType, price, distance, paymentWay, assignCompanyIds },
  expirationTime,
  remark,
}: SupplySections & { id: string }): SupplyForm {
  return {
    id,
    distance,
    price,
    bidWay,
    paymentWay,
    ticket,
    priceType,
    assignCompanyIds,
    ...omit(shippingInfo, 'fullAddress', 'goodsSupplyQuoteId'),
    ...omit(receivingInfo, 'fullAddress'),
    ...omit(goodsInfo, 'goodsName', 'vehicleNeedsName'),
    open: open ? 0 : 1,
    expirationTime,
    remark,
    deliveryEndDate: '',
    arrivalEndDate: '',
    transportMode: '1041000',
    valuationMode: 1131000,
    goodsUnitId: 1002000,
  }
}
