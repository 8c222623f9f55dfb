import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import { shortPlace } from '@/records/sites/place'
import type { User } from '@/records/user'
import { same } from '@/utils/codes'
import type { WaybillQuery } from './waybill'

/** The filters of the paper receipts. Empty and missing ones are ignored. */
export type ReceiptQuery = Omit<
  WaybillQuery,
  'code' | 'orderCode' | 'carrayBusiAuditStatus' | 'principalBusiAuditStatus'
>

/** The numbers of the user's receipts that wait to be recovered, and to be mailed. */
export interface ReceiptCounts {
  waitNumber?: Value
  shippedNumber?: Value
}

/** Receipts that the driver has given back. */
export interface RecoveryForm {
  ids: string[]
  recycleTime: string
  documentNum: string
  poundNum: string
  recyclePictureIdList: string[]
}

/** Receipts that are mailed to the principal. */
export interface MailingForm {
  ids: string[]
  expressTime: string
  /** The code of the express company. */
  expressCompany: string
  expressCode: string
  expressSender: string
  expressSenderPhone: string
  expressSenderAddress: string
  expressRecevie: string
  expressReceviePhone: string
  expressRecevieAddress: string
}

/** The paper receipt of a signed waybill, on its way back to the principal. */
export interface Receipt {
  id: string
  /** 1 待回收, 2 待寄出, 3 待接收, 4 待发放, 5 已完成. */
  status: Value
  carryCompanyId?: string
  carryCompanyName?: string
  principalCompanyId?: string
  principalCompanyName?: string
  carrayContact?: string
  carrayContactPhone?: string
  /** The company that has received the goods. */
  consignee?: string
  dispatchBatchCode?: string
  dispatchDate?: string
  orderCode?: string
  vehicleCode?: string
  driverName?: string
  driverPhone?: string
  goodsName?: string
  pickNum?: Value
  signNum?: Value
  lossNum?: Value
  realArrivalDate?: string
  deliveryDate?: string
  arrivalDate?: string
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

  /* The registration after the driver has given it back, with its photos. */
  recycleTime?: string
  recycleOpterName?: string
  recycleOptTime?: string
  poundNum?: string
  documentNum?: Value
  pickFileUrlList?: string[]

  /* The registration of the mailing. */
  expressTime?: string
  expressCompanyName?: string
  expressCode?: string
  expressSender?: string
  expressSenderPhone?: string
  expressSenderAddress?: string
  expressRecevie?: string
  expressReceviePhone?: string
  expressRecevieAddress?: string

  /* The times at which the principal has received it and handed it out, and who has registered that. */
  receiveOptTime?: string
  receiveOpterName?: string
  grantOptTime?: string
  grantOpterName?: string
}

/** The word and the colour of each state. */
export const receiptStates: Record<string, { word: string; color: string }> = {
  1: { word: '待回收', color: '#f5b00c' },
  2: { word: '待寄出', color: '#ed8a47' },
  3: { word: '待接收', color: '#3481ed' },
  4: { word: '待发放', color: '#06c4d1' },
  5: { word: '已完成', color: '#00b386' },
}

export type ReceiptStep = '撤销登记' | '回收登记' | '催促回单' | '邮寄登记' | '接收登记' | '发放登记'

/** The steps of a receipt for this user, in the order of the detail. A company can be carrier and principal. */
export function receiptSteps(receipt: Receipt, user: User | undefined): ReceiptStep[] {
  if (!user) return []
  const is = (...states: number[]) => states.some(state => same(state, receipt.status))
  const carrier = same(receipt.carryCompanyId, user.companyId)
  const principal = same(receipt.principalCompanyId, user.companyId)

  return offered({
    // while the receipt is on its way to the principal, only the carrier can take the last step back
    撤销登记: is(2, 4, 5) || (is(3) && !principal),
    回收登记: is(1) && carrier && holds(user, 'F030702'),
    催促回单: is(1) && principal && holds(user, 'F030706'),
    邮寄登记: is(2) && carrier && holds(user, 'F030703'),
    接收登记: is(3) && principal && holds(user, 'F030704'),
    发放登记: is(4) && principal && holds(user, 'F030705'),
  })
}

/** The only step that a row shows. */
export const receiptRowStep = (receipt: Receipt, user: User | undefined) =>
  receiptSteps(receipt, user)
    .filter(step => step !== '撤销登记')
    .at(-1)

/** The message to a carrier about a missing receipt. */
export interface UrgeForm {
  ids: string[]
  /** The number to which the message is sent. */
  phone: string
  consigneeAddress: string
  carryCompanyName: string
  orderCode: string
  userConcat: string
}

export const urgeForm = (receipt: Receipt): UrgeForm => ({
  ids: [receipt.id],
  phone: '',
  consigneeAddress: shortPlace(receipt.consigneeProvinceName, receipt.consigneeCityName, receipt.consigneeDistrictName),
  carryCompanyName: receipt.carryCompanyName ?? '',
  orderCode: receipt.orderCode ?? '',
  userConcat: [receipt.carrayContact, receipt.carrayContactPhone].filter(Boolean).join(' '),
})

export const urgeText = ({ consigneeAddress, orderCode, carryCompanyName, userConcat }: UrgeForm) =>
  `${consigneeAddress}的订单（${orderCode}），尚未接收到纸质回单原件，请尽快提交。若已寄出，请忽略本条短信。${carryCompanyName}（${userConcat}）`
