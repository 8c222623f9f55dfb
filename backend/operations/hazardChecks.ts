/*
 * Leads a hazard check through its states. A new check has status 1; the inspected person's
 * signature moves it to 2 if there are no hazards, or to 3 if there are. Answers for the hazards
 * lead from 3 to 4, and acceptance ends in 5 or sends the check to 6, from where it is answered
 * again. Each step looks up the check in the caller's view, tests its state, stores its values and
 * sets the new status last.
 */
import { type DangerCheck, type DangerCheckForm, hazardsOf } from '../../src/records/safety/dangerCheck'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'
import type { StoredDangerCheck, StoredDangerItem } from '../world/hazardChecks'
import { plateOf } from './companyFleet'
import { has, is, isWithin } from './filters'

/** For drivers the checks that name them, for all others those of their company. */
const checksOf = ({ world, user }: Call) =>
  world.hazardChecks.filter(({ companyId, checkUserId, checkedUserId, items }) =>
    user.type === '3'
      ? [checkUserId, checkedUserId, ...items.map(({ amendUserId }) => amendUserId)].includes(user.userId)
      : companyId === user.companyId,
  )
const checkOf = (id: string, call: Call) => found(checksOf(call).find(check => check.id === id))

/** A check in one of these states. For any other, the call is refused. */
function checkIn(states: StoredDangerCheck['status'][], id: string, call: Call) {
  const check = checkOf(id, call)
  // A screen may still show an earlier state, so the stored status decides whether the step can be
  // taken.
  if (!states.includes(check.status)) throw new Refused('检查单状态已变更，请刷新后重试')
  return check
}
/** The same for steps that only the inspected person can take. */
function ownCheckIn(states: StoredDangerCheck['status'][], id: string, call: Call) {
  const check = checkIn(states, id, call)
  if (check.checkedUserId !== call.user.userId) throw new Refused('只有被检查人可以操作')
  return check
}

/** Stores the values for each hazard. They must be complete, or none is stored. */
function tellHazards<Told extends { id: string }>(
  check: StoredDangerCheck,
  all: Told[],
  read: (told: Told) => Partial<StoredDangerItem>,
) {
  // The hazards must be the stored items themselves and not copies, since the values are assigned
  // to them below.
  const hazards = hazardsOf(check) as StoredDangerItem[]
  // Everything is read before anything is assigned. If the second of three hazards has no entry in
  // the list, the call ends here and the first is still unchanged. Entries for other ids are
  // ignored.
  const told = hazards.map(({ id }) => read(found(all.find(item => item.id === id))))
  hazards.forEach((hazard, i) => assign(hazard, told[i]))
}

/**
 * Gives back the same user id, but only if that person belongs to the caller's company.
 */
const colleague = (userId: string | undefined, { world, user }: Call) =>
  found(world.people.find(person => person.userId === userId && person.companyId === user.companyId)).userId

/** The values from a form. After a new signature, the user is the checker. */
function read(form: DangerCheckForm, call: Call, former?: StoredDangerCheck) {
  if (!form.checkSignUrl) throw new Refused('请先签名')
  if (!form.items.length || form.items.some(({ name }) => !name)) throw new Refused('请选择检查项目')
  // For a new check there is no former one, so its signature always counts as new. On an update,
  // an unchanged signature keeps the former checker, even if somebody else saves the form. The
  // items get new ids with every save, so ids read before an update no longer match.
  const isSignedAnew = form.checkSignUrl !== former?.checkSignUrl
  return {
    ...omit(form, 'id', 'driverName'),
    checkUserId: isSignedAnew ? call.user.userId : former.checkUserId,
    checkedUserId: form.checkedUserId && colleague(form.checkedUserId, call),
    vehicleCode: plateOf(form, call),
    driverUserId: call.driverUser(form.driverUserId),
    items: form.items.map(({ isEligible, ...item }): StoredDangerItem => ({
      ...item,
      id: newId(),
      isEligible: same(isEligible, 0) ? 0 : 1,
    })),
  }
}

/**
 * Leaves out the items, which only the detail needs, and adds the names for the user ids.
 */
const row = (check: StoredDangerCheck, { nameOf }: Call): DangerCheck => ({
  ...omit(check, 'companyId', 'items'),
  checkUserName: nameOf(check.checkUserId),
  checkedUserName: nameOf(check.checkedUserId),
  driverName: nameOf(check.driverUserId),
})

/** Hazard checks, from the first record to the acceptance of the removed hazards. */
export const hazardChecks: Handlers = {
  dangerCheckPage({ key, category, status, checkTimeType, checkStartDate, checkEndDate, ...query }, call) {
    const rows = checksOf(call).filter(
      check =>
        has(`${check.code} ${check.vehicleCode}`, key) &&
        is(check.category, category) &&
        is(check.status, status) &&
        isWithin(check.checkDay, checkStartDate, checkEndDate, checkTimeType),
    )
    return page(
      rows.map(check => row(check, call)),
      query,
    )
  },

  dangerCheckDetail({ id }, call) {
    const check = checkOf(id, call)
    const items = check.items.map(item => ({
      ...item,
      amendUserName: call.nameOf(item.amendUserId),
      checkUserName: call.nameOf(item.checkUserId),
    }))
    return { ...row(check, call), items }
  },

  addDangerCheck(form, call) {
    call.need('F11050302')
    // The same id also forms the code: id 12 would give the code YH12.
    const id = newId()
    const { companyId } = call.user
    call.world.hazardChecks.unshift({ ...read(form, call), id, code: `YH${id}`, companyId, status: 1 })
  },

  updateDangerCheck(form, call) {
    call.need('F11050303')
    // Only a check that the inspected person hasn't confirmed can be changed. Its items are
    // replaced as a whole, which would drop later answers and results.
    const check = checkIn([1], form.id ?? '', call)
    assign(check, read(form, call, check))
  },

  deleteDangerCheck({ ids }, call) {
    call.need('F11050304')
    const gone = ids.map(id => checkOf(id, call))
    call.world.hazardChecks = call.world.hazardChecks.filter(check => !gone.includes(check))
  },

  confirmByapp({ id, signUrl, amends }, call) {
    const check = ownCheckIn([1], id, call)
    if (!signUrl) throw new Refused('请先签名')
    // A person to remove the hazard may be left open here, but one who is named must be from the
    // company.
    tellHazards(check, amends, ({ amendUserId }) => ({ amendUserId: amendUserId && colleague(amendUserId, call) }))
    // Comes after the hazards are stored, so a missing entry leaves the check at status 1 and it
    // can be confirmed again.
    assign(check, { checkedSignUrl: signUrl, status: hazardsOf(check).length ? 3 : 2 })
  },

  answerDangerCheck({ id, answers }, call) {
    // Status 3 is the first round and 6 a further one after a failed acceptance. Both need an
    // answer for each hazard.
    const check = ownCheckIn([3, 6], id, call)
    if (answers.some(({ answer }) => !answer)) throw new Refused('请输入整改措施')
    tellHazards(check, answers, ({ answer }) => ({ answer }))
    check.status = 4
  },

  acceptDangerCheck({ id, results }, call) {
    call.need('F11050308')
    const check = checkIn([4], id, call)
    if (results.some(({ checkTime }) => !checkTime)) throw new Refused('请选择验收时间')
    // Any result other than 1 is stored as 0. Unlike at confirmation, the person must be given
    // here and be from the company.
    tellHazards(check, results, ({ acceptResult, checkUserId, checkTime }) => ({
      acceptResult: same(acceptResult, 1) ? 1 : 0,
      checkUserId: colleague(checkUserId, call),
      checkTime,
    }))
    // One failed hazard sends back the whole check: results 1 and 0 give status 6, results 1 and 1
    // give 5. Items without a result don't count as failed, hence the comparison with 0 itself.
    check.status = check.items.some(({ acceptResult }) => acceptResult === 0) ? 6 : 5
  },
}
