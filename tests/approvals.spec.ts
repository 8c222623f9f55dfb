import { answer, type App, button, expect, loseReply, pause, says, tap, test } from './app'

/* The approval centre, and the documents that are decided on there. */

const detail = 'pageA/pages/examine/detail'
const secondOfCarrier = '13800000014'
const sheet = (app: App) => app.screen.getByRole('dialog')
const steps = (app: App) => app.screen.locator('details', { hasText: '审批记录' })

async function decide(app: App, result = '通过', remark = '') {
  await tap(app, '审批')
  await sheet(app).getByText(result, { exact: true }).tap()
  if (remark) await sheet(app).getByLabel('备注').fill(remark)
  await sheet(app).getByRole('button', { name: '确定' }).tap()
}

test('two approvers decide a contract in turn, with a pass taken back on the way', async ({ app }) => {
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
  await sheet(app).getByRole('button', { name: '取消' }).tap()
  await pause(app)
  await tap(app, '审批')
  await expect(sheet(app).getByRole('radio', { name: '驳回' })).toBeChecked()
  await sheet(app).getByLabel('备注').fill('缺少违约条款')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await says(app, '已审批')
  await expect(steps(app).getByText('缺少违约条款')).toBeVisible()
  await expect(app.screen.getByText('待提交', { exact: true })).toBeVisible()
  await expect(button(app, '审批')).toBeHidden()
  expect(contract.approvals.map(({ status, remark }) => [status, remark])).toEqual([
    [1, ''],
    [3, ''],
    [3, '条款已核对'],
    [4, '缺少违约条款'],
  ])
})

test('whoever holds two steps in a row takes one at a time, though a reply is lost', async ({ app }) => {
  const adjustment = app.world.priceAdjustments.find(({ id }) => id === '5311')!
  await app.login('platform')
  await app.open(detail, { id: '5311', busType: 6 })
  await loseReply(app, '**/adjustment/apply/deal')
  await decide(app)
  await says(app, '网络连接失败')
  await pause(app)
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await says(app, '单据已更新，请核对审批记录')
  await expect(steps(app).getByText('通过', { exact: true })).toHaveCount(1)
  expect(adjustment).toMatchObject({ auditStatus: 5, agreed: 1 })

  await decide(app)
  await expect(steps(app).getByText('通过', { exact: true })).toHaveCount(2)
  await loseReply(app, '**/adjustment/apply/cancel')
  for (const text of ['网络连接失败', '单据已更新，请核对审批记录']) {
    await tap(app, '撤销审批')
    await answer(app, '是')
    await says(app, text)
    await pause(app)
  }
  expect(adjustment.agreed).toBe(1)
})
