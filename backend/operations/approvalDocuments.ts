/*
 * Shows approval documents, passes on the approvers' decisions and takes decisions back, with one
 * set of handlers for each kind of document. A handler that gets an id finds its record through
 * documentOf, which also checks that the document is meant for the user. The rules of the flow
 * itself are in decide and takeBack. When decide reports that the last approver has passed a
 * remittance or a price adjustment, its effect follows at once. Replies are built by application
 * or settlement, which hide the stored fields of the flow.
 */
import { omit } from '../../src/utils/fields'
import { type Call, found, type Handlers } from '../call'
import type { StoredAccountApply } from '../world/approvalDocuments'
import type { ApprovalDocument, Flowing } from '../world/approvers'
import { billUrl } from '../world/bills'
import { decide, flowFields, takeBack } from './approvalFlow'
import { creditRemittance } from './companyAccounts'
import { isFor } from './examine'
import { beginPrice } from './oilPrices'

/** The document without the fields that replies don't have. */
const replyFields = <Kept extends ApprovalDocument>(document: Kept) => omit(document, 'agreed', 'approvers', 'copies')

/** An application for the platform's staff. Its approval has the same codes in the reply. */
function application<Kept extends ApprovalDocument>(document: Kept) {
  // The history is taken out under its stored name, so that the reply holds it once, as
  // `approves`.
  const { approvals: approves, ...fields } = replyFields(document)
  return { ...fields, ...flowFields(document), approves }
}

/** An application for accounts. The name of its maker has another field there. */
const opening = (document: StoredAccountApply) => ({ ...application(document), createrName: document.createName })

/** The state of a contract or settlement, which have codes of their own. */
const stateOf = ({ auditStatus }: Flowing, rejected: number) =>
  ({ 1: 1, 2: 2, 3: 4, 4: rejected, 5: 3, 6: 1 })[auditStatus]

/**
 * flowFields brings `auditStatus` in, so it is removed after the merge. The callers add their own
 * state from stateOf in its place.
 */
const settlement = <Kept extends ApprovalDocument>(document: Kept) =>
  omit({ ...replyFields(document), ...flowFields(document) }, 'auditStatus')

/**
 * A document that doesn't exist and one that isn't for this user are refused with the same
 * message.
 */
const documentOf = <Kept extends ApprovalDocument>(documents: Kept[], id: string, call: Call) =>
  found(documents.find(document => document.id === id && isFor(document, call)))

/**
 * The status can arrive as text or as a number, since decide compares it with `same` and converts
 * it for the history.
 */
interface Sent {
  id: string
  status: string | number
  content: string
}
/**
 * Gives true only when this decision completes the approval. With two approvers, the first pass
 * gives false and the second true.
 */
const decideOn = (documents: ApprovalDocument[], { id, status, content }: Sent, call: Call) =>
  decide(documentOf(documents, id, call), status, content, call)

const undo = (documents: ApprovalDocument[], { id }: { id: string }, call: Call) =>
  takeBack(documentOf(documents, id, call), call)

/** The documents that are decided on only in the approval centre. */
export const approvalDocuments: Handlers = {
  accountApplyDetail(_, { world, user }) {
    const own = world.accountApplies.find(({ companyId }) => companyId === user.companyId)
    // A company without an application gets null here, not a refusal as with an unknown id.
    return own ? opening(own) : null
  },
  applyDetail: ({ id }, call) => opening(documentOf(call.world.accountApplies, id, call)),
  applyDeal: (form, call) => void decideOn(call.world.accountApplies, form, call),
  accountApplyCancel: (form, call) => undo(call.world.accountApplies, form, call),

  rechargeApplyDetail: ({ id }, call) => application(documentOf(call.world.remittances, id, call)),
  rechargeApplyDeal(form, call) {
    const { remittances } = call.world
    // The money is credited once the last approver has passed the remittance, not after an earlier
    // pass. The second lookup runs on the decided document, so isFor must still admit it for this
    // user.
    if (decideOn(remittances, form, call)) creditRemittance(documentOf(remittances, form.id, call), call)
  },

  thirdRechargeApplyDetail: ({ id }, call) => application(documentOf(call.world.thirdRecharges, id, call)),
  thirdRechargeApplyDeal: (form, call) => void decideOn(call.world.thirdRecharges, form, call),
  thirdRechargeApplyCancel: (form, call) => undo(call.world.thirdRecharges, form, call),

  adjustmentApplyDetail: ({ id }, call) => application(documentOf(call.world.priceAdjustments, id, call)),
  oilApplyDeal(form, call) {
    // The new price begins only with the last pass, as a remittance is credited.
    const { priceAdjustments } = call.world
    if (decideOn(priceAdjustments, form, call)) beginPrice(documentOf(priceAdjustments, form.id, call), call)
  },
  oilApplyCancel: (form, call) => undo(call.world.priceAdjustments, form, call),

  contractDetail({ id }, call) {
    const contract = documentOf(call.world.contractApplies, id, call)
    // A state in `later` takes precedence over the approval. Without it, `auditStatus` 5 (passed
    // by some approvers) becomes 3, and 4 (refused) becomes 8. The file's address is sent only
    // with `signWay` 1.
    return {
      ...settlement(contract),
      status: contract.later ?? stateOf(contract, 8),
      contractFileUrl: contract.signWay === 1 ? billUrl('contract', id) : undefined,
    }
  },
  // This form calls the approver's text `remark`, so it is renamed to the `content` that decideOn
  // expects.
  contractDeal: ({ remark: content, ...form }, call) =>
    void decideOn(call.world.contractApplies, { ...form, content }, call),
  contractCancel: (form, call) => undo(call.world.contractApplies, form, call),

  statementDetail({ id }, call) {
    const statement = documentOf(call.world.statements, id, call)
    // The codes are those of a contract except for a refusal, which is 7 here.
    return { ...settlement(statement), status: stateOf(statement, 7) }
  },
  statementDeal: (form, call) => void decideOn(call.world.statements, form, call),
  statementCancel: (form, call) => undo(call.world.statements, form, call),

  statementExpendDetail({ id }, call) {
    const order = documentOf(call.world.paymentOrders, id, call)
    // The state goes into `settlementStatus`, and a refusal is 5.
    return { ...settlement(order), settlementStatus: stateOf(order, 5) }
  },
  statementExpendDeal: (form, call) => void decideOn(call.world.paymentOrders, form, call),
  statementExpendCancel: (form, call) => undo(call.world.paymentOrders, form, call),
}
