/*
 * Drives the form on which a shipper offers a load, from empty sections to the saved supply and
 * its later change. Each section opens a screen of its own, and its 确定 checks the entries and
 * brings them back to the form, which sends them together. The tests then compare the record in
 * `app.world.supplies` with what was typed. The other two tests cover a supply that fails to load
 * and the remark, which both the form and the price screen can edit.
 */
import { type App, expect, field, loseReply, option, pick, rows, says, tap, test } from './app'

/* A shipper offers a load in four sections, each with a screen of its own. */

const release = 'pageA/pages/releaseSource/index'
/**
 * A section's button also carries the summary of what was entered, so its name is matched by its
 * beginning only.
 */
const section = (app: App, title: string) => app.screen.getByRole('button', { name: new RegExp(`^${title}`) })

/** Sets the wheels of a date to a later year. */
async function takeMoment(app: App, label: string, years: number) {
  await pick(app, label).click()
  const year = app.screen.locator('.van-picker-column').first()
  // The entry may hold more than the digits, so a part of its text is enough.
  await year.getByText(String(new Date().getFullYear() + years), { exact: false }).click()
  await option(app, '确定').click()
  // The screen underneath has a 确定 of its own. Going on before the wheels are gone could hit the
  // wrong one.
  await expect(option(app, '确定')).toBeHidden()
}

async function choosePlaceOnMap(app: App, words: string) {
  await app.screen.getByPlaceholder('搜索地点').fill(words)
  await app.wait(500)
  await app.screen.getByRole('listitem').first().getByRole('button').click()
  await tap(app, '确定')
}

test('a shipper offers a load, and a change keeps all its fields', async ({ app }) => {
  await app.login('shipper')
  await app.open(release)
  await tap(app, '发布货源')
  await says(app, '请输入或选择发货信息')

  await section(app, '发货信息').click()
  await pick(app, '发货方').click()
  await option(app, '江北沥青仓储有限公司').click()
  await expect(field(app, '联系人')).toHaveValue('陈志远')
  await tap(app, '确定')
  await says(app, '请选择发货点')
  // The loading point takes two steps, the address and then its entrance, saved as
  // `senderCompanyAddressId` 501 and `senderAddressEntranceId` 5012.
  await tap(app, '江北沥青码头')
  await tap(app, '川江沥运5号')
  await takeMoment(app, '发货时间', 1)
  await tap(app, '确定')
  await expect(section(app, '发货信息')).toContainText('重庆市 江北区寸滩街道港城路16号')

  await section(app, '收货信息').click()
  await pick(app, '收货方').click()
  await app.screen.getByRole('searchbox').fill('新疆')
  await app.wait(500)
  await option(app, '新疆维吾尔自治区伊犁哈萨克自治州公路养护工程有限责任公司').click()
  await field(app, '地址名称').fill('青白江拌合站')
  await tap(app, '确定')
  await says(app, '请选择详细地址')
  await pick(app, '详细地址').click()
  await choosePlaceOnMap(app, '青白江拌合站')
  await takeMoment(app, '收货时间', 2)
  await app.screen.getByRole('switch', { name: '存入地址簿' }).click()
  await tap(app, '确定')

  await section(app, '货物信息').click()
  await pick(app, '货物名称').click()
  await option(app, 'SBS改性沥青').click()
  // The third decimal is cut off, not rounded: 70.019 is saved as 70.01, where rounding would give
  // 70.02.
  await field(app, '重量(吨)').fill('70.019')
  await field(app, '载具数量').fill('2')
  await tap(app, '确定')
  await says(app, '载具数量不能少于3')
  await field(app, '载具数量').fill('3')
  await tap(app, '确定')

  await section(app, '价格信息').click()
  await field(app, '最高价').fill('260')
  await app.screen.getByRole('switch', { name: '定向货源' }).click()
  await pick(app, '发布范围').click()
  await expect(option(app, '重庆綦黔货运有限公司')).toBeDisabled()
  await option(app, '蓉通危化品物流有限公司').click()
  await app.page.goBack()
  await expect(pick(app, '发布范围')).toContainText('共指定1家物流公司可见')
  await tap(app, '确定')

  await takeMoment(app, '竞价截止时间', 1)
  // `%`, `&`, `=` and `#` have a meaning of their own in addresses and encoded forms. The remark
  // comes back whole only if it is encoded wherever it is passed on.
  await field(app, '备注').fill('100%保温 & 夜间=可装#1')
  // the load is offered once, even if the first reply is lost
  const offers = app.world.supplies.length
  await loseReply(app, '**/supply/add')
  await tap(app, '发布货源')
  await says(app, '网络连接失败')
  await tap(app, '发布货源')
  await says(app, '发布成功!')
  await app.wait(2000)
  expect(app.world.supplies).toHaveLength(offers + 1)
  const supply = app.world.supplies.at(-1)!
  expect(supply).toMatchObject({
    status: 1,
    companyId: '1001',
    senderCompanyId: '1002',
    senderCompanyAddressId: '501',
    senderAddressEntranceId: '5012',
    senderDistrict: '500105',
    departureId: '500105',
    consigneeCompanyId: '',
    consigneeDistrict: '510113',
    arriveId: '654002',
    goodsId: '302',
    goodsNum: '70.01',
    vehicleNum: '3',
    vehicleNeeds: '1085007',
    price: '260',
    paymentWay: '1021000',
    open: '0',
    assignCompanyIds: ['2001'],
    remark: '100%保温 & 夜间=可装#1',
  })
  expect(app.world.commonAddresses[0]).toMatchObject({ name: '青白江拌合站', district: '510113' })

  // saving without a change keeps all fields
  const before = structuredClone(supply)
  await app.open(release, { id: supply.id })
  // Waits until the supply has filled the form; only then does saving show whether each field
  // makes the way there and back.
  await expect(section(app, '收货信息')).toContainText('到货四川省成都市青白江区')
  await tap(app, '修改货源')
  await says(app, '修改成功!')
  expect(app.world.supplies.at(-1)).toEqual(before)

  await app.open('pageA/pages/supplygoods/supplygoodsList')
  await expect(rows(app).first()).toContainText(supply.code)
})

test('a supply can be changed only once it has loaded', async ({ app }) => {
  await app.login('shipper')
  app.expect('ERR_FAILED')
  await app.page.route('**/supply/detail', route => route.abort())
  await app.open(release, { id: '701' })
  await expect(app.screen.getByRole('button', { name: '修改货源' })).toBeDisabled()
  // The route above fails each request, so it has to go before the retry can succeed.
  await app.page.unrouteAll()
  await app.screen.getByRole('button', { name: /重试/ }).click()
  await expect(section(app, '货物信息')).toContainText('90吨')
})

test('a remark typed with the price becomes that of the load, unless the load has another one', async ({ app }) => {
  await app.login('shipper')
  await app.open(release)
  // The rounds build on each other in one form. A remark from the price screen is taken if it was
  // changed there and the load's own is empty or still the one taken last. So 夜间装货 replaces 白天装货
  // in the second round, is not taken again unchanged in the third, and 周末装货 gives way to 带篷布 in
  // the fourth.
  for (const [own, typed, remark] of [
    ['', '白天装货', '白天装货'],
    ['白天装货', '夜间装货', '夜间装货'],
    // one that was emptied doesn't come back with a look at the price
    ['', '夜间装货', ''],
    ['带篷布', '周末装货', '带篷布'],
  ]) {
    await field(app, '备注').fill(own)
    await section(app, '价格信息').click()
    // Both screens have a field 备注. Waiting for the price makes sure that the next text goes into
    // the one on the price screen.
    await expect(field(app, '最高价')).toBeVisible()
    await field(app, '备注').fill(typed)
    await tap(app, '确定')
    await expect(field(app, '备注')).toHaveValue(remark)
  }
})
