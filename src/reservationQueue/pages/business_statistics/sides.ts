import type { StatisticsLine, StatisticsQuery } from '@/records/freight/statistics'
import type { PageQuery } from '@/records/record'
import { api } from '@/utils/api'

/** The filters of the statistics; empty text stands for any. Each kind of user sends only their own. */
export type Filters = Omit<StatisticsQuery, keyof PageQuery>

interface Side {
  read: typeof api.driverDispatchStatic
  /** The text filters, with their labels. */
  texts: { [K in keyof Filters]?: string }
  /** The column for the other company of a trip. */
  company: { title: string; of: (line: StatisticsLine) => string | undefined }
  /** The last column shows the loss instead of the vehicle. */
  isDriver?: true
}

const ends = { senderCompanyName: '发货方', consigneeCompanyName: '收货方' }
const principal: Side['company'] = { title: '托运单位', of: line => line.principalCompanyName }

/** The differences between shippers, carriers and drivers, by type of user. */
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
