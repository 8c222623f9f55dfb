import type { DriverOil } from '../../src/records/account'
import { type Handlers, page } from '../call'
import type { StoredDriverOil } from '../world/money'
import type { World } from '../world/world'
import { movementsOf } from './money'

function record({ id, code, price, driverId, vehicleId }: StoredDriverOil, { people, vehicles }: World): DriverOil {
  const driver = people.find(person => person.driverId === driverId)
  const vehicleCode = vehicles.find(vehicle => vehicle.id === vehicleId)?.code
  return { id, code, price, vehicleCode, driverName: driver?.name, driverMobile: driver?.mobile }
}

/** The money of companies and their drivers on the platform. */
export const companyAccounts: Handlers = {
  myOilDetail(_, { world, user }) {
    const account = world.driverOils.find(({ driverId }) => driverId === user.driverId)
    return account ? record(account, world) : null
  },

  transactionSerialPage({ accountId, transactionEndTimeApp, ...asked }, call) {
    const { world, user } = call
    const mine = [
      ...world.companyAccounts.filter(({ companyId }) => companyId === user.companyId && user.type !== '3'),
      ...world.driverOils.filter(({ companyId, driverId }) =>
        user.type === '3' ? driverId === user.driverId : companyId === user.companyId,
      ),
    ].flatMap(account => ('capital' in account ? [account.capital.id, account.oil.id] : [account.id]))
    const rows = mine.includes(accountId) ? movementsOf(accountId, transactionEndTimeApp, call) : []
    return page(
      rows.map(({ type, price, balance, time }) => ({
        ...{ transactionType: type, price, balance, createTime: time, transactionTime: time },
      })),
      asked,
    )
  },
}
