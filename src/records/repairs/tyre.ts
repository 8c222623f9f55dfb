import { urlsOf } from '@/records/file'
import type { OwnVehicle } from '@/records/fleet/vehicle'
import type { Value } from '@/records/record'
import { same } from '@/utils/codes'

/** A place for a tyre on a vehicle. */
export interface AxlePosition {
  id: string
  position: string
  /** 1 on the tractor, 2 on the trailer. */
  type: 1 | 2
  /** The number of the tyre that is there now, when one vehicle was asked for. */
  axisCode?: string
}

/** One tyre at one position of one vehicle, from its fitting until another one takes its place. */
export interface TyreItem {
  id: string
  vehicleCode?: string
  axisPosition?: string
  axisPositionName?: string
  brand?: string
  model?: string
  /** Its number. */
  newAxisCode?: string
  price?: Value
  /** The day on which it was fitted, and the vehicle's mileage then. */
  installTime?: string
  kilometers?: Value
  handleRemark?: string
  /** The addresses of its photos, joined by commas. */
  newFileUrl?: string
  /** The change that has fitted it; the first tyre of a position has none. */
  changeRecordId?: string
  /** Of a tyre that is off again: how far it ran, and what was told of the one after it. */
  useKilometers?: Value
  nextInstallTime?: string
  nextKilometers?: Value
  nextHandleRemark?: string
  nextNewFileUrl?: string
}

/** The first tyre of a position, as its form sends it: number and model go out under two names each. */
export interface FirstTyre {
  /** Only of one that is corrected. */
  id?: string
  vehicleId: string
  vehicleCode: string
  axisPosition: string
  axisPositionName: string
  installTime: string
  kilometers: string
  brand: string
  specificationsCode: string
  model: string
  oldAxisCode: string
  newAxisCode: string
  price: string
  handleRemark: string
  newFileUrl: string
}

/** What the form of a first tyre begins with: empty fields for a new one. */
export type FirstTyreFields = Omit<FirstTyre, 'id' | 'model' | 'newAxisCode' | 'newFileUrl'> & {
  id: string
  oldFileUrl: string[]
}

const known = (value?: Value) => (value && !same(value, 0) ? String(value) : '')

/** The first tyre of a place as its form changes it, or a new one. */
export const firstTyreFields = (
  { id: vehicleId, vehicleCode = '' }: Pick<OwnVehicle, 'id' | 'vehicleCode'>,
  { id: axisPosition, position: axisPositionName }: AxlePosition,
  tyre: Partial<TyreItem> = {},
): FirstTyreFields => ({
  vehicleId,
  vehicleCode,
  axisPosition,
  axisPositionName,
  id: tyre.id ?? '',
  installTime: tyre.installTime ?? '',
  kilometers: known(tyre.kilometers),
  brand: tyre.brand ?? '',
  specificationsCode: tyre.model ?? '',
  oldAxisCode: tyre.newAxisCode ?? '',
  price: known(tyre.price),
  handleRemark: tyre.handleRemark ?? '',
  oldFileUrl: urlsOf(tyre.newFileUrl),
})
