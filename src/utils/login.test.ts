// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { storage } from '@/phone/storage'
import type { User } from '@/records/user'
import { api, quietApi } from './api'
import { findUser, knownUser, refreshUserInfo } from './login'
import { CallFailed } from './request'
import { forgetUser, session } from './session'

/** The calls for the user's record. The test sends the replies itself. */
const calls: { resolve(user: User): void; reject(failure: Error): void }[] = []
const userNamed = (name: string) => ({ userId: '4', type: 3, name }) as unknown as User

// The variables inside `login.ts` aren't reset: its call numbers and pause run on from test to
// test, so a test should let its calls end.
beforeEach(() => {
  calls.length = 0
  storage.set('token', 'abc')
  forgetUser()
  session.loggedIn = true
  // Both ways fill the same list: `refreshUserInfo` reads through `api`, `findUser` through
  // `quietApi`.
  for (const way of [api, quietApi])
    vi.spyOn(way, 'getInfo').mockImplementation(
      () => new Promise<User>((resolve, reject) => calls.push({ resolve, reject })),
    )
})
const lost = () => new CallFailed('网络连接失败', undefined, false)

test('what needs the user waits for the call under way, and reads them again after a failure', async () => {
  // This catch only prevents an unhandled rejection; `knownUser` waits for the same promise and
  // still gets the failure.
  void refreshUserInfo().catch(() => {})
  const first = knownUser()
  calls[0].reject(lost())
  await expect(first).rejects.toThrow('网络连接失败')
  // The failed call is no longer kept, so this starts a new one, and the next line joins it.
  const second = knownUser()
  const third = knownUser()
  calls[1].resolve(userNamed('张建国'))
  expect([(await second).name, (await third).name]).toEqual(['张建国', '张建国'])
  await knownUser()
  expect(calls).toHaveLength(2)
})

test('an older record of the user never replaces a newer one', async () => {
  const [old, fresh] = [refreshUserInfo(), refreshUserInfo()]
  // The later call is answered first. The older one then has a lower number than the one in use,
  // and its reply is dropped.
  calls[1].resolve(userNamed('new'))
  await fresh
  calls[0].resolve(userNamed('old'))
  await old
  expect(session.userDe?.name).toBe('new')
})

test('what follows from the user is done again only if their record has changed', async () => {
  const seen: (string | undefined)[] = []
  // With `sync`, each assignment is seen at once and none are merged.
  const stop = watch(
    () => session.userDe,
    user => seen.push(user?.name),
    { flush: 'sync' },
  )
  // Each reply is a new object, but the second has the same JSON as the first and isn't assigned:
  // three calls, two sightings.
  for (const [n, name] of ['张建国', '张建国', '张建华'].entries()) {
    const read = refreshUserInfo()
    calls[n].resolve(userNamed(name))
    await read
  }
  expect(seen).toEqual(['张建国', '张建华'])
  stop()
})

test('a user who could not be read is looked for in growing pauses, and at once when asked', async () => {
  vi.useFakeTimers()
  // Advancing by 0 lets the rejection run its course, so the next try is planned before the clock
  // moves on.
  const fail = () => (calls.at(-1)!.reject(lost()), vi.advanceTimersByTimeAsync(0))
  void refreshUserInfo().catch(() => {})
  // Sends nothing, as a call is under way, but sets the pause to 5 seconds.
  findUser()
  expect(calls).toHaveLength(1)
  await fail()
  // The pause doubles with each try: 5, 10, 20, 40, then 80 cut to 60.
  for (const [n, pause] of [5, 10, 20, 40, 60, 60].entries()) {
    await vi.advanceTimersByTimeAsync(pause * 1000 - 1)
    expect(calls).toHaveLength(n + 1)
    await vi.advanceTimersByTimeAsync(1)
    expect(calls).toHaveLength(n + 2)
    await fail()
  }
  // the connection is back, or the user tries something else again
  findUser()
  // Asking anew has put the pause back to 5 seconds, and this failure clears the 60-second timer
  // that was still waiting.
  await fail()
  await vi.advanceTimersByTimeAsync(5000)
  calls.at(-1)!.resolve(userNamed('张建国'))
  await vi.advanceTimersByTimeAsync(600_000)
  findUser()
  // 1 first call, 6 after pauses, 1 when asked and 1 after 5 seconds make 9; with the user known,
  // `findUser` sends no more.
  expect([calls.length, session.userDe?.name, session.userFailed]).toEqual([9, '张建国', false])
  vi.useRealTimers()
})
