/*
 * Checks that `groupByLetter` orders names by their whole pinyin, not just the letter: ChengDu,
 * ChongQing, ChuanNan. 堃 has no reading and joins the digit under #.
 */
import { expect, test } from 'vitest'
import { groupByLetter } from './pinyin'

test('names stand under their first letter, in order, 重庆 under C, and names without a letter last', async () => {
  const names = ['中原物流', '3号码头', '堃盛物流', '重庆沥青', 'abc贸易', '成都路桥', '安康建材', '川南重庆路'].map(
    name => ({ name }),
  )
  const groups = await groupByLetter(names)
  expect(groups.map(({ key, list }) => [key, ...list.map(({ name }) => name)])).toEqual([
    ['A', 'abc贸易', '安康建材'],
    ['C', '成都路桥', '重庆沥青', '川南重庆路'],
    ['Z', '中原物流'],
    ['#', '3号码头', '堃盛物流'],
  ])
})
