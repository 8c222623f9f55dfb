/*
 * Makes the carrier's sample applications for money on its main oil cards. Each takes its approval
 * from `flowSince` and adds the card, the amounts and the state of the recharge. Approval and
 * recharge are separate: 3403 and 3407 share `auditStatus` 3, but only 3407 has `status` 2.
 */
import { sum, toMoney } from '../../src/utils/amounts'
import { type ApprovalDocument, approvers, flowSince } from './approvers'
import { pictureUrl } from './files'
import { companies } from './people'
import { loadingPhoto } from './weighbills'

/** An application for money on a main oil card. The card and its issuer are stored by their ids. */
export interface StoredRecharge extends ApprovalDocument {
  /** 1 待充值, 2 已充值. */
  status: 1 | 2
  unitId: string
  fuelCardId: string
  beforePrice: string
  applyPrice: string
  afterPrice: string
  remark: string
  /** The addresses of the pictures, joined by commas. */
  pitureUrlLists: string
  /** The recharge, once it was made. */
  recharge?: { price: string; code: string; remark: string; rechargeTime: string }
}

export function seedRechargeApplies(now: Date) {
  // The applicants are approvers of the carrier themselves, so its list needs two entries.
  const [first, second] = approvers[companies.carrier.id]
  // Two remarks are kept apart: `remark` is the applicant's, while `refused` goes into the
  // approval flow. Pass the amount as `applyPrice`, not in `more`, which is spread after
  // `afterPrice` has been worked out: 2300.50 and 30000.5 give 32301.
  const apply = (
    id: string,
    days: number,
    createBy: string,
    auditStatus: StoredRecharge['auditStatus'],
    applyPrice: string,
    { remark = '', refused = '', ...more }: Partial<StoredRecharge> & { refused?: string } = {},
  ): StoredRecharge => {
    const beforePrice = '2300.50'
    return {
      id,
      code: `CZ${id}`,
      ...flowSince(now, { companyId: companies.carrier.id, createBy, days, auditStatus, remark: refused }),
      status: 1,
      unitId: '1501',
      fuelCardId: '3601',
      beforePrice,
      applyPrice,
      remark,
      afterPrice: toMoney(sum(beforePrice, applyPrice)),
      pitureUrlLists: '',
      ...more,
    }
  }
  const plan = pictureUrl(loadingPhoto)
  // Card and issuer are kept in pairs, so that an application can't replace one without the other.
  const ofOthers = [
    { unitId: '1502', fuelCardId: '3614' },
    { unitId: '1504', fuelCardId: '3618' },
  ]
  return {
    rechargeApplies: [
      apply('3401', 1, second, 2, '50000', { remark: '月底跑成渝线车辆较多，主卡余额不够分配', pitureUrlLists: plan }),
      apply('3402', 2, first, 5, '20000', ofOthers[0]),
      apply('3403', 3, second, 3, '30000.5', { remark: '国庆备用' }),
      apply('3404', 4, second, 1, '8000'),
      apply('3405', 5, second, 6, '60000', { remark: '下月用油', refused: '请附上本月用油计划' }),
      apply('3406', 9, second, 4, '100000', { ...ofOthers[1], refused: '本月额度已用完' }),
      apply('3407', 32, second, 3, '50000', { status: 2 }),
    ],
  }
}
