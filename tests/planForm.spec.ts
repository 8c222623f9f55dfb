/*
 * Fills in the form of a delivery plan, saves it and compares the stored plan with what was typed
 * or chosen. takeUnit, takeSite and takeMoment each deal with one kind of field, fillGoods joins
 * them, and the vehicles are reached by their number through vehicle. The order counts: company,
 * then warehouse, then ship, since another company or warehouse can clear what was chosen under
 * it. A newly filed plan stands first in app.world.plans, where the tests look for it. Changes to
 * the world are made before the form that depends on them is opened.
 */
import { assign } from '../src/utils/fields'
import { answer, type App, button, expect, field, loseReply, pick, rows, says, sheet, tap, test } from './app'

/* A company files a plan with its goods and vehicles. */

const path = 'reservationQueue/pages/delivery_plan/add'
/**
 * Counts from 1, as on the screen. exact keeps 车辆1 from also finding 车辆10.
 */
const vehicle = (app: App, n: number) => app.screen.getByRole('region', { name: `车辆${n}`, exact: true })

/** Chooses the company of one side in its sheet. */
async function takeUnit(app: App, side: string, name: string) {
  await pick(app, side).click()
  await sheet(app).getByRole('button', { name, exact: true }).click()
}

/**
 * Tapping the field is enough to list the sites, so nothing has to be typed before one is chosen.
 */
async function takeSite(app: App, label: string, name: string) {
  await field(app, label).tap()
  await tap(app, name)
}

/**
 * Confirms the moment at which the sheet opens, without turning a wheel. It then waits for the
 * sheet to go, as the next step would otherwise find this one as well.
 */
async function takeMoment(app: App, label: string) {
  await pick(app, label).click()
  await sheet(app).getByRole('button', { name: '确定' }).click()
  await expect(sheet(app)).toHaveCount(0)
}

/** Fills in everything except the vehicles. */
async function fillGoods(app: App, vehicles: number) {
  // vehicles has to equal the number of vehicle rows by the time the plan is saved, or the form
  // refuses it.
  await takeUnit(app, '发货单位', '江北沥青仓储有限公司')
  await takeSite(app, '发货仓库', '江北沥青码头')
  await pick(app, '选择船舶').click()
  await sheet(app).getByRole('button', { name: '川江沥运5号' }).click()
  await takeMoment(app, '计划出库时间')
  await field(app, '出库数量').fill('90')
  await field(app, '出库车数').fill(String(vehicles))
}

test('vehicles are typed, suggested and added in a batch; the plan goes to the manager of the site', async ({
  app,
}) => {
  // A copy of an existing partner under another company, 1003, so that the user has two consignors
  // with different warehouses to change between.
  const [partner] = app.world.partners.filter(({ ownerId }) => ownerId === '1001')
  app.world.partners.push({
    ...partner,
    id: 'p1',
    customerCompanyId: '1003',
    certificateNumber: '',
    name: '渝东沥青仓储',
  })
  await app.login('shipper')
  // The list lies under the form, so the test can end by finding the new plan there.
  await app.openAll([['reservationQueue/pages/delivery_plan/index'], [path]])
  await tap(app, '保存')
  await says(app, '请选择发货单位')
  await fillGoods(app, 3)
  // another company has warehouses of its own
  await takeUnit(app, '发货单位', '渝东沥青仓储')
  await expect(field(app, '发货仓库')).toHaveValue('')
  await fillGoods(app, 3)

  const typed = { 车牌号: '渝A88888', 司机姓名: '周大江', 司机电话: '13900000099', 司机身份证号: '500112198001010011' }
  for (const [label, text] of Object.entries(typed)) await vehicle(app, 1).getByLabel(label).fill(text)

  await tap(app, '添加')
  // the papers of a plate chosen by mistake go with it
  await vehicle(app, 2).getByLabel('车牌号').fill('渝D2')
  await app.wait(500)
  await tap(app, '渝D2K309')
  await expect(vehicle(app, 2).getByLabel('司机姓名')).not.toHaveValue('')
  await vehicle(app, 2).getByLabel('车牌号').fill('川A8')
  // Typing over the plate takes the inspection date away but leaves the driver. Only choosing
  // another filed vehicle, below, replaces the driver too.
  await expect(vehicle(app, 2).getByLabel('司机姓名')).toHaveValue('刘德明')
  await expect(vehicle(app, 2).getByRole('button', { name: /^行驶证年检有效期/ })).toContainText('请选择')
  await app.wait(500)
  await tap(app, '川A8M527')
  await expect(vehicle(app, 2).getByLabel('司机姓名')).toHaveValue('谭建军')

  // the batch takes the place of a row in which nothing was typed
  await tap(app, '添加')
  await tap(app, '批量添加')
  // Of the 8 vehicles on file, the one already in the second row isn't offered again.
  await expect(rows(app)).toHaveCount(7)
  await expect(app.screen).not.toContainText('川A8M527')
  await rows(app).filter({ hasText: '渝D6H220' }).tap()
  await app.screen.getByRole('searchbox').fill('渝D')
  await app.wait(500)
  await expect(rows(app)).toHaveCount(2)
  // The tick was set before the search and has to outlast the new list it brings.
  await expect(app.screen.getByRole('checkbox', { name: '渝D6H220' })).toBeChecked()
  await tap(app, '确认')
  await expect(vehicle(app, 3).getByLabel('司机电话')).toHaveValue('13800000012')

  // Of the fields with this label the first is that of vehicle 1, which was typed by hand and so
  // has no date from the file.
  await pick(app, '行驶证年检有效期').first().click()
  await sheet(app).getByRole('button', { name: '确定' }).click()
  // not the driver on file
  await vehicle(app, 2).getByLabel('司机姓名').fill('谭建')
  await tap(app, '保存')
  await says(app, '添加成功')
  const [plan] = app.world.plans
  // The rows differ in what they may refer to: the typed one has no vehicleId, the second keeps
  // 1703 but loses its driverId with the changed name, and the third brings a driver but no
  // vehicleId. The array must match in length too, so the row that was left empty may not appear
  // as a fourth.
  expect(plan).toMatchObject({
    category: 1,
    type: 1,
    addressId: '501',
    addressEntranceName: '川江沥运5号',
    goodsNumber: '90',
    pickupCompanyId: '1002',
    consignorCompanyId: '1001',
    units: [{ companyId: '1002' }],
    vehicles: [
      { vehicleCode: '渝A88888', vehicleId: '', checkIndate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) },
      { vehicleCode: '川A8M527', vehicleId: '1703', driverId: '', driverName: '谭建' },
      { vehicleCode: '渝D6H220', vehicleId: '', driverIdcard: '500112199001230016' },
    ],
  })
  // The vehicle typed by hand is now on file as well, added at the end.
  expect(app.world.backupVehicles.at(-1)).toMatchObject({ vehicleCode: '渝A88888' })
  // The plan is found again by its id, and the task must belong to the manager, not to the user
  // who filed it.
  const toDo = app.world.backlogs.find(({ busId }) => busId === plan.id)
  expect(toDo).toMatchObject({ busType: 9, userId: app.world.people.find(({ name }) => name === '陈志远')!.userId })
  await app.wait(2000)
  await expect(rows(app).first()).toContainText('计划数量90吨')
})

test('the type of a plan decides which side the user is on, and another type clears the other side', async ({
  app,
}) => {
  await app.login('siteShipper')
  await app.open(path)
  // Which side the form shows depends on the user, so it has to be loaded before a missing field
  // means anything.
  await app.settled()
  await expect(pick(app, '收货单位')).toHaveCount(0)
  const type = (name: string) => app.screen.getByRole('radio', { name, exact: true }).tap()
  await type('入库')
  await expect(app.screen.getByRole('radio', { name: '收货' })).toBeChecked()
  await takeSite(app, '收货仓库', '涪陵沥青储备库')
  await takeUnit(app, '发货单位', '川渝沥青贸易有限公司')
  // Choosing the company of the other side leaves the warehouse on the user's own side alone.
  await expect(field(app, '收货仓库')).toHaveValue('涪陵沥青储备库')
  // the sites are still those of the warehouse's company
  await takeSite(app, '收货仓库', '江北沥青码头')
  await type('存货')
  await expect(field(app, '收货仓库')).toHaveValue('')
  await expect(pick(app, '收货单位')).toContainText('请选择')

  // the user loads after the form
  let tell = () => {}
  // Holds back the reply about the user until tell is called, so that the type can be chosen
  // before the form knows whose company it is.
  const told = new Promise<void>(resolve => (tell = resolve))
  await app.page.route('**/system/user/self', async route => (await told, route.continue()))
  await app.open(path)
  await type('发货')
  await expect(app.screen).not.toContainText('江北沥青仓储有限公司')
  tell()
  // The company arrives late and still lands on the side that the chosen type gives it.
  await expect(app.screen).toContainText('江北沥青仓储有限公司')

  // a company can't be on both sides
  app.world.partners.push({ ...app.world.partners[0], ownerId: '1002', customerCompanyId: '1002', name: '本公司' })
  await app.open(path)
  await takeUnit(app, '发货单位', '本公司')
  await says(app, '您不能既是收货单位又是发货单位')
  // The refused choice leaves the sheet open, so another company can be taken at once.
  await expect(sheet(app)).toBeVisible()
})

test('what belongs to a choice comes back with it, and a filed vehicle without a driver keeps the typed one', async ({
  app,
}) => {
  const filed = app.world.backupVehicles.find(({ vehicleCode }) => vehicleCode === '渝D2K309')!
  // The vehicle keeps its papers but has no driver, so choosing it brings nothing to put in place
  // of the typed one.
  assign(filed, { driverName: undefined, driverMobile: undefined, driverIdcard: undefined })
  await app.login('shipper')
  await app.open(path)
  await fillGoods(app, 1)
  // Away and back again, for the type and then for the site. The ship is chosen just once, in
  // fillGoods, and must still be in the saved plan.
  for (const type of ['入库', '出库']) await app.screen.getByRole('radio', { name: type, exact: true }).tap()
  for (const name of ['涪陵沥青储备库', '江北沥青码头']) await takeSite(app, '发货仓库', name)

  const driver = { 司机姓名: '周大江', 司机电话: '13900000099', 司机身份证号: '500112198001010011' }
  for (const [label, text] of Object.entries(driver)) await vehicle(app, 1).getByLabel(label).fill(text)
  // The first plate has no driver, so the typed one stays; the second brings its own; back at the
  // first, the typed driver has to return rather than the one of the second plate.
  for (const [plate, name] of [
    ['渝D2K309', '周大江'],
    ['川A8M527', '谭建军'],
    ['渝D2K309', '周大江'],
  ]) {
    // Three characters are enough for a suggestion, and the tap below then takes the full plate.
    await vehicle(app, 1).getByLabel('车牌号').fill(plate.slice(0, 3))
    await app.wait(500)
    await tap(app, plate)
    await expect(vehicle(app, 1).getByLabel('司机姓名')).toHaveValue(name)
  }
  await tap(app, '保存')
  await says(app, '添加成功')
  expect(app.world.plans[0]).toMatchObject({
    pickupCompanyId: '1002',
    addressId: '501',
    addressEntranceName: '川江沥运5号',
    vehicles: [{ vehicleId: '1702', driverName: '周大江', driverMobile: '13900000099' }],
  })
})

test('a filed vehicle whose plate is corrected leaves its papers, not its driver', async ({ app }) => {
  await app.login('shipper')
  await app.open(path)
  // One vehicle comes from the suggestions and one from the batch, as both ways must treat a
  // corrected plate alike.
  await fillGoods(app, 2)
  await vehicle(app, 1).getByLabel('车牌号').fill('渝D2')
  await app.wait(500)
  await tap(app, '渝D2K309')
  await tap(app, '批量添加')
  await rows(app).filter({ hasText: '川A8M527' }).tap()
  await tap(app, '确认')
  // The index starts at 0 and the vehicles at 1. Each new plate differs from the filed one in its
  // last digit alone, and nothing is chosen from the suggestions after it.
  for (const [n, plate] of ['渝D2K308', '川A8M528'].entries())
    await vehicle(app, n + 1)
      .getByLabel('车牌号')
      .fill(plate)
  await tap(app, '保存')
  await says(app, '添加成功')
  const papers = { vehicleId: '', trailerCode: '', checkIndate: '' }
  // filter keeps the order of the world, so the two names depend on 1702 standing before 1703.
  const [liu, tan] = app.world.backupVehicles.filter(({ id }) => ['1702', '1703'].includes(id))
  expect(app.world.plans[0].vehicles).toMatchObject([
    { ...papers, vehicleCode: '渝D2K308', driverId: '4002', driverName: '刘德明', driverIdcard: liu.driverIdcard },
    { ...papers, vehicleCode: '川A8M528', driverName: '谭建军', driverIdcard: tan.driverIdcard },
  ])
})

test('changing the name of a site clears its docks, and one site of thousands is found by its name', async ({
  app,
}) => {
  // The 5000 copies have no entrances, so choosing one must also remove the ships of the site
  // chosen before it.
  const [site] = app.world.sites
  for (let n = 1; n <= 5000; n++)
    app.world.sites.push({ ...site, id: `s${n}`, name: `储备库${n}号`, type: 2, entrances: [] })
  await app.login('siteShipper')
  await app.open(path)
  await takeSite(app, '发货仓库', '江北沥青码头')
  await expect(pick(app, '选择船舶')).toBeVisible()
  await field(app, '发货仓库').fill('储备库4999')
  await app.wait(60)
  await tap(app, '储备库4999号')
  await expect(app.screen).toContainText('无船舶/月台选择')
  await expect(field(app, '发货仓库')).toHaveValue('储备库4999号')
  await field(app, '发货仓库').tap()
  // The field opens with its name in place but isn't searched for it: that name fits a single
  // site, while the list below starts with 50.
  await expect(field(app, '发货仓库')).toHaveValue('储备库4999号')
  const list = app.screen.locator('.suggestions ul')
  await expect(list.getByRole('listitem')).toHaveCount(50)
  // The list grows by 50 when its end is reached, so thousands of sites are never drawn at once.
  await list.evaluate(area => area.scrollTo(0, area.scrollHeight))
  await expect(list.getByRole('listitem')).toHaveCount(100)
})

test('a plan can be changed once it has loaded, and its vehicles keep their weights', async ({ app }) => {
  app.expect('ERR_FAILED')
  const plan = app.world.plans.find(({ id }) => id === '1204')!
  // Weights that the form has no field for here: they have to come back unchanged when the plan is
  // saved.
  assign(plan.vehicles[0], { status: 3, suttle: '30.1' })
  plan.addressEntranceId = '5021'
  await app.login('shipper')
  await app.page.route('**/appointment/detail', route => route.abort())
  await app.open(path, { id: '1204' })
  await expect(button(app, '加载失败，点击重试')).toBeVisible()
  // Until the plan has loaded, saving would replace it with an empty form.
  await expect(button(app, '确认修改')).toBeDisabled()
  await app.page.unrouteAll()
  // the site belongs to another company, which hides it
  await app.page.route('**/pick/address/detail', route => route.fulfill({ json: { code: 500, desc: '暂无权限' } }))
  await tap(app, '加载失败，点击重试')
  // The plan still has three vehicles, so a count of 2 is refused until one of them is removed.
  await field(app, '出库车数').fill('2')
  await tap(app, '确认修改')
  await says(app, '车辆总数与出库车数不一致')
  // a double tap removes one vehicle
  await button(app, '删除车辆2').dblclick()
  await tap(app, '确认修改')
  await says(app, '修改成功')
  // The site and its entrance are kept although the details of the site were refused, and two
  // vehicles are left in their old order.
  expect(plan).toMatchObject({
    addressId: '502',
    addressEntranceId: '5021',
    goodsId: '302',
    vehicleNumber: '2',
    change: 1,
    vehicles: [{ vehicleCode: '川A8M527', status: 3, suttle: '30.1' }, { vehicleCode: '渝A5J861' }],
  })
})

test('a plan is filed once, even if the reply is lost and the plan corrected after it', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('shipper')
  await app.open(path)
  await fillGoods(app, 1)
  await vehicle(app, 1).getByLabel('车牌号').fill('渝D2')
  await app.wait(500)
  await tap(app, '渝D2K309')
  const before = app.world.plans.length
  // The plan is stored with 90 and only the answer is lost, so the form can't know that the first
  // try worked.
  await loseReply(app, '**/appointment/add')
  await tap(app, '保存')
  await says(app, '网络连接失败')
  await field(app, '出库数量').fill('31')
  await tap(app, '保存')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功')
  expect(app.world.plans).toHaveLength(before + 1)
  // The 31 typed before the second try isn't taken over: the plan stays as it was first filed.
  expect(app.world.plans[0]).toMatchObject({ goodsNumber: '90' })
})

test('pulling down clears the filters of the vehicles on file, and keeps the ticks', async ({ app }) => {
  await app.login('shipper')
  await app.open('reservationQueue/pages/delivery_plan/batchVehicles')
  // Ticked before any filter is set, so the tick has to outlast both the filter and the pull.
  await rows(app).first().tap()
  await tap(app, '备案方案')
  await tap(app, '司机备案')
  await expect(rows(app)).toHaveCount(2)
  await expect(button(app, '司机备案')).toBeVisible()
  // Down by 300 px in two steps, which is enough to load the list again.
  await app.swipe([200, 300], [200, 400], [200, 600])
  await expect(rows(app)).toHaveCount(8)
  // The filter shows its general label again, so it is cleared on the screen as well as in the
  // list.
  await expect(button(app, '备案方案')).toBeVisible()
  await expect(rows(app).first()).toBeChecked()
})
