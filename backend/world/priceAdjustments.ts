/*
 * Makes the sample applications for new fuel prices, for stations as well as companies, along with
 * the pairs of station and fuel and the national prices they are built from.
 * `seedPriceAdjustments` gets the approval part of each application from `flowSince` and lays the
 * price fields over it. Fuels and stations are taken from the catalogues by position, so their
 * order there matters. All times are counted from `now`, while the two exported tables are built
 * once, when the module loads.
 */
import type { PriceAdjustment } from '../../src/records/money/priceAdjustment'
import { ago } from '../clock'
import { type ApprovalDocument, flowSince } from './approvers'
import { fuels, stations } from './catalogues'
import { pictureUrl } from './files'
import { companies } from './people'
import { loadingPhoto } from './weighbills'

/** An application for a new fuel price. It stores the names of the station or company and of the fuel. */
export interface StoredAdjustment
  extends ApprovalDocument, Omit<PriceAdjustment, keyof ApprovalDocument | 'auditStatus' | 'approves'> {}

/**
 * Taken by position: another order in the catalogue would silently swap the prices. The objects
 * are also compared by identity further down (`fuel !== petrol`), so they must not be copied.
 */
const [diesel, winterDiesel, petrol, urea] = fuels
type Fuel = (typeof fuels)[number]

/** The fuels of each skid-mounted station. Petrol has no price yet. */
export const soldFuels = stations.flatMap(station =>
  [diesel, winterDiesel, petrol].map((fuel): [typeof station, Fuel] => [station, fuel]),
)

/** The national standard price of each fuel in yuan a litre. Urea has none. */
export const nationalPrices: Record<string, string> = {
  [diesel.id]: '7.35',
  [winterDiesel.id]: '7.79',
  [petrol.id]: '8.42',
}

export function seedPriceAdjustments(now: Date) {
  const { platform, carrier, otherCarrier, trader, refinery } = companies
  // Later spreads win: `flow` replaces the defaults of the approval, and `more` replaces any field
  // of the finished application. The names are copied beside the ids, so renaming a station or
  // fuel later doesn't change an application. For urea the lookup of the national price gives
  // undefined.
  const adjustment = (
    id: string,
    { id: useObjectId, name: useObject }: { id: string; name: string },
    fuel: Fuel,
    price: string,
    flow: Partial<Parameters<typeof flowSince>[1]>,
    more: Partial<StoredAdjustment> = {},
  ): StoredAdjustment => ({
    ...flowSince(now, { companyId: platform.id, createBy: '18', days: 0, auditStatus: 2, ...flow }),
    id,
    code: `TJ${id}`,
    type: 1,
    useObjectId,
    useObject,
    goodsId: fuel.id,
    goodsName: fuel.name,
    internationalOilPrice: nationalPrices[fuel.id],
    price,
    isImmediately: 0,
    executeTime: ago(now, { days: -2 }),
    executeWay: 1,
    endTime: '',
    litre: '',
    reason: '国标价下调，同步调整',
    pictureUrls: '',
    ...more,
  })
  // Goes into `more`, where its empty text replaces the national price that `adjustment` has
  // looked up for the fuel.
  const ofCompany = { type: 2, internationalOilPrice: '', reason: '月用量超过两万升' }
  // For a price already in force. It replaces the default start, which lies two days ahead because
  // a negative number of days gives a time to come.
  const since = (days: number) => ({ isImmediately: 1, executeTime: ago(now, { days }) })
  // A month counts as 30 days from `now`, not from the start of the price: `months(6)` ends 180
  // days ahead.
  const months = (n: number) => ({ endTime: ago(now, { days: -30 * n }) })
  const [harbour, store] = stations
  /** The new prices, one for each fuel of a station. */
  const asked = ['6.92', '7.12', '7.88']
  // `soldFuels` goes station by station with three fuels each, so `n % 3` finds the fuel: n = 4 is
  // the winter diesel of the second station, with id 5305 and price 7.12. A fourth station would
  // bring n = 10 and so the id 5311, which is already taken. Nothing sorts the list; the entries
  // have to be written in the order of their days.
  return {
    /** The newest first. */
    priceAdjustments: [
      ...soldFuels.map(([station, fuel], n) => adjustment(String(5301 + n), station, fuel, asked[n % 3], {})),
      adjustment(
        '5311',
        carrier,
        diesel,
        '6.78',
        // 周敏 also decides for a colleague
        { days: 1, approvers: ['5', '5', '18'] },
        {
          ...ofCompany,
          executeWay: 2,
          litre: '20000',
          pictureUrls: [loadingPhoto, 'businessLicence'].map(pictureUrl).join(','),
        },
      ),
      adjustment('5314', store, winterDiesel, '7.05', { createBy: '5', days: 1, auditStatus: 1 }),
      adjustment(
        '5315',
        trader,
        diesel,
        '6.88',
        { createBy: '5', days: 1, auditStatus: 1 },
        { ...ofCompany, ...months(6) },
      ),
      adjustment('5316', harbour, urea, '2.60', { days: 2, auditStatus: 5 }),
      adjustment('5317', otherCarrier, diesel, '6.90', { days: 3, auditStatus: 5 }, { ...ofCompany, ...months(3) }),
      adjustment(
        '5312',
        carrier,
        winterDiesel,
        '7.02',
        { days: 9, auditStatus: 3 },
        { ...ofCompany, ...since(9), ...months(1) },
      ),
      adjustment('5313', harbour, petrol, '7.96', { days: 12, auditStatus: 6, remark: '附件缺少发改委调价通知' }),
      adjustment(
        '5318',
        refinery,
        diesel,
        '6.40',
        { days: 15, auditStatus: 6, remark: '请注明预计用量' },
        { ...ofCompany, executeWay: 2, litre: '5000' },
      ),
      adjustment('5319', store, diesel, '6.10', { days: 20, auditStatus: 4, remark: '低于采购价' }),
      adjustment(
        '5320',
        trader,
        diesel,
        '6.20',
        { days: 21, auditStatus: 4, remark: '低于采购价' },
        { ...ofCompany, ...months(2) },
      ),
      adjustment(
        '5321',
        carrier,
        diesel,
        '6.85',
        { days: 40, auditStatus: 3 },
        { ...ofCompany, ...since(40), ...months(3) },
      ),
      ...soldFuels
        .filter(([, fuel]) => fuel !== petrol)
        .map(([station, fuel], n) => {
          // Without petrol two fuels a station are left, and `n` counts the filtered pairs, so `n
          // % 2` tells them apart: n = 3 is winter diesel at 7.18. The 60 days equal those of the
          // flow below.
          const opened = { ...since(60), reason: '站点投运' }
          return adjustment(
            String(5331 + n),
            station,
            fuel,
            ['6.98', '7.18'][n % 2],
            { days: 60, auditStatus: 3 },
            opened,
          )
        }),
    ],
  }
}
