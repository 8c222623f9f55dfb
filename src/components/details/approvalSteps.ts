import { toast } from '@/phone/feedback'
import { type Approvable, Approval } from '@/records/approval'
import { same } from '@/utils/codes'
import { needed } from '@/utils/request'
import { addOnce, sendOnce } from '@/utils/sendOnce'

/**
 * Decides on a document, or takes a decision back, once. When the reply to the last try was lost and the document has
 * `moved` since, the user sees that first: who holds two steps in a row would take the other one with a second try.
 * Tells whether it was sent now.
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
  /** Names what is remembered of a call without a reply. */
  kind: string
  read: (id: string) => Promise<Document | undefined>
  /** Changes it and hands it in. */
  update: (form: Form & { id: string }) => Promise<unknown>
  withdraw: (id: string) => Promise<unknown>
  /** Whether its maker can change it now, and what every step changes: for a document with codes of its own. */
  isOpen?: (document: Document) => boolean
  standOf?: (document: Document) => string
}

/** The steps of documents that approvers decide on. Each is taken once, though its reply was lost. */
export function approvalSteps<Document extends Approvable & { id: string }, Form extends object>({
  kind,
  read,
  update,
  withdraw,
  isOpen = document => Approval(document, 1),
  standOf = usualStand,
}: Kind<Document, Form>) {
  const now = (id: string) => needed(read(id))

  /** Any step: after a lost reply, whether it `stands` is looked up first. */
  const take = (
    name: string,
    id: string,
    stands: (document: Document) => boolean,
    send: () => Promise<unknown>,
    filledIn?: object,
  ) => sendOnce(`${kind} ${id} ${name}`, async () => stands(await now(id)), send, filledIn)

  /** Corrects one that a lost try has handed in: it is withdrawn first, unless it has been sent back already. */
  async function correct(id: string, form: Form) {
    if (!isOpen(await now(id))) await withdraw(id)
    await update({ ...form, id })
  }

  return {
    take,
    correct,

    withdraw: (id: string) =>
      take(
        'withdrawn',
        id,
        ({ auditStatus }) => same(auditStatus, 1),
        () => withdraw(id),
      ),

    /** The approvers may have begun to decide on it when a lost try is repeated. */
    change: (id: string, form: Form) =>
      addOnce(`${kind} ${id} changed`, form, {
        add: () => update({ ...form, id }),
        find: async () => (isOpen(await now(id)) ? undefined : id),
        change: () => correct(id, form),
      }),

    /** Decides on what the user has seen, or takes the last decision back. */
    decide: (seen: Document, send: () => Promise<unknown>, said?: string) =>
      decideOnce(`${kind} ${seen.id} decided`, async () => standOf(await now(seen.id)) !== standOf(seen), send, said),
  }
}
