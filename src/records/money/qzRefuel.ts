import type { Value } from '@/records/record'
import { ticketId } from '@/records/sites/queue'
import type { User } from '@/records/user'
import { same } from '@/utils/codes'

/** A tank of a skid-mounted station. */
export interface QzPot {
  id: string
  number: string
}

/** Which served refuellings a list shows: an empty text filters nothing. */
export interface QzRefuelQuery {
  stationId: string
  auditStatus: string
  refueEndDate: string
  refuelStartDate: string
  /** As in the query of all refuellings. */
  refuelDateType: string
  /** Part of the number, the company or the plate. */
  key: string
}

/* Refuellings at the platform's skid-mounted stations: a driver shows the code of one, and the staff there serve it. */

/** A refuelling that a driver has registered, as whoever serves it sees it. */
export interface ShownRefuel {
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
  companyName?: string
  /** The driver's oil account, from which it is paid, and what that holds. */
  driverOilCode?: string
  driverOilPrice?: Value
  stationName?: string
  goodsId?: string
  /** Yuan a litre. */
  price?: Value
  fuelQuantity?: Value
}

/** What the staff add to it. */
export interface ServedRefuel {
  id: string
  potId: string
  potName: string
  remark: string
  /** Addresses joined by commas. */
  pictureUrlList: string
}

/** A refuelling that has been served. */
export interface QzRefuel {
  id: string
  code?: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  auditStatus?: Value
  refuelDate?: string
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
  companyName?: string
  driverOilCode?: string
  petrolStation?: string
  oilName?: string
  /** Yuan a litre. */
  unitPrice?: Value
  fuelQuantity?: Value
  /** The amount. */
  price?: Value
  qzRemark?: string
  qzPictureUrlList?: string[]
}

/** The refuelling for which a driver shows this code. A ticket for a queue looks alike, and is none. */
export function shownRefuelId(code: string) {
  const [, query = '', ...more] = code.split('?')
  return more.length || ticketId(code) ? undefined : query.split('=')[1] || undefined
}

export type QzRefuelAction = '删除' | '审批'

/** What the detail of a served refuelling offers this user. */
export function qzRefuelActions({ auditStatus }: QzRefuel, user: User | undefined) {
  const offered: [QzRefuelAction, state: number, code: string][] = [
    ['删除', 3, 'F12020404'],
    ['审批', 1, 'F12020405'],
  ]
  return offered
    .filter(([, state, code]) => same(auditStatus, state) && user?.permCodes?.includes(code))
    .map(([action]) => action)
}
