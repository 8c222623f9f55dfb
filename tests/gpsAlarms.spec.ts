/*
 * Plays through the GPS alarm screens as a user would, then compares the records in `app.world`
 * with what was entered. The first test is one chain: the alarm it adds is held in `made`, and
 * each later edit changes that same record, so its steps can't be reordered. The tests also write
 * to `app.world` directly, to give the form stored data with gaps. The other two start from the
 * stored alarms, where 8401 is the first row that the carrier sees.
 */
import { answer, button, expect, field, hold, loseReply, pick, rows, says, tap, test } from './app'

/* GPS alarms, from the record to the measures taken. */

const list = 'safetyManagement/pages/gpsMonitoring/index'

test('an alarm is recorded once with its photos, corrected and handled', async ({ app }) => {
  await app.login('carrier')
  await app.open(list)
  await tap(app, '新增监控记录')
  // The form names one missing field at a time, the plate before the type, so each entry leads to
  // the next message.
  await tap(app, '保存')
  await says(app, '请选择车牌号!')
  await field(app, '车牌号').fill('渝A5J861')
  await tap(app, '保存')
  await says(app, '请选择报警类型!')
  // The driver appears from the plate alone; the `driverUserId` of '4' further down comes from
  // here.
  await expect(app.screen.getByText('张建国')).toBeVisible()
  await pick(app, '报警类型').tap()
  await tap(app, '疲劳驾驶')
  for (const moment of ['报警开始时间', '报警结束时间']) {
    await pick(app, moment).tap()
    await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  }
  await field(app, '持续时间').fill('10分钟')
  await field(app, '报警位置').fill('渝北区金龙路')
  // The wait starts before the tap, because an event that fires before anyone listens is lost.
  const chooser = app.page.waitForEvent('filechooser')
  await tap(app, '点击上传')
  await (await chooser).setFiles(['tests/samples/vehicle-license.jpg', 'tests/samples/idcard-front.jpg'])
  await expect(button(app, '查看照片')).toHaveCount(2)

  // Counted before the first of two saves, so `before + 1` proves that the second one added
  // nothing.
  const before = app.world.gpsAlarms.length
  app.expect('CallFailed')
  await loseReply(app, '**/gps/monitor/add')
  await tap(app, '保存')
  await app.settled()
  await field(app, '平均速度').fill('64')
  await tap(app, '保存')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功！')
  expect(app.world.gpsAlarms).toHaveLength(before + 1)
  // New alarms go to the end of the array but to the top of the list on the screen.
  const made = app.world.gpsAlarms.at(-1)!
  expect(made).toMatchObject({ vehicleId: '601', driverUserId: '4', avgSpeed: '', keepTime: '10分钟' })
  expect(made.fileUrls.split(',')).toHaveLength(2)

  await app.wait(2000)
  await rows(app).first().click()
  // the alarm has a plate without its vehicle, and the dictionary no longer has the type
  made.vehicleId = ''
  // Just one call gets the empty dictionary, so the type shown next has to come from the alarm
  // itself.
  await app.page.route('**/dict/getByType', route => route.fulfill({ json: { code: 200, content: [] } }), { times: 1 })
  await tap(app, '编辑')
  await expect(pick(app, '报警类型')).toContainText('疲劳驾驶')
  await expect(button(app, '查看照片')).toHaveCount(2)
  await button(app, '删除照片').first().tap()
  await answer(app, '确定')
  await tap(app, '保存')
  await says(app, '修改成功！')
  await app.wait(2000)
  await expect(button(app, '查看照片')).toHaveCount(1)
  // Saving with the plate untouched leaves the missing vehicle missing, and keeps plate and
  // driver.
  expect(made).toMatchObject({ vehicleId: '', vehicleCode: '渝A5J861', driverUserId: '4' })

  // a vehicle without a driver doesn't take over that of this plate
  app.world.vehicles.find(({ code }) => code === '渝D2K309')!.driverUserId = ''
  await tap(app, '编辑')
  await field(app, '车牌号').fill('渝D2K309')
  await tap(app, '保存')
  await says(app, '修改成功！')
  await app.wait(2000)
  expect(made).toMatchObject({ vehicleId: '602', driverUserId: '' })

  await tap(app, '处理')
  await tap(app, '保存')
  await says(app, '请选择处理方式!')
  await pick(app, '处理方式').tap()
  await tap(app, '停车教育')
  await tap(app, '保存')
  await says(app, '处理成功！')
  await app.wait(2000)
  await expect(app.screen.getByText('处理方式：停车教育')).toBeVisible()
  await expect(app.screen.getByText('处理人：王海波')).toBeVisible()
  for (const action of ['编辑', '处理']) await expect(button(app, action)).toHaveCount(0)
  await app.close()
  await expect(rows(app).first()).toContainText('已处理')
})

test('the list shows the alarms of the chosen days, and a long press deletes one if the user has the right to', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open(list)
  await expect(rows(app)).toHaveCount(4)
  const days = app.screen.getByRole('button', { name: '~' })
  // The button reads `day ~ day`, and its first ten characters are the first day.
  const first = (await days.innerText()).slice(0, 10)
  await days.tap()
  // with only a first day, all later alarms show
  await app.screen.getByText('开始').tap()
  await tap(app, '确定')
  await expect(days).toHaveText(`${first} ~`)
  await expect(rows(app)).toHaveCount(4)
  await days.tap()
  // The first tap begins a new range and the second ends it on the same day, which has no alarms.
  await app.screen.getByText('开始').tap()
  await app.screen.getByText('开始').tap()
  await tap(app, '确定')
  await expect(days).toHaveText(`${first} ~ ${first}`)
  await expect(app.screen.getByText('暂无监控记录')).toBeVisible()

  // Opening the list anew brings back its usual days, and with them a row to press.
  await app.open(list)
  await hold(app, rows(app).first())
  await answer(app, '是')
  await expect(rows(app)).toHaveCount(3)
  expect(app.world.gpsAlarms.some(({ id }) => id === '8401')).toBe(false)
  await app.login('driver')
  await app.open(list)
  await hold(app, rows(app).first())
  await says(app, '暂无权限')
})

test('a stored vehicle without its plate gets it when the plate is typed', async ({ app }) => {
  const alarm = app.world.gpsAlarms.find(({ id }) => id === '8401')!
  const plate = alarm.vehicleCode!
  // The reverse of the gap in the first test: the vehicle is known, its plate is not.
  alarm.vehicleCode = ''
  await app.login('carrier')
  await app.open('safetyManagement/pages/gpsMonitoring/add', { id: '8401', type: 'update' })
  await field(app, '车牌号').fill(plate)
  await tap(app, '保存')
  await says(app, '修改成功！')
  expect(alarm.vehicleCode).toBe(plate)
})
