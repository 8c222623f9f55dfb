import type { Page, PageQuery } from '@/records/record'
/*
 * How the service table writes an operation: by the kind of its body, `form` or `json`, and by what it answers.
 *
 *   form<{ id: string }, Waybill>('/a/detail')        a record, or `undefined` if there is none
 *   form.list<{ type: string }, Named>('/a/list')     rows: always an array
 *   form.page<{ status?: 1 }, Waybill>('/a/page')     a page of rows, always with its `list`. It takes `pageNum` and
 *                                                     `pageSize` besides its own fields; a third type names what
 *                                                     comes beside the list
 *   form<{ id: string }>('/a/delete')                 nothing that a screen reads
 *
 * The back-end writes `null` for missing values and empty lists, and ids now as numbers, now as text. The request core
 * evens that out: missing values are `undefined`; `id` and every field that ends in `Id` is text. Other codes, counts
 * and amounts can be text or numbers: compare them with `same`, and calculate with `amounts.ts`.
 */

/**
 * An operation of the back-end: its path, the kind of its body, and the types of its fields and its answer. `Sent` is
 * what the back-end reads: every field of a form body arrives there as text.
 */
export interface Operation<In, Sent, Out> {
  readonly kind: 'form' | 'json'
  readonly path: string
  /** Set when it answers with rows: a list of them, or a page. */
  readonly gives?: 'list' | 'page'
  readonly types?: [In, Sent, Out]
}

/** The fields of a form body as they arrive: plain values as text, and records in a list as records of texts. */
type Text<T> = {
  [K in keyof T]: T[K] extends string | undefined
    ? T[K]
    : T[K] extends readonly (infer Item)[] | undefined
      ? NonNullable<Item> extends object
        ? Text<NonNullable<Item>>[] | undefined
        : string
      : string
}

/** The fields of an operation that no screen calls yet. The first screen that does adds their types to the table. */
type Untyped = Record<string, unknown>

/** Refuses rows written without `.list` or `.page`: they would come with all the nulls of the back-end. */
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

/** The functions by which screens call the operations. */
export type Calls<T> = {
  [K in keyof T]: T[K] extends Operation<infer In, unknown, infer Out>
    ? (...fields: Partial<In> extends In ? [In?] : [In]) => Promise<Out>
    : never
}
