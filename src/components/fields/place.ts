import { onScopeDispose, reactive } from 'vue'
import { toast } from '@/phone/feedback'
import { currentPosition, type Position } from '@/phone/position'
import { addressAt, getWaterInfo } from '@/utils/uploads'

/** Where a form is filled in: read when it opens, and written on its photos. */
export function usePlace() {
  const place = reactive({
    position: undefined as Position | undefined,
    address: undefined as string | undefined,
    /** The lines for a photo that is taken now. */
    lines: () => getWaterInfo(place.position, place.address),
  })
  let left = false
  onScopeDispose(() => (left = true))
  currentPosition().then(
    async position => {
      place.position = position
      place.address = await addressAt(position)
    },
    () => left || toast('获取位置失败，请先打开定位'),
  )
  return place
}
