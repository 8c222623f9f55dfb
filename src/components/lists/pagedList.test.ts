// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import type { PageQuery } from '@/records/record'
import { type PagedList, usePagedList } from './pagedList'

interface Query extends PageQuery {
  kind: string
}
interface Row {
  id: string
}

/** A list with two rows a page. The test answers its calls. */
function listOf(rows: Record<string, number>) {
  // The tests switch tabs by changing `kind` in this object, which the list gets through a
  // function. It starts as the first key of `rows`.
  const filters = { kind: Object.keys(rows)[0] }
  const all = Object.fromEntries(
    Object.entries(rows).map(([kind, n]) => [
      kind,
      Array.from({ length: n }, (_, i): Row => ({ id: `${kind}${i + 1}` })),
    ]),
  )
  // The calls not yet answered, oldest first. A test that answers or fails one by `pop` or
  // `splice` also takes it out, so that `settle` doesn't meet it again.
  const calls: { page: number; answer(): void; fail(): void }[] = []
  const find = ({ kind, pageNum, pageSize }: Query) =>
    new Promise<{ list: Row[] }>((resolve, reject) =>
      calls.push({
        page: pageNum,
        // The rows are cut when the answer is given, so a change to `all` after the call still
        // shows. The kind is the one asked for: with two rows a page, page 2 is `slice(2, 4)`.
        answer: () => resolve({ list: all[kind].slice((pageNum - 1) * pageSize, pageNum * pageSize) }),
        fail: () => reject(new Error('no network')),
      }),
    )
  const onReply = vi.fn()
  const list = usePagedList(find, () => filters, { pageSize: 2, onReply })
  /** Answers all open calls. */
  const settle = async (asked: Promise<unknown>) => {
    // Only the calls open at this moment are answered. One that is made in response stays in
    // `calls` for the test to handle.
    for (const { answer } of calls.splice(0)) answer()
    await asked
  }
  return { list, filters, all, calls, settle, onReply }
}

const shows = (list: PagedList<Row>) => list.rows.map(({ id }) => id).join(' ')

test('a list loads page after page, until an empty one', async () => {
  const { list, settle, calls, onReply } = listOf({ a: 3 })
  await settle(list.reload())
  expect(list).toMatchObject({ loaded: true, ended: false, started: 1 })
  const second = list.more()
  // Asked again while page 2 is under way, the list makes no second call.
  void list.more()
  expect(calls).toHaveLength(1)
  await settle(second)
  expect(shows(list)).toBe('a1 a2 a3')
  // Page 3 is `slice(4, 6)` of three rows, thus empty, and that ends the list.
  await settle(list.more())
  expect(list.ended).toBe(true)
  await list.more()
  expect(calls).toHaveLength(0)
  // later pages can lack the totals
  expect(onReply).toHaveBeenCalledTimes(1)
})

test('a late reply to earlier filters is dropped', async () => {
  const { list, filters, calls } = listOf({ a: 2, b: 2 })
  const former = list.reload()
  filters.kind = 'b'
  const latter = list.reload()
  calls[1].answer()
  await latter
  // This call was made for 'a' and still brings a1 and a2, though the filter is 'b' by now.
  calls[0].answer()
  await former
  expect(shows(list)).toBe('b1 b2')
  expect(list.loading).toBe(false)
})

test('when another tab fails to load, the rows of the last one stay marked as outdated', async () => {
  const { list, filters, calls, settle } = listOf({ a: 2, b: 1 })
  await settle(list.reload())
  // A failed reload of the same tab leaves its rows valid. After the switch to 'b', the rows of
  // 'a' are still on show, so `renewing` has to stay true until a retry succeeds.
  for (const [kind, renewing] of [
    ['a', false],
    ['b', true],
  ] as const) {
    filters.kind = kind
    const failing = list.reload()
    calls.pop()!.fail()
    await expect(failing).rejects.toThrow()
    expect([shows(list), list.renewing]).toEqual(['a1 a2', renewing])
  }
  await settle(list.retry())
  expect([shows(list), list.renewing]).toEqual(['b1', false])
})

test('after a failed call, the rows stay, and the call can be repeated', async () => {
  const { list, calls, settle } = listOf({ a: 4 })
  await settle(list.reload())
  // A retry repeats the call that failed: page 2 is added to the rows, while the reload starts
  // over from page 1 and leaves two of the four rows.
  for (const [ask, page, rows] of [
    [list.more, 2, 'a1 a2 a3 a4'],
    [list.reload, 1, 'a1 a2'],
  ] as const) {
    const before = shows(list)
    const failing = ask()
    calls.pop()!.fail()
    await expect(failing).rejects.toThrow()
    expect(list).toMatchObject({ failed: true, loading: false })
    expect(shows(list)).toBe(before)
    const again = list.retry()
    expect(calls[0].page).toBe(page)
    await settle(again)
    expect(list.failed).toBe(false)
    expect(shows(list)).toBe(rows)
  }
})

// Each change is made with four of six rows on show. In the last case, 'new' pushes a4 to the
// fifth place, so page 3 brings a4 and a5, and a4 must not show twice.
test.each<[string, (rows: Row[]) => void, 'refresh' | 'removed' | 'more', string]>([
  ['a refresh reads the pages on show again', rows => void (rows[3] = { id: 'new' }), 'refresh', 'a1 a2 a3 new'],
  ['a row that has gone gives way to the next one', rows => void rows.splice(1, 1), 'removed', 'a1 a3 a4 a5'],
  [
    'a row that moved onto the next page shows once',
    rows => void rows.unshift({ id: 'new' }),
    'more',
    'a1 a2 a3 a4 a5',
  ],
])('%s, and the list keeps its place', async (_, change, then, rows) => {
  const { list, all, settle } = listOf({ a: 6 })
  await settle(list.reload())
  await settle(list.more())
  change(all.a)
  await settle(then === 'removed' ? list.removed('a2') : list[then]())
  expect(shows(list)).toBe(rows)
  // Only the first load counts as a start; refreshing, removing and loading more leave the number
  // alone.
  expect(list.started).toBe(1)
})

test('a refresh reads all rows on show at once, for the filters with which they were loaded', async () => {
  const { list, filters, all, calls, settle } = listOf({ a: 9, b: 1 })
  await settle(list.reload())
  for (let page = 2; page <= 4; page++) await settle(list.more())
  const [first] = list.rows
  // typed, but not searched for
  filters.kind = 'b'
  all.a.splice(1, 1)
  // With a2 gone, index 5 is the former a7, so the eight rows on show become a1 a3 a4 a5 a6 new a8
  // a9.
  all.a[5] = { id: 'new' }
  const refreshed = list.refresh()
  expect(calls).toHaveLength(1)
  // the user scrolls to the end meanwhile
  void list.more()
  calls.pop()!.answer()
  // The `more` asked for during the refresh isn't lost: it follows the reply and goes on with page
  // 5, after the four pages on show.
  await vi.waitFor(() => expect(calls.map(({ page }) => page)).toEqual([5]))
  expect(shows(list)).toBe('a1 a3 a4 a5 a6 new a8 a9')
  // an unchanged row isn't drawn again
  expect(list.rows[0]).toBe(first)
  await settle(refreshed)
  expect(list.ended).toBe(true)
})

test('a list that has become shorter ends after its last row', async () => {
  const { list, all, settle } = listOf({ a: 6 })
  await settle(list.reload())
  await settle(list.more())
  await settle(list.more())
  all.a.splice(2)
  await settle(list.refresh())
  expect(shows(list)).toBe('a1 a2')
  await settle(list.more())
  expect(list.ended).toBe(true)
})

/** Equal numbers from 0 to 1 in each run, so that a failure can be repeated. */
const chances = (seed: number) => () => (seed = (seed * 16807) % 2147483647) / 2147483647

test('whatever is tapped while calls fail or come late, rows of a former tab never pass for those of the present one', async () => {
  // The run is the seed. It starts at 1 because a seed of 0 would give nothing but zeros.
  for (let run = 1; run <= 300; run++) {
    const { list, filters, calls } = listOf({ a: 7, b: 3, c: 1 })
    const chance = chances(run)
    const steps = ['reload']
    const take = (step: string) => {
      steps.push(step)
      if (step === 'a' || step === 'b' || step === 'c') filters.kind = step
      const act = step === 'refresh' || step === 'more' ? list[step] : list.reload
      // Failed calls reject here by design; without the catch, the unhandled rejections would fail
      // the run.
      act().catch(() => {})
    }
    take(filters.kind)
    for (let i = 0; i < 25; i++) {
      // Takes out one open call at random in about 60% of the rounds. Otherwise, or with no call
      // open, `call` is undefined and a new step is taken instead.
      const call = calls.splice(Math.floor(chance() * calls.length), chance() < 0.6 ? 1 : 0).at(0)
      if (call && chance() < 0.3) call.fail()
      else if (call) call.answer()
      else take(['a', 'b', 'c', 'refresh', 'refresh', 'more', 'more'][Math.floor(chance() * 7)])
      // Lets all promise callbacks that are due run first, so that the check sees the list at
      // rest.
      await new Promise(resolve => setImmediate(resolve))
      // The first letter of an id is its kind. Rows of another kind may be on show only while
      // `renewing` marks them.
      const isFormer = list.rows.some(({ id }) => id[0] !== filters.kind)
      expect(isFormer && !list.renewing, `former rows after ${steps.join()} in run ${run}`).toBe(false)
    }
    // in the end all goes well, and the user scrolls down
    for (take('refresh'); !list.ended || list.loading; await new Promise(resolve => setImmediate(resolve))) {
      // From here on no call fails. Each round answers what is open and asks for more once the
      // list is idle, until it has ended.
      for (const { answer } of calls.splice(0)) answer()
      await new Promise(resolve => setImmediate(resolve))
      if (!list.loading) take('more')
    }
    expect(shows(list), `the rows after ${steps.join()} in run ${run}`).toBe(
      { a: 'a1 a2 a3 a4 a5 a6 a7', b: 'b1 b2 b3', c: 'c1' }[filters.kind],
    )
  }
})
