import type { Position } from '@/phone/position'
import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import { reviewState } from '@/records/review'
import type { User } from '@/records/user'
import { difference, product, reckoned, toMoney } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { getDateStr, textOf } from '@/utils/format'
import { byFours, type FuelCard } from './fuelCard'

/** The filters of a list of refuellings; empty text for all. */
export interface RefuelQuery {
  auditStatus: string
  way: string
  /** The name of the brand. */
  brand: string
  code: string
  /** 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
  refuelDateType: string
  startTime: string
  endTime: string
  vehicleCode: string
  driver: string
  fuelCardNum: string
}

export interface StationQuery {
  latitude: number
  longitude: number
  stationName: string
}

/** A refuelling, as its forms send it. Amounts are texts with at most two decimals. */
export interface RefuelForm {
  /** Empty for a new refuelling. */
  id: string
  /** 1 现金加油, 2 油卡加油, 3 Dravik加油. */
  way: Value
  /** The same as `way` for 1 and 2. For way 3, it is 3 加油码 or 4 漏单补单. */
  payWay: Value
  oilType: string
  oilName: string
  fuelCardId: string
  petrolStation: string
  stationAddress: string
  stationUrl: string
  stationLongitude: Value
  stationLatitude: Value
  /** The map service's code for the kind of station; empty for the platform's stations. */
  stationBrandCode: string
  /** The id of one of the platform's stations, and its kind: 1 with a shop, 2 skid-mounted. */
  siId?: string
  stationType?: Value
  oliGunNum: string
  fuelQuantity: Value
  unitPrice: Value
  /** The price, the discount and the paid amount. */
  expectedPrice: Value
  salePrice: Value
  price: Value
  /** 1 不开票, 2 电子发票, 3 集中开票. */
  ticketWay: Value
  /** 1 if the tank was filled up. */
  fill: Value
  /** 2 if an expense claim is made from it. */
  finishCheck: Value
  vehicleId: string
  vehicleCode: string
  driverId: string
  driverName: string
  driverMobile: string
  dispatchBatchId: string
  /** The moment, to the minute. */
  refuelDate: string
  totalKil: Value
  totalConsumption: Value
  remark: string
  receiptUrlList: string[]
  apparatusUrlList: string[]
  /** The place where a driver has registered it. */
  latitude?: Value
  longitude?: Value
}

/** A refuelling in a list. */
export interface RefuelRow extends Partial<
  Pick<
    RefuelForm,
    | 'way'
    | 'payWay'
    | 'petrolStation'
    | 'stationUrl'
    | 'refuelDate'
    | 'fuelQuantity'
    | 'unitPrice'
    | 'price'
    | 'vehicleCode'
  >
> {
  id: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  auditStatus?: Value
  oilTypeName?: string
  /** The name of the driver. */
  driver?: string
  /** The id of the expense claim that was made from it. */
  finishCheckId?: string
}

/** A refuelling with the whole record. */
export interface Refuel extends RefuelRow, Partial<Omit<RefuelForm, 'id'>> {
  code?: string
  createTime?: string
  dispatchBatchCode?: string
  finishCheckCode?: string
  fuelCardNum?: string
  unitName?: string
  /** The distance and consumption since the last refuelling, and the values of the tank's sensor. */
  kil?: Value
  consumeQuantity?: Value
  driverConsume?: Value
  fuelConsumption?: Value
}

/** A station of the platform. */
export interface BrandStation {
  stationId: string
  stationName: string
  address?: string
  logo?: string
  lng?: Value
  lat?: Value
  /** 1 with a shop, 2 skid-mounted. */
  type?: Value
  /** The distance from the given point in kilometres. */
  distance?: Value
  /** The price of diesel in yuan a litre. */
  price?: Value
}

/** A station that the map service has found. */
export interface MapStation extends Position {
  name: string
  address: string
  /** The distance from the given point in metres. */
  distance?: string
  photos: string[]
  /** The map service's code for the kind of station. */
  typecode: string
}

/** The fields that the station chooser hands to a form. They replace all fields of an earlier station. */
export type HandedStation = Required<
  Pick<
    RefuelForm,
    | 'petrolStation'
    | 'stationAddress'
    | 'stationUrl'
    | 'stationLongitude'
    | 'stationLatitude'
    | 'stationBrandCode'
    | 'siId'
    | 'stationType'
  >
>

/** A station in the chooser, from the platform or from the map service. */
export interface ListedStation {
  handed: HandedStation
  /** The distance with its unit; empty if it isn't known. */
  distance: string
  photos: string[]
  price?: Value
}

export const ownStation = (station: BrandStation): ListedStation => ({
  handed: {
    petrolStation: station.stationName,
    stationAddress: station.address ?? '',
    stationUrl: station.logo ?? '',
    stationLongitude: station.lng ?? '',
    stationLatitude: station.lat ?? '',
    stationBrandCode: '',
    siId: station.stationId,
    stationType: station.type ?? 1,
  },
  distance: Number(station.distance) ? `${station.distance}Km` : '',
  photos: [],
  price: station.price,
})

export const mapStation = (station: MapStation): ListedStation => ({
  handed: {
    petrolStation: station.name,
    stationAddress: station.address,
    stationUrl: station.photos[0] ?? '',
    stationLongitude: station.longitude,
    stationLatitude: station.latitude,
    stationBrandCode: station.typecode,
    siId: '',
    stationType: 1,
  },
  distance: Number(station.distance) ? `${station.distance}m` : '',
  photos: station.photos,
})

export const refuelWays: Record<string, string> = { 1: '现金加油', 2: '油卡加油', 3: 'Dravik加油' }
export const refuelPayWays: Record<string, string> = { 1: '现金支付', 2: '油卡支付', 3: '加油码', 4: '漏单补单' }
export const ticketWays = [
  { id: '1', name: '不开票' },
  { id: '2', name: '电子发票' },
  { id: '3', name: '集中开票' },
]
/** The usual invoice for a way of paying. */
export const usualTicket = (way: Value) => (same(way, 1) ? '2' : '3')

type Sums = Pick<RefuelForm, 'fuelQuantity' | 'unitPrice' | 'expectedPrice' | 'salePrice' | 'price'>

/* What was agreed in a stored refuelling stays until one of the amounts behind it has changed. */
const unagreed: Sums = { fuelQuantity: '', unitPrice: '', expectedPrice: '', salePrice: '', price: '' }

/** The price of the litres. */
export const priceOfLitres = (
  { fuelQuantity, unitPrice }: Pick<Sums, 'fuelQuantity' | 'unitPrice'>,
  { expectedPrice, ...former }: Sums = unagreed,
) =>
  reckoned(expectedPrice, [former.fuelQuantity, former.unitPrice], [fuelQuantity, unitPrice], (...factors) =>
    toMoney(product(...factors)),
  )
const rest = (amount: Value, less: Value) => toMoney(difference(amount, less))
/** The amount after the discount. It is negative if the discount is larger than the price. */
export const amountPaid = (
  { expectedPrice, salePrice }: Pick<Sums, 'expectedPrice' | 'salePrice'>,
  { price, ...former }: Sums = unagreed,
) => reckoned(price, [former.expectedPrice, former.salePrice], [expectedPrice, salePrice], rest)
/** The discount, calculated from a typed amount. */
export const discount = (
  { expectedPrice, price }: Pick<Sums, 'expectedPrice' | 'price'>,
  { salePrice, ...former }: Sums = unagreed,
) => reckoned(salePrice, [former.expectedPrice, former.price], [expectedPrice, price], rest)

/** Whether a user may delete refuellings at all. */
export const mayDeleteRefuels = (user: User | undefined) => same(user?.type, 3) || holds(user, 'F070204')

export type RefuelAction = '修改' | '审核' | '撤销审核' | '删除'

/** The actions of a refuelling for this user, in the order of the detail. */
export function refuelActions(refuel: RefuelRow, user: User | undefined): RefuelAction[] {
  if (!user) return []
  const { way, payWay, auditStatus, finishCheckId } = refuel
  const isNew = same(reviewState(auditStatus), 1)
  const driver = same(user.type, 3)
  // a refuelling that was paid with a code is settled at the station
  const reviewed = !driver && !same(payWay, 3)

  return offered({
    修改: !same(way, 3) && (driver || holds(user, 'F070203')),
    审核: reviewed && isNew && holds(user, 'F070205'),
    撤销审核: reviewed && !isNew && !finishCheckId && holds(user, 'F070206'),
    // a passed refuelling stays, as a claim may be based on it
    删除: !same(auditStatus, 2) && mayDeleteRefuels(user),
  })
}

/** The form of a new refuelling. Its photos are in lists of their own. */
export const newRefuel = {
  way: '2',
  payWay: '2',
  ticketWay: '3',
  oilType: '',
  oilName: '',
  fuelCardId: '',
  petrolStation: '',
  stationAddress: '',
  stationUrl: '',
  stationLongitude: '',
  stationLatitude: '',
  stationBrandCode: '',
  oliGunNum: '',
  fuelQuantity: '',
  unitPrice: '',
  expectedPrice: '',
  salePrice: '',
  price: '',
  fill: false,
  finishCheck: false,
  refuelDate: '',
  totalKil: '',
  totalConsumption: '',
  remark: '',
}
export type RefuelFields = typeof newRefuel

/** The form of a stored refuelling. */
export function refuelFields(refuel: Refuel): RefuelFields {
  const texts = Object.keys(newRefuel).map(field => [field, textOf(refuel[field as keyof Refuel])])
  const way = choiceOf(refuel.way)
  return {
    ...(Object.fromEntries(texts) as RefuelFields),
    way,
    payWay: choiceOf(refuel.payWay) || way,
    ticketWay: choiceOf(refuel.ticketWay),
    oilType: choiceOf(refuel.oilType),
    refuelDate: getDateStr(refuel.refuelDate),
    fill: same(refuel.fill, 1),
    finishCheck: same(refuel.finishCheck, 2),
  }
}

/** The fields that the forms send. Only cash payments can be claimed back; a stored one stays as it was agreed. */
export const sentFields = (fields: RefuelFields, formerWay = '') => ({
  ...fields,
  fill: fields.fill ? 1 : 2,
  finishCheck: fields.finishCheck && (same(fields.way, 1) || fields.way === formerWay) ? 2 : 1,
})

/** The name of a card: its issuer and its number. On a narrow phone, the number goes into the next line. */
export const cardName = ({ unitName, cardNum }: Pick<FuelCard, 'unitName' | 'cardNum'>) =>
  (unitName ? `${unitName}_\u200b` : '') + byFours(cardNum)

/** The text of the QR code with which a driver pays at a skid-mounted station. */
export const refuelQrCode = (id: string) => `pages/skidMounted/add?id=${id}`

/** The distance of a station as text. */
export function distanceText(kilometres: number) {
  if (kilometres <= 1) return `${(kilometres * 1000).toFixed()}m`
  const cut = Math.floor(kilometres * 100 + 1e-6) / 100
  return `${cut.toFixed(cut > 100 ? 0 : 1)}km`
}
