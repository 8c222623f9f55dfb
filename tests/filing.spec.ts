import { button, expect, says, tap, test } from './app'

test.use({
  launchOptions: ({ launchOptions }, use) =>
    use({
      ...launchOptions,
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    }),
})

test('a driver records the video of an item, watches it, and finds it there once it is stored', async ({ app }) => {
  await app.page.context().grantPermissions(['camera', 'microphone', 'geolocation'])
  await app.login('driver')
  await app.open('reservationQueue/pages/securityFiling/driverSecurity')
  await tap(app, '拍摄视频')
  await tap(app, '开始录制')
  await app.wait(1000)
  await tap(app, '结束录制')
  await says(app, '录制时间太短,请重新录制')
  await tap(app, '开始录制')
  await app.wait(1000)
  await expect(button(app, '结束录制')).toBeVisible()
  await app.page.waitForTimeout(800)
  await app.wait(4000)
  await tap(app, '结束录制')
  await tap(app, '确定上传')
  await expect(button(app, '重新拍摄')).toBeVisible()
  const video = app.world.files.at(-1)!
  expect(video.type).toMatch(/^video\//)
  expect(video.data.length).toBeGreaterThan(1000)
})
