/*
 * Opens the forms for sender, consignee, goods and map point as a calling page would, with `ask`,
 * and reads what they hand back with `answerOf`. The data given to `ask` decides how a form
 * behaves: whether it belongs to a supply or an order, what was stored before, and how much is
 * already loaded. The tests then change companies, sites and places and compare the whole answer,
 * or the part that matters. Replies are held back, refused or dropped with routes, which are set
 * before the step that triggers the call.
 */
import { answerOf, type App, ask, button, expect, field, option, pick, says, sheet, tap, test } from './app'

/* The forms for both ends of a way. Supplies and orders use them; an order has more fields, and more required ones. */

const shipping = 'pageA/pages/shippingInformation/index'
const receivingForm = 'pageA/pages/receivingInformation/index'

/** The console names each call that fails on the page of widgets. */
const expectLostCall = (app: App) => ['ERR_FAILED', 'CallFailed'].forEach(app.expect)

/**
 * Chooses a company from the list. It returns only when the sheet is gone, so that the next step
 * can't land on the sheet instead of the form.
 */
async function takeUnit(app: App, side: '发货' | '收货', name: string) {
  await pick(app, `${side}方`).click()
  await sheet(app).getByRole('button', { name }).click()
  await expect(sheet(app)).toHaveCount(0)
}

/**
 * Takes the text of the search box itself as the company, so the name needn't be in the list. Such
 * a company has no id in the answer.
 */
async function typeUnit(app: App, side: '发货' | '收货', name: string) {
  await pick(app, `${side}方`).click()
  await sheet(app).getByRole('searchbox').fill(name)
  await tap(app, '填入')
}

/** Takes the time that the wheels show. */
async function takeMoment(app: App) {
  await sheet(app).getByRole('button', { name: '确定' }).click()
  await expect(sheet(app)).toHaveCount(0)
}

/**
 * Far in the future, so that the rule against past times stays out of tests about something else.
 */
const deliveryDate = '2099-01-01 08:00'
/** The sender of an order. */
const shippingInfo = {
  senderCompanyName: '江北沥青仓储有限公司',
  senderCompanyId: '1002',
  senderContact: '陈志远',
  senderContactPhone: '13800000002',
  deliveryDate,
  senderProvince: '500000',
  senderCity: '500100',
  senderDistrict: '500105',
  senderProvinceName: '重庆市',
  senderCityName: '市辖区',
  senderDistrictName: '江北区',
  senderStreetName: '寸滩街道港城路16号',
  senderAddressName: '江北沥青码头',
  senderCompanyAddressId: '501',
  senderCompanyAddressName: '江北沥青码头',
  senderAddressEntranceId: '5012',
  senderLongitude: '106.6012',
  senderLatitude: '29.6128',
  departureId: '500105',
  fullAddress: '重庆市 江北区寸滩街道港城路16号',
  goodsSupplyQuoteId: '',
}

test('choosing a sender fills in its place, sites and entrances, and choosing another one clears them', async ({
  app,
}) => {
  // Only the time is given. The rest of the expected answer therefore has to come from the choices
  // made below.
  await ask(app, shipping, { shippingInfo: { deliveryDate } })
  await takeUnit(app, '发货', '江北沥青仓储有限公司')
  await expect(field(app, '联系人')).toHaveValue('陈志远')
  await tap(app, '确定')
  await says(app, '请选择发货点')
  await tap(app, '江北沥青码头')
  // The entrance can be tapped only after its site was chosen. In the answer the two taps become
  // the ids '501' and '5012'.
  await tap(app, '川江沥运5号')
  await tap(app, '确定')
  expect(await answerOf(app)).toEqual({ shippingInfo })

  // the form opens with the last answer; another site has no entrances, and another sender has no sites
  await ask(app, shipping, { shippingInfo })
  await expect(button(app, '川江沥运5号')).toHaveAttribute('aria-pressed', 'true')
  await tap(app, '涪陵沥青储备库')
  await expect(button(app, '川江沥运5号')).toHaveCount(0)
  await expect(pick(app, '详细地址')).toContainText('重庆市 涪陵区龙桥街道工业大道9号')
  // a tap on the chosen site takes it out, but leaves its place
  await tap(app, '涪陵沥青储备库')
  await expect(button(app, '涪陵沥青储备库')).toHaveAttribute('aria-pressed', 'false')
  await expect(pick(app, '详细地址')).toContainText('涪陵区')
  await takeUnit(app, '发货', '巴南路安建材有限公司')
  await expect(button(app, '涪陵沥青储备库')).toHaveCount(0)
  // A name for the place is not enough: the address of the former sender is gone and has to be
  // chosen anew.
  await field(app, '地址名称').fill('巴南仓库')
  await tap(app, '确定')
  await says(app, '请选择详细地址')
  await expect(pick(app, '详细地址')).toContainText('请选择')
})

test('a sender has sites if the list of senders says so, which may come late, or if its record names one', async ({
  app,
}) => {
  const elsewhere = { senderCompanyAddressId: '', senderCompanyAddressName: '', senderAddressEntranceId: '' }
  const order = { type: 'order', lineId: '7' }
  // An empty function at first, so that the variable has a value for the compiler. The executor of
  // the promise runs at once and puts the real `resolve` in.
  let tell = () => {}
  const told = new Promise<void>(resolve => (tell = resolve))
  // Holds back the first reply only, until `tell` is called; later calls pass.
  await app.page.route('**/customer/sender', route => told.then(() => route.continue()), { times: 1 })
  await ask(app, shipping, { ...order, shippingInfo: { ...shippingInfo, ...elsewhere } })
  // Tapped while it is still unknown whether the sender has sites. The form may neither accept nor
  // refuse yet; the message is due after `tell`.
  await tap(app, '确定')
  tell()
  await says(app, '请选择发货点')

  // Same data without a site, but with a sender that has none according to the list, so the form
  // must accept it unchanged.
  const withoutSites = { ...shippingInfo, ...elsewhere, senderCompanyId: '1003' }
  await ask(app, shipping, { ...order, shippingInfo: withoutSites })
  await tap(app, '确定')
  expect(await answerOf(app)).toEqual({ shippingInfo: withoutSites })

  // the sender of a stored load is no partner any more
  await app.page.route('**/customer/sender', route => route.fulfill({ json: { code: 200, content: [] } }))
  await ask(app, shipping, { shippingInfo })
  // The list of senders is empty now. That the record names site '501' is enough to offer the
  // sites, and another one can be taken.
  await tap(app, '涪陵沥青储备库')
  await tap(app, '确定')
  expect((await answerOf(app)).shippingInfo).toMatchObject({ senderCompanyAddressId: '502', senderDistrict: '500102' })
})

test('many sites stand in one line with the chosen one in view, and the first time that is offered can be taken', async ({
  app,
}) => {
  const [site] = app.world.sites
  // Gives the sender 24 more sites, 's1' to 's24', so that the chosen 's20' lies far outside the
  // view unless the form scrolls to it.
  for (let n = 1; n <= 24; n++) app.world.sites.push({ ...site, id: `s${n}`, name: `江北沥青储备库${n}号` })
  const former = { ...shippingInfo, senderCompanyAddressId: 's20', deliveryDate: '' }
  await ask(app, shipping, { shippingInfo: former })
  await expect(button(app, '江北沥青储备库20号')).toBeInViewport()
  // Sites that wrapped into several lines would push this row down and out of the screen.
  await expect(pick(app, '发货时间')).toBeInViewport()
  await pick(app, '发货时间').click()
  await takeMoment(app)
  // The time taken is the earliest on offer, and a minute later it may already have passed. It
  // must be accepted all the same.
  await app.wait(60_000)
  await tap(app, '确定')
  expect(await answerOf(app)).toMatchObject({ shippingInfo: { senderCompanyAddressId: 's20' } })
})

test('sites that did not load can be loaded again', async ({ app }) => {
  expectLostCall(app)
  await ask(app, shipping, { shippingInfo: { deliveryDate } })
  // Set after the form has opened and before the sender is chosen, because the choice is what
  // loads the sites.
  await app.page.route('**/pick/address/list', route => route.abort())
  await takeUnit(app, '发货', '江北沥青仓储有限公司')
  await app.settled()
  await expect(button(app, '江北沥青码头')).toHaveCount(0)
  await app.page.unrouteAll()
  await tap(app, '加载失败，点击重试')
  // The site is back after the retry, but not chosen: loading again must not decide for the user.
  await expect(button(app, '江北沥青码头')).toHaveAttribute('aria-pressed', 'false')
})

test('a sender without sites, or whose sites may not be read, can be taken', async ({ app }) => {
  // Both replies arrive, so no network error is expected here, unlike with an aborted call.
  app.expect('CallFailed')
  // The first reply has no list at all, the second is a refusal. Neither may block the sender; the
  // place is then named by hand and the id of the site stays empty.
  const replies = [
    { code: 200, content: null },
    { code: 500, desc: '暂无权限' },
  ]
  for (const json of replies) {
    await app.page.route('**/pick/address/list', route => route.fulfill({ json }), { times: 1 })
    await ask(app, shipping, { shippingInfo: { deliveryDate } })
    await takeUnit(app, '发货', '江北沥青仓储有限公司')
    await app.settled()
    await field(app, '地址名称').fill('江北沥青码头')
    await tap(app, '确定')
    expect((await answerOf(app)).shippingInfo).toMatchObject({ senderCompanyId: '1002', senderCompanyAddressId: '' })
  }
})

test('an order needs a company and a contact with a valid phone number', async ({ app }) => {
  await ask(app, shipping, { type: 'order' })
  await tap(app, '确定')
  await says(app, '请选择发货方')
  await pick(app, '发货方').click()
  // Tapped with an empty search box, which must not pass as a company without a name.
  await tap(app, '填入')
  await says(app, '请选择单位名称')
  await sheet(app).getByRole('searchbox').fill('河口料场')
  await tap(app, '填入')
  await field(app, '地址名称').fill('河口料场')
  // Opens the map, where confirming takes the point it starts with.
  await pick(app, '详细地址').click()
  await expect(button(app, '我的位置')).toBeVisible()
  await tap(app, '确定')
  await expect(pick(app, '详细地址')).toContainText('龙溪街道')
  const phone = field(app, '手机号')
  // Each round mends one fault, sends the form and expects the next message, so the order of the
  // entries is the order in which the form checks. The first round changes nothing. '1380000000'
  // has ten digits, one too few.
  for (const [fill, fault] of [
    [() => undefined, '请输入联系人'],
    [() => field(app, '联系人').fill('周工'), '请输入联系人手机号'],
    [() => phone.fill('1380000000'), '手机号码输入有误！'],
    [() => phone.fill('13800000000'), '请选择发货时间'],
  ] as const) {
    await fill()
    await tap(app, '确定')
    await says(app, fault)
  }
  // Last year is refused and next year accepted. The sign of `years` tells which round it is, and
  // the second one ends with the answer.
  for (const years of [-1, 1]) {
    await pick(app, '发货时间').click()
    const year = sheet(app).locator('.van-picker-column').first()
    await year.getByText(String(new Date().getFullYear() + years)).click()
    await takeMoment(app)
    await tap(app, '确定')
    if (years < 0) await says(app, '发货时间不能小于当前时间')
  }
  expect(await answerOf(app)).toMatchObject({
    shippingInfo: { senderCompanyName: '河口料场', senderCompanyId: '', senderDistrict: '500112' },
  })
})

test('an order under way keeps its place and time when another sender is chosen, but not the site of the former one', async ({
  app,
}) => {
  // what can't be changed isn't checked either: a landline, and a time that has passed
  const sent = { ...shippingInfo, senderContactPhone: '023-67890000', deliveryDate: '2026-01-01 08:00' }
  // An amount already loaded, here '30.5', is what puts the order under way. `former` is the state
  // stored before, in this case the same as the one shown.
  const order = { type: 'order', shippingInfo: sent, former: sent, pickGoodsNum: '30.5' }
  await ask(app, shipping, order)
  for (const label of ['联系人', '手机号', '地址名称']) await expect(field(app, label)).not.toBeEditable()
  await expect(button(app, '涪陵沥青储备库')).toBeVisible()
  // The address can't be picked any more, while the buttons of the sites remain.
  await expect(pick(app, '详细地址')).toHaveCount(0)
  await tap(app, '确定')
  expect(await answerOf(app)).toEqual({ shippingInfo: sent })

  // the other sender has no number on record
  for (const partner of app.world.partners) partner.mobile = ''
  await ask(app, shipping, order)
  await takeUnit(app, '发货', '巴南路安建材有限公司')
  // `fill` needs an editable field. The phone number was locked before, so it must open up when
  // the chosen sender has none.
  await field(app, '手机号').fill('13800000010')
  await tap(app, '确定')
  // The id is taken out of the comparison, since it only has to differ from that of the former
  // sender.
  const { senderCompanyId, ...answer } = (await answerOf(app)).shippingInfo
  expect(senderCompanyId).not.toBe('1002')
  // `toEqual` treats an undefined property like a missing one; the explicit `undefined` cancels
  // the id that the spread brings in. Time and place come from `sent`, and the three fields of the
  // site must be empty.
  expect(answer).toEqual({
    ...sent,
    senderCompanyId: undefined,
    senderCompanyName: '巴南路安建材有限公司',
    senderContact: '何晓峰',
    senderContactPhone: '13800000010',
    senderCompanyAddressId: '',
    senderCompanyAddressName: '',
    senderAddressEntranceId: '',
  })
})

/**
 * Contact, number and name of the place differ from what choosing this sender fills in. A form
 * that merely looked the company up again would lose them.
 */
const own = { ...shippingInfo, senderContact: '周工', senderContactPhone: '13800000099', senderAddressName: '2号门' }
// The key completes the title of the test, and the value is merged into the question for the form.
for (const [record, question] of Object.entries({
  'a supply': {},
  'an order by a contract line': { type: 'order', lineId: '7' },
  'an order with a plan': { type: 'order', id: '5', notice: true, former: own },
}))
  test(`another sender that ${record} got by mistake costs nothing: the former one comes back with all it had`, async ({
    app,
  }) => {
    await ask(app, shipping, { ...question, shippingInfo: own })
    await takeUnit(app, '发货', '巴南路安建材有限公司')
    // Waits until the other sender has really replaced the contact. Otherwise the way back could
    // begin before there is anything to restore.
    await expect(field(app, '联系人')).not.toHaveValue('周工')
    await takeUnit(app, '发货', '江北沥青仓储有限公司')
    await expect(button(app, '川江沥运5号')).toHaveAttribute('aria-pressed', 'true')
    await tap(app, '确定')
    expect(await answerOf(app)).toEqual({ shippingInfo: own })
  })

test('an order with a plan gives its own company the contact and the site back, also when the section is opened again', async ({
  app,
}) => {
  const order = { type: 'order', id: '5', notice: true }
  const other = { ...own, senderCompanyId: '1003', senderCompanyName: '巴南路安建材有限公司', senderContact: '何晓峰' }
  const withoutSite = { senderCompanyAddressId: '', senderCompanyAddressName: '', senderAddressEntranceId: '' }
  // The section opens with the other sender already stored in it, so the form hasn't seen the own
  // company itself and can find its data only in `former`.
  await ask(app, shipping, { ...order, former: own, shippingInfo: { ...other, ...withoutSite } })
  await takeUnit(app, '发货', '江北沥青仓储有限公司')
  await tap(app, '确定')
  expect(await answerOf(app)).toEqual({ shippingInfo: own })

  // its company was typed
  const typed = { consigneeCompanyName: '河口料场', consigneeContact: '周工' }
  const receivingInfo = { consigneeCompanyName: '成都西沥青拌合站', consigneeContact: '冯工' }
  await ask(app, receivingForm, { ...order, former: typed, receivingInfo })
  // No id is given on either side, so the company can be recognised by its name alone.
  await typeUnit(app, '收货', '河口料场')
  await expect(field(app, '联系人')).toHaveValue('周工')
})

test('a consignee without an id leaves no contact and no place to the next one, also if a name was typed between them', async ({
  app,
}) => {
  const place = { consigneeAddressName: '拌合站', fullAddress: '四川省 成都市铁佛路20号' }
  const receivingInfo = { ...place, consigneeCompanyName: '成都西沥青拌合站', consigneeContact: '冯工' }
  // Without contacts on record, the next company has nothing to write over the old values with.
  // They have to be cleared on purpose.
  for (const partner of app.world.partners) partner.linkman = partner.mobile = ''
  await ask(app, receivingForm, { receivingInfo })
  await typeUnit(app, '收货', '河口料场')
  // A typed name leaves the contact in the form. It must not be taken for the new company's own
  // after that, as the next choice has to clear it.
  await expect(field(app, '联系人')).toHaveValue('冯工')
  await takeUnit(app, '收货', '重庆綦黔货运有限公司')
  await expect(field(app, '联系人')).toHaveValue('')
  await expect(field(app, '地址名称')).toHaveValue('')
  await expect(pick(app, '详细地址')).toContainText('请选择')
})

test('a consignee can be a company outside the platform, with a place from the map that the address book keeps', async ({
  app,
}) => {
  // The province given here, '500000', doesn't fit the company chosen next, whose address lies in
  // '四川省'.
  await ask(app, receivingForm, { receivingInfo: { arrivalDate: deliveryDate, consigneeProvince: '500000' } })
  await takeUnit(app, '收货', '成都西沥青拌合站')
  await expect(pick(app, '详细地址')).toContainText('四川省 成都市簇桥街道铁佛路20号')
  await tap(app, '确定')
  await says(app, '请输入收货地址名称')
  await field(app, '地址名称').fill('新料场')

  // the map names a district that the app doesn't know yet
  await app.page.route('**/geocode/regeo*', async route => {
    const answer = await (await route.fetch()).json()
    answer.regeocode.addressComponent.adcode = '510199'
    await route.fulfill({ json: answer })
  })
  // The place found on the map replaces the one that came with the company, while the company and
  // the typed name '新料场' stay.
  await button(app, '在地图上选择').click()
  await app.screen.getByRole('searchbox').fill('武侯物流')
  await app.wait(500)
  await app.screen.getByRole('listitem').getByRole('button').click()
  await expect(app.screen).toContainText('四川省成都市武侯区簇桥街道武侯大道318号')
  await tap(app, '确定')
  // Switched on before the form is sent, since sending it is what stores the place.
  await app.screen.getByRole('switch', { name: '存入地址簿' }).click()
  await tap(app, '确定')
  // What the address book should keep. The code '510199' is stored although it has no name to go
  // with it, so `districtName` is empty rather than that of another district.
  const place = { district: '510199', districtName: '', city: '510100', cityName: '成都市', provinceName: '四川省' }
  expect((await answerOf(app)).receivingInfo).toMatchObject({
    consigneeCompanyName: '成都西沥青拌合站',
    consigneeCompanyId: '',
    consigneeDistrict: place.district,
    consigneeDistrictName: '',
    consigneeCityName: place.cityName,
    arriveId: '510107',
    fullAddress: '四川省成都市武侯区簇桥街道武侯大道318号',
  })
  // Asked repeatedly, because the address book may be written after the form has answered. The new
  // entry is expected at the front.
  await expect.poll(() => app.world.commonAddresses[0]).toMatchObject({ name: '新料场', ...place })
})

test('an order by a contract line keeps its place when another consignee is chosen', async ({ app }) => {
  const receivingInfo = {
    arrivalDate: deliveryDate,
    consigneeAddressName: '标段一',
    fullAddress: '重庆市 渝北区环线路1号',
  }
  await ask(app, receivingForm, { type: 'order', lineId: '7', receivingInfo })
  await takeUnit(app, '收货', '成都西沥青拌合站')
  await tap(app, '确定')
  // Time, name of the place and address are those given at the start; only the contact comes from
  // the chosen company.
  expect((await answerOf(app)).receivingInfo).toMatchObject({ ...receivingInfo, consigneeContact: '冯工' })
})

test('chosen goods show without the catalogue, also if it no longer has them, and a tap loads it again', async ({
  app,
}) => {
  const goodsInfo = { goodsId: '399', goodsName: '阳离子乳化沥青', goodsNum: '30', vehicleNum: '1', vehicleNeeds: '' }
  expectLostCall(app)
  // Set before the form opens, so the name of the goods can come only from `goodsInfo`.
  await app.page.route('**/goods/list', route => route.abort())
  await ask(app, 'pageA/pages/goodsInfo/index', { goodsInfo })
  await expect(pick(app, '货物名称')).toContainText('阳离子乳化沥青')
  await app.page.unrouteAll()
  // The first load failed, and this tap has to start another one before the options can show.
  await pick(app, '货物名称').click()
  await expect(option(app, 'SBS改性沥青')).toBeVisible()

  // Now 20 tons are loaded. The goods can't be exchanged any more, and 19.99 is refused as less
  // than that, while 35 passes.
  await ask(app, 'pageA/pages/goodsInfo/index', { goodsInfo, pickGoodsNum: 20 })
  await app.settled()
  await expect(pick(app, '货物名称')).toHaveCount(0)
  await field(app, '重量(吨)').fill('19.99')
  await tap(app, '确定')
  await says(app, '重量不能小于已装运数量')
  await field(app, '重量(吨)').fill('35')
  // The trailing dot has to go: the answer is expected to hold '1'.
  await field(app, '载具数量').fill('1.')
  await tap(app, '确定')
  expect((await answerOf(app)).goodsInfo).toEqual({ ...goodsInfo, goodsNum: '35' })
})

test('the map opens where the phone is, and answers with the point under the pin', async ({ app }) => {
  await ask(app, 'pages/public/chooseLocation/index')
  // The button becomes usable once the point has its address, so this also waits for the map.
  await expect(button(app, '确定')).toBeEnabled()
  await app.page.goBack()
  // Going back without confirming answers with null instead of the point that was under the pin.
  expect(await answerOf(app)).toBeNull()

  await tap(app, '选择')
  await expect(button(app, '确定')).toBeEnabled()
  // without a connection the new point can't be taken with the old address
  expectLostCall(app)
  await app.page.route('**/geocode/regeo*', route => route.abort())
  // The finger moves 200 pixels up and takes the map along, so the pin ends up further south. That
  // is why the latitude must fall below 29.6 while the longitude hardly changes.
  await app.swipe([200, 500], [200, 400], [200, 300])
  await expect(button(app, '加载失败，点击重试')).toBeVisible()
  // The old address would still be there to confirm; the button has to stay disabled until the new
  // point has its own.
  await expect(button(app, '确定')).toBeDisabled()
  await app.page.unrouteAll()
  await tap(app, '加载失败，点击重试')
  await tap(app, '确定')
  const { latitude, longitude, address, adcode } = await answerOf(app)
  expect(latitude).toBeLessThan(29.6)
  // One digit of precision allows a difference of less than 0.05.
  expect(longitude).toBeCloseTo(106.5, 1)
  expect([typeof address, typeof adcode]).toEqual(['string', 'string'])
})

test('companies are found by their first letter and by a part of their name', async ({ app }) => {
  const one = app.world.partners.find(({ ownerId, type }) => ownerId === '1001' && type === 3)!
  // Eleven names with different first letters in pinyin, nine companies each, make the list long
  // enough for a jump to matter. '重庆' belongs under C, although its first character can also be
  // read with Z.
  const names = ['重庆', '安康', '北海', '大理', '贵阳', '杭州', '昆明', '武汉', '西安', '银川', '遵义']
  for (const name of names)
    for (let n = 1; n <= 9; n++) app.world.partners.push({ ...one, id: `${name}${n}`, name: `${name}${n}号料场` })
  // A company without a name must break neither the sorting nor the search.
  app.world.partners.push({ ...one, id: 'none', name: undefined as never })
  await ask(app, receivingForm)
  await pick(app, '收货方').click()
  const unit = (name: string) => sheet(app).getByRole('button', { name })
  // The same letter may also stand as a heading in the list, so the last match is taken, which is
  // the one in the index.
  const letter = (name: string) => sheet(app).getByText(name, { exact: true }).last()
  await letter('X').tap()
  await expect(unit('西安1号料场')).toBeInViewport()
  await letter('C').tap()
  await expect(unit('重庆1号料场')).toBeInViewport()
  // a finger that slides on below the last letter keeps it
  const { x, y } = (await letter('Z').boundingBox())!
  // Starts above the Z, crosses it and ends 60 pixels below its top edge, past the end of the
  // index.
  await app.swipe([x + 30, y - 60], [x + 30, y + 5], [x + 30, y + 60])
  await expect(unit('遵义1号料场')).toBeInViewport()
  await sheet(app).getByRole('searchbox').fill('9号')
  await app.wait(500)
  // One company per name has the number 9, which makes eleven. The one without a name must not
  // turn up.
  await expect(sheet(app).getByRole('listitem').filter({ hasText: '料场' })).toHaveCount(names.length)
  await sheet(app).getByRole('searchbox').fill('没有')
  await app.wait(500)
  await expect(sheet(app)).toContainText('暂无数据')
})
