/*
 * Lets a driver sign rewards and punishments, once from a message and once from the list. Both
 * tests go through 签字确认, writeName and 完成 in this order; the first also counts the calls and looks
 * at the record in app.world.
 */
import { button, expect, loseReply, row, rows, says, tap, test, writeName } from './app'

/* Drivers confirm their rewards and punishments with a signature. */

test('a driver signs a punishment from a message once, even if the first reply is lost', async ({ app }) => {
  await app.login('driver')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).tap()
  await app.screen.getByRole('tab', { name: '消息' }).tap()
  await row(app, '奖惩确认').tap()
  await expect(app.screen).toContainText('奖惩金额：￥200')
  await tap(app, '签字确认')
  await app.settled()
  // only a form keeps a signature before "完成"
  await expect(button(app, '保存')).toHaveCount(0)
  await writeName(app)

  // Counts from before the first try. The second tap on 完成 has to find the entry confirmed and
  // must not send it again, so the count ends at 1, not 2.
  let sent = 0
  app.page.on('request', request => request.url().endsWith('/punishment/confirm') && sent++)
  await loseReply(app, '**/punishment/confirm')
  await tap(app, '完成')
  await says(app, '网络连接失败')
  await tap(app, '完成')
  await expect(app.screen).toContainText('已确认')
  await expect(app.screen.getByAltText('签名')).toBeVisible()
  await expect(button(app, '签字确认')).toHaveCount(0)
  expect(sent).toBe(1)
  expect(app.world.rewards[0]).toMatchObject({ status: 2, signUrl: expect.stringContaining('.png') })
})

test('a driver filters and searches the list, and signs only their own entries', async ({ app }) => {
  await app.login('driver')
  await app.open('safetyManagement/pages/rewardsPunishment/index')
  await expect(row(app, '待确认')).toHaveCount(3)
  // Three entries wait, but one button is offered. Signing that entry brings the waiting ones from
  // 3 to 2.
  await expect(button(app, '签字确认')).toHaveCount(1)
  await tap(app, '签字确认')
  await writeName(app)
  await tap(app, '完成')
  await expect(row(app, '待确认')).toHaveCount(2)

  await tap(app, '奖惩方式')
  await tap(app, '奖励')
  await expect(rows(app)).toHaveCount(3)
  await app.screen.getByRole('searchbox').fill('6804')
  await app.wait(500)
  // The chosen kind stays in force while the search narrows its 3 rows. An array with one pattern
  // also demands exactly one row.
  await expect(rows(app)).toHaveText([/车队-张建国，奖励 ￥1000/])
})
