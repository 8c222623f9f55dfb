import type { Named } from '@/records/record'
import { shows } from '@/utils/alike'
import { plainCode } from '@/utils/codes'
import { assign, omit } from '@/utils/fields'
import { readDay, textOf } from '@/utils/format'
import type { Recognised } from '@/utils/recognition'
import { carAxis, carlength, carTyre, carWidth, type CodeRow, vehicleEnergyList } from '@/utils/tables'
import { at, type Check, required, trailerVehicleCode, vehicleCode } from '@/utils/validate'
import type { Vehicle, VehicleForm, VehiclePapers } from './vehicle'

type Field = keyof VehiclePapers
type Papers = Record<Field, string>

/** The papers of a new vehicle. */
const blank: Papers = {
  codeColor: '4280020',
  vehicleType: '',
  trailerVehicleType: '',
  brandModel: '',
  vin: '',
  engineNo: '',
  owner: '',
  useCharacter: '货运',
  approvedLoad: '',
  tractionGrossMass: '',
  grossMass: '',
  unladenMass: '',
  approvedPassengersCapacity: '',
  overallDimension: '',
  vehicleLength: '1101220',
  vehicleWidth: '1105000',
  vehicleEnergyType: '4340010',
  tyreNumber: '2751010',
  axisNumber: '2761010',
  clearance: '',
  drivingLicensePhotoId: '',
  driveringLicenseFrontId: '',
  driveringLicenseBackId: '',
  drivingLicenseAuthority: '',
  drivingLicenseFileNo: '',
  registerDate: '',
  issueDate: '',
  checkIndate: '',
  expiryDate: '',
  scrapDate: '',
  roadTranCertPhotoId: '',
  roadTranCertCode: '',
  roadTranCertAuthority: '',
  roadTranCertRegisterDate: '',
  roadTranCertNextDate: '',
  businessScope: '',
  gpsData: '0',
  gpsDeviceid: '',
  isAttach: '1',
  isAttached: '',
  ownerName: '',
  ownerIdNo: '',
  ownerMobile: '',
  ownerRoadTransportOperationPermitCode: '',
  ownerRoadTransportOperationPermitStartDate: '',
  ownerRoadTransportOperationPermitExpiryDate: '',
  ownerRoadTransportOperationPermitPhotoId: '',
  roadTransportBusinessLicensePhotoID: '',
  alignmentProtocolPhotoId: '',
  ownerStatementPhotoId: '',
  attachStatementPhotoId: '',
  manVehiclePhotoId: '',
}

/** These fields keep their value when a record lacks them. All others are emptied. */
const keeps: readonly Field[] = [
  ...(['codeColor', 'vehicleType', 'trailerVehicleType', 'brandModel', 'vin', 'engineNo', 'useCharacter'] as const),
  ...(['approvedLoad', 'tractionGrossMass', 'grossMass', 'unladenMass', 'approvedPassengersCapacity'] as const),
  ...(['overallDimension', 'vehicleLength', 'vehicleWidth', 'vehicleEnergyType', 'tyreNumber', 'axisNumber'] as const),
  ...(['clearance', 'drivingLicenseAuthority', 'drivingLicenseFileNo', 'registerDate', 'issueDate'] as const),
  ...(['checkIndate', 'expiryDate', 'scrapDate', 'roadTranCertAuthority', 'isAttach'] as const),
]

/** These fields are sent only if they have a value. */
const asLoaded: readonly Field[] = [
  'clearance',
  'expiryDate',
  'scrapDate',
  'roadTranCertAuthority',
  'isAttached',
  'ownerRoadTransportOperationPermitStartDate',
  'ownerRoadTransportOperationPermitExpiryDate',
  'manVehiclePhotoId',
]

/** Fields that the form doesn't show. They can only hold codes of these lists. */
const lists: Partial<Record<Field, CodeRow[]>> = {
  vehicleLength: carlength,
  vehicleWidth: carWidth,
  vehicleEnergyType: vehicleEnergyList,
  tyreNumber: carTyre,
  axisNumber: carAxis,
}

const photos = ['drivingLicensePhotoUrl', 'driveringLicenseFrontUrl', 'roadTranCertPhotoUrl'] as const

/** A vehicle or trailer in its form. */
export interface VehicleDraft extends Papers {
  isTrailer: boolean
  relationType: string
  /** The plate. A trailer's is without 挂. */
  plate: string
  teams: Named[]
  driverId: string
  driverName: string
  trailerId: string
  trailerCode: string
  /** The masses of the record before this change. */
  trailerGrossMass: string
  trailerUnladenMmass: string
  drivingLicensePhotoUrl: string
  driveringLicenseFrontUrl: string
  roadTranCertPhotoUrl: string
  /** The plate of a vehicle that is registered with another company, and joins this fleet with its papers. */
  joinedPlate: string
  /** Required fields that the papers of such a vehicle lack. They can be filled in. */
  gaps: Field[]
}

export const newVehicle = (isTrailer: boolean): VehicleDraft => ({
  ...blank,
  isTrailer,
  relationType: '1',
  plate: '',
  teams: [],
  driverId: '',
  driverName: '',
  trailerId: '',
  trailerCode: '',
  trailerGrossMass: '',
  trailerUnladenMmass: '',
  drivingLicensePhotoUrl: '',
  driveringLicenseFrontUrl: '',
  roadTranCertPhotoUrl: '',
  joinedPlate: '',
  gaps: [],
})

const withoutTime = (moment: unknown) => textOf(moment).split(' ')[0]
const isEmpty = (value: unknown) => textOf(value) === ''

function paper(field: Field, record: Vehicle, former: string) {
  const told = record[field]
  if (isEmpty(told)) return keeps.includes(field) ? former : blank[field]
  if (field === 'isAttach') return textOf(told) === '0' ? '0' : '1'
  if (field === 'roadTranCertRegisterDate') return withoutTime(told)
  const list = lists[field]
  return !list || list.some(({ id }) => id === textOf(told)) ? textOf(told) : former
}

/** Takes over the papers of a record. */
function fill(form: VehicleDraft, record: Vehicle) {
  for (const field of Object.keys(blank) as Field[]) form[field] = paper(field, record, form[field])
  for (const url of photos) form[url] = record[url] ?? ''
  form.plate = textOf(record.vehicleCode).replace(form.isTrailer ? /挂$/ : '', '')
  form.trailerId = textOf(record.trailerId)
  form.trailerCode = textOf(record.trailerCode)
  form.trailerGrossMass = textOf(record.grossMass)
  form.trailerUnladenMmass = textOf(record.unladenMass)
}

/** The form of a vehicle that is changed. */
export function changedVehicle(record: Vehicle, isTrailer: boolean): VehicleDraft {
  const form = newVehicle(isTrailer)
  fill(form, record)
  return {
    ...form,
    relationType: textOf(record.relationType) === '2' ? '2' : '1',
    teams: record.teams ?? [],
    driverId: textOf(record.defaultDriverId),
    driverName: textOf(record.defaultDriverName),
  }
}

/** The fields of the papers that this form shows. */
const rowsOf = ({ isTrailer }: VehicleDraft, isTractor: boolean): Field[] => [
  ...(['drivingLicensePhotoId', 'driveringLicenseFrontId', 'vehicleType', 'registerDate', 'issueDate'] as const),
  ...(['checkIndate', 'useCharacter', 'owner', 'drivingLicenseAuthority', 'vin'] as const),
  ...(['roadTranCertPhotoId', 'roadTranCertCode', 'roadTranCertRegisterDate', 'roadTranCertNextDate'] as const),
  ...(isTrailer ? (['approvedLoad'] as const) : (['codeColor', 'gpsData'] as const)),
  ...(isTractor ? (['tractionGrossMass'] as const) : []),
]

/** Fields without which the form can't be saved. */
const neededFields: readonly Field[] = [
  ...(['drivingLicensePhotoId', 'driveringLicenseFrontId', 'vehicleType', 'codeColor', 'tractionGrossMass'] as const),
  ...(['approvedLoad', 'registerDate', 'issueDate'] as const),
  ...(['roadTranCertPhotoId', 'roadTranCertCode', 'roadTranCertRegisterDate'] as const),
]

/**
 * Fills in the papers of a vehicle that is registered with another company. Its relation, teams and driver stay out.
 */
export function join(form: VehicleDraft, record: Vehicle) {
  form.joinedPlate = plateOf(form)
  fill(form, { ...record, vehicleCode: form.joinedPlate })
  form.gaps = neededFields.filter(field => isEmpty(record[field]))
}

/** The vehicle doesn't join after all: fields that show keep their values, and the hidden ones of the last vehicle are emptied. */
export function endJoining(form: VehicleDraft, isTractor: boolean) {
  if (!form.joinedPlate) return
  const shown = rowsOf(form, isTractor)
  for (const field of Object.keys(blank) as Field[]) if (!shown.includes(field)) form[field] = blank[field]
  assign(form, { joinedPlate: '', gaps: [], trailerGrossMass: '', trailerUnladenMmass: '' })
}

/** Whether a field is locked. For a vehicle that joins, only missing values can be filled in. */
export const isFixed = ({ joinedPlate, gaps }: VehicleDraft, field?: Field) =>
  !!joinedPlate && !(field && gaps.includes(field))

/** The whole plate. */
export const plateOf = ({ plate, isTrailer }: Pick<VehicleDraft, 'plate' | 'isTrailer'>) =>
  isTrailer ? `${plate}挂` : plate

/** The vehicle, as the form sends it. The types come from the list of the back-end. */
export function toVehicle(form: VehicleDraft, vehicleType: string, trailerVehicleType: string): VehicleForm {
  const { teams, driverId, ...papers } = omit(
    form,
    'isTrailer',
    'plate',
    'joinedPlate',
    'gaps',
    'driverName',
    'drivingLicensePhotoUrl',
    'driveringLicenseFrontUrl',
    'roadTranCertPhotoUrl',
  )
  return {
    ...papers,
    ...Object.fromEntries(asLoaded.map(field => [field, form[field] || undefined])),
    vehicleType,
    trailerVehicleType,
    vehiclesMode: '1071000',
    vehicleCode: plateOf(form),
    transportTeamIds: teams.map(({ id }) => id),
    defaultDriverId: driverId,
    trailerCodeColor: form.codeColor,
  }
}

/** Whether a vehicle of the fleet is the one that this form has sent. Only a company's vehicles have teams and drivers. */
export const isVehicleOf = ({ teams, ...vehicle }: Vehicle, sent: VehicleForm) =>
  shows(vehicle, sent, 'vin', 'issueDate', 'roadTranCertCode', 'roadTranCertRegisterDate', 'trailerId') &&
  (!sent.transportTeamIds.length ||
    (shows(vehicle, sent, 'relationType', 'defaultDriverId') &&
      shows({ transportTeamIds: teams?.map(({ id }) => id) }, sent, 'transportTeamIds')))

/** What the checks need besides the form. */
export interface VehicleContext {
  /** A company's vehicle must have a team. */
  needsTeam: boolean
  hasType: boolean
  /** The vehicle is a 牵引车, and needs the mass that it can pull. */
  isTractor: boolean
}

export const vehicleChecks = ({ needsTeam, hasType, isTractor }: VehicleContext): Check<VehicleDraft>[] => [
  at('车牌号码', required('plate', '请填写车牌号码')),
  at('车牌号码', form => (form.isTrailer ? trailerVehicleCode : vehicleCode)(plateOf(form)), 3000),
  at('车队', ({ teams }) => needsTeam && !teams.length && '请选择车队'),
  at('道路运输证号', required('roadTranCertCode', '请填写运输证号')),
  at('道路运输证发证日期', required('roadTranCertRegisterDate', '请选择道路运输证发证日期')),
  at('上传行驶证主页', required('drivingLicensePhotoId', '请上传行驶证主页')),
  at('车型', () => !hasType && '请选择车型/船型'),
  at('行驶证发证日期', required('issueDate', '请选择行驶证发证日期')),
  at('核定载质量', ({ isTrailer, approvedLoad }) => isTrailer && isEmpty(approvedLoad) && '请输入核定载质量'),
  at(
    '准牵引总质量',
    ({ tractionGrossMass }) =>
      isTractor && ['', '0'].includes(textOf(tractionGrossMass).trim()) && '请输入准牵引总质量',
  ),
  at('上传行驶证副页正面', required('driveringLicenseFrontId', '请上传行驶证副页正面')),
  at('点击上传道路运输证', required('roadTranCertPhotoId', '请上传道路运输证')),
]

const digits = (mass = '') => mass.replace(/\D/g, '')
const tonnes = (mass?: string) => String(Number(digits(mass)) / 1000)

/**
 * The values that a service has read on either page of the vehicle licence. Values that it didn't find are left out.
 */
export function readLicence(licence: Recognised['vehicle_license']) {
  const read: Partial<VehicleDraft> = {
    plate: licence.plate_num && plainCode(licence.plate_num),
    vin: licence.vin,
    owner: licence.owner,
    engineNo: licence.engine_num,
    registerDate: readDay(licence.register_date),
    issueDate: readDay(licence.issue_date),
    brandModel: licence.model,
    tractionGrossMass: licence.traction_mass && tonnes(licence.traction_mass),
    overallDimension: licence.overall_dimension,
    grossMass: digits(licence.gross_mass),
    unladenMass: digits(licence.unladen_mass),
    approvedPassengersCapacity: digits(licence.appproved_passenger_capacity),
    approvedLoad: digits(licence.approved_load) && tonnes(licence.approved_load),
    drivingLicenseFileNo: licence.file_no,
  }
  return Object.fromEntries(Object.entries(read).filter(([, value]) => value)) as Partial<VehicleDraft>
}

/** The same for the road transport certificate. Its date can come with a time, or as 2022年01月01日. */
export function readTransportCertificate({ 道路运输经营许可证实体信息: read }: Recognised['transport_certificate']) {
  const { 道路运输经营许可证编号: roadTranCertCode, 有效期限自: since = '' } = read ?? {}
  const roadTranCertRegisterDate = readDay(since.replace(/\D/g, '').slice(0, 8))
  return {
    ...(roadTranCertCode && { roadTranCertCode }),
    ...(roadTranCertRegisterDate && { roadTranCertRegisterDate }),
  }
}

/** Takes over values that were read on a photo. For a vehicle that joins, only missing values are taken. */
export function takeRead(form: VehicleDraft, { plate, ...read }: Partial<VehicleDraft>, keepsPlate: boolean) {
  // a trailer's plate has six characters before 挂, which services misread
  if (plate && !keepsPlate && !form.joinedPlate) form.plate = form.isTrailer ? plate.slice(0, 6) : plate
  for (const [field, value] of Object.entries(read) as [Field, string][])
    if (!form.joinedPlate || isEmpty(form[field])) form[field] = value
}
