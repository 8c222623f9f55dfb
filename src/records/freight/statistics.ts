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
