import { useOnce } from '@/components/calls/save'
import { approvalSteps } from '@/components/details/approvalSteps'
import { waybillLists } from '@/components/freight/waybillActions'
import { confirm, toast, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import { Approval, type Decision } from '@/records/approval'
import { anyClaim, type ClaimAction, type FinishCheck, type FinishCheckForm } from '@/records/money/finishCheck'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'
import { may } from '@/utils/session'

/** The events of all screens that show a claim, or the number of claims that wait for the user. */
export const claimLists: AppEvent[] = ['pressRefreshData', 'reportDetailRefreshData', 'workBenchRefresh']

export const claimSteps = approvalSteps<FinishCheck, FinishCheckForm>({
  kind: 'claim',
  read: id => api.finishCheckDetail({ id }),
  update: api.updateFinishCheck,
  withdraw: id => api.cancelFinishFinishCheck({ id }),
})

/** Sends an approver's decision on a claim. Tells whether it was sent now: see `decideOnce`. */
export const decideClaim = (claim: FinishCheck, status: Decision, remark: string, said?: string) =>
  claimSteps.decide(claim, () => api.auditFinishCheck({ id: claim.id, status, remark }), said)

/** Opens the claim that belongs to another record. */
export function showClaim(id: string) {
  if (may('F101101')) void open('pageA/pages/reportDetail/index', { params: { myStatus: '2', id } })
  else toast('暂无权限查看报账详情', { time: 3000 })
}

/** The user's own claims, the newest first. */
export const ownClaims = async (pageSize: number, from = api) =>
  (await from.finishCheckList({ ...anyClaim, myStatus: '1', pageNum: 1, pageSize })).list

const isPaid = (state: number) => (claim: FinishCheck) => same(claim.verificationStatus, state)

interface Step {
  text: string
  take: (id: string, inList: boolean) => Promise<unknown>
  said?: string
}

const steps: Partial<Record<ClaimAction, Step>> = {
  撤回: {
    text: '您确认撤回吗？',
    take: claimSteps.withdraw,
    said: '撤回成功',
  },
  撤销审核: {
    text: '您确认撤销审核吗？',
    // afterwards it is the user's turn again
    take: id =>
      claimSteps.take(
        'taken back',
        id,
        claim => Approval(claim, 3),
        () => api.auditCancelFinishCheck({ id, status: 1 }),
      ),
    said: '撤销成功',
  },
  核销: {
    text: '确认核销？',
    take: id => claimSteps.take('written off', id, isPaid(2), () => api.verificationFinishCheck({ ids: [id] })),
    said: '已核销',
  },
  反核销: {
    text: '确认反核销？',
    take: id => claimSteps.take('written on', id, isPaid(1), () => api.batchAdVerification({ ids: [id] })),
    said: '已反核销',
  },
  删除: {
    text: '您确定删除吗？',
    take: (id, inList) =>
      sendOnce(
        `claim ${id} deleted`,
        async () => !(await ownClaims(9999)).some(claim => same(claim.id, id)),
        () => api.finishCheckDelete(inList ? { id } : { ids: [id] }),
      ),
  },
}

/**
 * The steps of a claim that need only a yes, and the ways to its forms. `afterDelete` runs after a claim was deleted; the
 * list and the detail name that claim in different fields.
 */
export function useClaimActions(afterDelete: (id: string) => unknown, { inList = false } = {}) {
  return useOnce(async ({ id }: FinishCheck, action: ClaimAction) => {
    if (action === '修改') return open('pageA/pages/pressToReport/index', { id, type: 'update' })
    if (action === '付款') return open('pageA/pages/payment/index', { id })
    const step = steps[action]
    if (!step || !(await confirm(step.text))) return
    await waiting(step.take(id, inList))
    if (step.said) toast(step.said)
    if (action !== '删除') return raise(...claimLists)
    void raise('pressRefreshData', 'workBenchRefresh', ...waybillLists)
    await afterDelete(id)
  }, claimLists)
}
