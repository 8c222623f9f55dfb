import { ref, watch } from 'vue'
import { toast } from '@/phone/feedback'
import { api } from '@/utils/api'
import { isDriver, session } from '@/utils/session'

/** For actions that a driver can take only with a bound vehicle. Until the back-end has answered, there is one. */
export function useBoundVehicle() {
  const isBound = ref(true)
  async function read() {
    const { driverId } = session.userDe ?? {}
    if (driverId) isBound.value = !!(await api.isBoundVehicle({ driverId }))?.vehicleId
  }
  watch(
    () => session.userDe?.driverId,
    () => {
      isBound.value = true
      void read()
    },
    { immediate: true },
  )
  const withVehicle = (act: () => unknown) =>
    isDriver() && !isBound.value ? toast('暂无绑定车辆', { time: 3000 }) : act()
  return { read, withVehicle }
}
