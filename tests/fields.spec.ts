/*
 * Opens real forms under several roles and checks what they share: choices that depend on one
 * another, values the form fetches itself, records that are saved untouched, and plates that are
 * typed instead of picked. Tables of forms drive several of the tests, so a further form mostly
 * needs one more entry. Results are read from the rows on the screen, from the body of the
 * request, or from the records in app.world after saving.
 */
import { button, expect, field, type mobiles, photo, pick, says, tap, test } from './app'

/* What all rows of forms have in common. */

interface Again {
  form: string
  role: keyof typeof mobiles
  /** Each takes an entry by its name. The last one takes an entry that was chosen before. */
  choices: [label: string, name: string][]
  /** The row that depends on it. */
  kept: [label: string, name: string]
}

test.describe('taking a choice again changes nothing, also after another one', () => {
  // In the first entry the ship is chosen for a site, and then the same site is tapped again, so
  // the ship must stay. The employee form goes further: department, position, another department
  // and the first one again, after which the position must be there once more.
  for (const { form, role, choices, kept } of [
    {
      form: 'reservationQueue/pages/add_queue/index',
      role: 'siteShipper',
      choices: [
        ['发货点', '江北沥青码头'],
        ['选择船舶', '川江沥运2号'],
        ['发货点', '江北沥青码头'],
      ],
      kept: ['选择船舶', '川江沥运2号'],
    },
    {
      form: 'reservationQueue/pages/delivery_plan/add',
      role: 'shipper',
      choices: [
        ['发货单位', '江北沥青仓储有限公司'],
        ['发货仓库', '江北沥青码头'],
        ['选择船舶', '川江沥运5号'],
        ['发货仓库', '江北沥青码头'],
      ],
      kept: ['选择船舶', '川江沥运5号'],
    },
    {
      form: 'pageA/pages/rechargeApplication/addApplication',
      role: 'carrier',
      choices: [
        ['发卡单位', '长江燃油'],
        ['主卡编号', '9030480000117301'],
        ['发卡单位', '长江燃油'],
      ],
      kept: ['主卡编号', '9030480000117301'],
    },
    {
      form: 'platform/pages/purchaseOrder/add',
      role: 'platform',
      choices: [
        ['供应商', '川渝石油泸州销售有限公司'],
        ['付款方式', '移动支付'],
        ['供应商', '川渝石油泸州销售有限公司'],
      ],
      kept: ['付款方式', '移动支付'],
    },
    {
      form: 'reservationQueue/pages/employee_management/addEmployee',
      role: 'carrier',
      choices: [
        ['公司 / 部门', '车队'],
        ['岗位', '驾驶员'],
        ['公司 / 部门', '业务部'],
        ['公司 / 部门', '车队'],
      ],
      kept: ['岗位', '驾驶员'],
    },
    {
      form: 'pageA/pages/vehicle/vehicleAdd',
      role: 'driver',
      choices: [
        ['车型', '重型厢式货车'],
        ['载具类型', '挂车'],
        ['载具类型', '车辆'],
      ],
      kept: ['车型', '重型厢式货车'],
    },
  ] as Again[])
    test(`in ${form}`, async ({ app }) => {
      // A row is either a picker or a field to type in, and this finds whichever the label belongs
      // to.
      const row = (label: string) => pick(app, label).or(field(app, label))
      await app.login(role)
      await app.open(form)
      for (const [label, name] of choices) {
        await row(label).tap()
        // The chosen name may also stand elsewhere on the page, so the last match in page order is
        // tapped.
        await app.screen.getByRole('button', { name, exact: true }).last().tap()
        // Lets the requests that follow a choice finish before the next row, which may depend on
        // them, is opened.
        await app.settled()
      }
      const [label, name] = kept
      // The count is taken at once, without waiting, which works because the form has settled. The
      // text of an input is its value and not its content, so the two kinds of row need different
      // checks.
      const isTyped = await field(app, label).count()
      await (isTyped ? expect(row(label)).toHaveValue(name) : expect(row(label)).toContainText(name))
    })
})

test('a list that belongs to another choice goes with it', async ({ app }) => {
  await app.login('platform')
  await app.open('platform/pages/purchaseReceipt/add')
  // A locator is looked up anew at each use, so the same one serves for both stations.
  const tank = app.screen.getByRole('button', { name: '2#罐' })
  const choose = async (station: string) => {
    await pick(app, '入库站点').tap()
    await tap(app, station)
    await pick(app, '罐号').tap()
  }
  await choose('寸滩撬装加油站')
  await expect(tank).toBeVisible()
  await app.page.goBack()
  // the tanks of the next station don't come
  await app.page.route('**/qz/pot/page', () => {})
  // The route above neither answers nor passes the request on, so it stays open. A tank shown now
  // could only be left over from the first station.
  await choose('涪陵龙桥撬装加油站')
  // Proves that the drawer is open. Otherwise the missing tank could simply mean that nothing is
  // shown.
  await expect(app.screen.getByRole('heading', { name: '选择油罐' })).toBeVisible()
  await expect(tank).toHaveCount(0)
})

test.describe('a form is not saved without what it fetches itself, and fetches it again', () => {
  test.beforeEach(({ app }) => ['ERR_FAILED', 'CallFailed'].forEach(app.expect))

  test('the standard price of a fuel', async ({ app }) => {
    await app.login('platform')
    // The two aborted requests are the one on opening and the one that the first tap on save makes
    // again. The second tap gets through.
    await app.page.route('**/findEffectiveData', route => route.abort(), { times: 2 })
    const object = { pickType: 1, useObjectId: '1601', stationName: '寸滩撬装加油站', goodsId: '3903' }
    await app.open('platform/pages/priceApplication/add', { object })
    await expect(button(app, '加载失败，点击重试')).toBeVisible()
    await field(app, 'Dravik价(元/升)').fill('7.86')
    await tap(app, '保存')
    await says(app, '网络连接失败')
    await tap(app, '保存')
    await says(app, '添加成功')
    // The new record stands first in the list. Its 7.86 was typed, while the 8.42 can only come
    // from the fetched standard price.
    expect(app.world.priceAdjustments[0]).toMatchObject({ price: '7.86', internationalOilPrice: '8.42' })
  })
})

test('a refused look-up of a plate holds up nothing, and is made again before the form is saved', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('carrier')
  await app.open('pageA/pages/vehicle/vehicleAdd')
  await photo(app, '上传行驶证主页', 'vehicle-license.jpg')
  await expect(pick(app, '车牌号码')).toContainText('渝A5J861')
  await app.page.route('**/existByVehiclCode', route => route.abort(), { times: 1 })
  await tap(app, '保存')
  await says(app, '请选择车队')
  // The first tap got past the aborted look-up as far as the missing fleet. The abort is used up
  // now, so this one gets the look-up's answer, which is reported ahead of the fleet.
  await tap(app, '保存')
  await says(app, '已添加过此牌照号的载具，无法再次添加！')
})

test('a 0 that the form has put into a field gives way to the first key', async ({ app }) => {
  await app.login('carrier')
  await app.open('pageA/pages/maintenanceManagement/settlement', { id: '6503' })
  await field(app, '优惠').tap()
  // Sends single keys, as a user would. Using fill would replace the whole content and hide a 0
  // that stays, as in "05.5".
  await app.page.keyboard.type('5.5')
  await expect(field(app, '优惠')).toHaveValue('5.5')
})

test('what nobody touches in a form goes back as it came', async ({ app }) => {
  const { refuels, incomes, queues, sites, ships, fuelCards } = app.world
  const refuel = refuels.find(({ id }) => id === '3702')!
  const income = incomes.find(({ id }) => id === '6302')!
  const queue = queues.find(({ id }) => id === '1003')!
  const site = sites.find(({ id }) => id === '502')!
  const ship = ships.find(({ id }) => id === '2703')!
  // Copied before anything is saved, because refuel is the live record and saving may change it.
  const { fuelCardId } = refuel
  // Pairs records with values that a form could easily spoil: three or more decimals, a mobile
  // number with prefix and spaces, a kind missing from the choices. Rounding, reformatting or
  // dropping one of them fails the comparison at the end.
  const numbers = [
    [refuel, { fuelQuantity: '10.555', unitPrice: '7.213', price: '80', totalKil: '182700.125' }],
    [income, { driverMobile: '+86 138 0000 0009' }],
    [income.goods[0], { density: '0.84125', incomeQuantity: '13.2005' }],
    [queue, { carNumHour: '6.5' }],
    [site, { electronicFence: 1500 }],
    [ship, { vehicleType: 'a kind that is no longer offered' }],
  ] as const
  // the card has gone to another vehicle since
  fuelCards.find(({ id }) => id === refuel.fuelCardId)!.vehicleId = '602'
  // Changes the records of app.world themselves, before a form opens, so the forms load the odd
  // values.
  for (const [record, odd] of numbers) Object.assign(record, odd)

  for (const [role, form, id] of [
    ['carrier', 'pageA/pages/refuelingRegistration/index', refuel.id],
    ['platform', 'platform/pages/purchaseReceipt/add', income.id],
    ['siteShipper', 'reservationQueue/pages/add_queue/index', queue.id],
    ['siteShipper', 'reservationQueue/pages/add_address/index', site.id],
    ['siteShipper', 'reservationQueue/pages/add_ship/index', ship.id],
  ] as const) {
    await app.login(role)
    // The id goes in under two names, so one loop can serve forms that read either.
    await app.open(form, { id, vehicleID: id })
    await app.settled()
    // The button is found by its place, so the table needs no label for it.
    await app.screen.locator('.bottom-bar button').tap()
    await says(app, /修改成功/)
  }
  for (const [record, odd] of numbers) expect(record).toMatchObject(odd)
  // The card's vehicle is now 602, yet the refuelling must keep the card it came with.
  expect(refuel.fuelCardId).toBe(fuelCardId)
})

/**
 * Forms opened on an existing record. The call is the request that the save button sends, and "as
 * const" keeps each form a pair of path and parameters.
 */
const vehicleRows = [
  {
    form: ['pageA/pages/oilCardManagement/newOilCard', { id: '3602', type: 'update' }],
    label: '绑定车牌号',
    save: '提交',
    call: '**/fuel/card/update',
  },
  {
    form: ['pageA/pages/pressToReport/index', { id: '1311', type: 'update' }],
    label: '车号',
    save: '提交',
    call: '**/finishCheck/update',
  },
  {
    form: ['safetyManagement/pages/gpsMonitoring/add', { id: '8401', type: 'update' }],
    label: '车牌号',
    save: '保存',
    call: '**/gps/monitor/update',
  },
] as const

for (const { form, label, save, call } of vehicleRows)
  test(`a plate that is typed whole goes out with its vehicle, and one that is cleared shows first, in ${form[0]}`, async ({
    app,
  }) => {
    const sent: string[] = []
    await app.login('carrier')
    await app.open(form[0], form[1])
    // Keeps the body and refuses the request, so the form stays open for the second half of the
    // test.
    await app.page.route(call, route => {
      sent.push(route.request().postData()!)
      return route.fulfill({ json: { code: 500, desc: '暂无权限' } })
    })
    app.expect('CallFailed')
    const plate = field(app, label)
    await plate.tap()
    // Typed in lower case and without tapping a suggestion, so the form has to find vehicle 602
    // from the text alone.
    await plate.fill('渝d2k309')
    await tap(app, save)
    await says(app, '暂无权限')
    await expect(plate).toHaveValue('渝D2K309')
    expect(sent).toHaveLength(1)
    // The body may be JSON, as in "vehicleId":"602", or a multipart form, where the value follows
    // the field's header after an empty line.
    expect(sent[0]).toMatch(/"vehicleId"(:"602"|\r\n\r\n602\r)/)

    await app.wait(2000)
    // Part of a plate names no vehicle, so the form has to empty the field and ask for a choice.
    // The count of requests stays at one.
    await plate.fill('渝D2')
    await tap(app, save)
    await says(app, `请选择${label}`)
    await expect(plate).toHaveValue('')
    expect(sent).toHaveLength(1)
  })
