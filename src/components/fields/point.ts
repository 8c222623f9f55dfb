import { type MaybeRefOrGetter, toValue } from 'vue'
import { useOnce } from '@/components/calls/save'
import { type ChosenPlace, chooseLocation } from '@/phone/location'
import { codeFailed } from '@/phone/update'
import type { MapPoint } from '@/records/sites/place'
import { assign } from '@/utils/fields'
import { areaOf } from '@/utils/regions'

/** Chooses the point of a form on the map, with its address and area. The form can't be sent while this is `busy`. */
export function usePoint(point: MaybeRefOrGetter<MapPoint>, onTaken?: (place: ChosenPlace) => void) {
  return useOnce(async () => {
    const form = toValue(point)
    const place = await chooseLocation(form)
    if (!place) return
    const { address, streetName, longitude, latitude, adcode } = place
    try {
      const area = await areaOf(adcode)
      assign(form, { address, streetName, longitude: String(longitude), latitude: String(latitude), ...area })
      onTaken?.(place)
    } catch {
      await codeFailed()
    }
  })
}

/**
 * The same for a record that needs every name. Without a street it gets the address; a district that the table lacks
 * gets the map's name.
 */
export const useNamedPoint = (point: () => MapPoint, taken?: () => void) =>
  usePoint(point, ({ address, districtName }) => {
    const form = point()
    form.streetName ||= address
    form.districtName ||= districtName
    taken?.()
  })
