import type { Named, Value } from '@/records/record'

/** Whether there is a vehicle with this plate in the user's fleet, and elsewhere on the platform. */
export interface PlateCheck {
  exist?: boolean
  platformExist?: boolean
}

/** The vehicle with this default driver. */
export interface BoundVehicle {
  vehicleId?: string
  vehcileCode?: string
}

export type ByPlate = { vehicleCode: string }

/**
 * The papers of a vehicle or trailer, with the ids of their photos. Forms send them, and details show them. Masses are
 * in tonnes, except those on the second page of the licence, which are in kilograms.
 */
export interface VehiclePapers {
  /** The colour of the plate. */
  codeColor?: Value
  /** An entry of the dictionary `car_type`, or `trailer_type` for a trailer. */
  vehicleType?: Value
  trailerVehicleType?: Value
  brandModel?: string
  vin?: string
  engineNo?: string
  owner?: string
  /** The use in words: 货运, 危险货物运输. */
  useCharacter?: string
  approvedLoad?: Value
  tractionGrossMass?: Value
  grossMass?: Value
  unladenMass?: Value
  approvedPassengersCapacity?: Value
  overallDimension?: string
  vehicleLength?: Value
  vehicleWidth?: Value
  vehicleEnergyType?: Value
  tyreNumber?: Value
  axisNumber?: Value
  clearance?: Value

  drivingLicensePhotoId?: string
  driveringLicenseFrontId?: string
  driveringLicenseBackId?: string
  drivingLicenseAuthority?: string
  drivingLicenseFileNo?: string
  registerDate?: string
  issueDate?: string
  /** The date of the next annual inspection. */
  checkIndate?: string
  expiryDate?: string
  scrapDate?: string

  roadTranCertPhotoId?: string
  roadTranCertCode?: string
  roadTranCertAuthority?: string
  roadTranCertRegisterDate?: string
  roadTranCertNextDate?: string
  businessScope?: string

  /** The source of its position: 0 none, 1 Seltaro, 2 Tamsid. */
  gpsData?: Value
  gpsDeviceid?: string

  /** 1 if the vehicle runs under another firm's licence. */
  isAttach?: Value
  isAttached?: Value
  ownerName?: string
  ownerIdNo?: string
  ownerMobile?: string
  ownerRoadTransportOperationPermitCode?: string
  ownerRoadTransportOperationPermitStartDate?: string
  ownerRoadTransportOperationPermitExpiryDate?: string

  ownerRoadTransportOperationPermitPhotoId?: string
  roadTransportBusinessLicensePhotoID?: string
  alignmentProtocolPhotoId?: string
  ownerStatementPhotoId?: string
  attachStatementPhotoId?: string
  manVehiclePhotoId?: string
}

/** A vehicle or trailer, as the form sends it. The plate of a trailer ends in 挂. */
export interface VehicleForm extends VehiclePapers {
  /** Missing for a new vehicle. */
  id?: string
  /** The same for vehicles and trailers. */
  vehiclesMode: '1071000'
  vehicleCode: string
  /** 1 own, 2 outsourced. */
  relationType: string
  transportTeamIds: string[]
  defaultDriverId: string
  trailerId: string
  trailerCode: string
  trailerCodeColor?: Value
  trailerGrossMass?: Value
  trailerUnladenMmass?: Value
}

/** A vehicle or trailer in a list. */
export interface VehicleRow {
  id: string
  vehicleId?: string
  vehicleCode?: string
  relationType?: Value
  certificationState?: Value
  vehicleTypeName?: string
  approvedLoad?: Value
  trailerCode?: string
  defaultDriverId?: string
  defaultDriverName?: string
  defaultDriverMobile?: string
  /** The default driver, under the names that choosers use. */
  driverId?: string
  driverUserId?: string
  driverName?: string
  driverPhone?: string
  teamId?: string
  /** Whether the vehicle or its driver is banned from a site. */
  carBlacklist?: unknown
  driverBlacklist?: unknown
}

/** A vehicle or trailer of the company, to choose for a tyre. */
export interface OwnVehicle {
  id: string
  vehicleCode?: string
  /** The vehicle that pulls the trailer. */
  carNo?: string
  vehicleType?: Value
  /** The number of axles. */
  axisNum?: Value
  defaultDriverName?: string
  /** The default driver: the company's list gives the first id, and a driver's own list the second one. */
  defaultDriverId?: string
  defaultDriverUserId?: string
}

/** A vehicle or trailer with the whole record. */
export interface Vehicle extends VehiclePapers, Omit<VehicleRow, 'approvedLoad'> {
  trailerId?: string
  teams?: Named[]
  /** The vehicle is certified. A change ends the certification. */
  isCertification?: boolean
  /** Whether a company's trailer may be changed. */
  modify?: boolean
  /** The name of the plate's colour. Only the detail has it. */
  vehicleCodeColorDesc?: string
  drivingLicensePhotoUrl?: string
  driveringLicenseFrontUrl?: string
  roadTranCertPhotoUrl?: string
}

/** A vehicle that was chosen for a plan, with its driver. */
export interface ChosenVehicle {
  id: ''
  /** The number of trips that the vehicle makes. */
  num: number
  vehicleID: string
  havaLoaded: 0
  status: 0
  driverID?: string
  vehicleCode?: string
  name?: string
  mobile?: string
  isSelfCompany: true
  carBlacklist?: unknown
  driverBlacklist?: unknown
  teamId?: string
}
