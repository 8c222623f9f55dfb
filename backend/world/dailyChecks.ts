/*
 * Defines what is looked at in vehicle checks and creates sample checks from the vehicles of the
 * fleet. Each sample takes its company, plate and driver from the vehicle and its items from the
 * daily category, all passed unless the caller says otherwise.
 */
import type { Named } from '../../src/records/record'
import type { DayCheck } from '../../src/records/safety/dayCheck'
import { ago } from '../clock'
import { pictureUrl } from './files'
import { vehicles } from './fleet'
import { signatures } from './safetyPhotos'

/**
 * Numbers the entries upwards from first: the seven daily ones get 8101 to 8107. The weekly ones
 * start at 8111, so a category has room for ten.
 */
const names = (first: number, ...all: string[]): Named[] => all.map((name, n) => ({ id: String(first + n), name }))

/** The things to look at in a check, by category: 1 daily, 2 weekly, 3 monthly. */
export const checkProjects: Record<string, Named[]> = {
  1: names(
    8101,
    '制动系统、转向系统',
    '轮胎气压及磨损',
    '灯光、喇叭、雨刮器',
    '灭火器、三角警示牌等应急物资',
    '罐体、阀门及紧急切断装置有无泄漏',
    '卫星定位及视频监控',
    '证件、危险货物道路运输运单',
  ),
  2: names(8111, '罐体外观及安全附件', '静电接地装置', '驾驶员劳保用品穿戴', '随车应急物资', '车辆标志标识'),
  3: names(8121, '停车场消防设施', '车辆技术档案', '安全会议及培训记录', '隐患整改落实情况'),
}

/**
 * Required leaves no field optional, which is why a check without defects has empty texts for
 * problem and answer.
 */
export type StoredDayCheck = Required<DayCheck> & { companyId: string }

export function seedDailyChecks(now: Date) {
  // The number n makes the id, so it must differ between checks: today's count from 0, while the
  // two older ones use 91 and 92.
  const check = (n: number, days: number, vehicle: (typeof vehicles)[number], more = {}): StoredDayCheck => ({
    id: String(8200 + n),
    companyId: vehicle.companyId,
    checkDay: ago(now, { days }).slice(0, 10),
    vehicleId: vehicle.id,
    vehicleCode: vehicle.code,
    driverUserId: vehicle.driverUserId,
    driverName: '',
    items: checkProjects[1].map(({ name }) => ({ name, isEligible: 1 })),
    problem: '',
    answer: '',
    signUrl: pictureUrl(signatures.driver),
    ...more,
  })
  // all own vehicles except one have been checked today
  const own = vehicles.filter(({ id, relationType }) => relationType === 1 && id !== '602')
  // filter keeps the order of the fleet, so this is vehicle 601, and both older checks belong to
  // it.
  const [first] = own
  // In check 8291 the item with index 2 fails. That is the third daily entry, the one with the
  // lights, and it fits the problem text about a headlight. If the entries change their order, the
  // index has to follow.
  return {
    dailyChecks: [
      ...own.map((vehicle, n) => check(n, 0, vehicle)),
      check(91, 1, first, {
        items: checkProjects[1].map(({ name }, n) => ({ name, isEligible: n === 2 ? 0 : 1 })),
        problem: '左前大灯不亮',
        answer: '已更换灯泡',
      }),
      check(92, 3, first),
    ],
  }
}
