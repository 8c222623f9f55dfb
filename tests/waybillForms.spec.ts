/*
 * Follows waybills through the forms for loading, signing and correction, with photos, weights and
 * times, on a phone whose network, position or camera may fail. Many tests hold back, abort or
 * lose a request by a route, act in the meantime, and then compare the form with the waybill in
 * app.world. The object found there is the live record, so its fields show what the server has
 * stored by then. In this data status 2 is accepted, 3 is at the site, 4 is loaded and 5 is
 * signed. Clock time is moved on by app.wait, mostly to let delayed closings and time limits pass.
 */
import type { Locator } from '@playwright/test'
import { Buffer } from 'node:buffer'
import { assign } from '../src/utils/fields'
import { type App, expect, field, hideClock, pick, says, test } from './app'

const documents = ['tests/samples/transport-certificate.jpg', 'tests/samples/vehicle-license.jpg']

/** Takes photos in a form, one after the other. */
async function takePhotos(app: App, files: string[]) {
  // The photos go in one by one, because the button opens a new chooser for each.
  for (const file of files) {
    const chooser = app.page.waitForEvent('filechooser')
    await app.screen.getByRole('button', { name: '点击上传' }).click()
    await (await chooser).setFiles(file)
  }
  // Counts the photos of the whole form, so the helper suits a form that has none yet.
  await expect(app.screen.getByRole('button', { name: '查看照片' })).toHaveCount(files.length)
  // the form shows small copies: four whole photos of 12 megapixels would take 300 MB
  const widths = () =>
    app.screen.locator('.photos img').evaluateAll((all: HTMLImageElement[]) => all.map(img => img.naturalWidth))
  // Polls, since an image has a natural width of 0 until it has loaded.
  await expect.poll(widths).toEqual(files.map(() => 320))
}

/**
 * For a form with several kinds of photos: the section decides which kind is added. It doesn't
 * count, as some are there already.
 */
async function addPhoto(app: App, section: Locator) {
  const chooser = app.page.waitForEvent('filechooser')
  await section.getByRole('button', { name: '点击上传' }).tap()
  await (await chooser).setFiles(documents[0])
  await app.settled()
}

/**
 * The exact name keeps out buttons whose longer names contain 确定.
 */
const save = (app: App) => app.screen.getByRole('button', { name: '确定', exact: true }).click()

test('a driver takes a waybill from acceptance to signature, and the carrier sees each step', async ({ app }) => {
  const waybill = app.world.waybills.find(({ id }) => id === '901')!
  await app.login('driver')
  await app.screen.getByRole('button', { name: '确认接单' }).first().click()
  await app.page.getByRole('button', { name: '是', exact: true }).click()
  await says(app, '已接单')
  expect(waybill.status).toBe(2)

  // Finds the row by the hour and minute of its dispatch, characters 11 to 15 of the time. The
  // button changes with the steps, so it can't serve for this.
  const row = app.screen.locator('article').filter({ hasText: waybill.dispatcheTime.slice(11, 16) })
  await row.getByRole('button', { name: '装货发车' }).click()
  await save(app)
  await says(app, '请输入皮重')
  await field(app, '皮重').fill('46')
  // A weight is cut to three decimals: 45.6209 becomes 45.620, and the net weight is 45.620 - 46 =
  // -0.380. A negative one is shown, but can't be saved.
  await field(app, '毛重').fill('45.6209')
  await expect(field(app, '净重')).toHaveValue('-0.380')
  await save(app)
  await says(app, '毛重不能小于皮重')
  // A number may begin with a point while it is being typed, and the field has to take the next
  // text as usual.
  await field(app, '皮重').fill('.5')
  await field(app, '皮重').fill('15.36')
  await takePhotos(app, documents)
  await save(app)
  await says(app, '提货成功')
  await app.wait(3000)
  // The net weight is 45.620 - 15.36 = 30.26, stored as a number, while the two others stay text.
  expect(waybill).toMatchObject({ status: 4, tare: '15.36', rough: '45.620', pickNum: 30.26 })
  expect(waybill.files.map(({ type }) => type)).toEqual(['1', '1'])
  const photo = app.world.files.find(({ id }) => id === waybill.files[0].fileId)!
  // The lines are those written on the photo: the time first, then the place, and the user last.
  expect(photo.lines[0]).toMatch(/^上传时间：/)
  expect(photo.lines.join()).toContain('°E')
  expect(photo.lines.at(-1)).toBe('上传用户：蓉通危化品物流有限公司-张建国（13800000004）')

  await row.getByRole('button', { name: '卸货签收' }).click()
  await field(app, '皮重').fill('15.4')
  await field(app, '毛重').fill('45.6')
  await takePhotos(app, documents.slice(0, 1))
  await save(app)
  await says(app, '签收成功!')
  await app.wait(2000)
  // The signature has its own weights, 45.6 - 15.4 = 30.2, and leaves those of the loading alone.
  expect(waybill).toMatchObject({ status: 5, signNum: 30.2, receipt: { status: 1 } })

  await app.login('carrier')
  await app.open('pageA/pages/transport/transportList', { dispatchStatus: '5' })
  await expect(app.screen.getByText('装运：30.26')).not.toHaveCount(0)
})

test('a phone that never answers holds up neither the acceptance, nor the photos, nor the loading', async ({ app }) => {
  const waybill = app.world.waybills.find(({ id }) => id === '901')!
  await app.login('driver')
  // The replacement calls neither of its callbacks, like a phone that gives no answer at all, so
  // the app has to end the wait by itself.
  const silence = () => app.page.evaluate(() => (navigator.geolocation.getCurrentPosition = () => {}))
  await silence()
  const accept = app.screen.getByRole('button', { name: '确认接单' }).first()
  await accept.click()
  await app.page.getByRole('button', { name: '是', exact: true }).click()
  // Outlasts the wait for the position. The acceptance needs one, so it is given up with a
  // message, and the button can be tapped again.
  await app.wait(20_000)
  await says(app, '获取位置失败，请先打开定位')
  await expect(accept).toBeEnabled()

  // Sets the acceptance directly, since it failed above. The new start loads the page again, which
  // undoes the silence, so it is repeated.
  waybill.status = 2
  await app.start()
  await silence()
  await app.screen.getByRole('button', { name: '装货发车' }).first().click()
  await field(app, '皮重').fill('15')
  await field(app, '毛重').fill('45')
  // older phones don't tell that the user has left the camera
  const chooser = app.page.waitForEvent('filechooser')
  await app.screen.getByRole('button', { name: '点击上传' }).click()
  // The chooser opens and is left without a file. The next tap has to open another one all the
  // same.
  await chooser
  await takePhotos(app, documents.slice(0, 1))
  // The photo waits for the position too, and goes on without it when the time is up, so the step
  // can be saved.
  await app.wait(20_000)
  await save(app)
  await says(app, '提货成功')
})

test('a lost connection keeps the form, and the step is taken once', async ({ app }) => {
  const waybill = app.world.waybills.find(({ id }) => id === '904')!
  await app.login('driver')
  await app.open('pageA/pages/transport/takedeliverGoods', {
    dispatchDetail: { id: '904', goodsName: '沥青', goodsUnitName: '吨' },
  })
  await field(app, '皮重').fill('15')
  await field(app, '毛重').fill('45')

  // the photo fails to upload, and stays in the form
  await app.page.route('**/file/imageWatermarkUpload', route => route.abort())
  const chooser = app.page.waitForEvent('filechooser')
  await app.screen.getByRole('button', { name: '点击上传' }).click()
  await (await chooser).setFiles(documents[0])
  await app.page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await expect(app.screen.getByRole('button', { name: '重新上传' })).toBeVisible()
  await app.page.unroute('**/file/imageWatermarkUpload')

  // the step takes effect, but its reply is lost
  let sent = 0
  await app.page.route('**/dispatch/batch/pick', async route => {
    sent++
    // The request is passed on to the server, and then aborted towards the app: the step counts,
    // but the app sees a failed connection.
    await route.fetch()
    await route.abort()
  })
  // Uploads work again, and the step goes through without a tap on 重新上传.
  await save(app)
  await says(app, '网络连接失败')
  expect(waybill).toMatchObject({ status: 4, pickNum: 30 })
  await expect(field(app, '毛重')).toHaveValue('45')
  // a correction comes too late, and the driver is told
  await field(app, '毛重').fill('46')
  // The app finds the step already taken with the weights it sent, 45 and 15. So it sends no
  // second one and says that the later 46 is not saved.
  await save(app)
  await expect(app.page.getByRole('alertdialog')).toContainText('之后修改的内容没有保存')
  await app.page.getByRole('button', { name: '知道了' }).tap()
  await says(app, '提货成功')
  expect(sent).toBe(1)
  await app.page.unroute('**/dispatch/batch/pick')
  // Aborted requests leave this error behind, and the test declares that it belongs to the
  // scenario.
  app.expect('ERR_FAILED')
})

test('weights that the office has reported do not pass for those of the driver, and the list shows its step', async ({
  app,
}) => {
  app.expect('ERR_FAILED')
  const waybill = app.world.waybills.find(({ id }) => id === '904')!
  await app.login('driver')
  await app.open('pageA/pages/transport/transportList')
  const row = app.screen.locator('article').filter({ hasText: waybill.dispatcheTime.slice(11, 16) })
  await row.getByRole('button', { name: '装货发车' }).click()
  await field(app, '皮重').fill('15')
  await field(app, '毛重').fill('45')
  await takePhotos(app, documents.slice(0, 1))
  // Unlike a lost reply, this request doesn't reach the server, so the step isn't taken by the
  // driver.
  await app.page.route('**/dispatch/batch/pick', route => route.abort(), { times: 1 })
  await save(app)
  await says(app, '网络连接失败')
  // The waybill now looks loaded, as it would after a lost reply, but with 44 and not the driver's
  // 45. Status alone is no proof of success; the weights have to agree as well.
  assign(waybill, { status: 4, tare: '15', rough: '44', pickNum: 29 })
  await save(app)
  await says(app, '信息已有变动，请查看最新内容')
  await expect(field(app, '毛重')).toHaveValue('45')
  await app.close()
  // The list below has taken over the new status, so it offers the next step and not the one that
  // was done by the office.
  await expect(row.getByRole('button', { name: '卸货签收' })).toBeEnabled()
  expect(waybill.rough).toBe('44')
})

test('a loading ends when it is first reported, unless the driver has chosen its end, and a second try changes nothing', async ({
  app,
}) => {
  const waybill = app.world.waybills.find(({ id }) => id === '904')!
  await hideClock(app)
  await app.login('driver')
  await app.open('pageA/pages/transport/takedeliverGoods', {
    dispatchDetail: { id: '904', goodsName: '沥青', goodsUnitName: '吨' },
  })
  // Takes the time from the text of the picker, beginning with the four digits of the year, and
  // leaves out the label.
  const time = async (label: string) => (await pick(app, label).innerText()).match(/\d{4}-.*/)![0]
  const minutesAfterStart = async () =>
    Math.round((Date.parse(await time('装货结束时间')) - Date.parse(await time('装货开始时间'))) / 60_000)
  // the driver has opened the form on arrival
  await expect(pick(app, '装货开始时间')).toBeVisible()
  await app.settled()
  await app.wait(30 * 60_000)
  // The shown end moves on with the clock as long as nothing has been reported: 30 minutes after
  // the start.
  await expect.poll(minutesAfterStart).toBe(30)
  await field(app, '皮重').fill('15')
  await field(app, '毛重').fill('45')
  await takePhotos(app, documents.slice(0, 1))
  app.expect('ERR_FAILED')
  // The first report fixes the end even though it fails, since the loading was over by then.
  await app.page.route('**/dispatch/batch/pick', route => route.abort(), { times: 1 })
  await save(app)
  await says(app, '网络连接失败')
  const end = await time('装货结束时间')
  // Five more minutes pass without moving the end, and the second try sends the same one.
  await app.wait(5 * 60_000)
  expect(await time('装货结束时间')).toBe(end)
  await save(app)
  await says(app, '提货成功')
  expect(waybill.realDeliveryDate).toBe(end)
})

test('a form comes back with its text when the phone has ended the app behind the camera', async ({ app }) => {
  await app.login('driver')
  await app.open('pageA/pages/transport/takedeliverGoods', {
    dispatchDetail: { id: '904', goodsName: '沥青', goodsUnitName: '吨' },
  })
  await field(app, '毛重').fill('45')
  await field(app, '铅封号').fill('A7')
  await takePhotos(app, documents.slice(0, 1))
  const camera = app.page.waitForEvent('filechooser')
  await app.screen.getByRole('button', { name: '点击上传' }).click()
  // The camera is open when the page is loaded anew, which stands for the phone ending the app
  // behind it.
  await camera
  // the form is there before the user and the place are known: photos wait for both
  let release = () => {}
  const held = new Promise<void>(done => (release = done))
  // Both answers wait for the same promise, so the form is shown while user and place are still
  // unknown.
  for (const late of ['**/user/self', '**/geocode/regeo*'])
    await app.page.route(late, route => held.then(() => route.continue()))
  // Changed on the server alone, so the app learns of it from the held answer. With this sign the
  // chooser asks for the camera, not for stored pictures.
  app.world.people.find(({ mobile }) => mobile === '13800000004')!.shippingSign = 1
  await app.page.reload()
  await expect(field(app, '毛重')).toHaveValue('45')
  await expect(field(app, '铅封号')).toHaveValue('A7')
  await expect(app.screen.getByRole('button', { name: '查看照片' })).toHaveCount(1)
  const again = app.page.waitForEvent('filechooser')
  await app.screen.getByRole('button', { name: '点击上传' }).click()
  // Real time, not the app's clock: a chooser that opened too early would come now, without the
  // camera setting that is checked below.
  await app.page.waitForTimeout(200)
  release()
  expect(await (await again).element().getAttribute('capture')).toBe('environment')
  await (await again).setFiles(documents[1])
  await app.settled()
  // Leaves out the first line, which holds the time. Place and user are there although both came
  // late.
  expect(app.world.files.at(-1)!.lines.slice(1)).toEqual([
    expect.stringMatching(/^上传位置：重庆市.*°E/),
    '上传用户：蓉通危化品物流有限公司-张建国（13800000004）',
  ])

  // a form that the user has closed starts empty
  await app.page.goBack()
  // Going back is the user's own decision, so the kept text is dropped, other than after the
  // reload.
  await app.open('pageA/pages/transport/takedeliverGoods', {
    dispatchDetail: { id: '904', goodsName: '沥青', goodsUnitName: '吨' },
  })
  await expect(field(app, '铅封号')).toHaveValue('')
})

test('an expired login is reported with the next photo, and closes the form', async ({ app }) => {
  await app.login('driver')
  await app.open('pageA/pages/transport/takedeliverGoods', {
    dispatchDetail: { id: '904', goodsName: '沥青', goodsUnitName: '吨' },
  })
  // Lets the form finish its own requests first, so that the upload is the one that meets the
  // expired login.
  await app.settled()
  app.world.logins.clear()
  const chooser = app.page.waitForEvent('filechooser')
  await app.screen.getByRole('button', { name: '点击上传' }).click()
  await (await chooser).setFiles(documents[0])
  await says(app, '登录已失效，请重新登录')
  // The message about the login replaces the dialog for a failed upload, as trying again could not
  // help.
  await expect(app.page.getByRole('alertdialog')).toHaveCount(0)
  await app.wait(1500)
  await expect(app.screen.getByText('协同运输，不曾如此便捷')).toBeVisible()
})

test('a step that is still being sent cannot be taken again from the list', async ({ app }) => {
  const { dispatcheTime } = app.world.waybills.find(({ id }) => id === '904')!
  await app.login('driver')
  await app.open('pageA/pages/transport/transportList')
  const row = app.screen.locator('article').filter({ hasText: dispatcheTime.slice(11, 16) })
  // Matches both names, since the same button has to be followed from one step to the next.
  const step = row.getByRole('button', { name: /装货发车|卸货签收/ })
  await step.click()
  await field(app, '皮重').fill('15')
  await field(app, '毛重').fill('45')
  await takePhotos(app, documents.slice(0, 1))
  let reply = () => {}
  const held = new Promise<void>(resolve => (reply = resolve))
  await app.page.route('**/dispatch/batch/pick', async route => {
    await held
    await route.continue()
  })
  // Listens before the tap, and the wait after it makes sure that the step is under way when the
  // form is left.
  const sent = app.page.waitForRequest('**/dispatch/batch/pick')
  await save(app)
  await sent
  await app.page.goBack()
  // A second tap here would report the loading twice, so the button stays disabled until the reply
  // brings the next step.
  await expect(step).toBeDisabled()
  reply()
  await expect(step).toHaveText('卸货签收')
  await expect(step).toBeEnabled()
})

test('the weights of the site fill the form, and the queue ticket below closes with it', async ({ app }) => {
  const waybill = app.world.waybills.find(({ id }) => id === '903')!
  waybill.status = 3
  // These are the figures of the weighbridge: 46.1 - 15.42 = 30.68.
  assign(app.world.queuePlaces[0], {
    status: 3,
    tare: '15.42',
    rough: '46.1',
    suttle: '30.68',
    poundNum: 'BD3317',
  })
  app.world.people.find(({ mobile }) => mobile === '13800000004')!.shippingSign = 1
  let release = () => {}
  const held = new Promise<void>(done => (release = done))
  // The route stays for the whole test. Once released, the promise holds nothing back, so the
  // second opening gets its answer at once.
  await app.page.route('**/queue/findPickInfo', route => held.then(() => route.continue()))
  await app.login('driver')
  const dispatchDetail = { id: '903', goodsName: '乳化沥青', goodsUnitName: '吨' }
  const openForm = async () => {
    // Writes the stack of screens that the app restores at its start, which puts the queue ticket
    // below the form.
    await app.page.evaluate(
      screens => sessionStorage.setItem('screens', JSON.stringify(screens)),
      [
        ['pages/tabbar/home/index', {}],
        ['reservationQueue/pages/line_up/index', {}],
        ['pageA/pages/transport/takedeliverGoods', { dispatchDetail }],
      ],
    )
    await app.start()
  }
  await openForm()

  // the driver's own text stays
  await field(app, '皮重').fill('14')
  release()
  await expect(field(app, '磅单号')).toHaveValue('BD3317')
  // The weights of the site are taken together or not at all: 46.1 with the driver's tare of 14
  // would give a wrong net weight. The ticket number has no such tie and is filled in.
  await expect(field(app, '毛重')).toHaveValue('')
  await openForm()
  await expect(field(app, '净重')).toHaveValue('30.680')

  const chooser = app.page.waitForEvent('filechooser')
  await app.screen.getByRole('button', { name: '点击上传' }).click()
  // This attribute makes a phone open its rear camera instead of the picture store.
  expect(await (await chooser).element().getAttribute('capture')).toBe('environment')
  await (await chooser).setFiles(documents[0])
  await save(app)
  await says(app, '提货成功')
  await app.wait(500)
  await expect(app.page.getByRole('alertdialog')).toContainText('祝您一路平安')
  await app.wait(2500)
  await expect(app.page.getByRole('alertdialog')).toBeHidden()
  // Form and ticket have both closed, and the home screen is left.
  await expect(app.screen.getByText('本月数据')).toBeVisible()
  expect(waybill).toMatchObject({ status: 4, tare: '15.42', rough: '46.1', poundNum: 'BD3317' })
})

test('a number that the driver has emptied stays empty when the weights of the site come', async ({ app }) => {
  // Assign returns the object it has changed, so the place can be changed again further down.
  const place = assign(app.world.queuePlaces[0], {
    status: 3,
    tare: '15.42',
    rough: '',
    suttle: '',
    poundNum: 'BD3317',
  })
  app.world.waybills.find(({ id }) => id === '903')!.status = 3
  await app.login('driver')
  await app.open('pageA/pages/transport/takedeliverGoods', { dispatchDetail: { id: '903' } })
  await expect(field(app, '磅单号')).toHaveValue('BD3317')
  // Emptying is an entry too. The form has to tell a field that was cleared from one that has had
  // no text yet.
  await field(app, '磅单号').fill('')
  assign(place, { rough: '46.1' })
  // The form asks for the figures again within this time, and so gets the gross weight that the
  // site adds later.
  await app.wait(10_000)
  await expect(field(app, '毛重')).toHaveValue('46.1')
  await expect(field(app, '磅单号')).toHaveValue('')
})

test('a signed waybill is corrected, and shows its new figures at once', async ({ app }) => {
  const waybill = app.world.waybills.find(({ id }) => id === '908')!
  // Three more loading photos go in front of the stored ones, which makes four of them.
  waybill.files.unshift(...app.world.files.slice(2, 5).map(({ id }) => ({ type: '1' as const, fileId: id })))
  await app.login('carrier')
  await app.openAll([
    ['pageA/pages/transport/transportList', { dispatchStatus: '5' }],
    ['pageA/pages/transport/schedulingDetails', { dispatchID: '908' }],
  ])
  await app.screen.getByRole('button', { name: '修改装/签收量' }).tap()
  await expect(field(app, '装运净重')).toHaveValue('30.260')
  await expect(field(app, '签收净重')).toHaveValue('30.200')
  await field(app, '签收毛重').fill('')
  await save(app)
  await says(app, '请输入签收毛重')
  // The tare of the signing is 45.5 - 30.14 = 15.36, so a gross weight of 15 is just below it.
  await field(app, '签收毛重').fill('15')
  await save(app)
  await says(app, '签收毛重不能小于皮重')
  await field(app, '签收毛重').fill('45.5')
  await field(app, '运单备注').fill('复磅后更正')

  // the form is full with stored photos, but takes one more
  const loading = app.screen.locator('section').filter({ hasText: '装运单据' })
  await addPhoto(app, loading)
  await expect(loading.getByRole('button', { name: '查看照片' })).toHaveCount(5)
  // The fifth photo ends the room for more, and the button goes.
  await expect(loading.getByRole('button', { name: '点击上传' })).toBeHidden()

  // the form needs a photo of the signing: a deleted one has to be replaced
  const signing = app.screen.locator('section').filter({ hasText: '签收单据' })
  await signing.getByRole('button', { name: '删除照片' }).tap()
  await app.page.getByRole('alertdialog').getByRole('button', { name: '确定' }).tap()
  await save(app)
  await says(app, '请上传现场卸货单')
  await addPhoto(app, signing)
  await save(app)
  await says(app, '修改成功')
  await app.wait(2000)
  await expect(app.screen.getByText('签收：30.14')).toBeVisible()
  await expect(app.screen.getByText('运单备注：复磅后更正')).toBeVisible()
  // The signed net weight follows the new gross weight, while the loading keeps its 30.26 and its
  // ticket number.
  expect(waybill).toMatchObject({ signNum: 30.14, signRough: '45.5', pickNum: 30.26, poundNum: 'BD1008' })
  expect(waybill.files.map(({ type }) => type)).toEqual(['1', '1', '1', '1', '1', '2'])
  await app.close()
  // The list below shows the new figure without being opened again.
  await expect(app.screen.getByText('签收：30.14')).toBeVisible()
})

test('photos of refuellings and repairs are sent small, and those of a load as they were taken', async ({ app }) => {
  await app.login('driver')
  // a photo of 12 megapixels, with the noise of a real one
  const url = await app.page.evaluate(() => {
    const canvas = document.createElement('canvas')
    canvas.width = 4000
    canvas.height = 3000
    const paper = canvas.getContext('2d')!
    // The factors scatter 40,000 small coloured patches over the picture. A plain area would
    // compress to almost nothing, and the sizes compared below would tell little.
    for (let n = 0; n < 40_000; n++) {
      paper.fillStyle = `hsl(${(n * 137) % 360} 40% 50%)`
      paper.fillRect((n * 7919) % 4000, (n * 104_729) % 3000, 40, 30)
    }
    return canvas.toDataURL('image/jpeg', 0.95)
  })
  // A data URL has its bytes in base64 after the first comma.
  const buffer = Buffer.from(url.slice(url.indexOf(',') + 1), 'base64')
  const dispatchDetail = { id: '904', goodsName: '沥青', goodsUnitName: '吨' }
  for (const [form, isSmall] of [
    ['pageA/pages/refuelingRegistration/index', true],
    ['pageA/pages/maintenanceApplication/index', true],
    ['pageA/pages/transport/takedeliverGoods', false],
  ] as const) {
    await app.open(form, { dispatchDetail })
    const chooser = app.page.waitForEvent('filechooser')
    await app.screen.getByRole('button', { name: '点击上传' }).first().click()
    // Counted once the form is open, so that the poll below waits for this one upload.
    const stored = app.world.files.length
    await (await chooser).setFiles({ name: 'receipt.jpeg', mimeType: 'image/jpeg', buffer })
    await expect.poll(() => app.world.files.length).toBe(stored + 1)
    const { type, data } = app.world.files.at(-1)!
    expect(type).toBe('image/jpeg')
    // Small means less than a quarter of the bytes taken. The comparison works both ways, so a
    // photo of a load that had been shrunk that far would fail the test, too.
    expect(data.length / buffer.length < 0.25).toBe(isSmall)
  }
})
