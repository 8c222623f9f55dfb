import { shallowReactive, watch } from 'vue'
import { assign } from '@/utils/fields'
import { wasRefused } from '@/utils/request'

/** The last answer of the back-end, and whether another one is on its way. */
export interface Reply<T> {
  value?: T
  /** The back-end has answered. Until then, `value` may be what a list knows: less than the whole record. */
  whole: boolean
  loading: boolean
  /** The last call has failed. */
  failed: boolean
  /** The words with which the back-end has refused it, such as that the record is gone. */
  refusal?: string
  read(): Promise<void>
  /** Waits for a call that is under way, and for another one that has taken its place. One that has failed is repeated. */
  ready(): Promise<void>
  /** Drops the value and any answer under way. A value known from a list can replace it. */
  forget(known?: T): void
}

/** Reads a value as often as needed. Only the answer to the last call counts, and a failure changes nothing. */
export function useReply<T>(ask: () => Promise<T>, known?: T): Reply<T> {
  let turn = 0
  let last: Promise<void> | undefined
  const reply: Reply<T> = shallowReactive({
    value: known,
    whole: false,
    loading: false,
    failed: false,

    read: () => (last = read()),
    async ready() {
      if (reply.failed) await reply.read()
      while (reply.loading) await last
    },

    forget(known) {
      turn++
      assign(reply, { value: known, whole: false, loading: false, failed: false })
    },
  })
  async function read() {
    const ownTurn = ++turn
    assign(reply, { loading: true, failed: false })
    try {
      const value = await ask()
      if (ownTurn === turn) assign(reply, { value, whole: true })
    } catch (failure) {
      if (ownTurn === turn) assign(reply, { failed: true, refusal: wasRefused(failure) ? failure.message : undefined })
      throw failure
    } finally {
      if (ownTurn === turn) reply.loading = false
    }
  }
  return reply
}

/**
 * Reads what belongs to a choice, such as the tanks of a station, also after each other choice. What belonged to the
 * former one is forgotten at once, so that it can't be taken any more:
 *
 *   follow(() => form.stationId, tanks)
 */
export function follow(
  choice: () => unknown,
  list: { forget(): void } & ({ read(): Promise<void> } | { reload(): Promise<void> }),
) {
  const renew = () => {
    list.forget()
    void ('read' in list ? list.read() : list.reload())
  }
  watch(choice, renew, { immediate: true, flush: 'sync' })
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
