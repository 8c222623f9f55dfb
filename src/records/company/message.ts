/** What waits for the user, by kind. */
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
  /** What it is about, 0 to 50, and the id of that record. */
  busType: number | string
  busId: string
  /** 1 unread, 2 read. */
  read?: number | string
  createTime?: string
}

/** Something that waits for the user to be done. */
export type Backlog = Omit<Message, 'title'>
