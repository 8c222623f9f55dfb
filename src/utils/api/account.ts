import type { Account, AccountTransaction, DriverOil, RemittanceForm } from '@/records/account'
import { form, json, type Nothing } from './operation'
import type { Named } from './system'

/** Whose movements of a month are asked for: 1 a company's capital, 2 its oil account, 3 a driver's. */
interface AccountMonth {
  accountType: 1 | 2 | 3
  accountId: string
  transactionEndTimeApp: string
}

export const account = {
  allotAccount: form('/account/allot'),
  accountApplyDetail: form<Nothing, { status: number }>('/account/apply/detail'),
  addBankCard: form('/account/bank/card/add'),
  deleteBankCard: form('/account/bank/card/delete'),
  bankCardDetail: form('/account/bank/card/detail'),
  bankCardList: form('/account/bank/card/list'),
  accountBankCardPlatformReceiptDetail: form('/account/bank/card/platformReceiptDetail'),
  updateBankCard: form('/account/bank/card/update'),
  accountDetail: form<Nothing, Account>('/account/detail'),
  addDriverOil: form('/account/driver/oil/add'),
  allotDriverOil: form('/account/driver/oil/allot'),
  closeDriverOil: form('/account/driver/oil/close'),
  myOilDetail: form<Nothing, DriverOil>('/account/driver/oil/myDetail'),
  driverOilPage: form('/account/driver/oil/page'),
  recycleDriverOil: form('/account/driver/oil/recycle'),
  accountApplyCancel: form('/account/platform/apply/cancel'),
  applyDeal: form('/account/platform/apply/deal'),
  applyDetail: form('/account/platform/apply/detail'),
  rechargeApplyDeal: form('/account/platform/recharge/apply/deal'),
  rechargeApplyDetail: form('/account/platform/recharge/apply/detail'),
  thirdRechargeApplyCancel: form('/account/platform/third/recharge/apply/cancel'),
  thirdRechargeApplyDeal: form('/account/platform/third/recharge/apply/deal'),
  thirdRechargeApplyDetail: form('/account/platform/third/recharge/apply/detail'),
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
