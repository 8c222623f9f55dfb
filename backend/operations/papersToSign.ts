import { omit } from '../../src/utils/fields'
import { type Handlers, page } from '../call'

/** The documents that users confirm with their signature. They sign on a separate page. */
export const papersToSign: Handlers = {
  signPage({ status, ...query }, call) {
    call.need('F1108')
    const rows = call.world.papersToSign.filter(row => row.userId === call.user.userId && row.status === status)
    return page(
      rows.map(row => omit(row, 'userId', 'points', 'signTime')),
      query,
    )
  },
}
