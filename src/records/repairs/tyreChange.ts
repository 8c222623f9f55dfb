import type { Value } from '@/records/record'
import { isFilled, sum, toMoney } from '@/utils/amounts'
import { same } from '@/utils/codes'
import { textOrDash } from '@/utils/format'
import type { JobRules, SettlementForm, ShopJob } from './shopJob'
import type { AxlePosition } from './tyre'

/** A tyre that is to come off, as the application tells it. */
export interface OldTyre {
  /** Empty for a new line. */
  id: string
  /** The id of its place. */
  axisPosition: string
  oldAxisCode: string
  changeReason: string
  quotePrice: string
  /** The addresses of its photos, joined by commas. */
  oldFileUrl: string
}

/** One tyre of a change: the old one, and the new one once it is registered. */
export interface TyreChangeItem extends Partial<Omit<OldTyre, 'quotePrice'>> {
  quotePrice?: Value
  axisPositionName?: string
  vehicleCode?: string
  oldPrice?: Value
  partsName?: string
  /** The part of the company's own stock. */
  partsStockId?: string
  brand?: string
  model?: string
  /** The new tyre's number, which the settlement sends under both names. */
  newAxisCode?: string
  axisCode?: string
  price?: Value
  laborCost?: Value
  /** What has become of the old one, an entry of `old_tyre_handle_type`, and what that brought in. */
  oldTyreHandleType?: Value
  oldTyreHandleTypeName?: string
  oldTyreHandlePrice?: Value
  handleRemark?: string
  newFileUrl?: string
}

/** Asks for new tyres for one vehicle. */
export interface TyreChangeForm {
  id: string
  driverId: string
  vehicleId: string
  vehicleCode: string
  /** The tractor before a trailer. */
  carNo: string
  kilometers: string
  applyChangTime: string
  changAddress: string
  /** The remark, under both names. */
  applyChangeRemark: string
  remark: string
  changType: Value
  unitId: string
  changeItems: OldTyre[]
}

/** The change of one or more tyres of one vehicle. */
export interface TyreChangeRecord extends ShopJob {
  applyCode?: string
  vehicleId?: string
  vehicleCode?: string
  vehicleTypeName?: string
  carNo?: string
  driverId?: string
  driverName?: string
  mobile?: string
  kilometers?: Value
  applyChangTime?: string
  changAddress?: string
  remark?: string
  /** Who does the work; see `shopWays`. */
  changType?: Value
  unitCustomerName?: string
  items?: TyreChangeItem[]
  /** The expense claim that was made from the settlement. */
  reimbursementId?: string
  reimbursementCode?: string
}

/** A change in a list, with the names of its places as one text. */
export interface TyreChangeRow extends Pick<TyreChangeRecord, 'id' | 'applyCode' | 'status' | 'vehicleCode'> {
  driverName?: string
  axisPositionName?: string
  unitName?: string
  actualAmount?: Value
  settlementPayType?: Value
  createTime?: string
}

/** Which changes a list shows: an empty text filters nothing. */
export interface TyreChangeQuery {
  status: string
  auditStatus: string
  settlementPayType: string
  /** The name of a place. */
  position: string
  payType: ''
  /** 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
  refuelDateType: string
  beginCreateTime: string
  endCreateTime: string
  unitName: string
  vehicleCode: string
  driverName: string
}

/** The settlement sends its lines under both names. */
export type TyreSettlement = SettlementForm<TyreChangeItem> & { items: TyreChangeItem[] }

export const tyreRules: JobRules = { settle: 'F080905', remove: 'F080904', revocable: [3, 4, 5, 6] }

/** What the first tyre of an application lacks, if any does. */
export function oldTyreFault(tyres: { axisPosition: string; oldAxisCode: string; photos: unknown[] }[]) {
  for (const [i, { axisPosition, oldAxisCode, photos }] of tyres.entries()) {
    const tyre = `第${i + 1}个轮胎的`
    if (!axisPosition) return `请选择${tyre}轮胎位置`
    if (!oldAxisCode.trim()) return `请输入${tyre}旧胎编号`
    if (!photos.length) return `请上传${tyre}旧胎现状`
  }
}

/** The same places on another vehicle, with the numbers of the tyres there; one that it doesn't have is emptied. */
export function placesOn<Tyre extends Pick<OldTyre, 'axisPosition' | 'oldAxisCode'>>(
  tyres: Tyre[],
  positions: AxlePosition[],
): Tyre[] {
  return tyres.map(tyre => {
    const place = positions.find(({ id }) => same(id, tyre.axisPosition))
    return { ...tyre, axisPosition: place?.id ?? '', oldAxisCode: place?.axisCode ?? '' }
  })
}

type Cost = Pick<TyreChangeItem, 'price' | 'laborCost'>

/** What a new tyre costs, as the settlement tells it: with its fitting to the cent, if that cost anything. */
export const tyreCost = (tyre: Cost) => (Number(tyre.laborCost) ? tyreTotal(tyre) : textOrDash(tyre.price))

/** A new tyre with its fitting, to the cent, and all of them together. */
export const tyreTotal = ({ price, laborCost }: Cost) => toMoney(sum(price, laborCost))
export const tyresTotal = (tyres: Cost[]) => sum(...tyres.map(tyreTotal))

/** Another shop has other parts: the name goes, and with a part of the own stock all that it brought along. */
export const withoutPart = <Tyre extends Pick<TyreChangeItem, 'partsStockId'>>(tyre: Tyre): Tyre => ({
  ...tyre,
  partsName: '',
  ...(tyre.partsStockId && { partsStockId: '', price: '', brand: '', model: '', newAxisCode: '' }),
})

type Registered = Pick<TyreChangeItem, 'axisPositionName' | 'partsName' | 'newAxisCode' | 'price'>

/** What the first new tyre lacks, if any does. A price of 0 is one: parts from stock cost nothing. */
export function newTyreFault(tyres: (Registered & { photos: unknown[] })[]) {
  for (const { axisPositionName = '', partsName, newAxisCode, price, photos } of tyres) {
    if (!partsName?.trim()) return `请输入${axisPositionName}的配件名称`
    if (!newAxisCode?.trim()) return `请输入${axisPositionName}的新胎编号`
    if (!isFilled(price)) return `请输入${axisPositionName}的价格`
    if (!photos.length) return `请选择${axisPositionName}的新胎图片`
  }
}

/** What a list asks for that shows all changes. */
export const anyTyreChange: TyreChangeQuery = {
  status: '',
  auditStatus: '',
  settlementPayType: '',
  position: '',
  payType: '',
  refuelDateType: '',
  beginCreateTime: '',
  endCreateTime: '',
  unitName: '',
  vehicleCode: '',
  driverName: '',
}

/** Whether a change in a list may be the one that was sent: for the same vehicle, with as many tyres. */
export const isChangeOf = ({ vehicleCode, axisPositionName }: TyreChangeRow, sent: TyreChangeForm) =>
  vehicleCode === sent.vehicleCode && axisPositionName?.split(',').length === sent.changeItems.length
