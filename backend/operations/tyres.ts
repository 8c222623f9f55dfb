/*
 * Keeps and shows the history of the tyres at each axle position. No tyre is marked as current:
 * the last entry of a position in world.tyres is the one in use, and those before it were
 * replaced. The handlers find the vehicle by its plate and then read the position through tyresAt,
 * which keeps the order of the list. Only the first tyre of a position is registered or corrected
 * here, and later ones arrive through approved tyre changes.
 */
import type { TyreItem } from '../../src/records/repairs/tyre'
import { difference } from '../../src/utils/amounts'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, newId, Refused } from '../call'
import { dictionaries } from '../world/dictionaries'
import { axlePlaces, type StoredTyre } from '../world/tyres'
import { ownFleet } from './companyFleet'

/** The vehicle for a call about tyres. Drivers can only ask about those that they drive. */
const vehicleOf = (plate: string, call: Call) =>
  found(
    ownFleet(call).find(
      ({ vehicleCode, defaultDriverId }) =>
        vehicleCode === plate && (call.user.type !== '3' || defaultDriverId === call.user.driverId),
    ),
  )

/** The tyres of a position, the oldest first. */
const tyresAt = (place: Pick<StoredTyre, 'vehicleId' | 'axisPosition'>, { world }: Call) =>
  world.tyres.filter(
    ({ vehicleId, axisPosition }) => vehicleId === place.vehicleId && same(axisPosition, place.axisPosition),
  )

/**
 * The internal vehicle id is left out and the plate is shown instead. A position that isn't in
 * axlePlaces has no name.
 */
const shownTyre = (tyre: StoredTyre, vehicleCode?: string): TyreItem => ({
  ...omit(tyre, 'vehicleId'),
  vehicleCode,
  axisPositionName: axlePlaces.find(({ id }) => id === tyre.axisPosition)?.position,
})

type Sent = Parameters<NonNullable<Handlers['addRecordDetail']>>[0]

/**
 * Picks the fields one by one, so a form can't change the id, vehicle or position of a stored
 * tyre.
 */
const tyreFields = ({ brand, model, newAxisCode, price, installTime, kilometers, handleRemark, newFileUrl }: Sent) => ({
  brand,
  model,
  newAxisCode,
  price,
  installTime,
  kilometers,
  handleRemark,
  newFileUrl,
})

/** The tyres of the company's vehicles. Each position has a history. */
export const tyres: Handlers = {
  getAxis({ type, axisNum, vehicleCode }, call) {
    // A type that isn't in the trailer dictionary counts as a vehicle. With axisNum "2" the places
    // of axles 1 and 2 are given, and without a type all places are.
    const isTrailer = dictionaries.trailer_type.some(({ id }) => same(id, type))
    const places = type
      ? axlePlaces.filter(place => place.type === (isTrailer ? 2 : 1) && place.axle <= Number(axisNum))
      : axlePlaces
    // Without a plate no vehicle is looked up, and the places come back without tyre codes.
    const vehicleId = vehicleCode && vehicleOf(vehicleCode, call).id
    return places.map(place => ({
      ...omit(place, 'axle'),
      axisCode: vehicleId ? tyresAt({ vehicleId, axisPosition: place.id }, call).at(-1)?.newAxisCode : undefined,
    }))
  },

  historyChangeRecord({ axisPosition, vehicleCode }, call) {
    const { id: vehicleId } = vehicleOf(vehicleCode, call)
    // The last entry is the tyre in use. A position without tyres gives null, not a refusal.
    const tyre = tyresAt({ vehicleId, axisPosition }, call).at(-1)
    return tyre ? shownTyre(tyre, vehicleCode) : null
  },

  /** The tyres that were replaced, the newest first. Each has the facts of the next one. */
  historyChangeRecordList({ axisPosition, vehicleCode }, call) {
    const all = tyresAt({ vehicleId: vehicleOf(vehicleCode, call).id, axisPosition }, call)
    // The tyre in use is cut off, so a position with one tyre gives an empty list and all[i + 1]
    // exists for each of the others.
    return all
      .slice(0, -1)
      .map((tyre, i) => {
        // A tyre was used until the next one was fitted. With tyres fitted at 1000, 41000 and
        // 90000 km, the first was used for 40000 km and the second for 49000. The list is reversed
        // only after this step, because i + 1 relies on the oldest being first.
        const { installTime, kilometers, handleRemark, newFileUrl } = all[i + 1]
        return {
          ...shownTyre(tyre, vehicleCode),
          useKilometers: difference(kilometers, tyre.kilometers),
          nextInstallTime: installTime,
          nextKilometers: kilometers,
          nextHandleRemark: handleRemark,
          nextNewFileUrl: newFileUrl,
        }
      })
      .reverse()
  },

  addRecordDetail(form, call) {
    call.need('F080802')
    const place = { vehicleId: vehicleOf(form.vehicleCode, call).id, axisPosition: form.axisPosition }
    // Only an empty position can be registered. A second entry would turn the first into a
    // replaced tyre.
    if (tyresAt(place, call).length) throw new Refused('该位置已登记轮胎')
    call.world.tyres.push({ id: newId(), ...place, ...tyreFields(form) })
  },

  updateInitRecordDetail(form, call) {
    call.need('F080803')
    const place = { vehicleId: vehicleOf(form.vehicleCode, call).id, axisPosition: form.axisPosition }
    const all = tyresAt(place, call)
    const tyre = found(all.find(({ id }) => id === form.id))
    // Once a tyre has a successor, its kilometers are part of the history, so only a position with
    // a single tyre can be corrected.
    if (all.length > 1) throw new Refused('该轮胎已更换，不能修改初始信息')
    assign(tyre, tyreFields(form))
  },
}
