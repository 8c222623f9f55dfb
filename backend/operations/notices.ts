/*
 * Publishes notices and lists the open ones. Type 1 is seen only within its own company, types 2
 * and 3 by users of every company. Adding and changing share one check of the form, and each step
 * on an existing notice first checks the right and then the company. A closed notice has status 2:
 * it leaves the lists but stays stored.
 */
import type { Notice, NoticeForm } from '../../src/records/company/notice'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page, Refused } from '../call'

type Sent = { [K in keyof NoticeForm]: string }

/** The open notices for a user: those of their company, of loading sites, and of the platform. */
export const noticesFor = ({ world, user }: Call) =>
  world.notices
    .filter(({ type, companyId, status }) => status === 1 && (type !== 1 || companyId === user.companyId))
    .sort((a, b) => b.createTime.localeCompare(a.createTime))

/** A notice of the user's company, if the user has the right to change it. */
function own(id: string, call: Call, code: string) {
  call.need(code)
  const notice = found(call.world.notices.find(other => other.id === id))
  if (notice.companyId !== call.user.companyId) throw new Refused('只能操作本公司的公告')
  return notice
}

function noticeFields({ title, content, endTime, addressId, ...form }: Sent, { world, user }: Call) {
  const type = Number(form.type) as 1 | 2 | 3
  // Type 2 needs a user whose trade role is 1, type 3 a user of type 0. Type 1 has no such
  // condition.
  if ((type === 2 && user.tradeRole !== 1) || (type === 3 && user.type !== '0')) throw new Refused('暂无权限')
  const sites = idsOf(addressId)
  if (type === 2 && !sites.length) throw new Refused('请选择地址')
  // Names are stored with the notice, so a site that is renamed later keeps its old name here.
  // Unknown ids drop out.
  const addresses = world.sites.filter(site => sites.includes(site.id)).map(({ id, name }) => ({ id, name }))
  return { title, content, endTime, type, addresses }
}

export const notices: Handlers = {
  noticePage(query, call) {
    const rows = noticesFor(call).map((row): Notice => omit(row, 'content'))
    return page(rows, query)
  },

  noticeDetail: ({ id }, { world }) => found(world.notices.find(notice => notice.id === id)),

  addNotice(fields, call) {
    call.need('F060202')
    const { world, user } = call
    // The position in the list doesn't matter, as noticesFor sorts by time. A refused form throws
    // before anything is added.
    world.notices.push({
      id: newId(),
      companyId: user.companyId,
      status: 1,
      createTime: call.now(),
      ...noticeFields(fields, call),
    })
  },

  modifyNotice(fields, call) {
    // The status and the time of creation are not among the fields, so a closed notice stays
    // closed after a change.
    assign(own(fields.id, call, 'F060203'), noticeFields(fields, call))
  },

  deleteNotice({ id }, call) {
    const gone = own(id, call, 'F060204')
    call.world.notices = call.world.notices.filter(notice => notice !== gone)
  },

  closeNotice({ id }, call) {
    own(id, call, 'F060205').status = 2
  },
}
