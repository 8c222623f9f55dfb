import type { Value } from './record'

/** The user's profile, as its form sends it. */
export interface ProfileForm {
  name: string
  idcardNo: string
  mobile: string
  province?: string
  city?: string
  district?: string
  gender?: Value
  /** The code of the user's district. */
  administrativeId: string
  streetName: string
  /** The identity card has changed, and must be certified again. */
  isNeedCertification: boolean
  idcardFrontPhotoId: string
  idcardBackPhotoId: string
  headPhotoId: string
}

/** A new account, as its form sends it: of a company with its administrator, or of a driver with a vehicle. */
export interface Registration {
  /** 1 shipper, 2 carrier, 3 driver. */
  companyType: '1' | '2' | '3'
  adminName: string
  mobile: string
  captcha: string
  companyName: string
  unifiedSocialCreditIdentifier: string
  /** 1 a man, 2 a woman. */
  gender: 1 | 2
  password: string
  type: 1
  vehicleCode: string
  /** For a shipper 1 仓储加工, 2 生产企业, 3 贸易商; for a carrier 4 公路, 5 水路, 6 铁路. */
  companySecondType: string
}
/** The logged-in user. */
export interface User {
  userId: string
  /** 0 platform staff, 1 shipper, 2 carrier, 3 driver. */
  type: Value
  /** The codes of the user's rights. Missing if there are none. */
  permCodes?: string[]
  name: string
  mobile: string
  /** 0 or 2 a woman, 1 a man. */
  gender?: Value
  companyId: string
  companyName: string
  companyType?: string
  companySecondType?: string
  companyAgentCode?: string
  /** 2091000 for a person without a company. */
  orgType?: string
  /** 1 for a shipper with loading sites of its own. */
  tradeRole?: Value
  /** 1 if the user can take photos only with the camera. */
  shippingSign?: Value
  driverId?: string
  companyDriverId?: string
  /** 0 not certified, 1 certified, 2 under review, 3 rejected. */
  certificationState?: Value
  certificationStatus?: Value
  certificationReason?: string
  province?: string
  city?: string
  district?: string
  /** The names of province, city and district, joined by commas. */
  cityShortName?: string
  streetName?: string
  idcardNo?: string
  idcardFrontPhotoId?: string
  idcardFrontPhotoUrl?: string
  idcardBackPhotoId?: string
  idcardBackPhotoUrl?: string
  headPhotoId?: string
  headPhotoUrl?: string
  deptName?: string
  postName?: string
}
