import { useDraft } from '@/phone/drafts'

/* What others fill into a form: a late answer, or a choice that brings what belongs to it. */

const textOf = (value: unknown) => JSON.stringify(value) ?? ''

type Fields<T> = [keyof T, T[keyof T]][]
const fieldsOf = <T extends object>(some: Partial<T>) => Object.entries(some) as Fields<T>
function put<T extends object>(form: T, some: Partial<T>) {
  for (const [field, value] of fieldsOf(some)) form[field] = value
}

/** Notes the fields of a form. What it gives then leaves out of an answer what has changed since. */
function noteFields<T extends object>(form: T) {
  const before = new Map(fieldsOf<T>(form).map(([field, value]) => [field, textOf(value)]))
  return (answer: Partial<T>) =>
    Object.fromEntries(
      fieldsOf(answer).filter(([field]) => textOf(form[field]) === (before.get(field) ?? '')),
    ) as Partial<T>
}

/** An empty value of the same kind. A place on the map loses all of its parts. */
function emptyOf(value: unknown): unknown {
  if (typeof value === 'string') return ''
  if (Array.isArray(value)) return []
  if (typeof value !== 'object' || !value) return undefined
  return Object.fromEntries(Object.entries(value).map(([part, held]) => [part, emptyOf(held)]))
}

/**
 * Fills in what belongs to a choice, such as the facts of a firm. The next choice, or typing over it, takes just that
 * away again, unless the user has changed it meanwhile:
 *
 *   const firm = useBrought(form)
 *   firm.bring({ principal, phone })          another firm is chosen
 *   await firm.ask(() => readFacts(firm))     the rest of what belongs to it
 *   firm.bring({})                            its name was typed over
 *
 * What comes late without a choice is asked for in the same way:
 *
 *   void useBrought(form).ask(async () => ({ payer: (await knownUser()).name }))
 */
export function useBrought<T extends object>(form: T) {
  /**
   * What the present choice has brought, as text: the form may change the values themselves. It comes back with the form
   * when the phone has ended the app.
   */
  const brought = useDraft<{ texts: Record<string, string> }>({ texts: {} })
  let unchanged = noteFields(form)
  const has = (field: keyof T) => textOf(form[field]) === brought.texts[String(field)]

  function add(fields: Partial<T>) {
    for (const [field, value] of fieldsOf(fields)) brought.texts[String(field)] = textOf(value)
    put(form, fields)
  }
  return {
    /** Whether the present choice has brought the field, and the user has left it so. */
    has,
    bring(fields: Partial<T>) {
      for (const [field, value] of fieldsOf<T>(form)) if (has(field)) form[field] = emptyOf(value) as T[keyof T]
      brought.texts = {}
      add(fields)
      unchanged = noteFields(form)
    },
    /** Leaves alone what the user has changed since the choice. An answer that comes after the next choice is dropped. */
    async ask(read: () => Promise<Partial<T> | undefined>) {
      const ownFields = unchanged
      const fields = await read()
      if (fields && ownFields === unchanged) add(unchanged(fields))
    },
  }
}
