import { badges } from '@/phone/tabBadge'
import { api } from './api'

let turn = 0

/**
 * Asks what waits for the user, and sets the badge of the messages tab: unread messages and to-do items
 * together; to-do items alone set none.
 */
export async function countWaiting() {
  const mine = ++turn
  const counts = await api.notDealNum()
  // a late answer tells of before
  if (mine === turn) badges[2] = counts.message > 0 ? counts.message + counts.backlog : 0
  return counts
}
