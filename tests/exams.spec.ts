/*
 * Plays whole examinations on the page's own clock, which app.wait moves on, and reads or edits
 * the back-end's records through app.world. The tests start one paper with begin, or open it
 * directly by its id, then answer it, interrupt it and check how it is handed in. Replies to the
 * hand-in request are lost or replaced by a refusal, so that the app's next try can be watched. A
 * route has to be set before the step that sends its request, and with a limited number of uses it
 * lets later requests through.
 */
import { ago } from '../backend/clock'
import { assign } from '../src/utils/fields'
import { type App, button, expect, hideClock, loseReply, row, rows, says, tap, test } from './app'

/* Examinations run against the clock, and are handed in even if the screen, the app or the connection ends. */

const folder = 'safetyManagement/pages/examination'
const clock = (app: App) => app.screen.getByRole('timer')
/**
 * An option can be a radio or a checkbox, and this finds either. The radio's name has to match
 * whole, while a checkbox is also found by a part of its name.
 */
const solution = (app: App, text: string) =>
  app.screen.getByRole('radio', { name: text, exact: true }).or(app.screen.getByRole('checkbox', { name: text }))
const chosenSolutions = (app: App) => app.screen.locator('[aria-checked=true]')
const title = (app: App, name: string) => app.screen.getByRole('heading', { name, exact: true, level: 1 })
/**
 * Looks the attempt up afresh at each call. If there is none for the paper, the result is
 * undefined in spite of the "!", and using a field of it throws.
 */
const attempt = (app: App, paperId: string) => app.world.examAttempts.find(other => other.paperId === paperId)!

/** Taps the button at the end of the page, not that of the bar. */
const toExams = (app: App) => app.screen.getByText('返回').tap()

/**
 * Returns only when the clock is visible, so a following app.wait counts against a paper that is
 * already running.
 */
async function begin(app: App, paper: string) {
  await app.open(`${folder}/index`)
  await row(app, paper).tap()
  await tap(app, '开始考试')
  await expect(clock(app)).toBeVisible()
}

test('a paper is left, continued with the time that remains, handed in once and reviewed', async ({ app }) => {
  await app.login('driver')
  await begin(app, '冬季行车安全测试')
  // Opening may have used up to ten seconds of the ten minutes, hence 09:50 to 09:59 as well as
  // 10:00.
  await expect(clock(app)).toHaveText(/^00:(10:00|09:5\d)$/)
  await solution(app, '两倍以上').tap()
  await solution(app, '防滑链').tap()
  // taps twice, like a trembling finger
  await solution(app, '三角木').dblclick()
  // The double tap leaves the last option chosen, so its second tap has not taken the choice back.
  await expect(chosenSolutions(app)).toHaveText(['两倍以上', '防滑链', '三角木'])

  await app.leave()
  await app.wait(5 * 60_000)
  // Sets the start back by the five minutes waited, so the back-end's record agrees with the time
  // away. Ten minutes less five leaves at most five, hence a clock at 04 or 03.
  attempt(app, '7002').startTime = ago(new Date(), { minutes: 5 })
  await app.comeBack()
  await expect(clock(app)).toHaveText(/^00:0[34]:\d\d$/)
  await app.start()
  await expect(chosenSolutions(app)).toHaveText(['两倍以上', '防滑链', '三角木'])

  // The reply to the first hand-in is lost, so the second tap has to lead to the result and not to
  // another error.
  await loseReply(app, '**/record/end')
  await tap(app, '交卷')
  await says(app, '网络连接失败')
  await tap(app, '交卷')
  await expect(app.screen).toContainText('题目总数4道，答对2道，答错2道')
  // A question without an answer is recorded with an empty list, and one with several answers
  // keeps them all.
  expect(attempt(app, '7002').chosen).toMatchObject({ 70021: [], 70022: ['700223'], 70023: ['700231', '700232'] })

  await tap(app, '复盘考试')
  await expect(app.screen).toContainText('得分/总分：50/100')
  await expect(app.screen.getByAltText('不合格')).toBeVisible()
  // Five marks on four questions, as a question can have more than one right answer.
  await expect(app.screen.getByText('[正确答案]')).toHaveCount(5)
  await app.page.goBack()
  await toExams(app)
  await expect(row(app, '进行中')).toHaveCount(1)
  await app.screen.getByRole('tab', { name: '已考试' }).tap()
  await expect(rows(app)).toHaveCount(3)
})

for (const isClosed of [false, true])
  test(`at the end of the time the app hands the paper in, even if a reply is lost, with its screen ${isClosed ? 'closed' : 'open'}`, async ({
    app,
  }) => {
    await app.login('driver')
    await begin(app, '冬季行车安全测试')
    await solution(app, '两倍以上').tap()
    if (isClosed) {
      // Leaves the answering screen for the instructions, so no clock is on show when the time
      // runs out.
      await app.page.goBack()
      // the phone has ended the app in the meantime
      await app.start()
      await expect(title(app, '答题说明')).toBeVisible()
    }
    await loseReply(app, '**/record/end')
    await app.wait(10 * 60_000)
    await says(app, '网络连接失败')
    if (!isClosed) {
      await expect(clock(app)).toHaveText('00:00:00')
      // The force option skips Playwright's check that the option can be tapped, so the tap is
      // tried even on a locked one. The earlier choice must stand.
      await solution(app, '一倍').tap({ force: true })
      await expect(chosenSolutions(app)).toHaveText(['两倍以上'])
    }
    // Nobody taps here. The app has to try again on its own within these 16 seconds.
    await app.wait(16_000)
    await expect(title(app, '交卷成功')).toBeVisible()
    await expect(app.screen).toContainText('答对1道')
    expect(attempt(app, '7002').chosen[70022]).toEqual(['700223'])
    await toExams(app)
    await expect(title(app, '考试')).toBeVisible()
  })

for (const isRead of [true, false])
  test(`a phone whose clock is fast gives a paper its whole time, ${isRead ? 'as replies tell the time' : 'though no reply tells the time'}`, async ({
    app,
  }) => {
    if (!isRead) await hideClock(app)
    // Puts the phone 11 minutes ahead before the login, more than the paper's ten. Taken at face
    // value, that clock would end the paper at once.
    await app.wait(11 * 60_000)
    await app.login('driver')
    await begin(app, '冬季行车安全测试')
    // Going back and starting again makes the app work out the remaining time a second time for a
    // running paper.
    await app.page.goBack()
    await tap(app, '开始考试')
    await app.wait(2000)
    await expect(clock(app)).toHaveText(/^00:09:5\d$/)
  })

test('a paper that a busy back-end refuses is handed in at the end of its time', async ({ app }) => {
  await app.login('driver')
  await begin(app, '冬季行车安全测试')
  await solution(app, '两倍以上').tap()
  // Two refusals cover the tap and the hand-in at the end of the time. The third request, within
  // the next 16 seconds, reaches the back-end.
  await app.page.route('**/record/end', route => route.fulfill({ json: { code: '500', desc: '系统繁忙' } }), {
    times: 2,
  })
  await tap(app, '交卷')
  await says(app, '系统繁忙')
  await app.wait(10 * 60_000)
  await says(app, '系统繁忙')
  await app.wait(16_000)
  await expect(app.screen).toContainText('答对1道')
})

test('a paper that was handed in on another phone ends here, too', async ({ app }) => {
  await app.login('driver')
  await begin(app, '冬季行车安全测试')
  await solution(app, '两倍以上').tap()
  await app.open('pages/tabbar/aboutUs/index')
  assign(attempt(app, '7002'), { endTime: ago(new Date(), {}), chosen: { 70022: ['700223'] } })
  const tries: string[] = []
  // The code is the same '500' as for a busy back-end and only the text differs. This refusal is
  // final, so an hour later there must still be just one request.
  await app.page.route('**/record/end', route => {
    tries.push(route.request().url())
    return route.fulfill({ json: { code: '500', desc: '该试卷已交卷' } })
  })
  await app.wait(10 * 60_000)
  await says(app, '该试卷已交卷')
  await app.settled()
  await app.wait(60 * 60_000)
  expect(tries).toHaveLength(1)
})

test('each user keeps their own answers, even after an expired login', async ({ app }) => {
  await app.login('driver')
  await begin(app, '冬季行车安全测试')
  await solution(app, '两倍以上').tap()
  app.world.logins.clear()
  await tap(app, '交卷')
  await says(app, '登录已失效，请重新登录')
  await app.wait(1500)
  await expect(clock(app)).toHaveCount(0)

  await app.login('carrier')
  await begin(app, '冬季行车安全测试')
  // Stored answers could still be on their way, and a count of zero would pass too early without
  // this wait.
  await app.settled()
  await expect(chosenSolutions(app)).toHaveCount(0)
  await app.login('driver')
  await begin(app, '冬季行车安全测试')
  await expect(chosenSolutions(app)).toHaveText(['两倍以上'])
})

test('a paper that did not load is not handed in', async ({ app }) => {
  await app.login('driver')
  app.expect('ERR_FAILED')
  await app.page.route('**/record/getStartTime', route => route.abort())
  await app.open(`${folder}/answer`, { id: '7002' })
  await expect(button(app, '加载失败，点击重试')).toBeVisible()
  // Checked only once the retry button shows, when loading has failed, and not while it is still
  // under way.
  await expect(button(app, '交卷')).toHaveCount(0)
  await app.page.unroute('**/record/getStartTime')
  await tap(app, '加载失败，点击重试')
  await expect(button(app, '交卷')).toBeVisible()
})
