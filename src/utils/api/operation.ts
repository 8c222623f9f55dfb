/**
 * An operation of the back-end: its path, the kind of its body, and the types of what is asked and answered.
 * `Sent` is what arrives at the other side, where every field of a form body is text.
 */
export interface Operation<In, Sent, Out> {
  readonly kind: 'form' | 'json'
  readonly path: string
  readonly types?: [In, Sent, Out]
}

type Text<T> = { [K in keyof T]: T[K] extends string | undefined ? T[K] : string }

/** An operation that no screen calls yet has no types: the first screen that calls it names them here. */
type Untyped = Record<string, unknown>

export const form = <In = Untyped, Out = unknown>(path: string): Operation<In, Text<In>, Out> => ({
  kind: 'form',
  path,
})
export const json = <In = Untyped, Out = unknown>(path: string): Operation<In, In, Out> => ({ kind: 'json', path })

/** An operation that is called without fields. */
export type Nothing = Record<never, never>

/** What the screens call. */
export type Calls<T> = {
  [K in keyof T]: T[K] extends Operation<infer In, infer _, infer Out>
    ? (...fields: Partial<In> extends In ? [In?] : [In]) => Promise<Out>
    : never
}

/** One page of a list: the question and the usual answer. */
export interface PageQuery {
  pageNum: number
  pageSize: number
}

export interface Page<Row> {
  list: Row[]
  total?: number
}
