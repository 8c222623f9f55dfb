import type { Backlog, Message } from '../../src/records/company/message'
import { type Call, newId } from '../call'
import type { Person, World } from '../world/world'

/** The staff of a company with a right, except drivers. */
export const staffWith = (code: string, companyId: string, { people }: World) =>
  people.filter(person => person.companyId === companyId && person.type !== '3' && person.permCodes?.includes(code))

type News = Pick<Message, 'busType' | 'busId'> & { title: string; content: string }

/** Sends a message to some people. */
export function inform(people: Person[], news: News, { world, now }: Call) {
  world.messages.unshift(...people.map(({ userId }) => ({ ...news, id: newId(), userId, read: 1, createTime: now() })))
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
