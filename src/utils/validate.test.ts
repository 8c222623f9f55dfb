import { expect, test } from 'vitest'
import {
  amountNumber,
  firstFault,
  idNumber,
  password,
  required,
  roadBusinessLicenseCode,
  rule,
  telphone,
  trailerVehicleCode,
  unifiedSocialCreditIdentifier,
  valid,
  vehicleCode,
} from './validate'

test.each([
  ['telphone', telphone(), '13812345678 19912345678', '12812345678 1381234567 138123456789'],
  [
    'vehicleCode',
    vehicleCode,
    '京A12345 京AD12345 京A12345D 京A1234警 使A12345',
    '京AI2345 京a12345 AA12345 京A1234567 京A123456',
  ],
  ['trailerVehicleCode', trailerVehicleCode, '川A1234挂 AA12345 川AIO345', '川A1234使 川A12345挂'],
  ['password', password, 'abcd1234 ABCD123456789012', 'abcdefgh 12345678 abc1234 abcd1234567890123 abcd_1234'],
  [
    'idNumber',
    idNumber,
    '123456789012345 123456789012345678 12345678901234567x',
    '1234567890123456 12345678901234567a',
  ],
  [
    'unifiedSocialCreditIdentifier',
    unifiedSocialCreditIdentifier,
    '91500112MA60239912',
    '91500112ma60239912 91500112MI60239912 91500112MA6023991',
  ],
  ['roadBusinessLicenseCode', roadBusinessLicenseCode, '500112000123', '50011200012 5001120001234'],
  ['amountNumber', amountNumber, '0 0.5 0.55 0.00 12 12.3', '00 012 .5 5. 1.234 -1 1,000'],
])('%s', (_, validator, right, wrong) => {
  for (const value of right.split(' ')) expect([value, validator(value)]).toEqual([value, undefined])
  for (const value of [...wrong.split(' '), undefined, '', `${right.split(' ')[0]} `])
    expect([value, validator(value)]).toEqual([value, expect.any(String)])
})

test('the first fault of a form, with the time that its rule names', () => {
  const checks = [
    required<{ name: string; mobile: string }>('name', '请输入姓名'),
    valid<{ name: string; mobile: string }>('mobile', telphone('法人')),
    rule<{ name: string; mobile: string }>(({ name, mobile }) => name === mobile && '姓名有误', 1000),
  ]
  const faultOf = (name: string, mobile: string) => firstFault({ name, mobile }, checks)
  expect(faultOf('  ', '1')).toEqual({ text: '请输入姓名' })
  expect(faultOf('王海波', '1')).toEqual({ text: '法人手机号码输入有误！', time: 3000 })
  expect(faultOf('13812345678', '13812345678')).toEqual({ text: '姓名有误', time: 1000 })
  expect(faultOf('王海波', '13812345678')).toBeUndefined()
})
