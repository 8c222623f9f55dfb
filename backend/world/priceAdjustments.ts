import type { PriceAdjustment } from '../../src/records/priceAdjustment'
import { ago } from '../clock'
import { type ApprovalDocument, flowSince } from './approvers'
import { stations } from './catalogues'
import { fileServer } from './files'
import { companies } from './people'
import { fuels } from './refuels'
import { loadingPhoto } from './weighbills'

/** An application for a new fuel price. The names of station or company and fuel are kept with it. */
export interface StoredAdjustment
  extends ApprovalDocument, Omit<PriceAdjustment, keyof ApprovalDocument | 'auditStatus' | 'approves'> {}

export function seedPriceAdjustments(now: Date) {
  const { platform, carrier } = companies
  const adjustment = (
    id: string,
    [objectId, object]: [id: string, name: string],
    fuel: (typeof fuels)[number],
    price: string,
    flow: Partial<Parameters<typeof flowSince>[1]>,
    more: Partial<StoredAdjustment> = {},
  ): StoredAdjustment => ({
    ...flowSince(now, { companyId: platform.id, createBy: '18', days: 0, auditStatus: 2, ...flow }),
    ...{ id, code: `TJ${id}`, type: 1, useObjectId: objectId, useObject: object },
    ...{ goodsId: fuel.id, goodsName: fuel.name, internationalOilPrice: '7.35', price },
    ...{ isImmediately: 0, executeTime: ago(now, { days: -2 }), executeWay: 1, endTime: '', litre: '' },
    ...{ reason: '国标价下调，同步调整', pictureUrls: '' },
    ...more,
  })
  const [diesel, winterDiesel, petrol] = fuels
  const company: [string, string] = [carrier.id, carrier.name]
  const ofStations = stations.flatMap(({ id, name }, i) =>
    [diesel, winterDiesel, petrol].map((fuel, j) =>
      adjustment(String(5301 + i * 3 + j), [id, name], fuel, ['6.92', '7.12', '7.88'][j], {}),
    ),
  )
  return {
    /** The latest first. */
    priceAdjustments: [
      ...ofStations,
      adjustment(
        '5311',
        company,
        diesel,
        '6.85',
        // 周敏 stands in for a colleague
        { days: 1, approvers: ['5', '5', '18'] },
        {
          ...{ type: 2, internationalOilPrice: '', executeWay: 2, litre: '20000', reason: '月用量超过两万升' },
          pictureUrls: [loadingPhoto, 'businessLicence'].map(name => `${fileServer}${name}.svg`).join(','),
        },
      ),
      adjustment(
        '5312',
        company,
        winterDiesel,
        '7.02',
        { days: 9, auditStatus: 3 },
        { type: 2, endTime: ago(now, { days: -21 }) },
      ),
      adjustment('5313', [stations[0].id, stations[0].name], petrol, '7.96', {
        ...{ days: 12, auditStatus: 6, remark: '附件缺少发改委调价通知' },
      }),
    ],
  }
}
