import type { Value } from '@/records/record'
import { amountOrDash } from '@/utils/format'
import type { Movement } from './movement'

/** Asks for a month's movements on an account: 1 a company's capital, 2 its oil account, 3 a driver's oil account. */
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
  /** The company's oil account, from which the money comes. */
  oilAccountId: string
  vehicleId: string
  vehicleCode: string
}

/** The filters of the drivers' oil accounts. Only `key` changes. */
export interface DriverOilQuery {
  driverName: ''
  vehicleCode: ''
  unitId: ''
  cardNum: ''
  type: 1
  status: 1
  /** A part of the account's number, the plate or the driver's name. */
  key: string
}

/** A company's accounts on the platform: its capital, and the oil account that feeds those of its drivers. */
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

/** A driver's oil account on the platform. */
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
  /** The holder, which is the company itself. */
  accountName?: string
  bankAccount?: string
  bankName?: string
  remark?: string
}

/** A remittance, as its form sends it. */
export interface RemittanceForm {
  companyId: string
  companyName: string
  /** The account of the platform, and that of the company. */
  payeeBankId: string
  paymentBankId: string
  accountName: string
  bankAccount: string
  bankName: string
  price: string
  /** 1 stands for a bank transfer. */
  rechargeWay: '1'
  returnTime: string
  serialNum: string
  postscript: string
  remark: string
  /** The addresses of the photos, joined by commas. */
  fileUrlList: string
}

/** A movement on one of these accounts. */
export interface AccountTransaction {
  transactionType?: Value
  /** The amount with its sign. */
  price?: Value
  balance?: Value
  createTime?: string
  /** The time at which the money moved. It can be earlier than that of the entry. */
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
  balance: `账户余额 ${amountOrDash(row.balance)}`,
  time: row.createTime,
  month: (row.transactionTime ?? '').slice(0, 7),
})
