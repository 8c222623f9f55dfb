import { confirm, waiting } from '@/phone/feedback'
import type { Position } from '@/phone/position'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { addOnce, sendOnce } from '@/utils/sendOnce'

/* The steps of a driver in a queue. Each is taken once, even if a reply is lost. */

/** Takes the number for a booking. The back-end checks the phone's position. */
export function takeNumber(id: string, here: Position, vehicleCode?: string) {
  const isTaken = async () => {
    const mine = await api.myqueueDetail()
    return same(mine?.id, id) && !same(mine?.isTake, 1)
  }
  return sendOnce(`number of ${id}`, isTaken, () => api.takeNumber({ id, ...here, vehicleCode }))
}

/** Gives up a booking or a place in a queue, after a question. Tells whether it was given up. */
export async function leaveQueue(id: string, text = '确定取消？') {
  if (!(await confirm(text, { title: '温馨提示' }))) return false
  const isFree = async () => {
    const booked = api.myQueuePage({ pageNum: 1, pageSize: 100, status: 0 })
    return ![await api.myqueueDetail(), ...(await booked).list].some(place => same(place?.id, id))
  }
  await waiting(sendOnce(`no queue ${id}`, isFree, () => api.cancelQueue({ id })))
  return true
}

type Slot = Parameters<typeof api.queue>[0]

/** Finds the place that a lost try has taken. A vehicle has only one place at a time. */
async function findPlace({ vehicleCode, day, startHour }: Slot) {
  const mine = await api.myqueueDetail()
  if (!mine || ![mine.vehicleCode, mine.vehicleName].includes(vehicleCode)) return undefined
  const isIt = day ? mine.day === day && Number(mine.startHour) === Number(startHour) : !same(mine.isTake, 1)
  return isIt ? mine : undefined
}

/** Puts a vehicle into a queue now. The back-end checks the phone's position. */
export const joinQueue = (slot: Slot, vehicleId: string, here: Position) =>
  addOnce('place in a queue', slot, {
    add: sent => api.addappointment({ ...sent, type: 2, vehicleId, ...here }),
    find: findPlace,
  })

/** Books an hour in a queue. Gives the id of the booking. */
export async function bookHour(slot: Slot) {
  let id: string | undefined
  await addOnce('booked hour', slot, {
    add: async sent => (id = (await api.queue(sent))?.id),
    find: findPlace,
  })
  return id ?? (await api.myqueueDetail())?.id ?? ''
}
