import { expect, test } from './app'

test('the app starts at the welcome screen, and a visitor logs in by password', async ({ app }) => {
  await app.start()
  await expect(app.screen.getByText('沥青供应链管理系统')).toBeVisible()
  await app.wait(3000)
  await app.screen.getByRole('button', { name: '去登录' }).click()
  await app.screen.getByPlaceholder('请输入手机号码').fill('13800000004')
  await app.screen.getByPlaceholder('请输入密码').fill('quarvel123')
  await app.screen.getByRole('button', { name: '登录', exact: true }).click()
  await app.screen.getByRole('button', { name: '同意', exact: true }).click()
  await expect(app.screen.getByText('张建国')).toBeVisible()
  expect([...app.world.logins.values()]).toEqual(['4'])
})
