import { markSent } from '@/phone/drafts'
import { toast } from '@/phone/feedback'
import { useKey } from '@/phone/screen'
import { wasLost } from '@/utils/request'
import { addNew, askAgain, lastAdded } from '@/utils/sendOnce'
import { unanswered } from '@/utils/unanswered'
import { useReply } from './reply'

interface Kind<Sent extends object, Row extends { id: string }, Made> {
  add: (record: Sent) => Promise<Made>
  /** Reads the latest records of this kind, through `quietApi`: a refused or lost list changes nothing. */
  latest: () => Promise<Row[]>
  /**
   * Whether a record is the one that was sent: compares every id and text that went out, as far as the list shows them.
   * Where it shows too little, this reads the detail through `quietApi`.
   */
  isSent: (row: Row, sent: Sent) => boolean | Promise<boolean>
  /** The key of the screen where the form began, if it goes over several. */
  form?: number
  /** This time the form changes a record, and adds none. */
  isChange?: boolean
}

/**
 * Adds a new record once, though the reply to the first try was lost or came after its form was left. Which records
 * there were is read while the form is filled in: only one that wasn't there before can be the one sent.
 *
 *   const ship = useNewRecord('ship', {
 *     add: api.addCompanyShip,
 *     latest: async () => (await quietApi.companyShipPage({ pageNum: 1, pageSize: 50 })).list,
 *     isSent: (row, sent) => shows(row, sent, 'vehicleCode', 'linkman'),
 *   })
 *   useSave({ send: () => ship.add(form) })
 *
 * A time that the form sets itself is no part of the record: `add: record => api.addAlarm({ ...record, time: now() })`.
 */
export function useNewRecord<Sent extends object, Row extends { id: string }, Made = unknown>(
  kind: string,
  { add, latest, isSent, form = useKey(), isChange }: Kind<Sent, Row, Made>,
) {
  const known = useReply(async () => (await latest()).map(({ id }) => id))
  function begin() {
    markSent(form, false)
    known.forget()
    known.read().catch(() => {})
  }
  if (!isChange) begin()

  async function look(sent: Sent, known: string[] = []) {
    for (const row of await latest()) if (!known.includes(row.id) && (await isSent(row, sent))) return { row }
    return {}
  }
  async function find(sent: Sent, known?: string[]) {
    const found = await look(sent, known).catch(failure => {
      if (!wasLost(failure)) return undefined
      toast(failure.message, { icon: 'fail', time: 3500 })
      throw failure
    })
    if (found && (known || !found.row)) return found.row
    // nothing tells whether it was added by the last try
    await askAgain()
  }

  let found: { made?: Made | Row } | undefined
  return {
    /** Gives what the back-end has answered, or the record that the last try has added. */
    async add(record: Sent) {
      const last = found
      found = undefined
      const made = last
        ? last.made
        : await addNew<Sent, Made | Row>(kind, record, { add, find, known: known.value, form })
      markSent(form)
      return made
    },
    /**
     * Looks what became of the last try, before any check that it may have changed: a number is taken by the employee
     * whom it has just added. If it gives something, those checks are left out, and `add` gives the record.
     */
    last: async (record: Sent) => (found = await lastAdded<Sent, Made | Row>(kind, record, { find, form })),
    /** Begins another record in the same form: the one before it is known by now. */
    begin,
  }
}

/**
 * For fields that check a value while the form is filled in. Tells whether the last try to add the record has no answer
 * yet: then the check waits until the form is sent again, and `last` has looked.
 */
export function useIsUnclear() {
  const key = useKey()
  return () => unanswered().some(({ form }) => form === key)
}
