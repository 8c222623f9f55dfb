// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { questions, toasts } from '@/phone/feedback'
import { storage } from '@/phone/storage'
import { showsStep } from './alike'
import { CallFailed } from './request'
import { addNew, moveOnce, sendOnce } from './sendOnce'

/**
 * Mock factories are hoisted above ordinary constants, so the screens must be hoisted too. The key
 * of the last one tells `addNew` which form a call comes from.
 */
const screens = vi.hoisted(() => [{ key: 1 }])
vi.mock('@/phone/stack', () => ({ stack: screens }))

/**
 * With `answered` false the call may have taken effect, so the next try has to look first.
 */
const lost = new CallFailed('lost', undefined, false)

beforeEach(() => {
  localStorage.clear()
  screens[0].key = 1
})

/** Answers the question that comes up, and tells what it was. */
async function answer(yes: boolean) {
  await vi.waitFor(() => expect(questions).toHaveLength(1))
  const { text } = questions[0]
  questions[0].answer(yes)
  return text
}

// In the refused row `isDone` would fail when first asked, and then say yes. The step is sent
// again all the same, because a refusal leaves nothing to look up.
test.each([
  ['was lost after it took effect', lost, false, true, 1],
  ['was lost on its way', lost, false, false, 2],
  ['was refused', new CallFailed('refused'), true, true, 2],
])('a step that %s is taken as often as it takes', async (name, failure, answered, done, times) => {
  const send = vi.fn().mockRejectedValueOnce(failure).mockResolvedValue(undefined)
  const isDone = vi.fn().mockRejectedValueOnce(lost).mockResolvedValue(done)
  const tap = () => sendOnce(name, isDone, send)
  await expect(tap()).rejects.toBe(failure)
  // the end of the login
  storage.clear()
  // the connection is still lost when it is asked whether the call took effect
  if (!answered) await expect(tap()).rejects.toThrow('lost')
  // The lost call must still be remembered after `storage.clear()`. Otherwise `isDone` wouldn't be
  // asked, and the step in the first row would go out twice.
  await tap()
  expect(send).toHaveBeenCalledTimes(times)
  expect(localStorage).toHaveLength(0)
})

// '45.0' and '45' are the same weight. A status of 2 without a weight doesn't show whose step it
// was, so it counts as changed. A status of 1 lets the step be sent again.
test.each([
  ['own step', { status: 2, rough: '45.0', pictures: ['7'] }, 1, 'done'],
  ['the step of a colleague with other weights', { status: 2, rough: 44, pictures: ['7'] }, 1, 'changed'],
  ['the step of a colleague with another photo', { status: 2, rough: 45, pictures: ['8'] }, 1, 'changed'],
  ['a step, but not which', { status: 2 }, 1, 'changed'],
  ['no step', { status: 1 }, 2, 'done'],
])(
  'after a lost reply, a record that shows %s',
  async (_, record: { status: number; rough?: unknown; pictures?: string[] }, times, end) => {
    const sent = { status: 1, rough: '45', pictures: ['7'] }
    const send = vi.fn().mockRejectedValueOnce(lost).mockResolvedValue(undefined)
    const isDone = async (former: typeof sent) => record.status === 2 && showsStep(record, former, 'rough', 'pictures')
    const tap = () => sendOnce('reported', isDone, send, sent)
    await expect(tap()).rejects.toBe(lost)
    if (end === 'done') await tap()
    else {
      // as after a refusal, the screen reads the record again
      await expect(tap()).rejects.toMatchObject({ name: 'CallFailed', answered: true })
      expect(toasts.shown?.text).toContain('变动')
    }
    expect(send).toHaveBeenCalledTimes(times)
    // `sendOnce` forgets the former call before it reports a change, so nothing is left in that
    // case either.
    expect(localStorage).toHaveLength(0)
  },
)

const isAdded = async () => ({ id: '1' })
test.each([
  ['step', (sent: object, act: () => Promise<unknown>) => sendOnce('loaded', async () => true, act, sent)],
  ['record', (sent: object, add: () => Promise<unknown>) => addNew('claim', sent, { add, find: isAdded })],
])('a change after a %s was sent is reported as too late, also when the app has ended meanwhile', async (_, submit) => {
  const send = vi.fn().mockRejectedValue(lost)
  await expect(submit({ rough: '45' }, send)).rejects.toBe(lost)
  // This try never settles: it waits for an answer, and would forget the first call only after
  // one. So the next try finds that call again.
  void submit({ rough: '46' }, send)
  await vi.waitFor(() => expect(questions).toHaveLength(1))
  // the phone ends the app while the message stands, and brings the form back
  questions.splice(0)
  const again = submit({ rough: '46' }, send)
  expect(await answer(true)).toContain('没有保存')
  await again
  expect(send).toHaveBeenCalledOnce()
  expect(localStorage).toHaveLength(0)
})

test('money that is sent again while the first call is under way needs a confirmation', async () => {
  const held = { from: 1000, to: 0 }
  let arrive = () => {}
  const move = vi.fn(async () => {
    await new Promise<void>(resolve => (arrive = resolve))
    held.from -= 100
    held.to += 100
  })
  const tap = () => moveOnce('given', { price: '100' }, move, async () => ({ ...held }))
  const first = tap()
  await vi.waitFor(() => expect(move).toHaveBeenCalled())
  // With another key the same record counts as coming from another form, where the user may mean a
  // second payment.
  screens[0].key = 2
  const second = tap()
  // Gives the second tap time to read the balances and find the first call while that is still
  // unanswered.
  await new Promise(resolve => setTimeout(resolve, 20))
  arrive()
  await first
  expect(await answer(false)).toContain('是否再提交一次')
  await second
  expect(held).toEqual({ from: 900, to: 100 })
})

// In the second row 107 has left the one side and 100 has come to the other: one match is enough,
// as neither side is unchanged. In the last row both changes are 0, so the money goes again
// without a question.
test.each([
  ['took it', 100, 0, 1],
  ['took it, while a colleague has moved more', 100, 7, 1],
  ['was lost on its way', 0, 0, 2],
])('money goes once after a try that %s', async (_, moved, others, times) => {
  const [from, to] = [{ price: 1000.5 }, { price: 0 }]
  const move = vi.fn(async () => {})
  move.mockImplementationOnce(async () => {
    from.price -= moved + others
    to.price += moved
    throw lost
  })
  const tap = () =>
    moveOnce('given', { price: '100.00' }, move, async () => ({ from: from.price, to: String(to.price) }))
  await expect(tap()).rejects.toBe(lost)
  await tap()
  expect(move).toHaveBeenCalledTimes(times)
})

test('money that has arrived is seen in a balance which the service has added up inexactly', async () => {
  // The gain must count as 100.2 despite the rounding. `from` is unknown here, so it drops out and
  // the receiving side decides alone.
  let balance = 200.1
  const move = vi.fn(async () => {
    balance = 300.29999999999995
    throw lost
  })
  const tap = () => moveOnce('recharged', { price: '100.2' }, move, async () => ({ to: balance }))
  await expect(tap()).rejects.toBe(lost)
  await tap()
  expect(move).toHaveBeenCalledOnce()
})

// The price is 100. Changes of 7 and 150 match neither it nor 0, changes of 100 and 0 match both,
// and -100 on each side matches neither. Whenever the two checks agree, `moveOnce` has to ask.
test.each([
  ['others have moved money on both sides', 993, 150],
  ['a colleague has given the same amount to somebody else', 900, 0],
  ['the same amount has gone the other way', 1100, -100],
])('where %s, the user says whether it goes again', async (_, from, to) => {
  for (const [yes, times] of [
    [false, 1],
    [true, 2],
  ] as const) {
    let held = { from: 1000, to: 0 }
    const move = vi.fn().mockRejectedValueOnce(lost).mockResolvedValue(undefined)
    const tap = () => moveOnce('given', { price: '100' }, move, async () => held)
    await expect(tap()).rejects.toBe(lost)
    held = { from, to }
    const again = tap()
    // it is unknown whether the money has moved: a no doesn't count as success
    const ended = yes ? again : expect(again).rejects.toMatchObject({ name: 'AbortError' })
    expect(await answer(yes)).toContain('是否再次提交')
    await ended
    expect(move).toHaveBeenCalledTimes(times)
    // A no ends the try before the call is forgotten, so the next round would still find it.
    localStorage.clear()
  }
})
