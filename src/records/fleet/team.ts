import type { Named, Value } from '@/records/record'

/** All drivers and vehicles of the company. */
export interface TeamTotals {
  driverNum?: number | string
  vehicleNum?: number | string
}

/** A team with its vehicles, each with the driver who is bound to it. */
export interface VehicleTeam extends Named {
  /** 1 an own team, 2 an outsourced one. */
  relationType?: number | string
  vehicles?: TeamVehicle[]
}

export interface TeamVehicle {
  vehicleId: string
  vehicleCode?: string
  relationType?: number | string
  certificationState?: number | string
  driverCertificationState?: number | string
  defaultDriverId?: string
  defaultDriverName?: string
  defaultDriverMobile?: string
  driverUserId?: string
}

export interface TeamContact {
  contact?: string
  contactPhone?: string
  duty?: string
}

/** What is kept of a vehicle team, as its form sends it and its detail brings it back. */
interface TeamFacts {
  name: string
  /** 1 own, 2 outsourced. */
  relationType: Value
  /** 1 a unit, 2 a person. */
  type?: Value
  /** Who is in charge. */
  principal?: string
  phone?: string
  comment?: string
  unifiedSocialCreditIdentifier?: string
  roadBusinessLicenseCode?: string
  idcard?: string
  province?: string
  city?: string
  district?: string
  streetName?: string
  bank?: string
  bankAccount?: string
  bankAccName?: string
  contactList?: TeamContact[]
  idcardFrontPhotoId?: string
  idcardBackPhotoId?: string
  businessLicenseId?: string
  roadTranBusiLicPhotoId?: string
  otherPhotoIdList?: string[]
}

export interface TeamForm extends TeamFacts {
  /** Empty for a new team. */
  id: string
}

/** A team in a list. */
export interface TeamRow extends Pick<TeamFacts, 'name' | 'relationType' | 'type' | 'principal'> {
  id: string
  driverCount?: Value
  vehicleCount?: Value
  /** Of a person who is a team: the one driver. */
  driverId?: string
  driverName?: string
  driverPhone?: string
  teamId?: string
  carBlacklist?: unknown
  driverBlacklist?: unknown
}

/** A team with all that is known of it. */
export interface Team extends TeamFacts, Pick<TeamRow, 'id' | 'driverCount' | 'vehicleCount'> {
  idcardFrontPhotoUrl?: string
  idcardBackPhotoUrl?: string
  businessLicenseUrl?: string
  roadTranBusiLicPhotoUrl?: string
  /** In the order of their ids. */
  otherPhotoUrlList?: string[]
}
