import { confirm, toast, waiting } from '@/phone/feedback'
import { type FuelCard, type FuelCardQuery, isMain, withBalance } from '@/records/money/fuelCard'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show oil cards. Each change raises all of them. */
export const cardLists: AppEvent[] = ['oilCardRefreshData', 'oilCardDetailRefreshData']

export const anyCard: Omit<FuelCardQuery, 'type'> = {
  cardNum: '',
  status: '',
  unitId: '',
  driverName: '',
  vehicleCode: '',
}

/** The cards whose numbers contain this one. */
const cardsNumbered = async (cardNum: string, type: 1 | 2) =>
  (await api.allFuelcardList({ ...anyCard, cardNum, type, pageNum: 1, pageSize: 100 })).list

/** Deletes a card after a question. Tells whether it is gone. */
export async function deleteCard(card: FuelCard) {
  const { id, cardNum } = card
  if (!(await confirm(withBalance('您确定删除吗？', card)))) return false
  const isGone = async () => !(await cardsNumbered(cardNum, isMain(card) ? 1 : 2)).some(other => same(other.id, id))
  await waiting(sendOnce(`fuel card ${id} deleted`, isGone, () => api.deleteFuelCard({ id })))
  toast('删除成功')
  return true
}
