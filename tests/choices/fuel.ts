import { expect, field } from '../app'
import { type ChoiceForm, sends, take } from './form'

/** The platform's trade of fuel. */
export const fuel: ChoiceForm[] = [
  {
    title: 'the supplier of a fuel order',
    role: 'platform',
    screen: ['platform/pages/purchaseOrder/add'],
    async fill(app) {
      await field(app, '联系人').fill('李师傅')
      await field(app, '采购数量(吨)').fill('30')
      await field(app, '单价').fill('7000')
    },
    choose: (app, entry) => take(app, '供应商', ['川渝石油泸州销售有限公司', '涪陵龙桥油品经营部'][entry]),
    change: app => field(app, '联系人').fill('王师傅'),
    async complete(app) {
      await field(app, '联系人').fill('赵师傅')
      await field(app, '联系电话').fill('13900000099')
    },
    send: sends('保存', '**/purchase/order/add'),
    first: { supplierId: '6101', senderContact: '蒋师傅', senderContactPhone: '13900000061', payType: '1' },
    other: { supplierId: '6102', senderContact: '赵师傅', payType: '1', invoiceType: '1', bank: '', bankNo: '' },
    slip: {
      supplierId: '6101',
      senderContact: '王师傅',
      senderContactPhone: '13900000061',
      bankNo: expect.stringMatching(/^51/),
    },
  },
]
