/*
 * Runs the steps of two kinds of jobs, repairs and tyre changes, through one set of functions. A
 * `JobKind` holds what differs between them: calls, rules, texts, events and forms.
 * `useJobActions` leads a chosen action to a form, to `deleteJob` or to a confirmed step. Those
 * steps and `decideJob` share `takeStep`, which compares the job as it is now with the one on the
 * screen. Once a step is through, `tellOfJob` raises the events of the kind.
 */
import { useOnce } from '@/components/calls/save'
import { confirm, toast, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import { type JobAction, type JobDecision, type JobRules, repairRules, type ShopJob } from '@/records/shopJob'
import { tyreRules } from '@/records/tyreChange'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'
import { decideOnce } from './approvalSteps'

type ById = { id: string }
type Call = (asked: ById) => Promise<unknown>

/** One kind of jobs: its rules, its calls, and the ways to its forms. */
export interface JobKind {
  /** Names what is remembered of a call without a reply. */
  name: string
  rules: JobRules
  /** What shows such jobs. */
  list: AppEvent
  detail: AppEvent
  read: (asked: ById) => Promise<ShopJob | undefined>
  /** The user's latest ones. */
  latest: (pageSize?: number) => Promise<ById[]>
  decide: (decision: JobDecision) => Promise<unknown>
  remove: (asked: { ids: string[] }) => Promise<unknown>
  change: (id: string) => unknown
  settle: (id: string) => unknown
  /** The steps that need no more than a yes. */
  steps: Record<'撤回' | '撤销审批' | '撤销登记', { text: string; send: Call; said: string }>
}

/**
 * Filters left empty, as the base of a query: `latest` spreads them and adds the page. The two
 * inner objects merge into one flat object.
 */
export const anyRepair = {
  ...{ status: '', classify: '', auditStatus: '', settlementPayType: '', refuelDateType: '' },
  ...{ applyBeginTime: '', applyEndTime: '', driverName: '', carNo: '', unitName: '' },
}
export const anyTyreChange = {
  ...{ status: '', auditStatus: '', settlementPayType: '', position: '', payType: '' as const, refuelDateType: '' },
  ...{ beginCreateTime: '', endCreateTime: '', unitName: '', vehicleCode: '', driverName: '' },
}

/**
 * Both kinds spread this into their 撤销审批 step and add their own `send`.
 */
const undoing = { text: '您确定撤销审批吗？', said: '已撤销审批' }

export const repairs: JobKind = {
  name: 'repair',
  rules: repairRules,
  list: 'repairRefreshData',
  detail: 'maintenanceDetailRefreshData',
  read: api.maintenanceDetail,
  // Reads page 1 only, so a job beyond `pageSize` rows is not in the result. `deleteJob` therefore
  // asks for 999 instead of the default 50.
  latest: async (pageSize = 50) => (await api.maintenancePage({ ...anyRepair, pageNum: 1, pageSize })).list,
  decide: api.dealMaintenance,
  remove: api.deleteMaintenance,
  change: id => open('pageA/pages/maintenanceApplication/index', { id, type: 'update' }),
  settle: id => open('pageA/pages/maintenanceManagement/settlement', { id }),
  steps: {
    撤回: { text: '您确定撤回吗？', send: api.cancelMaintenance, said: '已撤回登记' },
    撤销审批: { ...undoing, send: api.cancelDealMaintenance },
    撤销登记: { text: '您确定撤销登记吗？', send: api.cancelSettleMaintenance, said: '已撤销登记' },
  },
}

export const tyreChanges: JobKind = {
  name: 'tyre change',
  rules: tyreRules,
  list: 'tireManagementRefreshData',
  detail: 'tireDetailRefreshData',
  read: api.tyreQueryDetail,
  latest: async (pageSize = 50) => (await api.tyreQueryByPage({ ...anyTyreChange, pageNum: 1, pageSize })).list,
  decide: api.approvalTyreChange,
  remove: api.deleteTyreChangeRecord,
  change: id => open('reservationQueue/pages/tireManagement/tyreApplication', { id, type: 'update' }),
  // Repairs and tyre changes are settled in the same form. Type '2' is passed for tyre changes,
  // while repairs pass no type.
  settle: id => open('pageA/pages/maintenanceManagement/settlement', { id, type: '2' }),
  steps: {
    撤回: { text: '您确定撤回登记吗？', send: api.backTyreChange, said: '已撤回登记' },
    撤销审批: { ...undoing, send: api.cancelTyreApproval },
    撤销登记: { text: '您确定撤销登记吗？', send: api.cancelSettleTyreChange, said: '已撤销' },
  },
}

/** Tells all that shows a job, or the number of those that wait for the user. */
export const tellOfJob = ({ list, detail }: JobKind) => raise(list, detail, 'workBenchRefresh')

/**
 * Joins six fields into one text, so that two readings of a job can be compared with `===`. A
 * missing field gives an empty part, whether null or undefined: status 1, auditStatus 1, first
 * current approver 7 and nothing else give '1,1,7,,,'.
 */
const standOf = (job: ShopJob) =>
  [
    ...[job.status, job.auditStatus, job.approveCurrentUserId1, job.approveCurrentUserId2],
    ...[job.approveBeforeUserId1, job.approveBeforeUserId2],
  ].join()

/** Takes a step of the job that the user has seen, once: see `decideOnce`. */
function takeStep(kind: JobKind, seen: ShopJob, step: string, send: () => Promise<unknown>, said: string) {
  // Reads the job afresh. A difference in one of the six fields is enough to count as moved, no
  // matter whose step caused it.
  const hasMoved = async () => standOf(await needed(kind.read({ id: seen.id }))) !== standOf(seen)
  // The key holds kind, id and step, as in 'repair 12 decided'. A repair and a tyre change with
  // the same id stay apart, and so do two steps of one job.
  return decideOnce(`${kind.name} ${seen.id} ${step}`, hasMoved, send, said)
}

/**
 * If `takeStep` fails, the error goes to the caller and no event is raised. The events themselves
 * are not waited for.
 */
export async function decideJob(kind: JobKind, seen: ShopJob, decision: Omit<JobDecision, 'id'>) {
  await takeStep(kind, seen, 'decided', () => kind.decide({ id: seen.id, ...decision }), '已审批')
  void tellOfJob(kind)
}

/** Deletes a job, if the user is sure. Tells whether it is gone. */
export async function deleteJob({ name, latest, remove }: JobKind, id: string) {
  if (!(await confirm({ title: '提示', text: '您确定删除吗？', yes: '是', no: '否' }))) return false
  // Counts as gone when the id is absent from the first 999 rows, since a deleted job can no
  // longer be looked up by its state.
  const isGone = async () => !(await latest(999)).some(other => same(other.id, id))
  await waiting(sendOnce(`${name} ${id} deleted`, isGone, () => remove({ ids: [id] })))
  toast('删除成功')
  return true
}

/** What a job offers, besides the decision. `gone` follows when it has been deleted. */
export function useJobActions(kind: JobKind, gone: () => unknown) {
  const readAgain = () => tellOfJob(kind)
  // 审批 is excluded because it needs a decision from the user, which `decideJob` takes.
  return useOnce(async (job: ShopJob, action: Exclude<JobAction, '审批'>) => {
    if (action === '修改') return kind.change(job.id)
    if (action === '结算登记') return kind.settle(job.id)
    // `gone` runs only after a deletion, not after a no. This path raises no events itself, so
    // what follows is up to `gone`.
    if (action === '删除') return (await deleteJob(kind, job.id)) && gone()
    // The returns above leave only the three actions that are keys of `steps`.
    const { text, send, said } = kind.steps[action]
    if (!(await confirm({ title: '提示', text, yes: '是', no: '否' }))) return
    await waiting(takeStep(kind, job, action, () => send({ id: job.id }), said))
    // Must come after the step has ended, or the screens would read the job in its former state.
    await readAgain()
  }, readAgain)
}
