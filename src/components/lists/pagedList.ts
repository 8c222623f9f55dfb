import { shallowReactive } from 'vue'
import type { PageQuery } from '@/utils/api'
import { same } from '@/utils/codes'

type Asked<Query> = Omit<Query, keyof PageQuery>

export interface PagedList<Row> {
  rows: Row[]
  /** Rows are on their way. */
  loading: boolean
  /** The rows on show are about to give way to the first page of others. */
  renewing: boolean
  /** The first page has come at least once. */
  loaded: boolean
  /** There are no more rows. */
  ended: boolean
  /** What was asked last did not come: `retry` asks for it again. */
  failed: boolean
  /** Counts the times that the list started anew, at its top. */
  started: number
  reload(): Promise<void>
  refresh(): Promise<void>
  more(): Promise<void>
  removed(id: unknown): Promise<void>
  retry(): Promise<void>
}

interface Options {
  pageSize?: number
}

/** For a reply that doesn't carry its rows as `list`. */
interface RowsFrom<Reply, Row> extends Options {
  rows: (reply: Reply) => Row[] | null | undefined
}

/**
 * A list that comes in pages. `reload` starts at page 1 and the top; `refresh` asks the pages on show
 * again and keeps the place, as after an event or on coming back; `removed` takes out a row that is gone.
 * A reply that belongs to former filters is dropped.
 */
export function usePagedList<Query extends PageQuery, Reply, Row extends object>(
  operation: (query: Query) => Promise<Reply>,
  filters: () => Asked<Query>,
  options: RowsFrom<Reply, Row>,
): PagedList<Row>
export function usePagedList<Query extends PageQuery, Row extends object>(
  operation: (query: Query) => Promise<{ list?: Row[] }>,
  filters: () => Asked<Query>,
  options?: Options,
): PagedList<Row>
export function usePagedList<Query extends PageQuery, Row extends object>(
  operation: (query: Query) => Promise<{ list?: Row[] }>,
  filters: () => Asked<Query>,
  { rows: rowsOf = reply => reply.list, pageSize = 10 }: Options & Partial<RowsFrom<{ list?: Row[] }, Row>> = {},
): PagedList<Row> {
  let pages = 0
  let turn = 0

  const ask = async (pageNum: number) => rowsOf(await operation({ ...filters(), pageNum, pageSize } as Query)) ?? []

  /** Runs one load. It is dropped when another one has taken its place; after a failure it can be run again. */
  async function load<T>(asking: () => Promise<T>, take: (answer: T) => void, renewing = false) {
    const mine = ++turn
    Object.assign(list, { loading: true, renewing, failed: false, retry: () => load(asking, take, renewing) })
    try {
      const answer = await asking()
      if (mine === turn) take(answer)
    } catch (failure) {
      if (mine === turn) list.failed = true
      throw failure
    } finally {
      if (mine === turn) Object.assign(list, { loading: false, renewing: false })
    }
  }

  const idOf = (row: Row) => (row as { id?: unknown }).id

  /** Rows that came in meanwhile push known ones onto the next page: each shows once, where it was. */
  const join = (...parts: Row[][]) => [...new Map(parts.flat().map(row => [idOf(row) ?? row, row])).values()]

  const list: PagedList<Row> = shallowReactive({
    rows: [],
    loading: false,
    renewing: false,
    loaded: false,
    ended: false,
    failed: false,
    started: 0,

    reload() {
      pages = 0
      const begin = (rows: Row[]) => {
        pages = 1
        list.rows = rows
        list.loaded = true
        list.ended = !rows.length
        list.started++
      }
      return load(() => ask(1), begin, true)
    },

    async refresh() {
      if (!pages) return list.reload()
      const asking = () => Promise.all(Array.from({ length: pages }, (_, i) => ask(i + 1)))
      await load(asking, parts => {
        list.rows = join(...parts)
        list.ended = !parts.at(-1)!.length
      })
    },

    async more() {
      if (list.loading || list.ended) return
      if (!pages) return list.reload()
      const append = (rows: Row[]) => {
        if (rows.length) pages++
        else list.ended = true
        list.rows = join(list.rows, rows)
      }
      await load(() => ask(pages + 1), append)
    },

    async removed(id) {
      list.rows = list.rows.filter(row => !same(idOf(row), id))
      if (!pages) return list.reload()
      await load(
        () => ask(pages),
        last => (list.rows = join(list.rows, last)),
      )
    },

    retry: async () => {},
  })
  return list
}
