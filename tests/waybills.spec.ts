/*
 * Drives the waybill list, search, waybill detail and requirements screens as a driver or a
 * carrier would. Records live in app.world, which the app's requests read and change, so a test
 * edits them before a screen loads and inspects the same objects after a step. Where timing or an
 * odd answer matters, a route on the page holds, records or replaces a request, and it is
 * registered before the action that sends that request. Checks that something is absent follow a
 * wait for content that proves the screen has loaded.
 */
import { answer, type App, button, expect, loseReply, rows, says, tab, tap, test } from './app'

const list = 'pageA/pages/transport/transportList'
const detail = 'pageA/pages/transport/schedulingDetails'

const area = (app: App) => app.screen.locator('.pull-area')
/**
 * The browser clamps scrollTop to the highest possible offset, so a value such as 9999 means the
 * end of the list, whatever its height.
 */
const scroll = (app: App, top: number) => area(app).evaluate((box, to) => (box.scrollTop = to), top)

test('the list loads more while scrolling, and keeps its place when a detail closes; a step taken there shows at once', async ({
  app,
}) => {
  await app.login('driver')
  await app.open(list)
  await expect(rows(app)).toHaveCount(6)
  await scroll(app, 9999)
  await expect(rows(app)).toHaveCount(12)
  // The place must be set after the second page has arrived. The row opened next has to be in view
  // at 700 already, because Playwright scrolls an element outside the view before clicking it, and
  // that would change the offset compared below.
  await scroll(app, 700)

  const row = rows(app)
    .filter({ has: app.page.getByRole('button', { name: '装货发车' }) })
    .first()
  // Clicking the text opens the detail; the row's own button would start the step instead.
  await row.getByText('SBS改性沥青').click()
  await expect(app.screen.getByRole('heading', { name: '运单详情' })).toBeVisible()
  await app.page.goBack()
  // This waits for the list to be back, since the plain expect on scrollTop below reads once and
  // doesn't retry.
  await expect(rows(app)).toHaveCount(12)
  expect(await area(app).evaluate(box => box.scrollTop)).toBe(700)

  await scroll(app, 0)
  await rows(app).first().click()
  await expect(app.screen.getByText('待接单')).toHaveCount(1)
  await tap(app, '确认接单')
  await answer(app, '是')
  await says(app, '已接单')
  await expect(app.screen.getByRole('button', { name: '装货发车' })).toBeVisible()
  await app.page.goBack()
  await expect(rows(app).first().getByRole('button')).toHaveText('装货发车')
  // A refresh that fetched just the first page would leave 6 rows here.
  await expect(rows(app)).toHaveCount(12)
})

test('the offer of the daily check waits until the question about the next waybill is answered', async ({ app }) => {
  app.world.dailyChecks = []
  // Status 1 waits for acceptance and 2 for loading. Turning 2 into 1 makes more waybills
  // acceptable, as the test needs a second one after accepting the first.
  for (const waybill of app.world.waybills) if (waybill.status === 2) waybill.status = 1
  await app.login('driver')
  await app.open(list)
  const accept = button(app, '确认接单')
  const question = app.page.getByRole('alertdialog')
  // The promise runs its callback at once, so reply already holds the resolver when the route is
  // set up. Until reply() is called, the answer about today's check stays pending.
  let reply = () => {}
  const asked = new Promise<void>(resolve => (reply = resolve))
  await app.page.route('**/isCheckToday', async route => {
    await asked
    await route.fallback()
  })
  await expect(accept.first()).toBeVisible()
  // count() doesn't wait, so the line above first makes sure that the list has rows.
  const open = await accept.count()
  await accept.first().tap()
  await answer(app, '是')
  // The count drops by one when the accepted row has changed. Without this wait, first() could
  // still hit the waybill that was just accepted.
  await expect(accept).toHaveCount(open - 1)
  await accept.first().tap()
  await expect(question).toHaveText(/是否确认接单/)
  reply()
  // The late answer gets ample time to show its offer. Checking straight after reply() would pass
  // even if the offer were about to replace the question.
  await app.settled()
  await app.wait(2000)
  await app.settled()
  await expect(question).toHaveText(/是否确认接单/)
  // Declining closes the question without accepting the second waybill, and the offer that was
  // waiting may now appear.
  await answer(app, '否')
  await expect(question).toHaveText(/请及时完成出车检查/)
})

test('a step taken far down a long list reads all its rows again, and keeps the place', async ({ app }) => {
  const [model] = app.world.waybills
  // The copies differ in id and code but share any nested objects of the model, because the spread
  // is shallow. Top-level fields such as status can be changed for one row alone.
  app.world.waybills = Array.from({ length: 60 }, (_, n) => ({ ...model, id: `long${n}`, code: `L${n}` }))
  await app.login('driver')
  await app.open(list)
  // Each round waits for its 6 rows before scrolling on: the first takes the list from 6 to 12,
  // the ninth from 54 to 60.
  for (let n = 12; n <= 60; n += 6) {
    await scroll(app, 99_999)
    await expect(rows(app)).toHaveCount(n)
  }
  // The first row changes behind the list's back. It can show its new button later only if the
  // refresh after a step on the last row also reads the first page again.
  app.world.waybills[0].status = 2
  await rows(app).last().click()
  await expect(app.screen.getByRole('heading', { name: '运单详情' })).toBeVisible()
  await tap(app, '确认接单')
  await answer(app, '是')
  await says(app, '已接单')
  await app.page.goBack()
  await expect(rows(app).last().getByRole('button')).toHaveText('装货发车')
  await expect(rows(app).last()).toBeInViewport()
  await expect(rows(app).first().getByRole('button')).toHaveText('装货发车')
  await expect(rows(app)).toHaveCount(60)
})

test('tabs and filters narrow the list, and pulling down clears the filters', async ({ app }) => {
  const asked: string[] = []
  await app.page.route('**/dispatch/batch/page', route => {
    const form = route.request().postData()!
    // In a multipart form, a field's name is followed by an empty line and then its value. A
    // missing field gives undefined, which join() turns into an empty string, just like an empty
    // value.
    const value = (name: string) => new RegExp(`name="${name}"\r\n\r\n(.*)\r\n`).exec(form)?.[1]
    // Only requests for a first page of 6 rows mark a fresh load of the list; those for further
    // pages or with another page size are left out.
    if (value('pageSize') === '6' && value('pageNum') === '1')
      asked.push(['status', 'createTimeType', 'carrayBusiAuditStatus'].map(value).join('/'))
    return route.continue()
  })
  await app.login('carrier')
  await app.open(list, { dispatchStatus: '5' })
  await expect(app.screen.getByRole('tab', { name: '已签收' })).toHaveAttribute('aria-selected', 'true')
  await tap(app, '更多')
  await app.screen.getByRole('button', { name: '待审核' }).first().click()
  await tap(app, '确定')
  await expect(app.screen.getByText('已签收', { exact: true })).not.toHaveCount(0)
  await app.screen.getByRole('tab', { name: '待接单' }).click()
  await expect(rows(app).first()).toContainText('待接单')

  await app.swipe([200, 300], [200, 360], [200, 420], [200, 480], [200, 540])
  // a touch while the list reloads doesn't reload it again
  await app.swipe([200, 500])
  // Read in order: opened on status 5, then narrowed to audit status 1, then moved to the tab of
  // status 1 with the filters kept, then pulled down, which empties both filters but keeps the
  // tab. A further first-page load would add a fifth entry and break the match.
  await expect.poll(() => asked).toEqual(['5/5/', '5/5/1', '1/5/1', '1//'])
})

test('the search finds orders and waybills, but for a driver only waybills', async ({ app }) => {
  await app.login('carrier')
  await app.open('pageA/pages/search/index')
  const box = app.screen.getByRole('searchbox')
  await box.press('Enter')
  await says(app, '请输入订单号或运单号')
  await box.fill('0001')
  await box.press('Enter')
  await expect(app.screen.getByText('执行中').first()).toBeVisible()
  await expect(app.screen.getByText('待接单').first()).toBeVisible()
  await box.fill('没有')
  await box.press('Enter')
  await expect(app.screen.getByText('没有找到相关单据')).toBeVisible()

  await app.login('driver')
  await app.open('pageA/pages/search/index')
  await app.screen.getByPlaceholder('请输入运单号').fill(app.world.waybills[0].code)
  await app.screen.getByRole('searchbox').press('Enter')
  await expect(rows(app)).toHaveCount(1)
  await expect(rows(app)).toContainText('待接单')
})

test('a detail shows at once the fields known from its list, and offers each side its own step', async ({ app }) => {
  const waybill = app.world.waybills.find(({ id }) => id === '908')!
  await app.login('carrier')
  await app.open(list, { dispatchStatus: '5' })
  let release = () => {}
  const held = new Promise<void>(done => (release = done))
  // The detail's answer is held back, so whatever shows before release() must come from the list.
  // Once released, the promise stays resolved and later detail requests pass straight through.
  await app.page.route('**/dispatch/batch/detail', route => held.then(() => route.continue()))
  await rows(app).first().click()
  await expect(app.screen.getByText(`运单号：${waybill.code}`)).toBeVisible()
  await expect(app.screen.getByText('装运：30.26')).toBeVisible()
  // the list doesn't know the reviews, and a step that is offered too early could replace one
  await expect(app.screen.getByRole('button', { name: '业务审核' })).toHaveCount(0)
  release()
  await expect(app.screen.getByText('磅单号：BD1008')).toBeVisible()

  await app.screen.getByRole('button', { name: '查看装运照片' }).click()
  await expect(app.page.getByText('1 / 1')).toBeVisible()
  // Going back must close just the photo, as the steps below go on in the same detail.
  await app.page.goBack()
  await expect(app.page.getByText('1 / 1')).toBeHidden()

  await tap(app, '业务审核')
  await tap(app, '确定')
  await says(app, '已审核')
  await expect(app.screen.getByText('承运人审核：已通过')).toBeVisible()
  await expect(app.screen.locator('.bottom-bar > .main-button')).toHaveText('回收登记')
  await tap(app, '撤销业务审核')
  await answer(app, '是')
  await says(app, '已撤回')
  // The object found at the start is the one the back-end changes, so it shows that the withdrawal
  // was stored and not merely displayed.
  expect(waybill.carrayBusiAuditStatus).toBe(1)

  await app.login('driver')
  await app.open(detail, { dispatchID: '908' })
  // A hidden check also passes for an element that doesn't exist yet, so the detail has to be
  // loaded before the driver's missing parts are checked.
  await expect(app.screen.getByText('运单号：')).toBeVisible()
  // Given an array, toHaveText also compares number and order, so an additional tab such as the
  // carrier's 物流跟踪 would fail.
  await expect(app.screen.getByRole('tab')).toHaveText(['运单详情', '电子磅单'])
  await expect(app.screen.getByText('订单号：')).toBeHidden()
  await expect(app.screen.getByRole('button', { name: '修改装/签收量' })).toBeVisible()
  await expect(app.screen.locator('.main-button')).toBeHidden()
})

test('an open waybill shows what has changed when the user comes back, and each tab says when it is gone', async ({
  app,
}) => {
  const waybill = app.world.waybills.find(({ id }) => id === '904')!
  const order = app.world.orders.find(({ id }) => id === waybill.orderId)!
  await app.login('carrier')
  await app.open(detail, { dispatchID: '904' })
  await expect(app.screen).toContainText('运单号：')
  await app.leave()
  order.consigneeContact = '谭晓峰'
  await app.comeBack()
  await expect(app.screen).toContainText('谭晓峰')

  // some services answer with nothing, others refuse
  await app.page.route('**/dispatch/batch/detail', route => route.fulfill({ json: { code: 200, content: null } }))
  await app.leave()
  await app.comeBack()
  for (const name of ['运单详情', '物流跟踪', '电子磅单']) {
    await tab(app, name).tap()
    await expect(app.screen).toContainText('暂无数据')
  }
  // With the route gone the back-end answers again, and as the waybill has been removed from its
  // records, it refuses the request.
  await app.page.unroute('**/dispatch/batch/detail')
  app.world.waybills = app.world.waybills.filter(other => other !== waybill)
  await app.leave()
  await app.comeBack()
  for (const name of ['运单详情', '物流跟踪', '电子磅单']) {
    await tab(app, name).tap()
    await expect(app.screen).toContainText('数据不存在或已被删除')
  }
})

test('on a phone without the map app, the app says so', async ({ app }) => {
  app.expect('androidamap')
  app.expect('iosamap')
  await app.login('driver')
  await app.open(detail, { dispatchID: '908' })
  await app.screen.getByRole('button', { name: '导航' }).first().click()
  await answer(app, '高德地图')
  await app.wait(2500)
  await expect(app.page.getByText('本机未安装指定的地图应用')).toBeVisible()
})

test('an entry of the handling log is added once, with its photos, and its author can delete it', async ({ app }) => {
  await app.login('driver')
  await app.open(detail, { dispatchID: '906' })
  await app.screen.getByRole('button', { name: '异常处理 2' }).click()
  await tap(app, '添加')
  await says(app, '请输入内容')
  const addPhoto = async (file: string) => {
    // Waiting for the chooser has to begin before the tap, or its event could pass unnoticed. The
    // promise is therefore awaited only afterwards.
    const chooser = app.page.waitForEvent('filechooser')
    await tap(app, '点击上传')
    await (await chooser).setFiles(`tests/samples/${file}`)
  }
  await app.screen.getByPlaceholder('请输入处理日志').fill('阀门渗漏')
  await addPhoto('transport-certificate.jpg')
  // the entry is stored, but its reply is lost
  await loseReply(app, '**/log/add')
  await tap(app, '添加')
  await says(app, '网络连接失败')
  // Two entries existed, so 3 shows that the new one was stored although the app reported a
  // failure.
  expect(app.world.waybillLogs).toHaveLength(3)
  // the entry stays as it was first sent, even if the phone ends the app in between
  await app.page.reload()
  // Text and photo now differ from what was sent. Sending them as a new entry would give 4
  // entries, and replacing the stored one would change its content; the checks at the end rule out
  // both.
  await app.screen.getByPlaceholder('请输入处理日志').fill(' 阀门渗漏，已处理')
  await addPhoto('vehicle-license.jpg')
  await expect(app.screen.getByText('2/2')).toBeVisible()
  await expect(app.screen.getByRole('button', { name: '点击上传' })).toBeHidden()
  await app.leave()
  await app.comeBack()
  // The double click tests that two quick taps don't add the entry twice.
  await app.screen.getByRole('button', { name: '添加', exact: true }).dblclick()
  await answer(app, '知道了')
  await says(app, '成功')
  // if the phone ends the app now, the entry doesn't come back to be added again
  expect(await app.page.evaluate(() => sessionStorage.getItem('drafts'))).not.toContain('阀门渗漏')
  await expect(rows(app)).toHaveCount(3)
  const entry = app.world.waybillLogs.at(-1)!
  const names = entry.fileIds.map(id => app.world.files.find(file => file.id === id)!.name)
  expect(app.world.waybillLogs).toHaveLength(3)
  expect(entry.content).toBe('阀门渗漏')
  // join() puts a comma between names, so a pattern without commas matches just one photo, the one
  // from the first attempt.
  expect(names.join()).toMatch(/^[^,]*transport_certificate[^,]*$/)

  // The refused deletion comes first and leaves all 3 rows, so index 2 still points to the last
  // row in the second round.
  for (const [row, reply] of [
    [1, '只能删除自己添加的日志'],
    [2, '删除成功'],
  ] as const) {
    await rows(app).nth(row).getByRole('button', { name: '删除' }).click()
    await answer(app, '确定')
    await says(app, reply)
  }
  await expect(rows(app)).toHaveCount(2)
})

test('the requirements of network freight show even if the back-end has no text for them', async ({ app }) => {
  // The route reads this variable at each request, so assigning new text later changes the answer
  // for the next opening.
  let content = ''
  await app.page.route('**/system/agreement/get', route =>
    route.fulfill({ json: { code: '200', content: { content } } }),
  )
  await app.open('pageA/pages/requirement/index')
  await expect(app.screen.getByRole('heading', { name: /^（[一二三四五六七八九]）/ })).toHaveCount(9)
  // The markup has an inline handler and no border, so the border found below must come from the
  // app, and the handler must have been dropped.
  content = '<TABLE onclick="alert(1)"><TR><TD>限速</TD></TR></TABLE>'
  await app.open('pageA/pages/requirement/index')
  await expect(app.screen.getByRole('cell', { name: '限速' })).toHaveCSS('border-top-width', '1px')
  await expect(app.screen.getByRole('table')).not.toHaveAttribute('onclick')
})
