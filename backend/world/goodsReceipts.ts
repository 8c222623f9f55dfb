/*
 * Builds a few receipts of labour protection goods for one company, dated back from `now`, with
 * the goods taken from the shared dictionary.
 */
import type { GoodsReceiveForm } from '../../src/records/safety/goodsReceipt'
import { ago } from '../clock'
import { dictionaries } from './dictionaries'
import { pictureUrl } from './files'
import { signatures } from './safetyPhotos'

export type StoredGoodsReceipt = GoodsReceiveForm & { companyId: string; createTime: string }

export function seedGoodsReceipts(now: Date) {
  const goods = dictionaries.labour_protection_goods
  // n drives everything: n = 9 gives id 8310, 10 pieces and a creation time 3.6 days back, with
  // receiveDate five minutes earlier. The remainder keeps the index inside the dictionary's list,
  // whatever its length.
  const receipt = (n: number, receiver: string, more: Partial<StoredGoodsReceipt> = {}): StoredGoodsReceipt => ({
    id: String(8301 + n),
    companyId: '2001',
    goodsId: String(goods[n % goods.length].id),
    receiveDate: ago(now, { days: n * 0.4, minutes: 5 }),
    createTime: ago(now, { days: n * 0.4 }),
    receiveNumber: String(n + 1),
    receiver,
    remark: '',
    signUrl: pictureUrl(signatures.driver),
    ...more,
  })
  return {
    goodsReceipts: [
      receipt(0, '4', { remark: '旧手套已磨破，换新的防化手套，尺码偏大，下次领小一号' }),
      receipt(1, '3'),
      receipt(2, '6', { signUrl: '' }),
      receipt(9, '4'),
    ],
  }
}
