import type { User } from './user'

/** Whether a user has the right with this code. */
export const holds = (user: Pick<User, 'permCodes'> | undefined, code: string) =>
  user?.permCodes?.includes(code) ?? false

/**
 * The actions that can be taken now, in the order in which they are written.
 *
 *   offered({ 修改: isNew && holds(user, 'F070203'), 删除: isNew })
 */
export const offered = <Action extends string>(actions: Record<Action, boolean>) =>
  (Object.keys(actions) as Action[]).filter(action => actions[action])
