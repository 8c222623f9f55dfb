import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf, urlsOf } from '@/records/file'
import type { TyreChangeItem } from '@/records/repairs/tyreChange'
import { omit } from '@/utils/fields'

/** The fields that a part from stock fills in. */
export const stockFields = ['partsStockId', 'brand', 'model', 'newAxisCode', 'price'] as const
const fields = [
  ...stockFields,
  ...(['partsName', 'laborCost', 'oldTyreHandleType', 'oldTyreHandlePrice', 'handleRemark'] as const),
]

/** A new tyre in the form, with the fields of the old one. */
export interface NewTyreDraft extends Record<(typeof fields)[number], string> {
  key: number
  item: TyreChangeItem
  photos: ListedPhoto[]
}

let keys = Date.now()

/** The form of a tyre. `partsName` is the name of the part until another is chosen. */
export const newTyreDraft = (item: TyreChangeItem, partsName: string): NewTyreDraft => ({
  ...(Object.fromEntries(fields.map(field => [field, String(item[field] ?? '')])) as Record<
    (typeof fields)[number],
    string
  >),
  key: ++keys,
  partsName: item.partsName || partsName,
  item,
  photos: keptPhotos(urlsOf(item.newFileUrl)),
})

export const newTyre = ({ item, photos, ...tyre }: NewTyreDraft): TyreChangeItem => ({
  ...item,
  ...omit(tyre, 'key'),
  axisCode: tyre.newAxisCode,
  newFileUrl: photos.map(({ stored }) => addressOf(stored!)).join(),
})
