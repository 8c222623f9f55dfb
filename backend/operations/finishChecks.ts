/*
 * Handles expense claims from filing through approval and payment to write-off, whether entered by
 * hand or made from a refuelling or repair. The approval flow drives auditStatus; once a claim has
 * passed, verificationStatus goes from 0, to be paid, to 1, paid, and 2, written off. Handlers
 * fetch claims through claimOf, which keeps drivers to their own and others to their company, and
 * record joins in vehicle, driver and waybill for the reply. Waybills and refuellings point back
 * by finishCheckId, which must be kept in step with the claims.
 */
import type { CostLine, FinishCheck } from '../../src/records/money/finishCheck'
import { sum, toMoney } from '../../src/utils/amounts'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page, Refused } from '../call'
import type { StoredClaim } from '../world/finishChecks'
import type { StoredRefuel } from '../world/refuels'
import type { StoredJob } from '../world/shopJobs'
import { approverNow, decide, flowFields, handIn, needsOwn, takeBack, withdraw } from './approvalFlow'
import { has, is, isWithin } from './filters'
import { inform, informOfDecision, makersOf, staffWith, toDo } from './informing'
import { tripOf } from './tripsToClaim'

const changedMessage = '报账单状态已变更，请刷新后重试'

/** A driver's own claims, or all claims of the company. */
const claimsOf = ({ world, user }: Call) =>
  world.finishChecks.filter(({ createBy, driverId, companyId }) =>
    user.type === '3' ? createBy === user.userId || driverId === user.driverId : companyId === user.companyId,
  )
const claimOf = (id: string, call: Call) => found(claimsOf(call).find(claim => claim.id === id))

/** The total of a claim. */
const totalOf = ({ detailList }: Pick<StoredClaim, 'detailList'>) =>
  toMoney(sum(...detailList.map(({ amount }) => amount)))

function record(claim: StoredClaim, call: Call): FinishCheck {
  const { world } = call
  // The payment is stored as one object but sent as flat fields. The agreed count and the company
  // id stay inside.
  const { payment, ...fields } = omit(claim, 'agreed', 'companyId')
  // The test for an empty driverId matters: a claim without a driver would otherwise match the
  // first person who has none either.
  const driver = world.people.find(({ driverId }) => !!driverId && driverId === claim.driverId)
  const waybill = world.waybills.find(({ id }) => id === claim.dispatchBatchId)
  const { name, createTime, ...places } = waybill ? tripOf(waybill, call) : {}
  // Later spreads win, so the claim's own fields replace those taken from the waybill's trip.
  return {
    ...places,
    ...fields,
    ...payment,
    vehicleCode: [...world.vehicles, ...world.trailers].find(({ id }) => id === claim.vehicleId)?.code,
    driverName: driver?.name,
    driverPhone: driver?.mobile,
    dispatchBatchCode: name,
    dispatchTime: createTime,
    cash: totalOf(claim),
    ...flowFields(claim),
  }
}

type Asked = Parameters<NonNullable<Handlers['nextFinishCheck']>>[0]

/** The claims of a list, the newest first. */
function claimRows({ myStatus, ...query }: Omit<Asked, 'id'>, call: Call) {
  const { userId, name } = call.user
  // Lists 1 to 3 are the same as in the approval centre, and 4 is empty for claims. Without a
  // known myStatus all claims within reach are kept.
  const mine: Record<string, (claim: StoredClaim) => boolean> = {
    1: ({ createBy }) => createBy === userId,
    2: claim => approverNow(claim) === userId,
    3: ({ approvals }) => approvals.some(({ createName, status }) => createName === name && !same(status, 1)),
    4: () => false,
  }
  // The list choice works on stored claims, as it needs the approval state. The other filters come
  // after record, because plate, driver name and waybill number exist only there. The order is
  // that of the world, where new claims are put in front.
  return claimsOf(call)
    .filter(mine[myStatus ?? ''] ?? (() => true))
    .map(claim => record(claim, call))
    .filter(
      ({ auditStatus, verificationStatus, dispatchBatchCode, vehicleCode, driverName, createDate = '' }) =>
        is(auditStatus, query.auditStatus) &&
        is(verificationStatus, query.verificationStatus) &&
        has(dispatchBatchCode, query.dispatchBatchCode) &&
        has(vehicleCode, query.vehicleCode) &&
        has(driverName, query.driverName) &&
        isWithin(createDate, query.startTime, query.endTime),
    )
}

/** The claim before or after another one in a list. That one may have left the list by a decision. */
function neighbour({ id, ...query }: Asked, call: Call, step: 1 | -1) {
  // Positions come from the full list, so a claim that has left the filtered one still has a
  // place. With A, B, C, D in all and B given, step 1 leaves C and D and takes C, the first; from
  // D, step -1 leaves A, B and C and takes C, the last.
  const all = claimsOf(call).map(claim => claim.id)
  const at = all.indexOf(id)
  const rows = claimRows(query, call).filter(row => (all.indexOf(row.id) - at) * step > 0)
  return rows.at(step === 1 ? 0 : -1) ?? null
}

/** Connects a claim with its waybill. Each waybill has at most one claim. */
function link(id: string, dispatchBatchId: string, { world }: Call) {
  const waybill = world.waybills.find(({ id }) => id === dispatchBatchId)
  // Checked before anything is changed, so a refusal leaves the links as they were.
  if (waybill?.finishCheckId && waybill.finishCheckId !== id) throw new Refused('该运单已报账')
  // Frees the waybill the claim had before. This must come before the new link is set, or that
  // would be cleared too. If no waybill matches the new id, the claim just ends up without one.
  for (const former of world.waybills) if (former.finishCheckId === id) former.finishCheckId = undefined
  if (waybill) waybill.finishCheckId = id
}

/**
 * The fields every new claim starts with, in the name of the current user.
 */
const blank = (call: Call) => {
  const id = newId()
  const { companyId, userId } = call.user
  return {
    id,
    code: `BZ${id}`,
    companyId,
    createBy: userId,
    createDate: call.now().slice(0, 10),
    auditStatus: 2 as const,
    agreed: 0,
    approvals: [],
    verificationInfos: [],
  }
}

type Spent = Pick<StoredClaim, 'finishType' | 'createBy' | 'vehicleId' | 'driverId'> &
  Pick<CostLine, 'costName' | 'amount' | 'beginTime'>

/** Makes the claim for a cost that was registered elsewhere, in the name of the person who did that. */
function claimFrom({ costName, amount, beginTime, ...whose }: Spent, call: Call) {
  const base = blank(call)
  const line = { id: newId(), finishCheckId: base.id, costName, amount, beginTime: beginTime.slice(0, 10) }
  // whose comes after base so that the person who registered the cost becomes the maker, instead
  // of the user whose action led to the claim. The claim doesn't go through handIn here, so its
  // list of approvals starts empty.
  call.world.finishChecks.unshift({
    ...base,
    ...whose,
    dispatchBatchId: '',
    remark: '',
    detailList: [{ ...line, remark: '', detailFileList: [] }],
  })
  return base.id
}

/** The claim for a refuelling that has passed its review. */
export const claimOfRefuel = ({ createBy, vehicleId, driverId, price, refuelDate }: StoredRefuel, call: Call) =>
  claimFrom(
    { createBy, vehicleId, driverId, finishType: 2, costName: '加油费', amount: price, beginTime: refuelDate },
    call,
  )

/** The claim for a settlement that has passed, if one is wanted and something was paid. */
export function claimOfJob({ createBy, vehicleId, driverId, bill }: StoredJob & { vehicleId: string }, call: Call) {
  // An amount such as '0.00' becomes the number 0, so a settlement that cost nothing makes no
  // claim.
  if (!bill || !same(bill.isFinishCheck, 1) || Number(bill.actualAmount) <= 0) return undefined
  const { actualAmount: amount, checkCarTime: beginTime } = bill
  return claimFrom({ createBy, vehicleId, driverId, finishType: 3, costName: '维修费', amount, beginTime }, call)
}

/** The claims that wait for the user's decision, as to-do items. */
export const claimsToDecide = (call: Call) =>
  claimsOf(call)
    .filter(claim => approverNow(claim) === call.user.userId)
    .map(({ id, code, approvals, createDate }) => {
      // A claim can be handed in again after a rejection, so the latest entry counts. Claims made
      // by claimFrom may have no such entry and fall back to their day.
      const handedIn = approvals.findLast(({ status }) => same(status, 1))
      return toDo(17, id, `报账单${code}待您审批。`, handedIn?.createTime ?? createDate)
    })

/** A message about a claim. */
const news = ({ id, code }: StoredClaim, title: string, what: string) => ({
  busType: 17,
  busId: id,
  title,
  content: `报账单${code}${what}`,
})

/**
 * Moves paid claims to written off, from 1 to 2, or back again, from 2 to 1. The status a claim
 * leaves is also logged as the type of the entry, so 1 stands for a write-off and 2 for its
 * reversal.
 */
function settle(ids: string[], code: string, from: 1 | 2, to: 1 | 2, call: Call) {
  call.need(code)
  for (const id of ids) {
    const claim = claimOf(id, call)
    if (claim.auditStatus !== 3 || claim.verificationStatus !== from) throw new Refused(changedMessage)
    claim.verificationStatus = to
    claim.verificationInfos.push({ createName: call.user.name, type: from, createTime: call.now() })
  }
}

type Sent = Parameters<NonNullable<Handlers['finishCheckSave']>>[0]

/** The values from the form. New lines get their ids. */
const claimFields = (
  { finishType, vehicleId, driverId, dispatchBatchId, detailList, remark }: Sent,
  finishCheckId: string,
) => ({
  finishType,
  vehicleId,
  driverId,
  dispatchBatchId,
  remark,
  detailList: detailList.map(({ id, costName, amount, beginTime, remark, detailFileList }) => ({
    id: id || newId(),
    finishCheckId,
    costName,
    amount,
    beginTime,
    remark,
    detailFileList: detailFileList.map(file => ({ ...file, id: file.id || newId(), finishCheckId })),
  })),
})

/** Expense claims: decided by the approvers in turn, paid, and written off. */
export const finishChecks: Handlers = {
  finishCheckSave(form, call) {
    const base = blank(call)
    // The base is made first because every line and file of the claim carries its id.
    const claim: StoredClaim = { ...base, ...claimFields(form, base.id) }
    // May refuse the claim, so it runs before the claim is handed in and added to the list.
    link(claim.id, claim.dispatchBatchId, call)
    handIn(claim, call)
    call.world.finishChecks.unshift(claim)
  },

  updateFinishCheck(form, call) {
    const claim = claimOf(form.id!, call)
    // A claim can be changed in status 1 or 6, whereas deleting takes 1 or 4.
    needsOwn(claim, [1, 6], call)
    const fields = claimFields(form, claim.id)
    // A paid claim can be open for changes again once its approval was taken back, but it must
    // still add up to what was paid. Lines of 60 and 40 may become 70 and 30, not 70 and 40. This
    // has to run before assign, which overwrites the old lines.
    if (claim.payment && totalOf(fields) !== totalOf(claim)) throw new Refused('已付款的报账单不能修改金额')
    link(claim.id, form.dispatchBatchId, call)
    assign(claim, fields)
    handIn(claim, call)
  },

  finishCheckDetail: ({ id }, call) => record(claimOf(id, call), call),

  finishCheckList: (query, call) => page(claimRows(query, call), query),

  // New claims stand in front, so the step back leads to a newer claim and the step forward to an
  // older one.
  lastFinishCheck: (query, call) => neighbour(query, call, -1),
  nextFinishCheck: (query, call) => neighbour(query, call, 1),

  auditFinishCheck({ id, status, remark }, call) {
    const claim = claimOf(id, call)
    // a claim that was paid before its approval was taken back stays paid
    const passed = decide(claim, status, remark, call)
    // the maker of a claim for a refuelling or a repair can't change it, only delete it
    if (claim.auditStatus === 6 && (claim.finishType === 2 || claim.finishType === 3)) claim.auditStatus = 4
    informOfDecision(claim, 17, '报账单', call)
    if (!passed) return
    // Reached only when the approval is complete. A claim that already has a payment goes straight
    // back to paid; any other starts at 0 and its payers are told. They are the staff with the
    // same code that payFinishCheck asks for.
    claim.verificationStatus = claim.payment ? 1 : 0
    const payers = staffWith('C000075', claim.companyId, call.world)
    if (!claim.payment) inform(payers, news(claim, '报账单待付款', '已通过审批，请付款。'), call)
  },

  auditCancelFinishCheck({ id }, call) {
    const claim = claimOf(id, call)
    // The approval can be taken back only between payment and write-off; a written-off claim must
    // first be returned to paid by batchAdVerification. The payment stays on the claim, which is
    // why updating and deleting look at it.
    if (claim.verificationStatus !== 1) throw new Refused(changedMessage)
    takeBack(claim, call)
  },

  cancelFinishFinishCheck({ id }, call) {
    withdraw(claimOf(id, call), call)
  },

  finishCheckDelete({ id, ids }, call) {
    const { world } = call
    // Takes a single id or a list, of which the first is used.
    const claim = claimOf(id || idsOf(ids)[0], call)
    needsOwn(claim, [1, 4], call)
    if (claim.payment) throw new Refused('已付款的报账单不能删除')
    world.finishChecks = world.finishChecks.filter(other => other !== claim)
    // Clears the pointers to the deleted claim. Otherwise link would go on refusing the waybill as
    // already claimed.
    for (const record of [...world.waybills, ...world.refuels])
      if (record.finishCheckId === claim.id) record.finishCheckId = undefined
  },

  payFinishCheck({ ids, items, payTime, payerName, remark, fileUrl }, call) {
    call.need('C000075')
    const claim = claimOf(ids[0], call)
    if (claim.auditStatus !== 3 || claim.verificationStatus !== 0) throw new Refused(changedMessage)
    // The payment may be split, for example 60 and 40 for a claim of 100, but must cover the whole
    // total.
    if (toMoney(sum(...items.map(({ expend }) => expend))) !== totalOf(claim))
      throw new Refused('付款金额与报销金额不一致')
    // The remark and file get names of their own, because record spreads the payment over the
    // claim's fields and a plain remark would hide the claim's.
    claim.payment = { payItems: items, payTime, payerName, payRemark: remark, payFileUrl: fileUrl }
    claim.verificationStatus = 1
    inform(makersOf(claim, call.world), news(claim, '报账单已付款', '已付款，请查收。'), call)
  },

  verificationFinishCheck: ({ ids }, call) => settle(ids, 'F101105', 1, 2, call),
  batchAdVerification: ({ ids }, call) => settle(ids, 'F101106', 2, 1, call),

  financeSettlementAccountList: (_, { world, user }) =>
    world.settlementAccounts.filter(({ companyId }) => companyId === user.companyId),
}
