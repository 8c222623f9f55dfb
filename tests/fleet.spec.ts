/*
 * Walks through the fleet screens by their visible labels and compares the records in `app.world`
 * with what was typed or chosen. The tests log in before they open a screen, and several wait
 * after typing so that the list has caught up before a row is touched. Two of them follow the data
 * that a chosen firm brings into the form of a team, and which of it may stay once the choice
 * changes. The last one plants unusual values in the world first and then saves those records
 * through the screens.
 */
import { answer, expect, field, hold, option, pick, rows, says, tap, test } from './app'

/* The teams and drivers of a fleet, as its managers edit them. */

const teams = 'pageA/pages/vehicleTeam/vehicleTeamList/index'

test('an outsourced team takes over the details of its firm, and choosing another firm replaces them', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open(teams)
  await tap(app, '添加车队')
  await tap(app, '保存')
  await says(app, '请输入车队名称')
  await pick(app, '归属关系').click()
  await option(app, '外协运输队').click()
  await field(app, '车队名称').fill('渝远公路')
  await app.wait(600)
  await app.screen.getByRole('listitem').filter({ hasText: '渝远公路运输有限公司' }).getByRole('button').click()
  await expect(field(app, '负责人手机')).toHaveValue('13900000021')
  // The account name is typed by hand over the first firm's data. The saved record has
  // `bankAccName: ''`, so the choice of the second firm has to wipe typed values as well.
  await field(app, '银行户名').fill('渝远公路')
  await field(app, '车队名称').fill('两江源')
  await app.wait(600)
  // More than one suggestion may contain this text, and a click on several matches fails, hence
  // `first()`.
  await app.screen.getByRole('listitem').filter({ hasText: '两江源' }).first().getByRole('button').click()
  // The second firm brings no phone number. Its empty value has to replace 13900000021; a form
  // that skipped empty values would keep the number of the wrong firm.
  await expect(field(app, '负责人手机')).toHaveValue('')
  await field(app, '负责人手机').fill('13900000066')
  await tap(app, '新增')
  // `last()` is the contact row just added. The first row stays empty and is accepted, so the
  // message counts to 2 and complains of '123' alone.
  await field(app, '联系电话').last().fill('123')
  await tap(app, '保存')
  await says(app, '联系人信息2的手机号码输入有误！')
  await field(app, '联系电话').last().fill('13900000067')
  await tap(app, '保存')
  await says(app, '操作成功!')
  await app.wait(2000)
  // A new team is appended, so the last record is the one just saved.
  const team = app.world.teams.at(-1)!
  expect(team).toMatchObject({
    companyId: '2001',
    relationType: 2,
    type: '1',
    phone: '13900000066',
    bankAccount: '',
    bankAccName: '',
    contactList: [{ contactPhone: '' }, { contactPhone: '13900000067' }],
  })
  await expect(rows(app).filter({ hasText: team.name })).toContainText('司机 0')

  // its own firm, taken once more, leaves what was stored beside it
  await rows(app).filter({ hasText: team.name }).click()
  await tap(app, '修改')
  await field(app, '车队名称').fill('两江源')
  await app.wait(600)
  await app.screen.getByRole('listitem').filter({ hasText: team.name }).getByRole('button').click()
  await tap(app, '保存')
  await says(app, '操作成功!')
  // The whole record is compared, so the phone number typed by hand and both contacts must survive
  // a second choice of the same firm.
  expect(app.world.teams.at(-1)).toEqual(team)
})

// One test arises from each pair: the label of a picker and the option taken there after a firm
// was chosen.
for (const [label, kind] of [
  ['车队类型', '单位'],
  ['车队类型', '个人'],
  ['归属关系', '自有运输队'],
])
  test(`a team of the kind ${kind} whose name is typed over a chosen firm keeps nothing of that firm`, async ({
    app,
  }) => {
    await app.login('carrier')
    await app.open('pageA/pages/vehicleTeam/vehicleTeamAdd/index')
    await pick(app, '归属关系').click()
    await option(app, '外协运输队').click()
    await field(app, '车队名称').fill('渝远公路')
    await app.wait(600)
    await app.screen.getByRole('listitem').filter({ hasText: '渝远公路运输有限公司' }).getByRole('button').click()
    await expect(field(app, '负责人手机')).toHaveValue('13900000021')
    // This name is typed over that of the firm and is expected in the saved record, while the
    // phone number, left as the firm gave it, must be gone once the team has a new name.
    await field(app, '负责人姓名').fill('张全')
    await pick(app, label).click()
    await option(app, kind).click()
    await field(app, '车队名称').fill('老张车队')
    await expect(field(app, '负责人手机')).toHaveValue('')
    await field(app, '负责人手机').fill('13900000066')
    await tap(app, '保存')
    await says(app, '操作成功!')
    // The three values that the user typed are split off; `others` holds what could only have come
    // from the firm.
    const { name, principal, phone, ...others } = app.world.teams.at(-1)!
    expect([name, principal, phone]).toEqual(['老张车队', '张全', '13900000066'])
    // In this loop `field` is a key of the record and hides the imported helper. A missing value
    // counts as '', and the key beside it makes a failure tell which one was left over.
    for (const field of [
      'unifiedSocialCreditIdentifier',
      'bank',
      'bankAccount',
      'district',
      'idcardFrontPhotoId',
      'businessLicenseId',
    ])
      expect([field, others[field as keyof typeof others] || '']).toEqual([field, ''])
  })

test('a driver is found by name and deleted, and the teams show their new numbers', async ({ app }) => {
  await app.login('carrier')
  await app.open(teams)
  const all = app.screen.getByRole('button', { name: /^所有司机/ })
  // Waits until a number other than 0 shows, since the next line reads the text just once and
  // would otherwise take a count that is still loading.
  await expect(all).toContainText(/共有[1-9]/)
  const before = Number(/\d+/.exec(await all.innerText())![0])
  await all.click()
  await app.screen.getByRole('searchbox').fill('刘德明')
  await app.wait(500)
  // The long press needs a single row, so the search must have narrowed the list first.
  await expect(rows(app)).toHaveCount(1)
  await hold(app, rows(app))
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(0)
  await app.page.goBack()
  await expect(all).toContainText(`共有${before - 1}人`)
})

test('odd records are saved as they are, even while the lists of their choices are refused', async ({ app }) => {
  const { vehicles, teams, bans, members, people, tyreChanges } = app.world
  const vehicle = vehicles.find(({ code }) => code === '渝A5J861')!
  const team = teams.find(({ id }) => id === '651')!
  const ban = bans.find(({ id }) => id === '1601')!
  const member = members.find(({ userId }) => userId === '26')!
  const person = people.find(({ userId }) => userId === '26')!
  const tyreChange = tyreChanges.find(({ id }) => id === '6607')!
  vehicle.papers = { ...vehicle.papers, vehicleType: '99', trailerVehicleType: '98', vehicleLength: '97' }
  // These pairs serve twice: they are written into the world here, and after the saves the same
  // values must still be there.
  const odd = [
    [vehicle, { code: '渝A·5J861' }],
    [team, { roadBusinessLicenseCode: '渝交0012' }],
    [ban, { eventAddressId: '999' }],
    [person, { mobile: '023-67891234' }],
    [tyreChange, { driverId: '' }],
  ] as const
  for (const [record, fields] of odd) Object.assign(record, fields)
  // Copied after the odd values were set, so '99', '98' and '97' are part of it. A plain reference
  // would change along with the records and prove nothing.
  const before = structuredClone([vehicle.papers, member.addressIds, member.roleIds])

  for (const [role, screen, given, steps] of [
    ['carrier', 'pageA/pages/vehicle/vehicleDetails', { vehicleID: vehicle.id }, ['修改', '保存', '是']],
    ['carrier', 'pageA/pages/vehicleTeam/vehicleTeamDetails/index', { teamID: team.id }, ['修改', '保存']],
    ['siteShipper', 'reservationQueue/pages/set_up_vehicle/index', { id: ban.id }, ['修改']],
    ['siteShipper', 'reservationQueue/pages/employee_management/employeeDetail', { id: '26' }, ['修改', '保存']],
    ['driver', 'reservationQueue/pages/tireManagement/tyreApplication', { id: '6607' }, ['提交申请']],
  ] as const) {
    await app.login(role)
    // Set after the login, which therefore still gets its normal replies. The refusal stands in
    // the body as code 500, while the HTTP status stays 200.
    for (const list of ['getByType', 'address/page', 'treeAll', 'getOrgUserList', 'org/dept', 'org/post'])
      await app.page.route(`**/${list}`, route => route.fulfill({ json: { code: 500 } }))
    // the user's own record comes last
    await app.page.route('**/user/self', route => setTimeout(() => void route.continue(), 500))
    await app.open(screen, given)
    for (const step of steps) {
      // The delayed user record must be in before the next tap, or the form could be sent without
      // it.
      await app.settled()
      await (step === '是' ? answer(app, step) : tap(app, step))
    }
    await says(app, /(修改|操作|提交)成功/)
    // The next round logs in again and needs the real replies.
    await app.page.unrouteAll()
  }
  for (const [record, fields] of odd) expect(record).toMatchObject(fields)
  expect([vehicle.papers, member.addressIds, member.roleIds]).toMatchObject(before)
})
