import type { Operation } from '../src/utils/api/operation'
import type { Operations } from '../src/utils/api/table'
import { same } from '../src/utils/codes'
import { moment } from './clock'
import type { QueueSocket } from './queueSocket'
import type { Person, World } from './world/world'

/** A call of an operation: the data, the user, and what a handler can do besides answering. */
export class Call {
  constructor(
    readonly world: World,
    readonly token: string,
    /** The logged-in user. Operations that work without a login must not read it. */
    readonly user: Person,
    /** Sends a message to a driver with an open ticket. */
    readonly tell: QueueSocket['send'] = () => {},
  ) {}

  now = () => moment(new Date())

  nameOf = (userId?: string) => this.world.people.find(person => person.userId === userId)?.name

  /** The user id of a driver, whom a form can name by either id. */
  driverUser = (id: string) => this.world.people.find(({ driverId }) => driverId === id)?.userId ?? id

  /** Refuses the call unless the user has one of these rights. */
  need(...codes: string[]) {
    if (!codes.some(code => this.user.permCodes?.includes(code))) throw new Refused('暂无权限')
  }
}

/** Ends a call with a message for the user. */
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

/** The number of a new record that users see: letters for its kind, the day, and its id, which no sample has. */
export const codeFor = (kind: string, id: string, { now }: Call) =>
  `${kind}${now().slice(0, 10).replaceAll('-', '')}${id}`

/** Splits a text of several ids. */
export const idsOf = (list = '') => list.split(',').filter(Boolean)

/** The name of the record with this id. */
export const nameIn = (rows: { id: unknown; name?: string }[] = [], id: unknown) =>
  rows.find(row => same(row.id, id))?.name

/** Gives this record, or refuses the call if there is none. */
export function found<T>(record: T | undefined, what = '数据不存在或已被删除'): T {
  if (!record) throw new Refused(what)
  return record
}

/** The handlers of the operations, by their names in the service table. Wrong fields or replies don't compile. */
export type Handlers = {
  [K in keyof Operations]?: Operations[K] extends Operation<unknown, infer Sent, infer Out>
    ? (fields: Sent, call: Call) => Out | null
    : never
}

/** One page of these rows. */
export function page<Row>(rows: Row[], { pageNum, pageSize }: { pageNum: number | string; pageSize: number | string }) {
  const from = (Number(pageNum) - 1) * Number(pageSize)
  return { list: rows.slice(from, from + Number(pageSize)), total: rows.length }
}
