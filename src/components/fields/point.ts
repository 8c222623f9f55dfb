import { useOnce } from '@/components/calls/save'
import { chooseLocation } from '@/phone/location'
import { codeFailed } from '@/phone/update'
import type { MapPoint } from '@/records/place'
import { areaOf } from '@/utils/regions'

/** The point of a form: another one replaces all that belongs to it. While it is `busy`, nothing can go out. */
export function usePoint(form: MapPoint) {
  return useOnce(async () => {
    const place = await chooseLocation(form)
    if (!place) return
    const { address, streetName, longitude, latitude, adcode } = place
    try {
      const area = await areaOf(adcode)
      Object.assign(form, { address, streetName, longitude: String(longitude), latitude: String(latitude), ...area })
    } catch {
      await codeFailed()
    }
  })
}
