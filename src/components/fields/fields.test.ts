// @vitest-environment happy-dom
import { expect, onTestFinished, test, vi } from 'vitest'
import { type Component, createApp, h, nextTick, ref } from 'vue'
import { useReply } from '@/components/calls/reply'
import { type Named, toNamed } from '@/records/record'
import AmountField from './AmountField.vue'
import CodeField from './CodeField.vue'
import FoundField from './FoundField.vue'
import MobileField from './MobileField.vue'
import TextField from './TextField.vue'
import WeightField from './WeightField.vue'

/** A form with one field, which holds what came from the back-end. */
function formWith(Field: Component, stored: unknown, more: object = {}) {
  // Plays the parent of the field: what the field emits is written here and comes back as its
  // `modelValue`, so a test sees both the value that was taken and the text that the input shows
  // after it.
  const value = ref(stored)
  const set = (now: unknown) => (value.value = now)
  const page = document.createElement('div')
  const app = createApp(() => h(Field, { label: '', modelValue: value.value, 'onUpdate:modelValue': set, ...more }))
  app.mount(page)
  onTestFinished(() => app.unmount())
  const input = page.querySelector<HTMLInputElement>('input, textarea')!
  return {
    page,
    value,
    input,
    async type(text: string) {
      input.value = text
      input.dispatchEvent(new Event('input'))
      // The field may put the text right in its next render, so the input is read only after that.
      await nextTick()
      return input.value
    },
  }
}

// `taken` is the value that the form gets, and `shown` is the text in the input where the two
// differ: '12.' stays visible so that decimals can follow, while the form holds '12'. Surplus
// decimals are cut, not rounded: 75.709 gives 75.70, and 70.12556 gives 70.125. In the last row
// the stored name has five characters although `maxlength` is 3. It keeps all five, and only the
// sixth one that is typed is dropped.
test.each([
  { Field: AmountField, stored: '75.705', typed: '75.709', taken: '75.70' },
  { Field: AmountField, stored: '12', typed: '12.', shown: '12.', taken: '12' },
  { Field: AmountField, stored: '', typed: '.', shown: '.', taken: '' },
  { Field: AmountField, stored: '182700', typed: '182.700.5', taken: '182.70' },
  { Field: AmountField, stored: '十二辆', typed: '十二', taken: '', more: { decimals: 0 } },
  { Field: WeightField, stored: '70.1255', typed: '70.12556', taken: '70.125' },
  { Field: MobileField, stored: '+86 138 0000 0001', typed: '+86 138-0000-0002', taken: '13800000002' },
  { Field: MobileField, stored: '', typed: '0831-8765 43210', taken: '083187654321' },
  { Field: CodeField, stored: '渝a 5J861', typed: '渝a 5j862 ', taken: '渝A5J862' },
  { Field: TextField, stored: '很长的名字', typed: '很长的名字了', taken: '很长的名字', more: { maxlength: 3 } },
])('$stored stays as it came until the user types, and $typed is put right', async ({ Field, more, ...texts }) => {
  const { stored, typed, taken, shown = taken } = texts
  const { value, type } = formWith(Field, stored, more)
  // A field that tidied its value on mounting would have emitted by now, and the stored text would
  // be lost without a key being touched.
  await nextTick()
  expect(value.value).toBe(stored)
  expect(await type(typed)).toBe(shown)
  expect(value.value).toBe(taken)
})

// A single-line input drops line breaks from its text, so what it shows can differ from the stored
// name. That difference must not count as typing, or the id would be lost.
test('a chosen record with a line break in its name stays chosen', async () => {
  const stored = { id: '1', name: '川渝沥青\n贸易有限公司' }
  const { value } = formWith(FoundField, stored, { rows: {} })
  await nextTick()
  expect(value.value).toEqual(stored)
})

const none = toNamed()
test('a list that comes after several keys still gives its suggestions', async () => {
  // Set once `ask` runs, so the reply stays out until the test calls it, after the last key.
  let answer: (rows: object[]) => void
  const ask = vi.fn(() => new Promise<object[]>(resolve => (answer = resolve)))
  const { page, type } = formWith(FoundField, { id: '', name: '' }, { rows: useReply(ask) })
  for (const text of ['渝', '渝A', '渝A5']) {
    await type(text)
    await new Promise(resolve => setTimeout(resolve, 80))
  }
  answer!([{ name: '渝A5J861' }, { name: '渝B11206' }])
  await vi.waitFor(() => expect(page.querySelector('li')?.textContent).toContain('渝A5J861'))
  // The rows are matched against the text as it is now, '渝A5', so '渝B11206' is left out. The keys
  // typed during the wait have not asked again.
  expect(page.querySelectorAll('li')).toHaveLength(1)
  expect(ask).toHaveBeenCalledOnce()
})

/**
 * Two people share a name and differ only by id, so that name alone can't tell which of them is
 * meant.
 */
const people = [
  { id: '1', name: '张建国' },
  { id: '2', name: '张全' },
  { id: '3', name: '张全' },
  { id: '4', name: 'Wang Bo' },
]
// Texts are typed one after another between focus and blur, and an empty list means that the user
// only looked into the row. '张建' is only the beginning of a name, so it chooses nobody. '张全' fits
// ids 2 and 3 and is cleared in an empty row, but where id 3 was already chosen, typing it again
// keeps id 3.
test.each<[string, stored: Named, typed: string[], chosen: Named]>([
  ['a name that was typed whole is chosen', none, ['张', '张建国'], people[0]],
  ['in any spelling', none, ['wangbo'], people[3]],
  ['one that fits nobody is cleared', people[0], ['张建'], none],
  ['and so is one that fits two', none, ['张全'], none],
  ['a choice that was only looked into stays', people[1], [], people[1]],
  ['also if its name was typed again', people[2], ['张', '张全'], people[2]],
  ['a stored name without an id stays as it came', { id: '', name: '渝A5J861' }, [], { id: '', name: '渝A5J861' }],
  ['an emptied row has no choice', people[0], [''], none],
])('%s', async (_, stored, typed, chosen) => {
  const { value, input, type } = formWith(FoundField, stored, { rows: useReply(async () => people) })
  input.dispatchEvent(new Event('focus'))
  for (const text of typed) await type(text)
  input.dispatchEvent(new Event('blur'))
  // The row settles after the blur through promises, and a timer runs only once those that are
  // ready have finished.
  await new Promise(resolve => setTimeout(resolve))
  expect(value.value).toEqual(chosen)
  expect(input.value).toBe(chosen.name)
})

test('nothing fills in a row while the user is in it, and what came meanwhile shows when they leave', async () => {
  const { value, input, type } = formWith(FoundField, none, { rows: useReply(async () => people) })
  input.dispatchEvent(new Event('focus'))
  // Stands for a value that the form sets from outside, such as a late reply, while the row has
  // the focus.
  value.value = people[0]
  await nextTick()
  expect(input.value).toBe('')
  input.dispatchEvent(new Event('blur'))
  await nextTick()
  expect(input.value).toBe('张建国')

  // The second visit starts with a text in the row. Once the user has emptied it, a value from
  // outside must not put one back under their hands.
  input.dispatchEvent(new Event('focus'))
  expect(await type('')).toBe('')
  value.value = people[3]
  await nextTick()
  expect(input.value).toBe('')
})
