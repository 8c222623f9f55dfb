/*
 * Records the weights, remarks and photos of a load when it leaves and when it is signed for, and
 * lets them be corrected afterwards. Loading takes a waybill from status 2 or 3 to 4, and delivery
 * from 4 to 5. The checks all come before the first assignment, so a refused report changes
 * nothing. After loading and delivery the offices of the companies are told, but not after a
 * correction.
 */
import { assign } from '../../src/utils/fields'
import { type Handlers, idsOf, newId, Refused } from '../call'
import type { WaybillFile } from '../world/waybills'
import { placeOf } from './queuePlaces'
import { around, informOffices, waybillFor } from './waybills'

const photosOf = (type: WaybillFile['type'], pictures: string): WaybillFile[] =>
  idsOf(pictures).map(fileId => ({ type, fileId }))

/** The net weight in tonnes. The gross weight can't be less than the empty one. */
function net(rough: string, tare: string) {
  // Rounding to three decimals removes the noise of binary fractions: 0.3 - 0.1 gives
  // 0.19999999999999998, which becomes 0.2.
  const tonnes = Number((Number(rough) - Number(tare)).toFixed(3))
  // Written as a negation so that NaN, from a weight that isn't a number, is refused as well.
  // Equal weights give 0 and pass.
  if (!(tonnes >= 0)) throw new Refused('毛重不能小于皮重')
  return tonnes
}

/** The reports of a waybill's loading and delivery. */
export const waybillForms: Handlers = {
  pickDispatch(report, call) {
    const waybill = waybillFor(report.id, call, [2, 3], 'F030303')
    // With pick 1, status 2 is too early to load.
    if (waybill.pick === 1 && waybill.status === 2) throw new Refused('请先排队取号')
    if (placeOf(waybill.id, call.world)?.status === 1) throw new Refused('请等待叫号')
    const pickNum = net(report.rough, report.tare)
    if (!report.pictures) throw new Refused('请上传现场装货单')
    assign(waybill, {
      status: 4,
      pickNum,
      tare: report.tare,
      rough: report.rough,
      poundNum: report.poundNum,
      sealNum: report.sealNum,
      pickRemark: report.remark,
      realDeliveryDate: report.pickEndDate,
    })
    // Photos of type '1' belong to the loading and those of type '2' to the delivery.
    waybill.files.push(...photosOf('1', report.pictures))
    const { vehicle, order } = around(call.world, waybill)
    // With 3 sides the consignee hears of the departure, too.
    informOffices(waybill, '车辆已发车', `${vehicle.code}已从${order.senderAddressName}装货发车。`, call, 3)
  },

  signDispatch(report, call) {
    const waybill = waybillFor(report.id, call, [4], 'F030304')
    const signNum = net(report.rough, report.tare)
    if (!report.pictures) throw new Refused('请上传现场签收单')
    // The receipt starts here with status 1 and no steps, in the same assignment that ends the
    // trip.
    assign(waybill, {
      status: 5,
      signNum,
      signTare: report.tare,
      signRough: report.rough,
      signRemark: report.remark,
      realArrivalDate: report.signEndDate,
      receipt: { id: newId(), status: 1, steps: [] },
    })
    waybill.files.push(...photosOf('2', report.pictures))
    informOffices(waybill, '运单已签收', `${around(call.world, waybill).order.consigneeAddressName}已签收。`, call)
  },

  updatePicksign({ id, pickPictures, signPictures, pickTare, pickRough, ...report }, call) {
    const waybill = waybillFor(id, call, [5], 'F030305')
    // Status 2 is an approved review. One from either company is enough to lock the figures.
    if ([waybill.carrayBusiAuditStatus, waybill.principalBusiAuditStatus].includes(2))
      throw new Refused('业务审核已通过，不能修改')
    const pickNum = net(pickRough, pickTare)
    const signNum = net(report.signRough, report.signTare)
    if (!pickPictures || !signPictures) throw new Refused('请上传现场装卸货单')
    const files = [...photosOf('1', pickPictures), ...photosOf('2', signPictures)]
    // The files are replaced as a whole, not added to, so the form must send the ids of the photos
    // that stay. Both net weights are computed again from the corrected figures.
    assign(waybill, { ...report, tare: pickTare, rough: pickRough, pickNum, signNum, files })
  },
}
