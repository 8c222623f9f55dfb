/*
 * Takes orders through entry, change, price correction, splitting, passing on, dispatch,
 * cancelling and deletion, mostly as shipper or carrier. A test usually first alters the records
 * in app.world, then works through the pages, and at the end compares those records with what was
 * typed. The records are live objects: an order or trip fetched at the start shows later changes,
 * so a test that needs the old state takes a structuredClone. Late, lost or refused replies are
 * made with route handlers, which have to be in place before the page sends its request.
 */
import { assign } from '../src/utils/fields'
import {
  answer,
  type App,
  button,
  expect,
  field,
  loseReply,
  option,
  pick,
  rows,
  says,
  sheet,
  tab,
  tap,
  test,
} from './app'

/* An order, from its entry to the last signature of its trips. */

const detail = 'pageA/pages/order/orderDetail/index'
const quick = 'pageA/pages/quickOrder/index'

/**
 * The accessible name of a section's button holds its title and then a summary of what was
 * entered, so the pattern is tied to the start only.
 */
const section = (app: App, title: string) => app.screen.getByRole('button', { name: new RegExp(`^${title}`) })
/**
 * Returns the stored order itself, not a copy: assigning to it changes what the pages load next.
 * An unknown id gives undefined in spite of the exclamation mark.
 */
const orderOf = (app: App, id: string) => app.world.orders.find(order => order.id === id)!

/**
 * An action stands either on a button of its own or behind '更多操作'. isVisible looks once and
 * doesn't wait, so the menu is opened whenever the button isn't there at that moment.
 */
async function act(app: App, action: string) {
  const only = button(app, action)
  if (!(await only.isVisible())) await tap(app, '更多操作')
  await tap(app, action)
}

test('a shipper enters an order along a contract line; its price follows the goods', async ({ app }) => {
  await app.login('shipper')
  // the user loads after the form
  let tell = () => {}
  // The promise runs its function at once, so tell is already the resolver when the route below is
  // set. Until it is called, the request for the user hangs.
  const told = new Promise<void>(resolve => (tell = resolve))
  await app.page.route('**/system/user/self', route => told.then(() => route.continue()))
  await app.open(quick)
  // Pressed while the user is still unknown. Once the reply is let through, the form must answer
  // with what is missing, the carrier.
  await tap(app, '确认下单')
  tell()
  await says(app, '请选择承运方')
  await pick(app, '承运方').click()
  await option(app, '蓉通危化品物流有限公司').click()
  await pick(app, '项目名称').click()
  await option(app, '川渝沥青2026年度运输框架').click()
  await pick(app, '线路').click()
  // The line of the contract brings the price of 116 and the receiver's contact with it; neither
  // is typed in this test.
  await option(app, '泸州炼厂装车区-成都西沥青拌合站').click()
  await expect(section(app, '价格信息')).toContainText('按单价；运价116；')
  await expect(section(app, '收货信息')).toContainText('冯工 13900000012')

  await section(app, '货物信息').click()
  await pick(app, '货物名称').click()
  await option(app, 'SBS改性沥青').click()
  // With the line's price this gives the subtotal expected below: 60.5 × 116 = 7018.00.
  await field(app, '重量(吨)').fill('60.5')
  await field(app, '载具数量').fill('2')
  await tap(app, '确定')
  await tap(app, '确认下单')
  await says(app, '创建成功!')
  await app.wait(2000)
  // New orders are added at the end of the list, unlike the pick-up plans, where a later test
  // finds the new one at index 0.
  const order = app.world.orders.at(-1)!
  expect(order).toMatchObject({
    principalCompanyId: '1001',
    carryCompanyId: '2001',
    lineId: '852',
    goodsNum: '60.5',
    urgentLevel: '1126000',
    arrPodType: '2001000,2001010',
    chargeItems: [{ accountSubjectId: '13', unitPrice: '116', subtotalPrice: '7018.00' }],
    paymentWays: [{ paymentMode: '1021030', rate: '100', voucherType: '2413010' }],
  })

  await app.login('carrier')
  await app.open('pageA/pages/order/orderList/index', { orderStatus: 1 })
  // The carrier finds the new order in the first row; its code is compared next to make sure of
  // that.
  await rows(app).first().click()
  await expect(app.screen).toContainText(order.code)
  await expect(app.screen).toContainText('待执行')
})

test('a route that was chosen by mistake goes with another tap on its project; the sender of the right one names its site', async ({
  app,
}) => {
  // The lines get a sender that has a site to choose, '江北沥青码头', which the second half of the test
  // needs.
  for (const line of app.world.contracts[0].lines)
    assign(line, { senderCompanyId: '1002', senderCompanyName: '江北沥青仓储有限公司' })
  await app.login('shipper')
  await app.open(quick)
  const choose = async (label: string, name: string) => {
    await pick(app, label).click()
    await option(app, name).click()
  }
  await choose('承运方', '蓉通危化品物流有限公司')
  await choose('项目名称', '川渝沥青2026年度运输框架')
  await choose('线路', '泸州炼厂装车区-成都西沥青拌合站')
  // The same project is tapped a second time. This clears the line and the three sections that the
  // line had filled, while the project can be used again straight away.
  await choose('项目名称', '川渝沥青2026年度运输框架')
  for (const title of ['发货信息', '收货信息', '价格信息']) await expect(section(app, title)).toContainText('请填写')
  await expect(pick(app, '线路')).toContainText('请选择')

  await choose('线路', '泸州炼厂装车区-成都西沥青拌合站')
  await section(app, '发货信息').click()
  await tap(app, '江北沥青码头')
  await pick(app, '发货时间').click()
  // The first column holds the years. Counting from the current one keeps the chosen time in the
  // future whenever the test runs.
  await app.screen
    .locator('.van-picker-column')
    .first()
    .getByText(String(new Date().getFullYear() + 1))
    .click()
  // Two confirmations with the same label follow each other: this one closes the time picker, the
  // next one the section.
  await option(app, '确定').click()
  await tap(app, '确定')
  await expect(section(app, '发货信息')).toContainText('寸滩街道')
  await expect(app.screen.getByRole('switch', { name: '生成提货计划' })).toBeVisible()
})

test('a load that was offered without a contact gets one in its order, which can still be put right', async ({
  app,
}) => {
  const supply = app.world.supplies.find(({ id }) => id === '702')!
  // An empty contact is what makes the first attempt fail. The dates set below must reach the
  // order unchanged.
  assign(supply, { senderCompanyId: '1003', senderCompanyName: '巴南路安建材有限公司', senderContact: '' })
  assign(supply, { deliveryDate: '2026-01-01 08:00', arrivalDate: '2026-01-02 08:00' })
  await app.login('shipper')
  await app.open(quick, {
    detail: { id: '702', quoteId: supply.quotes[0].id, price: '185.50', carryCompanyId: '2001' },
  })
  await tap(app, '货源委托')
  await says(app, '请输入发货联系人')
  // The section is opened and confirmed twice: the second name has to replace the first, which
  // shows that the contact stays editable after it has been confirmed. The phone number is locked
  // both times.
  for (const name of ['周', '周工']) {
    await section(app, '发货信息').click()
    await expect(field(app, '手机号')).not.toBeEditable()
    await field(app, '联系人').fill(name)
    await tap(app, '确定')
  }
  await tap(app, '货源委托')
  await says(app, '创建成功!')
  expect(app.world.orders.at(-1)).toMatchObject({ senderContact: '周工', deliveryDate: '2026-01-01 08:00' })
})

test('an order without goods and with nothing loaded shows so, and is not passed on by vehicles that nobody has counted', async ({
  app,
}) => {
  // Price type '1' counts by whole vehicles, so the fee of 3000 typed below would need a number of
  // vehicles, and the order has none.
  assign(orderOf(app, '810'), { vehicleNum: '', priceType: '1' })
  // Fetches the real reply and changes two values on the way to the page; the order in app.world
  // stays as it is. Passing response along keeps the status and headers, while json replaces the
  // body.
  await app.page.route('**/order/detail', async route => {
    const response = await route.fetch()
    const { content, ...reply } = await response.json()
    await route.fulfill({ response, json: { ...reply, content: { ...content, goodsName: null, carrayPickNum: 0 } } })
  })
  await app.login('carrier')
  await app.open(detail, { orderID: '810' })
  // The heading is found by a part of its text, the code. That it also starts with DD shows that
  // nothing, such as a printed null, stands before the code.
  await expect(app.screen.getByRole('heading', { name: orderOf(app, '810').code })).toHaveText(/^DD/)
  await expect(app.screen).toContainText('装运0吨')
  await act(app, '订单转包')
  await pick(app, '新承运人').click()
  await option(app, /渝远公路运输有限公司/).click()
  await field(app, '运费').fill('3000')
  await tap(app, '提交')
  await says(app, '订单没有载具数量，不能按整车核算')
})

test('a quotation that is accepted becomes an order with a pick-up plan, and its supply is finished', async ({
  app,
}) => {
  const supply = app.world.supplies.find(({ id }) => id === '702')!
  // With this sender and address the order form offers the switch for a pick-up plan that is
  // tapped below.
  assign(supply, { senderCompanyId: '1002', senderCompanyAddressId: '501' })
  await app.login('shipper')
  await app.open('pageA/pages/supplygoods/supplygoodsDetails', { goodsID: '702' })
  await app.screen.getByRole('button', { name: /收到报价/ }).click()
  await button(app, '下单').first().click()
  await expect(section(app, '价格信息')).toContainText('运价185.50')
  await app.screen.getByRole('switch', { name: '生成提货计划' }).tap()
  await tap(app, '货源委托')
  await says(app, '创建成功!')
  await app.wait(2000)
  await expect(app.page.getByRole('alertdialog')).toContainText('请到提货计划')
  // The supply's page was opened before the order existed. Going back to it must show the new
  // state, not the one it was left in.
  await app.page.goBack()
  await expect(app.screen.getByRole('heading', { name: '货源详情' })).toBeVisible()
  await expect(app.screen).toContainText('已完成')
  expect(app.world.plans[0]).toMatchObject({ orderId: app.world.orders.at(-1)!.id })
  // The accepted quotation gets 2 and the other one 3, so no quotation stays open once the order
  // exists.
  expect(supply.quotes.map(({ success }) => success)).toEqual([2, 3])
  // The subtotal comes from the quoted price and the 120 tonnes of the supply: 185.50 × 120 =
  // 22260.00.
  expect(app.world.orders.at(-1)).toMatchObject({
    orderOrigin: 2,
    carryCompanyId: '2001',
    chargeItems: [{ unitPrice: '185.50', subtotalPrice: '22260.00' }],
  })
})

test('an order keeps its plan, site and entrance when its sender comes back after others were confirmed', async ({
  app,
}) => {
  const order = orderOf(app, '803')
  const sender = { senderCompanyId: '1002', senderCompanyName: '江北沥青仓储有限公司' }
  assign(order, { ...sender, senderCompanyAddressId: '501', senderAddressEntranceId: '5012', notice: '1' })
  // A deep copy, because saving writes to order itself; without it the last check would compare
  // the order with itself.
  const before = structuredClone(order)
  await app.login('shipper')
  await app.open(quick, { id: '803' })
  // Three rounds: another company from the list, a name that is typed in freely, and then the
  // first sender again. Each is confirmed, so the address and entrance have to survive two
  // confirmed replacements.
  for (const name of ['巴南路安建材有限公司', '河口料场', sender.senderCompanyName]) {
    await section(app, '发货信息').click()
    await pick(app, '发货方').click()
    await sheet(app).getByRole('searchbox').fill(name)
    // Gives the search time to react to the typed name before a result is tapped.
    await app.wait(500)
    await (name === '河口料场' ? tap(app, '填入') : option(app, name).click())
    await tap(app, '确定')
    await expect(section(app, '发货信息')).toContainText(name)
  }
  await tap(app, '变更订单')
  await answer(app, '是')
  await says(app, '修改成功!')
  // The address 501, the entrance 5012 and the notice must be back as they were; just the change
  // mark is new.
  expect(order).toMatchObject({ ...before, change: 1 })
})

test('a dispatcher assigns trips to vehicles and later replaces one', async ({ app }) => {
  // A function, since dispatching adds trips: an array filtered at the start would miss them.
  const trips = () => app.world.waybills.filter(({ orderId }) => orderId === '803')
  await app.login('carrier')
  // split off from another order, it also takes vehicles that aren't certified
  assign(orderOf(app, '803'), { vehicleNum: '3', orderOrigin: 3 })
  assign(
    app.world.vehicles.find(({ code }) => code === '渝A5J861')!,
    { certificationState: 0 },
  )
  await app.open(detail, { orderID: '803' })
  await act(app, '订单调度')
  await app.screen.getByRole('button', { name: /蓉通一队/ }).click()
  const vehicle = (plate: string) => app.screen.getByRole('listitem').filter({ hasText: plate })
  await vehicle('渝A5J861').locator('b').click()
  // Two taps on plus make two trips for this vehicle. With the single trip of the other one that
  // is 3 trips of 32 tonnes, hence the 96 tonnes below.
  await vehicle('渝D2K309').locator('.van-stepper__plus').click()
  await vehicle('渝D2K309').locator('.van-stepper__plus').click()
  await tap(app, '下一步')
  await field(app, '运价').fill('10')
  await tap(app, '保存')
  await expect(app.screen).toContainText('已选3辆 / 96吨')

  // The trips are stored although the page reports a failure. Confirming again must end in success
  // and still leave 3 trips, not 6.
  await loseReply(app, '**/dispatch/add')
  await tap(app, '确认调度')
  await says(app, '网络连接失败')
  await tap(app, '确认调度')
  await says(app, '调度成功')
  await app.wait(2000)
  await expect(app.screen.getByRole('heading', { name: '订单详情' })).toBeVisible()
  await expect(app.screen).toContainText('已受理')
  expect(trips()).toHaveLength(3)
  // The price of 10 is multiplied by the load of one trip: 10 × 32 = 320.00.
  expect(trips()[0].terms).toMatchObject({
    priceType: '2',
    items: [{ accountSubjectId: '13', subtotalPrice: '320.00' }],
  })

  const [first] = trips()
  // Changes the stored trip, so the page sees it as loaded when it is opened again and refuses to
  // remove it.
  first.status = 4
  await act(app, '订单调度')
  // As long as nothing differs from the stored trips there is nothing to confirm.
  await expect(button(app, '确认调度')).toBeDisabled()
  await app.screen.getByRole('button', { name: '删除渝A5J861' }).click()
  await says(app, '渝A5J861已装运，不能取消')
  // The vehicle has two trips and therefore two such buttons; one trip is removed and the other
  // has to stay.
  await app.screen.getByRole('button', { name: '删除渝D2K309' }).first().click()
  await answer(app, '确定')
  await tap(app, '继续调度')
  await app.screen.getByRole('button', { name: /泸州联运车队/ }).click()
  await vehicle('川A8M527').locator('b').click()
  await tap(app, '下一步')
  await field(app, '运价').fill('12')
  await tap(app, '保存')
  await tap(app, '确认调度')
  await says(app, '调度变更成功！')
  // A removed trip isn't deleted but kept with status 6. The loaded trip and the second one of 602
  // are untouched, and the new trip comes last.
  expect(trips().map(({ vehicleId, status }) => [vehicleId, status])).toEqual([
    ['601', 4],
    ['602', 6],
    ['602', 1],
    ['603', 1],
  ])
})

test('a change of trips that did not arrive is sent again', async ({ app }) => {
  // Leaves out cancelled trips, which have status 6. The array is filtered once but holds the live
  // records, so the last check sees their new values.
  const trips = app.world.waybills.filter(({ orderId, status }) => orderId === '801' && status !== 6)
  // trips of outside vehicles need a price, which the samples lack
  for (const vehicle of app.world.vehicles) vehicle.relationType = 1
  await app.login('carrier')
  await app.open('pageA/pages/order/newscheduling/index', { id: '801', status: 3, vehicleNum: trips.length })
  await app.screen.getByRole('button', { name: /^修改/ }).first().click()
  const load = app.screen.getByRole('spinbutton')
  // A load above the limit is put back to 35 with a message, instead of being kept until saving.
  await load.fill('40')
  await says(app, '配载量不能大于35')
  await expect(load).toHaveValue('35')
  await load.fill('31.5')
  await field(app, '运价').fill('88')
  await tap(app, '保存')
  app.expect('ERR_FAILED')
  // Here the request itself is dropped, so nothing has been stored. The second press must really
  // send the change again, not take it for done.
  await app.page.route('**/dispatch/again', route => route.abort(), { times: 1 })
  await tap(app, '确认调度')
  await says(app, '网络连接失败')
  await tap(app, '确认调度')
  await says(app, '调度变更成功！')
  // The position of the changed trip isn't assumed; it is enough that one trip has both values.
  // Trips without terms give undefined for the price.
  expect(trips.map(({ stowageNum, terms }) => [stowageNum, terms?.items.at(0)?.unitPrice])).toContainEqual([31.5, '88'])
})

test('a cancelled trip holds no place among those of an order', async ({ app }) => {
  const trips = app.world.waybills.filter(({ orderId, status }) => orderId === '801' && status !== 6)
  // Cancelled after the filter, so trips still counts it: the page is opened for the full number
  // of vehicles, shows one fewer as chosen and must let that place be filled.
  trips[0].status = 6
  await app.login('carrier')
  await app.open('pageA/pages/order/newscheduling/index', { id: '801', status: 3, vehicleNum: trips.length })
  await expect(app.screen).toContainText(`已选${trips.length - 1}辆`)
  await expect(button(app, '继续调度')).toBeEnabled()
})

test('a cancelled trip of the same vehicle does not pass for a new one that never arrived', async ({ app }) => {
  const trips = () => app.world.waybills.filter(({ orderId }) => orderId === '803')
  // The cancelled trip has the order, vehicle, load and driver of the one about to be sent. A
  // check that looked at these alone would take it for the new trip.
  const cancelled = { ...app.world.waybills[0], id: 'w1', orderId: '803', vehicleId: '601', stowageNum: 32 }
  cancelled.status = 6
  cancelled.driverUserId = app.world.vehicles.find(({ id }) => id === '601')!.driverUserId!
  app.world.waybills.push(cancelled)
  await app.login('carrier')
  await app.open('pageA/pages/vehicle/vehicleDispatchSearch', { id: '803', status: 1, vehicleNum: 1, goodsNum: 32 })
  await app.screen.getByRole('button', { name: /蓉通一队/ }).click()
  await app.screen.getByRole('listitem').filter({ hasText: '渝A5J861' }).locator('b').click()
  await tap(app, '下一步')
  await tap(app, '保存')
  app.expect('ERR_FAILED')
  // The first attempt never reaches the server. When the second is made, the only trip found is
  // the cancelled one, which must not count as success.
  await app.page.route('**/dispatch/add', route => route.abort(), { times: 1 })
  await tap(app, '确认调度')
  await says(app, '网络连接失败')
  await tap(app, '确认调度')
  await says(app, '调度成功')
  // The cancelled trip stays, and exactly one new trip stands beside it.
  expect(trips().map(({ status }) => status)).toEqual([6, 1])
})

test('a vehicle of two teams is chosen once, and for no more than 35 trips', async ({ app }) => {
  // The vehicle belongs to both teams, yet it must add up to one vehicle in the total at the end.
  app.world.vehicles.find(({ id }) => id === '603')!.teamIds = ['651', '652']
  await app.login('carrier')
  await app.open('pageA/pages/vehicle/vehicleDispatchSearch', { id: '803', status: 1, vehicleNum: 1, goodsNum: 30 })
  await app.screen.getByRole('button', { name: /蓉通一队/ }).click()
  const vehicle = app.screen.getByRole('listitem').filter({ hasText: '川A8M527' })
  await vehicle.locator('b').click()
  const trips = vehicle.getByRole('spinbutton')
  // Far more digits than a number can hold exactly; the field falls back to its upper limit of 35.
  await trips.fill('99999999999999999999')
  await expect(trips).toHaveValue('35')
  await trips.fill('1')
  await tap(app, '下一步')
  await field(app, '运价').fill('10')
  await tap(app, '保存')
  // The load shown is 32 tonnes, although the page was opened with a goods quantity of 30.
  await expect(app.screen).toContainText('已选1辆 / 32吨')
})

test('an order gets a new price, is split and passed on to another carrier', async ({ app }) => {
  await app.login('shipper')
  await app.open(detail, { orderID: '806' })
  await tap(app, '改价')
  // Three decimals are kept in the unit price: 140.125 × 120 = 16815.00. The second fee, a fixed
  // 800.00, has no unit price and must not be recalculated.
  await field(app, '运价').fill('140.125')
  let tell = () => {}
  const told = new Promise<void>(resolve => (tell = resolve))
  // Holds back the one reload of the order after saving, so the page has to know the new price
  // without it.
  await app.page.route('**/order/detail', route => told.then(() => route.continue()), { times: 1 })
  await tap(app, '保存')
  await says(app, '已修改')
  expect(orderOf(app, '806').chargeItems).toMatchObject([
    { unitPrice: '140.125', subtotalPrice: '16815.00' },
    { unitPrice: '', subtotalPrice: '800.00' },
  ])
  expect(orderOf(app, '806').paymentWays.map(({ paymentMode }) => paymentMode)).toEqual(['1021000', '1021030'])
  // whoever corrects the price at once goes on from the new one
  await tap(app, '改价')
  // The late reply arrives while the form is open and must not disturb the price in it.
  tell()
  await expect(field(app, '运价')).toHaveValue('140.125')
  await tap(app, '取消')

  await app.login('carrier')
  await app.open(detail, { orderID: '803' })
  await act(app, '订单拆分')
  // 120 is the whole order. A part has to be smaller than that, and the number of vehicles
  // likewise smaller than the order's own.
  await field(app, '拆分数量').fill('120')
  await field(app, '拆分车数').fill('1')
  await says(app, '拆分数量不能超过或等于原订单量')
  await field(app, '拆分数量').fill('40')
  await field(app, '拆分车数').fill('4')
  await tap(app, '提交')
  await says(app, '拆分车数不能超过或等于原车数')
  // What remains is 120 − 40 = 80.00 tonnes. The split makes two orders below the old one, one for
  // each part.
  await expect(app.screen).toContainText('剩余订单量：80.00吨')
  await field(app, '拆分车数').fill('2')
  await tap(app, '提交')
  await says(app, '订单拆分成功')
  expect(app.world.orders.filter(({ parentId }) => parentId === '803').map(({ goodsNum }) => goodsNum)).toEqual([
    '40',
    '80',
  ])

  await app.open(detail, { orderID: '810' })
  await act(app, '订单转包')
  await pick(app, '新承运人').click()
  await option(app, /渝远公路运输有限公司/).click()
  await field(app, '运价').fill('100')
  await tap(app, '提交')
  await says(app, '订单已转包')
  // The carrier who passes the order on, 2001, becomes the principal of the new one. The fee is
  // 100 × 120 = 12000.00.
  expect(app.world.orders.at(-1)).toMatchObject({
    parentId: '810',
    principalCompanyId: '2001',
    carryCompanyId: '2002',
    chargeItems: [{ accountSubjectId: '13', subtotalPrice: '12000.00', unitPrice: '100' }],
  })
})

/**
 * The refusal stands in the body alone: fulfill answers with HTTP status 200 unless told
 * otherwise, so the page has to look at code.
 */
const refused = { json: { code: 500, desc: '暂无权限' } }
for (const [totals, reply] of [
  ['that has no totals yet', { json: { code: 200, content: null } }],
  ['whose totals the user may not read', refused],
] as const)
  test(`an order ${totals} can be changed, and keeps the means of payment that its form does not show`, async ({
    app,
  }) => {
    const order = orderOf(app, '806')
    assign(order, { vehicleNum: '' })
    // Set to a value that the form never shows. After the change both means of payment must still
    // have it, not a default.
    order.paymentWays[0].voucherType = '2413020'
    await app.page.route('**/dispatch/batch/execute/order', route => route.fulfill(reply))
    await app.login('shipper')
    await app.open(detail, { orderID: '806' })
    await act(app, '变更订单')
    await section(app, '价格信息').click()
    await pick(app, '核算方式').click()
    // Without a number of vehicles this way of counting is refused when the section is confirmed.
    // The section stays open, and switching to a unit price gets it through: 140 × 120 = 16800.00.
    await option(app, '按整车').click()
    await tap(app, '确定')
    await says(app, '订单没有载具数量，不能按整车核算')
    await pick(app, '核算方式').click()
    await option(app, '按单价').click()
    await field(app, '运价').fill('140')
    await tap(app, '确定')
    await tap(app, '变更订单')
    await says(app, '修改成功!')
    expect(order).toMatchObject({
      priceType: '2',
      chargeItems: [{ unitPrice: '140', subtotalPrice: '16800.00' }, { subtotalPrice: '800.00' }],
      paymentWays: [{ voucherType: '2413020' }, { voucherType: '2413020' }],
    })
  })

test('an order whose sections were only looked at is sent back as it came, except its remark', async ({ app }) => {
  const order = orderOf(app, '806')
  assign(order, { goodsId: '399', vehicleNeeds: '1085999', urgentLevel: '1126099', principalCompanyId: '1001' })
  assign(order, { senderContactPhone: '023-67890000', goodsNum: '120.125', comment: '' })
  // The fee with the unit price now comes second and gets a subtotal that doesn't follow from its
  // factors: 135.5 × 120.125 would be 16276.94, not 16000. Sorting the fees or calculating them
  // anew would show in the last check.
  order.chargeItems.reverse()
  order.chargeItems[1].subtotalPrice = '16000'
  order.paymentWays = [{ paymentMode: '1021099', voucherType: '', rate: '80' }]
  const before = structuredClone(order)
  await app.login('shipper')
  await app.open(quick, { id: '806' })
  // the price can be confirmed; its shares can't be put right there
  await section(app, '价格信息').click()
  await expect(field(app, '运价')).toHaveValue('135.5')
  await tap(app, '确定')
  await section(app, '货物信息').click()
  // Waits for the section's requests, so that a list which comes late has had its chance to change
  // a value before it is confirmed.
  await app.settled()
  await tap(app, '确定')
  await field(app, '备注').fill('走环线')
  await tap(app, '变更订单')
  await says(app, '修改成功!')
  // The remark and the change mark are the only differences allowed; confirming the goods must not
  // replace a stored value.
  expect(order).toMatchObject({ ...before, comment: '走环线', change: 1 })
})

test('an order that was stored without its terms is asked for them, and what was typed comes back after an ended app', async ({
  app,
}) => {
  assign(orderOf(app, '806'), { settlementMeasuringType: '', ticket: '' })
  await app.login('shipper')
  await app.open(quick, { id: '806' })
  await section(app, '价格信息').click()
  // A missing answer on the invoice is shown as '不开票' and later stored as '0', but the way of
  // weighing has no such fallback and must be chosen.
  await expect(pick(app, '是否开票')).toContainText('不开票')
  await tap(app, '确定')
  await says(app, '请选择核算重量方式')

  await app.open(detail, { orderID: '806' })
  await tap(app, '改价')
  await field(app, '运价').fill('140')
  // The reload stands for an app that was ended. The open form and the typed price must come back
  // without another tap on '改价'.
  await app.page.reload()
  await expect(field(app, '运价')).toHaveValue('140')
  await expect(pick(app, '结算方式')).not.toContainText('请选择')
  await tap(app, '保存')
  await says(app, '请选择核算重量')
  await pick(app, '核算重量').click()
  await option(app, '按装运量计算').click()
  await tap(app, '保存')
  await says(app, '已修改')
  expect(orderOf(app, '806')).toMatchObject({ ticket: '0', settlementMeasuringType: '2' })
  // the next time, it begins with what the order has
  await app.page.reload()
  await expect(button(app, '改价')).toBeVisible()
  await expect(field(app, '运价')).toBeHidden()
})

test('looking at the load of a trip changes nothing, and a priced one gets another price without further lists', async ({
  app,
}) => {
  const trips = app.world.waybills.filter(({ orderId, status }) => orderId === '801' && status !== 6)
  // The subtotal fits the load set below: 10 × 36.5 = 365.00. That load is above the 35 to which a
  // typed one is limited, so merely opening the form must not cut it down.
  const items = [{ accountSubjectId: '13', unitPrice: '10', subtotalPrice: '365.00' }]
  const paymentModes = [{ paymentMode: '1021030', rate: '100', voucherType: '2413020' }]
  const others = { distance: '', goodsValue: '', allowLossRate: '', ticket: '1', settlementMeasuringType: '1' }
  const terms = { priceType: '2', items, paymentModes, ...others }
  for (const trip of trips) assign(trip, { stowageNum: 36.5, terms })
  await app.login('carrier')
  await app.open('pageA/pages/order/newscheduling/index', { id: '801', status: 3, vehicleNum: trips.length })
  for (const n of [0, 1]) {
    await app.screen.getByRole('button', { name: /^修改/ }).nth(n).click()
    await expect(app.screen.getByRole('spinbutton')).toHaveValue('36.5')
    await tap(app, '取消')
  }
  await expect(app.screen.getByText('配载36.5吨')).toHaveCount(trips.length)
  // Both forms were cancelled, so there is no change to send.
  await expect(button(app, '确认调度')).toBeDisabled()

  // This handler neither answers nor passes the request on, so the list of subjects never arrives.
  // The price form has to work with the terms the trip already has.
  await app.page.route('**/account/subject/list', () => {})
  await app.screen.getByRole('button', { name: /^修改/ }).first().click()
  await app.screen.getByRole('spinbutton').fill('32')
  await field(app, '运价').fill('11')
  // the phone ends the app meanwhile
  await app.page.reload()
  await expect(field(app, '运价')).toHaveValue('11')
  await tap(app, '保存')
  await tap(app, '确认调度')
  await says(app, '调度变更成功！')
  // Both values typed before the reload are in the result: 11 × 32 = 352.00. Which trip it is
  // doesn't matter.
  expect(trips.map(({ terms }) => terms?.items.at(0)?.subtotalPrice)).toContain('352.00')
})

for (const [lists, reply] of Object.entries({
  'are empty': { json: { code: 200, content: [] } },
  'are refused': refused,
}))
  test(`where the lists for a price ${lists}, it has the usual subject and payment`, async ({ app }) => {
    // Subjects and dictionary entries fail together, so the form has neither list to choose from
    // and must fall back on the subject and payment checked at the end.
    for (const path of ['**/account/subject/list', '**/dict/getByType'])
      await app.page.route(path, route => route.fulfill(reply))
    await app.login('carrier')
    await app.open('reservationQueue/pages/orderSubcontract/index', { id: '810' })
    await pick(app, '新承运人').click()
    await option(app, /渝远公路运输有限公司/).click()
    await field(app, '运价').fill('100')
    await tap(app, '提交')
    await says(app, '订单已转包')
    expect(app.world.orders.at(-1)).toMatchObject({
      chargeItems: [{ accountSubjectId: '13', unitPrice: '100', subtotalPrice: '12000.00' }],
      paymentWays: [{ paymentMode: '1021030', voucherType: '2413010', rate: '100' }],
    })
  })

test('while the carriers are late, the owners of loads do not stand in for them', async ({ app }) => {
  let release = () => {}
  const held = new Promise<void>(done => (release = done))
  await app.page.route('**/customer/list', async route => {
    // The body is a multipart form, in which line breaks separate the name of a field from its
    // value; \s+ spans them. Requests with a type that begins with 1 wait, the others go on at
    // once.
    if (/name="type"\s+1/.test(route.request().postData()!)) await held
    await route.continue()
  })
  await app.login('carrier')
  await app.open(quick)
  const refinery = option(app, '川渝沥青贸易有限公司')
  // Loads the list of owners first. It is then at hand when the carriers are asked for, which is
  // when it could wrongly be shown.
  await pick(app, '托运方').click()
  await refinery.click()
  await tab(app, '托运订单').click()
  await pick(app, '承运方').click()
  // While the carriers are held back, the sheet must show that it is loading and none of the
  // owners.
  await expect(sheet(app).getByLabel('加载中')).toBeVisible()
  await expect(refinery).toHaveCount(0)
  release()
  await expect(option(app, '渝远公路运输有限公司')).toBeVisible()
})

test('a price can be confirmed before the subjects of its fees have come', async ({ app }) => {
  let release = () => {}
  // Each call makes a new promise and points release at it, so the earlier reply has to be
  // released before the next call. times: 1 limits the delay to the next request for the list.
  const slowReplies = async () => {
    const held = new Promise<void>(done => (release = done))
    await app.page.route('**/account/subject/list', route => held.then(() => route.continue()), { times: 1 })
  }
  await app.login('shipper')
  await app.open(quick)
  await slowReplies()
  await section(app, '价格信息').click()
  await field(app, '运价').fill('140')
  // The way of settling is filled in although the subjects are still held back, so confirming
  // doesn't have to wait for them.
  await expect(pick(app, '结算方式')).toContainText('月结')
  await tap(app, '确定')
  release()
  // Checked after the late list has been let through: it must not wipe out the confirmed price.
  await expect(section(app, '价格信息')).toContainText('运价140')

  await app.login('carrier')
  await slowReplies()
  await app.open('reservationQueue/pages/orderSubcontract/index', { id: '810' })
  await pick(app, '新承运人').click()
  await option(app, /渝远公路运输有限公司/).click()
  await field(app, '运价').fill('100')
  // Submitted while the list is still missing. The order has to be passed on once it arrives,
  // without a second tap.
  await tap(app, '提交')
  release()
  await says(app, '订单已转包')
})

test('an order is cancelled and deleted, and disappears from the list', async ({ app }) => {
  const { code } = orderOf(app, '803')
  await app.login('shipper')
  await app.open('pageA/pages/order/orderList/index')
  await rows(app).filter({ hasText: '青白江' }).first().click()
  // Makes sure that the first matching row was order 803, since the records are checked by that
  // id.
  await expect(app.screen).toContainText(code)
  await act(app, '取消订单')
  await answer(app, '是')
  await says(app, '订单已取消')
  // the only action left stands on a button of its own, once the sheet has closed
  await expect(button(app, '删除订单')).toHaveCount(1)
  await tap(app, '删除订单')
  await answer(app, '是')
  await says(app, '订单已删除')
  await app.wait(2000)
  await expect(app.screen.getByRole('heading', { name: '物流订单' })).toBeVisible()
  // The order is only marked as deleted and stays in app.world, so the list has to leave it out.
  // Two rows matched '青白江' before, one is left.
  expect(orderOf(app, '803').deleted).toBe(true)
  await expect(rows(app).filter({ hasText: '青白江' })).toHaveCount(1)
})

test('a found order follows what happens to it', async ({ app }) => {
  await app.login('shipper')
  await app.open('pageA/pages/search/index')
  await app.screen.getByRole('searchbox').fill(orderOf(app, '803').code)
  await app.screen.getByRole('searchbox').press('Enter')
  await rows(app).first().click()
  await act(app, '取消订单')
  await answer(app, '是')
  await says(app, '订单已取消')
  // The search isn't repeated: the result that was found earlier must show the new state by
  // itself.
  await app.page.goBack()
  await expect(rows(app).first()).toContainText('已取消')
})
