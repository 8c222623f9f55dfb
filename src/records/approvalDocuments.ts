import { same } from '@/utils/codes'
import type { ApprovalStep } from './approvalStep'
import type { Value } from './record'
import type { User } from './user'

/* The documents that approvers decide on in the approval detail, and that have no other screen. */

interface Document {
  id: string
  code?: string
  approveCurrentUserId?: string
  approveBeforeUserId?: string
}

/** A document on which the platform's staff decide. */
interface Application extends Document {
  createTime?: string
  /** 1 待提交, 2 待审批, 3 已通过, 4 已拒绝, 5 审批中, 6 已驳回. */
  auditStatus?: Value
  approves?: ApprovalStep[]
}

/** A company applies for accounts on the platform. */
export interface AccountApply extends Application {
  /** 1 applied for, 2 the accounts are open. */
  status?: Value
  createrName?: string
  applyCompanyName?: string
  /** 1 if the company keeps its own books. */
  isIndependentBusiness?: Value
  provinceName?: string
  cityName?: string
  districtName?: string
  address?: string
  companyTypeName?: string
  industryInvolvedName?: string
  totalAssets?: Value
  /** Employees and sales of this year. */
  employees?: Value
  sale?: Value
  legal?: string
  legalMobile?: string
  finance?: string
  financeMobile?: string
  accountLicence?: string
  legalIdcard?: string
  financeIdcard?: string
  businessLicense?: string
  legalIdcardFrontPicture?: string
  legalIdcardBackPicture?: string
  financeIdcardFrontPicture?: string
  financeIdcardBackPicture?: string
  accountLicencePicture?: string
}

/** A company has sent money for its capital account on the platform. */
export interface CapitalRechargeApply extends Application {
  createName?: string
  companyName?: string
  /** The type in words. */
  companyType?: string
  returnTime?: string
  price?: Value
  /** 1 对公打款, 2 在线充值. */
  rechargeWay?: Value
  paymentAccountName?: string
  paymentBankAccount?: string
  paymentBankName?: string
  payeeBankAccount?: string
  payeeBankName?: string
  postscript?: string
  serialNum?: string
  checkCode?: string
  remark?: string
  fileUrlList?: string[]
}

/** The platform recharges its account with another company. */
export interface ThirdRechargeApply extends Application {
  /** 1 applied for, 2 recharged. */
  status?: Value
  createName?: string
  /** 1 Corvath. */
  rechargeObject?: Value
  balance?: Value
  price?: Value
  accountName?: string
  bankAccount?: string
  bankName?: string
  bankAddress?: string
  reason?: string
  fileUrlList?: string[]
}

/** A settlement between two companies. */
interface Settlement extends Document {
  status?: Value
  approvals?: ApprovalStep[]
}

export interface Contract extends Settlement {
  typeName?: string
  name?: string
  contractStartDate?: string
  contractEndDate?: string
  /** 1 on paper, else electronically. */
  signWay?: Value
  signEndDate?: string
  remark?: string
  aCompanyName?: string
  aLegalRepresentative?: string
  aAcceptanceAgent?: string
  aContacts?: string
  aContactsMobile?: string
  aOpeningBank?: string
  aBankAccount?: string
  bCompanyName?: string
  bLegalRepresentative?: string
  bAcceptanceAgent?: string
  bContacts?: string
  bContactsMobile?: string
  bOpeningBank?: string
  bBankAccount?: string
  contractFileUrl?: string
  /** The place where the paper is filed. */
  pigeonholeInfo?: {
    createName?: string
    createTime?: string
    deptName?: string
    postName?: string
    preserverName?: string
    fileCode?: string
    classification?: Value
    keepDeadline?: Value
    number?: Value
    keepAddress?: string
    pigeonholeRemark?: string
  }
}

/** What one company owes another for a period. The order to pay it has a `settlementStatus`. */
export interface Statement extends Settlement {
  settlementStatus?: Value
  /** 1 运费, 2 配件费, 3 维保费. */
  type?: Value
  settlementStartTime?: string
  settlementEndTime?: string
  paymentCompanyId?: string
  paymentCompanyName?: string
  payeeCompanyName?: string
  /** 1 with an invoice. */
  ticket?: Value
  statementPrice?: Value
  adjustPrice?: Value
  price?: Value
  adjusts?: { reasonName?: string; price?: Value; remark?: string }[]
}

interface State {
  word: string
  color: string
}

export const contractStates: Record<string, State> = {
  1: { word: '待提交', color: '#f5b00c' },
  2: { word: '待审批', color: '#3481ed' },
  3: { word: '审批中', color: '#3481ed' },
  4: { word: '待签署', color: '#f5b00c' },
  5: { word: '签署中', color: '#3481ed' },
  6: { word: '待生效', color: '#3481ed' },
  7: { word: '已生效', color: '#00b386' },
  8: { word: '已作废', color: '#e63e3e' },
  9: { word: '已暂停', color: '#e63e3e' },
  10: { word: '已终止', color: '#a8a8a8' },
}

export const statementStates: Record<string, State> = {
  1: { word: '未对账', color: '#a8a8a8' },
  2: { word: '待审批', color: '#3481ed' },
  3: { word: '审批中', color: '#f5a46e' },
  4: { word: '待发起', color: '#a8a8a8' },
  5: { word: '对账中', color: '#f5a46e' },
  6: { word: '已对账', color: '#00b386' },
  7: { word: '已作废', color: '#a8a8a8' },
}

/** Whether the user's company pays a statement or receives the money. */
export const directionOf = ({ paymentCompanyId }: Statement, user: Pick<User, 'companyId'> | undefined) =>
  user && (same(paymentCompanyId, user.companyId) ? '应付' : '应收')
