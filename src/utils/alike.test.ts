import { expect, test } from 'vitest'
import { isAlike, shows, showsLines } from './alike'

test.each([
  ['2026-03-01 08:00', '2026-03-01T08:00:59.123', true],
  ['2026-03-01', '2026-03-01 00:00:00', true],
  ['2026-03-01', '2026-03-01 08:00:00', false],
  ['12.50', 12.5, true],
  ['.5', '0.50', true],
  ['300.30', 300.29999999999995, true],
  ['300.30', 300.31, false],
  ['007', 7, false],
  ['1234567890123456789', '1234567890123456788', false],
  ['', null, true],
  ['', 0, true],
  [' 渝A5J861', '渝A5J861', true],
  [['2', '1'], [1, 2], true],
  ['5', undefined, true],
])('after %j was sent, a list that shows %j holds it: %s', (sent, shown, is) =>
  expect(shows({ value: shown }, { value: sent }, 'value')).toBe(is),
)

test('lines may come in any order, but none may be missing', () => {
  const sent = [{ amount: '1.50' }, { amount: '2' }]
  const holds = (...amounts: number[]) =>
    showsLines(
      amounts.map(amount => ({ amount })),
      sent,
      'amount',
    )
  expect([holds(2, 1.5), holds(2), holds(2, 2), holds()]).toEqual([true, false, false, true])
})

test.each([
  [{ pitureIds: ['1', '2'] }, { pitureIds: ['3', '4'] }, true],
  [{ pitureIds: ['1', '2'] }, { pitureIds: ['3'] }, false],
  [{ fileUrls: '/a.jpg' }, { fileUrls: '/a.jpg,/b.jpg' }, false],
  [{ receiptUrlList: ['/a.jpg'], signUrl: '/b.png' }, { receiptUrlList: ['/c.jpg'], signUrl: '/d.png' }, true],
  [{ items: [{ name: '灯光', pirtureUrls: '/a.jpg' }] }, { items: [{ name: '灯光', pirtureUrls: '/b.jpg' }] }, true],
  [{ items: [{ name: '灯光' }] }, { items: [{ name: '轮胎' }] }, false],
  [{ drivingLicenseFileNo: '500101' }, { drivingLicenseFileNo: '500102' }, false],
  [{ eventTime: '2026-03-01 08:00:01' }, { eventTime: '2026-03-01 08:00:59' }, true],
])('%j and %j are the same form: %s', (one, other, is) => expect(isAlike(one, other)).toBe(is))
