/** The last tap, and what the user had before them when it came. */
let last = { time: -Infinity, x: 0, y: 0, before: '' }

/**
 * Drops the second tap of a double tap: it would hit what the first one has just opened, or what lay under the sheet
 * that it has closed. A part that says `data-steady` drops it always, as it would undo or delete what the user has made.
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
