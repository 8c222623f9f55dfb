/*
 * Drives the employee screens as a phone user would and checks the results both on the screen and
 * in `app.world`, the data of the back-end. The helpers bundle the steps that recur: picking one
 * entry from a sheet, ticking entries in a tree, saving, and opening the row that a search has
 * left. Several tests first alter `app.world` or intercept a reply, and they do so before they
 * open the screen that depends on it. Rights and company come with the account, so each test logs
 * in before it opens a screen.
 */
import { roleId } from '../backend/world/roles'
import {
  answer,
  type App,
  button,
  expect,
  field,
  hold,
  loseReply,
  photo,
  pick,
  rows,
  says,
  sheet,
  tap,
  test,
} from './app'

/* The staff of a company, with their roles, rights and superiors. */

const list = 'reservationQueue/pages/employee_management/employeeList'
const form = 'reservationQueue/pages/employee_management/addEmployee'
const detail = 'reservationQueue/pages/employee_management/employeeDetail'

/**
 * The tap on the entry is the last step; unlike in `inTree`, no 确定 follows. The exact match keeps
 * an entry apart from others whose names merely contain the same text.
 */
async function choose(app: App, label: string, name: string) {
  await pick(app, label).tap()
  await sheet(app).getByRole('button', { name, exact: true }).tap()
}
/** Ticks or unticks entries of a tree, each at the end of its branches. */
async function inTree(app: App, label: string, ...ways: string[][]) {
  await pick(app, label).tap()
  for (const way of ways) {
    // Takes the entry off the end, so that the loop below walks only through its branches: ['仓储',
    // '仓库管理员'] opens 仓储 and then taps 仓库管理员. `pop` shortens the array that was passed in, so a
    // caller must not use the same array twice.
    const entry = way.pop()!
    for (const name of way) {
      const branch = sheet(app).getByRole('button', { name, exact: true })
      // A tap on an open branch would close it and hide the entry, so only a closed one is tapped.
      if ((await branch.getAttribute('aria-expanded')) === 'false') await branch.tap()
    }
    await sheet(app).getByText(entry, { exact: true }).tap()
  }
  await sheet(app).getByRole('button', { name: '确定' }).tap()
}
async function save(app: App) {
  await tap(app, '保存')
  await says(app, '操作成功!')
  // The form stays for a moment after the message. Callers go on with the screen below it, so they
  // need this wait.
  await app.wait(2000)
}
/** Opens the only employee in the list. Gives the back-end's record. */
async function look(app: App) {
  // Listening starts before the tap, because the reply could otherwise arrive unnoticed. The
  // promise is awaited only after the tap that causes the request; awaiting it here would wait in
  // vain.
  const reply = app.page.waitForResponse('**/companyMemberDetail')
  // Playwright refuses to tap a locator that matches several elements, so the list must be down to
  // one row.
  await rows(app).tap()
  return (await (await reply).json()).content
}

test('a colleague of the store is added with roles, sites and a superior, then changed, disabled and removed', async ({
  app,
}) => {
  await app.login('siteShipper')
  await app.open(list)
  await tap(app, '添加员工')
  await tap(app, '保存')
  await says(app, '请输入姓名!')
  // The test types neither the name nor the number of the ID card. Both reach the record by way of
  // this photo.
  await photo(app, '上传身份证正面', 'idcard-front.jpg')
  await expect(field(app, '姓名')).toHaveValue('何永强')
  await field(app, '手机号码').fill('13911112222')
  await choose(app, '公司 / 部门', '仓储部')
  await choose(app, '岗位', '仓库管理员')
  await tap(app, '保存')
  // The save is refused until a site is chosen. The two rows tapped next become the addresses 501
  // and 502 of the record.
  await says(app, '请选择发货点!')
  await pick(app, '发货点').tap()
  for (const site of [0, 1]) await rows(app).nth(site).tap()
  await tap(app, '确定')
  // Only the ends of the branches become roles: the record holds 仓库管理员 and 押运员, but not 仓储 or 运输.
  await inTree(app, '角色', ['仓储', '仓库管理员'], ['运输', '押运员'])
  await inTree(app, '直属上级', ['业务部', '陈志远'])
  await field(app, '详细地址').fill('龙溪街道88号')
  await field(app, '备注').fill('夜班')
  await save(app)

  // The search narrows the list to the new employee, which `look` relies on.
  await app.screen.getByRole('searchbox').fill('13911112222')
  await tap(app, '搜索')
  await expect(rows(app)).toHaveCount(1)
  await expect(rows(app)).toContainText(/何永强.*仓储部.*仓库管理员/)
  // `toMatchObject` ignores fields that are not listed here, but arrays must have the same length,
  // so there are exactly two roles and two addresses.
  expect(await look(app)).toMatchObject({
    name: '何永强',
    mobile: '13911112222',
    gender: '1',
    relationType: 1,
    isDriver: 0,
    enbaleStatus: 1,
    deptName: '仓储部',
    postName: '仓库管理员',
    higherup: '2',
    higherupName: '陈志远',
    roles: [{ name: '仓库管理员' }, { name: '押运员' }],
    addresses: [{ id: '501' }, { id: '502' }],
    idcardNo: '500112198003120015',
    streetName: '龙溪街道88号',
    description: '夜班',
    isEndless: '1',
  })
  await expect(app.screen).toContainText('角色：仓库管理员、押运员')

  await tap(app, '修改')
  await expect(field(app, '姓名')).not.toBeEditable()
  // The same entries as before, so these taps untick them. With no role left, the field falls back
  // to 请选择 and the details show '--'.
  await inTree(app, '角色', ['仓储', '仓库管理员'], ['运输', '押运员'])
  await expect(pick(app, '角色')).toContainText('请选择')
  await choose(app, '岗位', '磅房值班员')
  await save(app)
  await expect(app.screen).toContainText('角色：--')
  // Goes back to the list, which must show the new post without another search.
  await app.close()
  await expect(rows(app)).toContainText('磅房值班员')

  // The employee starts out enabled, so the first tap disables and the second one enables again.
  for (const word of ['已禁用', '已启用']) {
    await app.screen.getByRole('switch').tap()
    await says(app, word)
  }
  await hold(app, rows(app))
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(0)
  // An empty list could also come from the screen alone, so the back-end's data is checked as
  // well.
  expect(app.world.people.some(({ mobile }) => mobile === '13911112222')).toBe(false)
})

test('a user without the rights cannot change employees, and no user can change the administrator', async ({ app }) => {
  const user = app.world.people.find(({ userId }) => userId === '3')!
  // With just these two codes, the list and the details open, but adding, switching, deleting and
  // changing are refused or not offered.
  user.permCodes = ['F02010201', 'F02010203']
  await app.login('carrier')
  await app.open(list)
  const colleague = rows(app).filter({ hasText: '吕佳' })
  // `force` skips Playwright's wait for an element that can be operated, so the tap also goes
  // through if the switch counts as disabled.
  await colleague.getByRole('switch').tap({ force: true })
  await says(app, '暂无权限')
  await expect(button(app, '添加员工')).toHaveCount(0)
  await hold(app, colleague)
  await expect(app.page.getByRole('alertdialog')).toHaveCount(0)
  await rows(app).filter({ hasText: '马志刚' }).tap()
  await tap(app, '修改')
  await says(app, '暂无权限')

  // `user` is still the back-end's own object, so the added rights hold without a request. The
  // list is opened again to show their effect.
  user.permCodes.push('F02010204', 'F02010205')
  await app.open(list)
  const admin = rows(app).filter({ hasText: '王海波' })
  // Waiting for the colleague's switch proves that the list has loaded with the new rights. Only
  // then does a missing switch in the administrator's row mean something.
  await expect(colleague.getByRole('switch')).toBeVisible()
  await expect(admin.getByRole('switch')).toHaveCount(0)
  await hold(app, admin)
  await expect(app.page.getByRole('alertdialog')).toHaveCount(0)
})

test("an employee with a driver's post needs a team and papers, and is added once to the company's drivers", async ({
  app,
}) => {
  await app.login('carrier')
  await app.open(form)
  await field(app, '姓名').fill('何永强')
  await field(app, '手机号码').fill('13911112222')
  await choose(app, '公司 / 部门', '车队')
  // The count of 0 would also hold before the form has reacted to the department, so the form must
  // settle first. The team field comes with the driver's post, not with the department.
  await app.settled()
  await expect(pick(app, '运输队')).toHaveCount(0)
  await choose(app, '岗位', '驾驶员')
  // Each pair holds a message and the step that removes its cause. The order is that in which the
  // form checks: once the team is chosen, the next save asks for the driving licence, and so on.
  const steps: [fault: string, () => Promise<unknown>][] = [
    [
      '请选择车队!',
      async () => {
        await pick(app, '运输队').tap()
        await rows(app).filter({ hasText: '蓉通一队' }).tap()
        await tap(app, '确定')
      },
    ],
    ['请上传驾驶证正面照片!', () => photo(app, '点击上传驾驶证', 'driving-license.jpg')],
    ['请上传从业资格证照片!', () => photo(app, '点击上传驾驶资格证', 'driving-license.jpg')],
    [
      '请选择准驾车型!',
      async () => {
        await pick(app, '准驾车型').tap()
        await app.screen.getByRole('checkbox', { name: 'A2' }).tap()
        await tap(app, '确定')
      },
    ],
    ['请输入从业资格证号!', () => field(app, '从业资格证号').fill('5001120020004567891')],
  ]
  for (const [fault, mend] of steps) {
    await tap(app, '保存')
    await says(app, fault)
    await mend()
  }
  // The reply to the first save is lost, and the user saves the same form again. Two requests must
  // still leave one driver, which the row count in the driver list checks.
  await loseReply(app, '**/addMember')
  await tap(app, '保存')
  await says(app, '网络连接失败')
  await save(app)

  await app.open('pageA/pages/driver/driverList')
  await app.screen.getByRole('searchbox').fill('13911112222')
  await app.screen.getByRole('searchbox').press('Enter')
  await expect(rows(app)).toHaveCount(1)
  await rows(app).tap()
  for (const text of ['岗位：驾驶员', '车队：蓉通一队', '准驾车型：A2', '从业资格证号：5001120020004567891'])
    await expect(app.screen).toContainText(text)
})

test('a change ends the certification of a driver after the user confirms, and keeps the fields that the form does not show', async ({
  app,
}) => {
  // The bank card number is a field that the form does not show. It is set here to see whether a
  // save drops it.
  const before = (app.world.driverPapers[4] = { ...app.world.driverPapers[4], bankcardNumber: '6217' })
  // Roles belong to the membership and not to the person, so user and company together select the
  // record.
  const member = app.world.members.find(({ userId, companyId }) => userId === '4' && companyId === '2001')!
  // 运输 is a branch and 驾驶员 an entry below it. Ticking ends of branches would not store 运输, so this
  // state is set directly.
  member.roleIds = ['运输', '驾驶员'].map(roleId)
  await app.login('carrier')
  await app.open(detail, { id: '4' })
  await tap(app, '修改')
  // a role that has others below it can't be ticked here, and stays
  await inTree(app, '角色', ['运输', '押运员'])
  await expect(pick(app, '角色')).toContainText('运输、驾驶员、押运员')
  await field(app, '备注').fill('夜班')
  // A changed note is enough to raise the question. 否 leaves the form open and unsaved, so the
  // second save asks again.
  await tap(app, '保存')
  await answer(app, '否')
  await tap(app, '保存')
  await answer(app, '是')
  await says(app, '操作成功!')
  expect(app.world.people.find(({ userId }) => userId === '4')).toMatchObject({ certificationState: '0' })
  expect(app.world.driverPapers[4]).toMatchObject({ ...before, description: '夜班' })
  // `toEqual` compares the order too: the two former roles keep their places and 押运员 is appended.
  expect(member.roleIds).toEqual(['运输', '驾驶员', '押运员'].map(roleId))
})

test('a driver with an account joins with the stored papers, and sees the company among their own', async ({ app }) => {
  await app.login('carrier')
  await app.open(form)
  await field(app, '手机号码').fill('13800000019')
  // Leaving the field makes the app look up the number. 是 then takes over the stored data and
  // locks the name, the number and the ID card.
  await field(app, '手机号码').blur()
  await answer(app, '是')
  await expect(field(app, '姓名')).toHaveValue('蒲长贵')
  for (const known of ['姓名', '手机号码', '身份证号']) await expect(field(app, known)).not.toBeEditable()
  await expect(pick(app, '所在区域')).toContainText('渝北区')
  await choose(app, '公司 / 部门', '车队')
  await choose(app, '岗位', '驾驶员')
  await pick(app, '运输队').tap()
  await rows(app).filter({ hasText: '蓉通一队' }).tap()
  await tap(app, '确定')
  await inTree(app, '角色', ['运输', '驾驶员'])
  await field(app, '详细地址').fill('双龙大道2号')
  await save(app)
  // The certification stands at '1' after joining, whereas the change in the test before left it
  // at '0'.
  expect(app.world.people.find(({ userId }) => userId === '19')).toMatchObject({
    name: '蒲长贵',
    certificationState: '1',
    streetName: '双龙大道2号',
  })
  await app.login('13800000019')
  await app.open('pages/tabbar/my/index')
  await tap(app, '我的公司')
  await expect(app.screen).toContainText(/蓉通危化品物流有限公司.*内部/)
})

test('department and post of a new driver are filled in and locked only if this company has them', async ({ app }) => {
  await app.login('carrier')
  let place: object
  // The route serves both rounds, since it reads `place` only when a request comes. The back-end's
  // real reply is kept, and only department and post are laid over it.
  await app.page.route('**/detailByMobile', async route => {
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, content: { ...reply.content, ...place } } })
  })
  // The names are the same in both rounds and only the department's id differs. 20012 is a
  // department of this company, so both fields are filled; with 10012 they stay at 请选择 although
  // the reply names 车队.
  for (const [deptId, shown] of [
    [20012, ['车队', '驾驶员']],
    [10012, ['请选择', '请选择']],
  ] as const) {
    place = { deptId, deptName: '车队', postId: 200121, postName: '驾驶员' }
    await app.open(form)
    await field(app, '手机号码').fill('13800000020')
    // The tap takes the focus from the number, which starts the lookup even though the form is far
    // from complete.
    await tap(app, '保存')
    await answer(app, '是')
    await expect(field(app, '姓名')).toHaveValue('向前')
    await expect(app.screen.getByLabel(`公司 / 部门：${shown[0]}`)).toBeVisible()
    await expect(app.screen.getByLabel(`岗位：${shown[1]}`)).toBeVisible()
    // A locked field offers nothing to pick, so `pick` finds no element for 20012 and one for
    // 10012.
    await expect(pick(app, '岗位')).toHaveCount(deptId === 20012 ? 0 : 1)
  }
})

test('a tree of a thousand people draws only the visible ones, and each can be chosen', async ({ app }) => {
  await app.login('carrier')
  // The names run from 员工0 to 员工999. The last one is contained in no other name, so a filter by
  // its text finds one person.
  const users = Array.from({ length: 1000 }, (_, i) => ({ id: `${7000 + i}`, name: `员工${i}` }))
  const content = { id: '2001', name: '蓉通危化品物流有限公司', children: [{ id: '20012', name: '车队', users }] }
  await app.page.route('**/getOrgUserList', route => route.fulfill({ json: { code: 200, content } }))
  await app.open(form)
  await pick(app, '直属上级').tap()
  const people = sheet(app).getByRole('radio')
  const team = sheet(app).getByRole('button', { name: '车队', exact: true })
  await team.tap()
  await expect(people.first()).toBeVisible()
  expect(await people.count()).toBeLessThan(200)
  // The last people are not drawn until the tree is scrolled to them, so they can't be tapped
  // before.
  await sheet(app)
    .locator('.tree')
    .evaluate(tree => (tree.scrollTop = tree.scrollHeight))
  await people.filter({ hasText: '员工999' }).tap()
  // Back at the top, the team's button can be reached again. Closing the branch removes all the
  // radios, and the choice must survive that.
  await sheet(app)
    .locator('.tree')
    .evaluate(tree => (tree.scrollTop = 0))
  await team.tap()
  await expect(people).toHaveCount(0)
  await tap(app, '确定')
  await expect(pick(app, '直属上级')).toContainText('员工999')
})
