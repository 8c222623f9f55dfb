import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const phone = new Date(2026, 2, 5, 9, 11).getTime()
beforeEach(() => {
  vi.resetModules()
  vi.useFakeTimers({ now: phone })
})
afterEach(() => void vi.useRealTimers())

test("the time is the back-end's, however slow its replies are, and follows when the phone's clock is changed", async () => {
  const { knowsBackendTime, now, setClock } = await import('./clock')
  const reply = (secondsBehind: number) => setClock(new Date(Date.now() - secondsBehind * 1000).toUTCString())
  const behind = () => (Date.now() - now().valueOf()) / 1000
  setClock(null)
  expect([knowsBackendTime(), behind()]).toEqual([false, 0])
  const told = [661, 689, 660, 663].map(seconds => (reply(seconds), behind()))
  expect(told).toEqual([661, 661, 660, 660])
  vi.setSystemTime(phone - 660_000)
  expect((reply(0), behind())).toBe(0)
  vi.setSystemTime(phone)
  expect((reply(660), behind())).toBe(660)
})

test('a missing time is neither before nor after now, nor today', async () => {
  const { now, timeOf } = await import('./clock')
  for (const missing of [undefined, null, ''])
    expect([now() >= timeOf(missing), now() <= timeOf(missing), timeOf(missing).isSame(now(), 'day')]).toEqual([
      false,
      false,
      false,
    ])
})
