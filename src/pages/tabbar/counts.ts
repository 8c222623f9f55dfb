import { badges } from '@/phone/tabBadge'
import { api } from '@/utils/api'
import { countOf } from '@/utils/codes'

let turn = 0

/**
 * Reads the numbers of records that wait for the user, and sets the badge of the messages tab: unread messages and
 * to-do items together. To-do items alone set no badge.
 */
export async function countWaiting() {
  const ownTurn = ++turn
  const found = await api.notDealNum()
  const counts = {
    message: countOf(found?.message),
    backlog: countOf(found?.backlog),
    appointment: countOf(found?.appointment),
    queue: countOf(found?.queue),
    finishCheck: countOf(found?.finishCheck),
    approve: countOf(found?.approve),
  }
  // a late answer holds old numbers
  if (ownTurn === turn) badges[2] = counts.message && counts.message + counts.backlog
  return counts
}
