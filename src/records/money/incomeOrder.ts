import { holds, offered } from '@/records/actions'
import { type Named, toNamed, type Value } from '@/records/record'
import { reviewState } from '@/records/review'
import type { User } from '@/records/user'
import { shows, showsLines } from '@/utils/alike'
import { type Amount, isFilled, reckoned, toLitres } from '@/utils/amounts'
import { isListed, same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { textOf, textOrDash } from '@/utils/format'
import { at, type Check, faultInParts, required, telphone, vehicleCode as plate, whileOpen } from '@/utils/validate'
import { isDelivered, type PickPlace, type PickRecord, pickPoint, type PurchaseOrder, sentPoint } from './purchase'

/** The filters of a list of fuel receipts; empty text for all. */
export interface IncomeQuery {
  status: string
  stationId: string
  /** A part of the receipt's number, the supplier or the order's number. */
  key: string
  incomeStartDate: string
  incomeEndDate: string
  /** The period, as in the filters of refuellings. */
  incomeDateType: string
}

/* Fuel that the platform has bought, and that goes into the tanks of its skid-mounted stations. */

/** Fuel of one kind that went into a tank. */
export interface IncomeGoods {
  /** Empty for a new line. */
  id: string
  goodsId: string
  goodsName?: string
  potId?: string
  /** The number of the tank. */
  potName?: string
  /** The density in g/cm3. */
  density?: Value
  /** Tonnes loaded, tonnes received, and the same in litres. */
  pickQuantity?: Value
  pickLitre?: Value
  incomeQuantity?: Value
  incomeLitre?: Value
}

/** A receipt: fuel of an order has arrived at a skid-mounted station. */
export interface IncomeOrder extends PickPlace {
  id: string
  code?: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  status?: Value
  stationId?: string
  stationName?: string
  incomeDate?: string
  supplier?: string
  supplierId?: string
  purchaseOrderId?: string
  purchaseOrderCode?: string
  /** 1 自提, 2 配送. */
  pickWay?: Value
  /** The waybill, if the fuel was picked up. */
  pickOrderId?: string
  pickOrderCode?: string
  pickDate?: string
  /** The loaded tonnes. */
  pickNumber?: Value
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
  address?: string
  remark?: string
  pictureUrlList?: string[]
  goods?: IncomeGoods[]
}

/** A receipt as its form sends it. */
export interface IncomeForm extends Required<PickPlace> {
  /** Empty for a new receipt. */
  id: string
  stationId: string
  stationName: string
  incomeDate: string
  supplier: string
  supplierId: string
  purchaseOrderId: string
  purchaseOrderCode: string
  pickWay: Value
  pickOrderId: string
  pickOrderCode: string
  pickDate: string
  vehicleCode: string
  driverName: string
  driverMobile: string
  address: string
  remark: string
  pictureUrlList: string[]
  goods: Required<Omit<IncomeGoods, 'goodsName' | 'potName'>>[]
}

/** The fuel that went into one tank, as a line of a list. */
export const receivedFuel = ({ goodsName, incomeQuantity, incomeLitre }: IncomeGoods) =>
  `${textOrDash(goodsName)}，${textOrDash(incomeQuantity)}吨，${textOrDash(incomeLitre)}升`

export type IncomeAction = '删除' | '编辑' | '审批'

/** The actions of a receipt for this user. A passed receipt has none. */
export function incomeActions({ status }: IncomeOrder, user: User | undefined): IncomeAction[] {
  if (same(status, 2)) return []
  return offered({
    删除: holds(user, 'F12020304'),
    编辑: holds(user, 'F12020303'),
    审批: same(reviewState(status), 1) && holds(user, 'F12020305'),
  })
}

let keys = Date.now()

/** The fuel for one tank, in the form. */
export const tankDraft = (line?: IncomeGoods) => ({
  key: ++keys,
  id: textOf(line?.id),
  goodsId: textOf(line?.goodsId),
  potId: textOf(line?.potId),
  potName: textOf(line?.potName),
  density: textOf(line?.density),
  pickQuantity: textOf(line?.pickQuantity),
  incomeQuantity: textOf(line?.incomeQuantity),
  /** The agreed litres, with the tonnes and the density for which they were agreed. */
  agreed: {
    density: textOf(line?.density),
    pickQuantity: textOf(line?.pickQuantity),
    pickLitre: textOf(line?.pickLitre),
    incomeQuantity: textOf(line?.incomeQuantity),
    incomeLitre: textOf(line?.incomeLitre),
  },
})
export type TankDraft = ReturnType<typeof tankDraft>

/** The litres of the loaded and of the received tonnes. */
export function litresOf({ density, pickQuantity, incomeQuantity, agreed }: TankDraft) {
  const litres = (former: Amount, formerTonnes: string, tonnes: string) =>
    reckoned(former, [formerTonnes, agreed.density], [tonnes, density], toLitres)
  return {
    pickLitre: litres(agreed.pickLitre, agreed.pickQuantity, pickQuantity),
    incomeLitre: litres(agreed.incomeLitre, agreed.incomeQuantity, incomeQuantity),
  }
}

/** How the fuel has arrived, besides the place of pick-up. */
const wayFields = [
  'pickOrderId',
  'pickOrderCode',
  'pickDate',
  /** The loaded tonnes. */
  'pickNumber',
  'vehicleCode',
  'driverName',
  'driverMobile',
] as const
type Way = Record<(typeof wayFields)[number], string>

/** How the fuel has arrived, in the form. A pick-up brings all of these values. */
export const wayDraft = (from: Partial<IncomeOrder> = {}) => ({
  ...(Object.fromEntries(wayFields.map(field => [field, textOf(from[field])])) as Way),
  place: pickPoint(from),
})
export const pickedUp = ({ dispatchBatchId, ...pickUp }: PickRecord) =>
  wayDraft({ ...pickUp, pickOrderId: dispatchBatchId })

/** The fields of an order that a new receipt takes over. */
export type HandedPurchase = Pick<PurchaseOrder, 'id' | 'code' | 'supplier' | 'supplierId' | 'pickWay'>
export const handedPurchase = ({ id, code, supplier, supplierId, pickWay }: PurchaseOrder): HandedPurchase => ({
  id,
  code,
  supplier,
  supplierId,
  pickWay,
})

/** The order of a receipt, in the form. */
export const orderDraft = (order?: HandedPurchase) => ({
  id: textOf(order?.id),
  code: textOf(order?.code),
  supplierId: textOf(order?.supplierId),
  pickWay: order && isDelivered(order.pickWay) ? 2 : 1,
})

/** The form of a new receipt, or of one that is changed. */
export const incomeDraft = (receipt?: IncomeOrder) => ({
  stationId: textOf(receipt?.stationId),
  stationName: textOf(receipt?.stationName),
  incomeDate: textOf(receipt?.incomeDate),
  supplier: textOf(receipt?.supplier),
  supplierId: textOf(receipt?.supplierId),
  order: orderDraft(receipt && { ...receipt, id: textOf(receipt.purchaseOrderId), code: receipt.purchaseOrderCode }),
  ...wayDraft(receipt),
  remark: textOf(receipt?.remark),
  goods: receipt?.goods?.length ? receipt.goods.map(tankDraft) : [tankDraft()],
  /** The stored order, with the fuels that were received of it: it may no longer name them. */
  stored: {
    orderId: textOf(receipt?.purchaseOrderId),
    fuels: (receipt?.goods ?? []).map(({ goodsId, goodsName }) => toNamed(goodsId, String(textOrDash(goodsName)))),
  },
})
export type IncomeDraft = ReturnType<typeof incomeDraft>

/** Whether the fuel was delivered. Until the order is chosen, it counts as picked up. */
export const isDelivery = ({ order }: Pick<IncomeDraft, 'order'>) => !!order.id && isDelivered(order.pickWay)

/** The fields that the form sends, without the pictures. */
export const sentIncome = ({
  order,
  place,
  goods,
  ...fields
}: IncomeDraft): Omit<IncomeForm, 'id' | 'pictureUrlList'> => ({
  ...omit(fields, 'pickNumber', 'stored'),
  purchaseOrderId: order.id,
  purchaseOrderCode: order.code,
  pickWay: order.pickWay,
  ...sentPoint(place),
  goods: goods.map(line => ({ ...omit(line, 'key', 'potName', 'agreed'), ...litresOf(line) })),
})

/** Vehicle and driver are typed only for a delivery: those of a pick-up stay as its waybill has them. */
export const deliveryChecks = [
  at<IncomeDraft>('车牌号', required('vehicleCode', '请输入车牌号')),
  at<IncomeDraft>('车牌号', ({ vehicleCode }) => plate(vehicleCode) && '车牌号输入有误'),
  at<IncomeDraft>('司机', required('driverName', '请输入司机名称')),
  at<IncomeDraft>('联系电话', required('driverMobile', '请输入联系电话')),
  at<IncomeDraft>('联系电话', ({ driverMobile }) => telphone()(driverMobile) && '联系电话输入有误'),
].map((check): Check<IncomeDraft> => whileOpen(isDelivery, check))

/** The fault in the first incomplete tank. Only the fuels of the order count. */
export const tankFault = (goods: TankDraft[], fuels: Named[]) =>
  faultInParts(goods, number => [
    at('罐号', required('potId', `请选择入库商品${number}的罐号`)),
    at('商品名称及规格', ({ goodsId }) => !isListed(goodsId, fuels) && `请选择入库商品${number}的商品名称及规格`),
    at('油品密度', ({ density }) => !Number(density) && `请输入入库商品${number}的油品密度`),
    at('提货吨数', ({ pickQuantity }) => !isFilled(pickQuantity) && `请输入入库商品${number}的提货吨数`),
    at('入库吨数', ({ incomeQuantity }) => !isFilled(incomeQuantity) && `请输入入库商品${number}的入库吨数`),
  ])

/** Whether a receipt in a list is the one that this form has sent. */
export const isIncomeOf = (receipt: IncomeOrder, sent: Omit<IncomeForm, 'id'>) =>
  shows(receipt, sent, 'stationId', 'incomeDate', 'supplierId', 'purchaseOrderId', 'pickWay', 'pickOrderId') &&
  shows(receipt, sent, 'pickOrderCode', 'pickDate', 'vehicleCode', 'driverName', 'driverMobile', 'remark') &&
  showsLines(receipt.goods, sent.goods, 'goodsId', 'potId', 'density', 'pickQuantity', 'incomeQuantity')
