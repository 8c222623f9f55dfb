import { answer, button, expect, field, loseReply, pause, says, tap, test, writeName } from './app'

const month = () => new Date().toLocaleDateString('sv').slice(0, 7)

test('a vehicle that nobody has checked today is checked on the way to its load, once', async ({ app }) => {
  const { world } = app
  world.dailyChecks = []
  await app.login('driver')
  await app.open('pageA/pages/transport/transportList')
  const load = button(app, '装货发车').first()
  await load.tap()
  await answer(app, '去检查')

  await app.screen.getByRole('switch', { name: '灯光' }).tap()
  await tap(app, '保存')
  await says(app, '请先签名!')
  await button(app, '自查自改人签名，点击添加签名').tap()
  await expect(app.screen.getByLabel('签名区域')).toBeVisible()
  await tap(app, '完成')
  await says(app, '没有任何绘制内容哦')
  await writeName(app)
  await tap(app, '完成')
  await expect(button(app, '自查自改人签名，重新签名')).toBeVisible()

  await loseReply(app, '**/security/day/check/add')
  await tap(app, '保存')
  await app.settled()
  await expect(button(app, '保存')).toBeEnabled()
  await tap(app, '保存')
  await says(app, '添加成功！')
  const [check, ...others] = world.dailyChecks
  expect(others).toEqual([])
  expect(check.items.map(({ isEligible }) => Number(isEligible))).toEqual([1, 1, 0, 1, 1, 1, 1])
  expect(world.files.some(({ name }) => check.signUrl.endsWith(name))).toBe(true)
  await app.wait(2000)
  await load.tap()
  await expect(field(app, '毛重')).toBeVisible()

  // the calendar leads to the check, which can be corrected
  await app.open('safetyManagement/pages/dailyInspection/index')
  await button(app, `${Number(check.checkDay.slice(8))}日，已检查`).tap()
  await tap(app, '编辑')
  await app.screen.getByLabel('存在问题').fill('左前大灯不亮')
  await pause(app)
  await tap(app, '保存')
  await says(app, '修改成功！')
  expect(check).toMatchObject({ problem: '左前大灯不亮', checkDay: expect.stringContaining(month()) })
})

test('a signature that was saved stays, though the user then goes back', async ({ app }) => {
  await app.login('driver')
  await app.open('safetyManagement/pages/labourProtection/add')
  await button(app, '本人签名，点击添加签名').tap()
  await writeName(app)
  await tap(app, '保存')
  await answer(app, '确定')
  await app.page.goBack()
  await expect(button(app, '本人签名，重新签名')).toBeVisible()
})
