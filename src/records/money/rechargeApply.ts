import { storage } from '@/phone/storage'
import { holds, offered } from '@/records/actions'
import { type Approvable, Approval } from '@/records/approval'
import type { ApprovalStep } from '@/records/approvalStep'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { shows } from '@/utils/alike'
import { same } from '@/utils/codes'

/** An application for a recharge, as its form sends it. */
export interface RechargeApplyForm {
  id?: string
  /** The company that has issued the card. */
  unitId: string
  fuelCardId: string
  applyPrice: string
  remark: string
  /** The addresses of the photos. */
  pitureUrlLists: string[]
}

/** An application for money on a company's main oil card. */
export interface RechargeApply extends Approvable {
  id: string
  code?: string
  /** 1 待充值, 2 已充值. */
  status?: Value
  unitId?: string
  unitName?: string
  brandLogoUrl?: string
  fuelCardId?: string
  fuelCardNum?: string
  /** The balance at the application, and after the recharge. */
  beforePrice?: Value
  afterPrice?: Value
  applyPrice?: Value
  remark?: string
  pitureUrlList?: string[]
  createTime?: string
  createName?: string
  /** The department of the applicant. */
  postName?: string
  approves?: ApprovalStep[]
}

/** The recharge that was made for an application. */
export interface Recharge {
  id: string
  rechargeTime: string
  price: string
  /** The number of the remittance. */
  code: string
  remark: string
}

/** The filters of a list of applications. */
export interface RechargeApplyQuery {
  auditStatus: string
  unitId: string
  code: string
  /** 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
  applyTimeType: string
  startTime: string
  endTime: string
  fuelCardNum: string
  /** 1 待充值, 2 已充值. */
  status?: string
}

export type RechargeAction = '修改' | '撤回' | '审批' | '撤销审批' | '充值' | '删除'

/** The actions of an application for this user. After the recharge, there are none. */
export function rechargeActions(apply: RechargeApply, user: Pick<User, 'permCodes'> | undefined): RechargeAction[] {
  const { auditStatus, status } = apply
  if (same(status, 2)) return []
  return offered({
    修改: Approval(apply, 1),
    撤回: Approval(apply, 2),
    审批: Approval(apply, 3),
    撤销审批: Approval(apply, 4),
    充值: same(auditStatus, 3) && holds(user, 'F07010304'),
    删除: Approval(apply, 5),
  })
}

/** Whether an application in a list is the one that this user's form has sent. */
export const isRechargeOf = (apply: RechargeApply, sent: RechargeApplyForm) =>
  shows(apply, { createBy: storage.get('userId') }, 'createBy') &&
  shows(apply, sent, 'unitId', 'fuelCardId', 'applyPrice', 'remark')
