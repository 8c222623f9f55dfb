import type { Account, AccountTransaction, BankCard, DriverOil, RemittanceForm } from '@/records/account'
import { form, json, type Nothing } from './operation'
import type { Named } from './system'

/** Whose movements of a month are asked for: 1 a company's capital, 2 its oil account, 3 a driver's. */
interface AccountMonth {
  accountType: 1 | 2 | 3
  accountId: string
  transactionEndTimeApp: string
}

interface ById {
  id: string
}
interface Amount {
  price: string
  remark: string
}
type BankCardForm = Required<Omit<BankCard, 'id'>>

interface DriverOilForm {
  driverId: string
  driverUserId: string
  /** The company's oil account, which feeds it. */
  oilAccountId: string
  vehicleId: string
  vehicleCode: string
}

/** All but the key are always the same. */
interface DriverOilQuery {
  driverName: ''
  vehicleCode: ''
  unitId: ''
  cardNum: ''
  type: 1
  status: 1
  /** A part of the number, the plate or the driver's name. */
  key: string
}

export const account = {
  /** From the capital to the company's oil account, from there to a driver's, and back. */
  allotAccount: form<Amount>('/account/allot'),
  accountApplyDetail: form<Nothing, { status: number }>('/account/apply/detail'),
  addBankCard: form<BankCardForm & { accountInfoId: string }>('/account/bank/card/add'),
  deleteBankCard: form<ById>('/account/bank/card/delete'),
  bankCardDetail: form<ById, BankCard>('/account/bank/card/detail'),
  bankCardList: form.list<{ accountId: string }, BankCard>('/account/bank/card/list'),
  accountBankCardPlatformReceiptDetail: form<Nothing, BankCard>('/account/bank/card/platformReceiptDetail'),
  updateBankCard: form<BankCardForm & ById>('/account/bank/card/update'),
  accountDetail: form<Nothing, Account>('/account/detail'),
  addDriverOil: form<DriverOilForm>('/account/driver/oil/add'),
  allotDriverOil: form<Amount & ById>('/account/driver/oil/allot'),
  closeDriverOil: form<ById>('/account/driver/oil/close'),
  myOilDetail: form<Nothing, DriverOil>('/account/driver/oil/myDetail'),
  driverOilPage: form.page<DriverOilQuery, DriverOil>('/account/driver/oil/page'),
  recycleDriverOil: form<Amount & ById>('/account/driver/oil/recycle'),
  accountApplyCancel: form('/account/platform/apply/cancel'),
  applyDeal: form('/account/platform/apply/deal'),
  applyDetail: form('/account/platform/apply/detail'),
  rechargeApplyDeal: form('/account/platform/recharge/apply/deal'),
  rechargeApplyDetail: form('/account/platform/recharge/apply/detail'),
  thirdRechargeApplyCancel: form('/account/platform/third/recharge/apply/cancel'),
  thirdRechargeApplyDeal: form('/account/platform/third/recharge/apply/deal'),
  thirdRechargeApplyDetail: form('/account/platform/third/recharge/apply/detail'),
  setPayPassword: form<{ mobile: string; code: string; password: string }>('/account/password/set'),
  addRechargeApply: form<RemittanceForm>('/account/recharge/apply/add'),
  transactionOilPage: form('/account/transaction/serial/driverOil/page/app'),
  transactionSerialPage: form.page<AccountMonth, AccountTransaction>('/account/transaction/serial/page'),
  /** What fees are booked on; the freight comes first. */
  accountSubject: form.list<{ accountDirection: 2 }, Named>('/finance/account/subject/list'),
  financeSettlementAccountList: json.list<{ category: string; type: string }, Named & { code?: string }>(
    '/finance/settlement/account/list',
  ),
  statementCancel: form('/finance/statement/cancel1'),
  statementDeal: form('/finance/statement/deal'),
  statementDetail: form('/finance/statement/detail'),
  statementExpendCancel: json('/finance/statement/expend/cancel'),
  statementExpendDeal: json('/finance/statement/expend/deal'),
  statementExpendDetail: json('/finance/statement/expend/detail'),
}
