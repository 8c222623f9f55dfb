import type { SentDecision } from '@/records/approval'
import type { AccountApply, CapitalRechargeApply, Statement, ThirdRechargeApply } from '@/records/approvalDocuments'
import type {
  Account,
  AccountMonth,
  AccountTransaction,
  BankCard,
  BankCardForm,
  DriverOil,
  DriverOilForm,
  DriverOilQuery,
  MoneyForm,
  RemittanceForm,
} from '@/records/money/account'
import type { ById, Named } from '@/records/record'
import { form, json, type Nothing } from './operation'

export const account = {
  /** Moves money from the capital to the company's oil account, from there to a driver's, and back. */
  allotAccount: form<MoneyForm>('/account/allot'),
  /** The application of the user's company. */
  accountApplyDetail: form<Nothing, AccountApply>('/account/apply/detail'),
  addBankCard: form<BankCardForm & { accountInfoId: string }>('/account/bank/card/add'),
  deleteBankCard: form<ById>('/account/bank/card/delete'),
  bankCardDetail: form<ById, BankCard>('/account/bank/card/detail'),
  bankCardList: form.list<{ accountId: string }, BankCard>('/account/bank/card/list'),
  accountBankCardPlatformReceiptDetail: form<Nothing, BankCard>('/account/bank/card/platformReceiptDetail'),
  updateBankCard: form<BankCardForm & ById>('/account/bank/card/update'),
  accountDetail: form<Nothing, Account>('/account/detail'),
  addDriverOil: form<DriverOilForm>('/account/driver/oil/add'),
  allotDriverOil: form<MoneyForm & ById>('/account/driver/oil/allot'),
  closeDriverOil: form<ById>('/account/driver/oil/close'),
  myOilDetail: form<Nothing, DriverOil>('/account/driver/oil/myDetail'),
  driverOilPage: form.page<DriverOilQuery, DriverOil>('/account/driver/oil/page'),
  recycleDriverOil: form<MoneyForm & ById>('/account/driver/oil/recycle'),
  accountApplyCancel: form<ById>('/account/platform/apply/cancel'),
  applyDeal: form<SentDecision>('/account/platform/apply/deal'),
  applyDetail: form<ById, AccountApply>('/account/platform/apply/detail'),
  rechargeApplyDeal: form<SentDecision>('/account/platform/recharge/apply/deal'),
  rechargeApplyDetail: form<ById, CapitalRechargeApply>('/account/platform/recharge/apply/detail'),
  thirdRechargeApplyCancel: form<ById>('/account/platform/third/recharge/apply/cancel'),
  thirdRechargeApplyDeal: form<SentDecision>('/account/platform/third/recharge/apply/deal'),
  thirdRechargeApplyDetail: form<ById, ThirdRechargeApply>('/account/platform/third/recharge/apply/detail'),
  setPayPassword: form<{ mobile: string; code: string; password: string }>('/account/password/set'),
  addRechargeApply: form<RemittanceForm>('/account/recharge/apply/add'),
  transactionOilPage: form('/account/transaction/serial/driverOil/page/app'),
  transactionSerialPage: form.page<AccountMonth, AccountTransaction>('/account/transaction/serial/page'),
  /** The subjects that fees are booked on; the freight comes first. */
  accountSubject: form.list<{ accountDirection: 2 }, Named>('/finance/account/subject/list'),
  financeSettlementAccountList: json.list<{ category: string; type: string }, Named & { code?: string }>(
    '/finance/settlement/account/list',
  ),
  statementCancel: form<ById>('/finance/statement/cancel1'),
  statementDeal: form<SentDecision>('/finance/statement/deal'),
  statementDetail: form<ById, Statement>('/finance/statement/detail'),
  statementExpendCancel: json<ById>('/finance/statement/expend/cancel'),
  statementExpendDeal: json<SentDecision>('/finance/statement/expend/deal'),
  statementExpendDetail: json<ById, Statement>('/finance/statement/expend/detail'),
}
