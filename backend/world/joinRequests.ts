import { companies } from './people'

/** A driver's request to join a company. */
export interface JoinRequest {
  id: string
  userId: string
  companyId: string
  /** 1 as its own driver, 2 outsourced. */
  relationType: 1 | 2
  /** 1 waits for the company, 2 agreed, 3 refused. */
  status: 1 | 2 | 3
  /** The side that has deleted it from its list. The other side still sees it. */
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

/** The requests, the newest first. */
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
