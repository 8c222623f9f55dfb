/*
 * Sends off forms with one fault in them and checks that the right row is marked and scrolled into
 * view. The table `forms` supplies a screen, its data and the button to tap, and one test per
 * entry passes these on to `shows`. The tests after it cover a sheet and how long a mark lasts.
 */
import { type App, button, expect, field, type mobiles, says, tap, test } from './app'

/* A form brings the row with a fault into view and marks it. So does a button that waits for a row to be filled in. */

const marked = (app: App) => app.page.locator('[data-fault]')
async function shows(app: App, row: string | RegExp, n = 0) {
  // A single locator must match one element here, so a second marked row fails the check, too.
  await expect(marked(app)).toHaveText(row)
  await expect(marked(app)).toBeInViewport({ ratio: 1 })
  const alike = app.screen.locator('.van-cell, [data-row]').filter({ hasText: row })
  // Several rows can carry the same label; `n` tells which of them, counted from 0, has the mark.
  await expect(alike.nth(n)).toHaveAttribute('data-fault')
}

const tyre = { vehicleId: '601', vehicleCode: '渝A5J861', axisPosition: '1723', axisPositionName: '二轴左内' }
const team = { id: '652', name: '泸州联运车队', relationType: 2, type: 1, principal: '罗建华', phone: '13800000021' }
/**
 * The first number is complete and the second too short, so the fault belongs to the row with
 * index 1.
 */
const contacts = [{ contactPhone: '13800000022' }, { contactPhone: '138' }]

const forms: [
  role: keyof typeof mobiles,
  path: string,
  given: object,
  button: string,
  fault: string,
  row: RegExp,
  n?: number,
][] = [
  ['carrier', 'pageA/pages/releaseSource/index', {}, '发布货源', '请输入或选择发货信息', /^发货信息/],
  ['carrier', 'pageA/pages/maintenanceApplication/index', {}, '提交申请', '请选择车牌号', /^车牌号/],
  [
    'driver',
    'reservationQueue/pages/driver_tireManagement/add',
    { records: { ...tyre, installTime: '2026-01-01', kilometers: '1', oldAxisCode: 'A' } },
    '提交',
    '请上传轮胎图片',
    /^图片附件/,
  ],
  ['driver', 'safetyManagement/pages/dailyInspection/add', {}, '保存', '请先签名!', /^自查自改人签名/],
  [
    'carrier',
    'pageA/pages/vehicleTeam/vehicleTeamAdd/index',
    { vehicleTeamInfo: { ...team, contactList: contacts } },
    '保存',
    '联系人信息2的手机号码输入有误！',
    /^联系电话/,
    1,
  ],
  // these buttons wait
  ['platform', 'platform/pages/purchaseOrder/add', {}, '保存', '', /^供应商/],
  ['driver', 'reservationQueue/pages/driver_refuelingRegistration/first', {}, '下一步', '', /^请选择加油站/],
  ['carrier', 'reservationQueue/pages/capitalAccount/submitRemittance', {}, '提交', '', /^汇款银行账号/],
]
for (const [role, path, given, name, fault, row, n] of forms)
  test(`${path} shows the row ${row.source.slice(1)}`, async ({ app }) => {
    await app.login(role)
    await app.open(path, given)
    await app.settled()
    // a button that waits hears the tap all the same
    await button(app, name).tap({ force: true })
    // An empty `fault` stands for a button that only waits: the row is marked, and no message is
    // looked for.
    if (fault) await says(app, fault)
    await shows(app, row, n)
  })

test('a fault in a sheet marks a row of the sheet', async ({ app }) => {
  await app.login('shipper')
  await app.open('pageA/pages/order/orderDetail/index', { orderID: '801' })
  await tap(app, '改价')
  await field(app, '运价').fill('')
  await tap(app, '保存')
  await says(app, '请选择运价')
  await shows(app, /^运价/)
})

test('the mark goes when its row is touched, and the message with it; an amount of 0 is marked, too', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open('pageA/pages/maintenanceManagement/addUnit')
  await tap(app, '确认新增')
  await says(app, '请输入维保单位！')
  // Filling in a different row must leave the mark where it is.
  await field(app, '联系人').fill('罗建华')
  await shows(app, /^维保单位/)
  await field(app, '维保单位').fill('渝北汽修厂')
  await expect(marked(app)).toHaveCount(0)
  await expect(app.page.getByRole('alert')).toHaveCount(0)

  await app.open('reservationQueue/pages/rechargeOilAccount/index', { type: 1 })
  // A typed 0 is not empty, yet the button still waits and the row counts as not filled in.
  await field(app, '充值金额(元)').fill('0')
  await button(app, '确认充值').tap({ force: true })
  await shows(app, /^充值金额/)
})
