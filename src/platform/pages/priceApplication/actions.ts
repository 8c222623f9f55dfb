/*
 * Takes a price adjustment through approval, withdrawal and deletion. The handler given to
 * `useOnce` asks first, then `send` picks the call for the chosen action, and the toast and
 * `afterStep` follow once that has succeeded. Approval changes go through the shared `steps`; a
 * deletion goes through `sendOnce` with a look at the list. An approver's decision enters by
 * `decideAdjustment`, without a question here.
 */
import { useOnce } from '@/components/calls/save'
import { approvalSteps } from '@/components/details/approvalSteps'
import { confirm, toast, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import type { Decision } from '@/records/approval'
import type {
  AdjustmentAction,
  AdjustmentForm,
  AdjustmentQuery,
  PriceAdjustment,
} from '@/records/money/priceAdjustment'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show an application for a new price. */
export const adjustmentLists: AppEvent[] = ['priceApplicationRefreshData', 'priceApplicationDetailRefreshData']

export const anyAdjustment: AdjustmentQuery = {
  auditStatus: '',
  type: '',
  useObject: '',
  createDateType: '',
  createStartTime: '',
  createEndTime: '',
}

const steps = approvalSteps<PriceAdjustment, AdjustmentForm>({
  kind: 'price adjustment',
  read: id => api.adjustmentApplyDetail({ id }),
  update: api.updateAdjustmentApply,
  withdraw: id => api.backAdjustmentApply({ id }),
})

/** Sends an approver's decision on an application as they have `seen` it. */
export const decideAdjustment = (seen: PriceAdjustment, status: Decision, content: string, said?: string) =>
  steps.decide(seen, () => api.dealAdjustmentApply({ id: seen.id, status, content }), said)

/**
 * Gone means that the id is not among the first 999 rows listed for the same `useObject`.
 */
async function isGone({ id, useObject = '' }: PriceAdjustment) {
  const { list } = await api.adjustmentApplyPage({ ...anyAdjustment, useObject, pageNum: 1, pageSize: 999 })
  return !list.some(other => same(other.id, id))
}

/** The question before each step, and the toast after it. */
const questions: Partial<Record<AdjustmentAction, [text: string, said?: string]>> = {
  撤回: ['您确认撤回吗？', '撤回成功'],
  撤销审核: ['您确认撤销审核吗？'],
  发起审批: ['您确认发起审批吗？', '成功'],
  删除: ['您确定删除吗？'],
}

/**
 * Deletion is the fall-through: an action that no branch names ends there, so a new action needs
 * its own branch above it.
 */
function send(adjustment: PriceAdjustment, action: AdjustmentAction): Promise<unknown> {
  const { id } = adjustment
  if (action === '撤回') return steps.withdraw(id)
  if (action === '撤销审核')
    return steps.decide(adjustment, () => api.cancelAdjustmentApply({ id, status: 1 }), '撤销成功')
  if (action === '发起审批') {
    // Only a status matching 1 counts as not launched yet; 2, for example, counts as launched.
    const isLaunched = ({ auditStatus }: PriceAdjustment) => !same(auditStatus, 1)
    return steps.take('launched', id, isLaunched, () => api.launchAdjustmentApply({ id }))
  }
  const remove = () => api.deleteBatchAdjustmentApply({ ids: [id] })
  // The id is part of the name, so deletions of different applications stay apart: id 7 gives
  // `price adjustment 7 deleted`.
  return sendOnce(`price adjustment ${id} deleted`, () => isGone(adjustment), remove)
}

/** The steps of an application that need only a yes, and the way to its form. `afterStep` runs after each step. */
export const useAdjustmentActions = (
  afterStep: (adjustment: PriceAdjustment, action: AdjustmentAction) => unknown,
  refused: () => unknown,
) =>
  useOnce(
    async (adjustment: PriceAdjustment, action: AdjustmentAction) => {
      const { id } = adjustment
      // Editing has no entry in `questions`, so it has to leave before the lookup below.
      if (action === '修改') return open('platform/pages/priceApplication/add', { id })
      const [text, said] = questions[action]!
      if (!(await confirm(text))) return
      // If the step fails, the error leaves from here, and neither the toast nor `afterStep` runs.
      await waiting(send(adjustment, action))
      if (said) toast(said)
      await afterStep(adjustment, action)
    },
    refused,
    adjustmentLists,
  )
