/*
 * Plays the money screens as a company or a driver and compares what they show with the records of
 * the back-end in `app.world`. Money moves from the company's capital to its oil account, on to a
 * driver's account and back, so later amounts in a test build on earlier ones. Several tests lose
 * a reply on purpose: the back-end has acted, the app doesn't know it, and the next try must not
 * act twice unless the user wants that. The errors which this causes are announced with
 * `app.expect` beforehand.
 */
import { scryptSync } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { moment } from '../backend/clock'
import { answer, type App, button, expect, field, hold, loseReply, pick, rows, says, suggest, tap, test } from './app'

/* The money of companies and drivers on the platform, from the bank to the pump. */

const carrier = (app: App) => app.world.companyAccounts.find(({ companyId }) => companyId === '2001')!
/**
 * Looks the account up anew at each call. Despite the `!`, it gives undefined once the account is
 * deleted, and a test below relies on that.
 */
const oilOf = (app: App, driverId: string) => app.world.driverOils.find(account => account.driverId === driverId)!
/** The latest movements of an account, the newest first. */
const movements = (app: App, { id }: { id: string }, count: number) =>
  app.world.movements
    .filter(({ holderId }) => holderId === id)
    .slice(0, count)
    .map(({ type, price, balance }) => [type, price, balance])
/** The newest row of the movements with this text. */
const movement = (app: App, word: string) => app.screen.getByRole('listitem').filter({ hasText: word }).first()

/** Sends a form, reads its success message, and returns to the screen below. */
async function send(app: App, name: string, said: string) {
  await tap(app, name)
  await says(app, said)
  // Gives the app time to leave the form after its message; the next step needs the screen below.
  await app.wait(2000)
}

test('a company adds its bank account, sends money and reports it; the balance stays until the approval', async ({
  app,
}) => {
  await app.login('carrier')
  await tap(app, '我的')
  await tap(app, '资金账户')
  await expect(app.screen.getByText('86,520.5')).toBeVisible()
  await tap(app, '充值汇款')
  await expect(app.screen.getByText('¥86520.5')).toBeVisible()
  await expect(app.screen.getByText('Quarvel平台运营中心')).toBeVisible()

  await tap(app, '添加打款账号')
  await expect(button(app, '确认添加')).toBeDisabled()
  await field(app, '银行账号').fill('6222 0000 1111 2222')
  await field(app, '开户银行').fill('重庆银行大渡口支行')
  // the reply is lost: the second try finds the account and adds none
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await loseReply(app, '**/account/bank/card/add')
  await tap(app, '确认添加')
  await app.settled()
  await send(app, '确认添加', '添加成功')
  const added = app.world.bankCards.filter(({ bankAccount }) => bankAccount === '6222000011112222')
  // An array must match in length too, so this also proves that two tries made one account. The
  // blanks typed in the number are gone.
  expect(added).toMatchObject([{ accountId: carrier(app).id, accountName: '蓉通危化品物流有限公司', remark: '' }])

  await app.screen.getByText('提交汇款信息').tap()
  // The first digits are enough to find the account added above, and choosing it brings up its
  // bank.
  await suggest(app, '汇款银行账号', '6222')
  await expect(app.screen.getByText('重庆银行大渡口支行')).toBeVisible()
  await field(app, '汇款金额(元)').fill('.505')
  // The typed .505 gets a leading zero and is cut to two decimals.
  await expect(field(app, '汇款金额(元)')).toHaveValue('0.50')
  await field(app, '汇款金额(元)').fill('5000')
  await pick(app, '汇款时间').tap()
  await tap(app, '确定')
  // Account, amount and time don't suffice: the button stays disabled while the serial number is
  // missing.
  await expect(button(app, '提交')).toBeDisabled()
  await field(app, '流水号').fill('20260001')
  // The wait must begin before the tap, or the event could pass unnoticed.
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, '点击上传')
  await (
    await chooser
  ).setFiles({ name: '底单.jpg', mimeType: 'image/jpeg', buffer: readFileSync('public/static/company.png') })
  await app.settled()
  await loseReply(app, '**/account/recharge/apply/add')
  await tap(app, '提交')
  await app.settled()
  await tap(app, '提交')
  await says(app, '已提交申请!')
  await app.wait(3000)

  const made = app.world.remittances.filter(({ serialNum }) => serialNum === '20260001')
  // One entry after two submissions: the repeated one added no second remittance.
  expect(made).toMatchObject([
    { price: '5000', auditStatus: 2, paymentBankAccount: '6222000011112222', postscript: '' },
  ])
  expect(made[0].fileUrlList).toHaveLength(1)
  await app.screen.getByText('返回').tap()
  await expect(app.screen.getByText('充值流水')).toBeVisible()
  // The 5000 isn't in the balance: the remittance has only been applied for.
  expect(carrier(app).capital.price).toBe('86520.5')
})

test('the user swipes to the last of three bank accounts and deletes it; the one that comes next takes taps', async ({
  app,
}) => {
  const [card] = app.world.bankCards
  app.world.bankCards.push({ ...card, id: '3849', bankAccount: '6222000011112222' })
  await app.login('carrier')
  await app.open('reservationQueue/pages/capitalAccount/recharge')
  // beside the three stand two copies at each end
  const inFront = app.screen.getByRole('button', { name: '删除打款账号' }).nth(4)
  // Counted from 0, buttons 0 and 1 belong to copies, 2 to 4 to the three accounts, and the rest
  // to copies again. So 4 is the last account, the one pushed above.
  await inFront.scrollIntoViewIfNeeded()
  await app.settled()
  await inFront.tap()
  await answer(app, '是')
  await says(app, '删除成功')
  expect(app.world.bankCards.map(({ id }) => id)).not.toContain('3849')
  await app.settled()
  // Copies are inert and may show the same number, so the search is limited to the card that takes
  // taps. Ratio 1 asks for it to be wholly in view.
  const next = app.screen.locator('.strip > :not([inert])').getByText(/6688/)
  await expect(next).toBeInViewport({ ratio: 1 })
})

test('money goes from the capital to a new account of a driver, and back', async ({ app }) => {
  await app.login('carrier')
  await tap(app, '我的')
  await tap(app, '油品主账户')
  await tap(app, '充值')
  await field(app, '充值金额(元)').fill('1000.25')
  // The form works out the new balance before anything is sent: 23400.00 + 1000.25.
  await expect(field(app, '充值后余额')).toHaveValue('24400.25')
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await loseReply(app, '**/account/allot')
  await tap(app, '确认充值')
  await app.settled()
  await send(app, '确认充值', '充值成功!')
  // `oil` is kept for the end of the test, where its price must reflect all the steps in between.
  const { capital, oil } = carrier(app)
  expect(movements(app, capital, 1)).toEqual([[2, '-1000.25', '85520.25']])
  // The older movement of -1500.00 comes right after the new one, so the amount was booked once
  // although it was sent twice.
  expect(movements(app, oil, 2)).toEqual([
    [2, '1000.25', '24400.25'],
    [4, '-1500.00', '23400.00'],
  ])
  await expect(app.screen.getByText('24,400.25')).toBeVisible()
  await app.close()

  await tap(app, '司机油品账户')
  await tap(app, '开卡')
  await suggest(app, '绑定车牌号', '渝A7G205')
  // A vehicle without a driver can't get an account, so the button stays disabled until another
  // plate is chosen.
  await expect(app.screen.getByText('暂未绑定司机')).toBeVisible()
  await expect(button(app, '提交')).toBeDisabled()
  await suggest(app, '绑定车牌号', '渝D2K309')
  await expect(app.screen.getByText('刘德明')).toBeVisible()
  await send(app, '提交', '开卡成功!')
  await rows(app).filter({ hasText: '刘德明' }).tap()
  await tap(app, '分配')
  // More than the 24400.25 in the company's oil account, so the back-end's refusal is shown and
  // the form stays open for a smaller amount.
  await field(app, '分配金额(元)').fill('99999')
  await tap(app, '确认分配')
  await says(app, '余额不足')
  await field(app, '分配金额(元)').fill('300.5')
  await send(app, '确认分配', '分配成功!')
  await expect(app.screen.getByText('￥300.50')).toBeVisible()
  await tap(app, '余额圈回')
  await field(app, '本次圈回金额(元)').fill('100')
  await send(app, '确认圈回', '圈回成功!')
  await expect(app.screen.getByText('￥200.50')).toBeVisible()
  const back = [5, '-100.00', '200.50']
  // Newest first: 300.50 came in, then 100.00 went back, which leaves 200.50.
  expect(movements(app, oilOf(app, '4002'), 2)).toEqual([back, [4, '300.50', '300.50']])

  // the driver has refuelled since: only the rest can be taken back
  oilOf(app, '4002').price = '150.50'
  await tap(app, '余额圈回')
  await app.screen.getByText('全部圈回').tap()
  await expect(field(app, '本次圈回金额(元)')).toHaveValue('150.50')
  // Leaves without sending, so the 150.50 is still in the driver's account when it is deleted
  // below.
  await app.close()

  // deleting the account returns the rest to the company
  await app.close()
  await hold(app, rows(app).filter({ hasText: '刘德明' }))
  // The dialog still names the 200.50 from before the refuelling, while the record holds 150.50.
  await expect(app.page.getByRole('alertdialog')).toContainText('余额200.50元')
  await answer(app, '是')
  await says(app, '删除成功')
  expect(oilOf(app, '4002')).toBeUndefined()
  // What the account really held comes back, not the sum in the dialog: 24400.25 - 300.50 + 100.00
  // + 150.50 = 24350.25.
  expect(oil.price).toBe('24350.25')
})

test('drivers see what they can spend, by month, and ask for more on a card', async ({ app }) => {
  await app.login('driver')
  // the month may have just begun
  for (const id of [oilOf(app, '4001').id, '3602'])
    app.world.movements.find(({ holderId }) => holderId === id)!.time = moment(new Date())
  await tap(app, '我的')
  await tap(app, 'Dravik油卡')
  await expect(app.screen.getByText('1,260.5')).toBeVisible()
  await expect(movement(app, 'Dravik加油')).toContainText('-420.50')
  // a year ago
  const [year, month] = moment(new Date()).split('-')
  const before = `${Number(year) - 1}`
  await tap(app, `${year}-${month}`)
  // The match is exact, so no longer text that contains the year is tapped by mistake.
  await app.screen.getByText(`${before}年`, { exact: true }).tap()
  await tap(app, '确定')
  await expect(button(app, `${before}-${month}`)).toBeVisible()
  await expect(movement(app, `${before}-${month}`)).toContainText('账户余额')
  await app.close()
  await tap(app, '加油卡')
  // Takes a card's face only where its parent isn't inert, which leaves out copies with the same
  // number.
  const face = (cardNum: string) => app.screen.locator(':not([inert]) > .face').filter({ hasText: cardNum })
  await expect(face('1000113200018802')).toContainText('3260')
  await expect(movement(app, '油卡加油')).toContainText('-850.00')
  // A swipe to the left brings up the next card. It has no movements this month, so the list must
  // change along with the card.
  await app.swipe([300, 150], [220, 150], [140, 150], [60, 150])
  await expect(app.screen.getByText('这个月没有流水')).toBeVisible()
  await expect(face('1000113200018803')).toBeInViewport({ ratio: 1 })
  const asked = () => app.world.messages.filter(({ busType, busId }) => busType === 16 && busId === '3603')
  const ask = async () => {
    await face('1000113200018803').getByRole('button', { name: '申请充值' }).tap()
    await answer(app, '确定')
  }
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await loseReply(app, '**/apply/recharge')
  await ask()
  await app.settled()
  const { length } = asked()
  // The request took effect though its reply was lost. One request may write several messages, so
  // the checks below compare with this number instead of 1.
  expect(length).toBeGreaterThan(0)
  // nothing tells whether the company knows: the driver decides whether to tell it again
  await ask()
  await answer(app, '不用了')
  // Declining sends nothing, so the number stays the same; only the confirmed repeat below doubles
  // it.
  expect(asked()).toHaveLength(length)
  await ask()
  await answer(app, '再次提交')
  await says(app, '已发送申请充值申请')
  expect(asked()).toHaveLength(2 * length)
})

test('a payment password must be entered twice, and is stored only as a hash', async ({ app }) => {
  await app.login('carrier')
  await app.open('reservationQueue/pages/paymentPassword/index')
  await expect(button(app, '下一步')).toBeDisabled()
  await tap(app, '获取验证码')
  await expect(button(app, '60秒')).toBeDisabled()
  // The code is read from the back-end's records, as no text message reaches the test.
  await field(app, '验证码').fill(app.world.smsCodes.get('13800000003 4')!)
  await tap(app, '下一步')
  const enter = async (pass: string, hint: string) => {
    await expect(app.screen.getByText(hint)).toBeVisible()
    for (const digit of pass) await tap(app, digit)
    // Lets the screen move on after the sixth digit; the next digits would otherwise fall into the
    // step before.
    await app.wait(500)
  }
  const [first, second] = ['请设置支付密码，用于支付验证', '请再次填写，以确认密码']
  await enter('123456', first)
  await enter('123450', second)
  await says(app, '两次密码输入不一致')
  // After a mismatch the app starts over with the first entry, so the new password is typed twice
  // again.
  await enter('246802', first)
  await enter('246802', second)
  await says(app, '设置成功')
  await app.wait(2000)
  await expect(button(app, '下一步')).toBeHidden()
  const { salt, hash } = app.world.payPasswords.get('3')!
  // Hashing the password again with the stored salt must give the stored value: 32 bytes, written
  // as 64 hex digits. The rejected 123456 has left no trace in it.
  expect(hash).toBe(scryptSync('246802', salt, 32).toString('hex'))
})
