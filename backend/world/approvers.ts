import type { ApprovalStep } from '../../src/records/approvalStep'
import { companies } from './people'

/** What approvers decide on, one after the other. */
export interface Flowing {
  companyId: string
  createBy: string
  /** 1 待提交, 2 待审批, 3 已通过, 4 已拒绝, 5 审批中, 6 已驳回. */
  auditStatus: 1 | 2 | 3 | 4 | 5 | 6
  /** How many approvers have agreed. */
  agreed: number
  approvals: ApprovalStep[]
  /** Who decides on it, where it isn't its company's approvers. */
  approvers?: string[]
}

/** Who decides on what a company's people apply for, in turn: the manager, then the dispatcher. */
export const approvers: Record<string, string[]> = {
  [companies.carrier.id]: ['3', '14'],
  [companies.otherCarrier.id]: ['7'],
  [companies.trader.id]: ['1'],
  [companies.refinery.id]: ['2'],
  // the platform's staff decide on what companies ask of it
  [companies.platform.id]: ['5', '18'],
}
