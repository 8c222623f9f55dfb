import { watch } from 'vue'
import { useReply } from '@/components/calls/reply'
import { api } from '@/utils/api'
import { isDriver, session } from '@/utils/session'

/** The vehicles that the user can name in a record, by their plates: a driver's own, or all of the company. */
export function useOwnVehicles() {
  const vehicles = useReply(async () => {
    const driverId = session.userDe?.driverId ?? ''
    const rows = isDriver()
      ? await api.companyAllVehicle({ driverId })
      : await api.companyAllVehicles({ relationType: 1 })
    return rows.map(row => ({
      ...row,
      name: row.vehicleCode ?? '',
      defaultDriverUserId: row.defaultDriverUserId ?? row.defaultDriverId,
    }))
  })
  // after a restart, the user is loaded later than the screen
  watch(
    () => session.userDe?.userId,
    user => user && vehicles.read(),
    { immediate: true },
  )
  return vehicles
}
