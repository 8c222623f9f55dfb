import { questions, tell } from '@/phone/feedback'
import { open } from '@/phone/stack'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'

/** The driver and the vehicle of a trip. */
interface Trip {
  driverName?: string
  driverUserId?: string
  vehicleCode?: string
  vehicleId?: string
  companyId: string
  relationType?: number | string
}

/**
 * Whether a trip can begin today. The company's own vehicles need a daily check: if it is missing, the user is offered
 * to do it, while the screen is on top. Outsourced vehicles need none.
 */
export async function isCheckToday(trip: Trip, isOnTop: () => boolean): Promise<boolean> {
  const { vehicleCode, companyId, relationType } = trip
  if (!same(relationType, 1)) return true
  const checked = (await api.isCheckToday({ vehicleCode, companyId }))?.result === true
  if (!checked) void offerCheck(trip, isOnTop)
  return checked
}

async function offerCheck({ driverName, driverUserId, vehicleCode, vehicleId }: Trip, isOnTop: () => boolean) {
  // after an acceptance, it comes by itself: the user may be asked about the next waybill already
  while (questions.length) await questions[0].answered
  if (!isOnTop()) return
  const items = { driverName, driverUserId, vehicleCode, vehicleId }
  const yes = await tell('请及时完成出车检查！', { title: '温馨提示', yes: '去检查' })
  if (yes) void open('safetyManagement/pages/dailyInspection/add', { items })
}
