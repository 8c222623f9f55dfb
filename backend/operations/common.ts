/*
 * Looks up agreements and dictionaries by type, with empty results for an unknown one, and keeps
 * in world.duties which user has the watch for an id.
 */
import type { Handlers } from '../call'
import { agreements } from '../world/agreements'
import { dictionaries } from '../world/dictionaries'

export const common: Handlers = {
  getAgreement: ({ type }) => ({ content: agreements[type] ?? '' }),

  getByType: ({ type }) => dictionaries[type] ?? [],

  watchEnter({ id }, { world, user }) {
    world.duties.set(id, user.userId)
  },

  watchInfo({ id }, { world }) {
    const person = world.people.find(({ userId }) => userId === world.duties.get(id))
    return person ? { id: person.userId, name: person.name } : null
  },

  watchQuit({ id }, { world, user }) {
    // Someone who has since taken over the watch keeps it, as a quit only counts from its present
    // holder.
    if (world.duties.get(id) === user.userId) world.duties.delete(id)
  },
}
