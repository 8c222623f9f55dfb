import { shallowReactive } from 'vue'
import type { PageQuery } from '@/utils/api'

type Asked<Query> = Omit<Query, keyof PageQuery>

export interface PagedList<Row> {
  rows: Row[]
  /** A page is on its way. */
  loading: boolean
  /** The first page has come at least once. */
  loaded: boolean
  /** There are no more rows. */
  ended: boolean
  /** The last page asked did not come: asking for more asks for it again. */
  failed: boolean
  /** Counts the times that the list started anew, at its top. */
  started: number
  reload(): Promise<void>
  refresh(): Promise<void>
  more(): Promise<void>
  removed(id: unknown): Promise<void>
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
export function usePagedList<Query extends PageQuery, Row extends object>(
  operation: (query: Query) => Promise<{ list?: Row[] }>,
  filters: () => Asked<Query>,
  options?: Options,
): PagedList<Row>
export function usePagedList<Query extends PageQuery, Reply, Row extends object>(
  operation: (query: Query) => Promise<Reply>,
  filters: () => Asked<Query>,
  options: RowsFrom<Reply, Row>,
): PagedList<Row>
export function usePagedList<Query extends PageQuery, Row extends object>(
  operation: (query: Query) => Promise<{ list?: Row[] }>,
  filters: () => Asked<Query>,
  { rows: rowsOf = reply => reply.list, pageSize = 10 }: Options & Partial<RowsFrom<{ list?: Row[] }, Row>> = {},
): PagedList<Row> {
  let pages = 0
  let turn = 0

  const ask = async (pageNum: number) => rowsOf(await operation({ ...filters(), pageNum, pageSize } as Query)) ?? []

  /** Runs one load. It is dropped when another one has taken its place; a failure can be asked again. */
  async function load<T>(asking: Promise<T>, take: (answer: T) => void) {
    const mine = ++turn
    list.loading = true
    list.failed = false
    try {
      const answer = await asking
      if (mine === turn) take(answer)
    } catch (failure) {
      if (mine === turn) list.failed = true
      throw failure
    } finally {
      if (mine === turn) list.loading = false
    }
  }

  const idOf = (row: Row) => (row as { id?: unknown }).id

  const list: PagedList<Row> = shallowReactive({
    rows: [],
    loading: false,
    loaded: false,
    ended: false,
    failed: false,
    started: 0,

    reload() {
      pages = 0
      return load(ask(1), rows => {
        pages = 1
        list.rows = rows
        list.loaded = true
        list.ended = !rows.length
        list.started++
      })
    },

    async refresh() {
      if (!pages) return list.reload()
      await load(Promise.all(Array.from({ length: pages }, (_, i) => ask(i + 1))), answers => {
        list.rows = answers.flat()
        list.ended = !answers.at(-1)!.length
      })
    },

    async more() {
      if (list.loading || list.ended) return
      if (!pages) return list.reload()
      await load(ask(pages + 1), rows => {
        if (rows.length) pages++
        else list.ended = true
        list.rows = [...list.rows, ...rows]
      })
    },

    async removed(id) {
      list.rows = list.rows.filter(row => idOf(row) !== id)
      await load(ask(pages), last => {
        const known = new Set(list.rows.map(idOf))
        list.rows = [...list.rows, ...last.filter(row => !known.has(idOf(row)))]
      })
    },
  })
  return list
}
