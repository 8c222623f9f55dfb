/*
 * Drives purchase orders and fuel receipts through their lists, forms and detail pages, then
 * checks both the texts on the screen and the records left in `app.world`. A test usually prepares
 * records in that world or intercepts a request first, then logs in, opens a page and acts as a
 * user would. An order moves from being added through its review to its receipts, and a receipt
 * has a review of its own. Because the records are live objects shared with the back-end, when a
 * test changes or reads one matters as much as what it taps.
 */
import { assign } from '../src/utils/fields'
import { answer, type App, button, expect, field, hold, loseReply, pick, rows, says, takePoint, tap, test } from './app'

/* Fuel for the platform's stations is ordered, reviewed and received. */

const orders = 'platform/pages/purchaseOrder/index'
const orderForm = 'platform/pages/purchaseOrder/add'
const order = 'platform/pages/purchaseOrder/detail'
const receipts = 'platform/pages/purchaseReceipt/index'
const receiptForm = 'platform/pages/purchaseReceipt/add'

/**
 * Gives the live record, not a copy, so a test can change it under the app or read it again after
 * a save. An unknown id gives undefined at run time, since the `!` silences just the type checker.
 */
const purchaseOf = (app: App, id: string) => app.world.purchases.find(other => other.id === id)!
/**
 * A locator is looked up anew at each use, so a row kept in a constant still works after the list
 * is read again. The text has to be unique to one row, which is why the tests pass the order's
 * code.
 */
const rowOf = (app: App, text: string) => rows(app).filter({ hasText: text })
/**
 * Opens the field's picker and taps the option in it. A name given as a string also matches part
 * of a label, so a field that already shows the same choice can match as well, and the last match
 * is taken.
 */
async function choose(app: App, label: string, name: string | RegExp) {
  await pick(app, label).tap()
  await app.screen.getByRole('button', { name }).last().tap()
}

// Suppliers with and without details are chosen in turn to see what is filled, cleared or kept,
// and the order is then saved through a lost reply. The record at the end has to hold the details
// of the supplier chosen last.
test('an order gets its place, contact and bank from its supplier, and is added once', async ({ app }) => {
  await app.login('platform')
  await app.open(orders)
  await tap(app, '新增采购')
  await expect(button(app, '保存')).toBeDisabled()
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  await expect(pick(app, '提货地点')).toContainText('罗汉街道临港大道55号')
  // another supplier without a contact or a bank clears them; without a place of its own, the place stays
  await choose(app, '供应商', '涪陵龙桥油品经营部')
  await expect(pick(app, '提货地点')).toContainText('罗汉街道临港大道55号')
  await expect(field(app, '联系人')).toHaveValue('')
  await choose(app, '供应商', /^新疆/)
  await field(app, '联系电话').fill('13900000063')
  // Quantity and unit price are still missing here, and yet the button is enabled: the goods are
  // checked when it is tapped, as the message about the unit price below shows.
  await expect(button(app, '保存')).toBeEnabled()
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  await expect(pick(app, '付款方式')).toContainText('银行转账')

  // A second decimal point ends the number, so 1.2.3 is kept as 1.2.
  await field(app, '采购数量(吨)').fill('1.2.3')
  await expect(field(app, '采购数量(吨)')).toHaveValue('1.2')
  await field(app, '采购数量(吨)').fill('30.26')
  await tap(app, '保存')
  await says(app, '请选择采购商品1的单价')
  // The third decimal is cut off, not rounded: 30.26 × 7420.55 = 224545.843, shown as 224545.84.
  // Rounding up to 7420.56 would give 224546.15.
  await field(app, '单价').fill('7420.555')
  await expect(field(app, '金额')).toHaveValue('224545.84')
  // Counted before the first try, because that try is stored although its reply gets lost.
  // Counting after it would miss the very record that must not be doubled.
  const before = app.world.purchases.length
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await loseReply(app, '**/purchase/order/add')
  await tap(app, '保存')
  // The first try has to be over before the remark is typed, or the remark could still become part
  // of it.
  await app.settled()
  await field(app, '备注').fill('装车前先取样')
  await tap(app, '保存')
  // what is changed after the first try isn't saved
  await answer(app, '知道了')
  await says(app, '添加成功')
  // Two taps on save, one new order. The check below finds it at index 0, so new orders stand at
  // the front of the list.
  expect(app.world.purchases).toHaveLength(before + 1)
  expect(app.world.purchases[0]).toMatchObject({
    supplierId: '6101',
    pickWay: '1',
    senderContact: '蒋师傅',
    payType: '1',
    bankNo: '5105010120010007731',
    senderDistrict: '510504',
    senderStreetName: '罗汉街道临港大道55号',
    remark: '',
    status: 1,
    goods: [{ goodsId: '3901', quantity: '30.26', unit: '吨', unitPrice: '7420.55', price: '224545.84' }],
  })
})

test('a place from the supplier that lacks its district says so, and can be chosen on the map', async ({ app }) => {
  await app.login('platform')
  // Lets the back-end answer as usual and then takes the district from each unit in the reply. The
  // route has to stand before the form opens, since the form may ask for its suppliers at once.
  await app.page.route('**/maintenance/unit/list', async route => {
    const json = await (await route.fetch()).json()
    for (const unit of json.content) assign(unit, { district: null, districtName: null })
    await route.fulfill({ json })
  })
  await app.open(orderForm)
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  const place = pick(app, '提货地点')
  await expect(place).toContainText('缺少所在区县，请重新选择')
  // An address without a district isn't enough to save. The point taken from the map supplies one,
  // after which the button is enabled with nothing else filled in.
  await expect(button(app, '保存')).toBeDisabled()
  await place.tap()
  await takePoint(app, '金龙路加油站')
  await expect(place).not.toContainText('缺少所在区县')
  await expect(button(app, '保存')).toBeEnabled()
})

/**
 * Expects the review dialog to be open already, and leaves waiting for the outcome to the caller.
 * Without a remark the field isn't touched, so a rejection can be sent that lacks one.
 */
async function review(app: App, result: '通过' | '拒绝', remark = '') {
  await app.screen.getByRole('radio', { name: result }).tap()
  if (remark) await field(app, '备注').fill(remark)
  await tap(app, '确定')
}
/**
 * Each goods item repeats the same labels, so `n` says which item is meant, counted from 0. The
 * fields are filled in the order in which the object lists them.
 */
async function fill(app: App, values: Record<string, string>, n = 0) {
  for (const [label, text] of Object.entries(values)) await field(app, label).nth(n).fill(text)
}

test('an order can be changed once it has loaded; its contact comes back after a slip', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await app.login('platform')
  // Just the first request fails, so the tap on retry gets through to the back-end.
  await app.page.route('**/purchase/order/detail', route => route.abort(), { times: 1 })
  await app.open(orderForm, { id: '6202' })
  // With nothing loaded, a save could replace the stored order by an empty form.
  await expect(button(app, '保存')).toBeDisabled()
  await tap(app, '加载失败，点击重试')
  // Waits for the loaded values. `inputValue` below reads the contact at once without waiting for
  // a certain text, and could otherwise pick up an empty field.
  await expect(field(app, '金额')).toHaveValue('114475.25')
  const place = pick(app, '提货地点')
  const contact = await field(app, '联系人').inputValue()
  await choose(app, '供应商', '涪陵龙桥油品经营部')
  await expect(field(app, '联系人')).toHaveValue('')
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  await expect(field(app, '联系人')).toHaveValue(contact)
  // The third change leaves the supplier without a contact in place for the save, so the stored
  // contact must end up empty while the district and street come from the map.
  await choose(app, '供应商', '涪陵龙桥油品经营部')
  await place.tap()
  await takePoint(app, '金龙路加油站')
  // The added item stays empty, so the save is refused with that item's number. Once it is
  // removed, the same tap succeeds.
  await tap(app, '增加')
  await tap(app, '保存')
  await says(app, '请选择采购商品2的商品名称及规格')
  await tap(app, '删除采购商品2')
  await tap(app, '保存')
  await says(app, '修改成功')
  // The goods item keeps its id 62020, which shows that it was changed in place and not stored as
  // a new one.
  expect(purchaseOf(app, '6202')).toMatchObject({
    supplierId: '6102',
    senderDistrict: '500112',
    senderStreetName: '龙溪街道金龙路139号',
    senderContact: '',
    goods: [{ id: '62020', quantity: '15.5' }],
  })
})

test('a stored supplier without an id is shown as still to be chosen', async ({ app }) => {
  // The test relies on `assign` handing back the live record, since `supplierId` is read from this
  // same object after the save.
  const purchase = assign(purchaseOf(app, '6202'), { supplierId: '0' })
  await app.login('platform')
  await app.open(orderForm, { id: purchase.id })
  await expect(pick(app, '供应商')).toContainText(purchase.supplier)
  // `force` skips Playwright's checks on whether the element can be acted on, such as waiting for
  // it to be enabled. The tap has to reach the form so that it marks what is missing.
  await button(app, '保存').tap({ force: true })
  await expect(app.page.locator('[data-fault]')).toContainText(purchase.supplier)
  await choose(app, '供应商', purchase.supplier)
  await tap(app, '保存')
  await says(app, '修改成功')
  // The name was right from the beginning, so the id is what shows that choosing the supplier
  // again had an effect.
  expect(purchase.supplierId).toBe('6101')
})

test('a long press deletes an order without receipts; a review is taken back with one tap', async ({ app }) => {
  await app.login('platform')
  await app.open(orders)
  const row = rowOf(app, purchaseOf(app, '6205').code)
  // No question is answered between this tap and its message, unlike the deletions below, which
  // ask first.
  await row.getByRole('button', { name: '撤销审核' }).tap()
  await says(app, '已撤销审核')
  await expect(row.getByRole('button', { name: '审批' })).toBeVisible()
  app.expect('CallFailed')
  // The review is already taken back at this point, so the receipts are what stands in the way of
  // the deletion.
  await hold(app, row)
  await answer(app, '是')
  await says(app, '采购订单已有入库单，不能删除')
  // The code is read before the deletion, as the record can't be looked up by its id afterwards.
  const { code } = purchaseOf(app, '6201')
  await hold(app, rowOf(app, code))
  await answer(app, '是')
  await says(app, '删除成功')
  await expect(rowOf(app, code)).toHaveCount(0)
  await expect(row).toBeVisible()
})

test('a review after a lost reply or that of a colleague shows the new state of the order', async ({ app }) => {
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  // Both locators are made before the list is open, which works because nothing is searched until
  // they are used. The codes are read right here.
  const [lost, others] = ['6201', '6202'].map(id => rowOf(app, purchaseOf(app, id).code))
  await app.login('platform')
  await app.open(orders)
  // The approval reaches the back-end although the app reports a failed connection. The dialog
  // stays open, so the second review needs no new tap on the row.
  await loseReply(app, '**/purchase/order/audit')
  await lost.getByRole('button', { name: '审批' }).tap()
  await review(app, '通过')
  await says(app, '网络连接失败')
  // The opposite verdict is sent on purpose: the row must show the first one, which was stored,
  // and not the one chosen last.
  await review(app, '拒绝', '价格偏高')
  await answer(app, '知道了')
  await expect(lost).toContainText('已通过')

  await others.getByRole('button', { name: '审批' }).tap()
  // Stands for a colleague's rejection. It has to come after the dialog is opened, so that the app
  // still acts on the old state, and before the verdict is sent.
  purchaseOf(app, '6202').status = 3
  await review(app, '通过')
  await says(app, '单据状态已变更，请刷新后重试')
  await expect(others).toContainText('未通过')
})

test('an order to fetch shows the vehicles of its logistics order, and how much of each load has been received', async ({
  app,
}) => {
  const { code } = purchaseOf(app, '6201')
  const logistics = app.world.orders.find(({ id }) => id === '815')!
  // a waybill without these fields can still be received
  logistics.senderStreetName = ''
  // The record is changed before any page has read it, so the forms meet the empty code from their
  // first load on.
  app.world.waybills.find(({ id }) => id === '945')!.code = ''
  await app.login('platform')
  // The list of receipts lies beneath the list of orders, so closing the detail and then the
  // orders further down leads back to it.
  await app.openAll([[receipts], [orders]])
  await rowOf(app, code).getByRole('button', { name: '审批' }).tap()
  // Without a remark the rejection is refused and the dialog stays open, so the next review goes
  // on in it.
  await review(app, '拒绝')
  await says(app, '请输入备注')
  await review(app, '通过')
  await says(app, '审核成功')
  await expect(rowOf(app, code).getByRole('button', { name: '入库' })).toBeVisible()

  await rowOf(app, code).tap()
  await tap(app, '修改物流订单号')
  // The dialog is submitted empty first, to see that it asks for the number and stays open for it.
  await tap(app, '提交')
  await says(app, '请输入物流订单号')
  await field(app, '物流订单号').fill(logistics.code)
  await tap(app, '提交')
  await says(app, '提交成功!')
  // only one of the two vehicles has loaded
  const pickUp = app.screen.getByRole('row').nth(1)
  await expect(pickUp).toContainText('30.26')
  // Two rows are the header and one loaded vehicle; `nth(1)` above skips the header.
  await expect(app.screen.getByRole('row')).toHaveCount(2)

  await tap(app, '入库')
  await expect(pick(app, '采购订单号')).toContainText(code)
  await choose(app, '入库站点', '寸滩撬装加油站')
  await pick(app, '提货单号').tap()
  await rows(app).first().tap()
  await expect(app.screen.getByText('提货30.26吨')).toBeVisible()
  await expect(field(app, '提货吨数')).toHaveValue('30.26')
  await choose(app, '罐号', '2#罐')
  await choose(app, '商品名称及规格', '0#柴油')
  // A density of 0 counts as missing, although the field is filled. Litres are found by dividing
  // by the density, which 0 would make impossible.
  await fill(app, { 油品密度: '0', 入库吨数: '30.26' })
  await tap(app, '保存')
  await says(app, '请输入入库商品1的油品密度')
  // 30.26 t ÷ 0.84 = 36.02381 thousand litres, shown as 36023.81. The record below holds the typed
  // .84 as 0.84.
  await field(app, '油品密度').fill('.84')
  await expect(field(app, '入库升数')).toHaveValue('36023.81')
  await tap(app, '保存')
  await says(app, '添加成功')
  // The vehicle and the district were never typed: they come along with the chosen order and its
  // waybill.
  expect(app.world.incomes[0]).toMatchObject({
    purchaseOrderId: '6201',
    pickOrderId: '945',
    vehicleCode: '渝B3N582',
    senderDistrict: '510504',
    goods: [{ potId: '6002', goodsId: '3901', density: '0.84', pickLitre: '36023.81' }],
  })

  // the receipt counts once a colleague has passed it
  await app.wait(2000)
  // The text of neighbouring cells runs together, so the row ends in 30.26 loaded and 0 received.
  // After the approval it ends in 30.26 twice.
  await expect(pickUp).toContainText(/30.260$/)
  await app.close()
  await app.close()
  await rows(app).first().getByRole('button', { name: '审批' }).tap()
  await review(app, '通过')
  await says(app, '审核成功')
  await expect(rows(app).first().getByRole('button')).toHaveCount(0)
  await app.open(order, { id: '6201' })
  await expect(pickUp).toContainText(/30.2630.26$/)
  await expect(app.screen.getByText('全部入库')).toBeVisible()
  // With everything received, nothing that could change the order is offered any more.
  for (const action of ['入库', '撤销审核', '修改物流订单号']) await expect(button(app, action)).toHaveCount(0)
})

test('a delivered order goes into several tanks, at most 2 % more than ordered; a rejected receipt is corrected', async ({
  app,
}) => {
  await app.login('platform')
  await app.openAll([[receipts], [orders]])
  await rowOf(app, purchaseOf(app, '6203').code).getByRole('button', { name: '入库' }).tap()
  await expect(pick(app, '提货地点')).toContainText('工业大道9号')
  await pick(app, '提货地点').tap()
  await takePoint(app, '金龙路加油站')
  await expect(pick(app, '提货地点')).toContainText('金龙路')

  await choose(app, '入库站点', '涪陵龙桥撬装加油站')
  await choose(app, '罐号', '1#罐')
  // another station has other tanks
  await choose(app, '入库站点', '寸滩撬装加油站')
  // Both stations have a tank named 1#罐, so a choice kept by its name would look right and yet
  // mean a tank elsewhere.
  await expect(pick(app, '罐号')).toContainText('请选择')
  await choose(app, '罐号', '1#罐')
  await choose(app, '商品名称及规格', '0#柴油')
  await fill(app, { 油品密度: '0.84', 提货吨数: '26.4', 入库吨数: '26.4' })
  // The goods are complete, but the details of the delivery are still missing. This order has no
  // waybill that could fill them.
  await expect(button(app, '保存')).toBeDisabled()
  // The plate is one character short. It is enough to enable the button and is refused when the
  // form is saved.
  await fill(app, { 提货单号: 'TH2610', 车牌号: '渝B3N58', 司机: '吴永刚', 联系电话: '13800000009' })
  await pick(app, '提货日期').tap()
  await tap(app, '确定')
  await tap(app, '保存')
  await says(app, '车牌号输入有误')
  await field(app, '车牌号').fill('渝B3N582')

  await tap(app, '增加')
  await tap(app, '保存')
  await says(app, '请选择入库商品2的罐号')
  // Labels repeat from item to item, so the fields are looked up within the second one. The
  // options are looked up on the whole screen, as the picker opens outside that region.
  const second = app.screen.getByRole('region', { name: '入库商品2' })
  for (const [label, name] of Object.entries({ 罐号: '2#罐', 商品名称及规格: '-10#柴油' })) {
    await second.getByRole('button', { name: `${label}：` }).tap()
    await app.screen.getByRole('button', { name, exact: true }).last().tap()
  }
  await fill(app, { 油品密度: '0.83', 提货吨数: '12', 入库吨数: '12.769' }, 1)
  await tap(app, '保存')
  // The order is for 38.4 t, and 2 % more is 39.168. 26.4 + 12.769 = 39.169 is just above it,
  // while 12.768 reaches the limit exactly and is accepted.
  await says(app, '入库总吨数不能超过39.168')
  await field(app, '入库吨数').nth(1).fill('12.768')
  const before = app.world.incomes.length
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await loseReply(app, '**/income/order/add')
  await tap(app, '保存')
  await app.settled()
  await tap(app, '保存')
  await says(app, '添加成功')
  expect(app.world.incomes).toHaveLength(before + 1)
  const [made] = app.world.incomes
  // An empty object matches whatever the first item holds, but the list must still have exactly
  // two items.
  expect(made).toMatchObject({
    senderStreetName: '龙溪街道金龙路139号',
    senderDistrict: '500112',
    goods: [{}, { potId: '6002' }],
  })

  // After the save the form closes by itself. The `close` below then leaves the list of orders and
  // uncovers the receipts.
  await app.wait(2000)
  await app.close()
  const row = rowOf(app, made.code)
  await row.getByRole('button', { name: '审批' }).tap()
  await review(app, '拒绝', '二号罐密度不对')
  await says(app, '审核成功')
  await row.tap()
  await expect(app.screen.getByText('入库明细')).toBeVisible()
  await tap(app, '编辑')
  // Waits until the second item is loaded before changing it, and shows that the rejected receipt
  // kept what was typed.
  await expect(field(app, '油品密度').nth(1)).toHaveValue('0.83')
  await field(app, '油品密度').nth(1).fill('0.82')
  await tap(app, '保存')
  await says(app, '修改成功')
  await app.wait(2000)
  await tap(app, '审批')
  await review(app, '通过')
  await says(app, '已审核')
  await expect(button(app, '编辑')).toHaveCount(0)
  // the place from the map is kept
  expect(app.world.incomes[0]).toMatchObject({ status: 2, senderDistrict: '500112', goods: [{}, { density: '0.82' }] })
})

test('choosing another order or supplier clears the fields of the former one, which come back with it', async ({
  app,
}) => {
  const { code, supplier, supplierId } = purchaseOf(app, '6205')
  // Gives both orders the same supplier, so that switching between them further down is a change
  // of order alone.
  const delivered = assign(purchaseOf(app, '6203'), { supplier, supplierId }).code
  await app.login('platform')
  await app.open(receiptForm)
  await pick(app, '提货单号').tap()
  await says(app, '请先选择采购订单号')
  await choose(app, '采购订单号', new RegExp(code))
  await pick(app, '提货单号').tap()
  await rows(app).first().tap()
  await expect(field(app, '提货吨数')).toHaveValue('30.26')
  await choose(app, '商品名称及规格', '0#柴油')
  // choosing the order's own supplier keeps the order, another one clears it
  await expect(pick(app, '供应商')).toContainText('请选择')
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  await expect(pick(app, '采购订单号')).toContainText(code)
  await choose(app, '供应商', '涪陵龙桥油品经营部')
  await expect(pick(app, '采购订单号')).toContainText('请选择')
  await expect(pick(app, '提货单号')).toContainText('请选择')
  await expect(field(app, '提货吨数')).toHaveValue('')
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  await expect(pick(app, '采购订单号')).toContainText(code)
  await expect(app.screen.getByText('提货30.26吨')).toBeVisible()

  // what was typed of a delivery comes back, too
  await choose(app, '采购订单号', new RegExp(delivered))
  await expect(pick(app, '提货地点')).toContainText('工业大道9号')
  // The tonnage of the former order's waybill must not pass over to a delivery that has none.
  await expect(field(app, '提货吨数')).toHaveValue('')
  await field(app, '司机').fill('吴永刚')
  // the pick-up of the former order is chosen anew, as something else has changed
  await choose(app, '采购订单号', new RegExp(code))
  await expect(pick(app, '提货单号')).toContainText('请选择')
  await expect(pick(app, '商品名称及规格')).toContainText('0#柴油')
  await choose(app, '采购订单号', new RegExp(delivered))
  await expect(field(app, '司机')).toHaveValue('吴永刚')
  await expect(field(app, '提货吨数')).toHaveValue('')
})

test('a place from the map outlasts the late reply for its order; a tank that is gone stays away after a slip', async ({
  app,
}) => {
  const { id, code, supplier, supplierId } = purchaseOf(app, '6203')
  let reply = () => {}
  // The promise runs its function at once, so `reply` is the real resolver before any request can
  // wait for it. The empty function before it just satisfies the type checker.
  const isLate = new Promise<void>(resolve => (reply = resolve))
  await app.page.route('**/purchase/order/detail', route => isLate.then(() => route.fallback()))
  await app.login('platform')
  await app.open(receiptForm, { purchase: { id, code, supplier, supplierId, pickWay: 2 } })
  await pick(app, '提货地点').tap()
  // The map has to be open before the reply is let go, so that the reply arrives between opening
  // the map and taking the point.
  await expect(button(app, '我的位置')).toBeVisible()
  reply()
  await app.settled()
  await takePoint(app, '金龙路加油站')
  await expect(pick(app, '提货地点')).toContainText('金龙路')

  await choose(app, '入库站点', '寸滩撬装加油站')
  await choose(app, '罐号', '1#罐')
  await choose(app, '入库站点', '涪陵龙桥撬装加油站')
  // The tanks asked for so far must have arrived before the route below is set, or an earlier
  // reply could lose its first tank as well.
  await app.settled()
  await app.page.route('**/qz/pot/page', async route => {
    const json = await (await route.fetch()).json()
    // Drops the first tank of the list, which the test takes to be the 1#罐 chosen above. Returning
    // to the station must then not bring that choice back.
    json.content.list.shift()
    await route.fulfill({ json })
  })
  await choose(app, '入库站点', '寸滩撬装加油站')
  await app.settled()
  await expect(pick(app, '罐号')).toContainText('请选择')
})

test('an order and a receipt that are saved untouched stay as agreed, with fuel that is no longer offered', async ({
  app,
}) => {
  const purchase = purchaseOf(app, '6202')
  assign(purchase, { payType: '9', address: '工业大道9号油库' })
  // The amount differs from the 114475.25 that the form shows for this order in an earlier test,
  // so a form that calculated it anew on loading would be noticed.
  assign(purchase.goods[0], { goodsId: '77', price: '114000' })
  const income = app.world.incomes.find(({ status }) => status === 1)!
  // the waybill of a pick-up can have odd numbers, which can't be changed here
  assign(income, { pickWay: '1', pickOrderId: '999', vehicleCode: '渝B3N58', driverMobile: '6319' })
  assign(income.goods[0], { goodsId: '78', incomeLitre: '15690' })
  await app.login('platform')
  for (const [form, record] of [
    [orderForm, purchase],
    [receiptForm, income],
  ] as const) {
    // A copy is needed because the save changes the live record itself. Compared with itself, it
    // would be equal whatever had been changed.
    const before = structuredClone(record)
    await app.open(form, { id: record.id })
    // Lists that arrive late could still replace a value they don't contain, so the save waits
    // until they are all in.
    await app.settled()
    await tap(app, '保存')
    await says(app, '修改成功')
    expect(record).toEqual(before)
  }
})
