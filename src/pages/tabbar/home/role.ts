import { computed } from 'vue'
import { same } from '@/utils/codes'
import { session, userType } from '@/utils/session'

/** The type of user for whom the home tab is made. Visitors see the one for drivers. */
export const role = computed(() => (session.loggedIn ? String(userType() ?? '') : '3'))

/** Whether the tab shows the queue and trips of a driver, and not the tabs and figures of the lists. */
export const driverDesktopStatics = computed(
  () => role.value === '3' || (role.value === '0' && same(session.userDe?.tradeRole, 1)),
)
