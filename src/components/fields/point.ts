import { type MaybeRefOrGetter, toValue } from 'vue'
import { useOnce } from '@/components/calls/save'
import { type ChosenPlace, chooseLocation } from '@/phone/location'
import { codeFailed } from '@/phone/update'
import type { MapPoint } from '@/records/sites/place'
import { assign } from '@/utils/fields'
import { areaOf } from '@/utils/regions'

/** The point of a form: another one replaces all that belongs to it. While it is `busy`, nothing can go out. */
export function usePoint(point: MaybeRefOrGetter<MapPoint>, taken?: (place: ChosenPlace) => void) {
  return useOnce(async () => {
    const form = toValue(point)
    const place = await chooseLocation(form)
    if (!place) return
    const { address, streetName, longitude, latitude, adcode } = place
    try {
      const area = await areaOf(adcode)
      assign(form, { address, streetName, longitude: String(longitude), latitude: String(latitude), ...area })
      taken?.(place)
    } catch {
      await codeFailed()
    }
  })
}

/** The same for a record that needs all the names: far from any street it has the address, in a new district the map's. */
export const useNamedPoint = (point: () => MapPoint, taken?: () => void) =>
  usePoint(point, ({ address, districtName }) => {
    const form = point()
    form.streetName ||= address
    form.districtName ||= districtName
    taken?.()
  })
