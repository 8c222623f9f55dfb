/**
 * Whether two codes are the same. The back-end sends them now as text, now as numbers; a missing code
 * equals nothing, and 0 is not the empty text.
 */
export function same(a: unknown, b: unknown) {
  return a !== undefined && a !== null && b !== undefined && b !== null && String(a) === String(b)
}

/** A count as a number, however it was sent; 0 without one. */
export const countOf = (sent?: number | string) => Number(sent) || 0
