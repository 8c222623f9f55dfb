/** The last tap, with the screen and layer that showed when it came. */
let last = { time: -Infinity, x: 0, y: 0, before: '' }

/**
 * Drops the second tap of a double tap if the first one has opened or closed something: it would hit the new screen, or
 * what lay under the closed sheet. Inside an element with `data-steady` the second tap is always dropped, as it would
 * undo or delete what the user has just made.
 */
export function dropDoubleTaps(present: () => string) {
  function onClick(event: MouseEvent) {
    const isNear = Math.hypot(event.clientX - last.x, event.clientY - last.y) < 25
    const isSteady = !!(event.target as Element).closest('[data-steady]')
    const before = present()
    if (event.timeStamp - last.time < 350 && isNear && (before !== last.before || isSteady)) {
      event.stopPropagation()
      event.preventDefault()
      return
    }
    last = { time: event.timeStamp, x: event.clientX, y: event.clientY, before }
  }
  addEventListener('click', onClick, true)
}
