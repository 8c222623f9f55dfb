import { shallowReactive } from 'vue'
import { assign } from '@/utils/fields'

/** The last answer of the back-end, and whether another one is on its way. */
export interface Reply<T> {
  value?: T
  /** The back-end has answered. Until then, `value` may be what a list knows: less than the whole record. */
  whole: boolean
  loading: boolean
  /** The last call has failed. */
  failed: boolean
  read(): Promise<void>
  /** Drops the value and any answer under way. A value known from a list can replace it. */
  forget(known?: T): void
}

/** Reads a value as often as needed. Only the answer to the last call counts, and a failure changes nothing. */
export function useReply<T>(ask: () => Promise<T>, known?: T): Reply<T> {
  let turn = 0
  const reply: Reply<T> = shallowReactive({
    value: known,
    whole: false,
    loading: false,
    failed: false,

    async read() {
      const ownTurn = ++turn
      assign(reply, { loading: true, failed: false })
      try {
        const value = await ask()
        if (ownTurn === turn) assign(reply, { value, whole: true })
      } catch (failure) {
        if (ownTurn === turn) reply.failed = true
        throw failure
      } finally {
        if (ownTurn === turn) reply.loading = false
      }
    },

    forget(known) {
      turn++
      assign(reply, { value: known, whole: false, loading: false, failed: false })
    },
  })
  return reply
}

/** The record of a detail: first what its list knows, then the whole record. An empty reply changes nothing. */
export function useDetail<Whole extends object>(
  read: () => Promise<Whole | undefined>,
  known?: Whole,
): Reply<Whole | undefined> {
  const detail: Reply<Whole | undefined> = useReply(async () => (await read()) ?? detail.value, known)
  void detail.read()
  return detail
}
