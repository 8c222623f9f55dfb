import type { Value } from './vehicle'

/** An oil card of a company. A main card feeds its sub cards, which belong to vehicles and drivers. */
export interface FuelCard {
  id: string
  cardNum: string
  /** 1 主卡, 2 副卡. */
  type?: Value
  /** The main card of a sub card. */
  parentId?: string
  parentCardNum?: string
  parentPrice?: Value
  /** 1 正常, 2 注销, 3 挂失. */
  status?: Value
  /** 1 专用卡, 2 共享卡. */
  category?: Value
  unitId?: string
  unitName?: string
  unitLogoUrl?: string
  /** The balance. */
  price?: Value
  childrenNum?: Value
  thresholdValue?: Value
  vehicleId?: string
  vehicleCode?: string
  driverId?: string
  driverName?: string
  remark?: string
}

/** A driver's oil account with the platform. */
export interface DriverOil {
  id: string
  code?: string
  /** The balance. */
  price?: Value
}
