import type { Backlog, Message } from '../../src/records/company/message'
import { type Call, newId } from '../call'
import type { Flowing } from '../world/approvers'
import type { Person, World } from '../world/world'

/** The staff of a company with a right, except drivers. */
export const staffWith = (code: string, companyId: string, { people }: World) =>
  people.filter(person => person.companyId === companyId && person.type !== '3' && person.permCodes?.includes(code))

type News = Pick<Message, 'busType' | 'busId'> & { title: string; content: string }

/** Sends a message to some people. */
export function inform(people: Person[], news: News, { world, now }: Call) {
  world.messages.unshift(...people.map(({ userId }) => ({ ...news, id: newId(), userId, read: 1, createTime: now() })))
}

/** The person who has made a document, and the driver whom it concerns. */
export const makersOf = ({ createBy, driverId }: { createBy: string; driverId?: string }, { people }: World) =>
  people.filter(person => person.userId === createBy || (!!driverId && person.driverId === driverId))

type Decided = Pick<Flowing, 'createBy' | 'auditStatus'> & { id: string; code: string; driverId?: string }

const outcomes: Partial<Record<Flowing['auditStatus'], [title: string, content: string]>> = {
  3: ['已通过', '已通过审批。'],
  4: ['已拒绝', '已拒绝。'],
  6: ['已驳回', '已驳回，请修改后重新提交。'],
}

/** Tells the makers of a document that its last approver has passed it, or that somebody has refused it. */
export function informOfDecision(document: Decided, busType: number, name: string, call: Call) {
  const [title, content] = outcomes[document.auditStatus] ?? []
  if (!title) return
  const news = { busType, busId: document.id, title: name + title, content: `${name}${document.code}${content}` }
  inform(makersOf(document, call.world), news, call)
}

/** A record that waits for somebody, as their list of things to do shows it. */
export const toDo = (busType: number, busId: string, content: string, createTime?: string): Backlog => ({
  id: `${busType}-${busId}`,
  busType,
  busId,
  content,
  read: 1,
  createTime,
})
