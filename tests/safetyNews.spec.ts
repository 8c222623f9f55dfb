/*
 * Covers the documents a driver has to sign and the notifications and news a driver reads. The
 * tests follow an entry from its list or message to its page and back, then check that the list
 * has changed: a signed document moves to another tab, and a read item loses its mark. Attachments
 * and signed documents are opened in the viewers of the app.
 */
import { type App, expect, row, rows, test } from './app'

/* Safety documents and news of a company for its staff. */

const tab = (app: App, name: string) => app.screen.getByRole('tab', { name }).tap()

test('a document is signed on its page, and opens as a PDF from the list of signed ones', async ({ app }) => {
  await app.login('driver')
  await app.open('safetyManagement/pages/fileConfirmation/index')
  await row(app, '驾驶员安全行车承诺书').tap()
  // The document is a web page in a frame. It takes the signature itself, so its button and the
  // signature are looked up inside the frame.
  const page = app.screen.frameLocator('iframe')
  await page.getByRole('button', { name: '同意并签字' }).tap()
  await expect(page.getByAltText('签名')).toBeVisible()
  // the address of the page contains the login, so it must not be stored
  expect(await app.page.evaluate(() => sessionStorage.getItem('screens'))).not.toContain('token')
  await app.page.goBack()

  // One document is left to sign; the other must now be found under 已签字 with its signature.
  await expect(rows(app)).toHaveCount(1)
  await tab(app, '已签字')
  await expect(row(app, '驾驶员安全行车承诺书').getByAltText('签名')).toBeVisible()
  await row(app, '驾驶员安全行车承诺书').tap()
  await expect(app.screen.getByLabel('第1页')).toBeVisible()
})

test('a message opens a notification with its attachments; news lose their red dot once they are read', async ({
  app,
}) => {
  await app.login('driver')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).tap()
  await tab(app, '消息')
  await row(app, '安全通报').tap()
  await expect(app.screen.getByRole('table')).toContainText('一车队')
  await app.screen.getByRole('button', { name: 'spill.jpg' }).tap()
  await expect(app.page.locator('.van-image-preview img')).toBeVisible()
  // Going back must close only the picture, because the next attachment is tapped on the same
  // notification.
  await app.page.goBack()
  await app.screen.getByRole('button', { name: 'spill.pdf' }).tap()
  await expect(app.screen.getByLabel('第1页')).toBeVisible()

  await app.open('safetyManagement/pages/securityDynamics/index')
  const unread = app.screen.getByLabel('未读')
  await expect(unread).toHaveCount(2)
  await row(app, '雨季行车安全提醒').tap()
  await expect(app.screen).toContainText('发布时间')
  await app.page.goBack()
  await expect(unread).toHaveCount(1)
  // The count alone would also fit if the wrong item had lost its mark, so the row itself is
  // checked too.
  await expect(row(app, '雨季行车安全提醒').getByLabel('未读')).toHaveCount(0)
})
