/*
 * Covers two choices in a delivery plan: the company that hands out the goods, and a vehicle that
 * is already on file. Both start from the same filled form and send it to the same address, so
 * their records differ just by the choice. What was typed or derived for one entry must not reach
 * the plan of the other.
 */
import { type App, field, option, pick, tap } from '../app'
import { assign } from '../../src/utils/fields'
import { type ChoiceForm, sends, take } from './form'

const screen: ChoiceForm['screen'] = ['reservationQueue/pages/delivery_plan/add']
const send = sends('保存', '**/appointment/add')

/** Chooses what is found by a part of its name. */
async function find(app: App, label: string, part: string, name: string) {
  await field(app, label).fill(part)
  // The matches depend on the typed part, so the search gets half a second before the full name is
  // tapped.
  await app.wait(500)
  await tap(app, name)
}

/** Fills in a company with its warehouse, the goods and a vehicle that isn't on file. */
async function fill(app: App) {
  await take(app, '发货单位', '江北沥青仓储有限公司')
  await find(app, '发货仓库', '江北', '江北沥青码头')
  await take(app, '选择船舶', '川江沥运5号')
  await pick(app, '计划出库时间').tap()
  await option(app, '确定').tap()
  // This plate and trailer are typed by hand. When a filed vehicle is chosen afterwards, the
  // trailer has to go too: first expects an empty trailerCode.
  const typed = { 出库数量: '30', 出库车数: '1', 车牌号: '渝A88888', 挂车牌照: '渝A1234挂' }
  const driver = { 司机姓名: '周大江', 司机电话: '13900000099', 司机身份证号: '500112198001010011' }
  for (const [label, text] of Object.entries({ ...typed, ...driver })) await field(app, label).fill(text)
}

/** Plans for a warehouse. */
export const plans: ChoiceForm[] = [
  {
    title: 'the company of a plan',
    role: 'shipper',
    screen,
    prepare({ partners, sites }) {
      // Adds a second company with one warehouse that has no entrances. A plan for it must end
      // with an empty addressEntranceId, while the ship of the first warehouse would otherwise
      // linger.
      const [partner] = partners.filter(({ ownerId }) => ownerId === '1001')
      partners.push({ ...partner, id: 'p1', customerCompanyId: '1003', certificateNumber: '', name: '渝东沥青仓储' })
      sites.push({ ...sites[0], id: 's1', companyId: '1003', name: '渝东储备库', type: 2, entrances: [] })
    },
    fill,
    choose: (app, entry) => take(app, '发货单位', ['江北沥青仓储有限公司', '渝东沥青仓储'][entry]),
    change: app => field(app, '备注').fill('急'),
    complete: app => find(app, '发货仓库', '渝东', '渝东储备库'),
    send,
    first: { pickupCompanyId: '1002', addressId: '501', addressEntranceName: '川江沥运5号' },
    other: { pickupCompanyId: '1003', addressId: 's1', addressEntranceId: '', consignorCompanyId: '1001' },
    slip: { pickupCompanyId: '1002', addressId: '501', addressEntranceName: '川江沥运5号', remark: '急' },
  },
  {
    title: 'a filed vehicle of a plan',
    role: 'shipper',
    screen,
    prepare({ backupVehicles }) {
      // 川A8M527 loses these values so that a leftover would show: checkIndate has to be empty in
      // other, not the 2027-06-30 of 渝D2K309. complete types the phone and the identity number.
      const gaps = { driverMobile: undefined, driverIdcard: undefined, checkIndate: undefined }
      assign(
        backupVehicles.find(({ vehicleCode }) => vehicleCode === '川A8M527')!,
        gaps,
      )
    },
    fill,
    choose: (app, entry) => find(app, '车牌号', ['渝D2', '川A8'][entry], ['渝D2K309', '川A8M527'][entry]),
    change: app => field(app, '配载量').fill('30'),
    async complete(app) {
      await field(app, '司机电话').fill('13900000088')
      await field(app, '司机身份证号').fill('500112198001010011')
    },
    send,
    first: { vehicles: [{ vehicleId: '1702', driverId: '4002', driverName: '刘德明', trailerCode: '' }] },
    other: { vehicles: [{ vehicleId: '1703', driverName: '谭建军', driverMobile: '13900000088', checkIndate: '' }] },
    slip: { vehicles: [{ vehicleId: '1702', driverMobile: '13800000006', checkIndate: '2027-06-30', stowage: '30' }] },
  },
]
