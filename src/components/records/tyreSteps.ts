/*
 * Binds the shared steps of `jobSteps` to the calls, events, forms and texts of tyre changes.
 * `latestTyreChanges` reads one page from the start of the list, and `isGone` searches it with a
 * much larger page.
 */
import { open } from '@/phone/stack'
import { anyTyreChange, type TyreChangeForm, type TyreChangeRecord } from '@/records/tyreChange'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { jobSteps } from './jobSteps'

/** The company's changes of tyres, or a driver's own, the latest first. */
export const latestTyreChanges = async (pageSize = 50) =>
  (await api.tyreQueryByPage({ ...anyTyreChange, pageNum: 1, pageSize })).list

export const tyreSteps = jobSteps<TyreChangeRecord, TyreChangeForm>({
  kind: 'tyre change',
  lists: ['tireManagementRefreshData', 'tireDetailRefreshData'],
  // Wraps the bare id in the object that the call takes.
  read: id => api.tyreQueryDetail({ id }),
  update: api.updateTyreQuery,
  withdraw: id => api.backTyreChange({ id }),
  decide: api.approvalTyreChange,
  takeBack: api.cancelTyreApproval,
  unsettle: api.cancelSettleTyreChange,
  remove: api.deleteTyreChangeRecord,
  // The default page of 50 would miss older changes, and a missed one would count as deleted.
  isGone: async id => !(await latestTyreChanges(9999)).some(change => same(change.id, id)),
  openForm: id => void open('reservationQueue/pages/tireManagement/tyreApplication', { id, type: 'update' }),
  // The settlement form is the one for repairs, too; type '2' goes along for tyre changes.
  openSettlement: id => void open('pageA/pages/maintenanceManagement/settlement', { id, type: '2' }),
  withdrawal: '您确定撤回登记吗？',
  unsettled: '已撤销',
})
