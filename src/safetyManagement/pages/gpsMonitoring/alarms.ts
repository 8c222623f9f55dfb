import { confirm, waiting } from '@/phone/feedback'
import type { GpsMonitor } from '@/records/safety/gpsMonitor'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show an alarm. */
export const alarmLists: AppEvent[] = ['gpsMonitoringRefreshData', 'gpsMonitorDetailRefreshData']

/** All alarms of the days on which the given one lasted, itself included. */
async function alarmsBeside({ alarmStartTime = '', alarmEndTime = '' }: Omit<GpsMonitor, 'id'>) {
  const [from, to] = [alarmStartTime, alarmEndTime].map(moment => moment.slice(0, 10)).sort()
  return (await api.gpsMonitorPage({ alarmStartTime: from, alarmEndTime: to, pageNum: 1, pageSize: 999 })).list
}

/** Deletes an alarm after a question. Tells whether it is gone. */
export async function deleteAlarm(alarm: GpsMonitor) {
  if (!(await confirm('您确定删除吗？'))) return false
  const { id } = alarm
  const isGone = async () => !(await alarmsBeside(alarm)).some(other => same(other.id, id))
  await waiting(sendOnce(`alarm ${id} deleted`, isGone, () => api.deleteGpsMonitor({ ids: [id] })))
  return true
}
