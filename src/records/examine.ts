import { storage } from '@/phone/storage'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { SentDecision } from './approval'
import type { AccountApply, CapitalRechargeApply, Contract, Statement, ThirdRechargeApply } from './approvalDocuments'
import type { PriceAdjustment } from './money/priceAdjustment'
import type { Value } from './fleet/vehicle'

/** A document in the lists of the approval centre. Only kind and id together tell it from the others. */
export interface ApproveDocument {
  /** See `documentKinds`. */
  documentType?: Value
  documentId: string
  status?: Value
  applyUserName?: string
  createTime?: string
  /** "金额：￥20；…": a label and a value each. */
  content?: string
}

/** Which documents a list of the centre shows. */
export interface ExamineQuery {
  /** 1 the user's own, 2 those that wait for the user, 3 those that the user has decided on, 4 copies. */
  myStatus: string
  documentType: string
  documentCode: string
  /** 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
  createTimeType: string
  createStartTime: string
  createEndTime: string
  /** Of others' documents, who has made them. */
  applyUserId?: string
  /** Of the own ones, their state. */
  status?: string
}

export const documentKinds: Record<string, string> = {
  1: '费用报销',
  2: '油卡充值',
  3: '申请开户',
  4: '账户充值',
  5: '第三方充值申请',
  6: '撬装油价调整申请',
  7: '维保申请',
  8: '维保结算',
  9: '轮胎更换申请',
  10: '轮胎更换结算',
  11: '合同申请',
  12: '对账单申请',
  13: '付款单申请',
}

/** The lists have no 已驳回: what was sent back waits to be handed in again. */
export const documentStates: Record<string, { word: string; color: string }> = {
  1: { word: '待提交', color: '#a8a8a8' },
  2: { word: '待审批', color: '#f5b00c' },
  3: { word: '已通过', color: '#3481ed' },
  4: { word: '已拒绝', color: '#e63e3e' },
  5: { word: '审批中', color: '#3481ed' },
}

/** The lines of a document in a list, its amounts marked. What a service had nothing for reads "null". */
export const linesOf = ({ content }: ApproveDocument) =>
  (content ?? '')
    .split('；')
    .filter(Boolean)
    .map(entry => entry.split('：').map(part => (part === 'null' ? '' : part)))
    .map(([label, value = '']) => ({ label, value, isAmount: /￥|金额|价/.test(label + value) }))

/** What the approval detail shows and decides on. */
export type Examined = AccountApply & CapitalRechargeApply & ThirdRechargeApply & PriceAdjustment & Contract & Statement

interface Kind {
  /** The field that tells how far its approval has come. */
  state: 'auditStatus' | 'status' | 'settlementStatus'
  steps: 'approves' | 'approvals'
  /** In which states the one whose turn it is decides, and the one who did so last can take that back. */
  deciding: readonly number[]
  decided: readonly number[]
  /** Neither once its `status` isn't 1 any more. */
  untilDone?: true
  read: (asked: { id: string }) => Promise<Partial<Examined> | undefined>
  decide: (decision: SentDecision) => Promise<unknown>
  takeBack?: (asked: { id: string }) => Promise<unknown>
}

const application = { state: 'auditStatus', steps: 'approves', deciding: [2, 5], decided: [3, 5] } as const
const settlement = { state: 'status', steps: 'approvals', deciding: [2, 3] } as const

/** The documents that are decided on in the approval detail, by their kind. */
export const examined: Record<string, Kind> = {
  3: {
    ...application,
    untilDone: true,
    read: api.applyDetail,
    decide: api.applyDeal,
    takeBack: api.accountApplyCancel,
  },
  // the money has been credited by then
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

/** What a document offers this user. */
export function examineActions(kind: Kind, record: Partial<Examined>): ExamineAction[] {
  const { status, approveBeforeUserId, approveCurrentUserId } = record
  const user = storage.get('userId')
  const isIn = (states: readonly number[]) => states.some(state => same(state, record[kind.state]))
  const offered: [ExamineAction, boolean][] = [
    ['撤销审批', isIn(kind.decided) && same(approveBeforeUserId, user)],
    ['审批', isIn(kind.deciding) && same(approveCurrentUserId, user)],
  ]
  return offered.filter(([, is]) => is && (!kind.untilDone || same(status, 1))).map(([action]) => action)
}

/** How far the approval of a document has come: differs after every step, also where one person has two in a row. */
export const standOf = (kind: Kind, record: Partial<Examined> = {}) =>
  JSON.stringify(
    [record[kind.state], record.approveBeforeUserId, record.approveCurrentUserId, record[kind.steps]],
    (_, value) => (typeof value === 'number' ? String(value) : value),
  )
