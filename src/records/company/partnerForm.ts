import { noPoint } from '@/records/sites/place'
import { omit } from '@/utils/fields'
import {
  at,
  type Check,
  idNumber,
  roadBusinessLicenseCode,
  telphone,
  unifiedSocialCreditIdentifier,
} from '@/utils/validate'
import { type Customer, type CustomerForm, isRegistered, isUnit } from './partner'

/** The form of a new partner. */
export const newPartner = {
  /** False while the partner that is changed is loading. */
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
  /** Tells the firm that was chosen from the register. */
  firmCode: '',
  /** The last code that was looked up, and the company on the platform with this code, if there is one. */
  platform: { code: '', companyId: '' },
  /** Fields that can't be changed: a partner's name and number, and whatever identifies a registered partner. */
  fixed: { name: false, number: false, identity: false },
}
export type PartnerDraft = typeof newPartner

/** The fault in a unit's credit code, or in the number of a person's identity card. */
const numberFault = (form: Pick<Customer, 'orgType' | 'certificateNumber'>) =>
  (isUnit(form) ? unifiedSocialCreditIdentifier : idNumber)(form.certificateNumber)

/** The form of a partner that is changed. Fields that the record lacks stay open, as they are required. */
export function partnerDraft(partner: Customer): PartnerDraft {
  const text = (field: keyof typeof newPartner & keyof Customer) => [field, String(partner[field] ?? '')]
  const fields = Object.keys(newPartner) as (keyof typeof newPartner & keyof Customer)[]
  const isNumbered = !numberFault(partner)
  // the name of a unit belongs to its code
  const name = !!partner.name && (isNumbered || !isUnit(partner))
  return {
    ...newPartner,
    ...Object.fromEntries(fields.filter(field => typeof newPartner[field] === 'string').map(text)),
    orgType: isUnit(partner) ? '1' : '2',
    platform: { code: partner.certificateNumber ?? '', companyId: partner.customerCompanyId ?? '' },
    fixed: {
      name,
      number: isNumbered && (isUnit(partner) ? name : isRegistered(partner)),
      identity: isRegistered(partner),
    },
  }
}

/** Whether the present code has been looked up on the platform. */
export const isLookedUp = ({ platform, certificateNumber }: PartnerDraft) => platform.code === certificateNumber

/** The partner's company on the platform. It belongs to the code, or to the number of a person. */
export const companyOf = (form: PartnerDraft) => (isLookedUp(form) && form.platform.companyId) || undefined

/** The partner, as the form sends it. */
export function sentPartner(form: PartnerDraft, id = ''): CustomerForm {
  const sent = omit(
    form,
    'loaded',
    'firmCode',
    'platform',
    'fixed',
    'address',
    'businessLicenseUrl',
    'roadTranBusiLicPhotoUrl',
    'idCardFrontPhotoUrl',
    'idCardBackPhotoUrl',
  )
  return { ...sent, id, customerCompanyId: companyOf(form) }
}

/** Whether the partner is a unit that isn't on the platform. Only then some fields are checked. */
const isUnknown = (form: PartnerDraft) => isUnit(form) && !companyOf(form)

const numberLabel = (form: PartnerDraft) => (isUnit(form) ? '社会统一信用代码' : '身份证号')
const mobileLabel = (form: PartnerDraft) => (isUnit(form) ? '业务联系人电话' : '联系电话')

/** The checks of the form, in the order of its fields. */
export const partnerChecks = (isNew: boolean): Check<PartnerDraft>[] => [
  // the form for a person who owns goods has no field for the name
  at(
    f => (isUnit(f) ? '单位名称' : '名称'),
    f => !f.name.trim() && (isUnit(f) ? '请输入单位名称' : f.type !== '2' && '请输入名称'),
  ),
  at(numberLabel, f => !f.certificateNumber.trim() && (isUnit(f) ? '请输入社会统一信用代码' : '请输入证件号码')),
  at(numberLabel, numberFault, 3000),
  at(
    f => (isUnit(f) ? '业务联系人' : '联系人'),
    f => !f.linkman.trim() && (isUnit(f) ? '请输入业务联系人' : '请输入联系人'),
  ),
  at(mobileLabel, f => !f.mobile.trim() && (isUnit(f) ? '请输入业务联系人电话' : '请输入联系电话')),
  at(mobileLabel, f => telphone(isUnit(f) ? '业务联系人' : '联系人')(f.mobile), 3000),
  at(
    '法人联系电话',
    f => isNew && isUnknown(f) && !!f.principalMobile.trim() && telphone('法人')(f.principalMobile),
    3000,
  ),
  at(
    '道路运输许可证号',
    f =>
      isNew &&
      isUnknown(f) &&
      f.type === '1' &&
      !!f.roadBusinessLicenseCode &&
      roadBusinessLicenseCode(f.roadBusinessLicenseCode),
    3000,
  ),
]
