import type { SettlementForm } from '../../src/records/repairs/shopJob'
import { type Flowing, flowSince } from './approvers'

/** The application or the settlement of a job. Each has its own approval. */
export type JobDocument = Flowing & { createTime: string }

/** The work of a shop on a vehicle. Its state follows from that of its documents. */
export interface StoredJob {
  id: string
  code: string
  companyId: string
  createBy: string
  driverId: string
  application: JobDocument
  settlement?: JobDocument
  /** The shop that does the work. An approver chooses it, or the settlement. */
  unitId: string
  repairMethod: number
  bill?: Omit<SettlementForm<never>, 'id' | 'projects' | 'unitId' | 'repairMethod' | 'changType'>
}

interface Sample {
  companyId: string
  createBy: string
  /** The age of the job in days. */
  days: number
  /** The two states, as the detail shows them. */
  status: 1 | 2 | 3 | 4 | 5 | 6
  auditStatus: Flowing['auditStatus']
  /** The reason for a refusal. */
  remark?: string
}

/** The documents of a sample job. The settlement comes a day after the application. */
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
