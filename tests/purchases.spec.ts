import { type App, button, expect, field, loseReply, pause, pick, says, tap, test } from './app'

/* Fuel for the platform's stations: ordered, reviewed, and received. */

const orders = 'platform/pages/purchaseOrder/index'

async function choose(app: App, label: string, name: string | RegExp) {
  await pick(app, label).tap()
  await app.screen.getByRole('button', { name }).last().tap()
  await pause(app)
}
test('an order takes place, contact and bank from its supplier, and is made once', async ({ app }) => {
  await app.login('platform')
  await app.open(orders)
  await tap(app, '新增采购')
  await expect(button(app, '保存')).toBeDisabled()
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  await expect(pick(app, '提货地点')).toContainText('罗汉街道临港大道55号')
  // another supplier has neither
  await choose(app, '供应商', '涪陵龙桥油品经营部')
  await expect(pick(app, '提货地点')).toContainText('请选择')
  await expect(field(app, '联系人')).toHaveValue('')
  await choose(app, '供应商', '川渝石油泸州销售有限公司')
  await expect(pick(app, '付款方式')).toContainText('银行转账')

  await field(app, '采购数量(吨)').fill('1.2.3')
  await expect(field(app, '采购数量(吨)')).toHaveValue('1.2')
  await field(app, '采购数量(吨)').fill('30.26')
  await tap(app, '保存')
  await says(app, '请选择采购商品1的单价')
  await field(app, '单价').fill('7420.555')
  await expect(field(app, '金额')).toHaveValue('224545.84')
  const before = app.world.purchases.length
  for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
  await loseReply(app, '**/purchase/order/add')
  await tap(app, '保存')
  await app.settled()
  await field(app, '备注').fill('装车前先取样')
  await tap(app, '保存')
  await says(app, '添加成功')
  expect(app.world.purchases).toHaveLength(before + 1)
  expect(app.world.purchases[0]).toMatchObject({
    ...{ supplierId: '6101', pickWay: '1', senderContact: '蒋师傅', payType: '1', bankNo: '5105010120010007731' },
    ...{ senderDistrict: '510504', senderStreetName: '罗汉街道临港大道55号', remark: '装车前先取样', status: 1 },
    goods: [{ goodsId: '3901', quantity: '30.26', unit: '吨', unitPrice: '7420.55', price: '224545.84' }],
  })
})
