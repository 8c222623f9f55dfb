/*
 * Runs the permission helpers against a fake browser and fake dialogs. Each table row queues what
 * the browser, the position and the user answer, in order; the test then compares the messages and
 * the number of calls. The first table covers the help after refusals, the second the whole way to
 * a position.
 */
import { expect, test, vi } from 'vitest'

/**
 * The mock factories run before the imports, so what they use must be hoisted too. `confirm` and
 * `tell` share one mock: their answers come from one queue.
 */
const said = vi.hoisted(() => ({ toast: vi.fn(), dialog: vi.fn() }))
vi.mock('./feedback', () => ({ toast: said.toast, confirm: said.dialog, tell: said.dialog }))
const currentPosition = vi.hoisted(() => vi.fn())
vi.mock('./position', () => ({ currentPosition }))

test.each<[string, PermissionState[], number, number]>([
  ['Android', ['prompt', 'denied'], 2, 0],
  ['Android', ['prompt', 'granted', 'denied', 'granted'], 4, 0],
  ['Android', ['denied', 'granted', 'denied', 'denied', 'granted', 'denied'], 4, 2],
  ['iPhone', ['denied', 'denied', 'denied'], 0, 0],
])('on %s, after %j, the help comes as %i toasts and %i dialogs', async (userAgent, states, toasts, dialogs) => {
  vi.clearAllMocks()
  // A fresh module starts with no refusals. In the third row, the third and fourth "denied" give
  // the two dialogs; each "granted" gives a toast and doesn't count.
  vi.resetModules()
  const query = vi.fn()
  for (const state of states) query.mockResolvedValueOnce({ state })
  vi.stubGlobal('navigator', { userAgent, permissions: { query } })
  const { checkOpenGPSServiceByAndroid } = await import('./locationPermission')
  for (let asked = 0; asked < states.length; asked++) await checkOpenGPSServiceByAndroid()
  expect(said.toast).toHaveBeenCalledTimes(toasts)
  expect(said.dialog).toHaveBeenCalledTimes(dialogs)
})

const lost = '获取位置信息失败！请检查网络定位设置'
test.each<[string, PermissionState[], boolean[], boolean[], string[]]>([
  ['at once', [], [true], [], []],
  ['at the second try', ['granted'], [false, true], [], []],
  ['not at all, though it is allowed', ['granted'], [false, false], [], [lost]],
  ['as the user allows it when the browser asks again', ['prompt', 'prompt'], [false, true], [true], []],
  ['not, as the user declines', ['prompt'], [false], [false], ['授权失败']],
  ['after the settings', ['denied', 'denied', 'granted'], [false, true], [true, true], ['授权成功']],
  ['not, as the settings still refuse it', ['denied', 'denied', 'denied'], [false], [true, true], ['授权失败']],
])('the position comes %s', async (_, states, tries, answers, told) => {
  // Also empties the queues of answers, so that none is left over for the next row.
  vi.resetAllMocks()
  const query = vi.fn()
  for (const state of states) query.mockResolvedValueOnce({ state })
  vi.stubGlobal('navigator', { userAgent: '', permissions: { query } })
  const here = { longitude: 106.6, latitude: 29.6 }
  for (const works of tries) currentPosition[works ? 'mockResolvedValueOnce' : 'mockRejectedValueOnce'](here)
  for (const yes of answers) said.dialog.mockResolvedValueOnce(yes)
  const { askPosition } = await import('./locationPermission')
  expect(await askPosition()).toEqual(tries.at(-1) ? here : undefined)
  expect(said.toast.mock.calls.map(([text]) => text)).toEqual(told)
  // Equal counts prove that every queued answer was used and nothing was asked once more.
  expect([currentPosition, said.dialog, query].map(asked => asked.mock.calls.length)).toEqual(
    [tries, answers, states].map(({ length }) => length),
  )
})
