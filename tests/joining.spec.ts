/*
 * Drives the phone screens by which a driver asks to join a company and the company accepts,
 * refuses or deletes the request. The tests log in by role or phone number, act through the
 * helpers of ./app, and then compare the message on the screen with `app.world`, the records
 * behind the local back-end. Some records are put into that world before the login, so a test can
 * start halfway through the story. One user's step is followed by a look through the other user's
 * screens.
 */
import { answer, type App, button, expect, hold, loseReply, pick, rows, says, tab, tap, test } from './app'

/* Drivers who ask companies to take them on. */

const sheet = (app: App) => app.page.getByRole('dialog')
async function choose(app: App, label: string, name: string) {
  await pick(app, label).tap()
  await sheet(app).getByRole('button', { name, exact: true }).tap()
}
/**
 * Teams are checkboxes, so the sheet stays open until 确定 is tapped; in `choose` the tap on the
 * name is the whole choice.
 */
async function chooseTeam(app: App, name: string) {
  await pick(app, '运输队').tap()
  await sheet(app).getByRole('checkbox', { name }).tap()
  await sheet(app).getByRole('button', { name: '确定', exact: true }).tap()
}

test('a driver finds a company and applies to it once, even if the reply is lost', async ({ app }) => {
  await app.login('13800000019')
  await tap(app, '我的')
  await tap(app, '我的公司')
  await expect(app.screen).toContainText('暂无公司')
  await tap(app, '添加公司')
  await tap(app, '添加')
  await says(app, '请选择归属关系')
  await choose(app, '归属关系', '内部司机')
  await tap(app, '添加')
  await says(app, '请选择公司')
  await pick(app, '公司名称').tap()
  // No Enter is pressed: the typed text alone must bring the list down to one row. The tap below
  // relies on that, as Playwright refuses to tap a locator with several matches.
  await app.screen.getByRole('searchbox').fill('蓉通')
  await app.wait(500)
  await expect(rows(app)).toHaveCount(1)
  await rows(app).tap()
  await expect(pick(app, '公司名称')).toContainText('蓉通危化品物流有限公司')
  for (const known of ['13800000003', '渝北区']) await expect(app.screen).toContainText(known)
  // Has to be set before the tap. The back-end stores the application, but the app sees a failed
  // connection, so the second tap must find the stored one instead of adding another.
  await loseReply(app, '**/apply/company/apply')
  await tap(app, '添加')
  await says(app, '网络连接失败')
  await tap(app, '添加')
  await says(app, '操作成功!')
  const asked = app.world.joinRequests.filter(({ userId }) => userId === '19')
  // The array has one element, so a second application by the same driver would fail here too.
  expect(asked).toEqual([expect.objectContaining({ companyId: '2001', relationType: 1, status: 1 })])
  expect(app.world.messages).toContainEqual(expect.objectContaining({ userId: '3', busType: 6, busId: asked[0].id }))
  await app.wait(2000)
  await tap(app, '申请记录')
  await expect(rows(app)).toContainText(['审批中'])
})

test('a company gives a driver a post and a team; both see the membership until the driver leaves', async ({ app }) => {
  const member = () => app.world.members.find(({ userId }) => userId === '19')
  // Starts with the application already made. It has to be there before the company opens its
  // list.
  app.world.joinRequests.unshift({ id: '1', userId: '19', companyId: '2001', relationType: 1, status: 1 })
  await app.login('carrier')
  await app.screen.getByRole('button', { name: '工作台' }).tap()
  await tap(app, '司机申请')
  const row = rows(app).filter({ hasText: '蒲长贵' })
  await row.getByRole('button', { name: '同意' }).tap()
  // Each pass confirms first, to see the complaint about the next empty field, and only then fills
  // it. The first pass expects 请选择部门 and chooses 车队, the second expects 请选择岗位, so the entries must
  // keep the order in which the form checks its fields.
  for (const [fault, choice] of [
    ['请选择部门', () => choose(app, '公司 / 部门', '车队')],
    ['请选择岗位', () => choose(app, '岗位', '驾驶员')],
    ['请选择运输队', () => chooseTeam(app, '蓉通一队')],
  ] as const) {
    await tap(app, '确 定')
    await says(app, fault)
    await choice()
  }
  await loseReply(app, '**/apply/company/deal')
  await tap(app, '确 定')
  await says(app, '网络连接失败')
  await tap(app, '确 定')
  await says(app, '处理成功')
  await expect(row).toHaveCount(0)
  expect(member()).toMatchObject({ relationType: 1, deptId: '20012', postId: '200121', teamIds: ['651'] })
  for (const list of ['pageA/pages/driver/driverList', 'reservationQueue/pages/employee_management/employeeList']) {
    await app.open(list)
    await app.screen.getByRole('searchbox').fill('蒲长贵')
    await app.screen.getByRole('searchbox').press('Enter')
    // A list of one pattern also demands exactly one row, so a membership stored twice would show
    // up here.
    await expect(rows(app)).toHaveText([/蒲长贵/])
  }

  await app.login('13800000019')
  await app.open('reservationQueue/pages/myCompany/index')
  await tap(app, '申请记录')
  await expect(rows(app)).toContainText(['已同意'])
  await app.close()
  await expect(app.screen).toContainText('蓉通危化品物流有限公司 内部')
  await tap(app, '解除关系')
  await answer(app, '确定')
  await says(app, '解绑成功')
  await expect(app.screen).toContainText('暂无公司')
  expect(member()).toBeUndefined()
})

test('an outsourced driver gets only teams, even after a post was chosen for another driver', async ({ app }) => {
  await app.login('carrier')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).tap()
  await tab(app, '消息').tap()
  await rows(app).filter({ hasText: '孙立军申请加入' }).tap()
  await expect(tab(app, '申请中')).toHaveAttribute('aria-selected', 'true')
  const row = (name: string) => rows(app).filter({ hasText: name })
  // Fills the form for one driver and cancels. The form opened next, for 孙立军, must not inherit the
  // post or the team; otherwise 请选择运输队 wouldn't appear and a `postId` would be stored.
  await row('吴永刚').getByRole('button', { name: '同意' }).tap()
  await choose(app, '公司 / 部门', '车队')
  await choose(app, '岗位', '驾驶员')
  await chooseTeam(app, '蓉通一队')
  await tap(app, '取 消')
  await row('孙立军').getByRole('button', { name: '同意' }).tap()
  // `toBeHidden` also passes while the form isn't drawn yet, so the app must settle first.
  await app.settled()
  await expect(pick(app, '岗位')).toBeHidden()
  await tap(app, '确 定')
  await says(app, '请选择运输队')
  await chooseTeam(app, '泸州联运车队')
  await tap(app, '确 定')
  await says(app, '处理成功')
  const made = app.world.members.find(({ userId, companyId }) => userId === '8' && companyId === '2001')
  expect(made).toMatchObject({ relationType: 2, teamIds: ['652'] })
  expect(made!.postId).toBeUndefined()

  // Cancelling the form has left this request open, so it can still be refused. With 孙立军 accepted,
  // no row remains.
  await row('吴永刚').getByRole('button', { name: '拒绝' }).tap()
  await answer(app, '确定')
  await expect(rows(app)).toHaveCount(0)
  await tab(app, '已拒绝').tap()
  await app.settled()
  await expect(button(app, '同意')).toHaveCount(0)
  await hold(app, row('吴永刚'))
  await answer(app, '确定')
  await says(app, '删除成功')
  await expect(row('吴永刚')).toHaveCount(0)
  // the driver still sees the application
  await app.login('13800000009')
  await app.open('reservationQueue/pages/apply_records/index')
  await expect(rows(app)).toContainText(['已拒绝'])
})

test('a company looks at the certificates of a vehicle or a driver', async ({ app }) => {
  await app.login('carrier')
  // The type comes once as a number and once as a string, and both must work. Without parameters
  // the screen still opens, with no certificate on it.
  for (const [given, names] of [
    [{ id: '渝A5J861', type: 1 }, ['行驶证', '营运证']],
    [{ id: '4001', type: '2' }, ['驾驶证', '资格证']],
    [{}, []],
  ] as const) {
    await app.open('reservationQueue/pages/certificate_information/index', given)
    await expect(app.screen.getByRole('heading', { name: '证件信息' })).toBeVisible()
    await expect(app.screen.getByRole('heading', { level: 2 })).toHaveText([...names])
    for (const name of names) await expect(button(app, name).locator('img')).toBeVisible()
  }
})
