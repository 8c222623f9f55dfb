/*
 * Builds hazard checks in each of their six states, dated back from `now`. Small builders make
 * passed and failed items, and `check` wraps them with the people, signatures and vehicle. The
 * status of a check and the fields of its failed items have to agree: 3 has someone named to
 * amend, 4 also an answer, and 5 and 6 also an acceptance result of 1 or 0.
 */
import type { DangerCheckForm } from '../../src/records/safety/dangerCheck'
import { ago } from '../clock'
import { pictureUrl } from './files'
import { companies } from './people'
import { drip, leak, signatures } from './safetyPhotos'

/** A project of a check. A failed one gets further fields with each step. */
export interface StoredDangerItem {
  id: string
  name: string
  isEligible: 0 | 1
  question: string
  pirtureUrls: string
  amendUserId?: string
  answer?: string
  acceptResult?: 0 | 1
  /**
   * Who accepted or refused the amendment. The check has a field of the same name for the person
   * who made the check, and the two can differ: '14' here and '3' there.
   */
  checkUserId?: string
  checkTime?: string
}

/** A hazard check, as its form sends it. People are stored by their ids. */
export interface StoredDangerCheck extends Required<Omit<DangerCheckForm, 'driverName' | 'items'>> {
  code: string
  companyId: string
  /** 1 待确认, 2 合格, 3 待整改, 4 待验收, 5 验收通过, 6 验收未通过. */
  status: 1 | 2 | 3 | 4 | 5 | 6
  checkedSignUrl?: string
  items: StoredDangerItem[]
}

export function seedHazardChecks(now: Date) {
  const day = (days: number) => ago(now, { days }).slice(0, 10)
  const fine = (id: string, name: string): StoredDangerItem => ({
    id,
    name,
    isEligible: 1,
    question: '',
    pirtureUrls: '',
  })
  // Without `as const` the 0 would widen to number in the inferred return type and no longer fit
  // `0 | 1`.
  const hazard = (id: string, name: string, question: string, more: Partial<StoredDangerItem> = {}) => ({
    ...fine(id, name),
    isEligible: 0 as const,
    question,
    ...more,
  })
  // `more` comes after the picture, so a caller can replace it, as check 8503 does with two
  // addresses joined by a comma.
  const tank = (id: string, more: Partial<StoredDangerItem> = {}) =>
    hazard(id, '罐体外观及安全附件', '卸料阀渗漏，地面有油迹', { pirtureUrls: pictureUrl(leak), ...more })
  const named = { amendUserId: '6' }
  const answered = { ...named, answer: '已更换密封圈，保压30分钟无渗漏' }
  // Each of these three objects extends the one before, following a failed item from naming to
  // answer to acceptance. Accepted items reuse this one and only turn acceptResult to 1.
  const refused = { ...answered, acceptResult: 0 as const, checkUserId: '14', checkTime: ago(now, { hours: 5 }) }

  // n is both the number and the age in days, so no two checks can share it: n = 16 gives id 8516,
  // code YH8516 and a checkDay 16 days back. While the status is 1 the checked person hasn't
  // signed, so checkedSignUrl stays undefined.
  const check = (
    n: number,
    status: StoredDangerCheck['status'],
    items: StoredDangerItem[],
    more: Partial<StoredDangerCheck> = {},
  ): StoredDangerCheck => ({
    id: String(8500 + n),
    code: `YH${8500 + n}`,
    status,
    companyId: companies.carrier.id,
    category: '2',
    checkDay: day(n),
    remark: '',
    checkUserId: '3',
    checkSignUrl: pictureUrl(signatures.carrier),
    checkedUserId: '4',
    checkedSignUrl: status === 1 ? undefined : pictureUrl(signatures.driver),
    vehicleId: '601',
    vehicleCode: '渝A5J861',
    driverUserId: '4',
    items,
    ...more,
  })
  return {
    hazardChecks: [
      check(0, 1, [
        tank('8601'),
        fine('8602', '静电接地装置'),
        hazard('8603', '驾驶员劳保用品穿戴', '装车时未戴护目镜'),
        fine('8604', '随车应急物资'),
      ]),
      // this check waits for the driver of another vehicle
      check(1, 1, [hazard('8606', '车辆标志标识', '右侧反光条脱落')], {
        checkedUserId: '6',
        vehicleId: '602',
        vehicleCode: '渝D2K309',
        driverUserId: '6',
        checkUserId: '14',
        checkSignUrl: pictureUrl(signatures.dispatcher),
      }),
      check(2, 3, [fine('8611', '静电接地装置'), tank('8612', named)], { remark: '整改前不得装车' }),
      check(3, 4, [tank('8621', { ...answered, pirtureUrls: `${pictureUrl(leak)},${pictureUrl(drip)}` })]),
      check(4, 6, [tank('8631', refused), fine('8632', '随车应急物资')]),
      check(9, 5, [tank('8641', { ...refused, acceptResult: 1 }), fine('8642', '车辆标志标识')]),
      check(16, 2, [fine('8651', '静电接地装置'), fine('8652', '随车应急物资')], { category: '3' }),
      // a check on the yard, without a vehicle
      check(
        30,
        5,
        [
          hazard('8661', '新疆维吾尔自治区伊犁哈萨克自治州霍城县清水河停车场消防沙箱及灭火器配置', '灭火器压力不足', {
            ...refused,
            answer: '已送检更换',
            acceptResult: 1,
          }),
        ],
        { category: '4', vehicleId: '', vehicleCode: '', driverUserId: '' },
      ),
    ],
  }
}
