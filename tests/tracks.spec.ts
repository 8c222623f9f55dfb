/*
 * Checks the screens with maps and videos: the vehicle under way, the recorded track and its
 * playback, the planned way and the cameras. Most tests intercept a request to count it, delay it,
 * or answer it with chosen points, and then read the markers and lines that the map draws.
 * `app.wait` brings on the next request or the next step of the playback, so a test can check both
 * that something moves and that it stands still.
 */
import { type App, expect, rows, tap, test } from './app'

const detail = 'pageA/pages/transport/schedulingDetails'
const openTrail = (app: App, dispatchID: string) => app.open(detail, { dispatchID, currentIndex: '2' })

const mark = (app: App, name: string) => app.screen.getByRole('img', { name, exact: true })
/**
 * Tracks and planned ways are both drawn as SVG paths, so the colour of the stroke tells them
 * apart.
 */
const line = (app: App, color: string) => app.screen.locator(`path[stroke="${color}"]`)

test('the vehicle of a waybill under way moves while the screen shows', async ({ app }) => {
  let callCount = 0
  // `void` turns the count into undefined, so `continue` gets no changes and the request passes as
  // it is.
  await app.page.route('**/dispatch/batch/lastLocaltion', route => route.continue(void callCount++))
  await app.login('shipper')
  await openTrail(app, '906')
  // A matrix in the style shows that the map has placed the marker.
  await expect(mark(app, '车辆')).toHaveCSS('transform', /matrix/)
  await expect(mark(app, '起点')).toHaveCount(0)
  await mark(app, '车辆').tap()
  await expect(app.screen.getByText('行车速度：59Km/h')).toBeVisible()
  // Within ten seconds a new position arrives, and the open label changes from 59 to 60 without
  // another tap.
  await app.wait(10_000)
  await expect(app.screen.getByText('行车速度：60Km/h')).toBeVisible()

  await expect(app.screen.getByText('实际装运量：30.26吨')).toBeVisible()
  await app.screen.getByRole('button', { name: '查看照片' }).tap()
  await expect(app.page.getByText('1 / 1')).toBeVisible()
  await app.page.goBack()
  await tap(app, '运输进度')
  await expect(app.screen.getByText('司机接单')).toBeHidden()
  await expect(app.screen.getByText('渝A5J861', { exact: true })).toBeVisible()

  await tap(app, '实时视频')
  await expect(app.screen.locator('iframe')).toBeVisible()
  // While the video is on top, the position must not be asked for, even over three times the span
  // that brought a new one above. After closing, the requests go on.
  const before = callCount
  await app.wait(30_000)
  expect(callCount).toBe(before)
  await app.close()
  await expect.poll(() => callCount).toBeGreaterThan(before)
})

test('a vehicle without a position shows only the ends of the way, and is asked once', async ({ app }) => {
  let asked = 0
  await app.page.route('**/dispatch/batch/lastLocaltion', route => {
    asked++
    // A reply without content means that the vehicle has no position. There is nothing to follow
    // then, so thirty more seconds bring no second request.
    return route.fulfill({ json: { code: 200, content: null } })
  })
  await app.login('carrier')
  await openTrail(app, '905')
  await mark(app, '起点').tap()
  await expect(app.screen.getByText('江北沥青码头')).toBeVisible()
  await expect(mark(app, '终点')).toBeAttached()
  await expect(app.screen.getByText('暂无车辆位置')).toBeVisible()
  await expect(app.screen.getByRole('button', { name: '视频回放' })).toBeVisible()
  await expect(app.screen.getByRole('button', { name: '轨迹回放' })).toHaveCount(0)
  await app.wait(30_000)
  expect(asked).toBe(1)
})

test('a signed waybill shows its track, which plays at any speed and from any point', async ({ app }) => {
  await app.login('shipper')
  await openTrail(app, '908')
  // An `L` in the path stands for a line to a further point, so the track has at least two.
  await expect(line(app, '#1afa29')).toHaveAttribute('d', /L/)
  await expect(mark(app, '装货')).toBeVisible()
  await tap(app, '轨迹回放')

  const told = app.screen.getByText('时间：')
  // `parseInt` reads the number at the start and ignores what follows it.
  const playedPart = async () => parseInt(await app.screen.getByRole('status').innerText())
  await expect(mark(app, '车辆')).toBeAttached()
  await expect(told).toHaveCount(0)
  await tap(app, '播放')
  await app.wait(800)
  await expect(told).toBeVisible()
  expect(await playedPart()).toBeGreaterThan(0)

  // the step that has already started is finished
  await tap(app, '暂停')
  // This second lets the running step end, so that the value read next is final. The three seconds
  // after it must not change it.
  await app.wait(1000)
  const paused = await playedPart()
  await app.wait(3000)
  expect(await playedPart()).toBe(paused)

  await app.screen.getByText('倍速').tap()
  // Nobody taps 播放 after the pause: choosing a speed sets the playback going again. At 3X, two
  // seconds must gain at least 15.
  await app.screen.getByRole('menuitem', { name: '3X' }).tap()
  await app.wait(2000)
  expect(await playedPart()).toBeGreaterThanOrEqual(paused + 15)

  const slider = app.screen.getByRole('slider')
  const { x, y, width } = (await slider.boundingBox())!
  const { mouse } = app.page
  await mouse.move(x + 10, y + 20)
  await mouse.down()
  // The button stays down, so the slider is held at its middle. The playback stands still for as
  // long as it is held and goes on from there after the release.
  await mouse.move(x + width / 2, y + 20)
  const held = await playedPart()
  await app.wait(2000)
  expect(await playedPart()).toBe(held)
  await mouse.up()
  await app.wait(400)
  expect(await playedPart()).toBeGreaterThan(held)
  await slider.fill('100')
  await app.wait(400)
  // Started at the very end, the playback begins anew, so the part played falls below 50.
  await tap(app, '播放')
  await app.wait(400)
  expect(await playedPart()).toBeLessThan(50)
})

test('a track shows with its pins, however short it is; a trip without one says so', async ({ app }) => {
  // the end lies at the upper edge of the map, which shows the sender in its middle
  const { senderLongitude, senderLatitude } = app.world.orders.find(({ id }) => id === '801')!
  // As numbers, the latitude and 0.1 are added; as text they would be joined.
  const [longitude, latitude] = [Number(senderLongitude), Number(senderLatitude)]
  // The second point lies 0.1 degrees further north, about 11 kilometres, on the same longitude.
  const points = [0, 0.1].map(north => ({ longitude, latitude: latitude + north }))
  await app.page.route('**/dispatch/batch/path', route => route.fulfill({ json: { code: 200, content: points } }))
  await app.login('shipper')
  await openTrail(app, '908')
  // Measures how far the top of a pin lies below the top of the map. A negative result means that
  // the pin sticks out above the edge.
  const inMap = async (name: string) => {
    const [pin, map] = [mark(app, name), app.screen.locator('.map')].map(part => part.boundingBox())
    return (await pin)!.y - (await map)!.y
  }
  for (const name of ['装货', '卸货']) {
    await expect(mark(app, name)).toBeVisible()
    // The map may still be moving to fit the track, so the distance is measured repeatedly until
    // it fits.
    await expect.poll(() => inMap(name)).toBeGreaterThanOrEqual(0)
  }

  // Playwright asks the route added last first, so this empty track takes the place of the two
  // points above.
  await app.page.route('**/dispatch/batch/path', route => route.fulfill({ json: { code: 200, content: [] } }))
  await openTrail(app, '908')
  await expect(app.screen.getByText('暂无轨迹')).toBeVisible()
})

test('a track that loads slowly holds up neither its screen nor the list below', async ({ app }) => {
  let answerTrack = () => {}
  // The promise runs its callback at once, so `answerTrack` is the real resolver before any
  // request comes. Each track request waits until the test calls it in its last line.
  const asked = new Promise<void>(resolve => (answerTrack = resolve))
  await app.page.route('**/dispatch/batch/path', route => asked.then(() => route.continue()))
  await app.login('shipper')
  // Puts the details on top of the list, so that closing leads back to a list that was open all
  // the time.
  await app.openAll([['pageA/pages/transport/transportList'], [detail, { dispatchID: '908', currentIndex: '2' }]])
  await expect(app.screen.getByText('轨迹数据请求中')).toBeVisible()
  await app.wait(1000)
  await tap(app, '轨迹回放')
  await expect(app.screen.getByText('数据请求中')).toBeVisible()
  await app.wait(1000)
  await tap(app, '播放')
  // Leaves the playback first and then the details, both while the track is still pending. The
  // list must react to a tap all the same.
  await app.close()
  await app.close()
  await expect(app.screen).toContainText('全部运单')
  await rows(app).first().tap()
  await expect(app.screen).toContainText('运单详情')
  answerTrack()
})

test('a track of a thousand points is drawn whole, but its list only where the user reads it', async ({ app }) => {
  // The longitude comes as a number but the latitude as text, and the code is text too, so the
  // screen must cope with both forms. The points run in a wave from 105 to 106.998 degrees east.
  const points = Array.from({ length: 1000 }, (_, i) => ({
    longitude: 105 + i / 500,
    latitude: String(29 + Math.sin(i / 40) / 10),
    locationTime: `第${i + 1}点`,
  }))
  await app.page.route('**/dispatch/batch/path', route => route.fulfill({ json: { code: '200', content: points } }))
  await app.login('carrier')
  await app.open('pageA/pages/order/speedprogress/index', { dispatchItem: { id: '908' } })
  await expect(mark(app, '起点')).toBeVisible()
  await expect(mark(app, '终点')).toBeVisible()
  // The end of the slider must lead to the last of the points, number 1000.
  await app.screen.getByRole('slider').fill('100')
  await expect(app.screen.getByText('时间：第1000点')).toBeVisible()
  await tap(app, '轨迹详情')
  const list = app.screen.locator('.points')
  await expect(list.getByText('第1点', { exact: true })).toBeVisible()
  expect(await list.locator('li').count()).toBeLessThan(200)
  // The last entries are drawn only once the list is scrolled to them. The count is taken again
  // afterwards, since the entries passed on the way must not pile up.
  await list.evaluate(box => (box.scrollTop = box.scrollHeight))
  await expect(list.getByText('第1000点')).toBeAttached()
  expect(await list.locator('li').count()).toBeLessThan(200)
})

test('the map shows the last position of a vehicle, or that of the phone if there is none', async ({ app }) => {
  await app.login('carrier')
  await app.open('pageA/pages/vehicle/vehicleDispatchSearch', { id: '803', status: 1, vehicleNum: 4, goodsNum: 120 })
  await app.screen.getByText('蓉通一队').tap()
  await app.screen.getByText('查看定位').first().tap()
  await expect(mark(app, '车辆')).toBeVisible()
  await expect(app.screen.getByText('油量：62')).toBeVisible()
  await expect(app.screen.getByText('蓉通一队 张建国 13800000004')).toBeVisible()

  await app.login('siteShipper')
  await app.open('reservationQueue/pages/appointment_schedule/index', { id: '1204' })
  await tap(app, '渝A5J861的位置')
  await expect(app.screen.getByText('车牌号：渝A5J861')).toBeVisible()

  // the user moves the map before the position has come
  let tell = () => {}
  const told = new Promise<void>(done => (tell = done))
  // `times: 1` holds back a single request; later ones pass without delay.
  await app.page.route('**/vehicle/location', route => told.then(() => route.continue()), { times: 1 })
  await app.open('reservationQueue/pages/Vehicle_position/index', { id: '605', vehicleCode: '渝B3N582' })
  await expect(app.screen.locator('.leaflet-container')).toBeAttached()
  // Moves the map while the position is still pending. The late reply, which has no position, must
  // leave a working map with tiles and no vehicle.
  await app.swipe([200, 300], [200, 340], [200, 400])
  tell()
  await expect(app.screen.getByText('暂无车辆位置')).toBeVisible()
  await expect(app.screen.locator('.leaflet-tile').first()).toBeAttached()
  await expect(mark(app, '车辆')).toHaveCount(0)
})

test('a map whose code did not load can be loaded again in its place', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('carrier')
  // Must be in place before the screen opens, since that is when the code of the map is requested.
  await app.page.route('**/leaflet*.js', route => route.abort())
  await app.open('reservationQueue/pages/Vehicle_position/index', { id: '601' })
  await expect(app.screen.getByText('加载失败，点击重试')).toBeVisible()
  // From here on the script can load. The retry happens on the same screen, which is not opened
  // again.
  await app.page.unroute('**/leaflet*.js')
  await tap(app, '加载失败，点击重试')
  await expect(mark(app, '车辆')).toBeVisible()
})

test('a planned way shows its length, tolls and turns; a waybill without one says so', async ({ app }) => {
  await app.login('carrier')
  const ends = { senderLongitude: '105.48', senderLatitude: '28.92' }
  const screen = 'reservationQueue/pages/planned_route/index'
  await app.open(screen, { dispatchId: '906', dispatchDetail: ends })
  await expect(line(app, '#0091ff')).toHaveAttribute('d', /L/)
  // Checks only the form of the length, digits with two decimals, and not a particular value.
  await expect(app.screen.getByText(/^\d+\.\d\d公里$/)).toBeVisible()
  await tap(app, '详情')
  await expect(app.screen.getByText('右转进入绕城高速')).toBeVisible()

  // Replaces the planned way for the second half. The screen has to be opened again to ask for it.
  await app.page.route('**/find/route/plan', route => route.fulfill({ json: { code: '200', content: { data: '' } } }))
  await app.open(screen, { dispatchId: '906', dispatchDetail: ends })
  await expect(app.screen.getByText('暂无规划')).toBeVisible()
})

test('the cameras of a vehicle fill the screen; a vehicle without cameras says so', async ({ app }) => {
  await app.login('carrier')
  // The live screen shows four videos at once and the playback one; everything else is checked
  // alike for both.
  for (const [screen, films] of [
    ['realVideo', 4],
    ['playback', 1],
  ] as const) {
    await app.open(`pageA/pages/transport/${screen}`, { vehicleCode: '渝A5J861' })
    // The player lives in a frame of its own, which locators of the page don't look into.
    const player = app.screen.frameLocator('iframe')
    await expect(player.locator('video')).toHaveCount(films)
    await expect(player.getByText('渝A5J861').first()).toBeVisible()
    // A vehicle without cameras and a missing vehicle code must end in the same message.
    for (const vehicleCode of ['渝B3N582', undefined]) {
      await app.open(`pageA/pages/transport/${screen}`, { vehicleCode })
      await expect(app.screen.getByText('暂无视频')).toBeVisible()
    }
  }
})
