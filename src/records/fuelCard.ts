import { same } from '@/utils/codes'
import { textOrDash } from '@/utils/format'
import type { Movement } from './movement'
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

/** One that is closed or reported lost pays nothing. */
export const canPay = ({ status }: FuelCard) => !same(status, 2) && !same(status, 3)

/** What the form sends of a card. */
export interface FuelCardForm {
  /** None for a new one. */
  id?: string
  cardNum: string
  type: Value
  unitId: string
  category: Value
  vehicleId: string
  vehicleCode: string
  driverId: string
  driverName?: string
  parentId: string
  remark: string
  thresholdValue: string
}

/** An entry on an oil card. */
export interface FuelCardTransaction {
  type?: Value
  /** With its sign. */
  price?: Value
  balance?: Value
  createTime?: string
}

const words: Record<string, string> = { 1: '油卡充值', 2: '油卡分配', 3: '油卡圈回', 4: '油卡加油', 5: '加油撤单' }

export const cardMovement = ({ type, price, balance, createTime = '' }: FuelCardTransaction): Movement => ({
  word: words[type ?? ''],
  price,
  balance: `油卡余额 ${textOrDash(balance)}`,
  time: createTime,
  month: createTime.slice(0, 7),
})
