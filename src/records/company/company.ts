import type { Named, Value } from '@/records/record'
import type { Home } from '@/records/sites/place'
import { same } from '@/utils/codes'

/** A company or station with its contact. */
export interface Contact extends Named {
  linkman?: string
  mobile?: string
}

/** A company from a search: one that runs loading sites, or a road carrier. */
export interface FoundCompany extends Contact {
  phone?: string
  district?: string
}

/** The user's company, as its form sends it. */
export type CompanyForm = Omit<Company, 'companyType' | 'companySecondType' | 'certificationState'> & {
  companyAdminMobile?: string
}

/** A firm of the public register. */
export interface Firm {
  name: string
  creditCode?: string
  legalPersonName?: string
}

/** Tells a firm from others: its credit code, or its name where the register has no code. */
export const firmCode = ({ name, creditCode }: Firm) => creditCode || name

/** A company to which the user belongs. */
export interface OwnCompany extends Named, Home {
  logoPhotoUrl?: string
  /** The user's roles in the company. Missing until it has given one. */
  roles?: { name: string }[]
  /** 1 the user is a colleague there, 2 an outsourced driver. */
  relationType?: Value
}

/** A company, as its own staff see and edit it. */
export interface Company {
  id: string
  name: string
  /** 2541010 货主, 2541020 物流商, 2541030 司机. */
  companyType: string
  /** For a shipper 1 仓储加工, 2 生产企业, 3 贸易商; for a carrier 4 公路, 5 水路, 6 铁路. */
  companySecondType?: string
  unifiedSocialCreditIdentifier?: string
  roadBusinessLicenseCode?: string
  province?: string
  city?: string
  district?: string
  streetName?: string
  legalRepresentative?: string
  legalRepresentativePhone?: string
  contact?: string
  contactPhone?: string
  companyAdminName?: string
  companyAdminPhone?: string
  businessLicenseId?: string
  businessLicenseUrl?: string
  roadTranBusiLicPhotoId?: string
  roadTranBusiLicPhotoUrl?: string
  idCardFrontPhotoId?: string
  idCardFrontPhotoUrl?: string
  idCardBackPhotoId?: string
  idCardBackPhotoUrl?: string
  /** 0 未认证, 1 已认证, 2 认证中, 3 未通过; below it, the reason for a failure. */
  certificationState: Value
  certificationReason?: string
  openingBank?: string
  bankAccount?: string
  businessScope?: string
  foundationDate?: string
}

const types: Record<string, string> = { 2541010: '货主', 2541020: '物流商', 2541030: '司机' }
const secondTypes: Record<string, Record<string, string>> = {
  2541010: { 1: '仓储加工', 2: '生产企业', 3: '贸易商' },
  2541020: { 4: '公路', 5: '水路', 6: '铁路' },
}

export const isCarrier = ({ companyType }: Pick<Company, 'companyType'>) => same(companyType, 2541020)

/** The kind of a company: 物流商-水路. */
export function companyKind({ companyType, companySecondType }: Pick<Company, 'companyType' | 'companySecondType'>) {
  const second = companySecondType && `-${secondTypes[companyType]?.[companySecondType] ?? ''}`
  return `${types[companyType] ?? ''}${second || ''}`
}
