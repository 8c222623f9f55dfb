import { expect, test } from './app'

test('the back button closes an open sheet, but not its screen', async ({ app }) => {
  await app.widget('Sheet')
  await app.screen.getByRole('button', { name: '打开' }).click()
  await expect(app.screen.getByText('一个抽屉')).toBeVisible()
  await app.page.goBack()
  await expect(app.screen.getByText('一个抽屉')).toBeHidden()
  await expect(app.screen.getByRole('button', { name: '打开' })).toBeVisible()
})
