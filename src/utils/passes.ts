import { toast } from '@/phone/feedback'
import { showRow } from '@/phone/formRows'
import { type Check, firstFault } from './validate'

/**
 * Whether a record passes its checks. A toast tells the first fault, for `time` unless the check has its own, and the
 * form shows the row.
 */
export function passes<T>(record: T, checks: Check<T>[], time = 2000) {
  const fault = firstFault(record, checks)
  if (fault) toast(fault.text, { time: fault.time ?? time })
  showRow(fault?.row)
  return !fault
}
