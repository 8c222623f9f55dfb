/*
 * Describes tyre changes to `jobSteps`, which runs the same steps for them as for repairs, with
 * these calls, comparisons and texts.
 */
import { open } from '@/phone/stack'
import { anyTyreChange, isChangeOf } from '@/records/repairs/tyreChange'
import { shows } from '@/utils/alike'
import { api } from '@/utils/api'
import { jobSteps } from './jobSteps'

export const tyreSteps = jobSteps({
  kind: 'tyre change',
  lists: ['tireManagementRefreshData', 'tireDetailRefreshData'],
  // Uses `api` unless `jobSteps` passes `quietApi`, as it does while it checks whether a new
  // change has been filed.
  read: (id, from = api) => from.tyreQueryDetail({ id }),
  latest: async (pageSize, from = api) => (await from.tyreQueryByPage({ ...anyTyreChange, pageNum: 1, pageSize })).list,
  isOf: isChangeOf,
  // Compares just the vehicle, as the list shows little of a job. `isOf` decides later, on the
  // whole record.
  isFor: (row, sent) => shows(row, sent, 'vehicleCode'),
  add: api.insertTyreQuery,
  update: api.updateTyreQuery,
  withdraw: id => api.backTyreChange({ id }),
  decide: api.approvalTyreChange,
  takeBack: api.cancelTyreApproval,
  unsettle: api.cancelSettleTyreChange,
  remove: api.deleteTyreChangeRecord,
  openForm: id => void open('reservationQueue/pages/tireManagement/tyreApplication', { id, type: 'update' }),
  // Opens the same settlement page as for repairs, but with type '2'.
  openSettlement: id => void open('pageA/pages/maintenanceManagement/settlement', { id, type: '2' }),
  withdrawal: '您确定撤回登记吗？',
  unsettled: '已撤销',
})
