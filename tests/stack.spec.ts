/*
 * The tests check that the screens the app has open and the steps in the browser's history stay
 * together, so that one press of the back button closes one thing: a question, a layer or a
 * screen. They open screens in small widgets or in the app itself, go back by the browser or by
 * the app's own buttons, and read the depth that is shown. Several make the browser misbehave by
 * replacing its navigation methods or dropping its history, and then check that later presses
 * still count correctly.
 */
import { type App, button, expect, field, rows, tap, test } from './app'

/**
 * The whole text has to match, so depth 1 does not pass while a layer is open.
 */
const shows = (app: App, depth: number, more = '') =>
  expect(app.screen.getByText(/^depth/)).toHaveText(`depth ${depth}${more}`)

/** The browser ignores the app's next step back. */
const ignoreStep = (app: App) =>
  app.page.evaluate(() => {
    // The step to be ignored goes through the Navigation API where the browser has it, and through
    // history.go elsewhere.
    const [steps, way] = window.navigation ? [navigation, 'traverseTo'] : [history, 'go']
    // The replacement is set on the object itself and hides the built-in method. Its first call
    // deletes it, so one step is swallowed and the next reaches the browser again.
    Object.assign(steps, { [way]: () => Reflect.deleteProperty(steps, way) })
  })

test('the back button goes back one screen, which has kept its text and position', async ({ app }) => {
  await app.widget('Stack')
  await app.screen.getByPlaceholder('text').fill('渝A5J861')
  await app.screen.locator('main').evaluate(box => (box.scrollTop = 120))
  await tap(app, 'open')
  await shows(app, 2)
  await app.page.goBack()
  await shows(app, 1)
  await expect(app.screen.getByPlaceholder('text')).toHaveValue('渝A5J861')
  expect(await app.screen.locator('main').evaluate(box => box.scrollTop)).toBe(120)
  await app.page.goForward()
  // The depth is 1 already, so the check would pass at once. The wait gives a wrongly reopened
  // screen time to appear.
  await app.wait(200)
  await shows(app, 1)
})

test('a double tap opens one screen, and its second tap does nothing there', async ({ app }) => {
  for (const [name, depth, more] of [
    ['open', 2, ''],
    ['layer', 1, ' with layer'],
  ] as const) {
    await app.widget('Stack')
    const box = (await app.screen.getByRole('button', { name, exact: true }).boundingBox())!
    // The mouse clicks at fixed coordinates, so the second tap lands on whatever lies there after
    // the first.
    await app.page.mouse.dblclick(box.x + 40, box.y + 20, { delay: 20 })
    await shows(app, depth, more)
    // The first check may pass before a second screen has had time to open, hence another look a
    // little later.
    await app.page.waitForTimeout(100)
    await shows(app, depth, more)
  }
})

test('a screen whose code hangs can be left, and one whose code is missing offers the new version', async ({ app }) => {
  const code = '**/updateDetail-*.js'
  await app.login('driver')
  await app.open('pages/tabbar/my/userDetail')
  // A handler that does nothing leaves the request open for good, so the screen stays in its
  // loading state.
  await app.page.route(code, () => {})
  await tap(app, '修改资料')
  await app.page.goBack()
  await app.page.getByRole('button', { name: '工作台' }).click()
  await expect(app.screen.getByRole('heading', { name: '工作台' })).toBeVisible()

  await app.page.unroute(code)
  app.expect('404')
  await app.open('pages/tabbar/my/userDetail')
  await app.page.route(code, route => route.fulfill({ status: 404 }))
  // The start page now names another script, which tells the app that a new version is out. It is
  // replaced only once, so that 刷新 gets the real page.
  await app.page.route('**/', route => route.fulfill({ body: '<script type="module" src="/assets/new.js">' }), {
    times: 1,
  })
  await tap(app, '修改资料')
  await expect(app.page.getByRole('alertdialog')).toContainText('应用已更新')
  await app.page.unroute(code)
  await app.page.getByRole('button', { name: '刷新' }).click()
  await tap(app, '修改资料')
  await expect(app.screen.getByRole('heading', { name: '修改资料' })).toBeVisible()
})

test('after a reload, a screen whose code hangs can be loaded again', async ({ app }) => {
  const code = '**/updateDetail-*.js'
  await app.login('driver')
  await app.page.route(code, () => {})
  await app.open('pages/tabbar/my/updateDetail')
  await app.wait(15_000)
  await expect(app.screen.getByRole('button', { name: '重试' })).toBeVisible()
})

test('the back button goes back one screen even if the browser has ignored an earlier step', async ({ app }) => {
  await app.widget('Stack')
  const at = (x: number) => ({ clientX: x })
  const hit = (name: string, x: number) =>
    app.screen.getByRole('button', { name, exact: true }).dispatchEvent('click', at(x))
  for (const depth of [2, 3, 4]) {
    await hit('open', 50 * depth)
    await shows(app, depth)
  }
  // The app goes from depth 4 to 2 while the browser stays where it was. After one more screen,
  // two presses must still lead from 3 to 2 and then to 1.
  await ignoreStep(app)
  await hit('back 2', 0)
  await shows(app, 2)
  await app.wait(1000)
  await hit('open', 50)
  await shows(app, 3)
  for (const depth of [2, 1]) {
    await app.page.goBack()
    await shows(app, depth)
  }
})

test('one step back leaves a frame, whatever pages were turned in it, and only its messages count', async ({ app }) => {
  const turned = '<script>parent.postMessage([{ result: location.pathname }], "*")</script>'
  await app.page.route('**/pages/*', route => {
    // The last digit of the address gives the next page, so /pages/1 links to /pages/2. This works
    // for single digits only.
    const next = Number(route.request().url().at(-1)) + 1
    return route.fulfill({ contentType: 'text/html', body: `<a href="${next}">next</a>${turned}` })
  })
  await app.widget('WebView')
  await tap(app, 'open')
  for (const page of [1, 2, 3, 4]) {
    await expect(app.screen.getByRole('status')).toHaveText(`/pages/${page}`)
    await app.page.frameLocator('iframe').getByRole('link').click()
  }
  // This message comes from the app's own window and not from the frame, so the status must keep
  // /pages/5.
  await app.page.evaluate(() => postMessage({ result: 'not the page' }))
  await expect(app.screen.getByRole('status')).toHaveText('/pages/5')
  await tap(app, 'back')
  await expect(app.screen).toContainText('below')
  // the browser's history is back at its first step
  const step = () => app.page.evaluate(() => (history.state as { i: number } | null)?.i ?? 0)
  await expect.poll(async () => (await app.wait(250), step())).toBe(0)

  await tap(app, 'open a script')
  await expect(app.screen.getByRole('button', { name: 'back' })).toBeVisible()
  await expect(app.page.locator('iframe')).toHaveCount(0)
  await app.page.goBack()
  await expect(app.screen).toContainText('below')
})

test('a form that another one has opened comes back with it after a restart, and its answer still arrives', async ({
  app,
}) => {
  // Each case names a form, a text typed there, the button that opens a second form, a text for
  // that one, the way to answer, and how the button reads afterwards.
  const cases = [
    {
      form: 'pageA/pages/releaseSource/index',
      typed: ['备注', '夜间可装'],
      opens: /^价格信息/,
      more: ['最高价', '260'],
      answers: () => tap(app, '确定'),
      shows: /^价格信息.*按单价/,
    },
    {
      form: 'pageA/pages/vehicle/vehicleAdd',
      typed: ['所有人', '张建国'],
      opens: /^挂车牌照号/,
      // a new trailer, from the list of trailers
      next: '新增挂车',
      more: ['所有人', '李东升'],
      answers: async () => {
        await app.page.goBack()
        await rows(app).filter({ hasText: '渝A3L46挂' }).click()
      },
      shows: /^挂车牌照号：渝A3L46挂/,
    },
  ]
  for (const { form, typed, opens, next, more, answers, shows } of cases) {
    await app.login(next ? 'driver' : 'shipper')
    await app.open(form, { informationType: 2 })
    await field(app, typed[0]).fill(typed[1])
    await app.screen.getByRole('button', { name: opens }).click()
    if (next) await tap(app, next)
    // Both vehicle forms have a field 所有人, so this also proves that the text of the first form
    // does not show up in the second.
    await expect(field(app, more[0])).toHaveValue('')
    await field(app, more[0]).fill(more[1])
    // The restart comes while the second form is open. Both forms must return with their text, and
    // the link between them must still carry the answer.
    await app.start()
    await expect(field(app, more[0])).toHaveValue(more[1])
    await answers()
    await expect(app.screen.getByRole('button', { name: shows })).toBeVisible()
    await expect(field(app, typed[0])).toHaveValue(typed[1])
    // what it has filled in outlives another restart
    await app.start()
    await expect(app.screen.getByRole('button', { name: shows })).toBeVisible()
  }
})

test('the back button closes a question first, also after its screen has closed', async ({ app }) => {
  await app.widget('Stack')
  for (const depth of [2, 3]) {
    await tap(app, 'open')
    await shows(app, depth)
  }
  const question = app.page.getByRole('alertdialog')
  await tap(app, 'ask and leave')
  // The screen at depth 3 has closed but its question stays. The first press is for the question
  // and leaves depth 2 alone.
  await app.wait(200)
  const below = app.page.getByText('depth 3')
  await expect(below).toHaveCount(0)
  await expect(question).toBeVisible()
  await app.page.goBack()
  await expect(question).toBeHidden()
  await shows(app, 2)
  await app.page.goBack()
  await shows(app, 1)
})

test('a press of the back button at the moment in which a screen closes itself closes nothing more', async ({
  app,
}) => {
  await app.widget('Stack')
  for (const depth of [2, 3, 4]) {
    await tap(app, 'open')
    await shows(app, depth)
  }
  // history.back() takes effect only later, so the click in the same script is handled first. Both
  // aim at the screen at depth 4, and together they must end at 3, not 2.
  await button(app, 'back').evaluate((closes: HTMLElement) => {
    history.back()
    closes.click()
  })
  await shows(app, 3)
  await app.page.waitForTimeout(300)
  await shows(app, 3)
  await app.page.goBack()
  await shows(app, 2)
})

test('a step that the browser no longer knows by its key is gone back over all the same', async ({ app }) => {
  await app.login('carrier')
  await app.openAll([['pageA/pages/notice/noticeList'], ['pageA/pages/notice/detail', { id: '1401' }]])
  await app.settled()
  const step = () => app.page.evaluate(() => history.state.i)
  const before = await step()
  await app.page.evaluate(() => {
    const { navigation } = window as unknown as { navigation: { traverseTo: () => object } }
    const dropped = () => Promise.reject(new DOMException('Invalid key', 'InvalidStateError'))
    // Both promises reject, as they do in a browser that doesn't know the key. The app has to find
    // another way back, seen in the step number falling by one.
    navigation.traverseTo = () => ({ committed: dropped(), finished: dropped() })
  })
  await button(app, '返回').tap()
  await expect.poll(step).toBe(before - 1)
})

test('a reload drops a screen that a new version lacks, with those above it', async ({ app }) => {
  await app.login('driver')
  await app.open('pageA/pages/gone/index')
  await expect(app.screen.getByText('本月数据')).toBeVisible()
})

for (const browser of ['names', 'only counts'])
  test(`each press of the back button closes one thing, however a browser that ${browser} its steps answers`, async ({
    app,
  }) => {
    await app.widget('Stack')
    // Without the Navigation API the app has only the history object, which moves by a number of
    // steps.
    if (browser === 'only counts') await app.page.evaluate(() => Object.assign(window, { navigation: undefined }))
    await shows(app, 1)
    // The generator starts from a fixed seed, so each run makes the same choices and a failure can
    // be repeated. The first product is 7 * 16807 = 117649, which modulo 8 gives 1: a screen is
    // opened.
    const random = (
      seed => (n: number) =>
        (seed = (seed * 16807) % 2147483647) % n
    )(7)
    // Depth and layer are the test's own model of the app. Each action updates them, and look
    // compares them with the screen.
    let depth = 1
    let layer = false
    const hit = (name: string) => app.screen.getByRole('button', { name, exact: true }).dispatchEvent('click')
    const look = () => shows(app, depth, layer ? ' with layer' : '')
    const steps = () => app.devtools.send('Page.getNavigationHistory')
    let { currentIndex: home } = await steps()
    const open = async () => {
      await hit('open')
      depth++
      await look()
    }
    const press = async () => {
      await app.page.goBack()
      if (layer) layer = false
      else depth--
      await look()
    }

    for (let step = 0; step < 60; step++) {
      const choice = random(8)
      if (choice < 3 && !layer) await open()
      else if (choice === 3) {
        await hit('layer')
        layer = !layer
      } else if (choice === 4 && (depth > 1 || layer)) await press()
      else if (choice === 5 && depth > 1) {
        await hit('back 2')
        // At depth 2 there is only one screen to close, so the result stops at 1.
        depth = Math.max(depth - 2, 1)
        layer = false
      } else if (choice === 6 && depth > 2) {
        await hit('back 2 and open')
        // Two screens close and one opens: depth 4 goes to 2 and then to 3.
        depth--
        layer = false
      } else if (choice === 7 && !layer) {
        // the browser forgets all steps before the present one, once none is under way
        await expect(() => app.devtools.send('Page.resetNavigationHistory')).toPass()
        // The present step becomes number 0 at whatever depth the app is, so the index expected
        // for the first screen moves as well.
        home = 0
        await open()
        await press()
      }
      await look()
      if (depth > 1 || layer) continue
      // the back button leaves the app from the first screen
      await expect.poll(async () => (await steps()).currentIndex).toBe(home)

      // the browser answers a step back late, or never
      for (let n = random(3); n >= 0; n--) await open()
      await ignoreStep(app)
      // Read before the step that gets ignored: the entry before currentIndex is where that step
      // should have led.
      const { entries, currentIndex } = await steps()
      await hit('back')
      depth--
      await look()
      await app.wait(1000)
      const opened = random(3)
      for (let n = 0; n < opened; n++) await open()
      if (random(2)) {
        await app.devtools.send('Page.navigateToHistoryEntry', { entryId: entries[currentIndex - 1].id })
        // The late answer must close nothing, and the app has to bring the browser back into line.
        // With two screens opened from depth 1, the index must be home + 2.
        await expect.poll(async () => (await steps()).currentIndex).toBe(home + depth - 1)
      } else if (opened) await press()
      // this press looks like the late answer: it closes nothing
      else await app.page.goBack()
      await look()
    }
  })
