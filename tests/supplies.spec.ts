/*
 * Plays both sides of the market against one set of data: carriers find supplies and quote, the
 * shipper reads the quotes, cancels or deletes. The tests often change a supply in `app.world`
 * while a screen is open, to see how the app copes with a state it has not yet loaded. Most steps
 * therefore end with a check of the new state on the screen, and where it matters also of the
 * stored record.
 */
import { type App, answer, button, expect, field, loseReply, rows, says, tap, test } from './app'

/* The market: a shipper offers a load, carriers quote until the deadline, and the shipper chooses one of them. */

const list = 'pageA/pages/supplygoods/supplygoodsList'
const details = 'pageA/pages/supplygoods/supplygoodsDetails'

/**
 * Gives the back-end's own object, so a test can change a supply without a request. The `!` only
 * satisfies the type check: after a deletion the result is undefined, which one test relies on.
 */
const supplyOf = (app: App, id: string) => app.world.supplies.find(supply => supply.id === id)!

test('a carrier finds a supply, quotes below the ceiling, and changes the price; the owner sees every price', async ({
  app,
}) => {
  const supply = supplyOf(app, '701')
  // Takes out the first quote, so that this carrier can still make one. The other quote, 251.125,
  // stays.
  supply.quotes.splice(0, 1)
  await app.login('carrier')
  await app.open(list, { goodsStatus: 1 })
  await expect(app.screen.getByRole('tab', { name: '报价中' })).toHaveText('报价中4')
  await rows(app).filter({ hasText: supply.code }).click()
  await app.screen.getByRole('button', { name: /^向上报价（剩余\d\d:\d\d:\d\d）$/ }).click()
  await expect(app.screen).toContainText('最高价限制：最高单价260.00元')
  // The ceiling is proposed as the price. One cent more, 260.01, is refused.
  await expect(field(app, '单价')).toHaveValue('260.00')
  await field(app, '单价').fill('260.01')
  await tap(app, '提交')
  await says(app, '不能超过最高价')
  // The fourth decimal is dropped. The total is 90 times 245.125, which is 22061.25; with 245.1255
  // it would be 22061.295.
  await field(app, '单价').fill('245.1255')
  await expect(field(app, '总价')).toHaveValue('22061.25')

  // the reply is lost, and the price is corrected before the next try
  await loseReply(app, '**/quote/add')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  await field(app, '单价').fill('244')
  await tap(app, '提交')
  await answer(app, '知道了')
  await says(app, '操作成功!')
  await app.wait(2000)
  // The first try did reach the back-end, so its 245.125 stands. The corrected 244 is neither
  // stored nor added as another quote, and the notice confirmed above precedes the success
  // message.
  expect(supply.quotes.map(({ price }) => price)).toEqual(['251.125', '245.125'])

  await expect(app.screen).toContainText('￥245.125')
  await expect(app.screen.getByRole('button', { name: /向上报价/ })).toHaveCount(0)
  await tap(app, '修改报价')
  // A lone dot is not a number and counts as an empty price.
  await field(app, '单价').fill('.')
  await tap(app, '提交')
  await says(app, '单价不能为空')
  await field(app, '单价').fill('240')
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(app.screen).toContainText('￥240')

  // Puts the carrier's prices on different days, so their order doesn't hang on two changes made
  // within moments of each other.
  supply.quotes[1].records.forEach((record, i) => (record.createTime = `2026-01-0${i + 1} 08:00:00`))
  await app.login('shipper')
  await app.open(details, { goodsID: '701' })
  await app.screen.getByRole('button', { name: /收到报价.*2/ }).click()
  await rows(app).filter({ hasText: '蓉通' }).click()
  // Given an array, the check demands exactly two rows in this order.
  await expect(rows(app)).toContainText(['¥240', '¥245.125'])
})

test('at the deadline the countdown and the quote button disappear, and the new state shows', async ({ app }) => {
  const supply = supplyOf(app, '703')
  await app.login('carrier')
  // The Swedish format writes a time as 2026-01-01 08:00:00, like the other times in the data.
  supply.expirationTime = new Date(Date.now() + 50_000).toLocaleString('sv')
  await app.open(details, { goodsID: '703' })
  await expect(app.screen.getByRole('timer')).toBeVisible()
  await expect(app.screen.getByRole('button', { name: /向上报价/ })).toBeVisible()
  // moves the phone's clock past the deadline; the back-end ends the bidding a little later
  await app.wait(51_000)
  await expect(app.screen.getByRole('timer')).toHaveCount(0)
  await expect(app.screen).toContainText('报价中')
  // Until here the record still says that bidding is open, so 报价中 stays although the timer is
  // gone. Five more seconds suffice for the screen to pick up the new state by itself.
  supply.status = 5
  await app.wait(5000)
  await expect(app.screen).toContainText('已流标')
  await expect(app.screen.getByRole('button', { name: /向上报价/ })).toHaveCount(0)
})

test('only drivers can quote on a supply for drivers', async ({ app }) => {
  await app.login('carrier')
  await app.open(details, { goodsID: '709' })
  // The button is also absent while the screen loads, so the state must show before its absence
  // proves anything.
  await expect(app.screen).toContainText('报价中')
  await expect(app.screen.getByRole('button', { name: /向上报价/ })).toHaveCount(0)
  await app.login('driver')
  await app.open(details, { goodsID: '709' })
  await expect(app.screen.getByRole('button', { name: /向上报价/ })).toBeVisible()
  // a directed supply shows only to its carriers
  supplyOf(app, '707').assignCompanyIds = ['2002']
  await app.login('carrier')
  await app.open(list)
  // A carrier sees the supply for drivers even without being able to quote. Its row also shows
  // that the list has loaded, so the missing 707 is really hidden.
  await expect(rows(app).filter({ hasText: supplyOf(app, '709').code })).toHaveCount(1)
  await expect(rows(app).filter({ hasText: supplyOf(app, '707').code })).toHaveCount(0)
})

test('the owner cancels and deletes a supply, and it disappears from the list', async ({ app }) => {
  // The code is kept because the record is gone by the time the list is checked.
  const { code } = supplyOf(app, '702')
  await app.login('shipper')
  await app.open(list, { goodsStatus: 4 })
  await rows(app).filter({ hasText: code }).click()
  await app.settled()
  await expect(button(app, '修改货源')).toHaveCount(0)
  await tap(app, '取消货源')
  await answer(app, '是')
  await says(app, '货源已取消')
  await tap(app, '删除货源')
  await answer(app, '是')
  await says(app, '货源已删除')
  // After the message the app needs a moment to return to the list.
  await app.wait(2000)
  await expect(app.screen.getByRole('heading', { name: '我的货源' })).toBeVisible()
  await expect(rows(app).filter({ hasText: code })).toHaveCount(0)
  expect(supplyOf(app, '702')).toBeUndefined()
})

test('a supply that has changed refuses a quote or a cancellation, and shows its new state', async ({ app }) => {
  const supply = supplyOf(app, '703')
  await app.login('carrier')
  await app.open(details, { goodsID: '703' })
  await app.screen.getByRole('button', { name: /向上报价/ }).click()
  await expect(field(app, '单价')).toHaveValue('3600.00')
  // The form was opened while bidding ran, so the refusal comes only on submitting. Going back
  // loads the details anew, which then show 已取消.
  supply.status = 3
  await tap(app, '提交')
  await says(app, '竞价已截止，不能报价')
  await app.page.goBack()
  await expect(app.screen).toContainText('已取消')

  supply.status = 1
  await app.login('shipper')
  await app.open(details, { goodsID: '703' })
  await expect(button(app, '取消货源')).toBeVisible()
  // The button on the screen still belongs to the former state. Confirming must not cancel the
  // finished supply but bring up 已完成.
  supply.status = 2
  await tap(app, '取消货源')
  await answer(app, '是')
  await expect(app.screen).toContainText('已完成')
  await expect(button(app, '取消货源')).toHaveCount(0)
})

test('a supply with a ceiling of 0 has no limit', async ({ app }) => {
  const supply = supplyOf(app, '703')
  // With a ceiling of zero no price is proposed, and 3700 passes although this supply otherwise
  // proposes 3600.00.
  supply.price = '0.00'
  await app.login('carrier')
  await app.open(details, { goodsID: '703' })
  await app.screen.getByRole('button', { name: /向上报价/ }).click()
  await expect(field(app, '单价')).toHaveValue('')
  await expect(app.screen).not.toContainText('最高价')
  await field(app, '单价').fill('3700')
  await tap(app, '提交')
  await says(app, '操作成功!')
})
