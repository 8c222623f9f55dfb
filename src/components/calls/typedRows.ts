import { inject, onScopeDispose } from 'vue'
import { nameOf } from '@/phone/formRows'
import { entryKey } from '@/phone/screen'
import { at } from '@/utils/validate'

/* Rows in which a record is found by its name. Before a form is sent, each takes the record that was typed. */

interface TypedRow {
  screen: unknown
  element: () => HTMLElement | null | undefined
  /** Takes the record that was typed, or clears the text. */
  settle: () => Promise<void>
  /** The last tap has cleared the text, by leaving the row. */
  isCleared: boolean
}

const rows = new Set<TypedRow>()
const ownScreen = () => inject(entryKey, undefined)

document.addEventListener('pointerdown', () => rows.forEach(row => (row.isCleared = false)), true)

/** Adds a row. It calls what this gives when it has cleared a text. */
export function useTypedRow(element: TypedRow['element'], settle: TypedRow['settle']) {
  const row: TypedRow = { screen: ownScreen(), element, settle, isCleared: false }
  rows.add(row)
  onScopeDispose(() => rows.delete(row))
  return () => (row.isCleared = true)
}

/**
 * For a form that is sent: waits until its rows have taken what was typed. If this very tap has cleared one, it gives the
 * fault, as the user hasn't seen that yet.
 */
export function useTypedRows() {
  const screen = ownScreen()
  return async () => {
    const own = [...rows].filter(row => row.screen === screen)
    await Promise.all(own.map(row => row.settle()))
    const cleared = own.find(row => row.isCleared)?.element()
    const row = cleared && nameOf(cleared)
    return row && at<unknown>(row, () => `请选择${row.split('#')[0]}`)
  }
}
