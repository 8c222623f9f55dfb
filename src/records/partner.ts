import type { MapPoint } from './place'

/** A partner of the user's company: a carrier, an owner of goods or a consignee. */
export interface Customer {
  id: string
  /** The partner's company on the platform, if it is there. */
  customerCompanyId?: string
  name: string
  /** 1 物流商, 2 货主, 3 收货单位. */
  type: number | string
  /** 1 a unit, 2 a person. */
  orgType?: number | string
  principal?: string
  principalMobile?: string
  linkman?: string
  mobile?: string
  certificateNumber?: string
  province?: string
  city?: string
  district?: string
  provinceName?: string
  cityName?: string
  districtName?: string
  streetName?: string
  longitude?: number | string
  latitude?: number | string
  /** 1 未申请, 2 待受理, 3 待通过, 4 已通过, 5 已拒绝. */
  status?: number | string
  /** 1 registered on the platform. */
  registry?: number | string
  /** 1: sends from its own loading sites, one of which must then be chosen. */
  storage?: number | string
}

/** An entry of the company's address book, as forms of places add it. */
export interface CommonAddressForm extends MapPoint {
  name: string
  /** At most seven signs of the user's own. */
  tag: string
  contactPhone: string
  contact: string
  senderAddressName?: string
}

/** An entry of the address book as it comes back. */
export interface CommonAddress extends Omit<CommonAddressForm, 'senderAddressName'> {
  id: string
}
