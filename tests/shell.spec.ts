/*
 * These tests take the app in a browser through its start, its login, and the loss of a login or
 * of the network. Each acts on the page and then checks the screen, localStorage, or app.world,
 * the back-end's data, which a test may also change behind the app's back. Tests that cut requests
 * off first name the error text with app.expect.
 */
import { type App, button, expect, mobiles, says, tap, test } from './app'

/** Fills in the form to log in with a password, and sends it. */
async function logIn(app: App, role: keyof typeof mobiles) {
  await app.screen.getByPlaceholder('请输入手机号码').fill(mobiles[role])
  await app.screen.getByPlaceholder('请输入密码').fill('quarvel123')
  // With the box ticked, the login goes straight through. Without it the app asks in an
  // alertdialog, as the test of a visitor shows.
  await app.screen.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await app.screen.getByRole('button', { name: '登录', exact: true }).click()
}

const home = (app: App) => app.page.getByRole('button', { name: '首页' })

test('the app opens on the welcome screen, and goes to the home tab after three seconds', async ({ app }) => {
  await app.start()
  await expect(app.screen.getByText('沥青供应链管理系统')).toBeVisible()
  // The two waits bracket the limit: at 2000 ms the tab is still hidden, at 3000 ms it is there.
  await app.wait(2000)
  await expect(home(app)).toBeHidden()
  await app.wait(1000)
  await expect(home(app)).toHaveAttribute('aria-current', 'page')
})

test('on Android, the first start asks for consent before it calls the back-end', async ({ browser, server }) => {
  const { use } = test.info().project
  // A user agent is fixed when a context is made, so this test makes its own. It comes after the
  // project's options to override theirs.
  const context = await browser.newContext({ ...use, userAgent: 'Mozilla/5.0 (Linux; Android 14) Chrome/130 Mobile' })
  const page = await context.newPage()
  const calls: string[] = []
  // Listening starts before goto, so that calls made during the start count too. Only POST counts,
  // as the page's own files come by GET.
  page.on('request', request => request.method() === 'POST' && calls.push(request.url()))
  // The clock has to be in place before the page loads, or the page's timers would not follow
  // runFor.
  await page.clock.install()
  await page.goto(server.url)
  const consent = page.getByRole('alertdialog')
  await expect(consent).toContainText('请先阅读并同意')
  await page.clock.runFor(5000)
  await consent.getByRole('button', { name: '拒绝' }).click()
  await expect(consent).toBeVisible()
  expect(calls).toEqual([])
  await consent.getByRole('button', { name: '同意', exact: true }).click()
  await page.clock.runFor(3000)
  await expect(page.getByRole('button', { name: '首页' })).toHaveAttribute('aria-current', 'page')
  await page.reload()
  // The home tab is awaited first, because toBeHidden would also pass on a page that has not drawn
  // anything yet.
  await expect(page.getByRole('button', { name: '首页' })).toBeVisible()
  await expect(consent).toBeHidden()
  await context.close()
})

test('a visitor logs in by password once the agreements are accepted, and stays logged in', async ({ app }) => {
  await app.open('pages/index/index')
  await app.screen.getByPlaceholder('请输入手机号码').fill(mobiles.driver)
  await app.screen.getByPlaceholder('请输入密码').fill('quarvel123')
  await app.screen.getByRole('button', { name: '登录', exact: true }).click()
  // The policy opens from within the question. After the step back the question must still be
  // there, with the login waiting for its answer.
  await app.screen.getByRole('alertdialog').getByText('《隐私政策》').click()
  await expect(app.screen.getByText('我们收集的信息')).toBeVisible()
  await app.page.goBack()
  await app.screen.getByRole('button', { name: '同意', exact: true }).click()
  await expect(home(app)).toBeVisible()
  // The values are user ids: there is exactly one login, and it belongs to user 4.
  expect([...app.world.logins.values()]).toEqual(['4'])
  await app.page.reload()
  await expect(home(app)).toBeVisible()
  // Values are stored as JSON, so the string 3 is read back with its quotes. Values that a test
  // stores itself need them too.
  expect(await app.page.evaluate(() => localStorage.getItem('companyType'))).toBe('"3"')
})

test('a user logs in by SMS code, and returns to the pick-up plan of an expired login', async ({ app }) => {
  await app.open('pages/index/index')
  // This plan id is what an expired login leaves behind. The next login opens the plan and removes
  // the entry.
  await app.page.evaluate(() => localStorage.setItem('appointmentId', '"77"'))
  await app.screen.getByRole('tab', { name: '验证码登录' }).click()
  await app.screen.getByPlaceholder('请输入手机号码').fill(mobiles.carrier)
  await app.screen.getByRole('button', { name: '获取验证码' }).click()
  await expect(app.screen.getByRole('button', { name: /^\d+秒$/ })).toBeDisabled()
  await app.screen.getByPlaceholder('请输入验证码').fill(app.world.smsCodes.get(`${mobiles.carrier} 4`)!)
  await app.screen.getByRole('checkbox').click()
  // a code counts only once: the login goes on though the reply with its user is lost
  app.expect('ERR_FAILED')
  await app.page.route('**/system/user/self', route => route.abort(), { times: 1 })
  await app.screen.getByRole('button', { name: '登录', exact: true }).click()
  await expect(app.screen.getByRole('heading', { name: '计划详情' })).toBeVisible()
  expect(await app.page.evaluate(() => localStorage.getItem('appointmentId'))).toBeNull()
  await app.page.goBack()
  await expect(home(app)).toBeVisible()
})

test('a refused login gives the reason and keeps the form', async ({ app }) => {
  await app.open('pages/index/index')
  await logIn(app, 'driver')
  await expect(home(app)).toBeVisible()
  await app.open('pages/index/index')
  // The first login has succeeded with the typed password, so changing the stored one makes the
  // same input wrong.
  app.world.people.find(({ userId }) => userId === '4')!.password = 'another1'
  await logIn(app, 'driver')
  await says(app, '账号或密码错误')
  await expect(app.screen.getByPlaceholder('请输入密码')).toHaveValue('quarvel123')
  await expect(app.screen.getByRole('button', { name: '登录', exact: true })).toBeEnabled()
})

test('an expired login leads to the welcome screen, whatever is open', async ({ app }) => {
  await app.login('driver')
  await app.screen.getByRole('button', { name: '确认接单' }).first().click()
  await expect(app.page.getByRole('alertdialog')).toBeVisible()
  // The app learns of this only when it next calls the back-end, which coming back to it brings
  // about.
  app.world.logins.clear()
  await app.leave()
  await app.comeBack()
  await says(app, '登录已失效，请重新登录')
  await app.wait(1500)
  await expect(app.screen.getByText('协同运输，不曾如此便捷')).toBeVisible()
  await expect(app.page.getByRole('alertdialog')).toBeHidden()
  expect(await app.page.evaluate(() => localStorage.length)).toBe(0)
})

test('a screen that is still loading neither delays the restart nor opens after it', async ({ app }) => {
  await app.login('driver')
  await app.settled()
  // The promise runs its function at once, so go is the real resolve before anything can call it.
  // Until then each script request waits on held.
  let go = () => {}
  const held = new Promise<void>(resolve => (go = resolve))
  await app.page.route('**/assets/*.js', route => held.then(() => route.continue()))
  app.world.logins.clear()
  await app.leave()
  await app.comeBack()
  await says(app, '登录已失效，请重新登录')
  // The code of this screen is held back, so the restart happens while it is still loading.
  await app.screen.getByRole('button', { name: '运单号' }).click()
  await app.wait(1500)
  await expect(app.screen.getByText('协同运输，不曾如此便捷')).toBeVisible()
  go()
  await app.settled()
  await expect(app.screen.getByText('协同运输，不曾如此便捷')).toBeVisible()
})

test('a restart of the app ends the duty at a loading site', async ({ app }) => {
  await app.login('siteShipper')
  app.world.duties.set('501', '2')
  await app.page.evaluate(() => localStorage.setItem('addressId', '"501"'))
  await app.page.reload()
  await expect.poll(() => app.world.duties.has('501')).toBe(false)
})

test('without a network the app asks only once whether to connect again', async ({ app }) => {
  app.expect('ERR_INTERNET_DISCONNECTED')
  await app.open('pages/tabbar/agreement/index', { type: 1 })
  await app.page.context().setOffline(true)
  for (let n = 0; n < 2; n++) {
    await app.leave()
    await app.comeBack()
  }
  const question = app.page.getByRole('alertdialog').filter({ hasText: '是否重新连接' })
  // A locator that matches two elements makes click fail, so the click also proves that two
  // returns have raised a single question.
  const again = question.getByRole('button', { name: '是', exact: true })
  await again.click()
  await expect(question).toBeHidden()
  await app.wait(200)
  await expect(question).toBeVisible()
  await app.page.context().setOffline(false)
  await again.click()
  await app.wait(200)
  await expect(question).toBeHidden()
})

test('after a start without a signal, all that the user may do comes back with it', async ({ app }) => {
  app.expect('ERR_')
  const plan = 'reservationQueue/pages/appointment_schedule/index'
  const form = 'reservationQueue/pages/add_company/index'
  const setOffline = (isOffline: boolean) => app.page.context().setOffline(isOffline)
  await app.login('shipper')
  // Each row has a screen, its parameters, a button that shows only once the data has loaded, and
  // a way to recover: a tap on retry, the network's return, or five seconds of waiting.
  for (const [path, given, step, goOn] of [
    [plan, { id: '1202' }, '发起签署', () => tap(app, '加载失败，点击重试')],
    [form, {}, '添加', () => setOffline(true).then(() => setOffline(false))],
    [form, {}, '添加', () => app.wait(5000)],
  ] as const) {
    // Only POST calls fail, so the code of the screen still loads and can show the error.
    await app.page.route('**', route => (route.request().method() === 'POST' ? route.abort() : route.continue()))
    await app.open(path, given)
    await says(app, '网络连接失败')
    await app.settled()
    await expect(button(app, step)).toBeHidden()
    await app.page.unrouteAll()
    await goOn()
    await expect(button(app, step)).toBeVisible()
  }
})
