/*
 * Builds the sample documents that go through an approval: account openings, recharges, contracts,
 * statements and payment orders. A small builder for each kind merges the approval flow from
 * `flowSince` with fixed example values, and the list at the end varies only what matters for each
 * case. All dates are counted from the `now` that is passed in, so the samples keep their age
 * relative to it. Each call returns new lists.
 */
import type { AccountApply, Contract, Statement, ThirdRechargeApply } from '../../src/records/approvalDocuments'
import { day } from '../clock'
import { type ApprovalDocument, approvers, flowSince } from './approvers'
import { businessLicence, identity, identityBack } from './certificates'
import { pictureUrl } from './files'
import { companies, type Company, people } from './people'
import { loadingPhoto } from './weighbills'

/**
 * A record as the back-end keeps it. The fields of `ApprovalDocument` replace those of the same
 * name in the app's type; without `Omit`, two differing types for one field would have to hold at
 * once. `status`, `auditStatus` and `approves` are taken out as well, and the types below add the
 * status that they need.
 */
type Stored<Told> = ApprovalDocument & Omit<Told, keyof ApprovalDocument | 'status' | 'auditStatus' | 'approves'>

/** The `status` stays 1, also after the approval, until the accounts have been opened or the money was sent. */
export type StoredAccountApply = Stored<AccountApply> & { status: 1 | 2 }
/**
 * Follows the same two steps as an account opening: sample 5203 has `status` 2, the others 1.
 */
export type StoredThirdRecharge = Stored<ThirdRechargeApply> & { status: 1 | 2 }
/** A contract. `later` is its status after the approval, from the signing to the end. */
export type StoredContract = Stored<Contract> & { later?: number }
/**
 * `later` has the same role as in a contract and may be absent, as in both sample statements.
 */
export type StoredStatement = Stored<Statement> & { later?: number }
/** An order to pay a statement. `status` is that of the statement. */
export type StoredPaymentOrder = Stored<Statement> & { status: number }

/**
 * Taken from the signature of `flowSince`, so the builders below follow when its options change.
 */
type Flow = Parameters<typeof flowSince>[1]

/**
 * The ids of the makers and approvers below must belong to people of the sample world, and the
 * companies come from the same shared list.
 */
export function seedApprovalDocuments(now: Date) {
  const { trader, refinery, carrier, otherCarrier, newcomer, platform } = companies
  // Negative numbers lie in the past: -30 is the day thirty times 24 hours before `now`.
  const daysFromNow = (days: number) => day(new Date(now.getTime() + days * 86_400_000))

  // An application to open accounts. The document belongs to the company that applies, but its
  // approvers are those of the platform, which is why callers can't pass a `companyId`.
  const opening = (
    id: string,
    { id: companyId, name, type }: Company,
    flow: Omit<Flow, 'companyId'>,
    status: 1 | 2,
  ): StoredAccountApply => {
    // The maker also appears as the finance contact. A `createBy` that no person has would make
    // `maker.name` throw below, and with it the whole seeding.
    const maker = people().find(({ userId }) => userId === flow.createBy)!
    return {
      ...flowSince(now, { ...flow, companyId, approvers: approvers[platform.id] }),
      id,
      code: `KH${id}`,
      status,
      applyCompanyName: name,
      isIndependentBusiness: 1,
      provinceName: '重庆市',
      cityName: '市辖区',
      districtName: '渝北区',
      address: '龙溪街道金龙路88号',
      companyTypeName: type === '1' ? '货主' : '物流商',
      industryInvolvedName: '道路货物运输业',
      totalAssets: 0,
      employees: 46,
      sale: '12800000.00',
      legal: '何永强',
      legalMobile: '13900000021',
      finance: maker.name,
      financeMobile: maker.mobile,
      accountLicence: 'J6530001234501',
      legalIdcard: '500112198003120015',
      financeIdcard: '500112198907150026',
      businessLicense: pictureUrl(businessLicence),
      financeIdcardFrontPicture: pictureUrl(identity),
      legalIdcardFrontPicture: pictureUrl(identity),
      legalIdcardBackPicture: pictureUrl(identityBack),
    }
  }

  // `flow` is spread after the defaults, so an empty one means: made today by person 18, with
  // `auditStatus` 2. `status` is separate from the flow, because an approval alone doesn't move it
  // to 2.
  const thirdRecharge = (id: string, price: string, flow: Partial<Flow>, status: 1 | 2 = 1): StoredThirdRecharge => ({
    ...flowSince(now, { companyId: platform.id, createBy: '18', days: 0, auditStatus: 2, ...flow }),
    id,
    code: `DS${id}`,
    status,
    rechargeObject: 1,
    balance: '18650.40',
    price,
    accountName: 'Corvath能源科技有限公司',
    bankAccount: '5003010120010005521',
    bankName: '重庆银行江北支行',
    reason: '账户余额不足三天用量',
    fileUrlList: [pictureUrl(loadingPhoto)],
  })

  // `more` comes last and can replace any field, or clear it: 5402 sets `signEndDate` to
  // undefined. By default a contract starts in 10 days, runs for 365 and must be signed within 7,
  // before it starts.
  const contract = (id: string, name: string, flow: Partial<Flow>, more: Partial<StoredContract>): StoredContract => ({
    ...flowSince(now, { companyId: carrier.id, createBy: '14', days: 1, auditStatus: 2, ...flow }),
    id,
    code: `HT${id}`,
    typeName: '运输合同',
    name,
    signWay: 1,
    contractStartDate: daysFromNow(10),
    contractEndDate: daysFromNow(375),
    signEndDate: daysFromNow(7),
    aCompanyName: trader.name,
    aLegalRepresentative: '周建平',
    aContacts: '李文静',
    aContactsMobile: '13800000001',
    bCompanyName: carrier.name,
    bLegalRepresentative: '何永强',
    bAcceptanceAgent: '王海波',
    bContacts: '吕佳',
    bContactsMobile: '13800000014',
    bOpeningBank: '重庆银行渝北支行',
    bBankAccount: '5003010120010006688',
    ...more,
  })

  // The common part of statements and payment orders. `days` is taken out of the flow because it
  // also sets the period, which ends on the day the document was made: with the default of 2, it
  // runs from 32 days ago to 2 days ago. The flow belongs to the carrier, whoever pays.
  const settled = (id: string, { days = 2, ...flow }: Partial<Flow>, payer: Company, payee: Company) => ({
    ...flowSince(now, { companyId: carrier.id, createBy: '14', days, auditStatus: 2, ...flow }),
    id,
    settlementStartTime: daysFromNow(-days - 30),
    settlementEndTime: daysFromNow(-days),
    ticket: 1,
    paymentCompanyId: payer.id,
    paymentCompanyName: payer.name,
    payeeCompanyName: payee.name,
  })

  // Amounts and dates have to agree by hand, as nothing here calculates them. In statement 5501
  // the adjustments -900, -500 and 150 add up to -1250, and 86400 less 1250 gives 85150. Contract
  // 5403 had to be signed 192 days ago, started 190 days ago and was filed 188 days ago.
  // Application 5103 shows the step between approval and opened accounts: `auditStatus` 3 while
  // `status` is still 1.
  return {
    accountApplies: [
      opening('5101', refinery, { createBy: '2', days: 1, auditStatus: 2 }, 1),
      opening('5102', newcomer, { createBy: '10', days: 2, auditStatus: 5 }, 1),
      opening('5103', otherCarrier, { createBy: '7', days: 20, auditStatus: 3 }, 1),
      opening('5104', carrier, { createBy: '3', days: 150, auditStatus: 3 }, 2),
      opening('5105', trader, { createBy: '1', days: 160, auditStatus: 3 }, 2),
    ],
    thirdRecharges: [
      thirdRecharge('5201', '50000.00', {}),
      thirdRecharge('5202', '30000.00', { days: 3, auditStatus: 5 }),
      { ...thirdRecharge('5203', '30000.00', { days: 17, auditStatus: 3, approvers: ['18'] }, 2), copies: ['5'] },
    ],
    contractApplies: [
      contract('5401', '渝北环线沥青运输合同', {}, {}),
      contract('5402', '涪陵储备库短驳合同', { days: 3 }, { signWay: 2, signEndDate: undefined }),
      contract(
        '5403',
        '泸州炼厂沥青运输年度合同',
        { days: 200, auditStatus: 3 },
        {
          later: 7,
          remark: '价格随每月公告调整',
          contractStartDate: daysFromNow(-190),
          contractEndDate: daysFromNow(175),
          signEndDate: daysFromNow(-192),
          pigeonholeInfo: {
            createName: '吕佳',
            createTime: `${daysFromNow(-188)} 10:20:00`,
            deptName: '业务部',
            postName: '调度员',
            preserverName: '吕佳',
            fileCode: 'DA-2025-017',
            classification: 2,
            keepDeadline: 2,
            number: 2,
            keepAddress: '办公楼3层档案室2号柜',
          },
        },
      ),
    ],
    statements: [
      {
        ...settled('5501', {}, trader, carrier),
        code: 'DZ5501',
        type: 1,
        statementPrice: '86400.00',
        adjustPrice: '-1250.00',
        price: '85150.00',
        adjusts: [
          { reasonName: '途损扣款', price: '-900.00', remark: '两车超出合理损耗' },
          { reasonName: '延迟到货', price: '-500.00' },
          { reasonName: '等待费', price: '150.00', remark: '装车等待超过4小时' },
        ],
      },
      {
        ...settled('5502', { days: 34, auditStatus: 3 }, carrier, otherCarrier),
        code: 'DZ5502',
        type: 1,
        statementPrice: '21300.00',
        adjustPrice: 0,
        price: '21300.00',
      },
    ] as StoredStatement[],
    paymentOrders: [
      { ...settled('5601', { days: 1 }, carrier, otherCarrier), code: 'FK5601', price: '21300.00', status: 6 },
      {
        ...settled('5602', { days: 30, auditStatus: 3, approvers: ['3'] }, carrier, otherCarrier),
        code: 'FK5602',
        price: '18750.00',
        status: 6,
        copies: ['14'],
      },
    ] as StoredPaymentOrder[],
  }
}
