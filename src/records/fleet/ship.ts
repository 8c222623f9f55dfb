import type { Value } from '@/records/record'

/** A ship of a company that runs a dock, as its form sends it. */
export interface ShipForm {
  /** Empty for a new ship. */
  id: string
  /** 1 own, 2 outsourced. */
  relationType: string
  /** The name of the ship. */
  vehicleCode: string
  identificationNumber: string
  /** Tonnes. */
  approvedLoad: string
  /** An entry of the dictionary `ship_type`. */
  vehicleType: string
}

export interface Ship {
  id: string
  /** The same as `id`. */
  vehicleID?: string
  relationType?: Value
  vehicleCode?: string
  identificationNumber?: string
  approvedLoad?: Value
  vehicleType?: Value
}
