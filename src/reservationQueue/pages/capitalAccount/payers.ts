import type { RemittanceForm } from '@/records/money/account'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'

/** The company's account on the platform, and the bank accounts from which it pays. */
export async function readPayers() {
  const account = await api.accountDetail()
  return { account, cards: account ? await api.bankCardList({ accountId: account.id }) : [] }
}

const ownRecharges = {
  pageNum: 1,
  pageSize: 10,
  documentType: '4',
  myStatus: '1',
  status: '',
  documentCode: '',
  createTimeType: '',
  createStartTime: '',
  createEndTime: '',
}

/** Finds the application that a form has sent, after the reply was lost. Each remittance has a number from the bank. */
export async function findRemittance({ serialNum }: RemittanceForm) {
  const { list } = await api.approveCenterPage(ownRecharges)
  const applications = await Promise.all(list.map(({ documentId: id }) => api.rechargeApplyDetail({ id })))
  return applications.find(made => same(made?.serialNum, serialNum))
}
