import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf, urlsOf } from '@/records/file'
import type { Named } from '@/records/record'
import type { AxlePosition } from '@/records/repairs/tyre'
import type { OldTyre, TyreChangeItem } from '@/records/repairs/tyreChange'
import { omit } from '@/utils/fields'
import { textOf } from '@/utils/format'

/** A position of a vehicle, with the number of its tyre. */
export type Place = Named & Pick<AxlePosition, 'axisCode'>

/** An old tyre in the form of an application. */
export interface OldTyreDraft extends Omit<OldTyre, 'oldFileUrl'> {
  key: number
  photos: ListedPhoto[]
}

let keys = Date.now()

/** The form of a stored tyre, or of a new one. */
export const oldTyreDraft = (item: TyreChangeItem = {}): OldTyreDraft => ({
  key: ++keys,
  id: item.id ?? '',
  axisPosition: item.axisPosition ?? '',
  oldAxisCode: textOf(item.oldAxisCode),
  changeReason: item.changeReason ?? '',
  quotePrice: String(item.quotePrice ?? ''),
  photos: keptPhotos(urlsOf(item.oldFileUrl)),
})

export const oldTyre = ({ photos, ...tyre }: OldTyreDraft): OldTyre => ({
  ...omit(tyre, 'key'),
  oldFileUrl: photos.map(({ stored }) => addressOf(stored!)).join(),
})
