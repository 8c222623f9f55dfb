/*
 * Runs each validator over texts that it must take or refuse, then checks how a form picks its
 * fault and when its submit button is disabled. A validator answers undefined for a good value, so
 * the tests read "no text" as a pass. The form tests build checks with `required`, `valid` and
 * `rule` and hand them to `firstFault` in the order of the fields.
 */
import { expect, test } from 'vitest'
import {
  amountNumber,
  firstFault,
  idNumber,
  isFormReady,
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
  {
    validator: telphone(),
    passes: ['13800000001', 19912345678, '+86 138 0000 0001'],
    fails: ['12800000001', '1380000000', '138000000011', '', undefined],
  },
  {
    validator: vehicleCode,
    passes: ['京A12345', '渝A5J86警', '川AD12345', '川A12345D', '川AFA1234', '京a 12345 '],
    fails: ['AA12345', '京AI2345', '京A123456', '川AG12345', '京A1234'],
  },
  {
    validator: trailerVehicleCode,
    passes: ['川A1234挂', 'AB12345', '川AIO234'],
    fails: ['川A1234使', '川A12345挂'],
  },
  {
    validator: password,
    passes: ['abcd1234', 'ABCD1234', 'a1a1a1a1a1a1a1a1'],
    fails: ['abcdefgh', '12345678', 'a1a1a1a1a1a1a1a1a', 'abc 1234', 'abc1234'],
  },
  {
    validator: idNumber,
    passes: ['123456789012345', '12345678901234567x', '123456789012345678'],
    fails: ['1234567890123456', '1234567890123456xx'],
  },
  {
    validator: unifiedSocialCreditIdentifier,
    passes: ['91500112MA5U2001XJ', '91500112ma5u2001xj'],
    fails: ['91500112MI5U2001XJ', '91500112MA5U2001X'],
  },
  { validator: roadBusinessLicenseCode, passes: ['500112000123'], fails: ['50011200012', '50011200012a'] },
  {
    validator: amountNumber,
    passes: ['0', '0.5', '0.55', '0.00', '12', '12.3', 12.3],
    fails: ['00', '012', '.5', '5.', '1.234', '-1', '1,000', ''],
  },
])('a validator takes the whole text or none of it: $passes', ({ validator, passes, fails }) => {
  // Keeps the values that were wrongly refused, so a failing test names them; the next line does
  // the reverse.
  expect(passes.filter(value => validator(value))).toEqual([])
  expect(fails.filter(value => !validator(value))).toEqual([])
})

test('a form shows its first fault, for as long as the rule says', () => {
  const checks = [
    required<{ name: string; mobile: string }>('name', '请输入姓名'),
    valid<{ name: string; mobile: string }>('mobile', telphone('法人')),
    rule<{ name: string; mobile: string }>(({ name, mobile }) => name === mobile && '姓名有误', 1000),
  ]
  const faultOf = (name: string, mobile: string) => firstFault({ name, mobile }, checks)
  // Both fields are wrong here, and the earlier check wins. `toEqual` ignores the undefined `time`
  // and `row`.
  expect(faultOf('  ', '1')).toEqual({ text: '请输入姓名' })
  expect(faultOf('王海波', '1')).toEqual({ text: '法人手机号码输入有误！', time: 3000 })
  // The same number in both fields passes the first two checks, so only the third can speak.
  expect(faultOf('13812345678', '13812345678')).toEqual({ text: '姓名有误', time: 1000 })
  expect(faultOf('王海波', '13812345678')).toBeUndefined()
})

test('a form cannot be sent while a required field is empty, zero or false', () => {
  // True means "not ready": the empty `b` blocks the form until it is listed as optional. An empty
  // array is truthy and blocks nothing.
  expect(isFormReady({ a: 'x', b: '' })).toBe(true)
  expect(isFormReady({ a: 'x', b: '' }, ['b'])).toBe(false)
  expect(isFormReady({ a: 'x', b: 0 })).toBe(true)
  expect(isFormReady({ a: 'x', b: [] })).toBe(false)
})
