import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf } from '@/records/file'
import type { CostLine } from '@/records/money/finishCheck'
import { omit } from '@/utils/fields'

/** A cost of a claim as its form holds it. */
export interface CostDraft extends Omit<CostLine, 'amount'> {
  key: number
  amount: string
  photos: ListedPhoto[]
}

let keys = Date.now()

/** A cost that the claim has already, or a new one. */
export const costDraft = (line?: CostLine): CostDraft => ({
  key: ++keys,
  id: line?.id ?? '',
  finishCheckId: line?.finishCheckId ?? '',
  costName: line?.costName ?? '',
  amount: String(line?.amount ?? ''),
  beginTime: line?.beginTime ?? '',
  remark: line?.remark ?? '',
  detailFileList: line?.detailFileList ?? [],
  photos: keptPhotos((line?.detailFileList ?? []).map(({ url }) => url)),
})

/** What goes out of it. Pictures that were there go back with their ids. */
export function costLine({ photos, detailFileList, ...line }: CostDraft): CostLine {
  const urls = photos.map(({ stored }) => addressOf(stored!))
  return {
    ...omit(line, 'key'),
    detailFileList: urls.map(url => detailFileList.find(file => file.url === url) ?? { url }),
  }
}
