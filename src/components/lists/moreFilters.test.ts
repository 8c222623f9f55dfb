// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { readMore } from './moreFilters'

test.each([
  { role: 'a driver', companyType: '3', texts: ['A1', ''] },
  { role: 'a carrier', companyType: '2', texts: ['', 'A1'] },
])('what $role has typed is read only by the label that they see', ({ companyType, texts }) => {
  // Must be set before `readMore`, which picks the texts by role when it is called. Both roles
  // keep 'A1' under `serchName4`, but a driver's label for it is 加油单号, the others' is 绑定车牌.
  storage.set('companyType', companyType)
  const arrCheckedItem = [{ title: '加油时间', id: '5', name: '上月及之前' }]
  const more = readMore('oilingMore', { arrCheckedItem, inputInfo: { serchName4: 'A1', endTimeDesc: '2026-12-24' } })
  expect(['加油单号', '绑定车牌'].map(more)).toEqual(texts)
  expect(['加油时间', '开始时间', '结束时间'].map(more)).toEqual(['5', '', '2026-12-24'])
})
