/*
 * Describes repairs to `jobSteps`, which builds the form, decision, settlement and deletion steps
 * from these calls, comparisons and texts.
 */
import { open } from '@/phone/stack'
import { anyRepair, isRepairOf } from '@/records/repairs/maintenance'
import { shows } from '@/utils/alike'
import { api } from '@/utils/api'
import { jobSteps } from './jobSteps'

export const repairSteps = jobSteps({
  kind: 'repair',
  lists: ['repairRefreshData', 'maintenanceDetailRefreshData'],
  // `from` lets `jobSteps` read through `quietApi` when it looks for a repair whose reply was
  // lost; otherwise `api` is used.
  read: (id, from = api) => from.maintenanceDetail({ id }),
  // `jobSteps` asks for 50 rows to find a new repair, and for 9999 to see whether one is gone.
  latest: async (pageSize, from = api) => (await from.maintenancePage({ ...anyRepair, pageNum: 1, pageSize })).list,
  isOf: isRepairOf,
  // A first sieve by vehicle: only rows that pass are read in full and compared by `isOf`.
  isFor: (row, sent) => shows(row, sent, 'carNo'),
  add: api.insertMaintenance,
  update: api.updateMaintenance,
  withdraw: id => api.cancelMaintenance({ id }),
  decide: api.dealMaintenance,
  takeBack: api.cancelDealMaintenance,
  unsettle: api.cancelSettleMaintenance,
  remove: api.deleteMaintenance,
  openForm: id => void open('pageA/pages/maintenanceApplication/index', { id, type: 'update' }),
  openSettlement: id => void open('pageA/pages/maintenanceManagement/settlement', { id }),
  withdrawal: '您确定撤回吗？',
  unsettled: '已撤销登记',
})
