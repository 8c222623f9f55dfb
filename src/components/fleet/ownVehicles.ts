import { useReply } from '@/components/calls/reply'
import { api } from '@/utils/api'
import { knownUser } from '@/utils/login'
import { isDriver } from '@/utils/session'

/** The vehicles that the user can name in a record, by their plates: a driver's own, or all of the company. */
export function useOwnVehicles() {
  const vehicles = useReply(async () => {
    const { driverId = '' } = await knownUser()
    const rows = isDriver()
      ? await api.companyAllVehicle({ driverId })
      : await api.companyAllVehicles({ relationType: 1 })
    return rows.map(row => ({
      ...row,
      name: row.vehicleCode ?? '',
      defaultDriverUserId: row.defaultDriverUserId ?? row.defaultDriverId,
    }))
  })
  void vehicles.read()
  return vehicles
}
