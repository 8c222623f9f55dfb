/*
 * Covers refuellings by drivers and by a company, and a claim for the costs of a vehicle. The
 * choices are the way of paying, the station and the vehicle, and the records check that amounts,
 * cards and drivers follow them. A driver's refuelling spans two screens, so its send goes on to
 * the second before it catches the request. Prices are compared as the text that is sent, with two
 * decimals.
 */
import { type App, button, field, option, pick, rows, suggest, tab, tap } from '../app'
import { type ChoiceForm, sends, take } from './form'

const first = 'reservationQueue/pages/driver_refuelingRegistration/first'

async function takeStation(app: App, name: string) {
  // The button has another text once a station is taken, so either one is accepted. That lets the
  // same helper make the first choice and a later one.
  await button(app, '请选择加油站').or(button(app, '切换加油站')).tap()
  await rows(app).filter({ hasText: name }).first().tap()
}
async function fillAmounts(app: App) {
  // These give the price in the records: 7.1 × 100 − 20 = 690.00.
  for (const [label, text] of [
    ['单价', '7.1'],
    ['加油量', '100'],
    ['优惠金额', '20'],
  ])
    await field(app, label).fill(text)
}
/** Goes on to the second screen of a driver's refuelling, which sends it. */
const sendsRefuel = (button: string) => async (app: App) => {
  // The mileage and the consumption are asked on the second screen, so they can't be filled in
  // before this tap.
  await tap(app, '下一步')
  await field(app, '累计公里数').fill('183000')
  await field(app, '累计耗油量').fill('61400')
  return sends(button, '**/maintenance/refuel/add')(app)
}

/** The second vehicle has no driver of its own. */
const leaveDriver = (world: App['world']) => {
  // Leaves vehicle 602 without a driver, so a driver found under it could just be a leftover of
  // 601.
  world.vehicles.find(({ id }) => id === '602')!.driverUserId = ''
}
const plates = ['渝A5J861', '渝D2K309']

/** Refuellings, and claims for what a vehicle has cost. */
export const refuels: ChoiceForm[] = [
  {
    title: "the way of a driver's refuelling",
    role: 'driver',
    screen: [first],
    async fill(app) {
      await tab(app, '现金加油').tap()
      await takeStation(app, '金龙路加油站')
      await fillAmounts(app)
    },
    // Entry 0 is the tab that fill already used. Going to the oil card drops the station, which
    // complete takes anew, but unitPrice and salePrice stay.
    choose: (app, entry) => tab(app, ['现金加油', '油卡加油'][entry]).tap(),
    change: app => take(app, '开票方式', '不开票'),
    async complete(app) {
      await takeStation(app, '人和加油站')
      await take(app, '油卡编号', '1000113200018802')
    },
    send: sendsRefuel('确认登记'),
    first: { way: '1', payWay: '1', ticketWay: '2', petrolStation: '金龙路加油站', price: '690.00' },
    other: { way: '2', payWay: '2', ticketWay: '3', petrolStation: '人和加油站', unitPrice: '7.1', salePrice: '20' },
    slip: { way: '1', payWay: '1', ticketWay: '1', petrolStation: '金龙路加油站', price: '690.00' },
  },
  {
    title: "the station of a driver's refuelling",
    role: 'driver',
    screen: [first],
    async fill(app) {
      await tab(app, 'Dravik加油').tap()
      await fillAmounts(app)
    },
    // the second one has a price for the driver, which is paid in full
    choose: (app, entry) => takeStation(app, ['Dravik港城加油站', '寸滩撬装加油站'][entry]),
    // The higher discount counts for the first station: 710 − 30 = 680.00 in slip. At the second,
    // 6.85 × 100 = 685.00 has no discount at all.
    change: app => field(app, '优惠金额').fill('30'),
    send: sendsRefuel('出示加油码'),
    first: { stationType: '1', unitPrice: '7.1', salePrice: '20', price: '690.00' },
    other: { stationType: '2', unitPrice: '6.85', salePrice: '', price: '685.00' },
    slip: { stationType: '1', unitPrice: '7.1', salePrice: '30', price: '680.00' },
  },
  {
    title: "the vehicle of a company's refuelling",
    role: 'carrier',
    screen: ['pageA/pages/refuelingRegistration/index'],
    prepare: leaveDriver,
    async fill(app) {
      await take(app, '加油时间', '确定')
      await pick(app, '加油站').tap()
      await rows(app).first().tap()
      // 10 × 7 gives the 70.00 expected in other, so the amounts outlast a change of vehicle.
      const typed = { '加油量(L)': '10', '单价(元/L)': '7', 累计公里数: '182900', 累计耗油量: '61300' }
      for (const [label, text] of Object.entries(typed)) await field(app, label).fill(text)
    },
    choose: (app, entry) => suggest(app, '车牌号', plates[entry]),
    async change(app) {
      // Takes the card whose number ends in 8803 in place of the one that came with the vehicle:
      // slip has card 3603 where first has 3602.
      await pick(app, '油卡编号').tap()
      await option(app, /8803$/).tap()
    },
    // the driver of the first vehicle doesn't bring it back
    complete: app => suggest(app, '驾驶员', '张建国'),
    send: sends('确认登记', '**/maintenance/refuel/add'),
    first: { vehicleId: '601', driverId: '4001', driverMobile: '13800000004', fuelCardId: '3602' },
    other: { vehicleId: '602', driverId: '4001', fuelCardId: '3604', price: '70.00' },
    slip: { vehicleId: '601', driverId: '4001', fuelCardId: '3603' },
  },
  {
    title: 'the vehicle of an expense claim',
    role: 'carrier',
    screen: ['pageA/pages/pressToReport/index'],
    prepare: leaveDriver,
    async fill(app) {
      await app.screen.getByRole('radio', { name: '其他报销' }).tap()
      await take(app, '费用名称', '过路费')
      await field(app, '费用金额').fill('12')
      await take(app, '发生时间', '确定')
    },
    // The first vehicle brings driver 4001, the second none. A driver chosen by hand, 4002, is
    // kept in slip when the vehicle is 601 again.
    choose: (app, entry) => suggest(app, '车号', plates[entry]),
    // a driver comes without their vehicle
    change: app => suggest(app, '司机', '刘德明'),
    send: sends('提交', '**/finishCheck/add'),
    first: { vehicleId: '601', driverId: '4001' },
    other: { vehicleId: '602', driverId: '' },
    slip: { vehicleId: '601', driverId: '4002' },
  },
]
