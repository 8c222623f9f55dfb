import type { Page, PageQuery } from '@/records/record'
/*
 * How the service table writes an operation: by the body that the back-end reads, `form` or `json`, and by what
 * it answers.
 *
 *   form<{ id: string }, Waybill>('/a/detail')        a record: `undefined` where there is none
 *   form.list<{ type: string }, Named>('/a/list')     rows: always an array
 *   form.page<{ status?: 1 }, Waybill>('/a/page')     a page of rows, which always has its `list`;
 *                                                     `pageNum` and `pageSize` are among its fields by themselves,
 *                                                     and a third type names what comes beside the list
 *   form<{ id: string }>('/a/delete')                 nothing that a screen reads
 *
 * The back-end writes `null` for what is missing and for empty lists, and ids now as numbers, now as text. The
 * request core puts that in order: what is missing is `undefined`, and `id` and all that ends in `Id` is text.
 * Other codes, counts and amounts come either way: compare them with `same`, reckon with `amounts.ts`.
 */

/**
 * An operation of the back-end: its path, the kind of its body, and the types of what is asked and answered.
 * `Sent` is what arrives at the other side, where every field of a form body is text.
 */
export interface Operation<In, Sent, Out> {
  readonly kind: 'form' | 'json'
  readonly path: string
  /** What it answers with, unless it is a record. */
  readonly gives?: 'list' | 'page'
  readonly types?: [In, Sent, Out]
}

/** Plain values arrive as text, and records in a list as records of texts. */
type Text<T> = {
  [K in keyof T]: T[K] extends string | undefined
    ? T[K]
    : T[K] extends readonly (infer Item)[] | undefined
      ? NonNullable<Item> extends object
        ? Text<NonNullable<Item>>[] | undefined
        : string
      : string
}

/** An operation that no screen calls yet has no types: the first screen that calls it names them here. */
type Untyped = Record<string, unknown>

/** Rows need their own way of writing, or they come as the back-end has sent them. */
type PathOf<Out> = unknown extends Out
  ? string
  : Out extends readonly unknown[]
    ? 'rows are written as form.list or json.list'
    : Out extends { list: unknown }
      ? 'pages are written as form.page or json.page'
      : string

export const form = <In = Untyped, Out = unknown>(path: PathOf<Out>): Operation<In, Text<In>, Out | undefined> => ({
  kind: 'form',
  path,
})
form.list = <In, Row>(path: string): Operation<In, Text<In>, Row[]> => ({ kind: 'form', path, gives: 'list' })
form.page = <In, Row, More = unknown>(
  path: string,
): Operation<In & PageQuery, Text<In & PageQuery>, Page<Row> & More> => ({
  kind: 'form',
  path,
  gives: 'page',
})

export const json = <In = Untyped, Out = unknown>(path: PathOf<Out>): Operation<In, In, Out | undefined> => ({
  kind: 'json',
  path,
})
json.list = <In, Row>(path: string): Operation<In, In, Row[]> => ({ kind: 'json', path, gives: 'list' })
json.page = <In, Row, More = unknown>(path: string): Operation<In & PageQuery, In & PageQuery, Page<Row> & More> => ({
  kind: 'json',
  path,
  gives: 'page',
})

/** An operation that is called without fields. */
export type Nothing = Record<never, never>

/** What the screens call. */
export type Calls<T> = {
  [K in keyof T]: T[K] extends Operation<infer In, infer _, infer Out>
    ? (...fields: Partial<In> extends In ? [In?] : [In]) => Promise<Out>
    : never
}
