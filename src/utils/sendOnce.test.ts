// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { CallFailed } from './request'
import { sendOnce } from './sendOnce'

test.each([
  ['was lost after it took effect', new CallFailed('lost', undefined, false), true, 1],
  ['was lost on its way', new CallFailed('lost', undefined, false), false, 2],
  ['was refused', new CallFailed('refused'), true, 2],
])('what %s is sent as often as it takes', async (name, failure, done, times) => {
  const send = vi.fn().mockRejectedValueOnce(failure).mockResolvedValue(undefined)
  const isDone = vi
    .fn()
    .mockRejectedValueOnce(new CallFailed('lost', undefined, false))
    .mockResolvedValue(done)
  const tap = () => sendOnce(name, isDone, send)
  await expect(tap()).rejects.toBe(failure)
  // the connection is still lost when it is asked whether the call took effect
  if (!failure.answered) await expect(tap()).rejects.toThrow('lost')
  await tap()
  expect(send).toHaveBeenCalledTimes(times)
})
