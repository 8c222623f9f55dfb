import { toast } from '@/phone/feedback'
import { type Approvable, Approval } from '@/records/approval'
import { same } from '@/utils/codes'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'

/**
 * Decides on a document, or withdraws a decision, once. If the reply to the last try was lost and the document has
 * `moved` since, nothing is sent and the user checks the document first: an approver with two steps in a row would take
 * the second one by mistake. Tells whether the step was sent now.
 */
export async function decideOnce(
  name: string,
  moved: () => Promise<boolean>,
  step: () => Promise<unknown>,
  said?: string,
) {
  let sent = false
  await sendOnce(name, moved, () => step().then(() => (sent = true)))
  if (!sent) toast('单据已更新，请核对审批记录')
  else if (said) toast(said)
  return sent
}

const usualStand = ({ auditStatus, approveBeforeUserId = '', approveCurrentUserId = '' }: Approvable) =>
  [auditStatus, approveBeforeUserId, approveCurrentUserId].join()

interface Kind<Document, Form> {
  /** The name under which a call without a reply is remembered. */
  kind: string
  read: (id: string) => Promise<Document | undefined>
  /** Changes the document and submits it. */
  update: (form: Form & { id: string }) => Promise<unknown>
  withdraw: (id: string) => Promise<unknown>
  /** For documents with codes of their own: a text that changes with each step. */
  standOf?: (document: Document) => string
}

/** The steps of documents that approvers decide on. Each is taken once, even if a reply is lost. */
export function approvalSteps<Document extends Approvable & { id: string }, Form extends object>({
  kind,
  read,
  update,
  withdraw,
  standOf = usualStand,
}: Kind<Document, Form>) {
  const now = (id: string) => needed(read(id))

  /** Takes any step. After a lost reply, `stands` looks first whether it was taken as it was sent. */
  const take = <Sent extends object>(
    name: string,
    id: string,
    stands: (document: Document, sent: Sent) => boolean | 'changed',
    send: () => Promise<unknown>,
    filledIn?: Sent,
  ) => sendOnce<Sent>(`${kind} ${id} ${name}`, async sent => stands(await now(id), sent), send, filledIn)

  return {
    take,

    withdraw: (id: string) =>
      take(
        'withdrawn',
        id,
        ({ auditStatus }) => same(auditStatus, 1),
        () => withdraw(id),
      ),

    /** Its maker changes a document and submits it. After a lost reply, one that they can no longer change was submitted. */
    change: (id: string, form: Form) =>
      take(
        'changed',
        id,
        document => !Approval(document, 1),
        () => update({ ...form, id }),
        form,
      ),

    /** Decides on a document as the user has `seen` it, or withdraws the last decision. */
    decide: (seen: Document, send: () => Promise<unknown>, said?: string) =>
      decideOnce(`${kind} ${seen.id} decided`, async () => standOf(await now(seen.id)) !== standOf(seen), send, said),
  }
}
