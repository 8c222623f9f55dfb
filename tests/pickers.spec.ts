/*
 * Shows one picker or small widget at a time with app.widget and works it by the roles and texts a
 * user would see. A test opens a field, taps its wheels or options and confirms, and the choice is
 * then read from the field or from an element with the role status. Where the present time
 * matters, the page's clock is set before the widget or its sheet opens, as what they offer
 * depends on it. Two tests also log in and one reads the world, since those widgets depend on who
 * the user is.
 */
import { expect, test } from './app'

test.describe('date-time picker', () => {
  // The promise is returned, so each test starts only when the widget is there.
  test.beforeEach(({ app }) => app.widget('MyDatetime'))

  const field = (name: string) => ({ name: new RegExp(name) })

  test('opens at the time of its field, and keeps the day within its month', async ({ app }) => {
    const { screen } = app
    await screen.getByText('日期').tap()
    await screen.getByRole('button', { name: '确定' }).tap()
    await expect(screen.getByRole('button', field('日期'))).toContainText('2022-01-31')

    await screen.getByText('日期').tap()
    // The day wheel stands at 31, which February 2022 doesn't have, so the date falls back to the
    // 28th instead of running over into March.
    await screen.getByRole('button', { name: '02月' }).tap()
    await expect(screen.getByText('2022年02月28日')).toBeVisible()
    await screen.getByRole('button', { name: '确定' }).tap()
    await expect(screen.getByRole('button', field('日期'))).toContainText('2022-02-28')
  })

  test('a month filter ends with the present month, and its other years have all months', async ({ app }) => {
    const { screen, page } = app
    await page.clock.setFixedTime('2024-01-15T08:00:00+08:00')
    // The widget shown by beforeEach began with another time, so it is shown anew under the fixed
    // clock.
    await app.widget('MyDatetime')
    await screen.getByText('月份').tap()
    // exact, because a name otherwise matches in part: 03月 would also fit a button that reads
    // 2023年03月.
    const wheel = (entry: string) => screen.getByRole('button', { name: entry, exact: true })
    // In January 2024 the present year ends with 01月. The other months come back only when 2023 is
    // chosen.
    await expect(wheel('02月')).toBeHidden()
    await wheel('2023年').tap()
    await wheel('03月').tap()
    await expect(screen.getByText('2023年03月')).toBeVisible()
    // March is chosen at this point and doesn't exist yet in 2024, so the month goes back to
    // January.
    await wheel('2024年').tap()
    await expect(screen.getByText('2024年01月')).toBeVisible()
  })

  test('a wheel that still turns when the sheet closes changes nothing later', async ({ app }) => {
    const { screen, page } = app
    // hurry ends every transition after 1 ms, and then no wheel would still be turning when the
    // sheet closes.
    await app.animate()
    await screen.getByText('日期').tap()
    const day = screen.getByRole('button', { name: '31日' })
    await day.tap() // waits until the sheet has opened
    const box = (await day.boundingBox())!
    // A point 20 px inside the box of the day, moved down by way. The steps of the swipe grow from
    // 20 to 30 and 40 px, so the finger leaves the wheel while speeding up.
    const down = (way: number): [number, number] => [box.x + 20, box.y + 20 + way]
    await app.swipe(down(0), down(20), down(50), down(90))
    // Closes the sheet without confirming, right after the finger has let go.
    await page.goBack()

    await screen.getByText('日期').tap()
    await screen.getByRole('button', { name: '确定' }).tap()
    // The sheet was opened again and confirmed untouched: had the old turn still counted, another
    // day than the 31st would be here.
    await expect(screen.getByRole('button', field('日期'))).toContainText('2022-01-31')
  })
})

test('opening hours start with the whole day, and can be narrowed', async ({ app }) => {
  const { screen } = app
  await app.widget('ShowData')
  const field = screen.getByRole('button', { name: /作业时段/ })
  await field.tap()
  await screen.getByRole('button', { name: '确定' }).tap()
  await expect(field).toContainText('0:00-24:00')

  await field.tap()
  // The first column holds the start and the third the end; the one between them is skipped.
  const [from, , to] = await screen.locator('.van-picker-column').all()
  await from.getByText('02:00').tap()
  await to.getByText('22:00').tap()
  await to.getByText('20:00').tap()
  await screen.getByRole('button', { name: '确定' }).tap()
  await expect(field).toContainText('02:00-20:00')
})

test('the popover menu opens with every tap on its label', async ({ app }) => {
  const { screen } = app
  await app.widget('MirelPopover')
  // The second round matters most: the label must open the menu again after a choice has closed
  // it. Each round ends with the menu gone, so that the next tap can't meet one that is still
  // open.
  for (const speed of ['2X', '0.5X']) {
    await screen.getByText('倍速').tap()
    await screen.getByRole('menuitem', { name: speed, exact: true }).tap()
    await expect(screen.getByRole('status')).toHaveText(speed)
    await expect(screen.getByRole('menu')).toBeHidden()
  }
})

test('a marquee shows one text after the other, and goes on when the screen above closes', async ({ app }) => {
  const { screen, page } = app
  await app.widget('Marquee')
  const first = screen.getByText('国庆期间正常发货')
  const second = screen.getByText('检修一天')
  await expect(second).toBeInViewport()
  await expect(first).not.toBeInViewport()

  await screen.getByRole('button', { name: '盖上一屏' }).tap()
  await expect(screen.getByText('depth 1')).toBeVisible()
  // Going back uncovers the marquee. The checks below are repeated until they hold, so each can
  // wait for its text to come by.
  await page.goBack()
  await expect(first).toBeInViewport()
  await expect(second).toBeInViewport()
})

test('a business review needs a reason to reject, and counts only for the side of the user', async ({ app }) => {
  const { screen, world } = app
  // Looked up once and read again after each decision, so the checks see what has happened to this
  // very object.
  const waybill = world.waybills.find(({ id }) => id === '908')!
  await app.login('carrier')
  await app.widget('BusinessReview')
  await screen.getByText('拒绝').tap()
  await screen.getByRole('button', { name: '确定' }).tap()
  await expect(app.page.getByText('请输入原因')).toBeVisible()
  // A rejection without a reason changes nothing: the status is still 1.
  expect(waybill.carrayBusiAuditStatus).toBe(1)

  await screen.getByLabel('备注').fill('磅单与数量不符')
  await screen.getByRole('button', { name: '确定' }).tap()
  await expect(app.page.getByText('已审核')).toBeVisible()
  await expect(screen.getByLabel('备注')).toBeHidden()
  // The carrier's rejection sets its own side to 3 and stores the reason, while the status of the
  // other side stays at 1.
  expect(waybill).toMatchObject({
    carrayBusiAuditStatus: 3,
    carrayBusiAuditDesc: '磅单与数量不符',
    principalBusiAuditStatus: 1,
  })
})

test('a decision without a choice has only a remark, which may be empty', async ({ app }) => {
  await app.widget('DecisionForm')
  await expect(app.screen.getByLabel('备注')).toBeVisible()
  // Asked after the remark is visible: on a page still empty, a count of zero would prove nothing.
  await expect(app.screen.getByRole('radio')).toHaveCount(0)
  await app.screen.getByRole('button', { name: '确定' }).tap()
  await expect(app.screen.getByRole('status')).toHaveText('1')
})

test.describe('time slots', () => {
  test.beforeEach(async ({ app }) => {
    // Set before the widget appears, as the slots are worked out from this time.
    await app.page.clock.setFixedTime('2024-03-05T22:40:00+08:00')
    await app.widget('Times')
  })
  test('start with the present hour and end at 24:00', async ({ app }) => {
    const { screen } = app
    const field = screen.getByRole('button', { name: /选择时段/ })
    await field.tap()
    // At 22:40 the hour that has already begun is still offered, and the last slot is the one that
    // ends at 24:00.
    await expect(screen.getByRole('listitem')).toHaveText(['22:00可预约', '23:00可预约'])
    await screen.getByRole('button', { name: '23:00' }).tap()
    await screen.getByRole('button', { name: '确认' }).tap()
    await expect(field).toContainText('2024-03-05 23:00~24:00')
  })

  test('are up to date each time their sheet opens', async ({ app }) => {
    const { screen, page } = app
    const field = screen.getByRole('button', { name: /选择时段/ })
    await field.tap()
    await screen.getByRole('button', { name: '23:00' }).tap()
    await screen.getByRole('button', { name: '确认' }).tap()
    await expect(field).toContainText('2024-03-05 23:00~24:00')
    // 25 minutes later 22:00 has dropped out, while 23:00 is still offered and keeps its mark as
    // the chosen slot.
    await page.clock.setFixedTime('2024-03-05T23:05:00+08:00')
    await field.tap()
    await expect(screen.getByRole('listitem')).toHaveText(['23:00可预约'])
    await expect(screen.getByRole('listitem').getByRole('button')).toHaveAttribute('aria-pressed', 'true')
  })

  test('are cleared by another day or another way of queuing', async ({ app }) => {
    const { screen } = app
    const field = screen.getByRole('button', { name: /选择时段/ })
    await field.tap()
    await screen.getByRole('button', { name: '22:00' }).tap()
    // The slot chosen for today doesn't move to tomorrow: confirming now leaves the field without
    // a choice.
    await screen.getByRole('button', { name: '明天' }).tap()
    await screen.getByRole('button', { name: '确认' }).tap()
    await expect(field).toContainText('暂无选择')

    await screen.getByRole('button', { name: '预约排队' }).tap()
    await field.tap()
    await expect(screen.getByRole('button', { name: '今天' })).toBeVisible()
    // Asked only once 今天 is visible, so the sheet is known to be open when 明天 is missing.
    await expect(screen.getByRole('button', { name: '明天' })).toBeHidden()
  })
})

test('a city without districts is chosen as its own district, and a stored region shows when it comes late', async ({
  app,
}) => {
  const { screen } = app
  await app.widget('KRegion')
  const field = screen.getByRole('button', { name: /所在区域/ })
  const chosen = screen.getByRole('status')
  await field.tap()
  // dispatchEvent clicks without first asking whether the element can be seen or reached, as an
  // entry far down a wheel may not be.
  for (const place of ['广东省', '中山市']) await screen.getByRole('button', { name: place }).dispatchEvent('click')
  await screen.getByRole('button', { name: '确定' }).tap()
  // With no district to choose, the code of the city, 442000, fills the third place as well. The
  // field still names the city just once.
  await expect(chosen).toHaveText('440000 442000 442000')
  await expect(field).toContainText('广东省中山市')

  // Two steps up from the label to the element that holds the value too.
  const stored = screen.getByText('公司所在地').locator('..').locator('..')
  await expect(stored).toContainText('--')
  await screen.getByRole('button', { name: '记录到达' }).tap()
  await expect(stored).toContainText('新疆维吾尔自治区伊犁哈萨克自治州察布查尔锡伯自治县')
  await stored.tap()
  // This field only shows its region, so a tap opens no sheet.
  await expect(screen.getByRole('button', { name: '确定' })).toBeHidden()
})

test('a stored district that no longer exists stays until a wheel is turned', async ({ app }) => {
  const { screen } = app
  await app.widget('KRegion')
  await screen.getByRole('button', { name: '区划撤销' }).tap()
  const field = screen.getByRole('button', { name: /所在区域/ })
  await expect(field).toContainText('请选择省市区')
  await field.tap()
  // Confirmed without a turn: the place where the wheels happen to rest must not count as a
  // choice.
  await screen.getByRole('button', { name: '确定' }).tap()
  await expect(screen.getByRole('status')).toBeEmpty()
  await field.tap()
  await screen.getByRole('button', { name: '广东省' }).dispatchEvent('click')
  await screen.getByRole('button', { name: '确定' }).tap()
  // Only the province is fixed; the city and district after it may be whichever the wheels come
  // to.
  await expect(screen.getByRole('status')).toHaveText(/^440000 /)
})

test('regions that did not load are loaded with the next tap', async ({ app }) => {
  const { screen, page } = app
  app.expect('ERR_FAILED')
  await page.route(/region-tree/, route => route.abort())
  await app.widget('KRegion')
  const field = screen.getByRole('button', { name: /所在区域/ })
  await field.tap()
  await expect(page.getByText('网络连接失败')).toBeVisible()
  // The failure must not be remembered: with the route gone, the next tap has to ask for the
  // regions again.
  await page.unrouteAll()
  await field.tap()
  await screen.getByRole('button', { name: '确定' }).tap()
  // Here nothing was stored before, so confirming the untouched wheels does count and gives all
  // three codes.
  await expect(screen.getByRole('status')).toHaveText('500000 500100 500112')
})

test.describe('city chooser', () => {
  test.beforeEach(async ({ app }) => {
    await app.widget('ChoseCity')
    await app.screen.getByText('城市').tap()
  })

  test('finds a city by its initials, by its name, or by the position of the phone', async ({ app }) => {
    const { screen, page } = app
    const search = screen.getByPlaceholder('请输入城市')
    await search.fill('ab')
    await expect(screen.getByRole('listitem')).toHaveText(['阿坝'])
    // Typing further than the initials go finds nothing: ab fits the city, abab doesn't.
    await search.fill('abab')
    await expect(screen.getByText('没有找到匹配数据~')).toBeVisible()
    await search.fill('都')
    await screen.getByRole('button', { name: '成都' }).tap()
    await expect(screen.getByRole('button', { name: /城市/ })).toContainText('成都')

    await screen.getByText('城市').tap()
    await screen.getByRole('button', { name: '重庆市' }).tap()
    await expect(screen.getByRole('button', { name: /城市/ })).toContainText('重庆市')

    await screen.getByText('城市').tap()
    // Going back closes the chooser alone; the field below it stays.
    await page.goBack()
    await expect(search).toBeHidden()
  })

  test('the letter bar scrolls to the letter under the finger', async ({ app }) => {
    const { screen, page } = app
    // Anchored at both ends, so that A finds the letter itself and not an item with more text.
    const letter = (name: string) => screen.getByRole('listitem').filter({ hasText: new RegExp(`^${name}$`) })
    await letter('Z').tap()
    await expect(screen.getByRole('button', { name: '遵义' })).toBeInViewport()
    await letter('A').tap()
    await expect(screen.getByRole('button', { name: '安康' })).toBeInViewport()

    const { x, y } = (await letter('Z').boundingBox())!
    // The finger starts 60 px above Z, comes to the height of Z and ends 5 px above the bottom of
    // the window.
    await app.swipe([x + 30, y - 60], [x + 30, y + 5], [x + 30, page.viewportSize()!.height - 5])
    await expect(screen.getByRole('button', { name: '安康' })).toBeInViewport()
  })
})

test('the next firm of a plan is chosen only when the user confirms it', async ({ app }) => {
  const { screen } = app
  await app.login('siteShipper')
  await app.widget('ProcessSteps')
  const chosen = screen.getByRole('status')
  // 取消 has to come first: the result is still empty then, and a choice taken over without being
  // confirmed would show.
  for (const [button, id] of [
    ['取消', ''],
    ['确定', '1001'],
  ]) {
    await screen.getByRole('button', { name: '选择流程单位' }).tap()
    await screen.getByRole('button', { name: '川渝沥青贸易有限公司' }).tap()
    await screen.getByRole('button', { name: button }).tap()
    // The question must be gone before the result is read, or the check might run ahead of the
    // answer.
    await expect(screen.getByRole('button', { name: button })).toBeHidden()
    await expect(chosen).toHaveText(id)
  }
})
