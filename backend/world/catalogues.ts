import type { AxlePosition } from '../../src/utils/api/maintenance'
import type { Contact, Named } from '../../src/utils/api/system'

/** Who issues oil cards. */
export const issuingUnits: (Named & { logoUrl?: string })[] = [
  { id: '1501', name: '川渝石油销售公司', logoUrl: '/upload/app/gasoline.png' },
  { id: '1502', name: '长江燃油' },
  { id: '1503', name: 'Dravik能源' },
  { id: '1504', name: '新疆维吾尔自治区伊犁哈萨克自治州油品销售公司', logoUrl: '/upload/app/oil.png' },
]

/** The platform's own skid-mounted filling stations. */
export const stations: Contact[] = [
  { id: '1601', name: '寸滩撬装加油站', linkman: '冉师傅', mobile: '13900000021' },
  { id: '1602', name: '涪陵龙桥撬装加油站', linkman: '余师傅', mobile: '13900000022' },
  { id: '1603', name: '泸州临港撬装加油站' },
]

const axles = (type: AxlePosition['type'], ...positions: string[]) =>
  positions.map((position, i): AxlePosition => ({ id: String(1700 + type * 20 + i), position, type }))

const twin = (axle: string) => ['左外', '左内', '右内', '右外'].map(side => `${axle}${side}`)

export const axlePositions = [
  ...axles(1, '一轴左', '一轴右', ...twin('二轴'), ...twin('三轴')),
  ...axles(2, ...twin('一轴'), ...twin('二轴'), ...twin('三轴')),
]
