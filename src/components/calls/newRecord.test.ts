// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { questions } from '@/phone/feedback'
import { shows } from '@/utils/alike'
import { CallFailed } from '@/utils/request'
import { useIsUnclear, useNewRecord } from './newRecord'

/**
 * `vi.mock` is moved above the imports, so what its factory uses has to be hoisted too. `useKey`
 * reads the key anew at each call.
 */
const screen = vi.hoisted(() => ({ key: 1 }))
vi.mock('@/phone/screen', () => ({ useKey: () => screen.key }))

/**
 * A lost list ends a retry with that failure; a refused one leads to the question whether to send
 * again.
 */
const lost = new CallFailed('lost', undefined, false)
const refused = new CallFailed('refused')

interface Note {
  text: string
  time: string
  photoIds: string[]
}
/**
 * `second` changes the time and the photo, but not what the list tells: `note('b')` and `note('b',
 * 2)` both show 'b' at 08:00 there. It has to be a single digit.
 */
const note = (text: string, second = 1) => ({
  text,
  time: `2026-03-01 08:00:0${second}`,
  photoIds: [`photo ${second}`],
})

beforeEach(() => localStorage.clear())

/** A back-end with one note in it, and forms that add notes to it. */
function notebook() {
  const notes: (Note & { id: string })[] = [{ id: '0', ...note('a') }]
  // Both calls look here each time they run, so a test can let one try fail and the next succeed.
  const fails: { add?: CallFailed; list?: CallFailed } = {}
  const add = vi.fn(async (sent: Note) => {
    // The record is stored before the failure is thrown: by default only the reply is lost. A test
    // in which the call itself got lost takes the record out again.
    notes.unshift({ id: String(notes.length), ...sent })
    if (fails.add) throw fails.add
  })
  const latest = async () => {
    if (fails.list) throw fails.list
    // The list shows less than was sent: '2026-03-01 08:00:01' becomes '2026-03-01 08:00'.
    return notes.map(row => ({ ...row, time: row.time.slice(0, 16) }))
  }
  async function open(key: number) {
    // The key has to be set first, as `useNewRecord` takes it when it is called. Opening the same
    // key again stands for the same form coming back.
    screen.key = key
    const form = useNewRecord('note', { add, latest, isSent: (row, sent) => shows(row, sent, 'text', 'time') })
    // Lets the reading of the known ids end. An `add` before that would have no list of older
    // records to compare with.
    await new Promise(resolve => setTimeout(resolve))
    return form
  }
  return { notes, fails, add, open }
}

/** Answers the question that comes up, and gives its text. */
async function answer(yes: boolean) {
  await vi.waitFor(() => expect(questions).toHaveLength(1))
  const { text } = questions[0]
  questions[0].answer(yes)
  return text
}

test('the first try needs no list, and an older record that looks alike is never taken for it', async () => {
  const { notes, fails, open } = notebook()
  // The ids that were there before can't be read now, yet the first `add` has to go through.
  fails.list = refused
  await (await open(1)).add(note('a'))
  expect(notes).toHaveLength(2)

  fails.list = undefined
  const form = await open(2)
  fails.add = lost
  await expect(form.add(note('b'))).rejects.toBe(lost)
  // the call itself was lost, and only the older one is there
  notes.shift()
  fails.add = undefined
  await form.add(note('b'))
  expect(notes.map(({ text }) => text)).toEqual(['b', 'a', 'a'])
})

test('a form that adds one after the other never takes the one before for the next', async () => {
  const { notes, fails, open } = notebook()
  const form = await open(1)
  await form.add(note('b'))
  // Reads the ids again, so that the first 'b' (id 1) is among the known ones. Otherwise the retry
  // would find it as new and send nothing.
  form.begin()
  await new Promise(resolve => setTimeout(resolve))
  fails.add = lost
  await expect(form.add(note('b'))).rejects.toBe(lost)
  notes.shift()
  fails.add = undefined
  await form.add(note('b'))
  expect(notes.map(({ text }) => text)).toEqual(['b', 'b', 'a'])
})

test('a look before the checks finds the record, which is then not sent again', async () => {
  const { fails, add, open } = notebook()
  const form = await open(1)
  const isUnclear = useIsUnclear()
  expect(isUnclear()).toBe(false)
  expect(await form.last(note('b'))).toBeUndefined()
  fails.add = lost
  await expect(form.add(note('b'))).rejects.toBe(lost)
  expect(isUnclear()).toBe(true)
  expect(await form.last(note('b'))).toBeDefined()
  // `last` has kept the record, and `add` hands it out without a call. Id 1 is the one stored by
  // the lost try.
  expect(await form.add(note('b'))).toMatchObject({ id: '1' })
  expect(isUnclear()).toBe(false)
  expect(add).toHaveBeenCalledOnce()
})

test.each([
  { title: 'sent again as it was', again: note('b', 2), says: undefined },
  { title: 'corrected meanwhile', again: note('c', 2), says: '没有保存' },
])('a record that a lost try has added is found when it is $title', async ({ again, says }) => {
  const { notes, fails, add, open } = notebook()
  const form = await open(1)
  fails.add = lost
  await expect(form.add(note('b'))).rejects.toBe(lost)
  fails.list = lost
  // The retry fails as it looks at the list, before anything is sent.
  await expect(form.add(again)).rejects.toBe(lost)
  fails.list = undefined
  // the phone has ended the app: the form comes back
  const second = (await open(1)).add(again)
  if (says) expect(await answer(true)).toContain(says)
  // The stored 'b' comes back even where 'c' was to be sent.
  expect(await second).toMatchObject({ id: '1', text: 'b' })
  expect(add).toHaveBeenCalledOnce()
  expect(notes).toHaveLength(2)
  expect(questions).toHaveLength(0)
})

test.each([
  { title: 'the list is refused', list: refused },
  { title: 'what was there before is unknown', list: undefined },
])('where $title, the user says whether it is sent again', async ({ list }) => {
  for (const [yes, times] of [
    [false, 1],
    [true, 2],
  ] as const) {
    // `beforeEach` doesn't run between the two rounds of this loop.
    localStorage.clear()
    const { fails, add, open } = notebook()
    // Refused while the form opens, so the known ids stay unknown in both cases. Where the list
    // works later, it does show a 'b', but nothing tells whether that one is older.
    fails.list = refused
    const form = await open(1)
    fails.add = lost
    await expect(form.add(note('b'))).rejects.toBe(lost)
    fails.add = undefined
    fails.list = list
    const again = form.add(note('b'))
    // The rejection is expected before the question is answered, so that it never goes unhandled.
    const ended = yes ? again : expect(again).rejects.toMatchObject({ name: 'AbortError' })
    expect(await answer(yes)).toContain('是否再次提交')
    await ended
    expect(add).toHaveBeenCalledTimes(times)
  }
})

test('a slow record that is filled in anew in another form is added twice only if the user says so', async () => {
  const { notes, fails, add, open } = notebook()
  let arrive = () => {}
  // Only the first call is slow; a second one would use the usual `add` and be counted too.
  add.mockImplementationOnce(async sent => {
    await new Promise<void>(resolve => (arrive = resolve))
    notes.unshift({ id: '9', ...sent })
  })
  const first = (await open(1)).add(note('b', 1))
  const second = (await open(2)).add(note('b', 2))
  // its late reply tells enough
  fails.list = refused
  arrive()
  await first
  // After a no, the second `add` ends without an error, unlike the retry above that rejects with
  // an `AbortError`.
  expect(await answer(false)).toContain('是否再提交一次')
  await second
  expect(add).toHaveBeenCalledOnce()
  // another text is another record
  await (await open(3)).add(note('c'))
  expect(notes.map(({ text }) => text)).toEqual(['c', 'b', 'a'])
})
