/*
 * Holds a fixed set of oil cards and, for some of them, a repeating list of movements. The cards
 * come from two builders, one for main cards and one for sub cards, which fill in defaults that
 * each entry can override. seedFuelCards and movingCards share the same card objects, so a change
 * made through one shows in the other.
 */
import { companies } from './people'

/** An oil card. Issuer, main card, vehicle and driver are stored by their ids. */
export interface StoredCard {
  id: string
  companyId: string
  cardNum: string
  /** 1 主卡, 2 副卡. */
  type: 1 | 2
  /** 1 正常, 2 注销, 3 挂失. */
  status: 1 | 2 | 3
  /** 1 专用卡, 2 共享卡. */
  category: 1 | 2
  unitId: string
  parentId: string
  vehicleId: string
  driverId: string
  /**
   * Empty unless given. Card 3616 has 1000 here against a balance of 940.25, so it is below its
   * threshold.
   */
  thresholdValue: string
  /** The balance. */
  price: string
  remark: string
}

const main = (id: string, cardNum: string, price: string, more: Partial<StoredCard> = {}): StoredCard => ({
  id,
  cardNum,
  price,
  companyId: companies.carrier.id,
  type: 1,
  status: 1,
  category: 1,
  unitId: '1501',
  parentId: '',
  vehicleId: '',
  driverId: '',
  thresholdValue: '',
  remark: '',
  ...more,
})
/**
 * `more` follows the defaults, so a sub card can hang under another main card, as 3615 does under
 * 3614.
 */
const sub = (id: string, cardNum: string, price: string, more: Partial<StoredCard> = {}) =>
  main(id, cardNum, price, { type: 2, parentId: '3601', ...more })

/**
 * The driverId is not a user id: the same vehicle 601 has driverUserId '4' in the freight data.
 */
const jianguo = { vehicleId: '601', driverId: '4001' }
const other = { unitId: '1502' }
const fuelCards = [
  main('3601', '1000113200018801', '52300.5', { thresholdValue: '5000' }),
  sub('3602', '1000113200018802', '3260', { ...jianguo, thresholdValue: '500' }),
  sub('3603', '1000113200018803', '815.4', jianguo),
  sub('3604', '1000113200018804', '1620.35', { vehicleId: '602' }),
  sub('3605', '1000113200018805', '240', { ...jianguo, status: 3, remark: '停车区遗失' }),
  sub('3606', '1000113200018806', '0', { status: 2 }),
  sub('3607', '1000113200018807', '0', { category: 2 }),
  main('3611', '1000113200020101', '18640', { remark: '涪陵线路专用' }),
  main('3612', '1000113200020201', '7315.08', { status: 3 }),
  main('3613', '1000113200020301', '0', { status: 2 }),
  main('3614', '9030480000117201', '26800', other),
  sub('3615', '9030480000117202', '1180.6', { ...other, parentId: '3614', vehicleId: '603', driverId: '4005' }),
  main('3616', '9030480000117301', '940.25', { ...other, thresholdValue: '1000' }),
  main('3617', '9030480000117401', '0', other),
  main('3618', '1000650200003101', '31200', { unitId: '1504' }),
  ...[1, 2, 3, 4].map(n => main(`362${n}`, `10001132000300${n}1`, `${n * 2500}`)),
]

export const seedFuelCards = () => ({ fuelCards })

/** The movements of each card, which repeat: the type and the amount. */
const turns: Record<string, [type: number, amount: number][]> = {
  3601: [
    [2, -3000],
    [3, 500.5],
    [2, -2500.5],
    [1, 5000],
  ],
  3602: [
    [4, -850],
    [5, 120.5],
    [4, -470.5],
    [2, 1200],
  ],
  3604: [
    [4, -850],
    [2, 850],
  ],
}
/**
 * The amounts of each list add up to 0, so a full round leaves the balance unchanged: for 3601,
 * -3000 + 500.5 - 2500.5 + 5000 = 0. Keep that when editing a list.
 */
export const movingCards = fuelCards.filter(({ id }) => id in turns).map(card => ({ card, turns: turns[card.id] }))
