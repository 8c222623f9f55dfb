import { useOnce } from '@/components/calls/save'
import { confirm, toast, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import { Approval } from '@/records/approval'
import { anyClaim, type ClaimAction, type FinishCheck, type FinishCheckForm } from '@/records/finishCheck'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { needed } from '@/utils/request'
import { addOnce, sendOnce } from '@/utils/sendOnce'
import { waybillLists } from './waybillActions'

/** What shows a claim's state, and the number of those that wait for the user. */
export const claimLists: AppEvent[] = ['pressRefreshData', 'reportDetailRefreshData', 'workBenchRefresh']

const claimNow = (id: string) => needed(api.finishCheckDetail({ id }))

/** Takes a step of a claim once: after a lost reply, whether it `stands` is looked up first. */
export const takeClaimStep = (
  name: string,
  id: string,
  stands: (claim: FinishCheck) => boolean,
  send: () => Promise<unknown>,
  filledIn?: object,
) => sendOnce(`claim ${id} ${name}`, async () => stands(await claimNow(id)), send, filledIn)

/** The user's own claims, the latest first. */
export const ownClaims = async (pageSize = 50) =>
  (await api.finishCheckList({ ...anyClaim, myStatus: '1', pageNum: 1, pageSize })).list

/** Corrects a claim that a lost try has handed in: it is withdrawn first, unless it has been sent back already. */
export async function correctClaim(id: string, claim: FinishCheckForm) {
  if (!Approval(await claimNow(id), 1)) await api.cancelFinishFinishCheck({ id })
  await api.updateFinishCheck({ ...claim, id })
}

/** Changes a claim and hands it in, once: the approvers may have begun to decide on it when a lost try is repeated. */
export const changeClaim = (id: string, claim: FinishCheckForm) =>
  addOnce(`claim ${id} changed`, claim, {
    add: () => api.updateFinishCheck({ ...claim, id }),
    find: async () => (Approval(await claimNow(id), 1) ? undefined : id),
    change: () => correctClaim(id, claim),
  })

const isPaid = (state: number) => (claim: FinishCheck) => same(claim.verificationStatus, state)

interface Step {
  text: string
  take: (id: string) => Promise<unknown>
  said?: string
}

const steps: Partial<Record<ClaimAction, Step>> = {
  撤回: {
    text: '您确认撤回吗？',
    take: id =>
      takeClaimStep(
        'withdrawn',
        id,
        ({ auditStatus }) => same(auditStatus, 1),
        () => api.cancelFinishFinishCheck({ id }),
      ),
    said: '撤回成功',
  },
  撤销审核: {
    text: '您确认撤销审核吗？',
    // the turn is the user's again
    take: id =>
      takeClaimStep(
        'taken back',
        id,
        claim => Approval(claim, 3),
        () => api.auditCancelFinishCheck({ id, status: 1 }),
      ),
    said: '撤销成功',
  },
  核销: {
    text: '确认核销？',
    take: id => takeClaimStep('written off', id, isPaid(2), () => api.verificationFinishCheck({ ids: [id] })),
    said: '已核销',
  },
  反核销: {
    text: '确认反核销？',
    take: id => takeClaimStep('written on', id, isPaid(1), () => api.batchAdVerification({ ids: [id] })),
    said: '已反核销',
  },
  删除: {
    text: '您确定删除吗？',
    take: id =>
      sendOnce(
        `claim ${id} deleted`,
        async () => !(await ownClaims(9999)).some(claim => same(claim.id, id)),
        () => api.finishCheckDelete({ ids: [id] }),
      ),
  },
}

/** The steps of a claim that need no more than a yes, and the ways to its forms. `deleted` follows where one is gone. */
export function useClaimActions(deleted: (id: string) => unknown) {
  const readAgain = () => raise(...claimLists)
  return useOnce(async ({ id }: FinishCheck, action: ClaimAction) => {
    if (action === '修改') return open('pageA/pages/pressToReport/index', { id, type: 'update' })
    if (action === '付款') return open('pageA/pages/payment/index', { id })
    const step = steps[action]
    if (!step || !(await confirm({ title: '提示', text: step.text, yes: '是', no: '否' }))) return
    await waiting(step.take(id))
    if (step.said) toast(step.said)
    if (action !== '删除') return readAgain()
    void raise('pressRefreshData', 'workBenchRefresh', ...waybillLists)
    await deleted(id)
  }, readAgain)
}
