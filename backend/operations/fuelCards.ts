/*
 * Manages fuel cards and the money on them. A sub card points to its main card by parentId; money
 * enters at a recharge, moves between the two, and leaves when a refuelling is charged. Handlers
 * that change something check the right first, then find the card among those the caller may see,
 * then check its state. Balances are changed through credit, debit and transfer, never by a form.
 * The states run between 1, in use, 3, lost, and 2, stopped.
 */
import type { FuelCard } from '../../src/records/money/fuelCard'
import { difference } from '../../src/utils/amounts'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'
import { issuingUnits } from '../world/catalogues'
import type { StoredCard } from '../world/fuelCards'
import { has, is } from './filters'
import { inform, staffWith } from './informing'
import { credit, debit, movementsOf, transfer } from './money'

/** A driver's own cards, or all cards of the company. */
const cardsOf = ({ world, user }: Call) =>
  world.fuelCards.filter(({ driverId, companyId }) =>
    user.type === '3' ? !!driverId && driverId === user.driverId : companyId === user.companyId,
  )
/**
 * A card outside the caller's own list is refused like one that doesn't exist.
 */
const cardOf = (id: string, call: Call) => found(cardsOf(call).find(card => card.id === id))
const subCardsOf = (id: string, { world }: Call) => world.fuelCards.filter(({ parentId }) => parentId === id)

/** A card in one of these states. For any other card, the call is refused. */
export function cardIn(states: StoredCard['status'][], id: string, call: Call) {
  const card = cardOf(id, call)
  if (!states.includes(card.status)) throw new Refused('油卡状态已变更，请刷新后重试')
  return card
}

/**
 * Names, plates and the main card's balance are looked up on each call, so they follow later
 * changes. A card without a driver must not match a person who has no driverId, hence the extra
 * test in the last lookup.
 */
function record(card: StoredCard, call: Call): FuelCard {
  const { world } = call
  const unit = issuingUnits.find(({ id }) => id === card.unitId)
  const main = world.fuelCards.find(({ id }) => id === card.parentId)
  return {
    ...omit(card, 'companyId'),
    unitName: unit?.name,
    unitLogoUrl: unit?.logoUrl,
    parentCardNum: main?.cardNum,
    parentPrice: main?.price,
    childrenNum: subCardsOf(card.id, call).length,
    vehicleCode: world.vehicles.find(({ id }) => id === card.vehicleId)?.code,
    driverName: world.people.find(({ driverId }) => !!driverId && driverId === card.driverId)?.name,
  }
}

type Sent = Parameters<NonNullable<Handlers['addFuelCard']>>[0]

/** The values from the form of a card. */
function cardFields({ id = '', cardNum, type, category, ...form }: Sent, call: Call) {
  // The card itself is left out, or saving it with an unchanged number would be refused. A new
  // card has no id yet and is compared with all cards, those of other companies included.
  const others = call.world.fuelCards.filter(card => card.id !== id)
  if (others.some(card => card.cardNum === cardNum)) throw new Refused('油卡编号已存在')
  // Fields are picked by name, so a status or price sent along in the form never reaches the
  // stored card.
  const { unitId, parentId = '', vehicleId = '', driverId = '', thresholdValue, remark } = form
  return {
    cardNum,
    unitId,
    parentId,
    vehicleId,
    driverId,
    thresholdValue,
    remark,
    type: Number(type) as StoredCard['type'],
    category: Number(category) as StoredCard['category'],
  }
}

/** A sub card and its main card, for moving money. Both must be in use. */
function between(id: string, call: Call) {
  // The main card goes through the same check, so a sub card can't be used while its main card is
  // lost or stopped. A card without a parent is refused too.
  const sub = cardIn([1], id, call)
  return { sub, main: cardIn([1], sub.parentId, call) }
}

interface Refuelling {
  way: string
  fuelCardId: string
  price: string
}
/** Charges a refuelling to its card. After a correction or deletion, the difference is credited. */
export function chargeCard(before: Refuelling | undefined, after: Refuelling | undefined, call: Call) {
  // What a refuelling takes from this card: its price if it was paid by this very card, else 0. An
  // absent refuelling also costs 0, which covers both registering and deleting.
  const cost = (id: string, refuel?: Refuelling) =>
    refuel && same(refuel.way, 2) && refuel.fuelCardId === id ? refuel.price : 0
  // the card that has to pay comes first: if it can't, the call is refused before any money moves
  for (const id of new Set([after?.fuelCardId, before?.fuelCardId])) {
    const card = call.world.fuelCards.find(card => card.id === id)
    if (!card) continue
    // From 100 to 100.1 on one card gives 0.1, a debit. If the refuelling moves to another card,
    // the new one gives 100 and the old one -100. With 0 nothing is booked, not even an empty
    // movement.
    const more = Number(difference(cost(card.id, after), cost(card.id, before)))
    if (more > 0) debit(card, 4, String(more), call)
    else if (more < 0) credit(card, 5, String(-more), call)
  }
}

/** Oil cards and their money. */
export const fuelCards: Handlers = {
  issuingUnitList: () => issuingUnits.map(({ id, name }) => ({ id, name })),

  allFuelcardList(query, call) {
    // Records are built before filtering, since the plate and the driver's name are not stored on
    // the card.
    const rows = cardsOf(call)
      .map(card => record(card, call))
      .filter(
        card =>
          is(card.type, query.type) &&
          is(card.status, query.status) &&
          is(card.unitId, query.unitId) &&
          is(card.parentId, query.parenCardtId) &&
          has(card.cardNum, query.cardNum) &&
          has(card.vehicleCode, query.vehicleCode) &&
          has(card.driverName, query.driverName),
      )
    return page(rows, query)
  },

  // Offers only cards in use, as those in other states are no choice for a payment.
  fuelCardList: ({ type, unitId, vehicleCode }, call) =>
    cardsOf(call)
      .filter(card => card.status === 1 && same(card.type, type) && is(card.unitId, unitId))
      .map(card => record(card, call))
      .filter(card => is(card.vehicleCode, vehicleCode)),

  myFuelCard: (_, call) =>
    call.world.fuelCards
      .filter(({ driverId }) => !!driverId && driverId === call.user.driverId)
      .map(card => record(card, call)),

  fuelcardDetail: ({ id }, call) => record(cardOf(id, call), call),

  transactionFuelCardPage({ fuelCardId, time, ...query }, call) {
    // Going through cardOf keeps callers from reading the movements of cards that aren't theirs.
    const rows = movementsOf(cardOf(fuelCardId, call).id, time, call)
    return page(
      rows.map(({ type, price, balance, time: createTime }) => ({ type, price, balance, createTime })),
      query,
    )
  },

  addFuelCard(form, call) {
    // A card of type 2 asks for one more right than the others.
    call.need('F07010202', ...(same(form.type, 2) ? ['F100362'] : []))
    const { companyId } = call.user
    // The fixed values come after the form's. A card starts in use and empty, so its whole balance
    // is explained by its movements.
    call.world.fuelCards.unshift({ ...cardFields(form, call), id: newId(), companyId, status: 1, price: '0.00' })
  },

  updateFuelCard(form, call) {
    call.need('F07010203')
    // Arguments are evaluated in order: the state is checked first, then the form, and only then
    // is anything assigned.
    assign(cardIn([1], form.id!, call), cardFields(form, call))
  },

  deleteFuelCard({ id }, call) {
    call.need('F07010204', 'F100366')
    const card = cardOf(id, call)
    // Sub cards would otherwise point to a main card that is gone.
    if (subCardsOf(id, call).length) throw new Refused('请先删除该主卡的副卡')
    const main = call.world.fuelCards.find(({ id }) => id === card.parentId)
    // What is left on a sub card goes back to its main card, booked with the same type 3 as
    // turnFuelCard. This must happen before the card is removed; an empty card needs no movement.
    if (main && Number(card.price)) transfer(card, main, 3, card.price, call)
    call.world.fuelCards = call.world.fuelCards.filter(other => other !== card)
  },

  lossFuelCard({ ids }, call) {
    call.need('F100367')
    // Despite its name, ids holds a single id. Only a card in use can be reported lost.
    cardIn([1], ids, call).status = 3
  },
  cancelLossFuelCard({ ids }, call) {
    call.need('F100368')
    // Undoes lossFuelCard, and works from state 3 alone.
    cardIn([3], ids, call).status = 1
  },
  stopFuelCard({ ids }, call) {
    call.need('F100369')
    // Works from in use or lost. None of these handlers brings a card back from state 2.
    cardIn([1, 3], ids, call).status = 2
  },

  rechargeFuelCard({ id, price }, call) {
    call.need('F07010402')
    credit(cardIn([1], id, call), 1, price, call)
  },
  allocationFuelCard({ id, price }, call) {
    call.need('F07010402')
    const { sub, main } = between(id, call)
    // From main to sub, the reverse of turnFuelCard. The two also differ in the movement type, 2
    // here and 3 there.
    transfer(main, sub, 2, price, call)
  },
  turnFuelCard({ id, price }, call) {
    call.need('F07010404')
    const { sub, main } = between(id, call)
    transfer(sub, main, 3, price, call)
  },

  /** Sends a message to the staff who can recharge the card. */
  rechargeCardApply({ id }, call) {
    const { world, user } = call
    // The card has to be in use, as rechargeFuelCard would refuse it otherwise.
    const { cardNum, price } = cardIn([1], id, call)
    const content = `${user.name}申请为油卡${cardNum}充值，余额${price}元。`
    // F07010402 is the right that rechargeFuelCard asks for, so the message reaches people who can
    // act on it.
    inform(staffWith('F07010402', user.companyId, world), { busType: 16, busId: id, title: '申请充值', content }, call)
  },
}
