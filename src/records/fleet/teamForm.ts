import type { Company } from '@/records/company/company'
import type { UploadedFile } from '@/records/file'
import { assign, omit } from '@/utils/fields'
import {
  type Check,
  idNumber,
  roadBusinessLicenseCode,
  rule,
  telphone,
  unifiedSocialCreditIdentifier,
} from '@/utils/validate'
import type { Team, TeamContact, TeamForm } from './team'

const text = (value: unknown) => String(value ?? '')

/** The fields that a team takes over from its firm. */
const firmFacts = (team?: Team) => ({
  principal: text(team?.principal),
  phone: text(team?.phone),
  unifiedSocialCreditIdentifier: text(team?.unifiedSocialCreditIdentifier),
  roadBusinessLicenseCode: text(team?.roadBusinessLicenseCode),
  province: text(team?.province),
  city: text(team?.city),
  district: text(team?.district),
  streetName: text(team?.streetName),
  bank: text(team?.bank),
  bankAccount: text(team?.bankAccount),
  idcardFrontPhotoId: text(team?.idcardFrontPhotoId),
  idcardFrontPhotoUrl: text(team?.idcardFrontPhotoUrl),
  idcardBackPhotoId: text(team?.idcardBackPhotoId),
  idcardBackPhotoUrl: text(team?.idcardBackPhotoUrl),
  businessLicenseId: text(team?.businessLicenseId),
  businessLicenseUrl: text(team?.businessLicenseUrl),
  roadTranBusiLicPhotoId: text(team?.roadTranBusiLicPhotoId),
  roadTranBusiLicPhotoUrl: text(team?.roadTranBusiLicPhotoUrl),
})
type FirmFacts = ReturnType<typeof firmFacts>

export const newContact = (): TeamContact => ({ contact: '', contactPhone: '', duty: '' })

/** The form of a vehicle team, with the fields of an existing one. */
export const teamDraft = (team?: Team) => ({
  relationType: text(team?.relationType ?? 1),
  type: text(team?.type ?? 1),
  name: text(team?.name),
  idcard: text(team?.idcard),
  bankAccName: text(team?.bankAccName),
  comment: text(team?.comment),
  contactList: team?.contactList ?? [newContact()],
  ...firmFacts(team),
  /** The values that the chosen firm has filled in. */
  filled: {} as Partial<FirmFacts>,
})
export type TeamDraft = ReturnType<typeof teamDraft>

/** Fills in the facts of a firm. Values of the former firm are cleared, unless the user has changed them. */
export function fillFirm(form: TeamDraft, facts: Partial<FirmFacts>) {
  const former = Object.entries(form.filled) as [keyof FirmFacts, string][]
  for (const [field, value] of former) if (form[field] === value) form[field] = ''
  form.filled = facts
  assign(form, facts)
}

/** The facts of a company on the platform, as fields of a team. */
export const factsOfCompany = (company: Company): Omit<FirmFacts, 'unifiedSocialCreditIdentifier'> => ({
  principal: text(company.legalRepresentative),
  phone: text(company.legalRepresentativePhone),
  roadBusinessLicenseCode: text(company.roadBusinessLicenseCode),
  province: text(company.province),
  city: text(company.city),
  district: text(company.district),
  streetName: text(company.streetName),
  bank: text(company.openingBank),
  bankAccount: text(company.bankAccount),
  idcardFrontPhotoId: text(company.idCardFrontPhotoId),
  idcardFrontPhotoUrl: text(company.idCardFrontPhotoUrl),
  idcardBackPhotoId: text(company.idCardBackPhotoId),
  idcardBackPhotoUrl: text(company.idCardBackPhotoUrl),
  businessLicenseId: text(company.businessLicenseId),
  businessLicenseUrl: text(company.businessLicenseUrl),
  roadTranBusiLicPhotoId: text(company.roadTranBusiLicPhotoId),
  roadTranBusiLicPhotoUrl: text(company.roadTranBusiLicPhotoUrl),
})

/** The checks of the form. They also cover hidden rows, because all rows are sent. */
export const teamChecks: Check<TeamDraft>[] = [
  rule(({ name }) => !name.trim() && '请输入车队名称'),
  rule(
    f => !!f.unifiedSocialCreditIdentifier.trim() && unifiedSocialCreditIdentifier(f.unifiedSocialCreditIdentifier),
    3000,
  ),
  rule(f => !!f.roadBusinessLicenseCode && roadBusinessLicenseCode(f.roadBusinessLicenseCode), 3000),
  rule(f => !!f.idcard.trim() && idNumber(f.idcard), 3000),
  rule(({ principal }) => !principal.trim() && '请输入负责人姓名'),
  rule(({ phone }) => !phone && '请输入负责人手机号'),
  rule(({ phone }) => telphone('负责人')(phone), 3000),
  rule(
    ({ contactList }) =>
      contactList
        .map(({ contactPhone }, i) => contactPhone && telphone(`联系人信息${i + 1}的`)(contactPhone))
        .find(Boolean),
    3000,
  ),
]

/** The team, as the form sends it. A new one has no id. */
export const sentTeam = (form: TeamDraft, otherPhotos: UploadedFile[], id = ''): TeamForm => ({
  id,
  ...omit(form, 'filled', 'idcardFrontPhotoUrl', 'idcardBackPhotoUrl', 'businessLicenseUrl', 'roadTranBusiLicPhotoUrl'),
  otherPhotoIdList: otherPhotos.map(photo => photo.id),
})
