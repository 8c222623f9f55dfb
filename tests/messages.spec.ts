/*
 * Checks the message screen: opening, reading and deleting messages, working through to-do items,
 * and what a visitor without a login gets. The tests reach the screen through the navigation bar,
 * whose badge shows the unread messages, and compare rows, badge and `app.world`. Routes are
 * broken and listeners attached before the step they are meant to catch.
 */
import { answer, type App, expect, hold, row, rows, says, test } from './app'

const badge = (app: App) => app.page.getByRole('navigation').locator('b')
const tab = (app: App, name: string) => app.screen.getByRole('tab', { name }).click()
const toMessages = (app: App) => app.page.getByRole('navigation').getByRole('button', { name: '消息' }).click()

test('messages open their records; reading one or all of them lowers the badge', async ({ app }) => {
  await app.login('driver')
  await toMessages(app)
  await expect(badge(app)).toHaveText('3')
  await tab(app, '消息')
  await row(app, '新的运单').click()
  await expect(app.screen.getByRole('heading', { name: '运单详情' })).toBeVisible()
  await app.page.goBack()
  await expect(badge(app)).toHaveText('2')
  await expect(row(app, '新的运单').locator('h2 i')).toHaveCount(0)

  // a message without a record opens itself
  await row(app, '预约成功').click()
  await expect(app.screen.getByRole('heading', { name: '消息详情' })).toBeVisible()
  await expect(app.screen).toContainText('江北沥青码头预约成功，请按时到场取号。')
  await app.page.goBack()
  // to-do items don't count for the badge
  await expect(row(app, '预约成功').locator('h2 i')).toHaveCount(0)
  await expect(badge(app)).toHaveCount(0)

  // A value of 1 marks a message as unread, so this gives the rows their dots back. The world is
  // changed behind the app's back, so the tab is opened again to load it.
  for (const message of app.world.messages) message.read = 1
  await tab(app, '消息')
  await expect(rows(app).locator('h2 i')).toHaveCount(12)
  await app.screen.getByRole('button', { name: '全部已读' }).click()
  await expect(rows(app).locator('h2 i')).toHaveCount(0)
  await expect(badge(app)).toHaveCount(0)
  // Nothing of user 4, the driver logged in here, may still be unread. Messages of other users may
  // be.
  expect(app.world.messages.filter(({ read }) => read === 1).every(({ userId }) => userId !== '4')).toBe(true)
})

test('a message is deleted after the user confirms, and stays if that fails', async ({ app }) => {
  await app.login('driver')
  await toMessages(app)
  await tab(app, '消息')
  await hold(app, row(app, '预约成功').first())
  await answer(app, '取消')
  // Works only if the cancelled dialog has left the message in place.
  await hold(app, row(app, '预约成功').first())
  app.expect('ERR_FAILED')
  await app.page.route('**/message/delete', route => route.abort())
  await answer(app, '确定')
  await says(app, '网络连接失败')
  await expect(row(app, '预约成功')).toHaveCount(1)
  await app.page.unroute('**/message/delete')

  await hold(app, row(app, '预约成功').first())
  await answer(app, '确定')
  await says(app, '删除成功')
  await expect(row(app, '预约成功')).toHaveCount(0)
  await expect(badge(app)).toHaveText('2')
})

test('a to-do item opens its record and disappears once it is done; some can only be done on a computer', async ({
  app,
}) => {
  await app.login('carrier')
  await toMessages(app)
  await row(app, '留言列表').click()
  await says(app, 'app不支持处理该业务，请前往PC端处理')
  // To-do items can't be deleted by hand, so holding one must open no dialog.
  await hold(app, row(app, '留言列表').first())
  await expect(app.page.getByRole('alertdialog')).toHaveCount(0)
  await row(app, '运单详情').click()
  await app.screen.getByRole('button', { name: '确认接单' }).click()
  await answer(app, '是')
  await says(app, '已接单')
  await app.page.goBack()
  // Waits for the other item first; the absence checked next would also hold on a list that hasn't
  // loaded.
  await expect(row(app, '留言列表')).toBeVisible()
  await expect(row(app, '运单详情')).toHaveCount(0)
})

test('a visitor is offered the login, and no messages are loaded', async ({ app }) => {
  const asked: string[] = []
  // Attached before the app starts, so that calls made during the start are recorded too. The wait
  // below gives late ones time to appear, and only those for banners are tolerated at the end.
  app.page.on('request', request => request.method() === 'POST' && asked.push(request.url()))
  await app.start()
  await app.wait(3000)
  await toMessages(app)
  await expect(app.screen).toContainText('登录后可查看待办和消息')
  await app.screen.getByRole('heading', { name: '消息' }).click()
  await answer(app, '暂不登录')
  await app.screen.getByRole('button', { name: '去登录' }).click()
  await expect(app.screen.getByLabel('手机号')).toBeVisible()
  expect(asked.filter(url => !url.includes('Banner'))).toEqual([])
})
