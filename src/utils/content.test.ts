/*
 * Checks how readContent tidies the content of a reply: nulls and ids of 0 disappear, other ids
 * become text, inexact sums are rounded, and lists and pages always have an array of rows. A table
 * pairs raw content with the expected result, and one test runs through it. Cases without `gives`
 * stand for operations that return a plain value or record.
 */
import { expect, test } from 'vitest'
import { readContent } from './content'

/**
 * Mixes what tidying must tell apart: numeric ids at two depths, an id list of numbers and text, a
 * status that is a number but no id, and nulls at both depths. Several cases can share it because
 * tidy builds new objects and leaves its input alone.
 */
const row = { id: 7, carrierId: 12, status: 1, fileIds: [1, '2'], name: null, site: { entranceId: 3, gate: null } }
/**
 * The ids are text now, but status stays the number 1. name and gate are absent altogether rather
 * than undefined.
 */
const tidied = { id: '7', carrierId: '12', status: 1, fileIds: ['1', '2'], site: { entranceId: '3' } }

test.each([
  { content: row, read: tidied },
  { content: null, read: undefined },
  { content: { orderId: 0, pickId: '0', fileIds: [0, 5], status: 0 }, read: { fileIds: ['5'], status: 0 } },
  { content: { id: 0, children: [{ id: 0, name: '安全' }] }, read: { id: 0, children: [{ name: '安全' }] } },
  { content: 0, read: 0 },
  {
    content: { oil: 300.29999999999995, cash: 850.3000000000001, code: 1234567890123456 },
    read: { oil: 300.3, cash: 850.3, code: 1234567890123456 },
  },
  { gives: 'list', content: [null, row], read: [tidied] },
  { gives: 'list', content: null, read: [] },
  { gives: 'list', content: '', read: [] },
  { gives: 'page', content: { list: [row], total: '1' }, read: { list: [tidied], total: '1' } },
  { gives: 'page', content: { list: null, total: 0 }, read: { list: [], total: 0 } },
  { gives: 'page', content: null, read: { list: [] } },
] as const)('$gives: $content', ({ content, read, ...operation }) => {
  // toStrictEqual tells an absent field from one that is undefined, so a null that was merely
  // turned into undefined would fail here; toEqual would let it pass.
  expect(readContent(content, 'gives' in operation ? operation.gives : undefined)).toStrictEqual(read)
})
