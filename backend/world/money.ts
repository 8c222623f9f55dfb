import { toMoney } from '../../src/utils/amounts'
import { ago } from '../clock'
import { movingCards } from './fuelCards'
import { companies } from './people'

/** An account or an oil card. */
export interface Holder {
  id: string
  price: string
}
/** A movement on a card or account. Each has types of its own: see `cardMovements` and `accountMovements`. */
export interface StoredMovement {
  holderId: string
  type: number
  /** The amount with its sign. */
  price: string
  /** The balance afterwards. */
  balance: string
  time: string
}
type Account = Holder & { code: string }

/** The accounts of a company on the platform. */
export interface CompanyAccount {
  id: string
  companyId: string
  capital: Account
  oil: Account
}
/** A driver's oil account, which gets its money from the company. */
export interface StoredDriverOil extends Account {
  companyId: string
  driverId: string
  vehicleId: string
}

/** Movements that lead to the present balance, the newest first. They repeat the given types and amounts. */
export function history(now: Date, { id, price }: Holder, turns: [type: number, amount: number][], months = 14) {
  let balance = Math.round(Number(price) * 100)
  return Array.from({ length: months * turns.length }, (_, n): StoredMovement => {
    const [type, amount] = turns[n % turns.length]
    const after = balance
    balance -= amount * 100
    const days = Math.floor((n * 30) / turns.length)
    return {
      holderId: id,
      type,
      price: toMoney(amount),
      balance: toMoney(after / 100),
      time: ago(now, { days, hours: 3 }),
    }
  })
}

export function seedMoney(now: Date) {
  const account = (id: string, code: string, price: string): Account => ({ id, code, price })
  const companyAccounts: CompanyAccount[] = [
    {
      id: '3801',
      companyId: companies.carrier.id,
      capital: account('3811', 'ZJ20260001', '86520.5'),
      oil: account('3821', 'YP20260001', '23400.00'),
    },
    {
      id: '3802',
      companyId: companies.trader.id,
      capital: account('3812', 'ZJ20260002', '1250000'),
      oil: account('3822', 'YP20260002', '0'),
    },
  ]
  const driverOils: StoredDriverOil[] = [
    {
      ...account('3651', 'YP20260004', '1260.5'),
      companyId: companies.carrier.id,
      driverId: '4001',
      vehicleId: '601',
    },
    {
      ...account('3652', 'YP20260011', '88'),
      companyId: companies.carrier.id,
      driverId: '4005',
      vehicleId: '603',
    },
    {
      ...account('3653', 'YP20260012', '512.4'),
      companyId: companies.otherCarrier.id,
      driverId: '4003',
      vehicleId: '604',
    },
  ]
  const [{ capital, oil }, trader] = companyAccounts
  return {
    companyAccounts,
    driverOils,
    movements: [
      ...history(now, capital, [
        [2, -8000],
        [1, 8000],
      ]),
      ...history(now, oil, [
        [4, -1500],
        [5, 300],
        [2, 1200],
      ]),
      ...history(now, driverOils[0], [
        [8, -420.5],
        [8, -379.5],
        [4, 800],
      ]),
      ...history(now, driverOils[1], [[4, 20]], 3),
      ...history(now, trader.capital, [[1, 50000]]),
      ...movingCards.flatMap(({ card, turns }) => history(now, card, turns)),
    ],
  }
}
