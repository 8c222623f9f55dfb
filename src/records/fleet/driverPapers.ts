import { choiceOf, same } from '@/utils/codes'
import { assign, omit } from '@/utils/fields'
import { readDay, showChooseId, textOf } from '@/utils/format'
import type { Recognised } from '@/utils/recognition'
import { driverLicenseTypes } from '@/utils/tables'
import { at, type Check, required } from '@/utils/validate'
import type { Driver, DriverPapers } from './driver'
import { namesAnother, takeBack } from './photographed'

/** The papers of a new driver. */
const blank = {
  name: '',
  gender: '1',
  idcardNo: '',
  idcardFrontPhotoId: '',
  idcardFrontPhotoUrl: '',
  idcardBackPhotoId: '',
  idcardBackPhotoUrl: '',
  effectiveStartDate: '',
  effectiveEndDate: '',
  isEndless: '1',
  driverLicencePhoneId: '',
  driverLicencePhoneUrl: '',
  driverLicenseNo: '',
  driverLicenseType: '',
  /** The classes that the driver may drive, in the order of choosing: B2,A2 */
  drivingType: '',
  driverLicenceFirstGetDate: '',
  driverLicenceStartDate: '',
  driverLicenceExpiryDate: '',
  driverLicenseAuthority: '',
  archivesNumber: '',
  qualificationCerrificatePhotoId: '',
  qualificationCerrificatePhotoUrl: '',
  qualificationCerrificateNumber: '',
  qualificationCerrificateType: '1',
  qualificationCertificateStartDate: '',
  qualificationCertificateExpiryDate: '',
  qualificationCertificateNextDate: '',
}
type Papers = typeof blank
type Field = keyof Papers
const fields = Object.keys(blank) as Field[]

/** Fields of the record that the form doesn't show. */
const unseen = {
  openingBank: '',
  bankAccName: '',
  bankcardNumber: '',
  resMobile: '',
  portraitPhotoFileID: '',
  bankCardFrontPhotoFileID: '',
  otherPhotoIdList: [] as string[],
}

/** A driver's person and papers in a form. */
export interface PapersDraft extends Papers {
  /** The hidden fields of the record. They are sent back, as the back-end would erase them otherwise. */
  unseen: Partial<typeof unseen>
  /** Name and gender are known from the record, and locked. A new photo opens them, as it may have been misread. */
  isNamed: boolean
  /** The driver has an account, and joins this company with its papers. */
  joins: boolean
  /** The fields that the record lacks. */
  missing: Field[]
  /** What photos have filled in. */
  ofPhotos: Partial<Papers>
}

export const newPapers = (): PapersDraft => ({
  ...blank,
  unseen,
  isNamed: false,
  joins: false,
  missing: [],
  ofPhotos: {},
})

export const classesOf = (drivingType?: string) => choiceOf(drivingType).split(',').filter(Boolean)

/** The number of an identity card with its middle hidden, for details. */
export const maskedNumber = (number = '') => number && `${number.slice(0, 4)}******${number.slice(-4)}`

/** The lines of a detail for the licence, below its number. */
export const licenceLines = (papers: DriverPapers) => ({
  首次驾照签发日期: papers.driverLicenceFirstGetDate,
  准驾车型: classesOf(papers.drivingType).join(),
  驾驶证有效开始时间: papers.driverLicenceStartDate,
  驾驶证有效结束时间: papers.driverLicenceExpiryDate,
  驾驶证发证机关: papers.driverLicenseAuthority,
  档案编号: papers.archivesNumber,
})

/** The lines for the qualification certificate. */
export const certificateLines = (papers: DriverPapers) => ({
  从业资格证类型:
    papers.qualificationCerrificateType && (same(papers.qualificationCerrificateType, 1) ? '货运' : '危驾'),
  从业资格证起始有效期: papers.qualificationCertificateStartDate,
  从业资格证截止有效期: papers.qualificationCertificateExpiryDate,
})

/** The form for known papers. Records of drivers and of employees have different fields for the name. */
export function papersOf(record: DriverPapers & { name?: string; driverName?: string }): PapersDraft {
  const values: Partial<Record<Field, unknown>> = { ...record, name: record.driverName ?? record.name }
  const papers = Object.fromEntries(fields.map(field => [field, textOf(values[field])])) as Papers
  return {
    ...papers,
    gender: ['0', '2'].includes(papers.gender) ? '0' : '1',
    isEndless: Number(papers.isEndless) === 0 ? '0' : '1',
    driverLicenseType: choiceOf(papers.driverLicenseType),
    drivingType: classesOf(papers.drivingType).join(),
    qualificationCerrificateType: choiceOf(papers.qualificationCerrificateType) || '1',
    unseen: Object.fromEntries(Object.keys(unseen).map(field => [field, record[field as keyof DriverPapers]])),
    isNamed: true,
    joins: false,
    // the address of a photo goes with its id
    missing: fields.filter(field => !papers[field.replace(/Url$/, 'Id') as Field]),
    ofPhotos: {},
  }
}

/** Fills in the papers of a driver who joins. What they lack stays as the user has filled it in. */
export function joinPapers(form: PapersDraft, driver: Driver) {
  const known = papersOf(driver)
  const filledIn = known.missing.filter(field => form[field] !== blank[field])
  assign(form, known, { joins: true, ...Object.fromEntries(filledIn.map(field => [field, form[field]])) })
}

/** Fields without which the form can't be saved. */
const neededFields: readonly Field[] = [
  ...(['name', 'gender', 'idcardNo', 'idcardFrontPhotoId', 'idcardBackPhotoId'] as const),
  ...(['driverLicencePhoneId', 'driverLicenseNo', 'drivingType'] as const),
  ...(['qualificationCerrificatePhotoId', 'qualificationCerrificateNumber'] as const),
]

/** Whether a field is locked: name and gender of a known person, and all papers of a driver who joins. */
export function isFixed({ isNamed, joins, missing }: PapersDraft, field?: Field) {
  const isKnown = joins || (isNamed && (field === 'name' || field === 'gender'))
  return isKnown && !(field && neededFields.includes(field) && missing.includes(field))
}

const isOfLicence = (field: string) => field.startsWith('driverLicen')

/** Those of some values that may be filled in: for a driver who joins, only missing ones. */
const allowed = ({ joins, missing }: PapersDraft, values: Partial<Papers>) =>
  (Object.entries(values) as [Field, string][]).filter(([field]) => !joins || missing.includes(field))

/** Takes over values that were read on a photo. */
export function takeRead(papers: PapersDraft, read: Partial<Papers>) {
  const { joins, ofPhotos } = papers
  const isAnother = (name: Field) => !joins && namesAnother<Papers>(papers, ofPhotos, read, name)
  // a name can be misread: the number tells that it is the same person
  const isSame = !!read.idcardNo && read.idcardNo === ofPhotos.idcardNo
  if (!isSame && isAnother('name')) takeBack<Papers>(papers, ofPhotos, blank)
  // a licence tells only the number of its driver
  else if (!read.name && isAnother('driverLicenseNo'))
    takeBack<Papers>(papers, ofPhotos, blank, Object.keys(ofPhotos).filter(isOfLicence))
  for (const [field, value] of allowed(papers, read)) papers[field] = ofPhotos[field] = value
  if (read.name) papers.isNamed = false
}

/** The number of an identity card, which is also the number of the licence. */
const withNumber = (idcardNo: string) => ({ idcardNo, driverLicenseNo: idcardNo })
export function takeNumber(papers: PapersDraft, typed: string) {
  for (const [field, value] of allowed(papers, withNumber(typed))) papers[field] = value
}

/* The values that services have read on photos. Values that they didn't find are left out. */

export const readFront = ({ name, num, sex }: Recognised['idcard']): Partial<Papers> => ({
  ...(name && { name }),
  ...(num && withNumber(textOf(num))),
  ...(sex && { gender: sex === '男' ? '1' : '0' }),
})

export function readBack({ start_date, end_date }: Recognised['idcard']): Partial<Papers> {
  const [start, end] = [readDay(start_date), readDay(end_date)]
  return { ...(start && { effectiveStartDate: start }), ...(end && { effectiveEndDate: end, isEndless: '0' }) }
}

export function readLicence({ data = {} }: Recognised['driving_license']): Partial<Papers> {
  const { initialdate, startdate, enddate, number, type } = data
  const isForGood = enddate === '' || enddate === '长期'
  const days = {
    driverLicenceFirstGetDate: readDay(initialdate),
    driverLicenceStartDate: readDay(startdate),
    driverLicenceExpiryDate: isForGood ? '2999-12-31' : readDay(enddate),
  }
  return {
    ...Object.fromEntries(Object.entries(days).filter(([, day]) => day)),
    ...(number && { driverLicenseNo: textOf(number).replace(/\s/g, '') }),
    ...(type && { driverLicenseType: textOf(showChooseId(driverLicenseTypes, type)) }),
  }
}

/** The papers, as every form sends them. */
export function toPapers(papers: PapersDraft): DriverPapers & { name: string } {
  const { unseen, ...sent } = omit(
    papers,
    'isNamed',
    'joins',
    'missing',
    'ofPhotos',
    'idcardFrontPhotoUrl',
    'idcardBackPhotoUrl',
    'driverLicencePhoneUrl',
    'qualificationCerrificatePhotoUrl',
  )
  return {
    ...sent,
    ...unseen,
    drivingType: sent.drivingType ? `${sent.drivingType},` : undefined,
    driverLicenseNo: sent.driverLicenseNo.replace(/\s/g, ''),
  }
}

export const identityChecks: Check<PapersDraft>[] = [
  at('上传身份证正面', required('idcardFrontPhotoId', '请上传身份证正面照片!')),
  at('上传身份证反面', required('idcardBackPhotoId', '请上传身份证反面照片!')),
  at('姓名', required('name', '请输入名字!')),
  at('身份证号', required('idcardNo', '请输入身份证号码!')),
]

export const licenceChecks: Check<PapersDraft>[] = [
  at('点击上传驾驶证', required('driverLicencePhoneId', '请上传驾驶证正面照片!')),
  at('驾驶证号', required('driverLicenseNo', '请输入驾驶证号!')),
  at('准驾车型', ({ drivingType }) => !drivingType && '请选择准驾车型!'),
  at('点击上传驾驶资格证', required('qualificationCerrificatePhotoId', '请上传从业资格证照片!')),
  at('从业资格证号', required('qualificationCerrificateNumber', '请输入从业资格证号!')),
]
