/*
 * Follows receipts through their states in `app.world`: 1 waits for recovery, 2 for mailing, 3 for
 * reception and 4 for handing out, and a revocation goes one state back. The tests act as carrier
 * or shipper, register or revoke through the screens, and compare the states with the tabs and
 * buttons on display. Several of them lose a reply or change a record behind an open screen,
 * because a repeated or outdated request must not move a receipt twice. Helpers read the records
 * at the moment of the call, so ids needed later are taken before the step that changes them.
 */
import {
  answer,
  type App,
  button,
  expect,
  field,
  loseReply,
  photo,
  pick,
  rows,
  says,
  tab,
  takePoint,
  tap,
  test,
} from './app'

/* Paper receipts, from the driver to the shipper. */

const list = 'reservationQueue/pages/receipt_management/index'
const detail = 'reservationQueue/pages/receipt_management/detail'

/**
 * Waits after the tap, so that the next counts and ticks meet the rows of the new tab and not
 * those of the old one.
 */
async function turnTo(app: App, name: string) {
  await tab(app, name).tap()
  await app.settled()
}
const tick = (app: App, n: number) => rows(app).nth(n).getByRole('checkbox').tap()
const tickAll = (app: App) => app.screen.getByRole('checkbox', { name: '全选' }).tap()
/**
 * Searches by the receipt's id, which differs from that of its waybill: receipt 1909 belongs to
 * waybill 909. The result is the record itself, so a test that writes to it changes the world.
 */
const receiptOf = (app: App, id: string) => app.world.waybills.find(({ receipt }) => receipt?.id === id)!.receipt!
/** The carrier's receipts in this state, in the order of the list. */
function carrierReceipts(app: App, status: number) {
  // A waybill names only its order, so the carrier's waybills are found through the orders of
  // company 2001.
  const orders = app.world.orders.filter(({ carryCompanyId }) => carryCompanyId === '2001').map(({ id }) => id)
  // The filter lets through only waybills that have a receipt, which makes the `!` in the last
  // step hold. It also returns a new array, so sorting it, latest arrival first, leaves the order
  // in the world alone.
  return app.world.waybills
    .filter(({ orderId, receipt }) => receipt?.status === status && orders.includes(orderId))
    .sort((a, b) => b.realArrivalDate!.localeCompare(a.realArrivalDate!))
    .map(({ receipt }) => receipt!.id)
}
const states = (app: App, ...ids: string[]) => ids.map(id => receiptOf(app, id).status)
/** Takes the time that the wheels show. */
async function takeNow(app: App, label: string) {
  await pick(app, label).tap()
  await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
}
/** Saves a form, which leads back to the screen below. */
async function save(app: App, said: string) {
  await tap(app, '确定')
  await says(app, said)
  await app.wait(3000)
  await app.settled()
}

test('receipts travel from the driver to the shipper, in a batch and one by one', async ({ app }) => {
  await app.login('carrier')
  await app.open('pages/tabbar/workBench/index')
  await tap(app, '回单管理')
  // Taken before the batch: afterwards these two have status 2 and the helper would return other
  // ids.
  const ids = carrierReceipts(app, 1).slice(0, 2)
  await expect(tab(app, '待回收')).toHaveText(`待回收${carrierReceipts(app, 1).length}`)
  await turnTo(app, '待回收')
  await expect(rows(app)).toHaveCount(6)
  // The first tap starts the selection, the second acts on the ticked rows. None is ticked yet,
  // hence the message.
  await tap(app, '批量回收')
  await tap(app, '批量回收')
  await says(app, '请选择回单')
  for (const n of [1, 0]) await tick(app, n)
  await tap(app, '批量回收')
  await tap(app, '确定')
  await says(app, '请选择登记时间')
  await takeNow(app, '回收时间')
  await field(app, '单据数量').fill('3')
  for (const file of ['transport-certificate.jpg', 'vehicle-license.jpg']) await photo(app, '点击上传', file)
  await expect(button(app, '点击上传')).toBeHidden()
  await save(app, '回收成功')
  expect(states(app, ...ids)).toEqual([2, 2])
  await expect(tab(app, '待寄出')).toHaveText(`待寄出${carrierReceipts(app, 2).length}`)
  // the ticks are gone
  await expect(app.screen.getByRole('checkbox', { checked: true })).toHaveCount(0)

  await turnTo(app, '待寄出')
  // The button in the row registers this receipt alone. It has to be the first of the batch, as
  // the check of `ids[0]` shows after the mailing.
  await rows(app).first().getByRole('button', { name: '邮寄登记' }).tap()
  await takeNow(app, '邮寄时间')
  await pick(app, '快递公司').tap()
  await tap(app, '山城快递')
  await field(app, '快递单号').fill('SC7788')
  await button(app, '常用地址').first().tap()
  await rows(app).first().tap()
  await expect(field(app, '邮寄人')).toHaveValue('吕佳')
  await field(app, '收件人').fill('李文静')
  // Sender and recipient have fields with the same label: `first` is the sender's, `last` the
  // recipient's. The landline number is refused before the missing address is noticed.
  await field(app, '联系电话').first().fill('023-6777')
  await tap(app, '确定')
  await says(app, '寄件人手机号码输入有误！')
  await field(app, '联系电话').first().fill('13800000014')
  await field(app, '联系电话').last().fill('13800000001')
  await tap(app, '确定')
  await says(app, '请输入收件地址')
  await pick(app, '收件地址').tap()
  await takePoint(app, '金龙路加油站')
  await save(app, '已寄出')
  expect(receiptOf(app, ids[0])).toMatchObject({ status: 3 })

  await app.login('shipper')
  await app.open(list)
  await turnTo(app, '待接收')
  await rows(app).first().click()
  await expect(app.screen.getByText(/收件人 李文静 13800000001.*金龙路/)).toBeVisible()
  await expect(app.screen.getByText('单据数量：3')).toBeVisible()
  await expect(button(app, '撤销登记')).toBeHidden()
  await tap(app, '快递跟踪')
  await expect(app.screen.frameLocator('iframe').getByText('SC7788')).toBeVisible()
  await app.close()
  for (const [step, said] of [
    ['接收登记', '接收成功'],
    ['发放登记', '发放成功'],
  ]) {
    await tap(app, step)
    // The label of the time field follows from the button: 接收登记 becomes 接收时间, and 发放登记 becomes
    // 发放时间.
    await takeNow(app, step.replace('登记', '时间'))
    await save(app, said)
  }
  await expect(app.screen.getByText('已完成')).toBeVisible()
  await tab(app, '电子回单').tap()
  await expect(button(app, '查看照片')).toHaveCount(2)
  await app.close()
  await expect(app.screen.getByText('待接收', { exact: true })).toBeVisible()
  await expect(rows(app)).toHaveCount(2)
})

test('a revocation takes back one registration, even if its reply is lost and other receipts are ticked by then', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open(list)
  await turnTo(app, '待发放')
  await expect(button(app, '批量发放')).toBeVisible()
  await tap(app, '批量撤销')
  // These ticks are left behind on purpose. If they survived the change of tab, receipt 1922 would
  // be revoked along with the one ticked there.
  await tickAll(app)
  // the other tab starts without ticks
  await turnTo(app, '待接收')
  await tap(app, '批量撤销')
  await tick(app, 0)
  await loseReply(app, '**/receipt/revocation')
  await tap(app, '批量撤销')
  await answer(app, '是')
  await says(app, '网络连接失败')
  // Receipt 1920 has gone from 3 to 2 although the reply was lost. 1921 was not ticked and keeps
  // 3, and 1922 from the other tab keeps 4.
  expect(states(app, '1920', '1921', '1922')).toEqual([2, 3, 4])

  await tickAll(app)
  await tap(app, '批量撤销')
  await answer(app, '是')
  await says(app, '已撤销登记')
  // The second try covers both receipts, but 1920 has been revoked already and must not drop to 1.
  // Only 1921 moves from 3 to 2, and the single step left on 1920 confirms it.
  expect(states(app, '1920', '1921')).toEqual([2, 2])
  expect(receiptOf(app, '1920').steps).toHaveLength(1)
  await expect(app.screen.getByText('暂无回单')).toBeVisible()

  // the screen is out of date, and offers no further revocation
  await app.open(detail, { id: '1921' })
  await expect(button(app, '撤销登记')).toBeEnabled()
  // Aborts the reading that follows the revocation: the handler sets up the abort only when the
  // revocation is on its way, then hands the request on with `fallback`. The registration is thus
  // taken back while the screen cannot learn of it.
  await app.page.route(
    '**/receipt/revocation',
    async route => {
      await app.page.route('**/receipt/detail', reading => reading.abort(), { times: 1 })
      await route.fallback()
    },
    { times: 1 },
  )
  await tap(app, '撤销登记')
  await answer(app, '是')
  // The old detail is still displayed, so its button has to be disabled, or a second tap would
  // revoke one step more. After the retry the receipt is at 1 and can be recovered again.
  await expect(button(app, '撤销登记')).toBeDisabled()
  await app.screen.getByText('加载失败，点击重试').tap()
  await expect(button(app, '回收登记')).toBeVisible()
  expect(states(app, '1921')).toEqual([1])
})

test('a revocation does not take back a later registration of a colleague', async ({ app }) => {
  await app.login('carrier')
  await app.openAll([[list], [detail, { id: '1921' }]])
  await expect(button(app, '撤销登记')).toBeEnabled()
  const receipt = receiptOf(app, '1921')
  // The colleague's registration is written straight into the record while the open screen still
  // shows state 3. The revocation was meant for the earlier step, so it has to leave both the
  // state and the new step alone.
  receipt.status = 4
  receipt.steps.push({ receiveOptTime: '2026-12-20 10:00:00' })
  await tap(app, '撤销登记')
  await answer(app, '是')
  await says(app, '信息已有变动，请查看最新内容')
  await expect(app.screen.getByText('待发放')).toBeVisible()
  expect(states(app, '1921')).toEqual([4])
})

test('a batch is registered as a whole, or the form stays and names the waybill that prevents it', async ({ app }) => {
  await app.login('carrier')
  await app.openAll([[list], ['reservationQueue/pages/recovery_registration/index', { ids: '1908,1909' }]])
  await takeNow(app, '回收时间')
  await field(app, '磅单号').fill('BD7')
  const { code, receipt } = app.world.waybills.find(({ id }) => id === '909')!
  // Moves one of the two receipts on behind the open form. The whole batch has to be refused: 1908
  // stays at 1 although it could be registered by itself.
  receipt!.status = 2
  await tap(app, '确定')
  await says(app, `运单${code}的回单状态已变更，请刷新后重试`)
  await expect(field(app, '磅单号')).toHaveValue('BD7')
  expect(states(app, '1908', '1909')).toEqual([1, 2])

  receipt!.status = 1
  // The first confirmation registers both receipts but its reply is lost. The second has to end in
  // success and not complain that they are no longer at 1.
  await loseReply(app, '**/receipt/recycle')
  await tap(app, '确定')
  await says(app, '网络连接失败')
  await save(app, '回收成功')
  expect(states(app, '1908', '1909')).toEqual([2, 2])
  await expect(tab(app, '待回收')).toHaveText(`待回收${carrierReceipts(app, 1).length}`)
})

test('a waybill whose receipt has been recovered offers that again only after a revocation', async ({ app }) => {
  await app.login('carrier')
  // The waybill's screen lies below the receipt's and is opened first. After the registration it
  // comes back into view and has to offer what fits the new state.
  await app.openAll([
    ['pageA/pages/transport/schedulingDetails', { dispatchID: '909' }],
    [detail, { id: '1909' }],
  ])
  await tap(app, '回收登记')
  await takeNow(app, '回收时间')
  await save(app, '回收成功')
  await expect(app.screen.getByText('待寄出')).toBeVisible()
  await app.close()
  await expect(button(app, '撤销业务审核')).toBeVisible()
  await expect(button(app, '回收登记')).toBeHidden()

  await app.openAll([
    ['pageA/pages/transport/schedulingDetails', { dispatchID: '909' }],
    [detail, { id: '1909' }],
  ])
  await tap(app, '撤销登记')
  await answer(app, '是')
  await expect(app.screen.getByText('待回收')).toBeVisible()
  await app.close()
  await expect(button(app, '回收登记')).toBeVisible()
})

test('a message opens a mailed receipt for the shipper, who can urge the carrier to send a missing one', async ({
  app,
}) => {
  await app.login('shipper')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).tap()
  await tab(app, '消息').tap()
  await app.screen.getByText('回单待接收').tap()
  await expect(button(app, '接收登记')).toBeVisible()

  await app.open(list)
  await rows(app).first().getByRole('button', { name: '催促回单' }).tap()
  await expect(
    app.screen.getByText(/^四川省 成都市的订单（DD\d+），尚未接收到.*蓉通.*（王海波 13800000003）$/),
  ).toBeVisible()
  await field(app, '催收人电话').fill('02367777777')
  await tap(app, '确定')
  await says(app, '手机号码输入有误！')
  await field(app, '催收人电话').fill('13800000003')
  // The wait starts before the form is saved, or the request could pass unseen. It is not awaited
  // here, because the request is sent only by the next line.
  const sent = app.page.waitForRequest('**/receipt/urge')
  await save(app, '已发送催促回单信息')
  // In a multipart body a blank line separates a field's name from its value, so this text matches
  // only if `mobile` holds exactly this number.
  expect((await sent).postData()).toContain('name="mobile"\r\n\r\n13800000003\r\n')
  await expect(rows(app).first()).toBeVisible()
})
