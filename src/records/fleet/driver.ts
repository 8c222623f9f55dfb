import type { Named, Value } from '@/records/record'
import type { Home } from '@/records/sites/place'

/** What the papers of a driver say, with the ids of their photos, as forms send it and details bring it back. */
export interface DriverPapers {
  /** 0 or 2 a woman, 1 a man. */
  gender?: Value
  idcardNo?: string
  idcardFrontPhotoId?: string
  idcardBackPhotoId?: string
  effectiveStartDate?: string
  effectiveEndDate?: string
  /** 1: the identity card is valid for good. */
  isEndless?: Value

  driverLicencePhoneId?: string
  driverLicenseNo?: string
  /** The class of the licence, by its code. */
  driverLicenseType?: Value
  /** The classes that the driver may drive, with commas: B2,A2, */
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

/** A driver as a form sends it. */
export interface DriverForm extends DriverPapers {
  /** The company's entry of the driver; empty for a new one. */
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
  /** The company's entry of the driver: it is shown, changed and deleted by this. */
  id: string
  /** The driver: what a vehicle names as its default driver. */
  driverId?: string
  driverName?: string
  phone?: string
  relationType?: Value
  certificationState?: Value
  portraitPhotoUrl?: string
  /** The vehicle whose default driver this is. */
  vehicleId?: string
  vehicleCode?: string
  /** 4590020 a certificate ends soon, 4590030 some have ended. */
  certificateOverdueStatus?: Value
  certificateOverdueStatusText?: string
  certificateOverdueStatusNameColor?: string
  arrCertificateOverdueStatusDesc?: string[]
}

/** A driver with all that is known of them. */
export interface Driver extends DriverPapers, DriverRow, Home {
  /** Why the certification was refused. */
  certificationReason?: string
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
