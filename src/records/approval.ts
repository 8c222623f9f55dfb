import { storage } from '@/phone/storage'
import { same } from '@/utils/codes'
import type { Value } from './record'

/** A document that goes through an approval. */
export interface Approvable {
  /** 1 待提交, 2 待审批, 3 已通过, 4 已拒绝, 5 审批中, 6 已驳回. */
  auditStatus?: Value
  createBy?: string
  approveCurrentUserId?: string
  approveBeforeUserId?: string
}

/** The word and the colour of each state. */
export const approvalStates: Record<string, { word: string; color: string }> = {
  1: { word: '待提交', color: '#a8a8a8' },
  2: { word: '待审批', color: '#f5b00c' },
  3: { word: '已通过', color: '#00b386' },
  4: { word: '已拒绝', color: '#e63e3e' },
  5: { word: '审批中', color: '#3481ed' },
  6: { word: '已驳回', color: '#e63e3e' },
}

/** An approver's decision: 3 it passes, 4 it goes back to its maker, 5 it is refused. */
export type Decision = 3 | 4 | 5

/** A decision, as most documents send it. */
export interface SentDecision {
  id: string
  status: Decision
  /** The remark. */
  content: string
}

/** The states in which a document can be edited, withdrawn, approved, taken back or deleted, and by whom. */
const rules: Record<number, { states: number[]; who: 'createBy' | 'approveCurrentUserId' | 'approveBeforeUserId' }> = {
  1: { states: [1, 6], who: 'createBy' },
  2: { states: [2, 5], who: 'createBy' },
  3: { states: [2, 5], who: 'approveCurrentUserId' },
  4: { states: [3, 5], who: 'approveBeforeUserId' },
}
const deletion = { states: [1, 4], who: 'createBy' } as const

/** Whether the logged-in user may do this: 1 edit, 2 withdraw, 3 approve, 4 cancel an approval, 5 delete. */
export function Approval(document: Approvable, action: number) {
  const { states, who } = rules[action] ?? deletion
  return states.some(state => same(state, document.auditStatus)) && same(document[who], storage.get('userId'))
}
