import type { ApprovalStep } from '../../src/records/approvalStep'
import { ago } from '../clock'
import { companies, people } from './people'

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

/** What all documents of the approval centre have. */
export interface ApprovalDocument extends Flowing {
  id: string
  code: string
  createTime: string
  createName: string
  /** Who has been sent a copy. */
  copies?: string[]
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

interface Sample {
  companyId: string
  createBy: string
  /** Since when it is there. */
  days: number
  auditStatus: Flowing['auditStatus']
  agreed?: number
  approvers?: string[]
  /** Why it was refused. */
  remark?: string
}

/** How a sample document has come to its state: an hour lies between two steps. */
export function flowSince(now: Date, { days, remark = '', ...sample }: Sample) {
  const { companyId, createBy, auditStatus } = sample
  const all = sample.approvers ?? approvers[companyId]
  const agreed = sample.agreed ?? { 3: all.length, 5: 1 }[auditStatus as number] ?? 0
  const step = (userId: string, status: number, hours: number, remark = ''): ApprovalStep => {
    const { name, companyName } = people().find(person => person.userId === userId)!
    return { createName: name, companyName, createTime: ago(now, { days, hours: -hours }), status, remark }
  }
  const refusal = { 4: 5, 6: 4 }[auditStatus as number]
  const approvals = [
    ...(auditStatus > 1 ? [step(createBy, 1, 0)] : []),
    ...all.slice(0, agreed).map((userId, i) => step(userId, 3, i + 1)),
    ...(refusal ? [step(all[agreed], refusal, agreed + 1, remark)] : []),
  ]
  const { name: createName } = people().find(({ userId }) => userId === createBy)!
  return { ...sample, agreed, approvals, createName, createTime: ago(now, { days }) }
}
