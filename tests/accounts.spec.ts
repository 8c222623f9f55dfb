/*
 * Drives the app on an emulated phone through registration, login, password reset, logout, closing
 * an account and switching companies. Steps go through visible labels and buttons; the outcome is
 * then read from the back-end's `world` and from the browser's localStorage. Two kinds of failure
 * are set up just before the tap that meets them: `refuse` answers in place of the back-end, so
 * nothing happens there, while `loseReply` lets the back-end act and drops its reply. Where the
 * app pauses, as before suggestions or after a toast, `app.wait` has to move its clock on before
 * the next check.
 */
import type { Route } from '@playwright/test'
import { answer, type App, expect, field, loseReply, mobiles, says, tap, test } from './app'

/**
 * Gives the raw stored text, or null if the key is missing. The app stores JSON, so a string comes
 * back with its quotes: company type 1 reads as `"1"`.
 */
const storedValue = (app: App, key: string) => app.page.evaluate(name => localStorage.getItem(name), key)
const person = (app: App, mobile: string) => app.world.people.find(someone => someone.mobile === mobile)

/** Refuses the next call of this operation. */
const refuse = (app: App, path: string) =>
  app.page.route(`**${path}`, route => route.fulfill({ json: { code: '500', desc: '系统繁忙' } }), { times: 1 })

/**
 * The back-end keeps codes by number and purpose, so the purpose has to fit the screen: 1 for
 * registration, 2 for a password reset. The countdown is awaited first, because right after the
 * tap the request may not have reached the back-end and the map would have no code yet.
 */
async function fillCode(app: App, mobile: string, purpose: number) {
  await field(app, '手机号码').fill(mobile)
  await tap(app, '获取验证码')
  await expect(app.screen.getByRole('button', { name: /^\d+秒$/ })).toBeVisible()
  await field(app, '验证码').fill(app.world.smsCodes.get(`${mobile} ${purpose}`)!)
}

test.describe('registration', () => {
  // Belongs to none of the sample users. Each test starts with a reset back-end, so all of this
  // group can register the same number.
  const mobile = '13700000001'

  test('a carrier registers a firm found in the trade register, and is logged in as its administrator', async ({
    app,
  }) => {
    await app.open('pages/index/index')
    await tap(app, '点击注册')
    await app.screen.getByRole('button', { name: '承运方在线抢单' }).tap()
    await field(app, '公司名称').fill('危化品运输')
    // Suggestions come only after a pause in typing, and that pause ends only when the test moves
    // the clock.
    await app.wait(600)
    await tap(app, '重庆涪岸危化品运输有限公司')
    await app.screen.getByRole('radio', { name: '水路' }).tap()
    await field(app, '管理员姓名').fill('郑凯')
    await fillCode(app, mobile, 1)
    // Long enough with eight characters, but digits alone are refused; `abc12345` passes. The
    // missing consent is reported only after that, so the password is checked first.
    await field(app, '设置密码').fill('12345678')
    await tap(app, '立即注册')
    await says(app, '请设置8-16位数字、大小写字母组合密码')
    await field(app, '设置密码').fill('abc12345')
    await tap(app, '立即注册')
    await says(app, '请先同意用户协议，隐私权政策！')
    await app.screen.getByRole('checkbox').tap()
    await tap(app, '立即注册')

    await expect(app.page.getByRole('button', { name: '首页' })).toBeVisible()
    const user = person(app, mobile)!
    expect(user).toMatchObject({ name: '郑凯', type: '2', companyName: '重庆涪岸危化品运输有限公司' })
    // Looked up through the user's own `companyId`, which also proves that the new user is linked
    // to the new firm.
    expect(app.world.companyRecords.find(({ id }) => id === user.companyId)).toMatchObject({
      companySecondType: '5',
      unifiedSocialCreditIdentifier: expect.stringMatching(/^91500112MA\d{8}$/),
      certificationState: 0,
    })
    // `logins` leads from token to user id. Exactly one entry shows that registering itself logs
    // in, with no login step after it.
    expect([...app.world.logins.values()]).toEqual([user.userId])
  })

  test('a driver registers with a plate', async ({ app }) => {
    await app.open('pages/companySettled/index', { companyType: '3' })
    await field(app, '真实姓名').fill('孙立军')
    await app.screen.getByRole('radio', { name: '女' }).tap()
    await app.screen.getByLabel(/^车牌号码/).tap()
    // Types eight characters, one key each; the delete key then takes off the last 1, which leaves
    // the 渝B7K521 expected at the end.
    for (const key of '渝B7K5211') await tap(app, key)
    await tap(app, '删除')
    await tap(app, '确定')
    await fillCode(app, mobile, 1)
    await field(app, '设置密码').fill('abc12345')
    await app.screen.getByRole('checkbox').tap()
    // Catches a single call, so it is set right before the tap that leads to it. The next request
    // for the user reaches the back-end again.
    await refuse(app, '/system/user/self')
    await tap(app, '立即注册')

    // the account exists, only the user could not be read: the home tab asks again
    await expect(app.screen.getByRole('button', { name: '我的运单' })).toBeVisible()
    const user = person(app, mobile)!
    expect(user).toMatchObject({ name: '孙立军', type: '3', gender: '2', companyName: '' })
    expect(app.world.vehicles.find(({ driverUserId }) => driverUserId === user.userId)?.code).toBe('渝B7K521')
  })

  test('after a lost reply the next try finds the new account, and no password is stored', async ({ app }) => {
    app.expect('ERR_FAILED')
    await app.open('pages/companySettled/index', { companyType: '3' })
    await field(app, '真实姓名').fill('孙立军')
    await app.screen.getByLabel(/^车牌号码/).tap()
    for (const key of '渝B7K521') await tap(app, key)
    await tap(app, '确定')
    await fillCode(app, mobile, 1)
    await field(app, '设置密码').fill('abc12345')
    await app.screen.getByRole('checkbox').tap()
    // The back-end creates the account here although the phone sees a broken connection. The
    // second try therefore meets a number that is already registered.
    await loseReply(app, '**/registryByApp')
    await tap(app, '立即注册')
    await says(app, '网络连接失败')
    await app.page.reload()
    await expect(field(app, '真实姓名')).toHaveValue('孙立军')
    await expect(field(app, '设置密码')).toHaveValue('')
    // Turning both storages into JSON lists all their entries, so the password is found under
    // whatever key it might be kept.
    expect(await app.page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toContain('abc12345')
    await field(app, '设置密码').fill('abc12345')
    await field(app, '验证码').fill('123456')
    await tap(app, '立即注册')
    await expect(app.page.getByRole('button', { name: '首页' })).toBeVisible()
    // Checks for containment, not equality: the first try may have left a login of its own whose
    // token never reached the phone.
    expect([...app.world.logins.values()]).toContain(person(app, mobile)!.userId)
  })

  test('a shipper registers a firm that the trade register lacks', async ({ app }) => {
    await app.open('pages/companySettled/index', { companyType: '1' })
    await field(app, '公司名称').fill('新城路面有限公司')
    await field(app, '信用代码').fill('91500112MA5U8888XJ')
    await app.screen.getByRole('radio', { name: '贸易商' }).tap()
    await field(app, '管理员姓名').fill('高敏')
    await fillCode(app, mobile, 1)
    await field(app, '设置密码').fill('abc12345')
    await app.screen.getByRole('checkbox').tap()
    await tap(app, '立即注册')
    await expect(app.page.getByRole('button', { name: '首页' })).toBeVisible()
    expect(person(app, mobile)).toMatchObject({ name: '高敏', type: '1', companyName: '新城路面有限公司' })
  })

  test('the credit code follows the chosen firm, and a typed one stays', async ({ app }) => {
    await app.open('pages/companySettled/index', { companyType: '1' })
    const name = field(app, '公司名称')
    const code = field(app, '信用代码')
    // Types only the first six characters, enough to tell the two firms apart: 重庆渝东南沥 for the
    // first, 重庆渝东南公 for the second.
    const choose = async (firm: string) => {
      await name.fill(firm.slice(0, 6))
      await app.wait(600)
      await tap(app, firm)
    }
    await choose('重庆渝东南沥青有限公司')
    await expect(code).toHaveValue(/^91500112MA/)
    const first = await code.inputValue()

    // Moves the focus away and back without changing anything. The wait gives a search time to
    // run, which must neither clear the firm nor its code.
    await code.tap()
    await name.tap()
    await app.wait(600)
    await expect(name).toHaveValue('重庆渝东南沥青有限公司')
    await expect(code).toHaveValue(first)

    await choose('重庆渝东南公路养护有限公司')
    await expect(code).toHaveValue(/^91500112MA/)
    // Both codes fit the same pattern, so only the comparison with the first one proves that the
    // code has followed the firm.
    await expect(code).not.toHaveValue(first)

    // also after the phone has ended the app
    await app.page.reload()
    await expect(code).toHaveValue(/^91500112MA/)
    // Shortening the name means the firm is no longer the chosen one, so the code that came with
    // it goes. This has to work after the reload too, so the form must still know that the code
    // was not typed by hand.
    await name.fill('重庆渝东南公路')
    await expect(code).toHaveValue('')
    await code.fill('91500112MA5U8888XJ')
    await name.fill('重庆渝东南建材有限公司')
    await expect(code).toHaveValue('91500112MA5U8888XJ')
  })
})

test('a login that finishes after the user has gone back opens nothing', async ({ app }) => {
  // Puts the login screen on top of 关于Quarvel, which lies over the home tab. One step back then
  // leads to a screen with a heading of its own, where a wrongly opened screen would be noticed.
  await app.page.evaluate(() => {
    const screens = ['pages/tabbar/home/index', 'pages/tabbar/aboutUs/index', 'pages/index/index']
    sessionStorage.setItem('screens', JSON.stringify(screens.map(path => [path, {}])))
  })
  await app.start()
  await field(app, '手机号码').fill(mobiles.driver)
  await app.screen.getByPlaceholder('请输入密码').fill('quarvel123')
  await app.screen.getByRole('checkbox').tap()
  // The promise hands out its resolver only while it is being made, hence the empty function as a
  // start. Calling `reply` lets the held login request go on.
  let reply = () => {}
  const held = new Promise<void>(resolve => (reply = resolve))
  await app.page.route('**/system/user/login', async route => {
    await held
    await route.continue()
  })
  await tap(app, '登录')
  await app.page.goBack()
  await expect(app.screen.getByRole('heading', { name: '关于Quarvel' })).toBeVisible()
  reply()
  // The stored user id shows that the late login has been dealt with. Without this wait the last
  // check could pass before the login had any chance to open a screen.
  await expect.poll(() => storedValue(app, 'userId')).toBeTruthy()
  await app.settled()
  await expect(app.screen.getByRole('heading', { name: '关于Quarvel' })).toBeVisible()
})

test('a user who forgot the password sets a new one with an SMS code', async ({ app }) => {
  await app.open('pages/index/index')
  await field(app, '手机号码').fill(mobiles.carrier)
  await tap(app, '忘记密码？')
  await expect(app.screen.getByRole('heading', { name: '重置密码', exact: true })).toBeVisible()
  await expect(field(app, '手机号码')).toHaveValue(mobiles.carrier)
  await fillCode(app, mobiles.carrier, 2)
  await field(app, '设置新密码').fill('20240601')
  await field(app, '确认新密码').fill('20240602')
  await tap(app, '重置密码')
  await says(app, '两次密码输入不一致')
  await field(app, '确认新密码').fill('20240601')
  // the password is set, but the reply is lost and the code is used up
  await loseReply(app, '**/passwordUpd')
  await tap(app, '重置密码')
  await says(app, '网络连接失败')
  // Sends the same code a second time. The user must see success, not a complaint about a used
  // code, since the password is already the new one.
  await tap(app, '重置密码')
  await says(app, '操作成功!')
  expect(person(app, mobiles.carrier)?.password).toBe('20240601')
  await app.page.goBack()
  // Lets the app's own pause after the success run out when the user has already gone back. The
  // login screen must still be on top afterwards.
  await app.wait(2000)
  await expect(app.screen.getByRole('tab', { name: '账户登录' })).toBeVisible()
})

test('the link for an SMS code stays disabled for a minute, even if the login fails or another tab shows', async ({
  app,
}) => {
  await app.open('pages/index/index')
  const mode = (name: string) => app.screen.getByRole('tab', { name }).tap()
  await mode('验证码登录')
  await field(app, '手机号码').fill(mobiles.driver)
  await tap(app, '获取验证码')
  // Matches any number of seconds and is looked up anew at each use, so it still fits after the
  // count has moved on and the tab has changed.
  const link = app.screen.getByRole('button', { name: /^\d+秒$/ })
  await expect(link).toBeDisabled()
  await app.screen.getByPlaceholder('请输入验证码').fill('000000')
  await app.screen.getByRole('checkbox').tap()
  await tap(app, '登录')
  await says(app, '验证码错误或已过期')
  await expect(app.screen.getByRole('button', { name: '登录', exact: true })).toBeEnabled()
  await mode('账户登录')
  await app.wait(55_000)
  await mode('验证码登录')
  await expect(link).toBeDisabled()
  // 55 s and 6 s make 61 s, just past the minute. The first part passes while the other tab shows,
  // so the count must not depend on its tab being open.
  await app.wait(6_000)
  await expect(app.screen.getByRole('button', { name: '重新发送' })).toBeEnabled()
})

test('logging out first ends the duty at a site, and fails if the back-end refuses', async ({ app }) => {
  await app.login('siteShipper')
  await app.open('pages/tabbar/setting/index')
  await expect(app.screen.getByText('关于Quarvel')).toBeVisible()
  // The back-end's duty and the stored `addressId` name the same site, 501. The stored values
  // carry inner quotes because the app reads them as JSON.
  app.world.duties.set('501', '2')
  await app.page.evaluate(() => {
    localStorage.setItem('addressId', '"501"')
    localStorage.setItem('appointmentId', '"77"')
  })
  const leave = async () => {
    await tap(app, '退出登录')
    await app.page.getByRole('button', { name: '确定' }).tap()
  }
  await refuse(app, '/system/user/logout')
  await leave()
  await says(app, '系统繁忙')
  // Only the logout call was refused, so the duty is already over. The token stays, and the user
  // can try again.
  expect(app.world.duties.has('501')).toBe(false)
  expect(await storedValue(app, 'token')).toBeTruthy()

  await leave()
  await expect(app.screen.getByRole('tab', { name: '账户登录' })).toBeVisible()
  await expect(app.screen.getByLabel('手机号码')).toHaveValue('')
  expect(app.world.logins.size).toBe(0)
  // The token and `addressId` are gone, while `appointmentId` outlives the logout.
  expect(await app.page.evaluate(() => Object.keys(localStorage))).toEqual(['appointmentId'])
})

test('an account is closed after the user confirms', async ({ app }) => {
  await app.login('carrier')
  await app.open('pages/tabbar/cancelAccount/index')
  await tap(app, '确认注销')
  await app.page.getByRole('button', { name: '取消' }).tap()
  expect(person(app, mobiles.carrier)).toBeTruthy()
  await tap(app, '确认注销')
  await app.page.getByRole('button', { name: '确定' }).tap()
  await says(app, '已注销')
  expect(person(app, mobiles.carrier)).toBeUndefined()
  expect(await storedValue(app, 'token')).toBeNull()
  await app.wait(2000)
  await expect(app.screen.getByRole('tab', { name: '账户登录' })).toBeVisible()
})

test('a user switches to another company and sees nothing of the former one', async ({ app }) => {
  await app.login('carrier')
  await refuse(app, '/system/company/myCompanys')
  await app.open('pages/tabbar/searchCompany/index')
  // the words of the refusal stay after its toast has gone
  await tap(app, '系统繁忙 加载失败，点击重试')
  const company = (name: string) => app.screen.getByRole('button', { name })
  await expect(company('蓉通危化品物流有限公司')).toContainText('当前')
  await expect(company('渝远公路运输有限公司')).toBeDisabled()
  // Set only now, after the list has loaded, so that no earlier request for the user takes up the
  // one refusal. The switch itself succeeds, and the app has to recover by loading again.
  await refuse(app, '/system/user/self')
  await company('川渝沥青贸易有限公司').tap()
  await app.page.getByRole('button', { name: '是' }).tap()

  await app.page.getByRole('button', { name: '重新加载' }).tap()
  await expect(company('川渝沥青贸易有限公司')).toContainText('当前')
  await expect.poll(() => storedValue(app, 'companyType')).toBe('"1"')
  // A single entry, whose token equals the stored one, proves that no login from before the switch
  // is left.
  expect([...app.world.logins]).toEqual([[JSON.parse((await storedValue(app, 'token'))!), '3']])
  expect(person(app, mobiles.carrier)).toMatchObject({ companyId: '1001', type: '1' })
})

test('no tab shows the figures of the former company, even if the new ones are late', async ({ app }) => {
  const figures = { code: '200', content: { appointment: 71, queue: 72, finishCheck: 73, approve: 74 } }
  let late: Route | undefined
  await app.page.route('**/statistics/notDealNum', route => route.fulfill({ json: figures }))
  await app.login('carrier')
  const toTab = async (name: string) => {
    await app.screen.getByRole('button', { name, exact: true }).click()
    await expect(app.screen.getByRole('heading', { name, level: 1 })).toBeVisible()
  }
  await toTab('工作台')
  await expect(app.screen.getByText('71')).toBeVisible()
  // The route added last is asked first, so this one takes over from the figures above. It keeps
  // the first call for later and leaves all others without an answer.
  await app.page.route('**/statistics/notDealNum', route => void (late ??= route))
  await toTab('我的')
  await tap(app, '设置')
  await app.screen.getByText('切换企业').tap()
  await app.screen.getByRole('button', { name: '川渝沥青贸易有限公司' }).tap()
  await answer(app, '是')
  await says(app, '切换成功')
  await late!.fulfill({ json: figures })
  await app.close()
  await app.close()
  await expect(app.screen.getByText('审批中心')).toHaveText('审批中心')
  await toTab('工作台')
  await expect(app.screen.getByRole('button', { name: '提货计划' })).toBeVisible()
  // The pattern covers all four figures, 71 to 74, so none of them may show on its own anywhere on
  // this tab.
  await expect(app.screen.getByText(/^7\d$/)).toHaveCount(0)
})

test('a driver cannot switch companies', async ({ app }) => {
  await app.login('driver')
  await app.open('pages/tabbar/setting/index')
  // Waits until the screen has its content. The next check alone would also pass on a screen that
  // is not drawn yet.
  await expect(app.screen.getByText('2.4.4')).toBeVisible()
  await expect(app.screen.getByText('切换企业')).toBeHidden()
})
