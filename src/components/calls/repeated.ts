import { onBeforeUnmount } from 'vue'
import { onHide, onShow } from '@/phone/screen'

/**
 * Asks for news as long as the screen shows: at once, each time the user comes back, and every ten seconds until the
 * call gives `false` or fails. The function that it gives asks at once.
 */
export function useRepeated(ask: () => Promise<boolean>) {
  let shown = false
  let turn = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  async function start() {
    clearTimeout(timer)
    const ownTurn = ++turn
    const goesOn = await ask()
    if (goesOn && shown && ownTurn === turn) timer = setTimeout(start, 10_000)
  }
  function stop() {
    shown = false
    clearTimeout(timer)
  }
  onShow(() => {
    shown = true
    void start()
  })
  onHide(stop)
  onBeforeUnmount(stop)
  return start
}
