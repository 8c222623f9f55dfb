import { holds } from '@/records/actions'
import type { PageQuery, Value } from '@/records/record'
import type { User } from '@/records/user'
import { isFilled } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { amountOrDash, textOrDash } from '@/utils/format'

/** The filters of the waybills. Empty and missing ones are ignored. */
export interface WaybillQuery extends PageQuery {
  code?: string
  status?: string
  orderCode?: string
  /** 1 委托订单, 2 承运订单. */
  orderType?: string
  orderName?: string
  carryCompanyName?: string
  principalCompanyName?: string
  consigneeCompanyName?: string
  senderCompanyName?: string
  goodsId?: string
  carrayBusiAuditStatus?: string
  principalBusiAuditStatus?: string
  /** 1 within an hour, 2 a day, 3 three days, 4 a week, 5 a month, 6 longer ago. */
  createTimeType?: string
  vehicleCode?: string
  driver?: string
  senderAddress?: string
  consigneeAddress?: string
}

/** The weights, documents and photos of a loading, as its form sends them. */
export interface LoadingReport {
  id: string
  longitude?: number
  latitude?: number
  pictures: string[]
  remark: string
  pickNum: ''
  rough: string
  sealNum: string
  netWeight: string
  tare: string
  poundNum: string
  address?: string
  pickStartDate: string
  pickEndDate: string
}

/** The weights, documents and photos of a delivery. */
export interface SigningReport {
  id: string
  longitude: number | ''
  latitude: number | ''
  pictures: string[]
  signNum: ''
  remark: string
  tare: string
  rough: string
  address?: string
  signStartDate: string
  signEndDate: string
}

/** Corrected weights and documents of a signed waybill. Fields that it never had are left out. */
export interface CorrectedReport {
  id: string
  pickPictures: string[]
  signPictures: string[]
  pickTare: string
  pickRough: string
  signRough: string
  signTare: string
  pickRemark?: string
  sealNum?: string
  poundNum?: string
  signRemark?: string
  dispatchBatchRemark?: string
}

/** The fields that all replies have under the same names. */
interface Common {
  id: string
  code?: string
  /** 1 待接单, 2 已接单, 3 已排队, 4 已装运, 5 已签收, 6 已取消. */
  status: Value
  /** 1 if the goods are loaded at a site with a queue. Otherwise they are loaded at once. */
  pick?: Value
  /** If `pick` is 1: 1 not queued yet, 2 booked without a number yet. */
  queue?: Value
  queueId?: string
  dispatcheTime?: string
  principalCompanyId: string
  principalCompanyName?: string
  senderCompanyId: string
  senderCompanyName?: string
  senderProvinceName?: string
  senderCityName?: string
  senderDistrictName?: string
  consigneeProvinceName?: string
  consigneeCityName?: string
  consigneeDistrictName?: string
  goodsId: string
  goodsName?: string
  goodsUnitName?: string
  stowageNum?: Value
  pickNum?: Value
  signNum?: Value
  lossNum?: Value
  vehicleId: string
  vehicleCode?: string
  driverName?: string
  driverPhone?: string
  driverUserId?: string
  driverId?: string
  /** 1 an own vehicle, 2 an outsourced one. */
  relationType?: Value
  abnormalNum?: Value
  receiptId?: string
  receiptStatus?: Value
  finishCheckId?: string
}

/** A waybill in the list or in the search. The two have different names for the streets. */
export interface WaybillRow extends Common {
  carrayCompanyId: string
  carrayCompanyName?: string
  senderAddressName?: string
  senderStreetName?: string
  consigneeAddressName?: string
  consigneeStreetName?: string
  addressId?: string
  addressName?: string
  entranceId?: string
  /** The word for the claim that a signed waybill offers. */
  transportBtnText?: string
}

export interface WaybillFile {
  /** 1 a photo from the loading, 2 from the unloading. */
  type: string
  fileUrl: string
  fileId: string
}

/** The fields that only the detail has. */
interface Details {
  orderId: string
  orderCode?: string
  senderProvince?: string
  senderAddressName?: string
  consigneeProvince?: string
  consigneeAddressName?: string
  senderContact?: string
  senderContactPhone?: string
  senderLongitude?: Value
  senderLatitude?: Value
  consigneeContact?: string
  consigneeContactPhone?: string
  consigneeLongitude?: Value
  consigneeLatitude?: Value
  deliveryDate?: string
  realDeliveryDate?: string
  arrivalDate?: string
  realArrivalDate?: string
  projectName?: string
  pickTare?: Value
  pickRough?: Value
  signTare?: Value
  signRough?: Value
  poundNum?: string
  sealNum?: string
  /** The business review by each side: 1 待审核, 2 审核通过, 3 审核不通过. */
  carrayBusiAuditStatus?: Value
  principalBusiAuditStatus?: Value
  carrayBusiAuditDesc?: string
  principalBusiAuditDesc?: string
  pickRemark?: string
  signRemark?: string
  dispatchBatchRemark?: string
  files?: WaybillFile[]
  /** The delivery note. While it is being signed, this is its page at the signing service. */
  pdfFileUrl?: string
  signFlowId?: string
  previewUrl?: string
  /** The link for the driver's signature, while that is missing. */
  eqbSignLinkUrl?: string
  /** The page of the note's template, and the values filled in there, as JSON text. */
  changeUrl?: string
  changeJson?: string
}

export interface WaybillDetail extends Common, Details {
  carryCompanyId: string
  carryCompanyName?: string
  senderStreetName?: string
  consigneeStreetName?: string
  senderCompanyAddressId?: string
  senderCompanyAddressName?: string
  senderAddressEntranceId?: string
}

/** A waybill, whichever reply it came with. */
export interface Waybill extends Common, Partial<Details> {
  carrierId: string
  carrierName?: string
  senderStreet: string
  consigneeStreet: string
  /** The loading site and its entrance, to queue there. */
  site: { addressId?: string; addressName?: string; entranceId?: string }
  claim?: string
}

export function toWaybill(reply: WaybillRow | WaybillDetail): Waybill {
  if ('carryCompanyId' in reply)
    return {
      ...reply,
      carrierId: reply.carryCompanyId,
      carrierName: reply.carryCompanyName,
      senderStreet: reply.senderStreetName ?? '',
      consigneeStreet: reply.consigneeStreetName ?? '',
      site: {
        addressId: reply.senderCompanyAddressId,
        addressName: reply.senderCompanyAddressName,
        entranceId: reply.senderAddressEntranceId,
      },
    }
  const { addressId, addressName, entranceId } = reply
  return {
    ...reply,
    carrierId: reply.carrayCompanyId,
    carrierName: reply.carrayCompanyName,
    senderStreet: reply.senderAddressName ?? reply.senderStreetName ?? '',
    consigneeStreet: reply.consigneeAddressName ?? reply.consigneeStreetName ?? '',
    site: { addressId, addressName, entranceId },
    claim: reply.transportBtnText,
  }
}

/** A note about a problem on the trip. */
export interface LogEntry {
  id: string
  content?: string
  createName?: string
  createrInfo?: { portraitPhotoUrl?: string }
  fileUrlList?: string[]
  createTime?: string
}

/** The word and the colour of each state. */
export const waybillStates: Record<string, { word: string; color: string }> = {
  1: { word: '待接单', color: '#f5b00c' },
  2: { word: '已接单', color: '#f5a46e' },
  3: { word: '已排队', color: '#06c4d1' },
  4: { word: '已装运', color: '#3481ed' },
  5: { word: '已签收', color: '#00b386' },
  6: { word: '已取消', color: '#858585' },
}

/** The loss of a load for display: two dashes until it is signed for, and 0 if all of it has arrived. */
export const lossOf = ({ signNum, lossNum }: Pick<Common, 'signNum' | 'lossNum'>) =>
  Number(signNum) ? textOrDash(lossNum) : amountOrDash(lossNum)

/** The loaded and the signed weight of a waybill, each once its step is done. */
export const weightsOf = ({ status, pickNum, signNum }: Pick<Common, 'status' | 'pickNum' | 'signNum'>) => {
  const tonnes = (step: number, weight?: Value) =>
    Number(weight) || (isFilled(weight) && (same(status, step) || same(status, 5))) ? `${weight}吨` : '--'
  return { picked: tonnes(4, pickNum), signed: tonnes(5, signNum) }
}

export type WaybillAction = '确认接单' | '我要排队' | '预约取号' | '装货发车' | '卸货签收' | '费用报销' | '报账详情'
export type WaybillReview = '业务审核' | '撤销业务审核'

type Viewer = Pick<User, 'type' | 'companyId' | 'permCodes'>

/** Whether the user can move a waybill on. Drivers can, and so can the carrier's staff with the right to. */
const mayMove = (waybill: Waybill, user: Viewer, code: string) =>
  same(user.type, 3) || (holds(user, code) && same(waybill.carrierId, user.companyId))

/** The next step of a waybill for this user. */
export function waybillAction(waybill: Waybill, user: Viewer | undefined): WaybillAction | undefined {
  if (!user) return undefined
  const { status, pick, queue, claim } = waybill

  if (same(status, 1)) return mayMove(waybill, user, 'F030302') ? '确认接单' : undefined
  if (same(status, 3) || (same(status, 2) && !same(pick, 1)))
    return mayMove(waybill, user, 'F030303') ? '装货发车' : undefined
  if (same(status, 2) && same(user.type, 3)) {
    if (same(queue, 1)) return '我要排队'
    if (same(queue, 2)) return '预约取号'
  }
  if (same(status, 4)) return mayMove(waybill, user, 'F030304') ? '卸货签收' : undefined
  if (same(status, 5) && (claim === '费用报销' || claim === '报账详情')) return claim
}

/** The business review of a signed waybill for this user, who works for the carrier or the principal. */
export function waybillReview(waybill: Waybill, user: Viewer | undefined): WaybillReview | undefined {
  if (!user || !same(waybill.status, 5)) return undefined
  const sides = [
    { companyId: waybill.carrierId, audit: choiceOf(waybill.carrayBusiAuditStatus) || 1 },
    { companyId: waybill.principalCompanyId, audit: choiceOf(waybill.principalBusiAuditStatus) || 1 },
  ].filter(({ companyId }) => same(companyId, user.companyId))
  if (holds(user, 'F030310') && sides.some(({ audit }) => !same(audit, 1))) return '撤销业务审核'
  if (holds(user, 'F030309') && sides.some(({ audit }) => !same(audit, 2))) return '业务审核'
}

/** Whether a driver can give up the booked slot. */
export const canCancelBooking = ({ pick, queue }: Waybill, user: Viewer | undefined) =>
  same(user?.type, 3) && same(pick, 1) && same(queue, 2)

/** Whether the weights can be corrected: on a signed waybill, until the business review of either side has passed. */
export const canCorrectWeights = (waybill: Waybill, user: Viewer | undefined) =>
  !!user &&
  same(waybill.status, 5) &&
  mayMove(waybill, user, 'F030305') &&
  ![waybill.carrayBusiAuditStatus, waybill.principalBusiAuditStatus].some(audit => same(audit, 2))

/** Whether the carrier's office can recover the paper receipt: after its business review has passed. */
export const canRecoverReceipt = (waybill: Waybill, user: Viewer | undefined) =>
  !!user &&
  !!waybill.receiptId &&
  same(waybill.receiptStatus, 1) &&
  same(waybill.carrayBusiAuditStatus, 2) &&
  !same(user.type, 3) &&
  mayMove(waybill, user, 'F030702')
