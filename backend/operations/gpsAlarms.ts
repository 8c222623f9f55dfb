/*
 * Pages, shows, adds, changes, handles and deletes alarms. An alarm is open until it has a
 * handling object, and that object alone decides its status: nothing else is stored for it.
 * Changing and handling need an open alarm, while showing and deleting take any alarm in the
 * caller's view.
 */
import type { AlarmForm, GpsMonitor } from '../../src/records/safety/gpsMonitor'
import { assign, omit } from '../../src/utils/fields'
import { showChooseName } from '../../src/utils/format'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'
import { dictionaries } from '../world/dictionaries'
import type { StoredAlarm } from '../world/gpsAlarms'
import { plateOf } from './companyFleet'
import { isWithin } from './filters'

/** A driver's own alarms, or all alarms of the company. */
const alarmsOf = ({ world, user }: Call) =>
  world.gpsAlarms.filter(({ driverUserId, companyId }) =>
    user.type === '3' ? driverUserId === user.userId : companyId === user.companyId,
  )
const alarmOf = (id: string, call: Call) => found(alarmsOf(call).find(alarm => alarm.id === id))

/** An alarm that hasn't been handled. For any other, the call is refused. */
function unhandledAlarm(id: string, call: Call) {
  const alarm = alarmOf(id, call)
  // Both updating and handling pass through here, so an alarm is handled once at most and its
  // values stay fixed afterwards.
  if (alarm.handling) throw new Refused('该监控记录已处理')
  return alarm
}

/**
 * Flattens the stored handling into the alarm for the screen. Without one, the status is 1 and the
 * spread adds no fields; with one, the status is 2 and its values appear beside the alarm's own.
 */
const shownAlarm = ({ handling, ...alarm }: StoredAlarm, call: Call): GpsMonitor => ({
  ...omit(alarm, 'companyId'),
  driverName: call.nameOf(alarm.driverUserId),
  alarmTypeName: showChooseName(dictionaries['security_alarm_type '], alarm.alarmType),
  status: handling ? 2 : 1,
  ...(handling && {
    ...handling,
    dealWayName: showChooseName(dictionaries['security_alarm_deal_way '], handling.dealWay),
  }),
})

/** The values from a form. */
const read = (form: AlarmForm, call: Call) => ({
  ...omit(form, 'id'),
  vehicleCode: plateOf(form, call),
  driverUserId: call.driverUser(form.driverUserId),
})

/** The alarms of the vehicles' GPS devices, and their handling. */
export const gpsAlarms: Handlers = {
  gpsMonitorPage({ alarmStartTime: from, alarmEndTime: to, ...query }, call) {
    const rows = alarmsOf(call).filter(({ alarmStartTime }) => isWithin(alarmStartTime, from, to))
    // The times are compared as text, with b before a to put the latest first. The sort has to
    // come before paging, or each page would be ordered only within itself.
    const latestFirst = rows.toSorted((a, b) => b.alarmStartTime.localeCompare(a.alarmStartTime))
    return page(
      latestFirst.map(alarm => shownAlarm(alarm, call)),
      query,
    )
  },

  gpsMonitorDetail: ({ id }, call) => shownAlarm(alarmOf(id, call), call),

  addGpsMonitor(form, call) {
    call.need('F11040202')
    call.world.gpsAlarms.push({ ...read(form, call), id: newId(), companyId: call.user.companyId })
  },

  updateGpsMonitor(form, call) {
    call.need('F11040203')
    // The check for an open alarm runs before the form is read, as arguments are evaluated from
    // left to right.
    assign(unhandledAlarm(form.id, call), read(form, call))
  },

  dealGpsMonitor({ id, dealTime, dealWay, remark }, call) {
    call.need('F11040205')
    // A way of dealing that has no name in the dictionary is refused before the alarm is looked
    // up.
    if (!showChooseName(dictionaries['security_alarm_deal_way '], dealWay)) throw new Refused('请选择处理方式')
    // The dealer is the user who makes the call, not a value of the form. Setting this object is
    // what closes the alarm.
    unhandledAlarm(id, call).handling = { dealTime, dealWay, remark, dealer: call.user.name }
  },

  deleteGpsMonitor({ ids }, call) {
    call.need('F11040204')
    const gone = ids.map(id => alarmOf(id, call))
    call.world.gpsAlarms = call.world.gpsAlarms.filter(alarm => !gone.includes(alarm))
  },
}
