import { post } from '@/utils/request'
import type { Calls } from './operation'
import { operations, type Operations } from './table'

const calls = (quiet: boolean) =>
  Object.fromEntries(
    Object.entries(operations).map(([name, operation]) => [name, (fields?: object) => post(operation, fields, quiet)]),
  ) as Calls<Operations>

/** Calls the back-end; there is no other way to it: `api.batchPage({ pageNum: 1, pageSize: 10 })`. */
export const api = calls(false)

/** The same operations without messages after a failure, for calls that the user hasn't asked for. */
export const quietApi = calls(true)
