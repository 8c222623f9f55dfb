/*
 * Covers oil cards and the repairs, tyres and alarms of vehicles, where a choice brings along a
 * driver, a card, a mileage or a part. Most of the risk lies in values that were derived from the
 * earlier entry, so the records name these next to the typed ones. Repairs and new tyres are
 * edited as lines on one screen and sent from another; sendLine goes through both and compares
 * just the first line.
 */
import { assign } from '../../src/utils/fields'
import { type App, field, photo, pick, rows, suggest, tap } from '../app'
import { type ChoiceForm, sends, take } from './form'

const settlement = 'pageA/pages/maintenanceManagement/settlement'
/**
 * Answers at once, without waiting for the row to appear, so the screen has to show the row before
 * this is asked.
 */
const isEmpty = (app: App, label: string) => pick(app, label).filter({ hasText: '请选择' }).isVisible()

/** Chooses a part from the company's stock. */
async function takePart(app: App, name: string) {
  await pick(app, '配件名称').tap()
  await rows(app).filter({ hasText: name }).tap()
}

/** Hands the lines to the settlement, which sends them, and gives the first. */
async function sendLine(app: App) {
  // Saving hands over the lines without sending them; the request comes from the button 确认登记
  // afterwards. The body holds a list, and the forms here edit one line of it.
  await tap(app, '保存')
  const { projects } = (await sends('确认登记', '**/record/settle')(app)) as { projects: object[] }
  return projects[0]
}

/** Oil cards, and the repairs, tyres and alarms of vehicles. */
export const upkeep: ChoiceForm[] = [
  {
    title: 'the vehicle of a stored oil card',
    role: 'carrier',
    screen: ['pageA/pages/oilCardManagement/newOilCard', { id: '3615', type: 'update' }],
    // Vehicle 608 has no driver, so driverId must become empty instead of staying 4001. The parent
    // card 3614 doesn't depend on the vehicle.
    choose: (app, entry) => suggest(app, '绑定车牌号', ['渝A5J861', '渝A7G205'][entry]),
    change: app => field(app, '余额预警阈值').fill('300'),
    send: sends('提交', '**/fuel/card/update'),
    first: { vehicleId: '601', driverId: '4001', parentId: '3614' },
    other: { vehicleId: '608', driverId: '', parentId: '3614' },
    slip: { vehicleId: '601', driverId: '4001', thresholdValue: '300' },
  },
  {
    title: 'the issuer of the card that gets money',
    role: 'carrier',
    screen: ['pageA/pages/rechargeApplication/addApplication'],
    fill: app => field(app, '充值金额(元)').fill('500'),
    // The issuer brings a main card along: 3614 for entry 0 and 3601 for entry 1, without a card
    // being picked. The amount of 500 stays under both.
    choose: (app, entry) => take(app, '发卡单位', ['长江燃油', '川渝石油销售公司'][entry]),
    change: app => suggest(app, '主卡编号', '9030480000117301'),
    send: sends('提交', '**/recharge/apply/submit'),
    first: { unitId: '1502', fuelCardId: '3614', applyPrice: '500' },
    other: { unitId: '1501', fuelCardId: '3601', applyPrice: '500' },
    slip: { unitId: '1502', fuelCardId: '3616', applyPrice: '500' },
  },
  {
    title: 'the vehicle of a repair',
    role: 'carrier',
    screen: ['pageA/pages/maintenanceApplication/index', { classify: 1 }],
    // A value that has to lose: choosing 渝A5J861 replaces 900 with the mileage 182655.4 of the
    // vehicle.
    fill: app => field(app, '累计公里数').fill('900'),
    choose: (app, entry) => suggest(app, '车牌号', ['渝A5J861', '渝D2K309'][entry]),
    // Driver 4006, chosen by hand, stays in slip, although 4001 comes with the vehicle.
    change: app => suggest(app, '驾驶员', '罗小军'),
    complete: app => field(app, '累计公里数').fill('1000'),
    send: sends('提交申请', '**/record/add'),
    first: { vehicleId: '601', driverId: '4001', mileageNum: '182655.4' },
    other: { vehicleId: '602', driverId: '4002', mileageNum: '1000' },
    slip: { vehicleId: '601', driverId: '4006', mileageNum: '182655.4' },
  },
  {
    title: 'the kind of shop for a repair',
    role: 'driver',
    screen: [settlement, { id: '6503' }],
    async fill(app) {
      await tap(app, '请填写')
      await take(app, '项目名称', '更换刹车片')
      await field(app, '数量').fill('2')
    },
    async choose(app, entry) {
      await take(app, '维保方式', ['内部维修', '社会修理厂'][entry])
      // A repair in the own workshop needs a part from stock. Coming back to entry 0, the part may
      // already be there again, and it is then left alone, so that slip shows what the form itself
      // restored.
      if (!entry && (await isEmpty(app, '配件名称'))) await takePart(app, '刹车片')
    },
    change: app => field(app, '人工费').fill('60'),
    async complete(app) {
      // With an outside shop the part is typed into a field, whereas takePart opens a list. Such a
      // part has no partsStockId, and its price of 90 is entered by hand.
      await field(app, '配件名称').fill('前桥刹车片')
      await field(app, '单价').fill('90')
    },
    send: sendLine,
    first: { partsStockId: '6401', partsName: '刹车片', unitPrice: '0', num: '2' },
    other: { partsStockId: '', partsName: '前桥刹车片', unitPrice: '90', num: '2' },
    slip: { partsStockId: '6401', partsName: '刹车片', unitPrice: '0', laborCost: '60' },
  },
  {
    title: 'the position of an old tyre',
    role: 'carrier',
    screen: ['reservationQueue/pages/tireManagement/tyreApplication'],
    async fill(app) {
      await suggest(app, '车牌号/挂车牌照号', '渝A5J861')
      await field(app, '累计公里数(km)').fill('182500')
      await photo(app, '点击上传', 'vehicle-license.jpg')
    },
    // The position brings the number of the tyre mounted there, SC2409-1187 for entry 0. For entry
    // 1 complete types CJ2, and a number typed after choosing entry 0, CJ1, is kept.
    choose: (app, entry) => take(app, '轮胎位置', ['一轴左', '二轴左内'][entry]),
    change: app => field(app, '旧胎编号').fill('CJ1'),
    complete: app => field(app, '旧胎编号').fill('CJ2'),
    send: sends('提交申请', '**/record/add'),
    first: { driverId: '4001', changeItems: [{ axisPosition: '1720', oldAxisCode: 'SC2409-1187' }] },
    other: { driverId: '4001', changeItems: [{ axisPosition: '1723', oldAxisCode: 'CJ2' }] },
    slip: { driverId: '4001', changeItems: [{ axisPosition: '1720', oldAxisCode: 'CJ1' }] },
  },
  {
    title: 'the part for a new tyre',
    role: 'driver',
    screen: [settlement, { id: '6603', type: '2' }],
    async fill(app) {
      await tap(app, '修改')
      // Typed before a part is chosen, so it has to give way: the tyre from stock brings 山城, and
      // the other part leaves brand and model empty.
      await field(app, '品牌').fill('川江')
      await take(app, '维保方式', '内部维修')
      await photo(app, '点击上传', 'vehicle-license.jpg')
    },
    choose: (app, entry) => takePart(app, ['子午线轮胎', '灯泡'][entry]),
    // The number CJ1 replaces LT-8806, which came with the part, and is still there in slip, while
    // brand and model are those of the part.
    change: app => field(app, '新胎编号').fill('CJ1'),
    complete: app => field(app, '新胎编号').fill('CJ2'),
    send: sendLine,
    first: { partsStockId: '6404', brand: '山城', model: '12R22.5', newAxisCode: 'LT-8806', price: '0' },
    other: { partsStockId: '6405', brand: '', model: '', newAxisCode: 'CJ2', price: '0' },
    slip: { partsStockId: '6404', brand: '山城', model: '12R22.5', newAxisCode: 'CJ1', price: '0' },
  },
  {
    title: 'the vehicle of an alarm that has only its plate',
    role: 'carrier',
    screen: ['safetyManagement/pages/gpsMonitoring/add', { id: '8401', type: 'update' }],
    // Without both ids the plate is what is left to name the vehicle. Choosing it has to supply
    // vehicleId, and driverUserId too where the vehicle has a driver.
    prepare: ({ gpsAlarms }) => assign(gpsAlarms[0], { vehicleId: '', driverUserId: '' }),
    choose: (app, entry) => suggest(app, '车牌号', ['渝A5J861', '渝A7G205'][entry]),
    send: sends('保存', '**/gps/monitor/update'),
    first: { vehicleId: '601', vehicleCode: '渝A5J861', driverUserId: '4001' },
    other: { vehicleId: '608', vehicleCode: '渝A7G205', driverUserId: '' },
    slip: { vehicleId: '601', vehicleCode: '渝A5J861', driverUserId: '4001' },
  },
]
