export interface ById {
  id: string
}

/** One entry of a dictionary of the back-end. */
export interface DictItem {
  id: string | number
  code?: string
  name: string
  /** What stands for the entry in a form, where that isn't its id. */
  dictValue?: string
}

/** The least that choosers need of a record. */
export interface Named {
  id: string
  name: string
}

/** An entry of a tree, with those below it. */
export interface TreeEntry extends Named {
  children?: TreeEntry[]
}

/** One page of a list: the question and the answer. */
export interface PageQuery {
  pageNum: number
  pageSize: number
}

export interface Page<Row> {
  list: Row[]
  total?: number | string
}

/** What papers say, as text or as a number. */
export type Value = string | number
