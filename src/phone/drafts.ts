import { hasInjectionContext, inject, onScopeDispose, reactive, type Reactive } from 'vue'
import { entryKey } from './screen'
import { stack } from './stack'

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

/** By the key of the screen and the number of the form on it. */
let drafts = stored()
const open = new Map<string, () => object>()

/** Stores what the open forms hold, besides the drafts of screens that haven't been shown again yet. */
export function keepDrafts() {
  const isWaiting = ([name]: [string, object]) => stack.some(({ key }) => name.startsWith(`${key} `))
  const waiting = Object.entries(drafts).filter(isWaiting)
  drafts = Object.fromEntries([...waiting, ...[...open].map(([name, read]) => [name, read()] as const)])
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
  let count = 1
  while (open.has(`${screen.key} ${count}`)) count++
  const name = `${screen.key} ${count}`
  const form = reactive({ ...fields, ...drafts[name] })
  open.set(name, () => Object.fromEntries(Object.entries(form).filter(([field]) => !secrets.includes(field as never))))
  onScopeDispose(() => {
    open.delete(name)
    delete drafts[name]
    keepDrafts()
  })
  return form
}
