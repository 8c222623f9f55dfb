/*
 * Moves money between main cards and sub cards through the screens of a company and a driver, and
 * checks balances and movements in `app.world` to the cent. `cardOf` reads a card from the world
 * while `cardNamed` finds its row on the screen, so a step can be checked on both sides. `choose`
 * and `move` bundle the taps for an action on the card's screen and end there again. Some tests
 * change the world between two taps, as a colleague would, to see that the screen follows.
 */
import { answer, type App, button, expect, field, hold, loseReply, pick, rows, says, suggest, tap, test } from './app'

/* Companies manage their oil cards and the money on them. */

const list = 'pageA/pages/oilCardManagement/index'
const detail = 'pageA/pages/oilCardManagement/detail'

/**
 * Looks the card up anew on each call, so the balance is the one after the latest step.
 */
const cardOf = (app: App, cardNum: string) => app.world.fuelCards.find(card => card.cardNum === cardNum)!
const cardNamed = (app: App, cardNum: string) => rows(app).filter({ hasText: cardNum })
/** The movements of a card, the newest first. */
const movements = (app: App, cardNum: string) =>
  app.world.movements
    .filter(({ holderId }) => holderId === cardOf(app, cardNum).id)
    .map(({ type, price, balance }) => [type, price, balance])

/** Chooses an action behind "更多" and confirms it. */
async function choose(app: App, action: string, yes = '确定') {
  await tap(app, '更多')
  await tap(app, action)
  await answer(app, yes)
}
/** Moves money on the card's screen, and returns to it. */
async function move(app: App, action: string, word: string, amount: string) {
  // The label, the button and the message are built from `word`: '充值' gives '充值金额(元)', '确认充值' and
  // '充值成功!'. The wait at the end lets the form close, so that the caller continues on the card's
  // screen.
  await tap(app, action)
  await field(app, `${word}金额(元)`).fill(amount)
  await tap(app, `确认${word}`)
  await says(app, `${word}成功!`)
  await app.wait(2000)
}

test('a company puts money on a new main card, gives some to a driver who asks for it, and takes the rest back', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open(list)
  await tap(app, '新增油卡')
  await tap(app, '提交')
  await says(app, '请输入油卡编号')
  await field(app, '油卡编号').fill('88010001')
  await tap(app, '提交')
  await says(app, '添加成功!')
  await app.wait(2000)
  expect(cardOf(app, '88010001')).toMatchObject({ type: 1, category: 1, unitId: '1501', parentId: '', vehicleId: '' })

  await cardNamed(app, '88010001').tap()
  await move(app, '充值', '充值', '1000.5')
  await expect(app.screen.getByText('1000.50', { exact: true })).toBeVisible()
  await tap(app, '更多')
  await tap(app, '添加副卡')
  await expect(field(app, '绑定主卡编号')).toHaveValue('88010001')
  await field(app, '油卡编号').fill('88010002')
  await suggest(app, '绑定车牌号', '渝A5J861')
  // Turns the card into a main card and back again. The driver, who was not typed but came with
  // the plate, must be there afterwards.
  for (const kind of ['主卡', '副卡']) await app.screen.getByRole('radio', { name: kind }).tap()
  await expect(field(app, '绑定司机')).toHaveValue('张建国')
  await tap(app, '提交')
  await says(app, '添加成功!')
  await app.wait(2000)
  await tap(app, '1张副卡')
  await cardNamed(app, '88010002').tap()
  // The sub card gets its money from the main card: 1000.50 less 300.25 leaves the 700.25 expected
  // further down.
  await move(app, '分配', '分配', '300.25')
  await expect(app.screen.getByText('300.25', { exact: true })).toBeVisible()
  // the lists below show the change
  await app.close()
  // This list was opened before the money moved, so it must have been refreshed while it lay under
  // the card.
  await expect(cardNamed(app, '88010002')).toContainText('300.25')
  await app.close()
  await expect(app.screen.getByText('700.25', { exact: true })).toBeVisible()

  await app.login('driver')
  await app.open('reservationQueue/pages/driver_refuelingRegistration/first')
  await pick(app, '油卡编号').tap()
  await expect(button(app, '88010002')).toBeVisible()
  await app.open('reservationQueue/pages/myCard/index', { type: 2 })
  const own = app.screen.locator('section').filter({ hasText: '88010002' }).first()
  await own.getByRole('button', { name: '申请充值' }).tap()
  await answer(app, '确定')
  await says(app, '已发送申请充值申请')

  await app.login('carrier')
  await app.page.getByRole('navigation').getByRole('button', { name: '消息' }).tap()
  await app.screen.getByRole('tab', { name: '消息' }).tap()
  // The driver's request arrives as a message, and tapping it leads to the card, where the money
  // can be given at once.
  await rows(app).filter({ hasText: '88010002' }).tap()
  await move(app, '分配', '分配', '100')
  await tap(app, '余额圈回')
  await field(app, '圈回金额(元)').fill('250.1')
  // The card has 300.25 and 100, together 400.25. Taking back 250.1 leaves 150.15, which the form
  // shows before anything is sent.
  await expect(field(app, '圈回后余额')).toHaveValue('150.15')
  await tap(app, '确认圈回')
  await says(app, '圈回成功!')
  await app.wait(2000)

  // the month may have ended in the meantime
  for (const row of app.world.movements.slice(0, 7)) row.time = new Date().toLocaleString('sv')
  await app.screen.getByRole('tab', { name: '交易流水' }).tap()
  await expect(app.screen.getByText('油卡圈回')).toBeVisible()
  await expect(app.screen.getByText('+300.25')).toBeVisible()
  // Type, amount and balance afterwards, the newest first. Read from the bottom: 1000.50, then
  // 700.25, 600.25 and, with 250.10 back, 850.35.
  const main = [
    [3, '250.10', '850.35'],
    [2, '-100.00', '600.25'],
    [2, '-300.25', '700.25'],
    [1, '1000.50', '1000.50'],
  ]
  // The same three transfers seen from the sub card, with the opposite sign. The first deposit is
  // missing, as it concerned the main card only.
  const sub = [
    [3, '-250.10', '150.15'],
    [2, '100.00', '400.25'],
    [2, '300.25', '300.25'],
  ]
  expect([movements(app, '88010001'), movements(app, '88010002')]).toEqual([main, sub])
})

test('money moves once, even if the reply is lost and the balance of the card changes in between', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await app.login('carrier')
  await app.openAll([[list], [detail, { id: '3602' }]])
  await tap(app, '分配')
  // A lone dot passes as input but is no amount, so the form must ask for one.
  await field(app, '分配金额(元)').fill('.')
  await tap(app, '确认分配')
  await says(app, '请输入分配金额')
  await field(app, '分配金额(元)').fill('100')
  // a colleague has moved money in the meantime
  cardOf(app, '1000113200018802').price = '3460.00'
  // The transfer itself is carried out and only its reply gets lost, so the form can't know that
  // it succeeded.
  await loseReply(app, '**/fuel/card/allocation')
  await tap(app, '确认分配')
  await app.settled()
  // The second tap repeats the transfer after the lost reply. From 3460 the balance may rise to
  // 3560 and not to 3660, and the colleague's change must not make it look like a new transfer.
  await tap(app, '确认分配')
  await says(app, '分配成功!')
  expect(cardOf(app, '1000113200018802').price).toBe('3560.00')
  expect(cardOf(app, '1000113200018801').price).toBe('52200.50')
  await app.wait(2000)
  await expect(app.screen.getByText('3560.00', { exact: true })).toBeVisible()

  // an amount above the main card's present balance is refused, and stays in the form
  await tap(app, '分配')
  await field(app, '分配金额(元)').fill('99999')
  cardOf(app, '1000113200018801').price = '47000.10'
  await tap(app, '确认分配')
  await says(app, '余额不足')
  // The refusal brings the present balance of the main card into the form, which had been opened
  // with an older one.
  await expect(app.screen.getByText('47000.10')).toBeVisible()
  await expect(field(app, '分配金额(元)')).toHaveValue('99999')
  expect(cardOf(app, '1000113200018802').price).toBe('3560.00')
})

test('a card is changed, reported lost and found, closed and deleted, and all screens show it', async ({ app }) => {
  await app.login('carrier')
  await app.open(list)
  await cardNamed(app, '1000113200020101').tap()
  const face = app.screen.locator('section')
  await tap(app, '编辑')
  await expect(field(app, '备注')).toHaveValue('涪陵线路专用')
  // Typed without the leading zero; the record has to hold '0.5'.
  await field(app, '余额预警阈值').fill('.5')
  await tap(app, '提交')
  await says(app, '修改成功!')
  await app.wait(2000)
  expect(cardOf(app, '1000113200020101')).toMatchObject({ thresholdValue: '0.5', remark: '涪陵线路专用', status: 1 })

  await choose(app, '挂失')
  await says(app, '已挂失')
  await expect(face).toContainText('挂失')
  // No money can be put on a lost card. The button comes back when the loss is cancelled.
  await expect(button(app, '充值')).toBeHidden()
  await choose(app, '取消挂失')
  await expect(button(app, '充值')).toBeVisible()
  await tap(app, '更多')
  await tap(app, '申请充值')
  await expect(field(app, '主卡编号')).toHaveValue('1000113200020101')
  await app.close()
  await choose(app, '注销')
  await says(app, '已注销')
  // A closed card offers no further actions, so the whole menu disappears.
  await expect(button(app, '更多')).toBeHidden()
  await app.close()
  await expect(cardNamed(app, '1000113200020101')).toContainText('注销')

  // a main card with sub cards can't be deleted
  await cardNamed(app, '1000113200018801').tap()
  await choose(app, '删除油卡', '是')
  await says(app, '请先删除该主卡的副卡')
  await app.close()
  await cardNamed(app, '1000113200020201').tap()
  await choose(app, '删除油卡', '是')
  await says(app, '删除成功')
  await expect(cardNamed(app, '1000113200020201')).toHaveCount(0)
  // A list that failed to load would also lack the deleted card. At least one other row has to be
  // there.
  await expect(rows(app).first()).toBeVisible()
})

test('sub cards are found by plate and driver, and a long press deletes one', async ({ app }) => {
  await app.login('carrier')
  await app.openAll([[list], [detail, { id: '3601' }]])
  await tap(app, '6张副卡')
  await expect(rows(app)).toHaveCount(6)
  await tap(app, '更多')
  await field(app, '绑定司机').fill('张建国')
  await tap(app, '确定')
  await expect(rows(app)).toHaveCount(3)
  await tap(app, '油卡状态')
  await tap(app, '正常')
  await expect(rows(app)).toHaveCount(2)
  await hold(app, rows(app).last())
  // The question names the balance, since the deletion moves that money.
  await expect(app.page.getByRole('alertdialog')).toContainText('油卡内还有余额815.40元')
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(1)
  // its money is back on the main card
  await app.close()
  await expect(button(app, '5张副卡')).toBeVisible()
  // The main card had 52300.50; with the 815.40 of the deleted card it has 53115.90.
  await expect(app.screen.getByText('53115.90', { exact: true })).toBeVisible()
})

test('of two drivers with the same name, the tapped one gets the card', async ({ app }) => {
  // Gives a second driver the same name, so that only the tapped row can tell the two apart.
  app.world.people.find(({ driverId }) => driverId === '4002')!.name = '张建国'
  await app.login('carrier')
  await app.open('pageA/pages/oilCardManagement/newOilCard', { id: '3604', type: 'update' })
  await field(app, '绑定司机').fill('张建国')
  await app.wait(100)
  await app.screen.getByRole('listitem').filter({ hasText: '张建国' }).nth(1).getByRole('button').tap()
  // tapping into the field and out again keeps the choice
  await field(app, '绑定司机').focus()
  // Moving the focus on makes the driver field lose it. If the form looked up the text again at
  // that point, it could settle on the first driver of that name.
  await field(app, '备注').focus()
  await tap(app, '提交')
  await says(app, '修改成功!')
  // The vehicle of the card must stay as it was, although another driver was chosen.
  expect(cardOf(app, '1000113200018804')).toMatchObject({ driverId: '4002', vehicleId: '602' })
})

test("the chosen month of a card's movements stays while the other tab shows", async ({ app }) => {
  await app.login('carrier')
  await app.open(detail, { id: '3602' })
  const turnTo = (name: string) => app.screen.getByRole('tab', { name }).tap()
  await turnTo('交易流水')
  // Last year differs from the month shown at first, whatever the day of the test, so a reset
  // would be noticed.
  const before = `${new Date().getFullYear() - 1}`
  await app.screen
    .getByRole('button', { name: /^\d{4}-\d\d$/ })
    .first()
    .tap()
  await app.screen.getByText(`${before}年`, { exact: true }).tap()
  await tap(app, '确定')
  const month = app.screen.getByRole('button', { name: new RegExp(`^${before}-`) })
  await expect(month).toBeVisible()
  await turnTo('基本信息')
  // Hidden together with its tab; the check after the next turn shows that the choice outlasted
  // this.
  await expect(month).toBeHidden()
  await turnTo('交易流水')
  await expect(month).toBeVisible()
})
