/*
 * Runs the app against replies that differ from the regular ones: ids as numbers, counts as texts,
 * a malformed row, a missing record and calls that are cut off. A test sets up its deviation
 * through app.world or a route on the page, then checks what the screen still shows and offers.
 * Errors that the deviation provokes are named to app.expect before they occur.
 */
import { answer, button, expect, rows, tap, test } from './app'

/* Replies in the loose forms of real services. The tests of all screens also open each screen with them. */

test('a site with a number as its id can be chosen', async ({ app }) => {
  app.world.manner = 'numbers'
  await app.login('siteShipper')
  const sites = app.screen.getByRole('combobox', { name: '发货地点' })
  await sites.selectOption('涪陵沥青储备库')
  await expect(app.screen).toContainText('4计划总数(辆)')
  // The id is a number in the reply, but the value of a select in the DOM is a string, hence the
  // quotes.
  await expect(sites).toHaveValue('502')
})

test('the badge adds up counts that come as text', async ({ app }) => {
  app.world.manner = 'texts'
  await app.login('driver')
  await expect(app.page.getByRole('navigation').locator('b')).toHaveText('3')
})

test('a list with one broken row shows the others', async ({ app }) => {
  app.expect('TypeError')
  const list = [
    { id: 1, busType: 0, createTime: { odd: true } },
    { id: 2, busType: 0, content: '车辆已到场' },
  ]
  // Page 1 brings both rows and later pages bring null as their list. Row 1 has an object as its
  // createTime, row 2 has none, and just row 2 may appear.
  await app.page.route('**/backlog/page', async route => {
    const { pageNum } = route.request().postDataJSON()
    await route.fulfill({ json: { code: 200, content: { list: pageNum === 1 ? list : null } } })
  })
  await app.login('carrier')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).click()
  await expect(rows(app)).toHaveText([/车辆已到场/])
})

test('a detail whose record is gone keeps the words of the refusal', async ({ app }) => {
  app.expect('CallFailed')
  await app.login('carrier')
  for (const known of [undefined, { id: '9999', title: '检修通知' }]) {
    await app.open('pageA/pages/notice/detail', { id: '9999', known })
    await expect(app.screen.getByRole('button', { name: '加载失败' })).toHaveText(
      /^数据不存在或已被删除\s*加载失败，点击重试$/,
    )
  }
  // Runs after the loop, so it checks the second round, where the title was handed over with the
  // id and must stay visible beside the refusal.
  await expect(app.screen).toContainText('检修通知')
})

test('a step is offered once, also where the new state of the record could not be read', async ({ app }) => {
  app.expect('ERR_FAILED')
  app.world.plans.find(({ id }) => id === '1207')!.toSign = []
  for (const [screen, given, call, step, asks, after] of [
    [
      'reservationQueue/pages/appointment_schedule/index',
      { id: '1207' },
      '**/appointment/detail',
      '计划确认',
      false,
      '已受理',
    ],
    ['pageA/pages/supplygoods/supplygoodsDetails', { goodsID: '702' }, '**/supply/detail', '取消货源', true, '已取消'],
  ] as const) {
    await app.login('shipper')
    await app.open(screen, given)
    await expect(button(app, step)).toBeEnabled()
    // Cuts off only the reading of the record, and only now, because the screen needed the same
    // call to offer the step. The step itself still reaches the back-end, so the retry after
    // unroute finds the new state.
    await app.page.route(call, route => route.abort())
    await tap(app, step)
    if (asks) await answer(app, '是')
    await expect(button(app, '加载失败，点击重试')).toBeVisible()
    await expect(button(app, step)).toHaveCount(0)
    // The plan raises its question after the step, the supply before it, which the asks flag tells
    // apart.
    if (!asks) await tap(app, '否')
    await app.page.unroute(call)
    await tap(app, '加载失败，点击重试')
    await expect(app.screen).toContainText(after)
    await expect(button(app, step)).toHaveCount(0)
  }
})
