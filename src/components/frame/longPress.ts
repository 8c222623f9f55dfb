import type { Directive } from 'vue'

const holdFor = 500
const maySlip = 10
/** What a long press on each element runs. It changes when the element is drawn for another row. */
const runs = new WeakMap<HTMLElement, () => void>()

/** `v-long-press="run"` runs when a finger rests on the element. The tap at its end is dropped. */
export const vLongPress: Directive<HTMLElement, () => void> = {
  mounted(element, { value }) {
    runs.set(element, value)
    let timer: ReturnType<typeof setTimeout>
    let from = { x: 0, y: 0 }
    let held = false
    const end = () => clearTimeout(timer)
    element.addEventListener('pointerdown', event => {
      held = false
      from = { x: event.clientX, y: event.clientY }
      end()
      timer = setTimeout(() => {
        held = true
        runs.get(element)?.()
      }, holdFor)
    })
    element.addEventListener('pointermove', ({ clientX, clientY }) => {
      if (Math.hypot(clientX - from.x, clientY - from.y) > maySlip) end()
    })
    for (const over of ['pointerup', 'pointercancel', 'pointerleave']) element.addEventListener(over, end)
    element.addEventListener(
      'click',
      event => {
        if (held) event.stopImmediatePropagation()
        held = false
      },
      true,
    )
    element.addEventListener('contextmenu', event => event.preventDefault())
  },
  updated(element, { value }) {
    runs.set(element, value)
  },
}
