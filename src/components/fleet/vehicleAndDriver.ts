import { computed } from 'vue'
import { useBrought } from '@/components/calls/brought'
import { useReply } from '@/components/calls/reply'
import { useTypedRows } from '@/components/calls/typedRows'
import { useDraft } from '@/phone/drafts'
import { waiting } from '@/phone/feedback'
import { useIsOnTop } from '@/phone/screen'
import { choose } from '@/phone/stack'
import { type Named, toNamed } from '@/records/record'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { knownUser } from '@/utils/login'
import { wasRefused } from '@/utils/request'
import { isDriver } from '@/utils/session'

type Person = Named & { mobile?: string }

/** The vehicle and the driver of a record, in its form, and its waybill where it has one. */
export interface Crew {
  vehicle: Named
  driver: Person
  waybill?: Named
}

/**
 * Who brings whom: a vehicle its driver, a driver their vehicle, and a waybill both. What the user has chosen stays, and
 * so does what belongs to a chosen waybill. The waybill goes when another vehicle comes, and both come back with theirs.
 */
export function useCrew(form: Crew) {
  const crew = useDraft({
    /** The ids of the vehicle and the driver that others have brought. */
    brought: { vehicle: '', driver: '' },
    /** The drivers that vehicles had in this form, by the vehicles' ids. */
    drivers: {} as Record<string, Person>,
  })
  useBrought(form, () => form.vehicle.id, ['waybill'])
  const isChosen = (one: 'vehicle' | 'driver') => !!form[one].id && !same(form[one].id, crew.brought[one])

  function set(one: 'vehicle' | 'driver', record: Person, brought = '') {
    const { vehicle, driver } = form
    if (one === 'vehicle' && vehicle.id) crew.drivers[vehicle.id] = driver
    form[one] = record
    crew.brought[one] = brought
  }
  return {
    isChosen,
    /** Takes a vehicle with its driver, or a driver with their vehicle; or an empty choice. */
    take(one: 'vehicle' | 'driver', chosen: Person, itsOther: Person = toNamed()) {
      const other = one === 'vehicle' ? 'driver' : 'vehicle'
      const stays = isChosen(other)
      set(one, chosen)
      const former = one === 'vehicle' ? crew.drivers[chosen.id] : undefined
      const ofWaybill = form.waybill?.id && form[other].id ? form[other] : itsOther
      const brought = former?.id ? former : ofWaybill
      if (!stays) set(other, brought, brought.id)
    },
    takeWaybill(waybill: Named, its: Omit<Crew, 'waybill'>) {
      for (const one of (['vehicle', 'driver'] as const).filter(one => !isChosen(one)))
        if (its[one].id) set(one, its[one], its[one].id)
      form.waybill = waybill
    },
  }
}

const all = { pageNum: 1, pageSize: 999, relationType: 1 } as const

/** The vehicle that is bound to a driver. */
async function boundVehicle(driverId: string) {
  const { vehicleId, vehcileCode } = (driverId && (await api.isBoundVehicle({ driverId }))) || {}
  return vehicleId ? [toNamed(vehicleId, vehcileCode)] : []
}

/**
 * The rows for vehicle and driver in a form. Staff choose from the company's own, drivers only themselves and their
 * vehicles:
 *
 *   const { vehicle, driver, vehicles, drivers, own, noVehicle } = useVehicleAndDriver(form, !id)
 *   <FoundField v-model="vehicle" :rows="vehicles" :none="noVehicle" />
 */
export function useVehicleAndDriver(form: Crew, isNew: boolean, vehiclesOf = boundVehicle) {
  const { isChosen, take, takeWaybill } = useCrew(form)
  const typedRows = useTypedRows()
  const isOnTop = useIsOnTop()

  async function self(): Promise<Person> {
    const { driverId, name, mobile } = await knownUser()
    return { ...toNamed(driverId, name), mobile }
  }
  const vehicles = useReply(async () => {
    if (isDriver()) {
      const driver = await self()
      return (await vehiclesOf(driver.id)).map(vehicle => ({ ...vehicle, driver }))
    }
    const { list } = await api.companyVehicle({ ...all, vehiclesMode: '1071000' })
    return list.map(({ vehicleId, vehicleCode, defaultDriverId, defaultDriverName, defaultDriverMobile: mobile }) => ({
      ...toNamed(vehicleId, vehicleCode),
      driver: { ...toNamed(defaultDriverId, defaultDriverName), mobile },
    }))
  })
  const drivers = useReply(async () => {
    if (isDriver()) return [{ ...(await self()), vehicle: toNamed() }]
    const { list } = await api.companyDriver(all)
    return list.map(({ driverId, driverName, phone: mobile, vehicleId, vehicleCode }) => ({
      ...toNamed(driverId, driverName),
      mobile,
      vehicle: toNamed(vehicleId, vehicleCode),
    }))
  })
  const driverOf = (id: string) => drivers.value?.find(driver => same(driver.id, id))

  /**
   * A driver's new record starts with them and their vehicle. It isn't sent before these are known. Where the vehicle is
   * refused, the record starts without one.
   */
  const own = useReply(async () => {
    if (!isDriver()) return
    const driver = await self()
    if (!form.driver.id) form.driver = driver
    if (form.vehicle.id) return
    await vehicles.read().catch(failure => {
      if (!wasRefused(failure)) throw failure
    })
    const [first] = vehicles.value ?? []
    if (first && !form.vehicle.id) form.vehicle = toNamed(first.id, first.name)
  })
  if (isNew) for (const reply of isDriver() ? [own] : [vehicles, drivers]) void reply.read()

  return {
    vehicles,
    drivers,
    own,
    /** What the row for the vehicle says to a driver who has none. */
    noVehicle: isDriver() ? '暂无绑定车辆' : undefined,
    vehicle: computed({
      get: () => form.vehicle,
      set: ({ id, name }) => take('vehicle', { id, name }, vehicles.value?.find(row => same(row.id, id))?.driver),
    }),
    driver: computed({
      get: () => form.driver,
      set: ({ id, name }) => take('driver', { id, name, mobile: driverOf(id)?.mobile }, driverOf(id)?.vehicle),
    }),
    /** The user chooses a waybill of the vehicle and the driver that they have chosen; by default, one without a claim. */
    async chooseWaybill(businessType = 1) {
      // a plate that was just typed may still wait for its list
      await waiting(typedRows())
      if (!isOnTop()) return
      const [vehicleId, driverId] = (['vehicle', 'driver'] as const).map(one => (isChosen(one) ? form[one].id : ''))
      const asked = { vehicleId, driverId, businessType }
      // taken once more, a waybill brings back the vehicle or the driver that was emptied meanwhile
      const chosen = await choose('pageA/pages/pressToReportList/index', asked)
      if (!chosen) return
      const { id, code, vehicleId: itsVehicle = '', vehicleCode, driverId: itsDriver = '', driverName } = chosen
      const mobile = driverOf(itsDriver)?.mobile
      takeWaybill(toNamed(id, code), {
        vehicle: toNamed(itsVehicle, vehicleCode),
        driver: { ...toNamed(itsDriver, driverName), mobile },
      })
      return chosen
    },
  }
}
