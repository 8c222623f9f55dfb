// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { type Component, createApp, h, nextTick, ref } from 'vue'
import { useReply } from '@/components/calls/reply'
import AmountField from './AmountField.vue'
import CodeField from './CodeField.vue'
import FoundField from './FoundField.vue'
import MobileField from './MobileField.vue'
import TextField from './TextField.vue'
import WeightField from './WeightField.vue'

/** A form with one field, which holds what came from the back-end. */
function formWith(Field: Component, stored: unknown, more: object = {}) {
  const value = ref(stored)
  const set = (now: unknown) => (value.value = now)
  const page = document.createElement('div')
  createApp(() => h(Field, { label: '', modelValue: value.value, 'onUpdate:modelValue': set, ...more })).mount(page)
  const input = page.querySelector<HTMLInputElement>('input, textarea')!
  return {
    page,
    value,
    async type(text: string) {
      input.value = text
      input.dispatchEvent(new Event('input'))
      await nextTick()
      return input.value
    },
  }
}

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
  await nextTick()
  expect(value.value).toBe(stored)
  expect(await type(typed)).toBe(shown)
  expect(value.value).toBe(taken)
})

test('a chosen record with a line break in its name stays chosen', async () => {
  const stored = { id: '1', name: '川渝沥青\n贸易有限公司' }
  const { value } = formWith(FoundField, stored, { rows: {} })
  await nextTick()
  expect(value.value).toEqual(stored)
})

test('a list that comes after several keys still gives its suggestions', async () => {
  let answer: (rows: object[]) => void
  const ask = vi.fn(() => new Promise<object[]>(resolve => (answer = resolve)))
  const { page, type } = formWith(FoundField, { id: '', name: '' }, { rows: useReply(ask) })
  for (const text of ['渝', '渝A', '渝A5']) {
    await type(text)
    await new Promise(resolve => setTimeout(resolve, 80))
  }
  answer!([{ name: '渝A5J861' }, { name: '渝B11206' }])
  await vi.waitFor(() => expect(page.querySelector('li')?.textContent).toContain('渝A5J861'))
  expect(page.querySelectorAll('li')).toHaveLength(1)
  expect(ask).toHaveBeenCalledOnce()
})
