/*
 * Lists a company's rewards and punishments and stores the signature that confirms one. The
 * handlers start from `rewardsOf`, which limits them to the user's company, and `reply` adds the
 * person's name and department at read time. Confirming moves a record to status 2, and a second
 * attempt is refused.
 */
import type { RewardPunishment } from '../../src/records/safety/rewardPunishment'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, page, Refused } from '../call'
import type { Reward } from '../world/rewards'
import { has, is, isWithin } from './filters'
import { memberOf, placeOf } from './staff'

const rewardsOf = ({ world, user }: Call) => world.rewards.filter(({ companyId }) => companyId === user.companyId)

function reply({ companyId, ...reward }: Reward, { world, nameOf }: Call): RewardPunishment {
  const { deptName } = placeOf(memberOf({ companyId, userId: reward.userId }, world), world)
  return { ...reward, name: nameOf(reward.userId), deptName }
}

/** Rewards and punishments, which people confirm with their signature. */
export const rewards: Handlers = {
  punishmentPage({ type, code, timeType, beginTime, endTime, ...query }, call) {
    call.need('F090901')
    // `filter` has already made a new array, so sorting in place doesn't reorder `world.rewards`.
    // The newest come first.
    const rows = rewardsOf(call)
      .filter(
        reward =>
          is(reward.type, type) && has(reward.code, code) && isWithin(reward.createTime, beginTime, endTime, timeType),
      )
      .sort((a, b) => b.createTime.localeCompare(a.createTime))
      .map(reward => reply(reward, call))
    return page(rows, query)
  },

  punishmentDetail: ({ id }, call) => reply(found(rewardsOf(call).find(reward => reward.id === id)), call),

  punishmentConfirm({ id, signUrl }, call) {
    const reward = found(rewardsOf(call).find(other => other.id === id))
    // Just the person concerned may sign. The checks come before `assign`, so a refused attempt
    // changes nothing.
    if (reward.userId !== call.user.userId) throw new Refused('只能由员工本人签字确认')
    if (reward.status === 2) throw new Refused('该奖惩记录已确认')
    if (!signUrl) throw new Refused('请先签名')
    assign(reward, { status: 2, signUrl, comfirmTime: call.now() })
  },
}
