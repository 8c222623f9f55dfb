/*
 * Runs the check before a trip against a mocked back-end reply and follows both results: the
 * boolean returned and the offer made after it. The mocked `questions` is empty and `tell` answers
 * true, so an offer goes straight on to `open`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { tell } from '@/phone/feedback'
import { open } from '@/phone/stack'
import { api } from '@/utils/api'
import { isCheckToday } from './dailyCheck'

vi.mock('@/phone/feedback', () => ({ questions: [], tell: vi.fn(async () => true) }))
vi.mock('@/phone/stack', () => ({ open: vi.fn() }))
vi.mock('@/utils/api', () => ({ api: { isCheckToday: vi.fn() } }))
beforeEach(() => vi.clearAllMocks())

const driver = { driverName: '王海波', driverUserId: '4', vehicleCode: '渝A5J861', vehicleId: '601' }

test.each([
  { vehicle: 'an outsourced vehicle', relationType: 2, checked: false, ready: true, asked: 0, offered: 0 },
  { vehicle: 'an own vehicle with its check', relationType: 1, checked: true, ready: true, asked: 1, offered: 0 },
  { vehicle: 'an own vehicle without', relationType: '1', checked: false, ready: false, asked: 1, offered: 1 },
])('with $vehicle, the trip may start: $ready', async ({ relationType, checked, ready, asked, offered }) => {
  vi.mocked(api.isCheckToday).mockResolvedValue({ result: checked })
  expect(await isCheckToday({ ...driver, companyId: '2', relationType }, () => true)).toBe(ready)
  // The offer isn't awaited by `isCheckToday`, so `open` comes only after the result is back;
  // hence the wait.
  await vi.waitFor(() => expect(open).toHaveBeenCalledTimes(offered))
  expect(api.isCheckToday).toHaveBeenCalledTimes(asked)
  expect(tell).toHaveBeenCalledTimes(offered)
  // The form gets the four fields of `driver` alone: a `companyId` or `relationType` passed along
  // would fail here.
  if (offered) expect(open).toHaveBeenCalledWith(expect.stringContaining('dailyInspection/add'), { items: driver })
})
