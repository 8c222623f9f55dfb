import { post } from '@/utils/request'
import type { Calls } from './operation'
import { operations, type Operations } from './table'

/** Calls the back-end; there is no other way to it: `api.batchPage({ pageNum: 1, pageSize: 10 })`. */
export const api = Object.fromEntries(
  Object.entries(operations).map(([name, operation]) => [name, (fields?: object) => post(operation, fields)]),
) as Calls<Operations>
