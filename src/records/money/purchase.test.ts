/*
 * Checks purchase orders together with the receipts that are booked against them: the actions of
 * both, the tonnes that may still arrive, the faults of a fuel line, the conversion to litres and
 * the text of a pick-up place. The last test sends stored records through draft and sent form and
 * expects them back unchanged. Its agreed totals and litres deliberately differ from what a
 * calculation would give, so an unwanted recalculation shows up.
 */
import { expect, test } from 'vitest'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { toLitres } from '@/utils/amounts'
import { incomeActions, incomeDraft, type IncomeOrder, sentIncome } from './incomeOrder'
import {
  fuelDraft,
  fuelFault,
  isTooMuch,
  largestReceipt,
  pickPlace,
  purchaseActions,
  purchaseDraft,
  type PurchaseOrder,
  sentPurchase,
} from './purchase'

/** What was agreed, and codes that no list offers any more. */
const place = {
  address: '港城路16号长江油库',
  senderProvince: '500000',
  senderCity: '500100',
  senderDistrict: '500105',
  senderProvinceName: '重庆市',
  senderCityName: '市辖区',
  senderDistrictName: '江北区',
  senderStreetName: '港城路16号',
  senderLatitude: '29.6',
  senderLongitude: '106.5',
}
const user = (...permCodes: string[]) => ({ permCodes }) as User
const buyer = user('F12020203', 'F12020204', 'F12020205', 'F12020206', 'F12020302')

// States come as text or number, and an order without any must act like one in state 1. Being
// received as 3 takes away even 撤销审核, which the same buyer has at 1 and 2.
test.each<[status: Value | undefined, incomeStatus: Value | undefined, User | undefined, string]>([
  [1, '1', buyer, '删除 编辑 审批'],
  // before the first review
  [undefined, undefined, buyer, '删除 编辑 审批'],
  ['2', 1, buyer, '撤销审核 入库'],
  [2, 2, buyer, '撤销审核 入库'],
  [2, 3, buyer, ''],
  [3, 1, buyer, '删除 撤销审核'],
  [1, 1, user('F12020203'), '编辑'],
  [2, 1, user('F12020302'), '入库'],
  [1, 1, undefined, ''],
])('an order in state %s, received as %s', (status, incomeStatus, who, actions) =>
  expect(purchaseActions({ id: '1', status, incomeStatus }, who).join(' ')).toBe(actions),
)

const keeper = user('F12020303', 'F12020304', 'F12020305')
// State 2 ends in an empty list before rights are looked at, while state 3 loses only 审批.
test.each<[status: Value, User | undefined, string]>([
  ['1', keeper, '删除 编辑 审批'],
  [2, keeper, ''],
  [3, keeper, '删除 编辑'],
  [1, user('F12020305'), '审批'],
  [1, undefined, ''],
])('a receipt in state %s', (status, who, actions) =>
  expect(incomeActions({ id: '1', status }, who).join(' ')).toBe(actions),
)

// The limit is what remains of the order plus 2 %, and the tonnes of all tanks count together. Of
// 30.265 t with 10.1 t received, 20.165 t remain, rounded to 20.17, and times 1.02 that is
// 20.5734. Reaching the limit exactly is allowed: 5.1 and 5.1 fit into 10.2, 5.1 and 5.2 don't.
test.each<[bought: string, received: Value | undefined, most: string, tonnes: string[], isTooMuch: boolean]>([
  ['100', undefined, '102', ['102'], false],
  ['12.5', '0', '12.75', ['12.751'], true],
  ['10', 0, '10.2', ['5.1', '5.1'], false],
  ['10', 0, '10.2', ['5.1', '5.2'], true],
  // exact, where floating-point numbers aren't
  ['26.4', 0, '26.928', ['26.928'], false],
  ['7', 0, '7.14', ['7.14'], false],
  // the remaining amount is rounded half up to two decimals
  ['30.265', '10.1', '20.5734', ['20.573'], false],
  ['10', '10.2', '-0.204', ['0'], true],
])('of %s t with %s t received, %s t may come', (purchaseNumber, signNumber, most, tonnes, result) => {
  expect(largestReceipt({ purchaseNumber, signNumber })).toBe(most)
  expect(isTooMuch(tonnes, most)).toBe(result)
})
test('while an order is loading, nothing can be received', () => expect(largestReceipt()).toBe('0'))

// Quantity and price can both be positive and the amount still be missing: 0.001 t at 4 yuan come
// to 0.004 yuan, less than half a cent.
test.each([
  ['', '30', '4100', '商品名称及规格'],
  ['3901', '', '4100', '采购数量'],
  ['3901', '0.00', '4100', '采购数量'],
  ['3901', '30', '.', '单价'],
  ['3901', '30', 0, '单价'],
  ['3901', '0.001', '4', '金额'],
  ['3901', '0.5', 4100, undefined],
])('fuel %s, %s t at %s yuan lacks: %s', (goodsId, quantity, unitPrice, missing) => {
  // The complete first line makes the tested one number 2, which shows that the message counts
  // lines by position.
  const whole = fuelDraft({ id: '', goodsId: '3901', quantity: 1, unitPrice: 1 })
  const fault = fuelFault([whole, fuelDraft({ id: '', goodsId, quantity, unitPrice })])
  expect(fault?.text).toBe(missing && `请选择采购商品2的${missing}`)
})

// Litres are tonnes times 1000 divided by the density, to three decimals: 0.5 t at 0.98 give
// 510.204. Empty tonnes count as 0, but a density of zero or one that is no number gives an empty
// text.
test.each([
  ['0.5', '0.98', '510.204'],
  ['1', '0.8', '1250'],
  ['', '0.84', '0'],
  ['30', '0', ''],
  ['30', '.', ''],
])('%s t at %s g/cm3 are %s l', (tonnes, density, litres) => expect(toLitres(tonnes, density)).toBe(litres))

// 市辖区 is left out of the text, and a street that already begins with the whole region isn't
// prefixed again.
test.each([
  [['重庆市', '市辖区', '江北区', '港城路16号'], '重庆市江北区港城路16号'],
  [['四川省', '泸州市', '龙马潭区', undefined], '四川省泸州市龙马潭区'],
  [['四川省', '泸州市', '龙马潭区', '四川省泸州市龙马潭区野外'], '四川省泸州市龙马潭区野外'],
])('%j reads %s', ([senderProvinceName, senderCityName, senderDistrictName, senderStreetName], text) =>
  expect(pickPlace({ senderProvinceName, senderCityName, senderDistrictName, senderStreetName })).toBe(text),
)

/**
 * 26.928 t at 7420 yuan would be 199805.76, so the agreed 199800 survives only if it isn't
 * reckoned anew.
 */
const agreedFuel = { id: '1', goodsId: '77', quantity: '26.928', unit: '吨', unitPrice: '7420', price: '199800' }
const order: Omit<PurchaseOrder, 'id'> = {
  supplier: '川渝石油',
  supplierId: '6101',
  purchaseUnit: '渝道供应链',
  purchaseDate: '2026-03-02',
  pickWay: 2,
  ...place,
  senderContact: '蒋师傅',
  senderContactPhone: '0830-3190001',
  payType: '9',
  invoiceType: '3',
  bank: '泸州市商业银行',
  bankNo: '5105 0101',
  remark: '',
  goods: [agreedFuel],
}
/**
 * 13.2 t at 0.84 would be 15714.286 l. Both stored litres differ from that, and from each other,
 * so a mix-up of the two would be seen as well.
 */
const receipt: Omit<IncomeOrder, 'id'> = {
  stationId: '5',
  stationName: '寸滩撬装加油站',
  incomeDate: '2026-03-03',
  supplier: '川渝石油',
  supplierId: '6101',
  purchaseOrderId: '6203',
  purchaseOrderCode: 'CG1',
  pickWay: 1,
  pickOrderId: '945',
  pickOrderCode: 'TH1',
  pickDate: '2026-03-02',
  vehicleCode: '渝B3N58',
  driverName: '吴永刚',
  driverMobile: '6319',
  ...place,
  remark: '',
  goods: [
    {
      id: '2',
      goodsId: '77',
      potId: '9',
      density: '0.84',
      pickQuantity: '13.2',
      pickLitre: '15700',
      incomeQuantity: '13.2',
      incomeLitre: '15690',
    },
  ],
}
test('what nobody has touched goes back as it came; a total is reckoned anew once its amount or price has changed', () => {
  const draft = purchaseDraft({ id: '1', ...order })
  expect(sentPurchase(draft)).toEqual(order)
  draft.goods[0].quantity = '27'
  // 27 t at 7420 yuan: the changed quantity replaces the agreed total.
  expect(sentPurchase(draft).goods[0].price).toBe('200340.00')

  const received = incomeDraft({ id: '1', ...receipt })
  expect(sentIncome(received)).toEqual(receipt)
  received.goods[0].incomeQuantity = '13.1'
  // Only the received tonnes have changed, so the loaded litres stay as agreed, while 13.1 t at
  // 0.84 give 15595.238 l.
  expect(sentIncome(received).goods[0]).toMatchObject({ pickLitre: '15700', incomeLitre: '15595.238' })
})
