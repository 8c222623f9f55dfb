import { storage } from '@/phone/storage'
import { offered } from '@/records/actions'
import type { SentDecision } from '@/records/approval'
import type {
  AccountApply,
  CapitalRechargeApply,
  Contract,
  Statement,
  ThirdRechargeApply,
} from '@/records/approvalDocuments'
import type { PriceAdjustment } from '@/records/money/priceAdjustment'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'

/** All fields of the documents in the approval detail. */
export type Examined = AccountApply & CapitalRechargeApply & ThirdRechargeApply & PriceAdjustment & Contract & Statement

interface Kind {
  /** The field with the state of the approval. */
  state: 'auditStatus' | 'status' | 'settlementStatus'
  steps: 'approves' | 'approvals'
  /** States in which the current approver can decide, and below it states in which the last one can take that back. */
  deciding: readonly number[]
  decided: readonly number[]
  /** Both are possible only while the document's `status` is 1. */
  untilDone?: true
  read: (asked: { id: string }) => Promise<Partial<Examined> | undefined>
  decide: (decision: SentDecision) => Promise<unknown>
  takeBack?: (asked: { id: string }) => Promise<unknown>
}

const application = { state: 'auditStatus', steps: 'approves', deciding: [2, 5], decided: [3, 5] } as const
const settlement = { state: 'status', steps: 'approvals', deciding: [2, 3] } as const

/** The documents of the approval detail, by kind. */
export const documentKinds: Record<string, Kind> = {
  3: {
    ...application,
    untilDone: true,
    read: api.applyDetail,
    decide: api.applyDeal,
    takeBack: api.accountApplyCancel,
  },
  // an approved remittance has been credited, so its approval can't be taken back
  4: { ...application, decided: [], read: api.rechargeApplyDetail, decide: api.rechargeApplyDeal },
  5: {
    ...application,
    untilDone: true,
    read: api.thirdRechargeApplyDetail,
    decide: api.thirdRechargeApplyDeal,
    takeBack: api.thirdRechargeApplyCancel,
  },
  6: { ...application, read: api.adjustmentApplyDetail, decide: api.oilApplyDeal, takeBack: api.oilApplyCancel },
  11: {
    ...settlement,
    decided: [3, 4],
    read: api.contractDetail,
    decide: ({ content, ...decision }) => api.contractDeal({ ...decision, remark: content }),
    takeBack: api.contractCancel,
  },
  12: {
    ...settlement,
    decided: [4],
    read: api.statementDetail,
    decide: api.statementDeal,
    takeBack: api.statementCancel,
  },
  13: {
    ...settlement,
    state: 'settlementStatus',
    decided: [3],
    read: api.statementExpendDetail,
    decide: api.statementExpendDeal,
    takeBack: api.statementExpendCancel,
  },
}

export type ExamineAction = '撤销审批' | '审批'

/** The steps of a document for this user. */
export function examineActions(kind: Kind, record: Partial<Examined>): ExamineAction[] {
  const { status, approveBeforeUserId, approveCurrentUserId } = record
  const user = storage.get('userId')
  const isIn = (states: readonly number[]) => states.some(state => same(state, record[kind.state]))
  const isOpen = !kind.untilDone || same(status, 1)
  return offered({
    撤销审批: isOpen && isIn(kind.decided) && same(approveBeforeUserId, user),
    审批: isOpen && isIn(kind.deciding) && same(approveCurrentUserId, user),
  })
}

/** A text that changes with each step of the approval, even if the same approver takes several in a row. */
export const standOf = (kind: Kind, record: Partial<Examined> = {}) =>
  JSON.stringify(
    [record[kind.state], record.approveBeforeUserId, record.approveCurrentUserId, record[kind.steps]],
    (_, value) => (typeof value === 'number' ? String(value) : value),
  )
