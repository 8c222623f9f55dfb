import type { ApprovalStep } from '../../src/records/approvalStep'
import { ago } from '../clock'
import { companies, people } from './people'

/** A document on which approvers decide one after the other. */
export interface Flowing {
  companyId: string
  createBy: string
  /** 1 待提交, 2 待审批, 3 已通过, 4 已拒绝, 5 审批中, 6 已驳回. */
  auditStatus: 1 | 2 | 3 | 4 | 5 | 6
  /** The number of approvers who have agreed. */
  agreed: number
  approvals: ApprovalStep[]
  /** The user ids of its approvers, if they aren't those of its company. */
  approvers?: string[]
}

/** The fields that all documents of the approval centre have. */
export interface ApprovalDocument extends Flowing {
  id: string
  code: string
  createTime: string
  createName: string
  /** The user ids of the people who got a copy. */
  copies?: string[]
}

/** The approvers of each company, in their order: first the manager, then the dispatcher. */
export const approvers: Record<string, string[]> = {
  [companies.carrier.id]: ['3', '14'],
  [companies.otherCarrier.id]: ['7'],
  [companies.trader.id]: ['1'],
  [companies.refinery.id]: ['2'],
  // the platform's staff decide on applications of companies
  [companies.platform.id]: ['5', '18'],
}

interface Sample {
  companyId: string
  createBy: string
  /** The age of the document in days. */
  days: number
  auditStatus: Flowing['auditStatus']
  agreed?: number
  approvers?: string[]
  /** The reason for a refusal. */
  remark?: string
}

/** The history of a sample document. There is an hour between two steps. */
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
