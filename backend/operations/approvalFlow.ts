import { same } from '../../src/utils/codes'
import { assign } from '../../src/utils/fields'
import { type Call, Refused } from '../call'
import { approvers, type Flowing } from '../world/approvers'

const changedMessage = '单据状态已变更，请刷新后重试'
/** The user ids of a document's approvers, in their order. */
export const approversOf = (document: Flowing) => document.approvers ?? approvers[document.companyId] ?? []

/** The approver who has to decide now, and below it the one who has decided last. */
export const approverNow = (document: Flowing) =>
  document.auditStatus === 2 || document.auditStatus === 5 ? approversOf(document)[document.agreed] : undefined
export const approverBefore = (document: Flowing) => approversOf(document)[document.agreed - 1]

/** The fields of a reply that describe the approval. */
export const flowFields = (document: Flowing) => ({
  auditStatus: document.auditStatus,
  createBy: document.createBy,
  approveCurrentUserId: approverNow(document),
  approveBeforeUserId: approverBefore(document),
})

/** Adds an entry to the history of a document. */
export function note(document: Flowing, status: number, remark: string, { user, now }: Call) {
  document.approvals.push({ createName: user.name, companyName: user.companyName, createTime: now(), status, remark })
}

/** Submits a document, for the first time or again. */
export function handIn(document: Flowing, call: Call) {
  assign(document, { auditStatus: 2, agreed: 0 })
  note(document, 1, '', call)
}

/** Refuses the call unless the user is the author of the document, and it is in one of these states. */
export function needsOwn({ createBy, auditStatus }: Flowing, states: Flowing['auditStatus'][], { user }: Call) {
  if (createBy !== user.userId || !states.includes(auditStatus)) throw new Refused(changedMessage)
}

/** Withdraws a document for its author, as long as no approver has refused it. */
export function withdraw(document: Flowing, call: Call) {
  needsOwn(document, [2, 5], call)
  assign(document, { auditStatus: 1, agreed: 0 })
}

/** Takes an approver's decision: 3 passes, 4 sends back, 5 refuses. Tells whether the last approver has passed it. */
export function decide(document: Flowing, status: number | string, remark: string, call: Call) {
  if (approverNow(document) !== call.user.userId) throw new Refused(changedMessage)
  if (!same(status, 3) && !remark) throw new Refused('请输入备注')
  note(document, Number(status), remark, call)
  if (!same(status, 3)) document.auditStatus = same(status, 4) ? 6 : 4
  else document.auditStatus = ++document.agreed === approversOf(document).length ? 3 : 5
  return document.auditStatus === 3
}

/** Withdraws the last decision. Its approver then has to decide again. */
export function takeBack(document: Flowing, call: Call) {
  if (approverBefore(document) !== call.user.userId || ![3, 5].includes(document.auditStatus))
    throw new Refused(changedMessage)
  document.auditStatus = --document.agreed ? 5 : 2
}
