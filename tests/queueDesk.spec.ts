/*
 * Drives the queue screens through the `app` fixture and compares what they display with
 * `app.world`, the records that the tests read and also change directly. Each test logs in as
 * `siteShipper`, opens a screen by its path, acts through the helpers from `./app` and then checks
 * the screen, the records or both. Failures are staged with a Playwright route or with
 * `loseReply`, which has to be in place before the tap that sends the request. Checks on locators
 * retry until they hold, while checks on `app.world` read once, so they come after a message or a
 * screen change that proves the request is done.
 */
import { assign } from '../src/utils/fields'
import {
  answer,
  type App,
  button,
  expect,
  field,
  hold,
  loseReply,
  option,
  pick,
  row,
  rows,
  says,
  tap,
  test,
} from './app'

/* The staff of loading sites manage their queues and see the vehicles in them. */

const folder = 'reservationQueue/pages'
const settings = `${folder}/queue_settings/index`
const form = `${folder}/add_queue/index`
/** A row of the form, editable or not. */
const shown = (app: App, label: string) => app.screen.getByLabel(new RegExp(`^${label}：`))
/**
 * Takes the last entry of the `screens` list in session storage and keeps its first two items,
 * which are compared with a path and its parameters. Navigation takes a moment, so callers wrap
 * this in `expect.poll` instead of reading it once.
 */
const topScreen = (app: App) =>
  app.page.evaluate(() => JSON.parse(sessionStorage.getItem('screens')!).at(-1).slice(0, 2))
/**
 * The `!` only satisfies the type checker: for an id that is gone the result is undefined, and the
 * deletion test relies on that.
 */
const queue = (app: App, id: string) => app.world.queues.find(queue => queue.id === id)!

async function choose(app: App, label: string, name: string) {
  await pick(app, label).click()
  await option(app, name).click()
}

test('a queue is suspended and opened in the list, and deleted with a long press', async ({ app }) => {
  // An aborted request makes Chromium report net::ERR_FAILED, so the text is announced before the
  // route below aborts one.
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  await app.open(settings)
  // `nth` counts from zero, so this is the third row. A locator is resolved anew at each use, so
  // `third` and the switch inside it follow the list when it is drawn again.
  const third = rows(app).nth(2)
  await expect(third).toContainText('出库-70号A级道路石油沥青')
  await expect(third).toContainText('作业时间：周一,周二,周三,周四,周五,周六,周日,')
  const turn = third.getByRole('switch')

  // `times: 1` spends the abort on the first request, so the taps in the loop go through. The
  // failed attempt has changed nothing, and the switch has to stay checked.
  await app.page.route('**/plan/suspend', route => route.abort(), { times: 1 })
  await turn.tap()
  await says(app, '网络连接失败')
  await expect(turn).toBeChecked()
  // Each tap flips the state: the first round suspends the open queue (status 2), the second opens
  // it again (status 1). The queue is therefore open when the loop ends, and the tap after it
  // suspends.
  for (const [said, word, status] of [
    ['已暂停', '暂停中', 2],
    ['开启成功', '开启中', 1],
  ] as const) {
    await turn.tap()
    await says(app, said)
    await expect(third).toContainText(word)
    expect(queue(app, '1003').status).toBe(status)
  }

  // after a lost reply, the row shows what has happened
  await loseReply(app, '**/plan/suspend')
  await turn.tap()
  await says(app, '网络连接失败')
  await expect(third).toContainText('暂停中')

  await hold(app, third)
  await answer(app, '取消')
  // The first long press was cancelled. The places are emptied before the second one, so the
  // confirmed deletion meets a queue without vehicles.
  app.world.queuePlaces = []
  await hold(app, third)
  await answer(app, '确定')
  await says(app, '删除成功')
  await expect(row(app, '70号A级道路石油沥青').filter({ hasText: '江北沥青码头' })).toHaveCount(0)
  expect(queue(app, '1003')).toBeUndefined()

  // this also works before the queue's first day, and in the list to choose from
  await app.open(settings, { type: 'true', addressId: '502' })
  // The row is found by its state text, not by a queue. Once the switch is on, the text is gone
  // and the same locator finds nothing, which is the check at the end. The count of 1 before it
  // makes sure that the tap has a single target.
  const coming = row(app, '未开始')
  await expect(coming).toHaveCount(1)
  await coming.getByRole('switch').tap()
  await says(app, '开启成功')
  await expect(coming).toHaveCount(0)
})

test('a user without the rights cannot suspend, change or delete a queue', async ({ app }) => {
  const user = app.world.people.find(({ userId }) => userId === '2')!
  // The codes are cut down to this one before the login, so the session starts without the others.
  user.permCodes = ['F03060101']
  await app.login('siteShipper')
  await app.open(settings)
  // The list has to be filled first: the counts of 0 that follow would also hold on a screen that
  // is still empty.
  await expect(rows(app).first()).toContainText('开启中')
  await expect(app.screen.getByRole('switch')).toHaveCount(0)
  await expect(button(app, '新增队列')).toHaveCount(0)
  await hold(app, rows(app).first())
  await expect(app.page.getByRole('alertdialog')).toHaveCount(0)
  await rows(app).first().tap()
  await says(app, '暂无修改队列权限')
  // The form is opened directly by id, past the list that refused the tap. It still displays the
  // queue, but without the button to change it.
  await app.open(form, { id: '1003' })
  await expect(shown(app, '队列名称')).toContainText('70号A级道路石油沥青')
  await expect(button(app, '修改')).toHaveCount(0)
})

test('a weekly queue is added once, even if the reply is lost, and shows in the list', async ({ app }) => {
  const before = app.world.queues.map(({ id }) => id)
  // A function, not a value: the filter has to run when the check is made, after the queue has
  // been added.
  const newQueues = () => app.world.queues.filter(({ id }) => !before.includes(id))
  await app.login('siteShipper')
  await app.open(settings)
  await tap(app, '新增队列')
  // Adding is tried again after each field, so the messages show the order of the checks: queue
  // name, loading point, then ship.
  await tap(app, '添加')
  await says(app, '请选择队列名称')
  await choose(app, '队列名称', '乳化沥青')
  await tap(app, '添加')
  await says(app, '请选择发货点')
  await choose(app, '发货点', '江北沥青码头')
  await tap(app, '添加')
  await says(app, '请选择船舶')
  await choose(app, '选择船舶', '川江沥运2号')
  // another site has other platforms
  await choose(app, '发货点', '涪陵沥青储备库')
  await expect(pick(app, '选择月台')).toContainText('请选择')

  // A detour: the single type demands a start time, which the fixed type does not. After the
  // return to 固定 the stored start and end dates have to be empty.
  await choose(app, '队列类型', '单次')
  await tap(app, '添加')
  await says(app, '请选择开始时间')
  await choose(app, '队列类型', '固定')
  await pick(app, '作业日').click()
  // Taps on the five days followed by cancel leave the field at 周一 to 周五. Opening it again and
  // confirming ends with no day at all, so the next try asks for one.
  for (const day of ['周一', '周二', '周三', '周四', '周五']) await option(app, day).click()
  await option(app, '取消').click()
  await expect(pick(app, '作业日')).toContainText('周一,周二,周三,周四,周五,')
  await pick(app, '作业日').click()
  await option(app, '确定').click()
  await tap(app, '添加')
  await says(app, '请选择作业日')
  await pick(app, '作业日').click()
  // Sunday is tapped before Wednesday, but the days are shown and stored in the order of the week:
  // `周三,周日,` becomes '3,7,', with Sunday as 7 and a comma after each day.
  for (const day of ['周日', '周三']) await option(app, day).click()
  await option(app, '确定').click()
  await expect(pick(app, '作业日')).toContainText('周三,周日,')
  await choose(app, '作业时段', '全天')
  await tap(app, '添加')
  await says(app, '请输入每小时装车数')
  await field(app, '每小时装车数').fill('6')

  await loseReply(app, '**/plan/add')
  await tap(app, '添加')
  await says(app, '网络连接失败')
  // The first try has stored the queue with 6 although its reply was lost. This new value tells
  // the two tries apart.
  await field(app, '每小时装车数').fill('8')
  await tap(app, '添加')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功!')
  const weekly = { type: 2, week: '3,7,', startHour: '0', endHour: '24', startDate: '', endDate: '' }
  // An array of one element proves two things at once: the repeated try made no second queue, and
  // `carNumHour` is still '6', not '8'. The choice 全天 is stored as the hours '0' to '24'.
  expect(newQueues()).toEqual([
    expect.objectContaining({ ...weekly, addressId: '502', addressEntranceId: '', carNumHour: '6' }),
  ])
  await app.wait(2000)
  await expect(row(app, '周三,周日,')).toContainText('出库-乳化沥青')
})

test('a queue opens with all its stored fields, and keeps those that cannot be changed', async ({ app }) => {
  app.expect('ERR_FAILED')
  // The start is later than the end here. The form has to display such stored hours as they are,
  // but refuses to save them until the period is changed.
  assign(queue(app, '1005'), { startHour: '17', endHour: '8' })
  // The spread detaches these copies from the records before the form saves anything, so they can
  // serve as the expected values later.
  const [weekly, once] = ['1005', '1006'].map(id => ({ ...queue(app, id) }))
  await app.login('siteShipper')
  // its goods and its site are no longer offered
  const none = { code: 200, content: [] }
  // With both lists empty, the names of the goods and the site that are checked below cannot come
  // from them.
  await app.page.route(/goods\/list|address\/list/, route => route.fulfill({ json: none }))
  await app.page.route('**/plan/detail', route => route.abort(), { times: 1 })
  await app.open(form, { id: '1005' })
  // Without the detail the form has nothing to save, so the button stays disabled until the retry
  // has loaded it. The abort is spent on the first request.
  await expect(button(app, '修改')).toBeDisabled()
  await tap(app, '加载失败，点击重试')
  await expect(app.screen.getByRole('radio', { name: '入库' })).toBeChecked()
  for (const [label, text] of [
    ['队列名称', 'SBS改性沥青'],
    ['发货点', '涪陵沥青储备库'],
    ['队列类型', '固定'],
    ['作业日', '周一,周三,周五,'],
    ['作业时段', '17:00-8:00'],
  ])
    await expect(shown(app, label)).toContainText(text)
  await tap(app, '修改')
  await says(app, '作业时段的开始时间须早于结束时间')
  await pick(app, '作业日').click()
  await expect(option(app, '周三')).toHaveAttribute('aria-pressed', 'true')
  await expect(option(app, '周二')).toHaveAttribute('aria-pressed', 'false')
  await option(app, '取消').click()
  await choose(app, '作业时段', '全天')
  await tap(app, '修改')
  await says(app, '修改成功!')
  // Apart from the two hours everything has to equal the copy, so a field that the form dropped or
  // rewrote would fail here.
  expect(queue(app, '1005')).toEqual({ ...weekly, startHour: '0', endHour: '24' })

  // a queue that opens only once has no hours, and can be saved without them
  await app.open(form, { id: '1006' })
  await field(app, '每小时装车数').fill('9')
  await tap(app, '修改')
  await says(app, '修改成功!')
  expect(queue(app, '1006')).toEqual({ ...once, carNumHour: '9' })
})

test('queued vehicles are found by site and queue, and checked once', async ({ app }) => {
  // One vehicle from each of two sites. Which of the two rows remains shows whether a filter
  // works.
  const harbour = row(app, '渝D2K309')
  const store = row(app, '渝A7G205')
  await app.login('siteShipper')
  await app.open(`${folder}/queue_management/index`)
  await expect(harbour).toBeVisible()
  await tap(app, '选择队列')
  await says(app, '请先选择地址')
  await tap(app, '安全检查')
  await says(app, '请先选择一个排队号')
  // Ticked before the site is chosen: the new filter has to drop the tick, or the safety check
  // could go to a vehicle that was picked under another filter.
  await store.getByRole('button', { name: '渝A7G205' }).tap()
  await tap(app, '发货点')
  await row(app, '涪陵沥青储备库').getByRole('button', { name: '选择该点' }).tap()
  await expect(harbour).toHaveCount(0)
  await expect(store.getByRole('button', { name: '渝A7G205' })).toHaveAttribute('aria-pressed', 'false')
  await tap(app, '选择队列')
  // The queues have to be loaded before the next line, because a count of 0 would also hold on an
  // empty list.
  await app.settled()
  await expect(row(app, '江北沥青码头')).toHaveCount(0)
  await row(app, '入库-SBS改性沥青').tap()
  await expect(button(app, '入库-SBS改性沥青-涪陵沥青储备库')).toBeVisible()
  await expect(store).toHaveCount(0)
  // another site has other queues
  await tap(app, '涪陵沥青储备库')
  await row(app, '涪陵沥青储备库').getByRole('button', { name: '选择该点' }).tap()
  await expect(button(app, '选择队列')).toBeVisible()

  // The number in a row opens the details, whereas the plate ticks the vehicle for the safety
  // check.
  await store.getByRole('button', { name: 'A094' }).tap()
  await expect.poll(() => topScreen(app)).toEqual([`${folder}/queueDetail/index`, { id: '1094' }])
  await app.page.goBack()
  await store.getByRole('button', { name: '渝A7G205' }).tap()
  await tap(app, '安全检查')
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(store).toContainText('已安检')
  // The submission has dropped the tick, so the same button asks for a vehicle again.
  await tap(app, '安全检查')
  await says(app, '请先选择一个排队号')
  await store.getByRole('button', { name: '渝A7G205' }).tap()
  const { id } = app.world.securityChecks.find(({ queueId }) => queueId === '1094')!
  // Once a check is stored, the button opens that one: the parameters carry its id beside the id
  // of the place in the queue.
  const check = { securityCheckId: id, id: '1094' }
  await expect.poll(() => topScreen(app)).toEqual([`${folder}/security_check/index`, check])
})

test('bookings are listed by their state', async ({ app }) => {
  const [place] = app.world.queuePlaces
  // The Swedish locale writes a date as YYYY-MM-DD in local time. 86,400,000 ms are one day, so
  // `day(-1)` is yesterday and `day(1)` tomorrow.
  const day = (days: number) => new Date(Date.now() + days * 86_400_000).toLocaleDateString('sv')
  // `more` is spread last, so it wins over both the copied place and the defaults given here.
  const booking = (vehicleCode: string, more: object) => ({
    ...place,
    id: vehicleCode,
    vehicleCode,
    consignor: '',
    startHour: '8',
    endHour: '10',
    ...more,
  })
  // One booking for each tab. The first and the third share status 0 and differ in their day:
  // tomorrow's counts as 未取号, yesterday's as 已超时.
  app.world.queuePlaces = [
    booking('渝A00001', { status: 0, day: day(1) }),
    booking('渝A00002', { status: 1, day: day(0), number: 'A007', takeTime: `${day(0)} 08:12:00` }),
    booking('渝A00003', { status: 0, day: day(-1) }),
    booking('渝A00004', { status: 4, day: day(-2) }),
  ]
  await app.login('siteShipper')
  await app.open(`${folder}/appointmentQueuing/index`, { status: 2 })
  for (const [tab, plate, head, badge] of [
    ['已超时', '渝A00003', `预约时段：${day(-1)} 8:00~10:00`, '已超时'],
    ['未取号', '渝A00001', `预约时段：${day(1)} 8:00~10:00`, '未取号'],
    ['已取号', '渝A00002', `取号时间：${day(0)} 08:12:00`, 'A007'],
    ['已爽约', '渝A00004', `预约时段：${day(-2)} 8:00~10:00`, '已爽约'],
  ]) {
    await app.screen.getByRole('tab', { name: tab }).tap()
    // One row in each tab proves that no booking shows up under two states. It also leaves `rows`
    // with a single element, which `toContainText` needs for a plain string.
    await expect(rows(app)).toHaveCount(1)
    for (const text of [plate, head, badge, '暂无货主信息']) await expect(rows(app)).toContainText(text)
  }
  await tap(app, '请选择队列')
  await says(app, '请先选择地址')
  await tap(app, '提货地点')
  await row(app, '涪陵沥青储备库').getByRole('button', { name: '选择该点' }).tap()
  await expect(app.screen).toContainText('暂无预约')
})
