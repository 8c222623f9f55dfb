/*
 * Plays the driver in the app and the site's staff by calling the back-end's queue operations
 * directly, so both sides of a visit meet in one test. A staff operation changes the place in
 * `app.world` and can send a message through the socket, upon which an open ticket shows the next
 * step. The tests follow two states together: a place goes from 0 for a booking to 1 in the queue
 * and 3 once loaded, while its waybill goes from 2 to 3 and 4. Several tests hold back or drop a
 * reply, and these depend on setting the trap before the tap that sends the request.
 */
import type { WebSocket } from '@playwright/test'
import decodeQR from 'qr/decode.js'
import { Call } from '../backend/call'
import { queues as desk } from '../backend/operations/queues'
import { places } from '../backend/world/places'
import { answer, type App, button, expect, field, loseReply, option, photo, pick, rows, says, tap, test } from './app'

/* A driver queues at a loading site, from the booking to the loaded vehicle. */

const form = 'reservationQueue/pages/line_upForm/index'
const ticket = 'reservationQueue/pages/line_up/index'
/** A driver with two vehicles, a waybill that needs a place, and only past places. */
const driver = '13800000011'

/** The staff of the sites, as the local back-end's operations take them. */
const staff = ({ world, backend }: App) => {
  const user = world.people.find(({ mobile }) => mobile === '13800000002')!
  // Messages of the operations go out through the back-end's own socket, so a ticket open in the
  // app receives them as it would from real staff.
  return new Call(world, '', user, (id, message) => backend.socket.send(id, message))
}
/**
 * Finds a place by its waybill, as the live record. After a cancellation it gives undefined in
 * spite of the `!`, and one test below counts on that.
 */
const placeOf = ({ world }: App, waybillId: string) => world.queuePlaces.find(place => place.waybillId === waybillId)!
const waybill = ({ world }: App, id: string) => world.waybills.find(waybill => waybill.id === id)!
/**
 * What the staff enter at the scales. `picking` is called with the tare alone, `picked` with the
 * gross weight too: 46.2 − 15.4 gives the net weight of 30.8.
 */
const weighing = (id: string, rough = '') => ({
  id,
  tare: '15.4',
  rough,
  poundNum: 'BD77',
  sealNum: '',
  remark: '',
  startPickTime: '',
  endPickTime: '',
  documentPictureIds: '',
})

test('a driver queues at once for a waybill, and the ticket shows each step of the site up to the departure', async ({
  app,
}) => {
  // The phone has to be at the site before a number is taken; elsewhere the app refuses, as a
  // later test shows.
  await app.page.context().setGeolocation(places.store)
  await app.login(driver)
  await app.screen.locator('section').getByRole('button', { name: '我要排队' }).tap()
  let tellRules = () => {}
  const rulesCome = new Promise<void>(done => (tellRules = done))
  // Holds back the rules of the site until `tellRules` is called, so the first tap on the button
  // happens while they are unknown.
  await app.page.route('**/pick/address/detail', route => rulesCome.then(() => route.continue()), { times: 1 })
  await pick(app, '提货计划').tap()
  await tap(app, '选择运单')
  await expect(pick(app, '车牌号')).toContainText('川A8M527')
  // the site's rules have to be accepted, also where they come late
  await tap(app, '排队取号')
  tellRules()
  // The early tap isn't lost and doesn't slip through: it is answered once the rules are there.
  await says(app, '请勾选入场须知')
  await expect(app.screen).toContainText('出库-SBS改性沥青')
  await app.screen.getByRole('checkbox', { name: '我已阅读上述入场须知' }).tap()
  await tap(app, '排队取号')

  await expect(app.screen).toContainText('您的号码：A095')
  await expect(app.screen).toContainText('前方排队车辆1辆')
  await expect(app.screen).toContainText('当前叫号--')
  const place = placeOf(app, '940')
  // Taking the number moves the waybill on as well, from 2 to 3.
  expect([place.status, waybill(app, '940').status]).toEqual([1, 3])

  const site = staff(app)
  // Each call takes the next number in line: the first reaches A094, the vehicle ahead, and leaves
  // this driver waiting. The second reaches A095.
  desk.callVehicle!({ planId: '1004', source: '2' }, site)
  await expect(app.screen).toContainText('当前叫号A094')
  await expect(app.screen.getByRole('heading')).toHaveText('排队中')
  desk.callVehicle!({ planId: '1004', source: '2' }, site)
  await expect(app.screen).toContainText('请入场，出示二维码过磅装卸货')
  desk.qrMessage!({ id: place.id }, site)
  await expect(app.screen).toContainText('扫码成功')
  desk.sendYt!({ id: place.id, addressEntranceName: '2号月台' }, site)
  await expect(app.screen).toContainText('月台:2号月台')
  await expect(button(app, '装货发车')).toBeVisible()
  // The staff begin to load, and the heading changes without any tap by the driver.
  desk.picking!(weighing(place.id), site)
  await expect(app.screen.getByRole('heading')).toHaveText('装运中')
  // the driver still has to find the platform
  await app.close()
  // The wait is set up before the tap that opens the ticket. Set up afterwards, it could miss a
  // socket that had opened already.
  const socket = app.page.waitForEvent('websocket')
  await app.screen.locator('section').getByRole('button', { name: '装运中' }).tap()
  await expect(app.screen).toContainText('月台:2号月台')
  // the ticket is read again once its socket is open
  await socket
  await app.settled()
  // a loaded vehicle may have no place any more
  await app.page.route('**/queue/myqueue', route => route.fulfill({ json: { code: 200, content: null } }))
  desk.picked!(weighing(place.id, '46.2'), site)

  // The form opens from the message of the site and has its weights, although the back-end answers
  // here that there is no place.
  await expect(field(app, '净重')).toHaveValue('30.800')
  // The real answers are needed again for the way home, where the app shows whether the driver can
  // queue.
  await app.page.unroute('**/queue/myqueue')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await tap(app, '确定')
  await says(app, '提货成功')
  // The form leaves by itself some time after its message, so the start page is looked for after a
  // wait.
  await app.wait(3000)
  await expect(app.screen).toContainText('本月数据')
  await expect(app.screen.locator('section').getByRole('button', { name: '我要排队' })).toBeVisible()
  // `place` is the object found at the beginning. It follows the changes made by the back-end and
  // needn't be looked up again.
  expect([place.status, waybill(app, '940').status]).toEqual([3, 4])
})

test('a driver books an hour for a waybill once, and all screens below show the booking and its cancellation', async ({
  app,
}) => {
  // The places the driver has already are removed, so that the booking made below is the one the
  // screens show.
  const others = app.world.queuePlaces.filter(({ driverUserId }) => driverUserId !== '4')
  // the driver's other vehicle waits at the site already
  const waiting = { ...others.find(({ id }) => id === '1102')!, id: '1099', driverUserId: '4', waybillId: undefined }
  app.world.queuePlaces = [...others, waiting]
  await app.login('driver')
  await app.open('pageA/pages/transport/transportList', { dispatchStatus: '2' })
  // Rows are told apart by the time of dispatch: characters 11 to 15 of a text such as 2000-01-31
  // 08:30:00 are 08:30.
  const row = rows(app).filter({ hasText: waybill(app, '902').dispatcheTime.slice(11, 16) })
  await row.getByRole('button', { name: '我要排队' }).tap()
  await expect(app.page.getByRole('alertdialog')).toContainText('春节期间装车时间调整如下')
  await answer(app, '知道了')
  // The ship is filled in from the waybill's order, so just the hour is left to choose.
  await expect(app.screen).toContainText('选择船舶川江沥运2号')
  await tap(app, '确定预约')
  await says(app, '请选择时段')
  // Used twice, as the booking is cancelled and made again. It ends with the tap and leaves the
  // outcome to the caller.
  const book = async () => {
    await pick(app, '选择时段').tap()
    await app.screen.getByRole('button', { name: '明天' }).tap()
    await app.screen.getByRole('button', { name: '08:00' }).tap()
    await tap(app, '确认')
    await tap(app, '确定预约')
  }
  await loseReply(app, '**/queue/queue')
  await book()
  await says(app, '网络连接失败')
  // The first try was stored, so this tap has to find that booking and report success instead of
  // making a second one.
  await tap(app, '确定预约')
  await says(app, '预约排队成功')
  await expect(app.screen).toContainText('预约成功，请准时取号')
  // this site refuses no booking
  await expect(app.screen.getByText(/^\d、/)).toHaveText(['1、请务必在预约时段截止前到场进行预约取号。'])
  // The notice of success gives way to the booking's own view after a while.
  await app.wait(5000)
  await expect(app.screen).toContainText(/预约时段\d{4}-\d\d-\d\d 08:00-09:00/)
  await expect(button(app, '预约取号')).toBeVisible()
  // A booking has status 0 and no number yet; the driver takes one on arrival.
  expect(placeOf(app, '902')).toMatchObject({ status: 0, planId: '1001', consignor: '江北沥青仓储有限公司' })

  // a booking cancelled in the list of places can be made again
  await tap(app, '排队记录')
  const record = rows(app).filter({ hasText: '08:00~09:00' })
  await record.getByRole('button', { name: '取消预约' }).tap()
  await answer(app, '确定')
  await says(app, '已取消预约！')
  await expect(record).toHaveCount(0)
  await expect(app.screen).toContainText('暂无排队记录')
  await app.close()
  // The form beneath the list has noticed the cancellation too and offers a new booking.
  await expect(button(app, '确定预约')).toBeVisible()
  await app.close()
  await expect(row.getByRole('button', { name: '我要排队' })).toBeVisible()

  // a driver who looks at the list while the booking is on its way can't book again afterwards
  let release = () => {}
  const held = new Promise<void>(done => (release = done))
  // The route stays in place, but once `release` has been called its promise is settled and later
  // requests pass without delay.
  await app.page.route('**/queue/queue', route => held.then(() => route.continue()))
  await row.getByRole('button', { name: '我要排队' }).tap()
  await answer(app, '知道了')
  await book()
  await tap(app, '排队记录')
  // The list is read while the request is still held back, so it truthfully shows nothing. The
  // form must not take that as a sign that no booking was made.
  await expect(app.screen).toContainText('暂无排队记录')
  release()
  await says(app, '预约排队成功')
  await app.close()
  await expect(button(app, '预约取号')).toBeVisible()
  await expect(button(app, '确定预约')).toHaveCount(0)
})

test('a driver whose order names no ship chooses it, and keeps the waybill', async ({ app }) => {
  // The order is changed before the login, so the app never sees the ship it named.
  const order = app.world.orders.find(({ id }) => id === waybill(app, '902').orderId)!
  order.senderAddressEntranceId = ''
  await app.login('driver')
  await app.open(form)
  // a queue of the driver's last site doesn't hide the waybills
  await pick(app, '提货计划').tap()
  // The driver has several waybills, so the row is chosen by the name of the site.
  await rows(app).filter({ hasText: '江北' }).first().getByRole('button', { name: '选择运单' }).tap()
  await answer(app, '知道了')
  await expect(pick(app, '选择船舶')).toContainText('请选择')
  await tap(app, '排队取号')
  await says(app, '请选择队列')
  await pick(app, '选择船舶').tap()
  await tap(app, '川江沥运2号')
  await expect(app.screen).toContainText(/已选择.+的计划.+选择队列出库-/)

  // the other ship loads other goods
  const closed = app.world.queues.find(({ addressEntranceId }) => addressEntranceId === '5011')!
  // Takes away the queues of ship 5012 and leaves those of 5011. The queue found above stays in
  // use and serves as the pattern for the one added later.
  app.world.queues = app.world.queues.filter(({ addressEntranceId }) => addressEntranceId !== '5012')
  await pick(app, '选择船舶').tap()
  await tap(app, '川江沥运5号')
  await expect(pick(app, '选择队列')).toContainText('该提货地点暂无')
  await tap(app, '排队取号')
  await says(app, /该提货地点暂无.+的队列/)
  await app.leave()
  // The copy differs from its pattern in nothing but the ship. Coming back to the app has to be
  // enough for the form to find it.
  app.world.queues.push({ ...closed, addressEntranceId: '5012' })
  await app.comeBack()
  await expect(app.screen).toContainText('选择队列出库-')

  // the site replaces its queue by another one for the same goods
  await app.leave()
  // The last queue is the copy just added. Its new id no longer fits the one chosen in the form,
  // so the form has to find it by its goods.
  Object.assign(app.world.queues.at(-1)!, { id: '1099' })
  await app.comeBack()
  // The expected text was on the screen before the app was left, so without this wait the check
  // could pass before the queues are read again.
  await app.settled()
  await expect(app.screen).toContainText('选择队列出库-')
})

test('from the detail of a waybill, a driver queues at a dock only for the ship that was chosen', async ({ app }) => {
  const { world } = app
  world.queuePlaces = world.queuePlaces.filter(({ driverUserId }) => driverUserId !== '4')
  // With no ship in the order, the form can't tell which queue of the dock is meant until the
  // driver says so.
  world.orders.find(({ id }) => id === waybill(app, '902').orderId)!.senderAddressEntranceId = ''
  await app.login('driver')
  await app.open('pageA/pages/transport/schedulingDetails', { dispatchID: '902' })
  await tap(app, '我要排队')
  await answer(app, '知道了')
  await app.screen.getByRole('radio', { name: '现场排队' }).tap()
  await tap(app, '排队取号')
  // The ship is missing, and the message asks for the queue, because a dock's queues are found
  // through its ships.
  await says(app, '请选择队列')
  await pick(app, '选择船舶').tap()
  await tap(app, '川江沥运2号')
  await expect(app.screen).toContainText('选择队列出库-')
  await tap(app, '排队取号')
  await expect(app.screen).toContainText('江北沥青码头-川江沥运2号')
})

test('taking a number in the list of places opens the ticket, and going back from there skips the form', async ({
  app,
}) => {
  await app.login('driver')
  await app.screen.locator('section').getByRole('button', { name: '预约取号' }).first().tap()
  await answer(app, '知道了')
  await tap(app, '排队记录')
  await rows(app).getByRole('button', { name: '预约取号' }).tap()
  await says(app, '取号成功！')
  await app.wait(2000)
  // The number is taken in the list, yet the app goes on to the ticket, which lies above both the
  // list and the form.
  await expect(app.screen).toContainText('您的号码：A104')
  expect(waybill(app, '903').status).toBe(3)
  await tap(app, '取消排队')
  await answer(app, '确定')
  // Giving up the place leads straight to the start page, passing over the form from which the
  // list was opened.
  await expect(app.screen).toContainText('本月数据')
  await expect(app.screen.locator('section').getByRole('button', { name: '我要排队' })).toBeVisible()
  // Cancelling removes the place altogether and puts the waybill back from 3 to 2, so it can be
  // queued for again.
  expect([placeOf(app, '903'), waybill(app, '903').status]).toEqual([undefined, 2])
})

test('the chosen plan is kept when the app restarts, and a number is given only at the site', async ({ app }) => {
  await app.login(driver)
  await app.open(form)
  await pick(app, '提货计划').tap()
  await app.screen.getByRole('tab', { name: '提货计划' }).tap()
  await tap(app, '选择计划')
  await app.screen.getByRole('checkbox').tap()
  await app.page.reload()
  await expect(app.screen).toContainText('出库-SBS改性沥青')
  await tap(app, '排队取号')
  // The rules were accepted before the restart and aren't asked for again. The position is what
  // stops the driver now.
  await says(app, '您不在电子围栏范围内')
  await app.page.context().setGeolocation(places.store)
  await tap(app, '排队取号')
  await expect(app.screen).toContainText('您的号码：A095')
  // New places are added at the end of the list. This one comes from a plan and not a waybill, so
  // it is checked by its `pickId`.
  expect(app.world.queuePlaces.at(-1)).toMatchObject({ pickId: '1606', consignor: '川渝沥青贸易有限公司' })
})

test('a waybill leaves the choice between two queues for its goods, and the chosen hour is ticked after a restart', async ({
  app,
}) => {
  const daily = app.world.queues.find(({ id }) => id === '1004')!
  // A second queue for the same goods that runs at weekends: days 6 and 7 are shown as 周六,周日.
  app.world.queues.push({ ...daily, id: '1099', week: '6,7,' })
  await app.login(driver)
  await app.open('pageA/pages/transport/schedulingDetails', { dispatchID: '940' })
  await tap(app, '我要排队')
  await expect(pick(app, '选择队列')).toContainText('周六,周日')
  await pick(app, '选择队列').tap()
  // The pattern needs Monday as well as Sunday, which fits the daily queue but not the one for
  // weekends.
  await option(app, /周一.+周日/).tap()
  await pick(app, '选择时段').tap()
  await option(app, /明天/).tap()
  await option(app, /08:00/).tap()
  await tap(app, '确认')
  // the other way of queuing, tapped by mistake, costs nothing either
  for (const way of ['现场排队', '预约排队']) await app.screen.getByRole('radio', { name: way }).tap()
  await expect(pick(app, '选择时段')).toContainText('08:00')
  await app.page.reload()
  await expect(pick(app, '选择队列')).toContainText('周一')
  await pick(app, '选择时段').tap()
  // Opening the picker again shows whether the day and the hour are really chosen in it, and not
  // merely repeated in the field's text.
  for (const name of [/明天/, /08:00/]) await expect(option(app, name)).toHaveAttribute('aria-pressed', 'true')
})

test('a place in the queue is taken once, even if the reply is lost', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login(driver)
  await app.open(form)
  // No waybill is used here: site, ship, queue and vehicle are each chosen by hand.
  await pick(app, '仓储单位').tap()
  await rows(app).filter({ hasText: '江北沥青仓储有限公司' }).tap()
  await pick(app, '提货地点').tap()
  await rows(app).filter({ hasText: '江北沥青码头' }).getByRole('button', { name: '选择该点' }).tap()
  await answer(app, '知道了')
  // the queues of a dock belong to its ships
  await tap(app, '排队取号')
  await says(app, '请选择队列')
  await pick(app, '选择船舶').tap()
  await tap(app, '川江沥运5号')
  await pick(app, '选择队列').tap()
  await tap(app, '出库-乳化沥青')
  await pick(app, '车牌号').tap()
  await tap(app, '川A6K038')

  let sent = 0
  // `fetch` lets the back-end take the request and store the place, and `abort` then hides the
  // reply, so the app sees a failure although the driver is in the queue.
  await app.page.route('**/queue/add', async route => {
    sent++
    await route.fetch()
    await route.abort()
  })
  await tap(app, '排队取号')
  await says(app, '网络连接失败')
  await tap(app, '排队取号')
  await expect(app.screen).toContainText('江北沥青码头-川江沥运5号')
  // The second tap leads to the ticket without another request to add, so the app must have found
  // the place that the first one made.
  expect(sent).toBe(1)
})

/** Reads the code of the ticket, as another phone would. */
async function scan(app: App) {
  // Taken from the screen as it is drawn, so a code that is covered or too small would fail here
  // as well.
  const picture = await app.screen.getByRole('img', { name: '二维码' }).screenshot()
  // The picture is unpacked in the page, which has an image decoder and a canvas. The pixels come
  // back as a plain array and are packed into bytes again for the QR reader.
  const pixels = await app.page.evaluate(
    async source => {
      const image = new Image()
      image.src = source
      // Until the image is decoded its width and height can be 0, which would give an empty
      // canvas.
      await image.decode()
      const { width, height } = image
      const canvas = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!
      canvas.drawImage(image, 0, 0)
      return { width, height, data: [...canvas.getImageData(0, 0, width, height).data] }
    },
    `data:image/png;base64,${picture.toString('base64')}`,
  )
  return decodeQR({ ...pixels, data: Uint8Array.from(pixels.data) })
}

test('a driver who has left the ticket while it is given up goes on with what they do', async ({ app }) => {
  await app.login('13800000006')
  await app.open(ticket)
  // Waiting for the request begins before the tap. Leaving the ticket too early would test a
  // cancellation that had not been sent yet.
  const sent = app.page.waitForRequest('**/queue/cancel')
  let release = () => {}
  const held = new Promise<void>(done => (release = done))
  await app.page.route('**/queue/cancel', route => held.then(() => route.continue()))
  await tap(app, '取消排队')
  await answer(app, '确定')
  await sent
  await app.page.goBack()
  // the tile stands above the waybills, which have the same button
  await app.screen.getByRole('button', { name: '费用报销' }).first().tap()
  await expect(app.screen.getByRole('heading', { name: '费用报销' })).toBeVisible()
  release()
  await app.settled()
  // The same check as before the reply, repeated on purpose: the late success must not carry the
  // driver off to the start page.
  await expect(app.screen.getByRole('heading', { name: '费用报销' })).toBeVisible()
})

test('a missed call shows once the phone is connected again, and never covers a form', async ({ app }) => {
  await app.login('13800000006')
  let socket: WebSocket
  // Listens before the ticket opens, because the socket is created while it loads. The latest
  // socket is the one kept.
  app.page.on('websocket', opened => (socket = opened))
  await app.open(ticket)
  await expect(app.screen).toContainText('您的号码：A102')
  await app.settled()
  // Prepared before the close, which could otherwise be over by the time anyone waits for it.
  const lost = socket!.waitForEvent('close')
  app.backend.socket.close()
  // The call is made while the phone is cut off, so its message can't arrive. The ticket has to
  // learn of it by reading the place again.
  desk.callVehicle!({ planId: '1001', source: '2' }, staff(app))
  await lost
  await app.wait(5000)
  await expect(app.screen).toContainText('请入场，出示二维码过磅装卸货')
  // The code carries the id of the place, 1102, by which the site finds the vehicle.
  expect(await scan(app)).toBe('pages/loadingCar/index?id=1102')

  await tap(app, '装货发车')
  await field(app, '毛重').fill('45')
  // The ticket is read again after the message of the site. Waiting for that reply makes sure the
  // 46.2 had its chance to replace the typed 45.
  const reread = app.page.waitForResponse('**/queue/myqueue')
  desk.picked!(weighing('1102', '46.2'), staff(app))
  await reread
  await app.settled()
  await expect(field(app, '毛重')).toHaveValue('45')
  // the weights of the site come as soon as there are no others
  await field(app, '毛重').fill('')
  // Gives the ticket time to be read again. With the field empty, the weight of the site is now
  // taken over.
  await app.wait(10_000)
  await expect(field(app, '毛重')).toHaveValue('46.2')
  await expect(field(app, '净重')).toHaveValue('30.800')
  await app.close()
  await expect(app.screen.getByRole('heading')).toHaveText('已装运')
})

test('a place taken without a plan gets one from its ticket', async ({ app }) => {
  // Laid over a copy of place 1094, these fields make it this driver's own place with a number but
  // no plan.
  const own = { id: '1099', driverUserId: '11', vehicleCode: '川A8M527', number: 'A099', day: '' }
  app.world.queuePlaces.push({ ...app.world.queuePlaces.find(({ id }) => id === '1094')!, ...own })
  // Opens the same ticket under both manners of the back-end, since a missing value must not show
  // up as a word in either.
  for (const manner of ['texts', 'numbers'] as const) {
    app.world.manner = manner
    await app.login(driver)
    await app.open(ticket)
    await expect(app.screen).toContainText('排队时段：--')
    // `innerText` is read once, without retrying, so the check above has to wait for the ticket
    // first.
    expect(await app.screen.innerText()).not.toMatch(/undefined|null|NaN/)
  }
  await tap(app, '选择提货计划')
  await app.screen.getByRole('tab', { name: '提货计划' }).tap()
  await tap(app, '选择计划')
  await app.settled()
  await app.wait(500)
  await expect(app.screen).toContainText('您的号码：')
  await expect(button(app, '选择提货计划')).toHaveCount(0)
  // The last place is still the one added at the top, now with a plan: it was completed, not
  // replaced by a new one.
  expect(app.world.queuePlaces.at(-1)!.pickId).toBeTruthy()
})
