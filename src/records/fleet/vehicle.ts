import type { Named, Value } from '@/records/record'

/** Whether the own fleet, or any other on the platform, has a vehicle of this plate. */
export interface PlateCheck {
  exist?: boolean
  platformExist?: boolean
}

/** The vehicle whose default driver somebody is. */
export interface BoundVehicle {
  vehicleId?: string
  vehcileCode?: string
}

export type ByPlate = { vehicleCode: string }

/**
 * What the papers of a vehicle or trailer say, with the ids of their photos, as forms send it and details bring it
 * back. Masses are tonnes, those of the licence's second page kilograms.
 */
export interface VehiclePapers {
  /** The plate's colour. */
  codeColor?: Value
  /** An entry of the dictionary `car_type`, of a trailer `trailer_type`. */
  vehicleType?: Value
  trailerVehicleType?: Value
  brandModel?: string
  vin?: string
  engineNo?: string
  owner?: string
  /** The name of the use: 货运, 危险货物运输. */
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
  /** The licence's next annual review. */
  checkIndate?: string
  expiryDate?: string
  scrapDate?: string

  roadTranCertPhotoId?: string
  roadTranCertCode?: string
  roadTranCertAuthority?: string
  roadTranCertRegisterDate?: string
  roadTranCertNextDate?: string
  businessScope?: string

  /** Where its position comes from: 0 nowhere, 1 Seltaro, 2 Tamsid. */
  gpsData?: Value
  gpsDeviceid?: string

  /** 1: runs under another firm's licence. */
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

/** A vehicle or trailer as a form sends it. A trailer's plate ends in 挂. */
export interface VehicleForm extends VehiclePapers {
  /** Only of a record that is changed. */
  id?: string
  /** The same for trailers. */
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
  /** The default driver again, as choosers read it. */
  driverId?: string
  driverUserId?: string
  driverName?: string
  driverPhone?: string
  teamId?: string
  /** Whether the vehicle or its driver is banned somewhere. */
  carBlacklist?: unknown
  driverBlacklist?: unknown
}

/** A vehicle or trailer of the company's own, as it is chosen for a tyre. */
export interface OwnVehicle {
  id: string
  vehicleCode?: string
  /** The tractor before a trailer. */
  carNo?: string
  vehicleType?: Value
  /** How many axles it has. */
  axisNum?: Value
  defaultDriverId?: string
  defaultDriverName?: string
  defaultDriverUserId?: string
  defaultDriverMobile?: string
}

/** A vehicle or trailer with all that is known of it. */
export interface Vehicle extends VehiclePapers, Omit<VehicleRow, 'approvedLoad'> {
  trailerId?: string
  teams?: Named[]
  /** A change makes the certification void. */
  isCertification?: boolean
  /** Of a company's trailer: whether it may be changed. */
  modify?: boolean
  /** The name of the plate's colour; the detail adds it. */
  vehicleCodeColorDesc?: string
  drivingLicensePhotoUrl?: string
  driveringLicenseFrontUrl?: string
  roadTranCertPhotoUrl?: string
}

/** A vehicle that was chosen for a plan, with its driver. */
export interface ChosenVehicle {
  id: ''
  /** How many trips it stands for. */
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
