import { shallowReactive } from 'vue'
import type { PageQuery } from '@/records/record'
import { same } from '@/utils/codes'
import { assign } from '@/utils/fields'

type Asked<Query> = Omit<Query, keyof PageQuery>

export interface PagedList<Row> {
  rows: Row[]
  /** Rows are on their way. */
  loading: boolean
  /** The rows on show are about to give way to the first page of others, or would have if that had come. */
  renewing: boolean
  /** The first page has come at least once. */
  loaded: boolean
  /** There are no more rows. */
  ended: boolean
  /** What was asked last did not come: `retry` asks for it again. */
  failed: boolean
  /** Counts the times that the list started anew, at its top. */
  started: number
  /** Whoever draws the list says which rows are in view, `end` not included. Until then, all are. */
  see(from: number, end: number): Promise<void>
  reload(): Promise<void>
  refresh(): Promise<void>
  more(): Promise<void>
  removed(id: unknown): Promise<void>
  /** Shows what has become of a row in its place, also under the tab of its former state. */
  changed(id: unknown, now: Partial<Row>): void
  retry(): Promise<void>
  /** Drops the rows, which were for somebody else's eyes. */
  forget(): void
}

interface Options<Reply> {
  pageSize?: number
  /** Gets each reply that counts, for what comes beside the rows. */
  told?: (reply: Reply) => void
}

/** Reads a list that comes whole, and hands it out by pages: a long one is on show at once. */
export function inPages<Row>(read: () => Promise<Row[]>) {
  let all = Promise.resolve<Row[]>([])
  return async ({ pageNum, pageSize }: PageQuery) => {
    if (pageNum === 1) all = read()
    return { list: (await all).slice((pageNum - 1) * pageSize, pageNum * pageSize) }
  }
}

/** For a reply that doesn't carry its rows as `list`. */
interface RowsFrom<Reply, Row> extends Options<Reply> {
  rows: (reply: Reply) => Row[] | null | undefined
}

/**
 * A list that comes in pages. `reload` starts at page 1 and the top; `refresh` keeps the place, as after an event
 * or on coming back: it asks again for the pages in view, and for the others when they come into view. `removed`
 * takes out a row that is gone. A reply that belongs to former filters is dropped.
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
  /** The user came to the end while the last load was on its way. */
  let endSeen = false
  /** What the rows on show were asked with. */
  let shownFor = ''
  const question = () => JSON.stringify(filters())
  let view = { from: 0, end: Infinity }
  /** Pages that were not in view when the list was refreshed. */
  const old = new Set<number>()
  /** On which page a row came last. */
  const pageOf = new Map<unknown, number>()

  async function ask(pageNum: number) {
    const mine = turn
    const reply = await operation({ ...filters(), pageNum, pageSize } as Query)
    if (mine === turn) told?.(reply)
    return rowsOf(reply) ?? []
  }

  /** Runs one load. It is dropped when another one has taken its place; after a failure it can be run again. */
  async function load<T>(asking: () => Promise<T>, take: (answer: T) => void, renewing = false) {
    const mine = ++turn
    assign(list, { loading: true, renewing, failed: false, retry: () => load(asking, take, renewing) })
    try {
      const answer = await asking()
      if (mine === turn) take(answer)
    } catch (failure) {
      if (mine === turn) list.failed = true
      throw failure
    } finally {
      // under another tab or search text, the former rows don't pass for its own
      const isFormer = renewing && list.failed && question() !== shownFor
      if (mine === turn) assign(list, { loading: false, renewing: isFormer })
    }
    if (mine === turn) await catchUp()
  }

  const idOf = (row: Row) => (row as { id?: unknown }).id
  const keyOf = (row: Row) => idOf(row) ?? row
  const pageWith = (row: Row) => pageOf.get(keyOf(row)) ?? 1

  /** Puts the rows of a page in their place. Rows move between pages: each shows once, where it came last. */
  function put(page: number, rows: Row[]) {
    const fresh = new Map(rows.map(row => [keyOf(row), row]))
    for (const key of fresh.keys()) pageOf.set(key, page)
    const others = list.rows.filter(row => !fresh.has(keyOf(row)))
    list.rows = [...others, ...fresh.values()].sort((a, b) => pageWith(a) - pageWith(b))
  }

  /** Reads these pages again. An empty one is past the end. */
  async function readAgain(numbers: number[]) {
    let atEnd = false
    endSeen = false
    await load(
      () => Promise.all(numbers.map(ask)),
      parts => {
        const empty = numbers.find((_, i) => !parts[i].length) ?? Infinity
        list.rows = list.rows.filter(row => pageWith(row) < empty && !numbers.includes(pageWith(row)))
        numbers.forEach((page, i) => page < empty && put(page, parts[i]))
        for (const page of old) if (page >= empty || numbers.includes(page)) old.delete(page)
        if (empty <= pages) pages = Math.max(empty - 1, 1)
        list.ended = empty < Infinity
        atEnd = endSeen
      },
    )
    if (atEnd) await list.more()
  }

  const inView = () => [...new Set(list.rows.slice(view.from, view.end).map(pageWith))]

  /** Reads what has come into view since the list was refreshed. */
  async function catchUp() {
    const due = inView().filter(page => old.has(page))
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
      let asked = ''
      const begin = (rows: Row[]) => {
        pages = 1
        shownFor = asked
        old.clear()
        pageOf.clear()
        list.rows = []
        put(1, rows)
        list.loaded = true
        list.ended = !rows.length
        list.started++
      }
      const askAnew = () => {
        asked = question()
        return ask(1)
      }
      return load(askAnew, begin, true)
    },

    async refresh() {
      if (!pages) return list.reload()
      for (let page = 1; page <= pages; page++) old.add(page)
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
      old.clear()
      pageOf.clear()
      assign(list, { rows: [], loading: false, renewing: false, loaded: false, ended: false, failed: false })
    },
  })
  return list
}

/** What a drawer offers to choose from: a list that comes whole. Only what has an id can be chosen. */
export function useChoices<Row extends { id: string }>(read: () => Promise<Row[]>) {
  const list = usePagedList(
    inPages(async () => (await read()).filter(({ id }) => id)),
    () => ({}),
    { pageSize: 50 },
  )
  void list.reload()
  return list
}
