import type { Value } from '@/records/record'

/** Protective goods that a person has received and signed for. */
export interface GoodsReceive {
  id: string
  goodsId?: string
  goodsName?: string
  receiveDate?: string
  /** The number of pieces. */
  receiveNumber?: Value
  /** The user id of the person who has received them. */
  receiver?: string
  receiveName?: string
  remark?: string
  signUrl?: string
  createTime?: string
}

export type GoodsReceiveForm = Required<
  Pick<GoodsReceive, 'id' | 'goodsId' | 'receiveDate' | 'receiveNumber' | 'receiver' | 'remark' | 'signUrl'>
>
