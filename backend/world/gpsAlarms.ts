/*
 * Builds the GPS alarms of one carrier, timed back from `now`. The type and handling codes are
 * read from the shared dictionaries once, when the module loads, and seedGpsAlarms then lays each
 * alarm's own values over a common default. An alarm without `handling` is still open.
 */
import type { newAlarm } from '../../src/records/safety/gpsMonitor'
import { ago } from '../clock'
import { dictionaries } from './dictionaries'
import { pictureUrl } from './files'
import { companies } from './people'
import { speedingPhoto } from './safetyPhotos'

/** An alarm, as its form sends it. */
export interface StoredAlarm extends Record<keyof typeof newAlarm | 'fileUrls', string> {
  id: string
  companyId: string
  /** How the alarm was handled. Missing until then. */
  handling?: Record<'dealTime' | 'dealWay' | 'dealer' | 'remark', string>
}

/**
 * The types are picked by position, so reordering the dictionary would silently change what each
 * name means. The space at the end of the key is part of it.
 */
const [tooFast, tired, offRoute, offline] = dictionaries['security_alarm_type '].map(({ id }) => String(id))
/**
 * The empty slot skips the second way of handling.
 */
const [phone, , stop] = dictionaries['security_alarm_deal_way '].map(({ id }) => String(id))

/** The alarms of the last days, and an older one. */
export function seedGpsAlarms(now: Date) {
  // `hours` tells how long ago the alarm ended, and it started four minutes before that, which
  // matches the default keepTime.
  const alarm = (id: string, hours: number, alarmType: string, more: Partial<StoredAlarm> = {}): StoredAlarm => ({
    id,
    alarmType,
    companyId: companies.carrier.id,
    vehicleId: '601',
    vehicleCode: '渝A5J861',
    driverUserId: '4',
    minSpeed: '72',
    avgSpeed: '81',
    maxSpeed: '86',
    keepTime: '4分钟',
    fileUrls: '',
    alarmStartTime: ago(now, { hours, minutes: 4 }),
    alarmEndTime: ago(now, { hours }),
    alarmAddress: 'G75兰海高速渝黔段K1086+300',
    ...more,
  })
  // Vehicle id, plate and driver have to change together, or an alarm would mix two vehicles.
  const second = { vehicleId: '602', vehicleCode: '渝D2K309', driverUserId: '6' }
  // The fields are strings, so a missing speed is an empty one.
  const noSpeeds = { minSpeed: '', avgSpeed: '', maxSpeed: '' }
  return {
    gpsAlarms: [
      alarm('8401', 2, tooFast, { fileUrls: pictureUrl(speedingPhoto) }),
      alarm('8402', 26, tired, {
        ...second,
        keepTime: '连续驾驶4小时12分钟',
        alarmAddress: '新疆维吾尔自治区伊犁哈萨克自治州霍城县G30连霍高速清水河服务区以东约3公里处',
        handling: { dealTime: ago(now, { hours: 25 }), dealWay: stop, dealer: '吕佳', remark: '已进服务区休息20分钟' },
      }),
      alarm('8403', 50, offline, { ...second, ...noSpeeds, keepTime: '35分钟', alarmAddress: '涪陵龙桥工业园' }),
      alarm('8404', 98, offRoute, {
        handling: { dealTime: ago(now, { hours: 97 }), dealWay: phone, dealer: '王海波', remark: '' },
      }),
      alarm('8405', 400, tooFast, { alarmAddress: 'G65包茂高速' }),
    ],
  }
}
