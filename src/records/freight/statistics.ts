import type { PageQuery, Value } from '@/records/record'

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
  dispatchBatchNum?: Value
  pickNum?: Value
  signNum?: Value
  lossNum?: Value
}

/** The numbers of this month's records. */
export interface MonthWork {
  quoteGoods?: Value
  toPerformOrder?: Value
  transitdispatchBatchOrder?: Value
}
/** A waybill in the table of transports. */
export interface StatisticsLine {
  id: string
  /** The day of dispatch, as 2026/03/09. */
  createTime?: string
  consigneeCompanyName?: string
  principalCompanyName?: string
  pickNum?: Value
  signNum?: Value
  lossNum?: Value
  vehicleCode?: string
}

/** The totals of all waybills in the table. */
export interface StatisticsTotals {
  totalPickNum?: Value
  totalSignNum?: Value
  totalLossNum?: Value
}
