import { toasts } from './feedback'

/*
 * A form shows which of its rows has a fault: it brings the row into view and marks it until it is touched. Whatever
 * isn't a cell of the widget library has its label in `data-row`. A star of its own has the class `required`, and what
 * shows that nothing is there yet has the class `none`.
 */

/** The rows of the sheet on top, or else of the screen, without those of closed sheets. */
function shownRows() {
  const screen = document.querySelector('.frame:not([inert])')!
  const sheets = [...screen.querySelectorAll('.van-popup:not([class*=leave-active])')]
  const area = sheets.findLast(sheet => sheet.getClientRects().length) ?? screen
  const rows = [...area.querySelectorAll<HTMLElement>('.van-cell, [data-row]')]
  return rows.filter(row => (row.closest('.van-popup') ?? screen) === area)
}
const labelOf = (row: HTMLElement) =>
  row.dataset.row ?? row.querySelector('.van-field__label, .van-cell__title')?.textContent.trim()

/** The name of the row that an element shows, as `showRow` takes it. */
export function nameOf(element: Element) {
  const row = shownRows().find(row => row.contains(element) || element.contains(row))
  const label = row && labelOf(row)
  const alike = shownRows().filter(row => labelOf(row) === label)
  return label && `${label}#${alike.indexOf(row) + 1}`
}

function unmark() {
  for (const row of document.querySelectorAll<HTMLElement>('[data-fault]')) delete row.dataset.fault
}

function show(row: HTMLElement) {
  for (const part of document.querySelectorAll('details')) if (part.contains(row)) part.open = true
  row.scrollIntoView({ block: 'center' })
  // the message stands in the middle, and above a row that is there
  row.dataset.fault = row.getBoundingClientRect().bottom > innerHeight * 0.45 ? 'low' : ''
  const message = toasts.shown
  const touch = () => {
    delete row.dataset.fault
    // the message goes with its fault
    if (message && toasts.shown === message) toasts.shown = undefined
  }
  for (const event of ['pointerdown', 'focusin']) row.addEventListener(event, touch, { once: true })
}

/** Shows the row with this label, and no longer the one before. "金额#2" is the second row with the label 金额. */
export function showRow(name?: string) {
  unmark()
  if (!name) return
  const [label, number = 1] = name.split('#')
  const row = shownRows().filter(row => labelOf(row) === label)[Number(number) - 1]
  if (row) show(row)
}

const has = (row: HTMLElement, sign: string) => row.matches(sign) || !!row.querySelector(sign)
/** The text in the field of a row; undefined for a row whose value is chosen. */
const typedIn = (row: HTMLElement) => row.querySelector<HTMLInputElement>('input, textarea')?.value.trim()

/** Shows the first required row that is still empty, or else the first with a 0: some amounts must be larger. */
export function showEmptyRow() {
  unmark()
  const rows = shownRows().filter(row => has(row, '.van-cell--required, .van-field__label--required, .required'))
  const empty = rows.find(row => (typedIn(row) === undefined ? has(row, '.none') : !typedIn(row)))
  const row = empty ?? rows.find(row => Number(typedIn(row)) === 0)
  if (row) show(row)
}
