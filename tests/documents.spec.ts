/*
 * Follows documents through signing, making from a template, viewing and saving, mostly inside the
 * iframe in which the app shows them. Tests reach into that frame through `page`, and tell a drawn
 * PDF from a blank one by counting dark points on its canvas. Routes stand in for lost
 * connections, missing files and foreign pages, and listeners on requests count what was sent.
 * Such listeners, and waits for a download or reply, are set up before the tap that causes the
 * event, since an event that has passed is not seen any more.
 */
import { readFileSync } from 'node:fs'
import type { Route } from '@playwright/test'
import { type App, button, expect, loseReply, says, sign, tap, test } from './app'

/* Documents are signed, printed from a template, opened and saved. */

const waybill = 'pageA/pages/transport/schedulingDetails'
const signing = 'reservationQueue/pages/launchSign/index'
const preview = 'reservationQueue/pages/pdfPreview/index'
/**
 * A frame locator is looked up anew at every use, so it stays valid when the iframe loads another
 * page.
 */
const page = (app: App) => app.screen.frameLocator('iframe')

test('a driver signs the bill of a load after a face check, and is not asked again', async ({ app }) => {
  await app.login('driver')
  // The list is opened beneath the waybill because the two steps back at the end must pass through
  // both.
  await app.openAll([['pageA/pages/transport/transportList'], [waybill, { dispatchID: '941', currentIndex: '3' }]])
  const dialog = app.screen.getByRole('alertdialog')
  await expect(dialog).toHaveAccessibleName('您有一份【江北沥青仓储有限公司】的电子发货单需要签署')
  await tap(app, '去签署')

  await page(app).getByRole('link', { name: '下一步' }).click()
  await page(app).getByRole('button', { name: '人脸验证' }).click()
  // The check is cancelled first: the screen must say that it is unfinished, and going back must
  // lead to a signing page where it can be started again.
  await page(app).getByRole('button', { name: '取消' }).click()
  await expect(app.screen).toContainText('人脸验证未完成')
  await app.page.goBack()
  await page(app).getByRole('button', { name: '人脸验证' }).click()
  await page(app).getByRole('button', { name: '开始验证' }).click()
  // A passed check returns to the signing page with `face=1` and the time in milliseconds, which
  // has 13 digits.
  await expect(app.screen.locator('iframe')).toHaveAttribute('src', /&face=1&timeStamp=\d{13}$/)
  await page(app).getByRole('button', { name: '确认签署' }).click()

  await expect(button(app, '送货单')).toBeVisible()
  await expect(dialog).toBeHidden()
  await tap(app, '送货单')
  await expect(app.screen).toContainText('查看文件')
  await expect(page(app).getByText('渝A5J861')).toBeVisible()
  // one step back leaves the signing page, however many pages were turned in it
  await tap(app, '返回')
  await expect(app.screen).toContainText('运单详情')
  await tap(app, '返回')
  await expect(app.screen).toContainText('全部运单')
})

test('without a service for face checks the screen says so', async ({ app }) => {
  app.expect('404')
  // Only the page of the face check is missing here, and the screen has to explain that instead of
  // staying empty.
  await app.page.route('**/pages/face/index*', route => route.fulfill({ status: 404 }))
  await app.login('driver')
  await app.open('reservationQueue/pages/OpenMiniProgram/index', { bizToken: '1', redirectUrl: '/' })
  await expect(app.screen).toContainText('当前设备无法进行人脸验证')
})

test('a delivery note is made from a template, opened again from its waybill, changed and saved', async ({ app }) => {
  await app.login('carrier')
  await app.open(waybill, { dispatchID: '908', currentIndex: 3 })
  await expect(app.screen).toContainText('暂无送货单')
  await tap(app, '点击生成')
  await expect(app.screen.getByRole('dialog').getByRole('listitem')).toHaveText(['通用模板'])
  await tap(app, '通用模板')
  await page(app).getByLabel('备注').fill('请走北门')
  await page(app).getByRole('button', { name: '保存' }).click()
  await expect(page(app).getByRole('button', { name: '已保存' })).toBeVisible()
  // Session storage outlives a reload, so what the app notes there about its open screens must not
  // carry a token.
  expect(await app.page.evaluate(() => sessionStorage.getItem('screens'))).not.toContain('token')
  await tap(app, '返回')

  await expect(button(app, '重新生成')).toBeVisible()
  const saved = app.page.waitForEvent('download')
  await tap(app, '导出')
  expect((await saved).suggestedFilename()).toBe('908.pdf')
  // Read as latin1, each byte becomes one character, so a binary file can be matched by its first
  // letters.
  expect(readFileSync(await (await saved).path(), 'latin1')).toMatch(/^%PDF/)
  // From here on any PDF fails, which lets the same export button show its error message.
  await app.page.route('**/*.pdf', route => route.fulfill({ status: 500 }))
  app.expect('500')
  await tap(app, '导出')
  await says(app, '下载失败')

  await tap(app, '模板送货单')
  await expect(page(app).getByRole('heading')).toHaveText('通用模板')
  await expect(page(app).getByLabel('备注')).toHaveValue('请走北门')
})

test('a note that is opened again at once stays on its page, and is not sent twice', async ({ app }) => {
  // Counts the saves that reach the network, since the screen alone would not reveal one that was
  // sent twice.
  let sent = 0
  app.page.on('request', request => {
    if (request.method() === 'POST' && request.url().includes('/transferOrder/')) sent++
  })
  await app.login('carrier')
  await app.open(waybill, { dispatchID: '942', currentIndex: '3' })
  for (const round of [1, 2, 3, 4]) {
    await tap(app, '重新生成')
    await app.screen.getByRole('dialog').getByText('通用模板').tap()
    // The button is renamed after the first save and can be pressed again. `exact` is needed below
    // because "保存" is also a part of "已保存".
    for (const name of ['保存', '已保存', '已保存']) {
      const saved = app.page.waitForResponse(reply => reply.request().method() === 'POST')
      await page(app).getByRole('button', { name, exact: true }).click()
      await saved
      await expect(page(app).getByRole('button', { name: '已保存' }), `round ${round}`).toBeVisible()
    }
    await tap(app, '返回')
  }
  await expect(button(app, '重新生成')).toBeVisible()
  // Four rounds with three saves each make 12; a page that sent its note again when reopened would
  // raise the number.
  expect(sent).toBe(12)
})

test('only staff with the right to print make a note on the way; each firm has its own templates', async ({ app }) => {
  await app.login('driver')
  await app.open(waybill, { dispatchID: '906', currentIndex: '3' })
  await expect(app.screen).toContainText('暂无送货单')
  // The same driver gets no button for this waybill but may choose a template for the next one, so
  // the waybill makes the difference and not the login.
  await expect(button(app, '点击生成')).toBeHidden()
  await app.open(waybill, { dispatchID: '942', currentIndex: '3' })
  await tap(app, '重新生成')
  const offered = ['发货单-Fendral', '通用模板', '发货单-Fendral套打']
  // A list of texts must match in number and order, so a template of another firm would fail here.
  await expect(app.screen.getByRole('dialog').getByRole('listitem')).toHaveText(offered)
})

/** Waits until the first page shows its text. The reader of PDFs is slow. */
const isDrawn = (app: App) => expect.poll(() => ink(app), { timeout: 20_000 }).toBeGreaterThan(2)
/** The share of dark points on the page, in thousandths. */
const ink = (app: App) =>
  app.screen.getByRole('img', { name: '第1页' }).evaluate((canvas: HTMLCanvasElement) => {
    // Reading pixels from a canvas without width throws. Returning 0 lets the poll go on until the
    // page is laid out.
    if (!canvas.width) return 0
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height)
    // Only one of four values, the red one, is looked at, so the share is multiplied by 4 and then
    // by 1000. On 1000 × 1000 points, 3000 dark ones give 3000 / 4,000,000 × 4000 = 3, just enough
    // for `isDrawn`.
    return (data.filter((value, i) => i % 4 === 0 && value < 128).length / data.length) * 4000
  })

test('a PDF is drawn with its Chinese text; other files and unreadable ones open in the browser', async ({ app }) => {
  await app.login('shipper')
  // A query with an encoded ampersand follows the file name; the address must arrive whole and
  // still count as a PDF.
  await app.open(preview, { urlSrc: '/upload/bill/order/801.pdf?x=%26' })
  await isDrawn(app)

  const photo = '/file/stored/weighbill1.svg'
  await app.open(preview, { urlSrc: photo })
  await expect(app.screen.locator('iframe')).toHaveAttribute('src', new RegExp(`${photo}$`))

  // a file that no browser shows is saved for another app
  await app.page.route('**/plan.docx', route => route.fulfill({ contentType: 'application/msword', body: 'plan' }))
  const saved = app.page.waitForEvent('download')
  await app.open(preview, { urlSrc: '/file/stored/plan.docx' })
  expect((await saved).suggestedFilename()).toBe('plan.docx')
  await expect(app.screen.getByText('已下载到手机')).toBeVisible()

  app.expect('404')
  await app.open(preview, { urlSrc: '/file/stored/gone.pdf' })
  await says(app, '文件下载失败，请重试')
  await expect(app.screen.locator('iframe')).toBeVisible()
  // Unlike the missing file above, which is still handed to the iframe, an address that would run
  // a script must not get a frame at all.
  await app.open(preview, { urlSrc: 'javascript:alert(1)' })
  await says(app, '文件下载失败，请重试')
  await expect(app.screen.locator('iframe')).toHaveCount(0)
})

test('no file reads the login, and neither a file nor a page leads the app away', async ({ app }) => {
  for (const text of ['SecurityError', 'Unsafe attempt', 'sandboxed']) app.expect(text)
  // The page writes into its paragraph what it could read of the login, and offers two ways to
  // replace the whole app: a script in the button and a link aimed at the top window.
  const foreign = `<p></p>
<button onclick="try { top.location = '/static/logo.svg' } catch {}">leave</button>
<a href="/static/logo.svg" target="_top">leave</a>
<script>
const tell = text => (document.querySelector('p').textContent = text)
try { tell('login: ' + localStorage.token) } catch { tell('no login') }
</script>`
  const deliver = (route: Route) => route.fulfill({ contentType: 'text/html', body: foreign })
  await app.page.route('**/stored/page.html', deliver)
  await app.page.route('**/signing/page', deliver)
  await app.login('shipper')
  // The two screens shield the login differently. For a stored file, reading the storage throws,
  // so it tells "no login". The signing page may use storage, but that of its own origin, where no
  // token exists, so it tells "undefined".
  for (const [screen, urlSrc, told] of [
    [preview, '/file/stored/page.html', 'no login'],
    [signing, 'http://signing.example/signing/page', 'login: undefined'],
  ]) {
    await app.open(screen, { urlSrc })
    await expect(page(app).getByRole('paragraph')).toHaveText(told)
    await page(app).getByRole('button').tap()
    await page(app).getByRole('link').tap()
    // Nothing is supposed to happen, so there is no event to wait for; the pause gives a
    // navigation time to show. Had the app been led away, the paragraph would be gone.
    await app.page.waitForTimeout(300)
    await expect(page(app).getByRole('paragraph')).toHaveText(told)
  }
})

test('a file that did not load can be loaded again, with and without a connection', async ({ app }) => {
  app.expect('ERR_')
  await app.login('shipper')
  // The first round takes the whole connection away, the second one only fails the request for the
  // file.
  for (const offline of [true, false]) {
    const lose = async (route: Route) => {
      // the loss of the connection alone may end the request, and the screen says so before this has gone on
      await app.page.context().setOffline(offline)
      await route.abort()
    }
    await app.page.route('**/801.pdf', lose, { times: 1 })
    await app.open(preview, { urlSrc: '/upload/bill/order/801.pdf' })
    await says(app, '文件下载失败，请重试')
    // The connection has to be back before the retry, which would otherwise fail like the first
    // attempt.
    await app.page.context().setOffline(false)
    await tap(app, '加载失败，点击重试')
    await isDrawn(app)
  }
})

test('the bill of a vehicle can be signed as soon as it is weighed', async ({ app }) => {
  await app.login('siteShipper')
  await app.openAll([
    ['reservationQueue/pages/queueDetail/index', { id: '1092' }],
    ['reservationQueue/pages/pick_upShipment/index', { id: '1092', detail: { tare: '15.3' } }],
  ])
  // With the tare of 15.3 given above, 45.6 gross makes the 30.300 tonnes that the bill must show.
  await app.screen.getByLabel('毛重').fill('45.6')
  await tap(app, '提交')
  await says(app, '提交成功!')
  await app.wait(2000)
  await tap(app, '是')
  await expect(page(app).getByText('30.300 吨')).toBeVisible()
  await sign(app)
  await expect(app.screen).toContainText('排队状态：已装运')
  await tap(app, '点击查看')
  await expect(page(app).getByText('川E3L905')).toBeVisible()
})

test('the pick-up bill of an order is made and opens', async ({ app }) => {
  await app.login('carrier')
  await app.open('pageA/pages/order/orderDetail/index', { orderID: '801' })
  await app.settled()
  // Also true on a screen that is still loading, which is why the test lets the app settle first.
  await expect(button(app, '查看提货单')).toBeHidden()
  await tap(app, '更多操作')
  await tap(app, '生成提货单')
  await says(app, '生成成功！')
  await tap(app, '查看提货单')
  await isDrawn(app)
})

test('the signing page opens for each kind of document and way of signing', async ({ app }) => {
  app.world.queuePlaces.find(({ id }) => id === '1106')!.toSign = ['site']
  app.world.plans.find(({ id }) => id === '1204')!.toSign = ['1002']
  const asked: string[] = []
  app.page.on('request', request => {
    // Takes the last two parts of an address, such as "queue/getSignUrl". Other requests don't
    // match, and the empty array then leaves `operation` undefined.
    const [, operation] = /(\w+\/(?:getSignUrl|launchSign))$/.exec(request.url()) ?? []
    if (operation) asked.push(operation)
  })
  await app.login('siteShipper')
  // `planId` asks for the address of a signing that exists, `id` starts one. Type 1 means an
  // appointment, as text or number; type 2 or none means the queue.
  for (const [given, operation] of [
    [{ planId: '1204', type: '1' }, 'appointment/getSignUrl'],
    [{ planId: '1106', type: 2 }, 'queue/getSignUrl'],
    [{ id: '1204', type: 1 }, 'appointment/launchSign'],
    [{ id: '1106' }, 'queue/launchSign'],
  ] as const) {
    await app.open(signing, given)
    await expect(page(app).getByRole('link', { name: '下一步' }), operation).toBeVisible()
    // `splice(0)` returns the calls and empties the list, so each round is judged by its own
    // single call.
    expect(asked.splice(0)).toEqual([operation])
  }
  await app.open(signing)
  await expect(app.screen).toContainText('暂无数据')
  expect(asked).toEqual([])
})

test('a signing starts once, even if the reply is lost and the phone ends the app', async ({ app }) => {
  app.expect('ERR_FAILED')
  const asked: string[] = []
  app.page.on('request', request => {
    if (request.url().endsWith('SignUrl') || request.url().endsWith('launchSign')) asked.push(request.url())
  })
  await app.login('siteShipper')
  await loseReply(app, '**/queue/launchSign')
  await app.open(signing, { id: '1106', type: 2 })
  await says(app, '网络连接失败')
  await tap(app, '加载失败，点击重试')
  await expect(page(app).getByRole('link', { name: '下一步' })).toBeVisible()
  await app.page.reload()
  await sign(app)
  // Only the first attempt launches. The retry after the lost reply and the reload both ask for
  // the address of the signing that was already started.
  expect(asked.map(url => url.split('/').at(-1))).toEqual(['launchSign', 'getSignUrl', 'getSignUrl'])
  await expect.poll(() => app.world.queuePlaces.find(({ id }) => id === '1106')!.toSign).toEqual([])
})
