import { computed } from 'vue'
import { same } from '@/utils/codes'
import { session, userType } from '@/utils/session'

/** The kind of user whose home tab shows: a visitor sees the drivers'. */
export const role = computed(() => (session.loggedIn ? String(userType() ?? '') : '3'))

/** The tab has the queue and the trips of a driver, in place of the lists' tabs and figures. */
export const driverDesktopStatics = computed(
  () => role.value === '3' || (role.value === '0' && same(session.userDe?.tradeRole, 1)),
)
