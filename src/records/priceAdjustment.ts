import type { Approvable } from './approval'
import type { ApprovalStep } from './approvalStep'
import type { Value } from './vehicle'

/** An application for a new price of the platform's fuel: at one of its stations, or for one company. */
export interface PriceAdjustment extends Approvable {
  id: string
  code?: string
  createTime?: string
  createName?: string
  /** 1 站点调价, 2 用户调价. */
  type?: Value
  /** The station or the company. */
  useObjectId?: string
  useObject?: string
  goodsId?: string
  goodsName?: string
  /** Yuan a litre: the national standard, and the platform's own. */
  internationalOilPrice?: Value
  price?: Value
  /** 1 at once, 0 from `executeTime` on. */
  isImmediately?: Value
  executeTime?: string
  /** 1 until `endTime`, 2 for so many litres. */
  executeWay?: Value
  endTime?: string
  litre?: Value
  reason?: string
  /** Addresses joined by commas. */
  pictureUrls?: string
  approves?: ApprovalStep[]
}
