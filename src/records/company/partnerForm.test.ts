/*
 * Covers the partner form from the stored record to the sent one: which fault the checks report
 * first, when the company on the platform goes along, and which fields are locked. The cases vary
 * one valid unit and one valid person, so an undefined fault means that no check objected.
 */
import { expect, test } from 'vitest'
import { firstFault } from '@/utils/validate'
import { newPartner, type PartnerDraft, partnerChecks, partnerDraft, sentPartner } from './partnerForm'

const code = '91500000MA5U2001XJ'
const unit = { ...newPartner, name: '蓉通', certificateNumber: code, linkman: '王海波', mobile: '13800000003' }
const person = { ...unit, orgType: '2', certificateNumber: '500112198003120015' }
/**
 * The looked-up code equals the unit's number, so `companyOf` gives 2001 for the unit but
 * undefined for the person, whose number differs.
 */
const onPlatform = { platform: { code, companyId: '2001' } }

test.each<[string, Partial<PartnerDraft>, unit: string | undefined, person: string | undefined]>([
  ['all that is needed', {}, undefined, undefined],
  ['no name', { name: ' ' }, '请输入单位名称', '请输入名称'],
  ['no name for an owner of goods', { name: '', type: '2' }, '请输入单位名称', undefined],
  ['no number', { certificateNumber: '' }, '请输入社会统一信用代码', '请输入证件号码'],
  ['a wrong number', { certificateNumber: '91' }, '统一社会信用代码输入有误！', '身份证号码输入有误！'],
  ['no contact', { linkman: '' }, '请输入业务联系人', '请输入联系人'],
  ['a wrong mobile number', { mobile: '1380' }, '业务联系人手机号码输入有误！', '联系人手机号码输入有误！'],
  ['a wrong number of the principal', { principalMobile: '1380' }, '法人手机号码输入有误！', undefined],
  ['the same of a known company', { principalMobile: '1380', ...onPlatform }, undefined, undefined],
  ['a short licence number', { roadBusinessLicenseCode: '1' }, '请输入12位道路运输许可证号！', undefined],
  ['the same of a consignee', { roadBusinessLicenseCode: '1', type: '3' }, undefined, undefined],
])('a new partner with %s', (_, fields, ofUnit, ofPerson) => {
  expect(firstFault({ ...unit, ...fields }, partnerChecks(true))?.text).toBe(ofUnit)
  expect(firstFault({ ...person, ...fields }, partnerChecks(true))?.text).toBe(ofPerson)
})

test('the company on the platform is sent only with its own code, and a stored one also for a person', () => {
  const sent = (fields: Partial<PartnerDraft>) => sentPartner({ ...unit, ...onPlatform, ...fields }).customerCompanyId
  expect(sent({})).toBe('2001')
  // One digit differs from the looked-up code, so `isLookedUp` is false and company 2001 isn't
  // attached to another firm.
  expect(sent({ certificateNumber: '91500000MA5U2002XJ' })).toBeUndefined()
  expect(sent({ orgType: '2', certificateNumber: person.certificateNumber })).toBeUndefined()
  // `partnerDraft` fills `platform` from the record itself, which replaces `onPlatform` here, so
  // the stored 2009 survives without a new lookup.
  expect(sent(partnerDraft({ ...person, id: '1', type: 2, customerCompanyId: '2009' }))).toBe('2009')
})

test('the fields that identify a partner are locked, unless the record lacks them', () => {
  const record = { id: '1', name: '蓉通', type: 1, orgType: 1, registry: 1, certificateNumber: code }
  const fixed = (fields: object) => partnerDraft({ ...record, ...fields }).fixed
  expect(fixed({})).toEqual({ name: true, number: true, identity: true })
  expect(fixed({ certificateNumber: undefined, registry: 0 })).toEqual({ name: false, number: false, identity: false })
  // A unit's valid number stays open while its name is missing, because `number` follows `name`
  // for units.
  expect(fixed({ name: undefined })).toMatchObject({ name: false, number: false })
  const ofPerson = { orgType: '2', certificateNumber: person.certificateNumber }
  expect([fixed(ofPerson).number, fixed({ ...ofPerson, registry: '0' }).number]).toEqual([true, false])

  // The licence number 1 would fail for a new unit of type 1; with `isNew` false that check is
  // skipped.
  const draft = partnerDraft({ ...record, mobile: '13800000003', linkman: '王', roadBusinessLicenseCode: '1' })
  expect(firstFault(draft, partnerChecks(false))).toBeUndefined()
})
