/*
 * Walks through the partner screens as a user does, then compares what the screen says with what
 * app.world.partners holds. Each test logs in, opens a screen, acts and waits for a message before
 * it reads the stored entries. Two companies that deal with each other have an entry each, so
 * stateOf and partnersOf ask for the owner whose side is meant. The steps of a test build on each
 * other, as each one changes the world that the next one finds.
 */
import {
  answer,
  answerOf,
  type App,
  ask,
  button,
  expect,
  field,
  hold,
  loseReply,
  photo,
  pick,
  row,
  rows,
  says,
  tab,
  takePoint,
  tap,
  test,
} from './app'

/* The partners of a company: the firms and people in its address list, with or without a partnership. */

const list = 'reservationQueue/pages/object_list/index'
/**
 * Takes the id of an entry in world.partners, not the id of a company.
 */
const detail = 'reservationQueue/pages/myCompany/myCompanyDetail'

/** The state of a partnership as one of the two companies sees it. */
const stateOf = (app: App, ownerId: string, companyId: string) =>
  app.world.partners.find(entry => entry.ownerId === ownerId && entry.customerCompanyId === companyId)?.status

// The status of the entry goes from 2, while the application is open, to 4 with the agreement. The
// second half refuses another application, reached through the messages, and gets 5.
test('an application is answered in the list or on its detail, and both companies see the same', async ({ app }) => {
  await app.login('shipper')
  await app.page.getByRole('button', { name: '伙伴与客户' }).tap()
  await expect(rows(app).first()).toBeVisible()
  await tab(app, '货主').tap()
  await row(app, '重庆Fendral沥青有限公司').getByRole('button', { name: '处理申请' }).tap()
  const dialog = app.screen.getByRole('alertdialog')
  await expect(dialog).toContainText(/申请日期：\d{4}-.*重庆Fendral沥青有限公司申请与您建立业务伙伴关系/)
  await dialog.getByRole('button', { name: '关闭' }).tap()
  await expect(dialog).toBeHidden()
  // Closing the dialog is no answer, so the entry still has the 2 it needs for the button to be
  // offered again.
  expect(stateOf(app, '1001', '1004')).toBe(2)
  await row(app, '重庆Fendral沥青有限公司').getByRole('button', { name: '处理申请' }).tap()
  // Set before the tap, so that the reply to this very request is the one that gets lost.
  await loseReply(app, '**/system/customer/deal')
  await tap(app, '同 意')
  await says(app, '网络连接失败')
  // the answer took effect and isn't sent again
  await tap(app, '处理申请')
  await tap(app, '同 意')
  await says(app, '处理成功')
  await expect(row(app, '重庆Fendral沥青有限公司')).toContainText('已通过')
  // Both directions are read: the entry 1001 has about 1004, and the one 1004 has about 1001. An
  // answer that changed just the user's own side would fail here.
  for (const [own, other] of [
    ['1001', '1004'],
    ['1004', '1001'],
  ])
    expect(stateOf(app, own, other)).toBe(4)

  await app.login('carrier')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).tap()
  await tab(app, '消息').tap()
  await row(app, '伙伴申请').tap()
  await tap(app, '处理申请')
  await tap(app, '拒 绝')
  await says(app, '处理成功')
  await expect(app.screen.getByText('已拒绝')).toBeVisible()
  await expect(button(app, '再次邀请注册')).toBeVisible()
  expect([stateOf(app, '2001', '1004'), stateOf(app, '1004', '2001')]).toEqual([5, 5])
})

test('a unit is invited, and sees the application', async ({ app }) => {
  await app.login('13800000010')
  await app.open(list, { type: 2 })
  const unit = row(app, '重庆Fendral沥青有限公司')
  await unit.getByRole('button', { name: '伙伴添加' }).tap()
  await expect(app.page.getByRole('alertdialog')).toContainText('该单位已在平台注册，您可以直接添加为业务伙伴')
  await answer(app, '取消')
  // The button is still there after 取消, so a declined question has invited nobody.
  await unit.getByRole('button', { name: '伙伴添加' }).tap()
  await answer(app, '确定')
  await says(app, '已邀请')
  await expect(unit).toContainText('待通过')
  // While an invitation is open the two sides differ: 3 for 1003, who sent it, and 2 for 1004, who
  // has to answer it.
  expect([stateOf(app, '1003', '1004'), stateOf(app, '1004', '1003')]).toEqual([3, 2])

  await app.open(list, { type: 1 })
  await row(app, '重庆綦黔货运有限公司').getByRole('button', { name: '邀请注册' }).tap()
  await expect(app.page.getByRole('alertdialog')).toContainText('该单位还未在平台注册，您可以邀请他加入平台')
  await answer(app, '确定')
  await says(app, '已邀请')
  // An invitation to register isn't one to a partnership, so the state in the list stays as it
  // was.
  await expect(row(app, '重庆綦黔货运有限公司')).toContainText('未申请')
})

test('a partner is deleted; a message about a deleted partner leads back', async ({ app }) => {
  await app.login('shipper')
  // The id is taken before the deletion, because the detail of the deleted partner is opened with
  // it below. The owner is part of the search, as other companies may know the same person.
  const { id } = app.world.partners.find(({ name, ownerId }) => name === '个体运输户冯立新' && ownerId === '1001')!
  const me = app.world.people.find(({ userId }) => userId === '1')!
  await app.open(list)
  const person = row(app, '冯立新')
  await expect(person).toContainText('身份证号：510107197602150038')
  await hold(app, person)
  await answer(app, '确定')
  await says(app, '删除成功')
  await expect(person).toHaveCount(0)

  await app.open(detail, { id })
  await says(app, '客户信息已不存在!')
  // The screen leaves after a pause, and holdPauses lets no pause of more than 100 ms end before
  // the test moves the clock on.
  await app.wait(3000)
  await expect(app.screen.getByText('客户详情')).toBeHidden()

  // for a user without a list of rights, only the list offers the actions of a partnership
  delete me.permCodes
  await app.openAll([[list, { type: 2 }]])
  await expect(row(app, 'Fendral').getByRole('button', { name: '处理申请' })).toBeVisible()
  await expect(button(app, '新增货主')).toBeHidden()
  await row(app, 'Fendral').tap()
  await expect(app.screen.getByText('单位信息')).toBeVisible()
  await expect(button(app, '处理申请')).toBeHidden()
})

test('a form offers the owners of goods with a partnership, even if their records are incomplete', async ({ app }) => {
  // Has neither a name nor a customerCompanyId, so the list must show the contact instead, and the
  // search below must cope with an entry that has no name. The cast is needed because the type
  // asks for the fields left out.
  const nameless = { id: '1', ownerId: '1001', type: 2, orgType: 2, linkman: '唐世杰', status: 4 }
  app.world.partners.unshift(nameless as (typeof app.world.partners)[number])
  // Opens the list for choosing; answerOf, at the end, gives the entry whose row was tapped.
  await ask(app, list, { type: 2, choose: true })
  await expect(rows(app)).toHaveText([/唐世杰/, /江北沥青仓储/, /巴南路安建材/])
  await app.screen.getByRole('searchbox').fill('江北')
  await app.wait(500)
  await expect(rows(app)).toHaveCount(1)
  await rows(app).tap()
  expect(await answerOf(app)).toMatchObject({ name: '江北沥青仓储有限公司', customerCompanyId: '1002' })
})

const form = 'reservationQueue/pages/add_company/index'
/**
 * Gives all matches instead of the first, so that an entry saved twice shows as a length of 2.
 */
const partnersOf = (app: App, ownerId: string, name: string) =>
  app.world.partners.filter(partner => partner.ownerId === ownerId && partner.name === name)
async function fill(app: App, fields: Record<string, string>) {
  for (const [label, text] of Object.entries(fields)) await field(app, label).fill(text)
}
/**
 * Types just the first four characters, lets the pause before the search end, and taps the full
 * name among the suggestions. It returns once the app has settled, so the code of the firm can be
 * checked right after it.
 */
async function chooseFirm(app: App, name: string) {
  // a name copied with its line break
  await field(app, '单位名称').fill(`${name.slice(0, 4)}\n`)
  await app.wait(560)
  await tap(app, name)
  await app.settled()
}

test('a shipper adds a carrier from the price form once, and the carrier sees the invitation', async ({ app }) => {
  const carrier = '蓉通危化品物流有限公司'
  await app.login('13800000010')
  await app.open('pageA/pages/priceInfomation/index')
  await app.screen.getByRole('switch', { name: '定向货源' }).tap()
  await pick(app, '发布范围').tap()
  await tap(app, '添加新的物流商')
  await expect(app.screen.getByRole('heading', { name: '添加物流商' })).toBeVisible()
  await chooseFirm(app, carrier)
  const code = field(app, '社会统一信用代码')
  await expect(code).toHaveValue('91500000MA5U2001XJ')
  // a tap changes nothing; another name clears the code
  await field(app, '单位名称').tap()
  await expect(field(app, '单位名称')).toHaveValue(carrier)
  await field(app, '单位名称').fill('蓉通')
  await expect(code).toHaveValue('')
  // Leaving the field is enough to have the code checked, even if it is empty and nothing was
  // typed.
  await code.focus()
  await code.blur()
  await says(app, '统一社会信用代码输入有误！')
  await photo(app, '道路运输许可证', 'transport-certificate.jpg')
  // Nobody types this number: it appears after the photo has been chosen.
  await expect(field(app, '道路运输许可证号')).toHaveValue(/^\d{12}$/)
  // The phone number has ten digits, one too few, and is refused only after the name has been
  // checked.
  await fill(app, { 业务联系人: '王海波', 业务联系人电话: '1380000000' })

  // a code typed last fills in its firm, which the user checks before sending
  await code.fill('91500000MA5U2001XJ')
  // The taps on 添加 end differently: this one stops because the code has just brought in a name,
  // the next at the phone number, and the third one sends the form.
  await tap(app, '添加')
  await says(app, '请核对单位名称')
  await expect(field(app, '单位名称')).toHaveValue(carrier)
  await tap(app, '添加')
  await says(app, '业务联系人手机号码输入有误！')
  await fill(app, { 业务联系人电话: '13800000003' })
  await loseReply(app, '**/system/customer/add')
  await tap(app, '添加')
  await says(app, '网络连接失败')
  // Changed between the two tries. The entry checked below has an empty openingBank, which shows
  // that the first try is the one that counts.
  await fill(app, { 开户行: '重庆银行渝北支行' })
  await tap(app, '添加')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await expect(app.page.getByRole('alertdialog')).toContainText('该单位已在平台注册，您可以添加为业务伙伴')
  // the partner is added: if the phone ends the app while the question waits, the form doesn't come back
  const stored = () => app.page.evaluate(() => sessionStorage.getItem('screens'))
  expect(await stored()).not.toContain('add_company')
  await answer(app, '确定')
  await says(app, '已邀请!')
  await app.wait(2000)
  await expect(app.screen.getByText('添加新的物流商')).toBeVisible()
  expect(partnersOf(app, '1003', carrier)).toEqual([
    expect.objectContaining({ customerCompanyId: '2001', status: 3, openingBank: '' }),
  ])

  // The same invitation from the other side: the sender's entry has 3, and the list of the invited
  // carrier asks for an answer.
  await app.login('carrier')
  await app.open(list, { type: 2 })
  await expect(row(app, '巴南路安建材有限公司')).toContainText('待受理')
})

test('a person is added with region, point and identity card, and a change keeps them all', async ({ app }) => {
  await app.login('shipper')
  await app.open(list, { type: 3 })
  await tap(app, '新增收货单位')
  await pick(app, '类型').tap()
  await tap(app, '个人')
  await fill(app, { 名称: '老唐料场', 联系人: '唐世杰', 联系电话: '13900000045', 身份证号: '500112198003120015' })
  await tap(app, '在地图上选择')
  await takePoint(app, '金龙路加油站')
  await expect(pick(app, '所在区域')).toContainText('渝北区')
  await pick(app, '身份证照片').tap()
  await photo(app, '上传身份证正面', 'idcard-front.jpg')
  await tap(app, '上传')
  await expect(pick(app, '身份证照片')).toContainText('已上传')
  await tap(app, '添加')
  await says(app, '添加成功!')
  await app.wait(2000)
  const [added] = partnersOf(app, '1001', '老唐料场')
  // The region was never typed: it comes from the point taken on the map. type and orgType are
  // compared as text, so a number 2 or 3 would not match.
  expect(added).toMatchObject({
    orgType: '2',
    type: '3',
    province: '500000',
    provinceName: '重庆市',
    districtName: '渝北区',
    idCardFrontPhotoId: expect.stringMatching(/./),
    longitude: expect.stringMatching(/^106/),
  })
  // added is the very object in the world, so a change made in place would show in it too. The
  // text kept here doesn't follow such a change.
  const front = added.idCardFrontPhotoId

  app.expect('ERR_FAILED')
  await app.page.route('**/customer/detail', route => route.abort())
  await app.open(form, { type: 3, id: added.id })
  await expect(button(app, '加载失败，点击重试')).toBeVisible()
  // Without the record there is no button to save, so a form that lacks the stored values can't be
  // sent over them.
  await expect(button(app, '确定')).toBeHidden()
  await app.page.unrouteAll()
  await tap(app, '加载失败，点击重试')
  await fill(app, { 联系电话: '13900000046' })
  await pick(app, '身份证照片').tap()
  await photo(app, '上传身份证反面', 'idcard-back.jpg')
  await tap(app, '上传')
  await tap(app, '确定')
  await says(app, '操作成功!')
  // Later keys win over the spread entry: the phone number and the back of the card are new, and
  // the rest must be what it was.
  expect(partnersOf(app, '1001', '老唐料场')).toEqual([
    expect.objectContaining({
      ...added,
      mobile: '13900000046',
      idCardFrontPhotoId: front,
      idCardBackPhotoId: expect.stringMatching(/./),
    }),
  ])
})

test('a name typed before the firm of the code is known stays, and a refused look-up stops nobody', async ({ app }) => {
  await app.login('13800000010')
  await app.open(form, { type: 1 })
  // A promise runs its function at once, so answerLate is already the real resolve when it is
  // called. Until then the look-up hangs, which leaves time to type a name.
  let answerLate = () => {}
  const isDue = new Promise<void>(resolve => (answerLate = resolve))
  const path = '**/customerCompanyDetail'
  await app.page.route(path, route => isDue.then(() => route.fallback()))
  await field(app, '社会统一信用代码').fill('91500000MA5U2001XJ')
  await field(app, '单位名称').fill('老张车队')
  answerLate()
  await app.settled()
  await expect(field(app, '单位名称')).toHaveValue('老张车队')

  await app.page.unrouteAll()
  // The refusal stands in the body, while the HTTP status is 200: the request itself succeeds.
  await app.page.route(path, route => route.fulfill({ json: { code: 500 } }))
  await fill(app, { 业务联系人: '张全', 业务联系人电话: '13800000031' })
  await tap(app, '添加')
  // Declining the question doesn't undo the saving, as the single entry below shows.
  await answer(app, '取消')
  await says(app, '操作成功!')
  expect(partnersOf(app, '1003', '老张车队')).toHaveLength(1)
})

test('a building site is added under the code of its firm, with a name of its own', async ({ app }) => {
  await app.login('13800000010')
  await app.open(form, { type: 1 })
  const code = field(app, '社会统一信用代码')
  const name = field(app, '单位名称')
  async function typeCode() {
    // Emptied first, since on the second call the same code is already there and typing it again
    // would change nothing.
    await code.fill('')
    await code.fill('91500000MA5U2001XJ')
    await code.blur()
    await expect(name).toHaveValue('蓉通危化品物流有限公司')
  }
  await typeCode()
  await name.fill('蓉通三号工地')
  // typed anew, the code is looked up again
  await typeCode()
  await name.fill('蓉通三号工地')
  await fill(app, { 业务联系人: '张全', 业务联系人电话: '13800000031' })
  await tap(app, '添加')
  await answer(app, '取消')
  await says(app, '操作成功!')
  const [site] = partnersOf(app, '1003', '蓉通三号工地')
  expect(site).toMatchObject({ certificateNumber: '91500000MA5U2001XJ' })
  // The code is that of a registered firm, but the site has another name and so isn't tied to the
  // firm's company.
  expect(site.customerCompanyId).toBeFalsy()
})
