import { shallowReactive } from 'vue'
import { assign } from '@/utils/fields'

/** What the back-end told last. */
export interface Reply<T> {
  value?: T
  /** An answer has come: what was known before it, from a list, may be less. */
  whole: boolean
  loading: boolean
  /** The last call did not come through. */
  failed: boolean
  read(): Promise<void>
  forget(): void
}

/** Asks again and again, and keeps the last answer: one that was overtaken is dropped, a failure changes nothing. */
export function useReply<T>(ask: () => Promise<T>, known?: T): Reply<T> {
  let turn = 0
  const reply: Reply<T> = shallowReactive({
    value: known,
    whole: false,
    loading: false,
    failed: false,

    async read() {
      const mine = ++turn
      assign(reply, { loading: true, failed: false })
      try {
        const value = await ask()
        if (mine === turn) assign(reply, { value, whole: true })
      } catch (failure) {
        if (mine === turn) reply.failed = true
        throw failure
      } finally {
        if (mine === turn) reply.loading = false
      }
    },

    forget() {
      turn++
      assign(reply, { value: undefined, whole: false, loading: false, failed: false })
    },
  })
  return reply
}

/** The record that a detail shows: at once what its list knows of it, and then all of it. An empty reply changes nothing. */
export function useDetail<Whole extends object>(
  read: () => Promise<Whole | undefined>,
  known?: Whole,
): Reply<Whole | undefined> {
  const detail: Reply<Whole | undefined> = useReply(async () => (await read()) ?? detail.value, known)
  void detail.read()
  return detail
}
