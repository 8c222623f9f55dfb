/*
 * Finds, reviews and deletes refuellings. The steps go through `sendOnce`, each with a check that
 * asks the back-end whether the step has already taken effect: reviews look at the record's
 * `auditStatus`, a deletion searches the list of its day. `withdrawReview` and `deleteRefuel` ask
 * the user first, whereas `reviewRefuel` and `removeRefuel` send without a question.
 */
import { confirm, toast, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import type { Refuel, RefuelForm } from '@/records/refuel'
import { api } from '@/utils/api'
import type { RefuelQuery } from '@/utils/api/maintenance'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { getDateStr } from '@/utils/format'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'
import { isDriver } from '@/utils/session'

/** What shows a refuelling. */
export const refuelLists: AppEvent[] = ['refuelRefreshData', 'refuelDetailRefreshData']

export const anyRefuel: RefuelQuery = {
  auditStatus: '',
  way: '',
  brand: '',
  code: '',
  refuelDateType: '',
  startTime: '',
  endTime: '',
  vehicleCode: '',
  driver: '',
  fuelCardNum: '',
}

/** The refuellings of a day. */
export async function refuelsOn(moment = '') {
  // Drops the time of day: '2024-05-01 08:30' gives '2024-05-01', which serves as both start and
  // end of the query.
  const [day] = moment.split(' ')
  return (await api.fuelcostList({ ...anyRefuel, startTime: day, endTime: day, pageNum: 1, pageSize: 999 })).list
}

/** The refuelling that a form has made, though the reply to it was lost. */
export async function findRefuel({ vehicleId, refuelDate, fuelQuantity, totalKil }: RefuelForm) {
  // All four values must match. The amounts are compared as numbers, so that '30.50' from a form
  // equals 30.5 from the list.
  const isIt = (other: Refuel) =>
    same(other.vehicleId, vehicleId) &&
    getDateStr(other.refuelDate) === refuelDate &&
    Number(other.fuelQuantity) === Number(fuelQuantity) &&
    Number(other.totalKil) === Number(totalKil)
  return (await refuelsOn(refuelDate)).find(isIt)
}

/** Opens the form of the user's role. */
export const changeRefuel = ({ id }: Refuel) =>
  open(
    isDriver()
      ? 'reservationQueue/pages/driver_refuelingRegistration/first'
      : 'pageA/pages/refuelingRegistration/index',
    { id, type: 'update' },
  )

/**
 * A refuelling is new while its `auditStatus` is 1. `reviewRefuel` waits for the opposite of this,
 * `withdrawReview` for its return.
 */
const isNew = async (id: string) => same((await needed(api.refuelingDetails({ id }))).auditStatus, 1)

export const reviewRefuel = (id: string, status: 2 | 3, content: string) => {
  // Reviewed means that the state has left 1, whether it is 2 or 3 now.
  const isReviewed = async () => !(await isNew(id))
  return sendOnce(`refuel ${id} reviewed`, isReviewed, () => api.auditRefuel({ ids: [id], status, content }), {
    status,
    content,
  })
}

/** Takes a review back, if the user is sure. Tells whether it was. */
export async function withdrawReview({ id }: Refuel) {
  if (!(await confirm({ title: '提示', text: '您确认撤销审核吗？', yes: '是', no: '否' }))) return false
  await waiting(
    sendOnce(
      `refuel ${id} as new`,
      () => isNew(id),
      () => api.cancelAuditRefuel({ ids: [id] }),
    ),
  )
  toast('撤销成功')
  return true
}

export function removeRefuel({ id, refuelDate }: Pick<Refuel, 'id' | 'refuelDate'>) {
  // Searches only the day of `refuelDate`, so that date must be the record's own: on another day
  // the id would be absent and the record would count as gone.
  const isGone = async () => !(await refuelsOn(refuelDate)).some(other => same(other.id, id))
  return sendOnce(`refuel ${id} deleted`, isGone, () => api.deleteRefuel({ ids: [id] }))
}

/** Deletes a refuelling, if the user is sure. Tells whether it is gone. */
export async function deleteRefuel(refuel: Refuel) {
  if (!(await confirm({ title: '提示', text: '您确定删除吗？', yes: '是', no: '否' }))) return false
  // A failure is thrown here, so the toast and the `true` below follow only a deletion that went
  // through.
  await waiting(removeRefuel(refuel))
  toast('删除成功')
  return true
}
