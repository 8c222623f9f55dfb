/**
 * Whether two codes are the same. The back-end sends codes now as text, now as numbers. A missing code equals nothing,
 * and 0 differs from empty text.
 */
export function same(a: unknown, b: unknown) {
  return a !== undefined && a !== null && b !== undefined && b !== null && String(a) === String(b)
}

/** A stored choice, as text for a form: empty if it was never set, for which services also write 0. */
export const choiceOf = (code: unknown) => String(code ?? '').replace(/^0$/, '')

/** Whether a choice is one of the list. While the list isn't there, any choice counts. */
export const isListed = (id?: string, list?: { id: string | number }[]) =>
  list ? list.some(entry => same(entry.id, id)) : !!id

/** A list with the choices that a stored record has from it, also where it no longer offers them. */
export const withStored = <Row extends { id: string }>(list: Row[], stored: Row[]) =>
  stored.reduce((all, row) => (!row.id || isListed(row.id, all) ? all : [...all, row]), list)

/* What people type and paste, and how it is meant. */

/** A mobile number without blanks and the code of China. */
export const plainMobile = (typed: string) => typed.replace(/\D/g, '').replace(/^(00)?86(?=1[3-9])/, '')
/** A plate, or the number of a person or a firm: it has no blanks and no small letters. */
export const plainCode = (typed: string) => typed.replace(/\s/g, '').toUpperCase()

/** The record that a user chooses; undefined if they choose none, or the present one again. */
export async function another<Row extends { id: string }>(choice: Promise<Row | undefined>, presentId?: string) {
  const record = await choice
  return same(record?.id, presentId) ? undefined : record
}

/** A count as a number, whether it was sent as text or as a number; 0 if it is missing. */
export const countOf = (sent?: number | string) => Number(sent) || 0
