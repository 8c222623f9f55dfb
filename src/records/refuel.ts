import type { Value } from './vehicle'

/** What the forms send of a refuelling. Amounts are texts with at most two decimals. */
export interface RefuelForm {
  /** Empty for a new one. */
  id: string
  /** 1 现金加油, 2 油卡加油, 3 Dravik加油. */
  way: Value
  /** The same as the way for 1 and 2; for 3 it is 3 加油码 or 4 漏单补单. */
  payWay: Value
  oilType: string
  oilName: string
  fuelCardId: string
  petrolStation: string
  stationAddress: string
  stationUrl: string
  stationLongitude: Value
  stationLatitude: Value
  /** The map service's code for the kind of station; empty for the platform's own. */
  stationBrandCode: string
  /** One of the platform's stations, and its kind: 1 with a shop, 2 skid-mounted. */
  siId?: string
  stationType?: Value
  oliGunNum: string
  fuelQuantity: Value
  unitPrice: Value
  /** To pay, the discount, and what was paid. */
  expectedPrice: Value
  salePrice: Value
  price: Value
  /** 1 不开票, 2 电子发票, 3 集中开票. */
  ticketWay: Value
  /** 1: the tank was filled up. */
  fill: Value
  /** 2: an expense claim is made from it. */
  finishCheck: Value
  vehicleId: string
  vehicleCode: string
  driverId: string
  driverName: string
  driverMobile: string
  dispatchBatchId: string
  /** Day and minute. */
  refuelDate: string
  totalKil: Value
  totalConsumption: Value
  remark: string
  receiptUrlList: string[]
  apparatusUrlList: string[]
  /** Where a driver has registered it. */
  latitude?: Value
  longitude?: Value
}

/** One refuelling of one vehicle. */
export interface Refuel extends Partial<Omit<RefuelForm, 'id'>> {
  id: string
  code?: string
  createTime?: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  auditStatus?: Value
  dispatchBatchCode?: string
  /** The expense claim that was made from it. */
  finishCheckId?: string
  finishCheckCode?: string
  oilTypeName?: string
  fuelCardNum?: string
  unitName?: string
  /** Distance and consumption since the last one, and what the tank's sensor has measured. */
  kil?: Value
  consumeQuantity?: Value
  driverConsume?: Value
  fuelConsumption?: Value
  /** The driver's name in lists. */
  driver?: string
}

/** A station of the platform's own brand. */
export interface BrandStation {
  stationId: string
  stationName: string
  address?: string
  logo?: string
  lng?: Value
  lat?: Value
  /** 1 with a shop, 2 skid-mounted. */
  type?: Value
  /** Kilometres from the asked point. */
  distance?: Value
  /** Diesel, yuan a litre. */
  price?: Value
}
