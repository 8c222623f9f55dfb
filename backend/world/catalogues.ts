import type { Contact } from '../../src/records/company/company'
import type { Named } from '../../src/records/record'

/** The companies that issue oil cards. */
export const issuingUnits: (Named & { logoUrl?: string })[] = [
  { id: '1501', name: '川渝石油销售公司', logoUrl: '/upload/app/gasoline.png' },
  { id: '1502', name: '长江燃油' },
  { id: '1503', name: 'Dravik能源' },
  { id: '1504', name: '新疆维吾尔自治区伊犁哈萨克自治州油品销售公司', logoUrl: '/upload/app/oil.png' },
]

/** The skid-mounted stations of the platform. */
export const stations: Contact[] = [
  { id: '1601', name: '寸滩撬装加油站', linkman: '冉师傅', mobile: '13900000021' },
  { id: '1602', name: '涪陵龙桥撬装加油站', linkman: '余师傅', mobile: '13900000022' },
  { id: '1603', name: '泸州临港撬装加油站' },
]
