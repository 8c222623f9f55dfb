/*
 * Builds the sample orders and the one contract that an order refers to. A single function holds a
 * complete default order, and each sample states only where it differs. Companies and places are
 * passed as whole objects and spread out into the flat fields that the form sends. Dates are
 * relative to the moment passed in, so the samples keep their age whenever the world is seeded.
 */
import type { ContractLine } from '../../src/records/freight/contract'
import type { OrderForm } from '../../src/records/freight/order'
import type { StoredCharge, StoredPayment } from '../../src/records/freight/price'
import { ago } from '../clock'
import { companies, type Company } from './people'
import { type Place, places, receivingAt, sendingFrom } from './places'
import type { Reviews } from './waybills'

/**
 * The form's fields as text, so quantities and prices are strings such as '120'. Fields that are
 * optional in the form stay optional. The three left out are declared by `Order` itself, two of
 * them with the stored types.
 */
type Sent = { [K in keyof Omit<OrderForm, 'id' | 'paymentWays' | 'chargeItems'>]: string }

/** An order, as its form sends it, with the fields of the back-end. Its state follows from its waybills. */
export interface Order extends Reviews, Sent {
  id: string
  code: string
  /** The company that has entered it. */
  companyId: string
  createTime: string
  /**
   * Stored on the order because it is set by hand here: sample 5 is the one that has it.
   */
  cancelled: boolean
  deleted?: boolean
  /** 1 entered by hand, 2 made from a quotation, 3 split off, 4 passed on. */
  orderOrigin: 1 | 2 | 3 | 4
  /** The order from which it was split off or passed on. */
  parentId?: string
  isSplit: 0 | 1
  isSubcontract: 0 | 1
  change: 0 | 1
  /** 2 once its receivables have been audited. Then its price can't be changed. */
  receivePayAuditStatus: 1 | 2
  /** For orders without a contract. */
  projectName?: string
  carrayContact?: string
  carrayContactPhone?: string
  pickFileUrl?: string
  /**
   * A charge may have a subtotal alone: in sample 6 the freight is 135.5 × 120 = 16260.00, while
   * the second charge has an empty unit price and 800.00. The list is empty while an order has no
   * price.
   */
  chargeItems: StoredCharge[]
  /**
   * Where a sample has payment ways, their rates add up to 100, either as one entry or as 30 and
   * 70.
   */
  paymentWays: StoredPayment[]
}

/**
 * What a sample may change: any field of the order, and four shorthands that each fill several
 * fields at once.
 */
interface Sample extends Partial<Order> {
  /**
   * Gives both `companyId` and `principalCompanyId`.
   */
  principal?: Company
  carrier?: Company
  from?: Place
  /**
   * Gives the receiving address and also the consignee's company name, which a sample can still
   * replace by naming it.
   */
  to?: Place
}

/**
 * Makes a full order from its number, its age in days and its differences. The shorthands are
 * taken out of the argument first, so they don't end up as fields of the order. The number has to
 * be unique, since both the id and the code are made from it: number 3 gives id 803 and a code
 * that ends in 0003.
 */
function order(
  now: Date,
  n: number,
  days: number,
  {
    principal = companies.trader,
    carrier = companies.carrier,
    from = places.refinery,
    to = places.chengduMix,
    ...more
  }: Sample = {},
): Order {
  // The order of the spreads matters. The place fields leave the sender's company blank, and
  // `more` comes last so that it wins over every default. A key given as undefined wins too, which
  // is how the order under a contract loses the default project name. The dates count down from
  // the age: an order 2 days old has its delivery 1 day ago and its arrival today.
  return {
    id: String(800 + n),
    code: `DD${ago(now, { days }).slice(0, 10).replaceAll('-', '')}${String(n).padStart(4, '0')}`,
    companyId: principal.id,
    createTime: ago(now, { days, hours: 2 }),
    cancelled: false,
    orderOrigin: 1,
    isSplit: 0,
    isSubcontract: 0,
    change: 0,
    receivePayAuditStatus: 1,
    carrayBusiAuditStatus: 1,
    principalBusiAuditStatus: 1,
    principalCompanyId: principal.id,
    carryCompanyId: carrier.id,
    orderType: '1',
    notice: '0',
    urgentLevel: '1126000',
    comment: '',
    salesUserId: '',
    processId: '',
    goodsSupplyQuoteId: '',
    projectId: '',
    contractId: '',
    lineId: '',
    projectName: '成都绕城养护工程',
    goodsId: String(301 + (n % 4)),
    goodsNum: '120',
    vehicleNum: '4',
    vehicleNeeds: '1085007',
    goodsUnitId: '1002000',
    valuationMode: '1131000',
    transportMode: '1041000',
    arrPodType: '2001000,2001010',
    senderCompanyId: '',
    senderCompanyName: '',
    senderCompanyAddressId: '',
    senderCompanyAddressName: '',
    senderAddressEntranceId: '',
    senderContact: '何师傅',
    senderContactPhone: '13900000011',
    deliveryDate: ago(now, { days: days - 1 }).slice(0, 16),
    ...sendingFrom(from),
    consigneeCompanyId: '',
    consigneeCompanyName: to.name,
    consigneeContact: '冯工',
    consigneeContactPhone: '13900000012',
    arrivalDate: ago(now, { days: days - 2 }).slice(0, 16),
    ...receivingAt(to),
    priceType: '2',
    distance: '',
    goodsValue: '3600',
    allowLossRate: '3',
    ticket: '1',
    settlementMeasuringType: '1',
    chargeItems: [{ accountSubjectId: '13', unitPrice: '120', subtotalPrice: '14400.00' }],
    paymentWays: [{ paymentMode: '1021030', voucherType: '2413010', rate: '100' }],
    ...more,
  }
}

/** The sending side of orders that leave from a site of the refinery. */
const fromSite = {
  principal: companies.refinery,
  from: places.harbour,
  senderCompanyId: companies.refinery.id,
  senderCompanyName: companies.refinery.name,
  senderCompanyAddressId: '501',
  senderCompanyAddressName: '江北沥青码头',
  senderAddressEntranceId: '5011',
}

/** The subjects that fees are booked on. */
export const accountSubjects = [
  { id: '13', name: '运费' },
  { id: '14', name: '装卸费' },
  { id: '15', name: '保温费' },
  { id: '16', name: '过磅费' },
]

export function seedOrders(now: Date) {
  const { trader, refinery, carrier, otherCarrier, platform } = companies
  // A route of the contract. Each one leaves from the refinery's place, so only the id, the
  // destination and the unit price vary.
  const line = (id: string, to: Place, unitPrice: string): ContractLine => ({
    id,
    ...sendingFrom(places.refinery),
    ...receivingAt(to),
    senderCompanyName: '泸州炼厂',
    senderContact: '何师傅',
    senderContactPhone: '13900000011',
    consigneeCompanyName: to.name,
    consigneeContact: '冯工',
    consigneeContactPhone: '13900000012',
    ticket: '1',
    settlementMeasuringType: '1',
    priceType: '2',
    unitPrice,
    paymentMode: '1021030',
    paymentModeName: '月结',
    goodsValue: '3600',
    allowLossRate: '3',
  })
  // Samples that spread `fromSite` put their own values after it. Order 812 thereby swaps the
  // harbour for the store along with the address id and name, and order 813 keeps the sending
  // company but has another principal.
  return {
    orders: [
      order(now, 1, 2),
      order(now, 2, 1, {
        ...fromSite,
        to: places.ringRoad,
        projectName: '渝北环线一标',
        goodsNum: '90',
        vehicleNum: '3',
      }),
      order(now, 3, 0, { to: places.qingbaiMix, urgentLevel: '1126010' }),
      order(now, 4, 20, { vehicleNum: '2', goodsNum: '60', receivePayAuditStatus: 2 }),
      order(now, 5, 15, { carrier: otherCarrier, cancelled: true }),
      order(now, 6, 3, {
        carrier: otherCarrier,
        to: places.zunyiRoad,
        chargeItems: [
          { accountSubjectId: '13', unitPrice: '135.5', subtotalPrice: '16260.00' },
          { accountSubjectId: '14', unitPrice: '', subtotalPrice: '800.00' },
        ],
        paymentWays: [
          { paymentMode: '1021000', voucherType: '2413010', rate: '30' },
          { paymentMode: '1021030', voucherType: '2413020', rate: '70' },
        ],
      }),
      order(now, 7, 28, { goodsNum: '900', vehicleNum: '30', to: places.zunyiRoad, projectName: '遵义绕城路面大修' }),
      order(now, 8, 1, {
        ...fromSite,
        carrier: otherCarrier,
        to: places.ringRoad,
        projectName: '渝北环线二标',
        goodsNum: '90',
        vehicleNum: '3',
      }),
      order(now, 9, 0, { principal: refinery, from: places.store, to: places.zunyiRoad }),
      // belongs to a contract's route
      order(now, 10, 0, {
        projectId: '831',
        contractId: '841',
        lineId: '851',
        projectName: undefined,
        to: places.qingbaiMix,
        comment: '按合同价执行',
      }),
      // made by the platform, still without destination and price
      order(now, 11, 1, {
        orderType: '3',
        consigneeProvince: '',
        consigneeProvinceName: '',
        consigneeCityName: '',
        consigneeDistrictName: '',
        consigneeStreetName: '',
        consigneeAddressName: '',
        consigneeCompanyName: '',
        priceType: '',
        chargeItems: [],
        paymentWays: [],
      }),
      order(now, 12, 2, {
        ...fromSite,
        from: places.store,
        senderCompanyAddressId: '502',
        senderCompanyAddressName: '涪陵沥青储备库',
        senderAddressEntranceId: '',
        goodsId: '302',
        goodsNum: '30',
        vehicleNum: '1',
        to: places.zunyiRoad,
      }),
      // for a firm that has its own delivery notes
      order(now, 13, 5, {
        ...fromSite,
        principal: companies.roadworks,
        to: places.ringRoad,
        goodsId: '303',
        goodsNum: '60',
        vehicleNum: '2',
      }),
      ...[6, 3].map((days, i) =>
        order(now, 14 + i, days, {
          principal: platform,
          carrier: otherCarrier,
          to: places.harbour,
          projectName: '撬装站柴油补给',
          goodsId: '305',
          goodsNum: '60.5',
          vehicleNum: '2',
          consigneeCompanyName: '寸滩撬装加油站',
        }),
      ),
    ],
    contracts: [
      {
        id: '831',
        name: '川渝沥青2026年度运输框架',
        contractId: '841',
        contractName: '2026年度沥青运输合同',
        principalId: trader.id,
        carrierId: carrier.id,
        lines: [line('851', places.qingbaiMix, '118.5'), line('852', places.chengduMix, '116')],
      },
    ],
  }
}
