import type { Named, Value } from '@/records/record'
import type { Home } from '@/records/sites/place'
import { shows } from '@/utils/alike'

/** The papers of a driver, with the ids of their photos. Forms send them, and details show them. */
export interface DriverPapers {
  /** 0 or 2 a woman, 1 a man. */
  gender?: Value
  idcardNo?: string
  idcardFrontPhotoId?: string
  idcardBackPhotoId?: string
  effectiveStartDate?: string
  effectiveEndDate?: string
  /** 1 if the identity card is valid for good. */
  isEndless?: Value

  driverLicencePhoneId?: string
  driverLicenseNo?: string
  /** The code of the licence's class. */
  driverLicenseType?: Value
  /** The classes that the driver may drive, each with a comma: B2,A2, */
  drivingType?: string
  driverLicenceFirstGetDate?: string
  driverLicenceStartDate?: string
  driverLicenceExpiryDate?: string
  driverLicenseAuthority?: string
  archivesNumber?: string

  qualificationCerrificatePhotoId?: string
  qualificationCerrificateNumber?: string
  /** 1 货运, 2 危驾. */
  qualificationCerrificateType?: Value
  qualificationCertificateStartDate?: string
  qualificationCertificateExpiryDate?: string
  qualificationCertificateNextDate?: string

  openingBank?: string
  bankAccName?: string
  bankcardNumber?: string
  resMobile?: string
  portraitPhotoFileID?: string
  bankCardFrontPhotoFileID?: string
  otherPhotoIdList?: string[]
  description?: string
}

/** A driver, as the form sends them. */
export interface DriverForm extends DriverPapers {
  /** The id of the driver in this company; empty for a new driver. */
  id: string
  driverID?: string
  name: string
  phone: string
  /** 1 a colleague, 2 outsourced. */
  relationType: string
  deptId: string
  postId: string
  transportTeamIds: string[]
  isRealname: false
  isPhone: true
}

/** A driver in a company's list. */
export interface DriverRow {
  /** The id of the driver in this company. Details, changes and deletions use it. */
  id: string
  /** The id of the driver on the platform. Vehicles use it for their default driver. */
  driverId?: string
  driverName?: string
  phone?: string
  relationType?: Value
  certificationState?: Value
  portraitPhotoUrl?: string
  /** The vehicle that has this default driver. */
  vehicleId?: string
  vehicleCode?: string
  /** 4590020 a certificate will expire soon, 4590030 some have expired. */
  certificateOverdueStatus?: Value
  certificateOverdueStatusText?: string
  certificateOverdueStatusNameColor?: string
  arrCertificateOverdueStatusDesc?: string[]
}

/** A driver with the whole record. */
export interface Driver extends DriverPapers, DriverRow, Home {
  deptId?: string
  deptName?: string
  postId?: string
  postName?: string
  teams?: Named[]
  driverCompanyName?: string
  roadBusinessLicenseCode?: string
  headPhotoUrl?: string
  idcardFrontPhotoUrl?: string
  idcardBackPhotoUrl?: string
  driverLicencePhoneUrl?: string
  qualificationCerrificatePhotoUrl?: string
}

/** A driver's own record, which doesn't tell the id with which it was asked for. */
export type OwnDriver = Omit<Driver, 'driverId'>

/** Whether a driver of the company is the one that this form has sent. */
export const isDriverOf = ({ teams, ...driver }: Driver, sent: DriverForm) =>
  shows({ transportTeamIds: teams?.map(({ id }) => id) }, sent, 'transportTeamIds') &&
  shows(driver, sent, 'deptId', 'postId', 'idcardNo', 'driverLicenseNo', 'description')
