/*
 * Acts on the fuel price pages as platform user, second approver and driver, and checks both what
 * the screen shows and what app.world holds afterwards. An application goes from a price list to
 * the list of applications, through two approvals, and from there into the price a driver is
 * charged. The local helpers find a row by the texts it contains and press a button inside it. The
 * code and id of a new application are read from app.world, as they aren't known beforehand.
 */
import { answer, type App, button, expect, field, hold, loseReply, pick, rows, says, tap, test } from './app'

/* Fuel prices at the skid-mounted stations, and the applications to change them. */

const folder = 'platform/pages'
const second = '13800000018'
/**
 * Each text narrows the rows further, so a match contains every one of them. They match as
 * substrings: '0#柴油' also finds '-10#柴油'.
 */
const row = (app: App, ...texts: string[]) => texts.reduce((all, hasText) => all.filter({ hasText }), rows(app))
const sheet = (app: App) => app.screen.getByRole('dialog')
const decide = (app: App) => sheet(app).getByRole('button', { name: '确定' }).tap()
/**
 * exact is needed because '审批' is also part of '发起审批'.
 */
const take = (app: App, text: string, action: string) =>
  row(app, text).getByRole('button', { name: action, exact: true }).tap()

test('a new price is applied for once, sent back, changed and passed by two approvers, and the next refuelling costs it', async ({
  app,
}) => {
  const before = app.world.priceAdjustments.length
  await app.login('platform')
  await app.openAll([[`${folder}/siteOilPrice/index`]])
  // A locator searches anew at each use, so this one still serves near the end of the test, under
  // another login.
  const petrol = row(app, '寸滩撬装加油站', '92#汽油')
  await expect(petrol).toContainText('--元/升')
  await petrol.getByRole('button', { name: '申请调价' }).tap()
  await expect(app.screen.getByRole('radio', { name: '站点调价' })).toBeChecked()
  await expect(pick(app, '站点名称')).toContainText('寸滩撬装加油站')
  await expect(pick(app, '油品名称')).toContainText('92#汽油')
  await expect(field(app, '当前国标价')).toHaveValue('8.42')
  await expect(button(app, '保存')).toBeDisabled()
  // The third decimal is cut off, not rounded: 7.869 is stored as 7.86.
  await field(app, 'Dravik价(元/升)').fill('7.869')
  // The application is stored although its reply gets lost. The second press must therefore end
  // with that one record, at 7.86 and not 7.88.
  await loseReply(app, '**/adjustment/apply/add')
  await tap(app, '保存')
  await says(app, '网络连接失败')
  await field(app, 'Dravik价(元/升)').fill('7.88')
  await tap(app, '保存')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功')
  await app.wait(2000)
  await expect(petrol).toBeVisible()
  expect(app.world.priceAdjustments).toHaveLength(before + 1)
  // New applications stand at the front of this list.
  const [adjustment] = app.world.priceAdjustments
  expect(adjustment).toMatchObject({ auditStatus: 1, price: '7.86', useObject: '寸滩撬装加油站' })

  const { code, id } = adjustment
  await app.open(`${folder}/priceApplication/index`)
  await take(app, code, '发起审批')
  await answer(app, '是')
  await says(app, '成功')
  await take(app, code, '审批')
  await sheet(app).getByText('驳回').tap()
  // A rejection without a remark is refused and the dialog stays open, so the remark can still be
  // filled in.
  await decide(app)
  await says(app, '请输入备注')
  await sheet(app).getByLabel('备注').fill('高于市场价')
  await decide(app)
  await expect(row(app, code)).toContainText('已驳回')
  await take(app, code, '修改')
  await expect(field(app, 'Dravik价(元/升)')).toHaveValue('7.86')
  await field(app, 'Dravik价(元/升)').fill('7.8')
  await tap(app, '保存')
  await says(app, '修改成功')
  await app.wait(2000)
  await row(app, code).tap()
  await expect(app.screen.getByText('高于市场价')).toBeVisible()
  await tap(app, '发起审批')
  await answer(app, '是')
  await expect(app.screen.getByText('待审批')).toBeVisible()
  await tap(app, '审批')
  // An approval needs no remark. After the first of the two the state is still '审核中'.
  await decide(app)
  await says(app, '已审核')
  await expect(app.screen.getByText('审核中')).toBeVisible()

  await app.login(second)
  // The list lies below the detail page, so closing the detail shows whether the list picks up the
  // new price by itself.
  await app.openAll([[`${folder}/siteOilPrice/index`], ['pageA/pages/examine/detail', { id, busType: 6 }]])
  await tap(app, '审批')
  await decide(app)
  await says(app, '已审批')
  await app.close()
  await expect(petrol).toContainText('7.8元/升')

  await app.login('driver')
  await app.open('reservationQueue/pages/driver_refuelingRegistration/first')
  await app.screen.getByRole('tab', { name: 'Dravik加油' }).tap()
  await pick(app, '油品').tap()
  await tap(app, '92#汽油')
  await tap(app, '请选择加油站')
  await row(app, '寸滩撬装加油站').tap()
  await expect(field(app, '单价')).toHaveValue('7.8')
})

test("a company's price ends when its approval is taken back; another kind of price needs another object", async ({
  app,
}) => {
  await app.login(second)
  await app.open(`${folder}/userOilPrice/index`)
  // Without hasNotText the row for '-10#柴油' would match as well.
  const diesel = row(app, '蓉通危化品物流有限公司', '0#柴油').filter({ hasNotText: '-10#' })
  await expect(diesel).toContainText('6.85')
  await diesel.getByRole('button', { name: '申请调价' }).tap()
  await expect(pick(app, '用户名称')).toContainText('蓉通危化品物流有限公司')
  await field(app, 'Dravik价(元/升)').fill('6.8')
  await app.screen.getByRole('radio', { name: '限定数量' }).tap()
  await field(app, '数量(升)').fill('5000')
  await expect(button(app, '保存')).toBeEnabled()
  // The company isn't carried over as the object of a station price: saving is blocked until a
  // station has been chosen.
  await app.screen.getByRole('radio', { name: '站点调价' }).tap()
  await expect(button(app, '保存')).toBeDisabled()
  await pick(app, '站点名称').tap()
  await tap(app, '涪陵龙桥撬装加油站')
  await expect(field(app, '当前国标价')).toHaveValue('7.35')
  await expect(sheet(app)).toBeHidden()
  await expect(button(app, '保存')).toBeEnabled()

  await app.open(`${folder}/priceApplication/index`)
  await app.screen.getByRole('tab', { name: '已通过' }).tap()
  await take(app, 'TJ5321', '撤销审核')
  await answer(app, '是')
  await says(app, '撤销成功')
  await expect(row(app, 'TJ5321')).toHaveCount(0)
  await app.open(`${folder}/userOilPrice/index`)
  // The one row that is left must be there first; otherwise the next check would also pass on a
  // list that is still loading.
  await expect(rows(app)).toHaveCount(1)
  await expect(diesel).toHaveCount(0)
})

test('an application can be saved only once it has loaded; a withdrawn one stays in the list', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await app.login('platform')
  // Only the first request fails, so the tap on retry gets an answer.
  await app.page.route('**/adjustment/apply/detail', route => route.abort(), { times: 1 })
  await app.open(`${folder}/priceApplication/add`, { id: '5314' })
  await expect(button(app, '保存')).toBeDisabled()
  await tap(app, '加载失败，点击重试')
  await expect(field(app, 'Dravik价(元/升)')).toHaveValue('7.05')
  await expect(button(app, '保存')).toBeEnabled()

  await app.open(`${folder}/priceApplication/index`)
  await app.screen.getByRole('tab', { name: '待审批' }).tap()
  await app.settled()
  await take(app, 'TJ5301', '撤回')
  await answer(app, '是')
  await says(app, '撤回成功')
  // The application can be submitted again, and its row is still under the tab '待审批'.
  await expect(row(app, 'TJ5301').getByRole('button', { name: '发起审批' })).toBeVisible()
  await hold(app, row(app, 'TJ5302'))
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(row(app, 'TJ5302')).toHaveCount(0)
})

test("a station's price waits for the national one; a company's price does without it", async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  const before = app.world.priceAdjustments.length
  await app.login(second)
  // There is no times limit here: the national price stays out of reach in both rounds.
  await app.page.route('**/findEffectiveData', route => route.abort())
  for (const [list, end] of [
    ['siteOilPrice', '网络连接失败'],
    ['userOilPrice', '添加成功'],
  ]) {
    await app.open(`${folder}/${list}/index`)
    await rows(app).first().getByRole('button', { name: '申请调价' }).tap()
    await field(app, 'Dravik价(元/升)').fill('6.8')
    if (list === 'userOilPrice') {
      await app.screen.getByRole('radio', { name: '限定数量' }).tap()
      await field(app, '数量(升)').fill('5000')
    }
    await app.settled()
    await tap(app, '保存')
    await says(app, end)
  }
  // Two rounds but one new record: the station's application was not stored.
  expect(app.world.priceAdjustments).toHaveLength(before + 1)
})
