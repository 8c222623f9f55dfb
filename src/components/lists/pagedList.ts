import { shallowReactive } from 'vue'
import { follow } from '@/components/calls/reply'
import type { PageQuery } from '@/records/record'
import { same } from '@/utils/codes'
import { assign } from '@/utils/fields'

type Asked<Query> = Omit<Query, keyof PageQuery>

export interface PagedList<Row> {
  rows: Row[]
  /** Rows are on their way. */
  loading: boolean
  /** The rows will be replaced by the first page of another question, or would have been if that hadn't failed. */
  renewing: boolean
  /** The first page has been loaded at least once. */
  loaded: boolean
  /** There are no more rows. */
  ended: boolean
  /** The last call has failed. `retry` repeats it. */
  failed: boolean
  /** Grows each time the list starts again at its top. */
  started: number
  reload(): Promise<void>
  refresh(): Promise<void>
  more(): Promise<void>
  removed(id: unknown): Promise<void>
  /** Changes a row in its place, also in a tab where it no longer belongs. */
  changed(id: unknown, now: Partial<Row>): void
  retry(): Promise<void>
  /** Drops the rows, for example because another user may not see them. */
  forget(): void
}

interface Options<Reply> {
  pageSize?: number
  /** Gets the reply with the first page, for what it holds besides the rows. Later ones can lack it. */
  onReply?: (reply: Reply) => void
}

/** Splits a list that the back-end sends as a whole into pages, so that its first rows show at once. */
export function inPages<Row, Query extends object = object>(read: (query: Query) => Promise<Row[]>) {
  let all = Promise.resolve<Row[]>([])
  return async ({ pageNum, pageSize, ...query }: Query & PageQuery) => {
    if (pageNum === 1) all = read(query as unknown as Query)
    return { list: (await all).slice((pageNum - 1) * pageSize, pageNum * pageSize) }
  }
}

/** For replies that don't have their rows in `list`. */
interface RowsFrom<Reply, Row> extends Options<Reply> {
  rows: (reply: Reply) => Row[] | null | undefined
}

/**
 * A list that is loaded page by page. `reload` reads the first page with the present filters. `more` and `refresh` go
 * on with the filters of the rows on show, whatever has been typed since: `refresh` reads all these rows again and keeps
 * the place, for example after an event. While other rows are to replace them, it asks for those anew, and nothing more
 * is read. `removed` takes out a row that is gone.
 */
export function usePagedList<Query extends PageQuery, Reply, Row extends object>(
  operation: (query: Query) => Promise<Reply>,
  filters: () => Asked<Query>,
  options: RowsFrom<Reply, Row>,
): PagedList<Row>
export function usePagedList<Query extends PageQuery, Row extends object, More>(
  operation: (query: Query) => Promise<{ list?: Row[] } & More>,
  filters: () => Asked<Query>,
  options?: Options<More>,
): PagedList<Row>
export function usePagedList<Query extends PageQuery, Row extends object>(
  operation: (query: Query) => Promise<{ list?: Row[] }>,
  filters: () => Asked<Query>,
  { rows: rowsOf = reply => reply.list, pageSize = 10, onReply }: Partial<RowsFrom<{ list?: Row[] }, Row>> = {},
): PagedList<Row> {
  let pages = 0
  let turn = 0
  /** The user has scrolled to the end, and waits for more rows. */
  let endSeen = false
  /** The filters of the rows on show. */
  let shownFor: Asked<Query> | undefined

  /** Makes one call and takes its rows, unless another call has started meanwhile. After a failure, `retry` repeats it. */
  async function load(asked: Asked<Query>, page: PageQuery, take: (rows: Row[]) => void, renewing = false) {
    const ownTurn = ++turn
    assign(list, { loading: true, renewing, failed: false, retry: () => load(asked, page, take, renewing) })
    try {
      const reply = await operation({ ...asked, ...page } as Query)
      if (ownTurn !== turn) return
      if (page.pageNum === 1) onReply?.(reply)
      take(rowsOf(reply) ?? [])
    } catch (failure) {
      if (ownTurn === turn) list.failed = true
      throw failure
    } finally {
      // after a failure under another tab or search text, the old rows stay marked as outdated
      const isFormer = renewing && list.failed && JSON.stringify(asked) !== JSON.stringify(shownFor)
      if (ownTurn === turn) assign(list, { loading: false, renewing: isFormer })
    }
  }

  const idOf = (row: Row) => (row as { id?: unknown }).id

  const list: PagedList<Row> = shallowReactive({
    rows: [],
    loading: false,
    renewing: false,
    loaded: false,
    ended: false,
    failed: false,
    started: 0,

    reload() {
      const asked = { ...filters() }
      const begin = (rows: Row[]) => {
        pages = 1
        endSeen = false
        shownFor = asked
        assign(list, { rows, loaded: true, ended: !rows.length, started: list.started + 1 })
      }
      return load(asked, { pageNum: 1, pageSize }, begin, true)
    },

    async refresh() {
      if (list.renewing) return list.retry()
      if (!shownFor) return list.reload()
      const renew = (rows: Row[]) => {
        // an unchanged row isn't drawn again
        const former = new Map(list.rows.map(row => [JSON.stringify(row), row]))
        list.rows = rows.map(row => former.get(JSON.stringify(row)) ?? row)
        pages = Math.max(1, Math.ceil(rows.length / pageSize))
        list.ended = !rows.length
      }
      await load(shownFor, { pageNum: 1, pageSize: pages * pageSize }, renew)
      if (endSeen) await list.more()
    },

    async more() {
      if (list.ended) return
      endSeen = true
      if (list.loading || list.renewing) return
      if (!shownFor) return list.reload()
      const append = (rows: Row[]) => {
        endSeen = false
        if (rows.length) pages++
        else list.ended = true
        // a row that has moved from one page to the next shows once
        const fresh = new Set(rows.map(row => idOf(row) ?? row))
        list.rows = [...list.rows.filter(row => !fresh.has(idOf(row) ?? row)), ...rows]
      }
      await load(shownFor, { pageNum: pages + 1, pageSize }, append)
    },

    removed(id) {
      list.rows = list.rows.filter(row => !same(idOf(row), id))
      return list.refresh()
    },

    changed(id, now) {
      list.rows = list.rows.map(row => (same(idOf(row), id) ? { ...row, ...now } : row))
    },

    retry: async () => {},

    forget() {
      turn++
      shownFor = undefined
      assign(list, { rows: [], loading: false, renewing: false, loaded: false, ended: false, failed: false })
    },
  })
  return list
}

/**
 * The rows of a drawer, from a list that is loaded as a whole. Only rows with an id can be chosen. With `choice`, they
 * belong to another choice of the form, and are read anew for the next one.
 */
export function useChoices<Row extends { id: string }>(read: () => Promise<Row[]>, choice: () => unknown = () => {}) {
  const list = usePagedList(
    inPages(async () => (await read()).filter(({ id }) => id)),
    () => ({}),
    { pageSize: 50 },
  )
  follow(choice, list)
  return list
}
