import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { same } from '@/utils/codes'

/** An alarm from the GPS monitoring of a vehicle. Speeds and durations are free texts. */
export interface GpsMonitor {
  id: string
  vehicleId?: string
  vehicleCode?: string
  driverUserId?: string
  driverName?: string
  minSpeed?: Value
  avgSpeed?: Value
  maxSpeed?: Value
  alarmType?: Value
  alarmTypeName?: string
  alarmStartTime?: string
  alarmEndTime?: string
  keepTime?: Value
  alarmAddress?: string
  /** The addresses of the photos, joined by commas. */
  fileUrls?: string
  /** 1 待处理, 2 已处理. */
  status?: Value
  /** The handling of the alarm: when, by whom, and what was done. */
  dealTime?: string
  dealWay?: Value
  dealWayName?: string
  dealer?: string
  remark?: string
}

/** The form of a new alarm. */
export const newAlarm = {
  vehicleId: '',
  vehicleCode: '',
  driverUserId: '',
  minSpeed: '',
  avgSpeed: '',
  maxSpeed: '',
  alarmType: '',
  alarmStartTime: '',
  alarmEndTime: '',
  keepTime: '',
  alarmAddress: '',
}
/** An alarm, as the form sends it. The id of a new alarm is empty. */
export type AlarmForm = typeof newAlarm & { id: string; fileUrls: string }

/** The form of a stored alarm. */
export const alarmFields = (alarm: GpsMonitor) =>
  Object.fromEntries(
    Object.keys(newAlarm).map(field => [field, String(alarm[field as keyof GpsMonitor] ?? '')]),
  ) as typeof newAlarm

/** The handling of an alarm, as its form sends it. */
export interface AlarmHandling {
  id: string
  dealTime: string
  dealWay: string
  dealer: string
  remark: string
}

export const alarmStates: Record<string, { word: string; color: string }> = {
  1: { word: '待处理', color: '#f5b00c' },
  2: { word: '已处理', color: '#00b386' },
}

export type AlarmAction = '删除' | '编辑' | '处理'

/** The actions of an alarm for this user, in the order of the detail. */
export function alarmActions({ status }: GpsMonitor, user: Pick<User, 'permCodes'> | undefined): AlarmAction[] {
  const waits = same(status, 1)
  return offered({
    删除: holds(user, 'F11040204'),
    编辑: waits && holds(user, 'F11040203'),
    处理: waits && holds(user, 'F11040205'),
  })
}
