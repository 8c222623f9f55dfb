import type { DriverOil } from '../../src/records/account'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'
import { approvers } from '../world/approvers'
import type { StoredDriverOil } from '../world/money'
import { companies } from '../world/people'
import { banksOf, companyTypes, platformCard, type Remittance } from '../world/remittances'
import type { World } from '../world/world'
import { handIn } from './approvalFlow'
import { idsOf } from './fleetDrivers'
import { credit, movementsOf } from './money'

const accountOf = (companyId: string, { world }: Call) =>
  found(
    world.companyAccounts.find(account => account.companyId === companyId),
    '贵公司暂未开通账户',
  )

/** The platform's staff have found the money in the bank. */
export const creditRemittance = ({ companyId, price }: Remittance, call: Call) =>
  credit(accountOf(companyId, call).capital, 1, price, call)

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

  addRechargeApply(sent, call) {
    call.need('F10010302')
    const { world, user } = call
    const { id: accountId } = accountOf(user.companyId, call)
    const card = found(world.bankCards.find(card => card.id === sent.paymentBankId && card.accountId === accountId))
    if (sent.payeeBankId !== platformCard.id) throw new Refused('收款账号已变更，请刷新后重试')
    if (!(Number(sent.price) > 0)) throw new Refused('汇款金额必须大于0')
    const id = newId()
    const { price, returnTime, serialNum, postscript, remark } = sent
    const remittance: Remittance = {
      ...{ id, code: `CZ${id}`, createTime: call.now(), createBy: user.userId, createName: user.name },
      ...{ companyId: user.companyId, companyName: user.companyName, companyType: companyTypes[user.type] },
      ...{ price, rechargeWay: 1, returnTime, serialNum, postscript, remark, fileUrlList: idsOf(sent.fileUrlList) },
      ...banksOf(card),
      ...{ approvers: approvers[companies.platform.id], auditStatus: 2, agreed: 0, approvals: [] },
    }
    handIn(remittance, call)
    world.remittances.unshift(remittance)
  },
}
