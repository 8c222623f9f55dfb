import { answer, button, expect, field, pause, photo, pick, rows, says, tap, test } from './app'

/* The people of a company: who they are, what they may do, and whom they answer to. */

const list = 'reservationQueue/pages/employee_management/employeeList'

test('an employee is added with roles and a superior, changed, disabled and removed', async ({ app }) => {
  const memberOf = (mobile: string) => {
    const { userId } = app.world.people.find(person => person.mobile === mobile)!
    return app.world.members.find(member => member.userId === userId && member.companyId === '2001')
  }
  const sheet = app.page.getByRole('dialog')
  await app.login('carrier')
  await app.open(list)
  await tap(app, '添加员工')
  await pause(app)
  await tap(app, '保存')
  await says(app, '请输入姓名!')
  await photo(app, '上传身份证正面', 'idcard-front.jpg')
  await expect(field(app, '姓名')).not.toHaveValue('')
  await field(app, '手机号码').fill('13911112222')
  await tap(app, '保存')
  await says(app, '请选择部门!')
  await pick(app, '公司 / 部门').tap()
  await sheet.getByRole('button').nth(1).tap()
  await pause(app)
  await pick(app, '岗位').tap()
  await sheet.getByRole('button').nth(1).tap()
  await pause(app)
  await pick(app, '直属上级').tap()
  await sheet.getByRole('button', { expanded: false }).first().tap()
  await sheet.getByRole('radio').first().tap()
  await sheet.getByRole('button', { name: '确定' }).tap()
  await pause(app)
  await tap(app, '保存')
  await says(app, '操作成功!')
  const added = memberOf('13911112222')!
  expect(added).toMatchObject({ relationType: 1, higherup: expect.stringMatching(/^\d+$/) })

  await app.wait(2000)
  await field(app, '请输入姓名/手机号').or(app.screen.getByRole('searchbox')).first().fill('13911112222')
  await tap(app, '搜索')
  await expect(rows(app)).toHaveCount(1)
  await app.screen.getByRole('switch').tap()
  await says(app, '已禁用')
  await rows(app).tap()
  await tap(app, '修改')
  await field(app, '详细地址').fill('龙溪街道88号')
  await pause(app)
  await tap(app, '保存')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(app.screen.getByText(/龙溪街道88号/)).toBeVisible()
  await app.close()
  await rows(app).click({ delay: 600 })
  await answer(app, '是')
  await says(app, '删除成功')
  expect(app.world.members.some(({ userId }) => userId === added.userId)).toBe(false)
  await expect(button(app, '添加员工')).toBeVisible()
})
