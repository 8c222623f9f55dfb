/*
 * Fills in the forms for vehicles and trailers as a carrier and as a driver, and checks the lists,
 * the details and the records in app.world afterwards. The sample photos supply most of the text,
 * and the plate typed on the app's own keyboard decides whether the form starts empty, is refused
 * or takes over the papers of a known vehicle. The helpers below hide the taps for photos, plates
 * and choices from a list. What is stored is read from app.world after saving, since a success
 * message alone would not show a duplicate.
 */
import {
  answer,
  type App,
  button,
  expect,
  field,
  hold,
  loseReply,
  option,
  photo,
  pick,
  rows,
  says,
  tap,
  test,
} from './app'

/* The vehicles and trailers of companies and drivers. */

const form = 'pageA/pages/vehicle/vehicleAdd'

async function papers(app: App) {
  await photo(app, '上传行驶证主页', 'vehicle-license.jpg')
  await photo(app, '上传行驶证副页正面', 'vehicle-license-back.jpg')
  await photo(app, '点击上传道路运输证', 'transport-certificate.jpg')
}

/** Types on the keyboard for plates, after deleting some characters, and closes it. */
async function type(app: App, signs: string, back = 0, close = () => tap(app, '确定')) {
  // The keyboard opens with the present plate, so the deletions take signs from its end before the
  // new ones are added.
  await pick(app, '车牌号码').click()
  for (let n = 0; n < back; n++) {
    await button(app, '删除').click()
  }
  for (const sign of signs) {
    await button(app, sign).click()
  }
  // The way of closing can be replaced, because a tap beside the keyboard has to work like 确定.
  await close()
  // Closing sets off the look-up of the plate, which may change the form. The steps after it need
  // the outcome.
  await app.settled()
}

async function choose(app: App, label: string, row: string) {
  await pick(app, label).click()
  await rows(app).filter({ hasText: row }).click()
}
/**
 * Unlike a driver or a trailer, a team has to be confirmed after its row is tapped; a vehicle can
 * hold several team ids.
 */
async function chooseTeam(app: App) {
  await choose(app, '车队', '蓉通一队')
  await tap(app, '确定')
}

test('photos fill most of the form of a new vehicle, whose driver leaves the former one', async ({ app }) => {
  await app.login('carrier')
  await app.open('pageA/pages/vehicle/vehicleList')
  await tap(app, '新增车辆')
  await papers(app)
  // the look-up of the plate is refused, and stops nobody
  await app.page.route('**/transport/vehicle/company/existByVehiclCode', route =>
    route.fulfill({ json: { code: 500 } }),
  )
  await expect(pick(app, '车牌号码')).toContainText('渝A5J861')
  await expect(field(app, '准牵引总质量')).toHaveValue('40')
  // The photos give 渝A5J861, a plate that this carrier already has. Replacing the last sign makes
  // it 渝A5J862.
  await type(app, '2', 1)
  await tap(app, '保存')
  await says(app, '请选择车队')
  await chooseTeam(app)
  await choose(app, '默认司机', '刘德明')
  await choose(app, '挂车牌照号', '渝A2G18挂')
  // another relation, taken by mistake, costs nothing
  for (const relation of ['外协载具', '自有载具']) {
    // Goes to the other relation and back. The team, driver and trailer chosen before have to be
    // there still, as the saved vehicle shows.
    await pick(app, '归属关系').click()
    await option(app, relation).click()
  }

  // the reply is lost: the next tap finds the new vehicle
  await loseReply(app, '**/vehicle/company/add')
  await tap(app, '保存')
  await expect(app.page.getByRole('alertdialog')).toContainText('该司机已有绑定的载具是否换绑？')
  await answer(app, '是')
  await says(app, '网络连接失败')
  // The question about the driver was answered with the first tap, and the second goes through
  // without it.
  await tap(app, '保存')
  await says(app, '添加成功！')
  await app.wait(2000)

  const made = app.world.vehicles.filter(({ code }) => code === '渝A5J862')
  // Comparing the whole list proves that the two taps made one vehicle, not two.
  expect(made).toEqual([
    expect.objectContaining({
      companyId: '2001',
      teamIds: ['651'],
      driverUserId: '6',
      trailerId: '671',
      certificationState: 0,
      papers: expect.objectContaining({
        vehiclesMode: '1071000',
        vin: 'LZGJLDR46JX012345',
        registerDate: '2018-06-20',
        grossMass: '45900',
        approvedLoad: '30.54',
        roadTranCertCode: '500112000123',
        roadTranCertRegisterDate: '2022-01-01',
      }),
    }),
  ])
  // The driver moves to the new vehicle, so 602 is left without one, while its waybill keeps the
  // driver it was given.
  expect(app.world.vehicles.find(({ id }) => id === '602')?.driverUserId).toBe('')
  expect(app.world.waybills.find(({ vehicleId }) => vehicleId === '602')?.driverUserId).toBe('6')

  await app.screen.getByRole('searchbox').fill('5J862')
  // The list follows the search text after a short delay.
  await app.wait(500)
  await expect(rows(app)).toHaveCount(1)
  await expect(rows(app)).toContainText('刘德明')
  await rows(app).click()
  await expect(app.screen).toContainText('车队：蓉通一队')
  await app.open('pageA/pages/vehicle/vehicleDispatchSearch', { id: '803', status: 1, vehicleNum: 4, goodsNum: 120 })
  await app.screen.getByRole('button', { name: /蓉通一队/ }).click()
  await expect(app.screen).toContainText('渝A5J862')
})

test('a vehicle of another company is added with its papers, but without its teams and driver', async ({ app }) => {
  await app.login('carrier')
  await app.open(form)
  await type(app, '渝A5J861')
  await says(app, '已添加过此牌照号的载具，无法再次添加！')
  // A plate that the company already has is refused and emptied, so it can't be saved by mistake.
  await expect(pick(app, '车牌号码')).toContainText('请输入')

  await type(app, '渝B3N582')
  await expect(app.page.getByRole('alertdialog')).toContainText('牌照号【渝B3N582】的载具系统已录入')
  await answer(app, '是')
  await expect(field(app, '所有人')).toHaveValue('渝远公路运输有限公司')
  // Papers taken over from a known vehicle are locked; its team and driver belong to the other
  // company and stay behind.
  await expect(field(app, '所有人')).not.toBeEditable()
  for (const own of ['车队', '默认司机']) await expect(pick(app, own)).toContainText('请选择')
  // the missing photos can still be added
  await papers(app)
  // The photos show another plate, 渝A5J861, but the one that was confirmed stays.
  await expect(pick(app, '车牌号码')).toContainText('渝B3N582')
  await chooseTeam(app)
  await tap(app, '保存')
  await says(app, '添加成功！')
  const entries = app.world.vehicles.filter(({ code }) => code === '渝B3N582')
  // Both companies have an entry for the plate, with their own teams and driver. The older entry
  // is unchanged.
  expect(entries.map(({ companyId, teamIds, driverUserId }) => [companyId, teamIds, driverUserId])).toEqual([
    ['2002', ['653'], '9'],
    ['2001', ['651'], ''],
  ])
})

test('another plate takes away the papers of the vehicle that was found before', async ({ app }) => {
  await app.login('carrier')
  await app.open(form)
  await type(app, '渝B7T116')
  await answer(app, '是')
  await expect(field(app, '车辆识别码')).toHaveValue('LZGJLDR46JX012345')
  await chooseTeam(app)
  // a tap beside the keyboard closes it, too
  await type(app, '7', 1, () => app.page.touchscreen.tap(195, 60))
  await expect(field(app, '车辆识别码')).toBeEditable()
  for (const label of ['车辆识别码', '所有人', '道路运输证号']) await expect(field(app, label)).toHaveValue('')
  await tap(app, '保存')
  await says(app, '请填写运输证号')
})

test('a driver changes their own vehicle and adds and deletes its trailers', async ({ app }) => {
  // A driver's own trailers are those without a company. The list is read anew at each call,
  // before and after the deletion.
  const own = () => app.world.trailers.filter(({ companyId, driverUserId }) => !companyId && driverUserId === '4')
  await app.login('driver')
  await app.open('reservationQueue/pages/driverVehicleList/vehicleList')
  await rows(app).filter({ hasText: '渝A9K317' }).click()
  await tap(app, '修改')
  // Saving asks first even though nothing was changed, and the vehicle is uncertified afterwards.
  await tap(app, '保存')
  await answer(app, '是')
  await says(app, '修改成功！')
  await app.wait(2000)
  await expect(app.screen).toContainText('未认证')
  await tap(app, '修改')
  await pick(app, '挂车牌照号').click()
  await tap(app, '新增挂车')
  await papers(app)
  // The 挂 at the end isn't typed: a trailer's plate keeps it, and the new sign goes before it,
  // which gives 渝A5J89挂.
  await type(app, '9', 1)
  await tap(app, '保存')
  await says(app, '添加成功！')
  await app.wait(2000)
  expect(own().at(-1)).toMatchObject({
    code: '渝A5J89挂',
    papers: { vehiclesMode: '1071000', vehicleType: '1121000' },
  })
  // The new trailer shows in the chooser from which its form was opened, and can be taken at once.
  await rows(app).filter({ hasText: '渝A5J89挂' }).click()
  await tap(app, '保存')
  await says(app, '修改成功！')
  await app.wait(2000)
  await expect(app.screen).toContainText('挂车：渝A5J89挂')

  await app.page.goBack()
  await app.screen.getByRole('tab', { name: '挂车' }).click()
  await expect(rows(app)).toHaveCount(2)
  // A long press on the row offers the deletion.
  await hold(app, rows(app).filter({ hasText: '渝A3L46挂' }))
  await answer(app, '是')
  await says(app, '删除成功')
  expect(own()).toHaveLength(1)
  await expect(rows(app)).toHaveCount(1)
})
