import { confirm, waiting } from '@/phone/feedback'
import type { Value } from '@/records/record'
import { reviewState, type SentReview } from '@/records/review'
import { showsDecision } from '@/utils/alike'
import { same } from '@/utils/codes'
import { sendOnce } from '@/utils/sendOnce'

interface Kind<Row> {
  /** The name under which a call without a reply is remembered. */
  kind: string
  /** The state of a record now: 1 is new. */
  stateOf: (id: string) => Promise<Value | undefined>
  review: (review: SentReview) => Promise<unknown>
  remove: (gone: { ids: string[] }) => Promise<unknown>
  /** Reads some records. The given one is among them unless it was deleted. */
  around: (row: Row) => Promise<Row[]>
}

/** The steps of records that one colleague passes or refuses. Each is taken once, even if a reply is lost. */
export function reviewSteps<Row extends { id: string }>({ kind, stateOf, review, remove, around }: Kind<Row>) {
  const stateNow = async (id: string) => reviewState(await stateOf(id))

  function removeOnce(row: Row) {
    const isGone = async () => !(await around(row)).some(({ id }) => same(id, row.id))
    return sendOnce(`${kind} ${row.id} deleted`, isGone, () => remove({ ids: [row.id] }))
  }

  return {
    /** Reviews a record, and gives its state afterwards: a lost try may have decided otherwise. */
    async review(id: string, status: 2 | 3, content: string) {
      let state: Value | undefined
      const isReviewed = async (sent: { status: 2 | 3 }) => showsDecision((state = await stateNow(id)), 1, sent.status)
      const send = () => review({ ids: [id], status, content }).then(() => (state = status))
      await sendOnce(`${kind} ${id} reviewed`, isReviewed, send, { status, content })
      return state
    },

    withdraw: ({ id }: Row, send: (withdrawn: { ids: string[] }) => Promise<unknown>) =>
      waiting(
        sendOnce(
          `${kind} ${id} as new`,
          async () => same(await stateNow(id), 1),
          () => send({ ids: [id] }),
        ),
      ),

    removeOnce,

    /** Deletes a record after a question. Tells whether it is gone. */
    async remove(row: Row) {
      if (!(await confirm('您确定删除吗？'))) return false
      await waiting(removeOnce(row))
      return true
    },
  }
}
