/*
 * Checks that `superiors` nests departments down to their people and drops the branches that hold
 * nobody.
 */
import { expect, test } from 'vitest'
import { superiors } from './member'

test('the tree of superiors shows only departments with people, however services write the empty ones', () => {
  const people = [{ id: '3', name: '王海波' }]
  const tree = superiors([
    { id: '1', name: '车队', children: [], users: people },
    { id: '2', name: '新部门', users: [] },
    { id: '4', name: '中心', children: [{ id: '5', name: '空部门' }] },
    {
      id: '6',
      name: '总部',
      children: [{ id: '7', name: '业务部', users: people }],
      users: [{ id: '8', name: '周敏' }],
    },
  ])
  // Unit 6 has both departments and a user of its own: the departments win, so user 8 is left out.
  expect(tree).toEqual([
    { id: '1', name: '车队', children: people },
    { id: '6', name: '总部', children: [{ id: '7', name: '业务部', children: people }] },
  ])
})
