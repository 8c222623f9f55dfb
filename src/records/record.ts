export interface ById {
  id: string
}

/** One entry of a dictionary of the back-end. */
export interface DictItem {
  id: Value
  code?: string
  name: string
  /** The value of the entry in forms that don't use its id. */
  dictValue?: string
}

/** The fields that every chooser needs. */
export interface Named {
  id: string
  name: string
}

/** A record by its id and name, or the choice of a form in which nothing is chosen yet. */
export const toNamed = (id = '', name = ''): Named => ({ id, name })

/** An entry of a tree, with the entries below it. */
export interface TreeEntry extends Named {
  children?: TreeEntry[]
}

/** Asks for a page of a list, and below it, the answer. */
export interface PageQuery {
  pageNum: number
  pageSize: number
}

export interface Page<Row> {
  list: Row[]
  total?: Value
}

/** A code or amount, which can come as text or as a number. */
export type Value = string | number
