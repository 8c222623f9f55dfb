import { toast } from '@/phone/feedback'
import { useKey } from '@/phone/screen'
import { CallFailed } from '@/utils/request'
import { addNew, askAgain, lastAdded } from '@/utils/sendOnce'

interface Kind<Sent extends object, Row extends { id: string }, Made> {
  add: (record: Sent) => Promise<Made>
  /** Reads the latest records of this kind, through `quietApi`: a refused or lost list changes nothing. */
  latest: () => Promise<Row[]>
  /** Whether a record is the one that was sent: compares every id and text that went out, as far as the list shows them. */
  isSent: (row: Row, sent: Sent) => boolean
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
  let known: string[] | undefined
  if (!isChange)
    latest().then(
      rows => (known = rows.map(({ id }) => id)),
      () => {},
    )

  async function find(sent: Sent, known?: string[]) {
    const rows = await latest().catch(failure => {
      if (!(failure instanceof CallFailed) || failure.answered) return undefined
      toast(failure.message, { icon: 'fail', time: 3500 })
      throw failure
    })
    const row = rows?.find(row => !known?.includes(row.id) && isSent(row, sent))
    if (rows && (known || !row)) return row
    // nothing tells whether it was added by the last try
    await askAgain()
  }

  return {
    /** Gives what the back-end has answered, or the record that the last try has added. */
    add: (record: Sent) => addNew<Sent, Made | Row>(kind, record, { add, find, known, form }),
    /**
     * Looks what became of the last try, before any check that it may have changed: a number is taken by the employee
     * whom it has just added.
     */
    last: (record: Sent) => lastAdded<Sent, Made | Row>(kind, record, { find, form }),
  }
}
