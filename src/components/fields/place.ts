import { onScopeDispose, reactive } from 'vue'
import { inTime } from '@/components/calls/save'
import { toast, waiting } from '@/phone/feedback'
import { checkOpenGPSServiceByAndroid } from '@/phone/locationPermission'
import { shrunk } from '@/phone/photos'
import { currentPosition, type Position } from '@/phone/position'
import { addressAt, getWaterInfo, uploadImage } from '@/utils/uploads'
import { usePhotoList } from './photoList'

/** The place where a form is filled in. It is read when the form opens, and written on its photos. */
export function usePlace() {
  let left = false
  onScopeDispose(() => (left = true))
  const place = reactive({
    position: undefined as Position | undefined,
    address: undefined as string | undefined,
    /** Ends when the place is known, or can't be read. */
    found: currentPosition().then(
      async position => {
        place.position = position
        place.address = await addressAt(position)
      },
      () => {
        if (left) return
        toast('获取位置失败，请先打开定位')
        void checkOpenGPSServiceByAndroid()
      },
    ),
  })
  return place
}

interface Options extends NonNullable<Parameters<typeof usePhotoList>[1]> {
  /** The photos are sent with fewer pixels, as they are taken where the signal is weak. */
  compressed?: boolean
}

/** Photos whose watermark tells when, where and by whom they were taken. */
export function useMarkedPhotos(place: ReturnType<typeof usePlace>, { compressed, ...options }: Options = {}) {
  async function lines() {
    await inTime(place.found)
    return getWaterInfo(place.position, place.address)
  }
  return usePhotoList(async photo => uploadImage(compressed ? await waiting(shrunk(photo)) : photo, lines()), options)
}
