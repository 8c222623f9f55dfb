/*
 * Follows refuellings through the browser, from the code to the review, and checks the money in
 * app.world along the way. The first test keeps two pages open, other for the driver and app for
 * the staff, and hands the code over as a screenshot. The remaining tests start from refuellings
 * that the world already holds. Finishing takes the price from the driver's oil account, so
 * repeated scans and lost replies are checked against the balance.
 */
import { Buffer } from 'node:buffer'
import { encodeQR } from 'qr'
import { refuelQrCode } from '../src/records/money/refuel'
import { ticketCode } from '../src/records/sites/queue'
import { assign } from '../src/utils/fields'
import {
  answer,
  type App,
  button,
  expect,
  field,
  hold,
  loseReply,
  photo,
  pick,
  row,
  rows,
  says,
  scanPicture,
  tap,
  test,
} from './app'

/* Refuellings at the skid-mounted stations: the driver shows a code, the platform's staff fill the tank and review. */

const list = 'platform/pages/skidMounted/index'
const refuelOf = (app: App, id: string) => app.world.refuels.find(refuel => refuel.id === id)!
const balance = (app: App, driver: string) => app.world.driverOils.find(({ driverId }) => driverId === driver)!.price

/**
 * A string is first drawn as a QR code in a GIF; a Buffer is taken as a finished PNG, such as the
 * screenshot of the driver's screen.
 */
async function scan(app: App, code: string | Buffer) {
  await tap(app, '扫码加油')
  if (typeof code === 'string') await scanPicture(app, Buffer.from(encodeQR(code, 'gif', { scale: 4 })))
  else await scanPicture(app, code, 'image/png')
}

test('a driver shows a code, the staff finish and pass the refuelling, and the oil account pays once', async ({
  app,
  other,
}) => {
  // The position is set before the driver's pages open, so that it is there from their first
  // request for it.
  await other.page.context().setGeolocation({ latitude: 29.6, longitude: 106.5 })
  await other.login('driver')
  await other.openAll([
    ['pageA/pages/oilingRecord/index'],
    ['reservationQueue/pages/driver_refuelingRegistration/first'],
  ])
  await other.screen.getByRole('tab', { name: 'Dravik加油' }).tap()
  await expect(other.screen.getByText('YP20260004')).toBeVisible()
  await tap(other, '请选择加油站')
  await row(other, '寸滩撬装加油站').tap()
  await field(other, '加油量').fill('100')
  // 100 litres at 6.85 a litre give 685.00, the sum that is later taken from the account.
  await expect(field(other, '实付金额')).toHaveValue('685.00')
  await tap(other, '下一步')
  await field(other, '累计公里数').fill('183000')
  await field(other, '累计耗油量').fill('61400.5')
  await tap(other, '出示加油码')
  await says(other, '添加成功!')
  await other.wait(2000)
  const code = await other.screen.getByRole('img', { name: '二维码' }).screenshot()

  await app.login('platform')
  await app.open(list)
  await scan(app, code)
  for (const text of ['渝A5J861', '张建国', '￥1260.5', '685.00', '6.85元/L'])
    await expect(app.screen).toContainText(text)
  await expect(pick(app, '罐号及加油量')).toContainText('1#罐')
  await pick(app, '罐号及加油量').tap()
  await tap(app, '2#罐')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await tap(app, '加油完成')
  await says(app, '添加成功')
  const refuel = app.world.refuels.find(({ totalKil }) => totalKil === '183000')!
  expect(refuel.served).toMatchObject({ potName: '2#罐', pictureUrlList: expect.stringContaining('/file/') })
  // 1260.50 less 685.00 leaves 575.50. The movement records the same sum with a minus sign.
  expect(balance(app, '4001')).toBe('575.50')
  expect(app.world.movements[0]).toMatchObject({ holderId: '3651', type: 8, price: '-685.00' })
  await app.wait(2000)
  await expect(row(app, refuel.code)).toContainText('待审核')

  // The driver's code can still be read after the refuelling, so the refusal has to come from the
  // state of the record and not from the code.
  await scan(app, code)
  await says(app, '该加油单已完成加油，请勿重复扫码')

  await app.login('13800000018')
  await tap(app, '消息')
  await row(app, refuel.code).tap()
  await tap(app, '审批')
  await tap(app, '确定')
  await says(app, '已审核')
  await expect(app.screen.getByText('已通过')).toBeVisible()
  await expect(button(app, '审批')).toHaveCount(0)

  await tap(other, '加油完成')
  await other.open('pageA/pages/oilingRecord/index')
  await expect(rows(other).first()).toContainText('已通过')
})

test('after a lost reply the driver pays once, and a later change is refused with a message', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await app.login('platform')
  await app.open(list)
  // The id belongs to a refuelling, but the code is built as a queue ticket, so it must be turned
  // down. The scan further down uses the same id in the right kind of code.
  await scan(app, ticketCode('3703'))
  await says(app, '未获取到信息')
  await app.page.goBack()

  // tanks that fail to load are read again before the refuelling is finished
  await app.page.route('**/pot/page', route => route.abort(), { times: 1 })
  await scan(app, refuelQrCode('3703'))
  await expect(pick(app, '罐号及加油量')).toContainText('加载失败，点击重试')
  await loseReply(app, '**/qzRefuelFinish')
  await tap(app, '加油完成')
  await says(app, '网络连接失败')
  await field(app, '备注').fill('加满')
  // The first attempt was stored without a remark. This one differs from it, so it is refused with
  // a dialog instead of passing as a repeat, and the stored remark stays empty.
  await tap(app, '加油完成')
  await answer(app, '知道了')
  await says(app, '该加油单已完成加油，请勿重复扫码')
  await app.wait(2000)
  await expect(row(app, 'JY3703')).toBeVisible()
  expect(balance(app, '4001')).toBe('422.90')
  expect(refuelOf(app, '3703').served).toMatchObject({ potName: '1#罐', remark: '' })
})

test('each review starts with an empty form, and deleting a refuelling returns its money to the driver', async ({
  app,
}) => {
  assign(refuelOf(app, '3708'), { auditStatus: 1 })
  await app.login('platform')
  await app.open(list)
  const [first, second] = [row(app, 'JY3707'), row(app, 'JY3708')]
  await first.getByRole('button', { name: '审批' }).tap()
  await app.screen.getByRole('radio', { name: '拒绝' }).tap()
  await tap(app, '确定')
  await says(app, '请输入备注')
  await field(app, '备注').fill('无照片')
  await tap(app, '关闭')
  // The rejection typed for the first row was closed without being sent. The form of the second
  // row must start again with 通过 and no remark, and the first record keeps auditStatus 1.
  await second.getByRole('button', { name: '审批' }).tap()
  await expect(app.screen.getByRole('radio', { name: '通过' })).toBeChecked()
  await expect(field(app, '备注')).toHaveValue('')
  await tap(app, '确定')
  await says(app, '审核成功')
  await expect(second).toContainText('已通过')
  expect(refuelOf(app, '3707').auditStatus).toBe(1)

  await tap(app, '站点名称')
  await app.screen.getByRole('button', { name: '涪陵龙桥撬装加油站' }).tap()
  await expect(rows(app)).toHaveCount(1)
  // A long press on the one row left by the filter brings up the question whether to delete it.
  await hold(app, rows(app))
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(0)
  expect(balance(app, '4003')).toBe('1350.00')
})
