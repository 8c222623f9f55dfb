import { confirm } from '@/phone/feedback'
import { inFront } from '@/phone/front'
import { open, replace, switchTab, top } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { isAndroid } from '@/phone/system'
import { api, quietApi } from './api'
import { same } from './codes'
import { type CallFailed, needed, wasRefused } from './request'
import { forgetUser, session } from './session'

/** The last call for the user's record, until it has ended. */
let reading: Promise<void> | undefined
/** The numbers of the last call, and of the one whose reply is in use. */
const calls = { last: 0, used: 0 }

/** How long to wait after a failure before the user is looked for again. */
let pause = 5000
let retry: ReturnType<typeof setTimeout> | undefined

async function readUser({ getInfo } = api) {
  const call = ++calls.last
  const user = await needed(getInfo()).catch((failure: CallFailed) => {
    if (call === calls.last) session.userFailed = true
    clearTimeout(retry)
    if (!failure.restarts) retry = setTimeout(() => findUser(pause * 2), pause)
    throw failure
  })
  if (call < calls.used) return
  calls.used = call
  session.userFailed = false
  // an unchanged record stays: lists that belong to the user aren't read again each time the app comes to the front
  if (JSON.stringify(user) !== JSON.stringify(session.userDe)) session.userDe = user
  storage.set('companyType', String(user.type))
  storage.set('userId', String(user.userId))
}

/** Reads the user afresh. A reply to an earlier login is dropped, and so is one that a newer reply has overtaken. */
export function refreshUserInfo() {
  session.userFailed = false
  const call = readUser().finally(() => call === reading && (reading = undefined))
  return (reading = call)
}

/**
 * Reads a user who isn't known yet, as after a start without a signal: what they may do doesn't show until then. It goes
 * on by itself, in pauses that grow up to a minute, and says nothing after a failure: nobody has asked for it.
 */
export function findUser(nextPause = 5000) {
  pause = Math.min(nextPause, 60_000)
  if (session.loggedIn && !session.userDe && !reading && inFront.value) void readUser(quietApi).catch(() => {})
}

/**
 * The user's record, for all that is sent or marked as theirs. After a restart of the app, a screen is there before it:
 * this waits for it, and reads it again if that has failed.
 */
export async function knownUser() {
  // a reply can be dropped
  while (!session.userDe) await (reading ?? refreshUserInfo())
  return session.userDe
}

/**
 * Logs in with a password, to find out whether it is valid: after a registration or a new password whose reply was
 * lost. Gives the login's token, or undefined if the back-end refuses.
 */
export async function loginWith(mobile: string, password: string) {
  const fields = {
    mobile,
    password,
    type: 1,
    graphicCode: null,
    sessionGraphicCode: null,
    loginFrom: 2,
    code: '',
  } as const
  try {
    return (await api.loginUser(fields))?.token
  } catch (failure) {
    if (wasRefused(failure)) return undefined
    throw failure
  }
}

/**
 * Starts a new login. The old user is forgotten first, so that nothing is sent with their ids. If the new one can't be
 * read, the login counts all the same: the home tab offers to try again.
 */
export async function takeLogin(token: string) {
  forgetUser()
  storage.set('token', token)
  session.loggedIn = true
  storage.set('isFirst', true)
  // a login has the consent that an Android phone asks for at the first start
  if (isAndroid) storage.set('agreed', true)
  await refreshUserInfo()
}

/**
 * Goes on after a login: to the pick-up plan that an expired login left pending, or to the home tab if there is none or it
 * can't be loaded.
 */
export async function leadOn() {
  const id = storage.get('appointmentId')
  const form = top()
  if (id && (await replace('reservationQueue/pages/appointment_schedule/index', { id })))
    storage.remove('appointmentId')
  else if (top() === form) await switchTab('pages/tabbar/home/index')
}

/** The call that ends the last duty; it may still be on its way. */
let release: Promise<unknown> | undefined

/** Ends the duty at a loading site, if there is one, and waits for the answer. A failed call isn't repeated. */
export async function releaseDuty(id = storage.get('addressId')) {
  if (same(id, storage.get('addressId'))) storage.remove('addressId')
  if (id) release = api.watchQuit({ id }).catch(() => {})
  await release
}

/** Removes the login and all that belongs to it from this phone. */
export function clearSession() {
  storage.remove('token', 'companyType', 'serviceTelephone', 'isFirst', 'userId', 'hasSites', 'startCalls')
  forgetUser()
}

/** Logs out. When the back-end refuses, the user stays logged in. */
export async function signOut() {
  await releaseDuty()
  await api.logout()
  clearSession()
}

/** Offers the login to a visitor who has tapped something that needs one. */
export async function showNoLoginModel() {
  const yes = await confirm('登录体验完整功能，是否登录？', { title: '温馨提示', yes: '去登录', no: '暂不登录' })
  if (yes) void open('pages/index/index')
}

/** Runs an action that needs a login; a visitor is offered the login instead. */
export const withLogin = async (act: () => unknown) => (session.loggedIn ? act() : showNoLoginModel())
