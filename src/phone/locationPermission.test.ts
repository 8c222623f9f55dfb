import { expect, test, vi } from 'vitest'

const said = vi.hoisted(() => ({ toast: vi.fn(), confirm: vi.fn() }))
vi.mock('./feedback', () => said)

test.each<[string, PermissionState[], number, number]>([
  ['Android', ['prompt', 'denied'], 2, 0],
  ['Android', ['prompt', 'granted', 'denied', 'granted'], 4, 0],
  ['Android', ['denied', 'granted', 'denied', 'denied', 'granted', 'denied'], 4, 2],
  ['iPhone', ['denied', 'denied', 'denied'], 0, 0],
])('on %s, after %j, the help comes as %i toasts and %i dialogs', async (userAgent, states, toasts, dialogs) => {
  vi.clearAllMocks()
  vi.resetModules()
  const query = vi.fn()
  for (const state of states) query.mockResolvedValueOnce({ state })
  vi.stubGlobal('navigator', { userAgent, permissions: { query } })
  const { checkOpenGPSServiceByAndroid } = await import('./locationPermission')
  for (const _ of states) await checkOpenGPSServiceByAndroid()
  expect(said.toast).toHaveBeenCalledTimes(toasts)
  expect(said.confirm).toHaveBeenCalledTimes(dialogs)
})
