/*
 * Describes three choices of a company as data for `testChoices`: the sender and the consignee of
 * a supply, and the carrier of an order that is passed on. For each, `prepare` blanks contact data
 * in the partners, so the results show whether a gap is sent as a gap or filled with what another
 * company left behind. The supply forms share `opens`, `takeCompany` and `sendSupply`, which work
 * within one section and then hand it back.
 */
import { type App, field, option, pick, sheet, tap, takePoint } from '../app'
import { type ChoiceForm, sends } from './form'

/** Opens one side of a supply that names no companies, and types another contact. */
const opens = (side: string) => async (app: App) => {
  await app.screen.getByRole('button', { name: new RegExp(`^${side}信息`) }).tap()
  await field(app, '联系人').fill('周工')
  await field(app, '手机号').fill('13900000099')
}
async function takeCompany(app: App, side: string, name: string) {
  await pick(app, `${side}方`).tap()
  await sheet(app).getByRole('button', { name, exact: true }).tap()
}
/** Hands the section back to the supply, and sends that. */
async function sendSupply(app: App) {
  await tap(app, '确定')
  return sends('修改货源', '**/goods/supply/update')(app)
}

/** The companies at both ends of a load, and the carrier to whom it is passed on. */
export const parties: ChoiceForm[] = [
  {
    title: 'the sender of a supply',
    role: 'shipper',
    screen: ['pageA/pages/releaseSource/index', { id: '701' }],
    prepare({ partners }) {
      // Without a phone number in these records, the second sender must go out with an empty one,
      // neither the typed number nor that of the first company.
      for (const partner of partners) if (partner.customerCompanyId === '1002') partner.mobile = ''
    },
    fill: opens('发货'),
    choose: (app, entry) => takeCompany(app, '发货', ['巴南路安建材有限公司', '江北沥青仓储有限公司'][entry]),
    // After the slip this number is sent beside the contact of the company: what was typed over a
    // choice comes back with it.
    change: app => field(app, '手机号').fill('13900000055'),
    // a site brings its own place
    complete: app => tap(app, '涪陵沥青储备库'),
    send: sendSupply,
    first: {
      senderCompanyId: '1003',
      senderContact: '何晓峰',
      senderContactPhone: '13800000010',
      senderAddressName: '江北沥青码头',
      senderDistrict: '500105',
    },
    other: {
      senderCompanyId: '1002',
      senderContact: '陈志远',
      senderContactPhone: '',
      senderCompanyAddressId: '502',
      senderAddressName: '涪陵沥青储备库',
      senderDistrict: '500102',
    },
    slip: {
      senderCompanyId: '1003',
      senderContact: '何晓峰',
      senderContactPhone: '13900000055',
      senderCompanyAddressId: '',
      senderAddressName: '江北沥青码头',
      senderDistrict: '500105',
    },
  },
  {
    title: 'the consignee of a supply, which is no company of the platform',
    role: 'shipper',
    screen: ['pageA/pages/releaseSource/index', { id: '701' }],
    prepare({ partners }) {
      // This consignee has no contact of its own, so the typed one stays beside it. The next
      // choice must still empty both fields, as they belonged to another company.
      for (const partner of partners) if (partner.name === '重庆綦黔货运有限公司') partner.linkman = partner.mobile = ''
    },
    fill: opens('收货'),
    choose: (app, entry) =>
      takeCompany(
        app,
        '收货',
        ['重庆綦黔货运有限公司', '新疆维吾尔自治区伊犁哈萨克自治州公路养护工程有限责任公司'][entry],
      ),
    // Tells the slip from a fresh choice, which would bring the address name of `first` again.
    change: app => field(app, '地址名称').fill('二号料场'),
    // it has a region, but no point
    async complete(app) {
      await field(app, '地址名称').fill('新料场')
      await pick(app, '详细地址').tap()
      await takePoint(app, '武侯物流')
    },
    send: sendSupply,
    first: {
      consigneeCompanyName: '重庆綦黔货运有限公司',
      consigneeContact: '周工',
      consigneeContactPhone: '13900000099',
      consigneeAddressName: '成都西沥青拌合站',
    },
    other: { consigneeCompanyId: '', consigneeContact: '', consigneeContactPhone: '', consigneeAddressName: '新料场' },
    slip: {
      consigneeCompanyName: '重庆綦黔货运有限公司',
      consigneeContact: '周工',
      consigneeContactPhone: '13900000099',
      consigneeAddressName: '二号料场',
    },
  },
  {
    title: 'the carrier to whom an order is passed on',
    role: 'carrier',
    screen: ['reservationQueue/pages/orderSubcontract/index', { id: '810' }],
    prepare({ partners }) {
      // Matched by owner and customer together, since partner records belong to a company and the
      // same customer can stand under several owners.
      const other = partners.find(
        ({ ownerId, customerCompanyId }) => ownerId === '2001' && customerCompanyId === '1004',
      )!
      Object.assign(other, { type: 1, status: 4, mobile: '' })
    },
    // The price has nothing to do with the carrier and must outlast the choice, so `other` expects
    // the 100. The contact and phone typed here are replaced by those of the first carrier.
    async fill(app) {
      await field(app, '联系人').fill('周工')
      await field(app, '联系电话').fill('13900000099')
      await field(app, '运价').fill('100')
    },
    async choose(app, entry) {
      await pick(app, '新承运人').tap()
      // Only the start is matched, as the name of an option can go on after the company.
      await option(app, [/^渝远公路运输有限公司/, /^重庆Fendral沥青有限公司/][entry]).tap()
    },
    change: app => field(app, '联系人').fill('王师傅'),
    // The second carrier was left without a number in `prepare`, and the choice empties the typed
    // one, so it has to be entered again before sending.
    complete: app => field(app, '联系电话').fill('13900000088'),
    send: sends('提交', '**/order/sub'),
    first: { carryCompanyId: '2002', carrayContact: '赵晓燕', carrayContactPhone: '13800000007' },
    other: { carryCompanyId: '1004', carrayContact: '罗小丽', carrayContactPhone: '13900000088', price: '100' },
    slip: { carryCompanyId: '2002', carrayContact: '王师傅', carrayContactPhone: '13800000007' },
  },
]
