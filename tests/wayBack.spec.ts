/*
 * Runs one scenario over a table of forms: fill in, send, go back too early, then let the answer
 * arrive and see which screen is left. The answer is held back by a promise, so the test decides
 * whether the user leaves before it or after the success message. A delayed closing that still
 * took effect would take away one screen too many, and the checks at the end look for that. To
 * cover another form, add an entry to the table; the loop at the end needs no change.
 */
import { type App, button, expect, field, pick, rows, says, sheet, tap, test } from './app'

/* Whoever goes back from a form before it has closed finds things as they are. */

const refuelling = 'reservationQueue/pages/driver_refuelingRegistration'

async function chooseTrip(app: App) {
  // The team has to be opened first, since its vehicles are listed inside it.
  await app.screen.getByRole('button', { name: /蓉通一队/ }).tap()
  await app.screen.getByRole('listitem').filter({ hasText: '渝A5J861' }).locator('b').tap()
}
async function priceTrip(app: App) {
  await tap(app, '下一步')
  await field(app, '运价').fill('10')
  await tap(app, '保存')
}
async function fillRefuelling(app: App) {
  await app.screen.getByRole('tab', { name: '现金加油' }).tap()
  await tap(app, '请选择加油站')
  await rows(app).first().tap()
  await field(app, '单价').fill('7.21')
  await field(app, '加油量').fill('10')
  await tap(app, '下一步')
  await field(app, '累计公里数').fill('183000')
  await field(app, '累计耗油量').fill('61400')
}

/**
 * One form of the table. The loop opens the screens in order, so the last one is on top, then runs
 * fill, holds back the request that matches call, taps send and waits for the message in says.
 */
interface Form {
  title: string
  /**
   * Takes the type from the login helper, so an unknown user is a compile error.
   */
  role: Parameters<App['login']>[0]
  /** The screens from which the form opens. */
  screens: [path: string, given?: object][]
  fill: (app: App) => Promise<unknown>
  call: string
  send: string
  says: string
  /** Looks at what shows afterwards. */
  ends: (app: App) => Promise<unknown>
  /** Opens another form from there before the answer has come, and looks at it afterwards: it stays. */
  again?: { opens: (app: App) => Promise<unknown>; stays: (app: App) => Promise<unknown> }
}
const forms: Form[] = [
  {
    title: 'the trips of an order close with the chooser of their vehicles',
    role: 'carrier',
    screens: [
      ['pageA/pages/order/orderDetail/index', { orderID: '803' }],
      ['pageA/pages/vehicle/vehicleDispatchSearch', { id: '803', status: 1, vehicleNum: 1, fromDetail: true }],
    ],
    // The awaits in an array run from left to right, which puts two steps into one expression: the
    // vehicle has to be chosen before its price can be entered.
    fill: async app => [await chooseTrip(app), await priceTrip(app)],
    call: '**/dispatch/add',
    send: '确认调度',
    says: '调度成功',
    ends: app => expect(app.screen).toContainText('订单详情'),
    again: {
      opens: priceTrip,
      // The second form is opened while the first is still being sent. It stays open, but its
      // trips are dispatched by then: the button is disabled, and the chooser below asks for a
      // vehicle again.
      async stays(app) {
        await expect(button(app, '确认调度')).toBeDisabled()
        await app.close()
        await tap(app, '下一步')
        await says(app, '请先选择车辆')
      },
    },
  },
  {
    title: 'a refuelling closes with its first step',
    role: 'driver',
    screens: [['pageA/pages/oilingRecord/index'], [`${refuelling}/first`]],
    fill: fillRefuelling,
    call: '**/maintenance/refuel/add',
    send: '确认登记',
    says: '添加成功!',
    ends: app => expect(app.screen).toContainText('返回工作台'),
    again: { opens: app => tap(app, '下一步'), stays: app => expect(field(app, '累计公里数')).toBeVisible() },
  },
  {
    title: 'a weighing closes with the choice of the platform',
    role: 'siteShipper',
    screens: [['reservationQueue/pages/loadingCar/index', { id: '1102' }]],
    fill: async app => [await tap(app, '装车发货'), await field(app, '皮重').fill('15.3')],
    call: '**/queue/picking',
    send: '暂存',
    says: '暂存成功!',
    // A booked weighing leads back to the workbench, past the screen on which the form was opened.
    ends: app => expect(app.screen).toContainText('工作台'),
    again: { opens: app => tap(app, '装车发货'), stays: app => expect(field(app, '皮重')).toHaveValue('15.3') },
  },
  {
    title: 'a changed team shows so in its detail',
    role: 'carrier',
    screens: [['pageA/pages/vehicleTeam/vehicleTeamDetails/index', { teamID: '651' }]],
    fill: async app => [await tap(app, '修改'), await field(app, '备注').fill('夜班')],
    call: '**/transport/team/modify',
    send: '保存',
    says: '操作成功!',
    // The button 修改 belongs to the detail, so its presence shows that the form has closed and the
    // detail has not.
    ends: async app => [
      await expect(button(app, '修改')).toBeVisible(),
      await expect(app.screen).toContainText('夜班'),
    ],
  },
  {
    title: 'a changed notice shows so in its detail',
    role: 'siteShipper',
    screens: [['pageA/pages/notice/detail', { id: '1401' }]],
    fill: async app => [
      await tap(app, '编辑'),
      await app.screen.getByRole('textbox', { name: '标题' }).fill('春节装车'),
    ],
    call: '**/notice/modify',
    send: '保存',
    says: '操作成功!',
    ends: async app => [
      await expect(button(app, '编辑')).toBeVisible(),
      await expect(app.screen).toContainText('春节装车'),
    ],
  },
  {
    title: 'a new shop shows in the drawer from which it was added',
    role: 'carrier',
    screens: [['reservationQueue/pages/tireManagement/replacementRegistration', { id: '6603' }]],
    fill: async app => [
      await pick(app, '维保单位').tap(),
      await tap(app, '新增'),
      await field(app, '维保单位').fill('新修'),
    ],
    call: '**/maintenance/unit/insert',
    send: '确认新增',
    says: '添加成功!',
    // The shop was added from a drawer, which has to be open still and list the new name.
    ends: app => expect(sheet(app)).toContainText('新修'),
  },
  {
    title: 'a booked hour shows with its waybill',
    role: '13800000011',
    screens: [['pageA/pages/transport/schedulingDetails', { dispatchID: '940' }]],
    async fill(app) {
      await tap(app, '我要排队')
      await pick(app, '选择时段').tap()
      // An hour of tomorrow lies ahead whatever the time of day at which the test runs.
      await app.screen.getByRole('button', { name: '明天' }).tap()
      await app.screen.getByRole('button', { name: '08:00' }).tap()
      await tap(app, '确认')
      await app.screen.getByRole('checkbox', { name: '我已阅读上述入场须知' }).tap()
    },
    call: '**/queue/queue',
    send: '确定预约',
    says: '预约排队成功',
    ends: app => expect(button(app, '预约取号')).toBeVisible(),
  },
]

for (const { title, role, screens, fill, call, send, says: said, ends, again } of forms)
  test(`${title}, also after an early way back`, async ({ app }) => {
    // The third way needs another form to open, so entries without again run the first two.
    for (const early of ['before the answer', 'after the toast', 'and on to another form'].slice(0, again ? 3 : 2)) {
      // The ways share one test, and the one before has already changed the data.
      app.backend.reset()
      await app.login(role)
      await app.openAll(screens)
      await fill(app)
      let answer = () => {}
      // Keeps the request waiting until answer() is called.
      const held = new Promise<void>(done => (answer = done))
      await app.page.route(call, route => held.then(() => route.continue()), { times: 1 })
      // Listens before the tap, so that the request can't slip by. Going back before it is sent
      // would test something else.
      const sent = app.page.waitForRequest(call)
      await tap(app, send)
      await sent
      // Here the message has come but the form is still open, as it closes with a delay. Going
      // back now must not be followed by that second closing.
      if (early === 'after the toast') {
        answer()
        await says(app, said)
      }
      await app.close()
      if (early === 'and on to another form') await again!.opens(app)
      // After the toast this is the second call, which does nothing, as a promise is resolved
      // once.
      answer()
      await says(app, said)
      await app.settled()
      // Outlasts the delayed closing, so that a screen closed too much would be missing below.
      await app.wait(3000)
      await (early === 'and on to another form' ? again!.stays : ends)(app)
    }
  })
