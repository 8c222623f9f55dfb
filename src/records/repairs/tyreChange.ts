import type { Value } from '@/records/record'
import { shows, showsLines } from '@/utils/alike'
import { isFilled, sum, toMoney } from '@/utils/amounts'
import { isListed } from '@/utils/codes'
import { textOrDash } from '@/utils/format'
import { at, type Check, faultInParts, required } from '@/utils/validate'
import type { JobRules, SettlementForm, ShopJob } from './shopJob'

/** An old tyre in an application. */
export interface OldTyre {
  /** Empty for a new tyre. */
  id: string
  /** The id of its position. */
  axisPosition: string
  oldAxisCode: string
  changeReason: string
  quotePrice: string
  /** The addresses of the photos, joined by commas. */
  oldFileUrl: string
}

/** A tyre of a change: the old one, and the new one once it is registered. */
export interface TyreChangeItem extends Partial<Omit<OldTyre, 'quotePrice'>> {
  quotePrice?: Value
  axisPositionName?: string
  vehicleCode?: string
  oldPrice?: Value
  partsName?: string
  /** The id of a part from the company's stock. */
  partsStockId?: string
  brand?: string
  model?: string
  /** The number of the new tyre. The settlement sends it under both names. */
  newAxisCode?: string
  axisCode?: string
  price?: Value
  laborCost?: Value
  /** The further use of the old tyre, an entry of `old_tyre_handle_type`, and the money for it. */
  oldTyreHandleType?: Value
  oldTyreHandleTypeName?: string
  oldTyreHandlePrice?: Value
  handleRemark?: string
  newFileUrl?: string
}

/** An application for new tyres, as its form sends it. */
export interface TyreChangeForm {
  id: string
  driverId: string
  vehicleId: string
  vehicleCode: string
  /** The vehicle that pulls the trailer. */
  carNo: string
  kilometers: string
  applyChangTime: string
  changAddress: string
  /** The remark. It is sent under both names. */
  applyChangeRemark: string
  remark: string
  changType: Value
  unitId: string
  changeItems: OldTyre[]
}

/** The change of one or more tyres of a vehicle. */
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
  /** The kind of shop that does the work; see `shopWays`. */
  changType?: Value
  unitCustomerName?: string
  items?: TyreChangeItem[]
  /** The id of the expense claim that was made from the settlement. */
  reimbursementId?: string
  reimbursementCode?: string
}

/** A change in a list. The names of its positions are one text. */
export interface TyreChangeRow extends Pick<TyreChangeRecord, 'id' | 'applyCode' | 'status' | 'vehicleCode'> {
  driverName?: string
  axisPositionName?: string
  unitName?: string
  actualAmount?: Value
  settlementPayType?: Value
  createTime?: string
}

/** The filters of a list of changes; empty text for all. */
export interface TyreChangeQuery {
  status: string
  auditStatus: string
  settlementPayType: string
  /** The name of a position. */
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

/** The settlement, which sends its lines under both names. */
export type TyreSettlement = SettlementForm<TyreChangeItem> & { items: TyreChangeItem[] }

export const tyreRules: JobRules = { settle: 'F080905', remove: 'F080904', revocable: [3, 4, 5, 6] }

/** The fault in the first incomplete tyre of an application. Only the positions of the vehicle count. */
export const oldTyreFault = (
  tyres: { axisPosition: string; oldAxisCode: string; photos: unknown[] }[],
  places: { id: string }[],
) =>
  faultInParts(tyres, number => [
    at('轮胎位置', ({ axisPosition }) => !isListed(axisPosition, places) && `请选择第${number}个轮胎的轮胎位置`),
    at('旧胎编号', required('oldAxisCode', `请输入第${number}个轮胎的旧胎编号`)),
    at('旧胎现状', ({ photos }) => !photos.length && `请上传第${number}个轮胎的旧胎现状`),
  ])

type Cost = Pick<TyreChangeItem, 'price' | 'laborCost'>

/**
 * The cost of a new tyre, as the settlement shows it. If the fitting has cost something, it is included, to the cent.
 */
export const tyreCost = (tyre: Cost) => (Number(tyre.laborCost) ? tyreTotal(tyre) : textOrDash(tyre.price))

/** The cost of a new tyre with its fitting, and below it of all tyres, to the cent. */
const tyreTotal = ({ price, laborCost }: Cost) => toMoney(sum(price, laborCost))
export const tyresTotal = (tyres: Cost[]) => sum(...tyres.map(tyreTotal))

type NewTyre = Pick<TyreChangeItem, 'partsName' | 'newAxisCode' | 'price'> & { photos: unknown[] }

/** The checks of a new tyre. A price of 0 is allowed, as parts from stock cost nothing. */
export const newTyreChecks = (position = ''): Check<NewTyre>[] => [
  at('配件名称', required('partsName', `请输入${position}的配件名称`)),
  at('新胎编号', required('newAxisCode', `请输入${position}的新胎编号`)),
  at('价格(元)', ({ price }) => !isFilled(price) && `请输入${position}的价格`),
  at('新胎图片', ({ photos }) => !photos.length && `请选择${position}的新胎图片`),
]

/** Empty filters, which show all changes. */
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

/** Whether a record is the application that this form has sent. */
export const isChangeOf = (change: TyreChangeRecord, sent: TyreChangeForm) =>
  shows(change, sent, 'vehicleId', 'driverId', 'kilometers', 'applyChangTime', 'changAddress', 'remark') &&
  showsLines(change.items, sent.changeItems, 'axisPosition', 'oldAxisCode', 'changeReason', 'quotePrice')
