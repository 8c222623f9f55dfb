/*
 * Follows a vehicle's values into its draft and out again: from a stored record, from photos, and
 * from a vehicle that joins from another company. The round trip through `changedVehicle` and
 * `toVehicle` must not alter what the user never touched. The later tests change one draft step by
 * step, because `takeRead`, `join` and `endJoining` work on the form in place and rely on what
 * earlier calls noted in `ofPhotos` and `beforeJoining`.
 */
import { expect, test } from 'vitest'
import { assign } from '@/utils/fields'
import { firstFault } from '@/utils/validate'
import type { Vehicle } from './vehicle'
import {
  changedVehicle,
  endJoining,
  isFixed,
  join,
  newVehicle,
  readLicence,
  readTransportCertificate,
  takeRead,
  toVehicle,
  vehicleChecks,
} from './vehicleForm'

/**
 * Opens a record and sends it unedited. The last '1' is the type that is sent if the record has
 * none.
 */
const saved = (record: Partial<Vehicle>, isTrailer = false) =>
  toVehicle(changedVehicle({ id: '1', ...record }, isTrailer), '1')

/**
 * No value equals the default of a new form, so a default that replaced a stored value would show.
 */
const unknownChoices = {
  vehicleType: '91',
  trailerVehicleType: '92',
  codeColor: '93',
  useCharacter: '租赁',
  vehicleLength: '94',
  vehicleWidth: '95',
  vehicleEnergyType: '96',
  tyreNumber: '97',
  axisNumber: '98',
  isAttach: '2',
  gpsData: '3',
  relationType: '3',
}

// A 0 gives way to the default only in fields whose rule is a `choice`, and in the relation:
// `axisNumber` 0 is sent as '2761010', but `isAttach` 0 stays '0', since there it is an answer.
test.each<[what: string, record: Partial<Vehicle>, sent: object]>([
  ['choices that no list has', unknownChoices, unknownChoices],
  ['what no row shows', { clearance: 12, ownerName: '冉启明' }, { clearance: '12', ownerName: '冉启明' }],
  [
    'what was never told',
    {},
    { clearance: undefined, ownerName: '', gpsData: '0', isAttach: '1', defaultDriverId: '', vehicleType: '1' },
  ],
  [
    'what was never set, though a service writes 0',
    { relationType: 0, vehicleType: '0', axisNumber: 0, isAttach: 0, grossMass: 0 },
    { relationType: '1', vehicleType: '1', axisNumber: '2761010', isAttach: '0', grossMass: '0' },
  ],
  [
    'masses of before',
    { grossMass: 25000, unladenMass: '8800' },
    { trailerGrossMass: '25000', trailerUnladenMmass: '8800' },
  ],
  [
    'a moment as a day',
    { roadTranCertRegisterDate: '2022-01-01 00:00:00' },
    { roadTranCertRegisterDate: '2022-01-01' },
  ],
])('a changed vehicle is sent with %s', (_, record, sent) => expect(saved(record)).toMatchObject(sent))

test('the plate of a trailer is typed without 挂 and sent with it', () => {
  expect(changedVehicle({ id: '1', vehicleCode: '渝A2G18挂' }, true).plate).toBe('渝A2G18')
  expect(saved({ vehicleCode: '渝A2G18挂' }, true)).toMatchObject({ vehicleCode: '渝A2G18挂', vehiclesMode: '1071000' })
})

// The traction mass and the load are turned into tonnes, so '40000kg' gives '40', while the gross
// mass stays in kilograms. An unreadable '--' gives '0' for the traction mass, which the check of
// a tractor counts as missing, but no load at all.
test.each([
  [{ register_date: '20180620', issue_date: '2018-06-22' }, { registerDate: '2018-06-20' }],
  [
    { traction_mass: '40000kg', gross_mass: '45900kg' },
    { tractionGrossMass: '40', grossMass: '45900' },
  ],
  [{ traction_mass: '--', approved_load: '--' }, { tractionGrossMass: '0' }],
  [{ approved_load: '29400kg', vin: '' }, { approvedLoad: '29.4' }],
])('a licence with %o fills the fields %o', (found, filled) => expect(readLicence(found)).toEqual(filled))

// Only the first eight digits count, so a time after the day is cut off. '长期' has no digits and
// leaves the field out.
test.each([
  ['2022-01-01 00:00:00', { roadTranCertRegisterDate: '2022-01-01' }],
  ['2022年01月01日', { roadTranCertRegisterDate: '2022-01-01' }],
  ['长期', {}],
  [undefined, {}],
])('a transport certificate since %s fills the fields %o', (since, filled) =>
  expect(readTransportCertificate({ 道路运输经营许可证实体信息: { 有效期限自: since } })).toEqual(filled),
)

// A trailer's plate is cut to six characters, which drops 挂. With `keeps`, the plate is only noted
// in `ofPhotos`.
test.each([
  { isTrailer: true, read: '川A1234挂', plate: '川A1234' },
  { isTrailer: false, read: '渝A5J861', plate: '渝A5J861' },
  { isTrailer: false, read: '渝A5J861', keeps: true, plate: '' },
])('the plate $read on a photo fills the field with "$plate"', ({ isTrailer, read, keeps = false, plate }) => {
  const form = newVehicle(isTrailer)
  takeRead(form, { plate: read }, keeps)
  expect(form.plate).toBe(plate)
})

test.each([
  ['of the same vehicle keeps', '渝A5J861', 'LZGJ', '5001'],
  ['of another vehicle takes away', '渝B3N582', '', ''],
])('a photo %s what it cannot read', (_, plate, vin, certificate) => {
  // Both rounds must agree: the plate of the last photo is remembered even where the form's own
  // plate stays untouched.
  for (const keepsPlate of [false, true]) {
    const form = newVehicle(false)
    takeRead(form, readTransportCertificate({ 道路运输经营许可证实体信息: { 道路运输经营许可证编号: '5001' } }), true)
    takeRead(form, readLicence({ plate_num: '渝A5J861', vin: 'LZGJ', owner: '蓉通' }), keepsPlate)
    // Typed over the '蓉通' of the photo, so it no longer counts as the photo's value and stays when
    // the others are taken back.
    form.owner = '渝远'
    takeRead(form, readLicence({ plate_num: plate }), keepsPlate)
    expect(form).toMatchObject({ vin, roadTranCertCode: certificate, owner: '渝远', plate: keepsPlate ? '' : plate })
  }
})

test('the form reports its first fault, in the order of its fields', () => {
  const context = { needsTeam: true, hasType: true, isTractor: true, keepsPlate: false }
  const form = newVehicle(false)
  const faults: string[] = []
  // Each entry mends the fault at the same place in the list below. The first one only swaps an
  // empty plate for one that is too short, which brings up the second fault.
  const mends: object[] = [
    { plate: '渝A5J86' },
    { plate: '渝A5J861' },
    { teams: [{ id: '1', name: '一队' }] },
    { roadTranCertCode: '1' },
    { roadTranCertRegisterDate: '2022-01-01' },
    { drivingLicensePhotoId: '1' },
    { issueDate: '2022-01-01' },
    { tractionGrossMass: '40' },
    { driveringLicenseFrontId: '1' },
    { roadTranCertPhotoId: '1' },
  ]
  for (const mend of mends) {
    faults.push(firstFault(form, vehicleChecks(context))!.text)
    assign(form, mend)
  }
  expect(faults).toEqual([
    '请填写车牌号码',
    '车牌号输入有误！',
    '请选择车队',
    '请填写运输证号',
    '请选择道路运输证发证日期',
    '请上传行驶证主页',
    '请选择行驶证发证日期',
    '请输入准牵引总质量',
    '请上传行驶证副页正面',
    '请上传道路运输证',
  ])
  expect(firstFault(form, vehicleChecks(context))).toBeUndefined()
  // A stored plate may be written in a way that the format check refuses. With `keepsPlate` that
  // check is closed, as the user couldn't correct the plate.
  const stored = { ...form, plate: '渝A·5J861' }
  expect(firstFault(stored, vehicleChecks(context))?.text).toBe('车牌号输入有误！')
  expect(firstFault(stored, vehicleChecks({ ...context, keepsPlate: true }))).toBeUndefined()
})

test('the papers of a vehicle that joins go with its plate, and what the user has filled in is back', () => {
  const photo = { drivingLicensePhotoId: '9', drivingLicensePhotoUrl: '/9' }
  const second = { driveringLicenseFrontId: '8', driveringLicenseFrontUrl: '/8' }
  const filledIn = { vin: 'LZGJ', roadTranCertCode: '5001', approvedLoad: '30', tyreNumber: '2751020', ...second }
  const before = { ...newVehicle(false), plate: '渝B3N582', ...filledIn, owner: '蓉通', drivingLicensePhotoId: '6' }
  const form = { ...before }
  // None of these may replace what the user has: 0 counts as missing in a required field, and a
  // photo's address is taken only along with its id.
  const gaps = { vin: '', approvedLoad: 0, tyreNumber: '0', driveringLicenseFrontUrl: '/7' }
  join(form, { id: '1', owner: '渝远', engineNo: '15', isAttach: '0', trailerId: '671', ...photo, ...gaps })
  expect(form).toMatchObject({ owner: '渝远', isAttach: '0', trailerId: '671', ...photo, ...filledIn })
  // `owner` came with the papers and is locked. `issueDate` is required and the papers lack it, so
  // it stays open.
  expect([isFixed(form, 'owner'), isFixed(form, 'issueDate')]).toEqual([true, false])
  // Filled in after joining, so `beforeJoining` has no entry for it and `endJoining` leaves it in
  // place.
  form.issueDate = '2024-01-01'
  endJoining(form)
  expect(form).toEqual({ ...before, issueDate: '2024-01-01' })
})
