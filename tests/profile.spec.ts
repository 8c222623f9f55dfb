/*
 * Checks in a browser what users and companies may change about themselves, and what the mine tab
 * shows to whom. The editing tests change a record through its form, often by a photo whose text
 * fills in fields, and then read the record in app.world, above all its certificationState.
 * Records are prepared before the login or the opening of the page, so that the form starts from
 * them. The tests of the mine tab replace replies of the server to fix the counts or to hold an
 * answer back.
 */
import { assign } from '../src/utils/fields'
import { answer, type App, expect, field, mobiles, says, tap, test } from './app'

const person = (app: App, role: keyof typeof mobiles) => app.world.people.find(p => p.mobile === mobiles[role])!
const entry = (app: App, text: string) => app.screen.getByRole('button', { name: text })

/** Taps the row of a photo and chooses this picture, or cancels without one. */
async function photo(app: App, label: string, file?: string, first = async () => {}) {
  // Listens before the tap, since the file chooser may open at once and its event would be missed.
  // Awaiting it has to wait until first() has answered a warning that stands before the chooser.
  const chosen = app.page.waitForEvent('filechooser')
  await tap(app, label)
  await first()
  const chooser = await chosen
  // Without a file, a cancel event on the input plays the user who closes the chooser.
  if (file) await chooser.setFiles(`tests/samples/${file}`)
  else await chooser.element().dispatchEvent('cancel')
}

async function openMine(app: App, role: keyof typeof mobiles) {
  await app.login(role)
  await app.page.getByRole('button', { name: '我的', exact: true }).tap()
}

test('a user changes their profile, and a photo of the identity card fills in its number', async ({ app }) => {
  await openMine(app, 'carrier')
  await tap(app, '我的资料')
  await expect(app.screen.getByText('重庆市-市辖区-渝北区')).toBeVisible()
  await tap(app, '修改资料')
  await field(app, '详细地址').fill('龙溪街道金龙路90号')
  await field(app, '详细地址').press('Enter')
  await photo(app, '身份证正面', 'idcard-front.jpg')
  await expect(field(app, '身份证号')).toHaveValue('500112198003120015')
  await field(app, '姓名').fill('')
  await tap(app, '保存')
  await says(app, '请输入姓名')
  await field(app, '姓名').fill('王海涛')
  await tap(app, '保存')

  await says(app, '保存成功！')
  await app.wait(100)
  await expect(entry(app, '王海涛')).toContainText('蓉通危化品物流有限公司')
  const user = person(app, 'carrier')
  expect(user).toMatchObject({
    name: '王海涛',
    mobile: mobiles.carrier,
    idcardNo: '500112198003120015',
    district: '500112',
    streetName: '龙溪街道金龙路90号',
    certificationState: '1',
  })
  expect(app.world.files.find(({ id }) => id === user.idcardFrontPhotoId)?.lines).toEqual(['仅供Quarvel使用'])
})

test.describe('a person without a company needs a new certification', () => {
  const warning = '相关证件改动，需要重新认证'
  // Title, certificationState before and after, and the edit. State 1 turns into 2 when the number
  // is replaced or a new photo is really chosen; an emptied number, a declined warning or a
  // cancelled chooser leaves it at 1. From '' and 3 a photo also leads to 2, but no warning is
  // answered on the way.
  const cases: [change: string, before: string, after: string, make: (app: App) => Promise<unknown>][] = [
    ['not for another address', '1', '1', app => field(app, '详细地址').fill('龙溪街道金龙路90号')],
    ['not for an emptied number', '1', '1', app => field(app, '身份证号').fill('')],
    ['for another number', '1', '2', app => field(app, '身份证号').fill('500112198003120015')],
    [
      'not when the warning is declined',
      '1',
      '1',
      async app => {
        // Does not use photo(), which would wait in vain for a file chooser, as declining the
        // warning keeps it from opening.
        await tap(app, '身份证正面')
        await expect(app.page.getByRole('alertdialog')).toContainText(warning)
        await answer(app, '取消')
      },
    ],
    ['not without a new photo', '1', '1', app => photo(app, '身份证背面', undefined, () => answer(app, '确定'))],
    ['for a new photo', '1', '2', app => photo(app, '身份证背面', 'idcard-back.jpg', () => answer(app, '确定'))],
    ['for a first photo', '', '2', app => photo(app, '身份证背面', 'idcard-back.jpg')],
    ['for a new photo after a refusal', '3', '2', app => photo(app, '身份证背面', 'idcard-back.jpg')],
  ]
  for (const [change, before, after, make] of cases)
    test(change, async ({ app }) => {
      const user = person(app, 'driver')
      assign(user, { orgType: '2091000', certificationState: before })
      await app.login('driver')
      await app.open('pages/tabbar/my/updateDetail')
      // Waits until the stored data is in the form; an edit made earlier could be overwritten when
      // the data arrives.
      await expect(field(app, '姓名')).toHaveValue('张建国')
      await make(app)
      await tap(app, '保存')
      await says(app, '保存成功！')
      expect(user).toMatchObject({ certificationState: after, mobile: mobiles.driver, gender: '1' })
    })
})

test('a photo of the licence changes a company, but not its bank account', async ({ app }) => {
  const company = app.world.companyRecords.find(({ id }) => id === '2001')!
  const { bankAccount, openingBank } = company
  // Gives the company another name than the one on the licence, so that the photo has something to
  // change. The bank details are copied before that, for the comparison at the end.
  company.name = '蓉通物流有限公司'
  await openMine(app, 'carrier')
  await entry(app, '公司信息').tap()
  await expect(app.screen.getByText('物流商-公路')).toBeVisible()
  await tap(app, '修改')
  await expect(app.screen.getByRole('heading', { name: '修改公司信息' })).toBeVisible()
  await photo(app, '营业执照', 'business-license.jpg')
  await expect(app.screen.getByText('蓉通危化品物流有限公司')).toBeVisible()
  await expect(field(app, '详细地址')).toHaveValue('两江新区星光大道62号')
  await expect(app.screen.getByText('重庆市渝北区')).toBeVisible()

  // Seven digits are refused before the question about a new certification appears; with eleven
  // digits the form goes on to ask it.
  await field(app, '业务联系人手机号').fill('1390000')
  await tap(app, '提交')
  await says(app, '业务联系人手机号码输入有误！')
  await field(app, '业务联系人手机号').fill('13900000033')
  await tap(app, '提交')
  await expect(app.page.getByRole('alertdialog')).toContainText('您已认证通过，修改后将再次审核，确认修改？')
  await answer(app, '确定')
  await says(app, '操作成功!')
  expect(company).toMatchObject({
    bankAccount,
    openingBank,
    name: '蓉通危化品物流有限公司',
    district: '500112',
    businessScope: '道路危险货物运输',
    foundationDate: '2015-08-06',
    contactPhone: '13900000033',
    certificationState: 2,
  })

  await app.wait(2000)
  await expect(app.screen.getByText('13900000033')).toBeVisible()
  await app.page.goBack()
  await expect(entry(app, '公司信息')).toContainText('认证中')
})

test('a company that did not load can be loaded again', async ({ app }) => {
  app.expect('net::ERR_FAILED')
  await app.login('shipper')
  for (const [path, button] of [
    ['pages/tabbar/companyInfo/index', '提交'],
    ['pages/tabbar/companyInfo/myCompanyDetail', '修改'],
  ]) {
    // Fails one request per round, so the page first shows its error, and the tap on it sends a
    // second request that gets through.
    await app.page.route('**/system/company/detail/self', route => route.abort(), { times: 1 })
    await app.open(path)
    await tap(app, '加载失败，点击重试')
    await expect(app.screen.getByText('货主-贸易商')).toBeVisible()
    await expect(entry(app, button)).toBeVisible()
    await expect(app.screen.getByText('道路运输')).toBeHidden()
  }
})

test.describe('the mine tab', () => {
  const office = ['资金账户', '油品主账户', '司机油品账户', '审批中心 3', '公司信息', '常用地址', '客服', '设置']
  // The texts of the buttons in their order on the page, so a new or moved entry has to be entered
  // here too. The record type makes the compiler ask for a list per role. The 3 behind 审批中心 comes
  // from the faked count approve.
  const views: Record<keyof typeof mobiles, string[]> = {
    shipper: office,
    siteShipper: office.map(text => (text === '公司信息' ? '公司信息 认证中' : text)),
    carrier: office,
    driver: ['Dravik油卡', '加油卡', '审批中心 3', '我的公司', '司机认证 已认证', '我的载具 已认证', '客服', '设置'],
    platform: ['审批中心 3', '常用地址', '客服', '设置'],
  }
  test('shows each role its card, accounts, entries and counts', async ({ app }) => {
    const counts = { message: 0, backlog: 0, appointment: 0, queue: 0, finishCheck: 0, approve: 3 }
    await app.page.route('**/statistics/notDealNum', route => route.fulfill({ json: { code: '200', content: counts } }))
    for (const role of Object.keys(mobiles) as (keyof typeof mobiles)[]) {
      await openMine(app, role)
      const { name, mobile, companyName } = person(app, role)
      await expect(entry(app, name)).toHaveText(new RegExp(`${name}.*${mobile}.*${companyName}`))
      // Reading the texts does not retry by itself, so poll repeats it until entries and counts
      // have arrived. Runs of white space are reduced to one blank first.
      await expect
        .poll(async () =>
          (await app.screen.locator('section button').allInnerTexts()).map(t => t.replace(/\s+/g, ' ').trim()),
        )
        .toEqual(views[role])
    }
  })

  test('says which accounts are not open once it knows, and still opens the fuel card', async ({ app }) => {
    // Holds back the reply about the oil account until reply() is called. A tap before that must
    // not claim that there is no account; the message may follow once the null content has
    // arrived.
    let reply = () => {}
    const held = new Promise<void>(resolve => (reply = resolve))
    await app.page.route('**/account/driver/oil/myDetail', route =>
      held.then(() => route.fulfill({ json: { code: '200', content: null } })),
    )
    await openMine(app, 'driver')
    await entry(app, 'Dravik油卡').tap()
    await expect(app.page.getByRole('alert')).toBeHidden()
    reply()
    await says(app, '暂未开通油品账户')
    await entry(app, '加油卡').tap()
    await expect(entry(app, '审批中心')).toBeHidden()
  })

  test('offers a visitor the login', async ({ app }) => {
    // No login comes first. 我的载具 then asks for one, while 客服 opens its dialog without it.
    await app.open('pages/tabbar/my/index')
    await entry(app, '我的载具').tap()
    await answer(app, '暂不登录')
    await entry(app, '客服').tap()
    await expect(app.page.getByRole('dialog')).toContainText('暂无')
    await app.page.goBack()
    await entry(app, '登录/注册').tap()
    await expect(app.screen.getByRole('tab', { name: '账户登录' })).toBeVisible()
  })
})
