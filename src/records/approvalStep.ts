import { same } from '@/utils/codes'
import type { Value } from './record'

/** One entry in the approval history of a document. */
export interface ApprovalStep {
  /** The person who submitted or decided. */
  createName?: string
  companyName?: string
  createTime?: string
  /** 1 提交申请, 2 待审批, 3 通过, 4 驳回, 5 拒绝. */
  status?: Value
  /** The remark. Contracts and expense claims have it in `remark`. */
  content?: string
  remark?: string
}

/** Whether a step has been taken. Steps of some documents have no state: these count as taken once they have a time. */
export const isDone = ({ status, createTime }: ApprovalStep) => (status ? !same(status, 2) : !!createTime)

/** The word and the colour of each result. */
export const approvalResults: Record<string, { word: string; color: string }> = {
  1: { word: '提交申请', color: '#3481ed' },
  2: { word: '待审批', color: '#f5b00c' },
  3: { word: '通过', color: '#00b386' },
  4: { word: '驳回', color: '#f5a46e' },
  5: { word: '拒绝', color: '#ee3f3f' },
}
