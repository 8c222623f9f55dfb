/*
 * Shows a company its safety documents, news and duty rosters, and keeps track of who has read
 * which news. Rows come through `own` or `ownOne`, which hold to the user's company, and
 * `companyId` isn't sent along. `readDynamic` adds a user to an item's `readBy`, from which
 * `shownNews` derives the status.
 */
import { omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, page } from '../call'

/** The records of the user's company. */
const own = <Row extends { id: string; companyId: string }>(rows: Row[], { user }: Call) =>
  rows.filter(({ companyId }) => companyId === user.companyId)
const ownOne = <Row extends { id: string; companyId: string }>(id: string, rows: Row[], call: Call) =>
  found(own(rows, call).find(row => row.id === id))

type Dynamic = Call['world']['dynamics'][number]
/**
 * Other readers' ids aren't sent. The user gets 2 for a read item and 1 for an unread one.
 */
const shownNews = ({ readBy, ...item }: Dynamic, { user }: Call) => ({
  ...omit(item, 'companyId'),
  status: readBy.includes(user.userId) ? 2 : 1,
})

/** A company's documents and news about safety, its regulations, and the rosters for emergency duty. */
export const safetyNews: Handlers = {
  annunciatePage({ title, ...query }, call) {
    call.need('F11020101')
    // A row without a title never matches.
    const rows = own(call.world.notifications, call).filter(row => row.title?.includes(title))
    return page(
      rows.map(({ id, title, kindName, issueTime }) => ({ id, title, kindName, issueTime })),
      query,
    )
  },

  annunciateDetail: ({ id }, call) => omit(ownOne(id, call.world.notifications, call), 'companyId'),

  myReadList({ title, ...query }, call) {
    call.need('F11040301')
    const rows = own(call.world.dynamics, call).filter(row => row.title?.includes(title))
    // Replies with the bare list, not the page around it.
    return page(rows, query).list.map(item => shownNews(item, call))
  },

  dynamicDetail: ({ id }, call) => shownNews(ownOne(id, call.world.dynamics, call), call),

  readDynamic({ id }, call) {
    // This is the stored array itself, so `push` is enough to save the mark. The check keeps each
    // reader in it once.
    const { readBy } = ownOne(id, call.world.dynamics, call)
    if (!readBy.includes(call.user.userId)) readBy.push(call.user.userId)
  },

  dutyPage(query, call) {
    call.need('F11040401')
    return page(
      own(call.world.rosters, call).map(({ id, name }) => ({ id, name })),
      query,
    )
  },

  dutyDetail: ({ id }, call) => omit(ownOne(id, call.world.rosters, call), 'companyId'),
}
