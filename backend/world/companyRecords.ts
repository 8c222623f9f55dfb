/*
 * Builds the stored records of the sample companies and answers two questions about them: where a
 * company's office is and with which company a person is certified. A record grows in layers:
 * newlyRegistered gives what is known at registration, record adds address, contacts, papers and
 * bank, and the caller's own fields come last. Both look-ups get the stored records as an
 * argument, so they see later changes too.
 */
import type { Company as Whole } from '../../src/records/company/company'
import { businessLicence, identity, identityBack, transportPermit } from './certificates'
import { companies, type Company, type Person } from './people'

/**
 * Leaves out each field whose name ends in Url. Papers are kept by file id, for example in
 * businessLicenseId.
 */
type Kept = Omit<Whole, `${string}Url`>

/** The record of a company that has just registered. */
export const newlyRegistered = ({ id, name, type, companySecondType, companyAgentCode }: Company): Kept => ({
  id,
  name,
  companyType: type === '2' ? '2541020' : '2541010',
  companySecondType,
  unifiedSocialCreditIdentifier: companyAgentCode,
  certificationState: 0,
})

/**
 * Later fields win. The certificationState of the refinery is first 0 from newlyRegistered, then
 * 1, and finally 2 from more. Only companies of type '2' get a transport licence.
 */
function record(of: Company, more: Partial<Kept>): Kept {
  return {
    ...newlyRegistered(of),
    roadBusinessLicenseCode: of.type === '2' ? '500112000123' : undefined,
    province: '500000',
    city: '500100',
    district: '500112',
    streetName: '龙溪街道金龙路88号',
    legalRepresentative: '何永强',
    legalRepresentativePhone: '13900000021',
    contact: '罗小丽',
    contactPhone: '13900000022',
    businessLicenseId: businessLicence,
    roadTranBusiLicPhotoId: of.type === '2' ? transportPermit : undefined,
    idCardFrontPhotoId: identity,
    idCardBackPhotoId: identityBack,
    openingBank: '重庆银行渝北支行',
    bankAccount: '5003010120010006688',
    certificationState: 1,
    ...more,
  }
}

/** The records of the sample companies, with the state of their certification. */
export function seedCompanyRecords() {
  // The newcomer skips record, so it has no address, contacts or papers. The platform has no entry
  // at all.
  return {
    companyRecords: [
      record(companies.trader, {}),
      record(companies.refinery, { certificationState: 2 }),
      record(companies.carrier, {}),
      record(companies.otherCarrier, {}),
      {
        ...newlyRegistered(companies.newcomer),
        certificationState: 3,
        certificationReason: '营业执照照片不清晰，请重新上传',
      },
      record(companies.roadworks, {}),
    ],
  }
}

/** The address of a company's office. */
export function addressOf(companyId: string, { companyRecords }: { companyRecords: Kept[] }) {
  // For a company without a record, the empty object prevents an exception, and the four fields of
  // the result are undefined.
  const { province, city, district, streetName } = companyRecords.find(({ id }) => id === companyId) ?? {}
  return { province, city, district, streetName }
}

/** The company together with which a person is certified: office staff have one, drivers don't. */
export const companyOfStaff = ({ companyRecords }: { companyRecords: Kept[] }, { type, companyId }: Person) =>
  type === '3' ? undefined : companyRecords.find(({ id }) => id === companyId)
