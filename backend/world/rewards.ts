/*
 * Builds a carrier's sample rewards and punishments relative to the given moment, so that their
 * ages stay the same whenever they are seeded. A local builder fills in the defaults, and a second
 * one supplies the fields of a signed record, which are spread over them.
 */
import type { RewardPunishment } from '../../src/records/safety/rewardPunishment'
import { ago } from '../clock'
import { pictureUrl } from './files'
import { companies } from './people'
import { signatures } from './safetyPhotos'
import { loadingPhoto, signingPhoto } from './weighbills'

/** A reward or punishment. The name and department of the person come from the user. */
export interface Reward extends Omit<RewardPunishment, 'name' | 'deptName'> {
  companyId: string
  userId: string
  createTime: string
}

export function seedRewards(now: Date) {
  // Type 1 is paid with the wages and type 2 is taken from the safety bonus. The overrides come
  // last, so an explicit undefined in them removes a default, as record 6806 does with its code.
  const reward = (
    id: string,
    userId: string,
    type: 1 | 2,
    price: string,
    reason: string,
    days: number,
    more: Partial<Reward> = {},
  ): Reward => ({
    id,
    companyId: companies.carrier.id,
    code: `JC2026${id}`,
    userId,
    type,
    price,
    reason,
    status: 1,
    grade: 2,
    method: type === 1 ? '随当月工资发放' : '从当月安全奖中扣除',
    surePerson: '王海波',
    rpDate: ago(now, { days: days + 1 }).slice(0, 10),
    createTime: ago(now, { days }),
    ...more,
  })
  // Has to be spread into the overrides to replace status 1. Its days should be fewer than the
  // record's own, so that the signature follows the creation: 6805 is created 20 days ago and
  // signed 18 days ago.
  const signed = (signature: string, days: number): Partial<Reward> => ({
    status: 2,
    signUrl: pictureUrl(signature),
    comfirmTime: ago(now, { days }),
  })
  const photos = [loadingPhoto, signingPhoto].map(pictureUrl).join(',')
  return {
    rewards: [
      reward('6801', '4', 2, '200', '装货区内未按规定佩戴安全帽，经现场安全员两次提醒后改正', 0.1, {
        reasonType: 1,
        orderNo: 'WZ20260117',
        fileUrl: photos,
      }),
      reward('6802', '6', 2, '500', '沪渝高速超速20%以上，未按调度要求减速', 1, {
        reasonType: 1,
        orderNo: 'WZ20260115',
      }),
      reward('6803', '14', 1, '300', '及时发现车辆制动隐患并安排停运检修', 3),
      reward('6804', '4', 1, '1000', '全年安全行驶十万公里无事故', 12, { grade: 1, ...signed(signatures.driver, 11) }),
      reward('6805', '4', 2, '1500.5', '倒车时碰撞沥青拌合站护栏', 20, {
        reasonType: 2,
        orderNo: 'SG20260009',
        fileUrl: photos,
        ...signed(signatures.driver, 18),
      }),
      // filled in with only the required fields
      reward('6806', '3', 1, '', '', 40, {
        code: undefined,
        rpDate: undefined,
        method: undefined,
        ...signed(signatures.carrier, 39),
      }),
    ],
  }
}
