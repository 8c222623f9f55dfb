import { ref } from 'vue'
import type { ChosenVehicle, VehicleRow } from '@/records/fleet/vehicle'
import { same } from '@/utils/codes'

/** A row of a vehicle, or of a team that is one person with one vehicle: it has the same fields. */
type Row = Pick<VehicleRow, 'id' | 'driverId' | 'driverName' | 'driverPhone' | 'teamId'> &
  Pick<VehicleRow, 'carBlacklist' | 'driverBlacklist'>

/** The vehicles that a chooser collects, in the order of the taps. It works on a copy of the given ones. */
export function useChosenVehicles(given: ChosenVehicle[]) {
  const chosenVehicles = ref([...given])
  /** The user has tapped something, so there is a choice to hand back. */
  const changed = ref(false)
  const isChosen = ({ id }: Row) => chosenVehicles.value.some(({ vehicleID }) => same(vehicleID, id))

  function toggle(row: Row, vehicleCode?: string) {
    const { id, driverId, driverName, driverPhone, carBlacklist, driverBlacklist, teamId } = row
    const vehicle: ChosenVehicle = {
      id: '',
      num: 1,
      vehicleID: id,
      havaLoaded: 0,
      status: 0,
      driverID: driverId,
      vehicleCode,
      name: driverName,
      mobile: driverPhone,
      isSelfCompany: true,
      carBlacklist,
      driverBlacklist,
      teamId,
    }
    chosenVehicles.value = isChosen(row)
      ? chosenVehicles.value.filter(({ vehicleID }) => !same(vehicleID, id))
      : [...chosenVehicles.value, vehicle]
    changed.value = true
  }

  return { chosenVehicles, changed, isChosen, toggle }
}
