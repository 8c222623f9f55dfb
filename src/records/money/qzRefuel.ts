import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import { reviewState } from '@/records/review'
import { ticketId } from '@/records/sites/queue'
import type { User } from '@/records/user'
import { same } from '@/utils/codes'

/** A tank of a skid-mounted station. */
export interface QzPot {
  id: string
  number: string
}

/** The filters of a list of served refuellings; empty text for all. */
export interface QzRefuelQuery {
  stationId: string
  auditStatus: string
  refueEndDate: string
  refuelStartDate: string
  /** The period, as in the filters of all refuellings. */
  refuelDateType: string
  /** A part of the number, the company or the plate. */
  key: string
}

/* Refuellings at the platform's skid-mounted stations. A driver shows a QR code, and the staff there serve the fuel. */

/** A refuelling that a driver has registered, as the station's staff see it. */
export interface ShownRefuel {
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
  companyName?: string
  /** The driver's oil account, which pays, and its balance. */
  driverOilCode?: string
  driverOilPrice?: Value
  stationName?: string
  goodsId?: string
  /** The price in yuan a litre. */
  price?: Value
  fuelQuantity?: Value
}

/** What the staff fill in when they serve it. */
export interface ServedRefuel {
  id: string
  potId: string
  potName: string
  remark: string
  /** The addresses of the photos, joined by commas. */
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
  /** The price in yuan a litre. */
  unitPrice?: Value
  fuelQuantity?: Value
  /** The total in yuan. */
  price?: Value
  qzRemark?: string
  qzPictureUrlList?: string[]
}

/** The refuelling of a driver's QR code. Undefined for other codes; the ticket of a queue looks similar. */
export function shownRefuelId(code: string) {
  const [, query = '', ...more] = code.split('?')
  return more.length || ticketId(code) ? undefined : query.split('=')[1] || undefined
}

export type QzRefuelAction = '删除' | '审批'

/** The actions on the detail of a served refuelling for this user. */
export function qzRefuelActions({ auditStatus }: QzRefuel, user: User | undefined) {
  return offered({
    删除: same(auditStatus, 3) && holds(user, 'F12020404'),
    审批: same(reviewState(auditStatus), 1) && holds(user, 'F12020405'),
  })
}
