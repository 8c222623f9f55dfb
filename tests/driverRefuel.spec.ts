/*
 * Takes a driver through the two screens on which a refuelling is registered, up to the code that
 * the pump scans or the claim that the office reviews. `takeStation` and `fillFirst` serve the
 * first screen and `fillReadings` the second, while `newRefuels` reads from the world what was
 * stored. Many tests interrupt this path by losing or delaying a reply, restarting the app or
 * going back, and then confirm again. The record that was stored first has to win, and there may
 * be only one of it.
 */
import type { Route } from '@playwright/test'
import { assign } from '../src/utils/fields'
import { type App, answer, button, expect, field, loseReply, pick, rows, says, tap, test } from './app'

/* Drivers register refuellings at the pump. */

const list = 'pageA/pages/oilingRecord/index'
const first = 'reservationQueue/pages/driver_refuelingRegistration/first'

const turnTo = (app: App, way: string) => app.screen.getByRole('tab', { name: way }).tap()

async function takeStation(app: App, name: string | RegExp) {
  await tap(app, '请选择加油站')
  await rows(app).filter({ hasText: name }).first().tap()
  // The button changes its text once a station is taken, so later steps don't start too early.
  await expect(button(app, '切换加油站')).toBeVisible()
}
async function fillReadings(app: App) {
  // `newRefuels` recognises the records of a test by this very number, so a test that counts them
  // has to fill in the readings here.
  await field(app, '累计公里数').fill('183000')
  await field(app, '累计耗油量').fill('61400.5')
}
const newRefuels = (app: App) => app.world.refuels.filter(({ totalKil }) => totalKil === '183000')

test('a driver registers a refuelling in cash with its trip; it makes a claim, deleted once refused', async ({
  app,
}) => {
  const trip = app.world.waybills.find(({ id }) => id === '908')!
  // The trip gets today's date, as UTC counts it, before the app loads any waybills; the picker
  // below must offer it.
  trip.dispatcheTime = `${new Date().toISOString().slice(0, 10)} 00:00:00`
  await app.login('driver')
  await app.openAll([[list], [first]])
  await turnTo(app, '现金加油')
  await expect(pick(app, '开票方式')).toContainText('电子发票')
  await takeStation(app, '金龙路加油站')
  await expect(app.screen.getByText('距离1330m')).toBeVisible()
  await field(app, '单价').fill('7.21')
  await expect(button(app, '下一步')).toBeDisabled()
  await field(app, '加油量').fill('10.5')
  // 7.21 × 10.5 is 75.705, which is rounded to 75.71.
  await expect(field(app, '实付金额')).toHaveValue('75.71')
  await field(app, '实付金额').fill('80')
  // Paying more than the full amount is allowed and gives a negative discount: 75.71 − 80 = −4.29.
  await expect(field(app, '优惠金额')).toHaveValue('-4.29')
  // The third decimal is dropped, not rounded: 75.71 − 5.71 = 70.00, while 5.72 would leave 69.99.
  await field(app, '优惠金额').fill('5.719')
  await expect(field(app, '实付金额')).toHaveValue('70.00')
  await tap(app, '下一步')

  await expect(app.screen.getByText('实付 ¥70.00')).toBeVisible()
  await expect(button(app, '确认登记')).toBeDisabled()
  await fillReadings(app)
  // The wait starts before the tap, because the chooser may open at once.
  const chooser = app.page.waitForEvent('filechooser')
  await button(app, '点击上传').first().tap()
  await (await chooser).setFiles('tests/samples/driving-license.jpg')
  await expect(button(app, '查看照片')).toBeVisible()
  await pick(app, '关联运单号').tap()
  await rows(app).filter({ hasText: trip.code }).tap()
  await expect(pick(app, '关联运单号')).toContainText(trip.code)
  // This switch makes the claim that the carrier meets further down through `finishCheckId`.
  await app.screen.getByRole('switch', { name: '生成报账单' }).tap()
  await tap(app, '确认登记')
  await says(app, '添加成功!')
  await app.wait(2000)
  await expect(button(app, '返回工作台')).toBeVisible()
  const [refuel] = newRefuels(app)
  // `price` holds the amount paid, 70.00, and not the 7.21 for a litre.
  expect(refuel).toMatchObject({ dispatchBatchId: '908', vehicleId: '601', driverId: '4001', price: '70.00' })
  expect(refuel.apparatusUrlList).toContain('/file/')
  await tap(app, '查看加油详情')
  await expect(app.screen.getByText(trip.code)).toBeVisible()
  // Closing step by step shows which screens lie beneath: the details were opened over the success
  // screen, and that one over the list.
  for (const below of ['登记成功', '加油管理']) {
    await app.close()
    await expect(app.screen).toContainText(below)
  }

  await app.login('carrier')
  await app.open(list)
  await rows(app).first().getByRole('button', { name: '业务审核' }).tap()
  await tap(app, '确定')
  await says(app, '已审批')
  // The claim is looked up as the object in the world, so its deletion can be checked by identity
  // at the end.
  const claim = app.world.finishChecks.find(({ id }) => id === refuel.finishCheckId)!
  expect(claim).toMatchObject({ finishType: 2, auditStatus: 2 })

  await app.open('pageA/pages/reportDetail/index', { params: { id: claim.id } })
  await tap(app, '审批')
  await app.screen.getByText('驳回', { exact: true }).tap()
  await field(app, '备注').fill('缺发票')
  await tap(app, '确定')
  await says(app, '已审核')
  await app.login('driver')
  await app.open('pages/tabbar/news_message/index')
  await app.screen.getByRole('tab', { name: '消息' }).tap()
  const refusal = rows(app).filter({ hasText: `报账单${claim.code}已拒绝。` })
  await refusal.tap()
  await tap(app, '删除')
  await answer(app, '是')
  await expect(app.screen.getByRole('heading', { name: '消息' })).toBeVisible()
  expect(app.world.finishChecks).not.toContain(claim)
  // Deleting the claim also has to cut the link from the refuelling, which would otherwise point
  // to nothing.
  expect(refuel.finishCheckId).toBeUndefined()
})

// An empty `price` marks the station that sets its own price; for the other one the driver types
// it. The branches below depend on this.
for (const { kind, station, price, code } of [
  { kind: 'a station with a shop', station: 'Dravik港城加油站', price: '7.21', code: '加油码' },
  { kind: 'a skid-mounted station', station: 'Dravik撬装', price: '', code: '二维码' },
])
  test(`at ${kind} the driver pays with a code, and registers once`, async ({ app }) => {
    await app.login('driver')
    await app.openAll([[list], [first]])
    await turnTo(app, 'Dravik加油')
    await expect(app.screen.getByText('YP20260004')).toBeVisible()
    await field(app, '加油量').fill('100')
    // Typed before the station is known. With a fixed price this discount has to vanish again.
    await field(app, '优惠金额').fill('100')
    await takeStation(app, station)
    if (price) await field(app, '单价').fill(price)
    else {
      // the station's price can't be changed, and is paid in full; it goes and comes back with the station, amounts stay
      await expect(field(app, '实付金额')).toHaveValue('685.00')
      // 100 litres at 6.85 make 685.00, and the 100 typed as a discount above no longer counts.
      await expect(field(app, '优惠金额')).toHaveValue('')
      for (const fixed of ['单价', '优惠金额', '实付金额']) await expect(field(app, fixed)).not.toBeEditable()
      await turnTo(app, '现金加油')
      await expect(field(app, '单价')).toHaveValue('')
      await expect(field(app, '实付金额')).toHaveValue('685.00')
      await turnTo(app, 'Dravik加油')
      await expect(field(app, '单价')).toHaveValue('6.85')
      await expect(field(app, '实付金额')).toHaveValue('685.00')
    }
    await tap(app, '下一步')
    await expect(app.screen.getByText('YP20260004')).toBeVisible()
    await fillReadings(app)
    await loseReply(app, '**/maintenance/refuel/add')
    await tap(app, '出示加油码')
    await app.settled()
    app.expect('CallFailed')
    // The refuelling was stored by the first tap, so this one must find it and not add another.
    await tap(app, '出示加油码')
    // the picture of the code was in the lost reply
    if (price) {
      // Only the station with a shop shows its code as a stored picture. Its first loading fails
      // here, so that the retry below is tested too.
      await app.page.route('**/stored/refuel*', route => route.abort(), { times: 1 })
      // Registering again is how the driver gets a new code here; the count below proves that no
      // second record remains.
      await answer(app, '重新登记')
    }
    await says(app, '添加成功!')
    await app.wait(2000)
    if (price) await tap(app, '加载失败，点击重试')
    await expect(app.screen.getByRole('img', { name: code })).toBeVisible()
    await expect(app.screen.getByText('￥1260.5')).toBeVisible()

    await app.close()
    await tap(app, '出示加油码')
    await expect(app.screen.getByRole('img', { name: code })).toBeVisible()

    // the first screen leads to the code, too, and its fields are locked by now
    await app.close()
    await app.close()
    await expect(field(app, '加油量')).not.toBeEditable()
    await tap(app, '下一步')
    await expect(field(app, '累计公里数')).toHaveValue('183000')
    await tap(app, '出示加油码')
    await expect(app.screen.getByRole('img', { name: code })).toBeVisible()
    // The button for the code was tapped four times by now, and still there is one record.
    expect(newRefuels(app)).toHaveLength(1)
    // while the code is scanned, the phone may end the app
    await app.start()
    await expect(app.screen.getByRole('img', { name: code })).toBeVisible()
    await tap(app, '加油完成')
    await expect(rows(app).first()).toContainText('Dravik')
  })

test('a paid amount that is typed before price and litres stays, and the discount follows', async ({ app }) => {
  await app.login('driver')
  await app.open(first)
  await field(app, '实付金额').fill('280')
  await field(app, '单价').fill('7')
  // Without litres there is no full amount yet, so no discount can be worked out.
  await expect(field(app, '优惠金额')).toHaveValue('')
  // The paid 280 stays fixed: 80 × 7 − 280 = 280.00 and 41 × 7 − 280 = 7.00.
  for (const [litres, discount] of [
    ['80', '280.00'],
    ['41', '7.00'],
  ]) {
    await field(app, '加油量').fill(litres)
    await expect(field(app, '优惠金额')).toHaveValue(discount)
    await expect(field(app, '实付金额')).toHaveValue('280')
  }
  // The amount typed last is the one that stays. From now on the discount is kept and the paid
  // amount follows: 40 × 7 − 10 = 270.00.
  await field(app, '优惠金额').fill('10')
  await field(app, '加油量').fill('40')
  await expect(field(app, '实付金额')).toHaveValue('270.00')
})

test("the driver's own price also binds when the fuels come after the station was chosen", async ({ app }) => {
  let arrive = () => {}
  // Holds back the list of fuels until `arrive` is called, so the station is chosen while its
  // price can't be known.
  const slow = new Promise<void>(resolve => (arrive = resolve))
  await app.page.route('**/goods/list*', route => slow.then(() => route.continue()))
  await app.login('driver')
  await app.open(first)
  await turnTo(app, 'Dravik加油')
  await takeStation(app, 'Dravik撬装')
  // Possible only while the fuels are missing; their arrival must replace this 1 by the station's
  // price and lock the field.
  await field(app, '单价').fill('1')
  arrive()
  await expect(field(app, '单价')).toHaveValue('6.85')
  await expect(field(app, '单价')).not.toBeEditable()

  // where the price is refused, the driver types it
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await app.page.route('**/getMyQzPrice*', route => route.abort())
  await pick(app, '油品').tap()
  await tap(app, '92#汽油')
  await field(app, '单价').fill('7.8')
  await field(app, '加油量').fill('10')
  await tap(app, '下一步')
  // The price typed by hand counts: 10 litres at 7.8 are 78.00.
  await expect(app.screen.getByText('实付 ¥78.00')).toBeVisible()

  // and so does a driver for whom it never comes
  await app.close()
  // A handler that does nothing leaves the request open for good, which is another case than the
  // refusal above. The route added last is asked first, so it takes over from the earlier one.
  await app.page.route('**/getMyQzPrice*', () => {})
  await pick(app, '油品').tap()
  await tap(app, '0#柴油')
  await field(app, '单价').fill('7.9')
  await tap(app, '下一步')
  // The price request never ends, so the amount is looked for only after ten seconds. The 10
  // litres from before at 7.9 are 79.00.
  await app.wait(10_000)
  await expect(app.screen.getByText('实付 ¥79.00')).toBeVisible()
})

test('a registered refuelling whose code never came says so in place of the code', async ({ app }) => {
  await app.login('driver')
  await app.openAll([[list], [first]])
  await turnTo(app, 'Dravik加油')
  await field(app, '加油量').fill('100')
  await takeStation(app, 'Dravik港城加油站')
  await field(app, '单价').fill('7.21')
  await tap(app, '下一步')
  await fillReadings(app)
  await app.page.route('**/maintenance/refuel/add', async route => {
    // `route.fetch` lets the server register the refuelling; only the picture is then taken out of
    // the reply.
    const { code, content } = await (await route.fetch()).json()
    await route.fulfill({ json: { code, content: { ...content, refuel_img_url: null } } })
  })
  await tap(app, '出示加油码')
  // The driver declines the offer that follows, so the success screen has to do without a code.
  await answer(app, '不用了')
  await says(app, '添加成功!')
  await app.wait(2000)
  await expect(app.screen).toContainText('没有收到加油码')
  await tap(app, '加油完成')
  await expect(rows(app).first()).toContainText('Dravik')
})

/** Fills the first screen in, with the card of the vehicle. */
async function fillFirst(app: App) {
  await takeStation(app, '金龙路加油站')
  await field(app, '单价').fill('7.21')
  await field(app, '加油量').fill('10')
  await pick(app, '油卡编号').tap()
  await tap(app, '1000113200018802')
  // Leaves the app on the second screen, where callers go on with `fillReadings`.
  await tap(app, '下一步')
}

test('what was filled in on the second screen stays while the first one is corrected', async ({ app }) => {
  await app.login('driver')
  await app.openAll([[list], [first]])
  await fillFirst(app)
  await fillReadings(app)
  await field(app, '备注').fill('夜间加油')
  await pick(app, '关联运单号').tap()
  await rows(app).first().tap()
  const chooser = app.page.waitForEvent('filechooser')
  // The last upload button belongs to the receipt. The final check relies on this: the list for
  // the pump stays empty and the one for the receipt has a file.
  await button(app, '点击上传').last().tap()
  await (await chooser).setFiles('tests/samples/driving-license.jpg')
  await expect(button(app, '查看照片')).toBeVisible()
  await tap(app, '上一步')
  // the phone may end the app in between
  await app.start()
  // Only this is corrected; the readings, remark, trip and photo must come back although the app
  // was restarted in between.
  await field(app, '加油量').fill('11')
  await tap(app, '下一步')
  await expect(button(app, '查看照片')).toBeVisible()
  await expect(pick(app, '关联运单号')).toContainText('YD')
  await tap(app, '确认登记')
  await says(app, '添加成功!')
  const [refuel] = newRefuels(app)
  expect(refuel).toMatchObject({ fuelQuantity: '11', remark: '夜间加油', totalConsumption: '61400.5' })
  // The first trip in the list was taken without noting its id, so it is only checked that there
  // is one.
  expect(refuel.dispatchBatchId).toBeTruthy()
  // `String` turns an empty list as well as an empty text into '', so either form passes for the
  // missing photo.
  expect([refuel.apparatusUrlList, refuel.receiptUrlList].map(String)).toEqual(['', expect.stringContaining('/file/')])
})

test('a refuelling that is changed on the first screen after a lost reply stays as it was sent', async ({ app }) => {
  app.expect('CallFailed')
  await app.login('driver')
  await app.openAll([[list], [first]])
  await fillFirst(app)
  await fillReadings(app)
  await loseReply(app, '**/maintenance/refuel/add')
  await tap(app, '确认登记')
  await app.settled()
  await tap(app, '上一步')
  // Comes too late: the refuelling with 10 litres is already stored, only its reply was lost.
  await field(app, '加油量').fill('11')
  await tap(app, '下一步')
  await fillReadings(app)
  await tap(app, '确认登记')
  // The app tells the driver that something was registered before, and then goes on as after a
  // normal save.
  await answer(app, '知道了')
  await says(app, '添加成功!')
  // Matching against an array also checks its length, so this excludes a second record with 11
  // litres.
  expect(newRefuels(app)).toMatchObject([{ fuelQuantity: '10' }])
  await app.wait(2000)
  await expect(app.screen).toContainText('登记成功')
  await app.close()
  await expect(rows(app).first()).toContainText('10L')
})

test('after the phone has ended the app, the first screen shows what was registered, not what was typed later', async ({
  app,
}) => {
  app.expect('CallFailed')
  await app.login('driver')
  await app.openAll([[list], [first]])
  await turnTo(app, 'Dravik加油')
  await field(app, '加油量').fill('10')
  await takeStation(app, 'Dravik撬装')
  await tap(app, '下一步')
  await fillReadings(app)
  await loseReply(app, '**/maintenance/refuel/add')
  await tap(app, '出示加油码')
  await app.settled()
  await tap(app, '上一步')
  // Typed after 10 litres were registered. The app is restarted with the 11 in its fields, and has
  // to give them up for what the server holds.
  await field(app, '加油量').fill('11')
  await tap(app, '下一步')
  await fillReadings(app)
  await app.start()
  await tap(app, '出示加油码')
  await answer(app, '知道了')
  await says(app, '添加成功!')
  await app.wait(2000)
  await expect(app.screen.getByRole('img', { name: '二维码' })).toBeVisible()
  await app.close()
  await tap(app, '上一步')
  // The first screen shows the stored amount again and not the draft that survived the restart.
  await expect(field(app, '加油量')).toHaveValue('10')
})

test('a refuelling whose reply comes only after the second screen was opened again is registered once', async ({
  app,
}) => {
  await app.login('driver')
  await app.openAll([[list], [first]])
  await fillFirst(app)
  await fillReadings(app)
  let arrive = () => {}
  const slow = new Promise<void>(resolve => (arrive = resolve))
  const isLate = async (route: Route) => {
    // The server stores the refuelling right away, but the browser gets the reply only when
    // `arrive` is called. `times: 1` below keeps this to the first attempt.
    const response = await route.fetch()
    await slow
    await route.fulfill({ response })
  }
  await app.page.route('**/maintenance/refuel/add', isLate, { times: 1 })
  await tap(app, '确认登记')
  // The screen may be closed only once the record exists, or the test would show a cancelled
  // request and not a late reply.
  await expect.poll(() => newRefuels(app)).toHaveLength(1)
  await app.close()
  await tap(app, '下一步')
  await fillReadings(app)
  await field(app, '备注').fill('重新填写')
  // The reply comes while a second copy of the screen is being filled in, and belongs to the one
  // that was closed.
  arrive()
  await says(app, '添加成功!')
  await app.wait(2000)
  await tap(app, '确认登记')
  await answer(app, '知道了')
  await says(app, '添加成功!')
  await app.wait(2000)
  await expect(button(app, '返回工作台')).toBeVisible()
  // The remark typed on the reopened screen is not stored: one record exists, as it was first
  // sent.
  expect(newRefuels(app)).toMatchObject([{ remark: '' }])
})

test('a refuelling is registered only once its driver and vehicle are known', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await app.login('driver')
  await app.openAll([[list], [first]])
  await app.settled()
  // Set only after the screens have settled, so requests made while they opened got through and
  // those from here on fail.
  await app.page.route('**/boundVehicle', route => route.abort())
  await fillFirst(app)
  await fillReadings(app)
  await tap(app, '确认登记')
  await says(app, '网络连接失败')
  await app.page.unrouteAll()
  // The vehicles are kept in a list of their own, because once their driver is cleared they can't
  // be found by him again.
  const bound = app.world.vehicles.filter(({ driverUserId }) => driverUserId === '4')
  for (const vehicle of bound) vehicle.driverUserId = ''
  await tap(app, '确认登记')
  await says(app, '暂无绑定车辆')
  // Neither the failed request nor the missing vehicle may leave a record behind; the fields stay
  // filled for the next attempt.
  expect(newRefuels(app)).toHaveLength(0)
  // Binding one vehicle again is enough for the same button to work without reopening the screen.
  bound[0].driverUserId = '4'
  await tap(app, '确认登记')
  await says(app, '添加成功!')
  expect(newRefuels(app)).toMatchObject([{ vehicleId: '601', driverId: '4001' }])
})

test('a driver without an oil account keeps the way of refuelling, but not the station', async ({ app }) => {
  await app.login('13800000006')
  await app.open(first)
  await app.settled()
  await takeStation(app, '金龙路加油站')
  await turnTo(app, 'Dravik加油')
  await says(app, '暂未开通油品账户')
  // The refused way falls back to the tab for oil cards, while the station that was chosen before
  // has to be picked again.
  await expect(app.screen.getByRole('tab', { name: '油卡加油' })).toHaveAttribute('aria-selected', 'true')
  await expect(button(app, '请选择加油站')).toBeVisible()
})

test('a refused refuelling that is corrected is reviewed anew, and keeps its day, place and vehicle', async ({
  app,
}) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  const refuel = app.world.refuels.find(({ id }) => id === '3702')!
  // The record gets another vehicle than 601, which other tests here register for this driver. A
  // correction that put in his current vehicle would show in the last check.
  assign(refuel, { vehicleId: '602', vehicleCode: '渝D2K309', stationAddress: '', stationBrandCode: '' })
  const place = { latitude: '30.1', longitude: '104.1' }
  assign(refuel, place, { auditStatus: 3 })
  // Noted before the app runs, to compare the day after the correction.
  const { refuelDate } = refuel
  await app.login('driver')
  // The first loading of the record fails, so the form must offer a retry instead of opening as a
  // new registration.
  await app.page.route('**/maintenance/refuel/detail', route => route.abort(), { times: 1 })
  await app.openAll([[list], [first, { id: '3702', type: 'update' }]])
  await tap(app, '加载失败，点击重试')
  await expect(pick(app, '油卡编号')).toContainText('1000113200018802')
  // only a new one can be paid with a code
  await expect(app.screen.getByRole('tab')).toHaveText(['现金加油', '油卡加油'])
  // it was another station, which the driver finds only at home
  await tap(app, '切换加油站')
  await rows(app).filter({ hasText: '金龙路加油站' }).first().tap()
  await tap(app, '下一步')
  await expect(field(app, '累计公里数')).toHaveValue('182630')
  await field(app, '备注').fill('补记')
  await tap(app, '确认登记')
  await says(app, '修改成功!')
  await app.wait(2000)
  await expect(rows(app).filter({ hasText: '金龙路加油站' })).toContainText('待审核')
  // The correction also has to tell user 3 that there is something to review; the newest message
  // comes first.
  expect(app.world.messages[0]).toMatchObject({ userId: '3', busId: '3702', title: '加油登记' })
  // Although another station was picked, the coordinates stay those of the original refuelling, as
  // do its day and vehicle.
  expect(refuel).toMatchObject({ ...place, remark: '补记', refuelDate, vehicleId: '602', finishCheck: '1' })
})
