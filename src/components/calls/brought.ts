import { copy, useDraft } from '@/phone/drafts'
import type { Named } from '@/records/record'
import { assign } from '@/utils/fields'
import { hasStayed } from './late'

const textOf = (value: unknown) => JSON.stringify(value) ?? ''

/** An empty value of the same kind. A place on the map loses all of its parts. */
const emptyOf = (value: unknown): unknown =>
  typeof value === 'object' && value
    ? Object.fromEntries(Object.entries(value).map(([part, held]) => [part, emptyOf(held)]))
    : ''
const isEmpty = (value: unknown) => textOf(value ?? '') === textOf(emptyOf(value))

/** Tells a choice: a record by its id or, where it has none, by its name. */
const idOf = (value: unknown) =>
  String((typeof value === 'object' && value ? (value as Named).id || (value as Named).name : value) ?? '')

/** Puts back what has changed. Lines stay the same ones, as the rows that show them hold on to them. */
function putBack<T extends object>(form: T, before: T) {
  for (const field of Object.keys(form) as (keyof T)[]) {
    if (hasStayed(form, before, field)) continue
    const [now, then] = [form[field], before[field]] as { key?: number }[][]
    if (Array.isArray(then) && then[0]?.key) then.forEach((line, i) => putBack(now[i], line))
    else form[field] = copy(before[field])
  }
}

/**
 * What a choice does to the other fields of its form:
 *
 *   const { take, ask } = useBrought(form)
 *   if (take({ firmId }, { firmName, invoice: '' }, { contact, phone }, { bank, account }))
 *     void ask({ firmId }, async () => [{ city, street }])
 *
 * The first argument tells the choice: it is the same one if all of these fields are. The fields of the second are set as
 * they stand. Then come groups of fields that belong together: if the chosen entry has any of a group, all of it is the
 * entry's. If it has none, the group is emptied; only the first choice leaves what was typed. Some groups may come later.
 *
 * The entry that stands there already changes nothing. The one before undoes a slip: all is as it was, unless the user
 * has changed anything since. An empty choice, as its name is typed over, takes along what the former one has brought.
 *
 * A part of a form, such as one of its lines, also names the whole: `useBrought(line, form)`.
 */
export function useBrought<T extends object>(form: T, whole: object = form) {
  type Fields = Partial<T>
  type Field = keyof T & string
  interface Held {
    form: T
    /** The groups that each choice has brought, as text. */
    brought: Partial<Record<string, Record<string, string>>>
  }

  const nothing = {
    brought: {} as Held['brought'],
    /** The field of the last choice, and whether its name is being typed over. */
    by: '',
    isTyped: false,
    /** The form before the last choice. While its name is typed over, that choice comes first. */
    before: [] as Held[],
    /** The whole as the last choice has left it. */
    left: '',
  }
  /** Comes back with the form when the phone has ended the app. Lines have no name by which theirs would be found. */
  const memory = whole === form ? (useDraft(nothing) as typeof nothing) : nothing
  /** The form as the last choice has left it, for what comes later. */
  let since = copy(form)
  /** Nothing was chosen before. */
  let isFirst = true
  /** The last choice lacks what couldn't be read: it is taken anew after a slip. */
  let isLacking = false

  const isThere = (record: T, choice: Fields) =>
    (Object.keys(choice) as Field[]).every(field => idOf(record[field]) === idOf(choice[field]))
  const isUntouched = () => textOf(whole) === memory.left
  const held = (): Held => ({ form: copy(form), brought: copy(memory.brought) })

  /** Changes the form without the user, as when the prices of what they have chosen come. */
  function follow(change: () => unknown) {
    const wasUntouched = isUntouched()
    change()
    if (wasUntouched) memory.left = textOf(whole)
  }
  /** Does so also for the form that a slip would bring back, as when a list comes with its first entry. */
  const settle = (change: (form: T, brought: Held['brought']) => unknown) =>
    follow(() => [...memory.before, { form, brought: memory.brought }].forEach(its => change(its.form, its.brought)))

  const fit = (field: Field, value: unknown) =>
    (typeof value === 'number' && typeof form[field] === 'string' ? String(value) : value) as T[Field]
  function fill(record: T, brought: Record<string, string>, groups: Fields[], leavesTyped: boolean) {
    for (const group of groups.filter(group => !leavesTyped || !Object.values(group).every(isEmpty)))
      for (const [field, value] of Object.entries(group) as [Field, T[Field]][]) {
        record[field] = fit(field, isEmpty(value) ? emptyOf(record[field]) : value)
        brought[field] = textOf(record[field])
      }
  }

  /** Undoes the last choice if it has replaced this one, and the user has changed nothing since. */
  function undo(choice: Fields, now = [held()]) {
    const former = memory.before.find(({ form }) => isThere(form, choice))
    if (!former || !isUntouched()) return false
    putBack(form, former.form)
    assign(memory, { brought: former.brought, before: now, left: textOf(whole) })
    isLacking = false
    return true
  }

  return {
    follow,
    settle,
    undo,
    /** Tells whether this is a new choice. */
    take(choice: Fields, fields: Fields = {}, ...groups: Fields[]) {
      const [by] = Object.keys(choice) as Field[]
      const isChosen = Object.values(choice).some(idOf)
      if (isThere(form, choice)) {
        // a stored record can lack its name, and that of an empty choice is still being typed
        const change = () => assign(form, choice as object, isChosen ? {} : fields)
        if (isChosen || memory.by === by) follow(change)
        else change()
        return false
      }
      const goesOn = memory.by === by && isUntouched()
      const now = goesOn && memory.isTyped ? memory.before.slice(0, 1) : isLacking ? [] : [held()]
      assign(memory, { by, isTyped: !isChosen })
      if (isChosen && goesOn && undo(choice, now)) return false

      memory.before = isChosen || !goesOn ? now : [...now, ...memory.before]
      // a stored entry counts as chosen before
      if (idOf(form[by])) memory.brought[by] ??= {}
      isFirst = !memory.brought[by]
      const next = { ...choice, ...fields }
      for (const other of (Object.keys(next) as Field[]).filter(other => idOf(next[other]) !== idOf(form[other]))) {
        const brought = memory.brought[other] ?? {}
        for (const [field, text] of Object.entries(brought) as [Field, string][])
          if (isChosen || textOf(form[field]) === text) {
            form[field] = emptyOf(form[field]) as T[Field]
            delete brought[field]
          }
      }
      for (const [field, value] of Object.entries(next) as [Field, unknown][]) form[field] = fit(field, value)
      if (groups.length) fill(form, (memory.brought[by] ??= {}), groups, isFirst)
      since = copy(form)
      memory.left = textOf(whole)
      isLacking = false
      return true
    },
    /** Fills in the groups that come later. One that the user has changed since stays. */
    async ask(choice: Fields, read: () => Promise<Fields[] | undefined>) {
      const [before, wasFirst] = [since, isFirst]
      const groups = await read().catch((failure: unknown) => {
        isLacking = isThere(form, choice)
        throw failure
      })
      settle((record, brought) => {
        if (!isThere(record, choice)) return
        const hasGroup = (group: Fields) =>
          (Object.keys(group) as Field[]).every(field => hasStayed(record, before, field))
        fill(record, (brought[Object.keys(choice)[0]] ??= {}), (groups ?? []).filter(hasGroup), wasFirst)
      })
    },
  }
}
