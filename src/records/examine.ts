import type { Value } from './record'

/** A document in the lists of the approval centre. Its id is unique only within its kind. */
export interface ApproveDocument {
  /** See `documentKinds`. */
  documentType?: Value
  documentId: string
  status?: Value
  applyUserName?: string
  createTime?: string
  /** "金额：￥20；…": labels with their values. */
  content?: string
}

/** The filters of a list in the approval centre. */
export interface ExamineQuery {
  /** 1 the user's own documents, 2 those that wait for the user, 3 those that the user has decided on, 4 copies. */
  myStatus: string
  documentType: string
  documentCode: string
  /** 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
  createTimeType: string
  createStartTime: string
  createEndTime: string
  /** The maker of the documents, in lists of other people's. */
  applyUserId?: string
  /** The state, in the list of the user's own documents. */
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

/** The word and the colour of each state. 已驳回 is missing: documents that were sent back wait to be submitted again. */
export const documentStates: Record<string, { word: string; color: string }> = {
  1: { word: '待提交', color: '#a8a8a8' },
  2: { word: '待审批', color: '#f5b00c' },
  3: { word: '已通过', color: '#3481ed' },
  4: { word: '已拒绝', color: '#e63e3e' },
  5: { word: '审批中', color: '#3481ed' },
}

/** The lines of a document in a list, with its amounts marked. Missing values come as the text "null". */
export const linesOf = ({ content }: ApproveDocument) =>
  (content ?? '')
    .split('；')
    .filter(Boolean)
    .map(entry => entry.split('：').map(part => (part === 'null' ? '' : part)))
    .map(([label, value = '']) => ({ label, value, isAmount: /￥|金额|价/.test(label + value) }))
