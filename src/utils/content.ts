import type { Operation } from './api/operation'

/** Whether a field holds ids: `id`, `carrierId`, `fileIds`, `otherPhotoIdList`, or the codes of a region. */
const isId = (field: string) => /(^id|Id|ID)(s|List)?$|^(province|city|district|higherup)$/.test(field)

/** A sum that a service has added up inexactly, such as 300.29999999999995, as what it is: 300.3. */
const exact = (value: number) => (Number.isInteger(value) ? value : Number(value.toPrecision(15)))

/** Services write 0 for the id of a record that there isn't. */
const isNone = (value: unknown, asId: boolean) => value === null || (asId && (value === 0 || value === '0'))

/** Leaves out every `null` and every id that is 0, at any depth, turns ids into text, and makes sums exact. */
function tidy(value: unknown, asId = false): unknown {
  if (isNone(value, asId)) return undefined
  if (Array.isArray(value)) return value.filter(item => !isNone(item, asId)).map(item => tidy(item, asId))
  if (typeof value === 'number') return asId ? String(value) : exact(value)
  if (typeof value !== 'object') return value
  const record: Record<string, unknown> = {}
  for (const [field, given] of Object.entries(value as object)) {
    // the root of a tree can have the id 0
    const isRoot = field === 'id' && 'children' in (value as object)
    if (!isNone(given, isId(field) && !isRoot)) record[field] = tidy(given, isId(field) && !isRoot)
  }
  return record
}

const rowsOf = (value: unknown) => (Array.isArray(value) ? value : [])

/** The content of a reply in the form that screens expect: see `operation.ts`. */
export function readContent(content: unknown, gives?: Operation<unknown, unknown, unknown>['gives']) {
  const read = tidy(content)
  if (gives === 'list') return rowsOf(read)
  if (gives === 'page') return { ...(read as object | undefined), list: rowsOf((read as { list?: unknown })?.list) }
  return read
}
