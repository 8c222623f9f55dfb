/*
 * Plays the companies that take part in a pick-up plan in a browser and compares the screen with
 * the records in app.world. A scenario logs in as one role and acts; where another company has to
 * answer, it logs in again on the same page, and the world carries the plan from one to the other.
 * Several tests drop a request or its reply and repeat the tap, to show that the action counts
 * once. A vehicle or change that a test adds to the world must be there before the page showing it
 * opens.
 */
import type { Route } from '@playwright/test'
import { answer, type App, button, expect, loseReply, mobiles, rows, says, sign, tab, tap, test } from './app'

/* Pick-up plans, from the list to the agreement of the last company. */

const list = 'reservationQueue/pages/delivery_plan/index'
const detail = 'reservationQueue/pages/appointment_schedule/index'

/**
 * Searches the world anew at each call, so it sees what earlier taps changed. The exclamation mark
 * merely quiets the compiler: for a deleted plan the result is undefined, which the deletion test
 * relies on.
 */
const planOf = (app: App, id: string) => app.world.plans.find(plan => plan.id === id)!
const heading = (app: App, name: string) => app.screen.getByRole('heading', { name, exact: true })

test('tabs and filters narrow the list, and pulling down clears the filters', async ({ app }) => {
  const asked: string[] = []
  await app.page.route('**/appointment/page', route => {
    const form = route.request().postData()!
    const fields = ['status', 'category', 'categoryName', 'addressId', 'pickupCompanyName', 'consignorCompanyName']
    // Reads one field out of the multipart body. A field that was not sent gives undefined, and
    // join writes undefined as nothing, so missing and empty fields look alike: status 0 without
    // filters becomes '0/////'.
    const value = (name: string) => new RegExp(`name="${name}"\r\n\r\n(.*)\r\n`).exec(form)?.[1]
    // a list that doesn't fill the screen also reads its next page
    if (value('pageNum') === '1') asked.push(fields.map(value).join('/'))
    return route.continue()
  })
  await app.login('siteShipper')
  await app.open(list)
  await expect(tab(app, '待处理')).toHaveText('待处理4')
  await expect(rows(app).first()).toContainText(/待受理.*计划数量60吨.*已过磅数量0吨.*计划车数2车.*计划出库时间/)

  await tap(app, '分类')
  await tap(app, '入库')
  await expect(rows(app)).toHaveCount(1)
  await expect(rows(app)).toContainText('计划入库时间')
  // The filter button now bears the chosen value, so it is reopened as 入库. Choosing 全部 brings back
  // the label 分类, although the request then sends 全部 as categoryName, with an empty category.
  await tap(app, '入库')
  await tap(app, '全部')
  await expect(button(app, '分类')).toBeVisible()
  await tap(app, '仓库')
  await tap(app, '江北沥青码头')
  await tap(app, '更多')
  await app.screen.getByLabel('发货单位').fill('江北')
  await app.screen.getByLabel('收货单位').fill('川渝')
  await tap(app, '确定')
  await expect(rows(app)).toHaveCount(1)
  await tab(app, '已完成').click()
  await expect(app.screen.getByText('暂无数据')).toBeVisible()
  await app.swipe([200, 300], [200, 360], [200, 420], [200, 480], [200, 540])
  await expect(rows(app)).toContainText('已过磅数量60.52吨')
  // Order and number both count, so a filter that asked twice would fail here. The two company
  // names arrive in one request, because 确定 sends them and typing does not.
  expect(asked).toEqual([
    '0/////',
    '0/2/入库///',
    '0//全部///',
    '0//全部/501//',
    '0//全部/501/江北/川渝',
    '4//全部/501/江北/川渝',
    '4/////',
  ])
})

test('a plan is signed and then accepted by the last company, once', async ({ app }) => {
  await app.login('shipper')
  await app.open(detail, { id: '1202' })
  await tap(app, '发起签署')
  await sign(app)
  await expect(button(app, '发起签署')).toBeHidden()
  await expect(button(app, '修改')).toBeVisible()

  await app.login('siteShipper')
  await app.open(list)
  await expect(rows(app)).toHaveCount(4)
  await rows(app).filter({ hasText: '30吨' }).first().click()
  // the answer takes effect, but its reply is lost
  await loseReply(app, '**/appointment/deal')
  await tap(app, '计划确认')
  await says(app, '网络连接失败')
  // The first answer has already been stored, but the page does not know it. The same tap must now
  // end in 已确认, with the list one row shorter, 3 instead of 4.
  await tap(app, '计划确认')
  await says(app, '已确认')
  await app.wait(1000)
  await expect(heading(app, '提货计划')).toBeVisible()
  await expect(rows(app)).toHaveCount(3)
  await expect(tab(app, '待处理')).toHaveText('待处理3')
  // toMatchObject still demands arrays of equal length, so a second entry for the accepting
  // company would be noticed, while fields not named here are ignored.
  expect(planOf(app, '1202').units).toMatchObject([{ companyId: '1002', name: '陈志远' }])
})

test('a plan to sign is covered by a dialog until it is signed; accepting it names the next company', async ({
  app,
}) => {
  const plan = planOf(app, '1207')
  await app.login('shipper')
  await app.openAll([[list], [detail, { id: plan.id }]])
  const dialog = app.screen.getByRole('alertdialog')
  await expect(dialog).toBeVisible()
  await tap(app, '返回')
  await rows(app).filter({ hasText: '计划入库时间' }).click()
  await expect(dialog).toHaveAccessibleName('您有一份【江北沥青仓储有限公司】的入库单需要签署')
  await app.page.touchscreen.tap(200, 800)
  await expect(dialog).toBeVisible()
  await tap(app, '去签署')
  await expect(heading(app, '发起签署')).toBeVisible()
  await sign(app)
  await expect(dialog).toBeHidden()

  await tap(app, '选择流程单位')
  // A locator is evaluated at each use, so this one still works after the reload. The role dialog
  // does not match alertdialog, which keeps the wheels apart from the request to sign.
  const wheels = app.screen.getByRole('dialog')
  await wheels.getByRole('button', { name: '巴南路安建材有限公司' }).click()
  await wheels.getByRole('button', { name: '确定' }).click()
  // the company stays named when the phone has ended the app, and after a look at another tab and a second "确定"
  await app.page.reload()
  await tab(app, '计划执行').tap()
  await tab(app, '计划信息').tap()
  await tap(app, '选择流程单位')
  await wheels.getByRole('button', { name: '确定' }).click()
  await expect(wheels).toBeHidden()
  await expect(app.screen.getByRole('paragraph').filter({ hasText: '巴南路安建材有限公司' })).toBeVisible()
  await tap(app, '计划确认')
  await says(app, '已确认')
  await expect(dialog).toHaveAccessibleName('是否签署入库单')
  await tap(app, '否')
  await expect(dialog).toBeHidden()
  await expect(app.screen.getByText('受理中')).toBeVisible()
  expect(plan.units.map(({ companyId, time }) => [companyId, !!time])).toEqual([
    ['1001', true],
    ['1003', false],
  ])
})

test('the tab of the weighbridge adds up the weights, and the documents of a plan open', async ({ app }) => {
  const plan = planOf(app, '1206')
  // Adds a third vehicle with a tare but no gross or net weight. The totals become 15.36 + 15.36 +
  // 15.1 = 45.82 for the tare and 30.26 + 30.26 = 60.52 for the net weight, so a missing weight
  // has to count as zero and the string '15.1' as a number.
  plan.vehicles.push({ ...plan.vehicles[0], id: '1', status: 1, tare: '15.1', rough: undefined, suttle: undefined })
  await app.login('shipper')
  await app.open(detail, { id: plan.id })
  await tab(app, '计划执行').click()
  await expect(app.screen.getByText('皮重合计')).toHaveText('45.82皮重合计')
  await expect(app.screen.getByText('净重合计')).toHaveText('60.52净重合计')
  const vehicles = app.screen.getByRole('listitem')
  await expect(vehicles).toHaveText([/皮重 15.36毛重 45.62净重 30.260/, /净重 30.260/, /过磅中$/])
  await vehicles.first().getByText('渝').click()
  await tap(app, '送货单')
  await expect(app.screen.getByRole('img', { name: '第1页' })).toBeVisible()
  await app.page.goBack()
  await app.page.goBack()
  await vehicles.nth(2).getByText('渝').click()
  await expect(app.screen.getByText('暂无送货单')).toBeVisible()
  await app.page.goBack()

  await tab(app, '提货单').click()
  await tap(app, '提货单1')
  await expect(app.screen.frameLocator('iframe').getByText('江北沥青仓储有限公司')).toBeVisible()
  await app.page.goBack()
  await tap(app, '重新生成')
  await says(app, '已生成')
  await app.wait(2000)
  await expect(button(app, '提货单')).toBeVisible()
  await expect(button(app, '提货单1')).toBeHidden()
})

test('the author deletes a plan once, even if a call or its reply is lost', async ({ app }) => {
  await app.login('shipper')
  await app.openAll([[list], [detail, { id: '1202' }]])
  app.expect('ERR_FAILED')
  // One entry per failed attempt, in order. The first does not forward the request, so nothing is
  // deleted; the second forwards it and the reply is then dropped, which hides its effect from the
  // page.
  const lost = [
    // the other company agrees in the meantime
    () => (planOf(app, '1202').units[0].time = '2026-01-01 08:00:00'),
    (route: Route) => route.fetch(),
  ]
  // times is read while the array still has two entries, so the shifts inside the handler do not
  // change it, and the third call passes untouched.
  await app.page.route(
    '**/appointment/delete',
    async route => {
      await lost.shift()!(route)
      await route.abort()
    },
    { times: lost.length },
  )
  for (const said of ['网络连接失败', '网络连接失败', '已删除']) {
    await tap(app, '删除')
    await answer(app, '确定')
    await says(app, said)
    await app.wait(2000)
  }
  await expect(heading(app, '提货计划')).toBeVisible()
  expect(planOf(app, '1202')).toBeUndefined()
})

test('a company reads the changes of a plan that it had accepted, and accepts them; an order only lists its changes', async ({
  app,
}) => {
  await app.login('shipper')
  await app.open(detail, { id: '1204' })
  await tap(app, '修改')
  await app.screen.getByLabel('出库数量').fill('95')
  await tap(app, '确认修改')
  await says(app, '修改成功')
  await app.wait(2000)
  await expect(app.screen.getByText('出库数量：95')).toBeVisible()

  await app.login('siteShipper')
  await app.open(detail, { id: '1204' })
  // The change from 90 to 95 tons puts a plan that this company had accepted back to 待受理, until
  // the company confirms the change.
  await expect(app.screen.getByText('待受理')).toBeVisible()
  await tap(app, '变更记录')
  await expect(app.screen.getByRole('article')).toContainText(/李文静 修改了计划信息.*变更前.*90吨变更后.*95吨/)
  await tap(app, '确认')
  await says(app, '已确认')
  await app.wait(1000)
  await expect(app.screen.getByText('已受理')).toBeVisible()
  await expect(button(app, '变更记录')).toBeHidden()
  expect(planOf(app, '1204').change).toBe(0)

  const order = app.world.orders.find(({ id }) => id === '801')!
  order.change = 1
  const content = ['前', '后'].map(createName => ({ createName, before: '', after: '4车' }))
  app.world.changes.push({ busId: order.id, kind: 'vehciles', createTime: '2026-01-01 08:00:00', content })
  await app.login('carrier')
  await app.open('pageA/pages/order/orderDetail/index', { orderID: order.id })
  await tap(app, '变更记录')
  await expect(app.screen.getByRole('article')).toHaveText([
    /前 修改了载具信息.*变更前--变更后4车/,
    /2026-01-01 08:00:00/,
  ])
  await expect(button(app, '确认')).toBeHidden()
})

const notice = 'reservationQueue/pages/plan_notice/index'
/**
 * Shared input of the notice page. Two vehicles are wanted but one is listed, which stops the
 * first submission of a new plan; the sharing test lowers the number to 1 to get past that check.
 */
const filledIn = {
  customerId1: '1002',
  CompanyName: '江北沥青仓储有限公司',
  goodsId: '302',
  pickupAddressId: '502',
  addressEntranceId: '',
  pickupGoodsNumber: 66,
  pickupGoodsTime: '2026-12-30 08:00',
  pickupGoodsVehicleNumber: 2,
  vehicleList: [{ id: '1603', vehicleID: '601', driverID: '4001', num: 1, vehicleCode: '渝G6P418' }],
}
/**
 * Expects an unticked box, as the click toggles it. After the choice the button 请选择 bears the
 * company's name, so waiting for that name lets a following call find its own 请选择.
 */
async function choosePartner(app: App, kind: string, name: string) {
  await app.screen.getByRole('checkbox', { name: kind }).click()
  await tap(app, '请选择')
  await rows(app).filter({ hasText: name }).click()
  await expect(button(app, name)).toBeVisible()
}

test('a new plan is sent once, with its partners, and opens afterwards', async ({ app }) => {
  const [before, files] = [app.world.plans.length, app.world.files.length]
  const photo = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='
  await app.login('shipper')
  await app.open(notice, { appointDetail: { ...filledIn, imgList: [photo] } })
  await tap(app, '提交')
  await says(app, '提交的车辆数与需求数不一致')
  await app.screen.getByRole('checkbox', { name: '物流商' }).click()
  await tap(app, '提交')
  await says(app, '请选择物流商')
  await app.screen.getByRole('checkbox', { name: '物流商' }).click()
  await choosePartner(app, '物流商', '蓉通危化品物流有限公司')
  await choosePartner(app, '上级货主', '巴南路安建材有限公司')
  // The first submission is stored although the page sees a failure. The repeat must add neither a
  // second plan nor a second copy of the photo.
  await loseReply(app, '**/appointment/add')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(app.screen.getByText('出库数量：66')).toBeVisible()
  expect(app.world.plans).toHaveLength(before + 1)
  expect(app.world.files).toHaveLength(files + 1)
  expect(app.world.plans[0].units).toEqual([{ companyId: '1003' }, { companyId: '1002' }])
})

test('the notice of a plan changes it, or hands it on to a partner', async ({ app }) => {
  await app.login('shipper')
  await app.open(notice, { type: 'update', id: '1202', appointDetail: filledIn })
  await tap(app, '变更计划')
  await answer(app, '确定')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(app.screen.getByText('出库数量：66')).toBeVisible()

  // The notice lies over the plan, so submitting can lead back to it. The chosen partner 1003 is
  // added behind 1001, which keeps its entry.
  await app.openAll([
    [detail, { id: '1207' }],
    [notice, { type: 'chioce', id: '1207', customerId1: '1002', CompanyName: '江北沥青仓储有限公司' }],
  ])
  await expect(app.screen.getByRole('checkbox')).toHaveCount(1)
  await choosePartner(app, '上级货主', '巴南路安建材有限公司')
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(heading(app, '计划详情')).toBeVisible()
  expect(planOf(app, '1207').units).toMatchObject([{ companyId: '1001', name: '李文静' }, { companyId: '1003' }])
})

test('a new plan is shared as a link, which opens it, after a login if needed', async ({ app }) => {
  await app.login('shipper')
  await app.openAll([[notice, { appointDetail: { ...filledIn, pickupGoodsVehicleNumber: 1 } }]])
  // Replaces navigator.share and waits inside the page for its data. It is not awaited here,
  // because the promise settles when 分享 is tapped further down, and it follows the opening of the
  // page, since a fresh load would discard the replacement.
  const sent = app.page.evaluate(() => new Promise<ShareData>(done => (navigator.share = async data => done(data!))))
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  const hint = app.screen.getByText('分享提货计划，通知受理人处理')
  await hint.click()
  await expect(hint).toBeHidden()
  await tap(app, '分享')
  const { title, url } = await sent
  expect(title).toBe('您有一个待处理的提货计划')

  await app.login('siteShipper')
  await app.page.evaluate(() => sessionStorage.clear())
  await app.page.goto(url!)
  await expect(app.screen.getByText('出库数量：66')).toBeVisible()
  expect(new URL(app.page.url()).search).toBe('')

  await app.page.evaluate(() => (localStorage.clear(), sessionStorage.clear()))
  // Counts POST requests from here on: without a login the link must cause none and just store the
  // plan's id. In the array below pending() is awaited first, so calls is read after it.
  let calls = 0
  app.page.on('request', request => (calls += Number(request.method() === 'POST')))
  await app.page.goto(url!)
  await expect(app.screen).toContainText('沥青供应链管理系统')
  const pending = () => app.page.evaluate(() => localStorage.getItem('appointmentId'))
  expect([await pending(), calls]).toEqual([JSON.stringify(app.world.plans[0].id), 0])
})

test('a plan that can not be loaded leads on to the home tab, at the start and after a login', async ({ app }) => {
  for (const text of ['ERR_', 'Failed to fetch']) app.expect(text)
  const home = app.page.getByRole('button', { name: '首页' })
  // The executor of a promise runs at once, so lose is the real resolver after the next statement.
  // Until it is called, the script of the plan page neither arrives nor fails, and that delay
  // alone must not bring up the home tab.
  let lose = () => {}
  const held = new Promise<void>(resolve => (lose = resolve))
  await app.login('shipper')
  await app.page.route('**/assets/appointment_schedule*', route => held.then(() => route.abort()))
  await app.page.evaluate(() => sessionStorage.clear())
  await app.start('/?plan=1202')
  await expect(app.screen).toContainText('沥青供应链管理系统')
  await app.wait(4000)
  await expect(home).toBeHidden()
  lose()
  await says(app, '网络连接失败')
  await app.wait(3000)
  await expect(home).toBeVisible()

  // The id is stored as JSON, quotes included, as the link test finds it. The route is still in
  // place with its promise resolved, so this time the script fails without a delay.
  await app.page.evaluate(() => localStorage.setItem('appointmentId', '"1202"'))
  await app.open('pages/index/index')
  await app.screen.getByPlaceholder('请输入手机号码').fill(mobiles.shipper)
  await app.screen.getByPlaceholder('请输入密码').fill('quarvel123')
  await app.screen.getByRole('checkbox').tap()
  await tap(app, '登录')
  await expect(home).toBeVisible()
})
