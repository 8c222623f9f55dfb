import type { StatisticsLine, StatisticsQuery } from '@/records/freight/statistics'
import type { PageQuery } from '@/records/record'
import { api } from '@/utils/api'

/** Which waybills to sum up: an empty text is any. A side sends only those filters that it has. */
export type Filters = Omit<StatisticsQuery, keyof PageQuery>

interface Side {
  read: typeof api.driverDispatchStatic
  /** The texts that can be filtered by. */
  texts: { [K in keyof Filters]?: string }
  /** The other company of a trip. */
  company: { title: string; of: (line: StatisticsLine) => string | undefined }
  /** The last column is the gain or loss, not the vehicle. */
  isDriver?: true
}

const ends = { senderCompanyName: '发货方', consigneeCompanyName: '收货方' }
const principal: Side['company'] = { title: '托运单位', of: line => line.principalCompanyName }

/** What differs between shippers, carriers and drivers. */
export const sides: Record<string, Side> = {
  1: {
    read: api.consignorDispatchStatic,
    texts: { carryCompanyName: '承运方', ...ends, vehicleCode: '车牌号' },
    company: { title: '收货单位', of: line => line.consigneeCompanyName },
  },
  2: {
    read: api.carrierDispatchStatic,
    texts: { principalCompanyName: '托运方', ...ends, vehicleCode: '车牌号' },
    company: principal,
  },
  3: {
    read: api.driverDispatchStatic,
    texts: { principalCompanyName: '托运方', ...ends },
    company: principal,
    isDriver: true,
  },
}
