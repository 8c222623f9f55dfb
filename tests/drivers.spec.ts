/*
 * Walks through the screens for drivers as a user would, then compares the records behind them in
 * app.world with what was entered. The helpers on top wrap the pickers, the phone number field and
 * the photo uploads, so that a test reads as a list of steps. Several tests change app.world or
 * intercept a request first, because the screen has to meet that state when it loads or sends.
 */
import {
  answer,
  type App,
  button,
  expect,
  field,
  hold,
  loseReply,
  mobiles,
  option,
  photo,
  pick,
  rows,
  says,
  tap,
  test,
} from './app'

/* The drivers of companies, and drivers who manage their own papers. */

const form = 'pageA/pages/driver/driverAdd'
const question = (app: App) => app.page.getByRole('alertdialog')

/**
 * Opens the picker with this label and taps the option. The tap on the option settles the choice,
 * with no confirmation as for a team.
 */
async function choose(app: App, label: string, name: string) {
  await pick(app, label).click()
  await option(app, name).click()
}
/**
 * Teams come as rows in a list of their own, and the tapped row counts after 确定 is tapped.
 */
async function chooseTeam(app: App, name: string) {
  await pick(app, '运输队').click()
  await rows(app).filter({ hasText: name }).click()
  await tap(app, '确定')
}
/**
 * Leaving the field starts the check of the number, so fill alone would not bring up its message
 * or question. Waiting for the app to settle lets that check finish before the next step.
 */
async function type(app: App, mobile: string) {
  await field(app, '手机号码').fill(mobile)
  await field(app, '手机号码').blur()
  await app.settled()
}
/**
 * The picture of the driving licence also stands in for the qualification certificate. The
 * certificate number is therefore typed by hand in the tests that need it.
 */
async function papers(app: App) {
  await photo(app, '上传身份证正面', 'idcard-front.jpg')
  await photo(app, '上传身份证反面', 'idcard-back.jpg')
  await photo(app, '点击上传驾驶证', 'driving-license.jpg')
  await photo(app, '点击上传驾驶资格证', 'driving-license.jpg')
}

test('photos fill most of the form of a new driver, who is added once even if the reply is lost', async ({ app }) => {
  await app.login('carrier')
  await app.open('pageA/pages/driver/driverList', { teamId: '651', teamName: '蓉通一队', relationType: '1' })
  await tap(app, '添加司机')
  await papers(app)
  await expect(field(app, '姓名')).toHaveValue('何永强')
  await expect(field(app, '身份证号')).toHaveValue('500112198003120015')
  await expect(pick(app, '身份证有效结束日期')).toContainText('2036-05-20')
  // the fault is in a part that is folded and out of sight
  await app.screen.getByText('基本信息').click()
  // Scrolling down moves the folded part off the screen. Saving must then unfold it and scroll
  // back, or the check for a fault wholly in view (ratio 1) fails.
  await app.screen.getByText('从业证信息').scrollIntoViewIfNeeded()
  await tap(app, '保存')
  await says(app, '请选择部门!')
  await expect(app.screen.locator('[data-fault]')).toHaveText(/^公司 \/ 部门/)
  await expect(app.screen.locator('[data-fault]')).toBeInViewport({ ratio: 1 })
  await choose(app, '公司 / 部门', '车队')
  await choose(app, '岗位', '驾驶员')
  await pick(app, '准驾车型').click()
  // The order of the taps matters: B2 and then A2 is stored as 'B2,A2,', with a comma after the
  // last one too.
  for (const name of ['B2', 'A2']) await app.screen.getByRole('checkbox', { name }).click()
  await tap(app, '确定')
  await field(app, '从业资格证号').fill('5001120020004567891')
  // This number belongs to an account of another user type. The app refuses it and empties the
  // field, so the form can't be saved with it by mistake.
  await type(app, '13800000001')
  await says(app, '系统已存在以当前手机号为其他用户类型的账户!')
  await expect(field(app, '手机号码')).toHaveValue('')
  await type(app, '13900000077')

  // The reply gets lost, not the request: the driver is stored although the app reports a failed
  // connection. This must be set up before the tap that sends the form.
  await loseReply(app, '**/driver/company/add')
  await tap(app, '保存')
  await says(app, '网络连接失败')
  // the phone ends the app: when the form comes back, the number is taken, but by the new driver
  await app.page.reload()
  // The name is still there after the reload, so the form keeps its draft. The number is typed
  // again to run its check against the driver just stored.
  await expect(field(app, '姓名')).toHaveValue('何永强')
  await type(app, '13900000077')
  await field(app, '备注').fill('夜班')
  await tap(app, '保存')
  await answer(app, '知道了')
  await says(app, '添加成功!')
  await app.wait(2000)

  const made = app.world.people.filter(({ mobile }) => mobile === '13900000077')
  // Comparing the whole list also checks its length, so a second person with this number would
  // fail here.
  expect(made).toEqual([
    expect.objectContaining({ name: '何永强', type: '3', certificationState: '0', idcardNo: '500112198003120015' }),
  ])
  const [{ userId }] = made
  // The team comes from the parameters the list was opened with, the department and the post from
  // the two choices made in the form.
  expect(app.world.members.filter(entry => entry.userId === userId)).toEqual([
    expect.objectContaining({
      companyId: '2001',
      relationType: 1,
      deptId: '20012',
      postId: '200121',
      teamIds: ['651'],
    }),
  ])
  // The licence number differs from the ID number above, which shows that the photos of the two
  // papers fill separate fields.
  expect(app.world.driverPapers[userId]).toMatchObject({
    drivingType: 'B2,A2,',
    driverLicenseNo: '500112198506070018',
    driverLicenseType: '2951020',
    driverLicenceExpiryDate: '2028-04-18',
    effectiveEndDate: '2036-05-20',
    isEndless: '0',
  })
  await expect(rows(app).filter({ hasText: '何永强' })).toContainText('未认证')
})

test('a driver with an account joins with the stored papers; missing ones are filled in before or after', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open(form, { teamId: '651', teamName: '蓉通一队' })
  await pick(app, '归属关系').click()
  await tap(app, '外协司机')
  // The form was opened for 蓉通一队, but switching to an outsourced driver drops that team, and
  // another has to be chosen.
  await expect(pick(app, '运输队')).toContainText('请选择')
  await chooseTeam(app, '泸州联运车队')
  await photo(app, '上传身份证正面', 'idcard-front.jpg')
  await type(app, '13800000009')
  await expect(question(app)).toContainText('手机号【13800000009】的用户，系统已录入')
  await answer(app, '否')
  // that was a mistake. Nobody asks twice, also if the phone ends the app, until the number is typed anew
  await app.page.reload()
  // The complaint is about the back of the card, so the front photo has survived the reload, and
  // no question stands in the way of saving.
  await tap(app, '保存')
  await says(app, '请上传身份证反面照片!')
  await field(app, '手机号码').fill('')
  app.expect('ERR_FAILED')
  // Just the first check fails. Focusing and leaving the field with the same number must run it
  // again, or the question answered below never appears.
  await app.page.route('**/checkUserIdentity', route => route.abort(), { times: 1 })
  await type(app, '13800000009')
  await field(app, '手机号码').focus()
  await field(app, '手机号码').blur()
  // The stored record gets a remark of its own, so that it would show if loading the record
  // overwrote what the user typed meanwhile.
  app.world.driverPapers[9] = { ...app.world.driverPapers[9], description: '白班' }
  await app.page.route('**/driver/detailByMobile', async route => {
    // the user types on before the record has come
    await field(app, '备注').fill('夜班')
    await route.fallback()
  })
  await answer(app, '是')
  await expect(field(app, '姓名')).toHaveValue('吴永刚')
  await expect(field(app, '备注')).toHaveValue('夜班')
  for (const known of ['姓名', '驾驶证号', '手机号码']) await expect(field(app, known)).not.toBeEditable()
  await expect(pick(app, '运输队')).toContainText('泸州联运车队')

  await tap(app, '保存')
  await says(app, '请上传身份证反面照片!')
  await photo(app, '上传身份证反面', 'idcard-back.jpg')
  await photo(app, '点击上传驾驶资格证', 'driving-license.jpg')
  // The name is the one of the account, although the card photo reads 何永强. The ID number is the
  // one on that photo: papers fill gaps but don't replace what the account holds.
  await expect(field(app, '姓名')).toHaveValue('吴永刚')
  await expect(field(app, '身份证号')).toHaveValue('500112198003120015')
  await expect(field(app, '驾驶证号')).toHaveValue('500103198704190017')
  await field(app, '从业资格证号').fill('5001120020004567891')
  await tap(app, '保存')
  await says(app, '添加成功!')
  const entries = app.world.members.filter(({ userId }) => userId === '9')
  // The membership in the other company stays as it was, and the new one is added behind it with
  // relation 2 and the chosen team.
  expect(entries.map(({ companyId, relationType, teamIds }) => [companyId, relationType, teamIds])).toEqual([
    ['2002', 1, ['653']],
    ['2001', 2, ['652']],
  ])
})

test('a rejected driver reads the reason, corrects the papers and sends them again', async ({ app }) => {
  await app.login('13800000015')
  await app.open('pages/tabbar/my/index')
  await app.screen.getByRole('button', { name: /^司机认证/ }).click()
  await expect(app.screen).toContainText('驾驶证照片反光')
  await tap(app, '未通过')
  await tap(app, '再次审核')
  await expect(field(app, '姓名')).not.toBeEditable()
  await expect(pick(app, '运输队')).toHaveCount(0)
  await photo(app, '点击上传驾驶证', 'driving-license.jpg')
  await tap(app, '保存')
  await says(app, '修改成功!')
  await app.wait(2000)
  await expect(app.screen).toContainText('审批中')
  await app.page.goBack()
  await expect(app.screen).toContainText('未认证')
  expect(app.world.people.find(({ userId }) => userId === '15')).toMatchObject({
    certificationState: '0',
    name: '秦志强',
  })
  // The form showed no team to this driver, and sending it must not wipe the stored one.
  expect(app.world.members.find(({ userId }) => userId === '15')).toMatchObject({ teamIds: ['651'] })
})

test('a company sends the refused papers of its own drivers again, not those of outsourced ones', async ({ app }) => {
  const person = app.world.people.find(({ mobile }) => mobile === mobiles.driver)!
  person.certificationState = '3'
  const member = app.world.members.find(({ userId }) => userId === person.userId)!
  await app.login('carrier')
  // The same member is turned from an own driver (1) into an outsourced one (2) before the page is
  // opened again, so nothing but the relation differs.
  for (const relationType of [1, 2] as const) {
    member.relationType = relationType
    await app.open('pageA/pages/driver/driverDetails', { driverID: member.id })
    await tap(app, '未通过')
    await expect(app.screen).toContainText('审核失败')
    // A count of 0 would also pass while the page is still loading, so the app has to settle
    // first.
    await app.settled()
    await expect(button(app, '再次审核')).toHaveCount(relationType === 1 ? 1 : 0)
  }
})

test('the drivers to choose for a vehicle show expiring certificates, and can be added and deleted', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open('pageA/pages/driver/driverDispatchSearch')
  await expect(rows(app).filter({ hasText: '谭建军' })).toContainText('驾驶证即将到期')
  // A locator searches anew at each use, so the same one finds the row now and proves it gone
  // after the deletion.
  const ended = rows(app).filter({ hasText: '罗小军' })
  await expect(ended).toContainText('驾驶证已过期')
  await hold(app, ended)
  await answer(app, '是')
  await expect(question(app)).toContainText('删除成功')
  await answer(app, '确定')
  await expect(ended).toHaveCount(0)
  await tap(app, '添加')
  await expect(pick(app, '归属关系')).toContainText('公司同事')
})
