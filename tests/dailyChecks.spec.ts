/*
 * Plays a driver and other staff through the screens for daily vehicle checks, protective goods
 * and the signature pad, then compares the messages on the screen with the records in `app.world`.
 * The world is shared by the test and the pages, so a test empties or changes its lists at a
 * chosen moment and later reads from them what a save has left. Several tests break the first save
 * and repeat it, because a repeated save must neither add a second record nor overwrite one that
 * is already there.
 */
import { answer, button, expect, field, hideClock, loseReply, pick, rows, says, tap, test, writeName } from './app'

/**
 * The Swedish locale writes a date as year-month-day with leading zeros, so the first seven
 * characters are the year and the month, in local time.
 */
const month = () => new Date().toLocaleDateString('sv').slice(0, 7)

test('a driver without a vehicle check today makes one on the way to the load, once', async ({ app }) => {
  const { world } = app
  world.dailyChecks = []
  await app.login('driver')
  await app.open('pageA/pages/transport/transportList')
  const load = button(app, '装货发车').first()
  await load.tap()
  await answer(app, '去检查')

  await app.screen.getByRole('switch', { name: '灯光' }).tap()
  await tap(app, '保存')
  await says(app, '请先签名!')
  await button(app, '自查自改人签名，点击添加签名').tap()
  await expect(app.screen.getByLabel('签名区域')).toBeVisible()
  // Nothing is drawn yet, so the pad refuses to finish; the same button works once a name is
  // written.
  await tap(app, '完成')
  await says(app, '没有任何绘制内容哦')
  await writeName(app)
  await tap(app, '完成')
  await expect(button(app, '自查自改人签名，重新签名')).toBeVisible()

  // The reply to the first save is lost and the user saves again. `others` being empty below
  // proves that this made one check, not two.
  await loseReply(app, '**/security/day/check/add')
  await tap(app, '保存')
  await app.settled()
  await expect(button(app, '保存')).toBeEnabled()
  await tap(app, '保存')
  await says(app, '添加成功！')
  // `check` is the object in the world itself and not a copy, so the correction at the end of the
  // test can be read from it without another lookup.
  const [check, ...others] = world.dailyChecks
  expect(others).toEqual([])
  // The one switch that was tapped belongs to the third of seven items, so only that one is 0.
  expect(check.items.map(({ isEligible }) => Number(isEligible))).toEqual([1, 1, 0, 1, 1, 1, 1])
  expect(world.files.some(({ name }) => check.signUrl.endsWith(name))).toBe(true)
  await app.wait(2000)
  // The same button now leads straight to the weighing form, without the question about the check.
  await load.tap()
  await expect(field(app, '毛重')).toBeVisible()

  // the calendar opens the check, which can be corrected
  await app.open('safetyManagement/pages/dailyInspection/index')
  // The label has the day without a leading zero: `slice(8)` takes "05" from the date and `Number`
  // makes it 5.
  await button(app, `${Number(check.checkDay.slice(8))}日，已检查`).tap()
  await tap(app, '编辑')
  await app.screen.getByLabel('存在问题').fill('左前大灯不亮')
  await tap(app, '保存')
  await says(app, '修改成功！')
  expect(check).toMatchObject({ problem: '左前大灯不亮', checkDay: expect.stringContaining(month()) })
})

test('a check that was begun yesterday evening counts for the day on which it is sent', async ({ app }) => {
  const { world } = app
  // Must be read before the list is emptied, or there is nothing left to destructure.
  const { vehicleId, vehicleCode } = world.dailyChecks.find(({ vehicleId }) => vehicleId === '601')!
  world.dailyChecks = []
  await hideClock(app)
  await app.login('driver')
  await app.open('safetyManagement/pages/dailyInspection/add', { items: { vehicleId, vehicleCode } })
  await button(app, '自查自改人签名，点击添加签名').tap()
  await writeName(app)
  await tap(app, '完成')
  await expect(button(app, '自查自改人签名，重新签名')).toBeVisible()
  // Asked in the page, because only the clock of the page is moved forward; the one of the test
  // process stays.
  const today = await app.page.evaluate(() => new Date().toLocaleDateString('sv'))
  await app.page.clock.fastForward('24:00:00')
  await tap(app, '保存')
  await says(app, '添加成功！')
  expect(world.dailyChecks).toHaveLength(1)
  // Dates written as year-month-day sort like text, so a plain string comparison tells the later
  // day.
  expect(world.dailyChecks[0].checkDay > today).toBe(true)
})

test('the check of a colleague who was faster stays as it is, and the second one is refused', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  const { world } = app
  const theirs = { ...world.dailyChecks.find(({ vehicleId }) => vehicleId === '601')!, signUrl: '/theirs.png' }
  world.dailyChecks = []
  await app.login('driver')
  const { vehicleId, vehicleCode } = theirs
  await app.open('safetyManagement/pages/dailyInspection/add', { items: { vehicleId, vehicleCode } })
  await button(app, '自查自改人签名，点击添加签名').tap()
  await writeName(app)
  await tap(app, '完成')
  // Aborted before it reaches the server, so no check of this driver exists when the colleague's
  // is put in below. `times: 1` lets the second save through.
  await app.page.route('**/security/day/check/add', route => route.abort(), { times: 1 })
  await tap(app, '保存')
  await says(app, '网络连接失败')
  world.dailyChecks = [{ ...theirs, checkDay: new Date().toLocaleDateString('sv') }]
  await field(app, '存在问题').fill('左前大灯不亮')
  await tap(app, '保存')
  await says(app, '该车辆当天已检查')
  // Neither the signature nor the problem typed by the second driver may have replaced what the
  // colleague sent.
  expect(world.dailyChecks).toMatchObject([{ signUrl: '/theirs.png', problem: theirs.problem }])
})

test('a new vehicle check can start once the vehicle of the driver is known', async ({ app }) => {
  app.world.dailyChecks = []
  let answerVehicles = () => {}
  // The promise hands out its `resolve`, so the request for vehicles hangs until the test calls
  // `answerVehicles`.
  const asked = new Promise<void>(resolve => (answerVehicles = resolve))
  await app.page.route('**/company/getCompanyVehicle', route => asked.then(() => route.continue()))
  await app.login('driver')
  await app.open('safetyManagement/pages/dailyInspection/index')
  await expect(app.screen.getByText('说明：')).toBeVisible()
  // A missing button proves something only on a drawn screen, hence the wait for the text before
  // it.
  await expect(button(app, '新增日检查')).toHaveCount(0)
  answerVehicles()
  await tap(app, '新增日检查')
  await expect(app.screen.getByText('车牌号：渝A5J861')).toBeVisible()
})

test('an employee signs once for received protective goods', async ({ app }) => {
  app.expect('CallFailed')
  const { world } = app
  const before = world.goodsReceipts.length
  await app.login('carrier')
  await app.open('safetyManagement/pages/labourProtection/index')
  await tap(app, '新增领用')
  await tap(app, '保存')
  await says(app, '请选择品名!')
  await button(app, '本人签名，点击添加签名').tap()
  await writeName(app)
  // going back after the save still shows the signature
  await tap(app, '保存')
  await answer(app, '确定')
  await app.page.goBack()
  await expect(button(app, '本人签名，重新签名')).toBeVisible()
  await pick(app, '品名').tap()
  await tap(app, '安全帽')
  await loseReply(app, '**/goods/receive/add')
  await tap(app, '保存')
  await app.settled()
  // Typed after the first save was stored. The record keeps its empty remark, as the check of
  // `remark` below shows.
  await field(app, '备注').fill('小一号')
  await tap(app, '保存')
  await answer(app, '知道了')
  await says(app, '添加成功！')
  expect(world.goodsReceipts).toHaveLength(before + 1)
  expect(world.goodsReceipts[0]).toMatchObject({
    receiver: '3',
    remark: '',
    signUrl: expect.stringContaining('.png'),
  })
  await app.wait(2000)
  await expect(rows(app).first()).toContainText('安全帽 *--件')

  // a colleague who corrects it doesn't become the receiver
  await app.login('13800000014')
  // and needs no list to keep the goods
  await app.page.route('**/dict/getByType', route => route.fulfill({ json: { code: 500, desc: '系统繁忙' } }))
  await app.open('safetyManagement/pages/labourProtection/add', { id: world.goodsReceipts[0].id })
  await field(app, '数量（件）').fill('2')
  await tap(app, '保存')
  await says(app, '修改成功！')
  // The colleague's correction changes the number, while the receiver stays the user who signed.
  expect(world.goodsReceipts[0]).toMatchObject({ receiver: '3', receiveNumber: '2' })
})

test('turning the phone keeps the whole signature and its field in view', async ({ app }) => {
  await app.login('driver')
  await app.open('safetyManagement/pages/labourProtection/add')
  await button(app, '本人签名，点击添加签名').tap()
  const pad = app.screen.getByLabel('签名区域')
  const { x, y } = (await pad.boundingBox())!
  await app.swipe([x + 60, y + 450], [x + 90, y + 500], [x + 150, y + 560], [x + 120, y + 700])
  const look = () =>
    pad.evaluate((field: HTMLCanvasElement) => {
      const { data } = field.getContext('2d')!.getImageData(0, 0, field.width, field.height)
      // Each pixel has four values and the fourth is its opacity, so `ink` counts the pixels that
      // are not fully transparent.
      return { isWide: field.width > field.height, ink: data.filter((value, i) => i % 4 === 3 && value).length }
    })
  const { ink } = await look()
  for (const isWide of [true, false]) {
    await app.page.setViewportSize(isWide ? { width: 844, height: 390 } : { width: 390, height: 844 })
    // The canvas changes its shape some time after the window does, so this is polled before the
    // ink is counted.
    await expect.poll(async () => (await look()).isWide).toBe(isWide)
    await expect(pad).toBeInViewport({ ratio: 1 })
    // With 0 digits the ratio may differ from 1 by less than 0.5, which leaves room for lines
    // drawn at another scale but not for a lost signature.
    expect((await look()).ink / ink).toBeCloseTo(1, 0)
  }
})
