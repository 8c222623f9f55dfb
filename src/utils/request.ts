import { toast } from '@/phone/feedback'
import { restart } from '@/phone/stack'
import { storage } from '@/phone/storage'
import type { Operation } from './api/operation'
import { same } from './codes'
import { config } from './config'
import { readContent } from './content'
import { formBody } from './formBody'
import { sendFile } from './sendFile'
import { forgetUser } from './session'

/** A call that failed. The user has been told why; `content` is what the back-end sent along. */
export class CallFailed extends Error {
  override name = 'CallFailed'
  constructor(
    message: string,
    readonly content?: unknown,
    /** False when no answer came, so that nobody knows whether the call took effect. */
    readonly answered = true,
    /** The app is about to start anew: nothing else needs to be said. */
    readonly restarts = false,
  ) {
    super(message)
  }
}

/** Whoever made a failed call has stopped after telling the user: nothing is left to report. */
export const wasTold = (error: unknown) =>
  error instanceof CallFailed || (error instanceof DOMException && error.name === 'AbortError')

interface Envelope {
  code?: string | number
  desc?: string
  content?: unknown
  body?: Omit<Envelope, 'body'>
}

declare global {
  /** What the page has asked while the app was still loading. No reply: it has to be asked again. */
  var firstCall: { path: string; reply: Promise<Response | undefined> } | undefined
}

function firstReply(path: string) {
  const call = globalThis.firstCall
  if (call?.path !== path) return
  globalThis.firstCall = undefined
  return call.reply
}

const busy = '服务器繁忙，请稍后再试'
const timeOut = 60_000
/** What a gateway answers when the back-end didn't, whatever it writes besides. */
const gaveUp = [502, 503, 504]
const toRestart = 1500

/** Besides the operations of the service table, a file can be posted: whoever uploads it tells the user of a failure. */
type Called = Pick<Operation<unknown, unknown, unknown>, 'path' | 'gives'> & { kind: 'form' | 'json' | 'file' }

/** Calls one operation of the service table: resolves with the reply's content, or tells the user and rejects. */
export async function post(operation: Called, fields: object = {}) {
  const token = storage.get('token') ?? ''
  const isFile = operation.kind === 'file'
  const form = operation.kind === 'form' ? formBody(fields) : undefined
  const body = form ? form.body : JSON.stringify(fields)
  let reply: Envelope
  try {
    const url = config.releaseUrl + operation.path
    const send = () =>
      fetch(url, {
        method: 'POST',
        headers: {
          'content-type': form ? `multipart/form-data; boundary=${form.boundary}` : 'application/json',
          authorization: token,
        },
        body,
        // what is sent on the way out, as the end of a duty, outlives the page; browsers allow that for little texts
        keepalive: document.hidden && body.length < 20_000,
        signal: AbortSignal.timeout(timeOut),
      })
    const response = isFile
      ? await sendFile(url, token, fields as Record<string, string | File>)
      : ((await firstReply(operation.path)) ?? (await send()))
    const answer = await response.text()
    reply = gaveUp.includes(response.status) ? {} : parse(answer)
  } catch {
    if (!isFile) toast('网络连接失败', { icon: 'fail', time: 3500 })
    throw new CallFailed('网络连接失败', undefined, false)
  }
  // some replies carry their envelope inside them
  const { code, desc, content } = reply.body ?? reply
  if (same(reply.code, 200) && !same(code, -2)) return readContent(content, operation.gives)

  const message = desc || busy
  const restarts = same(reply.code, 401) || same(code, -2)
  if (!isFile || restarts) toast(message)
  if (same(reply.code, 401)) loginLost(token, operation.path, fields)
  else if (same(code, -2)) setTimeout(() => restart('pages/tabbar/home/index'), toRestart)
  // what has no code isn't the back-end's answer: somebody on the way gave up
  throw new CallFailed(message, content, code !== undefined, restarts)
}

/** For a reply that nothing can go on without: an empty one is a failure. */
export async function needed<T>(call: Promise<T | undefined>): Promise<T> {
  const content = await call
  if (content !== undefined) return content
  toast(busy)
  throw new CallFailed(busy)
}

function parse(answer: string): Envelope {
  try {
    const reply = JSON.parse(answer)
    return reply !== null && typeof reply === 'object' ? reply : {}
  } catch {
    return {}
  }
}

let lost: { token: string; plan?: string } | undefined
/** The login whose loss has restarted the app last. */
let former: string | undefined

/**
 * The back-end no longer knows this login: back to the welcome screen, once for all the calls that met it,
 * unless the user has logged in anew meanwhile. The next login opens the pick-up plan that was asked for.
 */
function loginLost(token: string, path: string, fields: object) {
  const plan = path.includes('appointment') && 'id' in fields && fields.id ? String(fields.id) : undefined
  if (lost?.token === token) {
    lost.plan ??= plan
    return
  }
  const mine = (lost = { token, plan })
  setTimeout(() => {
    if (lost === mine) lost = undefined
    const stored = storage.get('token') ?? ''
    if (stored === token) {
      former = token
      storage.clear()
      forgetUser()
      void restart('pages/welcome/index')
    } else if (stored || token !== former) return
    // a refusal that comes after the restart, too, tells which plan was asked for
    if (mine.plan) storage.set('appointmentId', mine.plan)
  }, toRestart)
}
