/*
 * Serves a user's messages and to-do items. Messages are stored, with a mark once they are read.
 * To-do items are gathered anew on each call from the records that wait for a decision, together
 * with stored items whose record still waits, so an item goes away by itself when its record moves
 * on.
 */
import type { Backlog } from '../../src/records/company/message'
import { same } from '../../src/utils/codes'
import { omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, page } from '../call'
import { claimsToDecide } from './finishChecks'
import { adjustmentsToDecide } from './oilPrices'
import { waitsForCompany } from './planUnits'
import { purchasesToReview } from './purchaseOrders'
import { incomesToReview } from './purchaseReceipts'
import { qzRefuelsToReview } from './qzRefuels'
import { rechargesToDecide } from './rechargeApplies'
import { jobsToDecide } from './shopJobs'

const ownRows = <T extends { userId: string }>(rows: T[], { user }: Call) =>
  rows.filter(row => row.userId === user.userId).map(row => omit(row, 'userId'))

/** Whether the record of a to-do item still waits for the user: a waybill to accept, or a supply to decide on. */
function waits({ busType, busId }: Backlog, { world, user }: Call) {
  if (same(busType, 9)) return waitsForCompany(busId, user.companyId, world)
  const { waybills, supplies } = world
  // The keys are values of busType. An item of type 13 whose waybill has reached status 2 no
  // longer waits. If the type isn't listed or the record is gone, the item stays.
  const records: Record<string, { of: { id: string; status: number }[]; states: number[] }> = {
    12: { of: supplies, states: [1, 4] },
    13: { of: waybills, states: [1] },
  }
  const kind = records[busType]
  const record = kind?.of.find(({ id }) => id === busId)
  return !record || kind.states.includes(record.status)
}

/**
 * The items come kind by kind and are not sorted by time, so this order also decides what is on
 * the first page.
 */
export const backlogsOf = (call: Call) => [
  ...claimsToDecide(call),
  ...purchasesToReview(call),
  ...incomesToReview(call),
  ...rechargesToDecide(call),
  ...adjustmentsToDecide(call),
  ...qzRefuelsToReview(call),
  ...ownRows(call.world.backlogs, call).filter(item => waits(item, call)),
  ...jobsToDecide(call.world.repairs, 25, call),
  ...jobsToDecide(call.world.tyreChanges, 26, call),
]

export const messages: Handlers = {
  messagePage: (query, call) => page(ownRows(call.world.messages, call), query),

  backlogPage: (query, call) => page(backlogsOf(call), query),

  readMessage({ id }, { world, user }) {
    // Both ids must match, so a message of another user counts as not found.
    found(world.messages.find(message => message.id === id && message.userId === user.userId)).read = 2
  },

  readAll(_, { world, user }) {
    for (const message of world.messages) if (message.userId === user.userId) message.read = 2
  },

  deleteMessage({ id }, { world, user }) {
    // Unlike readMessage, this refuses nothing: an unknown id or another user's message leaves the
    // list as it was.
    world.messages = world.messages.filter(message => message.id !== id || message.userId !== user.userId)
  },
}
