import { companies } from './people'
import { type Place, places } from './places'

/** A loading site of a shipper, with its entrances. */
export interface Site {
  id: string
  companyId: string
  name: string
  /** 1 码头, 2 仓库, 3 炼厂. */
  type: 1 | 2 | 3
  place: Place
  /** The radius of the fence in metres; 0 for none. */
  electronicFence: number
  /** The rules that all visitors have to know. */
  rule?: string
  linkman?: string
  phone?: string
  /** The rules for bookings, as the form sends them. */
  booking?: Partial<Record<'allowedWait' | 'takeNumberExpires' | 'takeNumberCount' | 'forbidAppointment', string>>
  entrances: { id: string; name: string }[]
}

const sites: Site[] = [
  {
    id: '501',
    companyId: companies.refinery.id,
    name: '江北沥青码头',
    type: 1,
    place: places.harbour,
    // no fence, so that the queue can be tried from anywhere
    electronicFence: 0,
    entrances: [
      { id: '5011', name: '川江沥运2号' },
      { id: '5012', name: '川江沥运5号' },
    ],
  },
  {
    id: '502',
    companyId: companies.refinery.id,
    name: '涪陵沥青储备库',
    type: 2,
    place: places.store,
    electronicFence: 1500,
    booking: { allowedWait: '2', takeNumberExpires: '2', takeNumberCount: '3', forbidAppointment: '7' },
    rule: '入库车辆须配备灭火器与防溅盖，驾驶员穿戴安全帽、手套和防护鞋，厂区限速15公里，严禁烟火。',
    entrances: [
      { id: '5021', name: '1号月台' },
      { id: '5022', name: '2号月台' },
    ],
  },
]

export const seedSites = () => ({ sites })
