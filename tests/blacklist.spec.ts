/*
 * Follows bans from the form through the list to their removal, and then tries the history page
 * and the widgets that choose vehicles and relations. The tests work on the screen and compare the
 * result with `app.world.bans`, where a ban that was sent twice or changed by mistake would show.
 * `search` and `add` wait until the app has settled, so the next step meets a finished list or
 * upload.
 */
import { answer, type App, button, expect, field, loseReply, option, rows, says, tab, tap, test } from './app'

/* Vehicles and drivers that are banned from a company's loading sites. */

const list = 'reservationQueue/pages/vehicle_blacklist/index'
const form = 'reservationQueue/pages/set_up_vehicle/index'
/**
 * Rows carry their value in the same name, so only the label and the full-width colon at its start
 * are matched.
 */
const pick = (app: App, label: string) => app.screen.getByRole('button', { name: new RegExp(`^${label}：`) })
const search = async (app: App, text: string) => {
  await app.screen.getByRole('searchbox').fill(text)
  // The search starts a moment after the last key. Without the pause, `settled` could return
  // before the call has even gone out.
  await app.wait(500)
  await app.settled()
}

/** Adds a file to the photos or to the videos. */
async function add(app: App, title: string, file: string) {
  // The wait begins before the tap, as the event would otherwise be missed, and is awaited only
  // after it, as nothing opens the chooser until then.
  const chooser = app.page.waitForEvent('filechooser')
  await app.screen.locator('section').filter({ hasText: title }).getByRole('button', { name: '点击上传' }).tap()
  await (await chooser).setFiles(file)
  await app.settled()
}

test('a vehicle is banned with photos and a video, once, and found; the ban is changed, lifted and deleted', async ({
  app,
}) => {
  // A function and not a list, so that each check filters the bans as they are at that moment.
  const newBans = () => app.world.bans.filter(({ carNum }) => carNum === '渝A5J861')
  await app.login('siteShipper')
  await app.screen.getByRole('button', { name: '工作台' }).tap()
  await app.screen.getByRole('button', { name: '黑名单管理' }).tap()
  await tap(app, '新增黑名单')
  // The form names one fault at a time, in this order. Each round leaves its field filled, so the
  // next round gets one field further. Two spaces count as empty.
  for (const [label, text, fault] of [
    ['车牌号', '渝A5J861', '请输入车牌号'],
    ['司机', '张建国', '请输入司机名称'],
    ['电话', '13800000004', '请输入司机电话'],
  ]) {
    await field(app, label).fill('  ')
    await tap(app, '添加')
    await says(app, fault)
    await field(app, label).fill(text)
  }
  await pick(app, '事件时间').click()
  await option(app, '确定').click()
  await tap(app, '添加')
  await says(app, '请选择地址')
  await pick(app, '事件地点').click()
  await option(app, '江北沥青码头').click()
  await tap(app, '添加')
  await says(app, '请选择到期时间')
  // A permanent ban needs no end: the row for the date goes away, the form can be sent without it,
  // and `expireTime` is stored empty.
  await app.screen.getByRole('radio', { name: '永久拉黑' }).click()
  await expect(pick(app, '到期时间')).toBeHidden()
  await add(app, '上传图片', 'tests/samples/vehicle-license.jpg')
  await add(app, '上传图片', 'tests/samples/idcard-front.jpg')
  await expect(app.screen).toContainText('2/2')
  await add(app, '上传视频', 'backend/pictures/videos/1.mp4')

  // The ban is stored although its reply is lost. The second try must not add another one, which
  // is why `newBans` holds a single entry with an empty reason, as in the first try.
  await loseReply(app, '**/blacklist/add')
  await tap(app, '添加')
  await says(app, '网络连接失败')
  await field(app, '事件缘由').fill('在罐区吸烟')
  await tap(app, '添加')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '操作成功!')
  expect(newBans()).toEqual([
    expect.objectContaining({ status: 1, type: 2, expireTime: '', eventAddressId: '501', eventReason: '' }),
  ])
  const [{ pitureIdList = [], vedioIdList = [] }] = newBans()
  // Turns the stored ids into file names. The pattern then proves that both photos and the video
  // arrived, in the order in which they were added.
  const names = [...pitureIdList, ...vedioIdList].map(id => app.world.files.find(file => file.id === id)?.name)
  expect(names.join()).toMatch(/vehicle_license.*idcard_front.*1\.mp4$/)
  // The form gives way to the list by itself after its message, and the search below needs the
  // list.
  await app.wait(2000)

  await search(app, '5J861')
  await expect(rows(app)).toHaveCount(1)
  await expect(rows(app)).toContainText('永久禁入')
  await rows(app).click()
  await expect(app.screen).toContainText('永久拉黑')
  // a video loads only when it is played
  const video = app.page.waitForRequest(/\.mp4$/)
  await app.screen.getByRole('button', { name: '播放视频' }).tap()
  await video
  await tap(app, '修改')
  await expect(field(app, '车牌号')).toHaveValue('渝A5J861')
  await app.screen.getByRole('button', { name: '删除照片' }).first().tap()
  await answer(app, '确定')
  // One photo of two is left, and the single video also reads 1/2, hence two matches.
  await expect(app.screen.getByText('1/2')).toHaveCount(2)
  await field(app, '司机').fill('张建军')
  await tap(app, '修改')
  await says(app, '操作成功!')
  await app.wait(2000)
  await expect(app.screen).toContainText('张建军')
  // Only the first photo may be missing. The second one and the video keep their ids, so nothing
  // was uploaded anew or lost by the change.
  expect(newBans()).toEqual([expect.objectContaining({ pitureIdList: pitureIdList.slice(1), vedioIdList })])

  await app.page.goBack()
  await expect(rows(app)).toContainText('张建军')
  await tap(app, '解禁')
  await answer(app, '确定')
  await says(app, '解禁成功')
  await expect(rows(app)).toHaveCount(0)
  // Lifting a ban moves it to this tab, and only the deletion here takes it out of the world.
  await tab(app, '已解禁').tap()
  await tap(app, '删除')
  await answer(app, '确定')
  await says(app, '删除成功')
  await expect(rows(app)).toHaveCount(0)
  expect(newBans()).toEqual([])
})

test('a ban that did not load can be loaded again, but not filled in or sent', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  // Fails just the first call, so the retry further down gets through.
  await app.page.route('**/blacklist/detail', route => route.abort(), { times: 1 })
  await app.open(form, { id: '1601' })
  await expect(button(app, '修改')).toBeDisabled()
  await expect(field(app, '车牌号')).toHaveCount(0)
  await tap(app, '加载失败，点击重试')
  await expect(field(app, '车牌号')).toHaveValue('川E3L905')
  await expect(pick(app, '事件地点')).toContainText('江北沥青码头')
  await tap(app, '修改')
  await says(app, '操作成功!')
  // Still four, so saving changed the loaded ban and added none.
  expect(app.world.bans).toHaveLength(4)
})

test('scrolling back up to the first ban ends the search; a new search does not', async ({ app }) => {
  const [ban] = app.world.bans
  // Twenty copies of the first ban make the list long enough to scroll. Their plates end in 10 to
  // 29 and share a start that the search can find.
  app.world.bans.push(...Array.from({ length: 20 }, (_, n) => ({ ...ban, id: `a${n}`, carNum: `渝C1Y2${10 + n}` })))
  const box = app.screen.getByRole('searchbox')
  // The function runs in the page and can't see variables of the test, so the position is handed
  // over as an argument.
  const scroll = (to: number) => app.screen.locator('.pull-area').evaluate((area, to) => area.scrollTo(0, to), to)
  await app.login('siteShipper')
  await app.open(list)
  await expect(rows(app)).not.toHaveCount(0)
  // With the list scrolled down, the new search has to bring it back to the top. That move must
  // not empty the box, while the button further down must.
  await scroll(900)
  await app.settled()
  await search(app, '渝C1Y2')
  await expect(rows(app).first()).toContainText('渝C1Y210')
  await expect(box).toHaveValue('渝C1Y2')
  await scroll(900)
  await tap(app, '回到顶部')
  await expect(box).toHaveValue('')
  await expect(rows(app).first()).toContainText(ban.carNum)
})

test('the history of a vehicle or a driver lists its bans', async ({ app }) => {
  await app.login('siteShipper')
  for (const given of [{ carId: '607' }, { driverId: '4007' }]) {
    await app.open('reservationQueue/pages/black_record/index', given)
    await expect(app.screen.getByRole('heading', { name: '禁入信息' })).toHaveCount(2)
    await expect(app.screen).toContainText('到期时间：永久禁入')
  }
})

test('vehicles are chosen team by team; going back from the chooser changes nothing', async ({ app }) => {
  const chosen = app.screen.getByLabel('车辆', { exact: true })
  await app.login('carrier')
  await app.widget('VehicleChoosers')
  await tap(app, '选择车辆')
  await app.settled()
  await expect(button(app, '确定')).toBeHidden()
  await rows(app).filter({ hasText: '车牌号：渝B1L663' }).tap()
  await rows(app).filter({ hasText: '蓉通一队' }).tap()
  await rows(app).filter({ hasText: '渝D2K309' }).tap()
  // Leaves the team without confirming. The vehicle ticked inside it is dropped, while the one
  // ticked a level higher stays.
  await app.page.goBack()
  await expect(rows(app).filter({ hasText: '渝B1L663' })).toBeChecked()
  await rows(app).filter({ hasText: '蓉通一队' }).tap()
  await expect(rows(app).filter({ hasText: '渝D2K309' })).not.toBeChecked()
  await app.screen.getByRole('searchbox').fill('5J861')
  await app.screen.getByRole('searchbox').press('Enter')
  // Waits for the search to narrow the list to one row, since a tap on several matches would fail.
  await expect(rows(app)).toHaveCount(1)
  await rows(app).tap()
  await tap(app, '确定')
  await expect(chosen).toHaveText('渝B1L663 冉启明、渝A5J861 张建国')

  await tap(app, '选择车辆')
  // The chooser opens with the earlier choice ticked, so this tap removes the vehicle and the
  // other one remains.
  await rows(app).filter({ hasText: '渝B1L663' }).tap()
  await tap(app, '确定')
  await expect(chosen).toHaveText('渝A5J861 张建国')
})

test('choosing another relation clears the chosen teams', async ({ app }) => {
  const driver = app.screen.getByLabel('司机', { exact: true })
  await app.widget('VehicleChoosers')
  await tap(app, '选择归属关系')
  await tap(app, '外协司机')
  await expect(driver).toHaveText('2 外协司机 652 泸州联运车队')
  await tap(app, '选择归属关系')
  await tap(app, '公司同事')
  await expect(driver).toHaveText('1 公司同事')
})
