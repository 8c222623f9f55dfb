import type { SettlementForm } from '../../src/records/repairs/shopJob'
import { type Flowing, flowSince } from './approvers'

/** What its approvers decide on: first the application, then the settlement. */
export type JobDocument = Flowing & { createTime: string }

/** Work that a shop does to a vehicle. Its state is that of its documents. */
export interface StoredJob {
  id: string
  code: string
  companyId: string
  createBy: string
  driverId: string
  application: JobDocument
  settlement?: JobDocument
  /** Who does the work: chosen by an approver, or with the settlement. */
  unitId: string
  repairMethod: number
  bill?: Omit<SettlementForm<never>, 'id' | 'projects' | 'unitId' | 'repairMethod' | 'changType'>
}

interface Sample {
  companyId: string
  createBy: string
  /** Since when it is there. */
  days: number
  /** As the detail tells them. */
  status: 1 | 2 | 3 | 4 | 5 | 6
  auditStatus: Flowing['auditStatus']
  /** Why it was sent back. */
  remark?: string
}

/** The documents of a sample job: the settlement comes a day after the application. */
export function documentsSince(now: Date, { status, auditStatus, days, remark, ...who }: Sample) {
  const document = (state: Flowing['auditStatus'], since: number): JobDocument => {
    const isBack = state === 1 && !!remark
    const flow = flowSince(now, { ...who, days: since, remark, auditStatus: isBack ? 6 : state })
    return isBack ? { ...flow, auditStatus: 1 } : flow
  }
  const isSettled = status === 4 || status === 5
  return {
    ...who,
    application: isSettled ? document(3, days) : document(auditStatus, days),
    settlement: isSettled ? document(auditStatus, days - 1) : undefined,
  }
}
