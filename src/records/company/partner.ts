import type { MapPoint } from '@/records/sites/place'
import { same } from '@/utils/codes'

/** What the form of a partner sends. */
export interface CustomerForm {
  /** Empty for a new one. */
  id: string
  /** The partner's company on the platform, if it is there. */
  customerCompanyId?: string
  name: string
  /** 1 物流商, 2 货主, 3 收货单位. */
  type: number | string
  /** 1 a unit, 2 a person. */
  orgType?: number | string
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
  longitude?: number | string
  latitude?: number | string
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
  /** How far the partnership is: see `partnerStates`. */
  status?: number | string
  /** 0 未注册, 1 已注册 on the platform. */
  registry?: number | string
  /** When the partner has applied. */
  applyTime?: string
  businessLicenseUrl?: string
  roadTranBusiLicPhotoUrl?: string
  idCardFrontPhotoUrl?: string
  idCardBackPhotoUrl?: string
  /** 1: sends from its own loading sites, one of which must then be chosen. */
  storage?: number | string
}

/** What a partner is to the company, by `type`. */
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

/** A unit can be invited to a partnership; a person is only kept in the book. */
export const isUnit = ({ orgType }: Pick<Customer, 'orgType'>) => same(orgType, 1)

export type PartnerAction = '处理申请' | '邀请注册' | '伙伴添加' | '再次邀请注册'

const firstSteps: Record<string, PartnerAction> = { 0: '邀请注册', 1: '伙伴添加' }

/** The next step towards a partnership, if it is this user's to take. */
export function partnerAction(
  partner: Pick<Customer, 'orgType' | 'status' | 'registry'>,
  may: { answer: boolean; invite: boolean },
): PartnerAction | undefined {
  const { status, registry } = partner
  if (!isUnit(partner)) return undefined
  if (same(status, 2)) return may.answer ? '处理申请' : undefined
  if (!may.invite) return undefined
  if (same(status, 5)) return '再次邀请注册'
  return same(status, 1) ? firstSteps[String(registry)] : undefined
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
