import type { PageQuery } from '@/records/record'

/** Which waybills to sum up, by the days of their dispatch. Each side has its own filters; an empty text is any. */
export interface StatisticsQuery extends PageQuery {
  startTime: string
  endTime: string
  goodsId: string
  senderCompanyName?: string
  consigneeCompanyName?: string
  carryCompanyName?: string
  principalCompanyName?: string
  vehicleCode?: string
}

/** The trips of a vehicle with a driver, from a Monday to a Sunday. */
export interface TripsQuery {
  startTime: string
  endTime: string
  vehicleId: string
  driverId: string
}

/** A month's trips, in tonnes. */
export interface MonthTrips {
  dispatchBatchNum?: number | string
  pickNum?: number | string
  signNum?: number | string
  lossNum?: number | string
}

/** What is going on this month, in records. */
export interface MonthWork {
  quoteGoods?: number | string
  toPerformOrder?: number | string
  transitdispatchBatchOrder?: number | string
}
/** One waybill in the table of what a company or a driver has moved. */
export interface StatisticsLine {
  id: string
  /** The day of its dispatch, as 2026/03/09. */
  createTime?: string
  consigneeCompanyName?: string
  principalCompanyName?: string
  pickNum?: number | string
  signNum?: number | string
  lossNum?: number | string
  vehicleCode?: string
}

/** What all waybills of the table come to. */
export interface StatisticsTotals {
  totalPickNum?: number | string
  totalSignNum?: number | string
  totalLossNum?: number | string
}
