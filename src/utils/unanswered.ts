import { storage } from '@/phone/storage'
import { wasLost } from './request'

/*
 * A lost connection doesn't tell whether a call took effect. What may take effect only once lies in the phone's storage
 * until an answer comes, also after the app or the login has ended: no passwords or codes.
 */

export interface Call {
  name: string
  sent: object
  /** The screen from which a new record was sent. */
  form?: number
  /** What was there before the first try: ids or balances. Missing where it couldn't be read. */
  known?: string[]
}
type Unanswered = Call & { time: number }

const most = 20
const day = 24 * 60 * 60 * 1000

/** The calls without an answer. After a day, the lists have shown what became of them. */
export const unanswered = () =>
  ((storage.get('unanswered') ?? []) as Unanswered[]).filter(({ time }) => Date.now() - time < day)

const isOther = (call: Call) => (other: Call) => other.name !== call.name || other.form !== call.form

export function forget(call: Call) {
  const left = unanswered().filter(isOther(call))
  if (left.length) storage.set('unanswered', left)
  else storage.remove('unanswered')
}

function note(call: Call) {
  const others = unanswered().filter(isOther(call))
  try {
    storage.set('unanswered', [...others, { ...call, time: Date.now() }].slice(-most))
  } catch {
    // what is too large for the phone's storage is sent all the same
  }
}

/** The calls on their way. Only their end tells what they have done, also when their screen has been left. */
const underWay = new Map<string, Promise<unknown>>()
const keyOf = ({ name, form }: Call) => `${form} ${name}`

/** Sends a call and keeps it until an answer comes: the phone may end the app before. */
export async function send<T>(call: Call, act: () => Promise<T>): Promise<T> {
  note(call)
  const acting = act()
  underWay.set(keyOf(call), acting)
  try {
    const reply = await acting
    forget(call)
    return reply
  } catch (failure) {
    if (!wasLost(failure)) forget(call)
    throw failure
  } finally {
    underWay.delete(keyOf(call))
  }
}

/** Waits for a call that is still on its way. Tells how it ended: nothing where its reply was lost. */
export async function endOf(call: Call): Promise<{ reply: unknown } | 'refused' | undefined> {
  try {
    const acting = underWay.get(keyOf(call))
    const reply = await acting
    return acting && { reply }
  } catch (failure) {
    return wasLost(failure) ? undefined : 'refused'
  }
}
