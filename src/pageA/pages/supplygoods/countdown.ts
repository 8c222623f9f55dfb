import { computed, ref, watch } from 'vue'
import { onHide, onShow } from '@/phone/screen'
import { now, timeOf } from '@/utils/clock'
import { zeroFill } from '@/utils/format'

/**
 * Counts down to a deadline while its screen shows, in hours, minutes and seconds. Days are counted in hours. `atEnd`
 * runs at the deadline, or when the user comes back after it.
 */
export function useCountdown(deadline: () => string | undefined, atEnd: () => unknown) {
  const time = ref(now().valueOf())
  const shown = ref(false)
  onShow(() => (shown.value = true))
  onHide(() => (shown.value = false))

  const end = computed(() => timeOf(deadline()).valueOf() || undefined)
  /** The deadline was still ahead when it was read, and hasn't been reached yet. */
  let awaited = false

  watch(
    [end, shown],
    ([moment], [former], onCleanup) => {
      if (moment !== former) awaited = !!moment && moment > now().valueOf()
      let timer: ReturnType<typeof setTimeout> | undefined
      onCleanup(() => clearTimeout(timer))
      const tick = () => {
        time.value = now().valueOf()
        if (!end.value) return
        const left = end.value - time.value
        if (left > 0) timer = setTimeout(tick, Math.min(left, 1000))
        else if (awaited) {
          awaited = false
          void atEnd()
        }
      }
      if (shown.value) tick()
    },
    { immediate: true, flush: 'sync' },
  )

  /** Undefined once less than a second is left. */
  return computed(() => {
    const seconds = end.value ? Math.floor((end.value - time.value) / 1000) : 0
    if (seconds <= 0) return undefined
    return [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(part => zeroFill(Math.floor(part), 2))
  })
}
