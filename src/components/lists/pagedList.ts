import { shallowReactive } from 'vue'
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
  /** Grows each time the list starts anew at its top. */
  started: number
  /**
   * Tells the list which rows are in view: those before `end`, beginning with `from`. Until then, all count as visible.
   */
  see(from: number, end: number): Promise<void>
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
  /** Gets each reply that counts, for what it holds besides the rows. */
  told?: (reply: Reply) => void
}

/** Splits a list that the back-end sends as a whole into pages, so that its first rows show at once. */
export function inPages<Row>(read: () => Promise<Row[]>) {
  let all = Promise.resolve<Row[]>([])
  return async ({ pageNum, pageSize }: PageQuery) => {
    if (pageNum === 1) all = read()
    return { list: (await all).slice((pageNum - 1) * pageSize, pageNum * pageSize) }
  }
}

/** For replies that don't have their rows in `list`. */
interface RowsFrom<Reply, Row> extends Options<Reply> {
  rows: (reply: Reply) => Row[] | null | undefined
}

/**
 * A list that is loaded page by page. `reload` starts at the top with page 1. `refresh` keeps the place, for example
 * after an event: it reads the visible pages again, and the others when the user scrolls there. `removed` takes out a
 * row that is gone. Replies to earlier filters are dropped.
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
  { rows: rowsOf = reply => reply.list, pageSize = 10, told }: Partial<RowsFrom<{ list?: Row[] }, Row>> = {},
): PagedList<Row> {
  let pages = 0
  let turn = 0
  /** The user has scrolled to the end while a call was under way. */
  let endSeen = false
  /** The filters with which the rows were loaded. */
  let shownFor = ''
  const question = () => JSON.stringify(filters())
  let view = { from: 0, end: Infinity }
  /** Pages that were out of view at the last refresh, and have to be read again. */
  const outdatedPages = new Set<number>()
  /** The page on which each row came last. */
  const pageOf = new Map<unknown, number>()

  async function ask(pageNum: number) {
    const ownTurn = turn
    const reply = await operation({ ...filters(), pageNum, pageSize } as Query)
    if (ownTurn === turn) told?.(reply)
    return rowsOf(reply) ?? []
  }

  /** Makes one call. If another call starts meanwhile, its answer is dropped. After a failure, `retry` repeats it. */
  async function load<T>(asking: () => Promise<T>, take: (answer: T) => void, renewing = false) {
    const ownTurn = ++turn
    assign(list, { loading: true, renewing, failed: false, retry: () => load(asking, take, renewing) })
    try {
      const answer = await asking()
      if (ownTurn === turn) take(answer)
    } catch (failure) {
      if (ownTurn === turn) list.failed = true
      throw failure
    } finally {
      // after a failure under another tab or search text, the old rows stay marked as outdated
      const isFormer = renewing && list.failed && question() !== shownFor
      if (ownTurn === turn) assign(list, { loading: false, renewing: isFormer })
    }
    if (ownTurn === turn) await catchUp()
  }

  const idOf = (row: Row) => (row as { id?: unknown }).id
  const keyOf = (row: Row) => idOf(row) ?? row
  const pageWith = (row: Row) => pageOf.get(keyOf(row)) ?? 1

  /** Puts the rows of a page in their place. A row that has moved from one page to another shows only once. */
  function put(page: number, rows: Row[]) {
    const fresh = new Map(rows.map(row => [keyOf(row), row]))
    for (const key of fresh.keys()) pageOf.set(key, page)
    const others = list.rows.filter(row => !fresh.has(keyOf(row)))
    list.rows = [...others, ...fresh.values()].sort((a, b) => pageWith(a) - pageWith(b))
  }

  /** Reads these pages again. An empty page means that the list ends before it. */
  async function readAgain(numbers: number[]) {
    let atEnd = false
    endSeen = false
    await load(
      () => Promise.all(numbers.map(ask)),
      parts => {
        const empty = numbers.find((_, i) => !parts[i].length) ?? Infinity
        list.rows = list.rows.filter(row => pageWith(row) < empty && !numbers.includes(pageWith(row)))
        numbers.forEach((page, i) => page < empty && put(page, parts[i]))
        for (const page of outdatedPages) if (page >= empty || numbers.includes(page)) outdatedPages.delete(page)
        if (empty <= pages) pages = Math.max(empty - 1, 1)
        list.ended = empty < Infinity
        atEnd = endSeen
      },
    )
    if (atEnd) await list.more()
  }

  const inView = () => [...new Set(list.rows.slice(view.from, view.end).map(pageWith))]

  /** Reads the visible pages that haven't been read since the refresh. */
  async function catchUp() {
    const due = inView().filter(page => outdatedPages.has(page))
    if (due.length && !list.loading && !list.failed) await readAgain(due)
  }

  const list: PagedList<Row> = shallowReactive({
    rows: [],
    loading: false,
    renewing: false,
    loaded: false,
    ended: false,
    failed: false,
    started: 0,

    see(from, end) {
      view = { from, end }
      return catchUp()
    },

    reload() {
      pages = 0
      let askedFilters = ''
      const begin = (rows: Row[]) => {
        pages = 1
        shownFor = askedFilters
        outdatedPages.clear()
        pageOf.clear()
        list.rows = []
        put(1, rows)
        list.loaded = true
        list.ended = !rows.length
        list.started++
      }
      const askAnew = () => {
        askedFilters = question()
        return ask(1)
      }
      return load(askAnew, begin, true)
    },

    async refresh() {
      if (!pages) return list.reload()
      for (let page = 1; page <= pages; page++) outdatedPages.add(page)
      const due = inView()
      await readAgain(due.length ? due : [1])
    },

    async more() {
      endSeen = true
      if (list.loading || list.ended) return
      if (!pages) return list.reload()
      const append = (rows: Row[]) => {
        if (rows.length) put(++pages, rows)
        else list.ended = true
      }
      await load(() => ask(pages + 1), append)
    },

    async removed(id) {
      list.rows = list.rows.filter(row => !same(idOf(row), id))
      if (!pages) return list.reload()
      await load(
        () => ask(pages),
        last => put(pages, last),
      )
    },

    changed(id, now) {
      list.rows = list.rows.map(row => (same(idOf(row), id) ? { ...row, ...now } : row))
    },

    retry: async () => {},

    forget() {
      turn++
      pages = 0
      outdatedPages.clear()
      pageOf.clear()
      assign(list, { rows: [], loading: false, renewing: false, loaded: false, ended: false, failed: false })
    },
  })
  return list
}

/** The rows of a drawer, from a list that is loaded as a whole. Only rows with an id can be chosen. */
export function useChoices<Row extends { id: string }>(read: () => Promise<Row[]>) {
  const list = usePagedList(
    inPages(async () => (await read()).filter(({ id }) => id)),
    () => ({}),
    { pageSize: 50 },
  )
  void list.reload()
  return list
}
