import { toast } from '@/phone/feedback'
import { isAt, restart } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { timeLimit } from '@/phone/timeLimit'
import type { Operation } from './api/operation'
import { setClock } from './clock'
import { same } from './codes'
import { config } from './config'
import { readContent } from './content'
import { earlyReply, noteStartCall } from './earlyReplies'
import { formBody } from './formBody'
import { sendFile } from './sendFile'
import { forgetUser } from './session'

/** A call that failed, after the user was told why. `content` is what the back-end sent along. */
export class CallFailed extends Error {
  override name = 'CallFailed'
  constructor(
    message: string,
    readonly content?: unknown,
    /** False if no answer came: then the call may have taken effect. */
    readonly answered = true,
    /** The app is about to restart, and needs no further message. */
    readonly restarts = false,
  ) {
    super(message)
  }
}

/** Whether the back-end has refused a call. A lost one may have taken effect. */
export const wasRefused = (failure: unknown): failure is CallFailed => failure instanceof CallFailed && failure.answered
export const wasLost = (failure: unknown): failure is CallFailed => failure instanceof CallFailed && !failure.answered

/** Whether the user already knows of an error: they were told, or have cancelled the action themselves. */
export const wasTold = (error: unknown) =>
  error instanceof CallFailed || (error instanceof DOMException && error.name === 'AbortError')

interface Envelope {
  code?: string | number
  desc?: string
  content?: unknown
  body?: Omit<Envelope, 'body'>
}

const busy = '服务器繁忙，请稍后再试'
const timeOut = 60_000
/** The statuses with which a gateway answers in place of the back-end. */
const gaveUp = [502, 503, 504]
const toRestart = 1500
const homeTab = 'pages/tabbar/home/index'

/** An operation of the service table, or a file to post: after a failed file, the caller tells the user. */
type Called = Pick<Operation<unknown, unknown, unknown>, 'path' | 'gives'> & { kind: 'form' | 'json' | 'file' }

/**
 * Calls an operation. Resolves with the reply's content, or tells the user and rejects. A quiet call shows no message,
 * unless the app is about to restart.
 */
export async function post(operation: Called, fields: object = {}, quiet = operation.kind === 'file') {
  const token = storage.get('token') ?? ''
  const isFile = operation.kind === 'file'
  const form = operation.kind === 'form' ? formBody(fields) : undefined
  const body = form ? form.body : JSON.stringify(fields)
  /** The user has logged out, or in anew, since the call was sent: its reply tells them nothing. */
  const isFormer = () => !!token && token !== storage.get('token')
  let reply: Envelope
  try {
    const url = config.releaseUrl + operation.path
    const type = form ? `multipart/form-data; boundary=${form.boundary}` : 'application/json'
    const call = { url, type, body }
    const send = () =>
      fetch(url, {
        method: 'POST',
        headers: { 'content-type': type, authorization: token },
        body,
        // a call that is sent when the user leaves, such as the end of a duty, outlives the page; browsers allow that
        // for short texts
        keepalive: document.hidden && body.length < 20_000,
        signal: timeLimit(timeOut),
      })
    const response = isFile
      ? await sendFile(url, token, fields as Record<string, string | File>)
      : ((await earlyReply(call, token)) ?? (await send()))
    if (isAt(homeTab)) noteStartCall(call)
    if (response instanceof Response) setClock(response.headers.get('date'))
    const answer = await response.text()
    reply = gaveUp.includes(response.status) ? {} : parse(answer)
  } catch {
    if (!quiet && !isFormer()) toast('网络连接失败', { icon: 'fail', time: 3500 })
    throw new CallFailed('网络连接失败', undefined, false)
  }
  // some replies hold a second envelope in their body
  const { code, desc, content } = reply.body ?? reply
  if (same(reply.code, 401)) loginLost(token, operation.path, fields)
  if (isFormer()) throw new CallFailed('the reply to a former login', undefined, code !== undefined, true)
  if (same(reply.code, 200) && !same(code, -2)) return readContent(content, operation.gives)

  const message = desc || busy
  const restarts = same(reply.code, 401) || same(code, -2)
  if (!quiet || restarts) toast(message)
  if (same(code, -2)) setTimeout(() => isAt(homeTab) || restart(homeTab), toRestart)
  // a reply without a code isn't the back-end's: something on the way has answered
  throw new CallFailed(message, content, code !== undefined, restarts)
}

/** Waits for a reply that the screen can't do without: an empty one is a failure. */
export async function needed<T>(call: Promise<T | undefined>): Promise<T> {
  const content = await call
  if (content !== undefined) return content
  toast(busy)
  throw new CallFailed(busy)
}

/** Waits for what only helps. Where the back-end refuses it, such as for want of a right, `instead` stands in. */
export const ifAllowed = <T>(call: Promise<T>, instead: T): Promise<T> =>
  call.catch(failure => {
    if (!wasRefused(failure) || failure.restarts) throw failure
    return instead
  })

function parse(answer: string): Envelope {
  try {
    const reply = JSON.parse(answer)
    return reply !== null && typeof reply === 'object' ? reply : {}
  } catch {
    return {}
  }
}

let lostLogin: { token: string; plan?: string } | undefined
/** The token of the last lost login that has restarted the app. */
let formerToken: string | undefined

/**
 * After a refusal of this login, opens the welcome screen, once for all calls that were refused. If the user has logged
 * in again meanwhile, nothing happens. The next login opens the pick-up plan that this one asked for.
 */
function loginLost(token: string, path: string, fields: object) {
  const plan = path.includes('appointment') && 'id' in fields && fields.id ? String(fields.id) : undefined
  if (lostLogin?.token === token) {
    lostLogin.plan ??= plan
    return
  }
  const ownLogin = (lostLogin = { token, plan })
  setTimeout(() => {
    if (lostLogin === ownLogin) lostLogin = undefined
    const stored = storage.get('token') ?? ''
    if (stored === token) {
      formerToken = token
      storage.clear()
      forgetUser()
      void restart('pages/welcome/index')
    } else if (stored || token !== formerToken) return
    // a refusal that comes after the restart still tells which plan was asked for
    if (ownLogin.plan) storage.set('appointmentId', ownLogin.plan)
  }, toRestart)
}
