import { reactive } from 'vue'
import { storage } from '@/phone/storage'
import { badges } from '@/phone/tabBadge'
import type { User } from '@/records/user'
import { same } from './codes'

/** The app-wide data: who is logged in, as which kind of user, and what this user may do. */
export const session = reactive({
  userDe: undefined as User | undefined,
  /** The user was asked for last without an answer. */
  userFailed: false,
  /** 0 platform staff, 1 shipper, 2 carrier, 3 driver. */
  companyType: undefined as User['type'] | undefined,
  /** The permission codes; none until a user is loaded. */
  getAllFuncCodeByCurrUser: undefined as string[] | undefined,
  serviceTelephone: '',
})

/** Whether the user may do what this code stands for. A code that isn't in the loaded list is no right. */
export const may = (code: string) => session.getAllFuncCodeByCurrUser?.includes(code) ?? false

/** The kind of user; as stored, until the user has come. */
export const userType = () => session.userDe?.type ?? storage.get('companyType')
export const isDriver = () => same(userType(), 3)

/** Nobody is logged in any more. What is stored goes on its own way. */
export function forgetUser() {
  session.userDe = undefined
  session.companyType = 3
  session.getAllFuncCodeByCurrUser = undefined
  badges[2] = 0
}
