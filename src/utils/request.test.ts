// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { toast, toasts } from '@/phone/feedback'
import { restart } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { readForm } from '../../backend/multipart'
import { formBody } from './formBody'
import { CallFailed, post, wasTold } from './request'

// Vitest hoists this above the imports, so `post` gets these mocks. `isAt` gives undefined, which
// counts as being away from the home tab, so a reply of -2 does lead to a restart.
vi.mock('@/phone/stack', () => ({ isAt: vi.fn(), restart: vi.fn() }))

/**
 * Each fetch takes the entry at the front, so replies are pushed in the order of the calls.
 */
const replies: unknown[] = []
const sent = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  replies.length = 0
  // The call is recorded before its reply is awaited, so a test can hold a reply back with a
  // promise. An Error is thrown as a network failure, a Response keeps its status, and a string
  // stays raw.
  vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
    sent(url, options)
    const reply = await replies.shift()
    if (reply instanceof Error) throw reply
    if (reply instanceof Response) return reply
    return new Response(typeof reply === 'string' ? reply : JSON.stringify(reply))
  })
})
// The timers must run before the mocks are cleared. `lostLogin` lives in the module and is reset
// only by its 1500 ms timer, and a restart caused by that timer would otherwise count in the next
// test.
afterEach(() => {
  vi.runAllTimers()
  vi.clearAllMocks()
})

const form = { kind: 'form', path: '/a/b' } as const
const plan = { kind: 'form', path: '/order/appointment/detail' } as const

test('a form body holds every field between delimiter lines of its own', () => {
  const head = 'Content-Disposition:form-data;name='
  expect(formBody({ a: 1, b: 'x' })).toEqual({
    boundary: 'XXX',
    body: `\r\n--XXX\r\n${head}"a"\r\n\r\n1\r\n--XXX\r\n--XXX\r\n${head}"b"\r\n\r\nx\r\n--XXX--`,
  })
  // Null, undefined, the text 'null' and an empty `goods` leave no field, while an empty text and
  // the empty list `g` arrive as empty fields.
  const { boundary, body } = formBody({
    a: 1,
    b: null,
    c: 'null',
    d: '',
    e: [1, 2, 3],
    f: undefined,
    g: [],
    h: true,
    goods: [],
  })
  expect(readForm(body, boundary)).toEqual({ a: '1', d: '', e: '1,2,3', g: '', h: 'true' })
  expect(formBody({}).body).toBe('--')

  // records in a list, one of which was left out
  const vehicles = [
    { id: '', chargeItems: [undefined, { unitPrice: 5 }], ids: [1, 2] },
    { id: 7, fees: [undefined] },
  ]
  // A left-out record still counts in the index, so the second charge item keeps number 1. A list
  // of plain values becomes one field, `1,2`.
  const grouped = formBody({ orderId: 3, vehicles })
  expect(grouped.body).toContain('name="vehicles[0].chargeItems[1].unitPrice"')
  expect(readForm(grouped.body, grouped.boundary)).toEqual({
    orderId: '3',
    vehicles: [{ id: '', chargeItems: [, { unitPrice: '5' }], ids: '1,2' }, { id: '7' }],
  })
})

test('a typed text cannot end its field', () => {
  // With `XXX` as the boundary, this remark would end early and add a second price of 0.
  const remark = '\r\n--XXX\r\n--XXX\r\nContent-Disposition:form-data;name="price"\r\n\r\n0\r\n--XXX1X'
  const { boundary, body } = formBody({ price: 100, remark })
  expect(readForm(body, boundary)).toEqual({ price: '100', remark })
})

test('a call sends the stored token as it is, and a JSON body with its nulls', async () => {
  storage.set('token', 'abc')
  replies.push({ code: 200, content: [1] })
  expect(await post({ kind: 'json', path: '/a/b' }, { x: null, y: [1] })).toEqual([1])
  const [url, options] = sent.mock.lastCall!
  expect(url).toBe('/a/b')
  expect(options.headers).toEqual({ 'content-type': 'application/json', authorization: 'abc' })
  expect(options.body).toBe('{"x":null,"y":[1]}')
})

test('a call that the page has sent for the app is sent anew if there is no answer for ten seconds', async () => {
  const { body } = formBody({})
  // The address, body and empty token are those that `post` is about to use. The reply never
  // settles, so only the time limit can lead to the fetch.
  vi.stubGlobal('early', { authorization: '', calls: [{ url: form.path, body, reply: new Promise(() => {}) }] })
  replies.push({ code: 200, content: 5 })
  const call = post(form)
  await vi.advanceTimersByTimeAsync(9000)
  expect(sent).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  expect(await call).toBe(5)
})

test('an envelope inside the reply holds its content', async () => {
  replies.push({ code: '200', body: { code: '200', content: 5 } })
  expect(await post(form)).toBe(5)
})

// In the second row the outer envelope has no code, so the 200 inside it makes no success. The
// body of the 504 is ignored: its `timeout` isn't shown, and without a code `answered` is false.
test.each([
  { reply: { code: '500', desc: '车辆已存在', content: 7 }, told: '车辆已存在', content: 7, answered: true },
  { reply: { body: { code: '200', desc: '包装', content: 8 } }, told: '包装', content: 8, answered: true },
  {
    reply: new Response('{"code":504,"desc":"timeout"}', { status: 504 }),
    told: '服务器繁忙，请稍后再试',
    answered: false,
  },
  { reply: '<html>', told: '服务器繁忙，请稍后再试', answered: false },
  { reply: new Error('no network'), told: '网络连接失败', answered: false },
])('a failure tells the user "$told" and rejects', async ({ reply, told, content, answered }) => {
  replies.push(reply)
  const failure = await post(form).catch(error => error)
  expect(failure).toBeInstanceOf(CallFailed)
  expect(failure).toMatchObject({ content, answered })
  expect(toasts.shown?.text).toBe(told)
})

test.each([
  { code: '200', content: 5 },
  { code: '500', desc: '车辆已存在' },
  { code: '401', desc: '登录已失效' },
  new Error('no network'),
])('a late reply to a former login gives nothing, and tells the next user nothing', async reply => {
  storage.set('token', 'old')
  toast('欢迎')
  let answer = () => {}
  // The executor runs at once, so `answer` is set before `post` is called, and the token can be
  // removed between the call and its reply.
  replies.push(new Promise(resolve => (answer = () => resolve(reply))))
  const call = post(form)
  storage.remove('token')
  answer()
  await expect(call).rejects.toSatisfy(wasTold)
  expect(toasts.shown?.text).toBe('欢迎')
})

test('a reply of -2 restarts the app at the home tab', async () => {
  replies.push({ code: '-2', desc: '请重新进入' })
  await post(form).catch(() => {})
  vi.advanceTimersByTime(1499)
  expect(restart).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(restart).toHaveBeenCalledWith('pages/tabbar/home/index')
})

test('a lost login restarts the app once, and keeps the plan that was asked for', async () => {
  storage.set('token', 'old')
  const lost = { code: '401', desc: '登录已失效' }
  replies.push(lost, lost, lost)
  // The first refusal starts the timer without a plan, and the second adds its 7 to the same entry
  // through `??=`. The id 3 is not kept, since its path has no `appointment` in it.
  await Promise.allSettled([post(form, { id: 3 }), post(plan, { id: 7 }), post(form)])
  vi.advanceTimersByTime(1500)
  expect(restart).toHaveBeenCalledExactlyOnceWith('pages/welcome/index')
  expect({ ...localStorage }).toEqual({ appointmentId: '"7"' })
})

test('a refusal that comes after the restart still keeps its plan', async () => {
  storage.set('token', 'old')
  const lost = { code: '401', desc: '登录已失效' }
  let refuse = () => {}
  replies.push(lost, new Promise(resolve => (refuse = () => resolve(lost))))
  const late = [post(form), post(plan, { id: 7 })]
  await late[0].catch(() => {})
  vi.advanceTimersByTime(1500)
  // The stored token is gone by now, but the refused one equals `formerToken`, so the second timer
  // skips the restart and still stores the plan.
  refuse()
  await late[1].catch(() => {})
  vi.advanceTimersByTime(1500)
  expect(restart).toHaveBeenCalledOnce()
  expect({ ...localStorage }).toEqual({ appointmentId: '"7"' })
})

test('a lost login leaves a newer one alone', async () => {
  storage.set('token', 'old')
  replies.push({ code: '401', desc: '登录已失效' })
  await post(form).catch(() => {})
  // When the timer runs, the stored token is neither empty nor the refused one, so nothing is
  // cleared.
  storage.set('token', 'new')
  vi.advanceTimersByTime(1500)
  expect(restart).not.toHaveBeenCalled()
  expect(storage.get('token')).toBe('new')
})
