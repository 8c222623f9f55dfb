/** The numbers of records that wait for the user, by kind. */
export interface NotDealNum {
  message: number | string
  backlog: number | string
  appointment: number | string
  queue: number | string
  finishCheck: number | string
  approve: number | string
}
/** A message to the user. */
export interface Message {
  id: string
  title?: string
  content?: string
  /** The kind of its record, 0 to 50, and the id of that record. */
  busType: number | string
  busId: string
  /** 1 unread, 2 read. */
  read?: number | string
  createTime?: string
}

/** A task that waits for the user. */
export type Backlog = Omit<Message, 'title'>
