import { nextTick } from 'vue'

/** What lies beside and below an element, up to its screen. The shade stays free: a tap on it closes the sheet. */
function* around(box: Element): Iterable<HTMLElement> {
  for (let part = box; part.parentElement && !part.matches('.frame'); part = part.parentElement)
    for (const other of part.parentElement.children) {
      if (other === part || other.matches('.van-overlay, script, style')) continue
      if (other.matches('.frame')) yield* other.children as Iterable<HTMLElement>
      else yield other as HTMLElement
    }
}

/** Gives the focus to the dialog or sheet that opens, and takes it from all that it covers. Returns how to end that. */
export function takeFocus() {
  const before = document.activeElement as HTMLElement | null
  let covered: HTMLElement[] | undefined = []
  void nextTick(() => {
    const boxes = [...document.querySelectorAll<HTMLElement>('[role=dialog], [role=alertdialog]')]
    const box = boxes.filter(each => each.getClientRects().length).at(-1)
    if (!box || !covered) return
    covered = [...around(box)].filter(({ inert }) => !inert)
    for (const part of covered) part.inert = true
    box.tabIndex = -1
    box.focus({ preventScroll: true })
  })
  return () => {
    for (const part of covered ?? []) part.inert = false
    covered = undefined
    if (before?.isConnected) before.focus({ preventScroll: true })
  }
}
