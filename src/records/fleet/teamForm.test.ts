/*
 * Runs variants of one valid team through `teamChecks` and compares the text of the first fault,
 * where undefined means that the form may be sent. Each case lays a few fields over
 * `teamDraft(team)`, so a fault comes from those fields alone. The second test closes the checks
 * of a firm and shows which ones still run.
 */
import { expect, test } from 'vitest'
import { firstFault } from '@/utils/validate'
import { type TeamDraft, teamChecks, teamDraft } from './teamForm'

/**
 * The missing `type` becomes '1' in `teamDraft`, and with relation 2 that makes a firm, so the
 * checks behind `isFirm` run too.
 */
const team = { id: '1', name: '渝远车队', relationType: 2, principal: '冉启明', phone: '13800000003' }

test.each<[what: string, fields: Partial<TeamDraft>, fault?: string]>([
  ['all required fields', {}],
  ['a blank name', { name: ' ' }, '请输入车队名称'],
  ['blanks as credit code and identity number', { unifiedSocialCreditIdentifier: ' ', idcard: ' ' }],
  ['a wrong credit code', { unifiedSocialCreditIdentifier: '91' }, '统一社会信用代码输入有误！'],
  ['11 digits of a licence', { roadBusinessLicenseCode: '50011200123' }, '请输入12位道路运输许可证号！'],
  ['blanks as the licence', { roadBusinessLicenseCode: ' ' }, '请输入12位道路运输许可证号！'],
  ['a wrong identity number', { idcard: '5001' }, '身份证号码输入有误！'],
  ['no person in charge', { principal: '' }, '请输入负责人姓名'],
  ['no mobile number', { phone: '' }, '请输入负责人手机号'],
  ['a wrong mobile number', { phone: '1380' }, '负责人手机号码输入有误！'],
  [
    'a wrong number of the second contact',
    { contactList: [{ contactPhone: '' }, { contactPhone: '123' }] },
    '联系人信息2的手机号码输入有误！',
  ],
])('a team with %s', (_, fields, fault) =>
  expect(firstFault({ ...teamDraft(team), ...fields }, teamChecks)?.text).toBe(fault),
)

test('what an own team or a person keeps in hidden rows stops nobody', () => {
  // Each value would be a fault for a firm.
  const ofFirm = {
    unifiedSocialCreditIdentifier: '91',
    roadBusinessLicenseCode: '渝交0012',
    contactList: [{ contactPhone: '1' }],
  }
  const fault = (fields: Partial<TeamDraft>) =>
    firstFault({ ...teamDraft(team), ...ofFirm, ...fields }, teamChecks)?.text
  expect(fault({ type: '2' })).toBeUndefined()
  // The identity number depends on `isOutsourced` alone, so it is still checked for a person.
  expect(fault({ type: '2', idcard: '5001' })).toBe('身份证号码输入有误！')
  expect(fault({ relationType: '1', idcard: '5001' })).toBeUndefined()
})
