import type { Receipt as ReceiptReply } from '../../src/records/freight/receipt'
import { ago } from '../clock'
import { pictureUrl } from './files'
import { signingPhoto } from './weighbills'

/** The paper receipt of a signed waybill. */
export interface Receipt {
  id: string
  /** 1 待回收, 2 待寄出, 3 待接收, 4 待发放, 5 已完成. */
  status: 1 | 2 | 3 | 4 | 5
  /** The values that were entered with each step. */
  steps: Partial<ReceiptReply>[]
}

/** A sample receipt in this state. Its steps are spread over the days since the delivery. */
export function receiptIn(status: Receipt['status'], id: string, now: Date, days: number): Receipt {
  const after = (share: number) => ago(now, { days: days * (1 - share) })
  const steps: Partial<ReceiptReply>[] = [
    {
      recycleTime: after(0.2).slice(0, 16),
      recycleOpterName: '王海波',
      recycleOptTime: after(0.25),
      poundNum: `BD${id}`,
      documentNum: '2',
      pickFileUrlList: [pictureUrl(signingPhoto)],
    },
    {
      expressTime: after(0.4),
      expressCompanyName: '江城速运',
      expressCode: `JC5500${id}`,
      expressSender: '王海波',
      expressSenderPhone: '13800000003',
      expressSenderAddress: '重庆市渝北区龙溪街道金龙路88号',
      expressRecevie: '李文静',
      expressReceviePhone: '13800000001',
      expressRecevieAddress: '重庆市江北区观音桥街道建新北路8号',
    },
    { receiveOptTime: after(0.6), receiveOpterName: '李文静' },
    { grantOptTime: after(0.8), grantOpterName: '李文静' },
  ]
  return { id, status, steps: steps.slice(0, status - 1) }
}
