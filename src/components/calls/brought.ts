import { copy, putBack, useDraft } from '@/phone/drafts'
import type { Named } from '@/records/record'
import { assign } from '@/utils/fields'
import { hasStayed } from './late'

/** Tells a choice: a record by its id or, where it has none, by its name. */
const idOf = (value: unknown) =>
  String((typeof value === 'object' && value ? (value as Named).id || (value as Named).name : value) ?? '')

/** The memories of a form and its lines. */
const memoriesOf = new WeakMap<object, { left: string }[]>()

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
    /** The fields of the groups that each choice has brought. */
    brought: Partial<Record<string, Fields>>
    /** The form as its last choice has left it, for what comes later, and whether nothing was chosen before that. */
    since: T
    isFirst: boolean
  }

  const nothing = {
    brought: {} as Held['brought'],
    /** The field of the last choice, and whether its name is being typed over. */
    by: '',
    isTyped: false,
    /** What a slip brings back: the form before the last choice or, as its name is typed over, first the one with it. */
    before: [] as Held[],
    /** The whole as the last choice has left it. */
    left: '',
  }
  /** Comes back with the form when the phone has ended the app. Lines have no name by which theirs would be found. */
  const memory = whole === form ? (useDraft(nothing) as typeof nothing) : nothing
  const memories = memoriesOf.get(whole) ?? []
  memoriesOf.set(whole, memories)
  memories.push(memory)
  let [since, isFirst] = [copy(form), true]

  const isThere = (record: T, choice: Fields) =>
    (Object.keys(choice) as Field[]).every(field => idOf(record[field]) === idOf(choice[field]))
  const isUntouched = () => JSON.stringify(whole) === memory.left
  const held = (): Held => ({ form: copy(form), brought: copy(memory.brought), since, isFirst })

  /** Changes the form without the user, as when the prices of what they have chosen come. */
  function adapt(change: () => unknown) {
    const before = JSON.stringify(whole)
    change()
    for (const memory of memories) if (memory.left === before) memory.left = JSON.stringify(whole)
  }
  /** Does so also for the form that a slip would bring back, as when a list comes with its first entry. */
  const settle = (change: (form: T, brought: Held['brought']) => unknown) =>
    adapt(() => [...memory.before, { form, brought: memory.brought }].forEach(its => change(its.form, its.brought)))

  function put(record: T, fields: Fields) {
    for (const [field, value] of Object.entries(fields) as [Field, unknown][])
      record[field] = (
        typeof value === 'number' && typeof record[field] === 'string' ? String(value) : value
      ) as T[Field]
  }
  function fill(record: T, brought: Fields, groups: Fields[], leavesTyped: boolean) {
    for (const group of groups.filter(group => !leavesTyped || Object.values(group).some(idOf)))
      for (const field of Object.keys(group) as Field[]) {
        put(record, { [field]: group[field] ?? '' } as Fields)
        brought[field] = record[field]
      }
  }

  /** Undoes the last choice if it has replaced this one, and the user has changed nothing since. */
  function undo(choice: Fields, now = [held()]) {
    const former = memory.before.find(({ form }) => isThere(form, choice))
    if (!former || !isUntouched()) return false
    putBack(form, former.form)
    ;({ since, isFirst } = former)
    assign(memory, { brought: former.brought, before: now, left: JSON.stringify(whole) })
    return true
  }

  return {
    adapt,
    settle,
    undo,
    /** Tells whether this is a new choice. */
    take(choice: Fields, fields: Fields = {}, ...groups: Fields[]) {
      const [by] = Object.keys(choice) as Field[]
      const isChosen = Object.values(choice).some(idOf)
      const next = { ...choice, ...fields }
      const goesOn = memory.by === by && isUntouched()
      if (isThere(form, choice)) {
        // a stored record can lack its name, and that of an empty choice is still being typed
        put(form, isChosen ? choice : next)
        if (goesOn) memory.left = JSON.stringify(whole)
        return false
      }
      const now = [...(goesOn && memory.isTyped ? memory.before.slice(0, 1) : []), held()]
      assign(memory, { by, isTyped: !isChosen })
      if (isChosen && goesOn && undo(choice, now)) return false

      memory.before = isChosen || !goesOn ? now : [...now, ...memory.before]
      // a stored entry counts as chosen before
      if (idOf(form[by])) memory.brought[by] ??= {}
      isFirst = !memory.brought[by]
      for (const other of (Object.keys(next) as Field[]).filter(other => idOf(next[other]) !== idOf(form[other]))) {
        const brought: Fields = memory.brought[other] ?? {}
        for (const field of Object.keys(brought) as Field[])
          if (isChosen || form[field] === brought[field]) {
            form[field] = '' as T[Field]
            delete brought[field]
          }
      }
      put(form, next)
      fill(form, (memory.brought[by] ??= {}), groups, isFirst)
      since = copy(form)
      memory.left = JSON.stringify(whole)
      return true
    },
    /** Fills in the groups that come later. One that the user has changed since stays. */
    async ask(choice: Fields, read: () => Promise<Fields[] | undefined>) {
      const [before, wasFirst] = [since, isFirst]
      const groups = (await read()) ?? []
      settle((record, brought) => {
        if (!isThere(record, choice)) return
        const hasGroup = (group: Fields) =>
          (Object.keys(group) as Field[]).every(field => hasStayed(record, before, field))
        fill(record, (brought[Object.keys(choice)[0]] ??= {}), groups.filter(hasGroup), wasFirst)
      })
    },
  }
}
