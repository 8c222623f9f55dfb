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
  /** What the user is to do with a row that has changed by the last tap, as that has left it. */
  unseen?: '请选择' | '请确认'
}

const rows = new Set<TypedRow>()
const ownScreen = () => inject(entryKey, undefined)

document.addEventListener('pointerdown', () => rows.forEach(row => (row.unseen = undefined)), true)

/** Adds a row. It calls what this gives when it shows something else than before the user has left it. */
export function useTypedRow(element: TypedRow['element'], settle: TypedRow['settle']) {
  const row: TypedRow = { screen: ownScreen(), element, settle }
  rows.add(row)
  onScopeDispose(() => rows.delete(row))
  return (unseen: TypedRow['unseen']) => (row.unseen = unseen)
}

/**
 * For a form that is sent: waits until its rows have taken what was typed. If this very tap has cleared or filled in one,
 * it gives the fault, as the user hasn't seen that yet.
 */
export function useTypedRows() {
  const screen = ownScreen()
  return async () => {
    const own = [...rows].filter(row => row.screen === screen)
    await Promise.all(own.map(row => row.settle()))
    const { unseen, element } = own.find(row => row.unseen) ?? {}
    // told once: a screen reader sends the form again without touching the screen
    for (const row of own) row.unseen = undefined
    const changed = element?.()
    const name = changed && nameOf(changed)
    return name && at<unknown>(name, () => `${unseen}${name.split('#')[0]}`)
  }
}
