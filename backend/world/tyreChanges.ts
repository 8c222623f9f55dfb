/*
 * Builds sample tyre changes at several stages, from a bare request to a job with its bill. The
 * helpers nest: old gives an item with the old tyre, changed adds the new one, settled gives the
 * bill, and change joins them with what documentsSince returns. Through fittedTyre, change 6609
 * and the tyre it put on in tyres.ts share one id, code and price.
 */
import type { TyreChangeItem } from '../../src/records/repairs/tyreChange'
import { ago } from '../clock'
import { pictureUrl } from './files'
import { companies } from './people'
import { places } from './places'
import { documentsSince, type StoredJob } from './shopJobs'
import { newTyre, wornTyre } from './tyrePhotos'
import { loadingPhoto } from './weighbills'

/** A tyre change. Vehicle, driver and positions are stored by their ids. */
export interface StoredTyreChange extends StoredJob {
  vehicleId: string
  kilometers: string
  applyChangTime: string
  changAddress: string
  remark: string
  items: TyreChangeItem[]
  /** The id of the expense claim that was made from it. */
  claimId?: string
}

/** The new tyre of a finished change, as it appears among the vehicle's tyres. */
export const fittedTyre = { changeRecordId: '6609', newAxisCode: 'SC2508-0442', price: '1720' }

export function seedTyreChanges(now: Date) {
  // Shared by the items of one call, so the first gets 6651. An item added in the middle shifts
  // the ids of those after it.
  let lines = 6650
  const old = (axisPosition: string, oldAxisCode: string, changeReason = ''): TyreChangeItem => ({
    id: String(++lines),
    axisPosition,
    oldAxisCode,
    changeReason,
    quotePrice: '1700',
    oldFileUrl: pictureUrl(wornTyre),
  })
  // Keeps the id and the old tyre's fields, so one item describes both tyres.
  const changed = (item: TyreChangeItem, newAxisCode: string, price = '1720'): TyreChangeItem => ({
    ...item,
    partsName: '子午线轮胎',
    brand: '山城',
    model: '12R22.5 18PR',
    newAxisCode,
    price,
    laborCost: '60',
    oldTyreHandleType: '1231010',
    oldTyreHandlePrice: '80',
    handleRemark: '',
    newFileUrl: pictureUrl(newTyre),
  })
  // The text in why goes to documentsSince as its remark, while a remark in more is the change's
  // own.
  const change = (
    id: string,
    days: number,
    createBy: '4' | '6',
    [status, auditStatus]: [Parameters<typeof documentsSince>[1]['status'], StoredJob['application']['auditStatus']],
    items: TyreChangeItem[],
    { why, ...more }: Partial<StoredTyreChange> & { why?: string } = {},
  ): StoredTyreChange => {
    const [vehicleId, driverId] = createBy === '4' ? ['601', '4001'] : ['602', '4002']
    // The order matters: more comes last and wins. So the trailer's change keeps driver 4001 but
    // gets vehicle 671, and settled replaces the empty unitId.
    return {
      ...documentsSince(now, { companyId: companies.carrier.id, createBy, days, status, auditStatus, remark: why }),
      id,
      code: `HT${id}`,
      vehicleId,
      driverId,
      kilometers: '182410.5',
      items,
      applyChangTime: ago(now, { days, hours: -4 }),
      changAddress: places.ringRoad.name,
      remark: '',
      unitId: '',
      repairMethod: 1,
      ...more,
    }
  }
  // Nothing calculates payable, so it has to match the items by hand: 1720 + 60 for laborCost is
  // 1780, and the trailer's five tyres at 1460 + 60 make 7600. Negative hours count forward: with
  // days 3, processTime is 2 days and 21 hours ago.
  const settled = (
    days: number,
    payable: string,
    more: Partial<StoredJob['bill']> = {},
  ): Partial<StoredTyreChange> => ({
    unitId: '6301',
    bill: {
      payable,
      discount: '0',
      actualAmount: payable,
      settlementPayType: 1,
      settlementInvoicingType: 2,
      isFinishCheck: 1,
      processTime: ago(now, { days, hours: -3 }),
      checkCarTime: ago(now, { days, hours: -20 }),
      settlementRemark: '已做动平衡',
      settlementFileUrls: pictureUrl(loadingPhoto),
      ...more,
    },
  })
  // These ids must exist in axlePlaces, where 1700 + type * 20 + i gives 1720 for a tractor's
  // first place and 1740 for a trailer's.
  const [frontLeft, frontRight, rearLeft] = ['1720', '1721', '1722']
  // A function, because each use needs an item with its own id.
  const worn = () => old(frontLeft, 'SC2409-1187', '花纹磨损到极限')
  return {
    /** The newest first. */
    tyreChanges: [
      change('6601', 0, '4', [2, 2], [worn(), old(rearLeft, 'CJ77120')], { remark: '两条一起换，方便做动平衡' }),
      change('6602', 0, '6', [2, 5], [old(frontLeft, 'SC2410-0031', '扎钉漏气，补胎两次后仍慢漏')]),
      change('6603', 1, '4', [3, 3], [old(rearLeft, 'CJ77120', '胎侧鼓包')], { unitId: '6301' }),
      change('6604', 3, '6', [4, 2], [changed(old(frontLeft, 'SC2410-0031'), 'SC2512-0107')], settled(3, '1780')),
      change('6605', 3, '4', [4, 5], [changed(worn(), 'SC2512-0108')], settled(3, '1780')),
      change('6606', 4, '4', [4, 1], [changed(old(rearLeft, 'CJ77120'), 'CJ80012')], {
        ...settled(4, '1780'),
        why: '请补拍结算单',
      }),
      change('6607', 4, '4', [1, 1], [worn()], { why: '请补拍胎侧' }),
      change('6608', 5, '6', [6, 4], [old('1723', 'CJ77122')], { why: '该胎仍在质保期，请先联系厂家' }),
      change(
        fittedTyre.changeRecordId,
        61,
        '4',
        [5, 3],
        [changed(old(frontRight, 'SC2409-1188'), fittedTyre.newAxisCode)],
        {
          ...settled(61, '1780', { settlementPayType: 3, isFinishCheck: 0 }),
          kilometers: '171230.5',
        },
      ),
      // all tyres of a trailer
      change(
        '6610',
        90,
        '4',
        [5, 3],
        ['1740', '1741', '1742', '1743', '1744'].map((place, i) =>
          changed(old(place, `CJ7735${i + 4}`), `CJ7901${i}`, '1460'),
        ),
        { ...settled(90, '7600', { isFinishCheck: 0, settlementPayType: 2 }), vehicleId: '671', kilometers: '168020' },
      ),
    ] as StoredTyreChange[],
  }
}
