import type { Company } from '../../src/records/company'
import { companies } from './people'

type Kept = Omit<Company, `${string}Url`>

function record(of: (typeof companies)[keyof typeof companies], more: Partial<Kept>): Kept {
  return {
    id: of.id,
    name: of.name,
    companyType: of.type === '2' ? '2541020' : '2541010',
    companySecondType: of.companySecondType,
    unifiedSocialCreditIdentifier: of.companyAgentCode,
    roadBusinessLicenseCode: of.type === '2' ? '500112000123' : undefined,
    province: '500000',
    city: '500100',
    district: '500112',
    streetName: '龙溪街道金龙路88号',
    legalRepresentative: '何永强',
    legalRepresentativePhone: '13900000021',
    contact: '罗小丽',
    contactPhone: '13900000022',
    certificationState: 1,
    ...more,
  }
}

/** What the companies have told of themselves. The platform's staff decide on their certification. */
export function seedCompanyRecords() {
  return {
    companyRecords: [
      record(companies.trader, {}),
      record(companies.refinery, { certificationState: 2 }),
      record(companies.carrier, {}),
      record(companies.otherCarrier, {
        certificationState: 3,
        certificationReason: '道路运输许可证照片不清晰，请重新上传',
      }),
    ],
  }
}
