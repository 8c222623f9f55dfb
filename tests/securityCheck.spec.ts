/*
 * Takes safety checks through their whole life: filled in for a queued vehicle, audited, rejected,
 * corrected and passed. The form opens with the id of a queue place for a new check, or with a
 * securityCheckId for a stored one, which stays locked until 修改 is tapped. Photos and videos of an
 * item are edited on a screen of their own; 保存 there takes them over into the form, and only
 * submitting the form sends them to the back-end. The tests compare the screen with the records in
 * app.world.
 */
import { type App, answer, button, expect, field, loseReply, photo, rows, says, tap, test } from './app'

/* Safety checks of queued vehicles and their drivers. */

const form = 'reservationQueue/pages/security_check/index'
/**
 * Waits for the button of the second screen, so that the following steps don't act on the form
 * that is still open.
 */
async function evidence(app: App, item: string) {
  await tap(app, `${item}图片`)
  await expect(button(app, '保存')).toBeVisible()
}
const find = (app: App, item: string, found: '有' | '无') =>
  app.screen.getByRole('radiogroup', { name: item }).getByRole('radio', { name: found }).tap()
const section = (app: App, title: string) => app.screen.locator('section').filter({ hasText: title })
/**
 * Returns the record of the world itself, not a copy. A test can change the back-end through it,
 * but needs a clone to compare with an earlier state.
 */
const check = (app: App, id: string) => app.world.securityChecks.find(check => check.id === id)!
const nameOf = (app: App, id: string) => app.world.files.find(file => file.id === id)!.name

/** Adds a file to the photos or videos of an item, or of the last point added by the staff. */
async function add(app: App, title: '上传图片' | '上传视频', file: string) {
  // Listens before the tap, or the event could be missed. The last section is used because each
  // additional point brings upload sections with the same titles.
  const chooser = app.page.waitForEvent('filechooser')
  await section(app, title).last().getByRole('button', { name: '点击上传' }).tap()
  await (await chooser).setFiles(file)
  await app.settled()
}
const [vehicle, licence, card] = ['vehicle-license', 'driving-license', 'idcard-front'].map(
  name => `tests/samples/${name}.jpg`,
)
const video = 'backend/pictures/videos/1.mp4'

test('a vehicle is checked once, with photos, videos and additional points; opening its files several times loses none', async ({
  app,
}) => {
  // Reads the world again at each call and returns all checks of this queue place, so a check that
  // was saved twice would show up as a second entry.
  const newChecks = () => app.world.securityChecks.filter(({ queueId }) => queueId === '1094')
  await app.login('siteShipper')
  await app.open(form, { id: '1094' })
  await find(app, '安全手套', '无')
  await evidence(app, '水箱状态')
  await expect(section(app, '上传图片')).toContainText('0/4')
  await add(app, '上传图片', vehicle)
  await add(app, '上传图片', licence)
  await add(app, '上传视频', video)
  await tap(app, '保存')
  await expect(button(app, '水箱状态图片')).toHaveText('已选择')

  // on the second visit the staff add a photo and delete another
  await evidence(app, '水箱状态')
  await add(app, '上传图片', card)
  // the phone ends the app while the camera is open
  await app.start()
  // Two photos were saved on the first visit, and the one just added has to survive the restart: 2
  // + 1 = 3. Deleting the first then leaves the driving licence and the identity card.
  await expect(section(app, '上传图片')).toContainText('3/4')
  await button(app, '删除照片').first().tap()
  await expect(app.page.getByRole('alertdialog')).toContainText('提升')
  await answer(app, '确定')
  await tap(app, '保存')

  // going back from the third visit changes nothing
  await evidence(app, '水箱状态')
  await add(app, '上传图片', vehicle)
  // Leaves without 保存, so the photo just added must be missing from the saved files below.
  await app.page.goBack()

  await photo(app, '驾驶证', 'driving-license.jpg')
  await field(app, '检查项目及结果').fill('罐盖已锁')
  await add(app, '上传图片', vehicle)
  await add(app, '上传视频', video)
  // Adds points 2 and 3 after 罐盖已锁. Point 1 can't be deleted; deleting point 2 removes 阀门漏油 from
  // the middle, and the others must keep their own titles and files.
  for (const title of ['阀门漏油', '警示牌齐全']) {
    await tap(app, '增加')
    await field(app, '检查项目及结果').last().fill(title)
    await add(app, '上传图片', card)
  }
  await expect(button(app, '删除检查项1')).toBeHidden()
  await tap(app, '删除检查项2')

  // The check is stored, but the form doesn't learn of it. The second try must recognise the
  // stored check instead of adding another.
  await loseReply(app, '**/securityCheck/add')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  await find(app, '安全鞋', '无')
  await tap(app, '提交')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '操作成功!')
  // safeGloves was set to 无 before the first try and is stored as 2. safeShoe was changed only
  // after it, so it still has 1.
  expect(newChecks()).toEqual([
    expect.objectContaining({ status: 2, cisternStatus: '1', safeGloves: '2', safeShoe: '1', idcardFrontPhotoUrl: '' }),
  ])
  const [{ evidence: files, custom, driverLicencePhoneUrl }] = newChecks()
  // Only the item that was opened and saved has lists of files. They keep the order of adding:
  // licence, identity card, then the video.
  expect(Object.keys(files)).toEqual(['cisternStatusPitureIds', 'cisternStatusVedioIds'])
  expect(
    Object.values(files)
      .flat()
      .map(id => nameOf(app, id)),
  ).toEqual([
    expect.stringContaining('driving_license'),
    expect.stringContaining('idcard_front'),
    expect.stringContaining('mp4'),
  ])
  expect(driverLicencePhoneUrl).toContain('driving_license')
  // The additional points are stored as one JSON text. A point without videos has an empty list,
  // not a missing field.
  expect(JSON.parse(custom)).toEqual([
    {
      title: '罐盖已锁',
      PitureUrlLists: [expect.stringContaining('vehicle_license')],
      VedioUrlLists: [expect.stringContaining('mp4')],
    },
    { title: '警示牌齐全', PitureUrlLists: [expect.stringContaining('idcard_front')], VedioUrlLists: [] },
  ])
})

test('a check opens from the vehicle in the list and in its plan', async ({ app }) => {
  const [planned] = app.world.plans.find(({ id }) => id === '1204')!.vehicles
  // Ties the queue place to the planned vehicle before a screen reads it, so that one check can be
  // reached from both the queue and the plan.
  app.world.queuePlaces.find(({ id }) => id === '1094')!.pickId = planned.id
  await app.login('siteShipper')
  await app.open('reservationQueue/pages/queue_management/index')
  const vehicle = rows(app).filter({ hasText: '渝A7G205' })
  await vehicle.tap()
  await tap(app, '安全检查')
  await find(app, '安全帽', '无')
  await tap(app, '提交')
  await says(app, '操作成功!')
  await app.wait(2000)
  // The same row that led to a new check before now opens the stored one.
  await vehicle.tap()
  await expect(app.screen).toContainText('安全检查详情')
  await expect(app.screen.getByRole('radiogroup', { name: '安全帽' }).getByRole('radio', { name: '无' })).toBeChecked()

  await app.open('reservationQueue/pages/appointment_schedule/index', { id: '1204' })
  await app.screen.getByText(planned.vehicleCode).tap()
  await expect(app.screen).toContainText('安全检查详情')
})

test("a rejected check looks rejected in the list below and in the vehicle's detail", async ({ app }) => {
  // this service tells the state of the checks in its lists
  await app.page.route('**/queue/page', async route => {
    const { code, content } = await (await route.fetch()).json()
    for (const row of content.list) {
      const { status } = app.world.securityChecks.find(({ id }) => id === row.securityCheckId) ?? {}
      row.securityCheckDetail = status && { status }
    }
    await route.fulfill({ json: { code, content } })
  })
  await app.login('siteShipper')
  await app.open('reservationQueue/pages/queue_management/index', { status: '5' })
  const vehicle = rows(app).filter({ hasText: '渝D6H220' })
  await expect(vehicle).toContainText('已安检')
  await vehicle.getByRole('button', { name: '渝D6H220' }).tap()
  await tap(app, '审核')
  await app.screen.getByRole('radio', { name: '驳回' }).click()
  await tap(app, '确定')
  await expect(app.screen).toContainText('审核状态：已驳回')
  await app.close()
  // The row said 已安检 when the detail was opened; back on the list it has to follow the rejection.
  await expect(vehicle).toContainText('安检驳回')
  await vehicle.getByRole('button', { name: 'A091' }).tap()
  await expect(app.screen).toContainText('审核状态：已驳回')
})

test('a check is rejected, corrected and passed; after that it can no longer be changed', async ({ app }) => {
  await app.login('siteShipper')
  await app.open(form, { securityCheckId: '2801' })
  // A stored check opens for reading: its fields are locked, no point can be added, and the
  // evidence screen shows the files without buttons to change them.
  await expect(button(app, '身份证正面')).toBeDisabled()
  await expect(button(app, '增加')).toBeHidden()
  await tap(app, '查看详情')
  await expect(app.screen).toContainText('查看图片')
  await expect(section(app, '上传图片')).toContainText('1/4')
  await expect(app.screen.getByRole('button', { name: /点击上传|删除照片|保存/ })).toHaveCount(0)
  await app.page.goBack()

  await tap(app, '审核')
  await app.screen.getByRole('radio', { name: '驳回' }).click()
  await field(app, '备注').fill('安全鞋照片不清')
  await loseReply(app, '**/securityCheck/audit')
  await tap(app, '确定')
  await says(app, '网络连接失败')
  // The rejection has already been stored although its reply was lost. Trying again must end in
  // the rejected state, not in an error.
  await tap(app, '确定')
  await expect(button(app, '审核')).toBeHidden()
  await expect(app.screen).toContainText('审核状态：已驳回')
  expect(check(app, '2801').status).toBe(4)

  // the detail gives photos without their ids: looking at them keeps them
  await app.page.route('**/securityCheck/detail', async route => {
    const { code, content } = await (await route.fetch()).json()
    await route.fulfill({ json: { code, content: { ...content, fireSafeFacilitiesPitureIds: null } } })
  })
  await app.open(form, { securityCheckId: '2801' })
  await tap(app, '修改')
  await evidence(app, '消防安全措施')
  // Saves the item unchanged. Its photos came without ids, so the form must not take them for
  // removed ones: the stored ids are expected to be the same below.
  await tap(app, '保存')
  await evidence(app, '安全鞋')
  await add(app, '上传图片', vehicle)
  await tap(app, '保存')
  // Cloned because the correction may change the record in place, and the comparison would then be
  // of the record with itself.
  const { evidence: before } = structuredClone(check(app, '2801'))
  await tap(app, '确认修改')
  await says(app, '操作成功!')
  const { status, queueId, evidence: after } = check(app, '2801')
  // Correcting brings the check from 4 back to 2, ready for another audit, and keeps its queue
  // place. Besides the files from before, it has the new photo of the shoes and empty video lists
  // for the two items visited.
  expect({ status, queueId, after }).toEqual({
    status: 2,
    queueId: '1091',
    after: {
      ...before,
      fireSafeFacilitiesVedioIds: [],
      safeShoePitureIds: [expect.any(String)],
      safeShoeVedioIds: [],
    },
  })
  await app.wait(2000)

  await app.open(form, { securityCheckId: '2801' })
  await tap(app, '审核')
  // a colleague has passed it in the meantime
  check(app, '2801').status = 3
  // The promise runs its function at once, so release is replaced before it is used; the empty
  // function only gives it a first value. The audit call waits at the route until release is
  // called.
  let release = () => {}
  const held = new Promise<void>(done => (release = done))
  await app.page.route('**/securityCheck/audit', route => held.then(() => route.continue()))
  await tap(app, '确定')
  // what is typed before the answer would be lost
  await app.page.goBack()
  // The screen must remain locked while the answer is open, even after going back. The refusal
  // then makes it show the state set by the colleague, in which 修改 is gone.
  await expect(button(app, '修改')).toBeDisabled()
  release()
  await says(app, '安全检查已审核')
  await expect(button(app, '修改')).toBeHidden()
})

test('a file that fails to upload is not added, and there is no room for a fifth photo', async ({ app }) => {
  await app.login('siteShipper')
  await app.open(form, { id: '1094' })
  await evidence(app, '安全帽')
  app.expect('ERR_FAILED')
  for (const [title, file] of [
    ['上传图片', vehicle],
    ['上传视频', video],
  ] as const) {
    // Fails one upload only. The route is set anew for the photo and for the video, and the
    // uploads after the loop go through.
    await app.page.route('**/file/add', route => route.abort(), { times: 1 })
    await add(app, title, file)
    await answer(app, '确定')
    await expect(section(app, title)).toContainText('0/4')
  }
  // Fills all four places. The upload button has to go away at 4 and return as soon as one photo
  // is deleted.
  for (let n = 0; n < 4; n++) await add(app, '上传图片', vehicle)
  await expect(section(app, '上传图片').getByRole('button', { name: '点击上传' })).toBeHidden()
  await button(app, '删除照片').last().tap()
  await answer(app, '确定')
  await expect(section(app, '上传图片').getByRole('button', { name: '点击上传' })).toBeVisible()
})

test('a check that did not load can be loaded again, but not changed', async ({ app }) => {
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  // Only the first reading fails, so the retry loads the check. Until then 修改 must stay away,
  // because a form without the stored values could overwrite them.
  await app.page.route('**/securityCheck/detail', route => route.abort(), { times: 1 })
  await app.open(form, { securityCheckId: '2803' })
  await app.settled()
  await expect(button(app, '修改')).toBeHidden()
  await tap(app, '加载失败，点击重试')
  await tap(app, '修改')
  await expect(field(app, '检查项目及结果')).toHaveValue('罐体保温层完好')
})

test('a stored photo can be removed only if the back-end has told its id', async ({ app }) => {
  await app.login('siteShipper')
  await app.page.route('**/securityCheck/detail', async route => {
    const reply = await (await route.fetch()).json()
    // Takes out every list of ids but leaves the photos, as the form then has pictures it can show
    // but not name to the back-end.
    for (const field of Object.keys(reply.content)) if (field.endsWith('Ids')) delete reply.content[field]
    await route.fulfill({ json: reply })
  })
  await app.open(form, { securityCheckId: '2803' })
  await tap(app, '修改')
  await evidence(app, '消防安全措施')
  await button(app, '删除照片').tap()
  await says(app, '已保存的文件无法在此删除')
  // This photo gets its id from the upload, so unlike the stored one it can be removed on the next
  // visit. The count then goes from 2 back to 1.
  await add(app, '上传图片', card)
  await tap(app, '保存')

  // on the next visit, each photo still has its own id, or none
  await evidence(app, '消防安全措施')
  await button(app, '删除照片').first().tap()
  await says(app, '已保存的文件无法在此删除')
  await button(app, '删除照片').last().tap()
  await answer(app, '确定')
  await expect(section(app, '上传图片')).toContainText('1/4')
  await tap(app, '保存')
  // Copies the list, so that a change made in place by the correction would be noticed.
  const before = [...check(app, '2803').evidence.fireSafeFacilitiesPitureIds]
  await tap(app, '确认修改')
  await says(app, '操作成功!')
  expect(check(app, '2803').evidence.fireSafeFacilitiesPitureIds).toEqual(before)
})

test('a photo that was removed stays away when its item is opened once more', async ({ app }) => {
  await app.login('siteShipper')
  await app.open(form, { securityCheckId: '2803' })
  await tap(app, '修改')
  await evidence(app, '消防安全措施')
  await button(app, '删除照片').tap()
  await answer(app, '确定')
  await tap(app, '保存')
  // The second visit has to start from the edited files of the form. If it started from the stored
  // ones, saving would bring the removed photo back.
  await evidence(app, '消防安全措施')
  await tap(app, '保存')
  await tap(app, '确认修改')
  await says(app, '操作成功!')
  expect(check(app, '2803').evidence.fireSafeFacilitiesPitureIds).toEqual([])
})
