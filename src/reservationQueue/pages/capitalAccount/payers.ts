import { api } from '@/utils/api'

/** The company's account on the platform, with the bank accounts from which it pays. */
export async function readPayers() {
  const account = await api.accountDetail()
  return { account, cards: account ? await api.bankCardList({ accountId: account.id }) : [] }
}
