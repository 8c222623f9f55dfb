/*
 * Takes applications for money through the form, the approvals and the recharge, and checks the
 * records in `app.world` after each stage. An application is written by one user, decided by
 * others whom a message leads to it, and finally booked on the card. Replies are lost at
 * submission, approval and recharge, since a repeated tap at these points must not create, approve
 * or pay twice. Other tests delay or refuse the lists of cards and issuers, to see which card the
 * form then uses.
 */
import {
  answer,
  type App,
  button,
  expect,
  field,
  hold,
  loseReply,
  option,
  photo,
  pick,
  rows,
  says,
  tap,
  test,
} from './app'

/* Money for the main oil cards is applied for, approved step by step, and put on the card. */

const list = 'pageA/pages/rechargeApplication/index'
const form = 'pageA/pages/rechargeApplication/addApplication'
/**
 * Passed to `login` in place of a role name. This user writes the application in the first test
 * and is also its second approver.
 */
const dispatcher = '13800000014'
/**
 * Despite the `!`, the result is undefined once the application is deleted, which one test checks.
 */
const applyOf = (app: App, id: string) => app.world.rechargeApplies.find(apply => apply.id === id)!
const cardOf = (app: App, id: string) => app.world.fuelCards.find(card => card.id === id)!
const sheet = (app: App) => app.screen.getByRole('dialog')
const decide = (app: App) => sheet(app).getByRole('button', { name: '确定' }).tap()
/** Waits for the success message and the screen below. */
const goOn = async (app: App) => {
  await app.wait(2000)
}

test('an application is sent back, changed, passed by two approvers and recharged: the card gets the money once', async ({
  app,
}) => {
  const before = app.world.rechargeApplies.length
  const card = cardOf(app, '3614')
  await app.login(dispatcher)
  await app.open('pages/tabbar/workBench/index')
  await tap(app, '充值申请')
  await tap(app, '新增充值申请')
  await expect(field(app, '主卡编号')).toHaveValue('1000113200018801')
  await pick(app, '发卡单位').tap()
  await sheet(app).getByRole('button', { name: '长江燃油' }).tap()
  await expect(field(app, '主卡编号')).toHaveValue(card.cardNum)
  // A lone dot can be typed but is no amount, so the form asks for one as if the field were empty.
  await field(app, '充值金额(元)').fill('.')
  await tap(app, '提交')
  await says(app, '请输入充值金额')
  // The third decimal is cut off: 1200.505 counts as 1200.50. With the card's 26800.00 this gives
  // the 28000.50 expected below.
  await field(app, '充值金额(元)').fill('1200.505')
  await expect(field(app, '充值后余额')).toHaveValue('28000.50')
  await field(app, '申请事由').fill('春运备用')
  await photo(app, '点击上传', 'transport-certificate.jpg')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await expect(button(app, '点击上传')).toHaveCount(0)

  await loseReply(app, '**/recharge/apply/submit')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  // Changed after the first try, which has already been stored. The record has to keep 春运备用, and
  // the number of applications may grow by one only.
  await field(app, '申请事由').fill('春运用油')
  await tap(app, '提交')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功!')
  await goOn(app)
  expect(app.world.rechargeApplies).toHaveLength(before + 1)
  // The newest application stands first in the array. It is kept for later checks, and its code is
  // what finds the message to the approvers.
  const [apply] = app.world.rechargeApplies
  expect(apply).toMatchObject({ auditStatus: 2, fuelCardId: '3614', applyPrice: '1200.50', remark: '春运备用' })
  expect(apply.pitureUrlLists.split(',')).toHaveLength(2)
  // Finds the row by the first amount, so it serves until the application is changed to 1000.5.
  // After that the test takes the first row instead.
  const row = rows(app).filter({ hasText: '1200.50' })
  // Approvers come in through the message that names the application's code, so this also proves
  // that each of them has been told.
  const toDecide = async (role: 'carrier' | typeof dispatcher) => {
    await app.login(role)
    await app.open('pages/tabbar/news_message/index')
    await app.screen.getByText(`油卡充值申请${apply.code}待您审批。`).tap()
    await tap(app, '审批')
  }

  await toDecide('carrier')
  // A rejection needs a remark. The approvals further down are sent without one.
  await sheet(app).getByText('驳回').tap()
  await decide(app)
  await says(app, '请输入备注')
  await sheet(app).getByLabel('备注').fill('金额偏高')
  await decide(app)
  await says(app, '已审核')
  await expect(app.screen.getByText('已驳回')).toBeVisible()
  await expect(app.screen.getByText('金额偏高')).toBeVisible()

  await app.login(dispatcher)
  await app.open(list)
  await row.getByRole('button', { name: '修改' }).tap()
  await expect(field(app, '申请事由')).toHaveValue('春运备用')
  await expect(app.screen.getByText(card.cardNum)).toBeVisible()
  await field(app, '充值金额(元)').fill('1000.5')
  await expect(field(app, '充值后余额')).toHaveValue('27800.50')
  await tap(app, '提交')
  await says(app, '修改成功!')
  await goOn(app)
  await expect(rows(app).first()).toContainText('待审批')
  // The application was changed without uploading again, and both photos have to survive that.
  expect(apply.pitureUrlLists.split(',')).toHaveLength(2)

  await toDecide('carrier')
  // The first approval counts although its reply is lost. The repeated one must not stand in for
  // the second approver: the state is still 审批中, and the other user has to decide next.
  await loseReply(app, '**/recharge/apply/deal')
  await decide(app)
  await says(app, '网络连接失败')
  await decide(app)
  await says(app, '单据已更新，请核对审批记录')
  await expect(app.screen.getByText('审批中')).toBeVisible()
  await toDecide(dispatcher)
  await decide(app)
  await says(app, '已审核')

  await tap(app, '充值')
  await tap(app, '确认充值')
  await says(app, '请选择充值时间')
  await pick(app, '充值时间').tap()
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await field(app, '充值金额(元)').fill('1000.5')
  // The money is booked before the reply is lost, and the second tap reports success without
  // booking again.
  await loseReply(app, '**/recharge/apply/recharge')
  await tap(app, '确认充值')
  await says(app, '网络连接失败')
  await tap(app, '确认充值')
  await says(app, '充值成功!')
  await goOn(app)
  await expect(app.screen.getByText('申请单号')).toBeVisible()
  // The screen has to be complete before the absence of the buttons means anything.
  await app.settled()
  for (const name of ['充值', '撤销审批', '删除']) await expect(button(app, name)).toHaveCount(0)
  // One booking gives 26800.00 + 1000.50 = 27800.50, whereas two would give 28801.00.
  expect(card.price).toBe('27800.50')
  expect(app.world.movements[0]).toMatchObject({ holderId: '3614', type: 1, price: '1000.50', balance: '27800.50' })
})

test('an approver takes a decision back with a remark; the author withdraws and deletes an application', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open(list)
  // The exact match keeps a price from fitting a longer one: '8000' does not find a row that shows
  // 18000.
  const row = (price: string) => rows(app).filter({ has: app.page.getByText(price, { exact: true }) })
  await app.screen.getByRole('tab', { name: '审批中' }).tap()
  await expect(rows(app)).toHaveCount(1)
  await tap(app, '撤销审批')
  // Taking a decision back offers no result to choose, only the remark. The application returns to
  // state 2 with no approval counted.
  await expect(sheet(app).getByText('审批结果')).toHaveCount(0)
  await sheet(app).getByLabel('备注').fill('再核对一次')
  await decide(app)
  await says(app, '已撤销审核')
  await expect(rows(app)).toHaveCount(0)
  expect(applyOf(app, '3402')).toMatchObject({ auditStatus: 2, agreed: 0 })

  await app.screen.getByRole('tab', { name: '待审批' }).tap()
  await row('20000').getByRole('button', { name: '撤回' }).tap()
  await answer(app, '是')
  await says(app, '撤回成功')
  await expect(rows(app)).toHaveCount(1)
  await hold(app, rows(app).first())
  await says(app, '只有您提交的且状态为待提交或者已拒绝可以删除')
  // The withdrawn application has moved to this tab, where its author may delete it. The long
  // press on the other one was refused.
  await app.screen.getByRole('tab', { name: '待提交' }).tap()
  await row('20000').tap()
  await tap(app, '删除')
  await answer(app, '是')
  await expect(row('8000')).toBeVisible()
  await expect(row('20000')).toHaveCount(0)
  expect(applyOf(app, '3402')).toBeUndefined()
})

test('an application from a card starts with this card, which comes back after another issuer', async ({ app }) => {
  const showsCard = (id: string) => expect(field(app, '主卡编号')).toHaveValue(cardOf(app, id).cardNum)
  await app.login('carrier')
  await app.open(form, { fuelCardId: '3616', unitId: '1502' })
  await showsCard('3616')
  // The first test gets card 3614 for 长江燃油. Here the same issuer has to bring back 3616, the card
  // that the form was opened with.
  for (const [issuer, card] of [
    ['川渝石油销售公司', '3601'],
    ['长江燃油', '3616'],
  ]) {
    await pick(app, '发卡单位').tap()
    await option(app, issuer).tap()
    await showsCard(card)
  }
  // Part of a number is not taken for a card: the first try asks to choose one, the second to
  // enter one.
  await field(app, '主卡编号').fill('9030')
  await tap(app, '提交')
  await says(app, '请选择主卡编号')
  await tap(app, '提交')
  await says(app, '请输入油卡编号')

  // a change starts with the card's present balance
  await app.open(form, { id: '3402', type: 'update' })
  await expect(field(app, '充值后余额')).toHaveValue('46800.00')
})

for (const from of ['another row', 'the empty row'])
  test(`cards that come only after a tap from ${from} are shown before any money is applied for`, async ({ app }) => {
    const before = app.world.rechargeApplies.length
    let arrive = () => {}
    // The promise hands its resolver to `arrive` at once, so a later call releases the waiting
    // requests. It then stays resolved, and further requests pass without delay.
    const slow = new Promise<void>(resolve => (arrive = resolve))
    await app.page.route('**/issuing/unit/list', route => slow.then(() => route.continue()))
    await app.login('carrier')
    await app.open(form)
    await field(app, '充值金额(元)').fill('500')
    // In this variant the lists come after a tap on the card field, before anything is submitted.
    // In the other one they come while the submission is already waiting for them.
    if (from === 'the empty row') {
      await field(app, '主卡编号').tap()
      arrive()
      await app.settled()
    }
    await tap(app, '提交')
    // Does nothing for the empty row, whose promise is already resolved.
    arrive()
    await says(app, '请确认主卡编号')
    await expect(field(app, '主卡编号')).toHaveValue(cardOf(app, '3601').cardNum)
    // The form has filled in a card that the user had not seen when submitting, so that tap must
    // not send anything. Only the second tap, with the card in view, applies for the money.
    expect(app.world.rechargeApplies).toHaveLength(before)
    await tap(app, '提交')
    await says(app, '添加成功!')
    expect(app.world.rechargeApplies[0]).toMatchObject({ fuelCardId: '3601', applyPrice: '500' })
  })

test('a card number that was typed before the issuers have come gets the money', async ({ app }) => {
  const before = app.world.rechargeApplies.length
  let arrive = () => {}
  const slow = new Promise<void>(resolve => (arrive = resolve))
  await app.page.route('**/issuing/unit/list', route => slow.then(() => route.continue()))
  await app.login('carrier')
  await app.open(form)
  await field(app, '充值金额(元)').fill('500')
  await field(app, '主卡编号').fill(cardOf(app, '3611').cardNum)
  // One tap is enough here: the typed number already says which card is meant, so no confirmation
  // is asked for. The issuer 1501 is found once the lists have come.
  await tap(app, '提交')
  arrive()
  await says(app, '添加成功!')
  expect(app.world.rechargeApplies).toHaveLength(before + 1)
  expect(app.world.rechargeApplies[0]).toMatchObject({ unitId: '1501', fuelCardId: '3611', applyPrice: '500' })
})

test('an application can be changed though its card has left the list and the issuers are refused', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  // These values are read out before the change, so they still hold the old state when the record
  // is compared at the end.
  const { unitId, fuelCardId, applyPrice } = applyOf(app, '3404')
  await app.login(dispatcher)
  // The two lists are missing in different ways: the cards come back empty, while the request for
  // the issuers fails. The card and its issuer then have to come from the application itself.
  await app.page.route('**/fuel/card/list', route => route.fulfill({ json: { code: 200, content: [] } }))
  await app.page.route('**/issuing/unit/list', route => route.abort())
  await app.open(form, { id: '3404', type: 'update' })
  await expect(app.screen.getByText(cardOf(app, fuelCardId).cardNum)).toBeVisible()
  await field(app, '申请事由').fill('下周用油')
  await tap(app, '提交')
  await says(app, '修改成功!')
  expect(applyOf(app, '3404')).toMatchObject({ unitId, fuelCardId, applyPrice, remark: '下周用油' })
})

test('an application from the page of a card goes out, though the lists of cards and issuers are refused', async ({
  app,
}) => {
  app.expect('CallFailed')
  await app.login('carrier')
  await app.open('pageA/pages/oilCardManagement/detail', { id: '3614' })
  // Set up after the card's page was opened, so that page loads undisturbed. The refusal lies in
  // the body: the HTTP status is 200, and `code` is 500.
  for (const list of ['**/fuel/card/list', '**/issuing/unit/list'])
    await app.page.route(list, route => route.fulfill({ json: { code: 500, message: '服务繁忙' } }))
  await tap(app, '更多')
  await tap(app, '申请充值')
  await field(app, '充值金额(元)').fill('500')
  await tap(app, '提交')
  await says(app, '添加成功!')
  // With both lists refused, the card and its issuer can only have come along from the card's
  // page.
  expect(app.world.rechargeApplies[0]).toMatchObject({ fuelCardId: '3614', unitId: '1502', applyPrice: '500' })
})
