import { ref, watch } from 'vue'
import { toast } from '@/phone/feedback'
import { api } from '@/utils/api'
import { isDriver, session } from '@/utils/session'

/** For what a driver does with a vehicle. Until it is known otherwise, one is bound to them. */
export function useBoundVehicle() {
  const isBound = ref(true)
  async function read() {
    const { driverId } = session.userDe ?? {}
    if (driverId) isBound.value = !!(await api.isBoundVehicle({ driverId }))
  }
  watch(() => session.userDe?.driverId, read, { immediate: true })
  const withVehicle = (act: () => unknown) =>
    isDriver() && !isBound.value ? toast('暂无绑定车辆', { time: 3000 }) : act()
  return { read, withVehicle }
}
