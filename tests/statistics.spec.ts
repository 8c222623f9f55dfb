/*
 * Checks the screen that sums up the loads moved and lists them as a table. Each test starts with
 * the clock in February 2028, and the tests with fixed figures first move waybills of `app.world`
 * into or out of that month. The small readers take texts from the screen, while `toEnd` loads the
 * remaining pages and `pullDown` starts again from the first one. The last test returns to the
 * present to compare the sums with those of the home tab.
 */
import { assign } from '../src/utils/fields'
import { type App, expect, field, hideClock, mobiles, rows, tap, test } from './app'

/* The loads that a company or a driver has moved, as sums and as a table. */

const screen = 'reservationQueue/pages/business_statistics/index'

/**
 * The callback runs in the page, where `children` is a collection without `map`, hence the copy
 * into an array. An empty cell gives '' and so keeps its column.
 */
const cells = (app: App, line: string) =>
  app.screen.locator(line).evaluate(({ children }) => [...children].map(cell => cell.textContent))
/**
 * `allTextContents` doesn't wait for anything, so callers first wait for another sign that the
 * data has arrived.
 */
const figures = (app: App) => app.screen.locator('dd').allTextContents()
const range = (app: App) => app.screen.locator('nav time')
const chips = (app: App) => app.screen.locator('nav li')
/** Scrolls through all pages of the table. */
const toEnd = (app: App, count: number) =>
  expect(async () => {
    // One scroll reaches only the end of the rows loaded so far. The block therefore repeats until
    // the closing text and the row count fit, and the short timeouts keep a failed try brief.
    await app.screen.locator('.pull-area').evaluate(area => area.scrollTo(0, area.scrollHeight))
    await expect(app.screen.getByText('没有更多了')).toBeVisible({ timeout: 200 })
    await expect(rows(app)).toHaveCount(count, { timeout: 200 })
  }).toPass()
async function pullDown(app: App) {
  // The gesture refreshes only from the very top; further down it would just scroll.
  await app.screen.locator('.pull-area').evaluate(area => area.scrollTo(0, 0))
  await app.swipe([200, 250], [200, 400], [200, 600])
  // until then, the list can't be pulled down again
  await app.wait(400)
  await app.settled()
}

/** February of a leap year. */
test.beforeEach(async ({ app }) => {
  await hideClock(app)
  // The month shown by default then ends on the 29th, so a February taken as 28 days long would
  // lose the latest waybill.
  await app.page.clock.setSystemTime('2028-02-10T08:00:00+08:00')
})

const vehicle = '渝A5J861'
/**
 * What differs by role: the filter fields, the table's header and its first row. A driver gets the
 * difference in place of the vehicle: 10.05 - 10.1 = -0.05.
 */
const sides: [role: keyof typeof mobiles, texts: string[], header: string[], line: string[]][] = [
  [
    'shipper',
    ['承运方', '发货方', '收货方', '车牌号'],
    ['日期', '收货单位', '实发量', '实收量', '车牌号'],
    ['2028.02.29', '成都西沥青拌合站', '10.1', '10.05', vehicle],
  ],
  [
    'carrier',
    ['托运方', '发货方', '收货方', '车牌号'],
    ['日期', '托运单位', '实发量', '实收量', '车牌号'],
    ['2028.02.29', '川渝沥青贸易有限公司', '10.1', '10.05', vehicle],
  ],
  [
    'driver',
    ['托运方', '发货方', '收货方'],
    ['日期', '托运单位', '实发量', '实收量', '损益量'],
    ['2028.02.29', '川渝沥青贸易有限公司', '10.1', '10.05', '-0.05'],
  ],
]
for (const [role, texts, header, line] of sides)
  test(`a ${role} opens the month's sums and waybills from the workbench`, async ({ app }) => {
    const [signed, even, loaded, former] = app.world.waybills.filter(
      ({ orderId, vehicleId }) => orderId === '801' && vehicleId === '601',
    )
    // The times lie on the edges of the month. The first second of 1 February and the last one of
    // 29 February count, the last one of January doesn't, so three rows remain.
    assign(signed, { dispatcheTime: '2028-02-29 23:59:59', pickNum: 10.1, signNum: 10.05 })
    assign(even, { dispatcheTime: '2028-02-10 08:00:00', pickNum: 10.2, signNum: 10.2 })
    assign(loaded, { dispatcheTime: '2028-02-01 00:00:00', pickNum: 0.005, signNum: undefined })
    assign(former, { dispatcheTime: '2028-01-31 23:59:59', pickNum: 30, signNum: 30 })
    await app.login(role)
    await app.open('pages/tabbar/workBench/index')
    await tap(app, '业务统计')
    await expect(rows(app)).toHaveCount(3)
    await expect(range(app)).toHaveText('02.01-02.29')
    await expect(app.screen.getByText('共3笔运单')).toBeVisible()
    // Loaded is 10.1 + 10.2 + 0.005 = 20.305, and received is 10.05 + 10.2 = 20.25. The difference
    // leaves out the waybill not yet signed, so it is -0.05 and not -0.055.
    expect(await figures(app)).toEqual(['20.305', '20.25', '-0.05'])
    expect(await cells(app, 'header.line')).toEqual(header)
    expect(await cells(app, 'article >> nth=0')).toEqual(line)
    // as much arrived as was loaded
    if (role === 'driver') expect((await cells(app, 'article >> nth=1')).at(-1)).toBe('')
    await tap(app, '筛选')
    await expect(app.screen.locator('label')).toHaveText(texts)
  })

test('all pages use the filters of the first one, whatever is typed or reset in between', async ({ app }) => {
  const { orders, waybills } = app.world
  const trips = waybills
    .map(trip => ({ trip, order: orders.find(({ id }) => id === trip.orderId)! }))
    .filter(({ trip, order }) => order.carryCompanyId === '2001' && trip.status < 6)
  for (const { trip } of trips) trip.dispatcheTime = '2028-02-03 08:00:00'
  // an order of one vehicle that started the month before
  const job = trips.filter(({ order }) => order.id === '807')
  for (const { trip } of job) trip.vehicleId = '601'
  // The first five trips of the order stay in February and the later ones move to January. Only a
  // range that starts in January shows the whole order.
  for (const { trip } of job.slice(5)) trip.dispatcheTime = '2028-01-20 08:00:00'
  // Times compare correctly as text because they run from year down to second: '2028-02-03
  // 08:00:00' is greater than '2028-02', '2028-01-20 08:00:00' is not.
  const february = trips.filter(({ trip }) => trip.dispatcheTime > '2028-02')
  const ofRefinery = february.filter(({ order }) => order.principalCompanyId === '1002')
  const total = ({ length }: object[]) => expect(app.screen.getByText(`共${length}笔运单`)).toBeVisible()

  // the first page fills this screen, so that the second one waits for the user
  await app.page.setViewportSize({ width: 390, height: 480 })
  await app.login('carrier')
  await app.open(screen)
  await expect(rows(app)).toHaveCount(15)
  await tap(app, '筛选')
  // Closing the panel does not apply what was typed. The further pages still come unfiltered, and
  // the filter takes effect with the new first page after pulling down.
  await field(app, '托运方').fill('江北')
  await tap(app, '关闭')
  await toEnd(app, february.length)
  await total(february)
  await pullDown(app)
  await total(ofRefinery)
  await expect(rows(app)).toHaveText(ofRefinery.map(() => /江北沥青仓储有限公司/))

  await tap(app, '筛选')
  await field(app, '托运方').fill('')
  await field(app, '车牌号').fill(vehicle)
  await tap(app, '2028-02-01')
  const wheels = app.screen.getByRole('dialog')
  // Only the month of the first day is turned, so the range becomes 01.01-02.29 and takes in the
  // trips of 20 January.
  await wheels.getByRole('button', { name: '01月' }).tap()
  await wheels.getByRole('button', { name: '确定' }).tap()
  await expect(wheels).toBeHidden()
  await tap(app, '请选择货物')
  await tap(app, '90号道路石油沥青')
  await tap(app, '确定')
  await expect(chips(app)).toHaveText([vehicle, '90号道路石油沥青'])
  await expect(range(app)).toHaveText('01.01-02.29')
  await total(job)

  await tap(app, '筛选')
  // The reset shows in the range at once, but the rows and the total stay those of the job until
  // the list is pulled down.
  await tap(app, '重置')
  await expect(range(app)).toHaveText('02.01-02.29')
  await tap(app, '关闭')
  await toEnd(app, job.length)
  await total(job)
  await pullDown(app)
  await total(february)
  await expect(chips(app)).toHaveCount(0)
})

test('the sums of the month are the same as on the home tab', async ({ app }) => {
  // Replaces the February date of `beforeEach`, so that the screen opens with the current month,
  // as 本月数据 does.
  await app.page.clock.setSystemTime(new Date())
  for (const role of ['carrier', 'driver'] as const)
    // a new month may start in between
    await expect(async () => {
      await app.login(role)
      const month = app.screen.locator('section', { hasText: '本月数据' }).locator('dd')
      await expect(month.first()).toHaveText(/\d/)
      // The first figure is the number of waybills. The others are the sums, in the same order as
      // on the statistics screen.
      const [count, ...sums] = await month.allTextContents()
      await app.open(screen)
      await expect(app.screen.getByText(`共${count}笔运单`)).toBeVisible()
      expect(await figures(app)).toEqual(sums)
    }).toPass()
})
