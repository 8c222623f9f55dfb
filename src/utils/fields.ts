/** Sets fields of a record. Unlike `Object.assign`, it takes only fields that the record has. */
export function assign<T extends object>(record: T, ...fields: (Partial<NoInfer<T>> | undefined | false)[]): T {
  // eslint-disable-next-line no-restricted-syntax
  return Object.assign(record, ...fields)
}

/** A copy of a record without these fields. */
export function omit<T extends object, K extends keyof T>(record: T, ...names: K[]): Omit<T, K> {
  const copy = { ...record }
  for (const name of names) delete copy[name]
  return copy
}
