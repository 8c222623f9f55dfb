import type { Value } from '@/records/record'

/** Protective goods that somebody has received, and signed for. */
export interface GoodsReceive {
  id: string
  goodsId?: string
  goodsName?: string
  receiveDate?: string
  /** Pieces. */
  receiveNumber?: Value
  /** Who has received them, by user id. */
  receiver?: string
  receiveName?: string
  remark?: string
  signUrl?: string
  createTime?: string
}

export type GoodsReceiveForm = Required<
  Pick<GoodsReceive, 'id' | 'goodsId' | 'receiveDate' | 'receiveNumber' | 'receiver' | 'remark' | 'signUrl'>
>
