/* Serves the forms that don't call `useNewRecord` yet. */

import { confirm, tell } from '@/phone/feedback'
import { stack } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { CallFailed } from './request'

/*
 * A lost connection doesn't tell whether a call took effect. What may take effect only once is sent through here: if
 * the reply to it was lost, the next try looks first. That holds after the app or the login has ended, too.
 *
 *   sendOnce   a step of a record that is there: accept, audit, delete
 *   moveOnce   money from one card or account to another
 *   addOnce    a new record
 *
 * What is given as sent lies in the phone's storage until an answer comes: no passwords or codes.
 */

interface Call {
  name: string
  sent: object
  /** The screen from which a new record was sent. */
  form?: number
  known?: string[]
  /** The record that turned out to have been made, and is still to be brought up to date. */
  made?: unknown
}
type Unanswered = Call & { time: number }

const most = 20
const day = 24 * 60 * 60 * 1000
/** Whoever comes back to it later than a day has seen in the lists what became of it. */
const all = () => ((storage.get('unanswered') ?? []) as Unanswered[]).filter(({ time }) => Date.now() - time < day)
const alike = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b)
const isIt = (call: Call) => (other: Unanswered) => other.name === call.name && other.form === call.form

function forget(call: Call) {
  const left = all().filter(other => !isIt(call)(other))
  if (left.length) storage.set('unanswered', left)
  else storage.remove('unanswered')
}

function note(call: Call) {
  const others = all().filter(other => !isIt(call)(other))
  try {
    storage.set('unanswered', [...others, { ...call, time: Date.now() }].slice(-most))
  } catch {
    // what is too large for the phone's storage is sent all the same
  }
}

/** What is on its way. Whoever has gone back meanwhile may send the same again: only its end tells what it has done. */
const underWay = new Map<string, Promise<unknown>>()
const keyOf = ({ name, form }: Call) => `${form} ${name}`
const ended = (call: Call) => underWay.get(keyOf(call))?.catch(() => {})

/** Sends, and remembers it until an answer comes: the phone may end the app before. */
async function send(call: Call, act: () => Promise<unknown>) {
  note(call)
  const acting = act()
  underWay.set(keyOf(call), acting)
  try {
    await acting
  } catch (failure) {
    if (!(failure instanceof CallFailed) || failure.answered) forget(call)
    throw failure
  } finally {
    underWay.delete(keyOf(call))
  }
  forget(call)
}

const tellUnsaved = () => tell('上次提交已成功，之后修改的内容没有保存', { yes: '知道了' })

interface Adding<Sent, Made> {
  add: (record: Sent) => Promise<unknown>
  /** Looks for the record that a lost try has made, by all that it sent. */
  find: (sent: Sent, known: string[]) => Promise<Made | undefined>
  /** Records that were there before and may look alike: `find` gets them back. */
  known?: string[]
  /** Brings that record to what the form holds now. Without it, the user is told that a change came too late. */
  change?: (made: Made) => Promise<unknown>
  /** Takes that record away, where none can be changed: what the form holds now is added in its place. */
  remove?: (made: Made) => Promise<unknown>
  /** The key of the screen where the form began, if it goes over several. */
  form?: number
}

/**
 * Adds a record once. What is corrected in the form after a lost reply changes the record that was made, if one was.
 *
 *   await addOnce('vehicle', form, {
 *     add: api.addVehicle,
 *     find: async sent => (await api.vehicles({ code: sent.code })).find(other => …),
 *     change: ({ id }) => api.modifyVehicle({ id, ...form }),
 *   })
 */
export async function addOnce<Sent extends object, Made>(
  kind: string,
  record: Sent,
  { add, find, known = [], change, remove, form = stack.at(-1)?.key }: Adding<Sent, Made>,
) {
  const calls = all().filter(({ name }) => name === kind)
  const former = calls.find(call => call.form === form) ?? calls.find(({ sent }) => alike(sent, record))
  if (former) await ended(former)
  const made = (former?.made as Made | undefined) ?? (former && (await find(former.sent as Sent, former.known ?? [])))
  if (former && made) {
    const isSame = !former.made && alike(former.sent, record)
    if (former.form !== form) {
      // filled in anew: only the user knows whether that is meant to be a second one
      const again = await confirm('相同的内容已经提交成功，是否再提交一次？', { yes: '再次提交', no: '不用了' })
      if (!again) return forget(former)
    } else if (isSame) {
      return forget(former)
    } else {
      note({ ...former, made })
      await (remove ?? change)?.(made)
      if (!remove) {
        forget(former)
        if (!change) await tellUnsaved()
        return
      }
    }
  }
  if (former) forget(former)
  await send({ name: kind, sent: record, form, known }, () => add(record))
}
