import { useNewRecord } from '@/components/calls/newRecord'
import { useOnce } from '@/components/calls/save'
import { approvalSteps } from '@/components/details/approvalSteps'
import { confirm, toast, waiting } from '@/phone/feedback'
import { storage } from '@/phone/storage'
import {
  type JobAction,
  type JobDecision,
  type SettlementForm,
  type ShopJob,
  standOf,
  stands,
} from '@/records/repairs/shopJob'
import { shows, showsStep } from '@/utils/alike'
import { type api, quietApi } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'

interface Kind<Job, Form, Row> {
  /** The name under which a call without a reply is remembered. */
  kind: string
  /** The events of all screens that show a job. */
  lists: AppEvent[]
  read: (id: string, from?: typeof api) => Promise<Job | undefined>
  /** The company's jobs, or a driver's own, the newest first. */
  latest: (pageSize: number, from?: typeof api) => Promise<Row[]>
  /** Whether a job is the one from this form, and below it, whether one in the list is for the same vehicle. */
  isOf: (job: Job, sent: Form) => boolean
  isFor: (row: Row, sent: Form) => boolean
  add: (form: Form) => Promise<unknown>
  update: (form: Form & { id: string }) => Promise<unknown>
  withdraw: (id: string) => Promise<unknown>
  decide: (decision: JobDecision) => Promise<unknown>
  takeBack: (asked: { id: string }) => Promise<unknown>
  unsettle: (asked: { id: string }) => Promise<unknown>
  remove: (asked: { ids: string[] }) => Promise<unknown>
  /** Open the forms that change a job, and that settle it. */
  openForm: (id: string) => unknown
  openSettlement: (id: string) => unknown
  /** The question before a withdrawal, and the toast after the withdrawal of a settlement. */
  withdrawal: string
  unsettled: string
}

type Bill = Pick<SettlementForm<unknown>, 'payable' | 'discount' | 'actualAmount'>

/** The steps of repairs or tyre changes. Each is taken once, even if a reply is lost. */
export function jobSteps<Job extends ShopJob, Form extends object, Row extends { id: string }>(
  own: Kind<Job, Form, Row>,
) {
  const { kind, lists } = own
  const steps = approvalSteps<ShopJob, Form>({ ...own, standOf })

  const simple: Partial<Record<JobAction, { text: string; said?: string; take: (job: ShopJob) => Promise<unknown> }>> =
    {
      撤回: { text: own.withdrawal, said: '已撤回登记', take: ({ id }) => steps.withdraw(id) },
      撤销审批: {
        text: '您确定撤销审批吗？',
        take: job => steps.decide(job, () => own.takeBack({ id: job.id }), '已撤销审批'),
      },
      撤销登记: {
        text: '您确定撤销登记吗？',
        said: own.unsettled,
        take: ({ id }) =>
          steps.take(
            'settlement withdrawn',
            id,
            job => stands(job, 4, 1),
            () => own.unsettle({ id }),
          ),
      },
      删除: {
        text: '您确定删除吗？',
        said: '删除成功',
        take: ({ id }) =>
          sendOnce(
            `${kind} ${id} deleted`,
            async () => !(await own.latest(9999)).some(job => same(job.id, id)),
            () => own.remove({ ids: [id] }),
          ),
      },
    }

  return {
    lists,

    /** For the form that applies for a job, or changes the application with this id. */
    useApplying(id: string) {
      const job = useNewRecord(kind, {
        isChange: !!id,
        add: own.add,
        latest: () => own.latest(50, quietApi),
        // the list shows little of a job
        async isSent(row: Row, sent: Form) {
          const whole = own.isFor(row, sent) && (await own.read(row.id, quietApi))
          const isOwn =
            !!whole && shows<ShopJob, Pick<ShopJob, 'creater'>>(whole, { creater: storage.get('userId') }, 'creater')
          return isOwn && own.isOf(whole, sent)
        },
      })
      /** The maker and the driver can both change an application: that of the other one doesn't count as this one. */
      async function isChanged(sent: Form) {
        const now = await needed(own.read(id))
        return !stands(now, 1, 1) && (own.isOf(now, sent) || 'changed')
      }
      return (form: Form) =>
        id ? sendOnce(`${kind} ${id} changed`, isChanged, () => own.update({ ...form, id }), form) : job.add(form)
    },

    /** Sends an approver's decision on an application or a settlement, as the user has `seen` it. */
    decideJob: (seen: ShopJob, decision: Omit<JobDecision, 'id'>) =>
      steps.decide(seen, () => own.decide({ id: seen.id, ...decision }), '已审批'),

    /** Registers the settlement. It counts as registered while it waits for the approvers, and after their decision. */
    settle: (id: string, send: () => Promise<unknown>, filledIn: Bill) =>
      steps.take(
        'settled',
        id,
        (job, sent) =>
          !stands(job, 3, 3) && !stands(job, 4, 1) && showsStep(job, sent, 'payable', 'discount', 'actualAmount'),
        send,
        filledIn,
      ),

    /** The steps that need only a yes, and the ways to the forms. `afterDelete` runs after a job was deleted. */
    useActions(afterDelete: (id: string) => unknown) {
      return useOnce(async (job: ShopJob, action: JobAction) => {
        if (action === '修改') return own.openForm(job.id)
        if (action === '结算登记') return own.openSettlement(job.id)
        const step = simple[action]
        if (!step || !(await confirm(step.text))) return
        await waiting(step.take(job))
        if (step.said) toast(step.said)
        if (action === '删除') await afterDelete(job.id)
        else await raise(...lists)
      }, lists)
    },
  }
}

/** The steps that don't depend on the type of the form. */
export type JobSteps = Pick<ReturnType<typeof jobSteps<ShopJob, object, ShopJob>>, 'lists' | 'decideJob' | 'useActions'>
