import { storage } from '@/phone/storage'
import { holds, offered } from '@/records/actions'
import { type Approvable, Approval, approvalStates } from '@/records/approval'
import type { ApprovalStep } from '@/records/approvalStep'
import type { Waybill } from '@/records/freight/waybill'
import type { Named, Value } from '@/records/record'
import type { User } from '@/records/user'
import { shows, showsLines } from '@/utils/alike'
import { isFilled, sameMoney, sum } from '@/utils/amounts'
import { countOf, isListed, same } from '@/utils/codes'
import { at, faultInParts, required } from '@/utils/validate'

/** A cost in a claim, with up to four pictures. */
export interface CostLine {
  /** Empty for a new line. */
  id: string
  finishCheckId: string
  costName: string
  amount: Value
  /** The day of the cost. */
  beginTime: string
  remark: string
  detailFileList: { url: string; id?: string; finishCheckDeatilId?: string; finishCheckId?: string }[]
}

/** A claim, as its form sends it. */
export interface FinishCheckForm {
  id?: string
  /** 1 回车报账, 4 其他报账. */
  finishType: 1 | 4
  vehicleId: string
  driverId: string
  dispatchBatchId: string
  detailList: CostLine[]
  auditStatus: 1
  remark: string
}

/** A payment of a claim, from a company's account or oil card. */
export interface PaymentLine {
  /** 1 银行承兑, 2 银行现汇, 3 加油卡. */
  way: Value
  accountId?: string
  accountName?: string
  accountCode?: string
  payeeAccountId?: string
  payeeAccountName?: string
  payeeAccountCode?: string
  expend?: Value
  remark?: string
}

export interface PaymentForm {
  ids: string[]
  payTime: string
  payer: string
  payerName: string
  remark: string
  /** The addresses of the pictures, joined by commas. */
  fileUrl: string
  items: PaymentLine[]
}

/** An expense claim, mostly for a trip. */
export interface FinishCheck extends Approvable {
  id: string
  code?: string
  createDate?: string
  /** 1 回车报账, 2 加油报账, 3 维修报账, 4 其他报账. */
  finishType?: Value
  /** The payment of an approved claim: 0 待付款, 1 待核销, 2 已核销. */
  verificationStatus?: Value
  vehicleId?: string
  vehicleCode?: string
  driverId?: string
  driverName?: string
  driverPhone?: string
  dispatchBatchId?: string
  dispatchBatchCode?: string
  dispatchTime?: string
  senderProvinceName?: string
  senderCityName?: string
  senderDistrictName?: string
  senderStreetName?: string
  senderAddressName?: string
  consigneeProvinceName?: string
  consigneeCityName?: string
  consigneeDistrictName?: string
  consigneeStreetName?: string
  consigneeAddressName?: string
  /** The sum of the costs. */
  cash?: Value
  remark?: string
  detailList?: CostLine[]
  payItems?: PaymentLine[]
  payerName?: string
  payTime?: string
  payRemark?: string
  payFileUrl?: string
  approvals?: ApprovalStep[]
  verificationInfos?: { createName?: string; type?: Value; createTime?: string }[]
}

/** The filters of a list of claims. */
export interface FinishCheckQuery {
  auditStatus: string
  verificationStatus: string
  dispatchBatchCode: string
  vehicleCode: string
  driverName: string
  startTime: string
  endTime: string
  /** 1 the user's own claims, 2 those that wait for the user, 3 those that the user has decided on, 4 copies. */
  myStatus?: string
}

/** A waybill to choose for a refuelling or a claim. */
export interface WaybillToClaim {
  id: string
  /** The number of the waybill. */
  name?: string
  createTime?: string
  vehicleId?: string
  vehicleCode?: string
  driverId?: string
  driverName?: string
  senderProvinceName?: string
  senderCityName?: string
  senderDistrictName?: string
  senderStreetName?: string
  senderAddressName?: string
  consigneeProvinceName?: string
  consigneeCityName?: string
  consigneeDistrictName?: string
  consigneeStreetName?: string
  consigneeAddressName?: string
}

/** The waybill of a refuelling or a claim, whichever list it was chosen from. */
export type LinkedWaybill = Pick<
  Waybill,
  | 'id'
  | 'code'
  | 'dispatcheTime'
  | 'vehicleCode'
  | 'driverId'
  | 'driverName'
  | 'senderProvinceName'
  | 'senderCityName'
  | 'senderDistrictName'
  | 'senderStreet'
  | 'consigneeProvinceName'
  | 'consigneeCityName'
  | 'consigneeDistrictName'
  | 'consigneeStreet'
> & { vehicleId?: string }

export function toLinkedWaybill({ name, createTime, ...row }: WaybillToClaim): LinkedWaybill {
  return {
    ...row,
    code: name,
    dispatcheTime: createTime,
    senderStreet: row.senderStreetName || row.senderAddressName || '',
    consigneeStreet: row.consigneeStreetName || row.consigneeAddressName || '',
  }
}

/** Empty filters, which show all claims. */
export const anyClaim: FinishCheckQuery = {
  auditStatus: '',
  verificationStatus: '',
  dispatchBatchCode: '',
  vehicleCode: '',
  driverName: '',
  startTime: '',
  endTime: '',
}

export const claimKinds: Record<string, string> = { 1: '回车报账', 2: '加油报账', 3: '维修报账', 4: '其他报账' }

interface State {
  word: string
  color: string
}

/** The words and colours of the approval, and below them those of the payment. */
export const auditStates: Record<string, State> = {
  ...approvalStates,
  3: { ...approvalStates[3], word: '已审核' },
}
const paymentStates: Record<string, State> = {
  0: { word: '待付款', color: '#3481ed' },
  1: { word: '待核销', color: '#ed8a47' },
  2: { word: '已核销', color: '#a8a8a8' },
}

/** The state of the payment. Until an approved claim is paid, it may be missing. */
export const paymentState = ({ auditStatus, verificationStatus }: FinishCheck): State | undefined =>
  paymentStates[same(auditStatus, 3) ? countOf(verificationStatus) : String(verificationStatus)]

/** The state in a row. For an approved claim, it is that of the payment. */
export const claimState = (claim: FinishCheck): State | undefined =>
  same(claim.auditStatus, 3) ? paymentState(claim) : auditStates[String(claim.auditStatus)]

export type ClaimAction = '撤回' | '修改' | '审批' | '撤销审核' | '付款' | '核销' | '反核销' | '删除'

/** The actions of a claim for this user. Claims from a refuelling or a repair can't be changed or withdrawn. */
export function claimActions(claim: FinishCheck, user: Pick<User, 'permCodes'> | undefined): ClaimAction[] {
  const { finishType, auditStatus, verificationStatus } = claim
  const own = same(finishType, 1) || same(finishType, 4)
  const stands = (payment: number, code: string) =>
    same(auditStatus, 3) && countOf(verificationStatus) === payment && holds(user, code)

  return offered({
    撤回: own && Approval(claim, 2),
    修改: own && Approval(claim, 1),
    审批: Approval(claim, 3),
    撤销审核: same(verificationStatus, 1) && Approval(claim, 4),
    付款: stands(0, 'C000075'),
    核销: stands(1, 'F101105'),
    反核销: stands(2, 'F101106'),
    // a paid claim isn't deleted after its approval was taken back: the same costs could be paid again
    删除: Approval(claim, 5) && !same(verificationStatus, 1) && !same(verificationStatus, 2),
  })
}

/** The fault in the first incomplete cost. Its name must be in the company's list, if that has come. */
export const costFault = (costs: Pick<CostLine, 'costName' | 'amount' | 'beginTime'>[], names?: Named[]) =>
  faultInParts(costs, number => [
    at('费用名称', ({ costName }) => !isListed(costName, names) && `请选择费用明细${number}的费用名称`),
    at('费用金额', ({ amount }) => !isFilled(amount) && `请输入费用明细${number}的费用金额`),
    at('发生时间', required('beginTime', `请选择费用明细${number}的发生时间`)),
  ])

/** Whether a claim in a list is the one that this user's form has sent. */
export const isClaimOf = (claim: FinishCheck, sent: FinishCheckForm) =>
  shows(claim, { createBy: storage.get('userId') }, 'createBy') &&
  shows(claim, sent, 'finishType', 'vehicleId', 'driverId', 'dispatchBatchId', 'remark') &&
  showsLines(claim.detailList, sent.detailList, 'costName', 'amount', 'beginTime', 'remark') &&
  (claim.cash === undefined ||
    addsUp(
      sent.detailList.map(({ amount }) => amount),
      claim.cash,
    ))

/** Whether the sum of the amounts is the total, to the cent. */
export const addsUp = (amounts: (Value | undefined)[], total?: Value) => sameMoney(sum(...amounts), total)

export const paymentWays = [
  { id: '1', name: '银行承兑' },
  { id: '2', name: '银行现汇' },
  { id: '3', name: '加油卡' },
]

let keys = Date.now()

export const newPayment = () => ({
  key: ++keys,
  way: '',
  accountId: '',
  accountName: '',
  accountCode: '',
  payeeAccountId: '',
  payeeAccountName: '',
  payeeAccountCode: '',
  expend: '',
  remark: '',
})

/** The fault in the first incomplete payment. */
export const paymentFault = (items: PaymentLine[]) =>
  faultInParts(items, number => [
    at('付款方式', required('way', `请选择第${number}个付款的付款方式`)),
    at('付款账户名', required('accountId', `请输入第${number}个付款的付款账户名`)),
    at('付款金额（元）', ({ expend }) => !isFilled(expend) && `请输入第${number}个付款的付款金额`),
  ])
