import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import { reviewState } from '@/records/review'
import { longAddress, type MapPoint } from '@/records/sites/place'
import type { User } from '@/records/user'
import { shows, showsLines } from '@/utils/alike'
import { difference, isFilled, isPositive, plainTotal, product, reckoned, sum, toMoney } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { textOf, textOrDash } from '@/utils/format'
import { at, faultInParts, required } from '@/utils/validate'

/** The filters of a list of fuel orders; empty text for all. */
export interface PurchaseQuery {
  status: string
  incomeStatus: string
  /** A part of the number or the supplier. */
  key: string
  purchaseStartDate: string
  purchaseEndDate: string
  /** The period, as in the filters of refuellings. */
  purchaseDateType: string
}

/* Fuel that the platform buys for its skid-mounted stations. */

/** The place where fuel is picked up, in orders, pick-ups and receipts. */
export interface PickPlace {
  senderProvince?: string
  senderCity?: string
  senderDistrict?: string
  senderProvinceName?: string
  senderCityName?: string
  senderDistrictName?: string
  /** Town, street and number. */
  senderStreetName?: string
  senderLatitude?: Value
  senderLongitude?: Value
}

/** Fuel of one kind in an order. */
export interface PurchaseOrderGoods {
  /** Empty for a new line. */
  id: string
  goodsId: string
  goodsName?: string
  /** The amount in tonnes. */
  quantity?: Value
  unit?: string
  /** The price for a tonne, and the total, in yuan. */
  unitPrice?: Value
  price?: Value
}

/** An order of the platform for fuel. */
export interface PurchaseOrder extends PickPlace {
  id: string
  code?: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  status?: Value
  /** 1 未入库, 2 部分入库, 3 全部入库. */
  incomeStatus?: Value
  supplier?: string
  supplierId?: string
  /** The company that buys the fuel. */
  purchaseUnit?: string
  purchaseDate?: string
  /** 1 自提, 2 配送. */
  pickWay?: Value
  /** The place of pick-up as one text. */
  address?: string
  senderContact?: string
  senderContactPhone?: string
  /** 1 银行转账, 2 现金支付, 3 移动支付. */
  payType?: Value
  /** 1 专票, 2 普票. */
  invoiceType?: Value
  bank?: string
  bankNo?: string
  remark?: string
  pictureUrlList?: string[]
  goods?: PurchaseOrderGoods[]
  /** The codes of the logistics orders under which the fuel travels, with "，" between them. */
  logisticsOrderCodes?: string
  pickRecords?: PickRecord[]
  /** The bought tonnes, and the received tonnes. */
  purchaseNumber?: Value
  signNumber?: Value
}

/** A vehicle that has loaded fuel for an order. */
export interface PickRecord extends PickPlace {
  /** The id of its waybill. */
  dispatchBatchId: string
  pickOrderCode?: string
  pickDate?: string
  /** The loaded tonnes, and the received tonnes. */
  pickNumber?: Value
  signNum?: Value
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
  consigneeProvinceName?: string
  consigneeCityName?: string
  consigneeDistrictName?: string
  consigneeStreetName?: string
}

/** A supplier of the platform. */
export interface PlatformUnit {
  id: string
  name: string
  contacts?: string
  contactsMobile?: string
  addressDetail?: string
  latitude?: Value
  longitude?: Value
  province?: string
  city?: string
  district?: string
  provinceName?: string
  cityName?: string
  districtName?: string
  streetName?: string
  payType?: Value
  invoiceType?: Value
  bank?: string
  bankNo?: string
}

/** An order as its form sends it. */
export interface PurchaseForm extends Required<PickPlace> {
  /** Empty for a new order. */
  id: string
  supplier: string
  supplierId: string
  purchaseUnit: string
  purchaseDate: string
  pickWay: Value
  address: string
  senderContact: string
  senderContactPhone: string
  payType: string
  invoiceType: string
  bank: string
  bankNo: string
  remark: string
  pictureUrlList: string[]
  goods: Required<Omit<PurchaseOrderGoods, 'goodsName'>>[]
}

export const pickWays = [
  { value: 1, text: '自提' },
  { value: 2, text: '配送' },
]
/** Whether fuel is delivered. Every way except 自提 counts as that. */
export const isDelivered = (pickWay?: Value) => !same(pickWay, 1)
export const payTypes = [
  { id: '1', name: '银行转账' },
  { id: '2', name: '现金支付' },
  { id: '3', name: '移动支付' },
]
export const invoiceTypes = [
  { id: '1', name: '专票' },
  { id: '2', name: '普票' },
]
/** The word and the colour for the received part of an order. */
export const incomeStates: Record<string, { word: string; color: string }> = {
  1: { word: '未入库', color: '#a8a8a8' },
  2: { word: '部分入库', color: '#3481ed' },
  3: { word: '全部入库', color: '#00b386' },
}

/** The fuel of one kind in an order, as a line of a list. */
export const boughtFuel = ({ goodsName, quantity, unit = '吨', price }: PurchaseOrderGoods) =>
  `${textOrDash(goodsName)}，${textOrDash(quantity)}${unit}，￥${textOrDash(price)}`

export type PurchaseAction = '删除' | '编辑' | '撤销审核' | '入库' | '审批'

/** The actions of an order for this user. An order that was received in full has none. */
export function purchaseActions({ status, incomeStatus }: PurchaseOrder, user: User | undefined): PurchaseAction[] {
  if (same(incomeStatus, 3)) return []
  const [isNew, hasPassed] = [same(reviewState(status), 1), same(status, 2)]
  return offered({
    删除: !hasPassed && holds(user, 'F12020204'),
    编辑: isNew && holds(user, 'F12020203'),
    撤销审核: !isNew && holds(user, 'F12020206'),
    入库: hasPassed && holds(user, 'F12020302'),
    审批: isNew && holds(user, 'F12020205'),
  })
}

/** The place of pick-up as one text. */
export const pickPlace = (place: PickPlace) =>
  longAddress(
    textOf(place.senderProvinceName),
    textOf(place.senderCityName),
    textOf(place.senderDistrictName),
    textOf(place.senderStreetName),
  )

/** The place of pick-up, as forms hold it, and below it, as they send it. */
export const pickPoint = (place: PickPlace & { address?: string } = {}): MapPoint => ({
  address: textOf(place.address) || pickPlace(place),
  streetName: textOf(place.senderStreetName),
  longitude: textOf(place.senderLongitude),
  latitude: textOf(place.senderLatitude),
  province: textOf(place.senderProvince),
  city: textOf(place.senderCity),
  district: textOf(place.senderDistrict),
  provinceName: textOf(place.senderProvinceName),
  cityName: textOf(place.senderCityName),
  districtName: textOf(place.senderDistrictName),
})
export const sentPoint = (point: MapPoint): Required<PickPlace> & { address: string } => ({
  address: point.address,
  senderStreetName: point.streetName,
  senderLongitude: point.longitude,
  senderLatitude: point.latitude,
  senderProvince: point.province,
  senderCity: point.city,
  senderDistrict: point.district,
  senderProvinceName: point.provinceName,
  senderCityName: point.cityName,
  senderDistrictName: point.districtName,
})

/** The place of a supplier. If the street is missing, the whole address stands in for it. */
const supplierPoint = (unit: PlatformUnit): MapPoint => ({
  address: textOf(unit.addressDetail),
  streetName: textOf(unit.streetName || unit.addressDetail),
  longitude: textOf(unit.longitude),
  latitude: textOf(unit.latitude),
  province: textOf(unit.province),
  city: textOf(unit.city),
  district: textOf(unit.district),
  provinceName: textOf(unit.provinceName),
  cityName: textOf(unit.cityName),
  districtName: textOf(unit.districtName),
})

let keys = Date.now()

/** Fuel of one kind, in the form. */
export const fuelDraft = (line?: PurchaseOrderGoods) => ({
  key: ++keys,
  id: textOf(line?.id),
  goodsId: textOf(line?.goodsId),
  goodsName: textOf(line?.goodsName),
  quantity: textOf(line?.quantity),
  unitPrice: textOf(line?.unitPrice),
  /** The agreed total, with the amount and the price for which it was agreed. */
  agreed: { price: textOf(line?.price), quantity: textOf(line?.quantity), unitPrice: textOf(line?.unitPrice) },
})
export type FuelDraft = ReturnType<typeof fuelDraft>

/** The total; empty while amount and price are missing. */
export const fuelPrice = ({ quantity, unitPrice, agreed }: FuelDraft) =>
  isFilled(quantity) || isFilled(unitPrice)
    ? reckoned(agreed.price, [agreed.quantity, agreed.unitPrice], [quantity, unitPrice], plainTotal)
    : ''

/** The form of a new order, or of one that is changed. */
export const purchaseDraft = (order?: PurchaseOrder) => ({
  supplier: textOf(order?.supplier),
  supplierId: textOf(order?.supplierId),
  purchaseUnit: textOf(order?.purchaseUnit),
  purchaseDate: textOf(order?.purchaseDate),
  pickWay: order && isDelivered(order.pickWay) ? 2 : 1,
  place: pickPoint(order),
  senderContact: textOf(order?.senderContact),
  senderContactPhone: textOf(order?.senderContactPhone),
  payType: textOf(order?.payType),
  invoiceType: textOf(order?.invoiceType),
  bank: textOf(order?.bank),
  bankNo: textOf(order?.bankNo),
  remark: textOf(order?.remark),
  goods: order?.goods?.length ? order.goods.map(fuelDraft) : [fuelDraft()],
})
export type PurchaseDraft = ReturnType<typeof purchaseDraft>

/** What a supplier brings into the form of an order. What it lacks of this stays as it was. */
export const supplierTerms = (unit: PlatformUnit): Partial<PurchaseDraft> => ({
  supplier: unit.name,
  ...(choiceOf(unit.payType) && { payType: choiceOf(unit.payType) }),
  ...(choiceOf(unit.invoiceType) && { invoiceType: choiceOf(unit.invoiceType) }),
  ...(unit.latitude && { place: supplierPoint(unit) }),
})

/** The fields that the form sends, without the pictures. */
export const sentPurchase = ({
  place,
  goods,
  ...fields
}: PurchaseDraft): Omit<PurchaseForm, 'id' | 'pictureUrlList'> => ({
  ...fields,
  ...sentPoint(place),
  goods: goods.map(line => ({ ...omit(line, 'key', 'goodsName', 'agreed'), unit: '吨', price: fuelPrice(line) })),
})

/** The fault in the first incomplete fuel. Amounts and prices of 0 count as missing. */
export const fuelFault = (goods: FuelDraft[]) =>
  faultInParts(goods, number => [
    at('商品名称及规格', required('goodsId', `请选择采购商品${number}的商品名称及规格`)),
    at('采购数量(吨)', ({ quantity }) => !isPositive(quantity) && `请选择采购商品${number}的采购数量`),
    at('单价', ({ unitPrice }) => !isPositive(unitPrice) && `请选择采购商品${number}的单价`),
    at('金额', fuel => !isPositive(fuelPrice(fuel)) && `请选择采购商品${number}的金额`),
  ])

/** Whether an order in a list is the one that this form has sent. */
export const isPurchaseOf = (order: PurchaseOrder, sent: Omit<PurchaseForm, 'id'>) =>
  shows(order, sent, 'supplierId', 'purchaseDate', 'pickWay', 'senderStreetName', 'senderContact') &&
  shows(order, sent, 'senderContactPhone', 'payType', 'invoiceType', 'bank', 'bankNo', 'remark') &&
  showsLines(order.goods, sent.goods, 'goodsId', 'quantity', 'unitPrice')

/** The tonnes of an order that are still to be received. */
const leftOf = ({ purchaseNumber, signNumber }: Pick<PurchaseOrder, 'purchaseNumber' | 'signNumber'>) =>
  Number(signNumber) ? toMoney(difference(purchaseNumber, signNumber)) : purchaseNumber

/** The largest amount of a receipt in tonnes: 2 % more than is left, as scales differ. */
export const largestReceipt = (order: Pick<PurchaseOrder, 'purchaseNumber' | 'signNumber'> = {}) =>
  product('1.02', leftOf(order))

export const isTooMuch = (tonnes: (Value | undefined)[], most: string) => Number(difference(sum(...tonnes), most)) > 0
