import type { BankCard } from '../../src/records/money/account'
import { ago } from '../clock'
import { type ApprovalDocument, approvers, flowSince } from './approvers'
import { pictureUrl } from './files'
import { companies, type Company } from './people'
import { loadingPhoto } from './weighbills'

/** A company's report of money that it has sent. The platform's staff look for the money in their bank. */
export interface Remittance extends ApprovalDocument {
  companyName: string
  /** 货主 or 物流商. */
  companyType: string
  /** 1 a remittance, 2 online. */
  rechargeWay: 1 | 2
  price: string
  /** The time of the remittance. */
  returnTime: string
  serialNum: string
  postscript: string
  remark: string
  fileUrlList: string[]
  paymentAccountName: string
  paymentBankAccount: string
  paymentBankName: string
  payeeBankAccount: string
  payeeBankName: string
}

/** A bank account from which a company pays. */
export interface StoredBankCard extends Omit<BankCard, 'id'> {
  id: string
  /** The id of the company's accounts. */
  accountId: string
}

/** The bank account to which companies send money. */
export const platformCard = {
  id: '3840',
  accountName: companies.platform.name,
  bankName: '重庆银行两江新区支行',
  bankAccount: '5003010120010009001',
}

/** The fields of a document about the two bank accounts. */
export const banksOf = (from: Pick<BankCard, 'accountName' | 'bankAccount' | 'bankName'>) => ({
  paymentAccountName: from.accountName ?? '',
  paymentBankAccount: from.bankAccount ?? '',
  paymentBankName: from.bankName ?? '',
  payeeBankAccount: platformCard.bankAccount,
  payeeBankName: platformCard.bankName,
})

const { trader, carrier, platform } = companies
const card = (id: string, accountId: string, at: Company, bankAccount: string, bankName: string): StoredBankCard => ({
  id,
  accountId,
  accountName: at.name,
  bankAccount,
  bankName,
})
export const companyTypes: Record<string, string> = { 1: '货主', 2: '物流商' }

export function seedRemittances(now: Date) {
  const bankCards = [
    card('3841', '3801', carrier, '5003010120010006688', '重庆银行渝北支行'),
    card('3842', '3801', carrier, '6217003760012345678', '中国工商银行股份有限公司重庆两江新区龙溪街道支行'),
    card('3843', '3802', trader, '5003010120010007799', '重庆银行江北支行'),
  ]
  const remittance = (
    id: string,
    of: Company,
    from: StoredBankCard,
    createBy: string,
    days: number,
    auditStatus: Remittance['auditStatus'],
    more: Partial<Remittance> = {},
  ): Remittance => ({
    id,
    code: `CZ${id}`,
    ...flowSince(now, { companyId: of.id, createBy, days, auditStatus, approvers: approvers[platform.id] }),
    companyName: of.name,
    companyType: companyTypes[of.type],
    rechargeWay: 1,
    price: '8000.00',
    returnTime: ago(now, { days, hours: 2 }),
    serialNum: `2026${id}0001`,
    postscript: '',
    remark: '',
    fileUrlList: [pictureUrl(loadingPhoto)],
    ...banksOf(from),
    ...more,
  })
  const [carrierCard, , traderCard] = bankCards
  return {
    bankCards,
    /** The newest first. */
    remittances: [
      remittance('3851', carrier, carrierCard, '3', 0, 2, { price: '20000', postscript: '油款' }),
      remittance('3852', trader, traderCard, '1', 1, 5, { price: '350000.00', fileUrlList: [] }),
      remittance('3853', carrier, carrierCard, '3', 15, 3),
    ],
  }
}
