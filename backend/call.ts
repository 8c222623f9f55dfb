import type { Operation } from '../src/utils/api/operation'
import type { Operations } from '../src/utils/api/table'
import { same } from '../src/utils/codes'
import { moment } from './clock'
import type { QueueSocket } from './queueSocket'
import type { Person, World } from './world/world'

/** What a handler knows besides the fields of its call. */
export class Call {
  constructor(
    readonly world: World,
    readonly token: string,
    /** The logged-in user. Operations that answer without a login must not ask for it. */
    readonly user: Person,
    /** Sends a message to a driver with an open ticket. */
    readonly tell: QueueSocket['send'] = () => {},
  ) {}

  now = () => moment(new Date())

  nameOf = (userId?: string) => this.world.people.find(person => person.userId === userId)?.name

  /** Stops the call unless the user has this right, or one of several. */
  need(...codes: string[]) {
    if (!codes.some(code => this.user.permCodes?.includes(code))) throw new Refused('暂无权限')
  }
}

/** Ends a call with a message that the user sees. */
export class Refused extends Error {
  constructor(
    desc: string,
    readonly code = '500',
  ) {
    super(desc)
  }
}

let lastId = 100_000

/** An id for a new record. */
export const newId = () => String(++lastId)

/** The number that people know a new record by: letters for its kind, the day, and the end of its id. */
export const codeFor = (kind: string, id: string, { now }: Call) =>
  `${kind}${now().slice(0, 10).replaceAll('-', '')}${id.slice(-4)}`

/** Several ids come as one text. */
export const idsOf = (list = '') => list.split(',').filter(Boolean)

/** The name of the record with this id. */
export const nameIn = (rows: { id: unknown; name?: string }[] = [], id: unknown) =>
  rows.find(row => same(row.id, id))?.name

/** The record that a call names, or the message that there is none. */
export function found<T>(record: T | undefined, what = '数据不存在或已被删除'): T {
  if (!record) throw new Refused(what)
  return record
}

/** The answers of the back-end, by the names of the service table: a wrong request or reply doesn't compile. */
export type Handlers = {
  [K in keyof Operations]?: Operations[K] extends Operation<unknown, infer Sent, infer Out>
    ? (fields: Sent, call: Call) => Out | null
    : never
}

/** The asked page of some rows. */
export function page<Row>(rows: Row[], { pageNum, pageSize }: { pageNum: number | string; pageSize: number | string }) {
  const from = (Number(pageNum) - 1) * Number(pageSize)
  return { list: rows.slice(from, from + Number(pageSize)), total: rows.length }
}
