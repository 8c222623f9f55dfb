/*
 * Follows expense claims through the app: a driver files the costs of a trip, approvers decide,
 * the claim is paid and then written off. The tests act through the screen and compare the outcome
 * with app.world, which holds the stored records. Many of them lose or delay a reply after the
 * request went out, because a repeated tap must not decide, save or pay twice. The helpers between
 * the tests find a claim, the open sheet or a cost line anew whenever they are called.
 */
import { ago } from '../backend/clock'
import { assign } from '../src/utils/fields'
import {
  answer,
  answerOf,
  type App,
  ask,
  button,
  expect,
  field,
  hold,
  loseReply,
  photo,
  rows,
  says,
  tap,
  test,
} from './app'

/* Expense claims, from the costs of a trip until they are paid and written off. */

test('a claim or a record gets a trip of this week or the last', async ({ app }) => {
  const [claimed, other] = ['908', '911'].map(id => app.world.waybills.find(waybill => waybill.id === id)!)
  const now = new Date()
  // Counts the days since Monday: Sunday's 0 becomes 6 and Wednesday's 3 becomes 2. A bare date is
  // read as midnight UTC, so getUTCDay fits it in whatever time zone the test runs.
  const weekday = (new Date(ago(now, {}).slice(0, 10)).getUTCDay() + 6) % 7
  claimed.dispatcheTime = ago(now, {})
  // Lands on the Saturday of last week whatever day it is: two days back from a Monday, four from
  // a Wednesday. A fixed number of days could fall into this week.
  other.dispatcheTime = ago(now, { days: weekday + 2 })
  // The list is asked for vehicle 601, so the second trip has to belong to it as well.
  other.vehicleId = '601'

  await ask(app, 'pageA/pages/pressToReportList/index', { vehicleId: '601' }, 'carrier')
  await expect(rows(app).first()).toContainText(claimed.code)
  await expect(rows(app).first()).toContainText('渝A5J861')
  await app.screen.getByRole('tab', { name: '上周' }).tap()
  await expect(rows(app).filter({ hasText: claimed.code })).toHaveCount(0)
  await rows(app).filter({ hasText: other.code }).tap()
  expect(await answerOf(app)).toMatchObject({ id: '911', code: other.code, vehicleId: '601' })
})

const list = 'pageA/pages/pressToReportRecord/index'
const detail = 'pageA/pages/reportDetail/index'
const secondApprover = '13800000014'
/**
 * The exclamation mark just quiets the type check. After a claim was deleted this gives undefined,
 * which the deletion test relies on.
 */
const claimOf = (app: App, id: string) => app.world.finishChecks.find(claim => claim.id === id)!
const sheet = (app: App) => app.screen.getByRole('dialog')

// Three claims wait at first. One is approved and one sent back, which leaves the 1 on the badge
// at the end of the first approver's turn.
test('two approvers decide claim after claim in turn; a decision whose reply was lost counts once', async ({ app }) => {
  await app.login('carrier')
  await app.open('pages/tabbar/workBench/index')
  const badge = app.screen.getByRole('button', { name: /^报账管理/ })
  await expect(badge).toContainText('3')
  await badge.tap()
  await expect(rows(app)).toHaveCount(3)
  await rows(app).first().getByRole('button', { name: '审批' }).tap()
  await sheet(app).getByText('拒绝').tap()
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await says(app, '请输入备注')
  await sheet(app).getByRole('button', { name: '关闭' }).tap()
  // the next claim starts with an empty form
  await rows(app).nth(1).getByRole('button', { name: '审批' }).tap()
  // The refusal begun on the first claim must not carry over, or the next tap on 确定 would refuse
  // this one.
  await expect(sheet(app).getByRole('radio', { name: '通过' })).toBeChecked()
  // The request is stored but its reply doesn't arrive, so the app reports a failure and the same
  // decision is sent again.
  await loseReply(app, '**/finishCheck/audit')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await says(app, '网络连接失败')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await expect(rows(app)).toHaveCount(2)
  // agreed is 1 and not 2, so the repeated decision counted once. Status 5 still needs the second
  // approver, whose consent turns it into 3 below.
  expect(claimOf(app, '1303')).toMatchObject({ auditStatus: 5, agreed: 1 })

  await rows(app).first().tap()
  await expect(app.screen.getByText('报销单号：BZ1302')).toBeVisible()
  await tap(app, '审批')
  // With the sheet open a swipe must not change the claim, or the decision would go to another one
  // than the approver has read.
  await app.swipe([300, 300], [100, 300])
  await expect(app.screen.getByText('报销单号：BZ1302')).toBeVisible()
  await sheet(app).getByText('驳回').tap()
  await sheet(app).getByLabel('备注').fill('缺发票')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  // A decision made on the detail screen moves on to the next waiting claim.
  await expect(app.screen.getByText('报销单号：BZ1310')).toBeVisible()
  expect(claimOf(app, '1302').auditStatus).toBe(6)
  // Closes the detail and then the list, back to the workbench, where the badge is looked up again
  // and has to show the new count.
  await app.close()
  await app.close()
  await expect(badge).toContainText('1')

  await app.login(secondApprover)
  await app.open(list)
  await rows(app).filter({ hasText: 'BZ1303' }).getByRole('button', { name: '审批' }).tap()
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await expect(rows(app).filter({ hasText: 'BZ1303' })).toHaveCount(0)
  expect(claimOf(app, '1303')).toMatchObject({ auditStatus: 3, verificationStatus: 0 })
})

test('a late reply to a decision does not touch the next claim and its open sheet', async ({ app }) => {
  await app.login('carrier')
  await app.open(detail, { params: { myStatus: '2', id: '1302' } })
  let goOn = () => {}
  // The function given to the promise runs at once, so goOn is the real resolve from here on. The
  // empty function above just gives the variable a value to start with.
  const answered = new Promise<void>(resolve => (goOn = resolve))
  // Holds back the first decision until goOn is called. Because of times: 1, the decision on the
  // next claim goes through without a stop.
  await app.page.route('**/finishCheck/audit', route => answered.then(() => route.continue()), { times: 1 })
  await tap(app, '审批')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  // Leaves the first claim while its decision is still on the way.
  await sheet(app).getByRole('button', { name: '关闭' }).tap()
  await expect(sheet(app)).toBeHidden()
  await app.swipe([300, 300], [100, 300])
  await expect(app.screen.getByText('报销单号：BZ1303')).toBeVisible()
  await tap(app, '审批')
  // Typed before the late reply comes in, so a reply that cleared or closed the sheet would lose
  // this text.
  await sheet(app).getByLabel('备注').fill('金额属实')
  goOn()
  await says(app, '已审核')
  // Lets the effects of the late reply finish before the sheet is used; otherwise the test could
  // pass by being faster than they are.
  await app.settled()
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await expect(app.screen.getByText('报销单号：BZ1310')).toBeVisible()
  // The remarks show which claim got which decision: the first was approved without a text, and
  // the text typed later went to 1303.
  expect(['1302', '1303'].map(id => claimOf(app, id).approvals.at(-1)!.remark)).toEqual(['', '金额属实'])
})

test('a swipe opens the next or the previous claim of the list, and does nothing at its ends', async ({ app }) => {
  await app.login('carrier')
  await app.open(detail, { params: { myStatus: '2', id: '1302' } })
  const shows = (code: string) => expect(app.screen.getByText(`报销单号：${code}`)).toBeVisible()
  await shows('BZ1302')
  // Neither swipe may turn the page: the first is 70 wide, the second 200 wide but 60 off the
  // level. With 40 off the level, the same width opens the next claim.
  await app.swipe([300, 300], [230, 300])
  await app.swipe([300, 300], [100, 360])
  await app.settled()
  await shows('BZ1302')
  await app.swipe([300, 300], [100, 340])
  await shows('BZ1303')
  await app.settled()
  await app.swipe([100, 300], [300, 300])
  await shows('BZ1302')
  await app.settled()
  // 1302 is the first claim of the list, so going back further gives a message and leaves it on
  // the screen.
  await app.swipe([100, 300], [300, 300])
  await says(app, '没有更多数据了')
  await shows('BZ1302')
})

test('to-do items and messages open their claim or refuelling', async ({ app }) => {
  await app.login('carrier')
  const messages = app.page.getByRole('navigation').getByRole('button', { name: '消息' })
  await messages.tap()
  await rows(app).filter({ hasText: 'BZ1303' }).tap()
  await expect(app.screen.getByText('报销单号：BZ1303')).toBeVisible()
  await expect(button(app, '审批')).toBeVisible()
  await app.close()
  await app.screen.getByRole('tab', { name: '消息' }).tap()
  await rows(app).filter({ hasText: '加油登记' }).tap()
  await expect(app.screen.getByRole('heading', { name: '加油详情' })).toBeVisible()
  await expect(app.screen.getByText(app.world.refuels.find(({ id }) => id === '3702')!.code)).toBeVisible()

  await app.login('driver')
  await messages.tap()
  await app.screen.getByRole('tab', { name: '消息' }).tap()
  await expect(rows(app).first()).toBeVisible()
  await rows(app).last().scrollIntoViewIfNeeded()
  await rows(app).filter({ hasText: '报账单已驳回' }).tap()
  await expect(button(app, '修改')).toBeVisible()
})

test('the write-off of a paid claim can be undone; the author withdraws and deletes a claim', async ({ app }) => {
  await app.login('carrier')
  await app.open(detail, { params: { id: '1311' } })
  await tap(app, '核销')
  await answer(app, '是')
  await says(app, '已核销')
  await tap(app, '反核销')
  await answer(app, '是')
  await says(app, '已反核销')
  await expect(button(app, '核销')).toBeVisible()
  // Undoing a write-off adds an entry of type 2 and keeps the one of type 1, so the history of the
  // claim stays complete.
  expect(claimOf(app, '1311').verificationInfos.map(({ type }) => type)).toEqual([1, 2])

  await app.login('driver')
  await app.open(list)
  // Looks for the row afresh at every use, so it follows the claim from its withdrawal until the
  // row is gone.
  const row = rows(app).filter({ hasText: 'BZ1302' })
  await row.getByRole('button', { name: '撤回' }).tap()
  await answer(app, '是')
  await expect(row).toContainText('待提交')
  await expect(row.getByRole('button', { name: '修改' })).toBeVisible()
  await row.tap()
  await tap(app, '删除')
  // the detail and the list name the claim in different fields
  const deletes = async (field: string) => {
    // The wait starts before the answer is tapped, as the request could otherwise be gone before
    // anyone listens. It is awaited after the tap, since waiting here would block the test.
    const sent = app.page.waitForRequest('**/finishCheck/delete')
    await answer(app, '是')
    // Looks into the body of the form for the name of its field. The closing quote keeps id from
    // matching ids.
    expect((await sent).postData()).toContain(`name="${field}"\r\n`)
  }
  await deletes('ids')
  await expect(rows(app).first()).toBeVisible()
  await expect(row).toHaveCount(0)
  expect(claimOf(app, '1302')).toBeUndefined()
  await hold(app, rows(app).filter({ hasText: 'BZ1307' }))
  await deletes('id')
  await says(app, '删除成功')
  expect(claimOf(app, '1307')).toBeUndefined()
})

/**
 * Cost lines count from 1. The name matches as a part of the text, so 费用明细1 would also find
 * 费用明细10: this serves claims of fewer than ten lines.
 */
const cost = (app: App, n: number) => app.screen.getByRole('region', { name: `费用明细${n}` })
async function fillCost(app: App, n: number, name: string, amount: string) {
  await cost(app, n)
    .getByRole('button', { name: /^费用名称/ })
    .tap()
  // The exact name keeps out options that merely contain it.
  await app.screen.getByRole('dialog').getByRole('button', { name, exact: true }).tap()
  await cost(app, n).getByLabel('费用金额').fill(amount)
  await cost(app, n)
    .getByRole('button', { name: /^发生时间/ })
    .tap()
  // Takes the time that the picker offers, without turning it.
  await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
}

test('a driver claims the costs of a signed trip once, even if the reply is lost and a sum corrected after it', async ({
  app,
}) => {
  const before = app.world.finishChecks.length
  await app.login('driver')
  await app.open('pageA/pages/transport/transportList', { dispatchStatus: '5' })
  const trip = rows(app).filter({ hasText: '费用报销' })
  await trip.first().getByRole('button', { name: '费用报销' }).tap()
  await expect(field(app, '车号')).toHaveValue('渝A5J861')
  await expect(field(app, '司机')).toHaveValue('张建国')
  // Sent empty on purpose: the message names the first thing missing, with the number of its line.
  await tap(app, '提交')
  await says(app, '请选择费用明细1的费用名称')
  await fillCost(app, 1, '过路费', '12.345')
  // The third decimal is cut off, not rounded up to 12.35.
  await expect(cost(app, 1).getByLabel('费用金额')).toHaveValue('12.34')
  await photo(app, '点击上传', 'transport-certificate.jpg')
  await tap(app, '增加')
  await tap(app, '提交')
  await says(app, '请选择费用明细2的费用名称')
  // An amount may start with the point; it is stored as 0.5.
  await fillCost(app, 2, '停车费', '.5')

  await loseReply(app, '**/finishCheck/add')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  // The claim with 0.5 is already stored at this point, while the screen shows 20. The second try
  // must neither add another claim nor change the first, and it has to tell the driver so.
  await cost(app, 2).getByLabel('费用金额').fill('20')
  await tap(app, '提交')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功!')
  // Gives the form time to close after its message, which leads back to the list of trips.
  await app.wait(2000)
  await expect(trip.first()).toBeVisible()
  expect(app.world.finishChecks).toHaveLength(before + 1)
  // New claims stand at the front of the list, so the first one is the claim just filed.
  const [claim] = app.world.finishChecks
  expect(claim).toMatchObject({ finishType: 1, auditStatus: 2, vehicleId: '601', driverId: '4001' })
  // The photo was added while there was one line, and it stays with that line: one file for the
  // first, none for the second.
  expect(claim.detailList.map(({ amount, detailFileList }) => [amount, detailFileList.length])).toEqual([
    ['12.34', 1],
    ['0.5', 0],
  ])
  await button(app, '报账详情').first().tap()
  await expect(app.screen.getByText(`报销单号：${claim.code}`)).toBeVisible()
})

test('the author changes a claim that was sent back, and the other fields keep their values', async ({ app }) => {
  await app.login('driver')
  await app.open(detail, { params: { id: '1308' } })
  await tap(app, '修改')
  await expect(field(app, '司机')).toHaveValue('张建国')
  // tapping into the field and out again keeps the choice
  await field(app, '司机').tap()
  await field(app, '备注').fill('已补发票')
  // The change is stored but its reply is lost, so the form sends the same change once more.
  await loseReply(app, '**/finishCheck/update')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  // the decision of an approver in the meantime stays
  assign(claimOf(app, '1308'), { auditStatus: 5, agreed: 1 })
  await tap(app, '提交')
  await says(app, '修改成功!')
  await app.wait(2000)
  await expect(app.screen.getByText('审批中', { exact: true })).toBeVisible()
  // The repeated change must not put the claim back to the start of its approval: status 5 and the
  // one consent outlive it.
  expect(claimOf(app, '1308')).toMatchObject({ auditStatus: 5, agreed: 1, driverId: '4001', remark: '已补发票' })
  // The photo still has its stored id, so saving the claim didn't replace it.
  expect(claimOf(app, '1308').detailList[0].detailFileList[0].id).toBe('13089')
})

test('lists that are refused stop no stored claim, and a new one waits for the vehicle of its driver', async ({
  app,
}) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  // The requests for the dictionaries fail. A stored claim already has its values, so it can be
  // saved without these lists.
  await app.page.route('**/dict/**', route => route.abort())
  await app.login('driver')
  await app.open('pageA/pages/pressToReport/index', { id: '1308', type: 'update' })
  await field(app, '备注').fill('已补发票')
  await tap(app, '提交')
  await says(app, '修改成功!')

  await app.page.unrouteAll()
  await app.page.route('**/boundVehicle', route => route.abort())
  await app.open('pageA/pages/pressToReport/index')
  await app.screen.getByRole('radio', { name: '其他报销' }).tap()
  await fillCost(app, 1, '过路费', '12')
  await tap(app, '提交')
  // The claim isn't sent while the vehicle is unknown because of a failed request. Once the route
  // is lifted, the next tap fetches it, and the claim has vehicle 601.
  await says(app, '网络连接失败')
  await app.page.unrouteAll()
  await tap(app, '提交')
  await says(app, '添加成功!')
  expect(app.world.finishChecks[0]).toMatchObject({ vehicleId: '601', driverId: '4001' })

  // one who may not read it claims without
  await app.page.route('**/boundVehicle', route => route.fulfill({ json: { code: 500, desc: '没有权限' } }))
  await app.open('pageA/pages/pressToReport/index')
  await app.screen.getByRole('radio', { name: '其他报销' }).tap()
  await fillCost(app, 1, '停车费', '5')
  await tap(app, '提交')
  await says(app, '添加成功!')
  // A refusal is an answer, unlike the broken connection above, so a retry would bring nothing new
  // and the claim is saved with an empty vehicleId.
  expect(app.world.finishChecks[0]).toMatchObject({ vehicleId: '', driverId: '4001' })
})

test('an approved claim is paid once, in two lines that add up to the cent', async ({ app }) => {
  await app.login('carrier')
  await app.open(detail, { params: { id: '1306' } })
  await tap(app, '付款')
  // Payment lines count from 1 here, as in the messages, while nth starts at 0.
  const line = (n: number) => app.screen.getByRole('region', { name: /^付款/ }).nth(n - 1)
  // The label is matched at the start of the button's name, so the value shown behind it doesn't
  // matter. Where a pattern fits several options, the first one is taken.
  async function choose(n: number, label: string, name: string | RegExp) {
    await line(n)
      .getByRole('button', { name: new RegExp(`^${label}`) })
      .tap()
    await app.screen.getByRole('dialog').getByRole('button', { name }).first().tap()
  }
  // without a way, the row offers oil cards: none of them stays under a bank transfer
  await choose(1, '付款账户名', /\d{6}/)
  await choose(1, '付款方式', '银行现汇')
  await tap(app, '提交')
  await says(app, '请输入第1个付款的付款账户名')
  await choose(1, '付款账户名', '长江商业银行江北支行')
  await expect(line(1).getByText('6217000120030004455')).toBeVisible()
  // Changing the way has to drop the bank account as well, since it can't stand for an oil card;
  // the message below asks for an account again.
  await choose(1, '付款方式', '加油卡')
  await tap(app, '提交')
  await says(app, '请输入第1个付款的付款账户名')
  await choose(1, '付款账户名', /\d{6}/)
  await line(1).getByLabel('付款金额（元）').fill('300.1')
  await tap(app, '添加')
  await choose(2, '付款方式', '银行承兑')
  await choose(2, '付款账户名', '重庆银行渝北支行')
  // 300.1 + 16.3 makes 316.4, ten cents short of 316.50, so the claim isn't paid. With 16.4 the
  // sum is exact.
  await line(2).getByLabel('付款金额（元）').fill('16.3')
  await tap(app, '提交')
  await says(app, '总付款金额必须等于316.50')
  await line(2).getByLabel('付款金额（元）').fill('16.4')
  await field(app, '付款人').fill('吕')
  await app.wait(100)
  await app.screen.getByRole('button', { name: '吕佳' }).tap()
  // Starts waiting before the tap that opens the file chooser, which could otherwise come up
  // unnoticed.
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, '点击上传')
  await (await chooser).setFiles(['transport-certificate', 'vehicle-license'].map(name => `tests/samples/${name}.jpg`))
  await expect(button(app, '查看照片')).toHaveCount(2)

  // The payment is stored although the app reports a failure. The second tap has to find it there
  // and not pay again.
  await loseReply(app, '**/finishCheck/pay')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  await tap(app, '提交')
  await says(app, '提交成功!')
  await app.wait(2000)
  await expect(button(app, '核销')).toBeVisible()
  await expect(app.screen.getByText('付款人：吕佳')).toBeVisible()
  // Two items and no more, with the amounts as typed, so neither the retry nor the sum has altered
  // them. Both photos are stored in one text, divided by a comma.
  expect(claimOf(app, '1306').payment!.payItems.map(({ expend }) => expend)).toEqual(['300.1', '16.4'])
  expect(claimOf(app, '1306').payment!.payFileUrl.split(',')).toHaveLength(2)
})
