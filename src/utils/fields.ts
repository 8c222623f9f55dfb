/** Fields that fit into a record: it has them, and allows each of their values. Fields by variable names always fit. */
type Fits<T, Fields> = {
  [K in keyof Fields]: K extends keyof T ? T[K] : string extends K ? unknown : never
}

/**
 * Sets fields of a record. Unlike `Object.assign`, it takes no misspelt ones, and no missing values where the record
 * needs one: `assign(form, { title: notice.title ?? '' })`.
 */
export function assign<T extends object, A extends Fits<T, A>, B extends Fits<T, B>, C extends Fits<T, C>>(
  record: T,
  ...fields: [A, B?, C?]
): T {
  // eslint-disable-next-line no-restricted-syntax
  return Object.assign(record, ...fields)
}

/** A copy of a record without these fields. */
export function omit<T extends object, K extends keyof T>(record: T, ...names: K[]): Omit<T, K> {
  const copy = { ...record }
  for (const name of names) delete copy[name]
  return copy
}
