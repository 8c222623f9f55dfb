import { reviewSteps } from '@/components/details/reviewSteps'
import { confirm, toast } from '@/phone/feedback'
import { open } from '@/phone/stack'
import type { Refuel, RefuelForm, RefuelQuery, RefuelRow } from '@/records/money/refuel'
import { shows } from '@/utils/alike'
import { api, quietApi } from '@/utils/api'
import type { AppEvent } from '@/utils/events'
import { needed } from '@/utils/request'
import { isDriver } from '@/utils/session'

/** The events of all screens that show a refuelling. */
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
async function refuelsOn(moment = '') {
  const [day] = moment.split(' ')
  return (await api.fuelcostList({ ...anyRefuel, startTime: day, endTime: day, pageNum: 1, pageSize: 999 })).list
}

const showsSent = (refuel: Refuel, sent: RefuelForm) =>
  shows(refuel, sent, 'vehicleId', 'vehicleCode', 'driverId', 'dispatchBatchId', 'refuelDate', 'petrolStation') &&
  shows(refuel, sent, 'way', 'payWay', 'fuelCardId', 'oilType', 'oliGunNum', 'fuelQuantity', 'unitPrice', 'price') &&
  shows(refuel, sent, 'ticketWay', 'totalKil', 'totalConsumption', 'remark')

/** How `useNewRecord` finds the refuelling that a form has added. Only the detail shows all that was sent. */
export const sentRefuels = {
  latest: async () => (await quietApi.fuelcostList({ ...anyRefuel, pageNum: 1, pageSize: 50 })).list,
  isSent: async (row: RefuelRow, sent: RefuelForm) =>
    showsSent(row, sent) && showsSent((await quietApi.refuelingDetails({ id: row.id })) ?? row, sent),
}

/** Opens the form for a refuelling. Drivers have one of their own. */
export const changeRefuel = ({ id }: RefuelRow) =>
  open(
    isDriver()
      ? 'reservationQueue/pages/driver_refuelingRegistration/first'
      : 'pageA/pages/refuelingRegistration/index',
    { id, type: 'update' },
  )

export const refuelSteps = reviewSteps<RefuelRow>({
  kind: 'refuel',
  stateOf: async id => (await needed(api.refuelingDetails({ id }))).auditStatus,
  review: api.auditRefuel,
  remove: api.deleteRefuel,
  around: ({ refuelDate }) => refuelsOn(refuelDate),
})

/** Withdraws a review after a question. Tells whether it was withdrawn. */
export async function withdrawReview(refuel: RefuelRow) {
  if (!(await confirm('您确认撤销审核吗？'))) return false
  await refuelSteps.withdraw(refuel, api.cancelAuditRefuel)
  toast('撤销成功')
  return true
}

/** Deletes a refuelling after a question. Tells whether it is gone. */
export async function deleteRefuel(refuel: RefuelRow) {
  const isGone = await refuelSteps.remove(refuel)
  if (isGone) toast('删除成功')
  return isGone
}
