// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { useDetail, useReply } from './reply'

test('the answer to the newest question counts: a late one is dropped, and a failure changes nothing', async () => {
  // Calls are kept in the order in which they were asked, so `asked[1]` belongs to the second
  // `read`, and the test can settle them in any order.
  const asked: { resolve(value: string): void; reject(failure: Error): void }[] = []
  const reply = useReply(() => new Promise<string>((resolve, reject) => asked.push({ resolve, reject })))

  const [first, second] = [reply.read(), reply.read()]
  asked[1].resolve('new')
  await second
  // This answer belongs to turn 1 while the reply is at turn 2, so it sets nothing, though its
  // promise still resolves.
  asked[0].resolve('old')
  await first
  expect(reply.value).toBe('new')

  const third = reply.read()
  asked[2].reject(new Error('lost'))
  // The caller still gets the failure; only the value is left as it was.
  await expect(third).rejects.toThrow('lost')
  expect(reply).toMatchObject({ value: 'new', failed: true })

  const fourth = reply.read()
  // Raises the turn, so the answer to the fourth call no longer matches when it comes.
  reply.forget()
  asked[3].resolve("a former user's")
  await fourth
  expect(reply).toMatchObject({ value: undefined, failed: false })
})

interface Trip {
  code: string
}

/** A detail whose replies the test sends itself. */
function detailOf(known?: Trip) {
  const replies: { resolve(trip: Trip | undefined): void; reject(failure: Error): void }[] = []
  const detail = useDetail(
    () => new Promise<Trip | undefined>((resolve, reject) => replies.push({ resolve, reject })),
    known,
  )
  return { detail, replies }
}

test('a detail shows what the list knows until the whole record arrives, and ignores an empty reply', async () => {
  const { detail, replies } = detailOf({ code: 'known' })
  // `useDetail` has already begun to read by itself: `replies[0]` is that call, and the `read`
  // below is `replies[1]`.
  expect(detail).toMatchObject({ value: { code: 'known' }, whole: false, loading: true })
  const again = detail.read()
  replies[1].resolve({ code: 'whole' })
  await again
  expect(detail).toMatchObject({ value: { code: 'whole' }, whole: true, loading: false })
  replies[0].resolve({ code: 'late' })
  const empty = detail.read()
  // An empty reply is replaced by the value that stands there, so the record isn't wiped.
  replies[2].resolve(undefined)
  await empty
  expect(detail.value).toEqual({ code: 'whole' })
})

test('after a failure the detail still shows the record, and can read it again', async () => {
  const { detail, replies } = detailOf({ code: 'known' })
  replies[0].resolve(undefined)
  // Begins before the empty reply above is handled, which makes that one outdated; the failure
  // belongs to the newest call.
  const failing = detail.read()
  replies[1].reject(new Error('no network'))
  await expect(failing).rejects.toThrow()
  expect(detail).toMatchObject({ value: { code: 'known' }, failed: true, loading: false })
  const again = detail.read()
  // The mark is cleared as soon as the call starts, before any reply.
  expect(detail.failed).toBe(false)
  replies[2].resolve({ code: 'whole' })
  await again
  expect(detail.whole).toBe(true)
})
