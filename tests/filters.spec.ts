/*
 * Tests the filter bar, search bar, pickers and suggestion fields one at a time, each in a small
 * sample page. The function open signs a user in without the login screen and then shows the
 * sample. The samples write their answers, or a count of loads, into the page as text, and the
 * tests compare that text after each step. Replies are held back, aborted or left open by routes
 * where the order of arrival matters.
 */
import { type App, button, expect, mobiles, tap, test } from './app'

/** Opens a sample as a user of this role. */
async function open(app: App, sample: string, role: keyof typeof mobiles = 'carrier') {
  const { userId, type } = app.world.people.find(({ mobile }) => mobile === mobiles[role])!
  app.world.logins.set('token', userId)
  // The function runs in the page and can't see variables of the test, so the type is passed in.
  // Both entries are stored as JSON, hence the inner quotes of the token, and are written before
  // the sample opens.
  await app.page.evaluate(type => {
    localStorage.setItem('token', '"token"')
    localStorage.setItem('companyType', JSON.stringify(type))
  }, type)
  await app.widget(sample)
}

test.describe('filter bar', () => {
  const filters = (app: App) => app.screen.locator('pre')

  test('opens one drawer at a time, and closing it changes nothing', async ({ app }) => {
    await open(app, 'FilterBar')
    await tap(app, '订单类型')
    await expect(button(app, '委托订单')).toBeVisible()
    await tap(app, '更多')
    await expect(button(app, '委托订单')).toBeHidden()
    await expect(app.screen.getByLabel('车牌号')).toBeVisible()
    // A second tap on the label of the open drawer closes it.
    await tap(app, '更多')
    await expect(button(app, '确定')).toBeHidden()

    await tap(app, '承运方')
    await expect(app.screen.getByLabel('输入承运人')).toBeVisible()
    // While the other drawer is open, this tap only closes it. The next one opens the drawer for
    // the consignee.
    await tap(app, '收货方')
    await expect(button(app, '确定')).toBeHidden()
    await tap(app, '收货方')
    await app.screen.getByLabel('输入收货方').fill('拌合站')
    await app.page.goBack()
    await expect(button(app, '确定')).toBeHidden()
    await tap(app, '收货方')
    // A tap beside the drawer closes it, like the way back before. The text typed was not
    // confirmed, so the list has not been loaded at all.
    await app.page.touchscreen.tap(200, 800)
    await expect(button(app, '确定')).toBeHidden()
    await expect(filters(app)).toContainText('"loads": 0')
  })

  test('a choice shows on its label and loads the list again, until it is cleared', async ({ app }) => {
    await open(app, 'FilterBar')
    await tap(app, '订单类型')
    // A type counts as soon as it is tapped, without a confirming button, and causes the first of
    // the three loads.
    await tap(app, '委托订单')
    await expect(filters(app)).toContainText('"orderType": "1"')

    await tap(app, '承运方')
    // The spaces at both ends must be gone from the label and from the search history.
    await app.screen.getByLabel('输入承运人').fill(' 蓉通物流 ')
    await tap(app, '确定')
    await expect(button(app, '蓉通物流')).toBeVisible()
    await expect(filters(app)).toContainText('"loads": 2')

    await tap(app, '收货方')
    // The name was confirmed for the carrier, yet is offered for the consignee too, so the two
    // fields share their history.
    const chip = app.screen.getByRole('group', { name: '搜索历史' }).getByRole('button', { name: '蓉通物流' })
    await chip.tap()
    await expect(app.screen.getByLabel('输入收货方')).toHaveValue('蓉通物流')
    await tap(app, '重置')
    await tap(app, '确定')
    await expect(button(app, '收货方')).toBeVisible()
    await expect(filters(app)).toContainText('"loads": 3')
  })
})

test('the bar marks the filters in use, also those set from the start', async ({ app }) => {
  await open(app, 'FilterBar')
  const marked = app.screen.getByTitle('已筛选')
  await expect(marked).toHaveText(['更多'])
  await tap(app, '更多')
  await tap(app, '重置')
  // The reset is only a draft within the drawer. The mark goes when it is confirmed.
  await expect(marked).toHaveText(['更多'])
  await tap(app, '确定')
  await expect(marked).toHaveCount(0)
  await tap(app, '订单类型')
  await tap(app, '委托订单')
  await expect(marked).toHaveText(['委托订单'])
})

test('a label can open a chooser, and only its answer loads the list again', async ({ app }) => {
  await open(app, 'FilterBar')
  const filters = app.screen.locator('pre')
  await tap(app, '承运方')
  await tap(app, '提货地点')
  await expect(button(app, '新都油库')).toBeVisible()
  // Leaving the chooser without an answer must not bring back the drawer that was open before it,
  // nor load the list.
  await app.page.goBack()
  await expect(button(app, '确定')).toBeHidden()
  await expect(filters).toContainText('"loads": 0')
  await tap(app, '提货地点')
  await tap(app, '新都油库')
  await expect(filters).toContainText('"loads": 1')
  await expect(button(app, '新都油库')).toBeVisible()
})

test('a search starts after a pause in the typing, or with the search key', async ({ app }) => {
  await open(app, 'SearchBar')
  const asked = app.screen.getByRole('status')
  const company = app.screen.getByPlaceholder('请输入公司名称搜索')
  await company.fill('蓉')
  // The pause starts anew with each change. After 400 ms the second text comes, and 400 ms later,
  // 800 after the first, nothing has been asked yet. The next 100 ms complete a pause of 500, and
  // only the second text is searched.
  await app.wait(400)
  await company.fill('蓉通')
  await app.wait(400)
  await expect(asked).toHaveText('')
  await app.wait(100)
  await expect(asked).toHaveText('蓉通')
  await company.fill('川渝')
  await company.press('Enter')
  // The key has started the search at once. Once the pause is over as well, the same text must not
  // be asked for a second time.
  await app.wait(500)
  await expect(asked).toHaveText('蓉通，川渝')

  // This field does not search by itself after a pause, only with its button.
  await app.screen.getByPlaceholder('电话，车牌号等搜索').fill('渝A')
  await app.wait(500)
  await expect(asked).toHaveText('蓉通，川渝')
  await tap(app, '搜索')
  await expect(asked).toHaveText('蓉通，川渝，渝A')
})

test.describe('picker drawer', () => {
  test('searches a long list, loads more of it while scrolling, and answers with the whole record', async ({ app }) => {
    const [driver] = app.world.people.filter(({ mobile }) => mobile === mobiles.driver)
    const [member] = app.world.members.filter(({ userId }) => userId === driver.userId)
    // Twelve copies of the driver make the list long enough to load in parts. Each is added as a
    // person and as a member under the same userId, and the seventh gets the mobile number
    // 13700001007 that is searched for below.
    for (let n = 1; n <= 12; n++) {
      app.world.people.push({ ...driver, userId: `9${n}`, name: `司机${n}`, mobile: `1370000${1000 + n}` })
      app.world.members.push({ ...member, userId: `9${n}` })
    }
    await open(app, 'PullModelDatas')
    await tap(app, 'colleagues')
    const rows = app.screen.locator('.rows')
    await expect(button(app, '王海波')).toBeVisible()
    // Loading more makes the area longer, so scrolling to its end is repeated until the last copy
    // shows.
    await expect(async () => {
      await rows.evaluate(area => area.scrollTo(0, area.scrollHeight))
      await expect(button(app, '司机12')).toBeVisible({ timeout: 200 })
    }).toPass()

    await app.screen.getByPlaceholder('名称，电话').fill('13700001007')
    await app.page.keyboard.press('Enter')
    await expect(button(app, '王海波')).toBeHidden()
    await tap(app, '司机7')
    await expect(app.screen.getByText('"mobile": "13700001007"')).toBeVisible()
  })

  test('each type lists its own rows, even if those of the type before come late', async ({ app }) => {
    await open(app, 'PullModelDatas')
    let answer = () => {}
    // The promise's function runs at once and puts its resolver into answer, so calling that later
    // releases the held request.
    const held = new Promise<void>(done => (answer = done))
    await app.page.route('**/system/pick/address/list', async route => {
      await held
      await route.continue()
    })
    await tap(app, 'sites')
    await app.page.goBack()
    await tap(app, 'cardStates')
    await expect(button(app, '挂失')).toBeVisible()
    // The wait is set up before the reply is released, or the reply could arrive unnoticed.
    const late = app.page.waitForResponse('**/system/pick/address/list')
    answer()
    await late
    await app.page.unroute('**/system/pick/address/list')
    await expect(button(app, '江北沥青码头')).toBeHidden()
    await expect(button(app, '挂失')).toBeVisible()
  })
})

test('choices that did not load can be loaded again', async ({ app }) => {
  app.expect('ERR_FAILED')
  app.expect('网络连接失败')
  await app.page.route(/goods\/list|getAxis/, route => route.abort())
  for (const [sample, type, choice] of [
    ['PickerMore', 'goodsMore', '乳化沥青'],
    ['PullModel', 'tyrePositions', '二轴左外'],
  ]) {
    await open(app, sample)
    await tap(app, type)
    const retry = button(app, '加载失败，点击重试')
    await expect(retry).toBeVisible()
    // The route has to go before the retry, which would fail again otherwise, and is put back for
    // the next sample.
    await app.page.unrouteAll()
    await retry.tap()
    await expect(button(app, choice).first()).toBeVisible()
    await expect(retry).toBeHidden()
    await app.page.route(/goods\/list|getAxis/, route => route.abort())
  }
})

test('the drawer of records answers with the marked record, or with nothing after a reset', async ({ app }) => {
  await open(app, 'PullModel')
  await tap(app, 'tyrePositions')
  // The search is limited to the trailer's group, as the record is told by its type as well as its
  // position: the answer must hold type 2 with it.
  const trailer = app.screen.getByRole('group', { name: '挂车' })
  await trailer.getByRole('button', { name: '二轴左外' }).tap()
  await expect(app.screen.locator('[aria-pressed=true]')).toHaveCount(1)
  await tap(app, '确定')
  await expect(app.screen.getByText('"type": 2, "position": "二轴左外"')).toBeVisible()
  await tap(app, 'tyrePositions')
  await tap(app, '重置')
  await tap(app, '确定')
  await expect(app.screen.getByText('nothing')).toBeVisible()
})

test.describe('panel of further filters', () => {
  // A driver gets two fields instead of four, and only a shipper filters by the time of
  // publishing.
  for (const [role, fields, time] of [
    ['shipper', 4, '发布时间'],
    ['carrier', 4, '调度时间'],
    ['driver', 2, '调度时间'],
  ] as const)
    test(`${role}: ${fields} fields and ${time}`, async ({ app }) => {
      await open(app, 'PickerMore', role)
      await tap(app, 'transportMore')
      await expect(app.screen.getByRole('group', { name: time })).toBeVisible()
      await expect(app.screen.getByPlaceholder('请输入')).toHaveCount(fields)
    })

  test('the period with which a list begins counts also before the goods have come', async ({ app }) => {
    // This request stays without an answer, so the panel is confirmed while the goods are still
    // missing.
    await app.page.route('**/goods/list', () => {})
    await open(app, 'PickerMore')
    await tap(app, 'transportMore')
    await tap(app, '确定')
    await expect(app.screen.locator('p').first()).toContainText('"title": "调度时间"')
    await app.page.unrouteAll()
  })

  test('answers with the chosen filters and keeps them until they are cleared', async ({ app }) => {
    app.world.goods[0].id = '5'
    await open(app, 'PickerMore')
    const chosen = app.screen.locator('p').first()
    await tap(app, 'goodsMore')
    await expect(app.screen.locator('[aria-pressed=true]')).toHaveText(['一个月内'])

    await tap(app, 'SBS改性沥青')
    await tap(app, '乳化沥青')
    // The period was marked from the start, so this tap takes the mark off before an end date is
    // chosen on the wheels.
    await tap(app, '一个月内')
    await tap(app, '结束时间')
    const wheels = app.screen.getByRole('dialog')
    await wheels.getByRole('button', { name: '确定' }).tap()
    await expect(wheels).toBeHidden()
    await tap(app, '确定')
    await expect(chosen).toContainText('"name": "乳化沥青"')
    // The bracket right after the goods shows that no other item follows them in the list.
    await expect(chosen).toContainText('"title": "货物名称" } ]')
    // Only the end date may be there, with no start date beside it.
    await expect(chosen).toContainText(/"inputInfo": {\s+"endTimeDesc": "[\d-]{10}"\s+}/)

    await tap(app, '清空')
    await tap(app, 'goodsMore')
    await tap(app, '确定')
    // An empty answer shows that the preset month does not come back when the panel is opened
    // again.
    await expect(chosen).toHaveText('{ "arrCheckedItem": [], "inputInfo": {} }')
  })
})

test.describe('field with suggestions', () => {
  test('searches once for a burst of keys, and ignores the reply to an older text', async ({ app }) => {
    await open(app, 'TovraInputs')
    const field = app.screen.getByLabel('企业名称')
    await field.tap()
    await field.pressSequentially('重')
    await app.wait(60)
    // at once, as a slow machine would leave too much time between real keys
    await field.evaluate((input: HTMLInputElement) => {
      // Two input events follow each other without a pause, so only the complete text may be
      // searched, not the one with a single character added.
      for (const key of '庆渝') {
        input.value += key
        input.dispatchEvent(new InputEvent('input', { bubbles: true }))
      }
    })
    await app.wait(60)
    // The list of searches begins with an empty text, from the tap into the field.
    await expect(app.screen.getByText(', 重, 重庆渝')).toBeVisible()
    await app.wait(2000)
    // After two seconds the late reply to the single character has had time to come, and it must
    // not have replaced the newer suggestions.
    await expect(app.screen.getByRole('listitem').first()).toHaveText(/^重庆渝第1/)

    const list = app.screen.locator('ul')
    // Reaching the end of the list fetches more entries, 20 in all.
    await list.evaluate(area => area.scrollTo(0, area.scrollHeight))
    await expect(app.screen.getByRole('listitem')).toHaveCount(20)
    await tap(app, '收起')
    await expect(list).toBeHidden()
    await expect(field).toHaveValue('重庆渝')
  })

  test('stays closed when its suggestions come after the user has left the field', async ({ app }) => {
    await open(app, 'TovraInputs')
    const field = app.screen.getByLabel('企业名称')
    await field.tap()
    await field.pressSequentially('重')
    // Long enough for the search to be sent, but not for its reply, so the user leaves the field
    // in between.
    await app.wait(60)
    await app.screen.getByLabel('整改人').tap()
    await app.wait(2000)
    // Only the suggestions of the field now in use may show. Those for the first field appear when
    // the user returns to it.
    await expect(app.screen.getByRole('listitem')).toHaveText(['王海波', '张建国'])
    await field.tap()
    await expect(app.screen.getByRole('listitem').first()).toHaveText(/^重第1/)
  })

  test('keeps only a chosen record: typed text alone is cleared', async ({ app }) => {
    await open(app, 'TovraInputs')
    const field = app.screen.getByLabel('车牌号')
    await field.tap()
    await tap(app, '渝D2K309')
    await expect(field).toHaveValue('渝D2K309')
    await expect(app.screen.locator('small')).toHaveText('1')
    await expect(button(app, '川A8M527')).toBeHidden()

    await field.fill('川A')
    await app.wait(60)
    await expect(button(app, '川A8M527')).toBeVisible()
    // The text fits a vehicle, but none was tapped. Leaving the field therefore clears both the
    // text and the record chosen before.
    await app.page.touchscreen.tap(200, 700)
    await expect(button(app, '川A8M527')).toBeHidden()
    await expect(field).toHaveValue('')
    await expect(app.screen.locator('small')).toBeHidden()
  })
})

test('the sheet with a list reports a choice once, and then that it has closed', async ({ app }) => {
  await open(app, 'CustomPicker')
  await app.animate()
  await app.screen.getByText('支付方式').tap()
  // A trial run taps nothing, but waits until the button has stopped moving, so the position read
  // next is the final one.
  await button(app, '到付').tap({ trial: true })
  const { x, y } = (await button(app, '到付').boundingBox())!
  // a double tap: the sheet is closing when the second one comes
  for (let n = 0; n < 2; n++) await app.page.touchscreen.tap(x + 9, y + 9)
  const events = app.screen.locator('p.card')
  // The second tap falls on the closing sheet and must not report another choice.
  await expect(events).toHaveText('onsure 1, cancel')
  await app.screen.getByText('线路').tap()
  // The notice of an empty list is no entry, so tapping it adds a cancel without a choice.
  await app.screen.getByText('暂无数据').tap()
  await expect(events).toHaveText('onsure 1, cancel, cancel')
  await app.screen.getByText('支付方式').tap()
  await expect(button(app, '到付')).toBeVisible()
})
