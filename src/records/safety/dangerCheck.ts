import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { same } from '@/utils/codes'

/** A project of a hazard check. A failed project is a hazard: one person removes it, and another one accepts that. */
export interface DangerCheckItem {
  id: string
  name?: string
  /** 1 合格, 0 不合格. */
  isEligible?: Value
  question?: string
  /** The addresses of the photos, joined by commas. */
  pirtureUrls?: string
  /** The person who removes the hazard, named when the check is confirmed, and what they have done. */
  amendUserId?: string
  amendUserName?: string
  answer?: string
  /** 1 通过, 0 不通过; below it, who has accepted it, and when. */
  acceptResult?: Value
  checkUserId?: string
  checkUserName?: string
  checkTime?: string
}

/** A hazard check of a person of the company and their vehicle. */
export interface DangerCheck {
  id: string
  code?: string
  /** See `dangerStates`. */
  status?: Value
  /** 2 周检查, 3 月检查, 4 其他. */
  category?: Value
  checkDay?: string
  checkUserId?: string
  checkUserName?: string
  checkSignUrl?: string
  checkedUserId?: string
  checkedUserName?: string
  checkedSignUrl?: string
  vehicleId?: string
  vehicleCode?: string
  driverUserId?: string
  driverName?: string
  remark?: string
  /** Missing in lists. */
  items?: DangerCheckItem[]
}

/** A check, as its form sends it. */
export interface DangerCheckForm {
  id?: string
  category: string
  checkDay: string
  checkUserId: string
  checkSignUrl: string
  checkedUserId: string
  vehicleId: string
  vehicleCode: string
  driverUserId: string
  driverName: string
  remark: string
  items: Required<Pick<DangerCheckItem, 'name' | 'isEligible' | 'question' | 'pirtureUrls'>>[]
}

/** The filters of a list of checks. */
export interface DangerCheckQuery {
  key: string
  category: string
  status: string
  /** 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
  checkTimeType: string
  checkStartDate: string
  checkEndDate: string
  useObject: ''
  reason: ''
  auditStatus: ''
}

export const checkCategories = [
  { id: '2', name: '周检查' },
  { id: '3', name: '月检查' },
  { id: '4', name: '其他' },
]

export const dangerStates: Record<string, { word: string; color: string }> = {
  1: { word: '待确认', color: '#f5b00c' },
  2: { word: '合格', color: '#00b386' },
  3: { word: '待整改', color: '#f5693a' },
  4: { word: '待验收', color: '#2f6bff' },
  5: { word: '验收通过', color: '#00b386' },
  6: { word: '验收未通过', color: '#e5484d' },
}

export const isHazard = ({ isEligible }: Pick<DangerCheckItem, 'isEligible'>) => same(isEligible, 0)
export const hazardsOf = ({ items }: Pick<DangerCheck, 'items'>) => (items ?? []).filter(isHazard)

export type DangerAction = '删除' | '编辑' | '签字确认' | '整改登记' | '验收登记'

/**
 * The actions of a check for this user, in the order of the detail. The inspected person signs it and removes the
 * hazards, which needs no right. Accepting that needs a right, and is done by another person.
 */
export function dangerActions(
  check: DangerCheck,
  user: Pick<User, 'userId' | 'permCodes'> | undefined,
): DangerAction[] {
  const { status, checkedUserId, items } = check
  const isIn = (...states: number[]) => states.some(state => same(state, status))
  const isInspected = same(checkedUserId, user?.userId)
  const hasHazards = !items || hazardsOf(check).length > 0
  return offered({
    删除: isIn(1) && holds(user, 'F11050304'),
    编辑: isIn(1) && holds(user, 'F11050303'),
    签字确认: isIn(1) && isInspected,
    整改登记: isIn(3, 6) && isInspected && hasHazards,
    验收登记: isIn(4) && holds(user, 'F11050308') && hasHazards,
  })
}
