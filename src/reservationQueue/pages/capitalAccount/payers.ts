import { api } from '@/utils/api'

/** The company's account on the platform, and the bank accounts from which it pays. */
export async function readPayers(from = api) {
  const account = await from.accountDetail()
  return { account, cards: account ? await from.bankCardList({ accountId: account.id }) : [] }
}
