/*
 * Maps the id of a function to what opens when it is chosen, in one table for the home tab and one
 * for the workbench. Both spread the shared `screens` and add 116 and 153, the two ids on which
 * they differ. The type `Screens` demands an entry for each `FunctionId`, so an id added to
 * `functions` fails the type check here until it has a screen. Entries call `open` directly,
 * except 142, which first reads the driver's queue record and lets `openQueue` pick the screen
 * from it.
 */
import { reading } from '@/phone/feedback'
import { open, top } from '@/phone/stack'
import type { QueueRecord } from '@/records/sites/queue'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { session } from '@/utils/session'
import type { FunctionId } from './functions'

/** Opens the queue for a driver: the ticket with their number, the form of the booked hour, or an empty form. */
export function openQueue(record: QueueRecord | null | undefined) {
  // Has to come first, as the lines below read fields of the record. This is the same form as for
  // a booked hour, but without parameters.
  if (!record) return open('reservationQueue/pages/line_upForm/index')
  if (!same(record.isTake, 1)) return open('reservationQueue/pages/line_up/index')
  // The default replaces only `undefined`; a `null` entrance would be passed on as it is.
  const { addressId, addressEntranceId = '', id } = record
  return open('reservationQueue/pages/line_upForm/index', { submitStatus: 'true', addressId, addressEntranceId, id })
}

/** Opens the screen of each function. */
type Screens = Record<FunctionId, () => unknown>

/**
 * Has no type annotation, as it lacks 116 and 153 and would fail as `Screens`. The check comes
 * where the two tables below complete it.
 */
const screens = {
  100: () => open('pageA/pages/order/orderList/index'),
  102: () => open('pageA/pages/transport/transportList'),
  103: () => open('platform/pages/purchaseOrder/index'),
  104: () => open('platform/pages/purchaseReceipt/index'),
  105: () => open('platform/pages/skidMounted/index'),
  106: () => open('platform/pages/siteOilPrice/index'),
  109: () => open('pageA/pages/supplygoods/supplygoodsList'),
  110: () => open('platform/pages/userOilPrice/index'),
  111: () => open('platform/pages/priceApplication/index'),
  114: () => open('pageA/pages/vehicleTeam/vehicleTeamList/index'),
  117: () => open('pageA/pages/releaseSource/index'),
  118: () => open('pageA/pages/quickOrder/index'),
  119: () => open('pageA/pages/rechargeApplication/index'),
  120: () => open('pageA/pages/pressToReport/index'),
  122: () => open('reservationQueue/pages/tireManagement/index'),
  123: () => open('pageA/pages/oilCardManagement/index'),
  124: () => open('reservationQueue/pages/queue_management/index'),
  126: () => open('pageA/pages/notice/noticeList'),
  134: () => open('reservationQueue/pages/address_management/index'),
  136: () => open('reservationQueue/pages/vehicle_blacklist/index'),
  141: () => open('reservationQueue/pages/delivery_plan/index'),
  async 142() {
    const tab = top()
    const record = await reading(api.myqueueDetail())
    // the user may have opened something else meanwhile
    if (tab === top()) await openQueue(record)
  },
  147: () => open('reservationQueue/pages/queue_settings/index'),
  // The company is read from the session at each call, not when the table is made, so it follows a
  // change of user. Without user details `companyId` is `undefined`.
  149: () => open('reservationQueue/pages/shipManager/index'),
  151: () =>
    open('reservationQueue/pages/selectLocation/index', { type: 'duty', companyId: session.userDe?.companyId }),
  152: () => open('reservationQueue/pages/object_list/index'),
  154: () => open('pageA/pages/maintenanceManagement/index'),
  155: () => open('reservationQueue/pages/driver_tireManagement/index'),
  156: () => open('pageA/pages/pressToReportRecord/index'),
  157: () => open('pageA/pages/oilingRecord/index'),
  158: () => open('reservationQueue/pages/driverJoinManager/index'),
  159: () => open('reservationQueue/pages/employee_management/employeeList'),
  160: () => open('reservationQueue/pages/receipt_management/index'),
  161: () => open('reservationQueue/pages/business_statistics/index'),
  163: () => open('safetyManagement/pages/managementSystem/index'),
  164: () => open('safetyManagement/pages/safetyNotification/index'),
  165: () => open('safetyManagement/pages/gpsMonitoring/index'),
  166: () => open('safetyManagement/pages/securityDynamics/index'),
  167: () => open('safetyManagement/pages/emergencyDutyForm/index'),
  168: () => open('safetyManagement/pages/dailyInspection/index'),
  169: () => open('safetyManagement/pages/hazardInvestigation/index'),
  170: () => open('safetyManagement/pages/rewardsPunishment/index'),
  171: () => open('safetyManagement/pages/labourProtection/index'),
  172: () => open('safetyManagement/pages/fileConfirmation/index'),
  173: () => open('safetyManagement/pages/examination/index'),
}

/* Two functions open different screens on the home tab and on the workbench. */

export const homeScreens: Screens = {
  ...screens,
  // No `dispatchStatus` here, while the workbench passes '2' to the same screen.
  116: () => open('pageA/pages/transport/transportList'),
  // The same screen as 124 opens, so on the home tab both ids lead to one place.
  153: () => open('reservationQueue/pages/queue_management/index'),
}

/**
 * The functions in `screens` are shared with `homeScreens`, so a change to one of them shows on
 * both tabs; what should differ belongs after the spread.
 */
export const workBenchScreens: Screens = {
  ...screens,
  116: () => open('pageA/pages/transport/transportList', { dispatchStatus: '2' }),
  153: () => open('reservationQueue/pages/appointmentQueuing/index'),
}
