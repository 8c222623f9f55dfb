/*
 * Takes hazard checks through their steps by logging in the users in turn, and reads the results
 * from the screens and from `app.world.hazardChecks`. In the first test one check goes from status
 * 1 through 3 to 5, with a refused acceptance that sends the hazard back to be removed again.
 * Replies are lost on the way, and the repeated save must not do the step twice. The second test
 * corrects a stored check, and the last ones run without any check items from the company. `sign`,
 * `save` and `turnTo` hold the steps that recur.
 */
import { type App, button, expect, field, loseReply, pick, rows, says, suggest, tap, test, writeName } from './app'

/* Hazard checks: one employee finds a fault of a vehicle, others sign, remove and accept it. */

const folder = 'safetyManagement/pages/hazardInvestigation'
/**
 * The exact name matters: by default a role's name matches in part, and 检查项目1 would also find
 * 检查项目10.
 */
const part = (app: App, name: string) => app.screen.getByRole('region', { name, exact: true })

async function sign(app: App, label: string) {
  // The button's name tells whether a signature exists, so this works only for a field that is
  // still unsigned.
  await button(app, `${label}，点击添加签名`).tap()
  await writeName(app)
  await tap(app, '完成')
  await expect(button(app, `${label}，重新签名`)).toBeVisible()
}
/** Saves the form and reads its message. */
async function save(app: App, text: string) {
  // Serves for refusals as well as successes, since only the expected text differs. The two
  // seconds afterwards let the message pass and, after a success, the next screen come up.
  await tap(app, '保存')
  await says(app, text)
  await app.wait(2000)
}
/** Logs in as another user, who takes the next step of the first check in the list. */
async function turnTo(app: App, user: Parameters<App['login']>[0], step: string) {
  await app.login(user)
  await app.open(`${folder}/index`)
  // The tap fails if the user isn't offered the step, so this also checks whose turn it is.
  await rows(app).first().getByRole('button', { name: step }).tap()
  // the list has the same button until the next screen opens
  await expect(rows(app)).toHaveCount(0)
}

test('a hazard is found, signed, removed and accepted, each step once and by the responsible user', async ({ app }) => {
  app.expect('CallFailed')
  await app.login('carrier')
  await app.open(`${folder}/index`)
  await tap(app, '新增隐患排查')
  await save(app, '请选择检查类别!')
  await pick(app, '检查类别').tap()
  await tap(app, '周检查')
  await expect(part(app, '检查项目5')).toBeVisible()
  await suggest(app, '车牌号', '渝A5J861')
  await suggest(app, '被检查人', '张建国')
  // tapping into the field and out again keeps the person
  await field(app, '被检查人').focus()
  await field(app, '备注').fill('整改前不得装车')
  await expect(field(app, '被检查人')).toHaveValue('张建国')

  const project = part(app, '检查项目2')
  await project.getByRole('radio', { name: '不合格' }).tap()
  await project.getByLabel('存在问题').fill('接地线断开')
  const chooser = app.page.waitForEvent('filechooser')
  await project.getByRole('button', { name: '点击上传' }).tap()
  await (await chooser).setFiles(['tests/samples/vehicle-license.jpg', 'tests/samples/idcard-front.jpg'])
  await expect(button(app, '查看照片')).toHaveCount(2)
  // Five projects less this one leave four. Those nobody touched count as passed, which gives [1,
  // 0, 1, 1] below, with the fault at index 1.
  await tap(app, '删除检查项目5')
  await save(app, '请先签名!')
  await sign(app, '检查人签名')
  const before = app.world.hazardChecks.length
  await loseReply(app, '**/danger/check/add')
  await tap(app, '保存')
  // The try whose reply is lost has to be over before the next one, or the second save would not
  // be a repetition.
  await app.settled()
  await save(app, '添加成功！')
  expect(app.world.hazardChecks).toHaveLength(before + 1)
  // New checks stand first in the array, as they do in the list.
  const [check] = app.world.hazardChecks
  // A function rather than a value, so that each use reads the item as it is after the latest
  // step.
  const hazard = () => check.items[1]
  expect(check).toMatchObject({ status: 1, checkUserId: '3', checkedUserId: '4', vehicleId: '601', driverUserId: '4' })
  expect(check.items.map(({ isEligible }) => isEligible)).toEqual([1, 0, 1, 1])
  expect(hazard().pirtureUrls.split(',')).toHaveLength(2)
  await expect(rows(app).first()).toContainText('待确认')
  await expect(rows(app).first().getByRole('button')).toHaveCount(0)

  await turnTo(app, 'driver', '签字确认')
  await tap(app, '签字确认')
  await says(app, '请先签名!')
  await app.screen.getByRole('checkbox', { name: '只看不合格' }).tap()
  await sign(app, '被检查人签字')
  // nobody has this name
  await field(app, '整改责任人').fill('刘德')
  await tap(app, '签字确认')
  // Part of a name is not enough: the text has to belong to a person, whose id then becomes
  // `amendUserId`.
  await says(app, '请选择整改责任人')
  await field(app, '整改责任人').fill('刘德明')
  await loseReply(app, '**/danger/check/confirmByapp')
  await tap(app, '签字确认')
  await app.settled()
  await tap(app, '签字确认')
  await says(app, '确认成功！')
  await expect(app.screen.getByText('待整改')).toBeVisible()
  await expect(app.screen.getByText('静电接地装置')).toBeVisible()
  await expect(app.screen.getByText('车辆标志标识')).toHaveCount(0)
  expect(check).toMatchObject({ status: 3, checkedSignUrl: expect.stringContaining('.png') })
  expect(hazard().amendUserId).toBe('6')
  await tap(app, '整改登记')
  await save(app, '请输入整改项目1的整改措施')
  await field(app, '整改措施').fill('重新接好')
  await save(app, '提交成功！')
  await expect(app.screen.getByText('整改措施：重新接好')).toBeVisible()
  // The driver can register the removal but is not offered its acceptance.
  await expect(button(app, '验收登记')).toHaveCount(0)

  await turnTo(app, '13800000014', '验收登记')
  await app.screen.getByRole('radio', { name: '不合格' }).tap()
  // Even a refusal needs the name of the person who accepts or refuses.
  await save(app, '请输入整改项目1的整改验收人')
  await suggest(app, '整改验收人', '吕佳')
  await pick(app, '验收时间').tap()
  await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await save(app, '提交成功！')
  await expect(rows(app).first()).toContainText('验收未通过')

  await turnTo(app, 'driver', '整改登记')
  // After the refusal the form opens with the earlier measure, to be rewritten rather than entered
  // from nothing.
  await expect(field(app, '整改措施')).toHaveValue('重新接好')
  await field(app, '整改措施').fill('已更换接地线')
  await loseReply(app, '**/danger/check/answer')
  await tap(app, '保存')
  await app.settled()
  await save(app, '提交成功！')

  await app.login('carrier')
  await app.open(`${folder}/detail`, { id: check.id })
  await tap(app, '验收登记')
  await suggest(app, '整改验收人', '王海波')
  await save(app, '提交成功！')
  await expect(app.screen.getByText('验收通过')).toBeVisible()
  await expect(app.screen.getByText('验证人：王海波')).toBeVisible()
  await expect(app.screen.getByAltText(/签字$/)).toHaveCount(2)
  expect(check.status).toBe(5)
  expect(hazard()).toMatchObject({ answer: '已更换接地线', acceptResult: 1, checkUserId: '3', checkTime: /:/ })
})

test('correcting a check keeps its other fields, and its checker changes only with a new signature', async ({
  app,
}) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  const check = app.world.hazardChecks.find(({ id }) => id === '8500')!
  // Copied before any edit, to compare with the signature after the first correction.
  const { checkSignUrl } = check
  // This user has id 14, while the check belongs to checker 3. The first correction must keep 3
  // and the old signature; the second, which is signed anew, must change both.
  await app.login('13800000014')
  await app.open(`${folder}/detail`, { id: check.id })
  const change = async () => {
    await tap(app, '编辑')
    // Waits for the stored fault to show, so that the next steps start from a loaded form.
    await expect(part(app, '检查项目1').getByLabel('存在问题')).toHaveValue('卸料阀渗漏，地面有油迹')
  }
  await change()
  // each category keeps its projects: a tap on the wrong one loses nothing
  for (const category of ['其他', '月检查', '周检查']) {
    await pick(app, '检查类别').tap()
    await tap(app, category)
  }
  await field(app, '车牌号').fill('')
  // Moving to another field makes the form take the empty plate, and the driver goes with it. The
  // person checked is stored apart and stays '4'.
  await field(app, '备注').focus()
  await expect(app.screen.getByText('张建国')).toHaveCount(0)
  await save(app, '修改成功！')
  expect(check).toMatchObject({ checkUserId: '3', checkSignUrl, checkedUserId: '4', vehicleId: '', driverUserId: '' })
  expect(check.items[0]).toMatchObject({ isEligible: 0, pirtureUrls: expect.stringContaining('hazard1') })

  // a plate without its vehicle stays as it came
  check.vehicleCode = '渝A5J861'
  await change()
  // `sign` can't be used here, as it looks for a field without a signature.
  await button(app, '检查人签名，重新签名').tap()
  await writeName(app)
  await tap(app, '完成')
  // the projects of another category replace the old ones once they have loaded
  await app.page.route('**/check/project/find', route => route.abort(), { times: 1 })
  await pick(app, '检查类别').tap()
  await tap(app, '月检查')
  // Nothing can be saved while the projects of the chosen category are missing. The route fails
  // one call only, so the retry gets them.
  await expect(button(app, '保存')).toBeDisabled()
  await tap(app, '加载失败，点击重试')
  await expect(part(app, '检查项目1').getByLabel('存在问题')).toHaveValue('')
  await save(app, '修改成功！')
  expect(check).toMatchObject({ category: '3', checkUserId: '14', checkSignUrl: expect.stringContaining('.png') })
  expect(check.items.every(({ isEligible }) => isEligible === 1)).toBe(true)
  expect(check.vehicleCode).toBe('渝A5J861')
})

// Each pair becomes a test of its own: an empty list and a refusal must both leave a form that can
// be filled in by hand.
for (const [what, reply] of [
  ['has no check items yet', { code: 200, content: [] }],
  ['keeps its check items from a user', { code: 500, desc: '暂无权限' }],
] as const)
  test(`checks are made all the same in a company that ${what}`, async ({ app }) => {
    const { world } = app
    world.dailyChecks = []
    // Without a limit on its use this reply also meets the daily inspection below, which is then
    // saved with an empty `items`.
    await app.page.route('**/check/project/find', route => route.fulfill({ json: reply }))
    await app.login('carrier')
    await app.open(`${folder}/add`)
    await pick(app, '检查类别').tap()
    await tap(app, '周检查')
    await field(app, '项目名称').fill('静电接地装置')
    await sign(app, '检查人签名')
    await save(app, '添加成功！')
    // Arrays must agree in length here, so the project typed by hand is the only one stored.
    expect(world.hazardChecks[0]).toMatchObject({ category: '2', items: [{ name: '静电接地装置' }] })

    const vehicle = { vehicleId: '601', vehicleCode: '渝A5J861', driverUserId: '4', driverName: '张建国' }
    await app.open('safetyManagement/pages/dailyInspection/add', { items: vehicle })
    await sign(app, '自查自改人签名')
    await save(app, '添加成功！')
    expect(world.dailyChecks).toMatchObject([{ vehicleId: '601', items: [] }])
  })
