import { computed, ref, watch } from 'vue'
import { onHide, onShow } from '@/phone/screen'
import { now, timeOf } from '@/utils/clock'
import { zeroFill } from '@/utils/format'

/**
 * Counts down to a deadline while its screen shows, in hours, minutes and seconds. Days are counted in hours.
 * `stillOpen` runs at the deadline, or when the user comes back after it. It runs again shortly while it gives true: the
 * back-end may take a moment to end the bidding.
 */
export function useCountdown(deadline: () => string | undefined, stillOpen: () => Promise<boolean>) {
  const time = ref(now().valueOf())
  const shown = ref(false)
  onShow(() => (shown.value = true))
  onHide(() => (shown.value = false))

  const end = computed(() => timeOf(deadline()).valueOf() || undefined)
  /** The deadline was still ahead when it was read, and the bidding hasn't ended yet. */
  let awaited = false

  watch(
    [end, shown],
    ([moment], [former], onCleanup) => {
      if (moment !== former) awaited = !!moment && moment > now().valueOf()
      let timer: ReturnType<typeof setTimeout> | undefined
      let over = false
      onCleanup(() => {
        over = true
        clearTimeout(timer)
      })
      const tick = async () => {
        time.value = now().valueOf()
        if (!end.value) return
        const left = end.value - time.value
        if (left <= 0) awaited &&= await stillOpen()
        if (!over && (left > 0 || awaited)) timer = setTimeout(tick, left > 0 ? Math.min(left, 1000) : 5000)
      }
      if (shown.value) void tick()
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
