import { test as base, expect, type Page } from '@playwright/test'
import type { Buffer } from 'node:buffer'
import { type Backend } from '../backend/backend'
import { serve } from '../backend/serve'

export { expect }

/** Where the build for the tests lies; another folder lets several runs go on side by side. */
export const testBuild = process.env.TEST_BUILD ?? 'dist-test'

/** The sample users, by role. */
export const mobiles = {
  shipper: '13800000001',
  siteShipper: '13800000002',
  carrier: '13800000003',
  driver: '13800000004',
  platform: '13800000005',
}

/** The app as its user has it in hand. */
export class App {
  constructor(
    readonly page: Page,
    private url: string,
    readonly backend: Backend,
  ) {
    page.on('request', () => this.pending++)
    page.on('requestfinished', () => this.pending--)
    page.on('requestfailed', () => this.pending--)
  }

  /** What the console may say in this test, which loses connections on purpose. */
  expected: string[] = []
  expect = (text: string) => this.expected.push(text)

  get world() {
    return this.backend.world
  }

  /** The screen on top: those below are still in the page. */
  get screen() {
    return this.page.locator('.frame:not([inert])')
  }

  /** How many requests are on their way. */
  pending = 0

  /** Waits until all that the screen asks for has come. */
  async settled() {
    for (let quiet = 0; quiet < 3; quiet = this.pending ? 0 : quiet + 1) await this.page.waitForTimeout(20)
  }

  /** Lets the app's timers run on: a toast, a pause before going back. */
  wait = (time: number) => this.page.clock.runFor(time)

  /** Starts the app anew, with what it has stored. */
  async start() {
    // a step back that is still under way breaks off the first try
    const load = () => this.page.goto(this.url)
    await load().catch(load)
  }

  /** The user turns to another app, and comes back. */
  leave = () => this.turn(true)
  comeBack = () => this.turn(false)
  private turn = (hidden: boolean) =>
    this.page.evaluate(hidden => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)

  /** A finger goes from the first point past the others, and leaves at the last. */
  async swipe(...points: [x: number, y: number][]) {
    const finger = await this.page.context().newCDPSession(this.page)
    for (const [i, [x, y]] of points.entries())
      await finger.send('Input.dispatchTouchEvent', { type: i ? 'touchMove' : 'touchStart', touchPoints: [{ x, y }] })
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    await finger.detach()
  }

  /** Opens a sample of the page of widgets. */
  widget = (name: string) => this.page.goto(`${this.url}/tests/widgets/index.html?${name}`)

  /** Starts the app on its home tab, logged in as one of the sample users, or as whoever has this mobile number. */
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

  /** Puts a screen on top of the home tab, as a link from another screen would. */
  open = (path: string, given: object = {}) => this.openAll([[path, given]])

  /** Puts several screens on top of it, the last one uppermost. */
  async openAll(above: [path: string, given?: object][]) {
    await this.page.evaluate(
      screens => sessionStorage.setItem('screens', JSON.stringify(screens)),
      [['pages/tabbar/home/index'], ...above].map(([path, given = {}]) => [path, given]),
    )
    await this.start()
  }

  /** Goes back to the screen below, however many sheets and dialogs lie over the present one. */
  async close() {
    const depth = () => this.page.evaluate(() => JSON.parse(sessionStorage.getItem('screens')!).length)
    const before = await depth()
    while ((await depth()) === before) await this.page.goBack()
  }
}

interface Own {
  app: App
  /** A second phone beside it, for those who work together. */
  other: App
}
interface OfWorker {
  server: Awaited<ReturnType<typeof serve>>
  hand: Page
}

/** Each worker has a back-end and one page of its own; a test finds both as new. */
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
      const { use: options } = test.info().project
      const context = await browser.newContext({
        ...options,
        permissions: ['geolocation'],
      })
      const page = await context.newPage()
      await page.clock.install()
      await use(page)
      await context.close()
    },
    { scope: 'worker' },
  ],
  app: async ({ hand, server }, use) => {
    const faults: string[] = []
    const note = (text: string) => faults.push(text)
    hand.removeAllListeners()
    hand.on('pageerror', error => note(error.stack ?? error.message))
    hand.on('console', message => message.type() === 'error' && note(message.text()))
    await hand.unrouteAll()
    await hand.setViewportSize(test.info().project.use.viewport!)
    await hand.context().setGeolocation({ latitude: 29.6, longitude: 106.5 })
    await hand.context().setOffline(false)
    server.backend.reset()
    // a step back that the former test has left under way breaks off the first try
    const leave = () => hand.goto(`${server.url}/static/logo.svg`)
    await leave().catch(leave)
    await hand.evaluate(() => {
      localStorage.clear()
      sessionStorage.clear()
    })
    // a browser keeps fifty steps: when they are used up, it drops some of the app's own
    const devtools = await hand.context().newCDPSession(hand)
    await devtools.send('Page.resetNavigationHistory')
    await devtools.detach()
    const app = new App(hand, server.url, server.backend)
    await use(app)
    const left = faults.filter(fault => !app.expected.some(text => fault.includes(text)))
    if (left.length) throw new Error(`errors in the console:\n${left.join('\n')}`)
  },
  other: async ({ app, browser, server }, use) => {
    const context = await browser.newContext({ ...test.info().project.use, permissions: ['geolocation'] })
    const page = await context.newPage()
    await page.goto(app.page.url())
    await use(new App(page, server.url, server.backend))
    await context.close()
  },
})

/* What a user sees and does on the screen on top. */

export const rows = (app: App) => app.screen.locator('article')
export const row = (app: App, text: string) => rows(app).filter({ hasText: text })
export const tab = (app: App, name: string) => app.screen.getByRole('tab', { name })
export const field = (app: App, label: string) => app.screen.getByLabel(label, { exact: true })
export const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })
export const tap = (app: App, name: string) => button(app, name).tap()
/** Answers a question, which lies over all screens. */
export const answer = (app: App, name: string) => app.page.getByRole('alertdialog').getByRole('button', { name }).tap()
/** The toast. */
export const says = (app: App, text: string | RegExp) => expect(app.page.getByRole('alert')).toHaveText(text)
/** A row of a form for what is chosen, not typed. */
export const pick = (app: App, label: string) => app.screen.getByRole('button', { name: new RegExp(`^${label}：`) })
/** A second tap at the same place would count as a double tap. */
export const pause = (app: App) => app.page.waitForTimeout(350)
/** Types a part of a name into a field that suggests, and takes what it finds: the first, or the one at this place. */
export async function suggest(app: App, label: string, text: string, n = 0) {
  await field(app, label).fill(text)
  await app.wait(100)
  await app.screen.getByRole('listitem').getByRole('button', { name: text }).nth(n).tap()
  await pause(app)
}
/** Signs a document on the pages of the signing service. */
export async function sign(app: App) {
  const page = app.screen.frameLocator('iframe')
  await page.getByRole('link', { name: '下一步' }).click()
  await page.getByRole('button', { name: '确认签署' }).click()
}
/** Writes a name with the finger, on the field for signatures. */
export async function writeName(app: App) {
  await pause(app)
  const field = (await app.screen.getByLabel('签名区域').boundingBox())!
  const at = (x: number, y: number): [number, number] => [field.x + x, field.y + y]
  await app.swipe(at(60, 100), at(90, 200), at(150, 260), at(120, 400))
}
/** Uploads a sample document, and waits until it has been read. */
export async function photo(app: App, label: string, file: string) {
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, label)
  await (await chooser).setFiles(`tests/samples/${file}`)
  await app.settled()
}

/** Gives the scanner a picture of a code. */
export async function scanned(app: App, buffer: Buffer, mimeType = 'image/gif') {
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, '从相册选择')
  await (await chooser).setFiles({ name: 'code', mimeType, buffer })
}

/** Takes the point of a place that is searched for. */
export async function takePoint(app: App, place: string) {
  await expect(button(app, '我的位置')).toBeVisible()
  await app.screen.getByRole('searchbox').fill(place)
  await app.wait(500)
  await app.settled()
  await app.screen.getByRole('listitem').getByRole('button').first().tap()
  await expect(button(app, '确定')).toBeEnabled()
  await tap(app, '确定')
  await pause(app)
}
/** The next call takes effect, and its reply is lost. */
export async function loseReply(app: App, path: string) {
  app.expect('ERR_FAILED')
  await app.page.route(path, route => route.fetch().then(() => route.abort()), { times: 1 })
}

/** Asks a chooser as a screen does. */
export async function ask(app: App, path: string, question: object = {}, role: keyof typeof mobiles = 'shipper') {
  await app.login(role)
  await app.widget('Ask')
  await field(app, '问题').fill(JSON.stringify([path, question]))
  await tap(app, '选择')
  await expect(field(app, '问题')).toBeHidden()
}
/** What came back to the screen that asked. */
export async function answerOf(app: App) {
  const answer = app.screen.getByRole('status')
  await expect(answer).not.toBeEmpty()
  return JSON.parse(await answer.innerText())
}
