/*
 * The tests fill in forms and lists as a user would, and compare the rows on screen with the
 * arrays in app.world, which hold the back-end's records. Those that add a record share a course:
 * incomplete input is refused with a message, the reply to the first complete request is lost, and
 * a second try must still leave one record. They wait two seconds after a save before they use the
 * list again. Screens that return a choice are opened with ask, and answerOf reads what they gave
 * back.
 */
import { assign } from '../src/utils/fields'
import {
  answer,
  answerOf,
  type App,
  ask,
  button,
  expect,
  field,
  hold,
  loseReply,
  option,
  pick,
  rows,
  says,
  takePoint,
  tap,
  test,
} from './app'

/* Loading sites with their platforms, the ships of a company, and its address book. */

/** Chooses an entry in the sheet of a form's row. */
async function take(app: App, label: string, name: string) {
  await pick(app, label).click()
  await option(app, name).click()
}
const search = async (app: App, text: string) => {
  await app.screen.getByRole('searchbox').fill(text)
  // Typing alone starts this search, with no tap on a button, so the test gives it half a second
  // and then waits for the requests to end.
  await app.wait(500)
  await app.settled()
}
test('a refinery is added once, with its point, platforms, fence and rules; it is found, changed and deleted', async ({
  app,
}) => {
  // The filter runs anew at each call, so it shows the present records. The later name must also
  // contain 长寿 to be found.
  const newSites = () => app.world.sites.filter(({ name }) => name.includes('长寿'))
  await app.login('siteShipper')
  await app.screen.getByRole('button', { name: '发货地点' }).tap()
  await tap(app, '新增发货点')

  await app.settled()
  // The row for platforms is absent while no type is chosen. Waiting for the form first matters,
  // as a count of zero would also pass on an empty screen.
  await expect(pick(app, '月台管理')).toHaveCount(0)
  // Each pair fills in one more field and names the complaint that follows. The first fills in
  // nothing, so the order of the messages is type, name, address.
  for (const [fill, fault] of [
    [() => undefined, '请选择类型'],
    [() => take(app, '类型选择', '炼厂'), '请输入提货地名称'],
    [() => field(app, '发货点名称').fill('长寿炼厂'), '请选择详细地址'],
  ] as const) {
    await fill()
    await tap(app, '添加')
    await says(app, fault)
  }
  await pick(app, '详细地址').click()
  await takePoint(app, '武侯物流园')
  await expect(pick(app, '详细地址')).toContainText('武侯大道318号')

  // only 确定 takes the platforms over into the form
  await pick(app, '月台管理').click()
  // A name of blanks counts as empty.
  await field(app, '装货口').fill(' ')
  await tap(app, '添加')
  await says(app, '请输入名称')
  for (const name of ['1号月台', '2号月台']) {
    await field(app, '装货口').fill(name)
    await tap(app, '添加')
  }
  // A long press offers to delete the platform, which leaves 1号月台 alone in the list.
  await hold(app, app.screen.getByText('2号月台'))
  await answer(app, '确定')
  // This name is typed but not added with 添加; 确定 takes it over as well, so the form now has
  // platforms 1 and 3.
  await field(app, '装货口').fill('3号月台')
  await tap(app, '确定')
  await pick(app, '月台管理').click()
  await field(app, '装货口').fill('4号月台')
  await tap(app, '添加')
  // Leaving by the back button drops 4号月台, though it was added to the list.
  await app.page.goBack()

  await take(app, '电子围栏设置', '3公里')
  await app.screen.getByRole('switch', { name: '排队设置' }).click()
  await field(app, '预约取号宽限时间').fill('2')
  await field(app, '联系人').fill('秦工')
  // The number has eleven digits like the valid one below, so it is not refused for its length.
  await field(app, '联系电话').fill('12345678901')
  await tap(app, '添加')
  await says(app, '手机号码输入有误！')
  await field(app, '联系电话').fill('13911112222')
  // The back-end stores the site but the app gets no reply. The second 添加 therefore meets a record
  // that exists, and must not make another.
  await loseReply(app, '**/pick/address/add')
  await tap(app, '添加')
  await says(app, '网络连接失败')
  await field(app, '入场须知').fill('入场须戴安全帽')
  await tap(app, '添加')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功')
  // The fence of 3公里 is stored as 3000 metres. The empty rule proves that the text typed after the
  // lost reply was not saved, and allowedWait has its value without any input.
  expect(newSites()).toMatchObject([
    {
      type: 3,
      electronicFence: 3000,
      rule: '',
      booking: { allowedWait: '1', takeNumberExpires: '2', takeNumberCount: '' },
      place: { codes: ['510000', '510100', '510107'], names: ['四川省', '成都市', '武侯区'] },
      entrances: [
        { id: expect.stringMatching(/\d/), name: '1号月台' },
        { id: expect.stringMatching(/\d/), name: '3号月台' },
      ],
    },
  ])
  await app.wait(2000)

  await search(app, '13911112222')
  await expect(rows(app)).toHaveCount(1)
  await expect(rows(app)).toContainText('范围3KM内可排队')
  // Kept for the comparison after the change: a new name for the site must leave the ids and names
  // of its platforms as they are.
  const { entrances } = newSites()[0]
  await rows(app).click()
  await app.settled()
  // The type can't be changed on a site that exists, so its row is absent.
  await expect(pick(app, '类型选择')).toHaveCount(0)
  await field(app, '发货点名称').fill('长寿炼厂装车区')
  await tap(app, '修改')
  await says(app, '修改成功')
  await app.wait(2000)
  await expect(rows(app)).toContainText('长寿炼厂装车区')
  expect(newSites()).toMatchObject([{ entrances }])

  await hold(app, rows(app))
  await answer(app, '确定')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(0)
  expect(newSites()).toEqual([])
})

test('a site can be changed only once it has loaded, and keeps its ships and a fence that the form does not offer', async ({
  app,
}) => {
  const [dock] = app.world.sites
  const { entrances } = dock
  // The form has no option for 7500 and shows 请选择 instead. Saving must then send the old value
  // back and not an empty one.
  dock.electronicFence = 7500
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  await app.page.route('**/pick/address/detail', route => route.abort(), { times: 1 })
  await app.open('reservationQueue/pages/add_address/index', { id: dock.id })
  // Until the details have arrived there are no fields and no way to save, so an empty form can't
  // overwrite the site.
  await expect(button(app, '修改')).toBeDisabled()
  await expect(field(app, '发货点名称')).toHaveCount(0)
  await tap(app, '加载失败，点击重试')
  await expect(pick(app, '电子围栏设置')).toContainText('请选择')
  await tap(app, '修改')
  await says(app, '修改成功')
  expect(dock).toMatchObject({ electronicFence: 7500, entrances })
})

test('a user without the rights cannot add docks or change and delete sites', async ({ app }) => {
  const manager = app.world.people.find(({ mobile }) => mobile === '13800000002')!
  // The codes are removed before the login, so that the app starts out with the reduced rights.
  manager.permCodes = manager.permCodes!.filter(code => !['F020508', 'F020603', 'F020604'].includes(code))
  await app.login('siteShipper')
  await app.open('reservationQueue/pages/address_management/index')
  await hold(app, rows(app).first())
  await expect(app.page.getByRole('alertdialog')).toHaveCount(0)
  await rows(app).first().click()
  await says(app, '暂无权限')
  await tap(app, '新增发货点')
  await take(app, '类型选择', '码头')
  await says(app, '您无法选择码头')
  // The refused choice is not kept: the row still asks for a type.
  await expect(pick(app, '类型选择')).toContainText('请选择')
})

test('a ship is added once, found, changed and deleted', async ({ app }) => {
  const newShips = () => app.world.ships.filter(({ vehicleCode }) => vehicleCode.startsWith('渝航'))
  await app.login('siteShipper')
  await app.open('reservationQueue/pages/shipManager/index')
  // With a list, toHaveText checks the number and order of the rows too.
  await expect(rows(app)).toHaveText([/川江沥运2号/, /川江沥运5号/, /渝港油18\s*外协载具\s*装载吨位：0/])
  await tap(app, '新增船舶')
  await tap(app, '保存')
  await says(app, '请填写中文船名')
  await field(app, '中文船名').fill('渝航9号')
  await loseReply(app, '**/ship/company/add')
  await tap(app, '保存')
  await says(app, '网络连接失败')
  // The ship is already stored by now, so this load is lost on purpose: approvedLoad stays empty
  // in the check below.
  await field(app, '载重量（吨）').fill('900')
  await tap(app, '保存')
  await answer(app, '知道了')
  await says(app, '添加成功!')
  // the first type is the default
  expect(newShips()).toMatchObject([{ approvedLoad: '', relationType: '1', vehicleType: '1181000' }])
  await app.wait(2000)

  await app.screen.getByRole('searchbox').fill('渝航')
  await tap(app, '搜索')
  await expect(rows(app)).toHaveCount(1)
  await rows(app).click()
  await expect(pick(app, '船型')).toContainText('沥青船')
  await take(app, '归属关系', '外协载具')
  await tap(app, '保存')
  await says(app, '修改成功!')
  await app.wait(2000)
  await expect(rows(app)).toContainText('外协载具')
  await hold(app, rows(app))
  await answer(app, '是')
  await says(app, '删除成功!')
  await expect(rows(app)).toHaveCount(0)
  expect(newShips()).toEqual([])
})

test('a place is added to the address book once, with its region, and a new point replaces all of its address', async ({
  app,
}) => {
  const newAddresses = () => app.world.commonAddresses.filter(({ name }) => name.startsWith('永川'))
  await app.login('siteShipper')
  await app.screen.getByRole('button', { name: '我的' }).tap()
  await app.screen.getByRole('button', { name: '常用地址' }).tap()
  await tap(app, '添加常用地址')
  await tap(app, '确定')
  await says(app, '请选择地址')
  await pick(app, '选择地址').click()
  await takePoint(app, '武侯物流园')
  await tap(app, '确定')
  await says(app, '请输入地址名称')
  await field(app, '地址名称').fill('永川料场')
  // The tag typed here gives way to the ready-made one tapped next, and only 搅拌站 is stored.
  await field(app, '添加标签').fill('临时')
  await tap(app, '搅拌站')
  await loseReply(app, '**/common/address/add')
  await tap(app, '确定')
  await says(app, '网络连接失败')
  // Like the load of the ship, this contact comes after the first try and is not stored.
  await field(app, '联系人').fill('周工')
  await tap(app, '确定')
  await answer(app, '知道了')
  await says(app, '添加成功')
  expect(newAddresses()).toMatchObject([{ tag: '搅拌站', contact: '', district: '510107', cityName: '成都市' }])
  await app.wait(2000)

  await app.screen.getByRole('searchbox').fill('永川')
  await tap(app, '搜索')
  await expect(rows(app)).toHaveCount(1)
  await tap(app, '修改永川料场')
  await pick(app, '选择地址').click()
  // a district that the app doesn't know yet
  await app.page.route('**/geocode/regeo*', async route => {
    // Within this handler, answer is the reply of the map service and hides the imported helper of
    // that name.
    const answer = await (await route.fetch()).json()
    assign(answer.regeocode.addressComponent, { adcode: '500199', township: [], streetNumber: [] })
    await route.fulfill({ json: answer })
  })
  await takePoint(app, '金龙路加油站')
  await tap(app, '确定')
  await says(app, '修改成功')
  // The code 500199 replaces 510107 although no name is known for it. The names of district and
  // street become empty, so nothing of the old address in 成都市 is left beside the new code.
  expect(newAddresses()).toMatchObject([
    { district: '500199', districtName: '', provinceName: '重庆市', streetName: '' },
  ])
  await app.wait(2000)
  await tap(app, '删除永川料场')
  await answer(app, '确定')
  await says(app, '删除成功')
  expect(newAddresses()).toEqual([])
})

test('an address that was stored without its point can get a new contact', async ({ app }) => {
  const entry = app.world.commonAddresses.find(({ id }) => id === '2602')!
  assign(entry, { longitude: '', latitude: '' })
  // A copy is needed, since entry is the very object in app.world. The final check then shows that
  // the contact alone has changed and the empty point was accepted.
  const before = { ...entry }
  await app.login('siteShipper')
  await app.open('reservationQueue/pages/commonAddress/list')
  await tap(app, '修改涪陵储备库')
  await field(app, '联系人').fill('周工')
  await tap(app, '确定')
  await says(app, '修改成功')
  expect(entry).toEqual({ ...before, contact: '周工' })
})

test('sites are chosen for an employee, and a place for a letter from the address book', async ({ app }) => {
  const site = app.world.sites[0]
  // The copies get the ids 9000 to 9299 and the names 0号库 to 299号库, enough to make the list
  // scroll.
  app.world.sites.push(...Array.from({ length: 300 }, (_, n) => ({ ...site, id: `${9000 + n}`, name: `${n}号库` })))
  const choice = (name: string) => app.screen.getByRole('checkbox', { name })
  // the last one belongs to another user's list
  const addresses = ['502 涪陵沥青储备库', '501 江北沥青码头', '404 泸州库'].map(site => {
    const [id, name] = site.split(' ')
    return { id, name }
  })
  await ask(app, 'reservationQueue/pages/chooseAddress/index', { addresses }, 'siteShipper')
  await expect(choice('涪陵沥青储备库')).toBeChecked()
  await choice('江北沥青码头').click()
  // Names match in part, so 0号库 also fits 10号库 or 20号库; the first match is the one meant.
  await choice('0号库').first().click()
  await app.screen.locator('main').evaluate(main => main.scrollTo(0, main.scrollHeight))
  await choice('299号库').click()
  await tap(app, '确定')
  // 501 was unticked and is gone. 404 is not in this user's list, yet stays in the answer, and the
  // new choices follow the old ones.
  expect(await answerOf(app)).toEqual([
    addresses[0],
    addresses[2],
    { id: '9000', name: '0号库' },
    { id: '9299', name: '299号库' },
  ])

  await ask(app, 'reservationQueue/pages/commonAddress/list', { type: 'choose' }, 'siteShipper')
  await app.settled()
  await expect(button(app, '添加常用地址')).toHaveCount(0)
  await rows(app).first().click()
  expect(await answerOf(app)).toMatchObject({ name: '成都西拌合站', contact: '冯工', contactPhone: '13900000012' })
})

test('a place is chosen by the position of the phone, by name, by city, on the map or from the address book', async ({
  app,
}) => {
  const path = 'reservationQueue/pages/chooseMap/index'
  const card = app.screen.locator('section.card')
  await ask(app, path, { currentIndex: 0 })
  await expect(card).toContainText('距离')
  await tap(app, '确定')
  expect(await answerOf(app)).toMatchObject({ latitude: expect.stringMatching(/^29\.59/), provinceName: '重庆市' })

  // another city changes the whole place, or nothing if it fails to load
  await tap(app, '选择')
  await expect(card).toContainText('重庆市')
  await tap(app, '重庆市')
  await app.settled()
  // The city changes but the lookup of its address fails once. The button already says 成都 while
  // the card keeps the old place in 重庆市, until the retry loads the new one.
  await app.page.route('**/geocode/regeo*', route => route.abort(), { times: 1 })
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await app.screen.getByPlaceholder('请输入城市').fill('成都')
  await app.screen.getByRole('listitem').getByRole('button', { name: '成都' }).click()
  await expect(button(app, '成都')).toBeVisible()
  await expect(card).toContainText('重庆市')
  await tap(app, '加载失败，点击重试')
  await expect(card).toContainText('四川省')

  await search(app, '龙桥加油站')
  await app.screen.getByRole('listitem').getByRole('button').click()
  // The card marks the place as the current position, but that addition must not get into the name
  // that is returned.
  await expect(card).toContainText('龙桥加油站（当前位置）')
  await tap(app, '确定')
  const place = { name: '龙桥加油站', address: '龙桥街道工业大道41号', district: '500102', districtName: '涪陵区' }
  // Polling is needed because the answer of the earlier choice can still be there just after the
  // tap.
  await expect.poll(() => answerOf(app)).toMatchObject(place)

  await tap(app, '选择')
  await tap(app, '选址地址')
  await takePoint(app, '武侯物流园')
  const address = '四川省成都市武侯区簇桥街道武侯大道318号'
  await expect.poll(() => answerOf(app)).toMatchObject({ name: address, address, cityName: '成都市' })

  await ask(app, path, { currentIndex: 1 }, 'siteShipper')
  // This text is not in the name of the row that it finds, so the search covers more than names.
  await app.screen.getByRole('searchbox').fill('铁佛路')
  await tap(app, '搜索')
  await expect(rows(app)).toHaveCount(1)
  await rows(app).click()
  expect(await answerOf(app)).toMatchObject({ name: '成都西拌合站', contact: '冯工' })
})
