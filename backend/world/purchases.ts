/*
 * Makes the suppliers, the sample purchase orders and the receipts of fuel into station tanks. The
 * purchase orders come first, because each receipt copies its supplier, sender and fuels from the
 * order it belongs to. Both are stored as their forms send them, with numbers as texts, and totals
 * and litres are worked out while seeding. Codes and dates are counted back from `now`, so they
 * differ from day to day while the ids stay the same.
 */
import type { IncomeForm } from '../../src/records/money/incomeOrder'
import type { PlatformUnit, PurchaseForm } from '../../src/records/money/purchase'
import { plainTotal, toLitres } from '../../src/utils/amounts'
import { omit } from '../../src/utils/fields'
import { ago } from '../clock'
import { fuels, stations } from './catalogues'
import { pictureUrl } from './files'
import { companies } from './people'
import { type Place, places, sendingFrom } from './places'
import { stationTanks } from './stationTanks'
import { loadingPhoto, signingPhoto } from './weighbills'

/**
 * Keeps the keys of a form, and which of them are optional, but makes each value a text.
 */
type Texts<T> = { [K in keyof T]: string }

/** An order or a receipt, as its form sends it: all values are texts, the addresses of the photos included. */
type Stored<Form extends { goods: object[] }> = Texts<Omit<Form, 'goods'>> & {
  code: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  status: 1 | 2 | 3
  createTime: string
  /**
   * `goods` is left out of `Texts` above, which would turn the whole list into one text. Here it
   * comes back as a list whose rows have texts only.
   */
  goods: Texts<Form['goods'][number]>[]
}
export type StoredPurchase = Stored<PurchaseForm> & {
  /** The codes of the logistics orders that transport the fuel. */
  logisticsOrderCodes: string
}
export type StoredIncome = Stored<IncomeForm>

/**
 * `names` and `codes` run in the same order: province, city, district. The full address joins the
 * three names and the street without a separator, so it still holds the street when a supplier
 * clears `streetName` afterwards, as the third one does.
 */
const at = ({ street, names, codes, longitude, latitude }: Place): Partial<PlatformUnit> => ({
  longitude,
  latitude,
  addressDetail: names.join('') + street,
  streetName: street,
  province: codes[0],
  city: codes[1],
  district: codes[2],
  provinceName: names[0],
  cityName: names[1],
  districtName: names[2],
})

/** The suppliers of the platform. The second one has few facts, and the third no separate street. */
export const suppliers: PlatformUnit[] = [
  {
    id: '6101',
    name: '川渝石油泸州销售有限公司',
    contacts: '蒋师傅',
    contactsMobile: '13900000061',
    ...at(places.refinery),
    payType: 1,
    invoiceType: 1,
    bank: '泸州市商业银行江阳支行',
    bankNo: '5105010120010007731',
  },
  { id: '6102', name: '涪陵龙桥油品经营部' },
  {
    id: '6103',
    name: '新疆维吾尔自治区伊犁哈萨克自治州石油化工产品销售有限责任公司',
    contacts: '阿依古丽',
    ...at(places.store),
    streetName: undefined,
    payType: 2,
  },
]

export function seedPurchases(now: Date) {
  // The date alone, without the time. The codes use it without its hyphens.
  const day = (days: number) => ago(now, { days }).slice(0, 10)
  const [diesel, winterDiesel] = fuels

  // `n` gives the id, the end of the code and the supplier: 3 makes id 6203 and a code that ends
  // in 003. Each entry of `amounts` becomes a row of goods, the first one diesel and any later one
  // winter diesel. `more` comes last and can replace any of it.
  const purchase = (
    n: number,
    days: number,
    pickWay: '1' | '2',
    status: StoredPurchase['status'],
    amounts: [tonnes: string, unitPrice: string][],
    more: Partial<StoredPurchase> = {},
  ): StoredPurchase => {
    // Multiples of 3 get the third supplier, the others the first. The second is never chosen; it
    // has no `addressDetail`, which the `!` below takes for granted.
    const supplier = suppliers[n % 3 ? 0 : 2]
    // Has to make the same choice as the line above, since the first supplier lies at the refinery
    // and the third at the store. Otherwise the sender's fields and `address` would name different
    // places.
    const place = omit(sendingFrom(n % 3 ? places.refinery : places.store), 'senderAddressName', 'departureId')
    // The id of a row is the order's id with the row's index put behind it, not added: the second
    // row of 6203 is 62031.
    return {
      id: String(6200 + n),
      code: `CG${day(days).replaceAll('-', '')}${String(n).padStart(3, '0')}`,
      status,
      createTime: ago(now, { days, hours: 1 }),
      purchaseDate: day(days),
      purchaseUnit: companies.platform.name,
      supplier: supplier.name,
      supplierId: supplier.id,
      pickWay,
      ...place,
      address: supplier.addressDetail!,
      senderContact: '蒋师傅',
      senderContactPhone: '13900000061',
      payType: '1',
      invoiceType: '1',
      bank: '泸州市商业银行江阳支行',
      bankNo: '5105010120010007731',
      remark: '',
      pictureUrlList: '',
      logisticsOrderCodes: '',
      goods: amounts.map(([quantity, unitPrice], i) => ({
        id: `${6200 + n}${i}`,
        goodsId: (i ? winterDiesel : diesel).id,
        quantity,
        unit: '吨',
        unitPrice,
        price: plainTotal(quantity, unitPrice),
      })),
      ...more,
    }
  }
  // Dated a day after purchase 5, which refers to it. The receipt for that purchase uses the same
  // date in its `pickOrderCode`.
  const fuelOrder = `DD${day(6).replaceAll('-', '')}0014`
  const purchases = [
    purchase(1, 0, '1', 1, [['30', '7420']]),
    purchase(2, 0, '2', 1, [['15.5', '7385.5']], { payType: '', invoiceType: '', bank: '', bankNo: '' }),
    purchase(3, 2, '2', 2, [
      ['26.4', '7420'],
      ['12', '7860'],
    ]),
    purchase(4, 3, '1', 2, [['30', '7405']], { remark: '装车前先取样' }),
    // two vehicles have brought its fuel, and one of them hasn't been received yet
    purchase(5, 7, '1', 2, [['60.5', '7398']], {
      logisticsOrderCodes: fuelOrder,
      pictureUrlList: [loadingPhoto, signingPhoto].map(pictureUrl).join(','),
    }),
    purchase(6, 9, '1', 3, [['32', '7560']], { senderContactPhone: '' }),
    purchase(7, 12, '2', 3, [['20', '7610']]),
    purchase(8, 16, '2', 2, [['25', '7350']]),
  ]

  // Entry i of `tonnes` belongs to row i of the order and to tank i of the station. There may be
  // fewer entries than rows, as in receipt 2, but not more: the missing row would throw. The
  // quantity picked up is also the quantity received, so no sample shows a loss on the way.
  const income = (
    n: number,
    days: number,
    order: StoredPurchase,
    status: StoredIncome['status'],
    tonnes: string[],
    more: Partial<StoredIncome> = {},
  ): StoredIncome => {
    const station = stations[0]
    // Tanks are found by the station's name, not its id. The first receipt has two quantities, so
    // this station needs at least two tanks.
    const tanks = stationTanks.filter(tank => tank.station === station.name)
    // The fields are copied, so a later change of the order doesn't reach the receipt.
    const { supplier, supplierId, pickWay, address } = order
    const { senderProvince, senderCity, senderDistrict, senderLongitude, senderLatitude } = order
    const { senderProvinceName, senderCityName, senderDistrictName, senderStreetName } = order
    return {
      id: String(6300 + n),
      code: `RK${day(days).replaceAll('-', '')}${String(n).padStart(3, '0')}`,
      status,
      createTime: ago(now, { days, hours: 1 }),
      incomeDate: day(days),
      stationId: station.id,
      stationName: station.name,
      supplier,
      supplierId,
      pickWay,
      address,
      purchaseOrderId: order.id,
      purchaseOrderCode: order.code,
      senderProvince,
      senderCity,
      senderDistrict,
      senderLongitude,
      senderLatitude,
      senderProvinceName,
      senderCityName,
      senderDistrictName,
      senderStreetName,
      pickOrderId: '',
      pickOrderCode: `TH${2600 + n}`,
      pickDate: day(days),
      vehicleCode: '渝B3N582',
      driverName: '吴永刚',
      driverMobile: '13800000009',
      remark: '',
      pictureUrlList: pictureUrl(signingPhoto),
      goods: tonnes.map((quantity, i) => ({
        id: `${6300 + n}${i}`,
        goodsId: order.goods[i].goodsId,
        potId: tanks[i].id,
        density: '0.84',
        pickQuantity: quantity,
        pickLitre: toLitres(quantity, '0.84'),
        incomeQuantity: quantity,
        incomeLitre: toLitres(quantity, '0.84'),
      })),
      ...more,
    }
  }
  // Picks purchases 3, 5 and 8 by position, so a new purchase has to go after them or the gaps
  // here must change. All three have status 2. Receipt 3 covers 30.26 of the 60.5 tonnes of
  // purchase 5, and receipt 4 all 25 of purchase 8.
  const [, , toTanks, , byTrips, , , complete] = purchases
  return {
    /** The newest first. */
    purchases,
    incomes: [
      income(1, 1, toTanks, 1, ['13.2', '6']),
      income(2, 2, toTanks, 3, ['13.2'], { remark: '密度单未附' }),
      income(3, 5, byTrips, 2, ['30.26'], { pickOrderId: '943', pickOrderCode: `YD${day(6).replaceAll('-', '')}0043` }),
      income(4, 14, complete, 2, ['25']),
    ],
  }
}
