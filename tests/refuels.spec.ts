/*
 * Drives the screens on which stations are chosen and refuellings are listed, reviewed, deleted
 * and registered, through the helpers of `./app`. A test logs in, opens one or more screens, acts
 * on them as a user would, and then compares both what is shown and what `app.world` holds.
 * `app.world` is the state behind the screens: some tests change it before a screen opens, and
 * many read it afterwards to see what was really saved. Requests that should fail, hang or lose
 * their reply are set up before the step that sends them. The chooser is opened with `ask`
 * instead, and `answerOf` gives what it hands back to its caller.
 */
import {
  answer,
  answerOf,
  type App,
  ask,
  button,
  expect,
  field,
  hold,
  loseReply,
  option,
  pick,
  rows,
  says,
  suggest,
  takePoint,
  tap,
  test,
} from './app'

/* A company registers and reviews refuellings. */

const list = 'pageA/pages/oilingRecord/index'
const detail = 'reservationQueue/pages/refuelingDetails/index'
const registration = 'pageA/pages/refuelingRegistration/index'
const chooser = 'reservationQueue/pages/gas_station/index'

/**
 * The pause comes before `settled`, because straight after typing a delayed search may not have
 * begun, and there would be nothing to wait for yet.
 */
async function searchFor(app: App, text: string) {
  await app.screen.getByRole('searchbox').fill(text)
  await app.wait(500)
  await app.settled()
}

test.describe('the station chooser', () => {
  test('offers the stations on the map around the phone, or around another point', async ({ app }) => {
    await ask(app, chooser, { type: 1 }, 'carrier')
    await expect(rows(app).first()).toContainText('金龙路加油站')
    await expect(rows(app).first()).toContainText('距离1330m')
    // tapping a picture only opens it
    await tap(app, '查看人和加油站照片')
    await expect(app.page.getByRole('dialog')).toBeVisible()
    await app.page.goBack()
    // The picture lies inside the row, and a tap on the row chooses its station. That the rows
    // still show afterwards proves that the tap went no further than the picture.
    await rows(app).first().locator('img').tap()
    await expect(rows(app).first()).toBeVisible()

    await searchFor(app, '加气站')
    await expect(rows(app)).toHaveCount(2)
    await tap(app, '重庆市渝北区龙溪街道金龙路139号')
    // The search for 加气站 outlives the move to another point. Around the new point it finds
    // nothing, and only when the text is cleared do the other stations there, such as 簇桥加油站,
    // appear.
    await takePoint(app, '武侯物流园')
    await expect(app.screen.getByText('附近没有加油站')).toBeVisible()
    await searchFor(app, '')
    await rows(app).filter({ hasText: '簇桥加油站' }).tap()
    expect(await answerOf(app)).toMatchObject({
      petrolStation: '簇桥加油站',
      stationAddress: '簇桥街道铁佛路77号',
      stationUrl: expect.stringContaining('default_gasImg'),
      stationBrandCode: '010100',
      stationType: 1,
      siId: '',
    })
  })

  test('offers only the stations of the platform when the driver pays there with a code', async ({ app }) => {
    await ask(app, chooser, { type: 3 }, 'driver')
    const station = rows(app).filter({ hasText: 'Dravik撬装' }).first()
    await expect(station).toContainText('6.98元/升')
    await station.tap()
    // The reverse of a station from the map: one of the platform has an `siId` and `stationType` 2
    // but no brand code, while one from the map has `stationType` 1, a brand code and an empty
    // `siId`.
    expect(await answerOf(app)).toMatchObject({
      siId: '1601',
      stationType: 2,
      stationBrandCode: '',
      distance: '9.55Km',
    })
  })

  test("doesn't wait for the name of the place, which only helps", async ({ app }) => {
    // The handler neither continues nor answers the request, so it hangs for the whole test. The
    // stations must come all the same, and the button for the place keeps its general label.
    await app.page.route('**/v3/geocode/regeo*', () => {})
    await ask(app, chooser, { type: 3 }, 'driver')
    await expect(rows(app)).not.toHaveCount(0)
    await expect(button(app, '选择位置')).toBeVisible()
  })

  test('can be loaded again after the map service has failed', async ({ app }) => {
    for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
    // With `times: 1` the route gives way after one failure, so the retry reaches the normal
    // reply.
    await app.page.route('**/v5/place/around*', route => route.abort(), { times: 1 })
    await ask(app, chooser, { type: 2 }, 'carrier')
    await tap(app, '加载失败，点击重试')
    await expect(rows(app)).not.toHaveCount(0)
  })
})

/**
 * Looks the record up afresh at each call, so a test sees the present state. The `!` is only for
 * the type: after a deletion the result is undefined, which the test of the long press relies on.
 */
const refuelOf = (app: App, id: string) => app.world.refuels.find(refuel => refuel.id === id)!

test('the company reviews its refuellings in the list, and each review starts with an empty form', async ({ app }) => {
  await app.login('carrier')
  await app.open(list)
  await app.screen.getByRole('tab', { name: '待审核' }).tap()
  await app.settled()
  // These are locators by position, looked up again at each use. They keep pointing at the same
  // refuellings because a reviewed one stays in its place under this tab and merely shows its new
  // state.
  const [first, second, byCode] = [0, 1, 2].map(n => rows(app).nth(n))
  await expect(byCode).toContainText('Dravik加油')
  // A refuelling paid on the platform waits in the same tab, but the company gets no button to
  // review it.
  await expect(byCode.getByRole('button')).toHaveCount(0)

  await second.getByRole('button', { name: '业务审核' }).tap()
  await app.screen.getByRole('radio', { name: '拒绝' }).tap()
  await tap(app, '确定')
  await says(app, '请输入备注')
  await tap(app, '关闭')
  await first.getByRole('button', { name: '业务审核' }).tap()
  // The form of the other row was closed with 拒绝 chosen. Were that choice kept, this review would
  // start as a refusal, so the default 通过 has to be back.
  await expect(app.screen.getByRole('radio', { name: '通过' })).toBeChecked()
  await tap(app, '确定')
  await says(app, '已审批')
  // the refuelling has made a claim, so its review can't be taken back
  await expect(first).toContainText('已通过')
  await expect(first.getByRole('button')).toHaveCount(0)
  expect(refuelOf(app, '3701').finishCheckId).toBeTruthy()
  // Status 1 is still awaiting review: the refusal without a remark was stopped in the form and
  // changed nothing.
  expect(refuelOf(app, '3702').auditStatus).toBe(1)

  await second.getByRole('button', { name: '业务审核' }).tap()
  await app.screen.getByRole('radio', { name: '拒绝' }).tap()
  await field(app, '备注').fill('小票不清楚')
  await tap(app, '确定')
  await expect(second).toContainText('未通过')
  // The remark must reach the user as part of the message. The newest message stands first, hence
  // index 0 below.
  const refusal = { userId: '4', busId: '3702', content: expect.stringContaining('小票不清楚') }
  expect(app.world.messages[0]).toMatchObject(refusal)
  // A refusal makes no claim, so unlike a pass it can be taken back, and the status returns from
  // refused to 1.
  await second.getByRole('button', { name: '撤销审核' }).tap()
  await answer(app, '是')
  await says(app, '撤销成功')
  await expect(second).toContainText('待审核')
  expect(refuelOf(app, '3702').auditStatus).toBe(1)
})

test('a long press deletes a refuelling that has not passed', async ({ app }) => {
  await app.login('driver')
  await app.open(list)
  const passed = rows(app).filter({ hasText: '已通过' })
  await hold(app, passed)
  await says(app, '已审核的加油记录不能删除')
  // Counted after the refused attempt and just before the real one, so the difference of one
  // belongs to this deletion alone.
  const count = await rows(app).count()
  await hold(app, rows(app).first())
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(count - 1)
  expect(refuelOf(app, '3701')).toBeUndefined()
})

test('filters narrow the list, and pulling down clears them but keeps the tab', async ({ app }) => {
  await app.login('carrier')
  await app.open(list)
  await tap(app, '类型')
  await tap(app, '油卡加油')
  await expect(rows(app)).toHaveCount(2)
  await tap(app, '更多')
  await field(app, '绑定司机').fill('刘德明')
  await tap(app, '确定')
  await expect(rows(app)).toHaveCount(1)
  await app.screen.getByRole('tab', { name: '已通过' }).tap()
  await app.settled()
  // The three points drag down from y = 200 to y = 600 at the same x, which pulls the list far
  // enough to reload it.
  await app.swipe([200, 250], [200, 400], [200, 600])
  await expect(rows(app)).toHaveCount(2)
  await expect(button(app, '类型')).toBeVisible()
})

test('a refuelling is reviewed once even if the reply is lost, and opens its waybill and claim', async ({ app }) => {
  await app.login('carrier')
  // The list lies under the detail, so that the end of the test can see whether the row took over
  // the review made above it.
  await app.openAll([[list], [detail, { id: '3701' }]])
  await tap(app, '审核')
  // The review reaches the backend and only its reply is lost, so the screen can't know that it
  // has worked. The second 确定 must find the review done and not make another.
  await loseReply(app, '**/maintenance/refuel/audit')
  await tap(app, '确定')
  await app.settled()
  app.expect('CallFailed')
  await tap(app, '确定')
  await says(app, '已审核')
  await expect(button(app, '撤销审核')).toBeHidden()
  await expect(button(app, '删除')).toBeHidden()
  // Read only now, because the claim and its id come into being with the review.
  const { finishCheckId } = refuelOf(app, '3701')
  await tap(app, app.world.finishChecks.find(({ id }) => id === finishCheckId)!.code!)
  await expect(app.screen.getByRole('heading', { name: '报销详情' })).toBeVisible()
  await app.close()
  await tap(app, app.world.waybills.find(({ id }) => id === '908')!.code)
  await expect(app.screen.getByRole('tab', { name: '运单详情' })).toBeVisible()
  // Closes the waybill; the next call closes the detail, which leaves the list.
  await app.close()
  await app.close()
  await expect(rows(app).first()).toContainText('已通过')
})

test('a missing sensor reading shows as two dashes, and deleting a refuelling closes its detail', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  // Only the sensor reading fails. The rest of the detail must load and stay usable, as the
  // deletion below shows.
  await app.page.route('**/refuel/feel/detail', route => route.abort())
  await app.login('driver')
  await app.openAll([[list], [detail, { id: '3702' }]])
  await expect(app.screen.getByText('油感油耗：--')).toBeVisible()
  await expect(button(app, '审核')).toBeHidden()
  await tap(app, '删除')
  await answer(app, '是')
  await says(app, '删除成功')
  // The detail closes by itself some time after the message, and the rows of the list can be
  // counted only then.
  await app.wait(2000)
  await expect(rows(app)).toHaveCount(3)
})

/**
 * A regular expression serves for options of which only a part is known, such as the last digits
 * of a card.
 */
async function choose(app: App, label: string, name: string | RegExp) {
  await pick(app, label).tap()
  await option(app, name).tap()
}
/**
 * Fills what a registration needs apart from vehicle, driver and card. The time is the one the
 * picker proposes, and the station is the first that the chooser offers. The chooser opens over
 * the form, so `rows` means its rows until one is tapped.
 */
async function fillIn(app: App) {
  await pick(app, '加油时间').tap()
  await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await pick(app, '加油站').tap()
  await rows(app).first().tap()
  const typed = { '加油量(L)': '10.5', '单价(元/L)': '7.21', 累计公里数: '182900', 累计耗油量: '61300' }
  for (const [label, text] of Object.entries(typed)) await field(app, label).fill(text)
}

test('the company registers a refuelling by card once, and corrects it', async ({ app }) => {
  await app.login('carrier')
  await app.open(list)
  await tap(app, '加油登记')
  await tap(app, '确认登记')
  await says(app, '请选择车牌号')
  await suggest(app, '车牌号', '渝A5J861')
  await expect(field(app, '驾驶员')).toHaveValue('张建国')
  await expect(field(app, '油卡余额')).toHaveValue('3260')
  await fillIn(app)
  // 10.5 × 7.21 = 75.705, and the half cent is rounded up to 75.71. The discount of 0.71 then
  // leaves 75.00, with both decimals kept.
  await expect(field(app, '实付金额(元)')).toHaveValue('75.71')
  await field(app, '优惠金额').fill('.71')
  await expect(field(app, '优惠金额')).toHaveValue('0.71')
  await expect(field(app, '实付金额(元)')).toHaveValue('75.00')

  // another way of refuelling clears the fields for cash, and another vehicle changes the card
  await choose(app, '加油方式', '现金加油')
  await expect(pick(app, '开票方式')).toHaveText(/电子发票/)
  await app.screen.getByRole('switch', { name: '生成报账单' }).tap()
  await suggest(app, '车牌号', '渝D2K309')
  await choose(app, '加油方式', '油卡加油')
  await expect(pick(app, '油卡编号')).toHaveText(/8804/)

  const before = app.world.refuels.length
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await loseReply(app, '**/maintenance/refuel/add')
  await tap(app, '确认登记')
  await app.settled()
  // Typed between the two tries to tell them apart: the saved record has an empty `oliGunNum`, so
  // it is that of the first try.
  await field(app, '枪号').fill('5')
  await tap(app, '确认登记')
  // the first try has added it, and stays as it was
  await answer(app, '知道了')
  await says(app, '添加成功!')
  expect(app.world.refuels).toHaveLength(before + 1)
  // What `fillIn` entered has survived the changes of vehicle and of the way of refuelling, while
  // driver and card belong to the second vehicle. The three amounts fit together: 75.71 less 0.71
  // is 75.00.
  expect(app.world.refuels[0]).toMatchObject({
    way: '2',
    payWay: '2',
    ticketWay: '3',
    finishCheck: '1',
    fill: '2',
    fuelCardId: '3604',
    oliGunNum: '',
    vehicleCode: '渝D2K309',
    driverName: '刘德明',
    petrolStation: '金龙路加油站',
    stationBrandCode: '010100',
    expectedPrice: '75.71',
    salePrice: '0.71',
    price: '75.00',
    receiptUrlList: '',
  })

  await app.wait(2000)
  await rows(app).first().click()
  await tap(app, '修改')
  await expect(app.screen.getByText('渝D2K309')).toBeVisible()
  // The wait has to begin before the tap that opens the file chooser, or the event could pass
  // unseen. It is therefore not awaited here but two lines below.
  const chooser = app.page.waitForEvent('filechooser')
  await button(app, '点击上传').first().tap()
  await (await chooser).setFiles('tests/samples/vehicle-license.jpg')
  await app.settled()
  await tap(app, '确认修改')
  await says(app, '修改成功!')
  await app.wait(2000)
  await expect(button(app, '查看照片')).toHaveCount(1)
})

test('a plate that is typed whole brings driver and card, which show before anything is sent and come back', async ({
  app,
}) => {
  const before = app.world.refuels.length
  await app.login('carrier')
  await app.open(registration)
  await fillIn(app)
  await field(app, '车牌号').fill('渝a5j861')
  // This tap leaves the plate field and so turns the text, in whatever case it was typed, into a
  // vehicle with driver and card. As the user hasn't seen these yet, nothing is sent until a
  // second tap.
  await tap(app, '确认登记')
  await says(app, '请确认油卡编号')
  expect(app.world.refuels).toHaveLength(before)
  await expect(field(app, '驾驶员')).toHaveValue('张建国')
  await choose(app, '油卡编号', /8803$/)
  await suggest(app, '车牌号', '渝D2K309')
  await expect(pick(app, '油卡编号')).toContainText('8804')
  // Back at the first vehicle, the card chosen for it returns: the saved id is 3603, that of the
  // card ending in 8803.
  await suggest(app, '车牌号', '渝A5J861')
  await tap(app, '确认登记')
  await says(app, '添加成功!')
  expect(app.world.refuels[0]).toMatchObject({ vehicleId: '601', driverId: '4001', fuelCardId: '3603' })
})

test('drivers with the same name are told apart by phone number, and only another vehicle clears the trip', async ({
  app,
}) => {
  const trip = app.world.waybills.find(({ id }) => id === '908')!
  // The trip is moved to today before the form opens, so that it is recent enough to be offered.
  trip.dispatcheTime = `${new Date().toISOString().slice(0, 10)} 00:00:00`
  // Gives two drivers one name, so the name alone no longer decides and the suggestions have to be
  // told apart by phone number.
  app.world.people.find(({ driverId }) => driverId === '4002')!.name = '张建国'
  await app.login('carrier')
  await app.open(registration)
  await suggest(app, '车牌号', '渝A5J861')
  await pick(app, '关联运单号').tap()
  await rows(app).filter({ hasText: trip.code }).tap()
  await expect(pick(app, '关联运单号')).toContainText(trip.code)
  // taken once more, the trip brings back the plate that was emptied
  await field(app, '车牌号').fill('')
  await field(app, '枪号').tap()
  await pick(app, '关联运单号').tap()
  await rows(app).filter({ hasText: trip.code }).tap()
  await expect(field(app, '车牌号')).toHaveValue('渝A5J861')
  await field(app, '驾驶员').fill('张建国')
  await app.wait(100)
  await app.screen.getByRole('listitem').getByRole('button', { name: '13800000006' }).tap()
  // the chosen vehicle stays
  await expect(field(app, '车牌号')).toHaveValue('渝A5J861')
  await expect(pick(app, '关联运单号')).toContainText(trip.code)
  await suggest(app, '车牌号', '渝D2K309')
  await expect(pick(app, '关联运单号')).toContainText('请选择')
  await expect(field(app, '驾驶员')).toHaveValue('张建国')
})

test('of a passed refuelling only the readings and photos can be changed, once it has loaded', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  // what is missing in a locked row stops nobody
  refuelOf(app, '3704').ticketWay = ''
  await app.login('carrier')
  await app.page.route('**/maintenance/refuel/detail', route => route.abort(), { times: 1 })
  await app.open(registration, { id: '3704', type: 'update' })
  // Until the record has loaded, the form is empty, and saving it would overwrite the refuelling
  // with blanks.
  await expect(button(app, '确认修改')).toBeDisabled()
  await tap(app, '加载失败，点击重试')
  await expect(field(app, '单价(元/L)')).not.toBeEditable()
  // A count of zero also holds while photos are still loading, so the check below means something
  // only after this.
  await app.settled()
  await expect(button(app, '点击上传')).toHaveCount(0)
  await field(app, '累计公里数').fill('182700')
  await tap(app, '删除照片')
  await answer(app, '确定')
  await tap(app, '确认修改')
  await says(app, '修改成功!')
  // Mileage and photo have changed, while price, card and the passed status, 2, are as before: a
  // correction doesn't send the refuelling back to review.
  expect(refuelOf(app, '3704')).toMatchObject({
    totalKil: '182700',
    receiptUrlList: '',
    price: '850.00',
    fuelCardId: '3604',
    auditStatus: 2,
  })
})

test('a plate that was typed before its list has come chooses among its own trips', async ({ app }) => {
  let reply = () => {}
  // The function given to a promise runs at once, so `reply` is set before the route below can
  // need it. Requests for the company's vehicles then hang until `reply()` is called.
  const held = new Promise<void>(resolve => (reply = resolve))
  await app.page.route('**/transport/vehicle/company/*', route => held.then(() => route.continue()))
  await app.login('carrier')
  await app.open(registration)
  await field(app, '车牌号').fill('渝D2K309')
  await pick(app, '关联运单号').tap()
  await expect(field(app, '车牌号')).not.toBeFocused()
  reply()
  // This check comes first because the next one, that no other plate is listed, would also hold
  // for an empty list.
  await expect(rows(app).filter({ hasText: '渝D2K309' })).not.toHaveCount(0)
  await expect(rows(app).filter({ hasNotText: '渝D2K309' })).toHaveCount(0)
  await rows(app).first().tap()
  await expect(field(app, '车牌号')).toHaveValue('渝D2K309')
  await expect(pick(app, '关联运单号')).toContainText('YD')
})
