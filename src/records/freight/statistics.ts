import type { PageQuery } from '@/records/record'

/**
 * The filters of the statistics, by the days of dispatch. Shippers and carriers have their own. Empty text means all.
 */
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

/** Asks for the trips of a vehicle with a driver, from Monday to Sunday. */
export interface TripsQuery {
  startTime: string
  endTime: string
  vehicleId: string
  driverId: string
}

/** The trips of a month, in tonnes. */
export interface MonthTrips {
  dispatchBatchNum?: number | string
  pickNum?: number | string
  signNum?: number | string
  lossNum?: number | string
}

/** The numbers of this month's records. */
export interface MonthWork {
  quoteGoods?: number | string
  toPerformOrder?: number | string
  transitdispatchBatchOrder?: number | string
}
/** A waybill in the table of transports. */
export interface StatisticsLine {
  id: string
  /** The day of dispatch, as 2026/03/09. */
  createTime?: string
  consigneeCompanyName?: string
  principalCompanyName?: string
  pickNum?: number | string
  signNum?: number | string
  lossNum?: number | string
  vehicleCode?: string
}

/** The totals of all waybills in the table. */
export interface StatisticsTotals {
  totalPickNum?: number | string
  totalSignNum?: number | string
  totalLossNum?: number | string
}
