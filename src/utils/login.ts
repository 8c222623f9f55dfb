import { confirm } from '@/phone/feedback'
import { open, replace, switchTab } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { api } from './api'
import { same } from './codes'
import { CallFailed, needed } from './request'
import { forgetUser, session } from './session'

/** Reads the user afresh. A reply that belongs to a former login is dropped. */
export async function refreshUserInfo() {
  const token = storage.get('token')
  session.userFailed = false
  const user = await needed(api.getInfo()).catch(failure => {
    session.userFailed = true
    throw failure
  })
  if (storage.get('token') !== token) return
  session.userDe = user
  storage.set('companyType', String(user.type))
  storage.set('userId', String(user.userId))
}

/**
 * Whether a password opens an account, told by logging in: that is how to find out what became of a registration or a
 * new password whose reply was lost. Gives the login's token, or nothing when the back-end refuses.
 */
export async function loginWith(mobile: string, password: string) {
  const asked = {
    mobile,
    password,
    type: 1,
    graphicCode: null,
    sessionGraphicCode: null,
    loginFrom: 2,
    code: '',
  } as const
  try {
    return (await api.loginUser(asked))?.token
  } catch (failure) {
    if (failure instanceof CallFailed && failure.answered) return undefined
    throw failure
  }
}

/** Takes up a new login. Nobody is known until its user has come, so that nothing is sent with a former one's ids. */
export async function takeLogin(token: string) {
  forgetUser()
  storage.set('token', token)
  session.loggedIn = true
  await refreshUserInfo()
  storage.set('isFirst', true)
}

/** After a login: the pick-up plan that an expired login left pending, or else the home tab. */
export async function leadOn() {
  const id = storage.get('appointmentId')
  if (!id) await switchTab('pages/tabbar/home/index')
  else if (await replace('reservationQueue/pages/appointment_schedule/index', { id })) storage.remove('appointmentId')
}

/** The last end of a duty, on its way to the back-end. */
let release: Promise<unknown> | undefined

/** Ends the duty at a loading site, if there is one, and lets it reach the back-end. A release that fails isn't tried again. */
export async function releaseDuty(id = storage.get('addressId')) {
  if (same(id, storage.get('addressId'))) storage.remove('addressId')
  if (id) release = api.watchQuit({ id }).catch(() => {})
  await release
}

/** Nobody is logged in on this phone any more. */
export function clearSession() {
  storage.remove('token', 'companyType', 'serviceTelephone', 'isFirst', 'userId', 'hasSites')
  forgetUser()
}

/** Logs out. When the back-end refuses, the user stays logged in. */
export async function signOut() {
  await releaseDuty()
  await api.logout()
  clearSession()
}

/** Offers the login to a visitor who has asked for something that needs one. */
export async function showNoLoginModel() {
  const yes = await confirm({ title: '温馨提示', text: '登录体验完整功能，是否登录？', yes: '去登录', no: '暂不登录' })
  if (yes) void open('pages/index/index')
}

/** Does what needs a login, or offers the login to a visitor. */
export const withLogin = async (act: () => unknown) => (session.loggedIn ? act() : showNoLoginModel())
