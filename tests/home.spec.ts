/*
 * Checks what the home tab and the workbench show and open, for a visitor and for users with
 * different roles and rights. The tests change `app.world` while the app is running, to stand for
 * what happens elsewhere, and then expect the screen to follow. `calls` and `topScreen` look
 * behind the screen, at the fields sent to an operation and at the stack of open screens. A route
 * or a collector has to be in place before the action that causes the call, so many tests set it
 * before the login.
 */
import { assign } from '../src/utils/fields'
import { answer, type App, button, expect, mobiles, rows, says, test } from './app'

async function toTab(app: App, name: string) {
  const tab = app.page.locator('nav').getByRole('button', { name })
  await tab.click()
  // Waits until the tab is the current one, so that the next step doesn't act on the tab being
  // left.
  await expect(tab).toHaveAttribute('aria-current', 'page')
}
const functions = (app: App) => app.screen.locator('.functions button')
/** The path and parameters of the screen on top. */
const topScreen = (app: App) =>
  app.page.evaluate(() => JSON.parse(sessionStorage.getItem('screens')!).at(-1).slice(0, 2))

/** Collects the calls of an operation from now on, as their fields. */
async function calls(app: App, path: string) {
  // Returned while still empty and filled as calls arrive, so a test keeps this array and reads it
  // later.
  const sent: Record<string, string>[] = []
  await app.page.route(`**${path}`, route => {
    // The body is form data, where a field is its name, a blank line and its value: `name="id"`,
    // then 901, becomes `{ id: '901' }`. All values are text, and one that spans several lines
    // isn't matched. A call without a body would throw here.
    const fields = route
      .request()
      .postData()!
      .matchAll(/name="(\w+)"\r\n\r\n(.*?)\r\n/g)
    sent.push(Object.fromEntries([...fields].map(([, name, value]) => [name, value])))
    // The call still goes out, so collecting changes nothing for the app.
    return route.continue()
  })
  return sent
}

// Routes set without a limit, some of which abort calls, are taken off before the page is torn
// down.
test.afterEach(({ app }) => app.page.unrouteAll())

test('a visitor sees the tab of drivers; every action leads to the login, and the login to the tab of the user', async ({
  app,
}) => {
  await app.open('pages/tabbar/home/index')
  await expect(functions(app)).toHaveText(['我要排队', '我的运单', '费用报销'])
  await expect(app.screen.getByText('暂无最新数据')).toBeVisible()
  for (const name of ['我的运单', '运单号']) {
    await button(app, name).click()
    await expect(app.page.getByRole('alertdialog')).toContainText('登录体验完整功能，是否登录？')
    // Declining leaves the visitor on the tab, where the next button asks the same question again.
    await answer(app, '暂不登录')
  }
  await button(app, '我要排队').last().click()
  await answer(app, '去登录')

  // after the login the tab shows the user's functions and the badge
  await app.screen.getByPlaceholder('请输入手机号码').fill(mobiles.carrier)
  await app.screen.getByPlaceholder('请输入密码').fill('quarvel123')
  await app.screen.getByRole('checkbox').click()
  await button(app, '登录').click()
  await expect(functions(app).first()).toHaveText('发布货源')
  await expect(rows(app)).toHaveCount(5)
  // Matches a whole number above zero, such as 3 or 12, but neither 0 nor an empty badge.
  await expect(app.page.locator('nav b')).toHaveText(/^[1-9]\d*$/)
})

/**
 * One row for each role: functions in their order, texts with a figure directly before its label,
 * and the tabs of the lists. An empty last array means that the role has no such tabs at all.
 */
const tabs: [keyof typeof mobiles, functions: string[], figures: string[], lists: string[]][] = [
  ['driver', ['我要排队', '我的运单', '费用报销'], ['2(辆)前方排队车辆', '预约取号'], []],
  [
    'carrier',
    ['发布货源', '物流下单', '查看订单', '查看运单', '伙伴与客户'],
    ['4待执行订单', '4报价中货源', '3在途运单', '本月数据'],
    ['最新货源', '最新订单', '最新运单'],
  ],
  [
    'shipper',
    ['提货计划', '伙伴与客户', '查看订单', '查看运单', '发布货源'],
    ['2报价中货源', '3待执行订单', '2在途运单'],
    ['最新货源', '最新订单', '最新运单'],
  ],
  [
    'siteShipper',
    ['提货计划', '发货地点', '队列设置', '安全检查', '预约排队', '公告管理', '伙伴与客户', '查看订单', '查看运单'],
    ['2报价中货源', '2已装运(辆)', '4当前排队(辆)', '8计划总数(辆)'],
    ['最新货源', '最新订单', '最新运单'],
  ],
  ['platform', ['采购订单', '采购入库', '撬装加油', '调价申请'], ['暂无最新数据'], []],
]
for (const [role, names, figures, lists] of tabs)
  test(`the home tab of a ${role} has its functions, and figures that agree with the records`, async ({ app }) => {
    const users = await calls(app, '/system/user/self')
    await app.login(role)
    // The array has to match in number and order. Each pattern fixes only the start of the text,
    // so a count after the name is allowed.
    await expect(functions(app)).toHaveText(names.map(name => new RegExp(`^${name}`)))
    for (const figure of figures) await expect(app.screen).toContainText(figure)
    await expect(app.screen.getByRole('tab')).toHaveText(lists)
    // the page itself asks for the user, and the app doesn't ask again
    expect(users).toHaveLength(1)
  })

test('a driver accepts a waybill with the present position, only once even with a double tap', async ({ app }) => {
  const sent = await calls(app, '/dispatch/batch/comfirm')
  await app.login('driver')
  const row = rows(app).first()
  await row.getByRole('button', { name: '确认接单' }).click()
  // Answering no must send nothing; the single call counted below covers this as well as the
  // double tap.
  await answer(app, '否')
  await row.getByRole('button', { name: '确认接单' }).dblclick()
  await answer(app, '是')
  await says(app, '已接单')
  await expect(row.getByRole('button')).toHaveText('装货发车')
  await expect(app.page.getByRole('alertdialog')).toBeHidden()
  expect(sent).toHaveLength(1)
  expect(sent[0].id).toBe('901')
  // One decimal digit means a difference under 0.05: 106.46 would pass, 106.4 would not.
  expect(Number(sent[0].longitude)).toBeCloseTo(106.5, 1)
  expect(app.world.waybills[0].status).toBe(2)

  // the next one is accepted at another place
  await app.page.context().setGeolocation({ latitude: 30.6, longitude: 104.1 })
  // Makes the same waybill open to acceptance again; leaving the tab and returning then brings its
  // button back.
  app.world.waybills[0].status = 1
  await toTab(app, '工作台')
  await toTab(app, '首页')
  await row.getByRole('button', { name: '确认接单' }).click()
  await answer(app, '是')
  // Until the second call arrives `sent[1]` is undefined and the number is NaN, which is close to
  // nothing, so the poll goes on.
  await expect.poll(() => Number(sent[1]?.longitude)).toBeCloseTo(104.1, 1)
})

test('a cancelled booking disappears from the waybill and the queue card', async ({ app }) => {
  await app.login('driver')
  // The row is found by the text of its button, so the count falls to 0 once the button is gone,
  // even if the waybill stays in the list.
  const row = rows(app).filter({ hasText: '取消预约' })
  await row.getByRole('button', { name: '取消预约' }).click()
  await answer(app, '确定')
  await expect(row).toHaveCount(0)
  await expect(app.screen.getByText('预约取号')).toHaveCount(0)
  expect(app.world.queuePlaces.some(({ id }) => id === '1101')).toBe(false)
})

test('the queue card opens the form with the booking, and the ticket once the driver has a number', async ({ app }) => {
  await app.login('driver')
  const form = 'reservationQueue/pages/line_upForm/index'
  await app.screen.locator('section').getByRole('button', { name: '预约取号' }).first().click()
  await expect
    .poll(() => topScreen(app))
    .toEqual([form, { submitStatus: 'true', addressId: '501', addressEntranceId: '5011', id: '1101' }])
  await app.close()
  const [place] = app.world.queuePlaces
  // Status 1 with a number leads to the ticket. With status 4, further down, the same button opens
  // the form with no booking in it.
  assign(place, { status: 1, number: 'A001' })
  await functions(app).first().click()
  await expect.poll(() => topScreen(app)).toEqual(['reservationQueue/pages/line_up/index', {}])
  await app.close()
  place.status = 4
  await functions(app).first().click()
  await expect.poll(() => topScreen(app)).toEqual([form, {}])
})

test('a driver who waits on the home tab sees that the site has called, also after a lost reply', async ({ app }) => {
  const [place] = app.world.queuePlaces
  assign(place, { status: 1, number: 'A001' })
  await app.login('driver')
  const card = app.screen.locator('section').filter({ hasText: '前方排队车辆' })
  await expect(card).toContainText('A001排队中')
  app.expect('ERR_FAILED')
  // Only one call fails, so the next round can bring the new status.
  await app.page.route('**/queue/myqueue', route => route.abort(), { times: 1 })
  await app.wait(10_000)
  await app.settled()
  // The failed call in the background shows no message, and the card must still change ten seconds
  // later.
  await expect(app.page.getByRole('alert')).toHaveCount(0)
  place.status = 5
  await app.wait(10_000)
  await expect(card).toContainText('A001已呼号')
})

test('a user sees only the lists that their rights allow, and the others are not loaded', async ({ app }) => {
  const supplies = await calls(app, '/goods/supply/page')
  const user = app.world.people.find(({ userId }) => userId === '3')!
  // Set before the login, which reads the rights. These two codes leave orders and waybills.
  user.permCodes = ['F030201', 'F030301']
  await app.login('carrier')
  await expect(functions(app)).toHaveText(['查看订单', '查看运单'])
  // The first list that is allowed gets selected, since the one for supplies isn't there.
  await expect(app.screen.getByRole('tab', { selected: true })).toHaveText('最新订单')
  await expect(rows(app).first()).toContainText('待执行')
  await app.screen.getByRole('tab', { name: '最新运单' }).click()
  await expect(rows(app).first()).toContainText('待接单')
  // without the right to accept it, only the driver can be called
  await expect(rows(app).first().getByRole('button')).toHaveCount(1)
  await button(app, '查看所有运单').click()
  await expect(app.screen.getByRole('heading', { name: '全部运单' })).toBeVisible()
  // Looked at last, so it covers every step of the test.
  expect(supplies).toEqual([])
})

test('a user with new rights sees their lists on coming back to the app', async ({ app }) => {
  const user = app.world.people.find(({ userId }) => userId === '3')!
  const all = user.permCodes
  user.permCodes = ['F030201']
  await app.login('carrier')
  await expect(rows(app).first()).toContainText('待执行')
  // Giving the user a new array above left the old one whole, so it can simply be put back while
  // the app is open.
  user.permCodes = all
  await app.leave()
  await app.comeBack()
  await app.screen.getByRole('tab', { name: '最新运单' }).click()
  await expect(rows(app).first()).toContainText('待接单')
})

test('a swipe to the side scrolls the functions, even if it goes down a little', async ({ app }) => {
  await app.login('siteShipper')
  // The row's place is measured once and used for the swipe, so the two pickers have to be there
  // first.
  await expect(app.screen.getByRole('combobox')).toHaveCount(2)
  const row = functions(app).first().locator('..')
  const { y } = (await row.boundingBox())!
  // The finger goes 200 pixels to the left and 8 down, which must count as sideways. This role has
  // nine functions in the row to scroll through.
  await app.swipe([340, y + 40], [310, y + 42], [260, y + 44], [200, y + 46], [140, y + 48])
  await expect.poll(() => row.evaluate(({ scrollLeft }) => scrollLeft)).toBeGreaterThan(50)
})

test('going back while the vehicle check is looked up opens nothing afterwards', async ({ app }) => {
  await app.login('driver')
  await app.open('pageA/pages/transport/transportList')
  // Does nothing until the route replaces it with a function that lets the held call continue.
  let reply = () => {}
  await app.page.route('**/isCheckToday', route => {
    reply = () => void route.continue()
  })
  await button(app, '装货发车').first().click()
  // The call must be under way before going back; otherwise there would be no late reply to test.
  await expect.poll(() => app.pending.size).toBe(1)
  await app.page.goBack()
  await expect(functions(app).first()).toBeVisible()
  reply()
  await app.settled()
  await expect(functions(app).first()).toBeVisible()
})

test('an accepted waybill cannot be accepted again when the lists fail to load', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('driver')
  const accept = rows(app).first().getByRole('button', { name: '确认接单' })
  await expect(app.page.locator('nav b')).toHaveText('3')
  // Set once the list is on the screen, so that it is the reload after accepting that fails.
  await app.page.route('**/dispatch/batch/page', route => route.abort())
  await accept.click()
  await answer(app, '是')
  // The badge goes from 3 to 2 although the list could not be loaded. The old row stays visible,
  // and its button must not work a second time.
  await expect(app.page.locator('nav b')).toHaveText('2')
  await says(app, '网络连接失败')
  await expect(accept).toBeDisabled()
})

test('a site whose figures fail to load shows dashes, not those of another site', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  await expect(app.screen).toContainText('8计划总数(辆)')
  await app.page.route('**/dynamicToday', route => route.abort())
  await app.screen.getByRole('combobox', { name: '发货地点' }).selectOption('涪陵沥青储备库')
  // The dash must replace the 8 of the site shown before.
  await expect(app.screen).toContainText('–计划总数(辆)')
})

test('coming back to the home tab shows what has changed, and keeps the chosen site and list', async ({ app }) => {
  await app.login('siteShipper')
  await expect(app.screen.getByRole('combobox')).toHaveCount(2)
  await app.screen.getByRole('combobox', { name: '发货地点' }).selectOption('涪陵沥青储备库')
  await expect(app.screen).toContainText('4计划总数(辆)')
  await app.screen.getByRole('tab', { name: '最新运单' }).click()
  await rows(app).filter({ hasText: '已排队' }).first().click()
  await expect(app.screen.getByRole('heading', { name: '运单详情' })).toBeVisible()
  // Cancels the waybill while its details are open, so only a reload on the way back can show it.
  app.world.waybills.find(({ id }) => id === '902')!.status = 6
  await app.page.goBack()
  await expect(rows(app).filter({ hasText: '已取消' })).toHaveCount(1)
  // The site was chosen by its name, but the value of the picker is its id.
  await expect(app.screen.getByRole('combobox', { name: '发货地点' })).toHaveValue('502')
})

test('two functions of the home tab open other screens on the workbench; a driver without a vehicle claims no costs', async ({
  app,
}) => {
  await app.login('siteShipper')
  const queues = 'reservationQueue/pages/queue_management/index'
  // On the home tab both names open the queue management; on the workbench below, 预约排队 has a
  // screen of its own.
  for (const name of ['安全检查', '预约排队']) {
    await functions(app).filter({ hasText: name }).click()
    await expect.poll(() => topScreen(app)).toEqual([queues, {}])
    await app.page.goBack()
  }
  await toTab(app, '工作台')
  await expect(button(app, '磅房值守 7')).toBeVisible()
  for (const [name, path, given] of [
    ['安全检查', queues, {}],
    ['预约排队', 'reservationQueue/pages/appointmentQueuing/index', {}],
    ['磅房值守 7', 'reservationQueue/pages/selectLocation/index', { type: 'duty', companyId: '1002' }],
  ] as const) {
    await button(app, name).click()
    await expect.poll(() => topScreen(app)).toEqual([path, given])
    await app.page.goBack()
  }

  // an empty record stands for none
  const none = { json: { code: 200, content: { vehicleId: null } } }
  await app.page.route('**/company/boundVehicle', route => route.fulfill(none))
  await app.login('driver')
  await toTab(app, '工作台')
  // Lets the tab finish its calls, so that the click meets a known lack of a vehicle and not a
  // lookup still under way.
  await app.page.waitForLoadState('networkidle')
  await button(app, '费用报销').click()
  await says(app, '暂无绑定车辆')
  await button(app, '我的运单').click()
  await expect(app.screen.getByRole('tab', { name: '已接单' })).toHaveAttribute('aria-selected', 'true')
})

test('a user who did not load at the start can be loaded again', async ({ app }) => {
  app.expect('ERR_FAILED')
  for (const tab of ['首页', '工作台']) {
    // In place before the login, so the user can't load. It is removed before the retry, which
    // then succeeds; both tabs must offer that retry.
    await app.page.route('**/system/user/self', route => route.abort())
    await app.login('driver')
    await toTab(app, tab)
    await expect(button(app, '加载失败，点击重试')).toBeVisible()
    await app.page.unroute('**/system/user/self')
    await button(app, '加载失败，点击重试').click()
    await expect(button(app, '费用报销')).toBeVisible()
  }
})
