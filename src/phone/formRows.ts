import { toasts } from './feedback'

/* A form shows which of its rows has a fault: it brings the row into view and marks it until it is touched. */

const rowsOf = (part: Element) => [...part.querySelectorAll<HTMLElement>('.van-cell, [data-row]')]
const labelOf = (row: HTMLElement) =>
  row.dataset.row ?? row.querySelector('.van-field__label, .van-cell__title')?.textContent.trim()
const screen = () => document.querySelector('.frame:not([inert])')!

function show(row: HTMLElement) {
  for (const part of document.querySelectorAll('details')) if (part.contains(row)) part.open = true
  for (const marked of document.querySelectorAll<HTMLElement>('[data-fault]')) delete marked.dataset.fault
  row.dataset.fault = ''
  row.scrollIntoView({ block: 'center' })
  const told = toasts.shown
  const touch = () => {
    delete row.dataset.fault
    // the message goes with its fault
    if (told && toasts.shown === told) toasts.shown = undefined
  }
  for (const event of ['pointerdown', 'focusin']) row.addEventListener(event, touch, { once: true })
}

/** Shows the row with this label. "费用2>金额" is the row 金额 in the part 费用2 of the form. */
export function showRow(name: string) {
  const [label, part] = name.split('>').reverse()
  const parts = [...screen().querySelectorAll('[aria-label]')].filter(({ ariaLabel }) => ariaLabel === part)
  const row = rowsOf(parts.at(-1) ?? screen()).find(row => labelOf(row) === label)
  if (row) show(row)
}

/** Shows the first required row that is still empty. Tells whether there is one. */
export function showEmptyRow() {
  const row = rowsOf(screen()).find(row => {
    if (!row.querySelector('.van-field__label--required') && !row.matches('.van-cell--required, [data-required]'))
      return false
    const input = row.querySelector<HTMLInputElement>('input, textarea')
    return input ? !input.value.trim() : !!row.querySelector('.none')
  })
  if (row) show(row)
  return !!row
}
