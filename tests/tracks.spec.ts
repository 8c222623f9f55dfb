import { expect, test } from './app'

test('the cameras of a vehicle play in the whole screen, and a vehicle without any says so', async ({ app }) => {
  await app.login('carrier')
  for (const [screen, films] of [
    ['realVideo', 4],
    ['playback', 1],
  ] as const) {
    await app.open(`pageA/pages/transport/${screen}`, { vehicleCode: '渝A5J861' })
    const player = app.screen.frameLocator('iframe')
    await expect(player.locator('video')).toHaveCount(films)
    await expect(player.getByText('渝A5J861').first()).toBeVisible()
    for (const vehicleCode of ['渝B3N582', undefined]) {
      await app.open(`pageA/pages/transport/${screen}`, { vehicleCode })
      await expect(app.screen.getByText('暂无视频')).toBeVisible()
    }
  }
})
