/*
 * Binds the shared steps of `jobSteps` to the calls, events, forms and texts of repairs. The list
 * of latest repairs serves two searches: `findRepair` looks for a new row that fits the sent form,
 * and `isGone` for an id that has vanished.
 */
import { open } from '@/phone/stack'
import { anyRepair, isRepairOf, type MaintenanceForm, type MaintenanceRecord } from '@/records/maintenance'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { jobSteps } from './jobSteps'

/** The company's repairs, or a driver's own, the latest first. */
export const latestRepairs = async (pageSize = 50) =>
  (await api.maintenancePage({ ...anyRepair, pageNum: 1, pageSize })).list

/** The application that a lost try has filed. */
export const findRepair = async (sent: MaintenanceForm, known: string[]) =>
  (await latestRepairs()).find(row => !known.includes(row.id) && isRepairOf(row, sent))

export const repairSteps = jobSteps<MaintenanceRecord, MaintenanceForm>({
  kind: 'repair',
  lists: ['repairRefreshData', 'maintenanceDetailRefreshData'],
  // The steps pass a bare id, while the call takes an object.
  read: id => api.maintenanceDetail({ id }),
  update: api.updateMaintenance,
  withdraw: id => api.cancelMaintenance({ id }),
  decide: api.dealMaintenance,
  takeBack: api.cancelDealMaintenance,
  unsettle: api.cancelSettleMaintenance,
  remove: api.deleteMaintenance,
  // Asks for up to 9999 rows: with the default of 50, an older repair would be absent from the
  // list and count as deleted.
  isGone: async id => !(await latestRepairs(9999)).some(repair => same(repair.id, id)),
  // `void` drops what `open` gives, so the step doesn't wait for the form.
  openForm: id => void open('pageA/pages/maintenanceApplication/index', { id, type: 'update' }),
  openSettlement: id => void open('pageA/pages/maintenanceManagement/settlement', { id }),
  withdrawal: '您确定撤回吗？',
  unsettled: '已撤销登记',
})
