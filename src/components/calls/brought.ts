import { watch } from 'vue'
import { copy, useDraft } from '@/phone/drafts'
import { assign } from '@/utils/fields'

const textOf = (value: unknown) => JSON.stringify(value) ?? ''

/** An empty value of the same kind. A place on the map loses all of its parts. */
function emptyOf(value: unknown): unknown {
  if (typeof value === 'string') return ''
  if (typeof value === 'boolean') return false
  if (Array.isArray(value)) return []
  if (typeof value !== 'object' || !value) return undefined
  return Object.fromEntries(Object.entries(value).map(([part, held]) => [part, emptyOf(held)]))
}
const isEmpty = (value: unknown) => value === null || (value !== false && textOf(value) === textOf(emptyOf(value)))

/** The values of some fields, as text. */
type Texts = Record<string, string>
const textsOf = <T extends object>(form: T, names = Object.keys(form) as (keyof T & string)[]): Texts =>
  Object.fromEntries(names.map(name => [name, textOf(form[name])]))

/**
 * The fields of a form that go with a choice, such as the bank and the contact of a firm. `choice` gives its id:
 *
 *   const firm = useBrought(form, () => form.firmId, ['principal', 'phone', 'bank'])
 *   assign(form, { firmId, firmName })        a firm is chosen
 *   firm.bring({ principal, phone })          it fills in what it has
 *   await firm.ask(() => readFacts(firmId))   and the rest of it later
 *
 * What was typed before the first choice stays where that has nothing. Another choice replaces all of these fields, and
 * the former one, taken again, brings back what they held with it. When the choice is taken away, as its name is typed
 * over, only what it has brought goes: what stands beside a stored choice stays then.
 *
 * With `stays`, another choice leaves the fields as they are until the former one comes back: for what is itself chosen
 * from a list, which tells what the other choice has, too.
 *
 * Without a choice, it fills in what comes late, unless the user was faster:
 *
 *   void useBrought(form).ask(async () => ({ payer: (await knownUser()).name }))
 */
export function useBrought<T extends object>(
  form: T,
  choice: () => unknown = () => '',
  fields: readonly (keyof T & string)[] = [],
  stays = false,
) {
  type Field = keyof T & string

  /** Comes back with the form when the phone has ended the app. */
  const state = useDraft({
    /** What the present choice has brought. */
    brought: {} as Texts,
    /** What the fields held when the last choice was taken away: the next one replaces what has stayed so. */
    left: {} as Texts,
    /** What they held with each former choice, and what of that it had brought. */
    former: {} as Record<string, { held: Record<string, unknown>; brought: Texts }>,
  })
  /** The present choice was there before, with all that it brings. */
  let isBack = !!choice()
  /** It has brought what it has. */
  let isDone = false
  /** What the form held when the choice was taken, with what that has brought. */
  let begun = textsOf(form)

  /** Whether the present choice has brought the field, and the user has left it so. */
  const has = (field: Field) => textOf(form[field]) === state.brought[field]
  watch(
    () => String(choice() ?? ''),
    (now, last) => {
      if (last) {
        const held = copy(Object.fromEntries(fields.map(name => [name, form[name]])))
        state.former[last] = { held, brought: state.brought }
        state.left = textsOf(form, [...fields])
      }
      const former = now ? state.former[now] : undefined
      const isReplaced = (name: Field) => !stays && textOf(form[name]) === state.left[name]
      for (const name of former ? fields : fields.filter(now ? isReplaced : has))
        form[name] = (former ? copy(former.held[name]) : emptyOf(form[name])) as T[Field]
      state.brought = former?.brought ?? {}
      state.left = now ? {} : textsOf(form, [...fields])
      isBack = !!former
      isDone = false
      begun = textsOf(form)
    },
    { flush: 'sync' },
  )

  function fill(given: Partial<T>, isFree: (field: Field) => boolean = () => true) {
    for (const [field, value] of Object.entries(given) as [Field, T[Field]][]) {
      if (isEmpty(value) || !isFree(field)) continue
      form[field] = value
      begun[field] = state.brought[field] = textOf(value)
    }
  }
  return {
    /** Tells what stood beside a choice before the form was opened. It comes back with that, too. */
    recall(known: string, held: T) {
      state.former[known] ??= { held: copy(held) as Record<string, unknown>, brought: {} }
    },
    /** Fills in what a new choice has. The same entry, taken once more, changes nothing. */
    bring(given: Partial<T>) {
      if (!isBack && !isDone) fill(given)
      isDone = true
    },
    /** Leaves alone what the user has changed since the choice. An answer that comes after the next choice is dropped. */
    async ask(read: () => Promise<Partial<T> | undefined>) {
      const own = begun
      const given = await read()
      const isFree = (field: Field) => (isBack ? isEmpty(form[field]) : textOf(form[field]) === (own[field] ?? ''))
      if (given && own === begun) fill(given, isFree)
    },
  }
}

/** The same for fields of each line of a form: `useBroughtInLines(() => form.goods, () => form.stationId, ['potId'])`. */
export function useBroughtInLines<Line extends { key: number }, Field extends keyof Line & string>(
  lines: () => Line[],
  choice: () => unknown,
  fields: readonly Field[],
  stays = false,
) {
  type Part = Pick<Line, Field>
  const partOf = (line: Line) => Object.fromEntries(fields.map(name => [name, line[name]])) as Part
  const form = {
    get parts(): Record<string, Part> {
      return Object.fromEntries(lines().map(line => [line.key, partOf(line)]))
    },
    set parts(held) {
      for (const line of lines()) {
        // a line that was added since has none
        const part = held[line.key] ?? (stays ? line : emptyOf(partOf(line)))
        for (const name of fields) line[name] = part[name]
      }
    },
  }
  useBrought(form, choice, ['parts'], stays)
}

/**
 * Fills in a form from its photo, which a service is reading; `photo` names the field of this photo. The answer may come
 * long after the form could be used again: what has changed by then stays, and once another photo is there, it is dropped.
 *
 *   fillFrom(form, 'permitPhotoId', baiduDiscern(file, 'transport_certificate'), (form, permit) => …)
 */
export async function fillFrom<T extends object, Read>(
  form: T,
  photo: keyof T & string,
  answer: Promise<Read>,
  take: (form: T, read: Read) => void,
) {
  const before = textsOf(form)
  const read = await answer
  const hasStayed = (field: string) => textOf(form[field as keyof T]) === (before[field] ?? '')
  if (!hasStayed(photo)) return
  // besides filling in, it can take back what a photo of somebody else has filled in
  const filled = { ...form }
  take(filled, read)
  assign(form, Object.fromEntries(Object.entries(filled).filter(([field]) => hasStayed(field))))
}
