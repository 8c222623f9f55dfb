import { companies } from './people'

/** A driver who wants to drive for a company, or wanted to. */
export interface JoinRequest {
  id: string
  userId: string
  companyId: string
  /** 1 as its own driver, 2 outsourced. */
  relationType: 1 | 2
  /** 1 waits for the company, 2 agreed, 3 refused. */
  status: 1 | 2 | 3
  /** Who has deleted it from their list. The other side keeps it. */
  deletedBy?: 'driver' | 'company'
}

const { carrier, otherCarrier } = companies

const request = (
  id: string,
  userId: string,
  { id: companyId }: { id: string },
  relationType: JoinRequest['relationType'],
  status: JoinRequest['status'],
): JoinRequest => ({ id, userId, companyId, relationType, status })

/** The latest first. */
export const seedJoinRequests = () => ({
  joinRequests: [
    request('4206', '8', carrier, 2, 1),
    request('4205', '9', carrier, 1, 1),
    request('4204', '20', carrier, 1, 3),
    request('4203', '11', carrier, 2, 2),
    request('4202', '4', otherCarrier, 1, 2),
    request('4201', '4', otherCarrier, 2, 3),
  ],
})
