/*
 * Records videos in a browser whose camera and microphone are simulated, with the permissions
 * granted and the filing screen opened before each test. Two kinds of time matter: the page's
 * clock is moved by hand, while the pictures run in real time. So begin advances the clock until
 * recording has started, and shoot waits for real pictures before a test skips ahead or ends the
 * recording.
 */
import { type App, button, expect, says, tap, test } from './app'

/* Drivers film parts of their vehicle with the phone's camera. Here the camera shows a test picture. */

test.use({
  // The first flag supplies the test picture, the second answers the browser's permission prompt.
  // The list replaces inherited arguments, while other launch options are kept.
  launchOptions: ({ launchOptions }, use) =>
    use({
      ...launchOptions,
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    }),
})

test.beforeEach(async ({ app }) => {
  await app.page.context().grantPermissions(['camera', 'microphone', 'geolocation'])
  await app.login('driver')
  await app.open('reservationQueue/pages/securityFiling/driverSecurity')
})

async function begin(app: App) {
  await tap(app, '开始录制')
  // a recording begins a second after the microphone has answered
  await expect(async () => {
    // Every try moves the clock by another second. The short timeout below lets the next try
    // follow soon.
    await app.wait(1000)
    await expect(button(app, '结束录制')).toBeVisible({ timeout: 100 })
  }).toPass()
}
const film = (app: App) => app.screen.locator('video').last()
/**
 * The width is 0 until a video has loaded its data, so a larger one shows that there is a picture
 * to play.
 */
const widthOf = (app: App) => film(app).evaluate((video: HTMLVideoElement) => video.videoWidth)
/** Waits until the camera has shown some pictures, so that the recording isn't empty. */
async function shoot(app: App) {
  const time = () => film(app).evaluate((video: HTMLVideoElement) => video.currentTime)
  const start = await time()
  await expect.poll(time).toBeGreaterThan(start + 0.8)
}

test('a driver records the video of an item, watches it and uploads it', async ({ app }) => {
  await tap(app, '拍摄视频')
  await begin(app)
  await app.wait(10_000)
  // a trembling finger taps twice: that ends the recording, but doesn't delete it
  await button(app, '结束录制').click({ position: { x: 40, y: 20 } })
  await expect(button(app, '重新录制')).toBeVisible()
  // The second half of a double tap, sent to the spot where the pointer still rests. It comes only
  // after the buttons have changed, and the recording has to survive it.
  await app.page.mouse.down({ clickCount: 2 })
  await app.page.mouse.up({ clickCount: 2 })
  await tap(app, '重新录制')
  await begin(app)
  await tap(app, '结束录制')
  await says(app, '录制时间太短,请重新录制')

  await begin(app)
  await shoot(app)
  // the recording ends after three minutes
  await app.page.clock.fastForward(180_000)
  await app.wait(1000)
  await expect(button(app, '确定上传')).toBeVisible()
  await expect.poll(() => widthOf(app)).toBeGreaterThan(300)
  await tap(app, '确定上传')

  await expect(button(app, '重新拍摄')).toBeVisible()
  await tap(app, '播放视频')
  await expect.poll(() => widthOf(app)).toBeGreaterThan(300)
  const { type, name } = app.world.files.at(-1)!
  expect(type).toMatch(/^video\//)
  // The player must use the uploaded file and not the phone's own copy.
  await expect(film(app)).toHaveAttribute('src', new RegExp(name))
})

test('a phone call ends a recording, and the part until then can be uploaded', async ({ app }) => {
  await tap(app, '拍摄视频')
  await begin(app)
  await shoot(app)
  // A recording that ends right after its start is refused as too short, so some time has to pass
  // first.
  await app.page.clock.fastForward(10_000)
  await app.leave()
  await app.comeBack()
  await expect(button(app, '确定上传')).toBeVisible()
})

test('camera and microphone stop when the screen closes, even if the user allows them only then', async ({ app }) => {
  await app.page.evaluate(() => {
    const streams: MediaStream[] = []
    const media = navigator.mediaDevices
    const ask = media.getUserMedia.bind(media)
    media.getUserMedia = async wanted => {
      const stream = await ask(wanted)
      streams.push(stream)
      // Holds back the stream with sound until the test calls allow. The stream is already in the
      // list by then, so its state can be watched meanwhile.
      if (wanted?.audio) await new Promise(allow => Object.assign(globalThis, { allow }))
      return stream
    }
    Object.assign(globalThis, { streams })
  })
  const states = () =>
    app.page.evaluate(() =>
      (globalThis as unknown as { streams: MediaStream[] }).streams.map(stream => stream.getTracks()[0].readyState),
    )
  await tap(app, '拍摄视频')
  await tap(app, '开始录制')
  // Two streams are live, one of them still withheld from the app. After the screen has closed,
  // the app must also stop the one it receives late.
  await expect.poll(states).toEqual(['live', 'live'])
  await app.page.goBack()
  await app.page.evaluate(() => (globalThis as unknown as { allow: () => void }).allow())
  await expect.poll(states).toEqual(['ended', 'ended'])
})
