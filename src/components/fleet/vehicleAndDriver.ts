import { computed } from 'vue'
import type { useBrought } from '@/components/calls/brought'
import { useReply } from '@/components/calls/reply'
import { useTypedRows } from '@/components/calls/typedRows'
import { useDraft } from '@/phone/drafts'
import { waiting } from '@/phone/feedback'
import { useIsOnTop } from '@/phone/screen'
import { choose } from '@/phone/stack'
import { type Named, toNamed } from '@/records/record'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { assign } from '@/utils/fields'
import { knownUser } from '@/utils/login'
import { wasRefused } from '@/utils/request'
import { isDriver } from '@/utils/session'

type Person = Named & { mobile?: string }

/** The vehicle and the driver of a record, in its form, with its waybill and the vehicle's oil card where it has them. */
export interface Crew {
  vehicle: Named
  driver: Person
  waybill?: Named
  fuelCardId?: string
}
type One = 'vehicle' | 'driver'
type Brought = Pick<ReturnType<typeof useBrought<Crew>>, 'take'> & {
  settle(change: (form: Crew) => unknown): unknown
}

/**
 * Who brings whom: a vehicle its driver, a driver their vehicle, and a waybill both. Whom the user has chosen in this form
 * stays, and so does what belongs to a chosen waybill. Waybill and card go with their vehicle.
 */
export function useCrew(form: Crew, { take }: Pick<Brought, 'take'>) {
  const ids = useDraft({
    chosen: { vehicle: '', driver: '' },
    /** Those that the record had before the first choice. */
    stored: undefined as Record<One, string> | undefined,
  })
  const isChosen = (one: One) => !!form[one].id && same(form[one].id, ids.chosen[one])
  const isBrought = (one: One) =>
    !!ids.stored && !!form[one].id && !isChosen(one) && !same(form[one].id, ids.stored[one])

  function set(choice: Partial<Crew>, others: Partial<Crew>) {
    ids.stored ??= { vehicle: form.vehicle.id, driver: form.driver.id }
    const { vehicle } = { ...form, ...choice, ...others }
    const { id, name } = form.vehicle
    // a stored record may know only the plate
    const leaves = id ? !same(vehicle.id, id) : !!name && vehicle.name !== name
    return take(choice, {
      ...(leaves && form.waybill && !choice.waybill && { waybill: toNamed() }),
      ...(leaves && form.fuelCardId && { fuelCardId: '' }),
      ...others,
    })
  }
  return {
    isBrought,
    /** Takes a vehicle with its driver, or a driver with their vehicle; or an empty choice. Tells whether it is new. */
    take(one: One, chosen: Person, itsOther: Person = toNamed()) {
      const other = one === 'vehicle' ? 'driver' : 'vehicle'
      const isOfWaybill = other === 'vehicle' && !!form.waybill?.id && !!form.vehicle.id
      const stays = isChosen(other) || isOfWaybill || (!chosen.id && !isBrought(other))
      const isNew = set({ [one]: chosen }, stays ? {} : { [other]: itsOther })
      ids.chosen[one] = chosen.id
      return isNew
    },
    takeWaybill(waybill: Named, its: Omit<Crew, 'waybill'>) {
      const { vehicle, driver } = form
      const isOther = (one: One) => !!its[one].id && !same(its[one].id, form[one].id)
      const takes = (one: One) => (!form[one].id || isBrought(one)) && (isOther('vehicle') || isOther('driver'))
      set(
        { waybill },
        { vehicle: takes('vehicle') ? its.vehicle : vehicle, driver: takes('driver') ? its.driver : driver },
      )
    },
  }
}

/** Whom a waybill names. Without an id, it is the one of this name, or nobody. */
function listed(rows: Named[] = [], id = '', name = '') {
  const row = id ? { id, name } : rows.find(row => !!name && row.name === name)
  return toNamed(row?.id, row?.name)
}

const all = { pageNum: 1, pageSize: 999, relationType: 1 } as const

/** The vehicle that is bound to a driver. */
async function boundVehicle(driverId: string) {
  const { vehicleId, vehcileCode } = (driverId && (await api.isBoundVehicle({ driverId }))) || {}
  return vehicleId ? [toNamed(vehicleId, vehcileCode)] : []
}

interface Options {
  /** Reads the vehicles from which a driver can choose. */
  vehiclesOf?: typeof boundVehicle
  /** A driver comes without their vehicle. */
  driverOnly?: boolean
  /** Another vehicle was chosen or has come with a waybill, or a driver's own one is there. */
  onVehicle?: () => unknown
}

/**
 * The rows for vehicle and driver in a form. Staff choose from the company's own, drivers only themselves and their
 * vehicles:
 *
 *   const { vehicle, driver, vehicles, drivers, own, noVehicle } = useVehicleAndDriver(form, !id, useBrought(form))
 *   <FoundField v-model="vehicle" :rows="vehicles" :none="noVehicle" />
 */
export function useVehicleAndDriver(
  form: Crew,
  isNew: boolean,
  brought: Brought,
  { vehiclesOf = boundVehicle, driverOnly, onVehicle }: Options = {},
) {
  const { isBrought, take, takeWaybill } = useCrew(form, brought)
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
    brought.settle(form => !form.driver.id && assign(form, { driver }))
    if (form.vehicle.id) return
    await vehicles.read().catch(failure => {
      if (!wasRefused(failure)) throw failure
    })
    const [first] = vehicles.value ?? []
    if (!first || form.vehicle.id) return
    const vehicle = toNamed(first.id, first.name)
    brought.settle(form => !form.vehicle.id && assign(form, { vehicle }))
    onVehicle?.()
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
      set({ id, name }) {
        const { driver } = vehicles.value?.find(row => same(row.id, id)) ?? {}
        if (take('vehicle', { id, name }, driver) && id) onVehicle?.()
      },
    }),
    driver: computed({
      get: () => form.driver,
      set({ id, name }) {
        const { mobile, vehicle } = driverOf(id) ?? {}
        take('driver', { id, name, mobile }, driverOnly || isDriver() ? form.vehicle : vehicle)
      },
    }),
    /** The user chooses a waybill of the vehicle and the driver that they have chosen; by default, one without a claim. */
    async chooseWaybill(businessType = 1) {
      // a plate that was just typed may still wait for its list
      await waiting(typedRows())
      if (!isOnTop()) return
      const [vehicleId, driverId] = (['vehicle', 'driver'] as const).map(one => (isBrought(one) ? '' : form[one].id))
      const asked = { vehicleId, driverId, businessType }
      const chosen = await choose('pageA/pages/pressToReportList/index', asked)
      if (!chosen) return
      const { vehicle } = form
      const itsDriver = listed(drivers.value, chosen.driverId, chosen.driverName)
      takeWaybill(toNamed(chosen.id, chosen.code), {
        vehicle: listed(vehicles.value, chosen.vehicleId, chosen.vehicleCode),
        driver: { ...itsDriver, mobile: driverOf(itsDriver.id)?.mobile },
      })
      if (!same(form.vehicle.id, vehicle.id)) onVehicle?.()
      return chosen
    },
  }
}
