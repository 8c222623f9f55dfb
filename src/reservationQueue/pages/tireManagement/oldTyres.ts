import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf, urlsOf } from '@/records/file'
import type { OldTyre, TyreChangeItem } from '@/records/repairs/tyreChange'
import { omit } from '@/utils/fields'

/** An old tyre in the form of an application. */
export interface OldTyreDraft extends Omit<OldTyre, 'oldFileUrl'> {
  key: number
  /** The name of the stored position, which the vehicle may no longer have. */
  positionName: string
  photos: ListedPhoto[]
}

let keys = Date.now()

/** The form of a stored tyre, or of a new one. */
export const oldTyreDraft = (item: TyreChangeItem = {}): OldTyreDraft => ({
  key: ++keys,
  id: item.id ?? '',
  axisPosition: item.axisPosition ?? '',
  positionName: item.axisPositionName ?? '',
  oldAxisCode: item.oldAxisCode ?? '',
  changeReason: item.changeReason ?? '',
  quotePrice: String(item.quotePrice ?? ''),
  photos: keptPhotos(urlsOf(item.oldFileUrl)),
})

export const oldTyre = ({ photos, ...tyre }: OldTyreDraft): OldTyre => ({
  ...omit(tyre, 'key', 'positionName'),
  oldFileUrl: photos.map(({ stored }) => addressOf(stored!)).join(),
})
