/*
 * Drives the tyre screens through the helpers of ./app and compares what they show with app.world,
 * the data behind the app, which the tests also change directly to set up a case. The first two
 * tests look at the tyre page of a vehicle; the others follow an application for new tyres through
 * settlement and approval. Places appear as names on the screens and as codes in the data, so 二轴左内
 * is 1723. Some tests change users on the way, because a driver and a carrier have different
 * rights.
 */
import { assign } from '../src/utils/fields'
import { answer, type App, button, expect, field, loseReply, photo, pick, rows, says, tap, test } from './app'

/* The tyres of each vehicle, and their change from the application to the paid bill. */

const tyres = 'reservationQueue/pages/driver_tireManagement/index'

test('the first tyre of a place is registered once, and can be corrected until it is replaced', async ({ app }) => {
  // Filters anew at each call, so it also finds the tyre that the app adds later.
  const at = (place: string) => app.world.tyres.filter(tyre => tyre.vehicleId === '601' && tyre.axisPosition === place)
  const choose = async (position: string) => {
    await pick(app, '轮胎位置').tap()
    await app.screen.getByRole('dialog').getByRole('button', { name: position }).tap()
  }
  await app.login('driver')
  await app.open(tyres)
  await expect(app.screen.getByText('轮胎编号：SC2409-1187')).toBeVisible()
  // this driver has no right to correct it
  await expect(button(app, '初始信息修改')).toHaveCount(0)
  // No tyre is known at this place yet, which is why the page offers 初始信息录入 here.
  await choose('二轴左内')
  await tap(app, '初始信息录入')
  await tap(app, '提交')
  // The form reports one missing thing at a time: first the date, and the photo once date,
  // distance and number are there.
  await says(app, '请选择安装日期')
  await pick(app, '安装日期').tap()
  await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await field(app, '安装时公里数').fill('182000.5')
  await field(app, '轮胎编号').fill('CJ80001')
  await tap(app, '提交')
  await says(app, '请上传轮胎图片')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  // The first try is stored although its reply is lost. The second has to find that tyre instead
  // of adding another, which the count of one below proves.
  await loseReply(app, '**/add/initItem')
  await tap(app, '提交')
  await says(app, '网络连接失败')
  await tap(app, '提交')
  await says(app, '添加成功')
  await app.wait(2000)
  await expect(app.screen.getByText('轮胎编号：CJ80001')).toBeVisible()
  expect(at('1723')).toHaveLength(1)
  // the tyres of a new vehicle
  at('1723')[0].kilometers = '0'

  await app.login('carrier')
  await app.open(tyres)
  await choose('二轴左内')
  await tap(app, '初始信息修改')
  // A distance of 0 is a real value: it has to show as 0 and come out of the correction as 0, not
  // turn into an empty field.
  await expect(field(app, '安装时公里数')).toHaveValue('0')
  await expect(button(app, '查看照片')).toHaveCount(1)
  await field(app, '轮胎品牌').fill('川江')
  // Without its one photo the form is refused, so a new one has to be taken before the correction
  // can be saved.
  await button(app, '删除照片').tap()
  await answer(app, '确定')
  await tap(app, '提交')
  await says(app, '请上传轮胎图片')
  await photo(app, '点击上传', 'transport-certificate.jpg')
  await tap(app, '提交')
  await says(app, '修改成功')
  await app.wait(2000)
  await expect(app.screen.getByText('轮胎品牌：川江')).toBeVisible()
  // Matching against an array also compares the length: the correction changes the one tyre in
  // place, with a new brand and the old number and distance.
  expect(at('1723')).toMatchObject([{ brand: '川江', newAxisCode: 'CJ80001', kilometers: '0' }])

  // a tyre fitted by a change can't be corrected
  await choose('一轴右')
  await expect(app.screen.getByText('轮胎编号：SC2508-0442')).toBeVisible()
  // The same user could correct the tyre at 二轴左内 above, so it is this tyre that takes the button
  // away, not a missing right.
  await expect(button(app, '初始信息修改')).toHaveCount(0)
  await app.screen.getByRole('tab', { name: '更换记录' }).tap()
  // The place holds SC2508-0442 now, while the entry in its history opens the tyre that was taken
  // off, SC2409-1188.
  await app.screen.getByRole('button', { name: /74730.5Km/ }).tap()
  await expect(app.screen.getByText('轮胎编号：SC2409-1188')).toBeVisible()
  await expect(app.screen.getByText('更换时公里数：171230.5Km')).toBeVisible()
})

test('another vehicle shows its own places and tyres, and one without axles shows none', async ({ app }) => {
  const unknown = app.world.vehicles.find(({ code }) => code === '渝D9C731')!
  // Keeps nothing of the papers but the vehicle type, which leaves the page without axles from
  // which to tell the places.
  unknown.papers = { vehicleType: unknown.papers.vehicleType }
  await app.login('carrier')
  await app.open(tyres)
  await expect(app.screen.getByText('轮胎编号：SC2409-1187')).toBeVisible()
  const plate = field(app, '车牌')
  // A part of the plate is enough to get suggestions; the wait gives them time to appear before
  // one is tapped.
  const choose = async (text: string, code: string) => {
    await plate.fill(text)
    await app.wait(100)
    await button(app, code).tap()
  }
  await choose('挂', '渝A2G18挂')
  // The first place of the trailer is chosen without a tap, and its tyre shows at once.
  await expect(pick(app, '轮胎位置')).toContainText('一轴左外')
  await expect(app.screen.getByText('轮胎编号：CJ77354')).toBeVisible()
  await choose('731', '渝D9C731')
  await expect(app.screen.getByText('暂无轮胎位置')).toBeVisible()
  // a text that is no plate is replaced by the first vehicle
  await plate.fill('云Z')
  await app.wait(100)
  await app.screen.getByRole('tab', { name: '轮胎信息' }).tap()
  await expect(plate).toHaveValue('渝A5J861')
  // The tyre follows the plate back to the first vehicle, so that the two belong together again.
  await expect(app.screen.getByText('轮胎编号：SC2409-1187')).toBeVisible()
})

const changes = 'reservationQueue/pages/tireManagement/index'
const sheet = (app: App) => app.screen.getByRole('dialog')
/**
 * A new application is expected at the front of the list. As a function this reads the list at the
 * time of the call, after the app has added to it.
 */
const latestChange = (app: App) => app.world.tyreChanges[0]
/**
 * The first region is named 轮胎 without a number, the second 轮胎2. Without the exact match, 轮胎 would
 * find both.
 */
const tyre = (app: App, n: number) =>
  app.screen.getByRole('region', { name: n === 1 ? '轮胎' : `轮胎${n}`, exact: true })

async function pickIn(app: App, n: number, position: string) {
  // The name of the button goes on with the chosen position, so the pattern fixes just its
  // beginning and works before and after a choice.
  await tyre(app, n)
    .getByRole('button', { name: /^轮胎位置/ })
    .tap()
  await sheet(app).getByRole('button', { name: position }).tap()
}
async function takePhotos(app: App, n: number, ...files: string[]) {
  // The wait for the chooser starts before the tap, or it could open unnoticed.
  const chooser = app.page.waitForEvent('filechooser')
  await tyre(app, n).getByRole('button', { name: '点击上传' }).tap()
  await (await chooser).setFiles(files.map(file => `tests/samples/${file}.jpg`))
  // The count takes in photos that were there before, so this helper suits a tyre that has none
  // yet.
  await expect(tyre(app, n).getByRole('button', { name: '查看照片' })).toHaveCount(files.length)
}

test('an application names the tyres of one vehicle; choosing another keeps only the places that this one has, too', async ({
  app,
}) => {
  const before = app.world.tyreChanges.length
  await app.login('carrier')
  await app.open(changes)
  await tap(app, '换胎申请')
  const plate = field(app, '车牌号/挂车牌照号')
  const choose = async (code: string) => {
    // Types the three signs after the first one: 渝A5J861 gives A5J.
    await plate.fill(code.slice(1, 4))
    await app.wait(100)
    await button(app, code).tap()
  }
  await tap(app, '提交申请')
  await says(app, '请选择车牌/挂车牌照号')
  // A vehicle without a driver can be chosen, but the application for it is refused.
  await choose('渝A7G205')
  await tap(app, '提交申请')
  await says(app, '车牌/挂车牌照号暂未绑定司机')
  await choose('渝A5J861')
  await field(app, '累计公里数(km)').fill('182500')
  await pickIn(app, 1, '一轴左')
  // Choosing a position fills in the number on record for the tyre at that place.
  await expect(tyre(app, 1).getByLabel('旧胎编号')).toHaveValue('SC2409-1187')
  await tap(app, '增加明细')
  await pickIn(app, 2, '三轴右外')
  await tyre(app, 2).getByLabel('旧胎编号').fill('CJ1')
  await takePhotos(app, 1, 'vehicle-license')

  // the trailer lacks some of these places, and has other tyres
  await choose('渝A2G18挂')
  await expect(app.screen.getByText('当前车头车牌号')).toBeVisible()
  // The trailer has no 一轴左, so the position is cleared, and with it the number that came from the
  // records and not from typing.
  await expect(tyre(app, 1).getByRole('button', { name: '轮胎位置：请选择' })).toBeVisible()
  await expect(tyre(app, 1).getByLabel('旧胎编号')).toHaveValue('')
  // what is typed before its positions have come stays
  let reply = () => {}
  // Holds back the positions of the next vehicle until reply() is called, so that the typing below
  // surely comes first. Because the route works once, later requests pass.
  const held = new Promise<void>(resolve => (reply = resolve))
  await app.page.route('**/getAxis', async route => (await held, route.continue()), { times: 1 })
  await choose('渝D2K309')
  await tyre(app, 1).getByLabel('旧胎编号').fill('CJ2')
  reply()
  await app.settled()
  await expect(tyre(app, 1).getByLabel('旧胎编号')).toHaveValue('CJ2')
  // what was typed stays with any vehicle
  await choose('渝A5J861')
  // CJ2 and CJ1 were typed and survive the change of vehicle, unlike SC2409-1187 above, which the
  // form had filled in itself.
  await expect(tyre(app, 1).getByLabel('旧胎编号')).toHaveValue('CJ2')
  await expect(tyre(app, 2).getByLabel('旧胎编号')).toHaveValue('CJ1')
  await expect(field(app, '累计公里数(km)')).toHaveValue('182500')
  // a wrong position gives it back, but not after another change
  await pickIn(app, 1, '一轴右')
  await pickIn(app, 1, '一轴左')
  await expect(tyre(app, 1).getByLabel('旧胎编号')).toHaveValue('CJ2')
  await pickIn(app, 1, '一轴右')
  // Changing the second tyre ends what can be undone for the first: its return to 一轴左 now brings
  // the number on record, SC2409-1187, and no longer the typed CJ2.
  await pickIn(app, 2, '二轴左外')
  await pickIn(app, 1, '一轴左')
  await expect(tyre(app, 1).getByLabel('旧胎编号')).toHaveValue('SC2409-1187')
  await tyre(app, 2).getByLabel('维修厂报价').fill('1700.555')
  await tap(app, '提交申请')
  // The first tyre still has its photo from before the changes of vehicle, so the refusal names
  // the second one, counted from 1.
  await says(app, '请上传第2个轮胎的旧胎现状')
  await takePhotos(app, 2, 'vehicle-license', 'transport-certificate')

  await loseReply(app, '**/record/add')
  await tap(app, '提交申请')
  await says(app, '网络连接失败')
  // This reason is typed after the application was stored, so the saved item keeps an empty one.
  await tyre(app, 1).getByLabel('更换原因').fill('花纹磨平')
  await tap(app, '提交申请')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '提交成功!')
  await app.wait(2000)
  await expect(rows(app).first()).toContainText('渝A5J861 张建国')
  expect(app.world.tyreChanges).toHaveLength(before + 1)
  expect(latestChange(app)).toMatchObject({ vehicleId: '601', driverId: '4001', kilometers: '182500' })
  const told = latestChange(app).items.map(item => [
    item.axisPosition,
    item.oldAxisCode,
    item.changeReason,
    item.quotePrice,
  ])
  // CJ77120 is on record for 1722 and replaced the typed CJ1 when that position was picked. The
  // price 1700.555 is kept with two decimals, as 1700.55.
  expect(told).toEqual([
    ['1720', 'SC2409-1187', '', ''],
    ['1722', 'CJ77120', '', '1700.55'],
  ])
  // The photos of a tyre are stored as one text with commas, so its parts give their number.
  expect(latestChange(app).items.map(({ oldFileUrl }) => oldFileUrl!.split(',').length)).toEqual([1, 2])
})

test('new tyres are registered and settled; after two approvals the vehicle has them', async ({ app }) => {
  await app.login('driver')
  await app.open(changes)
  await rows(app).filter({ hasText: 'HT6603' }).tap()
  await tap(app, '结算登记')
  await tap(app, '修改')
  await expect(pick(app, '维保单位')).not.toContainText('请选择')
  await field(app, '品牌').fill('川江')
  await tap(app, '保存')
  // Two required entries are missing, and either may be named first.
  await says(app, /新胎编号|价格/)
  await field(app, '新胎编号').fill('CJ90001')
  await field(app, '价格(元)').fill('1650.5')
  await field(app, '人工费(元)').fill('60')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await tap(app, '保存')
  // The sum is the price and the labour: 1650.5 + 60 = 1710.50.
  await expect(app.screen.getByText('￥1710.50')).toBeVisible()
  await tap(app, '确认登记')
  await says(app, '提交成功!')

  // Two users approve one after the other. The change is complete after the second, and then the
  // new tyre takes its place on the vehicle.
  for (const user of ['carrier', '13800000014'] as const) {
    await app.login(user)
    await app.open('reservationQueue/pages/tireManagement/detail', { id: '6603' })
    await tap(app, '审批')
    await sheet(app).getByRole('button', { name: '确定' }).tap()
    await says(app, '已审批')
  }
  await expect(app.screen.getByText('已完成')).toBeVisible()
  await app.login('driver')
  await app.open(tyres)
  await pick(app, '轮胎位置').tap()
  await sheet(app).getByRole('button', { name: '二轴左外' }).tap()
  await expect(app.screen.getByText('轮胎编号：CJ90001')).toBeVisible()
  await app.screen.getByRole('tab', { name: '更换记录' }).tap()
  // The tap needs a single match, so it also proves that the history has one entry: the tyre that
  // was at 二轴左外 before.
  await app.screen.getByRole('listitem').getByRole('button').tap()
  await expect(app.screen.getByText('轮胎编号：CJ77120')).toBeVisible()
})

test('a stored part without a name gets it when it is chosen again', async ({ app }) => {
  const change = app.world.tyreChanges.find(({ id }) => id === '6603')!
  change.repairMethod = 2
  assign(change.items[0], { partsStockId: '6405', partsName: '' })
  await app.login('driver')
  await app.open('reservationQueue/pages/tireManagement/replacementRegistration', { id: '6603' })
  await expect(pick(app, '配件名称')).toContainText('请选择')
  await pick(app, '配件名称').tap()
  // The part chosen is the one whose id is stored already. A form that compared the ids alone
  // would see no change and leave the name empty.
  await rows(app).filter({ hasText: '灯泡' }).tap()
  await expect(pick(app, '配件名称')).toContainText('灯泡')
})

test('what a part from stock has brought goes with its kind of shop, and what was typed stays', async ({ app }) => {
  const items = app.world.tyreChanges.find(({ id }) => id === '6603')!.items
  // A copy with its own id and position gives the form a second tyre, and with it a second tab.
  items.push({ ...items[0], id: '6699', axisPosition: '1723' })
  const shop = async (name: string) => {
    await pick(app, '维保方式').tap()
    await sheet(app).getByRole('button', { name }).tap()
  }
  const turnTo = (position: string) => app.screen.getByRole('tab', { name: position }).tap()
  const shows = async (texts: Record<string, string>) => {
    for (const [label, text] of Object.entries(texts)) await expect(field(app, label)).toHaveValue(text)
  }
  await app.login('driver')
  await app.open('pageA/pages/maintenanceManagement/settlement', { id: '6603', type: '2' })
  await tap(app, '修改')
  await shop('内部维修')
  for (const position of ['二轴左内', '二轴左外']) {
    await turnTo(position)
    await pick(app, '配件名称').tap()
    await rows(app).filter({ hasText: '子午线轮胎' }).tap()
    // The position serves as the number, so a value that slipped from one tyre to the other would
    // show.
    await field(app, '新胎编号').fill(position)
    await photo(app, '点击上传', 'vehicle-license.jpg')
  }
  // a slip is undone for all tyres, also after a look at another one
  await shop('指定修理厂')
  await turnTo('二轴左内')
  await shows({ 配件名称: '', 品牌: '', 新胎编号: '二轴左内', '价格(元)': '' })
  // Going back to 内部维修 returns what the stock had given, the brand and the price of 0, although
  // the tabs were changed in between.
  await shop('内部维修')
  await shows({ 品牌: '山城', 新胎编号: '二轴左内', '价格(元)': '0' })
  await tap(app, '保存')

  // The same has to hold once the bill is saved and opened again: values from stock go for both
  // tyres, typed numbers stay.
  await tap(app, '修改')
  await shop('指定修理厂')
  for (const position of ['二轴左外', '二轴左内']) {
    await turnTo(position)
    await shows({ 配件名称: '', 品牌: '', 新胎编号: position, '价格(元)': '' })
  }
})
