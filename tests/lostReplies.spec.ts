/*
 * Breaks the connection just as a form or a decision is sent, and checks that another try neither
 * repeats the step nor takes a colleague's work for the user's own. An aborted route stops the
 * call before it reaches the back-end, while `loseReply` lets the back-end act and hides the
 * answer; the app shows 网络连接失败 for both and has to find out which it was. Most tests are generated
 * from tables whose entries name the screen, the call and the expected message. They compare
 * `app.world`, the live records of the back-end, before and after, and a break must be set up
 * before the tap that sends the call.
 */
import { assign } from '../src/utils/fields'
import {
  answer,
  type App,
  expect,
  field,
  hold,
  loseReply,
  type mobiles,
  option,
  pick,
  row,
  rows,
  says,
  tap,
  test,
} from './app'

/* What a form adds or does is there once, whatever becomes of its replies. */

interface AddingForm {
  title: string
  role: keyof typeof mobiles
  /**
   * Spread into `app.open`, so the second element holds the parameters the screen is opened with.
   */
  screen: [path: string, given?: object]
  /** What is typed, by the labels of the fields. The rest keeps its first values. */
  typed: Record<string, string>
  button: string
  said: string
  /** The calls that add the record, and that list the latest ones. */
  add: string
  list: string
  /** Where the local back-end keeps the records. */
  kept: 'units' | 'teams' | 'bankCards' | 'rechargeApplies' | 'priceAdjustments'
}

/**
 * Handed to the price form as its `object`, which is why that entry types nothing but the price.
 */
const station = { pickType: 1, useObjectId: '1601', stationName: '寸滩撬装加油站', goodsId: '3901' }
const forms: AddingForm[] = [
  {
    title: 'a repair shop',
    role: 'carrier',
    screen: ['pageA/pages/maintenanceManagement/addUnit'],
    typed: { 维保单位: '铁佛路修理厂', 联系人: '周师傅' },
    button: '确认新增',
    said: '添加成功!',
    add: '**/unit/insert',
    list: '**/unit/queryByPage',
    kept: 'units',
  },
  {
    title: 'a vehicle team',
    role: 'carrier',
    screen: ['pageA/pages/vehicleTeam/vehicleTeamAdd/index'],
    typed: { 车队名称: '夜班车队', 负责人姓名: '张建国', 负责人手机: '13800000004' },
    button: '保存',
    said: '操作成功!',
    add: '**/team/add',
    list: '**/team/page',
    kept: 'teams',
  },
  {
    title: 'a bank account',
    role: 'carrier',
    screen: ['reservationQueue/pages/capitalAccount/addAccount'],
    typed: { 银行账号: '6222000011112222', 开户银行: '重庆银行大渡口支行' },
    button: '确认添加',
    said: '添加成功',
    add: '**/account/bank/card/add',
    list: '**/account/bank/card/list',
    kept: 'bankCards',
  },
  {
    title: 'an application for a recharge',
    role: 'carrier',
    screen: ['pageA/pages/rechargeApplication/addApplication'],
    typed: { '充值金额(元)': '500' },
    button: '提交',
    said: '添加成功!',
    add: '**/recharge/apply/submit',
    list: '**/recharge/apply/page',
    kept: 'rechargeApplies',
  },
  {
    title: 'an application for a new price',
    role: 'platform',
    screen: ['platform/pages/priceApplication/add', { object: station }],
    typed: { 'Dravik价(元/升)': '7.5' },
    button: '保存',
    said: '添加成功',
    add: '**/adjustment/apply/add',
    list: '**/adjustment/apply/page',
    kept: 'priceAdjustments',
  },
]

// Runs in two halves. In the first the list can't be read, and the form must succeed all the same.
// In the second the same values are entered again, and the app must not mistake the older, equal
// record for the one whose reply was lost.
for (const { title, role, screen, typed, button, said, add, list, kept } of forms)
  test(`${title} is added without the list, and after a lost reply once more beside the older one`, async ({ app }) => {
    app.expect('CallFailed')
    // A function, because the ids have to be read afresh after each try.
    const ids = () => app.world[kept].map(({ id }) => id)
    async function fillIn() {
      await app.open(...screen)
      await app.settled()
      for (const [label, text] of Object.entries(typed)) await field(app, label).fill(text)
      await tap(app, button)
    }
    await app.login(role)
    const before = ids()
    // Only the list is refused, with an error code inside an ordinary reply. The call that adds
    // the record still works, so the success message must not depend on reading the list.
    await app.page.route(list, route => route.fulfill({ json: { code: 500, desc: '暂无权限' } }))
    await fillIn()
    await says(app, said)
    // the phone ends the app before the form has closed: it doesn't come back to be sent again
    await app.start()
    await app.settled()
    await expect(app.screen).not.toContainText(Object.keys(typed)[0])
    // Found as the one id that wasn't there before, so it doesn't matter at which end of the list
    // the back-end puts new records.
    const older = app.world[kept].find(({ id }) => !before.includes(id))
    // `older` is the live record, so a copy is needed to show at the end that the second entry
    // hasn't overwritten it.
    const stored = structuredClone(older)
    expect(ids()).toHaveLength(before.length + 1)

    // the call is lost, and then the reply to the next one
    await app.page.unroute(list)
    await loseReply(app, add)
    // Playwright asks the route added last first, and this one serves a single call. The tap in
    // `fillIn` is therefore aborted, and the next one falls through to the lost reply set above.
    await app.page.route(add, route => route.abort(), { times: 1 })
    await fillIn()
    // With 3 records at the start there are 4 after the aborted call, which is the older one
    // alone, and 5 after the lost reply. The tap that ends the second pass must then report
    // success and leave 5.
    for (const count of [1, 2]) {
      await says(app, '网络连接失败')
      await app.wait(3500)
      expect(ids()).toHaveLength(before.length + count)
      await tap(app, button)
    }
    await says(app, said)
    expect(ids()).toHaveLength(before.length + 2)
    expect(older).toEqual(stored)
  })

// A colleague's record for the same route turns up between the user's first and second try. The
// app must still send its own, and after the reply to that is lost it must recognise its own and
// not send a third.
for (const { title, form, id, kept, add, said } of [
  {
    title: 'a load',
    form: 'pageA/pages/releaseSource/index',
    id: '701',
    kept: 'supplies',
    add: '**/supply/add',
    said: '发布成功!',
  },
  {
    title: 'an order',
    form: 'pageA/pages/quickOrder/index',
    id: '801',
    kept: 'orders',
    add: '**/order/add',
    said: '创建成功!',
  },
] as const)
  test(`${title} that a colleague enters for the same route doesn't pass for the lost one`, async ({ app }) => {
    for (const text of ['CallFailed', 'ERR_FAILED']) app.expect(text)
    // This is the back-end's own list, so a push below is what the app will find there. The
    // annotation reduces loads and orders to the fields used here, so that one push fits both.
    const records: { id: string; goodsNum: string; deliveryDate: string }[] = app.world[kept]
    const former = records.find(record => record.id === id)!

    // a new form is filled in like the former record
    await app.login('shipper')
    await app.open(form, { id })
    await app.settled()
    await app.leave()
    const drafts = await app.page.evaluate(() => sessionStorage.getItem('drafts')!)
    // `sessionStorage` belongs to the origin and the tab, so it can be edited from a static
    // picture of the same site while no code of the app is running to overwrite it.
    await app.page.goto(new URL('/static/logo.svg', app.page.url()).href)
    await app.page.evaluate(
      ([form, drafts]) => {
        // Puts 7 in place of the leading number of the draft keys, so `"3 goods 0":` would become
        // `"7 goods 0":`. The lookahead demands a word, a number and the closing quote with its
        // colon, which keeps other strings as they are.
        sessionStorage.setItem('drafts', drafts.replace(/"\d+ (?=\w+ \d+":)/g, '"7 '))
        // The form is listed with the same number 7, so it picks up those drafts, but with empty
        // parameters. It thus opens as a new form with the former record's values and not as an
        // opening of record `id`.
        sessionStorage.setItem('screens', JSON.stringify([['pages/tabbar/home/index'], [form, {}, 7]]))
      },
      [form, drafts],
    )
    await app.start()
    await app.settled()

    const send = app.screen.locator('.bottom-bar button')
    const before = records.length
    await app.page.route(add, route => route.abort(), { times: 1 })
    await send.tap()
    await says(app, '网络连接失败')
    // Equal to the former record except for the id and the delivery date. It is a deep copy, so
    // nothing that is later changed in one can show in the other.
    records.push({ ...structuredClone(former), id: '99999999', deliveryDate: '2026-01-01 08:00' })
    // The next failure has the same text, so a message still standing from this one could satisfy
    // the check below.
    await app.wait(3500)
    await loseReply(app, add)
    await send.tap()
    await says(app, '网络连接失败')
    // One record is the colleague's and one the user's own: the aborted call added nothing, and
    // the one with the lost reply did.
    expect(records).toHaveLength(before + 2)
    await app.wait(3500)
    await send.tap()
    await says(app, said)
    expect(records).toHaveLength(before + 2)
  })

interface Decision {
  title: string
  role: keyof typeof mobiles
  screen: [path: string, given?: object]
  /** Opens a sheet that stays open after a failure, and below it sends the decision. */
  begin?: (app: App) => Promise<unknown>
  /**
   * Called twice, so it must work from the state a failed try leaves behind. Where the sheet stays
   * open, `begin` opens it once and this only confirms; otherwise it walks the whole way again.
   */
  send: (app: App) => Promise<unknown>
  call: string
  /** What a colleague has decided meanwhile, and what the first row shows then. */
  decided: (app: App) => unknown
  shown: string | RegExp
}
/**
 * Shared by the two cases about the same request. The pattern in `shown` is a negative lookahead:
 * it matches only if the name is absent, so the first row must belong to someone else.
 */
const joining: Pick<Decision, 'role' | 'screen' | 'decided' | 'shown'> = {
  role: 'carrier',
  screen: ['reservationQueue/pages/driverJoinManager/index'],
  decided: ({ world }) => (world.joinRequests.find(({ userId }) => userId === '9')!.status = 2),
  shown: /^(?!.*吴永刚)/,
}
const decisions: Decision[] = [
  {
    title: 'a refuelling that was refused',
    role: 'carrier',
    screen: ['pageA/pages/oilingRecord/index'],
    begin: app => rows(app).first().getByRole('button', { name: '业务审核' }).tap(),
    send: app => tap(app, '确定'),
    call: '**/refuel/audit',
    // Changes all the records, so the first row shows the refusal whichever refuelling it is.
    decided: ({ world }) => world.refuels.forEach(refuel => (refuel.auditStatus = 3)),
    shown: '未通过',
  },
  {
    title: 'a partnership that was refused',
    role: 'shipper',
    screen: ['reservationQueue/pages/object_list/index', { type: 2 }],
    async send(app) {
      await row(app, '处理申请').getByRole('button', { name: '处理申请' }).tap()
      await tap(app, '同 意')
    },
    call: '**/system/customer/deal',
    decided: ({ world }) => world.partners.forEach(entry => (entry.status = 5)),
    shown: '已拒绝',
  },
  {
    ...joining,
    title: 'a driver who was accepted',
    async send(app) {
      await row(app, '吴永刚').getByRole('button', { name: '拒绝' }).tap()
      await answer(app, '确定')
    },
    call: '**/apply/company/deal',
  },
  {
    ...joining,
    title: 'a driver who was accepted, and whose request was to be deleted,',
    async send(app) {
      await hold(app, row(app, '吴永刚'))
      await answer(app, '确定')
    },
    call: '**/apply/company/deleteByCompany',
  },
]

// The user's first call is aborted, so nothing of it was decided. When the user tries again, the
// colleague's decision already stands, and the app must report the change and show the new state
// instead of claiming success.
for (const { title, role, screen, begin, send, call, decided, shown } of decisions)
  test(`${title} by a colleague isn't told as decided otherwise after a lost try`, async ({ app }) => {
    for (const text of ['CallFailed', 'ERR_FAILED']) app.expect(text)
    await app.login(role)
    await app.open(...screen)
    await app.settled()
    await app.page.route(call, route => route.abort(), { times: 1 })
    await begin?.(app)
    await send(app)
    await says(app, '网络连接失败')
    // Has to follow the first try: the screen was loaded before, so the second try starts from an
    // outdated row.
    decided(app)
    await app.wait(3500)
    await send(app)
    await says(app, '信息已有变动，请查看最新内容')
    await expect(rows(app).first()).toContainText(shown)
  })

test('a detail that is left after a lost reply leaves the list below it as the record is now', async ({ app }) => {
  for (const text of ['CallFailed', 'ERR_FAILED']) app.expect(text)
  app.world.refuels.find(({ id }) => id === '3701')!.auditStatus = 3
  await app.login('carrier')
  await app.open('pageA/pages/oilingRecord/index')
  await expect(rows(app).first()).toContainText('未通过')
  await rows(app).first().tap()
  await expect(app.screen.getByRole('heading', { name: '加油详情' })).toBeVisible()
  await loseReply(app, '**/refuel/cancelAudit')
  await tap(app, '撤销审核')
  await answer(app, '是')
  await says(app, '网络连接失败')
  // The detail is left without another try. The back-end has cancelled the audit although the user
  // was told of a failure, so the list must show 待审核 and not the 未通过 it had loaded.
  await app.close()
  await expect(rows(app).first()).toContainText('待审核')
})

/** Steps that a colleague can take in another way, while the user's own reply is lost. */
const steps: {
  title: string
  role: keyof typeof mobiles
  screen: [path: string, given: object]
  fillIn: (app: App) => Promise<unknown>
  button: string
  call: string
  said: string
  /** Turns what the user has done into what a colleague would have done. */
  otherwise: (world: App['world']) => unknown
}[] = [
  {
    title: 'an order is scheduled',
    role: 'carrier',
    screen: ['pageA/pages/vehicle/vehicleDispatchSearch', { id: '803', status: 1, vehicleNum: 1, goodsNum: 32 }],
    async fillIn(app) {
      await app.screen.getByRole('button', { name: /蓉通一队/ }).tap()
      await app.screen.getByRole('listitem').filter({ hasText: '渝A5J861' }).locator('b').tap()
      await tap(app, '下一步')
      await field(app, '运价').fill('10')
      await tap(app, '保存')
    },
    button: '确认调度',
    call: '**/dispatch/add',
    said: '调度成功',
    // The last waybill is the one that the lost call has just made. With 20 instead of the 32 the
    // screen was opened with, it can't be the user's own.
    otherwise: ({ waybills }) => (waybills.at(-1)!.stowageNum = 20),
  },
  {
    title: 'an order is split',
    role: 'carrier',
    screen: ['reservationQueue/pages/orderSplit/index', { id: '803' }],
    async fillIn(app) {
      await field(app, '拆分数量').fill('20')
      await field(app, '拆分车数').fill('1')
    },
    button: '提交',
    call: '**/order/split',
    said: '订单拆分成功',
    // The user typed 20, so a part of 21 must come from someone else's split.
    otherwise: ({ orders }) => assign(orders.at(-2)!, { goodsNum: '21' }),
  },
  {
    title: 'an order is passed on',
    role: 'carrier',
    screen: ['reservationQueue/pages/orderSubcontract/index', { id: '810' }],
    async fillIn(app) {
      await pick(app, '新承运人').tap()
      await option(app, /渝远公路运输有限公司/).tap()
      await field(app, '运价').fill('100')
    },
    button: '提交',
    call: '**/order/sub',
    said: '订单已转包',
    otherwise: ({ orders }) => (orders.at(-1)!.chargeItems[0].unitPrice = '90'),
  },
  {
    title: 'an application for a service is changed',
    role: 'driver',
    screen: ['pageA/pages/maintenanceApplication/index', { id: '6507', type: 'update' }],
    fillIn: app => field(app, '申请保养描述').fill('更换机油'),
    button: '提交申请',
    call: '**/record/update',
    said: '修改成功!',
    otherwise: ({ repairs }) => (repairs.find(({ id }) => id === '6507')!.remark = '更换轮胎'),
  },
  {
    title: 'a vehicle is weighed',
    role: 'siteShipper',
    screen: ['reservationQueue/pages/pick_upShipment/index', { id: '1102' }],
    async fillIn(app) {
      await field(app, '皮重').fill('15')
      await field(app, '毛重').fill('45')
    },
    button: '提交',
    call: '**/picked',
    said: '提交成功!',
    otherwise: ({ queuePlaces }) =>
      assign(
        queuePlaces.find(({ id }) => id === '1102')!,
        { rough: '44' },
      ),
  },
  {
    title: 'a receipt is recovered',
    role: 'carrier',
    screen: ['reservationQueue/pages/recovery_registration/index', { ids: '1908' }],
    async fillIn(app) {
      await pick(app, '回收时间').tap()
      await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
    },
    button: '确定',
    call: '**/receipt/recycle',
    said: '回收成功',
    // Nothing the user entered is altered, only the name of the person on the step. The app has to
    // notice that somebody else recovered the receipt.
    otherwise: ({ waybills }) =>
      assign(waybills.find(({ receipt }) => receipt?.id === '1908')!.receipt!.steps[0], { recycleOpterName: '吕佳' }),
  },
]

for (const { title, role, screen, fillIn, button, call, said, otherwise } of steps)
  test(`after a lost reply, ${title} once, and the other step of a colleague doesn't pass for it`, async ({ app }) => {
    // In the first round the back-end holds the user's own step, in the second a colleague's
    // variant of it. Only the first may be reported as a success, and neither may send the call
    // again.
    for (const isOwn of [true, false]) {
      // The round before has already taken the step, so without a reset the second would start
      // with it done.
      app.backend.reset()
      await app.login(role)
      await app.open(...screen)
      await app.settled()
      await fillIn(app)
      await loseReply(app, call)
      await tap(app, button)
      await says(app, '网络连接失败')
      if (!isOwn) otherwise(app.world)
      // Starts listening before the tap, as a request sent at once would otherwise be missed. A
      // timeout after one second becomes 'none', which is the result wanted; a request that was
      // sent would resolve to an object and fail the comparison.
      const sent = app.page.waitForRequest(call, { timeout: 1000 }).catch(() => 'none')
      await tap(app, button)
      await says(app, isOwn ? said : '信息已有变动，请查看最新内容')
      expect(await sent).toBe('none')
    }
  })
