/*
 * Plays the staff of a weighing site who go on duty, call vehicles from the queue, scan their
 * codes and weigh them, in one test with the driver on a second phone. The tests act on the screen
 * and read the outcome from app.world, where duties maps a site to the user on duty. Many of them
 * hold back, abort or lose a request to fix the order of events. Such routes and waits must be set
 * up before the tap that triggers the request. A user has to be on duty before the calling screen
 * opens, so the tests start with openSites or goOnDuty.
 */
import { Buffer } from 'node:buffer'
import { encodeQR } from 'qr'
import {
  answer,
  type App,
  button,
  expect,
  field,
  loseReply,
  photo,
  pick,
  row,
  rows,
  says,
  scanPicture,
  tap,
  test,
} from './app'

/** The store has a fence, platforms and a colleague on duty. The harbour has none of them. */
const store = { latitude: 29.6983, longitude: 107.3141 }
/**
 * Gives the id of the user on duty, or undefined if the site has nobody.
 */
const hasDuty = (app: App, site: string) => app.world.duties.get(site)
const choose = (app: App, site: string) =>
  rows(app).filter({ hasText: site }).getByRole('button', { name: '选择该点' }).tap()
const title = (app: App) => app.screen.locator('header h1')

/** Opens the sites and goes on duty at one without staff. */
async function goOnDuty(app: App) {
  await openSites(app)
  await choose(app, '江北沥青码头')
  await expect(title(app)).toHaveText('呼号')
}

/**
 * Puts user 1 on duty at the store before logging in. Calling it again within a test therefore
 * restores the colleague, whoever held that duty in between. The user who logs in here is user 2,
 * as the duties checked below show.
 */
async function openSites(app: App) {
  app.world.duties.set('502', '1')
  await app.login('siteShipper')
  await tap(app, '工作台')
  await app.screen.getByText('磅房值守').tap()
}

test('the site calls, checks and weighs a vehicle, and its driver follows on another phone', async ({ app, other }) => {
  const vehicle = app.world.queuePlaces.find(({ id }) => id === '1102')!
  // Moves the queue of this vehicle to the store, before either phone logs in, so that both see it
  // there.
  app.world.queues.find(({ id }) => id === vehicle.planId)!.addressId = '502'
  await other.login('13800000006')
  await other.open('reservationQueue/pages/line_up/index')
  await expect(other.screen).toContainText('您的号码：A102')
  // Photographs the code on the driver's phone and hands the picture to the scanner of the site.
  // The driver's screen must show the code at that moment.
  const scanTicket = async () => {
    await tap(app, '扫码装车')
    await scanPicture(app, await other.screen.getByRole('img', { name: '二维码' }).screenshot(), 'image/png')
  }

  // Without a position inside the fence the store refuses the choice.
  await app.page.context().setGeolocation(store)
  await openSites(app)
  await choose(app, '涪陵沥青储备库')
  // Confirms taking over from the colleague whom openSites put on duty.
  await answer(app, '确定')
  await expect(title(app)).toHaveText('呼号')
  await tap(app, '一键呼号')
  await expect(app.page.getByRole('alertdialog', { name: '呼叫成功' })).toContainText('A102')
  await expect(other.screen).toContainText('请入场，出示二维码过磅装卸货')
  await app.wait(3000)
  await expect(button(app, '一键呼号')).toBeDisabled()
  await app.screen.getByRole('tab', { name: '已呼号(' }).tap()

  await scanTicket()
  await pick(app, '月台/装货口').tap()
  await app.screen.getByText('2号月台').tap()
  await tap(app, '装车发货')
  await expect(other.screen).toContainText('月台:2号月台')
  await tap(app, '暂存')
  await says(app, '请输入皮重')
  // A leading point gets its zero: '.5' becomes '0.5'.
  await field(app, '皮重').fill('.5')
  await expect(field(app, '皮重')).toHaveValue('0.5')
  await field(app, '皮重').fill('15.36')
  await field(app, '铅封号').fill('QF-7')
  await tap(app, '暂存')
  await says(app, '暂存成功!')
  await app.wait(2000)
  await expect(title(app)).toHaveText('呼号')
  // Saving for later needs the tare but no gross weight, which stays empty. The vehicle is the
  // record in app.world itself, so it shows the new state without being looked up again.
  expect(vehicle).toMatchObject({ status: 2, tare: '15.36', rough: '', endPickTime: '' })

  // The driver's phone has moved on from the code and must show it again for the second scan.
  await tap(other, '重新扫码')
  await scanTicket()
  await expect(title(app)).toHaveText('提货装运')
  await expect(field(app, '铅封号')).toHaveValue('QF-7')
  await tap(app, '提交')
  await says(app, '请输入毛重')
  // 9.5 is less than the tare of 15.36, so the net weight would be negative and the form is
  // refused.
  await field(app, '毛重').fill('9.5')
  await tap(app, '提交')
  await says(app, '皮重不能大于毛重')
  // The fourth decimal is cut off, not rounded: 45.6209 becomes 45.620, and 45.620 less 15.36
  // gives 30.260.
  await field(app, '毛重').fill('45.6209')
  await expect(field(app, '净重')).toHaveValue('30.260')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await tap(app, '提交')
  await says(app, '提交成功!')
  await app.wait(2000)
  await answer(app, '否')
  await expect(title(app)).toHaveText('呼号')
  expect(vehicle).toMatchObject({ status: 3, tare: '15.36', rough: '45.620', suttle: '30.260', sealNum: 'QF-7' })
  expect(vehicle.documentPictureIds).toHaveLength(1)

  await expect(title(other)).toHaveText('装货发车')
  await expect(field(other, '皮重')).toHaveValue('15.36')
  await expect(field(other, '毛重')).toHaveValue('45.620')
})

test('one person is on duty at a site, inside its fence, until they leave', async ({ app }) => {
  await openSites(app)
  await rows(app).first().getByText('地址：').tap()
  await expect(app.page.getByRole('alertdialog')).toContainText('选择地图应用')
  await answer(app, '取消')
  await choose(app, '涪陵沥青储备库')
  await says(app, '您不在电子围栏范围内')
  // Some time after the refusal the app leaves the list of sites by itself. The loop below checks
  // that this doesn't disturb a choice made meanwhile.
  await app.wait(3000)
  await expect(rows(app).filter({ hasText: '选择该点' })).toHaveCount(0)

  // the right site can be chosen straight after a wrong one, and its desk leads back to the sites
  for (const time of [3000, 0]) {
    await openSites(app)
    await choose(app, '涪陵沥青储备库')
    await says(app, '您不在电子围栏范围内')
    // The answer for the second site comes after three seconds or at once. So the delayed step
    // after the refusal falls before the duty screen opens in one round and after it in the other.
    await app.page.route('**/watch/info', route => app.wait(time).then(() => route.continue()), { times: 1 })
    await choose(app, '江北沥青码头')
    await expect(title(app)).toHaveText('呼号')
    await app.wait(3000)
    await app.page.goBack()
    await app.wait(1000)
    await expect(rows(app).filter({ hasText: '选择该点' })).toHaveCount(2)
  }

  // the duty ends at once when its screen doesn't open
  app.expect('ERR_FAILED')
  await openSites(app)
  await app.page.route('**/pound_room_duty*.js', route => route.abort())
  // The wait is set up before the tap, so a quick response isn't missed. Without it, the poll for
  // an empty post could pass before the duty had even begun.
  const entered = app.page.waitForResponse('**/enter/watch')
  await choose(app, '江北沥青码头')
  await entered
  await expect.poll(() => hasDuty(app, '501')).toBeUndefined()
  await app.page.unroute('**/pound_room_duty*.js')

  // leaving the app ends the duty, even if its start reaches the back-end last
  await openSites(app)
  let begin = () => {}
  // The function given to a Promise runs at once, so begin already releases the request by the
  // time the route needs it.
  const late = new Promise<void>(done => (begin = done))
  await app.page.route('**/enter/watch', route => late.then(() => route.continue()), { times: 1 })
  const begins = app.page.waitForRequest('**/enter/watch')
  await choose(app, '江北沥青码头')
  await begins
  await app.leave()
  begin()
  // The held request has to be answered first. Otherwise the post would be empty simply because
  // the duty had not started yet, and the check would prove nothing.
  await (await begins).response()
  await expect.poll(() => hasDuty(app, '501')).toBeUndefined()
  await app.comeBack()

  // From here on the user stands inside the fence, so the store asks about the colleague instead
  // of refusing.
  await app.page.context().setGeolocation(store)
  await openSites(app)
  await choose(app, '涪陵沥青储备库')
  await expect(app.page.getByRole('alertdialog')).toContainText('李文静正在操作业务功能中，是否确认进入')
  await answer(app, '取消')
  expect(hasDuty(app, '502')).toBe('1')
  await choose(app, '涪陵沥青储备库')
  await answer(app, '确定')
  await expect(title(app)).toHaveText('呼号')
  expect(hasDuty(app, '502')).toBe('2')

  // leaving the app ends the duty, and coming back starts it again
  await app.leave()
  await expect.poll(() => hasDuty(app, '502')).toBeUndefined()
  await app.comeBack()
  await expect.poll(() => hasDuty(app, '502')).toBe('2')
  // the duty goes on while the camera or the photos are open for a scan
  await app.screen.getByRole('tab', { name: '已呼号' }).tap()
  await tap(app, '扫码装车')
  await app.leave()
  // The duty must stay as it is, and a poll would accept the old value straight away. Letting the
  // app settle first gives a wrong end of duty time to show.
  await app.settled()
  expect(hasDuty(app, '502')).toBe('2')
  await app.comeBack()
  // One picture holds a readable code that leads to another page, the other isn't a picture at
  // all. Both must end in the same message and leave the scanner usable.
  for (const picture of [encodeQR('pages/refuelingCode?id=1102', 'gif', { scale: 6 }), 'no picture']) {
    await scanPicture(app, Buffer.from(picture))
    await says(app, '未获取到信息')
    await app.wait(2000)
  }
  await app.page.goBack()

  // a colleague has taken over in the meantime: the app asks first
  await expect(title(app)).toHaveText('呼号')
  // Leaving from the scan screen kept the duty. With this key gone, leaving has to end it, so that
  // the colleague can take the empty post.
  await app.page.evaluate(() => localStorage.removeItem('IsScan'))
  await app.leave()
  await expect.poll(() => hasDuty(app, '502')).toBeUndefined()
  app.world.duties.set('502', '1')
  await app.comeBack()
  // Declining leads back to the sites and leaves the colleague on duty.
  await answer(app, '取消')
  await expect(rows(app).filter({ hasText: '选择该点' })).toHaveCount(2)
  expect(hasDuty(app, '502')).toBe('1')
  await choose(app, '江北沥青码头')
  await expect(title(app)).toHaveText('呼号')
  expect(hasDuty(app, '501')).toBe('2')
  await app.page.goBack()
  await expect.poll(() => hasDuty(app, '501')).toBeUndefined()
})

test('after a lost reply no second vehicle is called', async ({ app }) => {
  // Both are records in app.world, so their status can be read after the calls without another
  // search.
  const [first, second] = ['1102', '1103'].map(id => app.world.queuePlaces.find(place => place.id === id)!)
  app.expect('net::ERR_FAILED')
  await goOnDuty(app)
  // the app shows the number of the called vehicle, whatever the list shows
  await app.screen.getByRole('searchbox').fill(second.vehicleCode)
  await tap(app, '搜索')
  await expect(rows(app)).toHaveCount(1)
  // The call takes effect although its reply is lost. The second tap must come back with the same
  // vehicle and not move on to the next one.
  await loseReply(app, '**/callVehicle')
  await tap(app, '一键呼号')
  await says(app, '网络连接失败')
  await app.screen.getByRole('searchbox').fill('')
  await tap(app, '一键呼号')
  await expect(app.page.getByRole('alertdialog', { name: '呼叫成功' })).toContainText(first.number!)
  // The first vehicle has the status of a called one, the second still waits with status 1.
  expect([first.status, second.status]).toEqual([5, 1])
  // closing the number early shows at once which vehicles are left
  await app.page.goBack()
  await expect(rows(app)).toHaveText([new RegExp(second.vehicleCode)])
  await expect(app.screen.getByRole('tab', { name: '已呼号(1)' })).toBeVisible()
})

test('the driver is told the platform, even if the site loads late', async ({ app }) => {
  app.expect('ERR_FAILED')
  app.world.queues.find(({ id }) => id === '1004')!.addressEntranceId = '5022'
  await app.login('siteShipper')
  // The first request for the site fails, so the screen opens without it. The button has to work
  // all the same.
  await app.page.route('**/address/detail', route => route.abort(), { times: 1 })
  await app.open('reservationQueue/pages/loadingCar/index', { id: '1091' })
  await expect(button(app, '装车发货')).toBeEnabled()
  let come = () => {}
  const coming = new Promise<void>(done => (come = done))
  // Holds back the next request for the site until come is called, which leaves time to see the
  // button busy.
  await app.page.route('**/address/detail', route => coming.then(() => route.continue()))
  await pick(app, '月台/装货口').tap()
  const told = app.page.waitForRequest('**/queue/sendYt')
  await tap(app, '装车发货')
  await expect(button(app, '装车发货')).toHaveAttribute('aria-busy')
  come()
  // The platform was set by its id, 5022, but the driver is told its name. That name comes with
  // the site, so the message has to wait for it.
  expect((await told).postDataJSON()).toEqual({ id: '1091', addressEntranceName: '2号月台' })
  await expect(field(app, '皮重')).toBeVisible()

  // a site that never answers doesn't keep the vehicle at the gate
  await app.page.route('**/address/detail', () => {})
  await app.open('reservationQueue/pages/loadingCar/index', { id: '1091' })
  await tap(app, '装车发货')
  // The empty handler neither answers nor passes on the request, and the route added last goes
  // first, so the site stays pending. After ten seconds the weighing form must be open without it.
  await app.wait(10_000)
  await expect(field(app, '皮重')).toBeVisible()
})

test('numbers ticked on several tabs are called again or become V numbers', async ({ app }) => {
  await goOnDuty(app)
  await tap(app, '设为V号')
  await says(app, '请至少选择一个排队号')
  await rows(app).nth(1).getByText('孙立军').tap()
  // Going to another tab and back must not lose the tick, or the next tap would again ask for a
  // number.
  await app.screen.getByRole('tab', { name: '装运中' }).tap()
  await app.screen.getByRole('tab', { name: '排队中' }).tap()
  await tap(app, '设为V号')
  await says(app, '已设置成功!')
  await expect(rows(app).getByText('VA103')).toBeVisible()

  // ticks leave with their queue
  const vehicle = app.screen.getByRole('button', { name: '渝D2K309' })
  const chooseQueue = async (name: string) => {
    await app.screen.getByRole('button', { name: '-江北沥青码头' }).tap()
    await row(app, name).first().tap()
  }
  // The vehicle is ticked before a queue is picked. Its tick survives the change to its own queue,
  // but is dropped with the change to a queue without it.
  await vehicle.tap()
  await chooseQueue('出库-乳化沥青')
  await expect(vehicle).toHaveAttribute('aria-pressed', 'true')
  await chooseQueue('出库-70号A级道路石油沥青')
  await tap(app, '设为V号')
  await says(app, '请至少选择一个排队号')

  // Replaces the permissions of the user whom goOnDuty logs in, so it has to come before that
  // login. Calling is then refused, and the weighing form still opens but without its footer.
  app.world.people.find(({ userId }) => userId === '2')!.permCodes = ['F03060305']
  await goOnDuty(app)
  await tap(app, '一键呼号')
  await says(app, '暂无权限操作一键呼号')
  await app.open('reservationQueue/pages/pick_upShipment/index', { id: '1102' })
  await expect(field(app, '皮重')).toBeVisible()
  await expect(app.screen.locator('footer')).toHaveCount(0)
})

test('whoever may not read the queues of the site still sees its vehicles', async ({ app }) => {
  // The request itself succeeds, and the refusal stands in the code of its body. The app must not
  // take it for a list of queues.
  await app.page.route('**/queue/plan/pageSelf', route => route.fulfill({ json: { code: 500, desc: '暂无权限' } }))
  await goOnDuty(app)
  await expect(rows(app).filter({ hasText: '渝D2K309' })).toBeVisible()
  // With no queues to read, none is selected, so the app asks for one instead of calling a
  // vehicle.
  await tap(app, '一键呼号')
  await says(app, '请选择队列')
})

test('the camera reads a code, and stops when its screen closes', async ({ app }) => {
  await goOnDuty(app)
  await app.screen.getByRole('tab', { name: '已呼号' }).tap()
  // the camera sees a sheet with a code
  await app.page.evaluate(() => {
    const paper = Object.assign(document.createElement('canvas'), { width: 480, height: 640 })
    const pen = paper.getContext('2d')!
    const code = new Image()
    // A canvas stream delivers a frame when the canvas is painted, so the sheet is painted again
    // every 50 ms even if nothing on it changes.
    setInterval(() => {
      pen.fillStyle = '#fff'
      pen.fillRect(0, 0, 480, 640)
      if (code.src) pen.drawImage(code, 90, 170, 300, 300)
    }, 50)
    // Keeps the streams in the order they were opened, so the test can tell a stopped camera from
    // one started later.
    const cameras: MediaStream[] = []
    const getUserMedia = async () => {
      cameras.push(paper.captureStream())
      return cameras.at(-1)!
    }
    // The property can't simply be assigned, because the browser defines it with a getter alone.
    Object.defineProperty(navigator, 'mediaDevices', { value: { getUserMedia }, configurable: true })
    // Later calls of evaluate share nothing with this one but the page, so the streams and the
    // image are kept on its global object.
    Object.assign(globalThis, { cameras, code })
  })
  const cameras = () =>
    app.page.evaluate(() =>
      (globalThis as unknown as { cameras: MediaStream[] }).cameras.map(camera => camera.getTracks()[0].readyState),
    )
  await tap(app, '扫码装车')
  await expect.poll(cameras).toEqual(['live'])
  await app.leave()
  expect(await cameras()).toEqual(['ended'])
  await app.comeBack()
  // Coming back opens a second camera, and the first one stays ended.
  await expect.poll(cameras).toEqual(['ended', 'live'])
  const svg = encodeQR('pages/loadingCar/index?id=1102', 'svg')
  // The function runs in the page and can't see the variables of the test, so the code is passed
  // in as an argument.
  await app.page.evaluate(svg => {
    const { code } = globalThis as unknown as { code: HTMLImageElement }
    code.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  }, svg)
  await expect(title(app)).toHaveText('提货计划详情')
  // Reading the code leads to another screen, and the second camera must have stopped by then too.
  expect(await cameras()).toEqual(['ended', 'ended'])
})
