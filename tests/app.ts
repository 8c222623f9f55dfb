import { test as base, expect, type Browser, type CDPSession, type Locator, type Page } from '@playwright/test'
import type { Buffer } from 'node:buffer'
import { type Backend } from '../backend/backend'
import { serve } from '../backend/serve'
import { countWorks, holdPauses, hurry } from './page'

export { expect }

/** The folder of the test build. With different ones, several runs can go on at the same time. */
export const testBuild = process.env.TEST_BUILD ?? 'dist-test'

/** The sample users, by role. */
export const mobiles = {
  shipper: '13800000001',
  siteShipper: '13800000002',
  carrier: '13800000003',
  driver: '13800000004',
  platform: '13800000005',
}

/** The app on a phone, with what its user can do. */
export class App {
  constructor(
    readonly page: Page,
    readonly devtools: CDPSession,
    private url: string,
    readonly backend: Backend,
  ) {
    page.on('pageerror', error => this.errors.push(error.stack ?? error.message))
    page.on('console', message => message.type() === 'error' && this.errors.push(message.text()))
    const end = ({ requestId }: { requestId: string }) => this.pending.delete(requestId)
    devtools.on('Network.requestWillBeSent', ({ requestId, loaderId }) => {
      // a worker's own script belongs to no page
      if (loaderId) this.pending.set(requestId, loaderId)
    })
    devtools.on('Network.loadingFinished', end)
    devtools.on('Network.loadingFailed', end)
    // the end of what the former page has asked for isn't always told
    devtools.on('Page.frameNavigated', ({ frame }) => {
      if (frame.parentId) return
      for (const [requestId, page] of this.pending) if (page !== frame.loaderId) this.pending.delete(requestId)
    })
  }

  private errors: string[] = []
  /** Errors that this test causes on purpose, such as lost connections. */
  expected: string[] = []
  expect = (text: string) => this.expected.push(text)

  get world() {
    return this.backend.world
  }

  /** The screen on top. The page also contains those below. */
  get screen() {
    return this.page.locator('.frame:not([inert])')
  }

  /** The requests under way, each with its page. The page tells of them in order with what it answers to `settled`. */
  pending = new Map<string, string>()

  /** Waits until the screen is there with all its replies: in two frames it asks for nothing more. */
  async settled() {
    const waits = `works > 0 || !!document.querySelector('.frame:not([inert]) > .spinner, .veil')`
    const expression = `new Promise(requestAnimationFrame).then(() => ${waits})`
    for (let quiet = 0; quiet < 2;) {
      const { result } = await this.devtools.send('Runtime.evaluate', { expression, awaitPromise: true })
      quiet = result.value === false && !this.pending.size ? quiet + 1 : 0
    }
  }

  /** Moves the app's clock on, past a toast or the pause before going back. Its pauses end only so. */
  async wait(time: number) {
    await this.page.evaluate(time => release(time), time)
    await this.page.clock.runFor(time)
  }

  /** Starts the app again with what it has stored, or at another address. The test may hold back some of its files. */
  async start(address = '') {
    // a step back that is still under way interrupts the first try
    const load = () => this.page.goto(this.url + address, { waitUntil: 'domcontentloaded' })
    await load().catch(load)
  }

  /** Lets sheets slide and wheels turn from now on, as they do for users. */
  animate = () => this.page.evaluate(() => void (document.adoptedStyleSheets = []))

  /** The user switches to another app and comes back. */
  leave = () => this.turn(true)
  comeBack = () => this.turn(false)
  private turn = (hidden: boolean) =>
    this.page.evaluate(hidden => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)

  /** Moves a finger from the first point over the others, 50 ms each, and lifts it at the last. */
  async swipe(...points: [x: number, y: number][]) {
    let time = Date.now() / 1000 - points.length * 0.05
    for (const [i, [x, y]] of points.entries()) {
      const [type, timestamp] = [i ? 'touchMove' : 'touchStart', (time += 0.05)] as const
      await this.devtools.send('Input.dispatchTouchEvent', { type, timestamp, touchPoints: [{ x, y }] })
    }
    await this.devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', timestamp: time, touchPoints: [] })
  }

  /** Opens a sample of the page of widgets. */
  widget = (name: string) => this.page.goto(`${this.url}/tests/widgets/index.html?${name}`)

  /** Starts the app on its home tab, logged in as a sample user or as the user with this mobile number. */
  async login(role: keyof typeof mobiles | `1${string}`) {
    const number = role in mobiles ? mobiles[role as keyof typeof mobiles] : role
    const { userId } = this.world.people.find(({ mobile }) => mobile === number)!
    this.world.logins.set(`token of ${role}`, userId)
    await this.page.evaluate(
      ([token, home]) => {
        localStorage.setItem('token', JSON.stringify(token))
        sessionStorage.setItem('screens', JSON.stringify([[home, {}]]))
      },
      [`token of ${role}`, 'pages/tabbar/home/index'],
    )
    await this.start()
  }

  /** Opens a screen over the home tab, as a link would. */
  open = (path: string, given: object = {}) => this.openAll([[path, given]])

  /** Opens several screens over the home tab, the last one on top. */
  async openAll(above: [path: string, given?: object][]) {
    await this.page.evaluate(
      screens => sessionStorage.setItem('screens', JSON.stringify(screens)),
      [['pages/tabbar/home/index'], ...above].map(([path, given = {}]) => [path, given]),
    )
    await this.start()
  }

  /** Goes back to the screen below, past all sheets and dialogs of the present one. */
  async close() {
    const screen = (await this.screen.elementHandle())!
    do await this.page.goBack()
    while (await screen.evaluate(frame => frame.isConnected && !(frame as HTMLElement).inert))
  }

  /** Lends the phone to a test, which fails if the app throws an error or writes one into the console. */
  async lend(use: (app: App) => Promise<void>) {
    await use(this)
    // the app may go on after the last step, and fail only then; its late calls are no longer held or changed
    await this.page.unrouteAll({ behavior: 'ignoreErrors' })
    await this.wait(1000)
    await this.devtools.detach()
    const left = this.errors.filter(error => !this.expected.some(text => error.includes(text)))
    if (left.length) throw new Error(`errors in the console:\n${left.join('\n')}`)
  }
}

interface Own {
  app: App
  /** A second phone, for tests with two users. */
  other: App
}
interface OfWorker {
  server: Awaited<ReturnType<typeof serve>>
  hand: Page
}

async function openPage(browser: Browser) {
  const context = await browser.newContext({ ...test.info().project.use, permissions: ['geolocation'] })
  await context.clock.install()
  for (const script of [hurry, holdPauses, countWorks]) await context.addInitScript(script)
  return context.newPage()
}

async function openApp(page: Page, { url, backend }: OfWorker['server']) {
  const devtools = await page.context().newCDPSession(page)
  for (const events of ['Network.enable', 'Page.enable'] as const) await devtools.send(events)
  return new App(page, devtools, url, backend)
}

/** Each worker keeps one back-end and one page. Every test finds both as new. */
export const test = base.extend<Own, OfWorker>({
  server: [
    async ({}, use) => {
      const server = await serve(testBuild)
      await use(server)
      server.close()
    },
    { scope: 'worker' },
  ],
  hand: [
    async ({ browser }, use) => {
      const page = await openPage(browser)
      await use(page)
      await page.context().close()
    },
    { scope: 'worker' },
  ],
  app: async ({ hand, server }, use) => {
    hand.removeAllListeners()
    await hand.setViewportSize(test.info().project.use.viewport!)
    await hand.context().setGeolocation({ latitude: 29.6, longitude: 106.5 })
    await hand.context().setOffline(false)
    server.backend.reset()
    // a step back of the former test that is still under way interrupts the first try
    const leave = () => hand.goto(`${server.url}/static/logo.svg`)
    await leave().catch(leave)
    await hand.evaluate(() => {
      localStorage.clear()
      sessionStorage.clear()
    })
    await hand.clock.setSystemTime(new Date())
    await hand.clock.resume()
    const app = await openApp(hand, server)
    // a browser keeps fifty steps of history, and then drops the app's own
    await app.devtools.send('Page.resetNavigationHistory')
    await app.lend(use)
  },
  other: async ({ app, browser, server }, use) => {
    const page = await openPage(browser)
    await page.goto(app.page.url())
    await (await openApp(page, server)).lend(use)
    await page.context().close()
  },
})

/* What a user sees and does on the screen on top. */

export const rows = (app: App) => app.screen.locator('article')
export const row = (app: App, text: string) => rows(app).filter({ hasText: text })
export const tab = (app: App, name: string) => app.screen.getByRole('tab', { name })
export const field = (app: App, label: string) => app.screen.getByLabel(label, { exact: true })
export const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })
export const tap = (app: App, name: string) => button(app, name).tap()
/** Answers a question of the app. */
export const answer = (app: App, name: string) => app.page.getByRole('alertdialog').getByRole('button', { name }).tap()
/** The toast. */
export const says = (app: App, text: string | RegExp) => expect(app.page.getByRole('alert')).toHaveText(text)
/** The row of a form that opens a sheet or a chooser. */
export const pick = (app: App, label: string) => app.screen.getByRole('button', { name: new RegExp(`^${label}：`) })
/** The sheet that is open, and one of its entries. */
export const sheet = (app: App) => app.screen.locator('.van-popup:visible')
export const option = (app: App, name: string | RegExp) => sheet(app).getByRole('button', { name, exact: true })
/** Types part of a name into a field with suggestions and takes one of them, the first if no place is given. */
export async function suggest(app: App, label: string, text: string, n = 0) {
  await field(app, label).fill(text)
  // those that search the registered firms wait the longest
  await app.wait(560)
  await app.screen.getByRole('listitem').getByRole('button', { name: text }).nth(n).tap()
}
/** Signs a document on the signing service's pages. */
export async function sign(app: App) {
  const page = app.screen.frameLocator('iframe')
  await page.getByRole('link', { name: '下一步' }).click()
  await page.getByRole('button', { name: '确认签署' }).click()
}
/** Writes a name on the field for signatures. */
export async function writeName(app: App) {
  const field = (await app.screen.getByLabel('签名区域').boundingBox())!
  const at = (x: number, y: number): [number, number] => [field.x + x, field.y + y]
  await app.swipe(at(60, 100), at(90, 200), at(150, 260), at(120, 400))
}
/** Uploads a sample document and waits until it has been read. */
export async function photo(app: App, label: string, file: string) {
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, label)
  await (await chooser).setFiles(`tests/samples/${file}`)
  await app.settled()
}

/** Rests a finger on something, and lifts it. */
export async function hold(app: App, on: Locator) {
  await on.hover()
  await app.page.mouse.down()
  await app.wait(500)
  await app.page.mouse.up()
}

/** Gives the scanner a picture of a code. */
export async function scanPicture(app: App, buffer: Buffer, mimeType = 'image/gif') {
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, '从相册选择')
  await (await chooser).setFiles({ name: 'code', mimeType, buffer })
}

/** Searches for a place on the map and takes its point. */
export async function takePoint(app: App, place: string) {
  await expect(button(app, '我的位置')).toBeVisible()
  await app.screen.getByRole('searchbox').fill(place)
  await app.wait(500)
  await app.settled()
  await app.screen.getByRole('listitem').getByRole('button').first().tap()
  await expect(button(app, '确定')).toBeEnabled()
  await tap(app, '确定')
}
/** Lets the next call take effect, but loses its reply. */
export async function loseReply(app: App, path: string) {
  app.expect('ERR_FAILED')
  await app.page.route(path, route => route.fetch().then(() => route.abort()), { times: 1 })
}

/** No reply tells the back-end's time any more, as where the app comes from another host. */
export const hideClock = (app: App) =>
  app.page.route('**', async route => {
    if (route.request().method() !== 'POST') return route.fallback()
    const response = await route.fetch()
    await route.fulfill({ response, headers: { ...response.headers(), date: '' } })
  })

/** Opens a chooser and waits for its answer, as a screen does. */
export async function ask(app: App, path: string, question: object = {}, role: keyof typeof mobiles = 'shipper') {
  await app.login(role)
  await app.widget('Ask')
  await field(app, '问题').fill(JSON.stringify([path, question]))
  await tap(app, '选择')
  await expect(field(app, '问题')).toBeHidden()
}
/** The chooser's answer. */
export async function answerOf(app: App) {
  const answer = app.screen.getByRole('status')
  await expect(answer).not.toBeEmpty()
  return JSON.parse(await answer.innerText())
}
