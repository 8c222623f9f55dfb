import type { Value } from '@/records/record'
import type { Movement } from './movement'

/** Whose movements of a month are asked for: 1 a company's capital, 2 its oil account, 3 a driver's. */
export interface AccountMonth {
  accountType: 1 | 2 | 3
  accountId: string
  transactionEndTimeApp: string
}

export interface MoneyForm {
  price: string
  remark: string
}

export type BankCardForm = Required<Omit<BankCard, 'id'>>

export interface DriverOilForm {
  driverId: string
  driverUserId: string
  /** The company's oil account, which feeds it. */
  oilAccountId: string
  vehicleId: string
  vehicleCode: string
}

/** All but the key are always the same. */
export interface DriverOilQuery {
  driverName: ''
  vehicleCode: ''
  unitId: ''
  cardNum: ''
  type: 1
  status: 1
  /** A part of the number, the plate or the driver's name. */
  key: string
}

/** What a company has on the platform: its capital, and the oil account that feeds those of its drivers. */
export interface Account {
  id: string
  companyName?: string
  capital?: Value
  capitalId: string
  capitalCode?: string
  oil?: Value
  oilId: string
  oilCode?: string
}

/** A driver's oil account with the platform. */
export interface DriverOil {
  id: string
  code?: string
  /** The balance. */
  price?: Value
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
}

/** A bank account from which a company pays the platform. */
export interface BankCard {
  id: string
  /** The holder: the company itself. */
  accountName?: string
  bankAccount?: string
  bankName?: string
  remark?: string
}

/** What the form of a remittance sends. */
export interface RemittanceForm {
  companyId: string
  companyName: string
  /** The platform's account, and the company's. */
  payeeBankId: string
  paymentBankId: string
  accountName: string
  bankAccount: string
  bankName: string
  price: string
  /** 1: by bank. */
  rechargeWay: '1'
  returnTime: string
  serialNum: string
  postscript: string
  remark: string
  /** Joined by commas. */
  fileUrlList: string
}

/** An entry on one of these accounts. */
export interface AccountTransaction {
  transactionType?: Value
  /** With its sign. */
  price?: Value
  balance?: Value
  createTime?: string
  /** When the money moved; the entry may be later. */
  transactionTime?: string
}

const words: Record<string, string> = {
  1: '账户充值',
  2: '分配到油品账户',
  3: '回到资金账户',
  4: '分配到子油品账户',
  5: '回收到主油卡账户',
  6: '油品账户余额提现',
  7: '接口账户余额提现',
  8: 'Dravik加油',
  9: '加油消费撤单',
  10: '加油消费退款',
  11: 'Dravik加油',
}

export const accountMovement = (row: AccountTransaction): Movement => ({
  word: words[row.transactionType ?? ''],
  price: row.price,
  balance: `账户余额 ${Number(row.balance) ? row.balance : '--'}`,
  time: row.createTime,
  month: (row.transactionTime ?? '').slice(0, 7),
})
