/*
 * Serves a company's capital and oil accounts, the oil accounts of its drivers, its bank cards and
 * its remittances to the platform. Handlers find accounts and cards through ownAccount, oilsOf and
 * cardsOf, which narrow the shared world to what the user may reach, and move money with transfer
 * and credit. Money enters the capital account by a remittance, goes on to the oil account, and
 * from there to single drivers and back. addRechargeApply only files a remittance for approval;
 * the balance changes later, in creditRemittance.
 */
import type { DriverOil } from '../../src/records/money/account'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page, Refused } from '../call'
import { approvers } from '../world/approvers'
import type { Holder, StoredDriverOil } from '../world/money'
import { companies } from '../world/people'
import { banksOf, companyTypes, platformCard, type Remittance } from '../world/remittances'
import type { World } from '../world/world'
import { handIn } from './approvalFlow'
import { credit, movementsOf, transfer } from './money'

/** The accounts of the user's company, once they have been opened. Drivers can't see them. */
const ownAccount = ({ world, user }: Call) =>
  user.type === '3' ? undefined : world.companyAccounts.find(({ companyId }) => companyId === user.companyId)

/** Credits a remittance to the company, after the platform's staff have found the money in the bank. */
export const creditRemittance = (remittance: Remittance, call: Call) => {
  // The company comes from the remittance, not from call.user, who is then one of the platform's
  // staff. Looking it up with ownAccount would pick the account of the wrong company.
  const account = found(call.world.companyAccounts.find(({ companyId }) => companyId === remittance.companyId))
  credit(account.capital, 1, remittance.price, call)
}

/**
 * Plate, name and mobile are joined when the account is read, so they follow later changes of the
 * person or vehicle. They are undefined if either can't be found.
 */
function record({ id, code, price, driverId, vehicleId }: StoredDriverOil, { people, vehicles }: World): DriverOil {
  const driver = people.find(person => person.driverId === driverId)
  const vehicleCode = vehicles.find(vehicle => vehicle.id === vehicleId)?.code
  return { id, code, price, vehicleCode, driverName: driver?.name, driverMobile: driver?.mobile }
}

/** A driver's own oil account, or those of all drivers of the company. */
const oilsOf = ({ world, user }: Call) =>
  world.driverOils.filter(({ companyId, driverId }) =>
    user.type === '3' ? driverId === user.driverId : companyId === user.companyId,
  )
const oilOf = (id: string, call: Call) => found(oilsOf(call).find(account => account.id === id))

/**
 * Drivers, and companies whose accounts aren't open, have no account here. The filter then
 * compares with undefined, so cards that belong to an account don't match.
 */
const cardsOf = (call: Call) => {
  const account = ownAccount(call)
  return call.world.bankCards.filter(({ accountId }) => accountId === account?.id)
}
const cardOf = (id: string, call: Call) => found(cardsOf(call).find(card => card.id === id))

/** The accounts of companies and drivers on the platform. */
export const companyAccounts: Handlers = {
  accountDetail(_, call) {
    const account = ownAccount(call)
    if (!account) return null
    const { id, capital, oil } = account
    return {
      id,
      companyName: call.user.companyName,
      capital: capital.price,
      capitalId: capital.id,
      capitalCode: capital.code,
      oil: oil.price,
      oilId: oil.id,
      oilCode: oil.code,
    }
  },

  transactionSerialPage({ accountType, accountId, transactionEndTimeApp, ...query }, call) {
    const own = ownAccount(call)
    // The account type picks the candidates: 1 the capital account, 2 the company's oil account, 3
    // the driver oil accounts within reach. For a driver the first two are empty, as ownAccount
    // gives nothing.
    const holders: Record<string, (Holder | undefined)[]> = { 1: [own?.capital], 2: [own?.oil], 3: oilsOf(call) }
    // The id comes from the client, so it must match one of the candidates. Another company's
    // account gives an empty page, not a refusal.
    const isOwn = holders[accountType].some(holder => holder?.id === accountId)
    const rows = isOwn ? movementsOf(accountId, transactionEndTimeApp, call) : []
    return page(
      rows.map(({ type, price, balance, time }) => ({
        transactionType: type,
        price,
        balance,
        createTime: time,
        transactionTime: time,
      })),
      query,
    )
  },

  allotAccount({ price }, call) {
    call.need('F07010402')
    const { capital, oil } = found(ownAccount(call))
    // The account that pays comes first, the one that receives second. The number is the type of
    // movement: 2 here, 4 for money given to a driver, 5 for money taken back.
    transfer(capital, oil, 2, price, call)
  },

  myOilDetail(_, call) {
    const account = call.user.type === '3' ? oilsOf(call).at(0) : undefined
    return account ? record(account, call.world) : null
  },

  driverOilPage({ key, ...query }, call) {
    // Records are built before the search, because the plate and the driver's name aren't stored
    // on the account.
    const rows = oilsOf(call).map(account => record(account, call.world))
    return page(
      rows.filter(({ code, vehicleCode, driverName }) => [code, vehicleCode, driverName].some(is => is?.includes(key))),
      query,
    )
  },

  addDriverOil({ driverId, vehicleId, oilAccountId }, call) {
    call.need('F10010202')
    const { world, user } = call
    // The client sends the id of the oil account it was showing, so a form filled in against
    // another account is refused.
    if (oilAccountId !== found(ownAccount(call)).oil.id) throw new Refused('油品主账户已变更，请刷新后重试')
    // Searches the accounts of all companies, not just oilsOf, because a driver has at most one
    // oil account altogether.
    if (world.driverOils.some(account => account.driverId === driverId)) throw new Refused('该司机已开通油品账户')
    const id = newId()
    world.driverOils.unshift({ id, code: `YP${id}`, price: '0', companyId: user.companyId, driverId, vehicleId })
  },

  allotDriverOil({ id, price }, call) {
    call.need('F07010403')
    transfer(found(ownAccount(call)).oil, oilOf(id, call), 4, price, call)
  },

  recycleDriverOil({ id, price }, call) {
    call.need('F07010404')
    transfer(oilOf(id, call), found(ownAccount(call)).oil, 5, price, call)
  },

  closeDriverOil({ id }, call) {
    call.need('F10010205')
    const { world } = call
    const account = oilOf(id, call)
    // The remaining balance must go back before the account is removed, or it would disappear from
    // the books. A price of '0' becomes the number 0, so an empty account closes without a
    // movement.
    if (Number(account.price)) transfer(account, found(ownAccount(call)).oil, 5, account.price, call)
    world.driverOils = world.driverOils.filter(other => other !== account)
  },

  accountBankCardPlatformReceiptDetail: () => platformCard,

  bankCardList: ({ accountId }, call) => cardsOf(call).filter(card => card.accountId === accountId),
  bankCardDetail: ({ id }, call) => cardOf(id, call),

  addBankCard({ accountInfoId, ...card }, call) {
    call.need('F10010303')
    const { id: accountId } = found(ownAccount(call))
    if (accountInfoId !== accountId) throw new Refused('账户已变更，请刷新后重试')
    call.world.bankCards.push({ id: newId(), accountId, ...card })
  },

  updateBankCard({ id, ...card }, call) {
    call.need('F10010303')
    assign(cardOf(id, call), card)
  },

  deleteBankCard({ id }, call) {
    call.need('F10010305')
    const card = cardOf(id, call)
    call.world.bankCards = call.world.bankCards.filter(other => other !== card)
  },

  addRechargeApply(form, call) {
    call.need('F10010302')
    const { user, world } = call
    const card = cardOf(form.paymentBankId, call)
    if (form.payeeBankId !== platformCard.id) throw new Refused('收款账号已变更，请刷新后重试')
    // Written as a negation so that text that isn't a number is refused too: Number('abc') is NaN,
    // and NaN > 0 is false, but NaN <= 0 is false as well.
    if (!(Number(form.price) > 0)) throw new Refused('汇款金额必须大于0')
    const id = newId()
    const { price, returnTime, serialNum, postscript, remark } = form
    // The approvers are the platform's, not those of the paying company, since the platform has to
    // find the money in its bank.
    const remittance: Remittance = {
      id,
      code: `CZ${id}`,
      createTime: call.now(),
      createBy: user.userId,
      createName: user.name,
      companyId: user.companyId,
      companyName: user.companyName,
      companyType: companyTypes[user.type],
      price,
      rechargeWay: 1,
      returnTime,
      serialNum,
      postscript,
      remark,
      fileUrlList: idsOf(form.fileUrlList),
      ...banksOf(card),
      approvers: approvers[companies.platform.id],
      auditStatus: 2,
      agreed: 0,
      approvals: [],
    }
    // Runs before the remittance joins the list, so if it throws, no half-filed record is left
    // there.
    handIn(remittance, call)
    world.remittances.unshift(remittance)
  },
}
