/*
 * Pins the arithmetic and the form checks of a tyre change with tables of input and expected
 * result. The first tables go from the cost of tyres to the amount paid and the choices a bill
 * starts with; the last two take the first fault found in old and new tyres.
 */
import { expect, test } from 'vitest'
import { firstFault } from '@/utils/validate'
import { billDraft, paidAmount } from './settlement'
import { newTyreChecks, oldTyreFault, tyreCost, tyresTotal } from './tyreChange'

// Each tyre is rounded to the cent before the sum. Three times 0.1 has to give 0.3, where plain
// floating-point addition gives 0.30000000000000004.
test.each([
  [[], '0'],
  [
    [
      { price: '100', laborCost: '20' },
      { price: 100, laborCost: '' },
    ],
    '220',
  ],
  [[{ price: '0.1' }, { price: '0.1' }, { price: '0.1', laborCost: '0' }], '0.3'],
  [[{ price: '0', laborCost: '.5' }], '0.5'],
])('the tyres %o cost %s together', (tyres, total) => expect(tyresTotal(tyres)).toBe(total))

// Without a labour cost, or with one of 0, the price passes through unformatted, so 0 stays a
// number and '1720' gets no decimals. Only 1720 + 60.5 is formatted, as '1780.50'.
test('a tyre costs its price, and the work to the cent', () => {
  expect(
    [{}, { price: 0 }, { price: '1720', laborCost: '0' }, { price: '1720', laborCost: 60.5 }].map(tyreCost),
  ).toEqual(['--', 0, '1720', '1780.50'])
})

// A discount above the payable amount gives a negative result, not 0.
test.each([
  ['100', '0', '100'],
  ['100', '20.5', '79.50'],
  ['100', '105', '-5.00'],
  ['', '.', ''],
  ['0.3', '0.1', '0.20'],
])('of %s less %s, %s are paid', (payable, discount, paid) => expect(paidAmount(payable, discount)).toBe(paid))

// At status 3, a 0 in isFinishCheck counts as unset and becomes 1. At status 4 it is kept as a
// refusal, but only beside payment type 1.
test.each([
  ['司机现付, 不开票 and a claim until anything is set', {}, '1 1 1'],
  ['so also where a service writes 0', { settlementPayType: 0, settlementInvoicingType: 0, isFinishCheck: 0 }, '1 1 1'],
  ['what the company has agreed', { settlementPayType: 3, settlementInvoicingType: '2' }, '3 2 1'],
  ['a claim that was declined before', { status: 4, settlementPayType: '1', isFinishCheck: 0 }, '1 1 0'],
  ['a claim where no payment was ever set', { status: 4, isFinishCheck: 0 }, '1 1 1'],
  ['a claim that the former payment has ruled out', { status: 4, settlementPayType: 2, isFinishCheck: 0 }, '2 1 1'],
])('a bill begins with %s', (_, job, choices) => {
  const { settlementPayType, settlementInvoicingType, isFinishCheck } = billDraft({ id: '1', status: 3, ...job })
  expect([settlementPayType, settlementInvoicingType, isFinishCheck].join(' ')).toBe(choices)
})

const photos = [{}]
// Position '9' is filled but is not among the places 1 and 2. In the fourth row the second tyre
// lacks both number and photos, and the number is reported because its check comes first.
test.each([
  [[{ axisPosition: '1', oldAxisCode: 'A', photos }], undefined],
  [[{ axisPosition: '', oldAxisCode: 'A', photos }], '请选择第1个轮胎的轮胎位置'],
  // the position of another vehicle
  [[{ axisPosition: '9', oldAxisCode: 'A', photos }], '请选择第1个轮胎的轮胎位置'],
  [
    [
      { axisPosition: '1', oldAxisCode: 'A', photos },
      { axisPosition: '2', oldAxisCode: ' ', photos: [] },
    ],
    '请输入第2个轮胎的旧胎编号',
  ],
  [[{ axisPosition: '1', oldAxisCode: 'A', photos: [] }], '请上传第1个轮胎的旧胎现状'],
])('an application with the tyres %o has the fault: %s', (tyres, fault) =>
  expect(oldTyreFault(tyres, [{ id: '1' }, { id: '2' }])?.text).toBe(fault),
)

const complete = { partsName: '轮胎', newAxisCode: 'B', price: '0', photos }
// Each row spoils one field of a complete tyre, so no other check can answer first. The price '0'
// passes, while '.' counts as empty.
test.each([
  [{}, undefined],
  [{ partsName: '' }, '请输入一轴左的配件名称'],
  [{ newAxisCode: '' }, '请输入一轴左的新胎编号'],
  [{ price: '.' }, '请输入一轴左的价格'],
  [{ photos: [] }, '请选择一轴左的新胎图片'],
])('a new tyre with %o has the fault: %s', (lack, fault) =>
  expect(firstFault({ ...complete, ...lack }, newTyreChecks('一轴左'))?.text).toBe(fault),
)
