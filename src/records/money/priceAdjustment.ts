import { storage } from '@/phone/storage'
import { holds, offered } from '@/records/actions'
import { type Approvable, Approval, approvalStates } from '@/records/approval'
import type { ApprovalStep } from '@/records/approvalStep'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { shows } from '@/utils/alike'
import { isFilled, isPositive } from '@/utils/amounts'
import { same } from '@/utils/codes'
import { at, type Check } from '@/utils/validate'

/** The filters of a list of applications for a new price; empty text for all. */
export interface AdjustmentQuery {
  auditStatus: string
  /** 1 站点调价, 2 用户调价. */
  type: string
  /** The name of the station or company. */
  useObject: string
  /** The period, as in the filters of refuellings. */
  createDateType: string
  createStartTime: string
  createEndTime: string
}

/** An application for a new fuel price: at one of the platform's stations, or for one company. */
export interface PriceAdjustment extends Approvable {
  id: string
  code?: string
  createTime?: string
  createName?: string
  /** 1 站点调价, 2 用户调价. */
  type?: Value
  /** The id of the station or the company. */
  useObjectId?: string
  useObject?: string
  goodsId?: string
  goodsName?: string
  /** The national standard price and the platform's own, in yuan a litre. */
  internationalOilPrice?: Value
  price?: Value
  /** 1 valid at once, 0 from `executeTime` on. */
  isImmediately?: Value
  executeTime?: string
  /** 1 valid until `endTime`, 2 for a number of litres. */
  executeWay?: Value
  endTime?: string
  litre?: Value
  reason?: string
  /** The addresses of the photos, joined by commas. */
  pictureUrls?: string
  approves?: ApprovalStep[]
}

/** The price to change: of a station (type 1) or a company (2). */
export interface PricedObject {
  pickType: 1 | 2
  useObjectId: string
  stationName: string
  goodsId: string
}

/** The form of a new application. Its photos are in a list of their own. */
export const newAdjustment = {
  /** The name of the station or company. */
  companyName: '',
  endTime: '',
  executeTime: '',
  internationalOilPrice: '',
  type: '1',
  isImmediately: '1',
  executeWay: '1',
  goodsId: '',
  reason: '',
  litre: '',
  useObjectId: '',
  price: '',
}
export type AdjustmentFields = typeof newAdjustment
export type AdjustmentForm = AdjustmentFields & { pictureUrls: string }

/** The form of a stored application. */
export function adjustmentFields(adjustment: PriceAdjustment): AdjustmentFields {
  const texts = Object.keys(newAdjustment).map(field => [
    field,
    String(adjustment[field as keyof PriceAdjustment] ?? ''),
  ])
  return { ...(Object.fromEntries(texts) as AdjustmentFields), companyName: adjustment.useObject ?? '' }
}

/**
 * Whether all fields are filled in that this kind of application needs. In a stored one, the station or company and the
 * fuel can't be changed: they stay as they are.
 */
export function isAdjustmentReady(form: AdjustmentFields, isStored = false) {
  const { type, isImmediately, executeWay } = form
  const needed: (keyof AdjustmentFields)[] = ['price', 'isImmediately']
  if (!isStored) needed.push('useObjectId', 'companyName', 'goodsId')
  if (isImmediately === '0') needed.push('executeTime')
  if (type === '2') needed.push('executeWay', executeWay === '2' ? 'litre' : 'endTime')
  return needed.every(field => isFilled(form[field]))
}

/** A price of 0 would give the fuel away. */
export const adjustmentChecks: Check<AdjustmentFields>[] = [
  at('Dravik价(元/升)', ({ price }) => !isPositive(price) && '请输入Dravik油价'),
  at(
    '数量(升)',
    ({ type, executeWay, litre }) => type === '2' && executeWay === '2' && !isPositive(litre) && '请输入数量',
  ),
]

/** Whether an application in a list is the one that this user's form has sent. */
export const isAdjustmentOf = (adjustment: PriceAdjustment, sent: AdjustmentForm) =>
  shows(adjustment, { createBy: storage.get('userId') }, 'createBy') &&
  shows(adjustment, sent, 'type', 'useObjectId', 'goodsId', 'price', 'isImmediately', 'endTime', 'litre', 'reason')

export const adjustmentKinds: Record<string, string> = { 1: '站点调价', 2: '用户调价' }
export const adjustmentStates: typeof approvalStates = {
  ...approvalStates,
  5: { ...approvalStates[5], word: '审核中' },
}

export type AdjustmentAction = '撤回' | '修改' | '审批' | '撤销审核' | '发起审批' | '删除'

/** The actions of an application for this user. */
export function adjustmentActions(adjustment: PriceAdjustment, user: Pick<User, 'permCodes'> | undefined) {
  const isIn = (...states: number[]) => states.some(state => same(state, adjustment.auditStatus))
  return offered({
    撤回: isIn(2, 5),
    修改: isIn(1, 6) && holds(user, 'F12030403'),
    审批: Approval(adjustment, 3),
    撤销审核: Approval(adjustment, 4),
    发起审批: isIn(1),
    删除: Approval(adjustment, 5) && holds(user, 'F12030404'),
  })
}
