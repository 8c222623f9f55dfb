import type { Approvable } from './approval'
import type { ApprovalStep } from './approvalStep'
import type { Value } from './vehicle'
import type { Waybill } from './waybill'

/** One cost of a claim, with up to four pictures. */
export interface CostLine {
  /** Empty for a new line. */
  id: string
  finishCheckId: string
  costName: string
  amount: Value
  /** The day on which it arose. */
  beginTime: string
  remark: string
  detailFileList: { url: string; id?: string; finishCheckDeatilId?: string; finishCheckId?: string }[]
}

/** What the claim's form sends. */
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

/** One payment of a claim, from a company's account or oil card. */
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

/** Costs that somebody wants back: mostly those of a trip. */
export interface FinishCheck extends Approvable {
  id: string
  code?: string
  createDate?: string
  /** 1 回车报账, 2 加油报账, 3 维修报账, 4 其他报账. */
  finishType?: Value
  /** Once approved: 0 待付款, 1 待核销, 2 已核销. */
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
  /** The sum of its costs. */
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

/** Which claims a list shows. */
export interface FinishCheckQuery {
  auditStatus: string
  verificationStatus: string
  dispatchBatchCode: string
  vehicleCode: string
  driverName: string
  startTime: string
  endTime: string
  /** 1 the own ones, 2 those that wait for the user, 3 those that the user has decided on, 4 copied to the user. */
  myStatus?: string
}

/** A waybill that a refuelling or a claim can be for. */
export interface WaybillToClaim {
  id: string
  /** Its number. */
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

/** The trip that a refuelling or a claim is for, from whichever list it was chosen. */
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
