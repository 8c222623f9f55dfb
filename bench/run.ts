import { type Browser, type CDPSession, chromium, type Page } from '@playwright/test'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { serve } from '../backend/serve'
import { places } from '../backend/world/places'
import { findBrowser } from '../scripts/browser.mjs'

/*
 * Measures the app beside a static page that shows the same content and switches between the same two screens, on a
 * phone four times slower than this machine, with 10 Mbit/s and 60 ms of round trip. Both sides are measured in the
 * same way. Prints the figures; none of them makes it fail.
 */

const rounds = Number(process.env.ROUNDS) || 7
const home = 'pages/tabbar/home/index'
const list = 'pageA/pages/transport/transportList'
const tenScreens = [
  'pages/tabbar/setting/index',
  'pages/tabbar/my/userDetail',
  'pageA/pages/pressToReportRecord/index',
  'pageA/pages/oilingRecord/index',
  'pageA/pages/maintenanceManagement/index',
  'reservationQueue/pages/queuedRecord/index',
  'reservationQueue/pages/driver_tireManagement/index',
  'safetyManagement/pages/dailyInspection/index',
  'safetyManagement/pages/examination/index',
  list,
]

const root = 'dist'
const server = await serve(root)
const { backend, url } = server
backend.world.logins.set('bench', '4')
const first = backend.world.waybills[0]

const browser = await chromium.launch({ executablePath: findBrowser() })
const median = (numbers: number[]) => [...numbers].sort((a, b) => a - b)[numbers.length >> 1]

interface Phone {
  page: Page
  cdp: CDPSession
  close(): Promise<void>
}

async function phone(browser: Browser): Promise<Phone> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
  const page = await context.newPage()
  await page.addInitScript(watchStart)
  const cdp = await context.newCDPSession(page)
  await cdp.send('Network.enable')
  await cdp.send('Performance.enable')
  return { page, cdp, close: () => context.close() }
}

async function slow({ cdp }: Phone) {
  const speed = (10 * 1024 * 1024) / 8
  await cdp.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 60,
    downloadThroughput: speed,
    uploadThroughput: speed,
  })
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 })
}

/** Logs in and stores these screens as the open ones, for the next load. */
async function prepare({ page }: Phone, ...screens: [string, object][]) {
  await page.goto(`${url}/static/logo.svg`)
  await page.evaluate(
    stack => {
      localStorage.setItem('token', '"bench"')
      sessionStorage.setItem('screens', JSON.stringify(stack))
    },
    [[home, {}], ...screens],
  )
}

interface Start {
  content: number
  shown: number
  kilobytes: number
  requests: number
}
declare global {
  var start: Promise<Start>
  var painted: () => Promise<number>
}

/** Runs in the page: notes when the first content and the first record are painted, and what had loaded by then. */
function watchStart() {
  globalThis.painted = () => new Promise(done => requestAnimationFrame(() => setTimeout(() => done(performance.now()))))
  globalThis.start = new Promise(resolve => {
    function look() {
      if (!document.querySelector('article h2')) return requestAnimationFrame(look)
      const drawn = performance.now()
      void globalThis.painted().then(shown => measure(drawn, shown))
    }
    function measure(drawn: number, shown: number) {
      const [content] = performance.getEntriesByName('first-contentful-paint')
      // the browser reports a paint a little later
      if (!content) return setTimeout(measure, 10, drawn, shown)
      const [document] = performance.getEntriesByType('navigation') as PerformanceResourceTiming[]
      const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      const before = [document, ...resources.filter(({ responseEnd }) => responseEnd && responseEnd <= drawn)]
      const bytes = before.reduce((sum, { transferSize }) => sum + transferSize, 0)
      resolve({ content: content.startTime, shown, kilobytes: bytes / 1024, requests: before.length })
    }
    requestAnimationFrame(look)
  })
}

/** Loads an address and waits for the first record. */
async function load({ page }: Phone, address: string) {
  await page.goto(address, { waitUntil: 'commit' })
  return page.evaluate(() => globalThis.start)
}

/** A phone whose user has been here before, but whose browser has forgotten all files. */
async function visit(hand: Phone) {
  await prepare(hand)
  await load(hand, url)
  await prepare(hand)
  await hand.cdp.send('Network.clearBrowserCache')
}

/** Waits until all of the app lies on the phone. */
const isKept = ({ page }: Phone) => page.waitForFunction(() => !!navigator.serviceWorker.controller)

/** The time from a tap on the first record until its detail is painted. */
const tap = ({ page }: Phone) =>
  page.evaluate(async () => {
    const from = performance.now()
    document.querySelector<HTMLElement>('.frame:not([inert]) article:has(h2)')!.click()
    const open = () => document.querySelector('.frame:not([inert])')?.textContent.includes('承运信息')
    while (!open()) await new Promise(requestAnimationFrame)
    return (await globalThis.painted()) - from
  })

/** A page with the two open screens as they look now. Its only script switches between them. */
async function still({ page }: Phone) {
  const [html, detail] = await page.evaluate(() => {
    /** A static page would carry only the styles that it uses. */
    const used = (rule: CSSRule) => {
      const selector = rule instanceof CSSStyleRule && rule.selectorText.replace(/::?(before|after|active|focus)/g, '')
      return !selector || !CSS.supports(`selector(${selector})`) || !!document.querySelector(selector)
    }
    const sheets = [...document.styleSheets].flatMap(sheet => [...sheet.cssRules])
    const styles = sheets
      .filter(used)
      .map(({ cssText }) => cssText)
      .join('\n')
    const copy = document.documentElement.cloneNode(true) as HTMLElement
    copy.querySelectorAll('script, link, style').forEach(node => node.remove())
    copy.querySelector('head')!.insertAdjacentHTML('beforeend', `<style>${styles}</style>`)
    const [home, detail] = copy.querySelectorAll<HTMLElement>('.frame')
    detail.remove()
    home.inert = false
    home.style.display = ''
    // pictures load after the first content, as in the app
    for (const node of home.querySelectorAll('img, [style*="url("]'))
      for (const name of ['src', 'style']) {
        node.setAttribute(`data-${name}`, node.getAttribute(name) ?? '')
        node.removeAttribute(name)
      }
    return [`<!doctype html>${copy.outerHTML}`, detail.outerHTML]
  })
  return { html: html.replace('</body>', `<script>(${switchScreens})()</script></body>`), detail }
}

/** Runs in the static page. Loads the next screen soon after the start, as the app does. */
function switchScreens() {
  const home = document.querySelector<HTMLElement>('.frame')!
  const next = document.createElement('template')
  const coming = globalThis.painted().then(async () => (next.innerHTML = await (await fetch('detail.html')).text()))
  void globalThis.painted().then(() => {
    for (const node of home.querySelectorAll<HTMLElement>('[data-src]'))
      for (const name of ['src', 'style']) if (node.dataset[name]) node.setAttribute(name, node.dataset[name])
  })
  const show = (first: boolean) => {
    home.inert = !first
    home.style.display = first ? '' : 'none'
  }
  home.querySelector('article:has(h2)')!.addEventListener('click', async () => {
    await coming
    show(false)
    home.after(next.content.cloneNode(true))
    history.pushState({}, '')
  })
  addEventListener('popstate', () => {
    home.nextElementSibling!.remove()
    show(true)
  })
}

/** Flings through a long list to its end. Gives the time during which the phone didn't react. */
async function fling({ page }: Phone, list: string) {
  const { time, rows } = await page.evaluate(async list => {
    const box = document.querySelector(`.frame:not([inert]) ${list}`)!
    let time = 0
    const observer = new PerformanceObserver(seen => seen.getEntries().forEach(task => (time += task.duration)))
    observer.observe({ entryTypes: ['longtask'] })
    for (box.scrollTop = 0; box.scrollTop < box.scrollHeight - box.clientHeight - 5;) {
      box.scrollTop += 600
      await new Promise(requestAnimationFrame)
    }
    await new Promise(done => setTimeout(done, 500))
    return { time, rows: box.querySelectorAll('li').length }
  }, list)
  console.log(`flinging through ${rows} rows: ${time.toFixed(0)} ms of long tasks`)
}

const pages = mkdtempSync(join(root, 'bench-'))
const folder = pages.slice(root.length)

try {
  // the static page is made from the app itself
  const maker = await phone(browser)
  await prepare(maker)
  await maker.page.goto(url)
  await maker.page.waitForTimeout(1500)
  await tap(maker)
  await maker.page.waitForTimeout(1500)
  const { html, detail } = await still(maker)
  writeFileSync(join(pages, 'home.html'), html)
  writeFileSync(join(pages, 'detail.html'), detail)
  await maker.close()

  const rows: Record<string, Record<'app' | 'page', number[]>> = {}
  const note = (name: string, side: 'app' | 'page', value: number) => {
    rows[name] ??= { app: [], page: [] }
    rows[name][side].push(value)
  }

  for (let round = 0; round < rounds; round++) {
    for (const side of ['app', 'page'] as const) {
      const hand = await phone(browser)
      await visit(hand)
      await slow(hand)
      const address = side === 'app' ? url : `${url}${folder}/home.html`
      const cold = await load(hand, address)
      note('first content painted, ms', side, cold.content)
      note('first rows of the home tab, ms', side, cold.shown)
      note('bytes until then, KB', side, cold.kilobytes)
      note('requests until then', side, cold.requests)
      note('from the first tap to the next screen, ms', side, await tap(hand))
      for (let n = 0; n < 3; n++) {
        await hand.page.goBack()
        await hand.page.waitForTimeout(600)
        if (n) note('the same later, ms', side, await tap(hand))
        else await tap(hand)
      }
      if (side === 'app') await isKept(hand)
      await prepare(hand)
      note('first rows at the second start, ms', side, (await load(hand, address)).shown)
      await hand.close()
    }
  }

  // the machine's speed changes during a run, so each round is compared with itself
  console.log(`\nmedian of ${rounds} rounds`.padEnd(43), 'app'.padStart(8), 'static'.padStart(8), 'times'.padStart(7))
  for (const [name, { app, page }] of Object.entries(rows)) {
    const times = median(app.map((value, n) => value / page[n]))
    const cells = [
      median(app).toFixed(0).padStart(8),
      median(page).toFixed(0).padStart(8),
      times.toFixed(2).padStart(7),
    ]
    console.log(name.padEnd(42), ...cells)
  }

  // the memory that twenty opened and closed screens keep
  const hand = await phone(browser)
  await prepare(hand)
  await hand.page.goto(url)
  // by now the app has also loaded the screens that are likely next
  await hand.page.waitForTimeout(5000)
  const measure = async () => {
    await hand.cdp.send('HeapProfiler.collectGarbage')
    const { metrics } = await hand.cdp.send('Performance.getMetrics')
    const of = (name: string) => metrics.find(metric => metric.name === name)!.value
    return { heap: of('JSHeapUsedSize') / 1024 / 1024, nodes: of('Nodes') }
  }
  const openAndClose = async () => {
    await tap(hand)
    await hand.page.waitForTimeout(400)
    await hand.page.goBack()
    await hand.page.waitForTimeout(100)
  }
  await openAndClose()
  const before = await measure()
  for (let n = 0; n < 20; n++) await openAndClose()
  const after = await measure()
  console.log(`\nafter 20 screens: heap ${after.heap.toFixed(1)} MB, ${after.nodes - before.nodes} page elements more`)

  // ten screens that are opened for the first time, where the signal is weak
  await isKept(hand)
  await prepare(hand, ...tenScreens.map((path): [string, object] => [path, {}]))
  await hand.page.goto(url)
  await hand.cdp.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 400,
    downloadThroughput: 50_000,
    uploadThroughput: 50_000,
  })
  const opening = await hand.page.evaluate(async () => {
    const frame = () => document.querySelector('.frame:not([inert])')
    let time = 0
    while (JSON.parse(sessionStorage.getItem('screens')!).length > 1) {
      const former = frame()
      const from = performance.now()
      history.back()
      while (frame() === former || !frame()?.querySelector('main > *')) await new Promise(requestAnimationFrame)
      time += performance.now() - from
    }
    return time
  })
  console.log(`first opening of ${tenScreens.length} screens on a weak signal: ${opening.toFixed(0)} ms in all`)
  await hand.cdp.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: -1,
    uploadThroughput: -1,
  })

  // flings through a long list to its end
  const own = backend.world.waybills.filter(({ vehicleId }) => vehicleId === first.vehicleId).slice(0, 8)
  backend.world.waybills = Array.from({ length: 1000 }, (_, i) => ({ ...own[i % 8], id: `b${i}`, code: `B${i}` }))
  await prepare(hand, [list, {}])
  await hand.page.goto(url)
  await hand.page.waitForTimeout(1000)
  await hand.page.evaluate(async () => {
    const box = document.querySelector('.frame:not([inert]) .pull-area')!
    for (let rows = 0, same = 0; same < 9;) {
      box.scrollTop = box.scrollHeight
      await new Promise(done => setTimeout(done, 60))
      const now = box.querySelectorAll('li').length
      same = now === rows ? same + 1 : 0
      rows = now
    }
  })
  await slow(hand)
  await fling(hand, '.pull-area')

  // a track with as many points, in the list over the map
  const points = Array.from({ length: 1000 }, (_, i) => ({
    longitude: 105 + i / 500,
    latitude: 29 + Math.sin(i / 40) / 10,
    speed: 60,
    locationTime: `第${i}点`,
    posinfo: places.refinery.street,
  }))
  await hand.page.route('**/dispatch/batch/path', route => route.fulfill({ json: { code: 200, content: points } }))
  await prepare(hand, ['pageA/pages/order/speedprogress/index', { dispatchItem: { id: first.id } }])
  await hand.page.goto(url)
  await hand.page.getByRole('button', { name: '轨迹详情' }).click()
  await hand.page.getByText('第0点').waitFor()
  await hand.page.waitForTimeout(500)
  await fling(hand, '.points')
  await hand.close()
} finally {
  rmSync(pages, { recursive: true })
  await browser.close()
  server.close()
}
