/*
 * Real services write the same values in different ways, and the app must understand them all. Its tests choose the
 * manner in which the local back-end answers.
 *
 *   plain     as the records are typed
 *   numbers   texts that are whole numbers become numbers; missing and empty values are `null`
 *   texts     numbers become texts; a record has only its ids, codes and numbers, and the last row of a list no numbers
 *   nothing   `null` in place of every list and record, except the user's own record
 *
 * In the manner "long", each Chinese text ends with a word that is wider than a phone.
 */
export const manners = ['plain', 'numbers', 'texts', 'nothing'] as const
export type Manner = (typeof manners)[number] | 'long'

/** Whether a field is there in every manner. */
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

const longWord = 'StyreneButadieneStyreneModifiedBitumenEmulsion'
function asLong(value: unknown): unknown {
  if (typeof value === 'string') return /\p{Script=Han}$/u.test(value) ? value + longWord : value
  if (Array.isArray(value)) return value.map(asLong)
  return isRecord(value) ? eachField(value, asLong) : value
}

const bare = (value: unknown, withNumbers = false) =>
  isRecord(value)
    ? eachField(value, (given, field) =>
        isKept(field) || (withNumbers && typeof given === 'number') ? asTexts(given) : null,
      )
    : asTexts(value)

/** The content of a reply in this manner. */
export function writeContent(content: unknown, manner: Manner): unknown {
  if (manner === 'numbers') return asNumbers(content)
  if (manner === 'nothing') return isRecord(content) && !('permCodes' in content || 'token' in content) ? null : content
  if (manner === 'plain') return content
  if (manner === 'long') return asLong(content)
  return Array.isArray(content) || (isRecord(content) && 'list' in content) ? asTexts(content) : bare(content, true)
}
