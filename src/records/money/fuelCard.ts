import { holds } from '@/records/actions'
import { type Named, toNamed, type Value } from '@/records/record'
import type { User } from '@/records/user'
import { isPositive } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { formatMoney, textOrDash } from '@/utils/format'
import type { DriverOil } from './account'
import type { Movement } from './movement'

/** The filters of a list of oil cards; empty text for all. */
export interface FuelCardQuery {
  /** 1 main cards, 2 sub cards. */
  type: 1 | 2
  cardNum: string
  status: string
  unitId: string
  driverName: string
  vehicleCode: string
  /** The number of the main card, for a list of its sub cards. */
  parentCardNum?: string
  parenCardtId?: string
}

/** Money that a card gets, or gives back to its main card. */
export interface CardMoney {
  id: string
  price: string
  remark: string
}

/** An oil card of a company. A main card feeds its sub cards, which belong to vehicles and drivers. */
export interface FuelCard {
  id: string
  cardNum: string
  /** 1 主卡, 2 副卡. */
  type?: Value
  /** The id of a sub card's main card. */
  parentId?: string
  parentCardNum?: string
  parentPrice?: Value
  /** 1 正常, 2 注销, 3 挂失. */
  status?: Value
  /** 1 专用卡, 2 共享卡. */
  category?: Value
  unitId?: string
  unitName?: string
  unitLogoUrl?: string
  /** The balance. */
  price?: Value
  childrenNum?: Value
  thresholdValue?: Value
  vehicleId?: string
  vehicleCode?: string
  driverId?: string
  driverName?: string
  remark?: string
}

export const isMain = ({ type }: Pick<FuelCard, 'type'>) => same(type, 1)

/** The number of a card, which can break into lines only after each four digits. */
export const byFours = (cardNum: Value) => String(cardNum).replace(/\d{4}(?=\d)/g, '$&\u200b')

/** The word and the colour of each state. */
export const fuelCardStates: Record<string, { word: string; color: string }> = {
  1: { word: '正常', color: '#00b386' },
  2: { word: '注销', color: '#8a90a0' },
  3: { word: '挂失', color: '#f5b00c' },
}
/** The state of a card. One that was never closed or lost may come without. */
export const cardState = ({ status }: Pick<FuelCard, 'status'>) => choiceOf(status) || '1'

const offers = [
  { action: '编辑', right: 'F07010203', states: [1] },
  { action: '充值', of: '主卡', right: 'F07010402', states: [1] },
  { action: '分配', of: '副卡', right: 'F07010402', states: [1] },
  { action: '余额圈回', of: '副卡', right: 'F07010404', states: [1] },
  { action: '添加副卡', of: '主卡', right: 'F100362', states: [1] },
  { action: '申请充值', of: '主卡', right: 'F100374', states: [1] },
  { action: '挂失', right: 'F100367', states: [1] },
  { action: '注销', right: 'F100369', states: [1, 3] },
  { action: '取消挂失', right: 'F100368', states: [3] },
  { action: '删除油卡', of: '主卡', right: 'F100366', states: [1, 3] },
] as const
export type CardAction = (typeof offers)[number]['action']

/** The actions of a card for this user: first those with buttons of their own, then those of the sheet behind "更多". */
export function cardActions(card: FuelCard, user: User | undefined): CardAction[] {
  const kind = isMain(card) ? '主卡' : '副卡'
  return offers
    .filter(offer => !('of' in offer) || offer.of === kind)
    .filter(({ states }) => states.some(state => same(state, cardState(card))))
    .filter(({ right }) => holds(user, right))
    .map(({ action }) => action)
}

/** Whether a card can pay. Closed and lost cards can't. */
export const canPay = (card: FuelCard) => cardState(card) === '1'

/**
 * The card that pays or gets money once the cards to choose from have come: the first one, or the chosen one as long as it
 * is offered. The one with which the form was opened stays in any case.
 */
export function offeredCard(chosen: Named, cards: Named[], openedWith?: string) {
  const card = chosen.id ? cards.find(({ id }) => same(id, chosen.id)) : cards.at(0)
  if (card) return toNamed(card.id, card.name)
  return same(chosen.id, openedWith) ? chosen : toNamed()
}

/** The question before a card or an oil account is closed or deleted. It names the money that is still on it. */
export const withBalance = (question: string, { price }: FuelCard | DriverOil) =>
  isPositive(price) ? `油卡内还有余额${formatMoney(price)}元。\n${question}` : question

/** An oil card, as its form sends it. */
export interface FuelCardForm {
  /** Missing for a new card. */
  id?: string
  cardNum: string
  type: Value
  unitId: string
  category: Value
  vehicleId: string
  vehicleCode: string
  driverId: string
  driverName?: string
  parentId: string
  remark: string
  thresholdValue: string
}

/** A movement on an oil card. */
export interface FuelCardTransaction {
  type?: Value
  /** The amount with its sign. */
  price?: Value
  balance?: Value
  createTime?: string
}

const words: Record<string, string> = { 1: '油卡充值', 2: '油卡分配', 3: '油卡圈回', 4: '油卡加油', 5: '加油撤单' }

export const cardMovement = ({ type, price, balance, createTime = '' }: FuelCardTransaction): Movement => ({
  word: words[type ?? ''],
  price,
  balance: `油卡余额 ${textOrDash(balance)}`,
  time: createTime,
  month: createTime.slice(0, 7),
})
