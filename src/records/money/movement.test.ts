/*
 * Checks how movements are grouped by month and which amounts count as income.
 */
import { expect, test } from 'vitest'
import { byMonth, isIncome } from './movement'

test('movements are grouped by month, in the order in which the months appear', () => {
  // The word holds the original position, so 0, 2, 1 shows that rows of one month keep their
  // order.
  const rows = ['2026-03', '2026-02', '2026-03'].map((month, n) => ({ month, balance: '', word: `${n}` }))
  expect(byMonth(rows).map(({ word }) => word)).toEqual(['0', '2', '1'])
})

test('an amount without a minus is an income, as text or as a number', () => {
  expect([100, '0', undefined, -0.5, '-200.00'].map(price => isIncome({ price }))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
})
