import type { User } from '../../src/records/user'
import { identity, identityBack } from './certificates'
import { rights } from './rights'

export interface Company {
  id: string
  name: string
  /** The type of its users: 1 a shipper, 2 a carrier, 0 the platform. */
  type: '0' | '1' | '2'
  companyAgentCode: string
  /** For a shipper 1 仓储加工, 2 生产企业, 3 贸易商; for a carrier 4 公路, 5 水路, 6 铁路. */
  companySecondType: string
  /** 1 for a shipper with loading sites of its own. */
  tradeRole?: 1
}

/** A person with an account. Department and post belong to the membership in the company. */
export interface Person extends Omit<User, 'deptName' | 'postName'> {
  password: string
}

const company = (
  id: string,
  type: Company['type'],
  name: string,
  companySecondType: string,
  tradeRole?: 1,
): Company => ({
  id,
  name,
  type,
  companyAgentCode: `91500000MA5U${id}XJ`.slice(0, 18),
  companySecondType,
  tradeRole,
})

export const companies = {
  trader: company('1001', '1', '川渝沥青贸易有限公司', '3'),
  refinery: company('1002', '1', '江北沥青仓储有限公司', '1', 1),
  carrier: company('2001', '2', '蓉通危化品物流有限公司', '4'),
  otherCarrier: company('2002', '2', '渝远公路运输有限公司', '4'),
  newcomer: company('1003', '1', '巴南路安建材有限公司', '3'),
  roadworks: company('1004', '1', '重庆Fendral沥青有限公司', '2'),
  platform: company('9001', '0', 'Quarvel平台运营中心', ''),
}

const roles = { 0: rights.platform, 1: rights.trader, 2: rights.carrier }

/** The fields of a user that come from the company. */
export const staffOf = (at: Company) => ({
  type: at.type,
  permCodes: at.tradeRole ? rights.shipper : roles[at.type],
  companyId: at.id,
  companyName: at.name,
  companyType: at.type,
  companySecondType: at.companySecondType,
  companyAgentCode: at.companyAgentCode,
  orgType: '2091010',
  tradeRole: at.tradeRole,
})

/** The numbers of the drivers' identity cards. Their licences have the same ones. */
export const identityNumbers: Record<string, string> = {
  4: '510112198506070018',
  6: '500112197903140032',
  8: '500108198208250015',
  11: '510502197809120037',
  12: '500112199002170053',
  15: '510502198811230056',
  16: '500102197610080014',
  19: '500228197905160038',
}

const person = (userId: string, name: string, mobile: string, at: Company, more: Partial<Person>): Person => ({
  userId,
  name,
  mobile,
  password: 'quarvel123',
  gender: 1,
  ...staffOf(at),
  certificationState: '1',
  province: '500000',
  city: '500100',
  district: '500112',
  cityShortName: '重庆市,市辖区,渝北区',
  streetName: '龙溪街道金龙路88号',
  ...(identityNumbers[userId] && {
    idcardNo: identityNumbers[userId],
    idcardFrontPhotoId: identity,
    idcardBackPhotoId: identityBack,
  }),
  ...more,
})

export const driver = { type: '3', permCodes: rights.driver }

/** The fields of a user without a company. */
export const free = { companyId: '', companyName: '', orgType: '2091000' }

/** The sample people. The first five are logins in the README. */
export const people = () => [
  person('1', '李文静', '13800000001', companies.trader, { gender: 0 }),
  person('2', '陈志远', '13800000002', companies.refinery, {}),
  person('3', '王海波', '13800000003', companies.carrier, {}),
  person('4', '张建国', '13800000004', companies.carrier, { ...driver, driverId: '4001' }),
  person('5', '周敏', '13800000005', companies.platform, { gender: 0 }),
  person('6', '刘德明', '13800000006', companies.carrier, { ...driver, driverId: '4002' }),
  person('7', '赵晓燕', '13800000007', companies.otherCarrier, { gender: 0 }),
  person('8', '孙立军', '13800000008', companies.otherCarrier, {
    ...driver,
    driverId: '4003',
  }),
  person('9', '吴永刚', '13800000009', companies.otherCarrier, {
    ...driver,
    driverId: '4004',
  }),
  ...[
    person('11', '谭建军', '13800000011', companies.carrier, { driverId: '4005' }),
    person('12', '罗小军', '13800000012', companies.carrier, {
      driverId: '4006',
      certificationState: '0',
    }),
    person('13', '田永福', '13800000013', companies.carrier, { driverId: '4007' }),
    person('15', '秦志强', '13800000015', companies.carrier, {
      driverId: '4008',
      certificationState: '3',
      certificationReason: '驾驶证照片反光，看不清有效期，请重新拍摄',
    }),
    person('16', '冉启明', '13800000016', companies.carrier, { driverId: '4009', certificationState: '2' }),
  ].map(someone => ({ ...someone, ...driver })),
  // a dispatcher who may not see the prices of contracts
  person('14', '吕佳', '13800000014', companies.carrier, {
    gender: 0,
    permCodes: rights.carrier.filter(code => code !== 'C000011'),
  }),
  // works at the scale of the store
  person('17', '邓海燕', '13800000017', companies.refinery, { gender: 0 }),
  // decides on applications after 周敏
  person('18', '沈国栋', '13800000018', companies.platform, {}),
  person('10', '何晓峰', '13800000010', companies.newcomer, {}),
  // drivers without a company: one with all papers, and one who has registered with little more than a name
  person('19', '蒲长贵', '13800000019', companies.carrier, { ...driver, ...free, driverId: '4010' }),
  {
    ...person('20', '向前', '13800000020', companies.carrier, { ...driver, ...free, driverId: '4011' }),
    certificationState: '0',
    province: '',
    city: '',
    district: '',
    cityShortName: '',
    streetName: '',
  },
  person('21', '杨雪梅', '13800000021', companies.carrier, { gender: 0 }),
  person('22', '马志刚', '13800000022', companies.carrier, {}),
  person('23', '邓世平', '13800000023', companies.carrier, {}),
  person('24', '阿依努尔·买买提依明', '13800000024', companies.carrier, { gender: 0 }),
  person('25', '任杰', '13800000025', companies.carrier, {}),
  person('26', '何光辉', '13800000026', companies.refinery, {}),
]

export function seedPeople() {
  return {
    companies: Object.values(companies),
    people: people(),
    /** The user ids of the logins, by token. */
    logins: new Map<string, string>(),
    /** The last SMS codes, by mobile number and purpose. */
    smsCodes: new Map<string, string>(),
    /** The passwords for payments, salted and hashed, by user id. */
    payPasswords: new Map<string, { salt: string; hash: string }>(),
    /** The user ids of the staff on duty, by the id of the loading site. */
    duties: new Map([['502', '17']]),
  }
}
