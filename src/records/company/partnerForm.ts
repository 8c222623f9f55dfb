import { noPoint } from '@/records/sites/place'
import { same } from '@/utils/codes'
import {
  type Check,
  idNumber,
  roadBusinessLicenseCode,
  rule,
  telphone,
  unifiedSocialCreditIdentifier,
} from '@/utils/validate'
import { type Customer, type CustomerForm, isUnit } from './partner'

/** A new partner, as its form holds it. */
export const newPartner = {
  /** One that is changed has to come first. */
  loaded: true,
  type: '1',
  orgType: '1',
  name: '',
  certificateNumber: '',
  principal: '',
  principalMobile: '',
  linkman: '',
  mobile: '',
  roadBusinessLicenseCode: '',
  openingBank: '',
  bankAccount: '',
  ...noPoint,
  businessLicenseId: '',
  businessLicenseUrl: '',
  roadTranBusiLicPhotoId: '',
  roadTranBusiLicPhotoUrl: '',
  idCardFrontPhotoId: '',
  idCardFrontPhotoUrl: '',
  idCardBackPhotoId: '',
  idCardBackPhotoUrl: '',
  /** What was chosen from the register of firms: name and code belong together. */
  firm: { name: '', code: '' },
  /** The code that was looked up last, and the company that has it on the platform, if any. */
  platform: { code: '', companyId: '' },
  /** What can't be changed: the name and number that a partner has, and all that tells who a registered one is. */
  fixed: { name: false, number: false, identity: false },
}
export type PartnerDraft = typeof newPartner

/** The check of a credit code, or of the number of a person's identity card. */
const numberFault = (form: Pick<Customer, 'orgType' | 'certificateNumber'>) =>
  (isUnit(form) ? unifiedSocialCreditIdentifier : idNumber)(form.certificateNumber)

/** A partner who is changed. What a record lacks can be filled in, or it could never be saved. */
export function partnerDraft(partner: Customer): PartnerDraft {
  const text = (field: keyof typeof newPartner & keyof Customer) => [field, String(partner[field] ?? '')]
  const fields = Object.keys(newPartner) as (keyof typeof newPartner & keyof Customer)[]
  const isRegistered = same(partner.registry, 1)
  const isNumbered = !numberFault(partner)
  // the name of a unit belongs to its code
  const name = !!partner.name && (isNumbered || !isUnit(partner))
  return {
    ...newPartner,
    ...Object.fromEntries(fields.filter(field => typeof newPartner[field] === 'string').map(text)),
    orgType: isUnit(partner) ? '1' : '2',
    platform: { code: partner.certificateNumber ?? '', companyId: partner.customerCompanyId ?? '' },
    fixed: { name, number: isNumbered && (isUnit(partner) ? name : isRegistered), identity: isRegistered },
  }
}

/** Whether it is known which company of the platform has the code. */
export const isLookedUp = ({ platform, certificateNumber }: PartnerDraft) => platform.code === certificateNumber

/** The company on the platform that the partner is. A person is none. */
export const companyOf = (form: PartnerDraft) =>
  (isUnit(form) && isLookedUp(form) && form.platform.companyId) || undefined

/** What goes out. */
export function sentPartner(form: PartnerDraft, id = ''): CustomerForm {
  const { loaded: _, firm: _firm, platform: _platform, fixed: _fixed, address: _address, ...fields } = form
  const {
    businessLicenseUrl: _a,
    roadTranBusiLicPhotoUrl: _b,
    idCardFrontPhotoUrl: _c,
    idCardBackPhotoUrl: _d,
    ...sent
  } = fields
  return { ...sent, id, customerCompanyId: companyOf(form) }
}

/** What only a unit that the platform doesn't know must have right. */
const isUnknown = (form: PartnerDraft) => isUnit(form) && !companyOf(form)

/** The rules of the form, in the order of the screen. */
export const partnerChecks = (isNew: boolean): Check<PartnerDraft>[] => [
  // the form of an owner of goods who is a person has no row for the name
  rule(f => !f.name.trim() && (isUnit(f) ? '请输入单位名称' : f.type !== '2' && '请输入名称')),
  rule(f => !f.certificateNumber.trim() && (isUnit(f) ? '请输入社会统一信用代码' : '请输入证件号码')),
  rule(numberFault, 3000),
  rule(f => !f.linkman.trim() && (isUnit(f) ? '请输入业务联系人' : '请输入联系人')),
  rule(f => !f.mobile.trim() && (isUnit(f) ? '请输入业务联系人电话' : '请输入联系电话')),
  rule(f => telphone(isUnit(f) ? '业务联系人' : '联系人')(f.mobile), 3000),
  rule(f => isNew && isUnknown(f) && !!f.principalMobile.trim() && telphone('法人')(f.principalMobile), 3000),
  rule(
    f =>
      isNew &&
      isUnknown(f) &&
      f.type === '1' &&
      !!f.roadBusinessLicenseCode &&
      roadBusinessLicenseCode(f.roadBusinessLicenseCode),
    3000,
  ),
]
