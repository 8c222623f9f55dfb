/*
 * Covers the choices around queues: what a driver queues for, which queue is taken, and the site
 * of a new queue. The first two forms send the same request, in which a waybill, a plan and a
 * plate have to fit together. Their prepare steps edit the stored world so that both entries can
 * be offered.
 */
import { assign } from '../../src/utils/fields'
import { field, pick, tab, tap } from '../app'
import { type ChoiceForm, sends, take } from './form'

/** The queues of the loading sites. */
export const queues: ChoiceForm[] = [
  {
    title: 'the waybill or plan for which a driver queues',
    role: 'driver',
    screen: ['reservationQueue/pages/line_upForm/index'],
    prepare(world) {
      world.notices = []
      // a plan for the same queue, without an owner and a plate
      const plan = world.plans.find(({ id }) => id === '1204')!
      // With the owner and the plates emptied, a value left over from the waybill would show:
      // other expects no consignor, and 渝A9K317 instead of 渝A5J861.
      assign(plan, { addressId: '501', addressEntranceId: '5011', goodsId: '303', consignorCompanyName: '' })
      for (const vehicle of plan.vehicles) vehicle.vehicleCode = ''
    },
    async choose(app, entry) {
      await pick(app, '提货计划').tap()
      await tab(app, ['提货运单', '提货计划'][entry]).tap()
      await tap(app, ['选择运单', '选择计划'][entry])
    },
    change: app => field(app, '货主').fill('王老板'),
    send: sends('排队取号', '**/queue/add'),
    first: { dispatchBatchId: '902', planId: '1001', vehicleCode: '渝A5J861', consignor: '江北沥青仓储有限公司' },
    other: { dispatchBatchId: '', pickId: '1608', planId: '1001', vehicleCode: '渝A9K317', consignor: '' },
    slip: { dispatchBatchId: '902', pickId: '', planId: '1001', vehicleCode: '渝A5J861', consignor: '王老板' },
  },
  {
    title: 'the queue of a driver with a waybill',
    role: 'driver',
    screen: [
      'reservationQueue/pages/line_upForm/index',
      { appointDetail: { id: '902', addressId: '501', entranceId: '5011', goodsId: '303', vehicelCode: '渝A5J861' } },
    ],
    prepare(world) {
      world.notices = []
      const daily = world.queues.find(({ id }) => id === '1001')!
      // A copy of queue 1001 under its own id, limited by week, gives a second queue to choose
      // from. It is sent as planId 1099.
      world.queues.push({ ...daily, id: '1099', week: '1,' })
    },
    fill: app => app.screen.getByRole('radio', { name: '现场排队' }).tap(),
    // Entry 0 keeps waybill 902 and its plate. Entry 1 drops both and sends 渝A9K317, and going
    // back to entry 0 has to restore them, since slip equals first.
    choose: (app, entry) => take(app, '选择队列', ['出库-乳化沥青 周一', '出库-70号A级道路石油沥青'][entry]),
    send: sends('排队取号', '**/queue/add'),
    first: { planId: '1099', dispatchBatchId: '902', vehicleCode: '渝A5J861' },
    other: { planId: '1003', dispatchBatchId: '', vehicleCode: '渝A9K317' },
    slip: { planId: '1099', dispatchBatchId: '902', vehicleCode: '渝A5J861' },
  },
  {
    title: 'the site of a new queue',
    role: 'siteShipper',
    screen: ['reservationQueue/pages/add_queue/index'],
    async fill(app) {
      await take(app, '队列名称', '乳化沥青')
      await field(app, '每小时装车数').fill('6')
    },
    choose: (app, entry) => take(app, '发货点', ['涪陵沥青储备库', '江北沥青码头'][entry]),
    // Site 502 is divided into platforms and 501 is completed with a ship; both end up in
    // addressEntranceId, here as 5021 and 5012.
    change: app => take(app, '选择月台', '1号月台'),
    complete: app => take(app, '选择船舶', '川江沥运5号'),
    send: sends('添加', '**/plan/add'),
    first: { addressId: '502', addressEntranceId: '' },
    other: { addressId: '501', addressEntranceId: '5012' },
    slip: { addressId: '502', addressEntranceId: '5021' },
  },
]
