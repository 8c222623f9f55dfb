import { hasInjectionContext, inject, onScopeDispose, reactive, type Reactive } from 'vue'
import { type Entry, entryKey } from './stack'

/*
 * A phone that is short of memory ends the app while the camera or another app is in front. What was typed by then
 * lies here, until its screen is closed.
 */

const storedAs = 'drafts'

function stored(): Record<string, object> {
  try {
    return JSON.parse(sessionStorage.getItem(storedAs) ?? '{}')
  } catch {
    return {}
  }
}

const drafts = stored()
const open = new Map<string, () => object>()
const counts = new WeakMap<Entry, number>()

/** Stores what all open forms hold. */
export function keepDrafts() {
  for (const [name, read] of open) drafts[name] = read()
  try {
    sessionStorage.setItem(storedAs, JSON.stringify(drafts))
  } catch {
    // a form that is too large for the phone's storage goes on without
  }
}
document.addEventListener('visibilitychange', () => document.hidden && keepDrafts())
addEventListener('pagehide', keepDrafts)

/**
 * The fields of a form, as `reactive` gives them, which come back with what was typed when the phone has ended the app:
 *
 *   const form = useDraft({ name: '', mobile: '' })
 *   const form = useDraft({ mobile: '', password: '' }, ['password'])    secrets are never stored
 *
 * A form that changes a record counts what it has loaded among them, so as not to load over what was typed:
 *
 *   const form = useDraft({ loaded: false, title: '' })
 *   if (!form.loaded) void load()
 */
export function useDraft<T extends object>(fields: T, secrets: (keyof T & string)[] = []): Reactive<T> {
  const screen = hasInjectionContext() ? inject(entryKey, undefined) : undefined
  if (!screen) return reactive(fields)
  const count = (counts.get(screen) ?? 0) + 1
  counts.set(screen, count)
  const name = `${screen.key} ${count}`
  const form = reactive({ ...fields, ...drafts[name] })
  open.set(name, () => Object.fromEntries(Object.entries(form).filter(([field]) => !secrets.includes(field as never))))
  onScopeDispose(() => {
    open.delete(name)
    delete drafts[name]
  })
  return form
}
