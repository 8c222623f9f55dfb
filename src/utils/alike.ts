const isMissing = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length)
const moment = /^(\d{4}-\d\d-\d\d)[ T](\d\d:\d\d)(:\d\d(\.\d+)?)?$/
/** Whether a field holds photos, videos or signatures: their ids or addresses. */
const isFiles = (field: string) =>
  /photo|pi[cr]?ture|pic(s|id|ids)?$|vedio|img|image|file(?!No$)|url(s|lists?)?$/i.test(field)
/** The number of files in a list, or in a text that joins them by commas. */
const numberOf = (files: unknown) => [files].flat().join().split(',').filter(Boolean).length

/**
 * A value as text for a comparison: times without seconds, ids in one order, numbers without idle zeros, and to six
 * decimals, as a service may write 300.3 as 300.29999999999995.
 */
function plain(value: unknown): string {
  if (isMissing(value)) return ''
  if (Array.isArray(value)) return value.map(plain).sort().join()
  const text = String(value).trim()
  const [, day, time] = moment.exec(text) ?? []
  if (day) return time === '00:00' ? day : `${day} ${time}`
  const isNumber = /^-?(0|[1-9]\d*)?(\.\d+)?$/.test(text) && (text.includes('.') || text.length < 16)
  return isNumber ? String(Number(Number(text).toFixed(6))) : text
}

/**
 * Whether two forms were filled in with the same values. The seconds of times and the names of files don't count: a
 * photo that is taken again gets a new name, and so does a signature.
 */
export function isAlike(a: unknown, b: unknown, field = ''): boolean {
  if (isFiles(field)) return numberOf(a) === numberOf(b)
  if (typeof a !== 'object' || typeof b !== 'object' || isMissing(a) || isMissing(b)) return plain(a) === plain(b)
  const [x, y] = [a, b] as Record<string, unknown>[]
  return [...new Set([...Object.keys(x), ...Object.keys(y)])].every(name => isAlike(x[name], y[name], name || field))
}

/** A value in a reply: a service may write 0 for a number that is missing. */
const withoutZero = (value: unknown) => plain(value).replace(/^0$/, '')

/**
 * Whether a record in a list holds what was sent, in these fields. One that the list leaves out tells nothing.
 *
 *   shows(ship, sent, 'vehicleCode', 'shipType', 'linkman')
 */
export const shows = <Row extends object, Sent extends object>(
  row: Row,
  sent: Sent,
  ...fields: (keyof Row & keyof Sent & string)[]
) => fields.every(field => row[field] === undefined || withoutZero(row[field]) === withoutZero(sent[field]))

/**
 * What a record that has moved on tells of a step, in these fields: that it was taken as it was sent, or that something
 * else has happened. A field that the record leaves out doesn't show the step either.
 *
 *   const isDealtWith = async sent => same(alarm.status, 2) && showsStep(alarm, sent, 'dealWay', 'remark')
 */
export const showsStep = <Row extends object, Sent extends object>(
  row: Row,
  sent: Sent,
  ...fields: (keyof Row & keyof Sent & string)[]
): true | 'changed' => fields.every(field => withoutZero(row[field]) === withoutZero(sent[field])) || 'changed'

/**
 * The same for a decision, by the state of its record: whether it was taken. `open` is the state in which the record waits
 * for one. The opposite decision of a colleague is another step.
 *
 *   const isReviewed = async sent => showsDecision((await read(id)).status, 1, sent.status)
 */
export const showsDecision = (state: unknown, open: number, sent: number): boolean | 'changed' =>
  plain(state) === String(sent) || (plain(state) !== String(open) && 'changed')

/** As `shows`, for lines, such as the fuels of an order, in any order. A list without lines tells nothing. */
export const showsLines = <Row extends object, Sent extends object>(
  rows: Row[] | undefined,
  sent: Sent[],
  ...fields: (keyof Row & keyof Sent & string)[]
) => !rows?.length || (rows.length === sent.length && sent.every(line => rows.some(row => shows(row, line, ...fields))))

/** Whether each line that was sent has a row of its own among these, which can be more. */
export function holdsLines<Row extends object, Sent extends object>(
  rows: Row[],
  sent: Sent[],
  ...fields: (keyof Row & keyof Sent & string)[]
) {
  const left = [...rows]
  return sent.every(line => {
    const at = left.findIndex(row => shows(row, line, ...fields))
    return at >= 0 && left.splice(at, 1)
  })
}
