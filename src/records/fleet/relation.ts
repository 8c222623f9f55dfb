import type { Value } from '@/records/record'
import { same } from '@/utils/codes'

/** Whether a vehicle, driver or team is outsourced. One whose relation was never set is the company's own. */
export const isOutsourced = ({ relationType }: { relationType?: Value }) => same(relationType, 2)
