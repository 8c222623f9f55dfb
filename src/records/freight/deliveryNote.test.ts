/*
 * Tests that note types 1 and 2 open their own pages, while other, absent or unparsable types get
 * normal.html.
 */
import { expect, test } from 'vitest'
import { pageOfNote } from './deliveryNote'

test.each([
  ['{"type":1}', 'tessvar.html'],
  ['{"type":"2"}', 'plendor.html'],
  ['{"type":4}', 'normal.html'],
  ['{}', 'normal.html'],
  ['null', 'normal.html'],
  ['不是JSON', 'normal.html'],
])('the delivery note of a waybill with %s opens on %s', (stored, page) => expect(pageOfNote(stored)).toBe(page))
