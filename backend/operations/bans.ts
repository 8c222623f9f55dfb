/*
 * Keeps the bans that a company puts on vehicles and drivers. Handlers reach existing bans through
 * bansOf or banOf, which see only those of the user's company, and replies pass through detail,
 * which turns stored ids into names and addresses. Changes need a right of their own for each
 * action. A ban starts with status 1, is lifted to 2, and can be deleted only then.
 */
import type { Ban as Whole } from '../../src/records/fleet/ban'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import type { Ban } from '../world/bans'
import { fileUrl } from '../world/files'

type Form = Parameters<NonNullable<Handlers['addBlack']>>[0]

const bansOf = ({ world, user }: Call) => world.bans.filter(({ companyId }) => companyId === user.companyId)
/**
 * A ban of another company is refused as if it didn't exist.
 */
const banOf = (id: string, call: Call) => found(bansOf(call).find(ban => ban.id === id))

function detail(ban: Ban, { world }: Call): Whole {
  // An id without a file gives an empty text, so the addresses stay in step with the list of ids.
  const urls = (ids: string[] = []) => ids.map(id => fileUrl(world, id) ?? '')
  return {
    ...omit(ban, 'companyId'),
    eventAddressName: nameIn(world.sites, ban.eventAddressId),
    pitureUrlList: urls(ban.pitureIdList),
    vedioUrlList: urls(ban.vedioIdList),
  }
}

/**
 * The form's id is dropped because addBlack spreads these fields last, where it would replace the
 * new id. The texts of file ids become lists: `7,8` gives `['7', '8']`.
 */
const banFields = ({ type, pitureIds, vedioIds, ...facts }: Form) => ({
  ...omit(facts, 'id'),
  type: Number(type),
  pitureIdList: idsOf(pitureIds),
  vedioIdList: idsOf(vedioIds),
})

/** The bans from a company's loading sites. */
export const bans: Handlers = {
  blacklistPage({ key = '', status, ...query }, call) {
    // The status travels as text, so the stored number is converted before the comparison. An
    // empty key matches every ban with that status.
    const listed = bansOf(call).filter(
      ban =>
        String(ban.status) === status && [ban.carNum, ban.driverName, ban.driverPhone].some(text => text.includes(key)),
    )
    // The page is cut first, so detail looks up names and files only for the rows that are sent.
    const { list, total } = page(listed, query)
    return { list: list.map(ban => detail(ban, call)), total }
  },

  blackDetail: ({ id }, call) => detail(banOf(id, call), call),

  blackByCar({ id }, call) {
    // For an unknown vehicle the code is undefined, which equals no ban's number, so the reply is
    // an empty list.
    const code = call.world.vehicles.find(vehicle => vehicle.id === id)?.code
    return bansOf(call)
      .filter(({ carNum }) => carNum === code)
      .map(ban => detail(ban, call))
  },

  blackByDriver({ id }, call) {
    const mobile = call.world.people.find(({ driverId }) => driverId === id)?.mobile
    return bansOf(call)
      .filter(({ driverPhone }) => driverPhone === mobile)
      .map(ban => detail(ban, call))
  },

  addBlack(form, call) {
    call.need('F030802')
    // New bans go to the front, so lists show the latest first.
    call.world.bans.unshift({ id: newId(), companyId: call.user.companyId, status: 1, ...banFields(form) })
  },

  blackModify(form, call) {
    call.need('F030803')
    assign(banOf(form.id, call), banFields(form))
  },

  relieveBlack({ id }, call) {
    call.need('F030805')
    banOf(id, call).status = 2
  },

  deleteBlack({ id }, call) {
    call.need('F030804')
    const ban = banOf(id, call)
    if (ban.status !== 2) throw new Refused('请先解禁')
    call.world.bans = call.world.bans.filter(other => other !== ban)
  },
}
