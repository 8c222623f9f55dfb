import { storage } from '@/phone/storage'
import { holds, offered } from '@/records/actions'
import type { Decision } from '@/records/approval'
import type { ApprovalStep } from '@/records/approvalStep'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { same } from '@/utils/codes'

/**
 * A job of a shop on a vehicle, from the application to the paid bill: a repair, a service, or a change of tyres. First
 * the application needs an approval, then the settlement.
 */
export interface ShopJob {
  id: string
  /** The state; see `jobStates`. */
  status?: Value
  /** The state of the approval: that of the application, or of the settlement once there is one. */
  auditStatus?: Value
  createTime?: string
  /** The id of the person who has made the application. */
  creater?: string
  /** The ids of the people who can decide now, and below them of those who can take the last decision back. */
  approveCurrentUserId1?: string
  approveCurrentUserId2?: string
  approveBeforeUserId1?: string
  approveBeforeUserId2?: string
  applyRecord?: ApprovalStep[]
  settlementRecord?: ApprovalStep[]
  unitId?: string
  unitName?: string
  unitCustomerPhone?: string
  faultAddress?: string
  latitude?: Value
  longitude?: Value
  payable?: Value
  discount?: Value
  actualAmount?: Value
  settlementPayType?: Value
  settlementInvoicingType?: Value
  /** 1 if an expense claim is made from the settlement. */
  isFinishCheck?: Value
  processTime?: string
  checkCarTime?: string
  settlementRemark?: string
  /** The addresses of the photos, joined by commas. */
  settlementFileUrls?: string
}

/** A shop that works on the company's vehicles. */
export interface MaintenanceUnit {
  id: string
  unitName?: string
  unitAddress?: string
  longitude?: Value
  latitude?: Value
  contacts?: string
  contactsMobile?: string
}

/** A spare part in the company's stock. */
export interface SparePartStock {
  id: string
  name?: string
  serialNumber?: string
  model?: string
  brand?: string
  /** The number of pieces. */
  number?: Value
}

/** A decision on an application or on a settlement. */
export interface JobDecision {
  id: string
  status: Decision
  /** The remark. */
  content: string
  /** The shop that the approver has chosen for an application. 0 and an empty id leave the choice as it is. */
  repairMethod: number
  unitId: string
}

/** A settlement, as its form sends it. */
export interface SettlementForm<Line> {
  id: string
  payable: Value
  discount: Value
  actualAmount: Value
  settlementRemark: string
  settlementPayType: Value
  settlementInvoicingType: Value
  settlementFileUrls: string
  processTime: string
  projects: Line[]
  checkCarTime: string
  /** 1 if an expense claim is made from it. */
  isFinishCheck: 0 | 1
  unitId: string
  repairMethod: Value
  /** The kind of shop, under a second name. */
  changType: Value
}

/** The word and the colour of each state. */
export const jobStates: Record<string, { word: string; color: string }> = {
  1: { word: '待提交', color: '#a8a8a8' },
  2: { word: '申请中', color: '#f5b00c' },
  3: { word: '维修中', color: '#3481ed' },
  4: { word: '结算中', color: '#ed8a47' },
  5: { word: '已完成', color: '#00b386' },
  6: { word: '已取消', color: '#a8a8a8' },
}

/** The states in the order of their tabs. */
export const jobTabs = [
  { id: '', name: '全部' },
  ...Object.entries(jobStates).map(([id, { word }]) => ({ id, name: id === '1' ? '草稿' : word })),
]

/** The kinds of shops that can do the work. */
export const shopWays = [
  { id: '1', name: '指定修理厂' },
  { id: '2', name: '内部维修' },
  { id: '3', name: '社会修理厂' },
]
/** Whether the company's own shop does the work, with parts from its stock. */
export const isOwnShop = (way: string) => way === '2'
export const settlementPayTypes: Record<string, string> = { 1: '司机现付', 2: '公司现付', 3: '公司月结' }
export const settlementInvoices: Record<string, string> = { 1: '不开票', 2: '专票', 3: '普票' }

export type JobAction = '修改' | '撤回' | '撤销审批' | '撤销登记' | '审批' | '结算登记' | '删除'

/** The differences between the kinds of jobs: the rights that they need, and when a decision can be taken back. */
export interface JobRules {
  settle: string
  remove: string
  revocable: number[]
}
export const repairRules: JobRules = { settle: 'F080705', remove: 'F080704', revocable: [3] }

/** Whether a job is in this state, with its approval in one of the given states. */
export const stands = (job: ShopJob, status: number, ...audit: number[]) =>
  same(job.status, status) && audit.some(state => same(state, job.auditStatus))

/** A text that changes with each step. It includes the history, as the same people can take several steps in a row. */
export const standOf = (job: ShopJob) =>
  [
    ...[job.status, job.auditStatus, job.applyRecord?.length, job.settlementRecord?.length],
    ...[job.approveCurrentUserId1, job.approveCurrentUserId2, job.approveBeforeUserId1, job.approveBeforeUserId2],
  ].join()

/** Whether the user can delete the job: as its driver, as its maker, or with the right to. */
export const isDeletable = (job: ShopJob, user: Pick<User, 'type' | 'permCodes'> | undefined, { remove }: JobRules) =>
  (same(job.status, 1) || same(job.status, 6)) &&
  (same(user?.type, 3) || same(job.creater, storage.get('userId')) || holds(user, remove))

/** The actions of a job for this user, in the order of the detail. */
export function jobActions(job: ShopJob, user: Pick<User, 'type' | 'permCodes'> | undefined, rules: JobRules) {
  const me = storage.get('userId')
  const driver = same(user?.type, 3)
  const isMaker = same(job.creater, me)
  const decides = same(job.approveCurrentUserId1, me) || same(job.approveCurrentUserId2, me)
  const hasDecided = same(job.approveBeforeUserId1, me) || same(job.approveBeforeUserId2, me)
  const is = (status: number, ...audit: number[]) => stands(job, status, ...audit)

  return offered({
    修改: is(1, 1) && (driver || isMaker),
    撤回: is(2, 2) && (driver || isMaker),
    撤销审批: [2, 3, 4].some(status => is(status, ...rules.revocable)) && hasDecided,
    撤销登记: is(4, 2) && isMaker,
    审批: (is(2, 2, 5) || is(4, 2, 5)) && decides,
    结算登记: (is(3, 3) || is(4, 1)) && (driver || holds(user, rules.settle)),
    删除: isDeletable(job, user, rules),
  })
}
