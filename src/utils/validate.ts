import { plainCode, plainMobile } from './codes'

/*
 * The rules for what people type. A validator returns the text of the fault that it finds. A form lists its checks in
 * the order of its fields, and shows the first fault.
 */

type Validator = (value: unknown) => string | undefined

const matching =
  (pattern: RegExp, text: string, plain = (typed: string) => typed): Validator =>
  value =>
    pattern.test(plain(String(value ?? ''))) ? undefined : text

/** The characters with which a plate can begin. */
export const province = '京津沪渝冀豫云辽黑湘皖鲁新苏浙赣鄂桂甘晋蒙陕吉闽贵粤青藏川宁琼使领'
const plateSign = '[A-HJ-NP-Z0-9]'
const ordinary = `${plateSign}{4}[A-HJ-NP-Z0-9挂学警港澳使领]`
const newEnergy = `\\d{5}[DF]|[DF]${plateSign}\\d{4}`
const creditSign = '[0-9A-HJ-NP-RTUW-Y]'

export const telphone =
  (prefix = ''): Validator =>
  value =>
    matching(/^1[3-9]\d{9}$/, `${prefix}手机号码输入有误！`, plainMobile)(value)
export const vehicleCode = matching(
  new RegExp(`^[${province}][A-Z](${ordinary}|${newEnergy})$`),
  '车牌号输入有误！',
  plainCode,
)
export const trailerVehicleCode = matching(
  new RegExp(`^[${province}A-Z][A-Z][A-Z0-9]{4}[A-Z0-9挂学警港澳]$`),
  '挂车牌照号输入有误！',
  plainCode,
)
export const password = matching(/^(?=.*\d)(?=.*[A-Za-z])[A-Za-z\d]{8,16}$/, '请设置8-16位数字、大小写字母组合密码')
export const idNumber = matching(/^(\d{15}|\d{17}[\dX])$/, '身份证号码输入有误！', plainCode)
export const unifiedSocialCreditIdentifier = matching(
  new RegExp(`^${creditSign}{2}\\d{6}${creditSign}{10}$`),
  '统一社会信用代码输入有误！',
  plainCode,
)
export const roadBusinessLicenseCode = matching(/^\d{12}$/, '请输入12位道路运输许可证号！')
export const amountNumber = matching(/^(0|[1-9]\d*(\.\d{1,2})?|\d\.\d{1,2})$/, '请输入数字值！')

/** What is wrong in a form: the text of its toast, how long that stays, and the label of the row. */
export interface Fault {
  text: string
  time?: number
  row?: string
}

/** A check of a form: finds the fault in a record, if any. `time` is for a toast that stays longer. */
export interface Check<T> {
  fault: (record: T) => string | false | undefined | Fault
  time?: number
  /** See `at`. */
  row?: string | ((record: T) => string)
}

const empty = (value: unknown) => value === undefined || value === null || String(value).trim() === ''

/** The field must hold more than blanks. */
export const required = <T>(field: keyof T, text: string, time?: number): Check<T> => ({
  fault: record => empty(record[field]) && text,
  time,
})

/** The field must pass a validator. */
export const valid = <T>(field: keyof T, validator: Validator, time = 3000): Check<T> => ({
  fault: record => validator(record[field]),
  time,
})

/** Any other check: returns the text of its fault, or undefined. */
export const rule = <T>(fault: Check<T>['fault'], time?: number): Check<T> => ({ fault, time })

/**
 * Names the row of a check as it is labelled on the screen, so that a fault shows there:
 *
 *   at('公司 / 部门', required('deptId', '请选择部门!'))
 *   at('运输队', ({ teams }) => !teams.length && '请选择车队!')
 */
export const at = <T>(row: Check<T>['row'], check: Check<T> | Check<T>['fault'], time?: number): Check<T> =>
  typeof check === 'function' ? { fault: check, time, row } : { ...check, row }

/**
 * A check that counts only while the user can put the fault right: a row that is locked or hidden stops no form, and its
 * value goes back as it came.
 *
 *   whileOpen(form => !isFixed(form, 'phone'), at('联系电话', valid('phone', telphone())))
 */
export const whileOpen = <T>(isOpen: (record: T) => boolean, check: Check<T>): Check<T> => ({
  ...check,
  fault: record => isOpen(record) && check.fault(record),
})

export function firstFault<T>(record: T, checks: Check<T>[]): Fault | undefined {
  for (const { fault, time, row } of checks) {
    const found = fault(record)
    if (typeof found === 'object') return { ...found, time: found.time ?? time }
    if (found) return { text: found, time, row: typeof row === 'function' ? row(record) : row }
  }
}

/** The first fault in several equal parts of a form. The checks get the number of their part, from 1. */
export function faultInParts<Part>(parts: Part[], checks: (number: number) => Check<Part>[]): Fault | undefined {
  for (const [i, part] of parts.entries()) {
    const fault = firstFault(part, checks(i + 1))
    if (fault) return { ...fault, row: fault.row && `${fault.row}#${i + 1}` }
  }
}

/**
 * Whether a field of the form is still empty, zero or false, except the optional ones. Submit buttons are disabled
 * while it is true.
 */
export function isFormReady(form: object, optional: string[] = []) {
  return Object.entries(form).some(([field, value]) => !value && !optional.includes(field))
}
