import { reactive } from 'vue'
import { storage } from '@/phone/storage'
import { badges } from '@/phone/tabBadge'
import type { User } from '@/records/user'
import { same } from './codes'

/** The data of the whole app. */
export const session = reactive({
  /** A user is logged in. Their record `userDe` may still be loading. */
  loggedIn: !!storage.get('token'),
  userDe: undefined as User | undefined,
  /** The last try to load the user has failed. */
  userFailed: false,
  serviceTelephone: '',
  /** Grows with each login, another company's included. Screens drop the replies to an earlier one. */
  login: 0,
})

/** Whether the user has the right with this code. While the user is loading, they have none. */
export const may = (code: string) => session.userDe?.permCodes?.includes(code) ?? false

/** 0 platform staff, 1 shipper, 2 carrier, 3 driver. While the user is loading, the stored type counts. */
export const userType = () => session.userDe?.type ?? storage.get('companyType')
export const isDriver = () => same(userType(), 3)

/** Ends the login in the app's data. What the phone stores stays. */
export function forgetUser() {
  session.loggedIn = false
  session.login++
  session.userDe = undefined
  badges[2] = 0
}
