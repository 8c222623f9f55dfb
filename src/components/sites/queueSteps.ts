import { confirm, waiting } from '@/phone/feedback'
import type { Position } from '@/phone/position'
import { api, quietApi } from '@/utils/api'
import { same } from '@/utils/codes'
import { sendOnce } from '@/utils/sendOnce'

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
    // a vehicle that the site has loaded has left the queue, too
    const pages = [0, 3].map(status => api.myQueuePage({ pageNum: 1, pageSize: 100, status }))
    const [mine, booked, loaded] = await Promise.all([api.myqueueDetail(), ...pages])
    if (loaded.list.some(place => same(place.id, id))) return 'changed'
    return ![mine, ...booked.list].some(place => same(place?.id, id))
  }
  await waiting(sendOnce(`no queue ${id}`, isFree, () => api.cancelQueue({ id })))
  return true
}

/** The driver's own places: the present one, and those that are booked or wait. */
export async function latestPlaces() {
  const pages = [0, 1].map(status => quietApi.myQueuePage({ pageNum: 1, pageSize: 50, status }))
  const [mine, ...lists] = await Promise.all([quietApi.myqueueDetail(), ...pages])
  return [...(mine ? [mine] : []), ...lists.flatMap(({ list }) => list)]
}
