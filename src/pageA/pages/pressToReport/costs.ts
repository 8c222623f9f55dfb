import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf } from '@/records/file'
import type { CostLine } from '@/records/money/finishCheck'
import { omit } from '@/utils/fields'

/** A cost of a claim, in the form. */
export interface CostDraft extends Omit<CostLine, 'amount'> {
  key: number
  amount: string
  photos: ListedPhoto[]
}

let keys = Date.now()

/** The form of a stored cost, or of a new one. */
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

/** A cost, as it is sent. Stored pictures are sent with their ids. */
export function costLine({ photos, detailFileList, ...line }: CostDraft): CostLine {
  const urls = photos.map(({ stored }) => addressOf(stored!))
  return {
    ...omit(line, 'key'),
    detailFileList: urls.map(url => detailFileList.find(file => file.url === url) ?? { url }),
  }
}
