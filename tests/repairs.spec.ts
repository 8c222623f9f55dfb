/*
 * Follows repairs through application, approval by two people, settlement and the claim that
 * results, and also tests the chooser for parts. The tests act through the screens and check the
 * outcome in `app.world`, which they also alter directly to play a colleague, an agreed sum or a
 * workshop whose projects have changed. Two conditions come back throughout: a reply that is lost,
 * after which a second try must not count twice, and a reply that comes late, which must not
 * overwrite what was typed meanwhile. Several tests log in as another user halfway, since each
 * approval needs its own person.
 */
import { ago } from '../backend/clock'
import { assign } from '../src/utils/fields'
import {
  answer,
  answerOf,
  type App,
  ask,
  button,
  expect,
  field,
  hold,
  loseReply,
  photo,
  pick,
  rows,
  says,
  suggest,
  takePoint,
  tap,
  test,
} from './app'

/* Repairs, from a breakdown on the road to the settled bill. */

const secondApprover = '13800000014'
const repairOf = (app: App, id: string) => app.world.repairs.find(repair => repair.id === id)!
/**
 * Picked out by its heading, because pickers are dialogs too and may have a 确定 of their own;
 * `sure` looks for the button only in here.
 */
const sheet = (app: App) => app.screen.getByRole('dialog').filter({ has: app.page.getByText('审核结果') })
const sure = (app: App) => sheet(app).getByRole('button', { name: '确定' }).tap()

test('two approvers decide in turn and choose the workshop; a decision whose reply was lost counts once', async ({
  app,
}) => {
  await app.login('carrier')
  await app.open('pages/tabbar/news_message/index')
  await app.screen.getByRole('tab', { name: '待办' }).tap()
  await app.settled()
  // Going to the end of the rows gives a list that loads as it is scrolled the chance to bring the
  // one sought next.
  await rows(app).last().scrollIntoViewIfNeeded()
  await rows(app).filter({ hasText: 'WB6501' }).tap()
  await tap(app, '审批')
  await sheet(app).getByText('驳回').tap()
  await sure(app)
  await says(app, '请输入备注')
  await sheet(app).getByText('通过').tap()

  await pick(app, '维保方式').tap()
  await app.screen.getByText('内部维修').tap()
  await pick(app, '维保单位').tap()
  await tap(app, '新增')
  await tap(app, '确认新增')
  await says(app, '请输入维保单位！')
  await field(app, '维保单位').fill('港城轮胎修理')
  // Eleven digits, as many as the number accepted below, so it is the form of the number and not
  // its length that is refused.
  await field(app, '联系电话').fill('12345678901')
  await tap(app, '确认新增')
  await says(app, '手机号码输入有误！')
  await field(app, '联系电话').fill('13900000077')
  await tap(app, '确认新增')
  await says(app, '添加成功!')
  await app.wait(2000)
  await app.screen.getByRole('button', { name: '港城轮胎修理' }).tap()
  await expect(pick(app, '维保单位')).toContainText('港城轮胎修理')

  await loseReply(app, '**/record/deal')
  await sure(app)
  await says(app, '网络连接失败')
  // The backend already has this decision. Sent again, it must not pass for the second approval:
  // `agreed` stays at 1, and the user is told to look at the record.
  await sure(app)
  await says(app, '单据已更新，请核对审批记录')
  await expect(button(app, '审批')).toHaveCount(0)
  expect(repairOf(app, '6501').application).toMatchObject({ auditStatus: 5, agreed: 1 })

  await app.login(secondApprover)
  await app.open('pageA/pages/maintenanceManagement/index')
  await rows(app).filter({ hasText: 'WB6501' }).tap()
  await tap(app, '审批')
  // Confirmed without touching the workshop. An empty choice must not erase the one made by the
  // first approver.
  await sure(app)
  await says(app, '已审批')
  await expect(app.screen.getByText('维修中')).toBeVisible()
  await tap(app, '撤销审批')
  await answer(app, '是')
  await says(app, '已撤销审批')
  await tap(app, '审批')
  await sure(app)
  await expect(button(app, '撤销审批')).toBeVisible()
  // without a new choice the workshop stays
  expect(repairOf(app, '6501')).toMatchObject({ repairMethod: 2, unitId: app.world.units[0].id })
  await app.close()
  await expect(rows(app).filter({ hasText: 'WB6501' })).toContainText('维修中')
})

test('a decision after that of a colleague is refused, and the repair shows its new state', async ({ app }) => {
  await app.login('carrier')
  await app.open('pageA/pages/maintenanceManagement/detail', { id: '6501' })
  await tap(app, '审批')
  // Changes the record while the sheet is open on the old state, just as a colleague's approval
  // would. Done before the screen had loaded, there would be no conflict to detect.
  assign(repairOf(app, '6501').application, { auditStatus: 5, agreed: 1 })
  await sure(app)
  await says(app, '单据状态已变更，请刷新后重试')
  await expect(button(app, '审批')).toHaveCount(0)
})

const form = 'pageA/pages/maintenanceApplication/index'
const list = 'pageA/pages/maintenanceManagement/index'

test('a driver applies for a repair once, even if the reply is lost, and changes one that was sent back', async ({
  app,
}) => {
  const trip = app.world.waybills.find(({ id }) => id === '908')!
  // Gives the trip the present time, so that it is recent enough to be offered for choice.
  trip.dispatcheTime = ago(new Date(), {})
  await app.login('driver')
  await app.open(list)
  await tap(app, '维修申请')
  await expect(app.screen.getByText('渝A5J861')).toBeVisible()
  await expect(field(app, '累计公里数')).toHaveValue('182655.4')
  await pick(app, '关联运单号').tap()
  await rows(app).filter({ hasText: trip.code }).tap()
  await pick(app, '故障地点').tap()
  await takePoint(app, '石船')
  await app.screen.getByRole('switch', { name: '紧急程度' }).tap()
  await field(app, '故障描述').fill('左后轮漏气')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await loseReply(app, '**/record/add')
  await tap(app, '提交申请')
  await says(app, '网络连接失败')
  // The description differs between the tries, so the saved `remark` shows which of them counted.
  await field(app, '故障描述').fill('左后轮漏气，已停应急车道')
  await tap(app, '提交申请')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功!')
  await app.wait(2000)
  await expect(rows(app).first()).toContainText('申请中')

  const { repairs, files } = app.world
  // One more than before, though the application was sent twice.
  expect(repairs).toHaveLength(11)
  expect(repairs[0]).toMatchObject({
    vehicleId: '601',
    driverId: '4001',
    dispatchId: '908',
    urgency: '2',
    type: '1',
    repairMethod: 0,
    remark: '左后轮漏气',
  })
  expect(repairs[0].faultAddress).toContain('石船')
  // The photo is stored with lines of text, and the driver's name is among them.
  expect(files.at(-1)!.lines.join()).toContain('张建国')

  await rows(app).first().tap()
  await tap(app, '撤回')
  await answer(app, '是')
  await says(app, '已撤回登记')
  await tap(app, '修改')
  await expect(field(app, '故障描述')).toHaveValue('左后轮漏气')
  await field(app, '累计公里数').fill('182700')
  await tap(app, '提交申请')
  await says(app, '修改成功!')
  await app.wait(2000)
  await expect(app.screen.getByText('累计公里数：182700')).toBeVisible()
  // Saving the change has also handed the application in again, so it can be withdrawn once more.
  await expect(button(app, '撤回')).toBeVisible()
  await app.close()

  // a repair that was sent back
  const back = rows(app).filter({ hasText: 'WB6507' })
  await hold(app, back)
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(back).toHaveCount(0)
})

test('a vehicle fills in its driver and mileage, and a trip both and its vehicle; a slip is undone', async ({
  app,
}) => {
  const trip = app.world.waybills.find(({ id }) => id === '908')!
  trip.dispatcheTime = ago(new Date(), {})
  await app.login('carrier')
  await app.open(form, { classify: 1 })
  await pick(app, '关联运单号').tap()
  await rows(app).last().scrollIntoViewIfNeeded()
  await rows(app).filter({ hasText: trip.code }).tap()
  await expect(field(app, '车牌号')).toHaveValue('渝A5J861')
  await expect(field(app, '累计公里数')).toHaveValue('182655.4')

  // this vehicle has no device that measures its mileage
  await suggest(app, '车牌号', '渝D2')
  await expect(field(app, '驾驶员')).toHaveValue('刘德明')
  await expect(field(app, '累计公里数')).toHaveValue('')
  await expect(pick(app, '关联运单号')).toContainText('请选择')
  // a slip is undone
  await suggest(app, '车牌号', '渝A5')
  await expect(pick(app, '关联运单号')).toContainText(trip.code)
  await expect(field(app, '累计公里数')).toHaveValue('182655.4')
  await suggest(app, '车牌号', '渝D2')
  await tap(app, '提交申请')
  await says(app, '请输入累计公里数')
  await field(app, '累计公里数').fill('5000')

  // typing over the plate clears the vehicle
  await field(app, '车牌号').fill('渝')
  // Leaving the field is what checks the plate. 渝 alone names no vehicle, so the text goes as
  // well.
  await field(app, '故障描述').tap()
  await expect(field(app, '车牌号')).toHaveValue('')
  // a mileage that is typed before the reply comes stays
  let reply = () => {}
  const held = new Promise<void>(resolve => (reply = resolve))
  // Holds one request for the mileage until `reply()`; later ones go through because of `times:
  // 1`. By then another vehicle is chosen and 96100 typed, and the late reply must touch neither.
  await app.page.route('**/getCarVexaSimpleInfo', async route => (await held, route.continue()), { times: 1 })
  await suggest(app, '驾驶员', '罗小军')
  await expect(field(app, '车牌号')).toHaveValue('渝D6H220')
  // The driver brings in a vehicle, but the mileage typed by hand, 5000, isn't replaced along with
  // it.
  await expect(field(app, '累计公里数')).toHaveValue('5000')
  await suggest(app, '车牌号', '渝A5')
  await field(app, '累计公里数').fill('96100')
  reply()
  await app.settled()
  await expect(field(app, '累计公里数')).toHaveValue('96100')

  // a plate that is typed whole is taken; the chosen driver stays
  await field(app, '车牌号').fill('渝d6h220')
  await field(app, '故障描述').tap()
  await field(app, '车牌号').fill('渝a5j861')
  await tap(app, '提交申请')
  await says(app, '添加成功!')
  // Vehicle 601 would bring in driver 4001, but the driver chosen by name stays. The trip was
  // dropped with the plate that was typed over and doesn't return.
  expect(app.world.repairs[0]).toMatchObject({
    vehicleId: '601',
    driverId: '4006',
    dispatchId: '',
  })
})

test('a mileage that a driver has typed stays when their vehicle comes late', async ({ app }) => {
  let reply = () => {}
  const held = new Promise<void>(resolve => (reply = resolve))
  await app.login('driver')
  // The driver's own vehicle is held back, so the mileage is typed while the form doesn't know the
  // vehicle yet.
  await app.page.route('**/boundVehicle', async route => (await held, route.continue()))
  await app.open(form, { classify: 1 })
  await field(app, '累计公里数').fill('183000')
  reply()
  await expect(app.screen.getByText('渝A5J861')).toBeVisible()
  await app.settled()
  await expect(field(app, '累计公里数')).toHaveValue('183000')
})

test('the costs of a repair are settled once, to the cent, and make a claim after two approvals', async ({ app }) => {
  await app.login('driver')
  await app.open(list)
  await rows(app).filter({ hasText: 'WB6503' }).tap()
  await tap(app, '结算登记')
  await expect(button(app, '确认登记')).toBeVisible()
  await tap(app, '确认登记')
  await says(app, '请完善项目信息')
  await tap(app, '请填写')
  await pick(app, '项目名称').tap()
  await tap(app, '更换刹车片')
  await field(app, '配件名称').fill('刹车片')
  await field(app, '单价').fill('0.1')
  await field(app, '数量').fill('3')
  // In floating point 0.1 × 3 is 0.30000000000000004, so the sum has to be rounded to cents. With
  // 120 for labour it makes 120.3, and less the discount of 20.3 exactly 100.00.
  await expect(app.screen.getByText('0.30')).toBeVisible()
  await field(app, '人工费').fill('120')
  await tap(app, '保存')
  await expect(app.screen.getByText('￥120.3')).toBeVisible()
  await field(app, '优惠').fill('20.3')
  await expect(app.screen.getByText('100.00')).toBeVisible()
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await loseReply(app, '**/record/settle')
  await tap(app, '确认登记')
  await says(app, '网络连接失败')
  await tap(app, '确认登记')
  await says(app, '提交成功!')
  await app.wait(2000)
  await expect(app.screen.getByText('结算中')).toBeVisible()

  // what was registered comes back, also a sum that was agreed for the lines, and a project that is no longer offered
  await tap(app, '撤销登记')
  await answer(app, '是')
  await says(app, '已撤销登记')
  // The lines still add up to 120.3, but the agreed sum is 119.8, and less 20.3 that leaves 99.50.
  // Opening and saving the lines unchanged must not work the sum out anew.
  assign(repairOf(app, '6503').bill!, { payable: '119.8', actualAmount: '99.50' })
  // Project 6201, which the repair uses, is no longer among those offered. Its name must show and
  // its line be saved even so.
  for (const unit of app.world.units) unit.projectIds = ['6204']
  await tap(app, '结算登记')
  await expect(app.screen.getByText('99.50')).toBeVisible()
  await tap(app, '修改')
  await expect(pick(app, '项目名称')).toContainText('更换刹车片')
  await tap(app, '保存')
  // nor does it wait for long for projects that never come
  await app.page.route('**/findUnitProject', () => {})
  await tap(app, '修改')
  await tap(app, '保存')
  await app.wait(10_000)
  await expect(field(app, '优惠')).toHaveValue('20.3')
  await expect(button(app, '查看照片')).toHaveCount(1)
  await tap(app, '确认登记')
  await says(app, '提交成功!')

  // Counted before the approvals, because the claim is made by the second one and not by the
  // settlement.
  const before = app.world.finishChecks.length
  for (const user of ['carrier', secondApprover] as const) {
    await app.login(user)
    await app.open('pageA/pages/maintenanceManagement/detail', { id: '6503' })
    await tap(app, '审批')
    await sure(app)
    await says(app, '已审批')
  }
  await expect(app.screen.getByText('已完成')).toBeVisible()
  const repair = repairOf(app, '6503')
  expect(repair.bill).toMatchObject({ payable: '119.8', discount: '20.3', actualAmount: '99.50' })
  expect(repair.projects).toMatchObject([
    { projectId: '6201', partsName: '刹车片', unitPrice: '0.1', num: '3', laborCost: '120' },
  ])
  expect(app.world.finishChecks).toHaveLength(before + 1)
  // The claim belongs to the user who registered the bill, not to the approver whose decision
  // created it.
  expect(app.world.finishChecks[0]).toMatchObject({ finishType: 3, auditStatus: 2, createBy: '4' })
  expect(app.world.finishChecks[0].detailList.map(({ amount }) => Number(amount))).toEqual([99.5])
})

test('a shop without a list of projects can be settled with; a list that was lost is read again', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  // Opens the settlement anew and fills in a line except for its project, so that the message
  // after saving tells whether a project is required. It waits for the request for projects to end
  // first, since the answer depends on how that ended.
  const fill = async (number: string) => {
    await app.open('pageA/pages/maintenanceManagement/settlement', { id: '6503' })
    await tap(app, '请填写')
    for (const [label, text] of Object.entries({ 配件名称: '刹车片', 单价: '80', 数量: number }))
      await field(app, label).fill(text)
    await app.settled()
    await tap(app, '保存')
  }
  await app.login('driver')
  const projects = '**/findUnitProject'
  await app.page.route(projects, route => route.abort(), { times: 1 })
  await fill('4')
  await says(app, '请选择第1个维修项目的项目名称')
  // The first request failed, and the route gives way after one failure. Opening the picker asks
  // again, and this time the projects come.
  await pick(app, '项目名称').tap()
  await tap(app, '更换刹车片')

  // Two replies that bring no list, one empty and one refused. Here the project isn't asked for:
  // with a number of 0 the first complaint is about the number, and with 4 the line is accepted at
  // 80 × 4 = 320.00.
  for (const json of [
    { code: 200, content: null },
    { code: 500, desc: '暂无权限' },
  ]) {
    await app.page.unroute(projects)
    await app.page.route(projects, route => route.fulfill({ json }))
    await fill('0')
    await says(app, '请输入第1个维修项目的数量')
    await field(app, '数量').fill('4')
    await tap(app, '保存')
    await expect(app.screen.getByText('￥320.00')).toBeVisible()
  }
})

test('parts are chosen from stock; those out of stock only with "select all"', async ({ app }) => {
  const chooser = 'reservationQueue/pages/partChoose/index'
  // A part chosen earlier, with a number and a price of its own. Both come back untouched, while
  // the newly chosen lamp starts with quantity 1 and an empty price.
  const held = { partId: '6401', partName: '刹车片', quantity: 4, unitPrice: '85' }
  const part = (name: string) => app.screen.getByRole('checkbox', { name })
  await ask(app, chooser, { arrPartInfo: [held] }, 'carrier')
  await expect(part('刹车片')).toBeChecked()
  // A single tap on a part that is out of stock is refused, and the part is missing from the
  // answer.
  await part('机油滤清器').tap()
  await says(app, '库存不足')
  await part('灯泡').tap()
  await tap(app, '确定')
  const lamp = { partId: '6405', partName: '灯泡', quantity: 1, unitPrice: '', quantityUnitId: '1' }
  expect(await answerOf(app)).toEqual([held, lamp])

  await ask(app, chooser, { arrPartInfo: [held] }, 'carrier')
  await part('批量选择').tap()
  await part('刹车片').tap()
  await tap(app, '确定')
  const all = app.world.parts.map(({ id }) => id)
  // Selecting all takes in the parts without stock too. The first part, 刹车片, was then unticked, so
  // the answer is the stock list from its second entry on, in the same order.
  expect((await answerOf(app)).map(({ partId }: typeof held) => partId)).toEqual(all.slice(1))
})
