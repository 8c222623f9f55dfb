/*
 * Runs the built app with its service worker, which answers from its own storage when the network
 * or the server's old files are gone. Each test opens the app in a context of its own and waits
 * until the worker controls the page; going offline earlier would leave nothing to start from.
 * Screens are then set up through sessionStorage and a reload, and the test closes its context at
 * the end.
 */
import type { Browser, Page } from '@playwright/test'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { cpSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { serve } from '../backend/serve'
import { expect, test, testBuild } from './app'

/* The worker keeps the whole app on the phone. These tests run with it; all others block it. */

async function openApp(browser: Browser, url: string) {
  // The setting stands after the spread so that it overrides the project's own value.
  const context = await browser.newContext({ ...test.info().project.use, serviceWorkers: 'allow' })
  const page = await context.newPage()
  await page.goto(url)
  // The second argument is what the function would receive, so undefined fills its place and the
  // timeout lands in the options.
  await page.waitForFunction(() => navigator.serviceWorker.controller, undefined, { timeout: 20_000 })
  return page
}

/** Starts the app with these screens over the home tab. */
async function openScreens(page: Page, ...paths: string[]) {
  const screens = ['pages/tabbar/home/index', ...paths].map(path => [path, {}])
  // sessionStorage survives the reload, and the app starts from the stack it finds there. The last
  // path ends up on top.
  await page.evaluate(stack => sessionStorage.setItem('screens', JSON.stringify(stack)), screens)
  await page.reload()
}
/**
 * Covered screens are inert, so this finds the top one. A locator searches anew at each use and
 * thus follows along after goBack().
 */
const screen = (page: Page) => page.locator('.frame:not([inert])')

test('without a connection the app starts, says so, and opens every kind of screen', async ({ browser, server }) => {
  const page = await openApp(browser, server.url)
  await page.context().setOffline(true)
  await openScreens(
    page,
    'pageA/pages/transport/transportList',
    'reservationQueue/pages/queuedRecord/index',
    'safetyManagement/pages/gpsMonitoring/add',
    'platform/pages/purchaseOrder/add',
  )
  await page.getByRole('alertdialog').getByRole('button', { name: '不了' }).tap()
  // The titles run from the top of the stack downwards, the reverse of the order above. The fourth
  // goBack() uncovers the home tab.
  for (const title of ['新增采购订单', '新增监控记录', '排队记录', '全部运单']) {
    await expect(screen(page).getByRole('heading', { level: 1 })).toHaveText(title)
    await expect(screen(page).locator('main > *').first()).toBeAttached()
    await page.goBack()
  }
  await expect(screen(page).getByText('本月数据')).toBeVisible()
  await page.context().close()
})

test('without a connection the pictures stay, and one that was never loaded leaves its place empty', async ({
  browser,
  server,
}) => {
  const page = await openApp(browser, server.url)
  server.backend.world.logins.set('token', '3')
  // The stored value is JSON, hence the quotes inside the string. It has to match the token
  // registered with the back-end, and the reload in openScreens makes the app read it.
  await page.evaluate(() => localStorage.setItem('token', '"token"'))
  await openScreens(page)
  const show = (tab: string) => page.getByRole('button', { name: tab, exact: true }).tap()
  const tile = (name: string) => screen(page).getByRole('button', { name }).locator('img')
  // naturalWidth is 0 while a picture is loading or if it failed, so a positive value means that
  // it really arrived.
  const width = (name: string) => tile(name).evaluate((img: HTMLImageElement) => img.naturalWidth)
  await show('工作台')
  await expect.poll(() => width('查看运单')).toBeGreaterThan(0)

  await openScreens(page)
  await expect(screen(page).getByRole('button', { name: '运单号' }).first()).toBeVisible()
  const devtools = await page.context().newCDPSession(page)
  // With the browser's own cache emptied and the network off, the picture can come only from what
  // the worker has kept.
  await devtools.send('Network.clearBrowserCache')
  await page.context().setOffline(true)
  await show('工作台')
  await expect.poll(() => width('查看运单')).toBeGreaterThan(0)
  await expect(tile('查看运单')).toBeVisible()
  await show('我的')
  await expect(tile('公司信息')).toBeHidden()
  // boundingBox() gives null for an element without a layout box, so a width of 24 shows that the
  // hidden picture still takes up its place.
  expect((await tile('公司信息').boundingBox())?.width).toBe(24)
  await page.context().close()
})

test('pictures of another host are kept if it lets the app read them; a broken storage stops nothing', async ({
  browser,
  server,
}) => {
  const asked: string[] = []
  const host = createServer(({ url = '' }, res) => {
    asked.push(url)
    // no-store keeps the browser's cache from answering, so a picture missing from asked on a
    // later round was served by the worker.
    const head = { 'content-type': 'image/svg+xml', 'cache-control': 'no-store' }
    res.writeHead(200, url.includes('open') ? { ...head, 'access-control-allow-origin': '*' } : head)
    res.end('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')
  })
  await new Promise<void>(ready => host.listen(0, 'localhost', ready))
  const page = await openApp(browser, server.url)
  const width = (name: string) =>
    page.evaluate(
      async src => {
        const img = Object.assign(new Image(), { src })
        // decode() rejects when a picture can't be loaded, which fails the test instead of
        // returning a width.
        await img.decode()
        return img.width
      },
      `http://localhost:${(host.address() as AddressInfo).port}/upload/app/${name}`,
    )
  const showAll = async () => {
    asked.length = 0
    for (const name of ['open.png?t=1', 'closed.png?t=1']) expect(await width(name)).toBe(9)
    // The set ignores how often an address was requested, and counts just which pictures reached
    // the host.
    return new Set(asked)
  }
  await showAll()
  await page.reload()
  expect(await showAll()).toEqual(new Set(['/upload/app/closed.png?t=1']))

  await page
    .context()
    .serviceWorkers()[0]
    .evaluate(() => {
      // This replaces the function inside the running worker, not in the page. Both pictures must
      // then come from the host again, hence the size of 2 below.
      caches.open = () => Promise.reject(new Error('the storage is broken'))
    })
  await page.reload()
  await expect(screen(page)).toBeVisible()
  expect((await showAll()).size).toBe(2)
  await page.context().close()
  host.close()
})

test('a release leaves an open form alone, and takes over when the app has been closed', async ({ browser }) => {
  const root = test.info().outputPath('app')
  // The test rewrites and deletes files, so it serves a copy and leaves the shared build as it is.
  cpSync(testBuild, root, { recursive: true })
  const server = await serve(root)
  const page = await openApp(browser, server.url)
  await openScreens(page, 'pages/index/index')
  await page.getByPlaceholder('请输入手机号码').fill('138')

  // the new version has other files, and the server no longer has the old ones
  const former = readdirSync(`${root}/assets`).find(name => name.startsWith('parcel-'))!
  const parcel = JSON.parse(readFileSync(`${root}/assets/${former}`, 'utf8'))
  parcel['/index.html'] = parcel['/index.html'].replace('<title>', '<title>新 ')
  rmSync(`${root}/assets`, { recursive: true })
  cpSync(`${testBuild}/static`, `${root}/assets`, { recursive: true })
  writeFileSync(`${root}/assets/parcel-new.json`, JSON.stringify(parcel))
  const worker = readFileSync(`${root}/worker.js`, 'utf8')
  // The worker names its parcel file. Changing that name changes the script's bytes, by which the
  // browser recognises a new version on update().
  writeFileSync(`${root}/worker.js`, worker.replace(former, 'parcel-new.json'))
  await page.evaluate(async () => {
    const registration = (await navigator.serviceWorker.getRegistration())!
    await registration.update()
    // update() can resolve before the installation ends. A waiting worker is installed, but held
    // back while the former one still controls an open page.
    while (!registration.waiting) await new Promise(resolve => setTimeout(resolve, 50))
  })
  await page.getByRole('button', { name: '忘记密码？' }).tap()
  await expect(screen(page).getByRole('heading', { level: 1 })).toHaveText('重置密码')
  await page.goBack()
  await expect(page.getByPlaceholder('请输入手机号码')).toHaveValue('138')
  expect(await page.title()).not.toContain('新')

  // The new page is opened before the old one closes and stays blank, so the former worker doesn't
  // control it.
  const next = await page.context().newPage()
  await page.close()
  // the browser needs a moment to see that it was closed
  await expect(async () => {
    // Going through about:blank leaves the app between attempts. Otherwise a page loaded by the
    // former worker could keep that worker in use.
    await next.goto('about:blank')
    await next.goto(server.url)
    expect(await next.title()).toContain('新')
  }).toPass()
  await next.context().close()
  server.close()
})
