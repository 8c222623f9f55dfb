/*
 * Creates sample expense claims in every state of approval, along with the accounts from which
 * they are paid. flowSince works out the approval history from the state and age of a claim, and
 * claim adds costs, vehicle and driver. Payment comes after approval: only approved claims have a
 * verificationStatus, and those beyond 0 also carry a payment.
 */
import type { CostLine, FinishCheck, PaymentLine } from '../../src/records/money/finishCheck'
import { ago } from '../clock'
import { type Flowing, flowSince } from './approvers'
import { pictureUrl } from './files'
import { companies } from './people'
import { loadingPhoto } from './weighbills'

/** An expense claim. Vehicle, driver and waybill are stored by their ids. */
export interface StoredClaim extends Flowing {
  id: string
  code: string
  createDate: string
  /** 1 回车报账, 2 加油报账, 3 维修报账, 4 其他报账. */
  finishType: 1 | 2 | 3 | 4
  /** Missing until the claim is approved; 0 待付款, 1 待核销, 2 已核销. */
  verificationStatus?: 0 | 1 | 2
  vehicleId: string
  driverId: string
  /**
   * Empty if the claim doesn't belong to a waybill.
   */
  dispatchBatchId: string
  remark: string
  detailList: CostLine[]
  payment?: { payerName: string; payTime: string; payRemark: string; payFileUrl: string; payItems: PaymentLine[] }
  verificationInfos: NonNullable<FinishCheck['verificationInfos']>
}

export function seedFinishChecks(now: Date) {
  const companyId = companies.carrier.id
  // Only the first line of a claim has a photo. Its id ends in 9 after the id of the claim, so n
  // has to stay below 9 for the ids to differ.
  const cost = (finishCheckId: string, n: number, costName: string, amount: string, days: number): CostLine => ({
    id: `${finishCheckId}${n}`,
    finishCheckId,
    costName,
    amount,
    beginTime: ago(now, { days }).slice(0, 10),
    remark: '',
    detailFileList: n === 1 ? [{ id: `${finishCheckId}9`, url: pictureUrl(loadingPhoto) }] : [],
  })
  // The remark given to flowSince is the reason for a refusal and shows up only with status 4 or
  // 6; the claim's own remark is separate. Claim 1309, with status 4, gets two steps: the
  // submission by user 4 and, an hour later, the refusal by user 3, the first approver of the
  // carrier. Vehicle and driver follow from createBy and match the default drivers in the fleet.
  const claim = (
    id: string,
    days: number,
    createBy: '4' | '6',
    auditStatus: StoredClaim['auditStatus'],
    more: Partial<StoredClaim> = {},
  ): StoredClaim => ({
    id,
    code: `BZ${id}`,
    ...flowSince(now, { companyId, createBy, days, auditStatus, remark: '票据看不清，请重新拍照' }),
    createDate: ago(now, { days }).slice(0, 10),
    finishType: 4,
    ...(auditStatus === 3 && { verificationStatus: 0 }),
    vehicleId: createBy === '4' ? '601' : '602',
    driverId: createBy === '4' ? '4001' : '4002',
    dispatchBatchId: '',
    remark: '',
    detailList: [cost(id, 1, '过路费', '286.5', days + 1), cost(id, 2, '停车费', '30', days + 1)],
    verificationInfos: [],
    ...more,
  })
  // The amount is the sum of the two default cost lines, 286.5 + 30 = 316.5, so it fits only
  // claims that keep these lines. The account is 3981 of settlementAccounts, with name and number
  // copied. Claims 1301 and 1311 share this one object, and a change made inside it would appear
  // in both.
  const payment: StoredClaim['payment'] = {
    payerName: '王海波',
    payTime: ago(now, { days: 4 }).slice(0, 10),
    payRemark: '',
    payFileUrl: '',
    payItems: [
      {
        way: 2,
        accountId: '3981',
        accountName: '重庆银行渝北支行',
        accountCode: '5003010120010006688',
        expend: '316.5',
      },
    ],
  }
  // Without as const, finishType would be any number to the compiler and wouldn't fit the type of
  // a claim.
  const trip = { finishType: 1 } as const
  return {
    finishChecks: [
      claim('1302', 0, '4', 2, { remark: '春节加班，过路费较高' }),
      claim('1303', 0, '6', 2),
      claim('1304', 1, '6', 5),
      claim('1305', 1, '4', 5),
      claim('1306', 2, '4', 3),
      claim('1307', 3, '4', 1),
      claim('1308', 3, '4', 6),
      claim('1309', 5, '4', 4),
      claim('1310', 5, '4', 2, { finishType: 2, detailList: [cost('1310', 1, '加油费', '850.00', 5)] }),
      claim('1301', 6, '4', 3, { ...trip, dispatchBatchId: '909', verificationStatus: 2, payment }),
      claim('1311', 6, '6', 3, { verificationStatus: 1, payment }),
    ],
    settlementAccounts: [
      { id: '3981', name: '重庆银行渝北支行', code: '5003010120010006688', companyId },
      { id: '3982', name: '长江商业银行江北支行', code: '6217000120030004455', companyId },
    ],
  }
}
