import { badges } from '@/phone/tabBadge'
import { api } from './api'

/**
 * Asks what waits for the user, and sets the badge of the messages tab: unread messages and to-do items
 * together; to-do items alone set none.
 */
export async function countWaiting() {
  const counts = await api.notDealNum()
  badges[2] = counts.message > 0 ? counts.message + counts.backlog : 0
  return counts
}
