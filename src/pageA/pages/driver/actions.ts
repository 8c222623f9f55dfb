import { confirm } from '@/phone/feedback'
import type { DriverRow } from '@/records/fleet/driver'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { raise } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'
import { may } from '@/utils/session'

/** Deletes a driver of the company after a question, if the user has the right to. Tells whether the driver is gone. */
export async function deleteDriver({ id }: DriverRow) {
  if (!may('F02040104')) return false
  if (!(await confirm('您确定删除吗？'))) return false
  const isGone = async () =>
    !(await api.companyDriver({ pageNum: 1, pageSize: 9999, key: '' })).list.some(row => same(row.id, id))
  await sendOnce(`driver ${id} deleted`, isGone, () => api.deleteCompanyDriver({ id }))
  void raise('vehicleTeamRefreshData')
  return true
}
