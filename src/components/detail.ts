import { shallowReactive } from 'vue'

export interface Detail<Whole extends object> {
  record?: Whole
  /** The whole record has come, not only what its list knows. */
  whole: boolean
  loading: boolean
  /** What was asked last did not come: `load` asks for it again. */
  failed: boolean
  load(): Promise<void>
}

/**
 * The record that a detail shows: at once what its list knows of it, and then all of it. An empty reply
 * changes nothing, and one that was overtaken is dropped.
 */
export function useDetail<Whole extends object>(read: () => Promise<Whole | null>, known?: Whole): Detail<Whole> {
  let turn = 0

  const detail: Detail<Whole> = shallowReactive({
    record: known,
    whole: false,
    loading: false,
    failed: false,

    async load() {
      const mine = ++turn
      Object.assign(detail, { loading: true, failed: false })
      try {
        const record = await read()
        if (record && mine === turn) Object.assign(detail, { record, whole: true })
      } catch (failure) {
        if (mine === turn) detail.failed = true
        throw failure
      } finally {
        if (mine === turn) detail.loading = false
      }
    },
  })
  void detail.load()
  return detail
}
