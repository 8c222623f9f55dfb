import { expect, test } from './app'

test.describe('date-time picker', () => {
  test.beforeEach(({ app }) => app.widget('MyDatetime'))

  const field = (name: string) => ({ name: new RegExp(name) })

  test('stands on the moment of its field from the start, and keeps the day within its month', async ({ app }) => {
    const { screen } = app
    await screen.getByText('日期').tap()
    await screen.getByRole('button', { name: '确定' }).tap()
    await expect(screen.getByRole('button', field('日期'))).toContainText('2022-01-31')

    await screen.getByText('日期').tap()
    await screen.getByRole('button', { name: '02月' }).tap()
    await expect(screen.getByText('2022年02月28日')).toBeVisible()
    await screen.getByRole('button', { name: '确定' }).tap()
    await expect(screen.getByRole('button', field('日期'))).toContainText('2022-02-28')
  })

  test('a wheel that was left turning changes nothing later', async ({ app }) => {
    const { screen, page } = app
    await screen.getByText('日期').tap()
    const day = screen.getByRole('button', { name: '31日' })
    await day.tap() // only once the sheet stands still
    const box = (await day.boundingBox())!
    const touch = await page.context().newCDPSession(page)
    const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', y: number) =>
      touch.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: type === 'touchEnd' ? [] : [{ x: box.x + 20, y: box.y + 20 + y }],
      })
    await finger('touchStart', 0)
    for (const y of [20, 50, 90]) await finger('touchMove', y)
    await finger('touchEnd', 0)
    await page.goBack()

    await screen.getByText('日期').tap()
    await screen.getByRole('button', { name: '确定' }).tap()
    await expect(screen.getByRole('button', field('日期'))).toContainText('2022-01-31')
  })
})
