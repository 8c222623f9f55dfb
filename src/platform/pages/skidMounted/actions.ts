/*
 * Builds the review and deletion steps of a refuelling by handing `reviewSteps` the calls that
 * read its state, audit it, remove it and list the records found by its code.
 */
import { reviewSteps } from '@/components/details/reviewSteps'
import type { QzRefuel, QzRefuelQuery } from '@/records/money/qzRefuel'
import { api } from '@/utils/api'
import { needed } from '@/utils/request'

export const anyQzRefuel: QzRefuelQuery = {
  stationId: '',
  auditStatus: '',
  refueEndDate: '',
  refuelStartDate: '',
  refuelDateType: '',
  key: '',
}

/** When a refuelling is deleted, the driver gets the money back. */
export const qzRefuelSteps = reviewSteps<QzRefuel>({
  kind: 'served refuel',
  stateOf: async id => (await needed(api.qzRefuelDetail({ id }))).auditStatus,
  review: api.auditQzRefuel,
  remove: api.deleteBatchQzRefuel,
  // `key` has to follow the spread, or the blank one from `anyQzRefuel` would replace it.
  around: async ({ code = '' }) =>
    (await api.qzRefuelPage({ ...anyQzRefuel, key: String(code), pageNum: 1, pageSize: 999 })).list,
})
