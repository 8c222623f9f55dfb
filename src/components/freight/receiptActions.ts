import { useOnce } from '@/components/calls/save'
import { confirm, toast, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import { type Receipt, type ReceiptStep, urgeForm } from '@/records/freight/receipt'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { needed } from '@/utils/request'
import { endAsChanged, sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show a receipt. */
export const receiptLists: AppEvent[] = ['receiptRefreshData', 'receiptDetailRefreshData']

const readReceipts = (ids: string[]) => Promise.all(ids.map(id => needed(api.receiptDetail({ id }))))

/**
 * Moves receipts from the state `from` to another. After a lost reply, only those still in this state are sent again;
 * `isOwn` tells whether the others were moved by what was sent.
 */
export function moveReceipts<Sent extends object>(
  name: string,
  ids: string[],
  from: Receipt['status'],
  send: (ids: string[]) => Promise<unknown>,
  isOwn: (receipt: Receipt, sent: Sent) => true | 'changed',
  filledIn?: Sent,
) {
  let left = ids
  const haveMoved = async (sent: Sent) => {
    const receipts = await readReceipts(ids)
    left = ids.filter((_, i) => same(receipts[i].status, from))
    const isOther = receipts.some(receipt => !same(receipt.status, from) && isOwn(receipt, sent) === 'changed')
    return isOther ? 'changed' : !left.length
  }
  return sendOnce(name, haveMoved, () => send(left), filledIn)
}

/** The steps that can be taken for several receipts at once. */
export type BatchStep = Exclude<ReceiptStep, '撤销登记' | '催促回单'>

const kinds = { 回收登记: 0, 接收登记: 1, 发放登记: 2 }

/** Opens the form of a step. */
export const registerReceipts = (step: BatchStep, ids: string[]) =>
  step === '邮寄登记'
    ? open('reservationQueue/pages/mailing_registration/index', { ids: ids.join(',') })
    : open('reservationQueue/pages/recovery_registration/index', { statusIndex: kinds[step], ids: ids.join(',') })

export const takeReceiptStep = (step: BatchStep | '催促回单', receipt: Receipt) =>
  step === '催促回单'
    ? open('reservationQueue/pages/expediting_receipt/index', { urgeForm: urgeForm(receipt) })
    : registerReceipts(step, [receipt.id])

/** Withdraws the last registration of receipts. All of them must be in the state `from`. */
export function useRevocation() {
  return useOnce(async (ids: string[], from: Receipt['status']) => {
    if (!(await confirm('确认撤销登记吗？'))) return
    const revoke = async (left: string[]) => {
      // the back-end withdraws the newest registration, even one that a colleague has made since
      const receipts = await readReceipts(left)
      if (receipts.some(({ status }) => !same(status, from))) endAsChanged()
      await api.revocationReceipt({ ids: left })
    }
    // the name doesn't list the receipts: after a lost reply, the next try may choose others
    const isBack = ({ status }: Receipt) => Number(status) < Number(from) || 'changed'
    await waiting(moveReceipts(`receipts back from ${from}`, ids, from, revoke, isBack))
    toast('已撤销登记', { time: 3000 })
    await raise(...receiptLists)
  }, receiptLists)
}
