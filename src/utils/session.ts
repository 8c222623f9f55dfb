import { reactive } from 'vue'
import { storage } from '@/phone/storage'
import { badges } from '@/phone/tabBadge'
import type { User } from '@/records/user'
import { same } from './codes'

/** The app-wide data. */
export const session = reactive({
  /** Somebody is logged in, whose record `userDe` may still be on its way. */
  loggedIn: !!storage.get('token'),
  userDe: undefined as User | undefined,
  /** The user was asked for last without an answer. */
  userFailed: false,
  serviceTelephone: '',
  /** Counts the logins, also those to another company: what was known of the former one is nobody's business. */
  login: 0,
})

/** Whether the user may do what this code stands for. None until a user has come. */
export const may = (code: string) => session.userDe?.permCodes?.includes(code) ?? false

/** 0 platform staff, 1 shipper, 2 carrier, 3 driver; as stored, until the user has come. */
export const userType = () => session.userDe?.type ?? storage.get('companyType')
export const isDriver = () => same(userType(), 3)

/** Nobody is logged in any more. What is stored goes on its own way. */
export function forgetUser() {
  session.loggedIn = false
  session.login++
  session.userDe = undefined
  badges[2] = 0
}
