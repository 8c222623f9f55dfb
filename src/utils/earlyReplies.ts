import { storage } from '@/phone/storage'

/*
 * The home tab needs two replies before it shows its first rows: the user's record and the shown list. The page itself
 * asks for them while the app is still loading, with the calls of the last start: see index.html.
 */

/** A call as it was sent. */
export interface StartCall {
  url: string
  type: string
  body: string
}

declare global {
  var early: { authorization: string; calls: (StartCall & { reply: Promise<Response | undefined> })[] } | undefined
}

const user = '/system/user/self'
const lists = ['/goods/supply/page', '/order/page', '/dispatch/batch/page']
const noted: StartCall[] = []

/**
 * Gives the reply that the page has asked for, if this call is one of its calls. Without a reply it is sent again: after
 * ten seconds, too, as the page's calls have no end of their own.
 */
export function earlyReply(call: StartCall, token: string) {
  const { authorization, calls = [] } = globalThis.early ?? {}
  const at = authorization === token ? calls.findIndex(({ url, body }) => url === call.url && body === call.body) : -1
  const late = new Promise<undefined>(resolve => setTimeout(resolve, 10_000))
  return at < 0 ? undefined : Promise.race([calls.splice(at, 1)[0].reply, late])
}

/** Keeps the first calls of the home tab for the next start. */
export function noteStartCall(call: StartCall) {
  const isDue = noted.length ? lists.some(path => call.url.endsWith(path)) : call.url.endsWith(user)
  if (noted.length > 1 || !isDue) return
  noted.push(call)
  storage.set('startCalls', noted)
}
