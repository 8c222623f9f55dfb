import { reading } from '@/phone/feedback'
import { open, top } from '@/phone/stack'
import type { QueueRecord } from '@/records/sites/queue'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'

/** Opens the queue for a driver: the ticket with their number, the form of the booked hour, or an empty form. */
export function openQueue(record: QueueRecord | null | undefined) {
  if (!record) return open('reservationQueue/pages/line_upForm/index')
  if (!same(record.isTake, 1)) return open('reservationQueue/pages/line_up/index')
  const { addressId, addressEntranceId = '', id } = record
  return open('reservationQueue/pages/line_upForm/index', { submitStatus: 'true', addressId, addressEntranceId, id })
}

/** Reads the driver's place in the queue, then opens it. */
export async function openOwnQueue() {
  const tab = top()
  const record = await reading(api.myqueueDetail())
  // the user may have opened something else meanwhile
  if (tab === top()) await openQueue(record)
}
