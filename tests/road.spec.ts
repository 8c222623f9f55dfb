/*
 * Plays shipper, carrier, driver and approver in turn, each by a fresh login on the same page. The
 * record of the load lives in the world of the back-end, which afterEach keeps and goOn hands to
 * the next test. What one user enters is looked up by the next in their lists or messages, so
 * weights, plate and queue number have to agree across the tests. Locators such as newest are
 * resolved at each use and follow the screen that is open.
 */
import { places } from '../backend/world/places'
import type { World } from '../backend/world/world'
import {
  answer,
  type App,
  button,
  expect,
  field,
  photo,
  pick,
  rows,
  says,
  scanPicture,
  sign,
  takePoint,
  tap,
  test,
  writeName,
} from './app'

/*
 * One load from the offer to the paid costs, in the hands of all its users: on one phone, with one login after another,
 * through the home tab, the workbench and the messages. Each test continues the one before, so they only run together.
 */
test.describe.configure({ mode: 'serial' })

let world: World
// Keeps the state that the test has left behind. If a test fails, serial mode skips the rest, so
// no later test goes on from a half-finished load.
test.afterEach(({ app }) => {
  world = app.world
})
/**
 * Must run before the first login of a test, otherwise the screens would show a world without this
 * load. The first test leaves it out and starts from its own world.
 */
const goOn = ({ backend }: App) => (backend.world = world)

const driver = '13800000006'
const plate = '渝D2K309'
const store = '涪陵沥青储备库'

const turnTo = (app: App, tab: string) => app.page.getByRole('navigation').getByRole('button', { name: tab }).tap()
/** Opens the workbench, because the home tab has some of its functions, too. */
async function turnToBench(app: App) {
  await turnTo(app, '工作台')
  await expect(app.screen.getByRole('heading', { name: '工作台' })).toBeVisible()
}
/** The newest record on the home tab, which belongs to this load. */
const newest = (app: App) => rows(app).first()
/**
 * Several messages can have the same title, such as those of earlier records, so the first one is
 * taken.
 */
async function openMessage(app: App, title: string) {
  await turnTo(app, '消息')
  await app.screen.getByRole('tab', { name: '消息' }).tap()
  await rows(app).filter({ hasText: title }).first().tap()
}
/**
 * The pattern is tied only to the start of the name, because the button goes on with the values
 * entered so far, for example 价格信息 followed by 运价172.5. The title goes into the pattern unescaped
 * and must not contain special characters.
 */
const section = (app: App, title: string) => app.screen.getByRole('button', { name: new RegExp(`^${title}`) })
/**
 * Looks only inside the open dialog, because the form beneath can have a button with the same
 * name, such as 确定. The exact match keeps out longer names that contain it.
 */
const option = (app: App, name: string) => app.screen.getByRole('dialog').getByRole('button', { name, exact: true })

async function choose(app: App, label: string, name: string) {
  await pick(app, label).tap()
  await option(app, name).tap()
}
/**
 * Confirms the wheels as they open, without turning them.
 */
async function takeNow(app: App, label: string) {
  await pick(app, label).tap()
  await option(app, '确定').tap()
}
/** Sets the wheels of a date to a later year. */
async function takeMoment(app: App, label: string, years: number) {
  await pick(app, label).tap()
  const year = app.screen.locator('.van-picker-column').first()
  await year.getByText(String(new Date().getFullYear() + years)).tap()
  await option(app, '确定').tap()
}

test('a shipper offers a load; the carrier whose price is taken sends a vehicle', async ({ app }) => {
  await app.login('siteShipper')
  await turnToBench(app)
  await tap(app, '发布货源')
  await section(app, '发货信息').tap()
  await choose(app, '发货方', '江北沥青仓储有限公司')
  await tap(app, store)
  await takeMoment(app, '发货时间', 1)
  await tap(app, '确定')
  await section(app, '收货信息').tap()
  await choose(app, '收货方', '成都西沥青拌合站')
  await field(app, '地址名称').fill('成都西沥青拌合站')
  await takeMoment(app, '收货时间', 2)
  await tap(app, '确定')
  await section(app, '货物信息').tap()
  await choose(app, '货物名称', 'SBS改性沥青')
  await field(app, '重量(吨)').fill('30')
  await field(app, '载具数量').fill('1')
  await tap(app, '确定')
  await section(app, '价格信息').tap()
  await field(app, '最高价').fill('180')
  await tap(app, '确定')
  await tap(app, '发布货源')
  await says(app, '发布成功!')

  await app.login('carrier')
  await expect(newest(app)).toContainText(store)
  await newest(app).tap()
  await tap(app, '向上报价')
  // The price stays below the maximum of 180 set by the shipper, and has to come back as 运价172.5
  // when the shipper places the order.
  await field(app, '单价').fill('172.5')
  await tap(app, '提交')
  await says(app, '操作成功!')

  await app.login('siteShipper')
  await newest(app).tap()
  // Waits for a 1 behind the label, so the shipper goes on only when the offer of the carrier is
  // counted.
  await app.screen.getByRole('button', { name: /收到报价.*1/ }).tap()
  await tap(app, '下单')
  await expect(section(app, '价格信息')).toContainText('运价172.5')
  await tap(app, '货源委托')
  await says(app, '创建成功!')

  await app.login('carrier')
  await app.screen.getByRole('tab', { name: '最新订单' }).tap()
  await expect(newest(app)).toContainText('待执行')
  await newest(app).tap()
  await tap(app, '更多操作')
  await tap(app, '订单调度')
  await app.screen.getByRole('button', { name: /蓉通一队/ }).tap()
  // Picks the vehicle by its plate. The later tests find the load in the lists of the site by the
  // same plate.
  await app.screen.getByRole('listitem').filter({ hasText: plate }).locator('b').tap()
  await tap(app, '下一步')
  await tap(app, '保存')
  await tap(app, '确认调度')
  await says(app, '调度成功')
  await app.wait(2000)
  await expect(app.screen).toContainText('已受理')
  await expect(app.screen).toContainText(plate)
})

test('the driver checks the vehicle and queues; the site calls, checks and weighs it', async ({ app }) => {
  goOn(app)
  const queueCard = app.screen.locator('section').getByRole('button')
  // Set before the login, so that the position is already that of the store when the driver's
  // screens ask for it.
  await app.page.context().setGeolocation(places.store)
  await app.login(driver)
  // the driver first gives up a place in another queue
  await queueCard.filter({ hasText: '排队中' }).tap()
  await tap(app, '取消排队')
  await answer(app, '确定')
  await turnTo(app, '消息')
  await rows(app).filter({ hasText: '您有新的运单待接单' }).first().tap()
  await tap(app, '确认接单')
  await answer(app, '是')
  await says(app, '已接单')
  await app.wait(2000)
  await answer(app, '去检查')
  await tap(app, '自查自改人签名，点击添加签名')
  await writeName(app)
  await tap(app, '完成')
  await tap(app, '保存')
  await says(app, '添加成功！')
  await app.wait(2000)
  await tap(app, '我要排队')
  await app.screen.getByRole('radio', { name: '现场排队' }).tap()
  await app.screen.getByRole('checkbox', { name: '我已阅读上述入场须知' }).tap()
  await tap(app, '排队取号')
  // The number matters later: A094 is still ahead in this queue, so the site has to call twice
  // before it is this driver's turn.
  await expect(app.screen).toContainText('您的号码：A095')

  await app.login('siteShipper')
  await turnToBench(app)
  await tap(app, '安全检查')
  // Resolved anew at each use, so the same locator finds the row before the check and again with
  // 已安检 after it.
  const vehicle = rows(app).filter({ hasText: plate })
  await vehicle.getByRole('button', { name: plate }).tap()
  await tap(app, '安全检查')
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(vehicle).toContainText('已安检')
  await app.close()
  // Used three times, because closing the duty screen leads back to the choice of the point. Only
  // the first choice is followed by a question to confirm.
  const goOnDuty = () => rows(app).filter({ hasText: store }).getByRole('button', { name: '选择该点' }).tap()
  await app.screen.getByText('磅房值守').tap()
  await goOnDuty()
  await answer(app, '确定')
  await tap(app, '一键呼号')
  await expect(app.page.getByRole('alertdialog', { name: '呼叫成功' })).toContainText('A094')
  await app.wait(3000)
  await app.close()
  await goOnDuty()
  // The first call went to A094; this one reaches A095, the number drawn by the driver above.
  await tap(app, '一键呼号')
  await expect(app.page.getByRole('alertdialog', { name: '呼叫成功' })).toContainText('A095')

  await app.login(driver)
  await queueCard.filter({ hasText: '已呼号' }).tap()
  await expect(app.screen).toContainText('请入场，出示二维码过磅装卸货')
  // Photographs the code from the driver's screen. The picture outlives the change of login and is
  // what the staff scan below, so the test covers both the drawing and the reading of the code.
  const ticket = await app.screen.getByRole('img', { name: '二维码' }).screenshot()

  await app.login('siteShipper')
  await turnToBench(app)
  await app.screen.getByText('磅房值守').tap()
  await goOnDuty()
  await app.screen.getByRole('tab', { name: '已呼号' }).tap()
  await tap(app, '扫码装车')
  await scanPicture(app, ticket, 'image/png')
  await tap(app, '装车发货')
  // The net weight follows from these two: 45.62 - 15.36 = 30.26 tons. The driver finds it filled
  // in as 30.260 at departure.
  await field(app, '皮重').fill('15.36')
  await field(app, '毛重').fill('45.62')
  await field(app, '磅单号').fill('BD7')
  await tap(app, '提交')
  await says(app, '提交成功!')
  await app.wait(2000)
  await answer(app, '是')
  await sign(app)
  await expect(button(app, '扫码装车')).toBeVisible()
})

test('the load departs and arrives; its paper receipt travels back', async ({ app }) => {
  goOn(app)
  await app.page.context().setGeolocation(places.store)
  await app.login(driver)
  await newest(app).getByText('已排队').tap()
  await tap(app, '去签署')
  // The bill is a page of its own inside a frame, so its buttons have to be looked up there and
  // not on the screen.
  const bill = app.screen.frameLocator('iframe')
  await bill.getByRole('link', { name: '下一步' }).click()
  await bill.getByRole('button', { name: '人脸验证' }).click()
  await bill.getByRole('button', { name: '开始验证' }).click()
  await bill.getByRole('button', { name: '确认签署' }).click()
  await tap(app, '装货发车')
  // Nobody has typed this value here: it comes from the weighing by the site in the test before.
  await expect(field(app, '净重')).toHaveValue('30.260')
  await photo(app, '点击上传', 'transport-certificate.jpg')
  await tap(app, '确定')
  await says(app, '提货成功')
  await app.wait(3000)
  await expect(app.screen).toContainText('装运：30.26')

  // Moves the phone to the destination before the driver logs in again to sign for the unloading.
  await app.page.context().setGeolocation(places.chengduMix)
  await app.login(driver)
  await newest(app).getByRole('button', { name: '卸货签收' }).tap()
  await field(app, '皮重').fill('15.36')
  // Gives 45.6 - 15.36 = 30.24 tons, slightly less than the 30.26 loaded; the receipt is accepted
  // with this difference.
  await field(app, '毛重').fill('45.6')
  await photo(app, '点击上传', 'transport-certificate.jpg')
  await tap(app, '确定')
  await says(app, '签收成功!')

  await app.login('carrier')
  await openMessage(app, '运单已签收')
  await tap(app, '业务审核')
  await tap(app, '确定')
  await says(app, '已审核')
  // From here the paper receipt passes through its stations: collected and posted by the carrier,
  // then received and handed out by the shipper. Each step is offered only to the record left by
  // the step before.
  await tap(app, '回收登记')
  await takeNow(app, '回收时间')
  await tap(app, '确定')
  await says(app, '回收成功')

  await app.login('carrier')
  await turnToBench(app)
  await tap(app, '回单管理')
  await app.screen.getByRole('tab', { name: '待寄出' }).tap()
  await newest(app).getByRole('button', { name: '邮寄登记' }).tap()
  await takeNow(app, '邮寄时间')
  await choose(app, '快递公司', '山城快递')
  await field(app, '快递单号').fill('SC7788')
  await button(app, '常用地址').first().tap()
  await newest(app).tap()
  await field(app, '收件人').fill('陈志远')
  await field(app, '联系电话').last().fill('13800000002')
  await pick(app, '收件地址').tap()
  await takePoint(app, '江北沥青码头')
  await tap(app, '确定')
  await says(app, '已寄出')

  await app.login('siteShipper')
  await openMessage(app, '回单待接收')
  for (const [step, said] of [
    ['接收登记', '接收成功'],
    ['发放登记', '发放成功'],
  ]) {
    await tap(app, step)
    // The label of the time field derives from the name of the step: 接收登记 becomes 接收时间, and 发放登记
    // becomes 发放时间.
    await takeNow(app, step.replace('登记', '时间'))
    await tap(app, '确定')
    await says(app, said)
    await app.wait(3000)
  }
  await expect(app.screen.getByText('已完成')).toBeVisible()
  // The new login leads back to the home tab, where the order has to show the same final state as
  // the receipt.
  await app.login('siteShipper')
  await app.screen.getByRole('tab', { name: '最新订单' }).tap()
  await expect(newest(app)).toContainText('已完成')
})

test('the driver refuels and claims the costs of the trip, which are approved and paid', async ({ app }) => {
  goOn(app)
  // Nothing is looked up yet. The locator is used further down, after other logins, to press 确定 in
  // the dialog and not a button of the screen.
  const sheet = app.screen.getByRole('dialog')
  await app.page.context().setGeolocation(places.chengduMix)
  await app.login(driver)
  await turnToBench(app)
  await tap(app, '加油管理')
  await tap(app, '加油登记')
  await app.screen.getByRole('tab', { name: '现金加油' }).tap()
  await tap(app, '请选择加油站')
  await rows(app).filter({ hasText: '簇桥加油站' }).tap()
  await field(app, '单价').fill('7.2')
  await field(app, '加油量').fill('100')
  await tap(app, '下一步')
  await field(app, '累计公里数').fill('183000')
  await field(app, '累计耗油量').fill('61400')
  // Starts to listen before the tap, because an event that fires earlier than the call to
  // waitForEvent would be missed.
  const meter = app.page.waitForEvent('filechooser')
  await button(app, '点击上传').first().tap()
  await (await meter).setFiles('tests/samples/driving-license.jpg')
  await app.settled()
  await pick(app, '关联运单号').tap()
  await newest(app).tap()
  await tap(app, '确认登记')
  await says(app, '添加成功!')

  await app.login(driver)
  await newest(app).getByRole('button', { name: '费用报销' }).tap()
  // The vehicle is filled in from the trip, since the driver opens the claim from its row.
  await expect(field(app, '车号')).toHaveValue(plate)
  await choose(app, '费用名称', '过路费')
  await field(app, '费用金额').fill('288.8')
  await takeNow(app, '发生时间')
  await tap(app, '提交')
  await says(app, '添加成功!')

  await app.login('carrier')
  await openMessage(app, '加油登记')
  await tap(app, '审核')
  await sheet.getByRole('button', { name: '确定' }).tap()
  await says(app, '已审核')
  // Both have to approve, in this order, before the claim is paid below. Each finds it among their
  // own messages.
  for (const approver of ['carrier', '13800000014'] as const) {
    await app.login(approver)
    await turnTo(app, '消息')
    await rows(app).filter({ hasText: '待您审批' }).first().tap()
    await tap(app, '审批')
    await sheet.getByRole('button', { name: '确定' }).tap()
    await says(app, '已审核')
  }

  // the office opens the claim from its trip
  await app.login('carrier')
  await turnToBench(app)
  await app.screen.getByRole('button', { name: /^报账管理/ }).tap()
  await tap(app, '待我审批')
  // The claim has its approvals by now and no longer waits for one, so it is looked up among all
  // claims.
  await tap(app, '全部')
  // The amount identifies the claim: 288.8 as typed by the driver is shown with two decimals.
  await rows(app).filter({ hasText: '￥288.80' }).getByRole('button', { name: '付款' }).tap()
  await choose(app, '付款方式', '银行现汇')
  await choose(app, '付款账户名', '长江商业银行江北支行')
  await field(app, '付款金额（元）').fill('288.8')
  await tap(app, '提交')
  await says(app, '提交成功!')

  await app.login(driver)
  await openMessage(app, '报账单已付款')
  await expect(app.screen).toContainText('288.80')
})
