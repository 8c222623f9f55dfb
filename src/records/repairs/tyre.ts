import { urlsOf } from '@/records/file'
import type { OwnVehicle } from '@/records/fleet/vehicle'
import type { Value } from '@/records/record'
import { textOf } from '@/utils/format'

/** A position for a tyre on a vehicle. */
export interface AxlePosition {
  id: string
  position: string
  /** 1 on the tractor, 2 on the trailer. */
  type: 1 | 2
  /** The number of the tyre there. It comes only when a vehicle was asked for. */
  axisCode?: string
}

/** A tyre at a position of a vehicle, from its fitting until it is replaced. */
export interface TyreItem {
  id: string
  vehicleCode?: string
  axisPosition?: string
  axisPositionName?: string
  brand?: string
  model?: string
  /** The number of the tyre. */
  newAxisCode?: string
  price?: Value
  /** The day of the fitting, and the vehicle's mileage on that day. */
  installTime?: string
  kilometers?: Value
  handleRemark?: string
  /** The addresses of the photos, joined by commas. */
  newFileUrl?: string
  /** The change that has fitted the tyre. Missing for the first tyre of a position. */
  changeRecordId?: string
  /** For a tyre that was replaced: its distance, and what is known of the next one. */
  useKilometers?: Value
  nextInstallTime?: string
  nextKilometers?: Value
  nextHandleRemark?: string
  nextNewFileUrl?: string
}

/** The first tyre of a position, as its form sends it. Number and model are sent under two names each. */
export interface FirstTyre {
  /** Missing for a new tyre. */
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

/** The fields of the form for a first tyre. */
export type FirstTyreFields = Omit<FirstTyre, 'id' | 'model' | 'newAxisCode' | 'newFileUrl'> & {
  id: string
  oldFileUrl: string[]
}

/** The form of a first tyre: the stored one of a position, or a new one. */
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
  kilometers: textOf(tyre.kilometers),
  brand: tyre.brand ?? '',
  specificationsCode: tyre.model ?? '',
  oldAxisCode: tyre.newAxisCode ?? '',
  price: textOf(tyre.price),
  handleRemark: tyre.handleRemark ?? '',
  oldFileUrl: urlsOf(tyre.newFileUrl),
})
