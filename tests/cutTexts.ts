/**
 * Runs in the page. Lists the texts of the screen on top that can't be read whole: something cuts them, they lie beside
 * the screen, or a number breaks in two. Text that can be scrolled into sight is fine.
 */
export function cutTexts() {
  const screen = document.querySelector('.frame:not([inert])')!
  const found: string[] = []
  const walker = document.createTreeWalker(screen, NodeFilter.SHOW_TEXT)
  const scrolls = (style: CSSStyleDeclaration, way: 'X' | 'Y') => /auto|scroll/.test(style[`overflow${way}`])

  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const text = node.textContent!.trim()
    const parent = node.parentElement!
    // a marquee shows all of its text in time
    if (parent.closest('[role=marquee]')) continue
    if (!text || !parent.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue
    const range = document.createRange()
    range.selectNodeContents(node)
    const { left, right, top, bottom, width } = range.getBoundingClientRect()
    if (!width) continue

    let [freeX, freeY] = [false, false]
    for (let area: HTMLElement | null = parent; area && area !== screen; area = area.parentElement) {
      const style = getComputedStyle(area)
      // a preview is cut on purpose: another screen shows the whole text
      if (style.position === 'fixed' || style.webkitLineClamp !== 'none') freeY = true
      // a strip may scroll sideways, a whole screen may not
      freeX ||= area.tagName !== 'MAIN' && scrolls(style, 'X') && area.scrollWidth > area.clientWidth
      freeY ||= scrolls(style, 'Y')
      if (style.overflowX === 'visible') continue
      const box = area.getBoundingClientRect()
      if (!freeX && (right > box.right + 2 || left < box.left - 2)) found.push(`cut: ${text}`)
      if (!freeY && style.overflowY !== 'visible' && (bottom > box.bottom + 4 || top < box.top - 4))
        found.push(`cut in height: ${text}`)
    }
    if (!freeX && (right > innerWidth + 1 || left < -1)) found.push(`beside the screen: ${text}`)

    for (const { 0: number, index } of node.textContent!.matchAll(/\d[\d.,]*\d/g)) {
      range.setStart(node, index)
      range.setEnd(node, index + number.length)
      const lines = new Set([...range.getClientRects()].map(line => Math.round(line.top)))
      if (lines.size > 1 && number.length < 20) found.push(`broken: ${number} in ${text}`)
    }
  }

  for (const { value, scrollWidth, clientWidth } of screen.querySelectorAll<HTMLInputElement>('.fields input'))
    if (value && clientWidth && scrollWidth > clientWidth + 1) found.push(`cut while typed: ${value}`)
  return [...new Set(found)]
}
