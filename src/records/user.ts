/** The user's own profile as its form sends it. */
export interface ProfileForm {
  name: string
  idcardNo: string
  mobile: string
  province?: string
  city?: string
  district?: string
  gender?: number | string
  /** The code of the district. */
  administrativeId: string
  streetName: string
  /** The identity has changed and must be checked anew. */
  isNeedCertification: boolean
  idcardFrontPhotoId: string
  idcardBackPhotoId: string
  headPhotoId: string
}

/** A new account: of a company with its administrator, or of a driver with a vehicle. */
export interface Registration {
  /** 1 a shipper, 2 a carrier, 3 a driver. */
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
  /** Of a shipper 1 仓储加工, 2 生产企业, 3 贸易商; of a carrier 4 公路, 5 水路, 6 铁路. */
  companySecondType: string
}
/** The logged-in user, as the back-end tells it. */
export interface User {
  userId: string
  /** 0 platform staff, 1 shipper, 2 carrier, 3 driver. */
  type: number | string
  /** What the user may do; missing for somebody who may do nothing beyond their role. */
  permCodes?: string[]
  name: string
  mobile: string
  /** 0 or 2 a woman, 1 a man. */
  gender?: number | string
  companyId: string
  companyName: string
  companyType?: string
  companySecondType?: string
  companyAgentCode?: string
  /** 2091000 a person without a company. */
  orgType?: string
  /** 1 a shipper with loading sites of its own. */
  tradeRole?: number | string
  /** 1: photos from the camera only. */
  shippingSign?: number | string
  driverId?: string
  companyDriverId?: string
  /** 0 not certified, 1 certified, 2 under review, 3 rejected. */
  certificationState?: number | string
  certificationStatus?: number | string
  certificationReason?: string
  province?: string
  city?: string
  district?: string
  /** The names of the three, joined by commas. */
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
