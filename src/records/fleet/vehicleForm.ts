import type { Named } from '@/records/record'
import { shows } from '@/utils/alike'
import { choiceOf, plainCode } from '@/utils/codes'
import { assign, omit } from '@/utils/fields'
import { readDay, textOf } from '@/utils/format'
import type { Recognised } from '@/utils/recognition'
import { at, type Check, required, trailerVehicleCode, vehicleCode, whileOpen } from '@/utils/validate'
import { namesAnother, takeBack } from './photographed'
import type { Vehicle, VehicleForm, VehiclePapers } from './vehicle'

type Field = keyof VehiclePapers | 'trailerId'
type Papers = Record<Field, string>
type Photographed = Papers & { plate: string }

/** How the form treats a field of the papers. */
interface Rule {
  /** Its value in a new form, if that isn't empty. */
  first?: string
  /** A choice: services write 0 where it was never set. */
  choice?: true
  /** Required: it can be filled in if the papers of a vehicle that joins lack it. */
  needed?: true
  /** It is sent only if it has a value. */
  optional?: true
}

const rules: Record<Field, Rule> = {
  codeColor: { first: '4280020', needed: true, choice: true },
  vehicleType: { needed: true, choice: true },
  trailerVehicleType: { choice: true },
  brandModel: {},
  vin: {},
  engineNo: {},
  owner: {},
  useCharacter: { first: '货运' },
  approvedLoad: { needed: true },
  tractionGrossMass: { needed: true },
  grossMass: {},
  unladenMass: {},
  approvedPassengersCapacity: {},
  overallDimension: {},
  vehicleLength: { first: '1101220', choice: true },
  vehicleWidth: { first: '1105000', choice: true },
  vehicleEnergyType: { first: '4340010', choice: true },
  tyreNumber: { first: '2751010', choice: true },
  axisNumber: { first: '2761010', choice: true },
  clearance: { optional: true },
  drivingLicensePhotoId: { needed: true },
  driveringLicenseFrontId: { needed: true },
  driveringLicenseBackId: {},
  drivingLicenseAuthority: {},
  drivingLicenseFileNo: {},
  registerDate: { needed: true },
  issueDate: { needed: true },
  checkIndate: {},
  expiryDate: { optional: true },
  scrapDate: { optional: true },
  roadTranCertPhotoId: { needed: true },
  roadTranCertCode: { needed: true },
  roadTranCertAuthority: { optional: true },
  roadTranCertRegisterDate: { needed: true },
  roadTranCertNextDate: {},
  businessScope: {},
  gpsData: { first: '0' },
  gpsDeviceid: {},
  isAttach: { first: '1' },
  isAttached: { optional: true },
  ownerName: {},
  ownerIdNo: {},
  ownerMobile: {},
  ownerRoadTransportOperationPermitCode: {},
  ownerRoadTransportOperationPermitStartDate: { optional: true },
  ownerRoadTransportOperationPermitExpiryDate: { optional: true },
  ownerRoadTransportOperationPermitPhotoId: {},
  roadTransportBusinessLicensePhotoID: {},
  alignmentProtocolPhotoId: {},
  ownerStatementPhotoId: {},
  attachStatementPhotoId: {},
  manVehiclePhotoId: { optional: true },
  trailerId: {},
}

const fields = Object.keys(rules) as Field[]

/** The papers of a new vehicle. */
const blank = Object.fromEntries(fields.map(field => [field, rules[field].first ?? ''])) as Papers

/** What comes and goes with a field: the address of a photo, or the name of a choice. */
const beside = {
  drivingLicensePhotoId: 'drivingLicensePhotoUrl',
  driveringLicenseFrontId: 'driveringLicenseFrontUrl',
  roadTranCertPhotoId: 'roadTranCertPhotoUrl',
  // the type may have left the list of types
  vehicleType: 'vehicleTypeName',
  trailerId: 'trailerCode',
  // the masses of the record before this change
  grossMass: 'trailerGrossMass',
  unladenMass: 'trailerUnladenMmass',
} as const
type Known = Field | (typeof beside)[keyof typeof beside]

/** A vehicle or trailer in its form. */
export interface VehicleDraft extends Record<Known, string> {
  isTrailer: boolean
  relationType: string
  /** The plate. A trailer's is without 挂. */
  plate: string
  teams: Named[]
  driverId: string
  driverName: string
  /** The plate of a vehicle that is registered with another company, and joins this fleet with its papers. */
  joinedPlate: string
  /** What the fields held that its papers have filled in. Required ones that they lack can be filled in by the user. */
  beforeJoining: Partial<Record<Known, string>>
  /** What photos have filled in, and the plate that they name. */
  ofPhotos: Partial<Photographed>
}

export const newVehicle = (isTrailer: boolean): VehicleDraft => ({
  ...blank,
  isTrailer,
  relationType: '1',
  vehicleTypeName: '',
  plate: '',
  teams: [],
  driverId: '',
  driverName: '',
  trailerCode: '',
  trailerGrossMass: '',
  trailerUnladenMmass: '',
  drivingLicensePhotoUrl: '',
  driveringLicenseFrontUrl: '',
  roadTranCertPhotoUrl: '',
  joinedPlate: '',
  beforeJoining: {},
  ofPhotos: {},
})

const isEmpty = (value: unknown) => textOf(value) === ''
/** Services also write 0 for a number that is missing. */
const isMissing = (value: unknown) => ['', '0'].includes(textOf(value).trim())

/** What a record tells, as texts for the form. */
function textsOf(record: Vehicle) {
  const { grossMass: trailerGrossMass, unladenMass: trailerUnladenMmass } = record
  const roadTranCertRegisterDate = textOf(record.roadTranCertRegisterDate).split(' ')[0]
  const values = { ...record, trailerGrossMass, trailerUnladenMmass, roadTranCertRegisterDate }
  const text = (field: Known) => (field in rules && rules[field as Field].choice ? choiceOf : textOf)(values[field])
  return Object.fromEntries([...fields, ...Object.values(beside)].map(field => [field, text(field)])) as Record<
    Known,
    string
  >
}

/** The form of a vehicle that is changed. What was never set is as in a new one. */
export function changedVehicle(record: Vehicle, isTrailer: boolean): VehicleDraft {
  const told = Object.entries(textsOf(record)).filter(([, text]) => text)
  return {
    ...newVehicle(isTrailer),
    ...Object.fromEntries(told),
    plate: textOf(record.vehicleCode).replace(isTrailer ? /挂$/ : '', ''),
    relationType: choiceOf(record.relationType) || '1',
    teams: record.teams ?? [],
    driverId: textOf(record.defaultDriverId),
    driverName: textOf(record.defaultDriverName),
  }
}

/**
 * Fills in the papers of a vehicle that is registered with another company. What they lack stays as the user has filled it
 * in. Its relation, teams and driver stay out.
 */
export function join(form: VehicleDraft, record: Vehicle) {
  const texts = textsOf(record)
  const told = fields.filter(field => !(rules[field].needed ? isMissing : isEmpty)(texts[field]))
  form.joinedPlate = plateOf(form)
  const filledIn: Known[] = told.flatMap(field =>
    field in beside ? [field, beside[field as keyof typeof beside]] : [field],
  )
  form.beforeJoining = Object.fromEntries(filledIn.map(field => [field, form[field]]))
  for (const field of filledIn) form[field] = texts[field]
}

/** The vehicle doesn't join after all: its papers go with its plate, and what the user has filled in is back. */
export const endJoining = (form: VehicleDraft) => assign(form, beforeJoining(form))
/** What stood in the fields before the plate was taken over. */
export const beforeJoining = ({ beforeJoining }: VehicleDraft): Partial<VehicleDraft> => ({
  ...beforeJoining,
  joinedPlate: '',
  beforeJoining: {},
})

/** Whether a field is locked. For a vehicle that joins, only missing values can be filled in. */
export const isFixed = ({ joinedPlate, beforeJoining }: VehicleDraft, field?: Field) =>
  !!joinedPlate && !(field && rules[field].needed && !(field in beforeJoining))

/** The whole plate. */
export const plateOf = ({ plate, isTrailer }: Pick<VehicleDraft, 'plate' | 'isTrailer'>) =>
  isTrailer ? `${plate}挂` : plate

/** The vehicle, as the form sends it. One without a type gets the first choice of the back-end's list. */
export function toVehicle(form: VehicleDraft, firstType: string): VehicleForm {
  const { teams, driverId, ...papers } = omit(
    form,
    'isTrailer',
    'plate',
    'joinedPlate',
    'beforeJoining',
    'ofPhotos',
    'driverName',
    'vehicleTypeName',
    'drivingLicensePhotoUrl',
    'driveringLicenseFrontUrl',
    'roadTranCertPhotoUrl',
  )
  const vehicleType = form.vehicleType || firstType
  const optional = fields.filter(field => rules[field].optional)
  return {
    ...papers,
    ...Object.fromEntries(optional.map(field => [field, form[field] || undefined])),
    vehicleType,
    trailerVehicleType: form.trailerVehicleType || vehicleType,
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
  /** The plate of a stored vehicle is locked, however it is written. */
  keepsPlate: boolean
}

export const vehicleChecks = ({ needsTeam, hasType, isTractor, keepsPlate }: VehicleContext): Check<VehicleDraft>[] => [
  at('车牌号码', required('plate', '请填写车牌号码')),
  whileOpen(
    () => !keepsPlate,
    at('车牌号码', form => (form.isTrailer ? trailerVehicleCode : vehicleCode)(plateOf(form)), 3000),
  ),
  at('车队', ({ teams }) => needsTeam && !teams.length && '请选择车队'),
  at('道路运输证号', required('roadTranCertCode', '请填写运输证号')),
  at('道路运输证发证日期', required('roadTranCertRegisterDate', '请选择道路运输证发证日期')),
  at('上传行驶证主页', required('drivingLicensePhotoId', '请上传行驶证主页')),
  at('车型', () => !hasType && '请选择车型/船型'),
  at('行驶证发证日期', required('issueDate', '请选择行驶证发证日期')),
  at('核定载质量', ({ isTrailer, approvedLoad }) => isTrailer && isEmpty(approvedLoad) && '请输入核定载质量'),
  at('准牵引总质量', ({ tractionGrossMass }) => isTractor && isMissing(tractionGrossMass) && '请输入准牵引总质量'),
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

/** Takes over values that were read on a photo. For a vehicle that joins, only what its papers lack is taken. */
export function takeRead(form: VehicleDraft, { plate, ...read }: Partial<VehicleDraft>, keepsPlate: boolean) {
  const { joinedPlate, beforeJoining, ofPhotos } = form
  if (plate && !joinedPlate) {
    // a trailer's plate has six characters before 挂, which services misread
    const named = form.isTrailer ? plate.slice(0, 6) : plate
    if (namesAnother<Photographed>(form, ofPhotos, { plate: named }, 'plate'))
      takeBack<Photographed>(form, omit(ofPhotos, 'plate'), { ...blank, plate: '' })
    ofPhotos.plate = named
    if (!keepsPlate) form.plate = named
  }
  for (const [field, value] of Object.entries(read) as [Field, string][])
    if (!(field in beforeJoining)) form[field] = ofPhotos[field] = value
}
