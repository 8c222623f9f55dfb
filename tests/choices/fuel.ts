/*
 * Describes forms of the fuel trade and a payment as data for `testChoices`, which plays a first
 * choice, another one and a slip on each. `receipt` holds what the two receipt forms share, and
 * each of them adds its own choice and expected fields. `sendsWith` wraps the sending where a
 * choice can leave a required row empty.
 */
import { assign } from '../../src/utils/fields'
import { type App, expect, field, option, pick, takePoint } from '../app'
import { type ChoiceForm, sends, take } from './form'

/** Sends the form. Where the last choice has emptied this row, it takes an entry first. */
const sendsWith = (label: string, entry: string, send: ChoiceForm['send']) => async (app: App) => {
  // Only an empty row shows this prompt. After a slip the row has its earlier entry back and is
  // left alone, so a value that was not restored would show up in the sent fields.
  if ((await pick(app, label).innerText()).includes('请选择')) await take(app, label, entry)
  return send(app)
}

/** A receipt of fuel that was delivered. */
const receipt = {
  role: 'platform',
  screen: [
    'platform/pages/purchaseReceipt/add',
    { purchase: { id: '6203', code: 'CG1', supplier: '涪陵油库', supplierId: '6103', pickWay: 2 } },
  ],
  prepare({ purchases }) {
    // Gives both orders the same supplier and a code by position: 6203 becomes CG1 and 6202
    // becomes CG2. The receipt by order later picks them by these codes.
    for (const [i, id] of ['6203', '6202'].entries())
      assign(
        purchases.find(order => order.id === id)!,
        { code: `CG${i + 1}`, status: 2, supplier: '涪陵油库', supplierId: '6103' },
      )
  },
  // Runs before the choice under test, so what is typed here also shows what a choice must leave
  // alone, such as the density of 0.84 after a change of station.
  async fill(app) {
    await take(app, '入库站点', '寸滩撬装加油站')
    await take(app, '商品名称及规格', '0#柴油')
    await pick(app, '提货日期').tap()
    await option(app, '确定').tap()
    const typed = { 提货单号: 'TH2610', 车牌号: '渝B3N582', 司机: '吴永刚', 联系电话: '13800000009' }
    const tank = { 油品密度: '0.84', 提货吨数: '10', 入库吨数: '10' }
    for (const [label, text] of Object.entries({ ...typed, ...tank })) await field(app, label).fill(text)
  },
  send: sendsWith('罐号', '1#罐', sends('保存', '**/income/order/add')),
} satisfies Partial<ChoiceForm>

/** The platform's trade of fuel. */
export const fuel: ChoiceForm[] = [
  {
    title: 'the supplier of a fuel order',
    role: 'platform',
    screen: ['platform/pages/purchaseOrder/add'],
    // The contact typed here gives way to the one the supplier brings. One typed after the choice,
    // as in `change`, comes back with the slip, beside the supplier's own phone number.
    async fill(app) {
      await field(app, '联系人').fill('李师傅')
      await field(app, '采购数量(吨)').fill('30')
      await field(app, '单价').fill('7000')
    },
    choose: (app, entry) => take(app, '供应商', ['川渝石油泸州销售有限公司', '涪陵龙桥油品经营部'][entry]),
    change: app => field(app, '联系人').fill('王师傅'),
    // The second supplier lacks these two, and the form can't go out without them. Its bank fields
    // stay empty, which shows that nothing is left over from the first supplier.
    async complete(app) {
      await field(app, '联系人').fill('赵师傅')
      await field(app, '联系电话').fill('13900000099')
    },
    send: sends('保存', '**/purchase/order/add'),
    first: { supplierId: '6101', senderContact: '蒋师傅', senderContactPhone: '13900000061', payType: '1' },
    other: { supplierId: '6102', senderDistrict: '510504', payType: '1', invoiceType: '1', bank: '', bankNo: '' },
    slip: {
      supplierId: '6101',
      senderContact: '王师傅',
      senderContactPhone: '13900000061',
      bankNo: expect.stringMatching(/^51/),
    },
  },
  {
    ...receipt,
    title: 'the station of a fuel receipt',
    choose: (app, entry) => take(app, '入库站点', ['寸滩撬装加油站', '涪陵龙桥撬装加油站'][entry]),
    // Makes the slip differ from the first choice: tank 6002 must come back, where a row that was
    // merely filled again would give 6001.
    change: app => take(app, '罐号', '2#罐'),
    first: { stationId: '1601', 'goods[0].potId': '6001' },
    other: { stationId: '1602', 'goods[0].potId': '6011', 'goods[0].density': '0.84' },
    slip: { stationId: '1601', 'goods[0].potId': '6002' },
  },
  {
    ...receipt,
    title: 'the order of a fuel receipt',
    async choose(app, entry) {
      await pick(app, '采购订单号').tap()
      await option(app, new RegExp(`^CG${entry + 1}`)).tap()
    },
    // Replaces the place that came with the order. After the slip this point must be sent, not the
    // order's own street.
    async change(app) {
      await pick(app, '提货地点').tap()
      await takePoint(app, '金龙路加油站')
    },
    first: { purchaseOrderId: '6203', driverName: '吴永刚', senderStreetName: expect.stringContaining('工业大道9号') },
    other: { purchaseOrderId: '6202', driverName: '吴永刚', senderStreetName: expect.stringContaining('临港大道55号') },
    slip: { purchaseOrderId: '6203', senderStreetName: expect.stringContaining('金龙路') },
  },
  {
    title: 'the kind of a price adjustment',
    role: 'platform',
    // a company can have the id of a station
    screen: [
      'platform/pages/priceApplication/add',
      { object: { pickType: 1, useObjectId: '2001', stationName: '寸滩撬装加油站', goodsId: '3901' } },
    ],
    fill: app => field(app, 'Dravik价(元/升)').fill('7.5'),
    choose: (app, entry) => app.screen.getByRole('radio', { name: ['站点调价', '用户调价'][entry] }).tap(),
    // The company is found by the id 2001, which the station has too. `useObjectId` is thus the
    // same in all three results, and only `type` and `companyName` tell whether the right one was
    // sent.
    async complete(app) {
      await take(app, '用户名称', app.world.companies.find(({ id }) => id === '2001')!.name)
      await pick(app, '结束时间').tap()
      await option(app, '确定').tap()
    },
    send: sends('保存', '**/adjustment/apply/add'),
    first: { type: '1', useObjectId: '2001', companyName: '寸滩撬装加油站' },
    other: { type: '2', useObjectId: '2001', companyName: expect.stringContaining('公司'), price: '7.5' },
    slip: { type: '1', useObjectId: '2001', companyName: '寸滩撬装加油站' },
  },
  {
    title: 'the way of a payment',
    role: 'carrier',
    screen: ['pageA/pages/payment/index', { id: '1306' }],
    async fill(app) {
      await field(app, '收款账户名').fill('周大江')
      await field(app, '付款金额（元）').fill('316.5')
    },
    choose: (app, entry) => take(app, '付款方式', ['银行承兑', '银行现汇'][entry]),
    // Account 3982 is chosen by hand and must return with the slip. In the other two runs an empty
    // row is filled on sending, which gives 3981.
    change: app => take(app, '付款账户名', '长江商业银行江北支行'),
    send: sendsWith('付款账户名', '重庆银行渝北支行', sends('提交', '**/finishCheck/pay')),
    first: { items: [{ way: '1', accountId: '3981', payeeAccountName: '周大江' }] },
    other: { items: [{ way: '2', accountId: '3981', payeeAccountName: '周大江' }] },
    slip: { items: [{ way: '1', accountId: '3982', accountCode: '6217000120030004455' }] },
  },
]
