import { confirm, waiting } from '@/phone/feedback'
import type { Position } from '@/phone/position'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { addOnce, sendOnce } from '@/utils/sendOnce'

/* What a driver does with a place in a queue, from whichever screen: each takes effect once. */

/** Takes the number of a booking, from where the phone stands. */
export function takeNumber(id: string, here: Position, vehicleCode?: string) {
  const isTaken = async () => {
    const mine = await api.myqueueDetail()
    return same(mine?.id, id) && !same(mine?.isTake, 1)
  }
  return sendOnce(`number of ${id}`, isTaken, () => api.takeNumber({ id, ...here, vehicleCode }))
}

/** Gives up a booking, or a place with a number, if the driver is sure. Tells whether they were. */
export async function leaveQueue(id: string, text = '确定取消？') {
  if (!(await confirm({ title: '温馨提示', text, yes: '确定', no: '取消' }))) return false
  const isFree = async () => {
    const booked = api.myQueuePage({ pageNum: 1, pageSize: 100, status: 0 })
    return ![await api.myqueueDetail(), ...(await booked).list].some(place => same(place?.id, id))
  }
  await waiting(sendOnce(`no queue ${id}`, isFree, () => api.cancelQueue({ id })))
  return true
}

type Slot = Parameters<typeof api.queue>[0]

/** The place that a lost try has made: a vehicle stands in one queue at a time. */
async function findPlace({ vehicleCode, day, startHour }: Slot) {
  const mine = await api.myqueueDetail()
  if (!mine || ![mine.vehicleCode, mine.vehicleName].includes(vehicleCode)) return undefined
  const isIt = day ? mine.day === day && Number(mine.startHour) === Number(startHour) : !same(mine.isTake, 1)
  return isIt ? mine : undefined
}

/** Puts a vehicle into a queue at once, from where the phone stands. */
export const joinQueue = (slot: Slot, vehicleId: string, here: Position) =>
  addOnce('place in a queue', slot, {
    add: sent => api.addappointment({ ...sent, type: 2, vehicleId, ...here }),
    find: findPlace,
  })

/** Books an hour of a queue, and gives the id of the booking. */
export async function bookHour(slot: Slot) {
  let id: string | undefined
  await addOnce('booked hour', slot, {
    add: async sent => (id = (await api.queue(sent))?.id),
    find: findPlace,
  })
  return id ?? (await api.myqueueDetail())?.id ?? ''
}
