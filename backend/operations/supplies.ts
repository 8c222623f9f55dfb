/*
 * Runs the bidding on goods supplies: owners publish, change, cancel and delete them, and other
 * companies or drivers quote a price. Requests reach a stored supply through suppliesOf(), which
 * first applies the deadlines and then keeps what the user can see. On top of that, own() guards
 * the steps of the owner and supplyToQuote() those of the bidders. Both return the stored object
 * itself, so changes to it or to its quotes take effect directly. New supplies and new quotations
 * also send a message to the staff concerned.
 */
import type { GoodsSupply } from '../../src/records/freight/supply'
import { assign, omit } from '../../src/utils/fields'
import { type Call, codeFor, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { dictionaries } from '../world/dictionaries'
import type { Supply } from '../world/supplies'
import type { World } from '../world/world'
import { has, is, isRecent } from './filters'
import { inform, staffWith } from './informing'

/** Ends the bidding at the deadline. The owner then chooses a quotation; without any, the supply has failed. */
function endBidding({ supplies }: World, now: string) {
  // Only open supplies, with status 1, are changed, and one without a deadline stays open. Past
  // the deadline, two quotations lead to status 4 and none to status 5. The times are compared as
  // text, which needs the same fixed format on both sides, from the year down.
  for (const supply of supplies)
    if (supply.status === 1 && supply.expirationTime && supply.expirationTime <= now)
      supply.status = supply.quotes.length ? 4 : 5
}

/** The supplies that a user can see: shippers their own, carriers and drivers those that are open to them. */
export function suppliesOf(call: Call) {
  const { world, user } = call
  // Deadlines take effect when supplies are read, so this must come before the filter; otherwise a
  // caller could still act on a supply whose time is up.
  endBidding(world, call.now())
  return world.supplies.filter(
    ({ companyId, open, assignCompanyIds }) =>
      companyId === user.companyId ||
      user.type === '0' ||
      (user.type !== '1' && (open === '1' || assignCompanyIds.includes(user.companyId))),
  )
}

/**
 * A supply that the user can't see is treated like one that doesn't exist.
 */
const supplyOf = (id: string, call: Call) => found(suppliesOf(call).find(supply => supply.id === id))

const changedMessage = '货源状态已变更，请刷新后重试'

/** A supply of the user's company, for a step that the user's right and its state must allow. */
function own(id: string, call: Call, code: string, states: number[]) {
  call.need(code)
  const supply = supplyOf(id, call)
  // Seeing a supply isn't enough here, as carriers and drivers also see those of other companies.
  if (supply.companyId !== call.user.companyId) throw new Refused('只能操作本公司的货源')
  // The lookup above has just applied the deadlines, so a supply that was open on the user's
  // screen may already have status 4 or 5.
  if (!states.includes(supply.status)) throw new Refused(changedMessage)
  return supply
}

/** A supply on which the user's company can quote now. */
function supplyToQuote(id: string, call: Call, code: string) {
  call.need(code)
  const supply = supplyOf(id, call)
  const { companyId, type } = call.user
  // Shippers can't quote, nor can the owner's company. If bidType is set, only users of type '3'
  // can.
  if (type === '1' || supply.companyId === companyId || (supply.bidType && type !== '3')) throw new Refused('暂无权限')
  if (supply.status !== 1) throw new Refused('竞价已截止，不能报价')
  return supply
}

/**
 * Makes a copy for the client, with names looked up from the stored ids. Each quotation loses its
 * userId and gets the name and the number of that person instead; both stay undefined if the
 * person isn't found.
 */
function shown(supply: Supply, { world }: Call): GoodsSupply {
  return {
    ...supply,
    companyName: nameIn(world.companies, supply.companyId),
    goodsName: nameIn(world.goods, supply.goodsId),
    goodsUnitName: '吨',
    vehicleNeedsName: nameIn(dictionaries.car_type, supply.vehicleNeeds),
    quoteNum: supply.quotes.length,
    quotes: supply.quotes.map(({ userId, ...quote }) => {
      const quoter = world.people.find(person => person.userId === userId)
      return {
        ...quote,
        companyName: nameIn(world.companies, quote.companyId),
        quoterName: quoter?.name,
        quoterMobile: quoter?.mobile,
      }
    }),
  }
}

/** Supplies, and the carriers' quotations on them. */
export const supplies: Handlers = {
  goodssupplyPage(query, call) {
    const all = suppliesOf(call)
    const rows = all
      .filter(supply => {
        const { companyId, quotes, createTime, expirationTime: end } = supply
        const from = `${supply.senderProvinceName}${supply.senderCityName}${supply.senderDistrictName}${supply.senderAddressName}`
        const to = `${supply.consigneeProvinceName}${supply.consigneeCityName}${supply.consigneeDistrictName}${supply.consigneeAddressName}`
        // Type '1' keeps the supplies of the user's company and type '2' those on which it has
        // quoted. The end date is extended to 23:59:59 so that its whole day counts. A supply
        // without a deadline drops out once either limit is given.
        return (
          is(supply.status, query.status) &&
          is(supply.goodsId, query.goodsId) &&
          is(supply.bidWay, query.bidWay) &&
          (query.type !== '1' || companyId === call.user.companyId) &&
          (query.type !== '2' || quotes.some(quote => quote.companyId === call.user.companyId)) &&
          has(from, query.senderAddress) &&
          has(to, query.consigneeAddress) &&
          isRecent(createTime, query.issueTimeType) &&
          (!query.competeStartTime || end >= query.competeStartTime) &&
          (!query.competeEndTime || (!!end && end <= `${query.competeEndTime} 23:59:59`))
        )
      })
      .sort((a, b) => b.createTime.localeCompare(a.createTime))
      .map(supply => omit(shown(supply, call), 'quotes'))
    // This number counts the open supplies among all that the user can see, so the search filters
    // don't change it.
    return { ...page(rows, query), quoteNumber: all.filter(({ status }) => status === 1).length }
  },

  goodssupplydDetail: ({ id }, call) => shown(supplyOf(id, call), call),

  addGoodssupply({ assignCompanyIds, ...form }, call) {
    call.need('F030102')
    // The id is made first because the code and the message below both need it.
    const id = newId()
    const invitedIds = idsOf(assignCompanyIds)
    // The form is spread first, so the values set below win over fields of the same name in it.
    call.world.supplies.push({
      ...form,
      id,
      code: codeFor('HY', id, call),
      companyId: call.user.companyId,
      createTime: call.now(),
      status: 1,
      assignCompanyIds: invitedIds,
      quotes: [],
    })
    const news = { busType: 12, busId: id, title: '新的货源', content: `${call.user.companyName}邀请贵公司报价。` }
    // Only invited companies get the message. An open supply without invitations informs nobody.
    for (const companyId of invitedIds) inform(staffWith('F030106', companyId, call.world), news, call)
  },

  /** Changes a supply. If it had no quotes, a later deadline opens it again. */
  updateGoodssupply({ id, assignCompanyIds, ...form }, call) {
    // Status 4 is refused, as quotations then wait for the owner's choice. The status goes back to
    // 1 in any case, but if the deadline has still passed, the next read ends the bidding again.
    assign(own(id, call, 'F030103', [1, 5]), form, {
      assignCompanyIds: idsOf(assignCompanyIds),
      status: 1,
    })
  },

  cancelGoodssupply({ id }, call) {
    const supply = own(id, call, 'F030104', [1, 4, 5])
    supply.status = 3
    // Quotations start with success 1; cancelling moves all of them to 4 together with the supply.
    for (const quote of supply.quotes) quote.success = 4
  },

  deleteGoodssupply({ id }, call) {
    const supply = own(id, call, 'F030105', [1, 2, 3, 4, 5])
    call.world.supplies = call.world.supplies.filter(other => other !== supply)
  },

  addQuoteGoodssupply({ goodsSupplyId, price, remark }, call) {
    const { quotes, companyId: ownerId } = supplyToQuote(goodsSupplyId, call, 'F030106')
    const { userId, companyId, companyName, name } = call.user
    // A company has one quotation for each supply, and a new price goes through
    // updateQuoteGoodssupply.
    if (quotes.some(quote => quote.companyId === companyId)) throw new Refused('贵公司已报价，可修改原报价')
    const createTime = call.now()
    // The first price opens the history, to which each later change adds an entry.
    const records = [{ price, createTime }]
    quotes.push({ id: newId(), userId, companyId, createTime, price, remark, success: 1, records })
    const news = {
      busType: 12,
      busId: goodsSupplyId,
      title: '新的报价',
      content: `${companyName || name}已报价，请查看。`,
    }
    // The message goes to the owner's staff, not to the bidder's. It names the company, or the
    // person if the company name is empty.
    inform(staffWith('F030202', ownerId, call.world), news, call)
  },

  updateQuoteGoodssupply({ id, goodsSupplyId, price, remark }, call) {
    const { quotes } = supplyToQuote(goodsSupplyId, call, 'F030107')
    // Both the id and the company must match, so nobody can change the quotation of another
    // company.
    const quote = found(quotes.find(quote => quote.id === id && quote.companyId === call.user.companyId))
    assign(quote, { price, remark })
    // The new price is added to the history, while the quotation keeps its first createTime.
    quote.records.push({ price, createTime: call.now() })
  },
}
