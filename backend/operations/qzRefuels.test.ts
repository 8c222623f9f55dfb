/*
 * Serves a refuelling, checks the driver's balance, then deletes it and expects the money back.
 * The price must come from quantity and unit price, whatever amount or discount was typed.
 */
import { expect, test } from 'vitest'
import { assign } from '../../src/utils/fields'
import { callAs } from './callAs'
import { qzRefuels } from './qzRefuels'

/** The driver's oil account starts with 1260.50. */
test.each([
  [
    'without a discount',
    { fuelQuantity: '100', unitPrice: '6.85', salePrice: '', price: '685.00' },
    '685.00',
    '575.50',
  ],
  ['with a discount', { fuelQuantity: '100', unitPrice: '6.85', salePrice: '600', price: '85.00' }, '685.00', '575.50'],
  // the staff's screen rounds half a cent down, too
  ['of half a cent', { fuelQuantity: '10.5', unitPrice: '7.21', salePrice: '', price: '75.71' }, '75.70', '1184.80'],
])('a driver pays the price that the staff see: %s', (_, typed, price, left) => {
  // 100 × 6.85 = 685.00 leaves 575.50. 10.5 × 7.21 = 75.705 becomes 75.70 and leaves 1184.80.
  const call = callAs('5')
  const account = call.world.driverOils.find(({ id }) => id === '3651')!
  const refuel = call.world.refuels.find(({ id }) => id === '3703')!
  assign(refuel, typed)

  qzRefuels.qzRefuelFinish!({ id: '3703', potId: '', potName: '', remark: '', pictureUrlList: '' }, call)
  expect(account.price).toBe(left)
  expect(qzRefuels.qzRefuelDetail!({ id: '3703' }, call)).toMatchObject({ price })

  // The refund equals the price charged, not the one typed.
  qzRefuels.deleteBatchQzRefuel!({ ids: '3703' }, call)
  expect(account.price).toBe('1260.50')
})
