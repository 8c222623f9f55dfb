/*
 * Follows notices through writing, changing, closing and deleting, including content with scripts,
 * broken connections and users without the right to edit. The tests go from the list to the detail
 * and the form, and compare what is shown with the records in `app.world.notices`. Notices there
 * are live objects: a test may prepare one before the app loads it and read from the same object
 * what was saved. The editor is filled by clicking into it and typing on the page's keyboard, so
 * the cursor position matters from one step to the next.
 */
import { answer, type App, button, expect, hold, loseReply, row, rows, says, tap, test } from './app'

const list = 'pageA/pages/notice/noticeList'
const detail = 'pageA/pages/notice/detail'
const form = 'reservationQueue/pages/new_announcement/index'

const heading = (app: App, name: string) => expect(app.screen.getByRole('heading', { name })).toBeVisible()
const buttons = (app: App) => app.screen.locator('.bottom-bar button')
const title = (app: App) => app.screen.getByRole('textbox', { name: '标题' })
const text = (app: App) => app.screen.locator('.tiptap')

test('a notice with a table and a picture is written for a site, changed, closed and deleted', async ({ app }) => {
  // Matches the titles before and after the change, as both contain 检修.
  const notices = () => app.world.notices.filter(({ title }) => title.includes('检修'))
  await app.login('siteShipper')
  await app.open(list)
  await tap(app, '新增公告')

  // the checks, in the order of the form
  await app.screen.getByRole('radio', { name: '提货点公告' }).click()
  await tap(app, '保存')
  await says(app, '请输入标题')
  await title(app).fill('1号鹤管检修')
  await tap(app, '保存')
  await says(app, '请选择地址')
  await app.screen.getByLabel('选择发布范围').click()
  // 批量选择 ticks the sites together, so the next click takes 涪陵沥青储备库 out again. Only 江北沥青码头 is left,
  // as the stored addresses show below.
  await app.screen.getByRole('checkbox', { name: '批量选择' }).click()
  await app.screen.getByRole('checkbox', { name: '涪陵沥青储备库' }).click()
  await tap(app, '确定')
  await text(app).click()
  await tap(app, '保存')
  await says(app, '请输入内容')

  await app.page.keyboard.type('检修时间见下表')
  // The wait must begin before the tap that opens the file chooser, or the event could pass
  // unnoticed. It is awaited only after the tap.
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, '图片')
  await (await chooser).setFiles('tests/samples/transport-certificate.jpg')
  // The picture must be in the text before typing goes on, so that 如图 lands behind it in the same
  // paragraph.
  await expect(text(app).locator('img[src]')).toHaveCount(1)
  await app.page.keyboard.type('如图')
  await tap(app, '表格')
  await app.page.keyboard.type('日期')
  await tap(app, '加一行')
  await tap(app, '保存')
  await says(app, '请选择公告结束时间')
  await app.screen.getByLabel('公告结束时间').click()
  await tap(app, '确定')
  await tap(app, '保存')
  await says(app, '操作成功!')
  await app.wait(2000)

  await expect(rows(app).first()).toContainText('1号鹤管检修')
  // The lengths of the arrays count as well: one notice with one address.
  expect(notices()).toMatchObject([{ type: 2, status: 1, addresses: [{ name: '江北沥青码头' }] }])
  await rows(app).first().click()
  await heading(app, '1号鹤管检修')
  await expect(app.screen.locator('article p').first()).toHaveText('检修时间见下表如图')
  // The table as inserted plus the row added with 加一行: 3 + 1 = 4.
  await expect(app.screen.locator('tr')).toHaveCount(4)
  // An image that is still loading or broken is also in the page, but its natural width is 0. The
  // poll repeats the reading until the picture has arrived.
  await expect
    .poll(() => app.screen.locator('article img').evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)

  await tap(app, '编辑')
  await heading(app, '编辑公告')
  await title(app).fill('2号鹤管检修')
  await tap(app, '保存')
  await says(app, '操作成功!')
  await app.wait(2000)
  await heading(app, '公告管理')
  await rows(app).first().click()
  await heading(app, '2号鹤管检修')

  await tap(app, '关闭')
  await answer(app, '确定')
  await says(app, '关闭成功')
  await app.wait(2000)
  await expect(rows(app).first()).not.toContainText('检修')
  expect(notices()).toMatchObject([{ status: 2 }])
  // A closed notice has left the list, so its detail is opened by id. It offers only the deletion.
  await app.open(detail, { id: notices()[0].id })
  await expect(buttons(app)).toHaveText(['删除'])
  await tap(app, '删除')
  await answer(app, '确定')
  await says(app, '删除成功')
  expect(notices()).toEqual([])
})

test('scripts and forms in a notice never reach the screen, and editing it changes nothing else', async ({ app }) => {
  const notice = app.world.notices.find(({ id }) => id === '1401')!
  // Mixes what must not get to the screen, such as handlers, a script, a form and links, with what
  // must survive an edit: colours, a subscript, a picture in a list, a video and a table. The
  // first paragraph alone has 2 × 1600 = 3200 characters, which makes the notice too long.
  const content =
    `<p style="text-align: center"><span style="color: rgb(225, 60, 57)">${'注意'.repeat(1600)}</span></p>` +
    '<p onclick="alert(1)">安全<img src="/static/logo.svg" onload="alert(1)"><script>alert(1)</script></p>' +
    '<form action="/"><input></form><p><a href="/">规定</a></p>' +
    '<p><svg><a xlink:href="/"><text y="20">附件</text></a></svg></p>' +
    '<ul><li style="color: red">H<sub>2</sub>S<img src="/static/logo.svg" style="width: 30%"></li></ul>' +
    '<video poster="/static/logo.svg"><source src="/static/logo.svg"></video><table><tbody><tr><td>初一</td></tr></tbody></table>'
  notice.content = content
  // An `alert` that ran would raise this event, and the comparison of two different texts then
  // fails.
  app.page.once('dialog', () => expect('a script of the notice').toBe('never run'))
  await app.login('siteShipper')
  await app.open(detail, { id: '1401' })
  const shown = app.screen.locator('.rich-text')
  await expect(shown.locator('td')).toHaveText('初一')
  // `innerHTML` is read once and not retried, so the table cell above has to be awaited first.
  expect(await shown.innerHTML()).not.toMatch(/onclick|onload|script|form|input|href/)

  // only moves the cursor
  await tap(app, '编辑')
  await text(app).getByText('初一').click()
  await app.page.keyboard.press('ArrowLeft')
  await title(app).fill('春节安排')
  await tap(app, '保存')
  await says(app, '操作成功!')
  // The text wasn't edited, so the stored content must equal the original string character by
  // character, even the parts the editor can't represent.
  expect(notice).toMatchObject({ title: '春节安排', content, addresses: [{ id: '501' }] })

  await app.open(form, { id: '1401' })
  await text(app).getByText('初一').click()
  // Removes one character before two are inserted, which makes the text 1 longer than it came: −1
  // + 2 = +1. That is the excess reported below, and one more Backspace brings it back to the
  // permitted length.
  await app.page.keyboard.press('Backspace')
  // a notice that came too long can't grow, but it can be saved as long as it was
  await app.page.keyboard.insertText('二日')
  await tap(app, '保存')
  await says(app, '内容超出1字')
  await text(app).press('Backspace')
  await tap(app, '保存')
  await says(app, '操作成功!')
  // After a real edit the editor's own markup is saved. Styles end in a semicolon, the list item
  // holds a paragraph and the video carries its source itself, so these checks differ from the
  // original string on purpose.
  expect(notice.content).toContain('<p style="text-align: center;"><span style="color: rgb(225, 60, 57);">注意注意')
  expect(notice.content).toMatch(
    /<li style="color: red;"><p>H<sub>2<\/sub>S<img src="\/static\/logo.svg" style="width: 30%;"><\/p><\/li>/,
  )
  expect(notice.content).toContain('<video src="/static/logo.svg" poster="/static/logo.svg"')
  expect(notice.content).not.toMatch(/初一|onclick/)
})

test('a notice can be saved only once it has loaded, also after a lost connection', async ({ app }) => {
  app.expect('ERR_FAILED')
  const notice = app.world.notices.find(({ id }) => id === '1401')!
  // TypeScript rejects `delete` on a required property, hence `Reflect`. Without a title, saving
  // after the load must stop at 请输入标题.
  Reflect.deleteProperty(notice, 'title')
  await app.login('siteShipper')
  await app.page.route('**/notice/detail', route => route.abort())
  await app.open(form, { id: '1401' })
  await expect(button(app, '加载失败，点击重试')).toBeVisible()
  // Saving a form that hasn't loaded would replace the notice with empty fields.
  await expect(app.screen.getByRole('button', { name: '保存' })).toBeDisabled()
  await app.page.unroute('**/notice/detail')
  await tap(app, '加载失败，点击重试')
  await expect(text(app)).toContainText('各承运单位')
  await tap(app, '保存')
  await says(app, '请输入标题')

  // a save that fails keeps the typed text and can be repeated
  await title(app).fill('元宵')
  await app.page.route('**/notice/modify', route => route.abort())
  await tap(app, '保存')
  await says(app, '网络连接失败')
  await app.page.unroute('**/notice/modify')
  await tap(app, '保存')
  await says(app, '操作成功!')
  expect(notice.title).toBe('元宵')
})

test('a notice is published once, even if the reply is lost', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  await app.open(form)
  await title(app).fill('设备检修')
  await text(app).click()
  await app.page.keyboard.type('明日停装')
  await app.screen.getByLabel('公告结束时间').click()
  await tap(app, '确定')
  await loseReply(app, '**/notice/add')
  await tap(app, '保存')
  await says(app, '网络连接失败')
  // The first try has already stored the notice under the old title. The second must neither add
  // another nor claim that the new title was saved, so the user gets a dialog to acknowledge.
  await title(app).fill('设备大检修')
  await tap(app, '保存')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '操作成功!')
  expect(app.world.notices.filter(({ title }) => title.includes('检修'))).toMatchObject([{ title: '设备检修' }])
})

test('after a lost reply a deleted notice is gone from the list, and a second deletion succeeds', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  // The back-end carries out the deletion, then the app sees a broken connection. The route stays
  // in place for the whole test.
  await app.page.route('**/notice/delete', async route => {
    await route.fetch()
    await route.abort()
  })
  const first = app.world.notices.find(({ id }) => id === '1401')!
  // A copy under another id, so that one notice can vanish from the list while the other remains.
  app.world.notices.push({ ...first, id: '1499', title: '鹤管检修' })
  await app.open(list)
  const card = (name: string) => rows(app).filter({ hasText: name })
  const remove = async (name: string) => {
    await card(name).click()
    await tap(app, '删除')
    await answer(app, '确定')
    await says(app, '网络连接失败')
  }
  await remove('鹤管检修')
  await app.page.goBack()
  await expect(card(first.title)).toBeVisible()
  await expect(card('鹤管检修')).toHaveCount(0)
  // the closed detail isn't loaded again
  await app.settled()
  await says(app, '网络连接失败')
  await remove(first.title)
  // This detail is still open after its failed deletion. The route would break the reply again, so
  // the success has to come from finding that the record is already gone.
  await tap(app, '删除')
  await answer(app, '确定')
  await says(app, '删除成功')

  // a closed notice is in no list
  app.world.notices.push({ ...first, id: '1498', status: 2 })
  // Its absence from the list says nothing about a deletion, so the app must find out in another
  // way that the second try is already done.
  await app.open(detail, { id: '1498' })
  await tap(app, '删除')
  await answer(app, '确定')
  await says(app, '网络连接失败')
  await tap(app, '删除')
  await answer(app, '确定')
  await says(app, '删除成功')
})

test('only users of the company that wrote a notice can change or delete it, if they have the right to', async ({
  app,
}) => {
  await app.login('driver')
  await app.open(list)
  // The rows are awaited first, since the missing buttons would also be missing on a screen that
  // hasn't loaded.
  await expect(rows(app)).toHaveCount(4)
  await expect(buttons(app)).toHaveCount(0)
  await hold(app, row(app, '本周六全员安全培训'))
  await says(app, '暂无权限')

  await app.login('carrier')
  await app.open(list)
  // The carrier may delete its own notices, but this one was written by another company. The
  // refusal must come at once, without a dialog to confirm.
  await hold(app, row(app, '平台运单回单电子化通知'))
  await says(app, '暂无权限')
  await rows(app).filter({ hasText: '平台运单回单电子化通知' }).click()
  await expect(app.screen).toContainText('请拍摄清晰')
  await expect(buttons(app)).toHaveCount(0)
  await app.page.goBack()
  await hold(app, row(app, '本周六全员安全培训'))
  await answer(app, '确定')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(3)
})
