import { watch } from 'vue'
import { useMarkedPhotos, usePlace } from '@/components/fields/place'
import { useDraft } from '@/phone/drafts'
import { difference, isFilled, netWeight } from '@/utils/amounts'
import { getNowFullTime } from '@/utils/format'
import { session } from '@/utils/session'
import { at, type Check } from '@/utils/validate'

/** The fields that the reports of loading and delivery share. */
export interface FieldReport {
  tare: string
  rough: string
  netWeight: string
  startDate: string
  /** Empty until the driver has chosen it, or the report is first sent: as long, it is now. */
  endDate: string
  desc: string
}

/** The net weight; empty until one of the weights is typed. */
export const netOf = (rough: string, tare: string) => (isFilled(rough) || isFilled(tare) ? netWeight(rough, tare) : '')

/** The photos of a field form. Some users may take them only with the camera; as long as the user is unknown, all. */
export const useFieldPhotos = (...[place, options]: Parameters<typeof useMarkedPhotos>) =>
  useMarkedPhotos(place, { kind: () => (session.userDe ? session.userDe.shippingSign : 1), ...options })

/** The weights, times and photos of a waybill's field form, and the place where it is filled in. */
export function useFieldForm(photoName: string, photoTitle: string) {
  const place = usePlace()
  const photos = useFieldPhotos(place)
  const report = useDraft<FieldReport>({
    tare: '',
    rough: '',
    netWeight: '',
    startDate: getNowFullTime(),
    endDate: '',
    desc: '',
  })
  watch(
    () => [report.rough, report.tare],
    ([rough, tare]) => (report.netWeight = netOf(rough, tare)),
  )

  const checks: Check<FieldReport>[] = [
    at('皮重', ({ tare }) => !isFilled(tare) && '请输入皮重'),
    at('毛重', ({ rough }) => !isFilled(rough) && '请输入毛重'),
    at('毛重', ({ rough, tare }) => Number(difference(rough, tare)) < 0 && '毛重不能小于皮重'),
    at(photoTitle, () => !photos.photos.length && `请上传${photoName}`),
  ]

  /** Ends the report. Gives the ids of its photos, with the position and address of the user. */
  async function finish() {
    const files = await photos.files()
    await place.found
    // stays for a second try
    report.endDate ||= getNowFullTime()
    return { pictures: files.map(({ id }) => id), ...place.position, address: place.address }
  }

  return { report, photos, checks, finish }
}
