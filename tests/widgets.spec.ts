/*
 * Opens the Sheet sample from its button 打开 and closes the sheet by history back or by Escape. In
 * both cases the sample's screen must remain.
 */
import { expect, test } from './app'

test('the back button closes an open sheet, but not its screen', async ({ app }) => {
  await app.widget('Sheet')
  await app.screen.getByRole('button', { name: '打开' }).click()
  await expect(app.screen.getByText('一个抽屉')).toBeVisible()
  await app.page.goBack()
  await expect(app.screen.getByText('一个抽屉')).toBeHidden()
  await expect(app.screen.getByRole('button', { name: '打开' })).toBeVisible()
})

test('an open sheet has the focus, covers what lies below, and gives the focus back when Escape closes it', async ({
  app,
}) => {
  await app.widget('Sheet')
  const opener = app.screen.getByRole('button', { name: '打开' })
  await opener.focus()
  await app.page.keyboard.press('Enter')
  const sheet = app.screen.getByRole('dialog')
  await expect(sheet).toBeFocused()
  // Moving the focus backwards could reach the button that opened the sheet, if what lies below
  // still took part in the tab order.
  await app.page.keyboard.press('Shift+Tab')
  await expect(opener).not.toBeFocused()
  await app.page.keyboard.press('Escape')
  await expect(sheet).toBeHidden()
  await expect(opener).toBeFocused()
})
