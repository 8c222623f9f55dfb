import type { World } from '../backend/world/world'
import { places } from '../backend/world/places'
import {
  answer,
  type App,
  button,
  expect,
  field,
  pause,
  pick,
  rows,
  says,
  scanned,
  sign,
  tap,
  test,
  writeName,
} from './app'

/*
 * The road of one load through the whole app, as its people take it: on one phone, with one login after another, from
 * the home tab and the workbench. Each chapter goes on where the last one has ended.
 */
test.describe.configure({ mode: 'serial' })

let world: World
test.afterEach(({ app }) => {
  world = app.world
})
const goOn = ({ backend }: App) => (backend.world = world)

const driver = '13800000006'
const plate = '渝D2K309'
const store = '涪陵沥青储备库'

/** Turns to the workbench. The home tab has some of its functions, too. */
async function turnToBench(app: App) {
  await tap(app, '工作台')
  await expect(app.screen.getByRole('heading', { name: '工作台' })).toBeVisible()
}
/** The newest record on the home tab is that of the road. */
const newest = (app: App) => rows(app).first()
const section = (app: App, title: string) => app.screen.getByRole('button', { name: new RegExp(`^${title}`) })
const option = (app: App, name: string) => app.screen.getByRole('dialog').getByRole('button', { name, exact: true })

async function openSection(app: App, title: string) {
  await section(app, title).tap()
  await pause(app)
}
async function closeSection(app: App) {
  await tap(app, '确定')
  await pause(app)
}
async function choose(app: App, label: string, name: string) {
  await pick(app, label).tap()
  await option(app, name).tap()
  await pause(app)
}
/** Turns the wheels of a moment to a later year. */
async function takeMoment(app: App, label: string, years: number) {
  await pick(app, label).tap()
  const year = app.screen.locator('.van-picker-column').first()
  await year.getByText(String(new Date().getFullYear() + years)).tap()
  await app.page.waitForTimeout(400)
  await option(app, '确定').tap()
  await pause(app)
}

test('a shipper offers a load; the carrier whose price is taken sends a vehicle', async ({ app }) => {
  await app.login('siteShipper')
  await turnToBench(app)
  await tap(app, '发布货源')
  await openSection(app, '发货信息')
  await choose(app, '发货方', '江北沥青仓储有限公司')
  await tap(app, store)
  await takeMoment(app, '发货时间', 1)
  await closeSection(app)
  await openSection(app, '收货信息')
  await choose(app, '收货方', '成都西沥青拌合站')
  await field(app, '地址名称').fill('成都西沥青拌合站')
  await takeMoment(app, '收货时间', 2)
  await closeSection(app)
  await openSection(app, '货物信息')
  await choose(app, '货物名称', 'SBS改性沥青')
  await field(app, '重量(吨)').fill('30')
  await field(app, '载具数量').fill('1')
  await closeSection(app)
  await openSection(app, '价格信息')
  await field(app, '最高价').fill('180')
  await closeSection(app)
  await tap(app, '发布货源')
  await says(app, '发布成功!')

  await app.login('carrier')
  await expect(newest(app)).toContainText(store)
  await newest(app).tap()
  await tap(app, '向上报价')
  await field(app, '单价').fill('172.5')
  await pause(app)
  await tap(app, '提交')
  await says(app, '操作成功!')

  await app.login('siteShipper')
  await newest(app).tap()
  await app.screen.getByRole('button', { name: /收到报价.*1/ }).tap()
  await tap(app, '下单')
  await expect(section(app, '价格信息')).toContainText('运价172.5')
  await pause(app)
  await tap(app, '货源委托')
  await says(app, '创建成功!')

  await app.login('carrier')
  await app.screen.getByRole('tab', { name: '最新订单' }).tap()
  await expect(newest(app)).toContainText('待执行')
  await newest(app).tap()
  await tap(app, '更多操作')
  await pause(app)
  await tap(app, '订单调度')
  await app.screen.getByRole('button', { name: /蓉通一队/ }).tap()
  await app.screen.getByRole('listitem').filter({ hasText: plate }).locator('b').tap()
  await tap(app, '下一步')
  await tap(app, '保存')
  await pause(app)
  await tap(app, '确认调度')
  await says(app, '调度成功')
  await app.wait(2000)
  await expect(app.screen).toContainText('已受理')
  await expect(app.screen).toContainText(plate)
})

test('the driver checks the vehicle and queues; the site calls, checks and weighs it', async ({ app }) => {
  goOn(app)
  const queueCard = app.screen.locator('section').getByRole('button')
  await app.page.context().setGeolocation(places.store)
  await app.login(driver)
  // a place in another queue is given up for it
  await queueCard.filter({ hasText: '排队中' }).tap()
  await tap(app, '取消排队')
  await answer(app, '确定')
  await newest(app).getByRole('button', { name: '确认接单' }).tap()
  await answer(app, '是')
  await says(app, '已接单')
  await app.wait(2000)
  await answer(app, '去检查')
  await tap(app, '自查自改人签名，点击添加签名')
  await writeName(app)
  await tap(app, '完成')
  await tap(app, '保存')
  await says(app, '添加成功！')
  await app.wait(3000)
  await newest(app).getByRole('button', { name: '我要排队' }).tap()
  await app.screen.getByRole('radio', { name: '现场排队' }).tap()
  await app.screen.getByRole('checkbox', { name: '我已阅读上述入场须知' }).tap()
  await tap(app, '排队取号')
  await expect(app.screen).toContainText('您的号码：A095')

  await app.login('siteShipper')
  await turnToBench(app)
  await tap(app, '安全检查')
  const vehicle = rows(app).filter({ hasText: plate })
  await vehicle.getByRole('button', { name: plate }).tap()
  await tap(app, '安全检查')
  await pause(app)
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(vehicle).toContainText('已安检')
  await app.close()
  const goOnDuty = () => rows(app).filter({ hasText: store }).getByRole('button', { name: '选择该点' }).tap()
  await app.screen.getByText('磅房值守').tap()
  await goOnDuty()
  await answer(app, '确定')
  await tap(app, '一键呼号')
  await expect(app.page.getByRole('alertdialog', { name: '呼叫成功' })).toContainText('A094')
  await app.wait(3000)
  await app.close()
  await goOnDuty()
  await tap(app, '一键呼号')
  await expect(app.page.getByRole('alertdialog', { name: '呼叫成功' })).toContainText('A095')

  await app.login(driver)
  await queueCard.filter({ hasText: '已呼号' }).tap()
  await expect(app.screen).toContainText('请入场，出示二维码过磅装卸货')
  const ticket = await app.screen.getByRole('img', { name: '二维码' }).screenshot()

  await app.login('siteShipper')
  await turnToBench(app)
  await app.screen.getByText('磅房值守').tap()
  await goOnDuty()
  await app.screen.getByRole('tab', { name: '已呼号' }).tap()
  await tap(app, '扫码装车')
  await scanned(app, ticket, 'image/png')
  await tap(app, '装车发货')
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
