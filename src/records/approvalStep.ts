import { same } from '@/utils/codes'

/** One entry in the approval history of a document. */
export interface ApprovalStep {
  /** Who submitted or decided it. */
  createName?: string
  companyName?: string
  createTime?: string
  /** 1 提交申请, 2 待审批, 3 通过, 4 驳回, 5 拒绝. */
  status?: number | string
  /** The remark: contracts and expense claims have it under `remark`, as they do in the decision itself. */
  content?: string
  remark?: string
}

/** Whether somebody has acted. A step that waits has no moment yet, if its kind has no state. */
export const isDone = ({ status, createTime }: ApprovalStep) => (status ? !same(status, 2) : !!createTime)

/** The word and the colour of what a step has come to. */
export const approvalResults: Record<string, { word: string; color: string }> = {
  1: { word: '提交申请', color: '#3481ed' },
  2: { word: '待审批', color: '#f5b00c' },
  3: { word: '通过', color: '#00b386' },
  4: { word: '驳回', color: '#f5a46e' },
  5: { word: '拒绝', color: '#ee3f3f' },
}
