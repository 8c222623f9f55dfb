import { same } from '../../src/utils/codes'
import { assign } from '../../src/utils/fields'
import { type Call, Refused } from '../call'
import { approvers, type Flowing } from '../world/approvers'

const moved = '单据状态已变更，请刷新后重试'
/** Who decides on it, in turn. */
export const approversOf = (document: Flowing) => document.approvers ?? approvers[document.companyId] ?? []

/** Whose turn it is to decide, and who has decided last. */
export const approverNow = (document: Flowing) =>
  document.auditStatus === 2 || document.auditStatus === 5 ? approversOf(document)[document.agreed] : undefined
export const approverBefore = (document: Flowing) => approversOf(document)[document.agreed - 1]

/** What a record tells of its approval. */
export const flowFields = (document: Flowing) => ({
  auditStatus: document.auditStatus,
  createBy: document.createBy,
  approveCurrentUserId: approverNow(document),
  approveBeforeUserId: approverBefore(document),
})

/** Writes down what somebody has done with a document. */
export function note(document: Flowing, status: number, remark: string, { user, now }: Call) {
  document.approvals.push({ createName: user.name, companyName: user.companyName, createTime: now(), status, remark })
}

/** Hands a document in, for the first time or anew. */
export function handIn(document: Flowing, call: Call) {
  assign(document, { auditStatus: 2, agreed: 0 })
  note(document, 1, '', call)
}

/** Its creator may do this with it in some states only. */
export function needsOwn({ createBy, auditStatus }: Flowing, states: Flowing['auditStatus'][], { user }: Call) {
  if (createBy !== user.userId || !states.includes(auditStatus)) throw new Refused(moved)
}

/** Before anybody has refused it, its creator may take it back. */
export function withdraw(document: Flowing, call: Call) {
  needsOwn(document, [2, 5], call)
  assign(document, { auditStatus: 1, agreed: 0 })
}

/** An approver passes it (3), sends it back (4) or rejects it (5). Tells whether the last one has passed it. */
export function decide(document: Flowing, status: number | string, remark: string, call: Call) {
  if (approverNow(document) !== call.user.userId) throw new Refused(moved)
  if (!same(status, 3) && !remark) throw new Refused('请输入备注')
  note(document, Number(status), remark, call)
  if (!same(status, 3)) document.auditStatus = same(status, 4) ? 6 : 4
  else document.auditStatus = ++document.agreed === approversOf(document).length ? 3 : 5
  return document.auditStatus === 3
}

/** Whoever passed it last gets the turn back. */
export function takeBack(document: Flowing, call: Call) {
  if (approverBefore(document) !== call.user.userId || ![3, 5].includes(document.auditStatus)) throw new Refused(moved)
  document.auditStatus = --document.agreed ? 5 : 2
}
