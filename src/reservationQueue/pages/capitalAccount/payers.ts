import type { RemittanceForm } from '@/records/money/account'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'

/** The company's account on the platform, with the bank accounts from which it pays. */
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

/** The application that a form has made, though the reply to it was lost. Its bank gives each remittance a number. */
export async function findRemittance({ serialNum }: RemittanceForm) {
  const { list } = await api.approveCenterPage(ownRecharges)
  const applications = await Promise.all(list.map(({ documentId: id }) => api.rechargeApplyDetail({ id })))
  return applications.find(made => same(made?.serialNum, serialNum))
}
