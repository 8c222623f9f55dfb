/*
 * Checks which form fields a picked row turns into, finding the row by its name so that the
 * expected ids are tested too.
 */
import { expect, test } from 'vitest'
import { choices } from './choices'

test.each([
  ['membership', '外协司机', { relationType: '2', relationTypeName: '外协司机' }],
  ['membership', '公司同事', { relationType: '1', relationTypeName: '公司同事', teamIDs: [], teamName: '' }],
  ['color', '黄色', { carInfo: { vehicleCodeColor: '4280020', vehicleCodeColorDesc: '黄色' } }],
  ['carrierType', '挂车', { carInfo: { modelType: '挂车' }, vehicleMode: '1071000', vehicleModeName: '挂车' }],
  ['useCharacter', '非营运', { drivingLicenseInfo: { useCharacterId: '3029020', useCharacter: '非营运' } }],
  ['goodslistLeft', '报价中', { options: { body: { goodsStatus: '2131000' } }, goodStatus: '报价中' }],
])('the fields that a form gets for %s %s, if its driver was outsourced', (type, name, fields) => {
  const { rows, fields: fieldsFor } = choices[type]!
  const { id } = rows.find(row => row.name === name)!
  // The second argument is the form before the choice. From '2', 公司同事 also empties the team, while
  // 外协司机 brings no team fields; `toEqual` would fail on extra ones.
  expect(fieldsFor({ id: id!, name }, { relationType: '2' })).toEqual(fields)
})
