/*
 * Two tables check how a refuelling id is read from a scanned text and which steps a served
 * refuelling offers.
 */
import { expect, test } from 'vitest'
import { ticketCode } from '@/records/sites/queue'
import type { User } from '@/records/user'
import { qzRefuelActions, shownRefuelId } from './qzRefuel'
import { refuelQrCode } from './refuel'

// The parameter's name doesn't matter: "x=5=6" is split at "=" and its second part, 5, is the id.
// A second "?" or an empty id gives undefined.
test.each([
  [refuelQrCode('3703'), '3703'],
  ['https://example.com/any?x=5=6', '5'],
  [ticketCode('1102'), undefined],
  ['3703', undefined],
  ['add?3703', undefined],
  ['add?id=', undefined],
  ['add?id=1?id=2', undefined],
])('the QR code "%s" belongs to the refuelling %s', (code, id) => expect(shownRefuelId(code)).toBe(id))

const staff = { permCodes: ['F12020404', 'F12020405'] } as User
test.each([
  [1, staff, '审批'],
  ['3', staff, '删除'],
  [2, staff, ''],
  [undefined, staff, '审批'],
  [1, { permCodes: ['F12020404'] } as User, ''],
  [3, undefined, ''],
])('a served refuelling in the state %s offers %o: %s', (auditStatus, user, actions) => {
  expect(qzRefuelActions({ id: '1', auditStatus }, user).join(' ')).toBe(actions)
})
