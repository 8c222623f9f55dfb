import type { Named, Value } from '@/records/record'
import { shows, showsLines } from '@/utils/alike'

/** The numbers of all drivers and vehicles of the company. */
export interface TeamTotals {
  driverNum?: Value
  vehicleNum?: Value
}

/** A team with its vehicles and their default drivers. */
export interface VehicleTeam extends Named {
  /** 1 own, 2 outsourced. */
  relationType?: Value
  vehicles?: TeamVehicle[]
}

export interface TeamVehicle {
  vehicleId: string
  vehicleCode?: string
  relationType?: Value
  certificationState?: Value
  driverCertificationState?: Value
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

/** The facts of a vehicle team, which the form sends and the detail shows. */
interface TeamFacts {
  name: string
  /** 1 own, 2 outsourced. */
  relationType: Value
  /** 1 a unit, 2 a person. */
  type?: Value
  /** The person in charge. */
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
  /** The only driver, if the team is a person. */
  driverId?: string
  driverName?: string
  driverPhone?: string
  teamId?: string
  carBlacklist?: unknown
  driverBlacklist?: unknown
}

/** A team with the whole record. */
export interface Team extends TeamFacts, Pick<TeamRow, 'id' | 'driverCount' | 'vehicleCount'> {
  idcardFrontPhotoUrl?: string
  idcardBackPhotoUrl?: string
  businessLicenseUrl?: string
  roadTranBusiLicPhotoUrl?: string
  /** The addresses of the photos, in the order of their ids. */
  otherPhotoUrlList?: string[]
}

/** The contacts without the empty line with which a form begins. */
const filled = (list: TeamContact[] = []) =>
  list.filter(({ contact, contactPhone, duty }) => contact || contactPhone || duty)

/** Whether a team is the one that this form has sent. */
export const isTeamOf = (team: Team, sent: TeamForm) =>
  shows(team, sent, 'phone', 'comment', 'unifiedSocialCreditIdentifier', 'roadBusinessLicenseCode', 'idcard') &&
  shows(team, sent, 'district', 'streetName', 'bank', 'bankAccount', 'bankAccName') &&
  showsLines(filled(team.contactList), filled(sent.contactList), 'contact', 'contactPhone', 'duty')
