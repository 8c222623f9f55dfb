import { onScopeDispose, reactive } from 'vue'
import { toast } from '@/phone/feedback'
import { currentPosition, type Position } from '@/phone/position'
import { addressAt, getWaterInfo } from '@/utils/uploads'

/** The place where a form is filled in. It is read when the form opens, and written on its photos. */
export function usePlace() {
  const place = reactive({
    position: undefined as Position | undefined,
    address: undefined as string | undefined,
    /** The watermark lines for a photo that is taken now. */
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
