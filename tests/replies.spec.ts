import { expect, rows, test } from './app'

/* Replies as loose as real services send them. That every screen bears them is tested with all screens. */

test('ids that come as numbers are chosen as the others', async ({ app }) => {
  app.world.manner = 'numbers'
  await app.login('siteShipper')
  const sites = app.screen.getByRole('combobox', { name: '发货地点' })
  await sites.selectOption('涪陵沥青储备库')
  await expect(app.screen).toContainText('4计划总数(辆)')
  await expect(sites).toHaveValue('502')
})

test('counts that come as text are added as numbers', async ({ app }) => {
  app.world.manner = 'texts'
  await app.login('driver')
  await expect(app.page.getByRole('navigation').locator('b')).toHaveText('3')
})

test('a row that cannot be drawn leaves the others in their list', async ({ app }) => {
  app.expect('TypeError')
  const list = [
    { id: 1, busType: 0, createTime: { odd: true } },
    { id: 2, busType: 0, content: '车辆已到场' },
  ]
  await app.page.route('**/backlog/page', async route => {
    const { pageNum } = route.request().postDataJSON()
    await route.fulfill({ json: { code: 200, content: { list: pageNum === 1 ? list : null } } })
  })
  await app.login('carrier')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).click()
  await expect(rows(app)).toHaveText([/车辆已到场/])
})
