import { shallowReactive } from 'vue'

/** What the back-end told last. */
export interface Reply<T> {
  value?: T
  /** The last call did not come through. */
  failed: boolean
  read(): Promise<void>
  forget(): void
}

/** Asks again and again, and keeps the last answer: one that was overtaken is dropped, a failure changes nothing. */
export function useReply<T>(ask: () => Promise<T>): Reply<T> {
  let turn = 0
  const reply: Reply<T> = shallowReactive({
    value: undefined,
    failed: false,

    async read() {
      const mine = ++turn
      reply.failed = false
      try {
        const value = await ask()
        if (mine === turn) reply.value = value
      } catch (failure) {
        if (mine === turn) reply.failed = true
        throw failure
      }
    },

    forget() {
      turn++
      reply.value = undefined
    },
  })
  return reply
}
