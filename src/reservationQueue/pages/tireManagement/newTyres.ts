import type { ListedPhoto } from '@/components/fields/photoList'
import { addressOf } from '@/records/file'
import type { TyreChangeItem } from '@/records/repairs/tyreChange'
import { assign, omit } from '@/utils/fields'

/** The fields that a part from stock fills in. */
const stockFields = ['partsStockId', 'brand', 'model', 'newAxisCode', 'price'] as const
const fields = [
  ...stockFields,
  ...(['partsName', 'laborCost', 'oldTyreHandleType', 'oldTyreHandlePrice', 'handleRemark'] as const),
]

type Stock = Record<(typeof stockFields)[number], string>

/** A new tyre in the form, with the fields of the old one. */
export interface NewTyreDraft extends Record<(typeof fields)[number], string> {
  key: number
  /** What the part from stock has brought. */
  ofPart: Partial<Stock>
  item: TyreChangeItem
}

let keys = Date.now()

/**
 * The form of a tyre. `partsName` is the name of the part until another is chosen. What a stored part has brought isn't
 * known any more: all counts as its own.
 */
export function newTyreDraft(item: TyreChangeItem, partsName: string, ofPart?: Partial<Stock>): NewTyreDraft {
  const textsOf = <K extends keyof TyreChangeItem>(names: readonly K[]) =>
    Object.fromEntries(names.map(name => [name, String(item[name] ?? '')])) as Record<K, string>
  return {
    ...textsOf(fields),
    ofPart: ofPart ?? (item.partsStockId ? textsOf(stockFields) : {}),
    key: ++keys,
    partsName: item.partsName || partsName,
    item,
  }
}

/** Takes away the part, with what it has brought from stock. What was typed stays. */
export function leavePart(tyre: NewTyreDraft) {
  for (const field of stockFields) if (tyre[field] === tyre.ofPart[field]) tyre[field] = ''
  assign(tyre, { partsName: '', ofPart: {} })
}

export const newTyre = ({ item, ...tyre }: NewTyreDraft, photos: ListedPhoto[]): TyreChangeItem => ({
  ...item,
  ...omit(tyre, 'key', 'ofPart'),
  axisCode: tyre.newAxisCode,
  newFileUrl: photos.map(({ stored }) => addressOf(stored!)).join(),
})
