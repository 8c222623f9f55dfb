import { type Call, found, type Handlers, page } from '../call'

const mine = <T extends { userId: string }>(rows: T[], { user }: Call) =>
  rows.filter(row => row.userId === user.userId).map(({ userId: _, ...row }) => row)

export const messages: Handlers = {
  messagePage: (asked, call) => page(mine(call.world.messages, call), asked),

  backlogPage: (asked, call) => page(mine(call.world.backlogs, call), asked),

  readMessage({ id }, { world, user }) {
    found(world.messages.find(message => message.id === id && message.userId === user.userId)).read = 2
  },

  readAll(_, { world, user }) {
    for (const message of world.messages) if (message.userId === user.userId) message.read = 2
  },

  deleteMessage({ id }, { world, user }) {
    world.messages = world.messages.filter(message => message.id !== id || message.userId !== user.userId)
  },
}
