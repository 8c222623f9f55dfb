/*
 * Plays the approvers and the people who hand in documents, one after another, and checks both the
 * screen and the records in `app.world`. `remit` creates a document through its form, `openCentre`
 * leads to a tab of the list, and `decide` works the sheet on the page of a document. The world
 * keeps its state when another user logs in, so a later approver finds what an earlier one
 * decided. In three of the tests the reply to a decision is lost, and what follows shows that the
 * decision counted all the same.
 */
import { answer, type App, button, expect, field, loseReply, pick, rows, says, tap, test } from './app'

/* The approval centre and the documents that are decided there. */

const detail = 'pageA/pages/examine/detail'
const secondOfCarrier = '13800000014'
const secondOfPlatform = '13800000018'
const sheet = (app: App) => app.screen.getByRole('dialog')
const steps = (app: App) => app.screen.locator('details', { hasText: '审批记录' })

/**
 * Returns as soon as the sheet is confirmed, without waiting for an outcome. Callers check the
 * message themselves, because the same steps serve for a pass, a missing remark and a lost reply.
 * An empty remark leaves the field untouched.
 */
async function decide(app: App, result = '通过', remark = '') {
  await tap(app, '审批')
  await sheet(app).getByText(result, { exact: true }).tap()
  if (remark) await sheet(app).getByLabel('备注').fill(remark)
  await sheet(app).getByRole('button', { name: '确定' }).tap()
}

/** A company reports money that it has sent to the platform. */
async function remit(app: App, price: string) {
  await app.open('reservationQueue/pages/capitalAccount/submitRemittance')
  await field(app, '汇款银行账号').fill('5003')
  // Only the first digits are typed. The pause gives the search time to offer the full account
  // number, which is tapped next.
  await app.wait(500)
  await button(app, '5003010120010006688').tap()
  await field(app, '汇款金额(元)').fill(price)
  await pick(app, '汇款时间').tap()
  await tap(app, '确定')
  await field(app, '流水号').fill('77001')
  await tap(app, '提交')
  await says(app, '已提交申请!')
}
const openCentre = async (app: App, tab: string) => {
  await app.open('pages/tabbar/my/index')
  await app.screen.getByRole('button', { name: '审批中心' }).tap()
  await tap(app, tab)
}

test('money from a company is credited once, after two approvers have confirmed it', async ({ app }) => {
  const { capital } = app.world.companyAccounts[0]
  // A known balance makes the sum at the end checkable: 100.00 + 2500.50 = 2600.50.
  capital.price = '100.00'
  await app.login('carrier')
  await remit(app, '2500.5')

  await app.login('platform')
  await app.open('pages/tabbar/my/index')
  const entry = app.screen.getByRole('button', { name: /^审批中心/ })
  // Read after the remittance was sent, so the new document is already counted and the number must
  // drop by exactly one once it is decided.
  const waiting = Number(await entry.locator('b').innerText())
  await entry.tap()
  await tap(app, '我审批的')
  // A locator is looked up again at each use, so this one serves for both approvers and for the
  // sender. The typed 2500.5 is shown with two decimals.
  const row = rows(app).filter({ hasText: '￥2500.50' })
  await row.tap()
  await expect(app.screen.getByText('交易流水号：77001')).toBeVisible()
  await decide(app)
  await says(app, '已审批')
  await expect(button(app, '审批')).toBeHidden()
  await expect(button(app, '撤销审批')).toBeHidden()
  await app.close()
  await expect(row).toHaveCount(0)
  await app.close()
  await expect(entry.locator('b')).toHaveText(String(waiting - 1))
  // One pass out of two must not move any money yet.
  expect(capital.price).toBe('100.00')

  await app.login(secondOfPlatform)
  await openCentre(app, '我审批的')
  await row.tap()
  // Has to be set up before the decision goes out. The pass reaches the world although the app
  // reports a failure, so the sheet is still open and can be confirmed again. A second credit
  // would give 5101.00 instead of 2600.50.
  await loseReply(app, '**/recharge/apply/deal')
  await decide(app)
  await says(app, '网络连接失败')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await expect(app.screen.getByText('已通过', { exact: true })).toBeVisible()
  expect(capital.price).toBe('2600.50')

  await app.login('carrier')
  await openCentre(app, '我发起的')
  await expect(row).toContainText('已通过')
})

test('the centre shows every decision at once, keeps its place, and finds documents by kind and number', async ({
  app,
}) => {
  await app.login('platform')
  await openCentre(app, '我审批的')
  const last = rows(app).filter({ hasText: '江北沥青仓储' })
  await expect(rows(app)).toHaveCount(10)
  // The list must be scrolled down before a document is opened. Otherwise the checks after `close`
  // couldn't tell a kept place from a list that starts at the top again.
  await rows(app).last().scrollIntoViewIfNeeded()
  await last.tap()
  await expect(button(app, '审批')).toBeVisible()
  await app.close()
  await expect(last).toBeInViewport()
  await last.tap()
  await decide(app, '拒绝', '资料不全')
  await says(app, '已审批')
  await app.close()
  await expect(last).toHaveCount(0)
  await expect(rows(app).last()).toBeInViewport()

  // the reply to the decision is lost
  const unsure = rows(app).filter({ hasText: 'Corvath' })
  await unsure.tap()
  await loseReply(app, '**/third/recharge/apply/deal')
  await decide(app)
  await says(app, '网络连接失败')
  // The app has only seen a failure, yet the row must be gone, so the list can't rely on the reply
  // alone.
  await app.close()
  await expect(unsure).toHaveCount(0)

  await tap(app, '流程名称')
  await tap(app, '账户充值')
  await expect(rows(app)).toHaveCount(1)
  // Going to another tab and back must keep the chosen kind, which the filter button then bears as
  // its name.
  await tap(app, '发起审批')
  await tap(app, '我审批的')
  await expect(rows(app)).toHaveCount(1)
  await expect(button(app, '账户充值')).toBeVisible()
  await tap(app, '发起人')
  await tap(app, '沈国栋')
  await expect(rows(app)).toHaveCount(0)
  await tap(app, '沈国栋')
  // Lifts the filter by person only. The kind is still set, so one row comes back and not the
  // whole list.
  await tap(app, '全部')
  await expect(rows(app)).toHaveCount(1)
  await app.screen.getByRole('searchbox').fill('CZ9')
  await app.wait(500)
  await expect(app.screen.getByText('暂无数据')).toBeVisible()

  await app.login('driver')
  await openCentre(app, '我发起的')
  await tap(app, '审批状态')
  await tap(app, '已拒绝')
  await expect(rows(app)).toHaveCount(1)
  await rows(app).tap()
  await tap(app, '删除')
  await answer(app, '是')
  await expect(app.screen.getByText('暂无数据')).toBeVisible()
})

test('two approvers decide a contract in turn, and the first one takes a pass back', async ({ app }) => {
  // Holds on to the record itself, so the check at the end sees what both approvers have done to
  // it since.
  const contract = app.world.contractApplies.find(({ id }) => id === '5401')!
  await app.login('carrier')
  await app.open(detail, { id: '5401', busType: '11' })
  await app.screen.getByText('合同及附件').tap()
  await tap(app, '点击查看')
  await expect(app.screen.locator('canvas').first()).toBeVisible()
  await app.close()
  await decide(app)
  await says(app, '已审批')
  await expect(app.screen.getByText('审批中', { exact: true })).toBeVisible()
  await expect(button(app, '审批')).toBeHidden()
  await tap(app, '撤销审批')
  await answer(app, '是')
  await says(app, '已撤销审批')
  await expect(app.screen.getByText('待审批', { exact: true })).toBeVisible()
  await decide(app, '通过', '条款已核对')
  await expect(button(app, '撤销审批')).toBeVisible()

  await app.login(secondOfCarrier)
  await app.open(detail, { id: '5401', busType: '11' })
  await decide(app, '驳回')
  await says(app, '请输入备注')
  // Cancelling keeps the chosen result, so the sheet opens with the refusal still selected and
  // only the remark is left to fill in.
  await sheet(app).getByRole('button', { name: '取消' }).tap()
  await tap(app, '审批')
  await expect(sheet(app).getByRole('radio', { name: '驳回' })).toBeChecked()
  await sheet(app).getByLabel('备注').fill('缺少违约条款')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await says(app, '已审批')
  await expect(steps(app).getByText('缺少违约条款')).toBeVisible()
  await expect(app.screen.getByText('待提交', { exact: true })).toBeVisible()
  await expect(button(app, '审批')).toBeHidden()
  // Compared whole and in order, so an extra entry, say from the refusal that was stopped for want
  // of a remark, would fail here.
  expect(contract.approvals.map(({ status, remark }) => [status, remark])).toEqual([
    [1, ''],
    [3, ''],
    [3, '条款已核对'],
    [4, '缺少违约条款'],
  ])
})

test('an approver of two steps in a row decides them one by one, even if a reply is lost', async ({ app }) => {
  const adjustment = app.world.priceAdjustments.find(({ id }) => id === '5311')!
  await app.login('platform')
  await app.open(detail, { id: '5311', busType: 6 })
  await loseReply(app, '**/adjustment/apply/deal')
  await decide(app)
  await says(app, '网络连接失败')
  // The first pass has already counted. Confirming again must not pass the second step too, so the
  // app asks the user to look at the record and `agreed` stays at 1.
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await says(app, '单据已更新，请核对审批记录')
  await expect(steps(app).getByText('通过', { exact: true })).toHaveCount(1)
  expect(adjustment).toMatchObject({ auditStatus: 5, agreed: 1 })

  await decide(app)
  await expect(steps(app).getByText('通过', { exact: true })).toHaveCount(2)
  await loseReply(app, '**/adjustment/apply/cancel')
  // The first round takes a pass back but loses the reply, and the second is told that the
  // document has changed. `agreed` therefore goes from 2 to 1, not to 0.
  for (const text of ['网络连接失败', '单据已更新，请核对审批记录']) {
    await tap(app, '撤销审批')
    await answer(app, '是')
    await says(app, text)
  }
  expect(adjustment.agreed).toBe(1)
})
