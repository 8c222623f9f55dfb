import type { Value } from '@/records/record'
import type { MapPoint } from '@/records/sites/place'
import { same } from '@/utils/codes'

/** A partner, as the form sends it. */
export interface CustomerForm {
  /** Empty for a new partner. */
  id: string
  /** The partner's company on the platform, if it has one. */
  customerCompanyId?: string
  name: string
  /** 1 物流商, 2 货主, 3 收货单位. */
  type: Value
  /** 1 a unit, 2 a person. */
  orgType?: Value
  /** The legal representative of a unit. */
  principal?: string
  principalMobile?: string
  linkman?: string
  mobile?: string
  /** The credit code of a unit, or the number of a person's identity card. */
  certificateNumber?: string
  province?: string
  city?: string
  district?: string
  provinceName?: string
  cityName?: string
  districtName?: string
  streetName?: string
  longitude?: Value
  latitude?: Value
  businessLicenseId?: string
  roadTranBusiLicPhotoId?: string
  idCardFrontPhotoId?: string
  idCardBackPhotoId?: string
  roadBusinessLicenseCode?: string
  openingBank?: string
  bankAccount?: string
}

/** A partner of the user's company: a carrier, an owner of goods or a consignee. */
export interface Customer extends CustomerForm {
  /** The state of the partnership: see `partnerStates`. */
  status?: Value
  /** 0 未注册, 1 已注册 on the platform. */
  registry?: Value
  /** The time of the partner's application. */
  applyTime?: string
  businessLicenseUrl?: string
  roadTranBusiLicPhotoUrl?: string
  idCardFrontPhotoUrl?: string
  idCardBackPhotoUrl?: string
  /** 1 if it sends from its own loading sites. One of them must be chosen then. */
  storage?: Value
}

/** The word for each `type` of partner. */
export const partnerKinds: Record<string, string> = { 1: '物流商', 2: '货主', 3: '收货单位' }

export const partnerStates: Record<string, { word: string; color: string }> = {
  1: { word: '未申请', color: '#666' },
  2: { word: '待受理', color: '#f5a46e' },
  3: { word: '待通过', color: '#3481ed' },
  4: { word: '已通过', color: '#00b386' },
  5: { word: '已拒绝', color: '#ee3f3f' },
}

export const registryStates: Record<string, { word: string; color: string }> = {
  0: { word: '未注册', color: '#666' },
  1: { word: '已注册', color: '#00b386' },
}

/** Whether a partner is a unit, which can be invited to a partnership. People are only kept in the address book. */
export const isUnit = ({ orgType }: Pick<Customer, 'orgType'>) => same(orgType, 1)

/** Whether a partner is registered on the platform. */
export const isRegistered = ({ registry }: Pick<Customer, 'registry'>) => same(registry, 1)

export type PartnerAction = '处理申请' | '邀请注册' | '伙伴添加' | '再次邀请注册'

/** The next step towards a partnership, if it is this user's turn. */
export function partnerAction(
  partner: Pick<Customer, 'orgType' | 'status' | 'registry'>,
  may: { answer: boolean; invite: boolean },
): PartnerAction | undefined {
  const { status } = partner
  if (!isUnit(partner)) return undefined
  if (same(status, 2)) return may.answer ? '处理申请' : undefined
  if (!may.invite) return undefined
  if (same(status, 5)) return '再次邀请注册'
  if (same(status, 1)) return isRegistered(partner) ? '伙伴添加' : '邀请注册'
}

/** An entry of the company's address book, as forms add it. */
export interface CommonAddressForm extends MapPoint {
  name: string
  /** At most seven characters of the user's own. */
  tag: string
  contactPhone: string
  contact: string
  senderAddressName?: string
}

/** An entry of the address book, as the back-end sends it. */
export interface CommonAddress extends Omit<CommonAddressForm, 'senderAddressName'> {
  id: string
}
