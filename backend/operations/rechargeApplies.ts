/*
 * Takes an application for card money from submission through approval to the credit on the card.
 * Two fields carry its state: `status` goes from 1 to 2 when the money is booked, while
 * `auditStatus` follows the approval flow and has to be 3 before that booking. Lookups go through
 * `appliesOf`, which limits them to the user's company, and steps on a pending application use
 * `openOf`. Replies are put together by `record`, which joins the stored row with its card, unit
 * and applicant at read time.
 */
import type { RechargeApply } from '../../src/records/money/rechargeApply'
import { sum, toMoney } from '../../src/utils/amounts'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page, Refused } from '../call'
import { issuingUnits } from '../world/catalogues'
import type { StoredRecharge } from '../world/rechargeApplies'
import { approverNow, decide, flowFields, handIn, needsOwn, takeBack, withdraw } from './approvalFlow'
import { has, is, isWithin } from './filters'
import { cardIn } from './fuelCards'
import { informOfDecision, toDo } from './informing'
import { credit } from './money'
import { memberOf, placeOf } from './staff'

const changedMessage = '充值申请状态已变更，请刷新后重试'

/** The applications of the company. */
const appliesOf = ({ world, user }: Call) =>
  world.rechargeApplies.filter(({ companyId }) => companyId === user.companyId && user.type !== '3')
/**
 * Users of type '3' match nothing here, because `appliesOf` drops every row for them.
 */
const applyOf = (id: string, call: Call) => found(appliesOf(call).find(apply => apply.id === id))

/** An application that hasn't been recharged yet. */
function openOf(id: string, call: Call) {
  const apply = applyOf(id, call)
  // Booked money is final: from then on the application can't be withdrawn, decided on, taken
  // back, deleted or booked a second time.
  if (apply.status === 2) throw new Refused(changedMessage)
  return apply
}

function record(apply: StoredRecharge, { world }: Call): RechargeApply {
  // `agreed` and `recharge` stay internal. The approvals and pictures are taken out because the
  // reply carries them under other names, the pictures as a list of ids.
  const { companyId, approvals, pitureUrlLists, ...fields } = omit(apply, 'agreed', 'recharge')
  const unit = issuingUnits.find(({ id }) => id === apply.unitId)
  const applicant = memberOf({ companyId, userId: apply.createBy }, world)
  return {
    ...fields,
    ...flowFields(apply),
    unitName: unit?.name,
    brandLogoUrl: unit?.logoUrl,
    fuelCardNum: world.fuelCards.find(({ id }) => id === apply.fuelCardId)?.cardNum,
    postName: placeOf(applicant, world).deptName,
    pitureUrlList: idsOf(pitureUrlLists),
    approves: approvals,
  }
}

type Sent = Parameters<NonNullable<Handlers['submitRechargeApply']>>[0]

/** The values from the form, with the balances that follow from them. */
function applyFields({ unitId, fuelCardId, applyPrice, remark, pitureUrlLists = '' }: Sent, call: Call) {
  const { price } = cardIn([1], fuelCardId, call)
  // A forecast from the balance at submission: 1000 on the card and 200 applied for give 1200.
  // `applyRecharge` replaces it with the real balance.
  const afterPrice = toMoney(sum(price, applyPrice))
  return { unitId, fuelCardId, applyPrice, remark, pitureUrlLists, beforePrice: toMoney(price), afterPrice }
}

/** The applications that wait for the user's decision, as to-do items. */
export const rechargesToDecide = (call: Call) =>
  appliesOf(call)
    .filter(apply => approverNow(apply) === call.user.userId)
    .map(({ id, code, createTime }) => toDo(18, id, `油卡充值申请${code}待您审批。`, createTime))

/**
 * Applications for money on the main oil cards. The approvers decide on them in turn, and then the card is recharged.
 */
export const rechargeApplies: Handlers = {
  submitRechargeApply(form, call) {
    const id = newId()
    const { companyId, userId: createBy, name: createName } = call.user
    const apply: StoredRecharge = {
      id,
      code: `CZ${id}`,
      companyId,
      createBy,
      createName,
      createTime: call.now(),
      status: 1,
      auditStatus: 1,
      agreed: 0,
      approvals: [],
      ...applyFields(form, call),
    }
    // Handing in comes before storing, so an application that fails here leaves no row behind.
    handIn(apply, call)
    call.world.rechargeApplies.unshift(apply)
  },

  updateRechargeApply(form, call) {
    const apply = applyOf(form.id!, call)
    needsOwn(apply, [1, 6], call)
    // The balances are worked out again, as the card may have changed since the last submission.
    assign(apply, applyFields(form, call))
    handIn(apply, call)
  },

  detailRechargeApply: ({ id }, call) => record(applyOf(id, call), call),

  rechargeApplyPage(query, call) {
    const { auditStatus, status, unitId, fuelCardNum, applyTimeType, startTime, endTime } = query
    // The time filter can use the stored rows, but the card number exists only after `record` has
    // joined the card.
    const rows = appliesOf(call)
      .filter(({ createTime }) => isWithin(createTime, startTime, endTime, applyTimeType))
      .map(apply => record(apply, call))
      .filter(
        row =>
          is(row.auditStatus, auditStatus) &&
          is(row.status, status) &&
          is(row.unitId, unitId) &&
          has(row.fuelCardNum, fuelCardNum),
      )
    return page(rows, query)
  },

  backRechargeApply: ({ id }, call) => withdraw(openOf(id, call), call),

  dealRechargeApply({ id, status, content }, call) {
    const apply = openOf(id, call)
    decide(apply, status, content, call)
    informOfDecision(apply, 18, '充值申请', call)
  },

  cancelRechargeApply: ({ id }, call) => takeBack(openOf(id, call), call),

  deleteRechargeApply({ ids }, call) {
    const apply = openOf(idsOf(ids)[0], call)
    needsOwn(apply, [1, 4], call)
    // Puts a new array in place of the old one, so don't hold on to `world.rechargeApplies` across
    // this call.
    call.world.rechargeApplies = call.world.rechargeApplies.filter(other => other !== apply)
  },

  applyRecharge({ id, ...recharge }, call) {
    call.need('F07010304')
    const apply = openOf(id, call)
    if (apply.auditStatus !== 3) throw new Refused(changedMessage)
    const card = cardIn([1], apply.fuelCardId, call)
    credit(card, 1, recharge.price, call)
    // Has to follow `credit`, since `card.price` is read as the new balance. If the card held 700
    // by now and got 200, `afterPrice` becomes 900, whatever was forecast.
    assign(apply, { status: 2, afterPrice: card.price, recharge })
  },
}
