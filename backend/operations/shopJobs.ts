/*
 * Moves repair and tyre-change jobs through two approval flows, one for the application and one
 * for the settlement. `current` picks the document in force and `stateOf` derives the job's state
 * from it, so that state is never stored on the job. Steps that depend on the state call `needs`
 * with the pairs they allow. A job starts in `apply`, collects decisions in `decideOnJob` and gets
 * its settlement in `settleJob`. These steps change the given job in place, while `apply` and
 * `without` return a value that the caller has to store.
 */
import type { PageQuery } from '../../src/records/record'
import type { JobDecision, SettlementForm, ShopJob } from '../../src/records/repairs/shopJob'
import type { TyreChangeQuery } from '../../src/records/repairs/tyreChange'
import { omit } from '../../src/utils/fields'
import { type Call, found, newId, page, Refused } from '../call'
import type { Flowing } from '../world/approvers'
import type { JobDocument, StoredJob } from '../world/shopJobs'
import { approverBefore, approverNow, decide, handIn, takeBack } from './approvalFlow'
import { has, is, isWithin } from './filters'
import { informOfDecision, toDo } from './informing'

/* The steps that repairs and tyre changes share: first the application is decided on, then the settlement. */

const changedMessage = '单据状态已变更，请刷新后重试'

/** A driver's own jobs, or those of the company. */
export const jobsFor = <Job extends StoredJob>(jobs: Job[], { user }: Call) =>
  jobs.filter(({ companyId, createBy, driverId }) =>
    user.type === '3' ? createBy === user.userId || driverId === user.driverId : companyId === user.companyId,
  )
export const jobOf = <Job extends StoredJob>(jobs: Job[], id: string, call: Call) =>
  found(jobsFor(jobs, call).find(job => job.id === id))

/** The document that is decided on now. */
const current = ({ application, settlement }: StoredJob) => settlement ?? application

/**
 * An application at 4 gives 6/4, a settlement at 2 gives 4/2. Once there is a settlement, the
 * application no longer counts, and the status is 5 if the settlement stands at 3 and 4 otherwise.
 */
function stateOf(job: StoredJob) {
  const { auditStatus } = current(job)
  if (job.settlement) return { status: auditStatus === 3 ? 5 : 4, auditStatus }
  return { status: { 1: 1, 2: 2, 3: 3, 4: 6, 5: 2, 6: 1 }[auditStatus], auditStatus }
}

/**
 * Each state is written as status/auditStatus, and one match is enough.
 */
function needs(job: StoredJob, ...states: `${number}/${number}`[]) {
  const { status, auditStatus } = stateOf(job)
  if (!states.includes(`${status}/${auditStatus}`)) throw new Refused(changedMessage)
}
/** Refuses users who aren't a driver and haven't made the application. */
function needsMaker({ createBy }: StoredJob, { user }: Call) {
  // Drivers pass even if someone else made the job, since `jobsFor` also gives them jobs that
  // carry their driver id.
  if (user.type !== '3' && createBy !== user.userId) throw new Refused('暂无权限')
}

/** The fields that the replies of all jobs share. */
export function jobFields(job: StoredJob, { world }: Call): ShopJob {
  const unit = world.units.find(({ id }) => id === job.unitId)
  // The approvers belong to the document in force, but both records are sent, so the application's
  // history stays visible during the settlement.
  return {
    ...stateOf(job),
    ...job.bill,
    id: job.id,
    createTime: job.application.createTime,
    creater: job.createBy,
    approveCurrentUserId1: approverNow(current(job)),
    approveBeforeUserId1: approverBefore(current(job)),
    applyRecord: job.application.approvals,
    settlementRecord: job.settlement?.approvals,
    unitId: job.unitId,
    unitName: unit?.unitName,
    unitCustomerPhone: unit?.contactsMobile,
  }
}

type Asked = Pick<TyreChangeQuery, 'status' | 'auditStatus' | 'settlementPayType' | 'refuelDateType'> &
  Pick<TyreChangeQuery, 'beginCreateTime' | 'endCreateTime' | 'unitName' | 'vehicleCode' | 'driverName'> &
  PageQuery

/** A page of the jobs that match the common filters. */
export function jobPage<Row extends ShopJob>(
  rows: Row[],
  query: Asked,
  whose: (row: Row) => { vehicleCode?: string; driverName?: string },
) {
  // `whose` tells where a row keeps its vehicle and driver, which lets different kinds of rows
  // share these filters.
  const matchingRows = rows.filter(row => {
    const { vehicleCode, driverName } = whose(row)
    return (
      is(row.status, query.status) &&
      is(row.auditStatus, query.auditStatus) &&
      is(row.settlementPayType, query.settlementPayType) &&
      has(driverName, query.driverName) &&
      has(vehicleCode, query.vehicleCode) &&
      has(row.unitName, query.unitName) &&
      isWithin(row.createTime ?? '', query.beginCreateTime, query.endCreateTime, query.refuelDateType)
    )
  })
  return page(matchingRows, query)
}

/**
 * The maker is the current user, so a settlement can have a different maker from its job.
 */
const document = (job: Pick<StoredJob, 'companyId'>, { user, now }: Call): JobDocument => ({
  companyId: job.companyId,
  createBy: user.userId,
  createTime: now(),
  auditStatus: 1,
  agreed: 0,
  approvals: [],
})

/** A new job. Its application is submitted at once. */
export function apply(prefix: string, driverId: string, call: Call): StoredJob {
  const id = newId()
  const { companyId, userId: createBy } = call.user
  const application = document({ companyId }, call)
  handIn(application, call)
  // The unit and the repair method are filled in later, by a decision or by the settlement.
  return { id, code: `${prefix}${id}`, companyId, createBy, driverId, application, unitId: '', repairMethod: 0 }
}

export function applyAnew(job: StoredJob, call: Call) {
  needsMaker(job, call)
  // This is the state after `withdrawJob`, and also after a decision that left the application at
  // 6, which `decideOnJob` sets back to 1.
  needs(job, '1/1')
  handIn(job.application, call)
}

export function withdrawJob(job: StoredJob, call: Call) {
  needsMaker(job, call)
  // An application at 5 also has status 2, but it is refused here: the pair has to match in full.
  needs(job, '2/2')
  job.application.auditStatus = 1
}

/** The kinds of jobs, by the numbers of their messages. */
const kinds = { 25: '维保', 26: '轮胎更换' }
/**
 * For kind 25 this gives 维保申请 before there is a settlement and 维保结算 afterwards.
 */
const documentName = ({ settlement }: StoredJob, kind: keyof typeof kinds) =>
  `${kinds[kind]}${settlement ? '结算' : '申请'}`

/** Takes a decision. Tells whether the last approver has passed the settlement. A refused one can be made again. */
export function decideOnJob(
  job: StoredJob,
  kind: keyof typeof kinds,
  { status, content, repairMethod, unitId }: JobDecision,
  call: Call,
) {
  const flow: Flowing = current(job)
  const passed = decide(flow, status, content, call)
  // Must come before the reset below, or the message would report 1 in place of the real outcome.
  informOfDecision({ ...job, auditStatus: flow.auditStatus }, kind, documentName(job, kind), call)
  // Back to 1 means that the document can be handed in again: an application then stands at 1/1
  // for `applyAnew`, a settlement at 4/1 for `settleJob`. An application at 4 isn't reset. It
  // stays at 6/4, where it can be deleted.
  if (flow.auditStatus === 6 || (job.settlement && flow.auditStatus === 4)) flow.auditStatus = 1
  // A decision may also set the method and the unit. Values that weren't sent leave the job's own
  // in place.
  if (repairMethod) job.repairMethod = Number(repairMethod)
  if (unitId) job.unitId = unitId
  // False when it was the application that passed, so the caller can tell the end of the job from
  // its halfway point.
  return passed && !!job.settlement
}

export function takeDecisionBack(job: StoredJob, call: Call) {
  // A settlement at 3 isn't among these, so its last decision stands. The application's decision
  // is out of reach as soon as a settlement exists.
  needs(job, '2/5', '3/3', '4/5')
  takeBack(current(job), call)
}

export function settleJob(job: StoredJob, form: SettlementForm<unknown>, right: string, call: Call) {
  if (call.user.type !== '3') call.need(right)
  // 3/3 is the first settlement after a passed application, 4/1 another try after a refusal or
  // after `takeSettlementBack`.
  needs(job, '3/3', '4/1')
  // What remains is the bill, and it replaces the former one as a whole: a value that isn't sent
  // this time is gone.
  const { unitId, repairMethod, ...bill } = omit(form, 'id', 'projects', 'changType')
  job.bill = bill
  if (unitId) job.unitId = unitId
  // Zero and a missing method both count as no choice, so the earlier method stays.
  if (Number(repairMethod)) job.repairMethod = Number(repairMethod)
  // A second try goes on with the same document. Creating it switches `current` to the settlement,
  // so the state has to be checked before this line.
  job.settlement ??= document(job, call)
  handIn(job.settlement, call)
}

export function takeSettlementBack(job: StoredJob, call: Call) {
  needs(job, '4/2')
  // Stricter than `needsMaker`: a driver who didn't make the job is refused as well.
  if (job.createBy !== call.user.userId) throw new Refused('暂无权限')
  // `needs` has just made sure of a settlement, as status 4 doesn't occur without one. The job is
  // then at 4/1 and can be settled again.
  job.settlement!.auditStatus = 1
}

/** The jobs without the deleted ones. */
export function without<Job extends StoredJob>(jobs: Job[], ids: string[], right: string, call: Call) {
  const gone = ids.map(id => jobOf(jobs, id, call))
  for (const job of gone) {
    // The right stands in for having made the job, but not for the state: it has to be 1/1 or 6/4
    // for everyone.
    if (!call.user.permCodes?.includes(right)) needsMaker(job, call)
    needs(job, '1/1', '6/4')
  }
  // `jobs` itself isn't changed. If one job is refused above, no list comes back and none is
  // deleted.
  return jobs.filter(job => !gone.includes(job))
}

/** The jobs that wait for the user's decision, as to-do items. */
export const jobsToDecide = (jobs: StoredJob[], kind: keyof typeof kinds, call: Call) =>
  jobsFor(jobs, call)
    .filter(job => approverNow(current(job)) === call.user.userId)
    .map(job =>
      toDo(kind, job.id, `${documentName(job, kind)}${job.code}待您审批。`, current(job).approvals.at(-1)?.createTime),
    )

/** The application and the settlement of each job, for the approval centre. */
export const applicationsOf = <Job extends StoredJob>(jobs: Job[]) =>
  jobs.map(job => ({ ...job.application, id: job.id, code: job.code, job }))
/**
 * Jobs without a settlement drop out. The id and code are the job's, so an entry leads back to it.
 */
export const settlementsOf = <Job extends StoredJob>(jobs: Job[]) =>
  jobs.flatMap(job => (job.settlement ? { ...job.settlement, id: job.id, code: job.code, job } : []))
