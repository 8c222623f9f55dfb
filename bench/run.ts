import { type Browser, type CDPSession, chromium, type Page } from '@playwright/test'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { serve } from '../backend/serve'
import { findBrowser } from '../scripts/browser.mjs'

/*
 * The app beside a static page that shows the same content, on a phone four times slower than this machine
 * with 10 Mbit/s and 60 ms of round trip. Prints what it measures; nothing fails here.
 */

const rounds = Number(process.env.ROUNDS) || 7
const home = 'pages/tabbar/home/index'
const list = 'pageA/pages/transport/transportList'
const detail = 'pageA/pages/transport/schedulingDetails'

const root = 'dist'
const server = await serve(root)
const { backend, url } = server
backend.world.logins.set('bench', '4')
const first = backend.world.waybills[0]

const browser = await chromium.launch({ executablePath: findBrowser() })
const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[numbers.length >> 1]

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

/** Logs in and puts these screens on the stack, for the next load. */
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
  paint: number
  shown: number
  kilobytes: number
  requests: number
}
declare global {
  var start: Promise<Start>
}

/** Runs in the page: notes the first paint, when the first record stood there, and what it took until then. */
function watchStart() {
  globalThis.start = new Promise(resolve => {
    function look() {
      if (!document.querySelector('article h3')) return requestAnimationFrame(look)
      const drawn = performance.now()
      requestAnimationFrame(() => setTimeout(() => measure(drawn, performance.now())))
    }
    function measure(drawn: number, shown: number) {
      const [paint] = performance.getEntriesByType('paint')
      // the browser notes a paint some time after it
      if (!paint) return setTimeout(measure, 10, drawn, shown)
      const [document] = performance.getEntriesByType('navigation') as PerformanceResourceTiming[]
      const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      const before = [document, ...resources.filter(({ responseEnd }) => responseEnd && responseEnd <= drawn)]
      const bytes = before.reduce((sum, { transferSize }) => sum + transferSize, 0)
      resolve({ paint: paint.startTime, shown, kilobytes: bytes / 1024, requests: before.length })
    }
    requestAnimationFrame(look)
  })
}

/** Loads an address, and leaves the phone alone until its start is over. */
async function load({ page }: Phone, address: string) {
  await page.goto(address, { waitUntil: 'commit' })
  await page.waitForTimeout(2500)
  return page.evaluate(() => globalThis.start)
}

/** From a tap until the next page or screen with this text has been painted. */
async function tap({ page }: Phone, target: string, text: string) {
  const from = await page.evaluate(selector => {
    const at = performance.timeOrigin + performance.now()
    document.querySelector<HTMLElement>(selector)!.click()
    return at
  }, target)
  const at = await page.waitForFunction(
    wanted => {
      const frame = document.querySelector('.frame:not([inert])') ?? document.body
      return (frame as HTMLElement).innerText.includes(wanted) && performance.timeOrigin + performance.now()
    },
    text,
    { polling: 'raf' },
  )
  return ((await at.jsonValue()) as number) - from
}

/** What a page looks like now, as a page without scripts. */
async function still({ page }: Phone, link = '') {
  const html = await page.evaluate(() => {
    const styles = [...document.styleSheets].flatMap(sheet => [...sheet.cssRules].map(rule => rule.cssText)).join('\n')
    const copy = document.documentElement.cloneNode(true) as HTMLElement
    copy.querySelectorAll('script, link, style, .frame[inert]').forEach(node => node.remove())
    copy.querySelector('head')!.insertAdjacentHTML('beforeend', `<style>${styles}</style>`)
    return `<!doctype html>${copy.outerHTML}`
  })
  return html.replace('</body>', `<a id="next" href="${link}"></a></body>`)
}

const pages = mkdtempSync(join(root, 'bench-'))
const folder = pages.slice(root.length)

try {
  // the static pages, taken from the app itself
  const maker = await phone(browser)
  await prepare(maker, [detail, { dispatchID: first.id }])
  await maker.page.goto(url)
  await maker.page.waitForTimeout(1500)
  writeFileSync(join(pages, 'detail.html'), await still(maker))
  await prepare(maker)
  await maker.page.goto(url)
  await maker.page.waitForTimeout(1500)
  writeFileSync(join(pages, 'home.html'), await still(maker, `${url}${folder}/detail.html`))
  await maker.close()

  const rows: Record<string, Record<'app' | 'page', number[]>> = {}
  const note = (name: string, side: 'app' | 'page', value: number) => {
    rows[name] ??= { app: [], page: [] }
    rows[name][side].push(value)
  }

  for (let round = 0; round < rounds; round++) {
    for (const side of ['app', 'page'] as const) {
      const hand = await phone(browser)
      await prepare(hand)
      await slow(hand)
      const address = side === 'app' ? url : `${url}${folder}/home.html`
      const cold = await load(hand, address)
      note('first paint, ms', side, cold.paint)
      note('first content of the home tab, ms', side, cold.shown)
      note('bytes until then, KB', side, cold.kilobytes)
      note('requests until then', side, cold.requests)
      const target = side === 'app' ? '.frame:not([inert]) article:has(h3)' : '#next'
      note('from a tap to the next screen, ms', side, await tap(hand, target, '承运信息'))
      await hand.page.goBack()
      await hand.page.waitForTimeout(600)
      note('the same later, ms', side, await tap(hand, target, '承运信息'))
      // from the second start on, the browser has the scripts compiled
      for (let n = 0; n < 2; n++) {
        await prepare(hand)
        const { shown } = await load(hand, address)
        if (n) note('first content, files cached, ms', side, shown)
      }
      await hand.close()
    }
  }

  console.log(`\nmedian of ${rounds} rounds`.padEnd(39), 'app'.padStart(8), 'static'.padStart(8), 'times'.padStart(7))
  for (const [name, { app, page }] of Object.entries(rows)) {
    const [mine, theirs] = [median(app), median(page)]
    const cells = [mine.toFixed(0).padStart(8), theirs.toFixed(0).padStart(8), (mine / theirs).toFixed(2).padStart(7)]
    console.log(name.padEnd(38), ...cells)
  }

  // what twenty opened and closed screens leave behind
  const hand = await phone(browser)
  await prepare(hand)
  await hand.page.goto(url)
  // by then the likely screens have been loaded too
  await hand.page.waitForTimeout(5000)
  const measure = async () => {
    await hand.cdp.send('HeapProfiler.collectGarbage')
    const { metrics } = await hand.cdp.send('Performance.getMetrics')
    const of = (name: string) => metrics.find(metric => metric.name === name)!.value
    return { heap: of('JSHeapUsedSize') / 1024 / 1024, nodes: of('Nodes') }
  }
  const openAndClose = async () => {
    await tap(hand, '.frame:not([inert]) article:has(h3)', '承运信息')
    await hand.page.waitForTimeout(400)
    await hand.page.goBack()
    await hand.page.waitForTimeout(100)
  }
  await openAndClose()
  const before = await measure()
  for (let n = 0; n < 20; n++) await openAndClose()
  const after = await measure()
  console.log(`\nafter 20 screens: heap ${after.heap.toFixed(1)} MB, ${after.nodes - before.nodes} page elements more`)

  // a long list, flung through to its end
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
  const long = await hand.page.evaluate(async () => {
    const box = document.querySelector('.frame:not([inert]) .pull-area')!
    let time = 0
    const observer = new PerformanceObserver(seen => seen.getEntries().forEach(task => (time += task.duration)))
    observer.observe({ entryTypes: ['longtask'] })
    for (box.scrollTop = 0; box.scrollTop < box.scrollHeight - box.clientHeight - 5;) {
      box.scrollTop += 600
      await new Promise(requestAnimationFrame)
    }
    await new Promise(done => setTimeout(done, 500))
    return { time, rows: box.querySelectorAll('li').length }
  })
  console.log(`flinging through ${long.rows} rows: ${long.time.toFixed(0)} ms of long tasks`)
  await hand.close()
} finally {
  rmSync(pages, { recursive: true })
  await browser.close()
  server.close()
}
