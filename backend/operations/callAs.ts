import { Call } from '../call'
import { seed } from '../world/world'

/** For tests: a call by one of the sample people. */
export const callAs = (userId: string, world = seed()) =>
  new Call(
    world,
    '',
    world.people.find(person => person.userId === userId)!,
  )
