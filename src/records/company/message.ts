import type { Value } from '@/records/record'

/** The numbers of records that wait for the user, by kind. */
export interface NotDealNum {
  message: Value
  backlog: Value
  appointment: Value
  queue: Value
  finishCheck: Value
  approve: Value
}
/** A message to the user. */
export interface Message {
  id: string
  title?: string
  content?: string
  /** The kind of its record, 0 to 50, and the id of that record. */
  busType: Value
  busId: string
  /** 1 unread, 2 read. */
  read?: Value
  createTime?: string
}

/** A task that waits for the user. */
export type Backlog = Omit<Message, 'title'>
