import { confirm, tell, toast } from '@/phone/feedback'
import { stack } from '@/phone/stack'
import { isAlike } from './alike'
import { type Amount, difference, sameMoney } from './amounts'
import { CallFailed } from './request'
import { type Call, endOf, forget, send, unanswered } from './unanswered'

/*
 * What may take effect only once is sent through here: if the reply to it was lost, the next try looks first.
 *
 *   sendOnce   a step of a record that is there: accept, audit, delete
 *   moveOnce   money from one card or account to another
 *   addNew    a new record: forms call it through `useNewRecord`
 */

export const tellUnsaved = () => tell('上次提交已成功，之后修改的内容没有保存', { yes: '知道了' })

/** Asks where nothing tells whether the last try took effect. A no is no success: the form stays as it is. */
export async function askAgain(text = '上次提交没有收到结果，是否再次提交？') {
  const again = await confirm(text, { yes: '再次提交', no: '不用了' })
  if (!again) throw new DOMException('not sent again', 'AbortError')
}

/** Tells that a record isn't as the user has seen it, and ends the action as a refusal does: the record is read again. */
export function endAsChanged(): never {
  const text = '信息已有变动，请查看最新内容'
  toast(text, { time: 3000 })
  throw new CallFailed(text)
}

/**
 * Takes a step of a record once. The name says which step of which record; `isDone` looks whether it was taken, and
 * gets what was sent: where a colleague has taken another one, or the record doesn't show which, it answers 'changed'
 * (see `showsStep`), and the user is told so. If they have changed the form after the first try, they are told that the
 * change came too late.
 *
 *   await sendOnce(`waybill ${id} accepted`, isAccepted, () => api.comfirmDispath({ id }))
 *   await sendOnce(`claim ${id} audited`, isAudited, () => api.auditClaim({ id, ...form }), form)
 */
export async function sendOnce<Sent extends object>(
  name: string,
  isDone: (sent: Sent) => Promise<boolean | 'changed'>,
  act: () => Promise<unknown>,
  filledIn = {} as Sent,
) {
  const former = unanswered().find(call => call.name === name)
  const end = former && (await endOf(former))
  const done = former && (await isDone(former.sent as Sent))
  if (former && done) {
    // a reply that came after its form was left tells by itself that the step was taken
    const isOwn = done !== 'changed' || typeof end === 'object'
    // known until the user has answered: the phone may end the app before, and the form comes back
    if (isOwn && !isAlike(former.sent, filledIn)) await tellUnsaved()
    forget(former)
    return isOwn ? undefined : endAsChanged()
  }
  await send({ name, sent: filledIn }, act)
}

interface Adding<Sent, Made> {
  add: (record: Sent) => Promise<Made>
  /** Looks for the record that a lost try has added. `known` tells what was there before it, if that could be read. */
  find: (sent: Sent, known?: string[]) => Promise<Made | undefined>
  known?: string[]
  /** The key of the screen where the form began, if it goes over several. */
  form?: number
}

/**
 * What became of the last try to add this record, if its reply was lost or its form was left before the reply came:
 * the record, where it was added. In another form, the user says whether they mean a second one.
 */
export async function lastAdded<Sent extends object, Made>(
  kind: string,
  record: Sent,
  { find, form = stack.at(-1)?.key }: Pick<Adding<Sent, Made>, 'find' | 'form'>,
): Promise<{ made?: Made } | undefined> {
  const calls = unanswered().filter(({ name }) => name === kind)
  const former = calls.find(call => call.form === form) ?? calls.find(({ sent }) => isAlike(sent, record))
  if (!former) return
  const end = await endOf(former)
  // a reply that came after its form was left tells by itself what was added
  const made = end ? undefined : await find(former.sent as Sent, former.known)
  const last = typeof end === 'object' ? { made: end.reply as Made } : made !== undefined && { made }
  let again = false
  // known until the user has answered, as above
  if (last && former.form !== form)
    again = await confirm('相同的内容已经提交成功，是否再提交一次？', { yes: '再次提交', no: '不用了' })
  else if (last && !isAlike(former.sent, record)) await tellUnsaved()
  forget(former)
  return last && !again ? last : undefined
}

/** Adds a record once, and gives what the back-end has answered or what the last try has added. */
export async function addNew<Sent extends object, Made>(
  kind: string,
  record: Sent,
  { add, find, known, form = stack.at(-1)?.key }: Adding<Sent, Made>,
): Promise<Made | undefined> {
  const last = await lastAdded(kind, record, { find, form })
  if (last) return last.made
  const call: Call = { name: kind, sent: record, form, known }
  return send(call, () => add(record))
}

/** What two cards or accounts hold, where that is known: the one that gives the money, and the one that gets it. */
export interface Balances {
  from?: Amount
  to?: Amount
}

/**
 * Moves money once, from one card or account to another. Whether a lost try has moved it shows in what they hold: its
 * amount has then left the one and come to the other. Where others have moved money too, only the user can tell.
 *
 *   await moveOnce(`to oil account ${id}`, { id, price, remark }, api.allotDriverOil, async () => ({ from: …, to: … }))
 */
export async function moveOnce<Sent extends { price: string }>(
  kind: string,
  record: Sent,
  move: (record: Sent) => Promise<unknown>,
  balances: () => Promise<Balances>,
) {
  async function read() {
    const { from, to } = await balances()
    return [from, to].map(balance => String(balance ?? ''))
  }
  // read now: what others have moved since the form was opened doesn't pass for this
  const known = await read()
  async function hasMoved({ price }: Sent, [from, to]: string[]) {
    const now = await read()
    // another try begins from here
    known.splice(0, 2, ...now)
    const moved = [from && difference(from, now[0]), to && difference(now[1], to)].filter(Boolean)
    const [isSeen, isMissing] = [price, 0].map(amount => moved.some(sum => sameMoney(sum, amount)))
    if (isSeen !== isMissing) return isSeen
    await askAgain('上次提交没有收到结果，余额已有其他变动，是否再次提交？')
    return false
  }
  await addNew<Sent, unknown>(kind, record, {
    add: move,
    known,
    find: async (sent, before = []) => (await hasMoved(sent, before)) || undefined,
  })
}
