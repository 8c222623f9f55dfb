import type { Company, Firm } from '@/records/company/company'
import type { UploadedFile } from '@/records/file'
import { choiceOf, same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { textOf } from '@/utils/format'
import {
  at,
  type Check,
  faultInParts,
  idNumber,
  roadBusinessLicenseCode,
  rule,
  telphone,
  unifiedSocialCreditIdentifier,
  whileOpen,
} from '@/utils/validate'
import { isOutsourced } from './relation'
import type { Team, TeamContact, TeamForm } from './team'

export const newContact = (): TeamContact => ({ contact: '', contactPhone: '', duty: '' })

/** The form of a vehicle team, with the fields of an existing one. */
export const teamDraft = (team?: Team) => ({
  relationType: choiceOf(team?.relationType) || '1',
  type: choiceOf(team?.type) || '1',
  name: textOf(team?.name),
  idcard: textOf(team?.idcard),
  bankAccName: textOf(team?.bankAccName),
  comment: textOf(team?.comment),
  contactList: team?.contactList ?? [newContact()],
  /** Tells the firm that was chosen from the register, or the stored one. */
  firmCode: textOf(team?.unifiedSocialCreditIdentifier),
  principal: textOf(team?.principal),
  phone: textOf(team?.phone),
  unifiedSocialCreditIdentifier: textOf(team?.unifiedSocialCreditIdentifier),
  roadBusinessLicenseCode: textOf(team?.roadBusinessLicenseCode),
  province: textOf(team?.province),
  city: textOf(team?.city),
  district: textOf(team?.district),
  streetName: textOf(team?.streetName),
  bank: textOf(team?.bank),
  bankAccount: textOf(team?.bankAccount),
  idcardFrontPhotoId: textOf(team?.idcardFrontPhotoId),
  idcardFrontPhotoUrl: textOf(team?.idcardFrontPhotoUrl),
  idcardBackPhotoId: textOf(team?.idcardBackPhotoId),
  idcardBackPhotoUrl: textOf(team?.idcardBackPhotoUrl),
  businessLicenseId: textOf(team?.businessLicenseId),
  businessLicenseUrl: textOf(team?.businessLicenseUrl),
  roadTranBusiLicPhotoId: textOf(team?.roadTranBusiLicPhotoId),
  roadTranBusiLicPhotoUrl: textOf(team?.roadTranBusiLicPhotoUrl),
})
export type TeamDraft = ReturnType<typeof teamDraft>

/**
 * The facts of a company on the platform, as fields of a team: its head with their papers, its place, its bank and its two
 * licences. The register may have named the head already.
 */
export const factsOfCompany = (company: Company, { legalPersonName }: Firm): Partial<TeamDraft>[] => [
  {
    principal: company.legalRepresentative || legalPersonName,
    phone: company.legalRepresentativePhone,
    idcard: '',
    idcardFrontPhotoId: company.idCardFrontPhotoId,
    idcardFrontPhotoUrl: company.idCardFrontPhotoUrl,
    idcardBackPhotoId: company.idCardBackPhotoId,
    idcardBackPhotoUrl: company.idCardBackPhotoUrl,
  },
  {
    province: company.province,
    city: company.city,
    district: company.district,
    streetName: company.streetName,
  },
  { bank: company.openingBank, bankAccount: company.bankAccount, bankAccName: '' },
  { businessLicenseId: company.businessLicenseId, businessLicenseUrl: company.businessLicenseUrl },
  {
    roadBusinessLicenseCode: company.roadBusinessLicenseCode,
    roadTranBusiLicPhotoId: company.roadTranBusiLicPhotoId,
    roadTranBusiLicPhotoUrl: company.roadTranBusiLicPhotoUrl,
  },
]

/** Whether an outsourced team is a firm: only firms have a credit code, a licence and contacts. */
export const isFirm = (form: TeamDraft) => isOutsourced(form) && same(form.type, 1)

/** The checks of the form, in the order of its fields. */
export const teamChecks: Check<TeamDraft>[] = [
  at('车队名称', ({ name }) => !name.trim() && '请输入车队名称'),
  whileOpen(
    isFirm,
    at(
      '社会统一信用代码',
      f => !!f.unifiedSocialCreditIdentifier.trim() && unifiedSocialCreditIdentifier(f.unifiedSocialCreditIdentifier),
      3000,
    ),
  ),
  whileOpen(
    isFirm,
    at(
      '道路运输许可证号',
      f => !!f.roadBusinessLicenseCode && roadBusinessLicenseCode(f.roadBusinessLicenseCode),
      3000,
    ),
  ),
  whileOpen<TeamDraft>(
    isOutsourced,
    at('身份证号', f => !!f.idcard.trim() && idNumber(f.idcard), 3000),
  ),
  at('负责人姓名', ({ principal }) => !principal.trim() && '请输入负责人姓名'),
  at('负责人手机', ({ phone }) => !phone && '请输入负责人手机号'),
  at('负责人手机', ({ phone }) => telphone('负责人')(phone), 3000),
  whileOpen(
    isFirm,
    rule(
      ({ contactList }) =>
        faultInParts(contactList, number => [
          at('联系电话', ({ contactPhone }) => !!contactPhone && telphone(`联系人信息${number}的`)(contactPhone)),
        ]),
      3000,
    ),
  ),
]

/** The team, as the form sends it. A new one has no id. */
export const sentTeam = (form: TeamDraft, otherPhotos: UploadedFile[], id = ''): TeamForm => ({
  id,
  ...omit(
    form,
    'firmCode',
    'idcardFrontPhotoUrl',
    'idcardBackPhotoUrl',
    'businessLicenseUrl',
    'roadTranBusiLicPhotoUrl',
  ),
  otherPhotoIdList: otherPhotos.map(photo => photo.id),
})
