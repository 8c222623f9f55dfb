import { hasInjectionContext, inject, onScopeDispose, reactive, type Reactive } from 'vue'
import { entryKey } from './screen'
import { remember, stack } from './stack'
import { tabStorage } from './tabStorage'

/*
 * A phone that is short of memory ends the app while the camera or another app is in front. Drafts keep what was typed
 * into the open forms until their screens are closed.
 */

const storedAs = 'drafts'

function storedDrafts(): Record<string, object> {
  try {
    return JSON.parse(tabStorage.getItem(storedAs) ?? '{}')
  } catch {
    return {}
  }
}

/** The stored fields of each form, by the key of its screen, its first field and its number among such forms there. */
let drafts = storedDrafts()
const open = new Map<string, () => object>()

/** Stores the fields of the open forms. Drafts of screens that haven't been shown since a reload stay stored. */
export function keepDrafts() {
  const isWaiting = ([name]: [string, object]) => stack.some(({ key }) => name.startsWith(`${key} `))
  const waiting = Object.entries(drafts).filter(isWaiting)
  drafts = Object.fromEntries([...waiting, ...[...open].map(([name, read]) => [name, read()] as const)])
  try {
    tabStorage.setItem(storedAs, JSON.stringify(drafts))
  } catch {
    // a form that is too large for the phone's storage has no draft
  }
}
document.addEventListener('visibilitychange', () => document.hidden && keepDrafts())
addEventListener('pagehide', keepDrafts)

/**
 * Marks a form as sent while it is still open: if the phone ends the app, it doesn't come back, and nobody sends it
 * twice. Where it goes on with another record, or as the screen of what it has added, `false` lifts the mark. It then
 * comes back as it is now: the fields stored while the app was left before the answer came would be sent again.
 */
export function markSent(key?: number, isSent = true) {
  const form = stack.find(e => e.key === key)
  if (!form || form.isSent === isSent) return
  form.isSent = isSent
  remember()
  if (!isSent) keepDrafts()
}

/** A copy that shares no list and no record with the original. */
export function copy<T>(data: T): T {
  if (Array.isArray(data)) return data.map(copy) as T
  // a file is no record, and stays the same
  if (Object.prototype.toString.call(data) !== '[object Object]') return data
  return Object.fromEntries(Object.entries(data as object).map(([field, value]) => [field, copy(value)])) as T
}

/**
 * Puts back what has changed since a copy was made. Lines stay the same ones, as the rows that show them hold on to them.
 */
export function putBack<T extends object>(form: T, before: T) {
  for (const field of Object.keys(form) as (keyof T)[]) {
    const [now, then] = [form[field], before[field]] as { key?: number }[][]
    if (JSON.stringify(now) === JSON.stringify(then)) continue
    if (Array.isArray(then) && then[0]?.key) then.forEach((line, i) => putBack(now[i], line))
    else form[field] = copy(before[field])
  }
}

/**
 * The fields of a form, made `reactive`. They are a copy: what the form was given stays as it is. When the phone has ended the app, they come back with what was typed:
 *
 *   const form = useDraft({ name: '', mobile: '' })
 *   const form = useDraft({ mobile: '', password: '' }, ['password'])    secrets are never stored
 *
 * A form that changes a record has a field `loaded`, so that loading doesn't replace what was typed:
 *
 *   const form = useDraft({ loaded: false, title: '' })
 *   if (!form.loaded) void load()
 */
export function useDraft<T extends object>(fields: T, secrets: (keyof T & string)[] = []): Reactive<T> {
  const screen = hasInjectionContext() ? inject(entryKey, undefined) : undefined
  if (!screen) return reactive(copy(fields))
  // the first field tells it from drafts in parts of the screen that come and go
  const kind = `${screen.key} ${Object.keys(fields)[0]}`
  let count = 1
  while (open.has(`${kind} ${count}`)) count++
  const name = `${kind} ${count}`
  const form = reactive({ ...copy(fields), ...drafts[name] })
  open.set(name, () => Object.fromEntries(Object.entries(form).filter(([field]) => !secrets.includes(field as never))))
  onScopeDispose(() => {
    open.delete(name)
    delete drafts[name]
    keepDrafts()
  })
  return form
}
