/*
 * Seeds freight supplies together with the quotations that companies have made for them. One
 * builder derives nearly all fields of a supply from its number, state and age, and the samples
 * override what makes them special. Another turns a list of prices into a quotation with its
 * history. Times are counted from the given moment, so open supplies are still open whenever the
 * data is seeded.
 */
import type { SupplyForm } from '../../src/records/freight/supply'
import { ago } from '../clock'
import { companies, type Company } from './people'
import { type Place, places, receivingAt, sendingFrom } from './places'

/** A company's quotation, with all prices that it has named. */
export interface Quote {
  id: string
  /** The user who has quoted, and below it their company. */
  userId: string
  companyId: string
  createTime: string
  price: string
  remark: string
  /** 1 未开标, 2 已中标, 3 未中标, 4 已作废. */
  success: 1 | 2 | 3 | 4
  orderId?: string
  /**
   * The last record holds the same price and time as the quotation itself, so a new price has to
   * change both.
   */
  records: { price: string; createTime: string }[]
}

/** A supply, as its form sends it, with the fields of the back-end. */
export interface Supply extends Record<keyof Omit<SupplyForm, 'id' | 'assignCompanyIds'>, string> {
  id: string
  code: string
  companyId: string
  createTime: string
  /** 1 报价中, 2 已完成, 3 已取消, 4 待委托, 5 已流标. */
  status: 1 | 2 | 3 | 4 | 5
  /** Set for supplies that only drivers can see. The app can't make them. */
  bidType?: '2527030'
  assignCompanyIds: string[]
  quotes: Quote[]
}

/**
 * Cuts off the seconds: '2025-03-01 09:00:00' becomes '2025-03-01 09:00'.
 */
const minute = (moment: string) => moment.slice(0, 16)

interface Sample extends Partial<Supply> {
  from?: Place
  to?: Place
}

/**
 * The places are taken out of the overrides first, so that they end up as address fields and not
 * as from and to on the supply. Number 1 gets id 701, 90 units of goods and, at 35 per vehicle, 3
 * vehicles, as 90 / 35 is rounded up. Odd numbers have no default price.
 */
function supply(
  now: Date,
  n: number,
  status: Supply['status'],
  days: number,
  { from = places.harbour, to = places.chengduMix, ...more }: Sample = {},
): Supply {
  // An open supply expires a day and n hours from now, so the deadlines differ. Others expire a
  // day after the age given, which for supply 2, one day old, is the moment of seeding.
  const open = status === 1
  return {
    id: String(700 + n),
    code: `HY${ago(now, { days }).slice(0, 10).replaceAll('-', '')}${String(n).padStart(4, '0')}`,
    companyId: companies.trader.id,
    status,
    createTime: ago(now, { days, hours: 1 }),
    expirationTime: open ? ago(now, { days: -1, hours: -n }) : ago(now, { days: days - 1 }),
    bidWay: n % 2 ? '1' : '2',
    priceType: '2',
    price: n % 2 ? '' : '185.5',
    distance: '',
    paymentWay: '1021020',
    ticket: '1',
    open: '1',
    assignCompanyIds: [],
    goodsId: String(301 + (n % 4)),
    goodsNum: String(60 + 30 * n),
    goodsUnitId: '1002000',
    vehicleNum: String(Math.ceil((60 + 30 * n) / 35)),
    vehicleNeeds: '1085007',
    transportMode: '1041000',
    valuationMode: '1131000',
    senderCompanyId: '',
    senderCompanyName: '',
    senderCompanyAddressId: '',
    senderCompanyAddressName: '',
    senderAddressEntranceId: '',
    senderContact: '何师傅',
    senderContactPhone: '13900000011',
    deliveryDate: minute(ago(now, { days: days - 3 })),
    deliveryEndDate: '',
    ...sendingFrom(from),
    consigneeCompanyId: '',
    consigneeCompanyName: '',
    consigneeContact: '冯工',
    consigneeContactPhone: '13900000012',
    arrivalDate: minute(ago(now, { days: days - 4 })),
    arrivalEndDate: '',
    ...receivingAt(to),
    remark: '',
    quotes: [],
    ...more,
  }
}

/** A company's quotation. The oldest price comes first. */
function quote(now: Date, id: number, userId: string, { id: companyId }: Company, prices: string[], more = {}): Quote {
  // Prices are three hours apart and the last is three hours old: three prices were named 9, 6 and
  // 3 hours ago.
  const records = prices.map((price, i) => ({ price, createTime: ago(now, { hours: 3 * (prices.length - i) }) }))
  // The latest price is the valid one. The list must not be empty, or taking the last record apart
  // throws.
  const { price, createTime } = records.at(-1)!
  return { id: String(id), userId, companyId, createTime, price, remark: '', success: 1, records, ...more }
}

/** The sample supplies, in every state. Some are for chosen companies, one is for drivers, one has become an order. */
export function seedSupplies(now: Date) {
  const { carrier, otherCarrier, refinery } = companies
  // Supply 4 shows a finished bidding: one quotation has won and carries the order's id, the other
  // has lost. Supply 7 isn't open and names the carrier as its chosen company. Quotation ids run
  // on across supplies, from 2101 to 2106.
  return {
    supplies: [
      supply(now, 1, 1, 0, {
        price: '260',
        remark: '需带保温罐，夜间可装货',
        quotes: [
          quote(now, 2101, '3', carrier, ['255', '248', '240.5'], { remark: '自有保温罐车6台' }),
          quote(now, 2102, '7', otherCarrier, ['251.125']),
        ],
      }),
      supply(now, 2, 4, 1, {
        to: places.qingbaiMix,
        quotes: [quote(now, 2103, '3', carrier, ['185.50']), quote(now, 2104, '7', otherCarrier, ['185.50'])],
      }),
      supply(now, 3, 1, 2, { from: places.store, to: places.ringRoad, priceType: '1', price: '3600' }),
      supply(now, 4, 2, 5, {
        quotes: [
          quote(now, 2105, '3', carrier, ['185.50'], { success: 2, orderId: '801' }),
          quote(now, 2106, '7', otherCarrier, ['185.50'], { success: 3 }),
        ],
      }),
      supply(now, 5, 5, 9, { to: places.zunyiRoad }),
      supply(now, 6, 3, 12),
      supply(now, 7, 1, 1, {
        companyId: refinery.id,
        to: places.ringRoad,
        priceType: '3',
        price: '0.65',
        distance: '42',
        open: '0',
        assignCompanyIds: [carrier.id],
      }),
      supply(now, 8, 2, 4, { companyId: refinery.id, from: places.store, to: places.zunyiRoad }),
      supply(now, 9, 1, 0, { companyId: refinery.id, to: places.ringRoad, bidType: '2527030', price: '90' }),
    ],
  }
}
