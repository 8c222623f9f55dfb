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

/** What is transported. */
export const goods = [
  { id: '301', name: '70号A级道路石油沥青', unit: '吨' },
  { id: '302', name: 'SBS改性沥青', unit: '吨' },
  { id: '303', name: '乳化沥青', unit: '吨' },
  { id: '304', name: '90号道路石油沥青', unit: '吨' },
  { id: '305', name: '0#柴油', unit: '吨' },
]

/** What vehicles refuel. */
export const fuels = [
  { id: '3901', name: '0#柴油' },
  { id: '3902', name: '-10#柴油' },
  { id: '3903', name: '92#汽油' },
  { id: '3904', name: '车用尿素' },
]
