import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf, urlsOf } from '@/records/file'
import type { OldTyre, TyreChangeItem } from '@/records/repairs/tyreChange'
import { omit } from '@/utils/fields'

/** A tyre that is to come off, as the application's form holds it. */
export interface OldTyreDraft extends Omit<OldTyre, 'oldFileUrl'> {
  key: number
  photos: ListedPhoto[]
}

let keys = Date.now()

/** A tyre that the application has already, or a new one. */
export const oldTyreDraft = (item: TyreChangeItem = {}): OldTyreDraft => ({
  key: ++keys,
  id: item.id ?? '',
  axisPosition: item.axisPosition ?? '',
  oldAxisCode: item.oldAxisCode ?? '',
  changeReason: item.changeReason ?? '',
  quotePrice: String(item.quotePrice ?? ''),
  photos: keptPhotos(urlsOf(item.oldFileUrl)),
})

export const oldTyre = ({ photos, ...tyre }: OldTyreDraft): OldTyre => ({
  ...omit(tyre, 'key'),
  oldFileUrl: photos.map(({ stored }) => addressOf(stored!)).join(),
})
