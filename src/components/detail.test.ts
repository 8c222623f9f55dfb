/*
 * Holds back the replies of a detail to check which of them it takes. `detailOf` stores one
 * `resolve` and `reject` for each read. As `useDetail` reads at once, `replies[0]` belongs to its
 * own first load, and the later entries belong to the `load` calls in their order.
 */
import { expect, test } from 'vitest'
import { useDetail } from './detail'

interface Trip {
  code: string
}

/** A detail whose replies come when the test says so. */
function detailOf(known?: Trip) {
  const replies: { resolve(trip: Trip | null): void; reject(failure: Error): void }[] = []
  const detail = useDetail(
    () => new Promise<Trip | null>((resolve, reject) => replies.push({ resolve, reject })),
    known,
  )
  return { detail, replies }
}

test('what the list knows shows until the whole has come, and an empty reply changes nothing', async () => {
  const { detail, replies } = detailOf({ code: 'known' })
  expect(detail).toMatchObject({ record: { code: 'known' }, whole: false, loading: true })
  const again = detail.load()
  replies[1].resolve({ code: 'whole' })
  await again
  expect(detail).toMatchObject({ record: { code: 'whole' }, whole: true, loading: false })
  // This reply belongs to turn 1, which was overtaken, so 'late' never reaches `record`.
  replies[0].resolve({ code: 'late' })
  const empty = detail.load()
  replies[2].resolve(null)
  await empty
  expect(detail.record).toEqual({ code: 'whole' })
})

test('a failure leaves what shows, and can be asked again', async () => {
  const { detail, replies } = detailOf({ code: 'known' })
  replies[0].resolve(null)
  const failing = detail.load()
  replies[1].reject(new Error('no network'))
  await expect(failing).rejects.toThrow()
  expect(detail).toMatchObject({ record: { code: 'known' }, failed: true, loading: false })
  const again = detail.load()
  // `load` clears `failed` before it waits, so this holds while the reply is still out.
  expect(detail.failed).toBe(false)
  replies[2].resolve({ code: 'whole' })
  await again
  expect(detail.whole).toBe(true)
})
