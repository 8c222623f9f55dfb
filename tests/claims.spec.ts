import { answer, answerOf, type App, ask, button, expect, loseReply, pause, rows, says, tap, test } from './app'

/* Expense claims, from the costs of a trip until they are paid and written off. */

test('a trip of this or the last week is chosen for a claim or a record', async ({ app }) => {
  const [claimed, other] = ['908', '911'].map(id => app.world.waybills.find(waybill => waybill.id === id)!)
  const today = new Date()
  const day = (back: number) => new Date(+today - back * 86_400_000).toISOString().slice(0, 10)
  claimed.dispatcheTime = `${day(0)} 08:00:00`
  const lastWeek = day(((today.getUTCDay() + 6) % 7) + 2)
  other.dispatcheTime = `${lastWeek} 08:00:00`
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
const claimOf = (app: App, id: string) => app.world.finishChecks.find(claim => claim.id === id)!
const sheet = (app: App) => app.screen.getByRole('dialog')

test('two approvers decide in turn, each going from claim to claim; a lost decision counts once', async ({ app }) => {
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
  await pause(app)
  // another claim begins anew
  await rows(app).nth(1).getByRole('button', { name: '审批' }).tap()
  await expect(sheet(app).getByRole('radio', { name: '通过' })).toBeChecked()
  await loseReply(app, '**/finishCheck/audit')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await says(app, '网络连接失败')
  await pause(app)
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await expect(rows(app)).toHaveCount(2)
  expect(claimOf(app, '1303')).toMatchObject({ auditStatus: 5, agreed: 1 })

  await rows(app).first().tap()
  await expect(app.screen.getByText('报销单号：BZ1302')).toBeVisible()
  await tap(app, '审批')
  await app.swipe([300, 300], [100, 300])
  await expect(app.screen.getByText('报销单号：BZ1302')).toBeVisible()
  await sheet(app).getByText('驳回').tap()
  await sheet(app).getByLabel('备注').fill('缺发票')
  await sheet(app).getByRole('button', { name: '确定' }).tap()
  await expect(app.screen.getByText('报销单号：BZ1310')).toBeVisible()
  expect(claimOf(app, '1302').auditStatus).toBe(6)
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

test('a swipe leads to the neighbours in the list, and the last claim stays', async ({ app }) => {
  await app.login('carrier')
  await app.open(detail, { params: { myStatus: '2', id: '1302' } })
  const shows = (code: string) => expect(app.screen.getByText(`报销单号：${code}`)).toBeVisible()
  await shows('BZ1302')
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
  await app.swipe([100, 300], [300, 300])
  await says(app, '没有更多数据了')
  await shows('BZ1302')
})

test('a paid claim is written off and on; its maker withdraws and deletes', async ({ app }) => {
  await app.login('carrier')
  await app.open(detail, { params: { id: '1311' } })
  await tap(app, '核销')
  await answer(app, '是')
  await says(app, '已核销')
  await tap(app, '反核销')
  await answer(app, '是')
  await says(app, '已反核销')
  await expect(button(app, '核销')).toBeVisible()
  expect(claimOf(app, '1311').verificationInfos.map(({ type }) => type)).toEqual([1, 2])

  await app.login('driver')
  await app.open(list)
  const row = rows(app).filter({ hasText: 'BZ1302' })
  await row.getByRole('button', { name: '撤回' }).tap()
  await answer(app, '是')
  await expect(row).toContainText('待提交')
  await expect(row.getByRole('button', { name: '修改' })).toBeVisible()
  await row.tap()
  await tap(app, '删除')
  await answer(app, '是')
  await expect(rows(app).first()).toBeVisible()
  await expect(row).toHaveCount(0)
  expect(claimOf(app, '1302')).toBeUndefined()
})
