/*
 * Describes the quick order as data for `testChoices`: a project brings a route, and the route
 * fills in sender, consignee and goods. `fillSections` enters values by hand first, so the results
 * show which of them a route replaces and which stay.
 */
import { type App, expect, field, option, pick, sheet, tap } from '../app'
import { type ChoiceForm, sends, take } from './form'

const section = (app: App, title: string) => app.screen.getByRole('button', { name: new RegExp(`^${title}`) }).tap()
/**
 * Worked out from today, so the chosen time lies ahead in whatever year the tests run. In 2030 the
 * order must be sent with a date that starts with 2031.
 */
const nextYear = String(new Date().getFullYear() + 1)
const inTime = expect.stringMatching(`^${nextYear}`)

/** Fills in a sender and the goods by hand, before the order gets a route. The goods and the time are to stay. */
async function fillSections(app: App) {
  await section(app, '发货信息')
  await take(app, '发货方', '重庆Fendral沥青有限公司')
  await field(app, '地址名称').fill('拌合楼')
  await pick(app, '发货时间').tap()
  await sheet(app).locator('.van-picker-column').first().getByText(nextYear).tap()
  await option(app, '确定').tap()
  await tap(app, '确定')
  await section(app, '货物信息')
  await take(app, '货物名称', 'SBS改性沥青')
  await field(app, '重量(吨)').fill('60')
  await field(app, '载具数量').fill('2')
  await tap(app, '确定')
}

/** The quick order. */
export const orders: ChoiceForm[] = [
  {
    title: 'the project of an order, with its route',
    role: 'shipper',
    screen: ['pageA/pages/quickOrder/index'],
    prepare({ contracts }) {
      const [first] = contracts
      const [, line] = first.lines
      // Spread after the line, these gaps override its values. The second project then has a route
      // without phone, longitude and value, and the order must send the first and last of them
      // empty instead of keeping those of the first project.
      const gaps = { consigneeContactPhone: undefined, senderLongitude: undefined, goodsValue: undefined }
      contracts.push({ ...first, id: '832', name: '成都零星运输', lines: [{ ...line, id: '853', ...gaps }] })
    },
    async fill(app) {
      await take(app, '承运方', '蓉通危化品物流有限公司')
      await fillSections(app)
    },
    async choose(app, entry) {
      await take(app, '项目名称', ['川渝沥青2026年度运输框架', '成都零星运输'][entry])
      // The second project also stops here without a route, because `complete` takes one for it
      // before sending.
      await app.settled()
      // the first project has its route again after a slip
      if (entry || !(await pick(app, '线路').innerText()).includes('请选择')) return
      await take(app, '线路', '泸州炼厂装车区-青白江拌合站')
    },
    async change(app) {
      await section(app, '发货信息')
      await field(app, '联系人').fill('周工')
      await tap(app, '确定')
    },
    complete: app => take(app, '线路', '泸州炼厂装车区-成都西沥青拌合站'),
    send: sends('确认下单', '**/order/add'),
    first: { projectId: '831', lineId: '851', senderContact: '何师傅', deliveryDate: inTime },
    other: {
      projectId: '832',
      lineId: '853',
      consigneeContact: '冯工',
      consigneeContactPhone: '',
      goodsValue: '',
      deliveryDate: inTime,
    },
    slip: { projectId: '831', lineId: '851', senderContact: '周工', goodsValue: '3600', deliveryDate: inTime },
  },
]
