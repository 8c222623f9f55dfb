/*
 * Services differ in how they write what they know, and one service in its operations. The app has to bear it all,
 * so its tests choose the manner in which the local back-end answers.
 *
 *   plain     as the records are typed
 *   numbers   every id, code and amount that is text becomes a number; what is missing or empty is `null`
 *   texts     every number is text; a record has its ids, codes and numbers alone, the last row of a list not even numbers
 *   nothing   there is nothing to tell: `null` in place of every list and record, but for the user's own
 */
export const manners = ['plain', 'numbers', 'texts', 'nothing'] as const
export type Manner = (typeof manners)[number]

/** What no record is without. */
const isKept = (field: string) => /(^id|Id|^type|status|permCodes|token)$/i.test(field)

type Record = { [field: string]: unknown }
const isRecord = (value: unknown): value is Record => typeof value === 'object' && value !== null

const eachField = (record: Record, write: (value: unknown, field: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([field, value]) => [field, write(value, field)]))

function asNumbers(value: unknown): unknown {
  if (value === undefined || value === '') return null
  if (typeof value === 'string') return /^(0|[1-9]\d{0,14})$/.test(value) ? Number(value) : value
  if (Array.isArray(value)) return value.length ? value.map(asNumbers) : null
  return isRecord(value) ? eachField(value, asNumbers) : value
}

function asTexts(value: unknown): unknown {
  if (typeof value === 'number') return String(value)
  if (Array.isArray(value)) return value.map((item, i) => (i < value.length - 1 ? asTexts(item) : bare(item)))
  return isRecord(value) ? eachField(value, asTexts) : value
}

const bare = (value: unknown, withNumbers = false) =>
  isRecord(value)
    ? eachField(value, (given, field) =>
        isKept(field) || (withNumbers && typeof given === 'number') ? asTexts(given) : null,
      )
    : asTexts(value)

/** The content of a reply as this manner writes it. */
export function written(content: unknown, manner: Manner): unknown {
  if (manner === 'numbers') return asNumbers(content)
  if (manner === 'nothing') return isRecord(content) && !('permCodes' in content || 'token' in content) ? null : content
  if (manner === 'plain') return content
  return Array.isArray(content) || (isRecord(content) && 'list' in content) ? asTexts(content) : bare(content, true)
}
