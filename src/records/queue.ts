/** A driver's place in the queue of a loading site. */
export interface QueueRecord {
  id: string
  /** 0 已预约, 1 排队中, 2 装运中, 3 已装运, 4 未到场, 5 已呼号, and its word. */
  status: number | string
  statuName?: string
  /** 1: booked, and the number still to be taken. */
  isTake?: number | string
  addressId: string
  addressEntranceId?: string
  myQueueNum?: string
  frontQueueCarNum?: number | string
}
