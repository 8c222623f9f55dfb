function text(value: unknown): string {
  return Array.isArray(value) ? value.map(text).join(',') : String(value)
}

const isMissing = (value: unknown) => value === null || value === undefined || value === 'null'

/** The fields with lists of records. */
export const groups = /(^|\.)(chargeItems|contactList|entrances|goods|paymentWays|vehicles)$/

/**
 * A field as the back-end reads it. Records in a list become fields such as `vehicles[0].driverId`; a missing record
 * keeps its number free. An empty list of ids is sent as an empty field, an empty list of records not at all.
 */
function fieldsOf(name: string, value: unknown): [name: string, text: string][] {
  if (isMissing(value) || (Array.isArray(value) && !value.length && groups.test(name))) return []
  if (!Array.isArray(value) || !value.length) return [[name, text(value)]]
  const held = value.filter(item => !isMissing(item))
  if (held.some(item => typeof item !== 'object')) return [[name, text(held)]]
  return value.flatMap((record, i) =>
    Object.entries(record ?? {}).flatMap(([field, held]) => fieldsOf(`${name}[${i}].${field}`, held)),
  )
}

/**
 * The form body that the back-end reads: each field stands between two delimiter lines of its own. Fields without a
 * value are left out. The boundary is XXX, unless a value contains it.
 */
export function formBody(fields: object): { boundary: string; body: string } {
  const parts = Object.entries(fields).flatMap(([name, value]) => fieldsOf(name, value))
  let boundary = 'XXX'
  for (let n = 1; parts.some(([, value]) => value.includes(`--${boundary}`)); n++) boundary = `XXX${n}X`
  const line = `\r\n--${boundary}`
  const body = parts.map(
    ([name, value]) => `${line}\r\nContent-Disposition:form-data;name="${name}"\r\n\r\n${value}${line}`,
  )
  return { boundary, body: `${body.join('')}--` }
}
