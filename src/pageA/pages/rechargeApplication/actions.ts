/*
 * Carries out the actions on an application for a recharge. 修改 and 充值 open another page, while 撤回
 * and 删除 ask first and then send. A decision takes two moves: `act` notes the application and the
 * direction in `decidedApply` and `takesBack`, and `decide` later sends it, so `act` has to come
 * first. Changes end with a raise of the list events, except a deletion, whose follow-up is left
 * to the caller's `afterDelete`.
 */
import { ref, shallowRef } from 'vue'
import { useOnce } from '@/components/calls/save'
import { approvalSteps } from '@/components/details/approvalSteps'
import { confirm, toast, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import type { Decision } from '@/records/approval'
import type {
  RechargeAction,
  RechargeApply,
  RechargeApplyForm,
  RechargeApplyQuery,
} from '@/records/money/rechargeApply'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show an application for a recharge. */
export const rechargeLists: AppEvent[] = ['rechargeApplicationRefreshData', 'rechargeApplicationDetailRefreshData']

/**
 * A query with no filter set. `isGone` spreads it and then fills in the card number alone.
 */
export const anyRecharge: RechargeApplyQuery = {
  auditStatus: '',
  unitId: '',
  code: '',
  applyTimeType: '',
  startTime: '',
  endTime: '',
  fuelCardNum: '',
  status: '',
}

export const rechargeSteps = approvalSteps<RechargeApply, RechargeApplyForm>({
  kind: 'recharge',
  read: id => api.detailRechargeApply({ id }),
  update: api.updateRechargeApply,
  withdraw: id => api.backRechargeApply({ id }),
})

/**
 * Looks for the id among the applications of the same card, up to 999 on one page, and gives true
 * if it isn't there. `sendOnce` gets this as its check for the deletion.
 */
async function isGone({ id, fuelCardNum = '' }: RechargeApply) {
  const asked = { ...anyRecharge, fuelCardNum: String(fuelCardNum), pageNum: 1, pageSize: 999 }
  return !(await api.rechargeApplyPage(asked)).list.some(other => same(other.id, id))
}

/**
 * The actions of an application, and what its `DecisionSheet` needs. `said` holds the toasts after a decision and after
 * its withdrawal. `afterDelete` runs after an application was deleted.
 */
export function useRechargeActions(said: Record<'审批' | '撤销审批', string>, afterDelete: (id: string) => unknown) {
  const readAgain = () => raise(...rechargeLists)
  const decidedApply = shallowRef<RechargeApply>()
  /** The sheet withdraws the last decision. */
  const takesBack = ref(false)

  // Which call is sent depends on `takesBack` as `act` last set it, not on an argument. `status`
  // is used only for a decision; a withdrawal sends just the id and the content.
  async function decide(apply: RechargeApply, status: Decision, content: string) {
    const { id } = apply
    if (takesBack.value)
      await rechargeSteps.decide(apply, () => api.cancelRechargeApply({ id, content }), said.撤销审批)
    else await rechargeSteps.decide(apply, () => api.dealRechargeApply({ id, status, content }), said.审批)
    // Not awaited, so `decide` ends without waiting for the screens to read again, unlike 撤回 in
    // `act`.
    void readAgain()
  }

  const { busy, run: act } = useOnce(async (apply: RechargeApply, action: RechargeAction) => {
    const { id } = apply
    if (action === '修改') return open('pageA/pages/rechargeApplication/addApplication', { id, type: 'update' })
    if (action === '充值') return open('pageA/pages/rechargeApplication/recharge', { id })
    // Nothing is sent yet: this only prepares what `decide` and the sheet use.
    if (action === '审批' || action === '撤销审批') {
      takesBack.value = action === '撤销审批'
      decidedApply.value = apply
    }
    if (action === '撤回' && (await confirm('您确认撤回吗？'))) {
      await waiting(rechargeSteps.withdraw(id))
      toast('撤回成功')
      await readAgain()
    }
    if (action === '删除' && (await confirm('您确定删除吗？'))) {
      const send = () => api.deleteRechargeApply({ ids: [id] })
      await waiting(sendOnce(`recharge ${id} deleted`, () => isGone(apply), send))
      // Reached only if the deletion didn't throw, so the caller never follows up on a failed one.
      await afterDelete(id)
    }
  }, rechargeLists)

  return { busy, act, decidedApply, takesBack, decide, readAgain }
}
